import { keptLogin } from '@/account/login/kept_login';
import { Kept } from '@/components/common/kept';
import { Frame } from '@/components/frame/frame';
import { WaitingFrame } from '@/components/frame/waiting_frame';
import { useNotifier, useProviderItself } from '@/components/use_provider';
import { Config } from '@/core/config/config';
import { asMap, asText, type JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { accountId } from '@/core/player';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { MainNavigator } from '@/navigation/main_navigator';
import { ChatToken } from './chat_token';

const PAGES = {
  commonChat: '/iframeV2/commonChat',
  messenger: '/iframe/messenger',
  eventChat: '/iframe/eventChat',
} as const;

interface SocialChatProps {
  title: string;
  chat: keyof typeof PAGES;
  /** What the page has to know beside the player. */
  params: JsonMap;
}

/**
 * The host of a chat: beside this site, unless the build names another. Private talks and those about a match can
 * lie on a second one.
 */
function hostOf(chat: keyof typeof PAGES): string {
  const main = import.meta.env.VITE_SOCIAL_CHAT || `${location.protocol}//chat.${location.host}`;
  return chat === 'commonChat' ? main : import.meta.env.VITE_SOCIAL_CHAT_PRIVATE || main;
}

/** A chat among players. Its page asks who is there, and only its own origin is told. */
export function SocialChat(props: SocialChatProps) {
  const token = useProviderItself(ChatToken);
  const account = useNotifier(accountId, ({ value }) => value);
  // Only a remembered login has a token, and only for the account that it began with.
  const kept = keptLogin.read()?.jweToken;
  if (kept) return <ChatFrame key={account} {...props} authToken={kept} />;
  return (
    <Kept answer={token} skeleton={<WaitingFrame />}>
      {(authToken) => <ChatFrame key={account} {...props} authToken={authToken} />}
    </Kept>
  );
}

function ChatFrame({ title, chat, params, authToken }: SocialChatProps & { authToken: string }) {
  const hear = (message: unknown, answer: (data: unknown) => void) => {
    const { type, name, frameData } = asMap(message);
    if (type === 'social-iframe-initiated') {
      const player = {
        authToken,
        language: LanguageSystem.getLangCode('short'),
        partnerId: Config.partnerId,
      };
      answer({ type: `social-iframe-${chat}Init`, data: { ...player, ...params } });
    } else if (name === 'messenger') {
      const { chatId, defaultView } = asMap(frameData);
      void MainNavigator.pushFullscreen('MessengerPage', {
        chatId: asText(chatId),
        defaultView: asText(defaultView),
      });
    } else openFromFrame(message);
  };
  return <Frame title={title} url={hostOf(chat) + PAGES[chat]} onMessage={hear} />;
}
