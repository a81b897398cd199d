/*
 * Puts the change-password form on a page for the current account. It passes no onDone, so nothing
 * follows the success alert, and it hands over a function, so the user model is read at
 * submission.
 */
import { UserProvider } from '@/account/user_provider';
import { Provide, useProviderItself } from '@/components/use_provider';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SavedForm } from '@/forms/view/saved_form';
import { ChangePasswordFormsProvider } from './change_password_forms_provider';

const create = () => new ChangePasswordFormsProvider(OrbelSocket, () => locator.get(UserProvider).userModel);

/** A part of the profile's pages. */
export const ChangePasswordPage = () => (
  <Provide type={ChangePasswordFormsProvider} create={create}>
    <Form />
  </Provide>
);

const Form = () => <SavedForm form={useProviderItself(ChangePasswordFormsProvider)} />;
