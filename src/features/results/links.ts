/*
 * Opens the results from a link or an address: a link tries `openBesideMatches` with its parent
 * first, and pushes the page only if that gives nothing truthy.
 */
import { openBesideMatches } from '@/features/sportsbook/shared/open_beside_matches';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

const open = () => MainNavigator.push('ResultsMatchesPage');

export const links: LinkOpeners = {
  results: (_, { parent }) => openBesideMatches('results', parent) || open(),
};

export const addresses: AddressOpeners = { results: open };
