import { ActiveStepEnum, WAITING_FOR_CLIENT, WAITING_FOR_OTHERS } from '@/account/account_enums';
import type { UserModel } from '@/account/user_model';
import { anInt, asMap, asText } from '@/core/json';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';

/** Whether the back-end wants the player to go through the service's own check. */
export const isSumSubAwaited = ({ activeStep, record }: UserModel): boolean =>
  activeStep === ActiveStepEnum.sumSubVerification && anInt(record.active_step_state) === WAITING_FOR_CLIENT;

/** Whether a service is looking at what the player has sent it. */
export const isInReview = ({ activeStep, record }: UserModel): boolean =>
  (activeStep === ActiveStepEnum.sumSubVerification ||
    activeStep === ActiveStepEnum.truNarrativeVerification) &&
  WAITING_FOR_OTHERS.includes(anInt(record.active_step_state));

/** Its message is what the back-end says. */
export class NoTokenError extends Error {}

/** Gets the token that lets the player in at the service, for a while. */
export async function getSumSubAccessToken(orbel: Orbel): Promise<string> {
  const { error, errorText, data } = await askOrbel(orbel, {
    command: 'get_sum_sub_access_token',
    params: {},
    rid: 'GET_SUM_SUB_ACCESS_TOKEN',
  });
  const token = asText(asMap(data.details).AccessToken);
  if (error || !token) throw new NoTokenError(errorText);
  return token;
}
