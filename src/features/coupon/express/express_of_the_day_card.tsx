/*
 * Draws a ready-made multiple as a card: its name and bonus, a row for each selection, the count
 * and total odds, and below them whatever controls the caller passes in. The name comes from the
 * model, while selections, bonus and odds come from the bet. A tap on a row leaves for the game of
 * that selection. The card keeps no state of its own, so it shows just what it is given.
 */
import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { OddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { sidesText } from '@/core/language/sides';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { getSportOptionFromId } from '@/line/tables/sports';
import { MainNavigator } from '@/navigation/main_navigator';
import { type BetEventDetailsModel, selectionKey } from '../domain/bet_event_details';
import { brokenKey } from '../domain/selection_list';
import { spacedTitle } from '../domain/spaced_title';
import { SelectionOdd } from '../slip/selection_odd';
import { BonusBadge } from './bonus_badge';
import styles from './express_of_the_day_card.module.css';
import type { ReadyMadeBet } from './ready_made_bets';

interface ExpressOfTheDayCardProps {
  /**
   * The model and the bet have to belong to the same multiple, since the card takes its heading
   * from one and its numbers from the other.
   */
  own: ReadyMadeBet;
  /** Long names of teams are cut, so that more selections are in sight. */
  isShort?: boolean;
  /** What the player can do with the multiple. */
  children: ReactNode;
}

/** A ready-made multiple in short. Where the card has a height, its selections scroll. */
export function ExpressOfTheDayCard({
  own: { model, bet },
  isShort = false,
  children,
}: ExpressOfTheDayCardProps) {
  const tr = useTr();
  // Used twice below: written as the number, and given to the translation so that the word after
  // it can fit the count.
  const count = bet.selections.length;
  // Rows are keyed by selectionKey, so React can keep a row with its selection when the list
  // changes. Total odds that aren't there go to OddText as -1.
  return (
    <article className={styles.card}>
      <header className={styles.line}>
        <Text as="h3" style="headingS16" maxLines={2} className={styles.name} dir="auto">
          {model.name}
        </Text>
        <BonusBadge isShort bet={bet} />
      </header>
      <ul className={styles.selections}>
        {bet.selections.map((selection) => (
          <li key={selectionKey(selection)}>
            <ExpressOfTheDayMatchRow selection={selection} maxLines={isShort ? 2 : 5} />
          </li>
        ))}
      </ul>
      <div className={styles.line}>
        <Text style="bodyS14" color="textSoft" className={styles.name}>
          {`${count} ${tr('TOP.MULTIPLE_OF_THE_DAY_EVENTS_COUNT', { count })}`}
        </Text>
        <Text style="bodyS14" color="textSoft">
          {tr('TOP.MULTIPLE_OF_THE_DAY_TOTAL_ODDS')}
        </Text>
        <OddText isCombined odd={bet.odds.odds ?? -1} style="bodyB16_24" />
      </div>
      {children}
    </article>
  );
}

interface MatchRowProps {
  /**
   * The card passes 2 when it is short and 5 otherwise. The market and outcome may take five lines
   * in both cases.
   */
  selection: BetEventDetailsModel;
  /** Of who plays. */
  maxLines: number;
}

/**
 * The first line has the sport, the teams and the start time; a broken selection has the reason
 * there in place of the time. The second has the market, the outcome and the odds. Names and times
 * sit in bdi, so that text in the other direction doesn't reorder what stands around them.
 */
function ExpressOfTheDayMatchRow({ selection, maxLines }: MatchRowProps) {
  const tr = useTr();
  const { gameId, sportId, team1Name, team2Name, startTs, marketName, title, broken } = selection;
  // Pages on top are closed before the game is pushed, so going back from the game doesn't lead
  // through them.
  const open = () => {
    MainNavigator.popUntil();
    return MainNavigator.push('Game', { gameId });
  };
  // The whole row is one button. A missing sport is looked up as -1, a missing title is written as
  // an empty text, and without a market name the colon is left out too.
  return (
    <BlinkWell className={styles.selection} onTap={open}>
      <span className={styles.line}>
        <GlyphIcon {...getSportOptionFromId(sportId ?? -1).icon} size={16} className={styles.sport} />
        <Text style="bodyR12_16" color="textSoft" maxLines={maxLines} className={styles.name} dir="auto">
          {sidesText(team1Name, team2Name)}
        </Text>
        {broken ? (
          <Text style="bodyM12_16" color="danger">
            {tr(brokenKey(selection))}
          </Text>
        ) : (
          <Text style="bodyR12_16" color="textSoft">
            <bdi>{TimeSystem.toTime(startTs, DateFormats.teamTimes)}</bdi>
          </Text>
        )}
      </span>
      <span className={styles.line}>
        <Text style="bodyS14_16" maxLines={5} className={styles.name}>
          {marketName && <bdi>{`${marketName}:`}</bdi>} <bdi>{spacedTitle(title ?? '')}</bdi>
        </Text>
        <SelectionOdd selection={selection} />
      </span>
    </BlinkWell>
  );
}
