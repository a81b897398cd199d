/*
 * Adds up the unread messages, notices, bonus news and starred items, and writes the sum to
 * newsCount, which the bar's button module exports. Notices are followed from the start, the rest
 * once the player's record has an id. Every followed source calls count, which sets the sum and
 * then tells this provider's own listeners, such as the panel. The casino catalogue is imported
 * only when it is needed for the number of starred games.
 */
import { UserProvider } from '@/account/user_provider';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { FavoriteCasinoProvider } from '@/features/favourites/shared/favorite_casino_provider';
import { FavoritesProvider } from '@/features/favourites/shared/favorites_provider';
import { StarredOnLine } from '@/features/favourites/shared/starred_on_line';
import { InboxMessagesProvider } from '@/features/messages/shared/messages_provider';
import { WhatsNewNotificationsProvider } from '@/features/messages/shared/whats_new_notifications_provider';
import { Account } from '@/features/profile/shared/account';
import { newsCount } from '@/navigation/app_bar/smart_panel_button';

/**
 * Read anew on each call, so the result follows what Account offers at that moment; pages without
 * news add nothing.
 */
const bonusPages = () => Account.pages('bonuses').flatMap(({ news }) => news ?? []);

/** Counts what there is to read and to claim for the player, and what they have starred. */
export class SmartPanelProvider extends ChangeNotifier {
  private inbox: InboxMessagesProvider | null = null;
  private favorites: FavoritesProvider | null = null;
  private starred: readonly StarredOnLine[] = [];
  /**
   * Undefined until casino games are followed, 'loading' during the import, then the provider
   * itself.
   */
  private casino?: FavoriteCasinoProvider | 'loading';

  constructor(
    private readonly notices: WhatsNewNotificationsProvider,
    private readonly user: UserProvider,
  ) {
    super();
    // Field initialisers run right after super(), so this.count already exists here although it is
    // declared further down.
    this.own(notices.addListener(this.count));
    this.own(user.addListener(() => this.followPlayer()));
    this.followPlayer();
    // followPlayer returns early while there is no player id, so this call sets the sum for
    // guests, who have only notices to count.
    this.count();
  }

  get messages(): number {
    return this.inbox?.unreadCount ?? 0;
  }

  get notifications(): number {
    return this.notices.notificationsCounter;
  }

  get bonuses(): number {
    return this.user.userModel.id ? bonusPages().reduce((sum, { count }) => sum + count(), 0) : 0;
  }

  get favorite(): number {
    // The sum starts from the casino games: 2 of these with 3 and 1 known on the two sport levels
    // make 6.
    return this.starred.reduce((sum, { known }) => sum + known, this.starredCasinoGames);
  }

  /** How many casino games are starred: without those that have left the catalogue, once that is here. */
  private get starredCasinoGames(): number {
    if (!Config.isCasinoEnabled) return 0;
    // With 5 starred ids of which the catalogue knows 4, this gives 5 until the data is here and 4
    // from then on.
    const known = typeof this.casino === 'object' ? this.casino.data : null;
    return known?.length ?? this.favorites?.casinoGameIds.size ?? 0;
  }

  /** Asks anew when the panel opens: starred matches end, and the partner gives bonuses. */
  readonly look = (): void => {
    for (const starred of this.starred) void starred.load();
    for (const { look } of bonusPages()) look();
  };

  /** Waits for the player's record: it says whether they get bonuses. */
  private followPlayer(): void {
    // A set inbox marks the player as followed. Without this check, each later change of the user
    // would add the listeners once more.
    if (this.inbox || !this.user.userModel.id) return;
    this.inbox = locator.get(InboxMessagesProvider);
    const favorites = locator.get(FavoritesProvider);
    this.favorites = favorites;
    const levels = Config.isSportEnabled ? (['game', 'competition'] as const) : [];
    this.starred = levels.map((level) => this.own(new StarredOnLine(OrbelSocket, favorites, level)));
    const bonuses = bonusPages().map(({ provider }) => provider());
    // Bonus pages may share a provider; the Set keeps count from being added to it twice.
    const sources = new Set([this.inbox, favorites, ...this.starred, ...bonuses]);
    for (const source of sources) this.own(source.addListener(this.count));
    const followCasino = () => void this.followCasino(favorites);
    this.own(favorites.addListener(followCasino));
    followCasino();
    this.count();
  }

  /** Most players have starred no casino games, and need no catalogue. */
  private async followCasino(favorites: FavoritesProvider): Promise<void> {
    if (this.casino || !Config.isCasinoEnabled || !favorites.casinoGameIds.size) return;
    // Set before the first await, so that another change of the favorites during the import
    // doesn't start a second one.
    this.casino = 'loading';
    try {
      const { FavoriteCasinoProvider } = await import(
        '@/features/favourites/shared/favorite_casino_provider'
      );
      // The import may end after this provider is disposed; nothing new may be owned then.
      if (this.isDisposed) return;
      this.casino = this.own(new FavoriteCasinoProvider(favorites));
      this.own(this.casino.addListener(this.count));
      this.count();
    } catch (error) {
      // Cleared, so the next change of the favorites tries again; until then the plain number of
      // ids counts.
      this.casino = undefined;
      log('menu', 'starred games are counted as they are', error);
    }
  }

  private readonly count = (): void => {
    newsCount.value = this.messages + this.notifications + this.bonuses + this.favorite;
    this.notifyListeners();
  };
}

locator.register(
  SmartPanelProvider,
  () => new SmartPanelProvider(locator.get(WhatsNewNotificationsProvider), locator.get(UserProvider)),
  'player',
  { eager: true },
);
