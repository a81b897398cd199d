import { locator } from './locator';
import { ValueNotifier } from './notifier';
import { SessionManager } from './session/session_manager';
import { HiveService } from './storage/hive_service';
import { Store } from './storage/store';
import { TabStore } from './storage/tab_store';

/** Counts the players that this run has seen. Pages are drawn anew for each. */
export const playerNumber = new ValueNotifier(0);

/** Leaves nothing of the player: what is marked as theirs, in memory and in storage, and all open pages. */
export function endPlayer(): void {
  for (const storage of [HiveService, Store, TabStore]) storage.endPlayer();
  SessionManager.remove();
  locator.endPlayer();
  playerNumber.value++;
}
