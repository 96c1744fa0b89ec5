/*
 * Checks that matches are found in either case and that special characters are taken literally.
 */
import { HighlightPipe } from './highlight-pipe';

describe('highlight', () => {
  // Matches sit at the odd indices, even when two adjoin, since an empty piece then parts them.
  const marked = (text: string, search: string) =>
    new HighlightPipe()
      .transform(text, search)
      .map((piece, index) => (index % 2 ? `[${piece}]` : piece))
      .join('');

  it.each([
    ['Латте с какао', 'КА', 'Латте с [ка][ка]о'],
    ['Морс 0.5 л, 045 мл', '0.5', 'Морс [0.5] л, 045 мл'],
    ['Чай (чёрный)', '(', 'Чай [(]чёрный)'],
    ['Борщ', '', 'Борщ'],
  ])('in "%s" the search for "%s" marks %s', (text, search, expected) => {
    expect(marked(text, search)).toBe(expected);
  });
});
