/*
 * Turns the advice for a market into cards, each with its text and, where there is a selection,
 * its price. Several cards go into a carousel, a single one stands by itself, and without advice
 * nothing is drawn. The place given from outside runs through to the price, so that the statistics
 * can tell the list from the event page.
 */
import { useEffect, useRef } from 'react';
import { CustomDynamicCarousel } from '@/components/carousel/custom_dynamic_carousel';
import { watchSight } from '@/components/common/watch_sight';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { EventCoefficientView } from '@/features/sportsbook/shared/widgets/event_coefficient_view';
import { BoostedSelectionsProvider, boostedIds } from '@/line/boosted_selections_provider';
import type { GameCardModel } from '@/line/game_card_model';
import { isGone } from '../domain/held_markets';
import type { ShownInsight } from './bet_insight';
import styles from './rocket_bet_widget.module.css';

/** Where a selection was taken, for the statistics. */
const MARKETING = {
  list: EventMarketingDataModel.rocketBet(1),
  page: EventMarketingDataModel.rocketBet(2),
};

interface RocketBetsProps {
  game: GameCardModel;
  advice: readonly ShownInsight[];
  /**
   * Has to be a key of MARKETING, so a new place needs its marketing data there first.
   */
  place: keyof typeof MARKETING;
  isBlocked: boolean;
}

/** What speaks for selections of the market above, one at a time. */
export function RocketBetCarouselWidget({ advice, ...props }: RocketBetsProps) {
  const label = useTr()('RECOMMENDED_BET_INSIGHTS_TITLE');
  // The key joins the selection's id and the text, so a card stays the same one when the order
  // changes. Advice without a selection is told apart by its text alone.
  const cards = advice.map((own, index) => (
    <RocketBetWidget
      key={`${own.event?.id} ${own.text}`}
      {...props}
      own={own}
      index={index}
      count={advice.length}
    />
  ));
  return cards.length > 1 ? (
    <CustomDynamicCarousel label={label} onPageChanged={MainAnalytic.widgetRocketBetSlide}>
      {cards}
    </CustomDynamicCarousel>
  ) : (
    cards
  );
}

interface RocketBetWidgetProps extends Omit<RocketBetsProps, 'advice'> {
  own: ShownInsight;
  /**
   * Counts from zero, while the card shows it from one: index 0 with a count of 3 reads 1/3.
   */
  index: number;
  count: number;
}

function RocketBetWidget({ game, own, place, isBlocked, index, count }: RocketBetWidgetProps) {
  const tr = useTr();
  const { text, event, eventName } = own;
  // Advice without a selection is never marked as boosted. The boosts are looked up by the game's
  // id as a string, so a bare number would find nothing.
  const isBoosted = useProvider(
    BoostedSelectionsProvider,
    ({ boostedSelections }) =>
      event !== null && boostedIds(boostedSelections.get(String(game.id)), game.isLive).has(event.id),
  );
  const card = useRef<HTMLElement>(null);
  useEffect(() => {
    // Without IntersectionObserver the card is drawn as usual, but its views aren't counted.
    if (!card.current || !globalThis.IntersectionObserver) return;
    // The statistics are told once for each time that the card comes into view.
    const tell = (isInSight: boolean) => isInSight && MainAnalytic.rocketBetView(String(game.id));
    // The threshold of 0.5 asks for half of the card to be in sight. What watchSight returns
    // serves as the effect's cleanup, when the game changes or the card goes.
    return watchSight(card.current, tell, { threshold: 0.5 });
  }, [game.id]);
  // The text stays readable whatever happens to the bet: a blocked game or a selection that is
  // gone only blocks the price.
  return (
    <article ref={card} className={styles.card}>
      <div className={styles.head}>
        <Icon name="rocket" size={16} />
        <Text as="h4" style="bodyS13_16">
          {tr('RECOMMENDED_BET_INSIGHTS_TITLE')}
        </Text>
        {isBoosted && (
          <Icon name="boost" size={15} label={tr('SPORT.PRE_MATCH.HIGHLIGHTS.BOOSTED_ODDS.TITLE')} />
        )}
        {count > 1 && (
          <Text style="bodyS13_16" className={styles.place}>
            <span>{index + 1}</span>
            <i>{`/${count}`}</i>
          </Text>
        )}
      </div>
      <Text as="p" style="bodyR13_16" color="textSoft" dir="auto">
        {text}
      </Text>
      {event && (
        <EventCoefficientView
          event={event}
          eventName={eventName}
          isBlocked={isBlocked || isGone(event)}
          marketingData={MARKETING[place]}
        />
      )}
    </article>
  );
}
