import { type ComponentType, lazy } from 'react';
import { pages as choosers } from './choosers/pages';
import { pages as dialogs } from './dialog/pages';
import { NotEnteredPage } from './not_entered_page';
import type { PageEntries, PageName } from './pages';

const features = import.meta.glob<PageEntries>('../features/*/pages.ts', { eager: true, import: 'pages' });

const entered: PageEntries = Object.assign({}, ...Object.values(features));
const entries: PageEntries = { ...dialogs, ...choosers, ...entered };

/** Whether a reload or an address may open the page with these arguments, which may be anything. */
export function canReopen(name: string, args: object): name is PageName {
  const entry = Object.hasOwn(entered, name) ? entered[name as PageName] : undefined;
  return entry?.needs?.every((key) => key in args) ?? false;
}

const views = new Map<PageName, ComponentType<object>>();

/** The component of a page. It is fetched when first drawn. */
export function pageView(name: PageName): ComponentType<object> {
  const view = views.get(name) ?? loadView(name);
  views.set(name, view);
  return view;
}

/** Its code didn't arrive: the next to draw the page asks for it again. */
export const forgetView = (name: PageName): boolean => views.delete(name);

/** Fetches the code of a page that is likely to be opened next, so that the tap doesn't wait for it. */
export const preparePage = (name: PageName): void => void entries[name]?.().catch(() => {});

function loadView(name: PageName): ComponentType<object> {
  const load = entries[name] as (() => Promise<Record<string, ComponentType<object>>>) | undefined;
  if (!load) return () => <NotEnteredPage name={name} />;
  return lazy(async () => ({ default: (await load())[name] as ComponentType<object> }));
}
