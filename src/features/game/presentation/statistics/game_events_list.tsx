/*
 * Lists the live events of a game from the newest to the oldest, or a line of text where there are
 * none. Each row joins the event with the game it belongs to: the event gives side, kind and
 * minute, the game gives the team's name and logo.
 */
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { TeamLogo } from '@/components/match/team_logo';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import type { LiveEventModel } from '@/line/live_game';
import { LiveEventType } from '@/line/live_statistics';
import styles from './game_events_list.module.css';

/** What happened in the match, the latest first. */
export function GameEventsList({ game }: { game: GameCardModel }) {
  const tr = useTr();
  if (game.liveEvents.length === 0) {
    return (
      <Text as="p" style="bodyM14" color="textSoft" className={styles.nothing}>
        {tr('GAME_VIEW.STATISTICS.NO_EVENTS')}
      </Text>
    );
  }
  // Keys count from the oldest event. Of three events the newest has key 3; when a fourth comes it
  // gets key 4, and the other rows keep theirs. The list is copied first because reverse works in
  // place and would turn the game's own events round.
  const { length } = game.liveEvents;
  return (
    <ol className={styles.events}>
      {[...game.liveEvents].reverse().map((event, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an event is its number, and new ones come in front
        <GameEventCell key={length - index} event={event} game={game} />
      ))}
    </ol>
  );
}

function GameEventCell({ event, game }: { event: LiveEventModel; game: GameCardModel }) {
  const tr = useTr();
  // A kind that has no entry still gets its row, with logo, minute and team but neither icon nor
  // title.
  const type = LiveEventType.get(event.typeId);
  // Any side other than '1' is drawn as the away team.
  const isHome = event.side === '1';
  return (
    <li className={styles.event}>
      <TeamLogo teamId={isHome ? game.team1Id : game.team2Id} sportId={game.sportId} isAway={!isHome} />
      <span className={styles.kind} data-type={event.typeId}>
        {type && <GlyphIcon {...type.icon} size={20} />}
      </span>
      <Text style="bodyR16" maxLines={1} color="textSoft" dir="auto">
        <b>{`${type ? tr(type.titleTrKey) : ''} ${event.currentMinute}'`}</b>{' '}
        {isHome ? game.team1Name : game.team2Name}
      </Text>
    </li>
  );
}
