/*
 * Turns links and addresses into the feature's two pages. An integration link with a competition
 * parameter leads to the championship page. Any other is first looked up by name in the menu, and
 * a match is opened as a link of its own; failing that, the product page opens, behind a login if
 * the address names the player. What comes from a foreign link has to pass a check of its address
 * before either page opens.
 */
import { UserProvider } from '@/account/user_provider';
import type { CMSMenuModel } from '@/core/cms/menus';
import { asText } from '@/core/json';
import { locator } from '@/core/locator';
import { until } from '@/core/until';
import { asWords } from '@/core/words';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { MenuPageProvider } from '@/features/menu/shared/menu_page_provider';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { pause } from '@/values/pause';
import { championshipSite, isTrustedSite } from './domain/championship_site';
import { CmsIntegrationModel } from './domain/cms_integration_model';

/** The menu's entry of this name. An entry that leads to an integration again would go round for ever. */
const find = (entries: readonly CMSMenuModel[], name: string): CMSMenuModel | undefined => {
  for (const entry of entries) {
    // An entry passed over for leading to an integration still has its children searched.
    const found = entry.value === name && entry.deepLinks?.href.type !== 'integration';
    const match = found ? entry : find(entry.children, name);
    if (match) return match;
  }
  return undefined;
};

/** How long a tap waits for the menu. */
const MENU_MS = 5_000;

export const links: LinkOpeners = {
  async integration(params, { isForeign }) {
    const product = new CmsIntegrationModel(params, isForeign);
    if (product.productParams.some(([key]) => key === 'leagueCenterCompetitionId')) {
      const url = product.getUri();
      // A link of the partner's needs only an address that can be read; a foreign one must also
      // lead to a trusted site.
      const mayOpen = url && (!isForeign || isTrustedSite(new URL(url)));
      return mayOpen ? MainNavigator.push('ChampionshipPage', { url }) : false;
    }
    const name = asText(params.name);
    const menu = locator.get(MenuPageProvider);
    if (name) {
      // Taken before the wait and asked after it: if the player has moved on by then, nothing
      // opens.
      const isStillHere = noteWhereabouts();
      // Whoever hasn't opened the menu yet has none before this tap.
      await Promise.race([until(menu, () => menu.status !== 'loading'), pause(MENU_MS)]);
      if (!isStillHere()) return;
    }
    const entry = name && find(menu.headerMenuItems, name);
    if (entry) return openAddress({ deepLinks: entry.deepLinks, href: entry.value });
    if (!product.isTrusted) {
      // Without the menu nobody can say whether the name exists, so this is a failure; with the
      // menu loaded, the answer is a plain no.
      if (name && menu.status !== 'loaded') throw new Error('the menu, which knows the page, has not come');
      return false;
    }
    // The name in a foreign link is free text, so its host stands as the title instead.
    const title = isForeign ? product.host : asWords(name);
    await featureUnloginBlocked(
      () => MainNavigator.push('ProductPage', { title, product }),
      !product.needsLogin || locator.get(UserProvider).isLoggedIn,
    );
  },
};

const openChampionship = () => {
  const url = championshipSite();
  return url !== null && MainNavigator.push('ChampionshipPage', { url });
};

/** Sites link to the site of leagues as if it were this competition of the line. */
const LEAGUES = 'competition/1855';

export const addresses: AddressOpeners = {
  [LEAGUES]: openChampionship,
  [`sport/${LEAGUES}`]: openChampionship,
};
