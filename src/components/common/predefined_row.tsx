import { CurrenciesConfig } from '@/core/config/currencies_config';
import { spaceThousands } from '@/values/money';
import { BlinkWell } from '../buttons/blink_well';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import styles from './predefined_row.module.css';

interface PredefinedRowProps {
  amounts: readonly string[];
  /** What "all in" stakes. Without it, as for players who aren't logged in, that button is missing. */
  balance?: number;
  onPicked: (amount: string) => void;
}

/** Quick amounts for the stake that is being edited. */
export function PredefinedRow({ amounts, balance, onPicked }: PredefinedRowProps) {
  const tr = useTr();
  const items = amounts.map((amount) => ({ text: amount, amount }));
  if (balance !== undefined)
    items.push({ text: tr('PREDEFINED.BUTTONS.ALL_IN'), amount: CurrenciesConfig.toPaid(balance) });
  return (
    <div className={styles.row}>
      {items.map(({ text, amount }, i) => (
        <BlinkWell
          // biome-ignore lint/suspicious/noArrayIndexKey: two may be of one amount
          key={i}
          // The field keeps the focus, and the phone its keyboard.
          onMouseDown={(event) => event.preventDefault()}
          // "-" stands where the player has set no amount.
          isEnabled={amount !== '-'}
          onTap={() => onPicked(amount)}
          data-testid={`PredefinedItem_${text}`}
        >
          <Text style="bodyS14" maxLines={1} className={styles.chip}>
            {spaceThousands(text)}
          </Text>
        </BlinkWell>
      ))}
    </div>
  );
}
