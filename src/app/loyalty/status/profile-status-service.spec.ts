/*
 * Checks the wording of the status ladder and of what is missing for the next level. Both start
 * from transition steps built by one helper and go through the real service, with only the source
 * of texts replaced. The expected strings therefore depend on the default texts as well as on the
 * formatting.
 */
import { TestBed } from '@angular/core/testing';
import type { Amount } from '../../core/records/common';
import type { GroupTransition } from '../../core/records/main-page';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { defaultTexts } from '../../core/texts/default-texts';
import { ProfileStatusService } from './profile-status-service';

/**
 * The index is the number of the level. Steps count from 1, so the first place stays empty.
 */
const names = ['', '3% Базовый', '5% Серебряный друг', 'Платина', '10% Золотой'];

/**
 * Leads to the next level unless told otherwise. Each condition becomes a list with one threshold,
 * since the service reads only the first.
 */
const step = (from: number, to = from + 1, conditions: Record<string, Amount | null | undefined> = {}) =>
  ({
    order_from: from,
    order_to: to,
    buyer_group_from_name: names[from],
    buyer_group_to_name: names[to],
    transition_condition_list: Object.fromEntries(
      Object.entries(conditions).map(([name, value_from]) => [name, [{ value_from }]]),
    ),
  }) as GroupTransition;

describe('ProfileStatusService', () => {
  let status: ProfileStatusService;

  beforeEach(() => {
    const getVariable = (key: string) => defaultTexts[key] ?? '';
    TestBed.configureTestingModule({
      providers: [{ provide: VariablesStateService, useValue: { getVariable } }],
    });
    status = TestBed.inject(ProfileStatusService);
  });

  describe('the ladder', () => {
    const ladder = (steps: GroupTransition[], current = '') =>
      status.createGroups({ client_group_transitions_list: steps }, current);

    // Three steps make four levels, because the starting level of the first step goes in front. A
    // name without a blank, such as 'Платина', is all discount and leaves the short name empty.
    it('takes names apart at their first blank, and knows where the buyer stands', () => {
      const levels = ladder([step(1), step(2), step(3)], names[2]);
      expect(
        levels.map((level) => [
          level.discount,
          level.short_group_name,
          level.before_current_group ? 'before' : level.is_current_group ? 'here' : 'later',
        ]),
      ).toEqual([
        ['3%', 'Базовый', 'before'],
        ['5%', 'Серебряный друг', 'here'],
        ['Платина', '', 'later'],
        ['10%', 'Золотой', 'later'],
      ]);
      // A level that isn't on the ladder is found at -1, and then every level counts as passed.
      expect(ladder([step(1)], 'Гость').every((level) => level.before_current_group)).toBe(true);
    });

    it('ends where the next step is missing or came too early', () => {
      // After step 1 the service waits for one from 2 to 3, so step(3) is dropped and step(2)
      // taken. Then it waits for 3 to 4, which step(1, 4) is not.
      expect(ladder([step(1), step(3), step(2), step(1, 4)]).map(({ name }) => name)).toEqual(
        names.slice(1, 4),
      );
      expect(ladder([step(2)])).toEqual([]);
      expect(status.createGroups({}, '')).toEqual([]);
    });

    // Sums are cut at the point, not rounded, and get blanks only from five digits on. At most two
    // groups of three are split off at the end, hence '1234 567 890'. 'Визиты' holds none of the
    // ordering words, ranks -1 and comes first.
    it.each([
      [{ 'сумма оплат': '15000.00' }, ['15 000 руб.']],
      [{ 'сумма оплат': '499.99' }, ['499 руб.']],
      [{ 'сумма оплат': 1234567890 }, ['1234 567 890 руб.']],
      [
        { 'Количество чеков': '10', Визиты: '3', 'сумма оплат': '5000' },
        [' нет ', '5000 руб.', '10 заказ(ов)'],
      ],
      [{ 'сумма оплат': undefined }, [' нет ']],
      [{ 'сумма оплат': null }, [' нет ']],
    ])('%j reads %j', (conditions, texts) => {
      const [first, second] = ladder([step(1, 2, conditions)]);
      expect(first.min_condition_to_get_group).toEqual(['0 руб.']);
      expect(second.min_condition_to_get_group).toEqual(texts);
    });
  });

  describe('what is missing for the next level', () => {
    const missing = (leftovers: Record<number, Amount>) => {
      const data = Object.fromEntries(
        Object.entries(leftovers).map(([number, leftover]) => [
          number,
          { condition: '', leftovers: [{ leftover }] },
        ]),
      );
      return status.getNeighbourGroupLeftover([{ ...step(1), leftover_data: { leftover: { data } } }]);
    };

    // Leftovers are rounded up: 4500.2 gives 4501. Numbers 1 and 6 share the unit 'руб.', so the
    // later 12 346 replaces the 1000. The number 0 is skipped as empty, but the string '0' is
    // truthy and gives a line.
    it.each([
      [{ 1: 4500.2, 2: 3, 3: 2 }, ['2 приглашенных друзей', '4501 руб.', '3 заказ(ов)']],
      [{ 1: 1000, 2: '0.3', 6: '12345.5' }, ['12 346 руб.', '1 заказ(ов)']],
      [{ 1: 0, 2: '', 3: 'много' }, [' - ']],
      [{ 1: '0' }, ['0 руб.']],
      [{}, [' - ']],
    ])('%j reads %j', (leftovers, texts) => expect(missing(leftovers)).toEqual(texts));

    it('can be several sums', () => {
      const sum = (condition: string, leftover: Amount) => ({ condition, leftovers: [{ leftover }] });
      const data = {
        2: sum('Число заказов', 3),
        1: sum('сумма за год', 9000),
        6: sum('сумма за месяц', 500),
      };
      const steps = [{ ...step(1), leftover_data: { leftover: { data } } }];
      // With the flag set, lines are keyed by condition instead of unit, so both rouble sums stay.
      // They rank alike and keep the order of their numbers.
      expect(status.getNeighbourGroupLeftover(steps, true)).toEqual(['9000 руб.', '500 руб.', '3 заказ(ов)']);
    });

    // Missing leftover data reads as zero roubles, unlike data that is there but has no usable
    // entry, which reads ' - '.
    it('is nothing when the platform doesn’t say', () =>
      expect(status.getNeighbourGroupLeftover([step(1)])).toEqual(['0 руб.']));
  });
});
