import { locator } from './locator';
import { ChangeNotifier, ValueNotifier } from './notifier';
import { SessionManager } from './session/session_manager';
import { HiveService } from './storage/hive_service';
import { OF_PLAYER } from './storage/of_player';
import { Store } from './storage/store';
import { TabStore } from './storage/tab_store';

/** Whose the player's things are that all tabs share. Without it they are a guest's. */
const OWNER = `${OF_PLAYER}owner`;

/** Counts the players that this run has seen. Pages are drawn anew for each. */
export const playerNumber = new ValueNotifier(0);

/** Tells when stored things of a player have gone: whoever remembers one reads it again. */
export const playerStorage = new ChangeNotifier();

const SHARED = [HiveService, Store];

function endShared(): void {
  for (const storage of SHARED) storage.endPlayer();
  playerStorage.notifyListeners();
}

/**
 * Leaves nothing of the player: what is marked as theirs, in memory and in storage, and all open pages. `isElsewhere`:
 * another tab has done so for what all tabs share, and by now the next player may have things there.
 */
export function endPlayer(isElsewhere = false): void {
  for (const storage of isElsewhere ? [TabStore] : [...SHARED, TabStore]) storage.endPlayer();
  SessionManager.remove();
  // First whoever writes there.
  locator.endPlayer();
  playerStorage.notifyListeners();
  playerNumber.value++;
}

/** What players have left behind who closed the browser in place of logging out. A guest's own things stay. */
export function endLeftovers(): void {
  if (Store.get(OWNER, '')) endShared();
}

/** From now on the stored things are this player's. `isSamePerson`: it is another account of whoever was here. */
export function claimStorage(id: string, isSamePerson = false): void {
  if (!isSamePerson && Store.get(OWNER, id) !== id) endShared();
  Store.set(OWNER, id);
}
