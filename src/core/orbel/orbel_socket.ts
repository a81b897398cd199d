import { Config } from '../config/config';
import { CurrenciesConfig } from '../config/currencies_config';
import { PartnerConfig } from '../config/partner_config';
import { asText, isMap, type JsonMap } from '../json';
import { LanguageSystem } from '../language/language_system';
import { ValueNotifier } from '../notifier';
import { getDeviceFingerprint, makeHash } from '../session/request_hash';
import { SessionUserData } from '../session/session_user_data';
import { KeptAnswer } from './kept_answer';
import type { CustomOrbelAnswer } from './orbel_answer';
import { OrbelHub } from './orbel_hub';
import {
  createSessionQuery,
  getCurrenciesConfigQuery,
  storeUserIdentificationToken,
  validateRecaptcha,
} from './queries';

/** The client's one connection to the back-end. */
export const OrbelSocket = new OrbelHub({
  urls: () => Config.ORBEL_URLS,
  sessionRequest: () =>
    createSessionQuery(Config.PARTNER_ID, LanguageSystem.getLangCode('long'), getDeviceFingerprint()),
  openSession,
});

/** Why the back-end refuses this client, once it does. Nothing works from then on. */
export const sessionRefusal = new ValueNotifier<string | null>(null);

let sid = '';

function openSession(data: JsonMap): boolean {
  if (!isMap(data.partner_config)) return false;
  sid = asText(data.sid);
  PartnerConfig.setFromMap(data.partner_config);
  // A currency that came with a login outlives the connection.
  SessionUserData.currency ||= PartnerConfig.currency;
  return true;
}

/** Until better rates arrive, those in use stay in force. */
const currencies = new KeptAnswer(
  OrbelSocket,
  () => {
    const codes = PartnerConfig.partnerCurrencies;
    return codes.length ? getCurrenciesConfigQuery(codes) : null;
  },
  (data) => {
    CurrenciesConfig.setFromAnswer(data);
    return data;
  },
);
void currencies.load();

const HANDLERS: Record<string, (answer: CustomOrbelAnswer) => void> = {
  RECONNECT: () => OrbelSocket.sinkSendCommand.next(validateRecaptcha(makeHash(sid))),
  CAPTCHA: (answer) => {
    if (answer.error && !answer.madeUp) sessionRefusal.value = answer.errorText;
  },
};

OrbelSocket.channelStream.subscribe((answer) => HANDLERS[answer.rid]?.(answer));

/** Describes the device to the back-end, as far as a browser tells. */
export function storeUserIdentity(): void {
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
  OrbelSocket.sinkSendCommand.next(storeUserIdentificationToken(description, {}, getDeviceFingerprint()));
}

/** 1080 is written 1080.0 there. */
const decimal = (value: number) => (Number.isInteger(value) ? `${value}.0` : String(value));
