/*
 * Shows the personal details form and decides what follows a save. The provider is made with the
 * shared user and banks from the locator, and with a callback that it awaits once the save has
 * succeeded. The callback tells the player of the success and then closes the page, but only if
 * the page was in front when the callback began and the form has no unsaved changes.
 */
import { useCallback } from 'react';
import { UserProvider } from '@/account/user_provider';
import { Provide, useProviderItself } from '@/components/use_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SavedForm } from '@/forms/view/saved_form';
import { useClose } from '@/navigation/route_context';
import { useIsInFront } from '@/navigation/route_state';
import { tellDone } from '@/navigation/tell_outcome';
import { ForRecord } from '../shared/for_record';
import { PartnerBanks } from './partner_banks';
import { PersonalDetailsFormsProvider } from './personal_details_forms_provider';

const Form = () => <SavedForm form={useProviderItself(PersonalDetailsFormsProvider)} />;

export function PersonalDetailsPage() {
  const close = useClose();
  const isInFront = useIsInFront();
  const create = useCallback(() => {
    const onSaved = async (form: PersonalDetailsFormsProvider) => {
      // Asked before the message is awaited, as by its end something else may be in front.
      const isStillHere = isInFront();
      const title = tr('USER.USER_PAGE.PERSONAL_INFORMATION.SUCCESS_DIALOG_TITLE');
      await tellDone(isStillHere, title, { style: 'constructive' });
      // What was typed while the answer was awaited still has to be saved.
      if (isStillHere && !form.hasChanges()) close();
    };
    const [user, banks] = [locator.get(UserProvider), locator.get(PartnerBanks)];
    return new PersonalDetailsFormsProvider(OrbelSocket, user, banks, onSaved);
  }, [close, isInFront]);
  return (
    <ForRecord>
      <Provide type={PersonalDetailsFormsProvider} create={create}>
        <Form />
      </Provide>
    </ForRecord>
  );
}
