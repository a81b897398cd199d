import { useEffect, useMemo, useRef } from 'react';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { EmptySection } from '@/components/common/empty_section';
import { scrollParent } from '@/components/common/scroll_parent';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useSwipe } from '@/components/use_swipe';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import type { GameCardModel } from '@/line/game_card_model';
import { hasBegun } from '@/line/game_facts';
import type { MarketGridModel } from '@/line/market_groups';
import { isTyping } from '@/navigation/is_typing';
import { ADVISED, findMarkets, findTabIndex, type Sides } from '../../domain/market_tabs';
import { type BetInsightModel, insightsOn } from '../../insights/bet_insight';
import { useClues } from '../../insights/use_clues';
import { GameEdition } from '../../settings';
import { MarketsSkeleton } from '../game_skeleton';
import { GameViewProvider } from '../game_view_provider';
import { BetBuilderInfoBanner } from './bet_builder_info_banner';
import { GameMarketsList } from './game_markets_list';
import { MarketTabsWidget } from './market_tabs_widget';
import styles from './market_widget.module.css';
import { useInGoodTime } from './use_in_good_time';
import { useKeptPlace } from './use_kept_place';

const ALL = { id: 0, index: 0 };

/** Above the phone's keyboard, a page is lower than this. */
const LOW = 480;

/**
 * Another tab, and what a search finds, is read from its top, while the bar above the markets stays where it is: unless
 * the keyboard leaves no room for them below it.
 */
function showFromTop(markets: HTMLElement | null): void {
  const page = markets && scrollParent(markets);
  if (!page) return;
  const bars = Number.parseFloat(getComputedStyle(markets).scrollMarginTop);
  const start = markets.getBoundingClientRect().top - page.getBoundingClientRect().top - bars;
  if (start < 0 || (isTyping() && page.clientHeight < LOW)) page.scrollTo({ top: page.scrollTop + start });
}

/** What one of the two services advises on the match, and in which language. */
function useAdvice(game: GameCardModel) {
  const rocketBets = useProvider(GameViewProvider, (view) => view.rocketBets);
  const advice = useClues(rocketBets, game, GameEdition.isRocketBetEnabled) ?? undefined;
  const language = useNotifier(rocketBets, (clues) => clues.language);
  const isAdvised = Boolean(advice?.length);
  useEffect(() => {
    if (isAdvised) MainAnalytic.matchOpenRocketBet();
  }, [isAdvised]);
  return { advice, language, isAdvised };
}

/** Stands in the place of the markets while there are none. `isPaused`: they come back. */
function NoMarkets({ isPaused }: { isPaused: boolean }) {
  const tr = useTr();
  const texts = `GAME_VIEW.${isPaused ? 'BETS_SUSPENDED' : 'NO_ODDS'}`;
  return (
    <div className={styles.paused}>
      <Text as="h2" style="headingB18">
        {tr(`${texts}_TITLE`)}
      </Text>
      <Text as="p" style="bodyM14" color="textSoft">
        {tr(`${texts}_TEXT`)}
      </Text>
    </div>
  );
}

/** The tabs of the markets, that of all advice behind the first, and where the player's one stands among them. */
function useTabs(game: GameCardModel, isAdvised: boolean) {
  const own = useProvider(GameViewProvider, (view) => view.tabs);
  const isBuilding = useProvider(GameViewProvider, ({ betBuilder }) => betBuilder.isActive);
  const [selected, setSelected] = useReloaded(`markets.${game.id}`, ALL);
  const hasAdvice = GameEdition.showBetInsightMarkets && !isBuilding && isAdvised && own.length > 0;
  const tabs = hasAdvice ? [...own.slice(0, 1), ADVISED, ...own.slice(1)] : own;
  // A tab without anything for the builder gives way to the one with all that it has.
  const hasLeft = isBuilding && tabs.every(({ id }) => id !== selected.id);
  const index = hasLeft ? 0 : findTabIndex(tabs, selected);
  const select = (next: number) => setSelected({ id: tabs[next]?.id ?? 0, index: next });
  return { tabs, index, select };
}

interface ListedMarketsProps {
  game: GameCardModel;
  sides: Sides;
  markets: readonly MarketGridModel[];
  tabId: number;
  searchText: string;
  advice: readonly BetInsightModel[] | undefined;
  onSwipe: (step: 1 | -1) => void;
}

/** The markets of a tab, or those that a search has found. That there are none is said once all have come. */
function ListedMarkets({ game, sides, markets, tabId, searchText, advice, onSwipe }: ListedMarketsProps) {
  const tr = useTr();
  const isWhole = useProvider(GameViewProvider, (view) => view.isWhole);
  const isAsking = useProvider(GameViewProvider, ({ betBuilder }) => betBuilder.isLoading);
  const swipe = useSwipe(onSwipe);
  const isAdviceOnly = tabId === ADVISED.id;
  if (isWhole && isAdviceOnly && markets.every((market) => !insightsOn(market, advice ?? [], game).length))
    return (
      <EmptySection
        picture="no_results"
        title={tr('BET_INSIGHTS.NO_RESULTS.TITLE')}
        description={tr('BET_INSIGHTS.NO_RESULTS.SUBTITLE')}
      />
    );
  if (isWhole && markets.length === 0)
    return (
      <Text as="p" style="bodyS16" color="textSoft" className={styles.nothing}>
        {tr('SEARCH.MARKET.NO_RESULTS')}
      </Text>
    );
  return (
    <div className={styles.list} data-asking={isAsking} {...swipe}>
      <GameMarketsList
        // A list that stays would go back to where it was.
        key={`${tabId} ${searchText}`}
        {...{ markets, game, sides, searchText, advice, isAdviceOnly }}
      />
      {!isWhole && <MarketsSkeleton />}
    </div>
  );
}

/** The markets of a game in their tabs, or those that a search finds. */
export function MarketWidget({ game }: { game: GameCardModel }) {
  const view = useProviderItself(GameViewProvider);
  const isWhole = useProvider(GameViewProvider, (own) => own.isWhole);
  const text = useProvider(GameViewProvider, ({ marketSearch }) => marketSearch.trim());
  const isBuilding = useProvider(GameViewProvider, ({ betBuilder }) => betBuilder.isActive);
  // The builder can offer more without any news of the game.
  useProvider(GameViewProvider, ({ markets }) => markets);
  const { advice, language, isAdvised } = useAdvice(game);
  const { tabs, index, select } = useTabs(game, isAdvised);
  const tabId = text ? 0 : (tabs[index]?.id ?? 0);
  const { team1Name, team2Name } = game;
  // The same from one price to the next: names are measured once for each of these.
  const sides = useMemo(() => ({ team1Name, team2Name }), [team1Name, team2Name]);
  const box = useRef<HTMLDivElement>(null);
  const adviceBelow = useInGoodTime(advice, `${tabId} ${language}`, box);
  // Where only the builder has nothing, its switch leads to the other markets.
  const areAway = tabs.length === 0 && !(isBuilding && game.market.length);
  useKeptPlace(areAway, box);
  const hadMarkets = useRef(false);
  hadMarkets.current ||= game.market.length > 0;

  if (areAway) {
    // A list may know a game without knowing its markets.
    if (!isWhole) return <MarketsSkeleton />;
    return <NoMarkets isPaused={hadMarkets.current || game.isBlocked || hasBegun(game)} />;
  }

  const open = (next: number) => {
    select(next);
    showFromTop(box.current);
  };
  const search = (next: string) => {
    if (next.trim() !== text) showFromTop(box.current);
    view.updateMarketSearch(next);
  };
  const isAdviceOnly = tabId === ADVISED.id;
  // An advised selection may not go with those in the builder.
  const isAdviceBelow = tabId === 0 && !text && !isBuilding;
  const markets = view.marketsOfTab(isAdviceOnly ? 0 : tabId);
  const shown = text ? findMarkets(markets, sides, text) : markets;
  return (
    <div ref={box} className={styles.markets}>
      <MarketTabsWidget
        tabs={tabs}
        index={index}
        onTap={open}
        onSearch={search}
        found={text && isWhole ? shown.length : null}
      />
      <CustomAnimatedClipRect isOpen={isBuilding}>
        <BetBuilderInfoBanner />
      </CustomAnimatedClipRect>
      <ListedMarkets
        game={game}
        sides={sides}
        markets={shown}
        tabId={tabId}
        searchText={text}
        advice={isAdviceOnly ? advice : isAdviceBelow ? adviceBelow : undefined}
        onSwipe={(step) => !text && tabs[index + step] && open(index + step)}
      />
    </div>
  );
}
