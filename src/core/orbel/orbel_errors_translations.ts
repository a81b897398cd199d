/*
 * Turns the codes and names by which the back-end reports errors into text keys, and those keys
 * into the words that players see. Two text lists are parsed on first use into a map from code or
 * name to key, and separately into one from name to number; both are then kept. `errorText` starts
 * from a key that has already been found. It goes back through the table to learn which group of
 * codes the key belongs to, and then translates it, replaces it by a more fitting text, or fills
 * in the limits of a stake.
 */
import { toTextKey } from '@/values/text';
import { asMap, asNumber, type JsonMap } from '../json';
import { isPageFromRight, tr } from '../language/tr';
import { person } from '../player';
import { moneyText } from '../session/session_currency';
import { DEFAULT_ERROR } from './error_keys';

/** Code, error name and, where the back-end misspells or reuses a name, the name that its text goes by. */
const NAMES = `
- InvalidClientDocuments IncorrectInvalidClientDocuments
- ClientBetStakeLimitError ClientBetStakeRangeLimitError
- ClientRestrictedForActionDeposit
- ClientRestrictedForActionWithdraw
- ClientRestrictedForActionLogin
- ClientRestrictedForActionBet
- ClientRestrictedForActionIncreaseLimit
- CounterOfferUnavailableForCompetition
- MaxWeeklyDepositAmount
- MaxMonthlyDepositAmount
- MaxDailyDepositAmount
1000 InternalError
1001 ClientNotFound
1002 InvalidUsernamePassword
1003 UserBlocked
1004 PartnerApiUserDismissed
1005 IncorrectOldPassword
1021 PasswordShouldBeDifferent
1118 DuplicateLogin
1119 DuplicateEmail
1120 DuplicateNickName
1121 DuplicateRootNode
1122 DuplicatePersonalId
1123 DuplicateDocNumber
1124 AmountRangeDoesNotValidRange
1125 BetTypeError
1126 BetNotFoundError
1127 DuplicatePhone
1800 BetSelectionChanged
2000 AccountNotFound
2001 ArgumentError
2002 BetshopNotFound
2003 BetStateError
2004 CanNotDeleteNodeWithChildren
2005 CashDeskNotFound
2006 CashDeskNotRegistered
2007 CurrencyMismatch
2008 ClientExcluded
2009 ClientLocked
2011 DbEntityValidationException
2012 DbUpdateConcurrencyException
2013 DocumentAlreadyInitialized
2014 DocumentInvalidAction
2015 DocumentNotInitialized
2016 DocumentNotFound
2017 DocumentTypeError
2018 EmailShouldNotBeEmpty
2020 FirstNameShouldNotBeEmpty
2021 GameAlreadyExisits GameAlreadyExists
2022 GameNotExist
2023 IncorrectRequest
2024 InvalidEmail
2025 InvalidFilter
2026 InvalidNodeId
2027 InvalidTreeId
2028 InvalidPaymentSystem
2029 InputValuesMismatch
2030 IsLiveFlagMismatch
2031 LastNameShouldNotBeEmpty
2032 MatchAccessError
2033 MarketSuspended
2034 MatchNotFound
2035 MatchStateNotFound
2036 MatchSuspended
2037 MaxDailyBetAmountError
2038 MaxSingleBetAmountError
2039 MinDepositRequestSum
2040 MaxWithdrawalRequestsCount
2041 MaxWithdrawalRequestSum
2042 MarketTypeGroupNotFound
2043 MinWithdrawalRequestSum
2044 NodeWithGivenTypeAndSequenceAlreadyExists
2045 NoRootNodeInSportResultTemplate
2046 NotAllowed
2047 NotAuthorized
2048 WrongRegion
2049 NickNameAlreadySet
2050 OneMarketTypeGroup
2051 PartnerApiAccNotActivated
2052 PartnerApiClientBalanceError
2053 PartnerApiClientLimitError
2054 PartnerApiEmptyMethod
2055 PartnerApiEmptyRequestBody
2056 PartnerApiMaxAllowableLimit
2057 PartnerApiMinAllowableLimit
2058 PartnerApiPassTokenError
2059 PartnerApiTimeStampExpired
2060 PartnerApiTokenExpired
2061 PartnerApiUserBlocked
2062 PartnerApiWrongHash
2063 PartnerApiWrongLoginEmail
2064 PartnerApiWrongAccess
2065 PartnerNotFound
2066 PartnerCommercialFeeNotFound
2067 PartnerApiSpecific
2068 PermissionNotFound
2069 RegionNotFound
2070 RequestNotAllowed
2071 RequestStateError
2072 ResetCodeExpaired ResetCodeExpired
2073 RoleNotFound
2074 SamePasswordAndLogin
2075 SelectionNotFound
2076 SelectionsCountMismatch
2077 SelectionSuspended
2078 SportMismatch
2079 ShiftDoesNotExists
2080 SportNotSupported
2081 TeamAlreadyExists
2082 TransactionAlreadyExists
2083 TransactionAlreadyOpen
2085 TranslationAlreadyExists
2086 TranslationNotFound
2088 UserPasswordMustBeLonger
2089 UserPasswordRegExpNotValid
2090 OperationAlreadyProcessed
2091 PasswordExpired
2092 UserWasNotFound
2093 UserNameAlreadyExist
2094 MatchStartTimeHasPassed
2095 WithdrawalRequestDocumentNotFound
2097 WrongClassifierGrouopId WrongClassifierGroupId
2098 WrongCurrencyCode
2099 WrongInputParameters
2400 TransactionAmountError
2403 PendingWithdrawalRequests
2404 CashOutNotAllowed
2405 BonusNotFound
2406 PartnerBonusNotFound
2407 ClientHasActiveBonus
2408 InvalidClientVerificationStep
2409 PartnerSettingNotAllowThisTypeOfSelfExclusion
2410 InvalidSelfExclusionType
2411 InvalidClientLimitType
2412 InvalidClientBonus
2413 ClientRestrictedForAction
2414 SelectionSinglesOnly
2415 PartnerNotSupportedTestClient
2416 PartnerNotUsingLoyaltyProgram
2417 PointExchangeRangeExceed
2418 ClientNotUsingLoyaltyProgram
2419 PartnerLimitAmountExceed
2420 ClientHasAcceptedBonus
2421 PartnerApiError
2422 TeamNotFound
2423 InvalidClientVerificationStepState
2424 PartnerSportsBookCurrencySetting
2425 ClientBetMinStakeLimitError
2426 MaxDepositRequestSum
2427 EmailWrongHash
2428 ClientAlreadySelfExcluded
2429 TransactionAmountExceedsFrozenMoney
2430 WrongHash
2431 PartnerMismatch
2432 MatchNotVisible
2433 LoyaltyLevelNotFount
2434 MaxWithdrawalAmount
2435 InvalidShopItem
2436 SelectionSuspendedBeforeStartTime
2437 BonusNotAllowedForVidazazi
2438 LockTimeout
2439 InvalidClaimOptionTemplate
2440 PartialCashOutAmountError
2441 ClientLimitChangePeriod
2442 PlayerNotAllowedToRegisterOnWebsite
2443 NotEnoughPoint
2444 PartnerBonusMarkedDeleted
2445 BonusEngineError
2446 MaxDepositAmount
2447 ClientExcludedNotAllowedRange
2448 CashOutNotAllowedMaximumOdd
2449 MarketNotVisible
2450 BonusCanNotBeAccepted BonusCannotBeAccepted
2451 RequiredFieldsMissing
2452 CounterOfferNotAvailable
2453 ObjectNotFound
2454 InvalidDepositWithDrawBetshop
2455 OperationInProgress
2456 EmailTypeNotFound
2457 CaptchaRequired
2458 OperationRestrictedForCurrency
2459 ClientAgeRestriction
2460 CounterOfferWrongPrice
2461 CounterOfferUnavailableForMarketType
2462 ClientVerificationStepExpired
2463 MessageNotFound
2464 NotSeparateWalletForPartner
2465 CashDeskIsBlocked
2466 BetSelectionsCanNotBeNullOrEmpty
2467 NotAllowedLicenseSelfExcluded
2468 AmountChanged
2469 InvalidPromoCode
2470 PartnerNotSupportSMS
2471 PromoCodeAlreadyApplied
2472 ConfirmationCodeCannotBeEmpty
2473 PhoneNumberCannotBeEmpty
2474 InvalidVerificationCode
2475 CounterOfferMinAmountError
2476 CodeExpired
2477 FreeBetTokenUsed
2478 SelectionMultipleCount
2479 ModelErrors
2480 InvalidSwiftCode
2481 CodeAlreadyUsed
2482 PhoneNumberOrContentAreInvalid
2483 PhoneNumberIsBlackListed
2484 DuplicateIBAN
2485 CounterOfferUnavailable
2486 DuplicateRFID
2487 CounterOfferUnavailableForSport
2488 NotallowedPasswordContainsName NotAllowedPasswordContainsName
2489 TerminalTicketAlreadyPaid
2490 TerminalTicketNotFound
2491 LinkedMatches
2492 CounterOfferError
2493 InvalidIPAddress
2494 MatchNotBooked
2495 ClientHasNoAccessToBonus
2496 RestrictedIPAddress
2497 MaxWeeklyBetAmountError
2498 PartnerRestrictedCountry
2499 MaxMonthlyBetAmountError
2500 ReportNotFound
2501 InvalidRelatedPartner
2502 CashDeskIsDeleted
2503 BirthDateRequired
2504 InvalidSwitchingType
2505 DateRangeNotValid
2506 LimitChangeRequestAlreadyExists
2507 LimitByPeriodError
2508 PersonalIdRequired
2509 BetAmountError
2510 BetValidationError
2511 MaxYearlyBetAmountError
2512 PartnerBlocked
2513 TwoFactorAuthenticationIsNotEnabled
2514 InvalidDeviceFingerprint
2515 InvalidDevice
2516 InvalidClientTwoFactorAuthenticationCode
2517 ClientNotVerified
2518 MatchNotFinished
2519 EachWayIsNotAvailable
2520 WrongCombination
2521 BetAlreadyCalculated
2522 InvalidClientVerificationArgs
2523 InvalidClientVerificationStepCode
2524 PlayerAlreadyHasAccountInTheSameLicensePartner
2525 ClientVerificationFailed
2526 InvalidParameters
2527 ClientWalletDoesNotExist
2528 ImageDataNotFound
2529 VidazAziNotAvailable
2530 PasswordHasBeenUsedPreviously
2531 PriceWasChanged
2532 PasswordConfirmationError
2533 ClientMustBeVerifiedToAccessBonus
2534 PhoneNumberIsNotSet
2535 SMSProviderError
2536 RegularExpressionNotmatching
2537 LimitChangeRequestAlreadyProcessed
2538 WithdrawalNotAllowedUnplayedAmount
2539 MarketTypeNotAvailableforBetBuilder MarketTypeNotAvailableForBetBuilder
2540 BetGiftNotFound
2541 NotallowedPasswordContainsEmail NotAllowedPasswordContainsEmail
2542 ImageDownloadFailed
2543 InvalidBirthDate
2544 NotAllowedPasswordContainsUserName
2545 ClientVerificationStepNotFound
2546 PartnerApiConfigurationIsMissing
2547 MaxWithdrawalAmountPerDay
2548 MarginIsMissing
2549 InvalidPhoneNumber
2550 LoginFreezed
2551 ImageNotFound
2552 PartnerBonusNotInValidPeriod
2553 IbanCheckDigitNotCorrect
2554 PartnerDoesNotSupportReferAFriend
2555 NotEnoughBets
2556 MinCashoutAmount
2557 EmptySystemCombinationBet
2558 InvalidReferenceCode
2559 ReferenceCodeAlreadyExists
2560 BetGiftAlreadyUsed
2561 InvalidBonusState
2562 ADMAccountDoesntExist
2563 BetGiftAlreadyReturnedToSender
2564 NotAllowedForbiddenByArjel
2565 ADMOperationTempNotAvailable
2566 ADMAccountAlreadyExists
2567 ADMDistrictNotValid
2569 ADMNotallowedAccountClosed ADMNotAllowedAccountClosed
2570 ADMNotallowedAccountInactive ADMNotAllowedAccountInactive
2571 ADMNotallowedAccountSuspended ADMNotAllowedAccountSuspended
2572 ADMNotallowedAccountBlocked ADMNotAllowedAccountBlocked
2573 ADMNotallowedAccountExluded ADMNotAllowedAccountExcluded
2574 ADMAccountAlreadyOpened
2575 InvalidStatusChangeReason
2576 ADMMovementAlreadyCanceled
2577 ADMNotAuthorized
2578 ADMPersonIsDied
2579 ADMPersonUnderAge
2580 ADMTaxCodeNotValid
2581 ADMDataNotValid
2582 ADMWrongEmail
2583 ADMRequestStillBeingProcessed
2584 ADMTransactionIdAlreadyProcessed
2585 ADMInvalidUsernameToken
2586 ADMGenericError
2587 ADMMessageDisabled
2588 ADMTransmittingLicenseNotIdentified
2589 ADMSubjectAlreadyHoldsAccount
2590 ADMLimitTypeDosentExist ADMLimitTypeDoesntExist
2591 ADMInconsistentLimitAmounts
2592 ADMUnidentifiedPerson
2593 ADMAmountNotPositve
2594 ADMBalanceNotEnough
2595 ADMBonusBalanceNotEnough
2596 ADMMovementAmountSumIsMoreThanBalance
2597 ADMBonusAmountGreaterThanBalanceAmount
2598 ADMInvalidBonusDetailAndBonusBalance
2599 ADMCancelNotAllowedSpecAmountGreaterThanMovamount
2600 ADMCancelNotAllowedTimeExpired
2601 ADMDataNotavailable ADMDataNotAvailable
2602 ADMDataNotValidUseIntegrazioneApertura
2603 ADMBalanceDataNotValid
2604 ADMLimitationAreNotPresent
2605 ADMAccountHasToInUndefExclusion
2606 ADMReactivationAlreadyInProgress
2607 ADMAccountHasToBeExcludedSomeMonths
2608 ADMExclusionisAlreadyInProgress ADMExclusionIsAlreadyInProgress
2609 ADMLoginEqualToThePrevious
2610 ADMEmailEqualToThePrevious
2611 NotEnoughDeposits
2612 DNSRequestFailed
2613 BetSelectionsTeamCombinationError
3000 WrongLoginAttempts
3001 NotSupportedCurrency
3002 WrongOldPassword
3003 WrongTransactionId
3004 InvalidToken
3005 TokenAlreadyExists
3006 InvalidPaymentSystemOperation
3007 InvalidPaymentSystemCommission
3008 ImageUploadFailed
3009 IncorrectClientRequest
3011 IsNotAnImage
3012 CantCreateDirectory
3013 InvalidAgent
3014 InvalidAgentSystem
3015 NegativeAmount
3016 WrongAgentGroup
3017 WrongAgentGroupValue
3018 InvalidAgentGroupItem
3019 BetSelectionsTeamCombinationError
3020 UnresolvedSymbolInPersonalInfo
3021 IbanNotFound
3022 BetAlreadyPaid
3023 IbanContainsIllegalChars
3024 BetPayMaximumPeriodDaysError
3025 PartnerLimitError
3026 ReferenceCodeGenerationNotAllowedForAffiliateClient
3027 MinBalanceErrorForLoyaltyPointExchange
3028 OccupationFieldIsMissing
3029 SalaryRangeFieldIsMissing
3030 RequestTypeError
3031 PromoCodeNotallowedAffilateId
3032 OasisServiceConnectError
3033 PromoCodeNotallowedPlayerCategory
3034 BetGiftMinOddError
3035 RegistrationWithReferenceNotAllowedForAffiliateClient
3036 PromoCodeNotallowedPlayerCurrency
3037 PromoCodeInvalidDepositCount
3038 ClientBelongsToAnotherAgent
3039 PromoCodeInvalidLastDepositTime
3040 PromoCodeInvalidLastCasinoBetTime
3041 SystemCombinationsMaxWinPerCombinationExceeded
3042 SystemCombinationsMaxSizeExceeded
3043 DublicateDocumentName
3044 InvalidPersonalInfo
3045 CPRIsNotRegistered
3046 InvalidImageTypeId
3047 BoostBonusMaxAmountExceeded
3048 InvalidInput
3049 IncorrectClientInfo
3050 NotAllowedLicenseCRUKSRestricted
3051 IBANCheckServiceError
3052 CRUKSCheckServiceError
3053 InvalidPartner
3054 PromoCodeMinBalanceRestriction
3096 ClientRestrictedForActionClaimBonus`;

/** Codes whose texts stand elsewhere. */
const KEYS = `
1 ORBEL_CODES_ERRORS.BAD_REQUEST
2 ORBEL_CODES_ERRORS.INVALID_COMMAND
3 ORBEL_CODES_ERRORS.SERVICE_UNAVAILABLE
5 ORBEL_CODES_ERRORS.SESSION_NOT_FOUND
6 ORBEL_CODES_ERRORS.SUBSCRIPTION_NOT_FOUND
7 ORBEL_CODES_ERRORS.NOT_SUBSCRIBED
10 ORBEL_CODES_ERRORS.INVALID_LEVEL
11 ORBEL_CODES_ERRORS.INVALID_FIELD
12 ORBEL_CODES_ERRORS.INVALID_CREDENTIALS
13 ORBEL_CODES_ERRORS.INVALID_TREE_MODE
14 ORBEL_CODES_ERRORS.QUERY_SYNTAX_IS_INVALID
15 ORBEL_CODES_ERRORS.INVALID_REGULAR_EXPRESSION
16 ORBEL_CODES_ERRORS.INVALID_SOURCE
17 ORBEL_CODES_ERRORS.UNSUPPORTED_FORMAT_EXCEPTION
18 ORBEL_CODES_ERRORS.FILE_SIZE_EXCEPTION
20 ORBEL_CODES_ERRORS.INSUFFICIENT_BALANCE
21 ORBEL_CODES_ERRORS.OPERATION_NOT_ALLOWED
22 ORBEL_CODES_ERRORS.LIMIT_REACHED
23 ORBEL_CODES_ERRORS.TEMPORARY_UNAVAILABLE
24 ORBEL_CODES_ERRORS.ABUSIVE_CONTENT
25 ORBEL_CODES_ERRORS.BIRTH_DATE_SHOULD_BE_PROVIDED
26 ORBEL_CODES_ERRORS.INVALID_PROMO_CODE
27 ORBEL_CODES_ERRORS.RECAPTCHA_VERIFICATION_NEEDED
28 ORBEL_CODES_ERRORS.TOKEN_HAS_EXPIRED
29 ORBEL_CODES_ERRORS.RECAPTCHA_HAS_NOT_VERIFIED
30 ORBEL_CODES_ERRORS.GEO_RESTRICTED
31 ORBEL_CODES_ERRORS.HCAPTCHA_HAS_NOT_VERIFIED
50 ORBEL_CODES_ERRORS.PAYMENT_SERVICES_IS_UNAVAILABLE
99 ORBEL_CODES_ERRORS.NO_RESPONSE_FROM_DRONE
301 ORBEL_CODES_ERRORS.MOVED_PERMANENTLY
409 ORBEL_ERRORS_TOURNAMENT_JOIN_NOT_VERIFIED
1013 ORBEL_ERRORS.TOURNAMENT_PLAYER_ALREADY_EXISTS
1023 BET_ERRORS.NOT_VERIFIED_VIA_EMAIL
1031 ORBEL_ERRORS_TOURNAMENT_JOIN_NOT_VERIFIED
1070 ORBEL_ERRORS.SWITCH_TO_NVT
1099 BET_ERRORS.FORK_EXCEPTION
1100 BET_ERRORS.GAME_STARTED
1102 BET_ERRORS.GAME_START_TIME_PAST
1103 BET_ERRORS.BET_EDITING_TIME_PAST
1104 BET_ERRORS.BET_PAYED
1105 BET_ERRORS.BET_STATUS_NOT_FIXED
1106 BET_ERRORS.BET_LOSE
1107 BET_ERRORS.BET_IS_ONLINE
1108 BET_ERRORS.WRONG_VALUE_FOR_COEFFICIENT
1109 BET_ERRORS.WRONG_VALUE_FOR_AMOUNT
1112 BET_ERRORS.REQUEST_PAID
1113 BET_ERRORS.REQUEST_STORED
1150 BET_ERRORS.NOT_ALLOWED_TO_BET_EVENT
1170 BET_ERRORS.CARD_LOT_BLOCKED
1171 BET_ERRORS.SCRATCH_CARD_ACTIVATED
1172 BET_ERRORS.SCRATCH_CARD_BLOCKED
1174 BET_ERRORS.WRONG_SCRATCH_CARD_CURRENCY
1200 BET_ERRORS.WRONG_VALUE_EXCEPTION
1273 BET_ERRORS.WRONG_SCRATCH_CARD_NUMBER
1300 BET_ERRORS.DOUBLE_VALUE_EXCEPTION
1400 BET_ERRORS.DOUBLE_EVENT_EXCEPTION
1500 BET_ERRORS.LIMIT_EXCEPTION
1550 BET_ERRORS.EXCEEDS_SUM_MAX_LIMIT
1560 BET_ERRORS.SUM_LESS_THAN_MIN_LIMIT
1600 BET_ERRORS.CORRECTION_OF_COEFFICIENT
1700 BET_ERRORS.WRONG_ACCESS_EXCEPTION
1900 BET_ERRORS.EVENTS_CAN_BE_INCLUDED_ONLY_IN_THE_EXPRESS
2100 BET_ERRORS.PAYMENT_RESTRICTION_EXCEPTION
2200 ORBEL_ERRORS.CLIENT_BET_STAKE_LIMIT_ERROR
3105 ORBEL_ERRORS.CLIENT_LIMIT_CHANGE_PERIOD_DEPOSIT
3109 ORBEL_ERRORS.LOGIN.SESSION_DURATION_LIMIT_EXCEEDED`;

/**
 * Splits a list into rows of two or three fields. `trim` removes the line break after the opening
 * backtick, which would otherwise give an empty first row. Fields are parted by exactly one space:
 * a second space would give an empty field and shift the name out of its place. The cast only
 * tells the type checker about this shape, nothing checks it at run time, so a new row has to keep
 * to it.
 */
const rows = (text: string) =>
  text
    .trim()
    .split('\n')
    .map((row) => row.split(' ') as [string, string, string?]);

/**
 * Empty until `OrbelErrorsTranslations.table` is first read, then kept for as long as the module
 * lives. Null is a key of its own here, for an error without a code.
 */
let table: Map<string | null, string> | undefined;
/**
 * The other direction, from a name to its code, filled by the first call of `errorNumber`. It is
 * apart from `table` because that one leads to text keys, from which the number can't be read.
 */
let numbers: ReadonlyMap<string, string> | undefined;

/**
 * Puts codes and names into one map, so that a caller needn't know which of the two the back-end
 * has sent. The rows of `NAMES` are written after those of `KEYS`: a code that stood in both lists
 * would get the text of its name. Null and "default" both lead to the default text.
 */
function build(): Map<string | null, string> {
  const built = new Map<string | null, string>([
    [null, DEFAULT_ERROR],
    ['default', DEFAULT_ERROR],
    ...rows(KEYS).map(([code, key]) => [code, key] as const),
  ]);
  // A row without a third field uses its name for the text as well. In "2021 GameAlreadyExisits
  // GameAlreadyExists" the second field is what the back-end sends, and the third only chooses the
  // text.
  for (const [code, name, textName = name] of rows(NAMES)) {
    // The key is derived, not listed: "3044 InvalidPersonalInfo" gives
    // `ORBEL_ERRORS.INVALID_PERSONAL_INFO`. Changing the name by which a row's text goes therefore
    // changes the key that is looked up in the language files.
    const key = `ORBEL_ERRORS.${toTextKey(textName)}`;
    // Stored under the back-end's own spelling, even where it is misspelt, because that is what
    // arrives in an answer. The corrected name gets no entry of its own.
    built.set(name, key);
    // A dash stands for a name without a number. Without this check all such rows would write to
    // the one key "-", and the last would win.
    if (code !== '-') built.set(code, key);
  }
  return built;
}

/** From an error's code or name to the key of its text. An answer without a code has a row too: `null`. */
export const OrbelErrorsTranslations = {
  // Builds the map at the first read, so that importing the module costs no parsing. Later reads
  // return the same map, and its read-only type keeps callers from changing what all of them
  // share.
  get table(): ReadonlyMap<string | null, string> {
    table ??= build();
    return table;
  },

  // Gives undefined for an unknown code, such as "4", and not the default key, so that the caller
  // can tell "unknown" from "has the default text". Codes are looked up as texts without a minus
  // sign: "2001" is found, "-2001" isn't. It reads `this.table`, so it has to be called on the
  // object and can't be passed on as a bare function.
  get(code: string | null): string | undefined {
    return this.table.get(code);
  },
};

/** The number of an error that the back-end may also call by its name. Some names have none. */
export function errorNumber(name: string): string | undefined {
  // The inner `name` is that of the row and hides the parameter, which matters only for the lookup
  // below. Rows with a dash are dropped, so "ClientBetStakeLimitError" gives undefined. Only the
  // back-end's spelling is known here, not the corrected one. Where a name stands twice the later
  // row wins: "BetSelectionsTeamCombinationError" has 2613 and 3019, and gives "3019".
  numbers ??= new Map(rows(NAMES).flatMap(([code, name]) => (code === '-' ? [] : [[name, code]])));
  return numbers.get(name);
}

/** By these the back-end asks for a login. */
const LOGIN_WANTED = ['5', '28', '1002', '2047', '2058', '2060', '3004'];

/** By these it asks for a proof that the client gives by itself: there is no check that players could complete. */
const PROOF_WANTED = ['27', '2457'];

/**
 * Has to equal the key that `build` derives from "ClientBetStakeRangeLimitError" in `NAMES`. If
 * the two drifted apart, `errorText` would treat this text like any other and leave its
 * placeholders unfilled. Code 2200 leads to a different key without RANGE in it, and so doesn't
 * come this way.
 */
const STAKE_LIMITS = 'ORBEL_ERRORS.CLIENT_BET_STAKE_RANGE_LIMIT_ERROR';

/**
 * The text of an error. That of the stake limits needs the limits: without them it would show its placeholders. Players who
 * are logged in aren't asked to log in: the client restores their login by itself, and the next try succeeds. An error
 * that has no text of its own names its number: nothing else tells the support what has happened.
 */
export function errorText(key: string, data: JsonMap, code = ''): string {
  // Only a code made of digits is added: 4711 gives the default text followed by "(4711)", while a
  // code like "something else" stays out of what the player reads. An empty `code`, which is what
  // a caller gets by leaving it out, fails the test too. This has to come first, as the steps
  // below return the default text without a number.
  if (key === DEFAULT_ERROR && /^\d+$/.test(code)) return `${tr(key)} (${code})`;
  // Compares keys, since the caller hands over a key and perhaps no code. An error thus belongs to
  // a group when it shares its text with one of the group's codes, whether it came as a number or
  // as a name: "2047" and "NotAuthorized" have the same key. A listed code that has no row gives
  // undefined and matches nothing.
  const isOf = (codes: readonly string[]) => codes.some((code) => OrbelErrorsTranslations.get(code) === key);
  // While `person.value` is set, an error like 2047 gives the plain default text, and its number
  // isn't added. A guest gets past this line and reads the request to log in.
  if (person.value && isOf(LOGIN_WANTED)) return tr(DEFAULT_ERROR);
  // Both codes have keys of their own that speak of a check being needed. They are shown with the
  // text of code 29 instead, which applies to guests and logged-in players alike.
  if (isOf(PROOF_WANTED)) return tr('ORBEL_CODES_ERRORS.RECAPTCHA_HAS_NOT_VERIFIED');
  // Every text but that of the stake limits can be shown without data from the answer, so this is
  // where most errors end.
  if (key !== STAKE_LIMITS) {
    // `key` may also be a plain sentence from the back-end, for which `tr` has no entry and
    // returns what it was given; that is how such words are recognised. The two characters around
    // it are the Unicode marks "first strong isolate" and "pop directional isolate": the sentence
    // takes its direction from its own first letter with a direction, and the page around it keeps
    // its own. A real translation, or a page from left to right, needs no marks.
    const text = tr(key);
    // The back-end's own words. In English, their full stop would come first on a page from right to left.
    return text === key && isPageFromRight() ? `\u2068${text}\u2069` : text;
  }
  // The limits are expected as `{ Data: { ErrorData: { MinAllowedBetStake: 1, MaxAllowedBetStake:
  // 100 } } }`. The same error also comes without them, as a bare `result` or with a number for
  // `ErrorData`. `asMap` at both levels lets these cases reach the next line with undefined limits
  // instead of failing here.
  const { MinAllowedBetStake: min, MaxAllowedBetStake: max } = asMap(asMap(data.Data).ErrorData);
  // One missing limit is enough for the default text, because the sentence names both. The loose
  // comparison catches null and undefined but lets 0 through: a minimum of 0 is a limit like any
  // other, and a test for truthiness would drop it.
  if (min == null || max == null) return tr(DEFAULT_ERROR);
  // `minValue` and `maxValue` are the names of the placeholders in the translated text, so they
  // can't be renamed here alone. The limits pass through `asNumber` before they are written as
  // money.
  return tr(key, { minValue: moneyText(asNumber(min)), maxValue: moneyText(asNumber(max)) });
}
