/*
 * Builds the plain objects that are sent to the back-end as requests; nothing here sends them or
 * keeps state.
 */
import type { JsonMap } from '../json';

export interface OrbelRequest {
  command: string;
  params: JsonMap;
  /**
   * `Subscription` doesn't send this as it stands, but what `ownRid` makes of it for each asking.
   */
  rid?: string;
}

export const request = (command: string, rid: string, params: JsonMap = {}): OrbelRequest => ({
  command,
  params,
  rid,
});

export const createSessionQuery = (siteId: number, language: string, fingerprint: string): OrbelRequest => ({
  command: 'request_session',
  params: { site_id: siteId, source: 18, language, afec: fingerprint },
  rid: 'CREATE_SESSION',
});

export const validateRecaptcha = (hash: string): OrbelRequest => ({
  command: 'validate_recaptcha',
  params: { m_hash: hash },
  rid: 'CAPTCHA',
});

export const getCurrenciesConfigQuery = (codes: string[]): OrbelRequest => ({
  command: 'get',
  params: {
    source: 'config.currency',
    what: { currency: [] },
    where: { currency: { iso_long: { '@in': codes } } },
  },
  rid: 'GET_CURRENCIES_CONFIG',
});

/**
 * A null `userIdentifier` still reaches the back-end as a key with null, since JSON keeps null but
 * leaves out undefined.
 */
export const storeUserIdentificationToken = (
  collectedInfo: JsonMap,
  userGeoData: JsonMap,
  userIdentifier: string | null,
): OrbelRequest => ({
  command: 'store_user_identification_token',
  params: { identification_info: { userIdentifier, userGeoData, collectedInfo } },
  rid: 'STORE_USER_IDENTIFICATION_TOKEN',
});

/** Without a rid, since no answer is awaited. */
export const unsubscribeOrbelQuery = (subid: string): OrbelRequest => ({
  command: 'unsubscribe',
  params: { subid },
});

/**
 * Has no rid either, so no answer can be matched to it.
 */
export const unsubscribeBulk = (subids: string[]): OrbelRequest => ({
  command: 'unsubscribe_bulk',
  params: { subids },
});
