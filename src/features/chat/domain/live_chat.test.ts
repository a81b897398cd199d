// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { findLiveChat } from './live_chat';

/**
 * Each field has a value of its own, so that a mixed-up query parameter shows in the expected
 * address.
 */
const visitor = { id: '7', firstName: 'Ann', lastName: 'Lee', name: 'Ann', email: 'a@x.example', phone: '1' };

// Each row pairs one service's settings with the address it should give, or null where no chat can
// be shown. For liveAgent the path a/scripts/track.js is cut after 'scripts' and gets
// inline_chat.php. For liveChatInc the English group 2 wins over the general group 1.
it.each([
  [{ comm100: { src1: 'chat.js' } }, null],
  [{ crisp: { websiteId: '' } }, null],
  [{ crisp: { websiteId: 'w' } }, expect.stringMatching(/\?website_id=w&token_id=talk$/)],
  [{ customChat: { href: 'no address' } }, null],
  [{ intercom: { appId: ' ' } }, null],
  [{ freshDesk: { widgetUuid: '1', token: 't' } }, null],
  [{ intercom: { appId: '1' } }, expect.stringMatching(/^http.*\/chat.html$/)],
  [
    { liveAgent: { src: 'https://x.example/a/scripts/track.js', buttonId: 'b' } },
    'https://x.example/a/scripts/inline_chat.php?phone=1&email=a%40x.example&firstName=Ann&lastName=Lee&cwid=b',
  ],
  [
    { liveChatInc: { license: 7, group: 1, groupByLanguage: { en: 2 } } },
    expect.stringMatching(/licence\/7\/v2\/open_chat.cgi\?groups=2&.*name=Ann&email=a%40x.example$/),
  ],
  [{ tawkTo: { src: 'https:\\/\\/embed.x.example\\/a\\/b' } }, expect.stringContaining('/chat/a/b?name=Ann')],
])('finds the chat page of %j', (service, url) => {
  CMSConfig.setFromMap({ app: { liveChat: { enabled: true, ...service } } });
  // Without a chat the optional chain gives undefined, which toEqual would not accept for null,
  // hence the fallback.
  expect(findLiveChat(visitor, 'talk')?.url ?? null).toEqual(url);
});
