/*
 * Lets the player pick the runners of a forecast or tricast and opens the sheet for the stake once
 * enough are picked. The picks live in the forecast provider held by the game view, not in these
 * components: a tap on a PickButton goes to the provider, whose notification updates the buttons
 * and the count of missing runners in the foot. RacingForecast also reports changed runners to the
 * provider, so that picks which can no longer be bet on are dropped.
 */
import { memo, useEffect, useMemo } from 'react';
import { EventBorder } from '@/components/animations/event_border';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { sortByOriginalOrder } from '@/line/racing_events';
import { MainNavigator } from '@/navigation/main_navigator';
import { GameViewProvider } from '../../presentation/game_view_provider';
import { closedKey } from '../race_markets';
import runnerStyles from '../runner.module.css';
import { RunnerBadge } from '../runner_badge';
import {
  columnsOf,
  countMissing,
  ForecastType,
  forecastTitleKeys,
  type RacingForecastBetType,
} from './forecast_picks';
import styles from './racing_forecast.module.css';
import type { RacingForecastProvider } from './racing_forecast_provider';

/** The runners of a forecast, without the bet on whoever is favourite; those that stay away come last. */
function getForecastRunners(events: readonly EventModel[]): EventModel[] {
  // The favourite is recognised by its type, in upper or lower case. Both filters below keep the
  // sorted order within their half.
  const runners = sortByOriginalOrder(events.filter(({ type }) => !type.toLowerCase().includes('favourite')));
  return [
    ...runners.filter(({ isNonRunner }) => !isNonRunner),
    ...runners.filter(({ isNonRunner }) => isNonRunner),
  ];
}

/**
 * The type selects which of the view's forecasts is shown, so the picks of a forecast and of a
 * tricast are kept apart.
 */
interface RacingForecastProps {
  game: GameCardModel;
  /** Of the winner market. */
  events: readonly EventModel[];
  type: ForecastType;
}

/** Who comes in first and second, or also third: a place for each runner, or several in any order. */
export function RacingForecast({ game, events, type }: RacingForecastProps) {
  const tr = useTr();
  const view = useProviderItself(GameViewProvider);
  const forecast = view.forecasts[type];
  // The same array is kept until the events change; a new one on each render would run the effect
  // below every time.
  const runners = useMemo(() => getForecastRunners(events), [events]);
  const missing = useNotifier(forecast, ({ picks }) => countMissing(type, picks));
  const isPlacing = useNotifier(forecast, (own) => own.isPlacing);
  // Gets the non-runners too, and not just those still running: the provider learns the names for
  // its notice from this list, and it drops any pick that isn't in it.
  useEffect(() => forecast.dropNonRunners(runners), [forecast, runners]);
  // The view is told that the forecast is open for as long as this component is mounted; the
  // cleanup takes that back when it leaves or the view changes.
  useEffect(() => {
    view.setForecastOpen(true);
    return () => view.setForecastOpen(false);
  }, [view]);
  const open = () =>
    MainNavigator.showSheet(
      'RacingForecastQuickBetSheet',
      { view, forecast },
      { isDismissible: false, label: tr('SPORT.GAME.MARKETS.FORECAST.TITLE') },
    );
  // For a tricast, 3 missing means that nothing is picked yet, 2 or 1 that picking has begun, and
  // 0 that the bet is complete. Only in between does the button say how many are missing.
  const hasBegun = missing > 0 && missing < ForecastType[type].length;
  // A blocked game comes first: its reason replaces the count, and the button stays disabled even
  // with all runners picked.
  const titleKey = game.isBlocked
    ? closedKey(game)
    : `SPORT.GAME.RACING.FORECAST.${hasBegun ? 'MISSING' : 'BETSLIP.BOTTOM_BAR.TITLE'}`;
  return (
    <>
      {runners.map((runner) => (
        <ForecastCell key={runner.id} runner={runner} sportId={game.sportId} forecast={forecast} />
      ))}
      <div className={styles.foot}>
        <NorvoButton
          isWide
          style="secondary"
          text={tr(titleKey, { count: missing })}
          isEnabled={!missing && !game.isBlocked}
          isLoading={isPlacing}
          onTap={open}
        />
      </div>
    </>
  );
}

interface ForecastCellProps {
  runner: EventModel;
  sportId: number;
  forecast: RacingForecastProvider;
}

/**
 * Memoised, since each change in the number of missing runners renders the whole list again. Cells
 * don't read the picks themselves; the buttons inside them do.
 */
const ForecastCell = memo(function ForecastCell({ runner, sportId, forecast }: ForecastCellProps) {
  const tr = useTr();
  // Looked up by name, not by id, and possibly without a result, so the days since the last run
  // are shown only if there are details and the number is above 0.
  const details = useProvider(GameViewProvider, (view) => view.getRaceSelectionByName(runner.name));
  return (
    <article className={runnerStyles.runner} data-out={runner.isNonRunner}>
      <div className={styles.name}>
        <RunnerBadge runner={runner} sportId={sportId} />
        <Text as="h3" style="bodyM14_16" maxLines={1} dir="auto">
          {runner.name}
        </Text>
        {details && details.lastRunDays > 0 && (
          <Text style="bodyR12_16" color="textSoft">
            {details.lastRunDays}
          </Text>
        )}
        {runner.isNonRunner && (
          <Text style="bodyR12_16" color="textSoft" className={styles.label}>
            {tr('SPORT.GAME.MARKETS.NON_RUNNER.TITLE')}
          </Text>
        )}
      </div>
      {!runner.isNonRunner && (
        <div className={runnerStyles.buttons}>
          {columnsOf(forecast.type).map((column) => (
            <PickButton key={column} runner={runner} column={column} forecast={forecast} />
          ))}
        </div>
      )}
    </article>
  );
});

interface PickButtonProps {
  runner: EventModel;
  column: RacingForecastBetType;
  forecast: RacingForecastProvider;
}

function PickButton({ runner, column, forecast }: PickButtonProps) {
  const title = useTr()(forecastTitleKeys[column]);
  // Follows the picks rather than the tap, so a button is also released when another runner takes
  // its place, when a pick for any place clears the places, or when its runner is dropped.
  const isPicked = useNotifier(forecast, ({ picks }) => picks[column].includes(runner.id));
  return (
    <BlinkWell
      className={styles.pick}
      aria-pressed={isPicked}
      label={`${runner.name}, ${title}`}
      onTap={() => forecast.eventSelected(runner.id, column)}
    >
      <EventBorder isLoading={false} isSelected={isPicked} className={styles.frame}>
        <Text style="bodyS14_16">{title}</Text>
      </EventBorder>
    </BlinkWell>
  );
}
