/*
 * Lists the notices that the player has not hidden, and falls back to an error, an empty state or
 * a skeleton when there are none to show. The provider holds both the notices and the marks for
 * read and hidden. A tap sets a mark there first and then opens the notice's page or its link; the
 * provider tells its listeners, and the list is drawn anew from it.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { keysOf } from '@/components/common/keys_of';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { now, onOwnClock } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { wordsOf } from '@/core/words';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { hasLink } from '@/navigation/banners/banner_well';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import type { CMSNotificationModel } from '../data/notifications';
import styles from '../presentation/messages.module.css';
import { WhatsNewNotificationsProvider } from '../shared/whats_new_notifications_provider';

const TEXTS = 'WHATS_NEW_NOTIFICATIONS';

export const WhatsNewNotificationsPage = () => (
  <Page appBar={<MainAppBar title={useTr()(`${TEXTS}.TITLE`)} />}>
    <Notices />
  </Page>
);

function Notices() {
  const tr = useTr();
  const provider = useProvider(WhatsNewNotificationsProvider);
  const { visibleNotifications: notices, status } = provider;
  // The notices are looked at before the status, so those already there stay on screen even if a
  // later fetch fails. The status decides only when the list is empty.
  if (notices.length === 0) {
    if (status === 'error') {
      return <ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={provider.load} />;
    }
    // Also reached when the player has hidden each notice, or when the partner has never written
    // one, as the provider reports a missing document as loaded.
    if (status === 'loaded') {
      return <EmptySection title={tr(`${TEXTS}.NO_DATA_TITLE`)} picture="no_results" />;
    }
    // With any other status nothing is settled yet, so neither an error nor an empty list may be
    // claimed.
    return (
      <SkeletonArea className={styles.list}>
        {[0, 1, 2].map((row) => (
          <SkeletonBlock key={row} height={82} radius={16} />
        ))}
      </SkeletonArea>
    );
  }
  // Content wins over a link: a notice with both opens its page. One with neither is still marked
  // as read, which is all that its tap does.
  const open = (notice: CMSNotificationModel) => {
    // The marks are kept under text ids and compared with `===`, so the id is turned into a string
    // wherever the provider is asked.
    provider.setNotificationAsRead(String(notice.id));
    const { title, content } = notice;
    if (content) void MainNavigator.push('NotificationPage', { title, content });
    else if (hasLink(notice)) void openAddress(notice);
  };
  const keys = keysOf(notices, ({ id }) => id);
  // Names both the card and its delete button. Without a title the words of the content stand in,
  // so neither button is left nameless.
  const nameOf = ({ title, content }: CMSNotificationModel) => title || wordsOf(content);
  // `hasMore` has to agree with what `open` can do, or a card would promise more and lead nowhere.
  // Deleting asks no question here, unlike with mails: it only sets a mark on this device, and the
  // notice drops out of `visibleNotifications`.
  return (
    <ul className={styles.list}>
      <li>
        <Text style="bodyR12_16" color="textSoft">
          {TimeSystem.toTimeFromDateTime(onOwnClock(now()), DateFormats.dateWithoutTime)}
        </Text>
      </li>
      {notices.map((notice, i) => (
        <li key={keys[i]} className={styles.slide}>
          <WhatsNewExpansionWidget
            title={nameOf(notice)}
            isRead={provider.isNotificationRead(String(notice.id))}
            hasMore={notice.content !== '' || hasLink(notice)}
            onTap={() => open(notice)}
          />
          <BlinkWell
            className={styles.delete}
            label={tr('MESSAGES.DELETE', { subject: nameOf(notice) })}
            data-act={`delete notice ${notice.id}`}
            onTap={() => provider.setNotificationAsHidden(String(notice.id))}
          >
            <Icon name="delete" size={24} />
          </BlinkWell>
        </li>
      ))}
    </ul>
  );
}

interface WhatsNewExpansionWidgetProps {
  title: string;
  isRead: boolean;
  /** Some notices are no more than their title. */
  hasMore: boolean;
  onTap: () => void;
}

/**
 * A title with more behind it is cut after two lines, as the rest can be read once it is opened.
 * Without more, the card is the only place to read it, so it gets up to six.
 */
function WhatsNewExpansionWidget({ title, isRead, hasMore, onTap }: WhatsNewExpansionWidgetProps) {
  const tr = useTr();
  return (
    <article className={styles.card} data-new={!isRead}>
      <BlinkWell isCover label={isRead ? title : tr('MESSAGES.UNREAD', { subject: title })} onTap={onTap} />
      <header className={styles.head}>
        <Text as="h2" style="bodyB16_24" maxLines={hasMore ? 2 : 6} className={styles.subject} dir="auto">
          {title}
        </Text>
      </header>
      {hasMore && (
        <Text style="bodyR12_16" className={styles.more}>
          {tr(`${TEXTS}.SHOW_MORE`)}
        </Text>
      )}
    </article>
  );
}
