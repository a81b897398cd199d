/*
 * Shows the load page until `startUpState` is 'ready', and from then on the navigator, with the
 * chat button and the two covers beside it.
 */
import { useEffect } from 'react';
import { AppStateDetector } from '@/components/app_state/app_state_detector';
import { useNotifier } from '@/components/use_provider';
import { useLanguage } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import { storeUserIdentity } from '@/core/orbel/orbel_socket';
import { playerNumber } from '@/core/player';
import { FloatingChatButton } from '@/features/chat/shared/floating_chat_button';
import { LockCover } from '@/features/lock/shared/lock_cover';
import { NavigatorView } from '@/navigation/navigator_view';
import { PageBoundary } from '@/navigation/page_boundary';
import { LanguageCover } from './language_cover';
import { LoadPage } from './load_page';
import { startUpState } from './start_up';

/** Tells the browser what it shows: the direction of every layout follows from it. */
function useDocumentProperties(): void {
  useLanguage();
  const { documentElement } = document;
  // Has no dependency list, so language and direction are set after each render of the root, on
  // the load page too.
  useEffect(() => {
    documentElement.lang = LanguageSystem.getIntlCode();
    documentElement.dir = LanguageSystem.isRTLLocale() ? 'rtl' : 'ltr';
  });
}

export function RootApplication() {
  useDocumentProperties();
  const state = useNotifier(startUpState, ({ value }) => value);
  const player = useNotifier(playerNumber, ({ value }) => value);
  const isReady = state === 'ready';
  // Runs when the client turns ready, not with each render.
  useEffect(() => {
    if (isReady) storeUserIdentity();
  }, [isReady]);
  // Comes after all hooks, since React needs the same ones in each render.
  if (!isReady) return <LoadPage state={state} />;
  // Another player number gives the navigator another key: React then builds it anew, and no
  // component state passes from one player to the next.
  return (
    <PageBoundary onRetry={() => location.reload()}>
      <AppStateDetector>
        <NavigatorView key={player} />
        <FloatingChatButton />
      </AppStateDetector>
      <LanguageCover />
      <LockCover />
    </PageBoundary>
  );
}
