import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

/** The picture stays after a logout: no account keeps it, and the player would have to choose it again each time. */
const KEY = `${OF_PLAYER_OPEN}avatar`;

/** The picture that the player has chosen for themselves; empty for none. */
export class UserAvatarProvider extends ChangeNotifier {
  constructor() {
    super();
    this.own(Store.onChangeElsewhere(KEY, () => this.notifyListeners()));
  }

  get avatar(): string {
    return Store.get(KEY, '');
  }

  choose(avatar: string): void {
    Store.set(KEY, avatar);
    this.notifyListeners();
  }
}

locator.register(UserAvatarProvider, () => new UserAvatarProvider(), 'player');
