/*
 * Opens chats as bare dialogs: `openFab` goes by the number of entries in `fabItems`, and
 * `openFabItem` puts the login condition in front of one chat's panel.
 */
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { MainNavigator } from '@/navigation/main_navigator';
import { type FabItemModel, fabItems } from './fab_items';

/**
 * The condition holds for a chat that needs no login, or when the player is logged in at the
 * moment of the call.
 */
export const openFabItem = ({ view, needsLogin }: FabItemModel): Promise<void> =>
  featureUnloginBlocked(
    () => MainNavigator.showDialog('ChatPanel', { view }, { isBare: true }),
    !needsLogin || locator.get(UserProvider).isLoggedIn,
  );

/** One chat opens at once; of several the player chooses. */
export async function openFab(): Promise<void> {
  // Two entries are enough to decide: a second one means the menu, and with none the call does
  // nothing.
  const [item, other] = fabItems();
  if (other) await MainNavigator.showDialog('ChatMenu', {}, { isBare: true });
  else if (item) await openFabItem(item);
}
