import { currencySymbol } from '@/values/currencies';
import styles from './currency_coin.module.css';

/** How large the sign is in its disc, by the number of its letters. */
const SIZES = [0.54, 0.42, 0.34, 0.28];

/** Currencies that are neighbours in the alphabet must not look alike. */
const hueOf = (code: string) => [...code].reduce((hue, letter) => hue * 31 + letter.charCodeAt(0), 7) % 360;

/** A currency as a disc with its sign. Screen readers pass over it: the currency's name stands beside it. */
export function CurrencyCoin({ code, size }: { code: string; size: number }) {
  const symbol = currencySymbol(code);
  const fontSize = size * (SIZES[symbol.length - 1] ?? 0.25);
  return (
    <span
      className={styles.coin}
      style={{ width: size, height: size, fontSize, background: `oklch(0.5 0.12 ${hueOf(code)})` }}
      aria-hidden
    >
      {symbol}
    </span>
  );
}
