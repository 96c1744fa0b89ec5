import type { GroupTransition, GroupTransitionLeftover } from '../../src/app/core/records/main-page.ts';
import { kopecks, percentOf, rubles, wholeRubles, type Kopecks } from '../counting/money.ts';

export interface Level {
  /** The share that comes back as bonuses, a blank, and the name: the app takes it apart there. */
  name: string;
  percent: number;
  /** What a guest must have spent here. */
  from: Kopecks;
}

const firstLevel: Level = { name: '3% Знакомый', percent: 3, from: 0 };

const levels: Level[] = [
  firstLevel,
  { name: '5% Друг', percent: 5, from: kopecks(3000) },
  { name: '7% Ценитель', percent: 7, from: kopecks(15_000) },
  { name: '10% Семья', percent: 10, from: kopecks(40_000) },
];

export function levelFor(spent: Kopecks): Level {
  return levels.findLast(({ from }) => from <= spent) ?? firstLevel;
}

export const bonusesFor = (payment: Kopecks, level: Level): number =>
  wholeRubles(percentOf(payment, level.percent));

const condition = 'сумма оплат';

const steps: GroupTransition[] = levels.slice(1).map(({ name, from }, index) => ({
  order_from: index + 1,
  order_to: index + 2,
  buyer_group_from_name: levels[index]?.name ?? '',
  buyer_group_to_name: name,
  transition_condition_list: { [condition]: [{ value_from: rubles(from).toFixed(2) }] },
}));

/** The whole ladder, and what is missing for the next step. */
export function ladderFor(spent: Kopecks): GroupTransitionLeftover {
  const place = levels.indexOf(levelFor(spent));
  const up = steps[place];
  const down = steps[place - 1];
  const leftover = rubles((levels[place + 1]?.from ?? spent) - spent);
  const leftover_data = { leftover: { data: { '1': { condition, leftovers: [{ leftover }] } } } };
  return {
    client_group_transitions_list: steps,
    transition_up: up ? [{ ...up, leftover_data }] : [],
    transition_down: down ? [down] : [],
    max_level_achieved: !up,
  };
}
