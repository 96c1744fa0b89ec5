/*
 * Feeds CSS texts to `scopedCss` with "x" as the element and compares the whole output, blanks and
 * comments included.
 */
import { scopedCss } from './scoped-css';

describe('scopedCss', () => {
  // In ".a{b{top:0}}.c{" the brace of ".a" opens a place without element rules, so "b" stays bare;
  // once both are closed, ".c" gets its prefix, though its own brace never closes.
  it.each([
    ['.a{color:red}.b{color:blue}', 'x .a{color:red}x .b{color:blue}'],
    ['.a,\n.b > p {}', 'x .a,\nx .b > p {}'],
    [':is(.a, :not(.b, .c)), [title="1,2"]{}', 'x :is(.a, :not(.b, .c)), x [title="1,2"]{}'],
    ['@media (width > 9px){.a{top:0}.b{}}.c{}', '@media (width > 9px){x .a{top:0}x .b{}}x .c{}'],
    ['@keyframes turn{from{top:0}50%{top:1px}}.a{}', '@keyframes turn{from{top:0}50%{top:1px}}x .a{}'],
    ['@import "a{b";.a{}', '@import "a{b";x .a{}'],
    ['.a{content:"}"}/* } */.b{}', 'x .a{content:"}"}x /* } */.b{}'],
    ['.a{b{top:0}}.c{', 'x .a{b{top:0}}x .c{'],
    ['x, x.wide > p, .a{}', 'x, x.wide > p, x .a{}'],
    ['', ''],
  ])('%s', (css, scoped) => expect(scopedCss(css, 'x')).toBe(scoped));
});
