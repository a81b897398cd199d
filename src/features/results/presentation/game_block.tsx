/*
 * Draws one game as a card: its sides with their logos, the score of each and, where there is
 * something to tell, a head row with the date and the whole score. The score string is split once,
 * and a single list of sides then feeds the names, the numbers and the label of the tap area, so
 * their order agrees. A tap opens the page of the game, unless the block already heads it.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { TeamLogo } from '@/components/match/team_logo';
import { Text } from '@/components/text/text';
import { useLanguage } from '@/components/use_tr';
import { scoreFromHome } from '@/core/language/sides';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { MainNavigator } from '@/navigation/main_navigator';
import type { ResultsGameModel } from '../data/read_results';
import { splitScores } from '../domain/final_score';
import styles from './game_block.module.css';

interface GameBlockProps {
  game: ResultsGameModel;
  /**
   * Not drawn in any way: it is handed on to the opened page, which chooses by it the results to
   * look in.
   */
  isLive: boolean;
  /** The block heads the page of this one game, where a tap leads nowhere. */
  isHeader?: boolean;
}

/** How one game stands or has ended. */
export function GameBlock({ game, isLive, isHeader = false }: GameBlockProps) {
  useLanguage();
  const { gameId, team1Name, team2Name, team1Id, team2Id, sportId, scores, date } = game;
  const [first, second] = splitScores(sportId, scores);
  // Compared as numbers, since as text "10" would come before "9". A score that is no number gives
  // NaN, and comparisons with NaN are false, so neither side is then behind. With 4 and 1 the away
  // side is: 1 < 4.
  const [home, away] = [Number.parseFloat(first), Number.parseFloat(second)];
  // Without a second name there is one side, and neither an empty row nor a dangling dash in the
  // label.
  const sides = [
    { name: team1Name, id: team1Id, score: first, isBehind: home < away },
    ...(team2Name ? [{ name: team2Name, id: team2Id, score: second, isBehind: away < home }] : []),
  ];
  // The date tells races on one course apart.
  const hasDate = date !== 0 && (!isHeader || !team2Name);
  // The head row needs a date or both halves of the score; the column of scores further down needs
  // just the first half.
  return (
    <article className={styles.game} data-header={isHeader}>
      {!isHeader && (
        <BlinkWell
          isCover
          label={sides.map(({ name }) => name).join(' – ')}
          onTap={() => MainNavigator.push('MatchResultsPage', { gameId, isLive })}
        />
      )}
      {(hasDate || (first && second)) && (
        <div className={styles.head}>
          {hasDate && (
            <Text style="bodyM12_16" color="textSoft">
              {TimeSystem.toTime(date, DateFormats.fullSlash)}
            </Text>
          )}
          {first && second && (
            <Text style="bodyM12_16" color="textSoft">
              {scoreFromHome(scores)}
            </Text>
          )}
        </div>
      )}
      <div className={styles.teams}>
        <div className={styles.sides}>
          {sides.map(({ name, id, isBehind }, index) => (
            <div key={name} className={styles.side} data-behind={isBehind}>
              <TeamLogo teamId={id} sportId={sportId} size={24} isAway={index === 1} />
              <Text style="bodyM14_16" maxLines={2} dir="auto">
                {name}
              </Text>
            </div>
          ))}
        </div>
        {first && (
          <div className={styles.score}>
            {sides.map(({ name, score, isBehind }) => (
              <Text key={name} style="bodyS14_16" className={styles.part} data-behind={isBehind}>
                {score}
              </Text>
            ))}
          </div>
        )}
      </div>
    </article>
  );
}
