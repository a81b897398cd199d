import { CustomDynamicCarousel } from '@/components/carousel/custom_dynamic_carousel';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { EventCoefficientView } from '@/features/sportsbook/shared/widgets/event_coefficient_view';
import type { ShownInsight } from './bet_insight';
import styles from './rocket_bet_game_view.module.css';

/** Where the selection was taken, for the statistics: the event page. */
const MARKETING = EventMarketingDataModel.rocketBet(2);

interface RocketBetGameViewProps {
  advice: readonly ShownInsight[];
  isBlocked: boolean;
}

/** What speaks for selections of the market above, one at a time. */
export function RocketBetGameView({ advice, isBlocked }: RocketBetGameViewProps) {
  const tr = useTr();
  const cards = advice.map(({ text, event, eventName }, index) => (
    <article key={`${event?.id} ${text}`} className={styles.card}>
      <div className={styles.head}>
        <Icon name="rocket" size={16} />
        <Text as="h4" style="bodyS13_16">
          {tr('RECOMMENDED_BET_INSIGHTS_TITLE')}
        </Text>
        {advice.length > 1 && (
          <Text style="bodyS13_16" className={styles.place}>
            {index + 1}
            <i>{`/${advice.length}`}</i>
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
          isBlocked={isBlocked}
          marketingData={MARKETING}
        />
      )}
    </article>
  ));
  return (
    <div className={styles.advice}>
      {cards.length > 1 ? (
        <CustomDynamicCarousel onPageChanged={MainAnalytic.widgetRocketBetSlide}>
          {cards}
        </CustomDynamicCarousel>
      ) : (
        cards
      )}
    </div>
  );
}
