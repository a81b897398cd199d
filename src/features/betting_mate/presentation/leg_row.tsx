/*
 * Renders the parts that lists of selections share: a row for one selection, and a line with the
 * count and the combined odds. A row compares the price in the recommendation with the event's
 * present price and shows the move, or a lock while the selection is paused. Neither part changes
 * any data; removing and refreshing are left to the callbacks that the owner of the list passes
 * in.
 */
import { mdiRefresh } from '@mdi/js';
import { BlinkWell } from '@/components/buttons/blink_well';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Icon, Svg } from '@/components/icons/icon';
import { OddText, useOddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { nameWithBase } from '@/line/event_model';
import { teamNameReplacer } from '@/line/tables/event_type';
import { getSportOptionFromId } from '@/line/tables/sports';
import type { MateLeg } from '../domain/mate_games';
import styles from './betting_mate.module.css';

interface BettingMateMultiEventRowProps {
  leg: MateLeg;
  onRemove: () => void;
  /** Given only where the assistant can look for another selection. */
  onRefresh?: () => unknown;
  /** Whether both buttons can be tapped. */
  isEnabled?: boolean;
}

/** One selection of a proposed bet. */
export function BettingMateMultiEventRow(props: BettingMateMultiEventRowProps) {
  // Without onRefresh the row has no refresh button, and data-alone tells the styles so.
  const { leg, onRemove, onRefresh, isEnabled = true } = props;
  const tr = useTr();
  const { game, market, event, recommendation, isPaused } = leg;
  // Puts the names of this game's teams into a text. The name of the pick and that of the market
  // both go through it, so the two agree within a row.
  const withTeams = (name: string) => teamNameReplacer(name, game.team1Name, game.team2Name);
  // Also ends the labels of both buttons, so that a screen reader can tell the remove button of
  // one row from that of the next.
  const pick = withTeams(nameWithBase(event));
  const { price: before } = recommendation;
  // Both texts are made before it is known whether there was an earlier price, since hooks have to
  // run on every render. They are what is compared below, so a difference too small to be
  // displayed does not count as a move.
  const [was, is] = [useOddText(before), useOddText(event.price)];
  // Not by the numbers: the assistant may write 1.83 as 1.8300000429.
  const hasMoved = before !== null && was !== is;
  // A move from 1.80 to 1.95 strikes out 1.80, sets data-move to 1 and points the arrow up; from
  // 2.10 to 1.95 it is -1 and the arrow points down. Without a move the attribute is left out. A
  // paused selection shows the lock in place of both prices, even if the price has moved.
  return (
    <li className={styles.leg}>
      <div className={styles.legHead}>
        <GlyphIcon {...getSportOptionFromId(game.sportId).icon} size={20} />
        <div className={styles.day}>
          <Text style="bodyM12_16">{TimeSystem.toTime(game.startTs, DateFormats.dayMonthFullText)}</Text>
          <Text style="bodyM12_16">{TimeSystem.toTime(game.startTs, DateFormats.time)}</Text>
        </div>
        <div>
          <Text style="bodyM12_16" maxLines={2} dir="auto">
            {game.leagueName}
          </Text>
          {/* Runs as the page does: by the letters of the first name, the away side would come first in Arabic. */}
          <Text style="bodyM12_16" maxLines={4}>
            {tr('BETTING_MATE.TEAMS_VS', { team1: game.team1Name, team2: game.team2Name })}
          </Text>
        </div>
      </div>
      <BlinkWell
        className={styles.act}
        label={`${tr('COMMON.REMOVE')}: ${pick}`}
        isEnabled={isEnabled}
        onTap={onRemove}
      >
        <Icon name="delete" size={20} />
      </BlinkWell>
      <div className={styles.legPick} data-alone={!onRefresh}>
        <Text style="bodyS14_16" maxLines={5} dir="auto">
          {pick}
        </Text>
        <span className={styles.odd}>
          {isPaused ? (
            <Lock />
          ) : (
            <>
              {hasMoved && (
                <s>
                  <OddText odd={before} style="bodyR13_16" />
                </s>
              )}
              <span data-move={hasMoved ? Math.sign(event.price - before) : undefined}>
                {hasMoved && <Icon name={event.price > before ? 'arrowUp' : 'arrowDown'} size={18} />}
                <OddText odd={event.price} style="bodyB15" />
              </span>
            </>
          )}
        </span>
        <Text style="bodyR12_16" color="textSoft" maxLines={5} dir="auto">
          {withTeams(market.name)}
        </Text>
      </div>
      {onRefresh && (
        <BlinkWell
          className={styles.act}
          label={`${tr('BETTING_MATE.BET_CONSTRUCTOR.REFRESH')}: ${pick}`}
          isEnabled={isEnabled}
          onTap={onRefresh}
        >
          <Svg path={mdiRefresh} size={20} />
        </BlinkWell>
      )}
    </li>
  );
}

/** Stands in place of a price. */
const Lock = () => (
  <Text color="textFaint" style="bodyB15">
    <Icon name="lock" size={18} label={useTr()('SPORT.GAME_CARD.SUSPENDED_BETS')} />
  </Text>
);

/** How many selections there are, and their odds together. */
export function Sum({ count, odds }: { count: number; odds: number }) {
  // Odds of 0 mean here that there is no total to show, and the lock takes its place. The count is
  // shown in either case.
  const tr = useTr();
  return (
    <div className={styles.sum}>
      <Text style="bodyR13_16" color="textSoft">
        {tr('BETTING_MATE.MULTI.EVENTS_LABEL')} <b>{count}</b>
      </Text>
      <Text style="bodyR13_16" color="textSoft">
        {tr('BETTING_MATE.MULTI.TOTAL_ODDS_LABEL')}{' '}
        <b className={styles.total}>{odds ? <OddText odd={odds} isCombined style="bodyS14" /> : <Lock />}</b>
      </Text>
    </div>
  );
}
