// @vitest-environment jsdom

import { beforeEach, expect, it, vi } from 'vitest';
import type { UserEvent } from '@/account/login/login_events';
import { setSessionDuration } from '@/account/set_session_duration';
import { readUser } from '@/account/user_model';
import { PartnerConfig } from '@/core/config/partner_config';
import { Channel, SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import type { JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import type { ActOutcome } from '@/core/orbel/act';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { Subject } from '@/core/subject';
import { NotificationsProvider } from '@/features/game/shared/notifications_provider';
import { AvailabilityPeriodsProvider } from '@/features/limits/availability/availability_periods_provider';
import { CodeRequest } from '@/features/login/domain/code_request';
import { TwoFactorAuthSettingsProvider } from '@/features/login/domain/two_factor_auth_settings_provider';
import { ChangePasswordFormsProvider } from '@/features/login/presentation/change_password_forms_provider';
import { BenefitClaims } from '@/features/loyalty/levels/benefit_claims';
import { ExchangeShopProvider } from '@/features/loyalty/shop/exchange_shop_provider';
import { SentMessageProvider } from '@/features/messages/shared/messages_provider';
import { ConfirmationTypes } from '@/features/profile/shared/confirmation_types';
import { PromotionsProvider } from '@/features/promotions/presentation/promotions_provider';
import { TournamentJoins } from '@/features/tournaments/domain/tournament_joins';
import { ProductTypeId } from '@/features/tournaments/domain/tournament_model';
import { StakeAndEarnProvider } from '@/features/wallet/staking/stake_and_earn_provider';
import { TransferProvider } from '@/features/wallet/transfer/transfer_provider';
import { MyWalletsProvider } from '@/features/wallet/wallets/my_wallets_provider';
import { WithdrawalRequestsProvider } from '@/features/wallet/withdrawal/withdrawal_requests_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';

/**
 * As much of a user as the actions below are given. The balance of 10 covers the 5 that is
 * transferred.
 */
class User extends ChangeNotifier {
  isLoggedIn = true;
  userModel = readUser({ id: 1, balance: 10 });
  isSwitchingSession = false;
  events = new Subject<UserEvent>();
  applyPatch = vi.fn();
  getUserData = vi.fn();
}

/**
 * Both ways of telling the player something are watched, so that the test can read what was said.
 */
const showAlert = vi.spyOn(MainNavigator, 'showAlert');
const showToast = vi.spyOn(MainNavigator, 'showToast');
// The test counts alerts, so the calls of the case before have to be cleared, or they would add
// up.
beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  showAlert.mockResolvedValue();
  showToast.mockReturnValue();
});

/**
 * May give a promise or nothing at all: the test awaits either.
 */
type Action = (orbel: ScriptedOrbel, user: User) => unknown;
/**
 * Takes the place of the page that tells the player how an action has ended. Without an outcome
 * there is nothing to tell. Actions that are run without this helper have to do their telling
 * themselves.
 */
const tell = async (ending: Promise<ActOutcome | null | undefined>) => {
  const outcome = await ending;
  if (outcome) await tellOutcome(outcome);
};
const withdrawal = { id: 1, amount: 5, status: 0, is_cancelable: true };
const day = '2026-01-01T00:00:00';
/**
 * All four dates are the same day, so only `IsParticipated` sets the joined tournament apart from
 * this one.
 */
const cup = { Id: 1, StartDate: day, EndDate: day, RegistrationStartDate: day, RegistrationEndDate: day };
const mail = { id: 1, subject: 'Hello', body: 'there' };

/**
 * Each action is carried out, but its answer gets lost. `reads`: the command that asks what has become of it,
 * answered with `before`, and with `after` once the action is carried out.
 */
const ACTIONS: Record<string, { run: Action; reads?: string; before?: JsonMap; after?: JsonMap }> = {
  client_opt_in: {
    // Has no `before`, so an empty map is the answer until the action is carried out.
    run: (orbel, user) => tell(new PromotionsProvider(orbel, user).setOptIn('CLAY', true)),
    reads: 'get_player_opt_ins',
    after: { details: [{ Code: 'CLAY' }] },
  },
  add_user_message: {
    // The same text is there already as mail 1, so finding it again proves nothing. What shows
    // that the message was sent is mail 2, with a date in seconds taken when this table is built.
    run: (orbel) => new SentMessageProvider(orbel).sendMessage('Hello', 'there'),
    reads: 'user_messages',
    before: { messages: [mail] },
    after: { messages: [mail, { ...mail, id: 2, date: Math.round(Date.now() / 1_000) }] },
  },
  delete_user_message: {
    // Mail 1 is missing from the list afterwards, which is all that shows it was deleted.
    run: (orbel) => new SentMessageProvider(orbel).deleteMessage(1),
    reads: 'user_messages',
    after: { messages: [] },
  },
  withdraw_cancel: {
    // A cancelled request stays in the list. What changes is that it can't be cancelled any more.
    run: (orbel, user) => tell(new WithdrawalRequestsProvider(orbel, user).cancel(1)),
    reads: 'get_withdrawals',
    before: { result_status: 'OK', withdrawal_requests: { request: [withdrawal] } },
    after: {
      result_status: 'OK',
      withdrawal_requests: { request: [{ ...withdrawal, is_cancelable: false }] },
    },
  },
  set_games_notifications: {
    run: (orbel, user) => {
      // Notifications are allowed on this device from the start, and asking would give the same,
      // so no permission stands in the way of the command.
      const device = { isAllowed: true, ask: async () => true, show: vi.fn(), onChange: () => () => {} };
      return new NotificationsProvider(orbel, user, device).setGamesNotifications([7], true);
    },
    reads: 'get_user_all_game_notifications',
    after: { details: { 7: { events: [{ event_name: 'MatchFinished', is_subscribed: true }] } } },
  },
  delete_player_payment_wallet: {
    run: (orbel) => tell(new MyWalletsProvider(orbel).deletePaymentWallet(1)),
    reads: 'get_payment_wallets',
    after: { details: [] },
  },
  update_user_password: {
    // The last step is called directly, without going through the forms before it. The cast is
    // there because the type doesn't offer this method to callers. With no `reads`, one alert is
    // expected, and as `tell` isn't used here, it has to come from the form itself.
    run: async (orbel) => {
      const form = new ChangePasswordFormsProvider(orbel, () => ({ username: 'anna', phone: '', email: '' }));
      const data = { password: 'old', new_password: 'new' };
      await (form as unknown as { performFinalAction: (...typed: unknown[]) => unknown }).performFinalAction(
        data,
        [],
      );
    },
  },
  update_user: {
    // The profile lies under the key 7, though the user of this test has the id 1.
    run: (orbel, user) =>
      tell(new TwoFactorAuthSettingsProvider(orbel, user).disableTwoFactorAuthentication('secret')),
    reads: 'get',
    after: { data: { profile: { 7: { is_two_factor_authentication_enabled: false } } } },
  },
  send_verification_code: {
    // No command tells whether a code was sent, so the player has to be told to look.
    run: (orbel) =>
      tell(new CodeRequest(orbel, SmsRestrictionEnum.registration, { email: 'a@b.cd' }).ask(Channel.email)),
  },
  verify_phone_number: {
    run: (orbel) =>
      tell(new CodeRequest(orbel, SmsRestrictionEnum.optional, { phoneNumber: '1' }).check(Channel.sms, '2')),
    reads: 'get',
    after: { data: { profile: { 7: { is_phone_verified: 1 } } } },
  },
  transfer: {
    // The amount has to be entered before the transfer is started. No `reads` here either: the
    // case expects one alert and, above all, no second transfer of 5.
    run: (orbel, user) => {
      const transfer = new TransferProvider(orbel, user);
      transfer.changeTransferAmount('5');
      return tell(transfer.transfer());
    },
  },
  stake: {
    // The history goes from empty to one entry with the ordered amount, written as a text on both
    // sides.
    run: (orbel) => tell(new StakeAndEarnProvider(orbel).order('stake', '5')),
    reads: 'get_stake_history',
    before: { data: [] },
    after: { data: [{ amount: '5' }] },
  },
  join_to_tournament: {
    run: (orbel) => {
      const one = { id: 1, product: ProductTypeId.casino, registrationAmount: 0 };
      return tell(new TournamentJoins(orbel).join(one));
    },
    reads: 'get_tournament_list',
    before: { result: [cup] },
    after: { result: [{ ...cup, IsParticipated: true }] },
  },
  create_shop_order: {
    // The order that turns up has the id 1 and doesn't name item 7. It can be recognised only by
    // being new in a list that was empty before.
    run: (orbel) => {
      const shop = new ExchangeShopProvider(orbel, { data: null, load: async () => {} });
      return tell(shop.createShopOrder({ id: '7', price: '400' }));
    },
    reads: 'get_shop_orders',
    before: { data: [] },
    after: { data: [{ Id: 1 }] },
  },
  claim_loyalty_benefit: { run: (orbel) => tell(new BenefitClaims(orbel).claim(1)) },
  set_client_self_exclusion: {
    // No period has been entered in this new provider, so an empty list is what the saved state
    // looks like.
    run: (orbel) => tell(new AvailabilityPeriodsProvider(orbel).saveSchedules('secret')),
    reads: 'get_client_self_exclusion_schedules',
    after: { details: { Schedules: [] } },
  },
  save_client_confirmation_types: {
    run: (orbel, user) => {
      // This config is shared by the whole file: what is set here is still in force for the cases
      // that follow.
      PartnerConfig.setFromMap({ allowed_confirm_types: [1, 2] });
      // Type 1 is on already: it may have been switched on elsewhere.
      return tell(new ConfirmationTypes(orbel, user).save(new Map([[2, true]]), {}));
    },
    reads: 'get_client_confirmation_types',
    before: { details: { ConfirmationTypes: [1] } },
    after: { details: { ConfirmationTypes: [1, 2] } },
  },
  set_session_duration: {
    // The 60 that is sent has to come back as `session_duration` in the profile.
    run: (orbel, user) => tell(setSessionDuration(orbel, user, 60)),
    reads: 'get',
    after: { data: { profile: { 7: { session_duration: 60 } } } },
  },
};

// The key of each entry is both the title of the case and the command that is looked for, so it
// has to be spelled exactly as the command is sent.
it.each(Object.entries(ACTIONS))(
  'does not call %s a failure, nor sends it again, when its answer is lost',
  async (name, { run, reads, before = {}, after = {} }) => {
    let isDone = false;
    // The script answers only the command in `reads`, never the action itself. It is a function,
    // so that the answer depends on when the question comes: `before` up to the reconnect, `after`
    // from then on.
    const orbel = new ScriptedOrbel(reads ? { [reads]: () => (isDone ? after : before) } : {});
    // Not awaited yet: the action can't end properly before the line has come back.
    const running = run(orbel, new User());
    // Some actions ask for the present state before they send anything, so the command may take a
    // few turns to appear.
    await vi.waitFor(() => expect(orbel.asked(name)).toHaveLength(1));
    // Has to be set before the reconnect. Otherwise the check that follows could still see the old
    // state and take the action for one that wasn't carried out.
    isDone = true;
    orbel.reconnect();
    await running;

    // Still one: sending it again could move money or place an order twice.
    expect(orbel.asked(name)).toHaveLength(1);
    const told = [...showAlert.mock.calls, ...showToast.mock.calls];
    // Searches all values of the second argument, so it doesn't matter which property carries the
    // look. The calls are filtered rather than counted, so that a failing test prints the
    // offending ones.
    expect(
      told.filter(
        ([, look]) => look && ['destructive', 'error'].some((bad) => Object.values(look).includes(bad)),
      ),
    ).toEqual([]);
    // The player is told to look for themselves only where the back-end can't be asked.
    expect(showAlert).toHaveBeenCalledTimes(reads ? 0 : 1);
  },
);
