import { KeptContent } from '@/core/cms/kept_content';
import { asFlag, asList, asMap, asText } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { HiveService } from '@/core/storage/hive_service';
import {
  type CMSNotificationModel,
  getWhatsNewNotificationUrl,
  readNotifications,
} from '../data/notifications';

const KEY = 'NOTIFICATIONS_STATUS';

/** Whether one notice has been read or hidden on this device. */
interface LocalNotificationStatusModel {
  id: string;
  isRead: boolean;
  isHidden: boolean;
}

const readMarks = (): LocalNotificationStatusModel[] =>
  asList(HiveService.getFromMain<unknown[]>(KEY, []))
    .map(asMap)
    .map(({ id, isRead, isHidden }) => ({
      id: asText(id),
      isRead: asFlag(isRead),
      isHidden: asFlag(isHidden),
    }))
    .filter(({ id }) => id);

/** The notices in which the partner tells players what is new in the client. */
export class WhatsNewNotificationsProvider extends ChangeNotifier {
  private marks = readMarks();
  private readonly content: KeptContent<CMSNotificationModel[]>;

  constructor(orbel: Orbel) {
    super();
    this.content = this.own(new KeptContent(orbel, getWhatsNewNotificationUrl, readNotifications));
    this.own(this.content.addListener(() => this.forgetEnded()));
    this.own(
      HiveService.onChangeElsewhere(KEY, () => {
        this.marks = readMarks();
        this.notifyListeners();
      }),
    );
    void this.load();
  }

  readonly load = (): Promise<void> => this.content.load();

  /** A partner who has never written a notice has no such document. */
  get status() {
    return this.content.isMissing ? 'loaded' : this.content.status;
  }

  get visibleNotifications(): readonly CMSNotificationModel[] {
    return (this.content.data ?? []).filter(({ id }) => !this.markOf(String(id))?.isHidden);
  }

  /** How many notices are still to be read. */
  get notificationsCounter(): number {
    return this.visibleNotifications.filter(({ id }) => !this.isNotificationRead(String(id))).length;
  }

  isNotificationRead = (id: string): boolean => this.markOf(id)?.isRead ?? false;

  setNotificationAsRead = (id: string): void => this.mark(id, { isRead: true });

  setNotificationAsHidden = (id: string): void => this.mark(id, { isHidden: true });

  private markOf = (id: string) => this.marks.find((mark) => mark.id === id);

  private mark(id: string, change: Partial<LocalNotificationStatusModel>): void {
    const mark = { id, isRead: false, isHidden: false, ...this.markOf(id), ...change };
    this.save([...this.marks.filter((other) => other.id !== id), mark]);
    this.notifyListeners();
  }

  /** A notice that comes back later is new again. One that merely couldn't be fetched stays as it was. */
  private forgetEnded(): void {
    const { data } = this.content;
    const known = new Set(data?.map(({ id }) => String(id)));
    if (data && this.marks.some(({ id }) => !known.has(id))) {
      this.save(this.marks.filter(({ id }) => known.has(id)));
    }
    this.notifyListeners();
  }

  private save(marks: LocalNotificationStatusModel[]): void {
    this.marks = marks;
    void HiveService.putToMain(KEY, marks);
  }
}

locator.register(
  WhatsNewNotificationsProvider,
  () => new WhatsNewNotificationsProvider(OrbelSocket),
  'client',
);
