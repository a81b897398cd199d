/*
 * Checks how the raw liveChat settings become a chosen service and its values, above all by the
 * order of their members.
 */
import { afterEach, expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { ChatSettings } from './live_chat_settings';

// The configuration is shared by the tests, so each one leaves it empty for the next.
afterEach(() => CMSConfig.setFromMap({}));

const liveChat = (settings: object) => CMSConfig.setFromMap({ app: { liveChat: settings } });

// comm100 comes first but is null, so freshDeskAndroid is chosen and its token is read, not that
// of freshDesk.
it('takes the first chat service that is named', () => {
  liveChat({
    enabled: true,
    comm100: null,
    freshDeskAndroid: { token: 'android' },
    freshDesk: { token: 'other' },
    intercom: {},
  });
  expect(ChatSettings).toMatchObject({
    liveChatType: 'freshDeskAndroid',
    liveChatFreshdesk: { token: 'android', host: '' },
  });
  // Now intercom stands first, so the Freshdesk values are null although that member exists.
  liveChat({ enabled: true, intercom: { appId: 12 }, freshDesk: {} });
  expect(ChatSettings).toMatchObject({
    liveChatType: 'intercom',
    liveChatFreshdesk: null,
    liveChatIntercom: { appId: '12' },
  });
});

// The path and query of src1 are dropped, and the space in 'P 1' is written as a plus.
it.each([
  ['https://chat.example/a/b?c=d', 'https://chat.example/chatWindow.aspx?planId=P+1&siteId=7'],
  ['chatServer', null],
])('opens the chat window of %s at %s', (src1, url) => {
  liveChat({ comm100: { src1, codePlan: 'P 1', siteId: '7' } });
  expect(ChatSettings.livechatComm100Url).toBe(url);
});
