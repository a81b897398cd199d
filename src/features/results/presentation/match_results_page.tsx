/*
 * Shows one game and, market by market, the outcomes that have won in it. The game is looked up by
 * its id in the results, and a waiting page stands in until it is found. The block at the top
 * follows those results, while the markets come from a separate EventResult, created here for this
 * game and polled by the list that shows it.
 */
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { Provide, useNotifier, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { scoreFromHome } from '@/core/language/sides';
import { ExpansionItem } from '@/features/sportsbook/shared/widgets/expansion_item';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import type { GameResultLine } from '../data/read_results';
import { EventResult, newEventResult } from '../domain/results_matches_provider';
import { GameBlock } from './game_block';
import { LinesSkeleton } from './lines_skeleton';
import { nameOfPlace, PlaceTitle } from './place_title';
import { ResultsAwaited } from './results_awaited';
import styles from './results_pages.module.css';
import { useGame, useLiveRefresh } from './use_results';

/** One game, and what has won in each of its markets. */
export function MatchResultsPage({ gameId, isLive: wasLive }: { gameId: string; isLive: boolean }) {
  // The route tells how the game stood when it was opened. The isLive returned here turns false
  // once the game is found among the ended ones, and the rest of the page goes by that.
  const { found: game, results, isLive } = useGame(gameId, wasLive);
  // The hook remembers the last game it found, so a game once shown doesn't fall back to the
  // waiting page when it leaves the results.
  if (!game) return <ResultsAwaited results={results} />;
  return (
    <Page
      appBar={<MainAppBar pageName={nameOfPlace(game)} titleWidget={<PlaceTitle {...game} />} showBalance />}
    >
      <Text as="h2" style="bodyS13_16" color="textSoft" className={styles.league}>
        {game.competitionName}
      </Text>
      <GameBlock game={game} isLive={isLive} isHeader />
      <Provide type={EventResult} create={() => newEventResult(gameId)}>
        {/* Asked for anew when the game ends: the list of what has won is complete only then. */}
        <ResultLines key={String(isLive)} isLive={isLive} />
      </Provide>
    </Page>
  );
}

/**
 * Has to stand inside the Provide above, from which it takes its EventResult.
 */
function ResultLines({ isLive }: { isLive: boolean }) {
  const tr = useTr();
  const answer = useProviderItself(EventResult);
  // True for a loaded but empty list. Before there is data the comparison is with undefined and
  // gives false.
  const hasNone = useNotifier(answer, ({ data }) => data?.length === 0);
  // The game may end under the player's eyes, and its bets are decided some time after that.
  useLiveRefresh(answer, isLive || hasNone);
  // An empty list reads differently by state: nothing decided yet in a live game, nothing won in
  // one that has ended. Lines are keyed by their name.
  return (
    <Kept
      answer={answer}
      skeleton={<LinesSkeleton />}
      empty={
        <Text as="p" style="bodyR14_20" color="textSoft" className={styles.undecided}>
          {tr(`RESULTS_MATCHES.${isLive ? 'NONE_DECIDED' : 'NONE_WON'}`)}
        </Text>
      }
    >
      {(lines) => (
        <LongList items={lines} keyOf={({ lineName }) => lineName} height={49} endSpace={24}>
          {(line) => <ResultLine line={line} />}
        </LongList>
      )}
    </Kept>
  );
}

/**
 * A market that unfolds to its winning outcomes. The raw text of an outcome is its key;
 * scoreFromHome touches just what is displayed.
 */
const ResultLine = ({ line: { lineName, events } }: { line: GameResultLine }) => (
  <div className={styles.line}>
    <ExpansionItem
      name={lineName}
      header={
        <Text style="bodyM14_16" maxLines={3}>
          {lineName}
        </Text>
      }
    >
      <ul className={styles.events}>
        {events.map((event) => (
          <li key={event} className={styles.event}>
            <Icon name="check" size={18} />
            <Text style="bodyR14_20" maxLines={5} dir="auto">
              {scoreFromHome(event)}
            </Text>
          </li>
        ))}
      </ul>
    </ExpansionItem>
  </div>
);
