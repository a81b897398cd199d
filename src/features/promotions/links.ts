/*
 * Leads links and addresses about promotions through one function: to a single promotion by its
 * number, or else to the list, with the category noted before it opens.
 */
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { openList } from './domain/open_list';

function open({ id, category }: { id?: unknown; category?: unknown }): unknown {
  // A missing id becomes NaN, which like 0 is falsy and falls through to the list.
  const promotion = Number.parseInt(String(id), 10);
  if (promotion) return MainNavigator.push('PromotionDetailsPage', { id: promotion });
  if (category) NavigationValueNotifier.setValue('promotionsScreenIndex', { key: String(category) });
  return openList();
}

export const links: LinkOpeners = { promotions: open };

export const addresses: AddressOpeners = {
  promotions: open,
  'promotion/:id': open,
  'promotions/category/:category': open,
};
