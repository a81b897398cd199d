import { useState } from 'react';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { InboxMessagesProvider, SentMessageProvider } from '../shared/messages_provider';
import { MessageListView } from './message_list_view';
import { NewMessagePage } from './new_message_page';

const TABS = ['MESSAGES.INBOX_TAB.TITLE', 'MESSAGES.SENT_TAB.TITLE', 'MESSAGES.NEW_MESSAGE_TAB.TITLE'];

/** The player's mail with the partner. */
export function MessagesPage() {
  const tr = useTr();
  const [index, setIndex] = useState(0);
  const tabs = TABS.map((key) => tr(key));
  return (
    <Page appBar={<MainAppBar title={tr('MESSAGES.TITLE')} />} isFilled>
      <TextTabBarButton tabs={tabs} index={index} onTap={setIndex} />
      <TabBarView tabs={tabs} index={index} onChanged={setIndex}>
        <MessageListView type={InboxMessagesProvider} />
        <MessageListView type={SentMessageProvider} />
        <NewMessagePage onSent={() => setIndex(1)} />
      </TabBarView>
    </Page>
  );
}
