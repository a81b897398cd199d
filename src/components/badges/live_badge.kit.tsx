/*
 * Shows the live badge with its default text.
 */
import { LiveBadge } from './live_badge';

export const OnAMatch = () => <LiveBadge />;
