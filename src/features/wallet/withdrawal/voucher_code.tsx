/*
 * Shows the code of one voucher according to what the provider holds for its id: a spinner during
 * the fetch, a button while there is no code, then the code with buttons to copy and cover it. The
 * code stays in the provider, and nothing is kept here.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Spinner } from '@/components/common/spinner';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { copy } from '@/navigation/copy';
import styles from './withdrawal_requests.module.css';
import { WithdrawalRequestsProvider } from './withdrawal_requests_provider';

/**
 * The code of a voucher, which is worth money: it is fetched when the player asks, and covered until they want to see
 * it.
 */
export function VoucherCode({ id }: { id: number }) {
  const tr = useTr();
  const provider = useProvider(WithdrawalRequestsProvider);
  // One flag serves the whole list, so uncovering one code uncovers the others that have been
  // fetched, too.
  const { voucherRevealed } = provider;
  const state = provider.vouchers.get(id);
  if (state === 'loading') return <Spinner size={16} />;
  // No entry means that the code was never asked for; 'missing' means that a fetch brought none
  // and can be tried again.
  if (typeof state !== 'object') {
    const text = state === 'missing' ? 'TRY_AGAIN' : 'GET_CODE';
    return (
      <BlinkWell isSmall onTap={() => provider.fetchVoucherCode(id)}>
        <Text style="bodyS12_16" color="heroText">
          {tr(`WALLET.WITHDRAWAL_REQUEST.${text}`)}
        </Text>
      </BlinkWell>
    );
  }
  const { code } = state;
  // The stars give only a hint of the length: up to 4 characters show as 4 stars, 5 or 20 as 8.
  return (
    <span className={styles.copy}>
      <Text style="bodyS12_16" maxLines={3} dir="ltr">
        {voucherRevealed ? code : '*'.repeat(code.length > 4 ? 8 : 4)}
      </Text>
      {voucherRevealed && (
        <BlinkWell
          isSmall
          className={styles.icon}
          label={tr('WALLET.VOUCHER.COPY')}
          onTap={() => copy(code, 'WALLET.WITHDRAWAL_VOUCHER_CODE.IN_BUFFER')}
        >
          <Icon name="copy" size={16} />
        </BlinkWell>
      )}
      <BlinkWell
        isSmall
        className={styles.icon}
        label={tr('WALLET.VOUCHER.SHOW')}
        aria-pressed={voucherRevealed}
        onTap={() => provider.toggleVouchers()}
      >
        <Icon name={voucherRevealed ? 'eyeOff' : 'eye'} size={18} />
      </BlinkWell>
    </span>
  );
}
