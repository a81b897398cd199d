/*
 * Catches what its children throw while they are drawn, a rejected `lazy` load included, reports
 * it and shows a notice with a retry button instead. The notice takes its frame from the route
 * around it. Nothing here resets the failure: `onRetry` has to bring a new boundary, as `PageView`
 * and `PagePart` do by changing its `key`, or reload.
 */
import { Component, type ReactNode } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import { reportFailure } from '@/core/analytic/report_failure';
import { MainAppBar } from './app_bar/main_app_bar';
import { DialogFrame } from './dialog/dialog_frame';
import { Page } from './page/page';
import { isPage } from './page_stack';
import { useClose, useRoute } from './route_context';

interface PageBoundaryProps {
  children: ReactNode;
  onRetry: () => void;
  /** The boundary holds only a part of a page: the bar and the tabs around it stay. */
  isPart?: boolean;
}

/** Keeps a page that fails, or whose code doesn't arrive, from taking everything else with it. */
export class PageBoundary extends Component<PageBoundaryProps> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    reportFailure('PageBoundary', 'a page failed', error);
  }

  override render(): ReactNode {
    const { children, ...rest } = this.props;
    return this.state.hasFailed ? <FailedPage {...rest} /> : children;
  }
}

function FailedPage({ onRetry, isPart = false }: Omit<PageBoundaryProps, 'children'>) {
  const tr = useTr();
  const route = useRoute();
  const close = useClose();
  const title = tr('NAVIGATION.FAILED.TITLE');
  // On a page the bar holds the way back. A dialog or sheet gets a button for it, and without a
  // route there is nothing to close.
  const hasBar = route !== null && isPage(route);
  const notice = (
    <EmptySection title={title} description={tr('NAVIGATION.FAILED.SUB_TITLE')} picture="maintenance">
      <NorvoButton text={tr('COMMON.RETRY')} style="secondary" onTap={onRetry} />
      {route && !hasBar && !isPart && (
        <NorvoButton text={tr('NAVIGATION.BACK')} style="text" onTap={() => close()} />
      )}
    </EmptySection>
  );
  // Comes before the check for a bar, or a failed tab within a page would draw a second one.
  if (isPart) return notice;
  if (hasBar)
    return (
      <Page appBar={<MainAppBar />} isFilled>
        {notice}
      </Page>
    );
  return route?.kind === 'dialog' ? <DialogFrame label={title}>{notice}</DialogFrame> : notice;
}
