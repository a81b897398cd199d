import { type ComponentType, lazy, Suspense, useState } from 'react';
import { orStartNewer } from '../missing_code';
import { PageBoundary } from '../page_boundary';
import { Wait } from '../page_view';

type Load<P> = () => Promise<ComponentType<P>>;

const views = new WeakMap<object, unknown>();

function viewOf<P extends object>(load: Load<P>): ComponentType<P> {
  const view = views.get(load) ?? lazy(async () => ({ default: await load().catch(orStartNewer) }));
  views.set(load, view);
  return view as ComponentType<P>;
}

interface PagePartProps<P> {
  load: Load<P>;
  props: P;
}

/** A tab, or another part of a page, whose code is fetched when it is first drawn, and asked for again if it fails. */
export function PagePart<P extends object>({ load, props }: PagePartProps<P>) {
  const [isSecondTry, setSecondTry] = useState(false);
  const View = viewOf(load);
  const retry = () => {
    // Some browsers remember that code didn't arrive.
    if (isSecondTry) return location.reload();
    views.delete(load);
    setSecondTry(true);
  };
  return (
    <PageBoundary key={String(isSecondTry)} isPart onRetry={retry}>
      <Suspense fallback={<Wait />}>
        <View {...props} />
      </Suspense>
    </PageBoundary>
  );
}
