import { takeReports } from '@/core/analytic/main_analytic';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { whenPageChanges } from '@/navigation/calm';
import { MainNavigator } from '@/navigation/main_navigator';
import { AnalyticService } from '../analytic_service';
import { answer } from '../answer';
import { AnalyticsEdition } from '../settings';

/** What the player has said to being counted. */
class Consent extends ChangeNotifier {
  get isOffered(): boolean {
    return Boolean(AnalyticsEdition.firebaseUrl || AnalyticsEdition.appsflyerUrl);
  }

  get isAllowed(): boolean {
    return answer.isAllowed();
  }

  /**
   * Asks the player, also one who has changed their mind: after a "no" nothing goes out. A link that closes the
   * question doesn't answer it.
   */
  ask = (): Promise<void> => {
    const take = (isAllowed: boolean) => () => {
      answer.set(isAllowed);
      this.start();
      this.notifyListeners();
    };
    return MainNavigator.showAlert(tr('ANALYTICS.CONSENT.TITLE'), {
      subTitle: tr('ANALYTICS.CONSENT.TEXT'),
      confirmButton: { title: tr('ANALYTICS.CONSENT.ALLOW'), style: 'constructive', onTap: take(true) },
      cancelButton: { title: tr('ANALYTICS.CONSENT.REFUSE'), style: 'cancel', onTap: take(false) },
      isUnasked: true,
    });
  };

  /** Passes on all reports, those gathered until now too. Without the player's "yes" they are dropped instead. */
  start(): void {
    if (this.isAllowed) locator.get(AnalyticService).listen();
    else takeReports(() => {});
  }
}

export const consent = new Consent();

/** Nothing goes out before the player has allowed it. */
export async function startWithConsent(): Promise<void> {
  if (!answer.isGiven()) await whenPageChanges();
  // Another tab, or the settings, may have asked meanwhile.
  if (answer.isGiven()) consent.start();
  else await consent.ask();
}
