/*
 * Subscribes to the session's currency by itself, so the symbol changes without a new render of
 * the box around it.
 */
import { useSyncExternalStore } from 'react';
import { SessionUserData } from '@/core/session/session_user_data';
import { getCurrencySymbol } from '@/values/currencies';
import { Text } from '../text/text';
import styles from './currency_symbol_widget.module.css';

/** The session's currency inside the box of an amount. */
export function CurrencySymbolWidget() {
  // React compares the symbols before and after a notice, and draws nothing when they are equal.
  const symbol = useSyncExternalStore(SessionUserData.onCurrencyChanged, () => getCurrencySymbol());
  return (
    <Text style="bodyR14" color="onBackground" className={styles.symbol}>
      {symbol}
    </Text>
  );
}
