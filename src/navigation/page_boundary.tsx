import { Component, type ReactNode } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import { log } from '@/core/log';
import { BackButton } from './back_button';
import { DialogFrame } from './dialog/dialog_frame';
import { useRoute } from './route_context';

interface PageBoundaryProps {
  children: ReactNode;
  onRetry: () => void;
}

/** Keeps a page that fails, or whose code doesn't arrive, from taking everything else with it. */
export class PageBoundary extends Component<PageBoundaryProps> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    log('PageBoundary', 'a page failed', error);
  }

  override render(): ReactNode {
    const { children, onRetry } = this.props;
    return this.state.hasFailed ? <FailedPage onRetry={onRetry} /> : children;
  }
}

function FailedPage({ onRetry }: Pick<PageBoundaryProps, 'onRetry'>) {
  const tr = useTr();
  const title = tr('NAVIGATION.FAILED.TITLE');
  const notice = (
    <EmptySection title={title} description={tr('NAVIGATION.FAILED.SUB_TITLE')} picture="maintenance">
      <NorvoButton text={tr('COMMON.RETRY')} style="secondary" onTap={onRetry} />
      <BackButton />
    </EmptySection>
  );
  const isDialog = useRoute()?.kind === 'dialog';
  return isDialog ? <DialogFrame label={title}>{notice}</DialogFrame> : notice;
}
