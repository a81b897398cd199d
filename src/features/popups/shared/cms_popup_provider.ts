import { breakMark } from '@/account/login/break_mark';
import { UserProvider } from '@/account/user_provider';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { isVisibleForUser } from '@/core/cms/audience';
import { CMSUrls } from '@/core/cms/cms_urls';
import { KeptContent } from '@/core/cms/kept_content';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { playerNumber } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { MAIN_TABS } from '@/navigation/main_tabs';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { loadPages } from '@/navigation/page_registry';
import { pageStack } from '@/navigation/page_stack';
import type { PageEntries, PageName } from '@/navigation/pages';
import { preparePopup } from '@/navigation/prepare_popup';
import { whenCalm } from '@/navigation/when_calm';
import { type CMSPopupModel, readPopups } from '../data/popups';
import { PopupMemory } from '../domain/popup_memory';

/** A player who closes a page often opens the next one at once: pop-ups wait for that. */
const SETTLE_MS = 300;

const { appIndex } = NavigationValueNotifier;

/** The partner's pop-ups: one at a time, and only over the main shell. */
export class CMSPopupProvider extends ChangeNotifier {
  private readonly content: KeptContent<CMSPopupModel[]>;
  private readonly memory = new PopupMemory();
  private pages: PageEntries = {};
  private readonly fetched = new WeakMap<CMSPopupModel, 'loading' | 'ready' | 'failed'>();
  private isShowing = false;
  /** The player has been through all that follows a login, the terms among it. */
  private isWelcome = false;
  /** The places for which a page above the main shell wants a pop-up: it waits until that page is closed. */
  private deferred: readonly string[] | null = null;
  /** What is in front on a page of several tabs: its pop-ups are shown in place of those for the whole page. */
  private side: { page: PageName | null; places: readonly string[] } | null = null;
  private isWaiting = false;
  private stopPicks = () => {};

  constructor(
    orbel: Orbel,
    private readonly user: UserProvider,
  ) {
    super();
    this.content = this.own(new KeptContent(orbel, CMSUrls.popups, readPopups));
    // A main tab that the player has left wants no pop-up any more.
    this.own(
      appIndex.addListener(() => {
        if (this.side?.page === null && this.side.places === this.deferred) this.deferred = null;
      }),
    );
    for (const source of [this.content, pageStack, appIndex]) {
      this.own(source.addListener(() => this.askSoon()));
    }
    this.own(
      user.events.subscribe((event) => {
        if (event.type === 'loggedOut') this.isWelcome = false;
      }),
    );
    this.own(() => this.stopPicks());
    void this.content.load();
    // The client fetches the table of pages anyway, and has tried for some time when that fails.
    void loadPages().then(
      (pages) => {
        this.pages = pages;
        this.askSoon();
      },
      () => {},
    );
  }

  /** Called as the last step of a login. */
  welcome(): void {
    this.isWelcome = true;
    this.stopPicks();
    this.stopPicks = locator.get(CashOutFeed).addListener(() => this.askSoon());
    this.askSoon();
  }

  /** Shows the pop-up for new accounts, whatever its audience: nobody knows yet who the new player is. */
  async showAfterRegistration(): Promise<void> {
    const player = playerNumber.value;
    // A quick player has an account before the pop-ups have come.
    if (!this.content.data) await this.content.load();
    const popup = this.content.data?.find(({ type }) => type === 'afterRegistration');
    if (!popup) return;
    const { title, content, href: link } = popup;
    if (!(await preparePopup(content))) return;
    // On a slow line the new player may be making their first deposit by now.
    await whenCalm(SETTLE_MS);
    if (player !== playerNumber.value) return;
    await MainNavigator.showPopup({ title, content, link, isCheckboxVisible: false });
    this.memory.dismiss(popup);
  }

  /** For a tab that the partner names like a page: its pop-up comes once the pages above the main shell are closed. */
  visit(place: string): void {
    this.deferred = [place];
    this.side = { page: pageStack.currentRoute, places: this.deferred };
    void this.askSoon();
  }

  private placesOf = (page: PageName | null) =>
    page && (page === this.side?.page ? this.side.places : this.pages[page]?.popups);

  private async askSoon(): Promise<void> {
    this.deferred = this.placesOf(pageStack.currentRoute) || this.deferred;
    if (this.isWaiting) return;
    this.isWaiting = true;
    await whenCalm(SETTLE_MS);
    this.isWaiting = false;
    this.ask();
  }

  private ask(): void {
    const isEarly = this.user.isLoggedIn && !this.isWelcome;
    const isOnBreak = !this.user.isLoggedIn && breakMark.isSet;
    if (this.isShowing || isEarly || isOnBreak) return;
    const places = [this.deferred, this.placesOf(MAIN_TABS[appIndex.value].page)];
    const popup = places.map((place) => place && this.find(place)).find(Boolean);
    if (popup && this.fetched.get(popup) !== 'ready') return void this.fetch(popup);
    this.deferred = null;
    if (popup) void this.show(popup);
  }

  /** A pop-up that can't be fetched makes room for others, until the partner's pop-ups are read anew. */
  private async fetch(popup: CMSPopupModel): Promise<void> {
    if (this.fetched.has(popup)) return;
    this.fetched.set(popup, 'loading');
    this.fetched.set(popup, (await preparePopup(popup.content)) ? 'ready' : 'failed');
    this.askSoon();
  }

  private find(places: readonly string[]): CMSPopupModel | undefined {
    const { userModel, viewer } = this.user;
    const isPicked = ({ id }: CMSPopupModel) =>
      this.user.isLoggedIn &&
      locator
        .get(CashOutFeed)
        .picks.some(
          (pick) => pick.type !== 'banner' && pick.id === id && String(pick.clientId) === userModel.id,
        );
    return this.content.data?.find(
      (popup) =>
        this.fetched.get(popup) !== 'failed' &&
        places.every((place) => popup.showOnPages.includes(place)) &&
        isVisibleForUser(popup, viewer) &&
        this.memory.mayShow(popup) &&
        (popup.type !== 'crm' || isPicked(popup)),
    );
  }

  private async show(popup: CMSPopupModel): Promise<void> {
    this.isShowing = true;
    const { title, content, href: link } = popup;
    try {
      // Ends however it was closed: by its buttons, a key or the way back.
      await MainNavigator.showPopup({
        title,
        content,
        link,
        onCheckboxChange: (isChecked) => this.memory.dismiss(popup, isChecked),
      });
      this.memory.markAsShown(popup);
    } finally {
      this.isShowing = false;
    }
    this.askSoon();
  }
}

locator.register(
  CMSPopupProvider,
  () => new CMSPopupProvider(OrbelSocket, locator.get(UserProvider)),
  'client',
);
