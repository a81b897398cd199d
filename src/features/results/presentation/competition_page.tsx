/*
 * Shows the games of one competition under a bar with its place. The competition is looked up by
 * its id through `useCompetition`, and until it is found `ResultsAwaited` takes the whole page,
 * with the results that are being waited for.
 */
import { LongList } from '@/components/common/long_list';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Text } from '@/components/text/text';
import { getSportOptionFromId } from '@/line/tables/sports';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { GameBlock } from './game_block';
import { nameOfPlace, PlaceTitle } from './place_title';
import { ResultsAwaited } from './results_awaited';
import styles from './results_pages.module.css';
import { useCompetition } from './use_results';

interface CompetitionPageProps {
  competitionId: number;
  /** The games were in play when the page was opened. */
  isLive: boolean;
}

/** The results of one competition, the newest first. */
export function CompetitionPage({ competitionId, isLive: wasLive }: CompetitionPageProps) {
  // The prop tells how things stood on opening, hence `wasLive`. The game blocks get the `isLive`
  // that the hook returns, which belongs to the competition it found.
  const { found: competition, results, isLive } = useCompetition(competitionId, wasLive);
  // Below this line the competition is certain. A new hook has to go above it, or the order of
  // hooks would change between renders.
  if (!competition) return <ResultsAwaited results={results} />;
  return (
    <Page
      appBar={
        <MainAppBar
          pageName={nameOfPlace(competition)}
          titleWidget={<PlaceTitle {...competition} />}
          showBalance
        />
      }
    >
      <div className={styles.strip}>
        <GlyphIcon {...getSportOptionFromId(competition.sportId).icon} size={18} />
        <Text as="h2" style="bodyM14_16" maxLines={3} dir="auto">
          {competition.competitionName}
        </Text>
      </div>
      <LongList items={competition.games} keyOf={({ gameId }) => gameId} height={109} endSpace={24}>
        {(game) => <GameBlock game={game} isLive={isLive} />}
      </LongList>
    </Page>
  );
}
