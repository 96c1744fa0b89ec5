import { injectForTap } from '../../core/app-state/inject-behind-page';

/** What a tap on a block does. */
export const injectBlockTaps = () =>
  injectForTap(async () => (await import('../../actions/block-tap-service')).BlockTapService);
