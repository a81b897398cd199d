// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { beginPlayer, endPlayer } from '@/core/player';
import { TabStore } from '@/core/storage/tab_store';
import { MainNavigator } from '@/navigation/main_navigator';
import { SlipEdition } from '../edition_settings';
import { CouponProvider } from './coupon_provider';
import { SelectionLine } from './selection_line';
import { SLIP_KEY, SlipFront } from './slip_front';

/**
 * No kind is given, so `kindOf` takes each of these taps for a 'regular' one.
 */
const tap = (eventId: number) => ({ eventId, gameId: 5, marketId: 7, price: 2 });

locator.register(CouponProvider, () => new CouponProvider(new SelectionLine(new ScriptedOrbel())), 'player');
// A logout alone can leave the stored slip in place, so its key is deleted as well, or the next
// test could start with these selections.
afterEach(() => {
  endPlayer();
  TabStore.delete(SLIP_KEY);
});

const slip = () => locator.get(CouponProvider).selectedEvents.map(({ eventId }) => eventId);

it('shows what is tapped before the slip is there, and loses none of it', async () => {
  const front = locator.get(SlipFront);
  // The second tap on 2 finds it 'loading' and is dropped: three taps make a count of 2, and none
  // takes a selection off again.
  for (const eventId of [1, 2, 2]) front.onOddTap(tap(eventId));
  expect([front.count, front.determineEventStatus(2, 'regular')]).toEqual([2, 'loading']);
  await vi.waitFor(() => expect(slip()).toEqual([1, 2]));
  // Outcome 2 lies on the slip as a 'regular' price, so asked for as another kind it isn't chosen.
  expect(front.determineEventStatus(2, 'startingPrice')).toBe('unselected');

  locator.get(CouponProvider).clearCouponSelections();
  expect(front.count).toBe(0);
});

it.each([[1], [1, 2]])('opens the slip of one selection for one alone: %j', async (...ids) => {
  const isOn = vi.spyOn(SlipEdition, 'isExpandedSingleEnabled', 'get').mockReturnValue(true);
  const open = vi.spyOn(MainNavigator, 'showSheet').mockResolvedValue(undefined);
  // Spying on a method that is still spied on gives the same spy, so calls counted in the run
  // before must be forgotten.
  open.mockClear();
  const front = locator.get(SlipFront);
  for (const eventId of ids) front.onOddTap(tap(eventId));
  await vi.waitFor(() => expect(slip()).toEqual(ids));
  await Promise.resolve();
  expect(open).toHaveBeenCalledTimes(ids.length === 1 ? 1 : 0);
  isOn.mockRestore();
});

it('has what a reload has kept', async () => {
  locator.get(CouponProvider).addSelections([tap(3)]);
  // A new front has no slip yet although the provider holds 3, as after a reload. Both taps wait,
  // and `load` passes on only 4, since a tap on 3 would take it off.
  const front = new SlipFront();
  // Until the slip has loaded, the price that is on it looks untouched.
  for (const eventId of [3, 4]) front.onOddTap(tap(eventId));
  await vi.waitFor(() => expect(slip()).toEqual([3, 4]));
});

it('keeps the selections after a logout for the same player or a guest, and for nobody else', () => {
  beginPlayer('7');
  locator.get(CouponProvider).addSelections([tap(3)]);
  endPlayer();
  expect(slip()).toEqual([3]);
  beginPlayer('7');
  expect(slip()).toEqual([3]);
  endPlayer();
  expect(slip()).toEqual([3]);
  beginPlayer('8');
  expect(slip()).toEqual([]);
  endPlayer();
  // What a guest has added goes to the player who logs in next: 7 finds 4, not the 3 from before.
  locator.get(CouponProvider).addSelections([tap(4)]);
  beginPlayer('7');
  expect(slip()).toEqual([4]);
  // Without the bet that is being edited, what is added to it would be a second one.
  locator.get(CouponProvider).setEditBet({ oldBetId: 1, oldBetAmount: 5, eventIds: [4] });
  endPlayer();
  expect([slip(), locator.get(CouponProvider).editBet]).toEqual([[], null]);
});

it('takes a price for a quick bet only in a place that says so', async () => {
  const coupon = locator.get(CouponProvider);
  coupon.addSelections([tap(3)]);
  const front = new SlipFront();
  // Quick bet is read from the slip, so the front must have loaded it before the places are asked.
  await vi.waitFor(() => expect(front.count).toBe(1));
  coupon.setQuickBet({ stake: 5, isMainBalanceOnly: true });
  const hide = front.showBar('live');
  const places = () => ['live', 'esports'].map((place) => front.isQuickIn(place));
  expect(places()).toEqual([true, false]);
  // Where a tap is a bet, the price doesn't show as chosen, even though 3 is on the slip.
  expect(front.determineEventStatus(3, 'regular', 'live')).toBe('unselected');
  expect(front.determineEventStatus(3, 'regular', 'esports')).not.toBe('unselected');
  hide();
  expect(places()).toEqual([false, false]);
});
