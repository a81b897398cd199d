/*
 * Draws the bar of casino categories, with an icon for each tab. It keeps no state: the caller
 * owns the index and changes it in onTap.
 */
import { casinoCategoryIcon } from '@/components/icons/casino_category_icon';
import { Svg } from '@/components/icons/icon';
import { IconFromJsonWidget } from '@/components/icons/icon_from_json';
import { NorvoTabBar } from '@/components/tab_bar/norvo_tab_bar';
import type { CasinoMenuCategoryModel } from '../shared/game_model';
import { ALL_GAMES } from './casino_product';

function CategoryIcon({ id, name, icon }: CasinoMenuCategoryModel) {
  // Empty strings are passed over too: the tab for all games has icon '' and name 'allgames', so
  // its key is 'allgames'.
  const key = icon || name || id;
  const own = <Svg path={casinoCategoryIcon(key)} size={24} />;
  // The tab for all games is made up by the client, so it uses the built-in icon directly; for the
  // others that icon is the fallback.
  return id === ALL_GAMES ? own : <IconFromJsonWidget icon={key} size={24} fallback={own} />;
}

interface CasinoCategoryTabsProps {
  categories: readonly CasinoMenuCategoryModel[];
  index: number;
  onTap: (index: number) => void;
}

export const CasinoCategoryTabs = ({ categories, index, onTap }: CasinoCategoryTabsProps) => (
  <NorvoTabBar
    items={categories.map((category) => ({ title: category.title, icon: <CategoryIcon {...category} /> }))}
    index={index}
    onTap={onTap}
    tabWidth={80}
  />
);
