import { useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { NorvoTextArea } from '@/components/fields/norvo_text_area';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { useAboveKeyboard } from '@/components/fields/use_above_keyboard';
import { useIsInSight } from '@/components/shown';
import { useProvider } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import type { AccountViewProps } from '@/features/profile/shared/account_pages';
import { useUnsaved } from '@/navigation/use_unsaved';
import { SentMessageProvider } from '../shared/messages_provider';
import styles from './messages.module.css';

/** A form for a mail to the partner. What is written stays until it has arrived. */
export function NewMessagePage({ goTo }: AccountViewProps) {
  const tr = useTr();
  const sendMessage = useProvider(SentMessageProvider, (provider) => provider.sendMessage);
  const [subject, setSubject] = useReloaded('message.subject', '');
  const [body, setBody] = useReloaded('message.body', '');
  const [isSending, setSending] = useState(false);
  const isInSight = useIsInSight();
  useUnsaved(() => !isSending && (subject !== '' || body !== ''));
  const send = async () => {
    setSending(true);
    const isSent = await sendMessage(subject, body);
    setSending(false);
    if (!isSent) return;
    setSubject('');
    setBody('');
    // A player who has gone on to another tab meanwhile stays there.
    if (isInSight()) goTo('sent');
  };
  return (
    <form {...useAboveKeyboard()} className={styles.form} onSubmit={(event) => event.preventDefault()}>
      {/* Text that is added while the mail is on its way would be emptied with the rest, unsent. */}
      <div className={styles.fields} inert={isSending}>
        <NorvoTextField
          value={subject}
          onChanged={setSubject}
          label={tr('MESSAGES.NEW_MESSAGE.TITLE')}
          hint={tr('MESSAGES.NEW_MESSAGE.TITLE_HINT')}
          autoCorrect="on"
          spellCheck
        />
        <NorvoTextArea
          value={body}
          onChanged={setBody}
          label={tr('MESSAGES.NEW_MESSAGE.BODY')}
          hint={tr('MESSAGES.NEW_MESSAGE.BODY_HINT')}
        />
      </div>
      <NorvoButton
        isWide
        withWait
        text={tr('MESSAGES.SEND_BUTTON.TITLE')}
        isEnabled={subject !== '' && body !== ''}
        onTap={send}
      />
    </form>
  );
}
