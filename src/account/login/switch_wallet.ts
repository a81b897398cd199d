import { asId, asMap, asText } from '@/core/json';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { now } from '@/core/time/now';
import type { CurrentLogin } from './current_login';

const SESSION_GONE = '1006';

/**
 * Goes over to the player's account in another currency, which `request` asks for: it has a login of its own. An error
 * is for the caller to show.
 */
export async function switchWallet(
  orbel: Orbel,
  current: CurrentLogin,
  request: OrbelRequest,
): Promise<CustomOrbelAnswer> {
  const userId = current.login?.userId;
  const setSwitching = (isSwitching: boolean) => {
    current.isSwitching = isSwitching;
    current.notifyListeners();
  };
  setSwitching(true);
  const answer = await askOrbel(orbel, request);
  const { Token, UserId, ParentCurrency } = asMap(answer.data.details);
  // Another player may be there by now.
  if (!current.login || current.login.userId !== userId) return answer;
  if (answer.error || !asText(Token) || !asId(UserId)) {
    setSwitching(false);
    if (answer.errorCode === SESSION_GONE) current.leave({ reason: 'expiredInUse' });
    return answer;
  }
  const own = {
    authToken: asText(Token),
    userId: asId(UserId),
    parentCurrency: asText(ParentCurrency),
    currency: '',
  };
  current.closeStandingSession();
  current.enter({ ...current.login, ...own, jweToken: '', since: now() }, 'switch');
  return answer;
}
