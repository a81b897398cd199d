import { NavigationValueNotifier } from './navigation_value_notifier';
import { isPage, pageStack } from './page_stack';

const { appIndex } = NavigationValueNotifier;

/**
 * For what opens a page only after something has been fetched. Gives a function that tells whether the player is
 * still where they were at the tap: the page must not open over a form that they have gone on to.
 */
export function noteWhereabouts(): () => boolean {
  const tab = appIndex.value;
  // An alert that stood there at the start, like that about cookies, is closed on the way.
  const top = pageStack.routes.findLast(({ name }) => name !== 'AlertSystem');
  const page = pageStack.routes.findLast(isPage);
  return () =>
    appIndex.value === tab &&
    pageStack.routes.findLast(isPage) === page &&
    (!top || pageStack.routes.includes(top));
}
