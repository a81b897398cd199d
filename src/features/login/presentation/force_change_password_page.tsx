/*
 * Asks for a new password in the middle of a login. The outer component builds the form provider,
 * and the inner one reads it back from the context, so the fields, the hidden username input and
 * the button in the foot all work on one form. The page closes with true only through the callback
 * that the provider gets here; the end of the login can also close it, and then without a value.
 */
import { useCallback } from 'react';
import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { FormBuilderWidget } from '@/forms/view/form_builder_widget';
import { FormButton } from '@/forms/view/form_button';
import { UsernameOf } from '@/forms/view/username_of';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { ChangePasswordFormsProvider } from './change_password_forms_provider';
import { useEndOfLogin } from './use_end_of_login';

/** For a login that goes on only with a new password. Closes with true once there is one. */
export function ForceChangePasswordPage({ username }: { username: string }) {
  const close = useClose();
  useEndOfLogin();
  // Keeps its identity between renders until `username` or `close` changes.
  const create = useCallback(() => {
    // The back-end finds the addresses by whatever the player has logged in with.
    const player = () => ({ username, phone: username, email: username });
    // For a login as "anna" the function gives "anna" as username, phone and email alike.
    return new ChangePasswordFormsProvider(OrbelSocket, player, () => close(true));
  }, [username, close]);
  return (
    <Provide type={ChangePasswordFormsProvider} create={create}>
      <NewPassword username={username} />
    </Provide>
  );
}

function NewPassword({ username }: { username: string }) {
  const tr = useTr();
  const form = useProviderItself(ChangePasswordFormsProvider);
  return (
    <Page
      appBar={<MainAppBar title={tr('USER.USER_PAGE.CHANGE_PASSWORD.TITLE')} isCancel />}
      foot={<FormButton form={form} />}
    >
      <UsernameOf form={form} username={username} />
      <FormBuilderWidget form={form} />
    </Page>
  );
}
