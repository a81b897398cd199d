import { forms } from '../documents/forms/forms';
import type { Player } from './accounts';
import type { Json } from './orbel';

const namesIn = (form: string) =>
  (forms[form] ?? []).flat(2).flatMap(({ name, readOnly }) => (name && !readOnly ? [name] : []));

const SUBSCRIPTION = /^(is_)?subscribe_to_\w+$/;
const ASKED_ONCE = ['first_name', 'last_name', 'birth_date', 'doc_number', 'personal_id'];
const OF_DETAILS = new Set(namesIn('profile_details'));
const OF_REGISTRATION = new Set([
  ...namesIn('registration'),
  ...['username', 'btag', 'terms_and_conditions_version', 'occupation', 'salary_min', 'salary_max'],
]);

/** What nobody may say of themselves when they join: what they have, and whose they are. */
export const foreignToRegistration = (record: Json): boolean =>
  Object.keys(record).some((name) => !OF_REGISTRATION.has(name) && !SUBSCRIPTION.test(name));

/** The same for a change. What stays as it is may be sent along, and what was never asked be added. */
export const foreignToDetails = (profile: Json, changes: Json): boolean =>
  Object.entries(changes).some(
    ([name, value]) =>
      !OF_DETAILS.has(name) &&
      !(SUBSCRIPTION.test(name) && typeof value === 'boolean') &&
      !(name === 'is_two_factor_authentication_enabled' && value === false) &&
      !(ASKED_ONCE.includes(name) && !profile[name]) &&
      value !== profile[name],
  );

const TAKEN = { username: 1118, email: 1119, phone: 1127, personal_id: 1122, doc_number: 1123 };

/** The code that is given for what another player has already, or 0. */
export function takenFault(players: Iterable<Player>, record: Json, own?: Player): number {
  const others = [...players].filter((player) => player !== own);
  const isTaken = (name: string) =>
    Boolean(record[name]) && others.some(({ profile }) => profile[name] === record[name]);
  return Object.entries(TAKEN).find(([name]) => isTaken(name))?.[1] ?? 0;
}

const WRONG_NUMBER = 2549;

/** The same for a phone number that nobody can have. */
export const phoneFault = ({ phone }: Json): number =>
  !phone || /^[1-9]\d{6,14}$/.test(String(phone)) ? 0 : WRONG_NUMBER;

const [SHORT, WEAK] = [2088, 2089];

/** The code that a new password is refused with, or 0. */
export function passwordFault(password: unknown): number {
  if (typeof password !== 'string' || password.length < 8) return SHORT;
  return /[a-z]/i.test(password) && /\d/.test(password) ? 0 : WEAK;
}
