/*
 * Lets the player switch the ways in which the partner may reach them, and saves all consents at
 * once with the password. The switches start from the record, and useSwitches keeps what differs
 * from it. While there are changes, the save panel is open. Its password goes to confirmIfAsked,
 * which may get a code first, then to updateSubscription, and the outcome comes back to the panel
 * to be told.
 */
import { useState } from 'react';
import { readConsents, type SubscribesModel, updateSubscription } from '@/account/player_details';
import { UserProvider } from '@/account/user_provider';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import type { ActOutcome } from '@/core/orbel/act';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { confirmIfAsked } from '@/features/login/shared/confirm_by_code';
import { OwnPasswordField } from '@/forms/view/own_password_field';
import { MainNavigator } from '@/navigation/main_navigator';
import { useIsInFront } from '@/navigation/route_state';
import { tellOutcome } from '@/navigation/tell_outcome';
import { ForRecord } from '../shared/for_record';
import { useSwitches } from '../use_switches';
import styles from './notifications.module.css';
import { PushPermission } from './push_permission';

const TEXTS = 'USER.USER_PAGE.PREFERENCES';
/**
 * A string, because the code of an outcome is compared with it strictly.
 */
const WRONG_PASSWORD = '1002';

/**
 * Pairs the name of a consent in the record with the last part of its translation key under TEXTS.
 */
type Channels = readonly (readonly [keyof SubscribesModel, text: string])[];

const GENERAL: Channels = [
  ['subscribe_to_sms', 'SMS'],
  ['subscribe_to_email', 'EMAIL'],
  ['subscribe_to_push_notification', 'PUSH_NOTIFICATION'],
  ['subscribe_to_phone_call', 'PHONE_CALL'],
  ['subscribe_to_internal_message', 'INTERNAL_MESSAGES'],
];
const CASINO: Channels = [
  ['is_subscribe_to_casino_news_letter', 'CASINO_NEWSLETTER'],
  ['is_subscribe_to_casino_email', 'CASINO_EMAIL'],
  ['is_subscribe_to_casino_sms', 'CASINO_SMS'],
  ['is_subscribe_to_casino_bonus', 'CASINO_BONUS'],
  ['is_subscribe_to_casino_internal_message', 'CASINO_INTERNAL_MESSAGES'],
  ['is_subscribe_to_casino_push_notification', 'CASINO_PUSH_NOTIFICATION'],
  ['is_subscribe_to_casino_phone_call', 'CASINO_PHONE_CALL'],
];
/**
 * Kept apart because its place varies: it closes the casino group if there is a casino, and the
 * general group otherwise. Either way it is shown once.
 */
const POST: Channels = [['is_subscribe_to_direct_mail', 'DIRECT_MAIL']];

/** How the partner may reach the player. */
export const NotificationsSettings = () => (
  <ForRecord>
    <Consents />
  </ForRecord>
);

/** What is switched holds once it is saved with the password. All consents are sent, also those that stay. */
function Consents() {
  const tr = useTr();
  // The provider itself is needed next to the stored consents: save reads userModel from it at the
  // time of sending, not as it was at the last render.
  const user = useProviderItself(UserProvider);
  const stored = readConsents(useProvider(UserProvider, ({ userModel }) => userModel));
  const switches = useSwitches('consents', (name: keyof SubscribesModel) => stored[name]);
  // The first function wraps the sending in the confirmation, the second sends. The second runs
  // only when the confirmation calls send, so the code is known by then.
  const save = (password: string) =>
    switches.save(
      (send) => confirmIfAsked(user.userModel, send),
      (changes, code) => {
        // While the player was getting a code, another device may have changed others.
        const consents = { ...readConsents(user.userModel), ...Object.fromEntries(changes) };
        // Suppose SMS was on and the player switches e-mail on. If another device turns SMS off in
        // the meantime, SMS goes out as off and e-mail as on: the fresh record comes first in the
        // spread, the player's own changes override it.
        return updateSubscription(OrbelSocket, user, consents, password, code);
      },
    );

  // Draws one titled list of switches. A tap only notes the change in switches; nothing is sent
  // before the panel saves.
  const group = (title: string, channels: Channels) => (
    <section className={styles.section}>
      <Text as="h2" style="bodyR13_16" color="textSoft">
        {tr(`${TEXTS}.${title}`)}
      </Text>
      {channels.map(([name, text]) => (
        <CustomSwitchWidget
          key={name}
          title={tr(`${TEXTS}.${text}`)}
          value={switches.isOn(name)}
          onChanged={(isOn) => switches.change(name, isOn)}
        />
      ))}
    </section>
  );
  return (
    <div className={styles.tab}>
      <PushPermission />
      {/* Whatever a player has allowed, when joining for instance, they can take back here, on a site for one product,
          too. */}
      {group(
        Config.isSportEnabled ? 'TEXT' : 'GENERAL_TEXT',
        Config.isCasinoEnabled ? GENERAL : [...GENERAL, ...POST],
      )}
      {Config.isCasinoEnabled && group('CASINO_TEXT', [...CASINO, ...POST])}
      <CustomAnimatedClipRect isOpen={switches.hasChanges} className={styles.foot}>
        <SavePanel onSave={save} />
      </CustomAnimatedClipRect>
    </div>
  );
}

/**
 * Keeps the password and its error to itself, so that typing doesn't render the switches again.
 * The outcome of onSave decides whether the error goes under the field, into a message or gives
 * way to a toast.
 */
function SavePanel({ onSave }: { onSave: (password: string) => Promise<ActOutcome | null> }) {
  const tr = useTr();
  const isInFront = useIsInFront();
  const [password, setPassword] = useState('');
  const [errorText, setErrorText] = useState<string>();
  const save = async () => {
    const outcome = await onSave(password.trim());
    // Without an outcome there is nothing to tell, and the typed password stays.
    if (!outcome) return;
    // A wrong password is shown at the field, where it can be corrected. If the page is no longer
    // in front, nobody would see it there, so it falls through to the general message.
    if (outcome.is === 'refused' && outcome.code === WRONG_PASSWORD && isInFront())
      return setErrorText(outcome.text);
    if (outcome.is !== 'done') return tellOutcome(outcome, { title: tr('USER.USER_ALERTS.ERROR_TITLE') });
    // Emptied after success, which also disables the button: the next change needs the password
    // again.
    setPassword('');
    MainNavigator.showToast(tr('USER.USER_ALERTS.SETTINGS_UPDATED'), { type: 'success' });
  };
  return (
    <form className={styles.save} onSubmit={(event) => event.preventDefault()}>
      <Text style="headingS16">{tr(`${TEXTS}.PASSWORD_LABEL`)}</Text>
      <OwnPasswordField
        label={tr(`${TEXTS}.PASSWORD`)}
        value={password}
        onChanged={(text) => {
          // The error belongs to the password that was sent, so it goes as soon as the text
          // changes.
          setPassword(text);
          setErrorText(undefined);
        }}
        errorText={errorText}
      />
      <NorvoButton
        isSubmit
        isWide
        style="secondary"
        text={tr(`${TEXTS}.SAVE_BUTTON`)}
        isEnabled={password !== ''}
        onTap={save}
      />
    </form>
  );
}
