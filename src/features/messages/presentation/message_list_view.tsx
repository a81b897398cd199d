/*
 * Draws the inbox and the sent mails with one shared view, which differs only in the provider it
 * asks and in the texts for an empty list. The provider goes into `Kept`, which has a skeleton, an
 * empty state and the list to choose from. Taps go back to the same provider: `open` shows a mail,
 * and in the inbox also marks it as read, while `deleteMessage` runs after the player has agreed.
 */
import { useMemo } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { Type } from '@/core/locator';
import { TimeSystem } from '@/core/time/time_system';
import { wordsOf } from '@/core/words';
import { ask } from '@/navigation/ask';
import type { MessageModel } from '../domain/message_model';
import { InboxMessagesProvider, type MessageList, SentMessageProvider } from '../shared/messages_provider';
import styles from './messages.module.css';

/** `texts`: the beginning of the keys for the texts of an empty list. */
function MessageListView({ type, texts }: { type: Type<MessageList>; texts: string }) {
  const tr = useTr();
  const provider = useProviderItself(type);
  // Nothing is sent before the player confirms. A failure needs no handling here, as
  // `deleteMessage` tells the player itself, and a second call for an id that is still being
  // deleted returns at once.
  const remove = async (id: number) => {
    const isMeant = await ask(tr('MESSAGES.DELETE_QUESTION.TITLE'), {
      subTitle: tr('MESSAGES.DELETE_QUESTION.SUB_TITLE'),
      confirmButton: { title: tr('COMMON.DELETE'), style: 'destructive' },
      cancelButton: { title: tr('COMMON.CANCEL'), style: 'cancel' },
    });
    if (isMeant) await provider.deleteMessage(id);
  };
  // The placeholder rows and the rows of the list share the height 118. If only one of them
  // changes, the page shifts when the mails arrive.
  return (
    <Kept
      answer={provider}
      skeleton={
        <SkeletonArea className={styles.list}>
          {[0, 1, 2, 3].map((row) => (
            <SkeletonBlock key={row} height={118} radius={16} />
          ))}
        </SkeletonArea>
      }
      empty={
        <EmptySection
          picture="no_results"
          title={tr(`${texts}.TITLE`)}
          description={tr(`${texts}.SUB_TITLE`)}
        />
      }
    >
      {(messages) => (
        <div className={styles.list}>
          <LongList items={messages} keyOf={({ id }) => id} height={118} gap={10} endSpace={0} isSteady>
            {(message) => (
              <div className={styles.slide}>
                <MessageWidget message={message} onTap={() => provider.open(message)} />
                {message.isDeletable && (
                  <BlinkWell
                    className={styles.delete}
                    label={tr('MESSAGES.DELETE', { subject: message.subject })}
                    onTap={() => remove(message.id)}
                  >
                    <Icon name="delete" size={24} />
                  </BlinkWell>
                )}
              </div>
            )}
          </LongList>
        </div>
      )}
    </Kept>
  );
}

/**
 * `texts` is completed in the view: here it gives `MESSAGES.EMPTY_PAGE.TITLE` and
 * `MESSAGES.EMPTY_PAGE.SUB_TITLE`.
 */
export const Inbox = () => <MessageListView type={InboxMessagesProvider} texts="MESSAGES.EMPTY_PAGE" />;

export const Sent = () => <MessageListView type={SentMessageProvider} texts="MESSAGES.EMPTY_SENT" />;

/**
 * The cover button carries the name of the card for screen readers, so the unread state has to be
 * put into its label: `data-new` is there for the styles and says nothing aloud.
 */
function MessageWidget({ message, onTap }: { message: MessageModel; onTap: () => void }) {
  const tr = useTr();
  const { body, subject, isRead } = message;
  // The body is markup, of which the preview shows the bare words: `<p>Solved.</p>` becomes
  // “Solved.”. They are worked out again only when the body changes, not on each drawing.
  const words = useMemo(() => wordsOf(body), [body]);
  // `||` rather than `??`, since a missing subject may be an empty string, and the button would
  // then have no name.
  const name = subject || words;
  return (
    <article className={styles.card} data-new={!isRead}>
      <BlinkWell isCover label={isRead ? name : tr('MESSAGES.UNREAD', { subject: name })} onTap={onTap} />
      <header className={styles.head}>
        <Text as="h2" style="bodyB16_24" maxLines={2} className={styles.subject} dir="auto">
          {subject}
        </Text>
        <Text style="bodyR12_16" color="textSoft">
          {TimeSystem.toTime(message.date)}
        </Text>
      </header>
      <Text as="p" style="bodyR14_20" maxLines={3} className={styles.preview} dir="auto">
        {words}
      </Text>
    </article>
  );
}
