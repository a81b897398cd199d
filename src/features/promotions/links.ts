import type { LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';

export const links: LinkOpeners = {
  promotions({ id, category }) {
    const promotion = Number.parseInt(String(id), 10);
    if (promotion) return MainNavigator.push('PromotionDetailsPage', { id: promotion });
    if (category) NavigationValueNotifier.setValue('promotionsScreenIndex', { key: String(category) });
    return MainNavigator.push('Promotions');
  },
};
