import type { ComponentType } from 'react';
import { lazyModule } from '../icons/lazy_module';

/**
 * A part of a page whose code comes when it is first drawn. Until then, and when it can't be had, the page stands without
 * it.
 */
export function lazyView<P extends object>(load: () => Promise<ComponentType<P>>): ComponentType<P> {
  const useView = lazyModule(load);
  return (props) => {
    const View = useView();
    return View && <View {...props} />;
  };
}
