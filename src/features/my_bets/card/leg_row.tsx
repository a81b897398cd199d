/*
 * Shows one leg of a bet: the game with its league and time, the pick with its odds, and the
 * score. `LegHead` is exported separately because a block of several legs on one game uses the
 * same head. The two differ in where the outcome comes from: `LegRow` passes the leg's own, the
 * block a joint one. `LegScore` stands last and follows the game by itself.
 */
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { type EventOutcomesEnum, isOpen } from '@/bets/record/bet_outcomes';
import { BlinkWell } from '@/components/buttons/blink_well';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { OddText, STARTING_PRICE } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { getSportIcon } from '@/line/tables/sports';
import { MainNavigator } from '@/navigation/main_navigator';
import { pickOf, teamsOf } from '../domain/bet_name';
import { eventOutcomeColors, eventOutcomeTexts } from '../domain/leg_state';
import styles from './leg_row.module.css';
import { LegScore } from './leg_score';

interface LegHeadProps {
  bet: BetHistoryModel;
  leg: BetHistoryEventModel;
  /**
   * Passed in and not read from `leg`, since under a block of legs `leg` is just the first one,
   * and its own outcome can differ from that of the block.
   */
  outcome: EventOutcomesEnum;
}

/** The leg's game with where and when it is played, and the outcome. */
export function LegHead({ bet, leg, outcome }: LegHeadProps) {
  const tr = useTr();
  // May be missing for a sport, in which case the league stands without an icon.
  const icon = getSportIcon(leg.sportId);
  // In a bet that was lost, sold or called off before, nothing is open any more, and nobody may settle it.
  const isLeftOpen = outcome === 'notResulted' && !isOpen(bet.outcome);
  // For a leg left open the text is empty, but its element stays in the line. Empty names are
  // filtered out before joining, so a leg without a region reads "Premier Division" and not ".
  // Premier Division".
  return (
    <>
      <div className={styles.line}>
        <Text style="bodyS13_16" maxLines={3} dir="auto">
          {teamsOf(leg)}
        </Text>
        <Text style="bodyS14_16" color={eventOutcomeColors[outcome]} className={styles.end}>
          {isLeftOpen ? '' : tr(eventOutcomeTexts[outcome])}
        </Text>
      </div>
      <div className={styles.line}>
        <Text style="bodyR12_16" color="textSoft" className={styles.league}>
          {icon && <GlyphIcon {...icon} size={15} />}
          <Text style="bodyR12_16" maxLines={1} dir="auto">
            {[leg.regionName, leg.competitionName].filter(Boolean).join('. ')}
          </Text>
        </Text>
        <Text style="bodyR12_16" color="textSoft" className={styles.end}>
          {TimeSystem.toTime(leg.gameStartDate, DateFormats.basicUnderScored)}
        </Text>
      </div>
    </>
  );
}

interface LegRowProps {
  /**
   * Needed by the head alone, which must know whether the bet as a whole is still open.
   */
  bet: BetHistoryModel;
  leg: BetHistoryEventModel;
  /** Empty where the outcome's name says it all. */
  market: string;
}

/** One outcome of a bet: its game, what was picked, and how it stands. */
export function LegRow({ bet, leg, market }: LegRowProps) {
  const { outcome } = leg;
  // The cover that opens the game is there only while the leg has no result and `gameEndedAt` is
  // exactly null; otherwise the row can't be tapped to get there. An empty `market` takes its dash
  // along, so the pick stands alone. With `spEnabled` the starting price is shown in place of
  // `leg.odds`, whatever number that holds.
  return (
    <li className={styles.leg} data-outcome={outcome}>
      {outcome === 'notResulted' && leg.gameEndedAt === null && (
        <BlinkWell
          isCover
          label={teamsOf(leg)}
          onTap={() => MainNavigator.pushFullscreen('Game', { gameId: leg.gameId })}
        />
      )}
      <LegHead bet={bet} leg={leg} outcome={outcome} />
      <div className={styles.pick}>
        <Text style="bodyR13_16" maxLines={5} dir="auto">
          {market && <span className={styles.soft}>{`${market} - `}</span>}
          {pickOf(leg)}
        </Text>
        <OddText odd={leg.spEnabled ? STARTING_PRICE : leg.odds} style="bodyS14_16" className={styles.end} />
      </div>
      <LegScore leg={leg} />
    </li>
  );
}
