import { lazy, Suspense, useEffect } from 'react';
import { AppStateDetector } from '@/components/app_state/app_state_detector';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import { storeUserIdentity } from '@/core/orbel/orbel_socket';
import { LoadPage } from './load_page';
import { startUpState } from './start_up';

const LivePage = lazy(() =>
  import('@/features/sportsbook/presentation/live_page').then(({ LivePage }) => ({ default: LivePage })),
);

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
  const loadPage = <LoadPage isOffline={state === 'noConnection'} />;
  if (!isReady) return loadPage;
  return (
    <AppStateDetector>
      <Suspense fallback={loadPage}>
        <LivePage />
      </Suspense>
    </AppStateDetector>
  );
}
