import type { ReactNode } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';

interface LoginFirstProps {
  /** Translated, as is the description. Without it, the player is asked to log in. */
  title?: string;
  description?: string;
}

/** Offers a login on a player's page that its address has opened before anybody is logged in. */
export function LoginFirst({ title, description }: LoginFirstProps) {
  const tr = useTr();
  return (
    <EmptySection title={title ?? tr('FUATURE_UNLOGIN_BLOCKED_ALERT.TITLE')} description={description}>
      <NorvoButton
        text={tr('FUATURE_UNLOGIN_BLOCKED_ALERT.LOGIN_BUTTON')}
        onTap={() => MainNavigator.push('LoginPage')}
      />
    </EmptySection>
  );
}

interface PlayersPageProps {
  appBar: ReactNode;
  isFilled?: boolean;
  /** The page itself, with its bar. */
  children: ReactNode;
}

/** A page that only players have: guests find the way to a login in its place, under the same bar. */
export const PlayersPage = ({ children, ...page }: PlayersPageProps) =>
  useProvider(UserProvider, (user) => user.isLoggedIn) ? (
    children
  ) : (
    <Page {...page}>
      <LoginFirst />
    </Page>
  );

/** What only players have: guests find the way to a login in its place. */
export const ForPlayers = ({ children }: { children: ReactNode }) =>
  useProvider(UserProvider, (user) => user.isLoggedIn) ? children : <LoginFirst />;
