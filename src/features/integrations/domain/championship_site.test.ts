/*
 * Checks the address built for the site of leagues, and which sites may learn who the player is.
 */
import { expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { editionDocument } from '@/core/config/feature_settings';
import { championshipSite, isTrustedSite } from './championship_site';

it('lets only the partner and its own site of leagues know who the player is', () => {
  expect(championshipSite()).toBeNull();
  CMSConfig.setFromMap({ app: { partnerHost: 'partner.example' } });
  editionDocument.value = { championship: { url: 'https://league.example/x?old=1' } };
  expect(championshipSite()).toBe('https://league.example/x?integrationMode=1');
  // The refused ones each miss by one thing: the protocol, the own host as a mere beginning of
  // another, and the partner's name without a dot before it.
  const trusted = [
    'https://league.example/y',
    'http://league.example/x',
    'https://league.example.evil.example/x',
    'https://leagues.partner.example/',
    'https://evilpartner.example/',
  ].filter((url) => isTrustedSite(new URL(url)));
  expect(trusted).toEqual(['https://league.example/y', 'https://leagues.partner.example/']);
  // The document is shared by the whole module, so it is emptied again.
  editionDocument.value = {};
});
