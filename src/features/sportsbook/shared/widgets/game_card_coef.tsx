/*
 * Picks the prices for a game card and draws a button for each. Races go through useRunners, which
 * limits them to the runners for the card, while other sports take the row that getCardRow makes
 * of the chosen market. The names on the buttons differ in the same way: a runner's own name, or
 * one worked out from the market and the place in the row. Below that, a notice appears if there
 * are markets but none is chosen here, or if there are none at all. The two notices exclude each
 * other, as one needs a marketsCount other than 0.
 */
import { useRef } from 'react';
import { sportIsBlocked } from '@/account/blockers';
import { UserProvider } from '@/account/user_provider';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { SlipFront } from '@/features/coupon/shared/slip_front';
import { type EventModel, nameWithBase } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { isHorseRacingSport, isOutright, isRacingSport } from '@/line/game_facts';
import type { MarketModel } from '@/line/market_model';
import { getEventName } from '@/line/market_type';
import { getCardRow } from '@/line/own_columns';
import { filterEventsForRacing, keepRunners } from '@/line/racing_events';
import { teamNameReplacer } from '@/line/tables/event_type';
import { EventCoefficientView } from './event_coefficient_view';
import styles from './game_card.module.css';

interface GameCardCoefProps {
  model: GameCardModel;
  /**
   * A negative index finds no market, so no odds are drawn, and the notice about more bets stands
   * there if the game has markets.
   */
  marketIndex: number;
  onEventTap?: (event: EventModel) => void;
  marketingData?: EventMarketingDataModel;
}

/** The odds of one market; in their place or below them, why there are none or that there are more. */
export function GameCardCoef({ model, marketIndex, onEventTap, marketingData }: GameCardCoefProps) {
  // The list is renamed, since market below means the one chosen from it.
  const { id, sportId, market: markets, marketsCount, team1Name, team2Name } = model;
  // Blocked by the account or by the game itself; either is enough for all prices of the card. An
  // event with id 0 is blocked on its own as well.
  const isBlocked = useProvider(UserProvider, sportIsBlocked) || model.isBlocked;
  // An outright shows no prices here, whatever index the list passes.
  const market = isOutright(model) ? undefined : markets[marketIndex];
  const isRace = isRacingSport(sportId);
  // Called for other sports too, with no market, because a hook must run on every render.
  const runners = useRunners(isRace ? market : undefined, isHorseRacingSport(sportId));
  const events = isRace ? runners : market && getCardRow(market);
  // With 12 markets in the count and an index of -1 this is true; with a count of 0 it is false,
  // and the other notice appears.
  const hasMoreBets = marketsCount !== 0 && (isOutright(model) || markets.length === 0 || marketIndex < 0);
  return (
    <>
      {market && events && events.length > 0 && (
        <div className={styles.odds}>
          {events.map((event, index, { length }) => (
            <EventCoefficientView
              key={event.id || index}
              event={event}
              isBlocked={isBlocked || event.id === 0}
              eventName={isRace ? event.name : getEventName(market, event, index, length, model)}
              spokenName={
                isRace && !isBlocked ? '' : teamNameReplacer(nameWithBase(event), team1Name, team2Name)
              }
              onTap={onEventTap}
              marketingData={marketingData}
              testId={`game_${id}_market_${market.id}_event_${index}`}
            />
          ))}
        </div>
      )}
      {hasMoreBets && <GameCardCoefMoreBets />}
      {marketsCount === 0 && <GameCardCoefSuspendedBets />}
    </>
  );
}

/** The runners on the card: a race has more than there is room for. */
function useRunners(market: MarketModel | undefined, isHorseRacing: boolean): readonly EventModel[] {
  // Ids of the runners drawn last time. A ref, as writing it during a render must not cause
  // another one.
  const last = useRef<readonly number[]>([]);
  const slip = useProviderItself(SlipFront);
  // Stands after the hooks, so that their order stays the same with and without a market. The
  // remembered ids are left as they are.
  if (!market) return [];
  const best = filterEventsForRacing(market, isHorseRacing);
  // The choice takes in the best runners, those shown before and whether a runner is on the slip.
  const runners = keepRunners(market.events, best, last.current, ({ id }) => slip.has(id));
  last.current = runners.map(({ id }) => id);
  return runners;
}

const GameCardCoefMoreBets = () => (
  <Text as="div" style="bodyM12_16" className={styles.notice}>
    {useTr()('SPORT.GAME_CARD.MORE_BETS')}
    <Icon name="next" size={16} />
  </Text>
);

const GameCardCoefSuspendedBets = () => (
  <Text as="div" style="bodyM12_16" className={styles.notice}>
    {useTr()('SPORT.GAME_CARD.SUSPENDED_BETS')}
  </Text>
);
