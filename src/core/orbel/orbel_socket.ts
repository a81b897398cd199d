import { Config } from '../config/config';
import { LocalConfigRepository } from '../config/config_repositories';
import { partnerDocument } from '../config/feature_settings';
import { PartnerBasics } from '../config/partner_basics';
import { asText, isMap, type JsonMap } from '../json';
import { LanguageSystem } from '../language/language_system';
import { tr } from '../language/tr';
import { locator } from '../locator';
import { ValueNotifier } from '../notifier';
import { getDeviceFingerprint, makeHash } from '../session/request_hash';
import { SessionUserData } from '../session/session_user_data';
import { keepBackEnd, lastFirst } from './early_socket';
import { type Orbel, OrbelHub } from './orbel_hub';
import { askOrbel } from './orbel_request';
import {
  createSessionQuery,
  getCurrenciesConfigQuery,
  storeUserIdentificationToken,
  validateRecaptcha,
} from './queries';

/** The client's one connection to the back-end. */
export const OrbelSocket = new OrbelHub({
  urls: () => lastFirst(Config.orbelUrls),
  onNoSession: () => locator.get(LocalConfigRepository).readAnew(),
  sessionRequest: () =>
    createSessionQuery(Config.partnerId, LanguageSystem.getLangCode('long'), getDeviceFingerprint()),
  signOfLifeRequest: () => getCurrenciesConfigQuery([PartnerBasics.currency]),
  openSession,
});

/** Why the back-end refuses this client; null while it doesn't. Nothing works while it does. */
export const sessionRefusal = new ValueNotifier<{ title: string; text: string } | null>(null);

/** With these codes the back-end means its own troubles, not the client: they pass. */
const PASSING_ERRORS = new Set(['', 'null', '1', '3', '5', '23', '99', '1000']);

let sid = '';

function openSession(data: JsonMap): boolean {
  if (!isMap(data.partner_config)) return false;
  keepBackEnd();
  sid = asText(data.sid);
  partnerDocument.value = data.partner_config;
  // A currency that came with a login outlives the connection.
  SessionUserData.currency ||= PartnerBasics.currency;
  return true;
}

OrbelSocket.channelStream.subscribe(({ rid, error, errorCode, errorText }) => {
  if (rid === 'CREATE_SESSION' && error && !PASSING_ERRORS.has(errorCode)) {
    sessionRefusal.value = { title: errorText, text: '' };
  }
});

/** Proves that a request comes from this session. In the next session the proof is worth nothing. */
export const sessionHash = (): string => makeHash(sid);

const FIRST_PAUSE_MS = 1_000;
const LONGEST_PAUSE_MS = 60_000;

/** Proves to the back-end which edition this is: tried again until it is believed, or the session is over. */
async function prove(session: Orbel, pause = FIRST_PAUSE_MS): Promise<void> {
  const { error, errorCode, errorText, madeUp } = await askOrbel(session, validateRecaptcha(sessionHash()));
  if (madeUp === 'notSent') return;
  if (!error) sessionRefusal.value = null;
  else if (!PASSING_ERRORS.has(errorCode)) {
    sessionRefusal.value = { title: tr('ORBEL_ERRORS.CAPTCHA_REQUIRED'), text: errorText };
  }
  if (error) setTimeout(() => prove(session, Math.min(2 * pause, LONGEST_PAUSE_MS)), pause);
}

// The first step of all: without this proof before it, a login is refused. Nothing waits for the answer.
OrbelSocket.addSessionStep(async (session) => void prove(session));

/** Describes the device to the back-end, as far as a browser tells. */
export async function storeUserIdentity(): Promise<void> {
  const { userAgentData } = navigator as Navigator & {
    userAgentData?: { platform?: string; mobile?: boolean };
  };
  const ratio = devicePixelRatio;
  const pixels = (length: number) => decimal(Math.round(length * ratio));
  const description = {
    deviceType: 'android',
    model: userAgentData?.mobile === false ? 'desktop' : 'mobile',
    operationSystem: userAgentData?.platform || 'unknown',
    architecture: 'unknown',
    resolution: `${pixels(screen.width)} X ${pixels(screen.height)}`,
    devicePixelRatio: decimal(ratio),
  };
  const request = storeUserIdentificationToken(description, {}, getDeviceFingerprint());
  // The session can end before this has left.
  while ((await askOrbel(OrbelSocket, request)).madeUp === 'notSent');
}

/** The back-end wants 1080 written as 1080.0. */
const decimal = (value: number) => (Number.isInteger(value) ? `${value}.0` : String(value));
