/*
 * Shows a sportsbook in two tabs, each with a login address of its own. The `PinnacleProvider` of
 * a tab asks for that address over the `OrbelSocket`, `PinnacleWebView` waits for the answer, and
 * `FirstFrame` holds on to the first address it is given. The tabs lie within `ForPlayers` and
 * `SportBlocker`. The index of the open tab is shared by the buttons, the view and the popups.
 */
import { useEffect, useState } from 'react';
import { Kept } from '@/components/common/kept';
import { Spinner } from '@/components/common/spinner';
import { Frame } from '@/components/frame/frame';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Provide, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { asMap, asText } from '@/core/json';
import { locator } from '@/core/locator';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { OddsFormatProvider } from '@/core/preferences/odds_format_provider';
import { ForPlayers } from '@/features/login/shared/login_first';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { CMSPopupProvider } from '@/features/popups/shared/cms_popup_provider';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { ForeignPage } from '@/navigation/page/foreign_page';
import styles from './pinnacle_page.module.css';

/** The address at which the player is let in. An answer without one counts as refused. */
class PinnacleProvider extends KeptAnswer<string> {
  constructor(isEsport: boolean) {
    // A function, so that the odds format is read when the request is built and not when the
    // provider is made. It uses the parameter `isEsport`, as `this` can't be touched before
    // `super`.
    const request = () => ({
      command: 'pinnacle_login',
      params: { odd_type: locator.get(OddsFormatProvider).oddsFormatCode, is_esport: isEsport },
      rid: isEsport ? 'PINNACLE_LOGIN_ESPORT' : 'PINNACLE_LOGIN_SPORT',
    });
    super(OrbelSocket, request, ({ details }) => asText(asMap(details).loginUrl) || null);
  }
}

function PinnacleWebView({ title }: { title: string }) {
  const login = useProviderItself(PinnacleProvider);
  return (
    <div className={styles.frame}>
      <Kept isAskedOnce answer={login} skeleton={<Spinner size={40} className={styles.wait} />}>
        {(url) => <FirstFrame title={title} url={url} />}
      </Kept>
    </div>
  );
}

/** A new session gets another address. The player stays where they are until the page is loaded again. */
function FirstFrame({ title, url }: { title: string; url: string }) {
  // `useState` heeds `url` at the first render only. If the frame began with address A and B
  // arrives later, A stays until `onAgain`, which then takes B, the latest one.
  const [first, setFirst] = useState(url);
  return <Frame title={title} url={first} onAgain={() => setFirst(url)} onMessage={openFromFrame} />;
}

/** A sportsbook of somebody else's, with sports and e-sports. */
export function PinnaclePage({ title }: { title?: string }) {
  const tr = useTr();
  const [index, setIndex] = useReloaded('pinnacle.tab');
  const place = index === 0 ? 'pinnacle' : 'pinnacle_esports';
  // Runs at the first showing and again when the tab changes. What `visit` returns is handed to
  // React as the effect's cleanup.
  useEffect(() => locator.get(CMSPopupProvider).visit(place), [place]);
  // The order counts: index 0 is sport and index 1 e-sports, both for `place` and for the provider
  // made below. The translated words are also the keys, so they have to differ.
  const tabs = ['SPORT', 'ESPORTS'].map((tab) => tr(`PINNACLE.TABS.PINNACLE_${tab}`));
  return (
    <ForeignPage
      appBar={<MainAppBar title={title || tr('GAMES.GAMES_CHAPTERS.PINNACLE')} showBalance showProfile />}
    >
      <ForPlayers>
        <SportBlocker>
          <TextTabBarButton tabs={tabs} index={index} onTap={setIndex} />
          <TabBarView tabs={tabs} index={index} onChanged={setIndex}>
            {tabs.map((tab, i) => (
              <Provide key={tab} type={PinnacleProvider} create={() => new PinnacleProvider(i === 1)}>
                <PinnacleWebView title={tab} />
              </Provide>
            ))}
          </TabBarView>
        </SportBlocker>
      </ForPlayers>
    </ForeignPage>
  );
}
