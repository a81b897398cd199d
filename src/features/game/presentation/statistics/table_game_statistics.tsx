/*
 * Draws a table of live statistics with a row for each team and a column for each statistic. Head
 * and rows are made from the same list of columns, which keeps each number under its icon.
 */
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { TeamLogo } from '@/components/match/team_logo';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import { hasTwoSides } from '@/line/game_facts';
import { getStatistic, LiveStatistics } from '@/line/live_statistics';
import styles from './table_game_statistics.module.css';

const { shotOnTarget, yellowCard, redCard, corner, throwIn, penalty } = LiveStatistics;
/**
 * The order here is the order of the columns. A new entry needs a title and an icon as well as a
 * key, since the head shows nothing but the icon, labelled with the title.
 */
const COLUMNS = [shotOnTarget, yellowCard, redCard, corner, throwIn, penalty];

export function TableGameStatistics({ game }: { game: GameCardModel }) {
  const tr = useTr();
  const { sportId, stats } = game;
  // The side picks the team's value in each column and also tells the logo whether the team is
  // away.
  const row = (id: number, name: string, side: 'team1Value' | 'team2Value') => (
    <tr>
      <th scope="row">
        <span className={styles.team}>
          <TeamLogo teamId={id} sportId={sportId} isAway={side === 'team2Value'} />
          <Text style="bodyR14_20" maxLines={2} dir="auto">
            {name}
          </Text>
        </span>
      </th>
      {COLUMNS.map((column) => {
        // The value is shown as it comes, without being made a number. Only the text '0' is faint.
        const value = getStatistic(stats, column)[side];
        return (
          <td key={column.key}>
            <Text style="bodyS14" color={value === '0' ? 'textFaint' : undefined}>
              {value}
            </Text>
          </td>
        );
      })}
    </tr>
  );
  // The empty first cell of the head stands above the team names. A game without two sides gets
  // one row.
  return (
    <table className={styles.table}>
      <thead>
        <tr>
          <td />
          {COLUMNS.map(({ key, titleTrKey, icon }) => (
            <th key={key} scope="col" data-card={key}>
              <GlyphIcon {...icon} size={20} label={tr(titleTrKey)} />
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {row(game.team1Id, game.team1Name, 'team1Value')}
        {hasTwoSides(game) && row(game.team2Id, game.team2Name, 'team2Value')}
      </tbody>
    </table>
  );
}
