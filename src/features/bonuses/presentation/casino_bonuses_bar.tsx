/*
 * Draws the wagering progress of a bonus: the sum already played, the sum left, and a track
 * between the sums and their captions. Both the list card and the bonus page use it, the latter in
 * the large form.
 */
import type { CSSProperties } from 'react';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { BonusesDetailsModel } from '../domain/bonus_model';
import styles from './bonuses.module.css';

interface CasinoBonusesBarProps {
  details: BonusesDetailsModel;
  /** On the bonus's own page. */
  isLarge?: boolean;
}

/** How much of a bonus has been wagered, and what is left. */
export function CasinoBonusesBar({ details, isLarge = false }: CasinoBonusesBarProps) {
  const tr = useTr();
  const { wageredAmount, amountToWager } = details;
  // Kept between 0 and 1, and 0 where nothing has to be wagered, which avoids dividing by zero. 30
  // of 120 gives 0.25, and 150 of 120 gives 1 while the sum left stops at 0.
  const part = amountToWager > 0 ? Math.min(1, Math.max(0, wageredAmount / amountToWager)) : 0;
  const sum = isLarge ? 'headingB20_24' : 'bodyS14';
  const played = tr('BONUSES.CASINO_BONUSES_BAR.PLAYED');
  // The style sheet gets the fraction as `--part`, screen readers get whole percents. Those are
  // rounded down, so 0.999 reads as 99 and 100 appears only when all is wagered.
  return (
    <div className={styles.wagering} data-large={isLarge}>
      <div className={styles.ends}>
        <Text style={sum} color="warning">
          <OwnMoney amount={wageredAmount} />
        </Text>
        <Text style={sum}>
          <OwnMoney amount={Math.max(0, amountToWager - wageredAmount)} />
        </Text>
      </div>
      <div
        className={styles.track}
        style={{ '--part': part } as CSSProperties}
        role="progressbar"
        aria-label={played}
        aria-valuenow={Math.floor(part * 100)}
      />
      <div className={styles.ends}>
        <Text style="bodyR12_16" color="textSoft">
          {played}
        </Text>
        <Text style="bodyR12_16" color="textSoft">
          {tr('BONUSES.CASINO_BONUSES_BAR.REMAINDER')}
        </Text>
      </div>
    </div>
  );
}
