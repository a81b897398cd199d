/*
 * Merges the banners of one content group with those picked for the player, filters them for the
 * viewer, and keeps a line query open for the matches they name. Changes of content, user or picks
 * go through refresh, which rebuilds the list and follows its matches when it differs. News from
 * the line skips refresh and goes straight to the listeners, who read a match through game.
 */
import { UserProvider } from '@/account/user_provider';
import { isVisibleForUser } from '@/core/cms/audience';
import { type CMSBannerModel, getUrlForComponent, readBanners } from '@/core/cms/banners';
import { isSwitchedOff } from '@/core/cms/cms_deep_link';
import { KeptContent } from '@/core/cms/kept_content';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { GameCardModel } from '@/line/game_card_model';
import { LineFeed } from '@/line/line_feed';
import { CARD_EVENT, fields, lineQuery, MATCH_WINNER } from '@/line/line_query';
import { keepPictures } from '@/platform/kept_pictures';
import type { CrmBannersProvider } from './crm_banners_provider';

const WHAT = {
  // The match's own page shows it by this, until it has its answer: who plays where, and that it hasn't begun.
  game: [
    fields(`id type markets_count is_blocked show_type team1_name team2_name team1_id team2_id info is_live start_ts
      #sport:id #region:id #region:name #competition:id #competition:name`),
  ],
  market: fields('display_key base type name express_id id col_count is_new'),
  event: CARD_EVENT,
};

/** One group of banners, for the player who looks at them, with the live prices of the matches that they show. */
export class PageBuilderBannersSliderProvider extends ChangeNotifier {
  visibleBanners: readonly CMSBannerModel[] = [];
  private readonly content: KeptContent<CMSBannerModel[]>;
  private readonly matches: LineFeed;
  /**
   * The ids last asked for, as text such as "41,57". The same matches in the same order open no
   * new query; another order does.
   */
  private matchIds = '';
  private picked: CrmBannersProvider | undefined;

  constructor(
    orbel: Orbel,
    private readonly user: UserProvider,
    private readonly contentId: string,
  ) {
    super();
    const address = () => getUrlForComponent(contentId);
    this.content = this.own(
      new KeptContent(orbel, address, readBanners, { storedAs: `banners ${contentId}` }),
    );
    this.matches = this.own(new LineFeed(orbel));
    this.whileHeard(this.matches.use);
    this.own(this.matches.addListener(() => this.notifyListeners()));
    this.own(this.content.addListener(() => this.refresh()));
    this.own(user.addListener(() => this.refresh()));
    if (!contentId) return;
    void this.content.load();
    this.own(user.addListener(() => void this.followPicked()));
    void this.followPicked();
  }

  get isLoading(): boolean {
    return this.content.status === 'loading';
  }

  readonly game = (matchId: number): GameCardModel | undefined => this.matches.game(matchId);

  /** Adds the banners that are picked for this player. Guests have none, and don't fetch the code for them. */
  private async followPicked(): Promise<void> {
    // Picks are followed once: after that, later changes of the user end here, and refresh alone
    // takes care of them.
    if (!this.user.userModel.id || this.picked) return;
    const { CrmBannersProvider } = await import('./crm_banners_provider');
    // Checked again after the import: another user change may have finished first, and a second
    // listener would be added, or the provider may have been disposed meanwhile.
    if (this.picked || this.isDisposed) return;
    this.picked = locator.get(CrmBannersProvider);
    this.own(this.picked.addListener(() => this.refresh()));
    this.refresh();
  }

  private refresh(): void {
    const { viewer } = this.user;
    const picked = this.picked?.ofGroup(this.contentId) ?? [];
    // A banner that is both picked and in the group appears once, as the picked one. With 5 picked
    // and 3, 5, 8 in the group, the order is 5, 3, 8.
    const others = (this.content.data ?? []).filter(({ id }) => !picked.some((banner) => banner.id === id));
    const isOffered = ({ matchId, deepLinks }: CMSBannerModel) =>
      (Config.isSportEnabled || !matchId) && !isSwitchedOff(deepLinks?.href.type ?? '');
    const visible = [...picked, ...others].filter(
      (banner) => banner.src && isOffered(banner) && isVisibleForUser(banner, viewer),
    );
    // Compared by identity and order. If nothing differs the old array stays, so a listener that
    // selects it gets the same value.
    const isSame =
      visible.length === this.visibleBanners.length &&
      visible.every((banner, i) => banner === this.visibleBanners[i]);
    if (!isSame) {
      this.visibleBanners = visible;
      void keepPictures(
        'banners',
        visible.filter(({ srcType }) => srcType === 'image').map(({ src }) => src),
      );
      // A matchId of 0 becomes an empty array, which flatMap drops: 0, 41, 0, 57 gives 41, 57.
      this.followMatches(visible.flatMap(({ matchId }) => matchId || []));
    }
    // Told even when the list is the same, since isLoading may have changed.
    this.notifyListeners();
  }

  private followMatches(ids: number[]): void {
    if (String(ids) === this.matchIds) return;
    this.matchIds = String(ids);
    if (!ids.length) return this.matches.close();
    const where = { game: { id: { '@in': ids } }, market: MATCH_WINNER };
    this.matches.open(lineQuery('GET_CMS_BANNER_MATCHES', WHAT, () => where));
  }
}

export const newBannersSlider = (contentId: string): PageBuilderBannersSliderProvider =>
  new PageBuilderBannersSliderProvider(OrbelSocket, locator.get(UserProvider), contentId);
