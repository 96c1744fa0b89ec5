import { inject, Injectable } from '@angular/core';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import type { Amount } from '../../core/records/common';
import type { GroupTransition, GroupTransitionLeftover } from '../../core/records/main-page';
import { VariablesStateService } from '../../core/texts/variables-state-service';

/** One level of the ladder. */
export interface StatusGroup {
  /** The level's name up to its first blank: "5%". */
  discount: string;
  short_group_name: string;
  name: string;
  is_current_group: boolean;
  before_current_group: boolean;
  /** What it takes to get there. */
  min_condition_to_get_group: string[];
}

/** Conditions are ordered by the first of these words that they contain. */
const statusConditionOrder = ['сумма', 'руб', 'чеков', 'покупок', 'заказ'];

const conditionNumbers = Array.from({ length: 15 }, (_, index) => index + 1);

/** Says in words where a buyer stands on the ladder of status levels, and what is missing for the next one. */
@Injectable({ providedIn: 'root' })
export class ProfileStatusService {
  private readonly library = inject(LibraryFunctionsService);
  private readonly texts = inject(VariablesStateService);

  /** The steps have to come in their order: one that comes too early is left out, and so is a second one for a level. */
  createGroups(status: Partial<GroupTransitionLeftover>, currentGroup: string): StatusGroup[] {
    const steps: GroupTransition[] = [];
    for (const step of status.client_group_transitions_list ?? []) {
      const from = steps.length + 1;
      if (step.order_from === from && step.order_to === from + 1) steps.push(step);
    }
    if (!steps.length) return [];

    const levels = [
      {
        name: steps[0].buyer_group_from_name ?? '',
        conditions: [this.texts.getVariable('global.zeroCurrency')],
      },
      ...steps.map((step) => ({
        name: step.buyer_group_to_name ?? '',
        conditions: this.getMinConditionGroup(step),
      })),
    ];
    const current = levels.findIndex(({ name }) => name === currentGroup);
    return levels.map(({ name, conditions }, index) => ({
      discount: name.split(' ', 1)[0],
      short_group_name: name.includes(' ') ? name.slice(name.indexOf(' ') + 1) : '',
      name,
      is_current_group: name === currentGroup,
      before_current_group: current < 0 || index < current,
      min_condition_to_get_group: conditions,
    }));
  }

  /**
   * What the buyer lacks for the next level: "4501 руб.". Of several conditions with the same unit the last one counts,
   * unless each of them is wanted.
   */
  getNeighbourGroupLeftover([step]: readonly GroupTransition[], eachCondition = false): string[] {
    const conditions = step?.leftover_data?.leftover?.data;
    if (!conditions) return [this.texts.getVariable('global.zeroCurrency')];
    const lines = new Map<string, string>();
    for (const number of conditionNumbers) {
      const { condition, leftovers } = conditions[number] ?? {};
      const leftover = leftovers?.[0]?.leftover;
      if (!leftover || isNaN(Number(leftover))) continue;
      const unit = this.library.getCorrectGroupWord(number);
      lines.set(
        (eachCondition && condition) || unit,
        `${this.createCorrectFormatMoney(Math.ceil(Number(leftover)))} ${unit}`,
      );
    }
    return lines.size ? [...this.getSortedGroups(lines).values()] : [' - '];
  }

  /** The entries by the words in their keys; those without any come first. */
  getSortedGroups<Value>(groups: ReadonlyMap<string, Value>): Map<string, Value> {
    const rank = (key: string) => statusConditionOrder.findIndex((word) => key.includes(word));
    return new Map([...groups].sort(([one], [other]) => rank(one) - rank(other)));
  }

  private getMinConditionGroup({ transition_condition_list }: GroupTransition): string[] {
    const conditions = this.getSortedGroups(new Map(Object.entries(transition_condition_list ?? {})));
    return [...conditions].map(([name, thresholds]) => this.getGroupValue(name, thresholds?.[0]?.value_from));
  }

  private getGroupValue(condition: string, threshold: Amount | null | undefined): string {
    const isThere = threshold != null && threshold !== '';
    if (isThere && condition.includes('оплат')) {
      const currency = this.texts.getVariable('global.currencyTextShort');
      return `${this.createCorrectFormatMoney(threshold)} ${currency}`;
    }
    if (isThere && /покупок|чеков/.test(condition))
      return `${threshold} ${this.library.getCorrectGroupWord(2)}`;
    return ` ${this.texts.getVariable('global.noLabel').toLowerCase()} `;
  }

  /** Whole roubles: "5000", "15 000", "1 250 000". */
  private createCorrectFormatMoney(amount: Amount): string {
    const [whole] = String(amount).split('.');
    if (whole.length < 5) return whole;
    return whole.replace(/^(\d+?)(\d{3})??(\d{3})$/, (_, ...groups: (string | undefined)[]) =>
      groups.slice(0, 3).filter(Boolean).join(' '),
    );
  }
}
