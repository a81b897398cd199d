/*
 * Draws one withdrawal as a card: system, sum and time on top, then status, ID, voucher code and
 * cancel button where they apply. The request comes from the list as plain data, while cancelling
 * goes through the provider. When the provider changes its list, the card gets a new request and
 * shows the new status, so it keeps no state of its own.
 */
import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon, type IconName } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { moneyText } from '@/core/session/session_currency';
import { TimeSystem } from '@/core/time/time_system';
import { copy } from '@/navigation/copy';
import { tellOutcome } from '@/navigation/tell_outcome';
import type { ColorRole } from '@/theme/custom_colors';
import { VoucherCode } from './voucher_code';
import styles from './withdrawal_requests.module.css';
import { type WithdrawalRequestModel, WithdrawalRequestsProvider } from './withdrawal_requests_provider';

/**
 * The text is the last part of a translation key under WALLET.WITHDRAWAL_STATUS.
 */
interface StatusLook {
  text: string;
  color: ColorRole;
  icon: IconName;
}

/**
 * Also the look of numbers that STATUSES doesn't know, so a new status of the back-end shows as
 * pending instead of breaking the card.
 */
const PENDING: StatusLook = { text: 'PENDING', color: 'warning', icon: 'clock' };
/**
 * Shared by 4 and -1, which both mean cancelled. The provider writes 4 into its list itself when a
 * cancellation succeeds.
 */
const CANCELLED: StatusLook = { text: 'CANCELLED', color: 'textSoft', icon: 'cancelled' };

/** By the back-end's number for the status. Withdrawals with any other number are on their way. */
const STATUSES: Readonly<Record<string, StatusLook>> = {
  '3': { text: 'SUCCESS', color: 'success', icon: 'success' },
  '4': CANCELLED,
  '-1': CANCELLED,
  '-2': { text: 'DECLINED', color: 'danger', icon: 'warning' },
};

const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className={styles.row}>
    <Text style="bodyR12_16" color="textSoft">
      {label}
    </Text>
    {children}
  </div>
);

/** One withdrawal: how far it has come, its voucher, and the button to cancel it. */
export function WithdrawalRequestStatusListItem({ request }: { request: WithdrawalRequestModel }) {
  const tr = useTr();
  const provider = useProvider(WithdrawalRequestsProvider);
  const { id, amount, date, status, paymentSystemName, isCancelable, hasSecretKey } = request;
  // As an object key the number becomes text: -1 finds '-1', while 0 and 1 find nothing and fall
  // back to pending.
  const look = STATUSES[status] ?? PENDING;
  const cancel = async () => {
    // Nothing has to be set here afterwards: the provider's list marks the withdrawal as no longer
    // cancelable, and that takes the button away.
    const outcome = await provider.cancel(id);
    // Null comes from a second tap while the first cancellation still runs; the first one reports
    // the outcome. A refusal can already have become 'done' here, if the withdrawal turned out to
    // be cancelled elsewhere.
    if (outcome) void tellOutcome(outcome, { title: tr('WALLET.WITHDRAWAL_REQUEST.WITHDRAW_ERROR') });
  };
  return (
    <article className={styles.item}>
      <div className={styles.head}>
        <Text style="headingS16_20" maxLines={3}>
          {paymentSystemName}
        </Text>
        <span className={styles.sum}>
          <Text style="headingS16_20" dir="ltr">
            {moneyText(amount)}
          </Text>
          <Text style="bodyR12_16" color="textSoft">
            <Figures>{TimeSystem.toTime(date)}</Figures>
          </Text>
        </span>
      </div>
      <Row label={tr('WALLET.WITHDRAWAL_REQUEST.STATUS')}>
        <Text style="bodyS12_16" color={look.color} className={styles.status}>
          <Icon name={look.icon} size={16} />
          <span>{tr(`WALLET.WITHDRAWAL_STATUS.${look.text}`)}</span>
        </Text>
      </Row>
      <Row label="ID">
        <BlinkWell
          isSmall
          className={styles.copy}
          onTap={() => copy(String(id), 'WALLET.WITHDRAWAL_REQUEST.ID_IN_BUFFER')}
        >
          <Icon name="copy" size={14} />
          <Text style="bodyR12_16">{id}</Text>
        </BlinkWell>
      </Row>
      {hasSecretKey && (
        <Row label={tr('WALLET.WITHDRAWAL_REQUEST.VOUCHER_CODE')}>
          <VoucherCode id={id} />
        </Row>
      )}
      {isCancelable && (
        <NorvoButton
          isWide
          style="quiet"
          className={styles.cancel}
          text={tr('WALLET.WITHDRAWAL_REQUEST.CANCEL_BUTTON')}
          isLoading={provider.cancelling.has(id)}
          data-act={`cancel withdrawal ${id}`}
          onTap={cancel}
        />
      )}
    </article>
  );
}
