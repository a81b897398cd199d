import { type ReactNode, useCallback, useLayoutEffect, useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Spinner } from '@/components/common/spinner';
import { Spoken } from '@/components/text/spoken';
import { Provide, useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { sidesText } from '@/core/language/sides';
import { FloatingCoupon, useHasBar } from '@/features/coupon/shared/coupon_provider_widget';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import type { GameCardModel } from '@/line/game_card_model';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { newRecommendedSport, RecommendedSportProvider } from '../highlights/recommended_sport_provider';
import { CardBehind } from './card_frame';
import { SwipeBetCard } from './swipe_bet_card';
import styles from './swipe_bets.module.css';

const LIMIT = 15;

/** Recommended games, one card after another: a swipe bets on one side, or skips the game. */
export const SwipeBetsPage = () => (
  <Provide
    type={RecommendedSportProvider}
    create={() => newRecommendedSport({ limit: LIMIT, hasRaces: false })}
  >
    <Page
      appBar={<MainAppBar title={useTr()('SWIPE_BETS.TITLE')} showBalance />}
      floating={<FloatingCoupon />}
      isFilled
    >
      <SportBlocker>
        <Cards />
      </SportBlocker>
    </Page>
  </Provide>
);

function Cards() {
  const tr = useTr();
  const provider = useProviderItself(RecommendedSportProvider);
  const games = useProvider(RecommendedSportProvider, ({ allGames }) => allGames);
  const status = useProvider(RecommendedSportProvider, (own) => (own.isGrowing ? 'loading' : own.status));
  // The cards that have been swiped away, by the numbers of their games, since games come and go.
  const [gone, setGone] = useReloaded<readonly number[]>('swiped', []);
  /** The games whose cards have come back, once for each time. */
  const [returns, setReturns] = useState<readonly number[]>([]);
  /** The games that have been in front, the latest first: a card stays in front, whatever sorts before it. */
  const [seen, setSeen] = useState<readonly number[]>([]);
  const [hasHint, setHint] = useState(true);
  const hasBar = useHasBar();
  const passOn = useCallback((id: number) => setGone((old) => [...old, id]), [setGone]);
  const bringBack = useCallback(
    (id: number) => {
      setGone((old) => old.filter((other) => other !== id));
      setReturns((old) => [...old, id]);
    },
    [setGone],
  );
  const dismissHint = useCallback(() => setHint(false), []);
  const placeOf = ({ id }: { id: number }) => (seen.includes(id) ? seen.indexOf(id) : seen.length);
  // A tournament, as in golf, has no two sides: nobody would know whom a swipe bets on.
  const isDuel = ({ id }: { id: number }) => Boolean(provider.game(id)?.team2Name);
  const [front, next] = games
    .filter((game) => isDuel(game) && !gone.includes(game.id))
    .sort((a, b) => placeOf(a) - placeOf(b));
  const [last, beforeLast] = seen;
  if (front && front.id !== last) setSeen([front.id, ...seen.filter((id) => id !== front.id)]);
  // After a reload, the player may have dealt with all of the next ones, too.
  useLayoutEffect(() => {
    if (!next) provider.showMore();
  });

  if (!front) {
    if (status === 'loading' || status === 'idle') return <Spinner size={40} className={styles.wait} />;
    if (status === 'error') {
      return (
        <EmptySection title={tr('SWIPE_BETS.LOAD_ERROR')} role="alert">
          <NorvoButton style="secondary" text={tr('COMMON.RETRY')} onTap={provider.retry} />
        </EmptySection>
      );
    }
    return <EmptySection title={tr('SWIPE_BETS.NO_MORE_BETS')} />;
  }
  // The first card is found where it stands. The others come in place of the one that the player has just dealt with.
  const news = beforeLast === undefined ? undefined : provider.game(front.id);
  return (
    <div className={styles.stack} data-raised={hasBar}>
      <Spoken role="status">{news && sidesText(news.team1Name, news.team2Name)}</Spoken>
      {next && (
        <GameOf key={`next ${next.id}`} id={next.id} provider={provider}>
          {(game) => <CardBehind game={game} />}
        </GameOf>
      )}
      <GameOf
        // A card that has come back is built anew, or it would stay where it was thrown.
        key={`${front.id} ${returns.filter((id) => id === front.id).length}`}
        id={front.id}
        provider={provider}
      >
        {(game) => (
          <SwipeBetCard
            game={game}
            hasHint={hasHint && gone.length === 0}
            isUnasked={beforeLast !== undefined && !gone.includes(beforeLast)}
            onDismissHint={dismissHint}
            onGone={passOn}
            onBack={bringBack}
          />
        )}
      </GameOf>
    </div>
  );
}

interface GameOfProps {
  id: number;
  provider: RecommendedSportProvider;
  children: (game: GameCardModel) => ReactNode;
}

/** Drawn anew when this game changes. */
function GameOf({ id, provider, children }: GameOfProps) {
  const game = useNotifier(provider, (own) => own.game(id));
  return game && children(game);
}
