interface Product {
  productName: string;
  price?: number;
  /** Together with priceTo: the price is drawn between them. */
  priceFrom?: number;
  priceTo?: number;
}

/** A word of a text, and what may stand in its place. */
export type TextVariable =
  | { type: 'other'; label: string; variables: { value: string }[] }
  /** One number, or two between which one is drawn. */
  | { type: 'integer'; label: string; variables: { value: number[] }[] }
  /** The label holds two words: one for the name, one for the price. */
  | { type: 'product'; label: string; variables: { value: Product }[] };

/** From the first number up to, but not including, the second one. */
const randomInteger = (from: number, to: number) => Math.floor(Math.random() * (to - from) + from);

/** Each variable gets one value, the same wherever it stands in the text. */
export function resolveVariables(text: string, variables: TextVariable[]): string {
  return variables.reduce((filled, variable) => {
    if (!variable.variables?.length) return filled;
    const replacements = Object.entries(draw(variable)).filter(([label]) => label);
    return replacements.reduce((all, [label, value]) => all.replaceAll(label, () => String(value)), filled);
  }, text);
}

function draw({ type, label, variables }: TextVariable): Record<string, unknown> {
  const drawn = variables[randomInteger(0, variables.length)]?.value;
  if (type === 'integer') {
    const [from = 0, to = from] = drawn as number[];
    return { [label]: randomInteger(from, to) };
  }
  if (type === 'product') {
    const { productName, price, priceFrom, priceTo } = drawn as Product;
    const [name = '', priceLabel = ''] = label.split(' ');
    const drawnPrice = priceFrom == null ? price : randomInteger(priceFrom, priceTo ?? priceFrom);
    return { [name]: productName, [priceLabel]: drawnPrice };
  }
  return { [label]: drawn };
}
