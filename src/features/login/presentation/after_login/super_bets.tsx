import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { asInt, asMap, asNumber, isMap, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './super_bets.module.css';

const REJECTED = -1;
const ACCEPTED = 1;
const SECONDS_TO_ANSWER = 15;

/** What the bookmaker says of bets that were reviewed: accepted, rejected, or another price and stake. */
export class SuperBets {
  /** Updates repeat what they have said: one toast for each result, one alert for each offer. */
  private readonly told = new Set<string>();

  tell(bets: JsonMap): void {
    for (const [id, bet] of Object.entries(bets)) {
      if (!isMap(bet)) continue;
      const { super_bet_status: status, is_counteroffer, super_bet_id } = bet;
      const isOffer = status === 0 && is_counteroffer === true;
      const news = `${id} ${status} ${isOffer ? super_bet_id : ''}`;
      if (this.told.has(news) || (status === 0 && !isOffer)) continue;
      this.told.add(news);
      if (isOffer) void showOffer(bet);
      else showResult(status);
    }
  }
}

function showResult(status: unknown): void {
  if (status === ACCEPTED)
    MainNavigator.showToast(tr('COUPON.SUPER_BET.TOAST.ACCEPTED'), { type: 'success', gravity: 'bottom' });
  if (status === REJECTED)
    MainNavigator.showToast(tr('COUPON.SUPER_BET.TOAST.REJECTED'), { type: 'warning', gravity: 'bottom' });
}

function showOffer({ super_bet_price, super_bet_amount, super_bet_id }: JsonMap): Promise<void> {
  // Whoever lets the time run out has answered nothing: the offer lapses by itself.
  const answer = (accept: boolean) => () =>
    OrbelSocket.sinkSendCommand.next({
      command: 'super_bet_answer',
      params: { bet_id: asInt(super_bet_id), accept },
    });
  const { vidazAzi } = asMap(CMSConfig.sportsbook.betslip);
  return MainNavigator.showAlert(tr('CONTER_OFFER.TITLE'), {
    timer: asNumber(asMap(vidazAzi).waitVidazAziAnswer, SECONDS_TO_ANSWER),
    timerTrKey: 'CONTER_OFFER.TIMER_STRING',
    subTitleWidget: (
      <CounterOfferSubTitle price={String(super_bet_price)} amount={String(super_bet_amount)} />
    ),
    confirmButton: { title: tr('CONTER_OFFER.OK_BUTTON'), style: 'constructive', onTap: answer(true) },
    cancelButton: { title: tr('CONTER_OFFER.CANCEL_BUTTON'), style: 'destructive', onTap: answer(false) },
  });
}

function CounterOfferSubTitle({ price, amount }: { price: string; amount: string }) {
  const tr = useTr();
  const lines = [
    tr('CONTER_OFFER.SUBTITLE1'),
    tr('CONTER_OFFER.SUBTITLE2', { coef: price }),
    tr('CONTER_OFFER.SUBTITLE3', { sum: addCurrencySymbol(amount), currency: '' }),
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
