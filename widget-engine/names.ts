/** Begins every class name and element id of the engine, so that no style of the page around it meets them. */
export const UNIQ_ID = 'd2lkz2v0';

export const named = (suffix: string) => `${UNIQ_ID}-${suffix}`;

/** The font of a widget that the engine brings along. */
export const ownFont = (family: string) => JSON.stringify(`${UNIQ_ID} ${family}`);

/** The name under which the value of an element is reported. */
export const dataId = (elementId: string | number) => `orvik_${elementId}`;

let groups = 0;

/** For controls that exclude one another: those of another widget may have the same id and meaning. */
export const groupName = () => `${UNIQ_ID}-group-${++groups}`;

/** An element of the page with classes of the engine. */
export function make<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  ...suffixes: string[]
): HTMLElementTagNameMap[Tag] {
  const element = document.createElement(tag);
  element.classList.add(...suffixes.map(named));
  return element;
}

export const px = (size: number) => `${size}px`;
