import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { isPage, pageStack } from '@/navigation/page_stack';

const { appIndex } = NavigationValueNotifier;

/** Which page an introduction for newcomers could be about. There is none yet. */
export class OnboardingProvider extends ChangeNotifier {
  constructor() {
    super();
    for (const change of [appIndex, pageStack]) this.own(change.addListener(() => this.notifyListeners()));
  }

  /** The home page stays active under sheets and dialogs: they leave more than half of it in sight. */
  get activePage(): 'home' | null {
    return appIndex.value === 'home' && pageStack.isMounted && !pageStack.routes.some(isPage) ? 'home' : null;
  }
}

locator.register(OnboardingProvider, () => new OnboardingProvider(), 'client');
