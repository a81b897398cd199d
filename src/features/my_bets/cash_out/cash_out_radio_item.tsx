import { BlinkWell } from '@/components/buttons/blink_well';
import { MovedFigure } from '@/components/common/moved_figure';
import { Text } from '@/components/text/text';
import { moneyText } from '@/core/session/session_currency';
import styles from './cash_out_sheet.module.css';

interface CashOutRadioItemProps {
  label: string;
  isSelected: boolean;
  /** What the cash-out would pay now, and what it did when the player last agreed to it. */
  offer?: number;
  seen?: number | null;
  /** None while a cash-out is on its way. */
  onTap?: () => void;
}

export function CashOutRadioItem({ label, isSelected, offer, seen, onTap }: CashOutRadioItemProps) {
  return (
    <BlinkWell
      className={styles.choice}
      role="radio"
      aria-checked={isSelected}
      withBlink={Boolean(onTap)}
      onTap={onTap ?? (() => {})}
    >
      <span className={styles.mark} />
      <Text style="bodyS14" className={styles.name}>
        {label}
      </Text>
      {offer !== undefined &&
        (seen == null || seen === offer ? (
          <Text style="bodyB15" dir="ltr">
            {moneyText(offer)}
          </Text>
        ) : (
          <MovedFigure from={moneyText(seen)} to={moneyText(offer)} isRise={offer > seen} />
        ))}
    </BlinkWell>
  );
}
