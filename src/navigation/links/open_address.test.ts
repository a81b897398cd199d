// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from 'vitest';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { MainNavigator } from '../main_navigator';
import { pageStack } from '../page_stack';
import { openCampaign } from './follow_link';
import { openAddress } from './open_address';

/**
 * Vitest runs `vi.mock` factories ahead of the imports, so the spy they call must be hoisted too.
 * It records each entered link as one call that starts with a short name, which lets a test
 * compare the target and its parameters together.
 */
const opened = vi.hoisted(() => vi.fn());
vi.mock('./entered_links', () => ({
  links: { live: (params: object, origin: object) => opened('live', params, origin) },
  addresses: {
    promotions: (pieces: object) => opened('promotions', pieces),
    'promotion/:id': (pieces: object) => opened('promotion', pieces),
    'sport/game/:id': (pieces: object) => opened('game', pieces),
    support: (pieces: object) => opened('support', pieces),
  },
}));
vi.mock('../page_registry', () => ({
  loadPages: async () => ({}),
  // Of all page names, only `LeaguePage` may be opened from a hash here. That makes
  // `#/LoginDonePage` the case that is turned down in the last test.
  canReopen: (name: string) => name === 'LeaguePage',
}));

const push = vi.spyOn(MainNavigator, 'push').mockResolvedValue(undefined);
const openWindow = vi.spyOn(window, 'open').mockReturnValue(null);
const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});
beforeEach(() => {
  // Clears the recorded calls but leaves the implementations of the spies, so the counts below
  // start at zero in every test.
  vi.clearAllMocks();
  CMSConfig.setFromMap({ app: { partnerHost: 'partner.example' } });
});

it.each([
  ['/promotions', ['promotions', {}]],
  ['promotions/?from=mail', ['promotions', { from: 'mail' }]],
  ['bet://app/sport/game/7/', ['game', { id: '7' }]],
  ['tavix://app//sport/game/7/', ['game', { id: '7' }]],
  ['https://partner.example/?from=mail#/sport/?game=7', ['game', { id: '7' }]],
  [`${location.origin}/sport/game/7`, ['game', { id: '7' }]],
  ['https://m.partner.example/sport/game/a%20b', ['game', { id: 'a b' }]],
  ['/en/sport/game/7', ['game', { id: '7' }]],
  ['Partner.example/sport/game/7', ['game', { id: '7' }]],
  ['m.partner.example/en/sport/game/7', ['game', { id: '7' }]],
  ['/promotions?news=15', ['promotion', { id: '15' }]],
  ['https://partner.other.example/en?a=1&action=openLiveChat', ['support', {}]],
])('opens %s here', async (address, call) => {
  await openAddress(address);
  // Comparing the whole list of calls also proves that the link was followed once, not twice.
  expect(opened.mock.calls).toEqual([call]);
  expect(openWindow).not.toHaveBeenCalled();
});

// Hosts are compared whole, so one that merely begins with `partner.example` is outside, and so is
// `cms.`, unlike `m.` above. A file stays outside even on the client's own origin.
it.each([
  'https://partner.example/terms.pdf',
  'https://partner.example/blog',
  'https://cms.partner.example/promotions',
  'https://partner.example.evil.example/promotions',
  'http://other.example/promotions',
  `${location.origin}/media/rules.pdf`,
])('opens %s outside', async (address) => {
  await openAddress(address);
  expect(String(openWindow.mock.calls[0]?.[0])).toBe(address);
  expect(opened).not.toHaveBeenCalled();
});

it('opens what partners have written without its beginning, or for another application', async () => {
  const assign = vi.fn();
  // The stub keeps `href` and `origin`, since bare addresses are resolved against the origin. Only
  // `assign` is replaced, to record what is handed to another application instead of a new tab.
  vi.stubGlobal('location', { href: location.href, origin: location.origin, assign });
  await openAddress('www.other.example/rules');
  await openAddress('other.example/partner');
  await openAddress('help@other.example');
  await openAddress('viber://chat?number=%2B374');
  vi.unstubAllGlobals();
  expect(openWindow.mock.calls.map(([url]) => String(url))).toEqual([
    'https://www.other.example/rules',
    'https://other.example/partner',
  ]);
  expect(assign.mock.calls.map(([url]) => String(url))).toEqual([
    'mailto:help@other.example',
    'viber://chat?number=%2B374',
  ]);
});

it.each(['/nowhere', 'bet://app/nowhere/', 'javascript:alert(1)', ''])(
  'says that %j leads nowhere',
  async (address) => {
    await openAddress(address);
    expect(toast).toHaveBeenCalledOnce();
    expect(openWindow).not.toHaveBeenCalled();
  },
);

it.each([
  ['https://other.example/login', 0],
  ['//other.example/login', 0],
  ['tel:+44800111', 0],
  ['https://partner.example.evil.example/blog', 0],
  ['https://blog.partner.example/', 1],
  ['https://partner.example/terms.pdf', 1],
])('where anybody can have written %s, only the hosts of the partner open', async (address, times) => {
  await openAddress(address, { isForeign: true });
  expect([openWindow.mock.calls.length, toast.mock.calls.length]).toEqual([times, 1 - times]);
});

// The same kind of document opens in the test above with `isForeign` alone. `isStart` is what
// turns it into a toast.
it('opens nothing outside by the address that the client was started with', async () => {
  await openAddress('/terms.pdf', { isForeign: true, isStart: true });
  expect([openWindow.mock.calls.length, toast.mock.calls.length]).toEqual([0, 1]);
});

it('leads to no matches in an edition without sports', async () => {
  Config.isSportEnabled = false;
  await openAddress({ deepLinks: { href: { type: 'live', params: {} } } });
  expect([opened.mock.calls.length, toast.mock.calls.length]).toEqual([0, 1]);
  // `Config` is shared by the tests of this file and `beforeEach` doesn't reset it, so the flag is
  // put back for the next one.
  Config.isSportEnabled = true;
});

it('opens pages by their name, and links of the content service once the lock is off', async () => {
  await openAddress('https://partner.example/#/LeaguePage?id=1');
  // The query of a page opened by name arrives converted: the text "1" becomes the number 1.
  expect(push.mock.calls).toEqual([['LeaguePage', { id: 1 }]]);
  await openAddress('#/LoginDonePage');
  expect(toast).toHaveBeenCalledOnce();

  AppSecurityState.lock();
  const deepLinks = { href: { type: 'live', params: { sport: 'Soccer' } } };
  // Not awaited, because it can't end before the lock is off. With both a page and an `href`
  // given, the page is expected to win.
  const following = openAddress({ deepLinks, href: 'https://other.example' }, { parent: 'sports' });
  // A timer fires only after the pending promises have run, so a link that didn't wait would have
  // been followed by now.
  await new Promise((resolve) => setTimeout(resolve));
  expect(opened).not.toHaveBeenCalled();
  // A version that may not be used any more opens nothing either.
  const args = { hasPop: false };
  // Put on the stack while the lock is still on, so that unlocking alone doesn't let the link
  // through. Both conditions of `unlocked` have to hold at once.
  void pageStack.open({ kind: 'page', name: 'UpdatePageWrapper', args });
  AppSecurityState.unlock();
  await new Promise((resolve) => setTimeout(resolve));
  expect(opened).not.toHaveBeenCalled();
  // Emptying the stack ends the wait, and the link held back since the lock is then followed with
  // its own origin.
  pageStack.closeAll();
  await following;
  expect(opened).toHaveBeenCalledWith('live', { sport: 'Soccer' }, { parent: 'sports' });
  // A campaign comes as JSON text. Without `params` it gets an empty object, and its origin is
  // marked foreign without the caller asking.
  await openCampaign('{"type":"live"}');
  expect(opened).toHaveBeenLastCalledWith('live', {}, { isForeign: true });
});
