import { takeReports } from '@/core/analytic/main_analytic';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { Store } from '@/core/storage/store';
import { whenCalm } from '@/navigation/calm';
import { MainNavigator } from '@/navigation/main_navigator';
import { AnalyticService } from './analytic_service';

const KEY = 'analytics_allowed';
const CALM_MS = 500;

/** Asked once on each device, whoever plays on it. */
async function isAllowed(): Promise<boolean> {
  if (!Store.get(KEY, '')) await whenCalm(CALM_MS);
  // Another tab may have asked meanwhile.
  const known = Store.get(KEY, '');
  if (known) return known === 'yes';
  let answer = 'no';
  await MainNavigator.showAlert(tr('ANALYTICS.CONSENT.TITLE'), {
    subTitle: tr('ANALYTICS.CONSENT.TEXT'),
    confirmButton: {
      title: tr('ANALYTICS.CONSENT.ALLOW'),
      style: 'constructive',
      onTap: () => {
        answer = 'yes';
      },
    },
    cancelButton: { title: tr('ANALYTICS.CONSENT.REFUSE'), style: 'cancel' },
  });
  Store.set(KEY, answer);
  return answer === 'yes';
}

/** Nothing goes out before the player has allowed it, and nothing of the time before is kept for those who haven't. */
export async function startWithConsent(): Promise<void> {
  if (await isAllowed()) locator.get(AnalyticService);
  else takeReports(() => {});
}
