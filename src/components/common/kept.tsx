import { type ReactNode, useCallback, useEffect } from 'react';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import type { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { useEachSight, useIsInSight } from '../shown';
import { useNotifier } from '../use_provider';
import { useTr } from '../use_tr';
import { ErrorPageStateDisplay } from './error_page_state_display';

/** A `KeptAnswer` or a `KeptContent`. */
export interface Loadable<T> extends ChangeNotifier {
  data: T | null;
  status: LoadStatus;
  errorText?: string;
  /** The content service has no such document: the partner has written none. */
  isMissing?: boolean;
  load(): Promise<void>;
}

export interface KeptProps<T> {
  answer: Loadable<T>;
  /** Shown until the first answer is here, and in its shape. */
  skeleton: ReactNode;
  /** Stands in for an empty list, and for one that the partner has never written. */
  empty?: ReactNode;
  /** The key of a title, where there are better words than "Something went wrong". */
  errorTitle?: string;
  /** The key of the line below the error's title, where the back-end has given no reason. */
  errorSubtitle?: string;
  /** Doesn't ask again whenever the view comes into sight: for requests that do more than read. */
  isAskedOnce?: boolean;
  children: (data: T) => ReactNode;
}

/** Shows a kept answer. It is asked for anew whenever the view comes into sight, and stays until the new one is here. */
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
  // Asks before the view listens: listening has old answers asked for again, too, and once is enough.
  const ask = useCallback(
    () => (isAskedOnce && answer.status !== 'idle') || answer.load(),
    [answer, isAskedOnce],
  );
  useEachSight(ask);
  // The player may have changed something on another device meanwhile.
  const isInSight = useIsInSight();
  useEffect(() => AppLifecycle.onResume(() => isInSight() && ask()), [ask, isInSight]);
  const data = useNotifier(answer, (own) => own.data);
  const status = useNotifier(answer, (own) => own.status);
  const isMissing = useNotifier(answer, (own) => own.isMissing);
  if (data === null) {
    if (status !== 'error') return skeleton;
    if (isMissing && empty !== undefined) return empty;
    const reason = answer.errorText || (errorSubtitle && tr(errorSubtitle));
    // The usual title blames the connection, which must work where the back-end has given a reason.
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
