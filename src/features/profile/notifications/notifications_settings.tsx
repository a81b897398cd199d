import { useRef, useState } from 'react';
import { readConsents, type SubscribesModel, updateSubscription } from '@/account/player_details';
import { UserProvider } from '@/account/user_provider';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import type { ActOutcome } from '@/core/orbel/act';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { confirmIfAsked } from '@/features/login/shared/confirm_by_code';
import { MainNavigator } from '@/navigation/main_navigator';
import { useIsInFront } from '@/navigation/route_state';
import { tellOutcome } from '@/navigation/tell_outcome';
import { useUnsaved } from '@/navigation/use_unsaved';
import { ForRecord } from '../shared/for_record';
import styles from './notifications.module.css';
import { PushPermission } from './push_permission';

const TEXTS = 'USER.USER_PAGE.PREFERENCES';
const WRONG_PASSWORD = '1002';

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
  const user = useProviderItself(UserProvider);
  const stored = readConsents(useProvider(UserProvider, ({ userModel }) => userModel));
  const [switched, setSwitched] = useReloaded<Partial<SubscribesModel>>('consents', {});
  const shown = { ...stored, ...switched };
  const differsFrom = (own: SubscribesModel) =>
    Object.entries(shown).some(([name, isOn]) => isOn !== own[name as keyof SubscribesModel]);
  const hasChanges = differsFrom(stored);
  /** What is being saved: that isn't lost when the player leaves. */
  const underWay = useRef<SubscribesModel>(null);
  useUnsaved(() => differsFrom(underWay.current ?? stored));

  const save = async (password: string) => {
    const outcome = await confirmIfAsked(user.userModel, (code) => {
      underWay.current = shown;
      return updateSubscription(OrbelSocket, user, shown, password, code);
    });
    underWay.current = null;
    // Forgets the switches that are saved. Those that the player has moved meanwhile still have to be saved.
    const isLeft = ([name, isOn]: [string, boolean]) => isOn !== shown[name as keyof SubscribesModel];
    if (outcome?.is === 'done') setSwitched((own) => Object.fromEntries(Object.entries(own).filter(isLeft)));
    return outcome;
  };

  const change = (name: keyof SubscribesModel, isOn: boolean) =>
    setSwitched(({ [name]: _, ...others }) =>
      // What is switched back is no change, unless it is being saved: then it has to be saved anew.
      isOn === stored[name] && !underWay.current ? others : { ...others, [name]: isOn },
    );

  const group = (title: string, channels: Channels) => (
    <section className={styles.section}>
      <Text as="h2" style="bodyR13_16" color="textSoft">
        {tr(`${TEXTS}.${title}`)}
      </Text>
      {channels.map(([name, text]) => (
        <CustomSwitchWidget
          key={name}
          title={tr(`${TEXTS}.${text}`)}
          value={shown[name]}
          onChanged={(isOn) => change(name, isOn)}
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
      <CustomAnimatedClipRect isOpen={hasChanges} className={styles.foot}>
        <SavePanel onSave={save} />
      </CustomAnimatedClipRect>
    </div>
  );
}

function SavePanel({ onSave }: { onSave: (password: string) => Promise<ActOutcome | null> }) {
  const tr = useTr();
  const isInFront = useIsInFront();
  const [password, setPassword] = useState('');
  const [errorText, setErrorText] = useState<string>();
  const save = async () => {
    const outcome = await onSave(password.trim());
    if (!outcome) return;
    if (outcome.is === 'refused' && outcome.code === WRONG_PASSWORD && isInFront())
      return setErrorText(outcome.text);
    if (outcome.is !== 'done') return tellOutcome(outcome, { title: tr('USER.USER_ALERTS.ERROR_TITLE') });
    setPassword('');
    MainNavigator.showToast(tr('USER.USER_ALERTS.SETTINGS_UPDATED'), { type: 'success' });
  };
  return (
    <form className={styles.save} onSubmit={(event) => event.preventDefault()}>
      <Text style="headingS16">{tr(`${TEXTS}.PASSWORD_LABEL`)}</Text>
      <NorvoTextField
        isPassword
        label={tr(`${TEXTS}.PASSWORD`)}
        value={password}
        onChanged={(text) => {
          setPassword(text);
          setErrorText(undefined);
        }}
        errorText={errorText}
        autoComplete="current-password"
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
