/*
 * Opens accounts and resets forgotten passwords, and stands in for the outside services that
 * registration may call on: population registers, a list of cities, an identity service and a
 * partner's own pages. `register_user` runs a chain of checks that each end with a result code,
 * and creates the account only when all have passed. A reset goes through two steps that share a
 * map of tokens: a command sends a link, and the page behind the link takes the new password.
 * `enter` also merges settings into the shared documents that the client reads.
 */
import { randomUUID } from 'node:crypto';
import type { Player } from '../core/accounts';
import { isCodeWanted, Purpose } from '../core/confirmations';
import { isOrvane, merge } from '../core/documents';
import { readJson, webPage } from '../core/http';
import { type Json, WRONG_INPUT } from '../core/orbel';
import {
  foreignToRegistration,
  fullName,
  isSameText,
  passwordFault,
  phoneFault,
  takenFault,
} from '../core/own_fields';
import type { Sandbox } from '../core/sandbox';
import { readSum } from '../core/sums';
import { cities } from '../documents/cities';

const FOREIGN_FIELD = 11;
const WRONG_CURRENCY = 3001;
const TOO_YOUNG = 2459;
const ADULT_AGE = 18;
const NAME_TAKEN = 1118;
const EXCLUDED = 2008;
const NOT_FOUND = 1001;
/** The partner offers new passwords by text message. */
const RESET = 5;

/** Peru's register: one person for every number that begins with 4. */
const PERUVIAN = { Name: 'María Elena', FatherName: 'Quispe', MotherName: 'Mamani', BirthDate: 641_520_000 };

/**
 * Together these tell whether two records are the same person, in the check for excluded players.
 */
const PERSON = ['first_name', 'last_name', 'birth_date'];
/** Players who join in one click have said none of this. */
const UNSAID = Object.fromEntries(
  [...PERSON, 'email', 'gender', 'city', 'address'].map((field) => [field, '']),
);

/** By the calendar: whoever has their birthday today is old enough. */
function isChild({ birth_date }: Json): boolean {
  const today = new Date().toISOString().slice(0, 10);
  // The latest birth date of an adult: on 2030-06-15 it is '2012-06-15'. Dates written this way
  // sort as text, so no date arithmetic is needed, and on 29 February the comparison still works
  // although that day may not exist in the earlier year.
  const latest = `${Number(today.slice(0, 4)) - ADULT_AGE}${today.slice(4)}`;
  // A missing birth date becomes empty text, which sorts before any date. So players who join in
  // one click aren't taken for children.
  return String(birth_date ?? '') > latest;
}

/** New players, and new passwords for those who have forgotten theirs. */
export function enter(sandbox: Sandbox): void {
  const { accounts, documents, messages, orbel, control, routes } = sandbox;
  merge(documents.session.partner_config, { sms_restrictions: [RESET] });
  merge(documents.edition, { cms: { locations_url: '/locations' } });
  merge(documents.settings, {
    userAuthentication: {
      registration: { minimumAllowedAgeByCountry: { default: '18' } },
      forgetPassword: { resetViaEmail: true },
    },
  });
  // The second edition is made for one country.
  if (isOrvane())
    merge(documents.settings, { userAuthentication: { registration: { defaultCountry: 'ke' } } });
  /** {"name": "settings", "userAuthentication": {"oneClickRegistration": {"enabled": true}}}, for the next start */
  control.set('changeDocument', ({ name, ...part }) => {
    const { atLast: _, ...own } = documents;
    // 'partner' is a short name for the partner's configuration inside the session document. These
    // are the documents themselves, not copies, so the merge changes what the other features see.
    const known: Record<string, Json> = { ...own, partner: own.session.partner_config };
    // With an unknown name the part is merged into a throwaway object, and nothing changes.
    merge(known[String(name)] ?? {}, part);
  });

  orbel.commands.set('register_user', ({ user_info }, client) => {
    // Takes out what belongs to the request and not to the player. What is left in `record` after
    // the next line has to pass the check for foreign fields.
    const { site_id, lang_code, m_hash, ignore_username, confirmation_code, ...given } = user_info as Json;
    const { password, repeat_password, username, ...record } = given;
    if (!orbel.isProof(client, m_hash)) return { result: 29 };
    if (foreignToRegistration(record)) return { result: FOREIGN_FIELD };
    const fault = passwordFault(password);
    if (fault) return { result: fault };
    if (isChild(record)) return { result: TOO_YOUNG };
    // Each part must be given as well as equal. Without `record[part]`, two players who have said
    // nothing would count as the same person.
    const isSamePerson = ({ profile }: Player) =>
      PERSON.every((part) => record[part] && isSameText(profile[part], record[part]));
    if ([...accounts.players].some((player) => isSamePerson(player) && accounts.isExcluded(player)))
      return { result: EXCLUDED };
    // Read at each registration, so a list changed through `changeDocument` counts at once.
    const { reg_curns } = documents.session.partner_config;
    const currency = String(record.currency_name ?? 'EUR');
    if (!(reg_curns as string[]).includes(currency)) return { result: WRONG_CURRENCY };
    // False when no code is wanted, and then the code sent along isn't looked at.
    const codeFault =
      isCodeWanted(sandbox, record, Purpose.registration) &&
      messages.codeFault(Purpose.registration, confirmation_code, record.phone, record.email);
    if (codeFault) return { result: codeFault };
    // The first that isn't empty becomes the username: without a chosen one, the e-mail address,
    // then the phone number. `||` and not `??`, because the form may send empty text.
    const name = String(username || record.email || record.phone || '');
    if (!name) return { result: WRONG_INPUT };
    // The first fault found is the one reported, and 0 means none. `record` has no username any
    // more, so the chosen name is put back for the comparison with other players.
    const wrong =
      phoneFault(record) ||
      takenFault(accounts.players, { ...record, username: name }) ||
      // No new username may be the e-mail or phone number that another player logs in with.
      (accounts.find(name) ? NAME_TAKEN : 0);
    if (wrong) return { result: wrong };
    // The promo code and the limits are kept out of `known`, because they are no part of the
    // profile.
    const { promo_code, max_day_deposit, max_week_deposit, max_month_deposit, ...known } = record;
    // Limits left empty are dropped. A daily limit of 50 alone gives a single pair, 'daily' with
    // the sum read in the player's currency.
    const limits = Object.entries({
      daily: max_day_deposit,
      weekly: max_week_deposit,
      monthly: max_month_deposit,
    })
      .filter(([, amount]) => amount)
      .map(([period, amount]) => [period, readSum(amount, currency)] as const);
    // A limit that was given but reads as nothing or zero refuses the registration, rather than
    // opening an account without it.
    if (limits.some(([, sum]) => !sum)) return { result: WRONG_INPUT };
    // The result isn't used: this call is here for what it may throw. It must stay before
    // `create`, so that a refused code leaves no account behind.
    if (promo_code) sandbox.bonuses.findPromo(promo_code);
    // Later entries win. What the player has said replaces the empty fields of UNSAID, and the
    // fixed values below replace whatever was sent under the same names, so a request can't bring
    // its own balance or verification.
    const player = accounts.create({
      ...UNSAID,
      ...known,
      name: fullName(known),
      username: name,
      password: String(password),
      currency,
      country_code: String(record.country_code ?? '').toUpperCase(),
      terms_and_conditions_version: String(record.terms_and_conditions_version),
      balance: 0,
      deposit_count: 0,
      reg_date: new Date().toISOString().slice(0, 19),
      is_verified: false,
      is_email_verified: false,
    });
    // The promo code and the limits need the player, so they come after the account.
    if (promo_code) sandbox.bonuses.takePromo(player, promo_code);
    accounts.limits.set(player, 'deposit', Object.fromEntries(limits));
    return { result: 0, details: { uid: player.id, username: name } };
  });

  // Brazil's register knows every number whose last digit isn't 0.
  orbel.commands.set('validate_cpfs', ({ cpfs }) => ({
    result: 0,
    details: { SituacaoCadastral: { Situacao: String(cpfs).endsWith('0') ? 'SUSPENSA' : 'REGULAR' } },
  }));
  orbel.commands.set('get_peru_devs_player_info', ({ document_id }) =>
    String(document_id).startsWith('4')
      ? { result: 0, details: { DocNumber: document_id, ...PERUVIAN } }
      : { result: -1 },
  );

  // Only the sixth and seventh parts of the path matter, the country and the kind of place. Other
  // kinds and unknown countries give an empty list.
  routes.set('locations', ([, , , , , country = '', kind]) => ({
    data: kind === 'cities' ? (cities.get(country) ?? []).map((name) => ({ name })) : [],
  }));

  // For settings.app.registrationFormCustomLink. Frames show only other hosts: name this one by `framesOrigin`.
  routes.set('outside-registration', () => webPage(outsidePage(sandbox.origin)));

  // For the edition's features.verification_blockers.site_url and video_url: name this page by `framesOrigin`, too.
  routes.set('partner-site', () => webPage(PARTNER_SITE));

  // An identity service: it opens the account itself, and hands over the login. The client goes only to `hosts`.
  sandbox.server.once('listening', () => {
    const { host } = new URL(sandbox.framesOrigin);
    merge(documents.edition, { features: { identity_flow: { hosts: [host] } } });
  });
  routes.set('identity', (_, request) => {
    const back = new URL(request.url ?? '', sandbox.origin).searchParams.get('returnUrl');
    // The return address must be the client's own and already have a query, because the login is
    // appended with '&': '/?a=1' becomes '/?a=1&AuthToken=…&UserId=…'.
    if (!back?.startsWith(`${sandbox.origin}/?`)) return undefined;
    // Each visit to this page with a valid return address opens an account, before the link on it
    // is followed. The number of players so far makes the name, such as 'id-3' when there are
    // three.
    const player = accounts.create({ username: `id-${accounts.players.size}`, balance: 0 });
    const login = new URLSearchParams({ AuthToken: accounts.createToken(player), UserId: String(player.id) });
    return webPage(identityPage(`${back}&${login}`));
  });

  // Who may choose a new password, by the token in the link. Kept in memory, so a restart voids
  // the links.
  const resets = new Map<string, Player>();
  // Takes an e-mail address or a phone number, and sends the link to the very address that was
  // asked for.
  const sendReset = (to: unknown) => {
    const player = accounts.find(String(to));
    if (!player) return { result: NOT_FOUND };
    const token = randomUUID();
    resets.set(token, player);
    messages.send(String(to), `Choose a new password: ${sandbox.origin}/new-password/${token}`);
    return { result: 0 };
  };
  orbel.commands.set('forgot_password', ({ email }) => sendReset(email));
  orbel.commands.set('reset_password_via_sms', ({ key, reset_code }) => {
    // The code only earns the link. The password itself is changed on the page behind it, as with
    // a reset by e-mail.
    const isWanted = isCodeWanted(sandbox, { phone: key }, Purpose.forgotPassword);
    const fault = isWanted && messages.codeFault(Purpose.forgotPassword, reset_code, key);
    return fault ? { result: fault } : sendReset(key);
  });
  // One address serves both steps: any method but POST shows the form, and POST saves the
  // password.
  routes.set('new-password', async ([token = ''], request) => {
    const player = resets.get(token);
    if (!player) return undefined;
    if (request.method !== 'POST') return webPage(NEW_PASSWORD_PAGE);
    const { password } = await readJson(request);
    // Throws while the token is still in the map, so the same link can be used again with a better
    // password.
    if (passwordFault(password)) throw new Error('This password is too easy to guess.');
    accounts.renewPassword(player, password);
    // From here on the link leads nowhere: each token changes one password.
    resets.delete(token);
    return {};
  });
}

/**
 * Ampersands are replaced before quotation marks. The other way round, the '&' of each new
 * '&quot;' would be escaped again and the address would break.
 */
const identityPage = (back: string) => `<!doctype html><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Identity</title>
<style>body { margin: 2rem 1rem; font: 1rem system-ui; color-scheme: light dark }</style>
<h1>Is that you?</h1><p>This is a bank’s page. It isn’t real.</p>
<a href="${back.replaceAll('&', '&amp;').replaceAll('"', '&quot;')}">Yes, go on</a>`;

const PARTNER_SITE = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Betting shops</title>
<style>body { margin: 2rem 1rem; font: 1rem system-ui; color-scheme: light dark }</style>
<h1>Betting shops</h1><p>This page is the partner’s own. Its shops aren’t real.</p>`;

/** A partner's own registration. It ends at the client's address, as such pages do. */
const outsidePage = (client: string) => `<!doctype html><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Join</title>
<style>body { margin: 2rem 1rem; font: 1rem system-ui; color-scheme: light dark }</style>
<h1>Join our club</h1><p>This page is the partner’s own. The account that it would open isn’t real.</p>
<form action="${client}"><button>Done</button></form>`;

/**
 * The script posts to the empty address, which is the page's own, so the token in the path goes
 * along without being written into the page.
 */
const NEW_PASSWORD_PAGE = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>New password</title>
<style>body { max-width: 24rem; margin: 2rem auto; padding: 0 1rem; font: 1rem system-ui; color-scheme: light dark }</style>
<h1>New password</h1>
<form><label>New password <input type="password" name="password" autocomplete="new-password" required minlength="8"></label>
<button>Save</button></form>
<script>
document.querySelector('form').onsubmit = async (event) => {
  event.preventDefault();
  const password = new FormData(event.target).get('password');
  const { ok } = await fetch('', { method: 'POST', body: JSON.stringify({ password }) });
  document.body.innerHTML = ok ? '<h1>Saved</h1><p>Log in with your new password.</p>' : '<h1>This link has been used.</h1>';
};
</script>`;
