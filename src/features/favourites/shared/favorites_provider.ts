import { UserProvider } from '@/account/user_provider';
import { asMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { MainNavigator } from '@/navigation/main_navigator';

const GAMES = 'sportFavoriteGames';
const SCOPE = 'cms_pro';
const NONE: ReadonlySet<string> = new Set();

/** The matches that the player has starred, by their ids as text. They are kept with the account. */
export class FavoritesProvider extends ChangeNotifier {
  private readonly answer: KeptAnswer<ReadonlySet<string>>;

  constructor(
    private readonly orbel: Orbel,
    user: Pick<UserProvider, 'isLoggedIn' | 'addListener'>,
  ) {
    super();
    const request = {
      command: 'get_user_data_personalization',
      params: { scope: SCOPE, resource: [GAMES] },
      rid: 'GET_USER_DATA_PERSONALIZATION',
    };
    this.answer = this.own(
      new KeptAnswer(
        orbel,
        () => (user.isLoggedIn ? request : null),
        ({ details }) => new Set(Object.keys(asMap(asMap(asMap(asMap(details).data)[GAMES]).configs))),
      ),
    );
    this.own(this.answer.addListener(() => this.notifyListeners()));
    this.own(user.addListener(() => this.answer.status === 'idle' && this.answer.load()));
    void this.answer.load();
  }

  get sportGameIds(): ReadonlySet<string> {
    return this.answer.data ?? NONE;
  }

  /** Shows at once, and is taken back when the back-end refuses. */
  async onSportMatchFavoriteTap(gameId: string): Promise<void> {
    // The whole list is sent: one that isn't known yet would be lost.
    if (!this.answer.data) await this.answer.load();
    if (!this.answer.data) return this.say(this.answer.errorText);
    this.toggle(gameId);
    const configs = Object.fromEntries(Array.from(this.sportGameIds, (id) => [id, { id }]));
    const { error, errorText } = await askOrbel(this.orbel, {
      command: 'set_user_data_personalization',
      params: { scope: SCOPE, resource: GAMES, configs },
      rid: 'SET_USER_DATA_PERSONALIZATION',
    });
    if (!error) return;
    this.toggle(gameId);
    this.say(errorText);
    // A lost answer leaves it open what is stored.
    await this.answer.load();
  }

  private say(errorText: string): void {
    MainNavigator.showToast(errorText || tr('DEFUALT_ERRORS.TITLE'), { type: 'error' });
  }

  private toggle(gameId: string): void {
    this.answer.correct((old) => {
      const ids = new Set(old);
      if (!ids.delete(gameId)) ids.add(gameId);
      return ids;
    });
  }
}

locator.register(
  FavoritesProvider,
  () => new FavoritesProvider(OrbelSocket, locator.get(UserProvider)),
  'player',
);
