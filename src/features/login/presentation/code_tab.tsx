/*
 * Lets a player request a code over one channel, type it and have it checked. The typed text lives
 * in the tab, while sending, checking and the countdown belong to the request that is passed in. A
 * tap on either sending control goes through ask, and the request's remaining seconds then decide
 * which controls are offered. A code that passes closes the route with that code as its result;
 * other outcomes are told and leave the tab open.
 */
import { useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useAboveKeyboard } from '@/components/fields/use_above_keyboard';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { Channel, SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { tellOutcome } from '@/navigation/tell_outcome';
import type { CodeRequest } from '../domain/code_request';
import { changedCode } from '../domain/typed_code';
import { SupportLine } from '../shared/support_line';
import styles from './code_tab.module.css';

/**
 * The address patterns decide whether a text can be shown as a destination. For SMS, "+12 345"
 * passes, but "player7" or a number masked with asterisks doesn't. For email, an "@" anywhere is
 * enough.
 */
const TEXTS = {
  [Channel.sms]: {
    before: 'SMS.SMS_PAGE.VERIFICATION_DESCRIPTION',
    after: 'SMS.SMS_PAGE.USERS_PHONE_NUMBER',
    withoutAddress: 'SMS.SMS_PAGE.TO_YOUR_NUMBER',
    address: /^\+?[\d ]+$/,
  },
  [Channel.email]: {
    before: 'SMS.EMAIL_PAGE.VERIFICATION_DESCRIPTION',
    after: 'SMS.EMAIL_PAGE.USERS_EMAIL',
    withoutAddress: 'SMS.EMAIL_PAGE.TO_YOUR_EMAIL',
    address: /@/,
  },
};

/** For these purposes the account may not have the address yet. */
const PERHAPS_NEW: readonly SmsRestrictionEnum[] = [
  SmsRestrictionEnum.registration,
  SmsRestrictionEnum.personalDataUpdate,
];

interface CodeTabProps {
  /**
   * Each call on the request names the channel, so one request can serve both.
   */
  request: CodeRequest;
  channel: Channel;
}

/** One way to get a code: have it sent, type it, confirm. */
export function CodeTab({ request, channel }: CodeTabProps) {
  const tr = useTr();
  const close = useClose();
  const [code, setCode] = useState('');
  const field = useRef<HTMLInputElement>(null);
  // Subscribes to the countdown. At 30 the first button is off and the seconds are shown; at 0 the
  // button is on and the resend link takes their place.
  const remaining = useNotifier(request, (own) => own.remaining);

  const ask = async () => {
    // The field takes the focus while the tap lasts: later, phones keep their keyboard closed.
    field.current?.focus();
    const outcome = await request.ask(channel);
    // An undefined outcome is passed over in silence. This isn't awaited, so the toast below
    // doesn't wait for whatever is told here.
    if (outcome) void tellOutcome(outcome);
    // Mostly the countdown says so. Not every partner has one.
    if (outcome?.is === 'done' && request.remaining < 1)
      MainNavigator.showToast(tr('SMS.SENT'), { type: 'success' });
  };
  const askAgain = () => {
    // Only this event sets a repeat apart from a first request.
    MainAnalytic.phoneVerificationSendAgain();
    return ask();
  };
  const confirm = async () => {
    const outcome = await request.check(channel, code);
    // A check without an outcome counts as passed, just like 'done'. After any other outcome the
    // typed code stays in the field, so the player can correct it.
    if (!outcome || outcome.is === 'done') close(code);
    else await tellOutcome(outcome);
  };

  return (
    <form {...useAboveKeyboard()} className={styles.tab} onSubmit={(event) => event.preventDefault()}>
      <Text as="p" style="bodyR14_20" color="textSoft">
        <Description request={request} channel={channel} />
      </Text>
      <input
        ref={field}
        className={styles.code}
        value={code}
        onChange={({ target }) => {
          MainAnalytic.phoneVerificationInput();
          // The previous code goes along with the new text, because the result depends on both and
          // not only on what the field now holds.
          setCode(changedCode(target.value, code));
        }}
        aria-label={tr('SMS.CONFIRM_TITLE')}
        autoComplete="one-time-code"
        inputMode="numeric"
        dir="ltr"
      />
      <div className={styles.buttons}>
        <NorvoButton isWide text={tr('SMS.GET_CODE_BTN')} isEnabled={remaining < 1} withWait onTap={ask} />
        <NorvoButton isWide text={tr('SMS.CONFIRM_BTN')} isEnabled={code !== ''} isSubmit onTap={confirm} />
      </div>
      <Text as="p" style="bodyR14" color="textSoft" className={styles.countdown} key={String(remaining < 1)}>
        {remaining < 1 ? (
          <>
            {tr('SMS.RECEIVE_TEXT')}
            <BlinkWell isSmall onTap={askAgain}>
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
      {/* The number may be that of a phone which is lost. */}
      <SupportLine question={tr('FORGOT_PASSWORD.TEXT_CONTACT')} link={tr('FORGOT_PASSWORD.TEXT_SUPPORT')} />
    </form>
  );
}

/** Says where the code is sent. Before a login only the player's name may be known, which is no address. */
function Description({ request, channel }: CodeTabProps) {
  const tr = useTr();
  const texts = TEXTS[channel];
  const address = request.shownAddressOf(channel);
  const isPerhapsNew = PERHAPS_NEW.includes(request.purpose);
  // Whatever fails the channel's pattern is never displayed; a general sentence stands in for it.
  // An address that passes gets non-breaking spaces, so a phone number isn't split over two lines.
  // For the purposes in PERHAPS_NEW, a full stop replaces the closing words.
  if (!texts.address.test(address)) return <span>{tr(texts.withoutAddress)}</span>;
  return (
    <span key={address}>
      {tr(texts.before)} <b dir="ltr">{address.replaceAll(' ', '\u00a0')}</b>
      {isPerhapsNew ? '.' : ` ${tr(texts.after)}`}
    </span>
  );
}
