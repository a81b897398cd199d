import { CMSConfig } from '@/core/config/cms_config';
import { LanguageSystem } from '@/core/language/language_system';
import { parseUrl } from '@/platform/open_link';
import { ChatSettings } from './live_chat_settings';

export interface ChatVisitor {
  id: string;
  firstName: string;
  lastName: string;
  name: string;
  email: string;
  phone: string;
}

export interface LiveChat {
  url: string;
  /** The service's page may not stand in a frame. */
  isOutside?: boolean;
  /** For a service that is only a script: what the page that runs it has to know. */
  script?: ChatScript;
}

interface ChatScript {
  service: 'intercom' | 'zendesk' | 'freshDesk' | 'zohoSalesIQ';
  /** The key by which the service knows the partner. */
  id: string;
  token?: string;
  server?: string;
}

/** The page in which `public/chat.js` runs the services that are only a script. */
export const scriptPage = (): URL => new URL(import.meta.env.VITE_CHAT_PAGE || '/chat.html', location.origin);

const withScript = (script: ChatScript): LiveChat | null =>
  script.id ? { url: scriptPage().href, script } : null;

/** What the page for scripts is told to open the messenger for `visitor`. */
export function openingOf(script: ChatScript, { id, name, email }: ChatVisitor) {
  const language = LanguageSystem.getLangCode('short');
  const user = script.service !== 'zendesk' && { id, name, email };
  return { type: 'open', language, ...script, ...(user && { user }) };
}

const freshDesk = (): LiveChat | null => {
  const { widgetUuid: id, token, host: server } = ChatSettings.liveChatFreshdesk ?? {};
  return id && token && server ? withScript({ service: 'freshDesk', id, token, server }) : null;
};

const withQuery = (address: string, query: Record<string, string | number>): string =>
  `${address}?${new URLSearchParams(Object.entries(query).map(([key, value]) => [key, String(value)]))}`;

/** The chat page of each service. Their scripts never run in the client itself: they could read every token there. */
const PAGES: Partial<Record<string, (visitor: ChatVisitor, conversation: string) => LiveChat | null>> = {
  comm100: () => (ChatSettings.livechatComm100Url ? { url: ChatSettings.livechatComm100Url } : null),

  customChat: () => ({ url: ChatSettings.liveChatCustomChat.href }),

  // Without the name of a talk, the service goes on with the last one on this device, whoever held it.
  crisp(_, conversation) {
    const id = ChatSettings.crispLiveChatWebsiteId;
    const query = { website_id: id, token_id: conversation };
    return id ? { url: withQuery('https://go.crisp.chat/chat/embed/', query) } : null;
  },

  hoory(_, conversation) {
    const { baseUrl, token } = ChatSettings.liveChatHoory;
    const locale = LanguageSystem.getLangCode('short');
    const query = { website_token: token, showUnreadBubble: 0, conversation, locale };
    return baseUrl && token ? { url: withQuery(`${baseUrl}/widget`, query) } : null;
  },

  liveAgent({ phone, email, firstName, lastName }) {
    const { src, buttonId, buttonIdsByLanguage } = ChatSettings.liveChatLiveAgent;
    const script = parseUrl(src);
    if (!script) return null;
    const folders = script.pathname.split('/').filter(Boolean);
    const end = folders.indexOf('scripts') + 1 || folders.length;
    const path = [...folders.slice(0, end), 'inline_chat.php'].join('/');
    const cwid = buttonIdsByLanguage[LanguageSystem.getLangCode('long')] ?? buttonId;
    const query = { phone, email, firstName, lastName, cwid };
    return { url: withQuery(`${script.origin}/${path}`, query), isOutside: true };
  },

  liveChatInc({ firstName, email }) {
    const { license, group, groupByLanguage } = ChatSettings.liveChatInc;
    if (license === null) return null;
    const groups = groupByLanguage[LanguageSystem.getLangCode('short')] ?? group;
    return {
      url: withQuery(`https://secure.livechatinc.com/licence/${license}/v2/open_chat.cgi`, {
        ...(groups !== null && { groups }),
        webview_widget: 1,
        native_platform: 'android',
        // The service wants a sign in the place of what isn't known.
        name: firstName || '*',
        email: email || '*',
      }),
    };
  },

  tawkTo({ name, email }) {
    // Partners write the address with escaped slashes.
    const path = parseUrl(ChatSettings.liveChatTawkTo.src.replaceAll('\\/', '/'))?.pathname.slice(1);
    return path ? { url: withQuery(`https://tawk.to/chat/${path}`, { name, email }) } : null;
  },

  intercom: () => withScript({ service: 'intercom', id: ChatSettings.liveChatIntercom.appId.trim() }),
  zendesk: () => withScript({ service: 'zendesk', id: ChatSettings.liveChatZendesk.key }),
  zohoSalesIQ: () => withScript({ service: 'zohoSalesIQ', id: ChatSettings.liveChatZohoSalesIQ.appKey }),
  freshDesk,
  freshDeskAndroid: freshDesk,
};

/** Whether the client names the talk, by a name that nobody can guess. The other services name it themselves. */
export const isTalkNamedHere = (): boolean => ChatSettings.liveChatType === 'crisp';

/** The partner's help chat; null where there is none that can be shown. */
export function findLiveChat(visitor: ChatVisitor, conversation: string): LiveChat | null {
  const { liveChatType } = ChatSettings;
  const chat =
    CMSConfig.isLiveChatEnabled && liveChatType ? PAGES[liveChatType]?.(visitor, conversation) : null;
  return chat && parseUrl(chat.url) ? chat : null;
}

const NOBODY: ChatVisitor = { id: '', firstName: '', lastName: '', name: '', email: '', phone: '' };

/** Whether there is a help chat for a button to open. */
export const hasLiveChat = (): boolean => findLiveChat(NOBODY, '') !== null;
