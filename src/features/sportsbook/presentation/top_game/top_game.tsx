/*
 * Draws one game as a large card: a band with sport, league and marks, then the teams, then the
 * name and prices of a single market. `TopGame` asks once whether the game is in play and picks
 * `Score` or `Duel` by that; both take their rows from `sidesOf`, so they agree on games without a
 * second side. One market index serves the name and the prices, which keeps the two together. The
 * star and the advice mark come from modules that load later, and the card is complete enough to
 * be drawn without them.
 */
import type { CSSProperties } from 'react';
import { LiveBadge } from '@/components/badges/live_badge';
import { BlinkWell } from '@/components/buttons/blink_well';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { lazyModule } from '@/components/icons/lazy_module';
import { GameTime } from '@/components/match/game_time';
import { TeamLogo } from '@/components/match/team_logo';
import { Text } from '@/components/text/text';
import { useLanguage } from '@/components/use_tr';
import { late } from '@/core/first_price';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import type { GameCardModel } from '@/line/game_card_model';
import { hasTwoSides, isInPlay, isOutright, nameOfGame } from '@/line/game_facts';
import { getSportOptionFromId } from '@/line/tables/sports';
import { MainNavigator } from '@/navigation/main_navigator';
import { withBreaks } from '@/values/with_breaks';
import { cardMarketIndex } from '../../shared/widgets/card_market';
import { GameCardCoef } from '../../shared/widgets/game_card_coef';
import { sportBand } from '../../shared/widgets/sport_band';
import { Ground } from './ground';
import styles from './top_game.module.css';

/** Comes after the first price. */
const useStar = lazyModule(late(() => import('@/features/favourites/shared/favorite_sport_match_btn')));

/**
 * Loaded late like the star, but as a module of its own, so either may appear first.
 */
const useMarks = lazyModule(late(() => import('@/features/game/shared/game_card_marks')));

/** The large card of one game, on the ground of its sport. */
export function TopGame({ game }: { game: GameCardModel }) {
  const { icon } = getSportOptionFromId(game.sportId);
  // The first market and no other: further ones, as for a draw with money back, aren't what the card recommends.
  const marketIndex = cardMarketIndex(game, 1);
  // Undefined for a game without odds. The name is then left out, but the box around it is still
  // drawn.
  const market = game.market[marketIndex];
  // Also chooses between the live badge and the advice mark: the mark is for games that aren't in
  // play.
  const isLive = isInPlay(game);
  // The capital matters: JSX takes a lowercase name for an HTML element.
  const Star = useStar()?.FavoriteSportMatchBtn;
  const AdviceMark = useMarks()?.AdviceMark;
  // The well that opens the game is a sibling of the star and the prices, not their parent, so a
  // tap on those doesn't bubble up to it. The cast is needed because `CSSProperties` knows no
  // custom properties such as `--sport`.
  return (
    <article className={styles.card} style={{ '--sport': sportBand(game.sportId) } as CSSProperties}>
      <BlinkWell
        isCover
        label={nameOfGame(game)}
        onTap={() => MainNavigator.pushFullscreen('Game', { gameId: game.id })}
      />
      <Ground sportId={game.sportId} isLive={isLive} />
      <header className={styles.band}>
        <GlyphIcon {...icon} size={16} />
        <Text style="bodyM12_16" maxLines={1} className={styles.league} dir="auto">
          {[game.regionName, game.leagueName].filter(Boolean).join('. ')}
        </Text>
        {isLive && <LiveBadge />}
        {AdviceMark && !isLive && <AdviceMark game={game} size={16} />}
        {Star && <Star gameId={game.id} size={20} className={styles.star} />}
      </header>
      {isLive ? <Score game={game} /> : <Duel game={game} />}
      <div className={styles.market}>
        {market && !isOutright(game) && (
          <Text style="bodyR12_16" color="textSoft" maxLines={1}>
            {market.name}
          </Text>
        )}
      </div>
      <GameCardCoef
        model={game}
        marketIndex={marketIndex}
        marketingData={EventMarketingDataModel.recommended}
      />
    </article>
  );
}

/** Smaller, such a name has room for its end, which may say that women or reserves play. */
const isLong = (name: string): boolean => name.length > 20 || /\S{12}/.test(name);

/**
 * One row or two: the second is there only if the game has two sides. `isAway` differs between
 * them, so both lists use it as their key, which holds even if the team ids were the same.
 */
const sidesOf = (game: GameCardModel) => [
  { teamId: game.team1Id, name: game.team1Name, score: game.score1, isAway: false },
  ...(hasTwoSides(game)
    ? [{ teamId: game.team2Id, name: game.team2Name, score: game.score2, isAway: true }]
    : []),
];

/**
 * The score is shown here alone; `Duel` gets the same rows and leaves it out.
 */
const Score = ({ game }: { game: GameCardModel }) => (
  <div className={styles.score}>
    <GameTime model={game} style="bodyM12_16" />
    <div className={styles.lines}>
      {sidesOf(game).map(({ teamId, name, score, isAway }) => (
        <div key={String(isAway)} className={styles.line}>
          <TeamLogo teamId={teamId} sportId={game.sportId} size={28} isAway={isAway} />
          <Text style="bodyS15" maxLines={2} dir="auto" className={styles.name}>
            {name}
          </Text>
          <Text style="headingB18" className={styles.goals}>
            {score}
          </Text>
        </div>
      ))}
    </div>
  </div>
);

/**
 * A long name gets three lines instead of two. 'Bjarkhavn BK' has 12 characters and no word above
 * 9, so it stays at two; a single word of 12 letters would already count as long.
 */
function Duel({ game }: { game: GameCardModel }) {
  // Called without using a result: the date below comes from `TimeSystem`, a plain call that by
  // itself couldn't make React draw again in another language.
  useLanguage();
  return (
    <div className={styles.duel}>
      {sidesOf(game).map(({ teamId, name, isAway }) => (
        <div key={String(isAway)} className={styles.side} data-away={isAway}>
          <TeamLogo teamId={teamId} sportId={game.sportId} size={44} isAway={isAway} />
          <Text
            style="bodyS14_16"
            maxLines={isLong(name) ? 3 : 2}
            dir="auto"
            className={styles.team}
            data-long={isLong(name)}
          >
            {withBreaks(name)}
          </Text>
        </div>
      ))}
      <div className={styles.when}>
        <Text style="bodyM12_16" color="textSoft">
          {TimeSystem.toTime(game.startTs, DateFormats.dayMonthFull)}
        </Text>
        <Text style="headingB20_24">{TimeSystem.toTime(game.startTs, DateFormats.time)}</Text>
      </div>
    </div>
  );
}
