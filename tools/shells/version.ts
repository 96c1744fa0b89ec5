/** Stores take only a number that grows: 4002001 for "4.2.1". */
export const buildNumber = (version: string) =>
  version.split('.').reduce((number, part) => number * 1000 + parseInt(part, 10), 0);
