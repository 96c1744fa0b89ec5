import type { MainPageBlock, StampsBlock } from '../records/main-page';

/**
 * All stamp cards of a page become one block, at the place of the first of them. A full card begins anew, with no
 * stamps on it. Blocks that have been through this already stay as they are.
 */
export function mergeShtampsBlocks(blocks: readonly MainPageBlock[]): MainPageBlock[] {
  const cards = blocks.filter(isStamps).map(emptiedWhenFull);
  const [first] = cards;
  if (!first || first.isCommon) return [...blocks];

  const place = blocks.findIndex(isStamps);
  const merged: StampsBlock = { ...first, data: cards, isCommon: true };
  return blocks.flatMap((block, index) => {
    if (index === place) return merged;
    return isStamps(block) ? [] : block;
  });
}

const isStamps = (block: MainPageBlock): block is StampsBlock => block.type === 'shtamps';

function emptiedWhenFull(card: StampsBlock): StampsBlock {
  const full = card.counter?.max_value || 0;
  const values = card.counter_value?.map((entry) => (entry.value === full ? { ...entry, value: 0 } : entry));
  return values ? { ...card, counter_value: values } : { ...card };
}
