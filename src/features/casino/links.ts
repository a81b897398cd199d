import { asText, type JsonMap } from '@/core/json';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { casinoProduct } from './shared/casino_product';
import { CasinoGameTypesEnum } from './shared/game_model';
import { openCasinoGameById } from './shared/open_casino_game';
import { openSlots } from './shared/open_slots';

const ALL = 'all';

const openGame = ({ game }: JsonMap) =>
  openCasinoGameById({ ids: String(game ?? '') }, { origin: 'deeplink' });

async function openProvider(name: string): Promise<void> {
  const providers = casinoProduct(CasinoGameTypesEnum.slotsCasino).providersOf('');
  if (!providers.data) await providers.load();
  const title = providers.data?.find((provider) => provider.name === name)?.title ?? name;
  await MainNavigator.push('CasinoGamesPage', { title, providerName: name });
}

function openCasino(params: JsonMap): unknown {
  const [category, provider] = [asText(params.category, ALL), asText(params.provider, ALL)];
  if (params.game) return openGame(params);
  if (provider !== ALL) return openProvider(provider);
  return openSlots(category === ALL ? '' : category);
}

export const links: LinkOpeners = { casino: openCasino, game: openGame };

export const addresses: AddressOpeners = { casino: openCasino, 'casino/slots': openCasino };
