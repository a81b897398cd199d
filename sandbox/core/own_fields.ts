import { forms } from '../documents/forms/forms';
import type { Player } from './accounts';
import type { Json } from './orbel';

const namesIn = (form: string) =>
  (forms[form] ?? []).flat(2).flatMap(({ name, readOnly }) => (name && !readOnly ? [name] : []));

const SUBSCRIPTION = /^(is_)?subscribe_to_\w+$/;
const ASKED_ONCE = ['first_name', 'last_name', 'birth_date', 'doc_number', 'personal_id', 'country_code'];
/** What a registration may hold beside the fields of its form. */
const WHEN_JOINING = [
  ...['username', 'btag', 'terms_and_conditions_version', 'occupation', 'salary_min', 'salary_max'],
  'currency_name',
  // What the register has said of a Brazilian number.
  'Situacao',
];

/** Whether a registration sets what isn't the player's to set, like a balance. Partners change their forms. */
export function foreignToRegistration(record: Json): boolean {
  const own = [...namesIn('registration'), ...WHEN_JOINING];
  return Object.keys(record).some((name) => !own.includes(name) && !SUBSCRIPTION.test(name));
}

/** Whether players change what isn't theirs to change. Unchanged fields may come along, a missing name be added. */
export function foreignToDetails(profile: Json, changes: Json): boolean {
  const own = namesIn('profile_details');
  return Object.entries(changes).some(
    ([name, value]) =>
      !own.includes(name) &&
      !(SUBSCRIPTION.test(name) && typeof value === 'boolean') &&
      !(name === 'is_two_factor_authentication_enabled' && value === false) &&
      !(ASKED_ONCE.includes(name) && !profile[name]) &&
      !isSameText(value, profile[name]),
  );
}

const TAKEN = { username: 1118, email: 1119, phone: 1127, personal_id: 1122, doc_number: 1123 };

/** "Maren Oakes"; empty where the record has neither name. */
export const fullName = ({ first_name, last_name }: Json): string =>
  [first_name, last_name].filter(Boolean).join(' ');

export const isSameText = (a: unknown, b: unknown): boolean =>
  String(a).toLowerCase() === String(b).toLowerCase();

/** The code that refuses what another player has already, like an e-mail, or 0. `own`: the accounts of who asks. */
export function takenFault(players: Iterable<Player>, record: Json, own: readonly Player[] = []): number {
  const others = [...players].filter((player) => !own.includes(player));
  const isTaken = (name: string) =>
    Boolean(record[name]) && others.some(({ profile }) => isSameText(profile[name], record[name]));
  return Object.entries(TAKEN).find(([name]) => isTaken(name))?.[1] ?? 0;
}

const WRONG_NUMBER = 2549;

/** The code that refuses a phone number which nobody can have, or 0. */
export const phoneFault = ({ phone }: Json): number =>
  !phone || /^[1-9]\d{6,14}$/.test(String(phone)) ? 0 : WRONG_NUMBER;

const FOREIGN_SIGN = 3023;

/** The code that refuses an IBAN in groups, as banks print it, or 0. */
export const ibanFault = ({ iban }: Json): number =>
  /^[A-Z\d]*$/.test(String(iban ?? '')) ? 0 : FOREIGN_SIGN;

const [SHORT, WEAK] = [2088, 2089];

/** The code that a new password is refused with, or 0. */
export function passwordFault(password: unknown): number {
  if (typeof password !== 'string' || password.length < 8) return SHORT;
  return /[a-z]/i.test(password) && /\d/.test(password) ? 0 : WEAK;
}
