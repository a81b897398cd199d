/*
 * Draws the names of a game's teams, with the second line left out where the game has no two
 * sides. What both lines share is worked out once and spread into them; ids, names and scores are
 * passed one by one. The comparison exceptMarkets replaces the usual one of memo, so a model field
 * that is newly read here must be one whose changes it lets through.
 */
import { memo } from 'react';
import { TeamLogo } from '@/components/match/team_logo';
import { HighlightedText } from '@/components/text/highlighted_text';
import { Text } from '@/components/text/text';
import type { GameCardModel } from '@/line/game_card_model';
import { hasTwoSides, isNotStarted } from '@/line/game_facts';
import { exceptMarkets } from './except_markets';
import styles from './game_card_score_lines.module.css';

interface GameCardScoreLinesProps {
  model: GameCardModel;
  searchText?: string;
}

/** A line for each team: logo, name and, once the game has started, score. */
export const GameCardScoreLines = memo(function GameCardScoreLines({
  model,
  searchText = '',
}: GameCardScoreLinesProps) {
  // The score is hidden by the state of the game, not by its text: even an empty score takes its
  // place once the game has started.
  const common = { sportId: model.sportId, searchText, showScore: !isNotStarted(model) };
  return (
    <div className={styles.lines}>
      <NameScoreLine {...common} teamId={model.team1Id} teamName={model.team1Name} score={model.score1} />
      {hasTwoSides(model) && (
        <NameScoreLine
          {...common}
          teamId={model.team2Id}
          teamName={model.team2Name}
          score={model.score2}
          isAway
        />
      )}
    </div>
  );
}, exceptMarkets);

interface NameScoreLineProps {
  sportId: number;
  teamId: number;
  teamName: string;
  score: string;
  searchText: string;
  showScore: boolean;
  /**
   * Matters to the logo alone.
   */
  isAway?: boolean;
}

/** Letters that the narrowest phones have no room for in one line. */
const LONG = 32;

const NameScoreLine = ({
  sportId,
  teamId,
  teamName,
  score,
  searchText,
  showScore,
  isAway,
}: NameScoreLineProps) => {
  // A name of 32 characters still gets one line, one of 33 gets two and the other class.
  const isLong = teamName.length > LONG;
  return (
    <div className={styles.line}>
      <TeamLogo teamId={teamId} sportId={sportId} isAway={isAway} />
      <HighlightedText
        style="bodyM14_16"
        maxLines={isLong ? 2 : 1}
        dir="auto"
        className={isLong ? styles.long : styles.name}
        searchText={searchText}
      >
        {teamName}
      </HighlightedText>
      {showScore && (
        <Text style="headingB14_20" className={styles.score}>
          {score}
        </Text>
      )}
    </div>
  );
};
