/*
 * Draws a foldable block of insight cards in a carousel, each card with its text and the price it
 * speaks for. The clues come from the view's insights provider through `useClues`, and each render
 * pairs them anew with the game's current markets. Until there is an answer, a set shared by all
 * matches decides by sport whether a skeleton holds the room; the answer then updates that set for
 * the next match. The block as a whole is closed while the bet builder is active.
 */
import { memo, useEffect, useRef, useState } from 'react';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { BlinkWell } from '@/components/buttons/blink_well';
import { autoPlay } from '@/components/carousel/auto_play';
import { useCarousel } from '@/components/carousel/use_carousel';
import { useSteadyCard } from '@/components/carousel/use_steady_card';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { EventCoefficientView } from '@/features/sportsbook/shared/widgets/event_coefficient_view';
import type { GameCardModel } from '@/line/game_card_model';
import { keepEqual } from '@/line/keep_equal';
import { GameViewProvider } from '../presentation/game_view_provider';
import { type BetInsightModel, matchInsights, type ShownInsight } from './bet_insight';
import styles from './bet_insights_section.module.css';
import { useClues } from './use_clues';

/**
 * The sports whose last match had insights. The next match keeps room for its insights from the start: prices must
 * not move away from under a finger.
 */
const expected = new Set<number>();
const NONE: readonly BetInsightModel[] = [];

/**
 * What a service has to say for some of a match's prices, card by card. Nothing is shown where it has nothing to say.
 */
export function BetInsightsSection({ game }: { game: GameCardModel }) {
  const tr = useTr();
  const insights = useClues(
    useProvider(GameViewProvider, (view) => view.insights),
    game,
    true,
  );
  const [isOpen, setOpen] = useState(true);
  const { isBlocked, sportId } = game;
  // `matchInsights` makes a new array at each render. The one before is kept here to compare with,
  // or `memo` on `Cards` would never find its props the same.
  const last = useRef<readonly ShownInsight[]>([]);
  // Cards are drawn anew only for their own prices.
  const shown = keepEqual(last.current, matchInsights(insights ?? NONE, game));
  last.current = shown;
  // An advised selection may not go with those in the builder, and with quick bet on it would be a bet of its own.
  const isBuilding = useProvider(GameViewProvider, ({ betBuilder }) => betBuilder.isActive);
  // Null means no answer yet, and an empty list, which is truthy, an answer with nothing in it.
  // Say sport 1 had insights in the last match: the room is there at once, and if the answer is
  // empty, the block closes and the effect below takes sport 1 out of the set.
  const isThere = insights ? shown.length > 0 : expected.has(sportId);
  // Done in an effect and not while rendering, as the set outlives this component and other
  // matches read it.
  useEffect(() => {
    if (!insights) return;
    if (isThere) expected.add(sportId);
    else expected.delete(sportId);
  }, [insights, isThere, sportId]);
  // The outer clip hides the whole block, the inner one follows the user's fold. The fold is state
  // of this component, so it is still the same after the bet builder was on. The skeleton is also
  // what is inside after an empty answer, but then the outer clip is closed.
  return (
    <CustomAnimatedClipRect isOpen={isThere && !isBuilding}>
      <section className={styles.section} aria-label={tr('SPORT.LINE_BET_INSIGHT_HEAD')}>
        <BlinkWell className={styles.head} aria-expanded={isOpen} onTap={() => setOpen(!isOpen)}>
          <Text as="h3" style="bodyS14">
            {tr('SPORT.LINE_BET_INSIGHT_HEAD')}
          </Text>
          <span className={styles.fold}>
            <Icon name={isOpen ? 'chevronUp' : 'chevronDown'} size={16} />
          </span>
        </BlinkWell>
        <CustomAnimatedClipRect isOpen={isOpen}>
          {shown.length > 0 ? (
            <Cards insights={shown} isBlocked={isBlocked} isPlaying={isOpen} />
          ) : (
            <SkeletonArea className={styles.waiting}>
              <SkeletonBlock height={12} />
              <SkeletonBlock height={40} radius={5} />
            </SkeletonArea>
          )}
        </CustomAnimatedClipRect>
      </section>
    </CustomAnimatedClipRect>
  );
}

interface CardsProps {
  insights: readonly ShownInsight[];
  isBlocked: boolean;
  /**
   * False while the user has the block folded, so that the carousel doesn't turn out of sight.
   */
  isPlaying: boolean;
}

/**
 * Props are compared by reference: a render of the section is skipped here as long as the list is
 * the same array and both flags hold.
 */
const Cards = memo(function Cards({ insights, isBlocked, isPlaying }: CardsProps) {
  const tr = useTr();
  // A single card needs neither arrows nor turning.
  const hasMore = insights.length > 1;
  const { viewport, carousel, index, direction } = useCarousel({
    loop: true,
    align: 'start',
    duration: 25,
  });
  // The key is the selection and the text, not the position, so a card keeps its identity when the
  // order changes, and two insights on one selection stay apart by their texts. A card without a
  // price has a key that starts with `undefined`; when the price comes back, the key changes and
  // the card is made anew.
  const cards = insights.map((insight) => (
    <Card key={`${insight.event?.id} ${insight.text}`} insight={insight} isBlocked={isBlocked} />
  ));
  // The cards change their order when a market comes or goes.
  useSteadyCard(carousel, cards, index);
  // What `autoPlay` returns is the effect's cleanup: React runs it on folding, when only one card
  // is left, or when the cards go away.
  useEffect(
    () => (carousel && isPlaying && hasMore ? autoPlay(carousel) : undefined),
    [carousel, isPlaying, hasMore],
  );
  return (
    <div className={styles.cards}>
      {hasMore && (
        <BlinkWell
          className={styles.arrow}
          label={tr('GAME_VIEW.PREVIOUS_INSIGHT')}
          onTap={() => carousel?.scrollPrev()}
        >
          <Icon name="back" size={20} />
        </BlinkWell>
      )}
      <div ref={viewport} className={styles.viewport} dir={direction}>
        <div className={styles.strip}>{cards}</div>
      </div>
      {hasMore && (
        <BlinkWell
          className={styles.arrow}
          label={tr('GAME_VIEW.NEXT_INSIGHT')}
          onTap={() => carousel?.scrollNext()}
        >
          <Icon name="next" size={20} />
        </BlinkWell>
      )}
    </div>
  );
});

/**
 * One insight and its price. When the line doesn't have the selection, `event` is null and a lock
 * takes the price's place: the words can still be read, but there is nothing to bet on. Both texts
 * have `dir="auto"`, so the browser takes their direction from their own letters and not from the
 * page.
 */
function Card({ insight, isBlocked }: { insight: ShownInsight; isBlocked: boolean }) {
  const { text, marketName, event, eventName } = insight;
  return (
    <article className={styles.card}>
      <div className={styles.text}>
        <Icon name="rocket" size={16} />
        <Text style="bodyR13_16" maxLines={5} dir="auto">
          {text}
        </Text>
      </div>
      <div className={styles.bet}>
        <Text style="bodyR13_16" color="textSoft" maxLines={5} dir="auto">
          {`${marketName}:`}
        </Text>
        {event ? (
          <EventCoefficientView
            event={event}
            eventName={eventName}
            isBlocked={isBlocked}
            marketingData={EventMarketingDataModel.recommended}
          />
        ) : (
          <span className={styles.gone}>
            <Icon name="lock" size={18} />
          </span>
        )}
      </div>
    </article>
  );
}
