/*
 * Draws the top of a race: flag, title and start, the each-way terms with the status, a stream
 * that unfolds, and a note. The game comes in as a prop, while `GameViewProvider` holds the race
 * card and whether the stream is open. For horse races `Details` adds distance and first prize
 * under the title; other sports have their status there. `Terms` fills the line below and keeps
 * its height while the terms are awaited, so that the odds beneath stay where they are.
 */
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Flag } from '@/components/flags/flag';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useLanguage, useTr } from '@/components/use_tr';
import { PartnerBasics } from '@/core/config/partner_basics';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { midnightAfter, now } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { getEachWayPlaceDisplay } from '@/line/each_way';
import type { GameCardModel } from '@/line/game_card_model';
import { isHorseRacingSport, isOutright } from '@/line/game_facts';
import { manualTermsForPartner } from '@/line/market_extra_info';
import { BroadcastProvider, streamIcon } from '../broadcast/broadcast_provider';
import { BroadcastView } from '../broadcast/broadcast_view';
import { GameViewProvider } from '../presentation/game_view_provider';
import { utilityText } from '../presentation/header/utility_bar_facts';
import type { UpcomingRaceModel } from './race_card';
import { getWinnerMarket } from './race_markets';
import styles from './racing_header.module.css';

/** Which race this is, when it starts, and what a bet on a place is worth. */
export function RacingHeader({ game }: { game: GameCardModel }) {
  // The title of the card goes first. Where it is empty, an outright shows `team1Name` and another
  // race its league.
  const race = useProvider(GameViewProvider, ({ upcomingRace }) => upcomingRace);
  const tr = useTr();
  // Taken for its toggle method only; what is shown is read through the selectors around it.
  const view = useProviderItself(GameViewProvider);
  // Besides unfolding the panel, this decides whether `BroadcastView` is mounted at all: closing
  // takes the player away and doesn't just hide it.
  const isOpen = useProvider(GameViewProvider, (own) => own.isGameStatisticsTabOpen);
  // Without a stream there is neither the button nor the panel.
  const stream = useProvider(BroadcastProvider, ({ getStreamConfig }) => getStreamConfig(game.id));
  const note = utilityText(game);
  // Two moments lie on the same day when the same midnight follows them. `startTs` counts seconds
  // and is multiplied by 1000 for this comparison, but `toTime` below takes it as it is. A race of
  // today is written with the `time` format, one of another day with `teamTimes`.
  const isToday = midnightAfter(game.startTs * 1000) === midnightAfter(now());
  return (
    <div className={styles.head}>
      <div className={styles.race}>
        <Flag region={game.regionAlias || game.regionName} size={24} />
        <span className={styles.names}>
          <Text as="h2" style="bodyR13_16" maxLines={1} dir="auto">
            {race.title || (isOutright(game) ? game.team1Name : game.leagueName)}
          </Text>
          {isHorseRacingSport(game.sportId) ? (
            <Details race={race} />
          ) : (
            <Text style="bodyM11_12" color="textSoft" maxLines={1} role="status">
              {game.info.horseStatus}
            </Text>
          )}
        </span>
        <span className={styles.start}>
          <Text style="bodyS13_16">
            {TimeSystem.toTime(game.startTs, isToday ? DateFormats.time : DateFormats.teamTimes)}
          </Text>
          {stream && (
            <BlinkWell
              isSmall
              className={styles.watch}
              label={tr('GAME_VIEW.STREAM')}
              aria-expanded={isOpen}
              onTap={view.toggleGameStatisticsTab}
            >
              <Icon name={streamIcon(stream)} size={16} />
            </BlinkWell>
          )}
        </span>
      </div>
      <Terms game={game} />
      {stream && (
        <CustomAnimatedClipRect isOpen={isOpen}>
          <div className={styles.stream}>
            {isOpen && <BroadcastView gameId={game.id} config={stream} isRace />}
          </div>
        </CustomAnimatedClipRect>
      )}
      {note && (
        <Text as="p" style="bodyR12_16" color="textSoft" className={styles.info} dir="auto">
          {note}
        </Text>
      )}
    </div>
  );
}

/** "1m 2f - 1st: 12 400 €" */
function Details({ race: { distanceText, prizes } }: { race: UpcomingRaceModel }) {
  const tr = useTr();
  // Prizes are listed by place, so the first is the winner's.
  const [prize] = prizes;
  // A prize of 0 counts as none. With "1m 2f" and no prize, only the distance is written, without
  // the dash. The `bdi` around it keeps its direction from disturbing the rest of the line.
  if (!distanceText && !prize) return null;
  return (
    <Text style="bodyM11_12" color="textSoft" maxLines={1}>
      <bdi>{distanceText}</bdi>
      {distanceText && prize ? ' - ' : ''}
      {prize ? `${tr('RACING.FORECAST.BET_TYPE.1_ST.TITLE')}: ` : ''}
      {prize ? <Figures>{addCurrencySymbol(prize, PartnerBasics.currency || undefined)}</Figures> : null}
    </Text>
  );
}

function Terms({ game }: { game: GameCardModel }) {
  // The result isn't used: the call makes this line follow a change of language, as
  // `getEachWayPlaceDisplay` is given no `tr`.
  useLanguage();
  const info = getWinnerMarket(game.market)?.extraInfo;
  // Stays undefined when the race has no winner market or that market has no extra info.
  const terms = info && getEachWayPlaceDisplay(info);
  // That of greyhounds stands below their race's name: a line that comes in the last minute would move the odds.
  const status = isHorseRacingSport(game.sportId) && game.info.horseStatus;
  // Loaded but not whole: the game can be shown, yet more of it is still to come. This hook has to
  // stay above the early return below, since React needs the same hooks in each render.
  const isAwaited = useProvider(GameViewProvider, (own) => own.status === 'loaded' && !own.isWhole);
  if (!terms && !status) {
    // A list doesn't know the terms, which nearly every horse race has: they would move the odds as they come.
    return (
      isAwaited &&
      isHorseRacingSport(game.sportId) &&
      !isOutright(game) && (
        <SkeletonArea className={styles.terms}>
          <SkeletonBlock width={200} height={16} />
        </SkeletonArea>
      )
    );
  }
  // One of the two parts may be missing here. A horse race with a status and no terms still gets
  // its line, and for other sports `status` is false and draws nothing.
  return (
    <div className={styles.terms}>
      {info && manualTermsForPartner(info) && (
        <span className={styles.extra}>
          <Icon name="plus" size={11} />
        </span>
      )}
      <Text style="bodyR13_16" color="textSoft" maxLines={4}>
        {terms}
      </Text>
      {status && (
        <Text style="bodyM14_16" className={styles.status} role="status">
          {status}
        </Text>
      )}
    </div>
  );
}
