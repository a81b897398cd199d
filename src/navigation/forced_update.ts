import { pageStack } from './page_stack';
import type { PageProps } from './pages';

/** Whether this version may not be used any more. Then nothing else opens. */
export const isUpdateForced = (): boolean =>
  pageStack.routes.some(
    ({ name, args }) => name === 'UpdatePageWrapper' && !(args as PageProps<'UpdatePageWrapper'>).hasPop,
  );
