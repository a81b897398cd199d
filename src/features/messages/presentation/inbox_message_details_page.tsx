/*
 * Shows one mail in full, with its time, its subject and a body whose links go to `openAddress`.
 * It draws from its arguments alone and asks no provider, so marking the mail as read is left to
 * the provider's `open`, which pushes this page.
 */
import { ForeignText } from '@/components/common/foreign_text';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { TimeSystem } from '@/core/time/time_system';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openAddress } from '@/navigation/links/open_address';
import { Page } from '@/navigation/page/page';
import type { MessageModel } from '../domain/message_model';
import styles from './messages.module.css';

/**
 * `date` is in seconds, not milliseconds. A mail without a subject gets no heading.
 */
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
        <ForeignText text={body} style="bodyR14_20" onLink={openAddress} />
      </article>
    </Page>
  );
}
