import { log } from '@/core/log';
import { type NewRoute, pageStack } from './page_stack';
import type { PageArgs, PageName, PageResult } from './pages';
import { sameArgs } from './same_args';

/** What the page was closed with, if anything. */
type Closed<N extends PageName> = Promise<PageResult<N> | undefined>;

/** A second tap must not open a second page: the one on top is not opened again with the same arguments. */
async function open<N extends PageName>(
  kind: NewRoute['kind'],
  name: N,
  args: object = {},
  takesPlace = false,
): Closed<N> {
  const { top, isMounted, currentRoute } = pageStack;
  if (!isMounted) return;
  if (currentRoute === name && sameArgs(top?.args, args)) {
    log('MainNavigator', `Already on route ${name}, skipping navigation.`);
    return;
  }
  const route = { kind, name, args };
  return (await (takesPlace ? pageStack.replaceTop(route) : pageStack.open(route))) as PageResult<N>;
}

export const push = <N extends PageName>(name: N, ...[args]: PageArgs<N>) => open('page', name, args);

/** The page rises from below: for one with an end of its own, like a game or a filter. */
export const pushFullscreen = <N extends PageName>(name: N, ...[args]: PageArgs<N>) =>
  open('fullscreen', name, args);

/** Takes the place of the top page: going back doesn't return to that. */
export const replace = <N extends PageName>(name: N, ...[args]: PageArgs<N>) =>
  open('fullscreen', name, args, true);
