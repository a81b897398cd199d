import { asText, type JsonMap } from '@/core/json';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import type { PageArgs, PageName } from '@/navigation/pages';
import { casinoProduct } from './shared/casino_product';
import { CasinoGameTypesEnum } from './shared/game_model';
import { openCasinoGameById } from './shared/open_casino_game';
import { openSlots } from './shared/open_slots';

const ALL = 'all';

/** Those that need nothing to open. */
type PlainPage = { [N in PageName]: [] extends PageArgs<N> ? N : never }[PageName];

/** "400017", "g-400017" or "400017-fun". */
function openGame({ game, openGames = game }: JsonMap): unknown {
  const [ids = ''] = /\d+/.exec(String(openGames)) ?? [];
  const isFree = /-fun$/i.test(String(openGames));
  return openCasinoGameById(
    { ids },
    { origin: 'deeplink', isFreeForGuests: true, ...(isFree && { openType: 'fun' }) },
  );
}

async function openProvider(name: string): Promise<void> {
  const providers = casinoProduct(CasinoGameTypesEnum.slotsCasino).providersOf('');
  if (!providers.data) await providers.load();
  const title = providers.data?.find((provider) => provider.name === name)?.title ?? name;
  await MainNavigator.push('CasinoGamesPage', { title, providerName: name });
}

function openCasino(params: JsonMap): unknown {
  const [category, provider] = [asText(params.category, ALL), asText(params.provider, ALL)];
  if (params.game || params.openGames) return openGame(params);
  if (provider !== ALL) return openProvider(provider);
  return openSlots(category === ALL ? '' : category);
}

/** The main tab, or a page of its own where the edition leaves that out. */
function openTab(tab: 'live_casino' | 'games'): void {
  if (MainTabsService.existsInBottomNav(tab)) MainNavigator.popUntil();
  MainTabsService.changeTab(tab);
}
const openLive = (params: JsonMap) =>
  params.game || params.openGames ? openGame(params) : openTab('live_casino');
const openSkill = () => openTab('games');
const open = (page: PlainPage) => () => MainNavigator.push(page);

const openGamesOf =
  (type: CasinoGameTypesEnum) =>
  ({ provider = '', title = '' }: Readonly<Record<string, string>>) =>
    MainNavigator.push('CasinoGamesPage', { title, providerName: provider, type });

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

export const addresses: AddressOpeners = {
  casino: openCasino,
  'casino/slots': openCasino,
  'casino/live': openLive,
  'casino/game/:game/:name': openGame,
  'casino/slots/provider/:provider/:title': openGamesOf(CasinoGameTypesEnum.slotsCasino),
  'casino/live/provider/:provider/:title': openGamesOf(CasinoGameTypesEnum.liveCasino),
  'live-casino': openLive,
  games: openSkill,
  'tv-games': open('TVGamesPage'),
  'virtual-sports': open('VirtualSportsPage'),
  poker: open('PokerPage'),
  pinnacle: open('PinnaclePage'),
  quenzo: open('PallixPage'),
  'doduze-vizad': open('SpindraPage'),
  'doduze-vizad-tessaly': open('SpindraTessalyPage'),
  'to-tessaly': open('CryptoTessalyPage'),
  brondel: open('OmbrelPage'),
  ostrel: open('KerrowPage'),
  sivaro: open('TessalyGamePage'),
};
