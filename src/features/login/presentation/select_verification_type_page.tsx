/*
 * Lets the player get a code through one of the channels that `request` offers. The number of
 * channels decides the layout: none gives a notice, one gives its tab without a bar, and several
 * give a tab bar and a view. Bar and view share `index`, so a change in either moves both.
 */
import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { EmptySection } from '@/components/common/empty_section';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useTr } from '@/components/use_tr';
import { Channel, SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { locator } from '@/core/locator';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import type { CodeRequest } from '../domain/code_request';
import { CodeTab } from './code_tab';
import { useEndOfLogin } from './use_end_of_login';

/**
 * Titles are looked up by channel, so each channel that a request can offer needs an entry here.
 */
const TAB_TITLES = {
  [Channel.sms]: 'FORGOT_PASSWORD.SECTION_TITLE_SMS',
  [Channel.email]: 'FORGOT_PASSWORD.SECTION_TITLE_EMAIL',
};

/** Asks for a code that comes by text message or by e-mail, and closes with it. */
export function SelectVerificationTypePage({ request }: { request: CodeRequest }) {
  const tr = useTr();
  const [index, setIndex] = useState(0);
  // A code for a new password can be part of a login, too.
  const [isOwing] = useState(() => locator.get(UserProvider).isOwing);
  // `isOwing` is kept from the first render. A live value would turn false at the very moment the
  // login ends, and a page for a new password would then stay open, as the hook would no longer
  // count it as part of a login.
  useEndOfLogin(isOwing || request.purpose === SmsRestrictionEnum.login);
  const { channels } = request;
  const tabs = channels.map((channel) => tr(TAB_TITLES[channel]));
  // Undefined for an empty list, which is the case that brings up the notice.
  const [channel] = channels;
  return (
    <Page appBar={<MainAppBar title={tr('SMS.CONFIRM_TITLE')} />} isFilled>
      {channel === undefined && <EmptySection title={tr('SMS.NO_CHANNEL')} />}
      {channel !== undefined && channels.length === 1 && <CodeTab request={request} channel={channel} />}
      {channels.length > 1 && (
        <>
          <TextTabBarButton tabs={tabs} index={index} onTap={setIndex} />
          <TabBarView tabs={tabs} index={index} onChanged={setIndex}>
            {channels.map((one) => (
              <CodeTab key={one} request={request} channel={one} />
            ))}
          </TabBarView>
        </>
      )}
    </Page>
  );
}
