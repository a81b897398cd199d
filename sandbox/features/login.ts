/*
 * Registers the commands by which a connection logs in, picks up an earlier session, changes its
 * player's details and leaves, along with the `user` source and the controls that act on a player
 * from outside. Login and restore build their answer in one place, so both report a step that is
 * still owed. `player.asks` holds that step: login reads it, and the two-factor and password
 * commands settle it through `accounts.complete`. Those two take the player from `requireComer`,
 * while the other commands that need one use `requirePlayer`. Sub-accounts in other currencies
 * form a family whose first member is the owner.
 */
import type { Player } from '../core/accounts';
import { NO_MONEY } from '../core/books';
import { Purpose, requireCode } from '../core/confirmations';
import { merge } from '../core/documents';
import { CODE } from '../core/messages';
import { type Client, type Json, Refusal, WRONG_INPUT } from '../core/orbel';
import {
  foreignToDetails,
  fullName,
  ibanFault,
  passwordFault,
  phoneFault,
  takenFault,
} from '../core/own_fields';
import type { Sandbox } from '../core/sandbox';
import { readId } from '../core/sums';

/**
 * The codes down to EXCLUDED reach the client in two ways: login and restore return them as
 * `status`, the other commands throw them in a `Refusal`. WRONG_PASSWORD goes both ways.
 */
const WRONG_PASSWORD = 1002;
const CODE_WANTED = 2472;
const SECRET = 'JBSWY3DPEHPK3PXP';
const WRONG_OLD_PASSWORD = 1005;
const WRONG_TWO_FACTOR_CODE = 2516;
const TOKEN_GONE = 1006;
const SAME_PASSWORD = 1021;
const FOREIGN_FIELD = 11;
const WRONG_CURRENCY = 3001;
const EXCLUDED = 2008;
const DAY_MS = 86_400_000;
/** What a player still owes after the password, as the login's answer numbers it. */
const STILL_OWED = { smsCode: 0, secondFactor: 4, newPassword: 3 };

/** Who is logged in on a connection, and the live record of that player. */
export function enter(sandbox: Sandbox): void {
  const { orbel, accounts, control, documents, messages } = sandbox;
  merge(documents.settings, { app: { ukLicense: { enabled: true } } });
  merge(documents.edition, {
    options: { user_profile_settings: { security: { values: { passcode: { enabled: true } } } } },
  });

  // Spreading `false` or `undefined` adds no key, so `authentication_status` appears only when the
  // player has a step to do and this connection still owes it. A player who must choose a new
  // password gets 3.
  const loggedIn = (player: Player, auth_token: string, client: Client): Json => ({
    auth_token,
    user_id: player.id,
    is_verified: player.profile.is_verified,
    ...(player.asks && accounts.isOwing(client) && { authentication_status: STILL_OWED[player.asks] }),
  });

  // An unknown name and a wrong password get the same answer, and exclusion is told only after the
  // right password.
  orbel.commands.set('login', ({ username, password, encrypted_token, confirmation_code }, client) => {
    const player = accounts.find(String(username));
    if (!player || !accounts.isRight(player, password)) return { status: WRONG_PASSWORD };
    if (accounts.isExcluded(player)) return { status: EXCLUDED };
    // The code can be demanded by the account's state or by the player's own choice of what to
    // confirm. Without one the login stops before a session begins, and the client has to send the
    // whole login again with the code.
    const isCodeWanted = player.asks === 'smsCode' || player.confirms?.includes(Purpose.login);
    if (isCodeWanted && !confirmation_code) return { status: CODE_WANTED };
    const fault =
      isCodeWanted && messages.codeFault(Purpose.login, confirmation_code, player.profile.username);
    if (fault) return { status: fault };
    // `smsCode` is not owed here, because that code was checked just above in the same request.
    // The other two steps come after the login, so the token is given out while the connection is
    // marked as owing.
    const isOwing =
      player.asks === 'newPassword' ||
      (player.asks === 'secondFactor' && !accounts.isTrusted(player, client));
    const token = accounts.login(player, client, isOwing);
    return {
      ...loggedIn(player, token, client),
      ...(encrypted_token === true && { jwe_token: `jwe.${token}` }),
    };
  });

  const restore = (token: string, client: Client) => {
    const player = accounts.restore(token, client);
    if (player && accounts.isExcluded(player)) return { status: EXCLUDED };
    return player ? loggedIn(player, token, client) : { status: TOKEN_GONE };
  };
  orbel.commands.set('restore_login', ({ auth_token }, client) => restore(String(auth_token), client));
  // The second token has to be the first with `jwe.` before it, as login builds it: `abc` goes
  // with `jwe.abc`. Any other pair is answered like an expired token.
  orbel.commands.set('login_encrypted', ({ jwe_token, auth_token }, client) =>
    jwe_token === `jwe.${auth_token}` ? restore(String(auth_token), client) : { status: TOKEN_GONE },
  );
  orbel.commands.set('get_jwe_info', ({ token_type, alg }, client) => {
    const { id } = accounts.requirePlayer(client);
    if (token_type !== 'JWT' || alg !== 'HS256') throw new Refusal(WRONG_INPUT);
    return { details: { jwe: `jwe.${id}` } };
  });
  /** Players who have a new authenticator app, and still owe its first code. */
  const settingUp = new Set<Player>();
  // This only notes that a setup has begun. Neither the profile nor `asks` changes until the first
  // right code arrives, so a player who gives up halfway can log in as before.
  orbel.commands.set('enable_two_factor_authentication', (_params, client) => {
    const player = accounts.requirePlayer(client);
    settingUp.add(player);
    const { username } = player.profile;
    return { details: { QRCodeOrigin: `otpauth://totp/Sandbox:${username}?secret=${SECRET}` } };
  });
  orbel.commands.set('apply_two_factor_authentication_code', (params, client) => {
    const player = accounts.requireComer(client);
    if (params.device_fingerprint !== client.device) throw new Refusal(WRONG_INPUT);
    if (params.code !== CODE) throw new Refusal(WRONG_TWO_FACTOR_CODE);
    // The period comes in days: 30 becomes 2,592,000,000 ms.
    if (params.is_device_trusted) accounts.trust(player, client, Number(params.trust_period) * DAY_MS);
    // `asks` stays as it is, so the next login from a device that is not trusted owes the second
    // factor again.
    if (player.asks === 'secondFactor') accounts.complete(client);
    // `delete` is true only for a player who was setting up, so it tests and ends the setup in one
    // step. A code given during an ordinary login stops here.
    if (!settingUp.delete(player)) return;
    player.asks = 'secondFactor';
    accounts.change(player, { is_two_factor_authentication_enabled: true });
  });
  orbel.commands.set('update_user', ({ user_info }, client) => {
    const player = accounts.requirePlayer(client);
    // The password and the code are taken out first, because whatever is left in `changes` is
    // spread into the profile below.
    const { password, confirmation_code, ...changes } = user_info as Json;
    if (!accounts.isRight(player, password)) throw new Refusal(WRONG_PASSWORD);
    if (foreignToDetails(player.profile, changes)) throw new Refusal(FOREIGN_FIELD);
    // Subscriptions and the two-factor switch need the password alone. One other field among them,
    // such as `phone`, makes the code necessary for the whole request.
    const isOfForm = Object.keys(changes).some((name) => !/subscribe_to|two_factor/.test(name));
    if (isOfForm) requireCode(sandbox, player, Purpose.personalDataUpdate, confirmation_code);
    // A field counts as new only if it was sent and differs, so sending the same phone again
    // neither checks it nor takes away its verified mark.
    const isNew = (name: string) => name in changes && changes[name] !== player.profile[name];
    const fault =
      (isNew('phone') && phoneFault(changes)) ||
      (isNew('iban') && ibanFault(changes)) ||
      takenFault(accounts.players, changes, accounts.family(player));
    if (fault) throw new Refusal(fault);
    // Login goes by `asks` and not by the profile's flag, so switching the factor off has to clear
    // both.
    if (changes.is_two_factor_authentication_enabled === false) player.asks = undefined;
    // The name is put together from old and new fields, so changing one part keeps the others. The
    // verified marks come after `changes` in order to win over values that the client sent.
    accounts.change(player, {
      ...changes,
      name: fullName({ ...player.profile, ...changes }),
      ...(isNew('email') && { is_email_verified: false }),
      ...(isNew('phone') && { is_phone_verified: false }),
    });
  });
  // Kept apart from the profile, which the `user` source sends out. Players who never filled it in
  // get an empty object.
  const clientInfo = new WeakMap<Player, Json>();
  orbel.commands.set('get_client_info', (_params, client) => ({
    details: clientInfo.get(accounts.requirePlayer(client)) ?? {},
  }));
  orbel.commands.set('update_client_info', ({ occupation, salary_min, salary_max }, client) => {
    const details = { Occupation: occupation, SalaryMin: salary_min, SalaryMax: salary_max };
    clientInfo.set(accounts.requirePlayer(client), details);
  });
  orbel.commands.set('update_user_password', ({ password, new_password, confirmation_code }, client) => {
    const player = accounts.requireComer(client);
    if (!accounts.isRight(player, password)) throw new Refusal(WRONG_OLD_PASSWORD);
    // The code is asked for only after both passwords have passed, so nobody needs one for a
    // password that would be refused.
    const fault = new_password === password ? SAME_PASSWORD : passwordFault(new_password);
    if (fault) throw new Refusal(fault);
    requireCode(sandbox, player, Purpose.passwordChange, confirmation_code);
    accounts.renewPassword(player, new_password, client);
    // A voluntary change ends here. An owed one is settled for good, so unlike the second factor
    // it does not return at the next login.
    if (player.asks !== 'newPassword') return;
    player.asks = undefined;
    accounts.complete(client);
  });
  orbel.commands.set('logout', (_params, client) => accounts.logout(client));

  orbel.commands.set('terms_and_conditions_version_acceptance', ({ version }, client) =>
    accounts.change(accounts.requirePlayer(client), { terms_and_conditions_version: String(version) }),
  );
  // `void` keeps the player's record out of the answer; the command only demands a logged-in
  // player.
  orbel.commands.set('remain_logged_in', (_params, client) => void accounts.requirePlayer(client));
  orbel.commands.set('set_session_duration', ({ session_duration }, client) => {
    if (!readId(session_duration)) throw new Refusal(WRONG_INPUT);
    accounts.change(accounts.requirePlayer(client), { session_duration });
  });
  orbel.commands.set('get_remaining_session_duration', (_params, client) => {
    accounts.requirePlayer(client);
    return {
      details: { RemainingDailyDuration: 120, RemainingWeeklyDuration: 600, RemainingMonthlyDuration: 2400 },
    };
  });
  orbel.commands.set('get_children_balances', (_params, client) => ({
    details: accounts.family(accounts.requirePlayer(client)).map(({ id, profile }) => ({
      ClientId: id,
      CurrencyId: profile.currency,
      Balance: profile.balance,
    })),
  }));
  // Hands out a token for the other account without touching the connection. `ParentCurrency` is
  // filled in only for a child account.
  const switchTo = (player: Player, owner: Player) => ({
    details: {
      Token: accounts.createToken(player),
      UserId: player.id,
      ParentCurrency: player === owner ? '' : owner.profile.currency,
    },
  });
  orbel.commands.set('get_parent_session', (_params, client) => {
    const [owner] = accounts.family(accounts.requirePlayer(client));
    return switchTo(owner, owner);
  });
  orbel.commands.set('get_child_session', ({ currency_id }, client) => {
    const [owner, ...children] = accounts.family(accounts.requirePlayer(client));
    // The currency asked for comes first, then that of the first child, then USD.
    const currency = String(currency_id ?? children[0]?.profile.currency ?? 'USD');
    // The owner is searched too, so asking for the owner's currency leads back to the main
    // account.
    const own = [owner, ...children].find(({ profile }) => profile.currency === currency);
    const offered = documents.session.partner_config.mult_wallet_currencies as string[];
    // The offered list limits new accounts only; an existing one opens in whatever currency it
    // has.
    if (!own && !offered.includes(currency)) throw new Refusal(WRONG_CURRENCY);
    const { id, username } = owner.profile;
    // A function, so that an account is made only when none exists. `NO_MONEY` must follow the
    // owner's profile, or the child would start with the owner's money. The child of `anna` in EUR
    // is named `anna EUR`.
    const create = () =>
      accounts.create({
        ...owner.profile,
        ...NO_MONEY,
        username: `${username} ${currency}`,
        currency,
        owner_id: id,
      });
    return switchTo(own ?? create(), owner);
  });

  // Without `subscribe` the profile is answered once. Otherwise `accounts.watch` feeds the pushes,
  // and what it returns ends the watch.
  orbel.sources.set('user', ({ subscribe }, client) => {
    const player = accounts.requirePlayer(client);
    const data = { profile: { [player.id]: player.profile } };
    if (!subscribe) return { data };
    return client.subscribe((push) => ({ data, end: accounts.watch(player, push) }));
  });

  // The name picks the player and is kept out of the changes. None of the checks of `update_user`
  // apply here.
  control.set('changePlayer', ({ username, ...changes }) =>
    accounts.change(accounts.named(username), changes),
  );
  control.set('tellPlayer', ({ username, ...news }) => accounts.tell(accounts.named(username), news));
  // Sessions end before the news goes out, so a client that reacts at once finds them ended.
  control.set('throwOut', ({ username }) => {
    const player = accounts.named(username);
    accounts.endSessions(player);
    accounts.tell(player, { logout: true });
  });
}
