/*
 * Shows private talks by handing both arguments on to `SocialChat`. An empty string is left out of
 * `params`, so the framed page gets no such key instead of an empty value.
 */
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { SocialChat } from './social_chat';

export interface MessengerPageProps {
  /** Empty: the list of all talks. */
  chatId: string;
  defaultView: string;
}

/** Private talks between players. */
export const MessengerPage = ({ chatId, defaultView }: MessengerPageProps) => (
  <Page isFilled appBar={<MainAppBar title="" />}>
    <SocialChat
      title={useTr()('MAIN_FAB_TOOLTIP.CHAT')}
      chat="messenger"
      params={{ ...(chatId && { chatId }), ...(defaultView && { defaultView }) }}
    />
  </Page>
);
