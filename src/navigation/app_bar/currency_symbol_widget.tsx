/*
 * Draws a currency symbol that is read again through `SessionUserData.currencyChanges`.
 */
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { getCurrencySymbol } from '@/core/session/session_currency';
import { SessionUserData } from '@/core/session/session_user_data';
import styles from './currency_symbol_widget.module.css';

/** The session's currency inside the box of an amount. */
export function CurrencySymbolWidget() {
  // No currency is passed, unlike in `Balance`, which names the user's own.
  const symbol = useNotifier(SessionUserData.currencyChanges, () => getCurrencySymbol());
  return (
    <Text style="bodyR14" color="onBackground" className={styles.symbol}>
      {symbol}
    </Text>
  );
}
