import { BetTypeEnum } from '@/bets/bet_types';
import type { BetDto } from '@/bets/placing/bet_dto';
import { BetPlacement } from '@/bets/placing/bet_placement';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { asInt, asMap, asText } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { OddsFormatProvider } from '@/core/preferences/odds_format_provider';
import { readPrice } from '@/line/event_model';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';
import { hasPriceMoved, isOtherBase, loadingSelection } from '../domain/bet_event_details';
import type { BettingParametersModel } from '../domain/betting_parameters';
import type { QuickBetModel } from '../domain/quick_bet';
import type { CouponProvider } from '../shared/coupon_provider';
import { noteTap } from '../shared/note_tap';
import type { OddTap } from '../shared/odd_tap';
import { showQuickBetLoadingView } from '../shared/open_slip';
import { followBets, sayOutcome } from '../shared/say_outcome';
import { BettingAccount } from '../stakes/betting_account';

const getEventPrice = (eventId: number): OrbelRequest => ({
  command: 'get',
  params: {
    source: 'betting',
    what: { event: ['id', 'price', 'base'] },
    where: { event: { id: eventId } },
    subscribe: false,
  },
  rid: 'GET_PRICE_FOR_QUICK_BET_ITEM',
});

/** The money that a quick bet can draw on. */
export const quickBetBalance = (
  { balance, sportBonus }: BettingParametersModel,
  { isMainBalanceOnly }: Pick<QuickBetModel, 'isMainBalanceOnly'>,
): number => (isMainBalanceOnly ? balance : Math.max(balance, sportBonus));

const offerDeposit = (): Promise<void> => {
  const text = (name: string) => tr(`COUPON.QUICK_BET2.NOT_ENOUGH_DIALOG.${name}`);
  return MainNavigator.showAlert(text('TITLE'), {
    style: 'destructive',
    subTitle: text('SUB_TITLE'),
    confirmButton: {
      title: text('DEPOSIT'),
      style: 'constructive',
      onTap: () => void openDeposit(),
    },
    cancelButton: { title: text('CLOSE'), style: 'cancel' },
  });
};

/** Two bets on one price are never meant within this time: a finger has come down twice, or Enter is being held. */
const TWO_BETS_MS = 700;

/**
 * Places a single at the price that holds now, if it is still one that the player accepts. `name`: of the selection, as
 * the player reads it.
 */
export async function placeQuickBet(
  coupon: CouponProvider,
  tap: OddTap,
  name = '',
  orbel: Orbel = OrbelSocket,
): Promise<void> {
  const { quickBet } = coupon;
  const { parameters } = locator.get(BettingAccount);
  const { eventId, gameId, eventTypeEnum = 'regular', at = performance.now() } = tap;
  const own = { eventId, eventTypeEnum };
  const isSecond = noteTap(coupon, own, at, TWO_BETS_MS) === 'second';
  if (isSecond || !quickBet || coupon.quickBetTap) return tap.onNoBet?.();
  if (quickBetBalance(parameters, quickBet) < quickBet.stake) {
    tap.onNoBet?.();
    return offerDeposit();
  }

  coupon.setQuickBetTap(own);
  // The next quick bet may be under way by then, while this one was looked up.
  const release = () => coupon.quickBetTap === own && coupon.setQuickBetTap(null);
  void showQuickBetLoadingView();
  const { error, data } = await askOrbel(orbel, getEventPrice(eventId));
  // The player has logged out, and the next one doesn't pay for their tap.
  if (coupon.isDisposed) return;
  // The player has gone over to another wallet, where the stake is another sum.
  if (coupon.quickBet !== quickBet) {
    release();
    return tap.onNoBet?.();
  }
  const event = asMap(asMap(asMap(data.data).event)[eventId]);
  const price = readPrice(event.price);
  const selection = loadingSelection({ eventId, gameId, eventTypeEnum, price: tap.price, newPrice: price });
  const title = name || undefined;
  const refuse = (message: string) => {
    release();
    tap.onNoBet?.();
    MainNavigator.showToast(message, { type: 'error', title, isOutcome: true });
  };
  // Says that there is no bet, and not what went wrong: a player who has waited asks what has become of the stake.
  // While the login is being restored, the bet would leave only seconds later, at another price.
  if (error || locator.get(AppStateProvider).isWakingUp) return refuse(tr('COUPON.PLACING.NOT_PLACED'));
  const isOpen = asInt(event.id) === eventId && (eventTypeEnum !== 'regular' || price > 0);
  // After a goal, it may be back in a moment.
  if (!isOpen) return refuse(tr('COUPON.BROKEN_EVENT_TEXT'));
  if (isOtherBase(tap.base ?? null, asText(event.base, null)))
    return refuse(tr('COUPON.ERRORS.BET_SELECTION_ERROR'));
  if (hasPriceMoved(selection, parameters.oddsAcceptMode)) {
    const write = (odds: number | null) => locator.get(OddsFormatProvider).getFormattedOdd(odds ?? 0);
    return refuse(tr('COUPON.QUICK_BET.ODDS_CHANGED', { from: write(tap.price), to: write(price) }));
  }

  const bet: BetDto = {
    betType: BetTypeEnum.single,
    selections: [{ selection, offer: null }],
    systemMinCount: 1,
    eachWay: false,
    amount: quickBet.stake,
    acceptTypeId: parameters.oddsAcceptMode,
    oddType: parameters.oddsFormatCode,
    funds: quickBet.isMainBalanceOnly ? 'balance' : null,
    isSuperBet: false,
    bonus: null,
    predefinedMultipleId: null,
    oldBet: null,
    isBetBuilder: false,
  };
  // Once the bet has to be looked up, the player can go on.
  const outcome = await followBets(locator.get(BetPlacement).place([bet], 'DO_QUICK_BET'), release);
  release();
  if (outcome.result !== 'placed') tap.onNoBet?.();
  sayOutcome(outcome, tr('COUPON.QUICK_BET.ACCEPTED'), title);
}
