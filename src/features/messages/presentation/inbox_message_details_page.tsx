import { CustomLinkify } from '@/components/common/custom_linkify';
import { ForeignHtml } from '@/components/common/foreign_html';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { containsHtml } from '@/core/cms/plain_text';
import { TimeSystem } from '@/core/time/time_system';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openAddress } from '@/navigation/links/open_address';
import { Page } from '@/navigation/page/page';
import type { MessageModel } from '../domain/message_model';
import styles from './messages.module.css';

export function InboxMessageDetailsPage({ subject, body, date }: MessageModel) {
  const tr = useTr();
  return (
    <Page appBar={<MainAppBar title={tr('MESSAGES.TITLE')} />}>
      <article className={styles.details}>
        <Text style="bodyR12_16" color="textSoft">
          {TimeSystem.toTime(date)}
        </Text>
        {subject && (
          <Text as="h2" style="headingB18" dir="auto">
            {subject}
          </Text>
        )}
        {containsHtml(body) ? (
          <ForeignHtml html={body} onLink={openAddress} />
        ) : (
          <Text as="p" style="bodyR14_20" className={styles.plain} dir="auto">
            <CustomLinkify text={body} onLink={openAddress} />
          </Text>
        )}
      </article>
    </Page>
  );
}
