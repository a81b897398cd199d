// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { keptLogin } from '@/account/login/kept_login';
import { CMSConfig } from '@/core/config/cms_config';
import { Store } from '@/core/storage/store';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { openCasinoGameById } from '../shared/open_casino_game';
import { openProductLink } from './open_from_product';
import { productAddress } from './product_address';

vi.mock('@/navigation/links/open_address', () => ({ openAddress: vi.fn() }));
vi.mock('../shared/open_casino_game', () => ({ openCasinoGameById: vi.fn() }));

// Set anew each time, because the first test ends with an empty configuration.
beforeEach(() => CMSConfig.setFromMap({ app: { partnerHost: 'partner.example' } }));
// Without this the login would outlast its test, and the check that `openAddress` wasn't called
// would count earlier calls.
afterEach(() => {
  Store.delete('player.login');
  vi.clearAllMocks();
});

it('tells the partner’s products who is there, and the others only who has sent them', () => {
  const query = 'partnerId=4&langId=en';
  // Nobody is logged in yet: "spindra" has no `guest` and sends an empty token, "tessalyGame"
  // sends its word for guests.
  expect([productAddress('spindra'), productAddress('tessalyGame')]).toEqual([
    `https://wheel.partner.example/?${query}&SourceId=1&token=`,
    `https://originals.partner.example/?${query}&SourceId=5&gameId=420030643&theme=tessaly&token=undefined`,
  ]);
  keptLogin.write({
    userId: '7',
    authToken: 'secret',
    jweToken: '',
    isRemembered: true,
    parentCurrency: '',
    person: '7',
    since: 0,
  });
  expect(productAddress('kerrow')).toMatch(/^https:\/\/missions\.partner\.example\/.*&token=secret$/);
  // The login written above is still kept, yet this address doesn't carry it.
  expect(productAddress('cryptoTessaly')).toBe('https://crypto.partner.example/?ref=partner.example');
  CMSConfig.setFromMap({});
  expect(productAddress('kerrow')).toBe('');
});

it('takes the links of their pages for what they mean here', () => {
  const push = vi.spyOn(MainNavigator, 'push').mockResolvedValue(undefined as never);
  // The capital letter matters here, since the pattern ignores case.
  openProductLink('https://www.partner.example/?action=Deposit');
  expect(push).toHaveBeenCalledWith('WalletsPage', { page: 'deposit' });
  openProductLink('https://games.partner.example/LaunchGame?gameId=77');
  expect(openCasinoGameById).toHaveBeenCalledWith([{ externalGameId: '77' }]);
  // Neither of these two may reach `openAddress`: the first contains "undefined", the second lies
  // at the games host but names no game.
  openProductLink('https://www.partner.example/undefined');
  openProductLink('https://games.partner.example/LaunchGame');
  expect(openAddress).not.toHaveBeenCalled();
  openProductLink('https://www.partner.example/casino/slots');
  expect(openAddress).toHaveBeenCalledWith('https://www.partner.example/casino/slots');
});
