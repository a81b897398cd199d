import { pageStack } from './page_stack';
import type { PageProps } from './pages';

/** This version may not be used any more: nothing else opens. */
export const isUpdateForced = (): boolean =>
  pageStack.routes.some(
    ({ name, args }) => name === 'UpdatePageWrapper' && !(args as PageProps<'UpdatePageWrapper'>).hasPop,
  );
