import { useEffect } from 'react';
import { AppStateDetector } from '@/components/app_state/app_state_detector';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import { storeUserIdentity } from '@/core/orbel/orbel_socket';
import { NavigatorView } from '@/navigation/navigator_view';
import { LoadPage } from './load_page';
import { startUpState } from './start_up';

/** Tells the browser what it shows: the direction of every layout follows from it. */
function useDocumentLanguage(): void {
  useTr();
  const { documentElement } = document;
  useEffect(() => {
    documentElement.lang = LanguageSystem.getIntlCode();
    documentElement.dir = LanguageSystem.isRTLLocale() ? 'rtl' : 'ltr';
  });
}

export function RootApplication() {
  useDocumentLanguage();
  const state = useNotifier(startUpState, ({ value }) => value);
  const isReady = state === 'ready';
  useEffect(() => {
    if (isReady) storeUserIdentity();
  }, [isReady]);
  if (!isReady) return <LoadPage isOffline={state === 'noConnection'} />;
  return (
    <AppStateDetector>
      <NavigatorView />
    </AppStateDetector>
  );
}
