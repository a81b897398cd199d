/*
 * Draws one runner of a market as an article: a row that tells who it is, and below or beside it
 * the buttons for betting. The sport and the kind of runner choose the row, the price and the
 * starting price choose the buttons, and a non-runner gets a label in their place. Both buttons
 * are the same `EventCoefficientView`, the second fed with a copy of the runner that carries the
 * starting price.
 */
import { memo, useMemo } from 'react';
import { STARTING_PRICE } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { EventCoefficientView } from '@/features/sportsbook/shared/widgets/event_coefficient_view';
import { type EventModel, hasStartingPrice, isFavourite } from '@/line/event_model';
import { isHorseRacingSport } from '@/line/game_facts';
import { GameViewProvider } from '../presentation/game_view_provider';
import { HorseRacerInfoRow } from './horse_racer_info_row';
import { PlainRacerInfoRow } from './plain_racer_info_row';
import { hasRaceCard } from './race_card';
import styles from './racing_winner_cell.module.css';
import runnerStyles from './runner.module.css';

interface RacingWinnerCellProps {
  runner: EventModel;
  sportId: number;
  isBlocked: boolean;
}

/** A runner, what is known of it, and the two ways to bet on it: at its price, or at the starting price. */
export const RacingWinnerCell = memo(function RacingWinnerCell({
  runner,
  sportId,
  isBlocked,
}: RacingWinnerCellProps) {
  const tr = useTr();
  // The card is searched by the runner's name. Only the horse row uses the result, but the hook
  // must run for each runner, whatever row is drawn.
  const details = useProvider(GameViewProvider, (view) => view.getRaceSelectionByName(runner.name));
  const isHorse = isHorseRacingSport(sportId);
  // A button that is the only one stands beside the name.
  const isOneLine = runner.price <= 0 && !runner.isNonRunner && (isFavourite(runner) || !isHorse);
  // A favourite has only its name to show. `hasRaceCard` is true of greyhounds as well, so
  // `isHorse` is needed beside it to send them to the plain row, as it also sends horses of a
  // sport without cards.
  return (
    <article
      className={`${runnerStyles.runner} ${isOneLine ? styles.oneLine : ''}`}
      data-out={runner.isNonRunner}
    >
      {isFavourite(runner) ? (
        <Text as="h4" style="bodyM14_16" dir="auto">
          {runner.name}
        </Text>
      ) : isHorse && hasRaceCard(sportId) ? (
        <HorseRacerInfoRow runner={runner} details={details} />
      ) : (
        <PlainRacerInfoRow runner={runner} sportId={sportId} />
      )}
      {runner.isNonRunner ? (
        <Text as="p" style="bodyS14_16" color="textSoft" className={styles.nonRunner}>
          {tr('SPORT.GAME.MARKETS.NON_RUNNER.TITLE')}
        </Text>
      ) : (
        <OddsRow runner={runner} isBlocked={isBlocked} />
      )}
    </article>
  );
});

function OddsRow({ runner, isBlocked }: Pick<RacingWinnerCellProps, 'runner' | 'isBlocked'>) {
  const tr = useTr();
  const hasPrice = runner.price > 0;
  // Beside a price, the runner's `spEnabled` decides on the second button; without a price,
  // `hasStartingPrice` decides whether there is any button.
  const isAtStart = hasPrice ? runner.spEnabled : hasStartingPrice(runner);
  if (!hasPrice && !isAtStart) return null;
  // `isKindFixed` is true on both buttons when both are there: each is told of the other. A runner
  // at 3 with `spEnabled` gets two such buttons, one at price 0 at most a single button with
  // false.
  return (
    <div className={runnerStyles.buttons}>
      {hasPrice && (
        <EventCoefficientView
          event={runner}
          eventName={tr('SPORT.BET_TYPE.ODDS.TITLE')}
          spokenName={runner.name}
          isBlocked={isBlocked}
          isKindFixed={isAtStart}
        />
      )}
      {isAtStart && <StartingPrice runner={runner} isBlocked={isBlocked} isKindFixed={hasPrice} />}
    </div>
  );
}

interface StartingPriceProps {
  runner: EventModel;
  isBlocked: boolean;
  /**
   * True when the button with the price stands beside this one.
   */
  isKindFixed: boolean;
}

function StartingPrice({ runner, isBlocked, isKindFixed }: StartingPriceProps) {
  // A copy, since the runner itself is shared with the rest of the view and must keep its price.
  // It is made again only when `runner` changes, so other renders hand the same object down.
  const event = useMemo(() => ({ ...runner, price: STARTING_PRICE }), [runner]);
  return (
    <EventCoefficientView
      event={event}
      spokenName={runner.name}
      isBlocked={isBlocked}
      isKindFixed={isKindFixed}
      showStatusIcon={false}
    />
  );
}
