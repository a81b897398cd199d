import { type ReactNode, useState } from 'react';
import { MenuHelper } from '@/account/menu_helper';
import { UserProvider } from '@/account/user_provider';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LoginFirst } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { InboxMessagesProvider, SentMessageProvider } from '../shared/messages_provider';
import { MessageListView } from './message_list_view';
import { NewMessagePage } from './new_message_page';

/** What the mail can have, by its word in the content configuration. */
const MenuMessagesEnum = {
  inbox: 'MESSAGES.INBOX_TAB.TITLE',
  sent: 'MESSAGES.SENT_TAB.TITLE',
  new: 'MESSAGES.NEW_MESSAGE_TAB.TITLE',
} as const;
type MenuMessagesEnum = keyof typeof MenuMessagesEnum;

const ALL = ['inbox', 'sent', 'new'] as const;

const isTab = (id: string): id is MenuMessagesEnum => Object.hasOwn(MenuMessagesEnum, id);

/** The player's mail with the partner. */
export function MessagesPage() {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  return (
    <Page appBar={<MainAppBar title={tr('MESSAGES.TITLE')} />} isFilled>
      {isLoggedIn ? <Mail /> : <LoginFirst />}
    </Page>
  );
}

function Mail() {
  const tr = useTr();
  const [index, setIndex] = useState(0);
  const named = MenuHelper.messages().filter(isTab);
  // Whoever follows a link to the mail finds it.
  const ids: readonly MenuMessagesEnum[] = named.length ? named : ALL;
  const tabs = ids.map((id) => tr(MenuMessagesEnum[id]));
  const views: Record<MenuMessagesEnum, ReactNode> = {
    inbox: <MessageListView key="inbox" type={InboxMessagesProvider} />,
    sent: <MessageListView key="sent" type={SentMessageProvider} />,
    new: <NewMessagePage key="new" onSent={() => setIndex(Math.max(0, ids.indexOf('sent')))} />,
  };
  return (
    <>
      <TextTabBarButton tabs={tabs} index={index} onTap={setIndex} />
      <TabBarView tabs={tabs} index={index} onChanged={setIndex}>
        {ids.map((id) => views[id])}
      </TabBarView>
    </>
  );
}
