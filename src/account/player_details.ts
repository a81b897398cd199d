import { aFlag, asFlag, asInt, asMap, asText, type JsonMap } from '@/core/json';
import { type ActOutcome, act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { UserModel } from './user_model';
import type { UserProvider } from './user_provider';

/** The ways in which a player lets the partner reach them, by the back-end's names. */
const CONSENTS = [
  'subscribe_to_internal_message',
  'subscribe_to_push_notification',
  'subscribe_to_email',
  'subscribe_to_sms',
  'subscribe_to_phone_call',
  'is_subscribe_to_casino_news_letter',
  'is_subscribe_to_casino_email',
  'is_subscribe_to_casino_sms',
  'is_subscribe_to_casino_bonus',
  'is_subscribe_to_casino_internal_message',
  'is_subscribe_to_casino_push_notification',
  'is_subscribe_to_casino_phone_call',
  'is_subscribe_to_direct_mail',
] as const;

export type SubscribesModel = Readonly<Record<(typeof CONSENTS)[number], boolean>>;

export const readConsents = ({ record }: UserModel): SubscribesModel =>
  Object.fromEntries(CONSENTS.map((name) => [name, asFlag(record[name])])) as SubscribesModel;

/** The changes of a form, which may give consents as texts. */
export const withFlags = (changes: JsonMap): JsonMap =>
  Object.fromEntries(
    Object.entries(changes).map(([name, value]) => {
      const isConsent = (CONSENTS as readonly string[]).includes(name);
      return [name, isConsent ? (aFlag(value) ?? value) : value];
    }),
  );

/**
 * For a change whose answer was lost: true once the player's record has it. Null where it doesn't, since the change may
 * still be on its way, and the back-end writes some values differently.
 */
export async function isInRecord(orbel: Orbel, changes: JsonMap): Promise<true | null> {
  const what = { source: 'user', what: { profile: [] }, subscribe: false };
  const { error, data } = await askOrbel(orbel, { command: 'get', params: what, rid: 'USER_CHANGED' });
  const [record] = Object.values(asMap(asMap(data.data).profile)).map(asMap);
  // Country codes go out in small letters, and back-ends may keep them in capitals.
  const text = (value: unknown) => String(value ?? '').replace(/^[a-z]{2}$/, (code) => code.toUpperCase());
  const isThere = ([name, value]: [string, unknown]) =>
    text(record?.[name]) === text(value) ||
    // Some back-ends leave out what is off.
    (/^(true|false)$/.test(text(value)) && asFlag(record?.[name]) === asFlag(value));
  return (!error && record && Object.entries(changes).every(isThere)) || null;
}

/** For a half login: true once it is whole, since only then the back-end gives the record. */
export const isLetIn = (orbel: Orbel): Promise<true | null> => isInRecord(orbel, {});

/** Saves the player's consents. How it has gone is for the caller to tell. */
export async function updateSubscription(
  orbel: Orbel,
  user: Pick<UserProvider, 'applyPatch' | 'getUserData'>,
  consents: SubscribesModel,
  password: string,
  code: JsonMap = {},
): Promise<ActOutcome> {
  const params = { user_info: { password, ...consents, ...code } };
  const request = { command: 'update_user', params, rid: 'UPDATE_USER_SUBSCRIPTIONS' };
  const outcome = await act(orbel, request, { look: () => isInRecord(orbel, consents) });
  if (outcome.is === 'done') user.applyPatch(consents);
  // Nobody knows whether the change has arrived: what the record says is shown.
  else if (outcome.is === 'unknown') user.getUserData();
  return outcome;
}

/** What a player does for a living, and earns in a year. */
export interface ClientInfoModel {
  occupation: string;
  salaryMin: number;
  salaryMax: number;
}

/** The lowest and the highest salary of a range that a form offers: "20000-40000", or "20000 - 40000". */
export function readSalaries(range: unknown): { salaryMin: number; salaryMax: number } | null {
  const [, min, max] = /^\s*(\d+)\s*-\s*(\d+)\s*$/.exec(String(range ?? '')) ?? [];
  return min && max ? { salaryMin: Number(min), salaryMax: Number(max) } : null;
}

function readClientInfo(data: JsonMap): ClientInfoModel {
  const { Occupation, SalaryMin, SalaryMax } = asMap(data.details);
  return { occupation: asText(Occupation), salaryMin: asInt(SalaryMin), salaryMax: asInt(SalaryMax) };
}

/** `client` is null when the back-end doesn't say. `refusal` is its reason, empty where there was no answer. */
export async function getClientInfo(
  orbel: Orbel,
): Promise<{ client: ClientInfoModel | null; refusal: string }> {
  const request = { command: 'get_client_info', params: {}, rid: 'GET_CLIENT_INFO' };
  const { error, errorText, madeUp, data } = await askOrbel(orbel, request);
  return { client: error ? null : readClientInfo(data), refusal: error && !madeUp ? errorText : '' };
}

export const updateClientInfoQuery = (
  { occupation, salaryMin, salaryMax }: ClientInfoModel,
  rid: string,
): OrbelRequest => ({
  command: 'update_client_info',
  params: { salary_min: salaryMin, salary_max: salaryMax, occupation },
  rid,
});
