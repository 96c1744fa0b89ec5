interface PremiseParts {
  house: string;
  bld: string;
  str: string;
}

/** What the map calls a house: "12к3с1" is house 12, block 3, structure 1. */
export function premiseParts(premise: string): PremiseParts {
  const [beforeStructure = '', str = ''] = premise.split('с');
  const [, afterBlock = ''] = premise.split('к');
  const [bld = ''] = afterBlock.split('с');
  return {
    // A house may have no number but that of its block.
    house: beforeStructure.startsWith('к') ? beforeStructure : (beforeStructure.split('к')[0] ?? ''),
    bld: Number(bld) === 0 ? '' : bld,
    str,
  };
}
