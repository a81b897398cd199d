import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { CMSUrls } from '@/core/cms/cms_urls';
import { KeptContent } from '@/core/cms/kept_content';
import { type PageBuilderItem, readPageLayout } from '@/core/cms/page_layout';
import type { Orbel } from '@/core/orbel/orbel_hub';

const RETRY_MS = 5_000;

/** A landing page as the partner describes it. The copy of the last time stands at once. */
export class PageBuilderProvider extends KeptContent<PageBuilderItem[]> {
  constructor(orbel: Orbel, landingPage: string) {
    super(orbel, () => CMSUrls.landingPage(landingPage), readPageLayout, {
      storedAs: `landing ${landingPage}`,
    });
    void this.load();
    // One that was busy for a moment must not leave the page empty until somebody taps.
    this.every(RETRY_MS, () => this.retry());
    this.own(AppLifecycle.onResume(() => this.retry()));
  }

  private retry(): void {
    const hasFailed = this.status === 'error' && !this.isMissing && !this.isAwaited;
    if (hasFailed && this.isHeard && document.visibilityState === 'visible') void this.load(true);
  }
}
