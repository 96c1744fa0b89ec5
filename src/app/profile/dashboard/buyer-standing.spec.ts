/*
 * Feeds main page replies to the standing and checks what it derives from them: progress, what is
 * missing, stamps and whether the ladder opens. The service that builds the levels is not replaced
 * here, so its grouping and rounding are tested along with it.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { NavService } from '../../core/navigation/nav-service';
import type { GroupTransition, MainPageReply } from '../../core/records/main-page';
import { ProfileStateService } from '../profile-state-service';
import { BuyerStanding } from './buyer-standing';

/**
 * One transition joins two neighbouring levels, so step(1) leads from Level 1 to Level 2. The cast
 * allows for the fields left out.
 */
const step = (from: number, leftover?: string) =>
  ({
    order_from: from,
    order_to: from + 1,
    buyer_group_from_name: `Level ${from}`,
    buyer_group_to_name: `Level ${from + 1}`,
    leftover_data: { leftover: { data: { 1: { leftovers: [{ leftover }] } } } },
  }) as unknown as GroupTransition;

describe('BuyerStanding', () => {
  const openModal = vi.fn();

  // The reply must be given before the injection, so each test calls this once, with all its data.
  function standingOf(mainPage: object) {
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: NavService, useValue: { openModal } },
        {
          provide: ProfileStateService,
          useValue: { mainPageData: signal(mainPage as MainPageReply), statusData: signal(undefined) },
        },
      ],
    });
    return TestBed.inject(BuyerStanding);
  }

  // Two transitions make three levels, since the middle one is shared.
  const threeLevels = { client_group_transitions_list: [step(1), step(2)] };

  // Level 1 is the first of three, 33.3 percent, and its missing 1500.4 is rounded up to 1501. A
  // group that is not on the ladder has place 0 and so 0 percent; with no transition upwards, a
  // dash stands for what is missing.
  it.each([
    { group: 'Level 1', ladder: { transition_up: [step(1, '1500.4')] }, percent: 33, missing: ['1501 руб.'] },
    { group: 'Level 3', ladder: { max_level_achieved: true }, percent: 100, missing: [] },
    { group: 'Friend of the house', ladder: {}, percent: 0, missing: ['–'] },
  ])('has $percent % of the levels behind in "$group"', ({ group, ladder, percent, missing }) => {
    const standing = standingOf({
      group,
      client_group_transition_leftover: { ...threeLevels, ...ladder },
    });
    expect(Math.floor(standing.progress())).toBe(percent);
    expect(standing.nextGroupLeftovers()).toEqual(missing);
  });

  // A reply without transitions gives an empty list of levels, which stops the modal. The stamps
  // block is present, but its empty data makes it count as absent.
  it('opens no ladder that has no levels, and shows no stamps where nothing can be collected', () => {
    const standing = standingOf({ group: 'Guest', blocks: [{ type: 'shtamps', data: [] }] });
    standing.openStatusModal();
    expect(openModal).not.toHaveBeenCalled();
    expect(standing.shtamps()).toBeUndefined();
  });
});
