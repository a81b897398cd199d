import { readSalaries } from '@/account/player_details';
import { UserProvider } from '@/account/user_provider';
import { getTermsVersion } from '@/core/cms/cms_page';
import { Config } from '@/core/config/config';
import { asFlag, asInt, asMap, asText, type JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { locator } from '@/core/locator';
import { type ActOutcome, act } from '@/core/orbel/act';
import { sessionWithin } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { sessionHash } from '@/core/orbel/orbel_socket';
import { pause } from '@/values/pause';

const SESSION_MS = 10_000;
/** A content service that hangs keeps nobody from joining. */
const PATIENCE_MS = 4_000;

/** A new account, as the back-end has made it. */
export interface RegisteredUser {
  /** Empty where the back-end has named none. */
  username: string;
  password: string;
  /** False: somebody has to let the player in first. */
  canLogin: boolean;
}

/** "1000-3000" goes out as two numbers. What is no range stays as it is. */
export function splitSalary(data: JsonMap): JsonMap {
  const { salary_level, ...others } = data;
  const salaries = readSalaries(salary_level);
  return salaries ? { ...others, salary_min: salaries.salaryMin, salary_max: salaries.salaryMax } : data;
}

/** Opens an account. It is sent once: after a lost answer only a login tells whether there is one. */
export async function register(
  orbel: Orbel,
  data: JsonMap,
  { isOneClick = false } = {},
): Promise<ActOutcome> {
  const terms_and_conditions_version =
    (await Promise.race([getTermsVersion(), pause(PATIENCE_MS, null)])) ?? 0;
  // `m_hash` proves the session. That of a session that has ended meanwhile would be refused.
  await sessionWithin(orbel, SESSION_MS);
  // Somebody has logged in in another tab: the session is theirs.
  if (locator.get(UserProvider).isLoggedIn) return { is: 'notSent' };
  return act(orbel, {
    command: 'register_user',
    params: {
      user_info: {
        ...splitSalary(data),
        terms_and_conditions_version,
        ignore_username: 1,
        site_id: Config.partnerId,
        lang_code: LanguageSystem.getLangCode('short'),
        m_hash: sessionHash(),
      },
    },
    rid: isOneClick ? 'REGISTRATION_ONE_CLICK' : 'REGISTRATION',
  });
}

export function readRegisteredUser(data: JsonMap): RegisteredUser {
  const { username, password, can_login } = asMap(data.details);
  return { username: asText(username), password: asText(password), canLogin: asFlag(can_login, true) };
}

/** The state that Brazil's register has for a person's number; "REGULAR" is a good one. */
export async function validateCPF(orbel: Orbel, cpfs: string): Promise<{ state: string; errorText: string }> {
  const { data, errorText } = await askOrbel(orbel, {
    command: 'validate_cpfs',
    params: { cpfs },
    rid: 'VALIDATE_CPFS',
  });
  return { state: asText(asMap(asMap(data.details).SituacaoCadastral).Situacao), errorText };
}

/** The person whom Peru's register knows by a document's number. */
export interface PeruDevsPlayerInfoDetails {
  docNumber: string;
  name: string;
  surnames: string;
  /** In seconds. */
  birthDate: number | null;
}

export async function getPeruDevsPlayerInfo(
  orbel: Orbel,
  document_id: string,
): Promise<PeruDevsPlayerInfoDetails | null> {
  const answer = await askOrbel(orbel, {
    command: 'get_peru_devs_player_info',
    params: { document_id },
    rid: 'GET_PERU_DEVS_PLAYER_INFO',
  });
  const { DocNumber, Name, FatherName, MotherName, BirthDate } = asMap(answer.data.details);
  if (answer.error || !answer.data.details) return null;
  return {
    docNumber: asText(DocNumber).trim(),
    name: asText(Name),
    surnames: `${asText(FatherName)} ${asText(MotherName)}`,
    birthDate: asInt(BirthDate, null),
  };
}
