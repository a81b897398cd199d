import type { ReactNode } from 'react';
import { pageStack, type SheetLook } from './page_stack';
import type { PageName, PageProps, PageResult } from './pages';

/** Opens what a feature has entered as a sheet. By default a tap outside or a swipe down closes it. */
async function showSheet<N extends PageName>(
  name: N,
  args: PageProps<N>,
  sheet: SheetLook = {},
): Promise<PageResult<N> | undefined> {
  if (!pageStack.isMounted) throw new Error('There is nothing to show a sheet over.');
  return (await pageStack.open({ kind: 'sheet', name, args, sheet })) as PageResult<N> | undefined;
}

/** The bottom sheets of `MainNavigator`. */
export const sheets = {
  showSheet,

  showBlurredBottomSheet: (view: ReactNode) =>
    showSheet('Content', { children: view }, { ground: 'blurred' }),
};
