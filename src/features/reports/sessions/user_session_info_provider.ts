/*
 * Fetches the sums of the current session with one fixed request and reads them as numbers.
 * KeptAnswer does the work.
 */
import { asMap, asNumber } from '@/core/json';
import { locator } from '@/core/locator';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';

/** In the currency of the session. */
interface SessionInfoModel {
  startBalance: number;
  totalStake: number;
  profit: number;
}

const getSessionInfo: OrbelRequest = {
  command: 'get_client_current_session_info',
  params: {},
  rid: 'USER_GET_SESSION_INFO',
};

/**
 * Adds nothing to its base: it gives the locator and Provide a type to find this answer by. The
 * request and the reader come with the registration below.
 */
export class UserSessionInfoProvider extends KeptAnswer<SessionInfoModel> {}

locator.register(
  UserSessionInfoProvider,
  () =>
    new UserSessionInfoProvider(OrbelSocket, getSessionInfo, ({ details }) => {
      // Without asMap, a reply that has no details would throw as it is taken apart.
      const { StartBalance, TotalStake, Profit } = asMap(details);
      return {
        startBalance: asNumber(StartBalance),
        totalStake: asNumber(TotalStake),
        profit: asNumber(Profit),
      };
    }),
  'page',
);
