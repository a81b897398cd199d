/*
 * Shows the single bets as cards in a carousel, or a loader or a notice while there are none. The
 * items and the status come from the provider, while looping, arrows and autoplay come from the
 * tab's settings. A card draws one bet from the line's current game: where it is played, the two
 * sides, the score or start time, the market with its odds, and the message. Tapping a card opens
 * the game's page.
 */
import { useEffect } from 'react';
import { GradientLoader } from '@/components/animations/gradient_loader';
import { LiveBadge } from '@/components/badges/live_badge';
import { BlinkWell } from '@/components/buttons/blink_well';
import { autoPlay } from '@/components/carousel/auto_play';
import { useCarousel } from '@/components/carousel/use_carousel';
import { useSteadyCard } from '@/components/carousel/use_steady_card';
import { keysOf } from '@/components/common/keys_of';
import { Flag } from '@/components/flags/flag';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Icon } from '@/components/icons/icon';
import { GameTime } from '@/components/match/game_time';
import { TeamLogo } from '@/components/match/team_logo';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { GameCardCoef } from '@/features/sportsbook/shared/widgets/game_card_coef';
import type { GameCardModel } from '@/line/game_card_model';
import { isInPlay } from '@/line/game_facts';
import { teamNameReplacer } from '@/line/tables/event_type';
import { getSportOptionFromId } from '@/line/tables/sports';
import { MainNavigator } from '@/navigation/main_navigator';
import type { BettingMateSingleProvider, SingleBet } from '../domain/single_provider';
import type { BettingMateTabModel } from '../settings';
import styles from './betting_mate.module.css';
import { NoAdvice } from './no_advice';

interface BettingMateCarouselProps {
  /**
   * The provider is handed in and not created here, so its items stay when this tab is closed and
   * opened again.
   */
  provider: BettingMateSingleProvider;
  look: BettingMateTabModel;
}

/** Single bets, one card each. */
export function BettingMateCarousel({ provider, look }: BettingMateCarouselProps) {
  const tr = useTr();
  const items = useNotifier(provider, (own) => own.items);
  // The status is picked apart from the items because it can go from loading to loaded while the
  // list stays empty, and the loader must then give way to the notice.
  const status = useNotifier(provider, (own) => own.status);
  const { viewport, carousel, index, direction } = useCarousel({
    loop: look.loop,
    align: 'start',
    duration: 40,
  });
  // Two groups may lead with the same game, so game ids can repeat in this list. The keys are made
  // for the whole list at once and matched to the items by index.
  const keys = keysOf(items, ({ game }) => game.id);
  const cards = items.map((item, i) => <BettingMateSingleBetCard key={keys[i]} item={item} />);
  // This and the effect below stand before the early returns, since hooks must run at each render,
  // with or without cards.
  useSteadyCard(carousel, cards, index);
  const { autoplay, autoplaySpeed } = look;
  // What autoPlay returns becomes the effect's cleanup, run before a restart and when the carousel
  // goes. The two settings are listed by value, so a new look object with the same values doesn't
  // restart the play. Without a carousel, or with autoplay off, there is nothing to start or clean
  // up.
  useEffect(
    () => (carousel && autoplay ? autoPlay(carousel, autoplaySpeed) : undefined),
    [carousel, autoplay, autoplaySpeed],
  );
  if (items.length === 0) {
    // Idle counts as waiting, because nothing has been asked yet. An empty list in another state
    // gets the notice, which is told whether the cause was an error and can call retry.
    if (status !== 'idle' && status !== 'loading')
      return <NoAdvice isFailed={status === 'error'} onRetry={provider.retry} />;
    return (
      <div className={styles.slides}>
        <div className={styles.wait}>
          <GradientLoader text={tr('BETTING_MATE.LOADING')} />
        </div>
      </div>
    );
  }
  // The arrows need at least two cards. A tap before the carousel exists does nothing, thanks to
  // the optional calls.
  return (
    <div className={styles.slides}>
      <div ref={viewport} className={styles.viewport} dir={direction}>
        <div className={styles.pages}>{cards}</div>
      </div>
      {look.arrows && items.length > 1 && (
        <>
          <BlinkWell
            isSmall
            className={styles.turn}
            label={tr('COMMON.PREVIOUS')}
            onTap={() => carousel?.scrollPrev()}
          >
            <Icon name="back" size={20} />
          </BlinkWell>
          <BlinkWell
            isSmall
            className={styles.turn}
            label={tr('COMMON.NEXT')}
            onTap={() => carousel?.scrollNext()}
          >
            <Icon name="next" size={20} />
          </BlinkWell>
        </>
      )}
    </div>
  );
}

/**
 * The odds find their market by identity, so the market must be the very object in the game's
 * list; a remembered one that has left the line gives the index -1. An empty message leaves its
 * line out altogether.
 */
function BettingMateSingleBetCard({ item: { game, market, message } }: { item: SingleBet }) {
  return (
    <article className={styles.single}>
      <BlinkWell
        isCover
        label={`${game.team1Name} – ${game.team2Name}`}
        onTap={() => MainNavigator.pushFullscreen('Game', { gameId: game.id })}
      />
      <header className={styles.where}>
        <GlyphIcon {...getSportOptionFromId(game.sportId).icon} size={18} />
        <Flag region={game.regionAlias} size={18} />
        <Text style="bodyM12_16" maxLines={3} dir="auto">
          {game.leagueName}
        </Text>
      </header>
      <div className={styles.duel}>
        <Side id={game.team1Id} name={game.team1Name} sportId={game.sportId} />
        <When game={game} />
        <Side id={game.team2Id} name={game.team2Name} sportId={game.sportId} isAway />
      </div>
      <Text style="bodyR12_16" color="textSoft" maxLines={4} className={styles.market}>
        {teamNameReplacer(market.name, game.team1Name, game.team2Name)}
      </Text>
      <div className={styles.odds}>
        <GameCardCoef
          model={game}
          marketIndex={game.market.indexOf(market)}
          marketingData={EventMarketingDataModel.recommended}
        />
      </div>
      {message && (
        <Text style="bodyR13_16" maxLines={2} className={styles.message} dir="auto">
          {message}
        </Text>
      )}
    </article>
  );
}

interface SideProps {
  id: number;
  name: string;
  sportId: number;
  /**
   * Left out for the first team, which makes it false; it is passed on to the logo.
   */
  isAway?: boolean;
}

const Side = ({ id, name, sportId, isAway = false }: SideProps) => (
  <div className={styles.side}>
    <TeamLogo teamId={id} sportId={sportId} size={44} isAway={isAway} />
    <Text style="bodyS14_16" maxLines={4} dir="auto">
      {name}
    </Text>
  </div>
);

/**
 * A game in play shows its score and clock, any other its start as a day and a time, both from the
 * same timestamp. A score that is missing reads as 0: with nothing for the first team and 1 for
 * the second, the text is "0 : 1".
 */
function When({ game }: { game: GameCardModel }) {
  return (
    <div className={styles.when}>
      {isInPlay(game) ? (
        <>
          <LiveBadge />
          <Text style="headingB20_24">{`${game.score1 || 0} : ${game.score2 || 0}`}</Text>
          <GameTime model={game} style="bodyM12_16" />
        </>
      ) : (
        <>
          <Text style="bodyM12_16" color="textSoft">
            {TimeSystem.toTime(game.startTs, DateFormats.dayMonthFull)}
          </Text>
          <Text style="headingB20_24">{TimeSystem.toTime(game.startTs, DateFormats.time)}</Text>
        </>
      )}
    </div>
  );
}
