import { HighlightPipe } from './highlight-pipe';

describe('highlight', () => {
  const marked = (text: string, search?: string) =>
    new HighlightPipe().transform(text, search).replaceAll(/<span class="highlight">(.*?)<\/span>/g, '[$1]');

  it.each([
    ['Латте с какао', 'КА', 'Латте с [ка][ка]о'],
    ['Морс 0.5 л, 045 мл', '0.5', 'Морс [0.5] л, 045 мл'],
    ['Чай (чёрный)', '(', 'Чай [(]чёрный)'],
    ['Рыба & <b>картошка</b>', 'б', 'Ры[б]а &amp; &lt;b&gt;картошка&lt;/b&gt;'],
    ['Суп & хлеб', 'amp', 'Суп &amp; хлеб'],
    ['Борщ', '', 'Борщ'],
    ['Борщ', undefined, 'Борщ'],
  ])('in "%s" the search for "%s" marks %s', (text, search, expected) => {
    expect(marked(text, search)).toBe(expected);
  });
});
