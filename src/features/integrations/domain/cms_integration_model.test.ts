/*
 * Checks which placeholders `CmsIntegrationModel` fills in for which address, and when a product
 * asks for a login. A made-up player with the id 7 stands in the locator.
 */
import { expect, it } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { CMSConfig } from '@/core/config/cms_config';
import { locator } from '@/core/locator';
import { CmsIntegrationModel } from './cms_integration_model';

it('tells who the player is only to what the partner has named, and where nobody else can read it', () => {
  CMSConfig.setFromMap({ app: { partnerHost: 'partner.example' } });
  const userModel = { id: '7', firstName: 'Ann', lastName: 'Lee' };
  locator.register(UserProvider, () => ({ userModel }) as UserProvider, 'client');
  const productParams = [
    { key: 'user', value: '{user_id}' },
    { key: 'site', value: '{site_id}' },
  ];
  const uri = (params: object, isForeign?: boolean) =>
    new CmsIntegrationModel({ productParams, ...params }, isForeign).getUri();
  const filled = '?user=7&site=4';
  // What may not be told stays as its placeholder, with the braces encoded. The site's id is no
  // secret about the player and is filled in regardless.
  const unfilled = '?user=%7Buser_id%7D&site=4';
  // Compared by position. The query is built from `productParams` alone, so `old=1` disappears; a
  // lone percent sign is kept as text and becomes `%25`; an address that can't be read gives null.
  // Being foreign or lacking https is each enough to hold back the player's id, even on the
  // partner's own host.
  expect([
    uri({ productUrlType: 2, productUrl: 'a/{id}', productUrlSubdomain: 'games' }),
    uri({ productUrl: 'https://partner.example/x?old=1' }),
    uri({ productUrl: 'https://provider.example/{id}' }),
    uri({ productUrl: 'https://provider.example/{id}' }, true),
    uri({ productUrl: 'https://partner.example/' }, true),
    uri({ productUrl: 'http://partner.example/' }),
    uri({ productUrl: 'https://x.example/100%' }),
    uri({ productUrl: 'nonsense' }),
  ]).toEqual([
    `https://games.partner.example/a/7${filled}`,
    `https://partner.example/x${filled}`,
    `https://provider.example/7${filled}`,
    `https://provider.example/%7Bid%7D${unfilled}`,
    `https://partner.example/${unfilled}`,
    `http://partner.example/${unfilled}`,
    `https://x.example/100%25${filled}`,
    null,
  ]);
  expect(new CmsIntegrationModel({ productUrl: 'https://x.example/{user_id}' }).needsLogin).toBe(true);
  expect(new CmsIntegrationModel({ productUrl: 'https://x.example/{lang}' }).needsLogin).toBe(false);
});
