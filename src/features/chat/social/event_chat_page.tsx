/*
 * Shows the chat of one game. `ForPlayers` wraps the chat alone, so the app bar stays outside of
 * it, and the game's id reaches the framed page under the name `matchId`.
 */
import { useTr } from '@/components/use_tr';
import { ForPlayers } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { SocialChat } from './social_chat';

/** What players say about one game. */
export function EventChatPage({ gameId }: { gameId: number }) {
  const title = useTr()('EVENT_CHAT.APP_BAR.TITLE');
  return (
    <Page isFilled appBar={<MainAppBar title={title} />}>
      <ForPlayers>
        <SocialChat title={title} chat="eventChat" params={{ matchId: gameId }} />
      </ForPlayers>
    </Page>
  );
}
