import { late } from '@/core/first_price';
import { lazyView } from './lazy_view';

/** `StripEdges` for the first screen. A finger scrolls a strip without them, so they come after the first price. */
export const LateStripEdges = lazyView(late(async () => (await import('./strip_edges')).StripEdges));
