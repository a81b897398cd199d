import { type ReactNode, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { goToMainWallet } from '@/features/wallet/shared/go_over';
import styles from './in_main_currency.module.css';

/** The player's own pages belong to their main account: from a wallet in another currency, they go back there first. */
export function InMainCurrency({ children }: { children: ReactNode }) {
  const currency = useProvider(UserProvider, ({ parentCurrency }) => parentCurrency);
  // Until the record of the main account is here, the pages would show that of the other wallet.
  const isSwitching = useProvider(UserProvider, (user) => user.isSwitchingSession);
  const isCovered = currency !== '' || isSwitching;
  // The alert still names the currency on the way back to the main account.
  const [named, setNamed] = useState(currency);
  if (currency && currency !== named) setNamed(currency);
  // Covered or not, the pages stay in the same place of the tree: what is half written there isn't lost.
  return (
    <div className={styles.place}>
      <div inert={isCovered} className={styles.pages}>
        {children}
      </div>
      {isCovered && named && <CurrencyAlert currency={named} />}
    </div>
  );
}

function CurrencyAlert({ currency }: { currency: string }) {
  const tr = useTr();
  const isSwitching = useProvider(UserProvider, (user) => user.isSwitchingSession);
  const title = tr('CHANGE_CURRENCY_ALERT.TITLE');
  return (
    <section className={styles.alert} aria-label={title}>
      <Text as="h2" style="headingB18">
        {title}
      </Text>
      <Text as="p" style="bodyM14">
        {tr('CHANGE_CURRENCY_ALERT.DESCRIPTION')} ({currency})
      </Text>
      <NorvoButton
        isWide
        style="secondary"
        text={tr('CHANGE_CURRENCY_ALERT.SWITCH_BUTTON')}
        isLoading={isSwitching}
        onTap={goToMainWallet}
      />
    </section>
  );
}
