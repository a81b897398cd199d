import { useEffect } from 'react';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { ChangeNotifier } from '@/core/notifier';
import { MAIN_TABS, type MainTab } from './main_tabs';
import type { Route } from './page_stack';
import { useRoute } from './route_context';

const names = new WeakMap<Route, string>();
const renamed = new ChangeNotifier();

/** Says what the page is called in which the view stands. The bar of the page does so. */
export function usePageName(name: string): void {
  const route = useRoute();
  useEffect(() => {
    if (!route || names.get(route) === name) return;
    names.set(route, name);
    renamed.notifyListeners();
  }, [route, name]);
}

export const useNameOf = (route?: Route): string =>
  useNotifier(renamed, () => (route && names.get(route)) ?? '');

/** The browser's own title: what is open, and whose client it is. Browser tabs and the history show nothing else. */
export function DocumentTitle({ front, tab }: { front?: Route; tab: MainTab }) {
  const tr = useTr();
  const own = useNameOf(front);
  const name = front ? own : tr(MAIN_TABS[tab].title);
  useEffect(() => {
    if (CMSConfig.siteName) document.title = [name, CMSConfig.siteName].filter(Boolean).join(' – ');
  });
  return null;
}
