/*
 * Loads the partner's header and footer menus and keeps the entries that this viewer may see. Two
 * KeptContent sources hold the full menus; whenever one of them or the user changes, choose
 * filters both again and tells the listeners. Header entries also pass through withoutGames, which
 * returns a changed copy and leaves the kept content as it was.
 */
import { UserProvider } from '@/account/user_provider';
import { isShownTo } from '@/core/cms/audience';
import { hasEntries, KeptContent } from '@/core/cms/kept_content';
import { type CMSMenuModel, hasOwnLink, menuUrl, readMenu } from '@/core/cms/menus';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';

const GROUPS_WITHOUT_GAMES = ['virtual_sports', 'tv_games'];

/**
 * Leaves the games out of the groups for virtual sports and TV games, since they stand in the lobbies: pages and
 * tournaments stay. A group that has nothing else leads to the lobby that it is named after.
 */
export function withoutGames(entry: CMSMenuModel): CMSMenuModel {
  if (!GROUPS_WITHOUT_GAMES.includes(entry.value) || !entry.children.length) return entry;
  // The value decides before the type: an entry 'tournaments' stays even if its type is 'game'.
  const children = entry.children.filter(
    ({ type, value }) => (type !== 'game' && type !== 'product') || value === 'tournaments',
  );
  const lobby = { href: { type: entry.value, params: {} } };
  // A 'tv_games' group with one game and no link ends up with no children and a link of type
  // 'tv_games'. With a tournament left, or a link of its own, it keeps its deepLinks.
  return { ...entry, children, deepLinks: children.length || hasOwnLink(entry) ? entry.deepLinks : lobby };
}

/** The partner's menus, for the player who looks at them. */
export class MenuPageProvider extends ChangeNotifier {
  headerMenuItems: readonly CMSMenuModel[] = [];
  footerMenuItems: readonly CMSMenuModel[] = [];
  private readonly header: KeptContent<CMSMenuModel[]>;
  private readonly footer: KeptContent<CMSMenuModel[]>;

  constructor(
    orbel: Orbel,
    private readonly user: Pick<UserProvider, 'viewer' | 'addListener'>,
  ) {
    super();
    const menu = (slug: 'header_menu' | 'footer_menu') =>
      this.own(
        new KeptContent(orbel, () => menuUrl(slug), readMenu, {
          storedAs: slug,
          isWritten: hasEntries,
        }),
      );
    this.header = menu('header_menu');
    this.footer = menu('footer_menu');
    // The user is a source too: a new viewer changes the choice without another load. Listening
    // starts before load, so its answers aren't missed.
    for (const source of [this.header, this.footer, user]) this.own(source.addListener(() => this.choose()));
    void this.load();
  }

  /**
   * The header's alone; a failing footer doesn't show here.
   */
  get status(): LoadStatus {
    return this.header.status;
  }

  readonly load = async (): Promise<void> => {
    await Promise.all([this.header.load(), this.footer.load()]);
  };

  private choose(): void {
    const { viewer } = this.user;
    const forViewer = ({ data }: KeptContent<CMSMenuModel[]>) =>
      (data ?? []).filter(({ showTo }) => isShownTo(showTo, viewer));
    this.headerMenuItems = forViewer(this.header).map(withoutGames);
    this.footerMenuItems = forViewer(this.footer);
    this.notifyListeners();
  }
}

locator.register(
  MenuPageProvider,
  () => new MenuPageProvider(OrbelSocket, locator.get(UserProvider)),
  'client',
);
