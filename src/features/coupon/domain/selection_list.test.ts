import { afterEach, expect, it } from 'vitest';
import { BetTypeEnum } from '@/bets/bet_types';
import { PartnerConfig } from '@/core/config/partner_config';
import { ValueFailure } from '@/values/value_object';
import { type BetEventDetailsModel, loadingSelection } from './bet_event_details';
import { EventSelectionsValue } from './event_selections_value';
import { dedupeBetBuilderEvents, displayedEventsCount, markConflicts } from './selection_list';

let id = 0;
const selection = (gameId: number, known: Partial<BetEventDetailsModel> = {}): BetEventDetailsModel =>
  loadingSelection({ eventId: ++id, gameId, isLoading: false, title: `W${id}`, ...known });
const leg = (gameId: number, known: Partial<BetEventDetailsModel> = {}) =>
  selection(gameId, { isBetBuilderEvent: true, sportId: 1, ...known });

afterEach(() => PartnerConfig.setFromMap({}));

it.each([
  ['different games', [selection(1), selection(2)], [false, false]],
  [
    'one game, different express ids',
    [selection(1, { expressId: 1 }), selection(1, { expressId: 2 })],
    [false, false],
  ],
  [
    'one game, the same express id',
    [selection(1, { expressId: 1 }), selection(1, { expressId: 1 })],
    [true, true],
  ],
  [
    'one game, an express id missing',
    [selection(1, { expressId: 1 }), selection(1), selection(2)],
    [true, true, false],
  ],
  ['legs of a bet builder', [leg(1), leg(1)], [false, false]],
  ['legs of a sport that has no bet builder', [leg(1, { sportId: 2 }), leg(1, { sportId: 2 })], [true, true]],
  ['a leg beside a single', [leg(1), selection(1)], [true, true]],
  ['one that is still loading', [selection(1), selection(1, { isLoading: true })], [false, false]],
  ['an old mark', [selection(1, { hasConflict: true })], [false]],
  ['a leg that the bet builder refused', [leg(1, { hasConflict: true, betBuilderRejected: true })], [true]],
])('marks conflicts: %s', (_, selections, marks) => {
  PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
  const marked = markConflicts(selections);
  expect(marked.map(({ hasConflict }) => hasConflict)).toEqual(marks);
  // Views draw anew only what has become another object.
  for (const [index, own] of marked.entries()) {
    expect(own === selections[index]).toBe(own.hasConflict === selections[index]?.hasConflict);
  }
});

it('counts the legs of one bet builder once, where the partner has it', () => {
  const selections = [leg(1), selection(1), leg(1), leg(2), leg(3, { sportId: 2 })];
  expect(displayedEventsCount(selections)).toBe(5);
  PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
  expect(displayedEventsCount(selections)).toBe(4);
});

it('drops a leg that is there already, once its name is known', () => {
  const [first, again] = [leg(1, { marketId: 5, title: 'W1' }), leg(1, { marketId: 5, title: 'W1' })];
  const others = [
    leg(1, { marketId: 6, title: 'W1' }),
    leg(1, { marketId: 5, title: null }),
    leg(1, { title: null }),
  ];
  expect(dedupeBetBuilderEvents([first, again, ...others])).toEqual([first, ...others]);
});

const games = (count: number) => Array.from({ length: count }, (_, index) => selection(index));
const { single, multiple, chain, system, trixie } = BetTypeEnum;

it.each([
  [single, [selection(1, { chainingNotAllowed: true })], null],
  [single, [selection(1, { broken: true })], 'COUPON.SELECTIONS_HAS_BROKEN_EVENTS'],
  [single, [selection(1, { broken: true, eventTypeEnum: 'fake' })], null],
  [multiple, games(1), 'COUPON.OUTCOMES_LIST_TO_SHORT_WARNING'],
  [multiple, games(2), null],
  [chain, [...games(2), selection(9, { chainingNotAllowed: true })], 'COUPON.OUTCOMES_CANNOT_BE_COMBINED'],
  [multiple, [selection(1), selection(1)], 'COUPON.OUTCOMES_CANNOT_BE_COMBINED'],
  [system, games(2), 'COUPON.OUTCOMES_LIST_TO_SHORT_WARNING'],
  [system, games(16), null],
  [system, games(17), 'COUPON.OUTCOMES_LIST_TO_LONG_WARNING'],
  [trixie, games(1), null],
] as const)('$name of %j', (betType, selections, message) => {
  const { value } = EventSelectionsValue.validateByBetType(betType, selections);
  expect(value instanceof ValueFailure ? value.message : null).toBe(message);
});
