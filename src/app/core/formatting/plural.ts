const rules = new Intl.PluralRules('ru');

/** A number with its noun: `plural(3, 'бонус', 'бонуса', 'бонусов')` gives "3 бонуса". */
export function plural(count: number, one: string, few: string, many: string): string {
  const forms: Partial<Record<Intl.LDMLPluralRule, string>> = { one, few, many };
  // A number with a fraction counts like two: "1,5 бонуса".
  return `${count.toLocaleString('ru')} ${forms[rules.select(count)] ?? few}`;
}
