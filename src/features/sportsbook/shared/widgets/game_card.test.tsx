// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, beforeAll, describe, expect, it, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { OddsFormatProvider } from '@/core/preferences/odds_format_provider';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { TimeFormatEnum, timeFormat } from '@/core/time/time_format';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { SelectionLine } from '@/features/coupon/shared/selection_line';
import { readGame } from '@/line/game_card_model';
import { GameCard } from './game_card';

/**
 * One scripted connection serves the slip and the odds format, so a test can feed answers by hand.
 */
const orbel = new ScriptedOrbel();
locator.register(CouponProvider, () => new CouponProvider(new SelectionLine(orbel)), 'client');
locator.register(
  OddsFormatProvider,
  () => new OddsFormatProvider(orbel, new SettingsProvider({ closeSocket: () => {} })),
  'client',
);

/**
 * In milliseconds, as the faked clock needs it; the game takes seconds, hence the division by 1000
 * below.
 */
const START = new Date(2030, 7, 12, 20, 45).getTime();
const selections = { 1: { id: 1, name: 'W1', price: 2.1 }, 2: { id: 2, name: 'W2', price: 1.75 } };
const market = (event: JsonMap) => ({ 7: { id: 7, display_key: 'WINNER', event } });
/**
 * Overrides are shallow: a test that passes `info` or `market` replaces it whole.
 */
const game = (more: JsonMap = {}) =>
  readGame({
    id: 5,
    sport_id: 1,
    start_ts: START / 1000,
    team1_id: 1,
    team2_id: 2,
    team1_name: 'Ashenley Vale',
    team2_name: 'Kestrhurst',
    markets_count: 12,
    market: market(selections),
    ...more,
  });
const show = (more?: JsonMap, marketIndex = 0) =>
  render(<GameCard model={game(more)} marketIndex={marketIndex} />);
/**
 * Finds buttons that carry aria-pressed="false", which leaves out those without the attribute. A
 * selection on the slip is pressed and so drops out of the count too.
 */
const prices = () => screen.queryAllByRole('button', { pressed: false });

beforeAll(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
// The clock and the time format are shared by the whole module, so a test that changes them would
// otherwise colour the next.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  timeFormat.value = TimeFormatEnum.hours_24;
});

describe('odds', () => {
  // The texts are looked up by their keys, which is what the card shows in these tests.
  const MORE = 'SPORT.GAME_CARD.MORE_BETS';
  const PAUSED = 'SPORT.GAME_CARD.SUSPENDED_BETS';

  // Each row gives the changed fields, the market index, the number of odds buttons and the
  // notices expected.
  it.each<[string, JsonMap, number, number, string[]]>([
    ['a market', {}, 0, 2, []],
    ['no market to show', {}, -1, 0, [MORE]],
    ['no market at all', { market: {} }, 0, 0, [MORE]],
    ['an outright', { show_type: 'OUTRIGHT' }, 0, 0, [MORE]],
    ['a market without selections', { market: market({}) }, 0, 0, []],
    ['nothing on offer any more', { markets_count: 0, market: {} }, 0, 0, [PAUSED]],
    ['nothing on offer but this', { markets_count: 0 }, 0, 2, [PAUSED]],
  ])('%s', (_, more, marketIndex, count, notices) => {
    show(more, marketIndex);
    expect(prices()).toHaveLength(count);
    // Filtering the full list proves both what is shown and what isn't: an unexpected notice fails
    // the row as well.
    expect([MORE, PAUSED].filter((notice) => screen.queryByText(notice))).toEqual(notices);
  });

  it('of a race are those of its three favourites, by name', () => {
    // Ids count from 1, so the prices belong to runners 1 to 5. Runner 4 at 0 has no price on
    // offer; by price the rest run 2, 5, 3, 1, and the last of them is cut.
    const runners = [9, 2.5, 4, 0, 3].map((price, id) => [
      id + 1,
      { id: id + 1, name: `Runner ${id + 1}`, price },
    ]);
    show({ sport_id: 31, market: market(Object.fromEntries(runners)) });
    // The text joins name and price without a space: "Runner 2" at 2.50 reads "Runner 22.50".
    expect(prices().map(({ textContent }) => textContent)).toEqual([
      'Runner 22.50',
      'Runner 53.00',
      'Runner 34.00',
    ]);
  });

  it('go to the slip and off it, the latter also when the game is blocked', async () => {
    const { rerender } = show();
    // The accessible name holds the short name, the spoken team and the price, in that order.
    const price = screen.getByRole('button', { name: /^1 ?Ashenley Vale, ?2.10/ });
    fireEvent.click(price);
    // The tap shows at once, the slip takes it after that frame.
    expect(price.querySelector('[data-state="tapped"]')).toBeTruthy();
    expect(price.getAttribute('aria-pressed')).toBe('false');
    await vi.waitFor(() => expect(price.getAttribute('aria-pressed')).toBe('true'));
    // Uses the card's own ids, sport 1 and game 5, so that the data fits the selection just added.
    act(() => orbel.feed('1', { sport: { 1: { game: { 5: { market: market(selections) } } } } }));

    rerender(<GameCard model={game({ is_blocked: 1 })} marketIndex={0} />);
    // A blocked button drops its short name and price, so its name starts with the team and goes
    // on with the lock's label.
    const other = screen.getByRole('button', { name: /^Kestrhurst, ?SPORT.GAME_CARD.SUSPENDED_BETS/ });
    expect(within(other).queryByText('1.75')).toBeNull();
    // A selection that isn't on the slip can't get there while the game is blocked.
    fireEvent.click(other);
    expect(other.getAttribute('aria-pressed')).toBe('false');
    // The tap is repeated within the wait until the selection is off. The block therefore holds
    // back adding, not removing.
    return vi.waitFor(() => {
      fireEvent.click(price);
      expect(price.getAttribute('aria-pressed')).toBe('false');
    });
  });
});

describe('time and score', () => {
  // The second column is in milliseconds from the start: -1 is just before, 1 just after. The
  // first row says "set1" but still shows the date, since the clock has yet to reach the start.
  // "notstarted" keeps the date after it and hides the score.
  it.each<[string, number, JsonMap, string[], boolean]>([
    ['before the start', -1, { current_game_state: 'set1' }, ['12.08', '/ 20:45'], true],
    ['late to start', 1, { current_game_state: 'notstarted' }, ['12.08', '/ 20:45'], false],
    [
      'in play',
      1,
      { current_game_state: 'set2', current_game_time: '67' },
      ["2 SPORT.GAME_CARD.SET_TIME_FOR_SPORT.FOOTBALL_HALF 67'"],
      true,
    ],
    ['in a state that says nothing', 1, { current_game_state: 'finished' }, [], true],
  ])('%s', (_, sinceStart, info, time, hasScore) => {
    // Fakes Date alone, so that real timers still run for React and the testing library.
    vi.useFakeTimers({ now: START + sinceStart, toFake: ['Date'] });
    show({ info: { score1: '3', ...info } });
    expect(screen.queryAllByTestId(/^GameTime_/).map(({ textContent }) => textContent)).toEqual(time);
    expect(screen.queryByText('3') !== null).toBe(hasScore);
  });

  it('follows the clock that the player chooses', () => {
    show();
    // The change redraws a card that is already mounted, so it has to run inside act.
    act(() => {
      timeFormat.value = TimeFormatEnum.hours_12;
    });
    // The pattern is open at the end, as a 12-hour time can have more after the digits.
    expect(screen.getByText(/^\/ 08:45/)).toBeTruthy();
  });
});

it.each([
  ['a side that isn’t known yet', 'Winner of match 12', 2],
  ['no other side in a game of one', '', 1],
])('names %s', (_, team2_name, count) => {
  // Without a market there are no odds buttons, whose names also carry dir="auto". What is left to
  // count are the sides: two with a name for the second, one with an empty name.
  const { container } = show({ team2_id: 0, team2_name, market: {} });
  expect(container.querySelectorAll('[dir=auto]')).toHaveLength(count);
});

it('marks what was searched for, whatever its case', () => {
  render(<GameCard model={game({ team1_name: 'A.C. Arc (a.c.)' })} marketIndex={0} searchText="a.c" />);
  // The dot is matched as a plain character. Read as a pattern, "a.c" would also mark "Arc", and
  // there would be three marks. The marked text keeps its own case.
  expect([...document.querySelectorAll('mark')].map(({ textContent }) => textContent)).toEqual([
    'A.C',
    'a.c',
  ]);
});
