/*
 * Turns each report of the app into the events that the two services take. The table `events` has
 * one builder for every key of `Reports`, and its mapped type makes the compiler refuse a missing
 * builder or one that needs other parameters. A builder takes the report's values and returns a
 * name with optional values under `firebase`, `appsFlyer` or both; where a key is absent, that
 * service has no event for the report. Nothing is sent here, but some builders read the clock, the
 * country or the session's currency at the moment they run.
 */
import { BetTypeEnum } from '@/bets/bet_types';
import type { Reports } from '@/core/analytic/main_analytic';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import type { JsonMap } from '@/core/json';
import { SessionUserData } from '@/core/session/session_user_data';
import { now } from '@/core/time/now';

/**
 * Derived from the signature of `depositError`, so the shape of a failed payment is declared once,
 * with `Reports`. What `withdrawError` takes goes through `failure` as well and has to fit the
 * same shape.
 */
type FailedPayment = Parameters<Reports['depositError']>[0];
/**
 * An event without values is a tuple of its name alone, as in `['signup']`.
 */
type NamedEvent = readonly [name: string, values?: JsonMap];

interface AnalyticEvent {
  firebase?: NamedEvent;
  appsFlyer?: NamedEvent;
  /** Comes with every key, and goes out once the player pauses. */
  isTyping?: boolean;
}

/** "2026-12-31 05:10:00", in universal time. */
const date = () => new Date(now()).toISOString().slice(0, 19).replace('T', ' ');
/**
 * Read when an event is built and not when the module loads, so a name that is set later still
 * counts. Without one the key stays in the event, with an empty text.
 */
const country = () => GeoApiConfig.countryName ?? '';

/**
 * The builder takes no parameters, which TypeScript accepts even for a report that passes values:
 * these would be left out without an error.
 */
const plain = (name: string) => (): AnalyticEvent => ({ firebase: [name] });
const typing = (name: string) => (): AnalyticEvent => ({ firebase: [name], isTyping: true });
/**
 * Place, id and game are all strings, so the compiler can't notice two of them swapped. `as const`
 * keeps the array a tuple, which `NamedEvent` requires.
 */
const play = (name: string) => (place: string, id: string, game: string) => ({
  firebase: [name, { slot_name: game, slot_id: id, slot_type: '', place, is_recomended: 0 }] as const,
});
/**
 * May use `payment` from further down, because this body runs only when a report comes in, long
 * after the constants are set.
 */
const attempt = (name: string) => (amount: string, currency: string, id: string) => ({
  appsFlyer: [name, { ...payment(amount, currency, id), af_date: date() }] as const,
});
/**
 * Shared by the payment events for AppsFlyer. The currency is put in capitals here, so "eur" goes
 * out as "EUR", while the Firebase event of the same report carries it as it came.
 */
const payment = (amount: string, currency: string, id: string) => ({
  af_currency: currency.toUpperCase(),
  af_paymentId: id,
  af_amount: amount,
});
/**
 * The default replaces only an undefined `code`: an empty text would go out as it is.
 */
const failure = ({ amount, currency, text, paymentId, provider, code = 'fail' }: FailedPayment) => ({
  ...payment(amount, currency, paymentId),
  af_providerName: provider,
  af_error_text: text,
  af_error_code: code,
  af_date: date(),
});

/** The services know these names and keys, and the partner's reports count on them: also the misspelt ones. */
export const events: { readonly [N in keyof Reports]: (...values: Parameters<Reports[N]>) => AnalyticEvent } =
  {
    sportView: plain('sport_view'),
    searchOpen: plain('search_open'),
    prematchFilterTimeNav: (page) => ({ firebase: ['prematch_filter_time_nav', { page }] }),
    pinMarket: (type) => ({ firebase: ['pin_market', { market_name: type }] }),
    unpinMarket: (type) => ({ firebase: ['unpin_market', { market_name: type }] }),
    matchOpenRocketBet: plain('match_open_rocket_bet'),
    widgetRocketBetSlide: plain('widget_rocket_bet_slide'),
    // The parameter bears the name of the key that goes out, here and in several builders below.
    // Renaming it would rename the key in the event.
    rocketBetView: (match_id) => ({
      firebase: ['rocket_bet_view', { rec_status: 'Appeared', product: 'Sport', match_id }],
    }),
    myFavoriteTeam: (event) => ({ firebase: ['my_favorite_team', { type: 'betslip_event_added', event }] }),

    // The recommendation flag comes from the caller here, whereas `play` sends a fixed 0 under the
    // same key.
    addToCoupon: ({ eventId, marketId, matchId, isRecommended, isRocketBet, rocketBetPlace }) => ({
      firebase: [
        'add_to_coupon',
        {
          event_id: eventId,
          is_recomended: isRecommended,
          is_rocket_bet: isRocketBet,
          rocket_bet_place: rocketBetPlace,
          market_id: marketId,
          match_id: matchId,
        },
      ],
    }),
    removeFromCoupon: (event_id, event_name) => ({
      firebase: ['remove_from_coupon', { event_id, event_name }],
    }),
    couponDeleteAllBet: plain('coupon_delete_all_bet'),
    couponDepositButton: plain('coupon_deposit_button'),
    couponPredefinedEdit: plain('coupon_predefined_edit'),
    couponPredefinedAmount: (amount, currency) => ({
      firebase: ['coupon_predefined_amount', { amount, currency }],
    }),
    // The services get different names and different halves of the bet: the counts go to Firebase
    // alone, the amount, odds and currency to AppsFlyer alone. The currency isn't among the
    // report's values but is the session's at this moment. A bet type that `BetTypeEnum` doesn't
    // find gives an empty `af_bet_type`. The quoted key ends in a space, which is part of the key.
    bet: ({ acceptTypeId, betId, betTypeId, amount, odds, ...counts }) => ({
      firebase: [
        'bet_success',
        {
          bet_id: betId,
          bet_type_id: betTypeId,
          'accept_type_id ': acceptTypeId,
          count_rocket_bet: counts.countOfRocketBets,
          count_recomender_bet: counts.countOfRecommended,
          count_all_bet: counts.countOfAll,
        },
      ],
      appsFlyer: [
        'sport_bet',
        {
          af_date: date(),
          af_bet_id: String(betId),
          af_bet_type: BetTypeEnum.fromStandartBetType(betTypeId)?.name ?? '',
          af_amount: amount,
          af_odd: String(odds),
          af_currency: SessionUserData.currency,
        },
      ],
    }),
    betError: ({ acceptTypeId, betId, betTypeId, code, text }) => ({
      firebase: [
        'bet_error',
        {
          bet_id: betId,
          'accept_type_id ': acceptTypeId,
          bet_type_id: betTypeId,
          error_text: text,
          error_code: code,
        },
      ],
    }),
    // Currency comes before amount in these parameters, the other way round than in
    // `couponPredefinedAmount` and the payments.
    cashoutClick: (currency, place, amount) => ({ firebase: ['cashout_click', { amount, currency, place }] }),
    cashoutSuccess: plain('cashout_success'),
    cashoutError: (error_code, error_text) => ({ firebase: ['cashout_error', { error_text, error_code }] }),

    slotsPlayReal: play('slots_play_real'),
    slotsPlayDemo: play('slots_play_demo'),
    // The bonus id reaches AppsFlyer only, and the two services know the event by different names.
    activateBonus: (id, name, type) => ({
      firebase: ['activate_bonus', { bonus_type: type, bonus_name: name }],
      appsFlyer: [
        'claim_bonus',
        { af_bonus_type: type, af_bonus_name: name, af_bonus_id: id, af_date: date() },
      ],
    }),
    promocodeActivation: (code) => ({
      appsFlyer: ['promocode_activation', { af_promo_id: code, af_date: date() }],
    }),

    depositProviderClick: (provider_name) => ({ firebase: ['deposit_provider_click', { provider_name }] }),
    withdrawProviderClick: (provider_name) => ({ firebase: ['withdraw_provider_click', { provider_name }] }),
    // Written out because `typing` makes events without values, and this one carries the sum typed
    // so far.
    depositSumInput: (amount, currency, provider_name) => ({
      firebase: ['deposit_sum_input', { provider_name, amount, currency }],
      isTyping: true,
    }),
    depositAttempt: attempt('deposit_attempt'),
    withdrawAttempt: attempt('withdraw_attempt'),
    deposit: ({ amount, count, currency, paymentId }) => ({
      firebase: ['deposit', { paymentId, amount, currency, count }],
      appsFlyer: ['deposit', { ...payment(amount, currency, paymentId), af_count: count }],
    }),
    firstDeposit: (amount, currency, paymentId) => ({
      firebase: ['first_deposit', { paymentId, amount, currency }],
      appsFlyer: ['first_deposit', payment(amount, currency, paymentId)],
    }),
    withdraw: (amount, currency, paymentId) => ({
      firebase: ['withdraw', { paymentId, amount, currency }],
      appsFlyer: ['withdraw', { ...payment(amount, currency, paymentId), af_date: date() }],
    }),
    // A missing code becomes "fail" for both services: here through `??`, for AppsFlyer through
    // the default in `failure`.
    depositError: (failed) => ({
      firebase: [
        'deposit_error',
        { provider_name: failed.provider, error_text: failed.text, error_code: failed.code ?? 'fail' },
      ],
      appsFlyer: ['deposit_fail', failure(failed)],
    }),
    // The code goes to AppsFlyer only, by way of `failure`.
    withdrawError: (failed) => ({
      firebase: ['withdraw_error', { provider_name: failed.provider, error_text: failed.text }],
      appsFlyer: ['withdraw_fail', failure(failed)],
    }),

    loginHeaderButton: plain('login_header_button'),
    signupHeaderButton: plain('signup_header_button'),
    loginButtonFormClick: plain('login_button_form_click'),
    loginButtonFormClickMenu: plain('login_button_form_click_menu'),
    loginEmailFormInputMenu: typing('login_email_form_input_menu'),
    loginPasswordFormInputMenu: typing('login_password_form_input_menu'),
    loginRestorePassForm: plain('login_restore_pass_form'),
    loginFormError: (code, error_text) => ({ firebase: ['login_form_error', { error_text, code }] }),
    // Balance and bonus money go to Firebase alone; AppsFlyer gets the country and the time
    // instead.
    login: (balance, bonus_money) => ({
      firebase: ['login', { balance, bonus_money }],
      appsFlyer: ['login', { af_country: country(), af_date: date() }],
    }),
    logout: () => ({ appsFlyer: ['logout', { af_country: country(), af_date: date() }] }),
    // The user's id goes to AppsFlyer alone, as `af_client_id`.
    signup: (userId) => ({
      firebase: ['signup'],
      appsFlyer: ['signup', { af_country: country(), af_client_id: userId, af_date: date() }],
    }),
    signupFormError: (error_code, error_text) => ({
      firebase: ['signup_form_error', { error_text, error_code }],
    }),
    phoneVerificationInput: plain('phone_verification_input'),
    phoneVerificationSendAgain: plain('phone_verification_send_again'),
    restoreScreenView: plain('restore_screen_view'),
    restoreSupportClick: plain('restore_support_click'),
    restoreSmsInput: typing('restore_sms_input'),
    restoreSmsSendButtonClick: plain('restore_sms_send_button_click'),
    restoreEmailInput: typing('restore_email_input'),
    restoreEmailSendButtonClick: plain('restore_email_send_button_click'),
    restorePassSuccess: plain('restore_success'),
    restorePassError: (error_code, error_text) => ({
      firebase: ['restore_pass_error', { error_text, error_code }],
    }),

    clientError: (where, error_text, version) => ({
      firebase: ['client_error', { where, error_text, version }],
    }),
  };
