import { type ComponentType, lazy } from 'react';
import { prepareIcons } from '@/components/icons/icon';
import { pause } from '@/values/pause';
import { orStartNewer } from './missing_code';
import type { PageEntries, PageName } from './pages';

type View = ComponentType<object>;

/** Empty until the table of pages has come. */
let entered: PageEntries = {};

/** The table comes with the first page that needs it, or after the first price. */
export async function loadPages(): Promise<PageEntries> {
  entered = (await import('./entered_pages')).pages;
  return entered;
}

export const hasPages = (): boolean => Object.keys(entered).length > 0;

/** The arguments without which a reload or an address can't open a page. Undefined: neither ever does. */
export const needsOf = (name: string): readonly string[] | undefined =>
  Object.hasOwn(entered, name) ? entered[name as PageName]?.needs : undefined;

/** Whether a reload or an address may open the page with these arguments, which may be anything. */
export const canReopen = (name: string, args: object): name is PageName =>
  needsOf(name)?.every((keys) => keys.split('|').some((key) => key in args)) ?? false;

const firstViews = new Map<PageName, View>();
const views = new Map<PageName, View>();

/** Enters a page whose code is here already: it opens without a wait. */
export const enterFirstPage = (name: PageName, view: View) => void firstViews.set(name, view);

/** The component of a page. It is fetched when first drawn. */
export function pageView(name: PageName): View {
  const view =
    firstViews.get(name) ??
    views.get(name) ??
    lazy(() =>
      loadView(name)
        .catch(orStartNewer)
        .catch(() => loadAgain(name)),
    );
  views.set(name, view);
  return view;
}

/** For a page whose code didn't arrive: the next to draw it asks for the code again. */
export const forgetView = (name: PageName): boolean => views.delete(name);

async function loadView(name: PageName): Promise<{ default: View }> {
  const load = (await loadPages())[name];
  const isOff = load?.isOffered?.() === false;
  if (load && !isOff) return { default: ((await load()) as Record<string, View>)[name] as View };
  const { NotEnteredPage } = await import('./not_entered_page');
  return { default: () => <NotEnteredPage name={name} isOff={isOff} /> };
}

const isStyled = () =>
  [...document.querySelectorAll<HTMLLinkElement>('link[rel=stylesheet]')].every(({ sheet }) => sheet);

/** Tries again: one lost file is no reason to bother the player. `index.html` asks again for lost style sheets. */
async function loadAgain(name: PageName): Promise<{ default: View }> {
  for (let seconds = 0; seconds < 5; seconds++) {
    await pause(1000);
    if (isStyled()) return loadView(name);
  }
  throw new Error(`the styles of ${name} don't arrive`);
}

/** Fetches the code of a page ahead of the tap that is likely to open it. Answers whether it is there. */
export async function preparePage(name: PageName): Promise<boolean> {
  void prepareIcons();
  try {
    enterFirstPage(name, (await loadView(name)).default);
    return true;
  } catch {
    return false;
  }
}
