import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { InboxMessagesProvider } from '@/features/messages/shared/messages_provider';
import { WhatsNewNotificationsProvider } from '@/features/messages/shared/whats_new_notifications_provider';
import { newsCount } from '@/navigation/app_bar/smart_panel_button';

/** Counts what is to be read, for whoever is there. */
export class SmartPanelProvider extends ChangeNotifier {
  private inbox: InboxMessagesProvider | null = null;

  constructor(
    private readonly notices: WhatsNewNotificationsProvider,
    private readonly user: UserProvider,
  ) {
    super();
    this.own(notices.addListener(this.count));
    this.own(user.addListener(() => this.openInbox()));
    this.openInbox();
    this.count();
  }

  get messages(): number {
    return this.inbox?.unreadCount ?? 0;
  }

  get notifications(): number {
    return this.notices.notificationsCounter;
  }

  private openInbox(): void {
    if (this.inbox || !this.user.isLoggedIn) return;
    this.inbox = locator.get(InboxMessagesProvider);
    this.own(this.inbox.addListener(this.count));
    this.count();
  }

  private readonly count = (): void => {
    newsCount.value = this.messages + this.notifications;
    this.notifyListeners();
  };
}

locator.register(
  SmartPanelProvider,
  () => new SmartPanelProvider(locator.get(WhatsNewNotificationsProvider), locator.get(UserProvider)),
  'player',
  { eager: true },
);
