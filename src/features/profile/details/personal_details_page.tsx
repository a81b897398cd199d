import { useCallback } from 'react';
import { UserProvider } from '@/account/user_provider';
import { Provide, useProviderItself } from '@/components/use_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SavedForm } from '@/forms/view/saved_form';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { useIsInFront } from '@/navigation/route_state';
import { PartnerBanks } from './partner_banks';
import { PersonalDetailsFormsProvider } from './personal_details_forms_provider';

const Form = () => <SavedForm form={useProviderItself(PersonalDetailsFormsProvider)} />;

export function PersonalDetailsPage() {
  const close = useClose();
  const isInFront = useIsInFront();
  const create = useCallback(() => {
    const tellSaved = async (form: PersonalDetailsFormsProvider) => {
      const title = tr('USER.USER_PAGE.PERSONAL_INFORMATION.SUCCESS_DIALOG_TITLE');
      // A player who has gone on to another page isn't stopped by an alert.
      if (!isInFront()) return MainNavigator.showToast(title, { type: 'success' });
      await MainNavigator.showAlert(title, { style: 'constructive' });
      // What was typed while the answer was awaited still has to be saved.
      if (!form.hasChanges()) close();
    };
    const [user, banks] = [locator.get(UserProvider), locator.get(PartnerBanks)];
    return new PersonalDetailsFormsProvider(OrbelSocket, user, banks, tellSaved);
  }, [close, isInFront]);
  return (
    <Provide type={PersonalDetailsFormsProvider} create={create}>
      <Form />
    </Provide>
  );
}
