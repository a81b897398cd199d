import { type ReactNode, useCallback } from 'react';
import type { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { useEachSight, useNotifier } from '../use_provider';
import { useTr } from '../use_tr';
import { ErrorPageStateDisplay } from './error_page_state_display';

/** A `KeptAnswer` or a `KeptContent`. */
export interface Loadable<T> extends ChangeNotifier {
  data: T | null;
  status: LoadStatus;
  errorText?: string;
  load(): Promise<void>;
}

interface KeptProps<T> {
  answer: Loadable<T>;
  /** In the shape of what comes. */
  skeleton: ReactNode;
  /** Stands in for an empty list. */
  empty?: ReactNode;
  /** A key, where there are better words than "Something went wrong". */
  errorTitle?: string;
  /** A key of the line below the error's title, where the back-end has given no reason. */
  errorSubtitle?: string;
  /** Not again whenever it comes into sight: where asking does more than that. */
  isAskedOnce?: boolean;
  children: (data: T) => ReactNode;
}

/** What is kept of the back-end or the content service: asked for anew whenever the view comes into sight, and shown until that is there. */
export function Kept<T>({
  answer,
  skeleton,
  empty,
  errorTitle,
  errorSubtitle,
  isAskedOnce = false,
  children,
}: KeptProps<T>) {
  const tr = useTr();
  // Before the view listens, which has old answers asked for again: once is enough.
  useEachSight(
    useCallback(() => (isAskedOnce && answer.status !== 'idle') || answer.load(), [answer, isAskedOnce]),
  );
  const data = useNotifier(answer, (own) => own.data);
  const status = useNotifier(answer, (own) => own.status);
  if (data === null) {
    if (status !== 'error') return skeleton;
    const reason = answer.errorText || (errorSubtitle && tr(errorSubtitle));
    // The usual words blame the connection, and a reason has come over it.
    const title = errorTitle ? tr(errorTitle) : reason || tr('DEFUALT_ERRORS.TITLE');
    return (
      <ErrorPageStateDisplay
        title={title}
        description={title === reason ? undefined : reason}
        onRetry={() => answer.load()}
      />
    );
  }
  const isEmpty = Array.isArray(data) && data.length === 0;
  return isEmpty && empty !== undefined ? empty : children(data);
}
