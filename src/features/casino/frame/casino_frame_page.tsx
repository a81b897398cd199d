import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { PlayerFrame } from '@/components/frame/player_frame';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { noteBonusesPlayed } from '@/features/bonuses/shared/refresh_bonuses';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { MainNavigator } from '@/navigation/main_navigator';
import { openCasinoDeposit } from '@/navigation/open_deposit';
import { ForeignPage } from '@/navigation/page/foreign_page';
import { pageStack } from '@/navigation/page_stack';
import { useClose, useRoute } from '@/navigation/route_context';
import { useIsCovered } from '@/navigation/route_state';
import { RecentPlayedCasinoGamesProvider } from '../blocks/recent_games';
import { ForVerified } from '../shared/for_verified';
import type { CasinoFrameProps } from '../shared/open_casino_game';
import styles from './casino_frame_page.module.css';
import { GameBalance } from './game_balance';
import { GameCover } from './game_cover';
import { GAME_MAY, launchAddress, readWish } from './launch_address';
import { playForMoney } from './verification';

/** Until a game is there, and while it starts, nobody can tap anything in it: what it asks for then, it asks for by itself. */
const START_MS = 5_000;

/** A game. Its own page asks for the way out, a deposit or real money by opening pages of ours. */
export function CasinoFramePage(props: CasinoFrameProps) {
  const { gameId, gameName, openType, gameOptions, icon = '' } = props;
  const close = useClose();
  const route = useRoute();
  const isCovered = useIsCovered();
  const isReal = openType === 'real';
  const [isAway, setAway] = useState(false);
  /**
   * Phones reload a client that was out of sight, or that a game was too much for: after that, the game waits for a tap.
   */
  const [isResting, setResting] = useState(route?.isBack === true);
  const begunAt = useRef(Number.POSITIVE_INFINITY);
  const noteCover = useCallback((isWaiting: boolean) => {
    begunAt.current = isWaiting ? Number.POSITIVE_INFINITY : performance.now();
  }, []);
  /** Whether the game has led to the latest of our pages by itself. */
  const hasLed = useRef(false);
  useEffect(
    () => () => {
      locator.get(RecentPlayedCasinoGamesProvider).notePlayed();
      void noteBonusesPlayed();
    },
    [],
  );

  const fulfil = async (query: URLSearchParams, isTapped: boolean) => {
    const wish = readWish(query);
    const isByItself = !isTapped && performance.now() < begunAt.current + START_MS;
    if (wish !== 'deposit' && wish !== 'real') {
      // A table may be full, for example.
      if (isByItself) MainNavigator.showToast(tr('CASINO.GAME_REFUSED.CLOSED'), { type: 'error' });
      return close();
    }
    // Who comes back without money would be led to the deposit again and again.
    if (isByItself && hasLed.current) return close();
    hasLed.current = isByItself;
    // The game gives its place to a page of ours. Games read the player's credit when they begin: this one begins
    // again once the player is back.
    setAway(true);
    await (wish === 'deposit' ? featureUnloginBlocked(openCasinoDeposit) : playForMoney(playReal));
    setAway(false);
  };
  const playReal = () =>
    // A player who registers on the way finds all pages closed, this one, too.
    route && pageStack.routes.includes(route)
      ? pageStack.moveWithin(route, { openType: 'real' })
      : MainNavigator.pushFullscreen('CasinoFramePage', { ...props, openType: 'real' });
  const cover = (isWaiting: boolean, button?: ReactNode) => (
    <GameCover name={gameName} icon={icon} isWaiting={isWaiting} onWait={noteCover}>
      {button}
    </GameCover>
  );
  const goOn = isResting && (
    <NorvoButton
      text={tr(`CASINO.CASINO_GAME_ITEM.${isReal ? 'PLAY' : 'DEMO'}_BUTTON`)}
      onTap={() => setResting(false)}
    />
  );
  // It begins anew after the wallet: what was paid in there isn't won.
  const balance = <GameBalance key={String(isCovered)} />;
  const game =
    isAway || isResting ? (
      <div className={styles.away}>{cover(false, goOn)}</div>
    ) : (
      <PlayerFrame
        title={gameName}
        address={() => launchAddress({ gameId, openType: isReal ? 'real' : 'fun', gameOptions })}
        isPersonal={isReal}
        allow={GAME_MAY}
        onReturn={fulfil}
        onMessage={openFromFrame}
        cover={(isSlow) => cover(!isSlow)}
      />
    );
  return (
    <div className={styles.frame}>
      <ForeignPage appBar={<MainAppBar title={gameName} leadingIcon="back" actions={balance} />}>
        {isReal ? <ForVerified>{game}</ForVerified> : game}
      </ForeignPage>
    </div>
  );
}
