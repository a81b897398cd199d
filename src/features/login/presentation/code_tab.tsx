import { type FormEvent, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { Channel, type CodeRequest } from '../domain/code_request';
import styles from './code_tab.module.css';

const TEXTS = {
  [Channel.sms]: ['SMS.SMS_PAGE.VERIFICATION_DESCRIPTION', 'SMS.SMS_PAGE.USERS_PHONE_NUMBER'],
  [Channel.email]: ['SMS.EMAIL_PAGE.VERIFICATION_DESCRIPTION', 'SMS.EMAIL_PAGE.USERS_EMAIL'],
} as const;

interface CodeTabProps {
  request: CodeRequest;
  channel: Channel;
}

/** One way to get a code: have it sent, type it, confirm. */
export function CodeTab({ request, channel }: CodeTabProps) {
  const tr = useTr();
  const close = useClose();
  const [code, setCode] = useState('');
  const remaining = useNotifier(request, (own) => own.remaining);
  const isSending = useNotifier(request, (own) => own.isSending);
  const isChecking = useNotifier(request, (own) => own.isChecking);
  const [before, after] = TEXTS[channel];

  const show = (error: string) => error && MainNavigator.showAlert(error, { style: 'destructive' });
  const ask = async () => show(await request.ask(channel));
  const confirm = async (event?: FormEvent) => {
    event?.preventDefault();
    if (!code || isChecking) return;
    const error = await request.check(channel, code);
    if (error) await show(error);
    else close(code);
  };

  return (
    <form className={styles.tab} onSubmit={confirm}>
      <Text as="p" style="bodyR14_20" color="textSoft">
        {tr(before)} <b dir="ltr">{request.addressOf(channel)}</b> {tr(after)}
      </Text>
      <input
        className={styles.code}
        value={code}
        // A code that is pasted often brings blanks along.
        onChange={({ target }) => setCode(target.value.trim())}
        aria-label={tr('SMS.CONFIRM_TITLE')}
        autoComplete="one-time-code"
        inputMode="numeric"
        maxLength={50}
        dir="ltr"
      />
      <div className={styles.buttons}>
        <NorvoButton
          isWide
          text={tr('SMS.GET_CODE_BTN')}
          isEnabled={remaining < 1}
          isLoading={isSending}
          onTap={ask}
        />
        <NorvoButton
          isWide
          text={tr('SMS.CONFIRM_BTN')}
          isEnabled={code !== ''}
          isLoading={isChecking}
          onTap={confirm}
        />
      </div>
      <Text as="p" style="bodyR14" color="textSoft" className={styles.countdown}>
        {remaining < 1 ? (
          <>
            {tr('SMS.RECEIVE_TEXT')}
            <BlinkWell isSmall onTap={ask}>
              <Text style="bodyS14" color="heroText">
                {tr('SMS.RESEND_TEXT')}
              </Text>
            </BlinkWell>
          </>
        ) : (
          <>
            {tr('SMS.EXPIRE_TEXT')} <b>{tr('SMS.EXPIRE_TIME', { seconds: remaining })}</b>
          </>
        )}
      </Text>
    </form>
  );
}
