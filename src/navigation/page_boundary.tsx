import { Component, type ReactNode } from 'react';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { DialogFrame } from '@/components/dialog/dialog_frame';
import { useTr } from '@/components/use_tr';
import { log } from '@/core/log';
import { BackButton } from './back_button';
import { useRoute } from './route_context';

/** Keeps a page that fails, or whose code doesn't arrive, from taking everything else with it. */
export class PageBoundary extends Component<{ children: ReactNode }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    log('PageBoundary', 'a page failed', error);
  }

  override render(): ReactNode {
    return this.state.hasFailed ? <FailedPage /> : this.props.children;
  }
}

function FailedPage() {
  const tr = useTr();
  const title = tr('NAVIGATION.FAILED.TITLE');
  const notice = (
    <>
      <ErrorPageStateDisplay
        title={title}
        description={tr('NAVIGATION.FAILED.SUB_TITLE')}
        // Browsers remember that code didn't arrive, and a newer client has other files. The page opens again.
        onRetry={() => location.reload()}
      />
      <BackButton />
    </>
  );
  const isDialog = useRoute()?.kind === 'dialog';
  return isDialog ? <DialogFrame label={title}>{notice}</DialogFrame> : notice;
}
