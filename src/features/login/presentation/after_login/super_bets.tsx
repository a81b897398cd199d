import { LATE_MS } from '@/bets/placing/look_up';
import { reviewedBets } from '@/bets/placing/reviewed_bets';
import { betByIdQuery } from '@/bets/record/bet_by_id_query';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { readHistory } from '@/bets/record/read_bet';
import { useOddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { CMSConfig } from '@/core/config/cms_config';
import { aboveZero, anInt, asFlag, asInt, asMap, asNumber, isMap, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { accountId, playerNumber, walletChanges } from '@/core/player';
import { moneyText } from '@/core/session/session_currency';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { pause } from '@/values/pause';
import styles from './super_bets.module.css';

const REJECTED = -1;
const ACCEPTED = 1;
const SECONDS_TO_ANSWER = 15;
/** Even on a slow line, something is heard from the back-end within this time. */
const HEARD_MS = 6_000;
const SECOND_MS = 1_000;

/** What the bookmaker says of bets that were reviewed: accepted, rejected, or another price and stake. */
export class SuperBets {
  /** The latest news of each bet. Updates repeat it, but each result gets one toast, and each offer one alert. */
  private readonly told = new Map<string, string>();
  private readonly offers = new Map<string, AbortController>();

  tell(bets: JsonMap): void {
    for (const [id, bet] of Object.entries(bets)) {
      if (!isMap(bet)) continue;
      const { super_bet_status, is_counteroffer, super_bet_id, super_bet_price, super_bet_amount } = bet;
      const status = anInt(super_bet_status);
      const isOffer = status === 0 && asFlag(is_counteroffer);
      if (status) void this.tellResult(id, status);
      const news = `${status} ${[super_bet_id, super_bet_price, super_bet_amount]}`;
      if (!isOffer || this.told.get(id) === news) continue;
      this.told.set(id, news);
      // The player's answer names only the bet: given to an old offer, it would accept the one that holds now.
      this.offers.get(id)?.abort();
      const offer = new AbortController();
      this.offers.set(id, offer);
      endInTime(offer);
      void showOffer(bet, offer.signal);
    }
  }

  /** Of several tabs, the one that the player looks at tells them. If there is none, the next that they look at does. */
  private async tellResult(id: string, status: number | null): Promise<void> {
    this.offers.get(id)?.abort();
    if (document.visibilityState === 'hidden') {
      await resumed();
      if (!reviewedBets.has(id)) return;
    }
    reviewedBets.remove(id);
    if (status === null || this.told.get(id) === `${status}`) return;
    this.told.set(id, `${status}`);
    showResult(status);
  }

  /**
   * The record tells of a result only in the moment of it. A player who was away then hears of it as soon as they are
   * back. Some histories have it only after a while, so they are read twice.
   */
  async lookUp(isLast = false): Promise<void> {
    const { value: account } = accountId;
    for (const id of reviewedBets.all()) {
      const { error, data } = await askOrbel(OrbelSocket, betByIdQuery(id));
      if (account !== accountId.value) return;
      const [bet] = error ? [] : readHistory(data.bets);
      if (!bet || bet.outcome === 'onHold' || !reviewedBets.has(id)) continue;
      void this.tellResult(id, resultOf(bet));
    }
    if (isLast || !reviewedBets.all().length) return;
    await pause(LATE_MS);
    if (account === accountId.value) await this.lookUp(true);
  }
}

const resumed = () =>
  new Promise<void>((resolve) => {
    const stop = AppLifecycle.onResume(() => {
      stop();
      resolve();
    });
  });

/** Null where the bet has gone on since, and been decided: its review is no news any more. */
function resultOf({ outcome, events }: BetHistoryModel): number | null {
  if (outcome === 'notResulted') return ACCEPTED;
  // A bet whose matches were all called off is returned, too.
  return outcome === 'returned' && events.some((leg) => leg.outcome !== 'returned') ? REJECTED : null;
}

function showResult(status: unknown): void {
  const look = { gravity: 'bottom', isOutcome: true } as const;
  if (status === ACCEPTED)
    MainNavigator.showToast(tr('COUPON.SUPER_BET.TOAST.ACCEPTED'), { ...look, type: 'success' });
  if (status === REJECTED)
    MainNavigator.showToast(tr('COUPON.SUPER_BET.TOAST.REJECTED'), { ...look, type: 'warning' });
}

/**
 * Ends an offer when its time is over, also while it waits behind another question. It ends with the wallet, too: in
 * another one its stake would be another sum.
 */
function endInTime(offer: AbortController): void {
  const end = () => offer.abort();
  const stop = walletChanges.addListener(end);
  const [began, beganAt] = [performance.now(), Date.now()];
  const timer = setInterval(() => {
    // While a phone sleeps, only its clock goes on, which in turn can be set back: so the longer time counts.
    const passed = Math.max(performance.now() - began, Date.now() - beganAt);
    if (passed >= secondsToAnswer() * SECOND_MS) end();
  }, SECOND_MS);
  offer.signal.addEventListener('abort', () => {
    stop();
    clearInterval(timer);
  });
}

async function showOffer(bet: JsonMap, lapsed: AbortSignal, cameAt = performance.now()): Promise<void> {
  const { super_bet_price, super_bet_amount, super_bet_id } = bet;
  const send = (accept: boolean) =>
    OrbelSocket.sinkSendCommand.next({
      command: 'super_bet_answer',
      params: { bet_id: asInt(super_bet_id), accept },
    });
  const accept = async () => {
    // Held back until a login is restored, it could be lost with the session, and nobody would say so.
    if (!OrbelSocket.inSession || OrbelSocket.isHoldingBack.value) {
      void tellOutcome({ is: 'notSent' });
      return showOffer(bet, lapsed, cameAt);
    }
    send(true);
    // The back-end doesn't answer this command. If nothing at all is heard from it, the command may not have arrived.
    const player = playerNumber.value;
    const isHeard = await OrbelSocket.isHeard(HEARD_MS);
    if (!isHeard && player === playerNumber.value) await tellOutcome({ is: 'unknown' });
  };
  return MainNavigator.showAlert(tr('CONTER_OFFER.TITLE'), {
    timer: secondsToAnswer(),
    timerSince: cameAt,
    timerTrKey: 'CONTER_OFFER.TIMER_STRING',
    lapsed,
    isUnasked: true,
    subTitleWidget: (
      <CounterOfferSubTitle price={asNumber(super_bet_price)} amount={asNumber(super_bet_amount)} />
    ),
    confirmButton: { title: tr('CONTER_OFFER.OK_BUTTON'), style: 'constructive', onTap: accept },
    // Only a tap on this button declines the offer. When the time runs out, it lapses by itself.
    cancelButton: {
      title: tr('CONTER_OFFER.CANCEL_BUTTON'),
      style: 'destructive',
      onTap: () => send(false),
    },
  });
}

const secondsToAnswer = (): number =>
  aboveZero(asMap(asMap(CMSConfig.sportsbook.betslip).vidazAzi).waitVidazAziAnswer) ?? SECONDS_TO_ANSWER;

function CounterOfferSubTitle({ price, amount }: { price: number; amount: number }) {
  const tr = useTr();
  // The bet can have several selections, whose odds no table of fractions has.
  const coef = useOddText(price, true);
  const lines = [
    tr('CONTER_OFFER.SUBTITLE1'),
    tr('CONTER_OFFER.SUBTITLE2', { coef }),
    tr('CONTER_OFFER.SUBTITLE3', { sum: moneyText(amount), currency: '' }),
  ];
  return (
    <Text as="div" style="bodyR13" color="textSoft" className={styles.lines}>
      {lines.map((line) => (
        <p key={line}>{line}</p>
      ))}
    </Text>
  );
}

locator.register(SuperBets, () => new SuperBets(), 'player');
