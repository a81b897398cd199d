import { Config } from '@/core/config/config';
import type { JsonMap } from '@/core/json';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import type { PageArgs, PageName } from '@/navigation/pages';
import { casinoProduct } from './browser/casino_product';
import { CasinoGameTypesEnum } from './shared/game_model';
import { openCasinoGameById } from './shared/open_casino_game';
import { openSlots } from './shared/open_slots';

const ALL = 'all';

/** The pages that open without arguments. */
type PlainPage = { [N in PageName]: [] extends PageArgs<N> ? N : never }[PageName];

const openFromLink = ({ game, openGames = game }: JsonMap, isInCatalogue = false): unknown => {
  const [number] = /\d+/.exec(String(openGames)) ?? [];
  // Asked for no number, the catalogue may answer with any game.
  if (!number) return false;
  const isFree = /-fun$/i.test(String(openGames));
  return openCasinoGameById([{ externalGameId: number }, ...(isInCatalogue ? [{ id: number }] : [])], {
    origin: 'deeplink',
    isFreeForGuests: true,
    ...(isFree && { openType: 'fun' }),
  });
};

/** Opens a game by the number that starts it: "400017", "g-400017" or "400017-fun". */
const openGame = (params: JsonMap) => openFromLink(params);
/** Addresses may also have the game's number in the catalogue. */
const openGameOfAddress = (params: JsonMap) => openFromLink(params, true);

const readWanted = ({ category, provider }: JsonMap) => ({
  category: String(category ?? ALL),
  provider: String(provider ?? ALL),
});

/**
 * Opens the lobby, where the player can go on choosing. It shows only the games of a named provider once it knows
 * that one.
 */
function openCasino(params: JsonMap): unknown {
  const { category, provider } = readWanted(params);
  if (params.game || params.openGames) return openGame(params);
  if (provider !== ALL) void casinoProduct(CasinoGameTypesEnum.slotsCasino).chooseProviders(provider);
  if (category === ALL && provider === ALL) return openSlots();
  return openSlots(category === ALL ? '' : category);
}

function openCasinoAddress(params: JsonMap): unknown {
  const { provider } = readWanted(params);
  if (params.game || params.openGames) return openGameOfAddress(params);
  if (provider === ALL) return openCasino(params);
  return MainNavigator.push('CasinoGamesPage', { providerName: provider });
}

/** Opens the main tab, or a page of its own where the edition leaves that out. */
async function openTab(tab: 'live_casino' | 'games'): Promise<void> {
  if (MainTabsService.existsInBottomNav(tab) && !(await MainNavigator.leaveAll())) return;
  MainTabsService.changeTab(tab);
}
const openLive = (params: JsonMap) =>
  params.game || params.openGames ? openGame(params) : openTab('live_casino');
const openSkill = () => openTab('games');
const open = (page: PlainPage) => () => MainNavigator.push(page);

const openGamesOf =
  (view: CasinoGameTypesEnum) =>
  ({ provider = '' }: Readonly<Record<string, string>>) =>
    MainNavigator.push('CasinoGamesPage', { providerName: provider, type: view });

function openTVGamesOf({ provider = '' }: Readonly<Record<string, string>>): unknown {
  void casinoProduct(CasinoGameTypesEnum.tvGames).chooseProviders(provider);
  return MainNavigator.push('TVGamesPage');
}

export const links: LinkOpeners = {
  casino: openCasino,
  game: openGame,
  games: openSkill,
  live_casino: openLive,
  tv_games: open('TVGamesPage'),
  virtual_sports: open('VirtualSportsPage'),
  poker: open('PokerPage'),
  win_wheel: open('PallixPage'),
  doduze_vizad: open('SpindraPage'),
  doduze_vizad_tessaly: open('SpindraTessalyPage'),
};

const ofCasino: AddressOpeners = {
  casino: openCasinoAddress,
  'casino/slots': openCasinoAddress,
  'casino/live': openLive,
  'casino/game/:game/:name': openGame,
  'casino/slots/provider/:provider/:title': openGamesOf(CasinoGameTypesEnum.slotsCasino),
  'casino/live/provider/:provider/:title': openGamesOf(CasinoGameTypesEnum.liveCasino),
  'live-casino': openLive,
  games: openSkill,
  'tv-games': open('TVGamesPage'),
  'tv-games/provider/:provider': openTVGamesOf,
  'virtual-sports': open('VirtualSportsPage'),
};

/** An address of the casino leads nowhere in an edition without one. */
const whereOpen =
  (follow: AddressOpeners[string]): AddressOpeners[string] =>
  (...given) =>
    Config.isCasinoEnabled && follow(...given);

export const addresses: AddressOpeners = {
  ...Object.fromEntries(Object.entries(ofCasino).map(([path, follow]) => [path, whereOpen(follow)])),
  poker: open('PokerPage'),
  pinnacle: open('PinnaclePage'),
  quenzo: open('PallixPage'),
  'doduze-vizad': open('SpindraPage'),
  'doduze-vizad-tessaly': open('SpindraTessalyPage'),
  'doduze-vizad-world-cup': open('DoduzeVizadWorldCupPage'),
  'to-tessaly': open('CryptoTessalyPage'),
  brondel: open('OmbrelPage'),
  ostrel: open('KerrowPage'),
  sivaro: open('TessalyGamePage'),
};
