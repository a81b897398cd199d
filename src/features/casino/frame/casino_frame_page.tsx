import { useEffect, useState } from 'react';
import { PlayerFrame } from '@/components/frame/player_frame';
import { locator } from '@/core/locator';
import { noteBonusesPlayed } from '@/features/bonuses/shared/refresh_bonuses';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { openCasinoDeposit } from '@/navigation/open_deposit';
import { ForeignPage } from '@/navigation/page/foreign_page';
import { useClose } from '@/navigation/route_context';
import { turnInFullscreen } from '@/platform/turn_in_fullscreen';
import { RecentPlayedCasinoGamesProvider } from '../blocks/recent_games';
import type { CasinoFrameProps } from '../shared/open_casino_game';
import styles from './casino_frame_page.module.css';
import { GameBalance } from './game_balance';
import { GameCover } from './game_cover';
import { launchAddress, readWish } from './launch_address';
import { ForVerified, playForMoney } from './verification';

/** A game. Its own page asks for the way out, a deposit or real money by opening pages of ours. */
export function CasinoFramePage({ gameId, gameName, openType, gameOptions, icon = '' }: CasinoFrameProps) {
  const close = useClose();
  const [isReal, setReal] = useState(openType === 'real');
  const [visit, setVisit] = useState(0);
  useEffect(() => turnInFullscreen(), []);
  useEffect(
    () => () => {
      locator.get(RecentPlayedCasinoGamesProvider).notePlayed();
      void noteBonusesPlayed();
    },
    [],
  );

  const fulfil = async (query: URLSearchParams) => {
    const wish = readWish(query);
    if (wish !== 'deposit' && wish !== 'real') return close();
    // It has given its place to the page of ours. While the player is elsewhere, it comes back.
    setVisit((last) => last + 1);
    await (wish === 'deposit' ? featureUnloginBlocked(openCasinoDeposit) : playForMoney(() => setReal(true)));
  };
  const game = (
    <PlayerFrame
      key={visit}
      title={gameName}
      address={() => launchAddress({ gameId, openType: isReal ? 'real' : 'fun', gameOptions })}
      isPersonal={isReal}
      allow="autoplay; fullscreen; screen-wake-lock"
      onReturn={fulfil}
      onMessage={openFromFrame}
      cover={(isSlow) => <GameCover name={gameName} icon={icon} isWaiting={!isSlow} />}
    />
  );
  return (
    <div className={styles.frame}>
      <ForeignPage appBar={<MainAppBar title={gameName} leadingIcon="back" actions={<GameBalance />} />}>
        {isReal ? <ForVerified>{game}</ForVerified> : game}
      </ForeignPage>
    </div>
  );
}
