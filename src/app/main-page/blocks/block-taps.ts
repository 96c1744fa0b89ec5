import { injectAsync } from '@angular/core';

/** What a tap on a block does: its code comes behind the first picture of the page. */
export const injectBlockTaps = () =>
  injectAsync(() => import('../../order/actions/block-tap-service').then((file) => file.BlockTapService));
