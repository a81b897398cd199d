import { type ComponentType, lazy, Suspense, useState } from 'react';
import { PageBoundary } from '../page_boundary';
import { Wait } from '../page_view';

type Load<P> = () => Promise<ComponentType<P>>;

const views = new WeakMap<object, unknown>();

function viewOf<P extends object>(load: Load<P>): ComponentType<P> {
  const view = views.get(load) ?? lazy(async () => ({ default: await load() }));
  views.set(load, view);
  return view as ComponentType<P>;
}

interface PagePartProps<P> {
  load: Load<P>;
  props: P;
}

/** A tab, or another part of a page, whose code is fetched when it is first drawn, and asked for again if it fails. */
export function PagePart<P extends object>({ load, props }: PagePartProps<P>) {
  const [tries, setTries] = useState(0);
  const View = viewOf(load);
  const retry = () => {
    views.delete(load);
    setTries(tries + 1);
  };
  return (
    <PageBoundary key={tries} isPart onRetry={retry}>
      <Suspense fallback={<Wait />}>
        <View {...props} />
      </Suspense>
    </PageBoundary>
  );
}
