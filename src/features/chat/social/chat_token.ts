import { asMap, asText } from '@/core/json';
import { locator } from '@/core/locator';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';

/** The token by which the chats among players know who writes. In memory only, and anew for each account. */
export class ChatToken extends KeptAnswer<string> {}

const request = {
  command: 'get_jwe_info',
  params: { token_type: 'JWT', alg: 'HS256' },
  rid: 'GET_JWE_INFO',
};

locator.register(
  ChatToken,
  () => new ChatToken(OrbelSocket, request, ({ details }) => asText(asMap(details).jwe) || null),
  'player',
);
