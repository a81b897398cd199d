/** The steps of an account in which the client has a part. The back-end has more. */
export const ActiveStepEnum = {
  termsAndConditions: 21,
  truNarrativeVerification: 27,
  sumSubVerification: 37,
} as const;

/** The state of a step that waits for the player. */
export const WAITING_FOR_CLIENT = 5;
/** The states in which a step waits for others: the player has answered, a service decides, the partner reads that. */
export const WAITING_FOR_OTHERS: readonly unknown[] = [6, 7, 8];
