import { useEffect, useRef } from 'react';
import { keptLogin } from '@/account/login/kept_login';
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { UserProvider } from '@/account/user_provider';
import { Frame } from '@/components/frame/frame';
import { useNotifier, useProvider } from '@/components/use_provider';
import { Config } from '@/core/config/config';
import { asMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { locator } from '@/core/locator';
import { walletChanges } from '@/core/player';
import { OddsFormatProvider } from '@/core/preferences/odds_format_provider';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';
import { ForeignPage } from '@/navigation/page/foreign_page';
import { isTrustedSite } from '../domain/championship_site';

type Tell = (message: { action: string; data: object }) => void;

/** Who the player is; empty for a guest, and for a site that may not know. */
function player(url: string) {
  const login = isTrustedSite(new URL(url)) ? keptLogin.read() : null;
  return login ? { user_id: Number(login.userId), auth_token: login.authToken } : {};
}

const initialConfig = (url: string) => ({
  site_id: Config.partnerId,
  lang: LanguageSystem.getLangCode('long'),
  platform: 1,
  authData: player(url),
  partner: {
    partnerId: Config.partnerId,
    integrationMode: true,
    oddType: locator.get(OddsFormatProvider).oddsFormatCode,
    enableSettingsItems: true,
    routeUpdateCallback: true,
    getInitialConfigViaPostMessage: true,
  },
});

/** The partner's site of leagues among players. */
export function ChampionshipPage({ url }: { url: string }) {
  /** The site, while it takes the player for a guest. */
  const asGuest = useRef<Tell>(undefined);
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  // Tells the site of a login, whichever way the player has logged in.
  useEffect(() => {
    if (!isLoggedIn) return;
    asGuest.current?.({ action: 'restore_login', data: player(url) });
    asGuest.current = undefined;
  }, [isLoggedIn, url]);
  const hear = (message: unknown, tell: Tell) => {
    const { action, type } = asMap(message);
    if (action === 'appReady') {
      tell({ action: 'initialConfig', data: initialConfig(url) });
      asGuest.current = isLoggedIn ? undefined : tell;
      const hideBalance = locator.get(QuickActionsProvider).isIncognito;
      tell({ action: 'setPreferences', data: { hideBalance } });
    }
    if (type === 'login') void MainNavigator.push('LoginPage');
    if (type === 'register') void MainNavigator.push('RegistrationPage');
    if (type === 'deposit') void openDeposit();
    openFromFrame(message);
  };
  // The site is told once who plays, so another wallet loads it anew. A guest who logs in there stays where they are.
  const wallet = useNotifier(walletChanges, ({ value }) => value);
  return (
    <ForeignPage appBar={<MainAppBar showBalance />}>
      <SportBlocker>
        <Frame key={wallet} title={new URL(url).hostname} url={url} onMessage={hear} />
      </SportBlocker>
    </ForeignPage>
  );
}
