/*
 * Registers the reality check at once, but loads and starts the limit status pop-ups only after
 * the first price.
 */
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import './reality_check/reality_check_session_provider';

void afterFirstPrice()
  .then(() => import('./limit_status_pop_up_provider'))
  .then(({ LimitStatusPopUpProvider }) => locator.get(LimitStatusPopUpProvider))
  .catch(() => {});
