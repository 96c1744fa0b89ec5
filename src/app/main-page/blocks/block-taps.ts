import { injectBehindPage } from '../../core/app-state/inject-behind-page';

/** What a tap on a block does. */
export const injectBlockTaps = () =>
  injectBehindPage(async () => (await import('../../actions/block-tap-service')).BlockTapService);
