// @vitest-environment jsdom
import { afterEach, expect, it } from 'vitest';
import { keptLogin } from '@/account/login/kept_login';
import { CMSConfig } from '@/core/config/cms_config';
import { Store } from '@/core/storage/store';
import { launchAddress } from './launch_address';

// Login and config outlive a single test. What one test leaves in them would reach the addresses
// of the next.
afterEach(() => {
  Store.delete('player.login');
  CMSConfig.setFromMap({});
});

/**
 * Each call replaces the casino settings, so a bare `partner()` also drops the `gambcomURL` and
 * suffix set before it.
 */
const partner = (casino: object = {}) =>
  CMSConfig.setFromMap({ app: { partnerHost: 'partner.example' }, casino });
const logIn = () =>
  keptLogin.write({
    userId: '7',
    authToken: 'secret',
    jweToken: '',
    isRemembered: true,
    parentCurrency: '',
    person: '7',
    since: 0,
  });

it('tells a game who plays only where money is at stake', () => {
  logIn();
  partner({ gambcomURL: 'https://g.example', gamesUrlSuffix: 'Start' });
  expect(launchAddress({ gameId: '12', openType: 'real' })).toMatch(
    /^https:\/\/games\.partner\.example\/Start\?partnerId=4&gameId=12&.*&token=secret&gambcomURL=https:\/\/g\.example$/,
  );
  partner();
  // The login is still in place here, so the missing token follows from `openType` being "fun" and
  // not from a missing player.
  const demo = launchAddress({ gameId: '12', openType: 'fun', gameOptions: '&lines=5' });
  expect(demo).not.toMatch(/token|gambcom/);
  expect(demo).toContain('/LaunchGame?');
  expect(demo).toContain('&openType=fun&');
  // `gameOptions` is joined on as it stands, right after `false`, so it has to bring its own
  // leading "&".
  expect(demo).toContain('&is_reality_check_enabled=false&lines=5&open_game=');
  const query = new URL(demo).searchParams;
  expect(['exitURL', 'depositURL', 'open_game'].map((name) => query.get(name))).toEqual(
    ['exit', 'deposit', 'real'].map((game) => `${location.origin}/return.html?game=${game}`),
  );
});

// The login is written first so that there is a token to leak: the empty host must end the work
// before any address is built.
it('sends a token nowhere while the partner has no host', () => {
  logIn();
  expect(launchAddress({ gameId: '12', openType: 'real' })).toBe('');
});
