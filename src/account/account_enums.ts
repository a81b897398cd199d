/** The verification step at which an account stands. */
export const ActiveStepEnum = {
  emailVerification: 1,
  phoneVerification: 2,
  addressVerification: 3,
  tsupisVerification: 4,
  skypeVerification: 5,
  depositVerification: 6,
  documentVerification: 7,
  ekengVerification: 8,
  adult: 20,
  termsAndConditions: 21,
  riskManagementReview: 22,
  gbgDocumentVerification: 23,
  legigameDocumentVerification: 24,
  pepStatus: 25,
  skksClientVerification: 26,
  truNarrativeVerification: 27,
  legigameIdDocVerification: 28,
  legigameAddressDocVerification: 29,
  legigameBankDocVerification: 30,
  italyDataVerification: 31,
  blackListVerification: 32,
  truNarrativeAutoIdentification: 33,
  providerDocumentVerification: 34,
  kycaIdVerification: 35,
  idfyVerification: 36,
  sumSubVerification: 37,
} as const;
export type ActiveStepEnum = (typeof ActiveStepEnum)[keyof typeof ActiveStepEnum];

export const ActiveStepStateEnum = {
  created: 0,
  error: 3,
  expired: 4,
  waitingClient: 5,
  clientResponded: 6,
  waitingProvider: 7,
  providerResponded: 8,
  verified: 10,
} as const;
export type ActiveStepStateEnum = (typeof ActiveStepStateEnum)[keyof typeof ActiveStepStateEnum];
