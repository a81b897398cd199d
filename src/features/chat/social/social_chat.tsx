import { keptLogin } from '@/account/kept_login';
import { Frame } from '@/components/frame/frame';
import { Config } from '@/core/config/config';
import { asMap, asText, type JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { MainNavigator } from '@/navigation/main_navigator';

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

/** Beside this site, unless the build names another host. */
const host = (): string => import.meta.env.VITE_SOCIAL_CHAT || `${location.protocol}//chat.${location.host}`;

/** Players among themselves. The page asks who is there, and only its own origin is told. */
export function SocialChat({ title, chat, params }: SocialChatProps) {
  const hear = (message: unknown, answer: (data: unknown) => void) => {
    const { type, name, frameData } = asMap(message);
    if (type === 'social-iframe-initiated') {
      const player = {
        authToken: keptLogin.read()?.jweToken ?? '',
        language: LanguageSystem.getLangCode('short'),
        partnerId: Config.PARTNER_ID,
      };
      answer({ type: `social-iframe-${chat}Init`, data: { ...player, ...params } });
    } else if (name === 'messenger') {
      const { chatId, defaultView } = asMap(frameData);
      void MainNavigator.pushFullscreen('MessengerPage', {
        chatId: asText(chatId),
        defaultView: asText(defaultView),
      });
    }
  };
  return <Frame title={title} url={host() + PAGES[chat]} onMessage={hear} />;
}
