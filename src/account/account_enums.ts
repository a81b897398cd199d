/** The steps at which an account can stand that the client has a part in. The back-end has more. */
export const ActiveStepEnum = {
  termsAndConditions: 21,
  truNarrativeVerification: 27,
  sumSubVerification: 37,
} as const;

/** How far a step has come: it waits for the player. */
export const WAITING_FOR_CLIENT = 5;
