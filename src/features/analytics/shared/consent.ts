import { takeReports } from '@/core/analytic/main_analytic';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { Store } from '@/core/storage/store';
import { whenPageChanges } from '@/navigation/calm';
import { MainNavigator } from '@/navigation/main_navigator';
import { ANSWER, AnalyticService, isAllowed } from '../analytic_service';
import { AnalyticsEdition } from '../settings';

/** What the player has said to being counted: asked once on each device, whoever plays on it. */
class Consent extends ChangeNotifier {
  get isOffered(): boolean {
    return Boolean(AnalyticsEdition.firebaseUrl || AnalyticsEdition.appsflyerUrl);
  }

  get isGiven(): boolean {
    return isAllowed();
  }

  /** Also for who has changed their mind: from a "no" on nothing goes out. A question that a link has closed is no answer. */
  ask = (): Promise<void> => {
    const take = (answer: 'yes' | 'no') => () => {
      Store.set(ANSWER, answer);
      this.start();
      this.notifyListeners();
    };
    return MainNavigator.showAlert(tr('ANALYTICS.CONSENT.TITLE'), {
      subTitle: tr('ANALYTICS.CONSENT.TEXT'),
      confirmButton: { title: tr('ANALYTICS.CONSENT.ALLOW'), style: 'constructive', onTap: take('yes') },
      cancelButton: { title: tr('ANALYTICS.CONSENT.REFUSE'), style: 'cancel', onTap: take('no') },
      isUnasked: true,
    });
  };

  /** Nothing of the time before is kept for those who haven't allowed it. */
  start(): void {
    if (this.isGiven) locator.get(AnalyticService).listen();
    else takeReports(() => {});
  }
}

export const consent = new Consent();

/** Nothing goes out before the player has allowed it. */
export async function startWithConsent(): Promise<void> {
  if (!Store.get(ANSWER, '')) await whenPageChanges();
  // Another tab, or the settings, may have asked meanwhile.
  if (Store.get(ANSWER, '')) consent.start();
  else await consent.ask();
}
