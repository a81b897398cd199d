import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { type CMSBannerModel, readBanner } from '@/core/cms/banners';
import { CMSUrls } from '@/core/cms/cms_urls';
import { RequestSystem } from '@/core/http/request_system';
import { asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';

/** Banners that the partner has picked for this player. */
export class CrmBannersProvider extends ChangeNotifier {
  /** By their ids. Null while a banner is being fetched. */
  private readonly banners = new Map<number, CMSBannerModel | null>();

  constructor(private readonly feed: Pick<CashOutFeed, 'picks' | 'addListener'>) {
    super();
    this.own(feed.addListener(() => void this.fetchNew()));
    void this.fetchNew();
  }

  /** The picked banners of a group, the latest first. They stand before all others. */
  ofGroup(contentId: string): CMSBannerModel[] {
    return this.feed.picks
      .filter(({ groups }) => groups.includes(contentId))
      .flatMap(({ id }) => this.banners.get(id) ?? [])
      .reverse();
  }

  private async fetchNew(): Promise<void> {
    for (const { type, id, isMobile } of this.feed.picks) {
      if (type !== 'banner' || !isMobile || this.banners.has(id)) continue;
      this.banners.set(id, null);
      const { data, error } = await RequestSystem.get(CMSUrls.cmsCrmBannerContentUrl(id), {
        decoder: (body) => readBanner(asMap(asMap(body).data)),
      });
      // The next news of the feed tries again.
      if (error || !data.src) this.banners.delete(id);
      else this.banners.set(id, data);
    }
    this.notifyListeners();
  }
}

locator.register(CrmBannersProvider, () => new CrmBannersProvider(locator.get(CashOutFeed)), 'player');
