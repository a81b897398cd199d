/*
 * Draws a game as a card, the same way for the one in front and the one behind it. `CardFrame`
 * makes a pair of teams from the game and lays it out twice, as large logos in the background and
 * as named rows, then adds the score and whatever children it gets. The front card brings a ref,
 * swipe handlers and its pads; `CardBehind` brings none of them.
 */
import { type CSSProperties, memo, type ReactNode } from 'react';
import { LiveBadge } from '@/components/badges/live_badge';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { CompetitionLogo } from '@/components/match/competition_logo';
import { GameTime } from '@/components/match/game_time';
import { TeamLogo } from '@/components/match/team_logo';
import { Text } from '@/components/text/text';
import { useLanguage, useTr } from '@/components/use_tr';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import type { GameCardModel } from '@/line/game_card_model';
import { isInPlay } from '@/line/game_facts';
import { getSportOptionFromId } from '@/line/tables/sports';
import { withBreaks } from '@/values/with_breaks';
import { sportBand } from '../../shared/widgets/sport_band';
import styles from './swipe_bets.module.css';
import type { useSwipe } from './use_swipe';

/**
 * The handlers are typed by what `useSwipe` returns, so one added there is accepted here and
 * spread onto the article without a change. They are partial because the card behind has none.
 */
interface CardFrameProps extends Partial<ReturnType<typeof useSwipe>['handlers']> {
  game: GameCardModel;
  ref?: ReturnType<typeof useSwipe>['card'];
  isBehind?: boolean;
  children?: ReactNode;
}

/** A game as a card: its competition, its sides, and how it stands. */
export function CardFrame({ game, ref, isBehind = false, children, ...handlers }: CardFrameProps) {
  const { sportId, competitionId, regionAlias, leagueName } = game;
  // `isAway` is also the React key of each team: it differs within the pair whatever the ids and
  // names are.
  const teams = [
    { id: game.team1Id, name: game.team1Name, isAway: false },
    { id: game.team2Id, name: game.team2Name, isAway: true },
  ];
  return (
    <article
      ref={ref}
      className={styles.card}
      data-behind={isBehind}
      inert={isBehind}
      style={{ '--sport': sportBand(sportId) } as CSSProperties}
      {...handlers}
    >
      <div className={styles.ground}>
        {teams.map(({ id, isAway }) => (
          <TeamLogo key={String(isAway)} teamId={id} sportId={sportId} size={180} isAway={isAway} />
        ))}
      </div>
      <GlyphIcon {...getSportOptionFromId(sportId).icon} size={300} className={styles.mark} />
      <header className={styles.league}>
        <CompetitionLogo competitionId={competitionId} regionAlias={regionAlias} size={36} />
        <Text as="h2" style="bodyS16" maxLines={3} dir="auto">
          {leagueName}
        </Text>
      </header>
      <div className={styles.teams}>
        {teams.map(({ id, name, isAway }) => (
          <div key={String(isAway)} className={styles.team}>
            <TeamLogo teamId={id} sportId={sportId} size={64} isAway={isAway} />
            <Text style="bodyS14_16" maxLines={4} dir="auto">
              {withBreaks(name)}
            </Text>
          </div>
        ))}
        <Versus />
      </div>
      <Score game={game} />
      {children}
    </article>
  );
}

const Versus = () => (
  <span className={styles.versus}>
    <Text style="bodyB15">{useTr()('SWIPE_BETS.VS')}</Text>
  </span>
);

function Score({ game }: { game: GameCardModel }) {
  // Called for the redraw on a change of language, and its result is dropped. `TimeSystem.toTime`
  // is no hook, so by itself it wouldn't make the date follow the new language.
  useLanguage();
  // A game in play shows its score, with a missing side as 0: undefined and 2 give `0 : 2`. That
  // text is fixed left to right, so the first team's score stays first in right-to-left languages.
  // Any other game shows its start.
  const isLive = isInPlay(game);
  return (
    <div className={styles.score}>
      {isLive ? (
        <>
          <LiveBadge title="SWIPE_BETS.LIVE" />
          <GameTime model={game} style="bodyM14_16" />
          <b dir="ltr">{`${game.score1 || 0} : ${game.score2 || 0}`}</b>
        </>
      ) : (
        <>
          <Text style="bodyM14_16" color="textSoft">
            {TimeSystem.toTime(game.startTs, DateFormats.dayMonthFull)}
          </Text>
          <b>{TimeSystem.toTime(game.startTs, DateFormats.time)}</b>
        </>
      )}
    </div>
  );
}

/** The next card, seen while the one in front moves. */
export const CardBehind = memo(({ game }: { game: GameCardModel }) => <CardFrame game={game} isBehind />);
