/*
 * Shows one notice in full from the title and content it is handed, without asking a provider. The
 * content is markup, drawn by `ForeignHtml`, and a tap on a link in it goes to `openAddress`.
 */
import { ForeignHtml } from '@/components/common/foreign_html';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openAddress } from '@/navigation/links/open_address';
import { Page } from '@/navigation/page/page';
import type { CMSNotificationModel } from '../data/notifications';
import styles from '../presentation/messages.module.css';

/**
 * Just the two fields that the list passes on when it opens a notice; their types follow the
 * model.
 */
export type NotificationPageProps = Pick<CMSNotificationModel, 'title' | 'content'>;

export const NotificationPage = ({ title, content }: NotificationPageProps) => (
  <Page appBar={<MainAppBar title={useTr()('WHATS_NEW_NOTIFICATIONS.TITLE')} />}>
    <article className={styles.details}>
      {title && (
        <Text as="h2" style="headingB18" dir="auto">
          {title}
        </Text>
      )}
      <ForeignHtml html={content} onLink={openAddress} />
    </article>
  </Page>
);
