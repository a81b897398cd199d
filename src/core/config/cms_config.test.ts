import { afterEach, expect, it, vi } from 'vitest';
import { CMSConfig } from './cms_config';
import { GeoApiConfig } from './geo_api_config';

vi.spyOn(console, 'warn').mockImplementation(() => {});
afterEach(() => CMSConfig.setFromMap({}));

it('has a default for everything', () => {
  expect(CMSConfig).toMatchObject({
    siteId: 'null',
    isPaymentEnabledInFooter: true,
    isLiveChatEnabled: false,
    favoriteStakesMultipliers: [50, 100, 500],
    copyrightSince: new Date().getFullYear(),
    betBuilder: { enabled: false, apiUrl: '' },
    liveChatType: null,
    livechatComm100Url: null,
    matchAnimation: null,
  });
});

it('reads what partners write in more than one way', () => {
  CMSConfig.setFromMap({
    app: {
      site_id: 4,
      partnerHost: 'https://www.team.example/',
      footer: { copyrightSince: '2015' },
      header: { clockSettings: {} },
      availableLanguages: { eng: { order: '2', rtl: false }, arb: { order: 1, rtl: true }, ger: 'German' },
      defaultLanguageByIP: { regions: { de: 'ger' } },
      licences: [[{ type: 'image', config: { src: 'a.png', showOnAuthPopup: 'True' } }, 'none']],
    },
    sportsbook: {
      betslip: {
        contentTabs: [{ type: 6, title: 'Multiple of the day' }, { type: 2 }],
        favoriteStakesMultipliers: 5,
      },
      specialOptions: [{ value: 'multiple-of-the-day' }],
    },
  });
  expect(CMSConfig).toMatchObject({
    siteId: '4',
    partnerHost: 'team.example',
    copyrightSince: 2015,
    isClockEnabled: true,
    availableLanguages: { eng: { order: 2, rtl: false }, arb: { order: 1, rtl: true } },
    defaultLanguageByIPRegions: { DE: 'ger' },
    licences: [[{ type: 'image', shouldShowOnAuthPopup: true }]],
    betslipContentTabs: [{ type: 6 }, { type: null }],
    hasExpressOfTheDayContentTab: true,
    hasMultipleOfTheDay: true,
    favoriteStakesMultipliers: [50, 100, 500],
  });
});

const liveChat = (settings: object) => CMSConfig.setFromMap({ app: { liveChat: settings } });

it('takes the first chat service that is named', () => {
  liveChat({
    enabled: true,
    freshDeskAndroid: { token: 'android' },
    freshDesk: { token: 'other' },
    intercom: {},
  });
  expect(CMSConfig).toMatchObject({
    liveChatType: 'freshDeskAndroid',
    liveChatFreshdesk: { token: 'android', host: '' },
  });
  liveChat({ enabled: true, intercom: { appId: 12 }, freshDesk: {} });
  expect(CMSConfig).toMatchObject({
    liveChatType: 'intercom',
    liveChatFreshdesk: null,
    liveChatIntercom: { appId: '12' },
  });
});

it.each([
  ['https://chat.example/a/b?c=d', 'https://chat.example/chatWindow.aspx?planId=P+1&siteId=7'],
  ['chatServer', null],
])('opens the chat window of %s at %s', (src1, url) => {
  liveChat({ comm100: { src1, codePlan: 'P 1', siteId: '7' } });
  expect(CMSConfig.livechatComm100Url).toBe(url);
});

it('lets nobody register from a restricted country', () => {
  CMSConfig.setFromMap({ userAuthentication: { restrictedCountriesByIp: ['fr'] } });
  expect(CMSConfig.isRegistrationByIpRestricted).toBe(false);
  GeoApiConfig.setFromMap({ countryCode: 'FR' });
  expect(CMSConfig.isRegistrationByIpRestricted).toBe(true);
  GeoApiConfig.setFromMap({});
});
