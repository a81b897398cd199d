/*
 * Draws the heading above a group of games, with all its data taken from the group's lead game.
 * Prematch lists by date get the day as plain text. Other lists get the competition with its logo,
 * which is plain text in prematch and a button to the league page elsewhere.
 */
import { memo } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { CompetitionLogo } from '@/components/match/competition_logo';
import { HighlightedText } from '@/components/text/highlighted_text';
import { Text } from '@/components/text/text';
import { useLanguage } from '@/components/use_tr';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import type { GameHeadModel } from '@/line/game_card_model';
import type { SliversGameCardModel } from '@/line/game_sections';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './game_slivers_header.module.css';

export interface GameSliversHeaderProps {
  group: SliversGameCardModel;
  /**
   * Also takes away the link to the league page.
   */
  isPrematch?: boolean;
  /** The games are those of one competition, one section for each day. */
  groupByDate?: boolean;
  /**
   * Highlighted in the name of region and league; a heading with a day ignores it.
   */
  searchText?: string;
}

/** What heads a section of a list: its competition, or its day. */
export const GameSliversHeader = memo(function GameSliversHeader({
  group: { leadGame },
  isPrematch = false,
  groupByDate = false,
  searchText = '',
}: GameSliversHeaderProps) {
  // Has the memoised heading follow a change of language, as the day is put into words here.
  useLanguage();
  const { startTs, competitionId, regionAlias, regionName, leagueName } = leadGame;
  // Both flags are needed: with groupByDate alone, the heading still names the competition.
  if (isPrematch && groupByDate) {
    return (
      <h2 className={styles.header}>
        <Text style="bodyS13_16">{TimeSystem.toTime(startTs, DateFormats.dayMonthFull)}</Text>
      </h2>
    );
  }

  // Made once for both forms below, so that the plain heading and the button can't drift apart.
  const competition = (
    <>
      <CompetitionLogo competitionId={competitionId} regionAlias={regionAlias} />
      <HighlightedText
        style="bodyR13_16"
        maxLines={2}
        dir="auto"
        searchText={searchText}
      >{`${regionName}. ${leagueName}`}</HighlightedText>
    </>
  );
  return (
    <h2 className={styles.header}>
      {isPrematch ? (
        competition
      ) : (
        <BlinkWell className={styles.link} onTap={() => openLeague(leadGame)}>
          {competition}
          <Icon name="next" size={16} />
        </BlinkWell>
      )}
    </h2>
  );
});

/**
 * Names go along with the ids, as the lead game has them at the time of the tap.
 */
const openLeague = (game: GameHeadModel) =>
  MainNavigator.push('LeaguePage', {
    name: game.leagueName,
    id: game.competitionId,
    sport: game.sportName,
    region: game.regionName,
    regionAlias: game.regionAlias,
    leaguePageType: 'sport',
    subGames: 'all',
    sportId: game.sportId,
    regionId: game.regionId,
    seconds: 0,
  });
