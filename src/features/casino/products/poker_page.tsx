/*
 * Shows the poker room in a frame to players who are logged in, and the login form to others. The
 * page follows `UserProvider`, so it changes over when the login does. The frame takes its address
 * from `pokerAddress` and passes its messages to `openFromProduct`.
 */
import { keptLogin } from '@/account/login/kept_login';
import { UserProvider } from '@/account/user_provider';
import { PlayerFrame } from '@/components/frame/player_frame';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { LanguageSystem } from '@/core/language/language_system';
import { LoginWidget } from '@/features/login/shared/login_widget';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { ForeignPage } from '@/navigation/page/foreign_page';
import { Page } from '@/navigation/page/page';
import { useIsMainTab } from '@/navigation/route_context';
import { GAME_MAY, gamesHost } from '../frame/launch_address';
import { ForVerified } from '../shared/for_verified';
import { openFromProduct } from './open_from_product';

/**
 * Token and language are read at each call, so the frame is given this function and not a finished
 * text. Without a kept login the token is left empty.
 */
const pokerAddress = () =>
  [
    `${gamesHost()}/LaunchGame?partnerId=${Config.partnerId}&gameId=28`,
    'isMobile=true&is_reality_check_enabled=false&devicetypeid=4',
    `language=${LanguageSystem.getLangCode('short')}&openType=real&token=${keptLogin.read()?.authToken ?? ''}`,
  ].join('&');

/** The poker room. As a main tab it goes on while the player looks at others. */
export function PokerPage({ title }: { title?: string }) {
  const tr = useTr();
  const isMainTab = useIsMainTab();
  const name = title || tr('POKER.TITLE');
  // Read above the early return, as React needs the same hooks in the same order at each render.
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const appBar = !isMainTab && <MainAppBar title={name} showBalance showProfile appBarBalanceType="casino" />;
  if (!isLoggedIn) {
    return (
      <Page appBar={appBar}>
        <LoginWidget />
      </Page>
    );
  }
  return (
    <ForeignPage appBar={appBar} tab={isMainTab && 'poker'}>
      <ForVerified>
        <PlayerFrame title={name} address={pokerAddress} allow={GAME_MAY} onMessage={openFromProduct} />
      </ForVerified>
    </ForeignPage>
  );
}
