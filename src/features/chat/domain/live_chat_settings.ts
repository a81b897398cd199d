/*
 * Reads the settings of the outside chat services from the CMS configuration. The order of members
 * under app.liveChat decides which service is the partner's, and the groups hold what each service
 * needs for its page or script. Two readers do more than pick a value: one finds the Freshdesk
 * object that counts, the other builds the Comm100 address.
 */
import { cmsSettings } from '@/core/config/feature_settings';
import { group, map, type Reader, recordOf, type SettingValues, setting, text } from '@/core/config/settings';
import { anInt, asMap, asText, aText } from '@/core/json';

/** The outside chat services, each by the member of the settings that configures it. */
const LIVE_CHAT_TYPES = [
  'comm100',
  'hoory',
  'liveAgent',
  'liveChatInc',
  'zendesk',
  'crisp',
  'freshDesk',
  'freshDeskAndroid',
  'zohoSalesIQ',
  'intercom',
  'tawkTo',
  'customChat',
] as const;
export type LiveChatType = (typeof LIVE_CHAT_TYPES)[number];

/** The service that stands first is the partner's; its own object may be empty. */
const findType: Reader<LiveChatType | null> = (liveChat) =>
  Object.entries(asMap(liveChat)).flatMap(
    ([key, own]) => LIVE_CHAT_TYPES.find((type) => type === key && own !== null) ?? [],
  )[0] ?? null;

/**
 * Both Freshdesk members have this shape, so one record serves for either.
 */
const FRESH_CHAT = {
  widgetUuid: text('widgetUuid'),
  token: text('token'),
  host: text('host'),
  appName: text('appName'),
};
export type FreshChatModel = SettingValues<typeof FRESH_CHAT>;

/**
 * Gives values only while Freshdesk is the chosen service. With intercom standing first, a filled
 * freshDesk member further down still yields null.
 */
const readFreshChat: Reader<FreshChatModel | null> = (liveChat, onWrong) => {
  const type = findType(liveChat, onWrong);
  if (type !== 'freshDesk' && type !== 'freshDeskAndroid') return null;
  // The type found doubles as the key, so the values come from the member that won, never from its
  // sibling.
  return recordOf(FRESH_CHAT)(asMap(liveChat)[type], onWrong);
};

/** Null without a host: a relative address would open the client itself. */
const readComm100Url: Reader<string | null> = (comm100) => {
  const { src1, codePlan, siteId } = asMap(comm100);
  // URLSearchParams escapes the values, so a plan such as 'P 1' can't break the address.
  const query = new URLSearchParams({ planId: asText(codePlan), siteId: asText(siteId) });
  const [server] = /^https?:\/\/[^/?#]+/.exec(String(src1)) ?? [];
  return server ? `${server}/chatWindow.aspx?${query}` : null;
};

/**
 * Paths inside a group are relative to the group's own. The comm100 and Freshdesk entries are
 * finished values, null when unusable, so callers test them instead of single fields. Intercom's
 * appId is read with String, because it may be written as a number: 12 becomes '12'.
 */
export const ChatSettings = cmsSettings({
  liveChatType: setting('app.liveChat', findType, null),
  liveChatInc: group('app.liveChat.liveChatInc', {
    license: setting('license', anInt, null),
    group: setting('group', anInt, null),
    groupByLanguage: map('groupByLanguage', anInt),
  }),
  liveChatLiveAgent: group('app.liveChat.liveAgent', {
    src: text('src'),
    buttonId: text('buttonId'),
    /** By long language code. */
    buttonIdsByLanguage: map('buttonIdByLanguage', aText),
  }),
  liveChatZendesk: group('app.liveChat.zendesk', { key: text('key') }),
  liveChatZohoSalesIQ: group('app.liveChat.zohoSalesIQ', {
    appKey: text('app_key'),
    accessKey: text('access_key'),
  }),
  liveChatIntercom: group('app.liveChat.intercom', { appId: setting('appId', String, '') }),
  liveChatTawkTo: group('app.liveChat.tawkTo', { src: text('src') }),
  liveChatHoory: group('app.liveChat.hoory', { baseUrl: text('baseUrl'), token: text('token') }),
  liveChatFreshdesk: setting('app.liveChat', readFreshChat, null),
  crispLiveChatWebsiteId: text('app.liveChat.crisp.websiteId'),
  liveChatCustomChat: group('app.liveChat.customChat', { href: text('href') }),
  livechatComm100Url: setting('app.liveChat.comm100', readComm100Url, null),
});
