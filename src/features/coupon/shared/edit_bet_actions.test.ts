// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { BetTypeEnum } from '@/bets/bet_types';
import { CMSConfig } from '@/core/config/cms_config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { endPlayer } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { GUEST } from '../domain/betting_parameters';
import type { BettingAccount } from '../stakes/betting_account';
import { StakesProvider } from '../stakes/stakes_provider';
import { CouponProvider } from './coupon_provider';
import { type BetToReuse, onBetHistoryActionTap } from './edit_bet_actions';
import { SelectionLine } from './selection_line';

// With the mock, the last step of opening the slip returns at once and no sheet is needed.
vi.mock('./open_slip', () => ({ showExpandedCoupon: vi.fn() }));
afterEach(() => endPlayer());

const repeat = async (count: number, fields: Partial<BetToReuse>) => {
  const orbel = new ScriptedOrbel();
  const account = Object.assign(new ChangeNotifier(), { parameters: GUEST }) as unknown as BettingAccount;
  CMSConfig.setFromMap({ sportsbook: { availableBetTypes: [1, 2, 3].map((value) => ({ value })) } });
  locator.register(CouponProvider, () => new CouponProvider(new SelectionLine(orbel)), 'player');
  const build = () => new StakesProvider(orbel, locator.get(CouponProvider), account);
  locator.register(StakesProvider, build, 'player');
  // A count of 3 gives the ids 1, 2 and 3, so no two selections share an event.
  const selections = Array.from({ length: count }, (_, i) => i + 1).map((id) => {
    return { eventId: id, gameId: id, marketId: id, price: 2 };
  });
  const bet = {
    id: 1,
    type: undefined,
    systemSize: null,
    isEachWay: false,
    cashOut: 0,
    selections,
    ...fields,
  };
  // Takes the promise of the confirm button. The mocked alert agrees at once but doesn't wait for
  // the slip to be filled, so the bets may be read only after this has been awaited too.
  let done: unknown;
  vi.spyOn(MainNavigator, 'showAlert').mockImplementation(async (_, options) => {
    done = options?.confirmButton?.onTap?.();
  });
  await onBetHistoryActionTap('repeat', () => bet);
  await done;
  // One line of text per bet: the name of its type, its fold, then the switchers that are on.
  return locator.get(StakesProvider).bets.map(({ betType, maxFold, draft }) => {
    return [betType.name, maxFold, ...draft.switchers].join(' ');
  });
};

// A size is taken over only if it is below the number of events. With 4 events, 3 < 4 holds and
// the system gets size 3; with 3 events, 3 < 3 fails and the expected size is 2.
it.each([
  ['a system with the size of its lines', 4, { type: BetTypeEnum.system, systemSize: 3 }, ['system 3']],
  ['one that has lost too many', 3, { type: BetTypeEnum.system, systemSize: 3 }, ['system 2']],
  ['a bet each way', 1, { type: BetTypeEnum.single, isEachWay: true }, ['single 1 eachWaySwitcher']],
])('repeats %s', async (_, count, fields, bets) => {
  expect(await repeat(count, fields)).toEqual(bets);
});
