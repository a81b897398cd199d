import { asText } from './json';
import { locator } from './locator';
import { ChangeNotifier, ValueNotifier } from './notifier';
import { SessionManager } from './session/session_manager';
import { HiveService } from './storage/hive_service';
import { bringBackIn, endPlayerIn, OF_PLAYER, OF_PLAYER_ORDER } from './storage/of_player';
import { Store } from './storage/store';
import { TabStore } from './storage/tab_store';

/** The key for the id of the player whose things a storage holds. Where it is missing, they are a guest's. */
const OWNER = `${OF_PLAYER}owner`;
const SHARED = [HiveService, Store];

/** Counts the players that this run has seen. Pages are drawn anew for each. */
export const playerNumber = new ValueNotifier(0);

/** The player that the client belongs to, the same for all accounts of theirs; empty for a guest. */
export const person = new ValueNotifier('');

/** The account in use, by the back-end's id; empty for a guest. Players have one for each currency. */
export const accountId = new ValueNotifier('');

/**
 * Counts the changes from one account of a player's to another. What is known of the last
 * account is worth nothing then.
 */
export const walletChanges = new ValueNotifier(0);

/** Tells when stored things of a player have gone or come back: code that remembers one has to read it again. */
export const playerStorage = new ChangeNotifier();

function endShared(): void {
  const owner = Store.get(OWNER, '');
  for (const storage of SHARED) endPlayerIn(storage, owner);
  playerStorage.notifyListeners();
}

/** Has everything that belongs to a player begin anew, with what is stored now, and all pages with it. */
export function beginAnew(): void {
  SessionManager.remove();
  // Instances of the player's may write to the storage, so they end before anybody reads it again.
  locator.endPlayer();
  playerStorage.notifyListeners();
  playerNumber.value++;
}

/**
 * Leaves nothing of the player: what is marked as theirs, in memory and in storage, and all open pages.
 * `isElsewhere`: another tab has emptied what all tabs share, and by now the next player may have things there.
 */
export function endPlayer(isElsewhere = false): void {
  for (const storage of isElsewhere ? [TabStore] : [...SHARED, TabStore]) endPlayerIn(storage, person.value);
  // Listeners hear of it while the pages that are about to go are still open: one remembers whether the slip was.
  person.value = accountId.value = '';
  beginAnew();
}

/** Removes what players have left behind who closed the browser in place of logging out. A guest's own things stay. */
export function endLeftovers(): void {
  if (Store.get(OWNER, '')) endShared();
}

/**
 * Phones freeze tabs or throw them away, and bring them back with all that the tab has stored. False when
 * another tab has ended meanwhile what its player had here, the passcode among it: then nothing of the
 * player is left in this tab either.
 */
export function isOwnerHere(): boolean {
  const owner = TabStore.get(OWNER, '');
  if (!owner || owner === Store.get(OWNER, '')) return true;
  endPlayerIn(TabStore, owner);
  return false;
}

/**
 * Gives the client, and what it has stored, to this player, who uses this account. True when
 * something is still under way for them.
 */
export function beginPlayer(id: string, account = id): boolean {
  if (Store.get(OWNER, id) !== id) endShared();
  void HiveService.putToMain(OWNER, id);
  Store.set(OWNER, id);
  TabStore.set(OWNER, id);
  const isOtherWallet = person.value === id && accountId.value !== account;
  person.value = id;
  accountId.value = account;
  if (isOtherWallet) walletChanges.value++;
  // Settings only have to be read again, but what is under way has to be taken up.
  const back = bringBackIn(Store, id);
  if (back.length) playerStorage.notifyListeners();
  const orders = back.filter((key) => key.startsWith(OF_PLAYER_ORDER));
  return [...orders, ...[HiveService, TabStore].flatMap((storage) => bringBackIn(storage, id))].length > 0;
}

// A slow device reads its documents only after the start, or at the next one. Their owner may have left meanwhile.
HiveService.judgeBy((kept) => {
  const [owner, current] = [asText(kept.get(OWNER)), Store.get(OWNER, '')];
  if (owner && owner !== current) endPlayerIn(kept, owner);
  if (current) bringBackIn(kept, current);
  return () => playerStorage.notifyListeners();
});
