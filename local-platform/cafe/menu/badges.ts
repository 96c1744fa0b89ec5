/** What a badge on a dish's picture says, and its colour. */
export const badges = {
  hit: { text: 'Хит', color: '#3E5C4B' },
  hot: { text: 'Острая', color: '#B4492C' },
  bargain: { text: 'Выгодно', color: '#2E231D' },
} as const;

export type BadgeName = keyof typeof badges;

/** Where the café wants its badges: on the upper edge of the picture. */
export const badgeStyle = '.element { left: 8px; top: 8px; height: 26px; }';
