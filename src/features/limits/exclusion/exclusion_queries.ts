import type { OrbelRequest } from '@/core/orbel/queries';
import type { FormData } from '@/forms/engine/form_element';

/** What players shut themselves out of, as the back-end numbers it. */
export const ExcType = { timeOut: 1, selfExclusion: 2, accountClosure: 5, bettingBlock: 6 } as const;
export type ExcType = (typeof ExcType)[keyof typeof ExcType];

/** Nobody comes back to a closed account. The back-end takes no text of the player's with it. */
const CLOSED_YEARS = 100;

export const setUserExclusion = (excType: ExcType, data: FormData): OrbelRequest => ({
  command: 'set_client_self_exclusion',
  params: {
    ...data,
    exc_type: excType,
    ...(excType === ExcType.accountClosure && { years: CLOSED_YEARS, reason_text: undefined }),
  },
  rid: 'USER_SET_LIMITS',
});
