import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';

/** A player who has put off the national check is asked again when they go to another main tab. */
NavigationValueNotifier.appIndex.addListener(async () => {
  const user = locator.get(UserProvider);
  if (!user.userModel.isShowTruNarrative) return;
  const { openTruNarrativeIfNeeded } = await import('./national/trunarrative_provider');
  await openTruNarrativeIfNeeded(user);
});
