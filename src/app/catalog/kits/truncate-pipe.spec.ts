import { TruncatePipe, type TruncateOptions } from './truncate-pipe';

describe('TruncatePipe', () => {
  it.each<[text: string, options: TruncateOptions, result: string]>([
    ['', { limit: 3 }, ''],
    ['Борщ', { limit: 4 }, 'Борщ'],
    ['Борщик', { limit: 4 }, 'Борщ...'],
    ['Суп с лапшой', { limit: 7, completeWords: true }, 'Суп с...'],
    // The blank behind the last letter that fits lies outside.
    ['Суп с лапшой', { limit: 5, completeWords: true }, 'Суп...'],
    ['Суперобложка', { limit: 5, completeWords: true, ellipsis: '…' }, 'Супер…'],
  ])('%j with %o', (text, options, result) => {
    expect(new TruncatePipe().transform(text, options)).toBe(result);
  });
});
