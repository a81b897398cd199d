/*
 * Offers two pages for the player's work, both on the same provider class. They differ in where
 * the form document comes from, in the rid of the update and in the texts. One fetches the
 * 'profile_occupation' document, the other builds its own in the client.
 */
import { Provide, useProviderItself } from '@/components/use_provider';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { SavedForm } from '@/forms/view/saved_form';
import { ForRecord } from '../shared/for_record';
import { natureWorkDocument } from './nature_work_document';
import { UserOccupationProvider } from './user_occupation_provider';

const OCCUPATION = 'USER.USER_PAGE.OCCUPATION';
const NATURE_WORK = 'SETTINGS.NATURE_WORK';

/**
 * Defined outside the component, so that each render passes the same function as create.
 */
const occupation = () =>
  new UserOccupationProvider(
    OrbelSocket,
    () => getFormsConfig('profile_occupation'),
    'UPDATE_CLIENT_INFO_OCCUPATION',
    {
      button: `${OCCUPATION}.BUTTON.SAVE`,
      saved: `${OCCUPATION}.ALERT.TITLE`,
      savedInfo: `${OCCUPATION}.ALERT.SUB_TITLE`,
    },
  );

/**
 * The document is built when the provider asks for it, not on import. The async wrapper gives the
 * promise that the provider expects.
 */
const natureWork = () =>
  new UserOccupationProvider(OrbelSocket, async () => natureWorkDocument(), 'UPDATE_CLIENT_INFO', {
    button: `${NATURE_WORK}.BUTTON`,
    saved: `${NATURE_WORK}.ALERT.TITLE`,
    savedInfo: `${NATURE_WORK}.ALERT.SUB_TITLE`,
  });

/**
 * The provider is found by its class, so this one component serves both pages.
 */
const Form = () => <SavedForm form={useProviderItself(UserOccupationProvider)} />;

/** The player's work, by the form that the partner describes. */
export const UserOccupationPage = () => (
  <Provide type={UserOccupationProvider} create={occupation}>
    <Form />
  </Provide>
);

/** The player's work by the client's own lists, for partners that have none. Incomes stand there in the player's currency. */
export const NatureWorkPage = () => (
  <ForRecord>
    <Provide type={UserOccupationProvider} create={natureWork}>
      <Form />
    </Provide>
  </ForRecord>
);
