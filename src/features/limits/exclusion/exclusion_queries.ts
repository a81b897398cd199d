import type { OrbelRequest } from '@/core/orbel/queries';
import type { FormData } from '@/forms/engine/form_element';

/** The ways in which players shut themselves out, as the back-end numbers them. */
export const ExcType = { timeOut: 1, selfExclusion: 2, accountClosure: 5, bettingBlock: 6 } as const;
export type ExcType = (typeof ExcType)[keyof typeof ExcType];

/** A closed account stays closed. The back-end accepts no reason in the player's own words for that. */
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
