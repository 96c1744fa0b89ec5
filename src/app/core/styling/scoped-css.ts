/** At-rules that hold rules for elements. All others, such as keyframes and fonts, hold none. */
const groupOfRules = /^\s*@(media|supports|container|layer|scope|starting-style)\b/i;

/** Comments, texts in quotes and whatever stands in brackets are one part each: their signs separate nothing. */
const parts =
  /\/\*[^]*?\*\/|"(?:\\[^]|[^"\\])*"|'(?:\\[^]|[^'\\])*'|\((?:[^()]|\([^()]*\))*\)|\[[^\]]*\]|[^]/g;

/**
 * CSS that reaches only the element and what stands inside it: ".a,.b{…}" becomes "element .a,element .b{…}". A selector
 * that names the element stays as it is.
 */
export function scopedCss(css: string, element: string): string {
  const within = (selector: string) =>
    selector.includes(element) ? selector : selector.replace(/^\s*/, (blank) => `${blank}${element} `);
  let scoped = '';
  /** What stands before the next brace. */
  let selectors = [''];
  /** The braces that are open: whether rules for elements can stand in them. */
  const open: boolean[] = [];

  for (const [part] of css.matchAll(parts)) {
    const holdsRules = open.at(-1) ?? true;
    if (part === ',') selectors.push('');
    else if (!'{};'.includes(part)) selectors[selectors.length - 1] += part;
    else {
      const isSelector = part === '{' && holdsRules && !selectors[0].trimStart().startsWith('@');
      if (part === '{') open.push(holdsRules && groupOfRules.test(selectors[0]));
      if (part === '}') open.pop();
      scoped += (isSelector ? selectors.map(within) : selectors).join(',') + part;
      selectors = [''];
    }
  }
  return scoped + selectors.join(',');
}
