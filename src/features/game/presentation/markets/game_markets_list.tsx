import { defaultRangeExtractor, type Range, useVirtualizer } from '@tanstack/react-virtual';
import { memo, useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useAfterFrame } from '@/components/after_frame';
import { correctScroll, isCorrected } from '@/components/common/correct_scroll';
import { scrollParent } from '@/components/common/scroll_parent';
import { BARS, useSteadyRows } from '@/components/common/use_steady_rows';
import { useNotifier, useProvider } from '@/components/use_provider';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { ValueNotifier } from '@/core/notifier';
import { BoostedSelectionsProvider, boostedIds } from '@/line/boosted_selections_provider';
import type { GameCardModel } from '@/line/game_card_model';
import { isNotStarted } from '@/line/game_facts';
import { getLiveGameViewType } from '@/line/live_panels';
import type { MarketGridModel } from '@/line/market_groups';
import { pinnedMarkets } from '../../data/pinned_markets';
import { isGone } from '../../domain/held_markets';
import { hasSamePlaces, type MarketRow, marketName, type Sides, toItems } from '../../domain/market_tabs';
import type { BetInsightModel } from '../../insights/bet_insight';
import { RocketBetGameView } from '../../insights/rocket_bet_game_view';
import { GameViewProvider } from '../game_view_provider';
import { EventDetailsCoefficientView } from './event_details_coefficient_view';
import styles from './game_markets_list.module.css';
import { MarketHeader } from './market_header';
import { type Drawn, useHeldMarkets } from './use_held_markets';

/** How much larger than usual the player has text. */
const measureText = () => (Number.parseFloat(getComputedStyle(document.documentElement).fontSize) || 16) / 16;
const textScale = new ValueNotifier(measureText());

const HEADER_HEIGHT = 41;
const rowHeight = ({ lines }: MarketRow, scale: number) => Math.round(17 + (24 + 16 * lines) * scale);
const ADVICE_HEIGHT = 121;
/** Bare page below each market. */
const GAP = 8;

/** Rows beyond the screen, in which scrolling finds prices at once. */
const OVERSCAN = 6;
/** What a phone shows of the list when the page opens. */
const FIRST_HEIGHT = 580;

/**
 * While the list scrolls, the number of rows in sight goes up and down by one. It is rounded up, so that rows come
 * and go in one step, and cost a frame of the scrolling half as often.
 */
const IN_STEPS_OF = 4;
function byFirstRow({ startIndex, endIndex, ...range }: Range): number[] {
  const rows = Math.ceil((endIndex - startIndex + 1) / IN_STEPS_OF) * IN_STEPS_OF;
  return defaultRangeExtractor({ ...range, startIndex, endIndex: startIndex + rows - 1 });
}

/** A page grows no wider than this. */
const WIDEST = 960;
const measureWidth = () => Math.min(window.innerWidth, WIDEST);
/** Kept, since the browser lays out the whole page to tell it. */
const pageWidth = new ValueNotifier(measureWidth());
addEventListener('resize', () => {
  pageWidth.value = measureWidth();
});

/** Changes with what stands above the markets. A match can be live for a while before it begins. */
const boardOf = (game: GameCardModel): string =>
  `${game.isLive} ${isNotStarted(game)} ${getLiveGameViewType(game.stats, game.info)}`;

interface GameMarketsListProps {
  markets: readonly MarketGridModel[];
  game: GameCardModel;
  sides: Sides;
  searchText?: string;
  /** Stands below the markets that it speaks for, or in place of their prices. */
  advice?: readonly BetInsightModel[];
  isAdviceOnly?: boolean;
}

/**
 * The markets of a tab, the pinned ones first. A game can have thousands of prices: only the rows near the screen exist,
 * and of those only the ones with news are drawn anew.
 */
export function GameMarketsList({
  markets: offered,
  game,
  sides,
  searchText = '',
  advice,
  isAdviceOnly,
}: GameMarketsListProps) {
  const pinned = useNotifier(pinnedMarkets, ({ of }) => of(game.sportId));
  const { sportId, isBlocked } = game;
  const width = useNotifier(pageWidth, ({ value }) => value);
  const scale = useNotifier(textScale, ({ value }) => value);
  const isBuilding = useProvider(GameViewProvider, ({ betBuilder }) => betBuilder.isActive);
  const isUpToDate = useProvider(AppStateProvider, (own) => own.isUpToDate);
  const drawn = useRef<Drawn>(null);
  const markets = useHeldMarkets(offered, drawn, isBuilding || !isUpToDate);
  const items = useMemo(
    () => toItems(markets, pinned, sides, { width: width / scale, advice, isAdviceOnly }),
    [markets, pinned, sides, width, scale, advice, isAdviceOnly],
  );
  const boosts = useProvider(BoostedSelectionsProvider, (own) => own.boostedSelections.get(String(game.id)));
  const boosted = useMemo(() => boostedIds(boosts, game.isLive), [boosts, game.isLive]);
  const list = useRef<HTMLDivElement>(null);
  const [top, setTop] = useState(0);
  // While `places` is the same object, the places of all rows aren't worked out anew with each new price, or as the
  // list scrolls.
  const last = useRef({ items, places: items });
  // Compared with the draw before, in which nearly all rows are the very same.
  const places = hasSamePlaces(last.current.items, items) ? last.current.places : items;
  last.current = { items, places };
  const getItemKey = useCallback((index: number) => places[index]?.key ?? index, [places]);
  const overscan = useAfterFrame(OVERSCAN, 0);
  const virtualizer = useVirtualizer({
    count: items.length,
    getScrollElement: () => list.current && scrollParent(list.current),
    scrollMargin: top,
    // Rows are there in the first draw, before anything has been measured.
    initialRect: { width, height: FIRST_HEIGHT },
    overscan,
    estimateSize: (index) => {
      const item = items[index];
      if (item?.advice) return ADVICE_HEIGHT;
      if (!item?.row) return HEADER_HEIGHT;
      return rowHeight(item.row, scale) + (item.isLast ? GAP : 0);
    },
    getItemKey,
    rangeExtractor: byFirstRow,
  });

  useSteadyRows(virtualizer, { items, order: pinned });

  const board = boardOf(game);
  const lastBoard = useRef(board);
  // Read before the page is drawn anew: some browsers then scroll by themselves.
  const scrolled = board !== lastBoard.current && list.current && scrollParent(list.current)?.scrollTop;
  // At each draw, since what lies above the list may have grown.
  useLayoutEffect(() => {
    const { scrollElement } = virtualizer;
    if (!list.current || !scrollElement) return;
    const distance = list.current.getBoundingClientRect().top - scrollElement.getBoundingClientRect().top;
    const start = Math.round(distance + scrollElement.scrollTop);
    // The kick-off and the first points bring a table of scores, and move no price that is read further down.
    if (typeof scrolled === 'number' && top < scrolled + BARS) {
      // Markets may have left at the same time.
      const now = isCorrected(scrollElement) ? scrollElement.scrollTop : scrolled;
      correctScroll(scrollElement, now + start - top);
    }
    lastBoard.current = board;
    setTop(start);
    textScale.value = measureText();
  });

  useLayoutEffect(() => {
    drawn.current = { items, virtualizer };
  });

  return (
    <div
      ref={list}
      className={styles.list}
      style={{ height: virtualizer.getTotalSize() }}
      data-testid="markets"
    >
      {virtualizer.getVirtualItems().map(({ index, key, start }) => {
        const item = items[index];
        if (!item) return null;
        return (
          <div
            key={key}
            // Rows are as high as expected. Names and advice can take several lines.
            ref={item.row ? undefined : virtualizer.measureElement}
            data-index={index}
            className={styles.item}
            style={{ top: start - top }}
          >
            {item.advice ? (
              <RocketBetGameView game={game} advice={item.advice} isBlocked={isBlocked} />
            ) : item.row ? (
              <GameMarketLine
                row={item.row}
                height={rowHeight(item.row, scale)}
                isBlocked={isBlocked}
                boosted={boosted}
              />
            ) : (
              <MarketHeader
                market={item.market}
                name={marketName(item.market, sides)}
                sportId={sportId}
                isPinned={item.isPinned}
                searchText={searchText}
              />
            )}
          </div>
        );
      })}
    </div>
  );
}

interface GameMarketLineProps {
  row: MarketRow;
  height: number;
  isBlocked: boolean;
  /** Ids of selections with raised odds. */
  boosted: ReadonlySet<number>;
}

const GameMarketLine = memo(function GameMarketLine({
  row,
  height,
  isBlocked,
  boosted,
}: GameMarketLineProps) {
  return (
    <div className={styles.row} style={{ height }}>
      {row.events.map((event, column) =>
        event.id ? (
          <EventDetailsCoefficientView
            key={event.id}
            event={event}
            name={row.names[column] ?? ''}
            isBlocked={isBlocked || isGone(event)}
            lines={row.lines}
            nameScale={row.scale}
            isBoosted={boosted.has(event.id)}
          />
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: an empty place is its column
          <span key={`empty_${column}`} />
        ),
      )}
    </div>
  );
});
