/*
 * Lets the player choose which actions need a code, from the types that the partner allows. The
 * saved types come from ConfirmationTypes, and Kept hands them to Choice, with a skeleton for the
 * wait. Choice holds the unsaved changes through `useSwitches`, and saving them itself takes a
 * code. Whether a code can reach the player is worked out once in Settings; it decides both the
 * notice about a missing address and which boxes can be ticked.
 */
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Kept } from '@/components/common/kept';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { PartnerConfig } from '@/core/config/partner_config';
import { Channel, SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { canGetCode, confirmByCode } from '@/features/login/shared/confirm_by_code';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { Account } from '../shared/account';
import type { AccountViewProps } from '../shared/account_pages';
import { ConfirmationTypes } from '../shared/confirmation_types';
import { ForRecord } from '../shared/for_record';
import { useSwitches } from '../use_switches';
import styles from './sms_confirmation_settings_page.module.css';

/**
 * The Record type demands a text for every member of the enum, so a new member doesn't compile
 * until it has one here. `isKnown` also uses this table at run time.
 */
const smsRestrictionNameKeys: Readonly<Record<SmsRestrictionEnum, string>> = {
  1: 'SMS_CONFIRMATION_FOR_REGISTRATION',
  2: 'SMS_CONFIRMATION_FOR_LOGIN',
  3: 'SMS_CONFIRMATION_FOR_PASSWORD_CHANGE',
  4: 'SMS_CONFIRMATION_FOR_PERSONAL_DATA_UPDATE',
  5: 'SMS_CONFIRMATION_FOR_RESET',
  6: 'SMS_CONFIRMATION_FOR_FORGOT_PASSWORD',
  13: 'SMS_CONFIRMATION_FOR_WITHDRAW',
  17: 'SMS_CONFIRMATION_FOR_OPTIONAL_USE',
  20: 'SMS_CONFIRMATION_FOR_EMAIL',
  24: 'SMS_CONFIRMATION_FOR_TWO_FACTOR_AUTHENTICATION',
  28: 'SMS_CONFIRMATION_FOR_PROMO_CODE',
  29: 'SMS_CONFIRMATION_FOR_CUSTOM_RESTRICTION_CONFIRMATION_CHANGE',
  31: 'SMS_CONFIRMATION_FOR_WITHDRAWAL_PAYMENT',
};

/**
 * The partner's list holds plain numbers. Type 4 has a text and passes; 7 has none and gets no
 * checkbox, where otherwise the lookup of its text would give undefined.
 */
const isKnown = (type: number): type is SmsRestrictionEnum => type in smsRestrictionNameKeys;

/**
 * Which address the player has to add first, as a key: without one that codes can reach, they would lock themselves
 * out.
 */
function addressToAdd(): string {
  // With email and SMS the result ends in ADD_EITHER, with email alone in ADD_EMAIL. Without email
  // it is ADD_PHONE, even if the list is empty.
  const { verificationChannelTypes: channels } = PartnerConfig;
  if (!channels.includes(Channel.email)) return 'SMS_CONFIRMATION_SETTINGS.ADD_PHONE';
  return `SMS_CONFIRMATION_SETTINGS.${channels.includes(Channel.sms) ? 'ADD_EITHER' : 'ADD_EMAIL'}`;
}

/** Which actions the player wants to confirm by a code, of those that the partner leaves to them. */
export const SmsConfirmationSettingsPage = (props: AccountViewProps) => (
  <ForRecord>
    <Settings {...props} />
  </ForRecord>
);

function Settings({ goTo }: AccountViewProps) {
  const tr = useTr();
  const types = useProviderItself(ConfirmationTypes);
  // Follows the user's record, so the notice goes and the boxes unlock as soon as an address that
  // codes can reach is added.
  const isReachable = useProvider(UserProvider, ({ userModel }) => canGetCode(userModel));
  return (
    <div className={styles.tab}>
      <Text as="p" style="bodyR14_20" color="textSoft">
        {tr('CONFIRMATION_SETTINGS_PAGE.DESCRIPTION')}
      </Text>
      {!isReachable && (
        <div className={styles.missing}>
          <Text as="p" style="bodyR14_20">
            {tr(addressToAdd())}
          </Text>
          {Account.has('profile', 'details') && (
            <NorvoButton
              text={tr('USER.USER_PAGE.PERSONAL_INFORMATION.TITLE')}
              onTap={() => goTo('details')}
            />
          )}
        </div>
      )}
      <Kept answer={types} skeleton={<SkeletonBlock height={176} radius={12} />}>
        {(saved) => <Choice saved={saved} isReachable={isReachable} />}
      </Kept>
    </div>
  );
}

/**
 * Without a reachable address, nothing new can be switched on, but what is on can be switched off.
 * Say type 4 is saved and type 2 is not: 4 stays enabled even after it is unticked, because
 * `saved` still includes it, so the player can take that back; 2 stays disabled.
 */
function Choice({ saved, isReachable }: { saved: readonly number[]; isReachable: boolean }) {
  const tr = useTr();
  const types = useProviderItself(ConfirmationTypes);
  const user = useProviderItself(UserProvider);
  const { isOn, ...switches } = useSwitches('confirmation_switches', (type: number) => saved.includes(type));
  const save = async () => {
    const { customRestrictionConfirmationChange: purpose } = SmsRestrictionEnum;
    // The first function gets the code for this purpose, the second sends the changes along with
    // it. `user.userModel` is read at the time of saving, so a contact added since the last render
    // counts.
    const outcome = await switches.save(
      (send) => confirmByCode(purpose, user.userModel, send),
      (changes, code) => types.save(changes, code),
    );
    // No outcome means there is nothing to tell, so it ends silently. Any outcome but `done` goes
    // to `tellOutcome`, and the success toast is left for `done`.
    if (!outcome) return;
    if (outcome.is !== 'done') return tellOutcome(outcome);
    MainNavigator.showToast(tr('USER.USER_ALERTS.SETTINGS_UPDATED'), { type: 'success' });
  };
  return (
    <>
      <div>
        {PartnerConfig.allowedConfirmTypes.filter(isKnown).map((type) => (
          <NorvoCheckboxListTile
            key={type}
            text={tr(smsRestrictionNameKeys[type])}
            value={isOn(type)}
            isEnabled={isReachable || isOn(type) || saved.includes(type)}
            onChanged={() => switches.change(type, !isOn(type))}
          />
        ))}
      </div>
      <NorvoButton
        isWide
        withWait
        style="secondary"
        text={tr('CONFIRMATION_SETTINGS.UPDATE_BUTTON.TITLE')}
        isEnabled={switches.hasChanges}
        onTap={save}
      />
    </>
  );
}
