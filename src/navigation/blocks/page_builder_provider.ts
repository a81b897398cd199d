import { CMSUrls } from '@/core/cms/cms_urls';
import { hasEntries, KeptContent } from '@/core/cms/kept_content';
import { type PageBuilderItem, readPageLayout } from '@/core/cms/page_layout';
import type { Orbel } from '@/core/orbel/orbel_hub';

/** A landing page as the partner describes it. The copy of the last time stands at once. */
export class PageBuilderProvider extends KeptContent<PageBuilderItem[]> {
  constructor(orbel: Orbel, landingPage: string) {
    super(orbel, () => CMSUrls.landingPage(landingPage), readPageLayout, {
      storedAs: `landing ${landingPage}`,
      isWritten: hasEntries,
    });
    void this.load();
  }
}
