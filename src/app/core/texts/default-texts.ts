/** Built-in texts, by their dotted keys. */
export const defaultTexts: Readonly<Record<string, string>> = {};
