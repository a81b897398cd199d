import { asMap, asText, type JsonMap, parseJson } from '@/core/json';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = `${OF_PLAYER}chat_conversation`;
const PREFIX = 'chatwoot-widget:';

const all = () => Store.get<Record<string, string>>(KEY, {});

/** The tokens by which later visits go on with the same talk. They are the player's own, and go with them. */
export const conversation = {
  read: (userId: string): string => all()[userId || 'guest'] ?? '',
  /** The player's other accounts have talks of their own. */
  write: (userId: string, token: string): void => Store.set(KEY, { ...all(), [userId || 'guest']: token }),
  /** Names a talk, for services that want it named. At random: whoever knew the name could read the talk. */
  begin(userId: string): string {
    const token = Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join(
      '',
    );
    conversation.write(userId, token);
    return token;
  },
};

function readEvent(data: unknown): JsonMap {
  if (typeof data !== 'string' || !data.startsWith(PREFIX)) return {};
  return asMap(parseJson(data.slice(PREFIX.length)));
}

/** The token that the help page gives once it is there; null for all else that it says. */
export function readLoaded(data: unknown): string | null {
  const { event, config } = readEvent(data);
  return event === 'loaded' ? asText(asMap(config).authToken) : null;
}

export const configSet = (locale: string): string =>
  PREFIX + JSON.stringify({ event: 'config-set', locale, darkMode: 'auto' });
