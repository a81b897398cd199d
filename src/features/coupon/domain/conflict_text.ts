import type { tr } from '@/core/language/tr';
import type { BetEventDetailsModel } from './bet_event_details';
import { titleInMarket } from './spaced_title';

/** Says what a selection can't be combined with. `other`: null or undefined where nobody can name it. */
export function conflictText(translate: typeof tr, other: BetEventDetailsModel | null | undefined): string {
  const name = other?.title
    ? titleInMarket(other.marketName, other.title)
    : translate('COUPON.UNKNOWN_PLACEHOLDER');
  return `${translate('COUPON.OUTCOME_CONFLICT_ALERT_TITLE')} ${name}`;
}
