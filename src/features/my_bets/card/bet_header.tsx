/*
 * Draws the top of the card: an icon for the type of bet, its name with marks for special kinds,
 * its number and its outcome with the date. It keeps no state and reads the bet alone. Names and
 * colours of types and outcomes come from the tables and functions of `bet_figures`, so the
 * wording is changed there.
 */
import { BetTypeEnum } from '@/bets/bet_types';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { copy } from '@/navigation/copy';
import { outcomeColors, outcomeTexts, typeLabel } from '../domain/bet_figures';
import styles from './bet_header.module.css';
import { BetTypeIcon } from './bet_type_icon';

/**
 * Sets the marks that are words; the super bet and bonus money have icons instead.
 */
const BetLabel = ({ text }: { text: string }) => (
  <Text style="bodyM11" className={styles.label}>
    {text}
  </Text>
);

/** What bet it is, how it stands, and when it was placed. */
export function BetHeader({ bet }: { bet: BetHistoryModel }) {
  const tr = useTr();
  // The number is copied as bare digits, without the translated word shown before it, so that it
  // can be pasted into a search as it is.
  const { id, outcome } = bet;
  // `isBetBuilder` goes before `typeId` for the icon, so a bet flagged as a builder is drawn as
  // one whatever type it was recorded with. The marks don't exclude each other, and a bet can
  // carry several. `outcome` is the key into both the colours and the texts, so a new outcome
  // needs a text there.
  return (
    <header className={styles.head}>
      <span className={styles.type}>
        <BetTypeIcon typeId={bet.isBetBuilder ? BetTypeEnum.betBuilder.type : bet.typeId} />
      </span>
      <div className={styles.names}>
        <div className={styles.name}>
          <Text as="h2" style="bodyS14_16" maxLines={1}>
            {typeLabel(bet, tr)}
          </Text>
          {bet.eachWay && <BetLabel text={tr('COUPON.BET_CARD.EACH_WAY')} />}
          {bet.isSuperBet && <Icon name="superBet" size={18} />}
          {bet.isBonusMoney && (
            <Icon
              name="bonus"
              size={18}
              className={styles.bonus}
              label={tr('USER.USER_WIDGET.BONUS_BALANCE')}
            />
          )}
          {bet.isBonusBet && <BetLabel text={tr('COUPON.BET_CARD.FREE_BET')} />}
          {bet.isFreeBetMoney && <BetLabel text={tr('PROFILE_BONUS_BALANCE.BONUS_MONEY')} />}
        </div>
        <BlinkWell
          isSmall
          className={styles.id}
          onTap={() => copy(String(id), 'COUPON.BET_CARD.ID_IN_BUFFER')}
        >
          <Text style="bodyR13_16">
            {tr('COUPON.BET_CARD.ID')} {id}
          </Text>
          <Icon name="copy" size={14} />
        </BlinkWell>
      </div>
      <div className={styles.outcome}>
        <Text style="bodyS14_16" color={outcomeColors[outcome]}>
          {tr(outcomeTexts[outcome])}
        </Text>
        <Text style="bodyR13_16" color="textSoft">
          <span className={styles.day}>{TimeSystem.toTime(bet.dateTime, DateFormats.dayMonthYear)}</span>{' '}
          {TimeSystem.toTime(bet.dateTime, DateFormats.time)}
        </Text>
      </div>
    </header>
  );
}
