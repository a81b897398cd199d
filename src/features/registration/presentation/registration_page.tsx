import { useEffect, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Frame } from '@/components/frame/frame';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { locator } from '@/core/locator';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { useMayJoin } from '@/navigation/use_can_join';
import { useUnsaved } from '@/navigation/use_unsaved';
import { OneClickRegistration } from '../one_click/one_click_registration';
import { OneClickRegistrationProvider } from '../one_click/one_click_registration_provider';
import { RegistrationSettings } from '../settings';
import { ClassicRegistration } from './classic_registration';
import { showFirstPage } from './finish_registration';
import { RegistrationFormsProvider } from './registration_forms_provider';

/** Where a visitor becomes a player: on a page of the partner's own, if there is one. */
export function RegistrationPage() {
  const close = useClose();
  // An address can open this page for a player who is logged in already.
  const [wasPlayer] = useState(() => locator.get(UserProvider).isLoggedIn);
  // Somebody else has come in by another tab. A player whose account was just made here is welcomed first.
  const isOther = useProvider(UserProvider, ({ road }) => road !== null && road !== 'joined');
  const isPlayer = wasPlayer || isOther;
  const mayJoin = useMayJoin();
  useEffect(() => {
    if (isPlayer) close();
  }, [isPlayer, close]);
  if (isPlayer) return null;
  if (!mayJoin) return <Closed />;
  if (RegistrationSettings.registrationFormCustomLink) return <OutsideRegistration />;
  return (
    <Provide type={RegistrationFormsProvider}>
      <Ways />
    </Provide>
  );
}

/**
 * Says that nobody can join, by the law where the visitor is, or by the partner's choice. The buttons are gone then,
 * but a link can lead here.
 */
function Closed() {
  const tr = useTr();
  const reason = CMSConfig.isRegistrationByIpRestricted ? 'NOT_FROM_HERE' : 'CLOSED';
  const logIn = () => MainNavigator.replace('LoginPage');
  return (
    <Page isFilled appBar={<MainAppBar title={tr('REGISTRATION.TITLE')} />}>
      <EmptySection title={tr(`REGISTRATION.${reason}`)} picture="maintenance">
        <NorvoButton text={tr('APP_BAR_BALANCE_BUTTON.SIGN_IN')} style="secondary" onTap={logIn} />
      </EmptySection>
    </Page>
  );
}

/** Both forms keep what was typed while the other is shown. */
function Ways() {
  const tr = useTr();
  const [index, setIndex] = useReloaded('registration.way');
  const form = useProviderItself(RegistrationFormsProvider);
  // Nobody is asked before leaving a form that is being sent: nothing gets lost then.
  useUnsaved(
    () => form.hasBegun && !form.isBusy,
    () => index === 0 && form.stepsBack > 0,
  );
  if (!RegistrationSettings.oneClickRegistrationEnabled) return <ClassicRegistration />;
  const tabs = [tr('REGISTRATION.TITLE'), tr('ONE_CLICK_REGISTRATION_PAGE.TITLE')];
  const tabBar = <TextTabBarButton tabs={tabs} index={index} onTap={setIndex} />;
  return (
    <Provide type={OneClickRegistrationProvider}>
      {index === 0 ? <ClassicRegistration tabs={tabBar} /> : <OneClickRegistration tabs={tabBar} />}
    </Provide>
  );
}

/**
 * The partner's own page for joining. It may take photos of the player and a document. When it leads back to the
 * client, the player may have an account, and can log in.
 */
function OutsideRegistration() {
  const title = useTr()('REGISTRATION.TITLE');
  return (
    <Page isFilled appBar={<MainAppBar title={title} />}>
      <Frame
        title={title}
        url={RegistrationSettings.registrationFormCustomLink}
        allow="camera; microphone; fullscreen"
        onReturn={() => {
          showFirstPage();
          void MainNavigator.push('LoginPage');
        }}
      />
    </Page>
  );
}
