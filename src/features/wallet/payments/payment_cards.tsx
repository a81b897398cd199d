import { useEffect, useRef, useState } from 'react';
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { UserProvider } from '@/account/user_provider';
import { canMoveToCasino, getBalanceByType, movesToCasino } from '@/account/wallets';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { scrollParent } from '@/components/common/scroll_parent';
import { Spinner } from '@/components/common/spinner';
import { Icon } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { moneyText } from '@/core/session/session_currency';
import { now } from '@/core/time/now';
import { TimeSystem } from '@/core/time/time_system';
import { MainNavigator } from '@/navigation/main_navigator';
import type { PaymentType } from '../shared/payment_system';
import styles from './payment_cards.module.css';
import { PaymentMessage } from './payment_message';
import { Payments } from './payments';
import type { SentPayment } from './sent_payment';
import { hasEnded } from './stored_payments';

interface PaymentCardsProps {
  type: PaymentType;
  /** Called when the player wants to move the money that has arrived to their other balance. */
  onMove?: () => void;
}

/** What has become of the player's latest payments, as far as they don't know it yet. */
export function PaymentCards({ type, onMove }: PaymentCardsProps) {
  const payments = useProvider(Payments).shown(type);
  return payments.map((payment) => <PaymentCard key={payment.id} payment={payment} onMove={onMove} />);
}

/**
 * Stands on a form, and shows the earlier payments of which nobody knew whether they were made: their cards can lead to
 * the page to pay on. What becomes of the payment that the form itself sends is told elsewhere.
 */
export function UnclearPayments({ type }: { type: PaymentType }) {
  const payments = useProvider(Payments).shown(type);
  const [earlier] = useState(() =>
    payments.filter((payment) => !hasEnded(payment) && payment.state !== 'pending').map(({ id }) => id),
  );
  return payments
    .filter(({ id, state }) => earlier.includes(id) && state !== 'sent' && state !== 'arrived')
    .map((payment) => <PaymentCard key={payment.id} payment={payment} />);
}

const TITLES: Readonly<Record<PaymentType, Readonly<Partial<Record<SentPayment['state'], string>>>>> = {
  deposit: {
    arrived: 'WALLET.DEPOSIT.SUCCESS_ALERT.TITLE',
    failed: 'WALLET.DEPOSIT.FAILED_ALERT.TITLE',
    open: 'WALLET.PAYMENT_CARD.OPEN_TITLE',
    unknown: 'WALLET.PAYMENT_UNKNOWN.TITLE',
  },
  withdrawal: {
    arrived: 'WALLET.WITHDRAWAL_REQUEST.SUCCESS_TITLE',
    failed: 'WALLET.WITHDRAWAL.FAILED_ALERT.TITLE',
    open: 'WALLET.PAYMENT_CARD.WITHDRAWAL_OPEN_TITLE',
    pending: 'WALLET.PAYMENT_UNKNOWN.TITLE',
    sent: 'WALLET.PAYMENT_UNKNOWN.TITLE',
    unknown: 'WALLET.PAYMENT_UNKNOWN.TITLE',
  },
};

/** What the card says below the sum. Money that has arrived is told with the new balance, see `useAbout`. */
const ABOUT: Readonly<Record<PaymentType, Readonly<Record<SentPayment['state'], string>>>> = {
  deposit: {
    arrived: 'WALLET.PAYMENT_CARD.BALANCE',
    failed: 'WALLET.DEPOSIT.FAILED_ALERT.SUB_TITLE',
    open: 'WALLET.PAYMENT_CARD.OPEN',
    pending: 'WALLET.PAYMENT_CARD.DEPOSIT',
    sent: 'WALLET.PAYMENT_CARD.SENT',
    unknown: 'WALLET.PAYMENT_CARD.UNKNOWN',
  },
  withdrawal: {
    arrived: 'WALLET.WITHDRAWAL_REQUEST.SUCCESS_TEXT',
    failed: 'WALLET.WITHDRAWAL.FAILED_ALERT.SUB_TITLE',
    open: 'WALLET.PAYMENT_CARD.WITHDRAWAL_OPEN',
    pending: 'WALLET.PAYMENT_CARD.WITHDRAWAL',
    sent: 'WALLET.PAYMENT_CARD.WITHDRAWAL',
    unknown: 'WALLET.PAYMENT_CARD.WITHDRAWAL',
  },
};

/** After this long the player may put the card away. The payment is still followed. */
const LONG_MS = 600_000;

/** With more characters than this, a sum in large letters is wider than the card on a narrow phone. */
const LONG_SUM = 13;

function PaymentCard({ payment, onMove }: { payment: SentPayment } & Pick<PaymentCardsProps, 'onMove'>) {
  const tr = useTr();
  const payments = useProviderItself(Payments);
  const canMove = useProvider(UserProvider, ({ userModel }) => canMoveToCasino(userModel));
  const about = useAbout(payment);
  const { id, type, product, state, system, amount, currency, sentAt } = payment;
  const sum = moneyText(Number(amount), currency);
  const end = state === 'arrived' || state === 'failed' ? state : null;
  const message = end ? '' : payment.message;
  const title = TITLES[type][message ? 'open' : state] ?? 'WALLET.PENDING_MESSAGE_ALERT.TITLE';
  const card = useRef<HTMLElement>(null);
  useEffect(() => {
    // Who comes back from a form that stood far down in the list sees the news, and not the list as they have left it.
    if (card.current) scrollParent(card.current)?.scrollTo(0, 0);
    // Only cards in sight are drawn: a player who leaves the wallet then has read that the money is there.
    return end === 'arrived' ? () => payments.hide(id) : undefined;
  }, [end, payments, id]);
  // The card can't be put away while money is on its way. But the player knows whether they have paid on the payment
  // page, or have never seen one: then they may put it away.
  const isPlayersWord = state === 'open' || (state === 'unknown' && type === 'deposit');
  const canHide = end !== null || isPlayersWord || (state !== 'sent' && now() - sentAt > LONG_MS);
  return (
    <section ref={card} className={styles.card} data-state={end ?? 'pending'} role="status">
      <div className={styles.head}>
        <span className={styles.mark}>
          {end ? <Icon name={end === 'arrived' ? 'success' : 'warning'} size={20} /> : <Spinner size={20} />}
        </span>
        <Text as="h2" style="bodyS15">
          {tr(title)}
        </Text>
        {canHide && (
          <BlinkWell
            isSmall
            className={styles.close}
            label={tr('NAVIGATION.CLOSE')}
            data-act={`hide payment ${id}`}
            onTap={() => payments.hide(id)}
          >
            <Icon name="close" size={18} />
          </BlinkWell>
        )}
      </div>
      <div className={styles.payment}>
        {/* What a voucher is worth, only the books know. */}
        {Number(amount) > 0 && (
          <Text style={sum.length > LONG_SUM ? 'headingS24_40' : 'headingS32_40'} dir="ltr">
            {sum}
          </Text>
        )}
        <span className={styles.by}>
          <Text style="bodyM14_16" maxLines={3}>
            {system}
          </Text>
          <Text style="bodyR12_16" color="textSoft">
            <Figures>{TimeSystem.toTime(sentAt / 1000)}</Figures>
          </Text>
        </span>
      </div>
      {message && <PaymentMessage message={message} />}
      <Text as="p" style="bodyR13_16" color="textSoft">
        {about}
      </Text>
      {/* Those of vouchers and transfers say how to pay, and lead back before that is done. */}
      {(state === 'open' || state === 'pending') && payments.pageOf(id) && (
        <NorvoButton
          isWide
          style={state === 'open' ? 'primary' : 'tinted'}
          text={tr('WALLET.PAYMENT_OUTSIDE.OPEN')}
          onTap={() => MainNavigator.pushFullscreen('PaymentFrame', { id })}
        />
      )}
      {end === 'arrived' && product === 'sport' && onMove && canMove && (
        <NorvoButton isWide style="tinted" text={tr('WALLET.PAYMENT_CARD.TO_CASINO')} onTap={onMove} />
      )}
    </section>
  );
}

/** Gives a text, not a view: alone in its element, a text changes also where a browser has translated the page. */
function useAbout({ type, product, state, system, message }: SentPayment): string {
  const tr = useTr();
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  if (type === 'deposit' && state === 'pending' && message)
    return tr('WALLET.PAYMENT_CARD.WITH_MESSAGE', { system });
  if (type === 'withdrawal' || state !== 'arrived') return tr(ABOUT[type][state], { system });
  const sum = isIncognito ? '***' : moneyText(getBalanceByType(user, product), user.currency);
  const isOfSport = movesToCasino() && product === 'sport';
  return tr(isOfSport ? 'WALLET.PAYMENT_CARD.SPORT_BALANCE' : ABOUT.deposit.arrived, { balance: sum });
}
