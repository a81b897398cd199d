import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { type CMSBannerModel, readBanner } from '@/core/cms/banners';
import { CMSUrls } from '@/core/cms/cms_urls';
import { RequestSystem } from '@/core/http/request_system';
import { asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';

/** Banners that the partner has picked for this player. */
export class CrmBannersProvider extends ChangeNotifier {
  /** By their ids. */
  private readonly banners = new Map<number, CMSBannerModel>();
  /** The address that each banner was last asked for at. It names the language. */
  private readonly asked = new Map<number, string>();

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
      const address = CMSUrls.cmsCrmBannerContentUrl(id);
      if (type !== 'banner' || !isMobile || this.asked.get(id) === address) continue;
      this.asked.set(id, address);
      const { data, error } = await RequestSystem.get(address, {
        decoder: (body) => readBanner(asMap(asMap(body).data)),
      });
      // The language has changed meanwhile.
      if (this.asked.get(id) !== address) continue;
      // The next news of the feed tries again.
      if (error || !data.src) this.asked.delete(id);
      else this.banners.set(id, data);
    }
    this.notifyListeners();
  }
}

locator.register(CrmBannersProvider, () => new CrmBannersProvider(locator.get(CashOutFeed)), 'player');
