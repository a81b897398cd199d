import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { FavoritesProvider } from '@/features/favourites/shared/favorites_provider';
import { InboxMessagesProvider } from '@/features/messages/shared/messages_provider';
import { WhatsNewNotificationsProvider } from '@/features/messages/shared/whats_new_notifications_provider';
import { Account } from '@/features/profile/shared/account';
import { newsCount } from '@/navigation/app_bar/smart_panel_button';

const bonusPages = () => Account.pages('bonuses').flatMap(({ news }) => news ?? []);

/** Counts what there is for whoever is there: to read, to claim, and starred. */
export class SmartPanelProvider extends ChangeNotifier {
  private inbox: InboxMessagesProvider | null = null;
  private favorites: FavoritesProvider | null = null;

  constructor(
    private readonly notices: WhatsNewNotificationsProvider,
    private readonly user: UserProvider,
  ) {
    super();
    this.own(notices.addListener(this.count));
    this.own(user.addListener(() => this.followPlayer()));
    this.followPlayer();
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
    const { sportGameIds, competitionIds, casinoGameIds } = this.favorites ?? {};
    return (sportGameIds?.size ?? 0) + (competitionIds?.size ?? 0) + (casinoGameIds?.size ?? 0);
  }

  /** Once their record is there: it says whether they get bonuses. */
  private followPlayer(): void {
    if (this.inbox || !this.user.userModel.id) return;
    this.inbox = locator.get(InboxMessagesProvider);
    this.favorites = locator.get(FavoritesProvider);
    const sources = new Set([this.inbox, this.favorites, ...bonusPages().map(({ provider }) => provider())]);
    for (const source of sources) this.own(source.addListener(this.count));
    this.count();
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
