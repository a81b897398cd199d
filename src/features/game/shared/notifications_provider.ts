/*
 * Keeps the set of followed matches in step with the back-end and passes it to EndedMatches, which
 * tells their ends. The set lives in one KeptAnswer: a load fills it, and a change marks it before
 * the request goes out. Its listener updates EndedMatches first and the provider's own listeners
 * after that. A refused change is marked back, and a successful one is noted in the Store for
 * other tabs. Importing the module is enough to register the provider.
 */
import { UserProvider } from '@/account/user_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { asFlag, asList, asMap, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { type ActOutcome, act } from '@/core/orbel/act';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { now } from '@/core/time/now';
import { MainNavigator } from '@/navigation/main_navigator';
import { toastOutcome } from '@/navigation/tell_outcome';
import { deviceNotifications } from '@/platform/device_notifications';
import { needsHomeScreen } from '@/platform/notification_support';
import { EndedMatches } from './ended_matches';

const MATCH_FINISHED = 'MatchFinished';

type Ids = ReadonlySet<number>;
/**
 * One shared set, so that reads of `followed` before the list is there return the same object.
 */
const NONE: Ids = new Set();

/**
 * The answer is keyed by match id. `flatMap` drops the empty arrays, so an answer with 1
 * subscribed and 2 not gives a set of 1 alone.
 */
const readFollowed = ({ details }: JsonMap): Ids =>
  new Set(
    Object.entries(asMap(details)).flatMap(([id, game]) => {
      const events = asList(asMap(game).events).map(asMap);
      const isFollowed = events.some(
        (event) => event.event_name === MATCH_FINISHED && asFlag(event.is_subscribed),
      );
      return isFollowed ? Number(id) : [];
    }),
  );

/** Other tabs read the list anew when this changes. */
const CHANGED = `${OF_PLAYER}followed_matches_changed`;

/** The matches whose end the player wants to be told of. */
export class NotificationsProvider extends ChangeNotifier {
  private readonly answer: KeptAnswer<Ids>;
  private readonly ended: EndedMatches;

  constructor(
    private readonly orbel: Orbel,
    user: Pick<UserProvider, 'isLoggedIn' | 'addListener'>,
    private readonly device: Pick<
      typeof deviceNotifications,
      'isAllowed' | 'ask' | 'show' | 'onChange'
    > = deviceNotifications,
  ) {
    super();
    const request = {
      command: 'get_user_all_game_notifications',
      params: {},
      rid: 'GET_USER_ALL_GAME_NOTIFICATIONS',
    };
    // Calls `change` directly, so a match that has moved is followed without a question or a
    // toast. It has to exist before the listener below, which passes the ids to it.
    this.ended = this.own(new EndedMatches(orbel, device, (id) => this.change([id], true)));
    this.answer = this.own(new KeptAnswer(orbel, () => (user.isLoggedIn ? request : null), readFollowed));
    this.own(
      this.answer.addListener(() => {
        this.ended.follow([...this.followed]);
        this.notifyListeners();
      }),
    );
    // Changes of the user other than a login arrive here too; an answer that is no longer idle is
    // left as it is.
    this.own(user.addListener(() => this.answer.status === 'idle' && this.answer.load()));
    void this.answer.load();
    // Other tabs and devices follow matches, too, and leave them.
    const renew = () => void this.answer.load();
    this.own(Store.onChangeElsewhere(CHANGED, renew));
    this.own(AppLifecycle.onResume(renew));
  }

  get followed(): Ids {
    return this.answer.data ?? NONE;
  }

  readonly isSubscribed = (gameIds: readonly number[]): boolean =>
    gameIds.every((id) => this.followed.has(id));

  /** The bell changes at once, and back again when the back-end refuses. */
  async setGamesNotifications(gameIds: readonly number[], isSubscribed: boolean): Promise<void> {
    // Leave to show messages is needed for following only, so matches can be dropped without it.
    if (isSubscribed && !(await this.device.ask())) {
      return MainNavigator.showAlert(tr('NOTIFICATIONS.UNSUBSCRIBED.TITLE'), {
        subTitle: tr(needsHomeScreen() ? 'NOTIFICATIONS.HOME_SCREEN' : 'SETTINGS.NOTIFICATIONS.INFO'),
      });
    }
    const outcome = await this.change(gameIds, isSubscribed);
    // By now `change` has already put the former state back.
    if (outcome.is !== 'done') return toastOutcome(outcome);
    const texts = `NOTIFICATIONS.${isSubscribed ? 'SUBSCRIBED' : 'UNSUBSCRIBED'}`;
    MainNavigator.showToast(tr(`${texts}.DESCRIPTION`, { count: gameIds.length }), {
      title: tr(`${texts}.TITLE`),
      type: isSubscribed ? 'success' : 'informing',
    });
  }

  private async change(gameIds: readonly number[], isSubscribed: boolean): Promise<ActOutcome> {
    // Without a list, `before` would come out empty, and a refusal would then mark matches as left
    // that the player does follow.
    if (!this.answer.data) await this.answer.load();
    // Has to be read before `mark`. With 1 followed and [1, 2] asked for, it holds [1], so a
    // refusal takes back 2 alone.
    const before = gameIds.filter((id) => this.followed.has(id));
    this.mark(gameIds, isSubscribed ? gameIds : []);
    const request = {
      command: 'set_games_notifications',
      params: {
        game_list: gameIds.map((id) => ({ id })),
        events: [{ event_name: MATCH_FINISHED, is_subscribed: isSubscribed }],
      },
      rid: 'SET_GAMES_NOTIFICATIONS',
    };
    // Holds for both directions: each id must be in the set after following, and absent after
    // leaving.
    const isThere = (followed: Ids) => gameIds.every((id) => followed.has(id) === isSubscribed);
    const outcome = await act(this.orbel, request, { look: () => this.answer.look(isThere) });
    if (outcome.is === 'done') Store.set(CHANGED, now());
    else this.mark(gameIds, before);
    return outcome;
  }

  /** Notes that of `gameIds` the player follows those in `followed`, and no others. */
  private mark(gameIds: readonly number[], followed: readonly number[]): void {
    // Ids outside `gameIds` stay. From {1, 7}, marking [1, 2] with [2] as followed gives {7, 2}.
    const others = (all: Ids) => [...all].filter((id) => !gameIds.includes(id));
    this.answer.correct((all) => new Set([...others(all), ...followed]), NONE);
  }
}

locator.register(
  NotificationsProvider,
  () => new NotificationsProvider(OrbelSocket, locator.get(UserProvider)),
  'player',
  { eager: true },
);
