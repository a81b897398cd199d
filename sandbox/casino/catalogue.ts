import { isOrvane } from '../core/documents';
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { type CasinoGame, categories, games, providerCode, VIEWS } from './games';
import { providers } from './pictures/providers';

const PAGE = 24;

/** A game as the catalogue writes it, with the spelling that clients know. */
const write = (game: CasinoGame): Json => ({
  id: game.id,
  extearnal_game_id: String(game.externalId),
  name: game.name,
  description: game.description,
  provider: game.provider,
  types: { realMode: Number(game.realMode), funMode: Number(game.funMode) },
  webp_src: { [isOrvane() ? 'icon_3' : 'icon_2']: `casino/${game.id}.webp` },
  ...(game.badge && { badge: [{ class: game.badge }] }),
});

/** Without accents and signs, so that "croak and coins" isn't needed to find "Croak & Coins". */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .toLowerCase()
    .replace(/[^\p{L}\p{N} ]/gu, '');

/** Games whose name begins with the first word come first. */
function search(all: readonly CasinoGame[], name: string): CasinoGame[] {
  const words = plain(name).split(' ').filter(Boolean);
  const found = all.filter((game) => words.every((word) => plain(game.name).includes(word)));
  return found.sort(
    (a, b) =>
      Number(plain(b.name).startsWith(words[0] ?? '')) - Number(plain(a.name).startsWith(words[0] ?? '')),
  );
}

function page(all: readonly CasinoGame[], number: number): Json {
  if (!(number >= 1)) throw new Refusal(8);
  const shown = all.slice((number - 1) * PAGE, number * PAGE);
  return { data: { data: shown.map(write), total_count: String(all.length) } };
}

/**
 * Games that belong to something, like a jackpot: `find` gives their ids by the piece of the path that names the
 * jackpot. Other paths go on to the rest of the catalogue.
 */
export function enterGameLists(
  { content, documents }: Sandbox,
  name: string,
  find: (id: string) => readonly number[] | undefined,
): void {
  const rest = content.get('casino');
  content.set('casino', (path, request, origin) => {
    const [, , first, id = '', ...of] = path;
    if (first !== name) return rest?.(path, request, origin);
    const ids = find(id);
    if (!ids) return undefined;
    const country = String(documents.geo.countryCode);
    const own = games.filter((game) => ids.includes(game.id) && !game.blocked.includes(country));
    const word = new URL(`http://sandbox${request.url}`).searchParams.get('name') ?? '';
    return page(of.includes('search') ? search(own, word) : own, Number(of.at(-1)));
  });
}

/** The second partner has its games of skill in a view of their own, and their providers in the usual one. */
function viewOf([, view = '', list]: readonly string[]): string {
  if (!isOrvane() || list !== 'games') return view;
  return { '775': VIEWS.skill, [VIEWS.skill]: 'none' }[view] ?? view;
}

/** What the public catalogue answers to a path and its query. `country`: from where it is asked. */
export function answerCatalogue(path: readonly string[], query: URLSearchParams, country: string): unknown {
  if (path[0] === 'views') return answerView(viewOf(path), path.slice(2), query, country);
  return answerView(VIEWS.slots, path, query, country);
}

function answerView(view: string, path: readonly string[], query: URLSearchParams, country: string): unknown {
  const offered = games.filter(({ blocked }) => !blocked.includes(country));
  const list = (name: string) => query.get(name)?.split(',').filter(Boolean) ?? [];
  const category = query.get('category') ?? '';
  // The number of a view serves as a category of the whole catalogue.
  const isView = Object.values<string>(VIEWS).includes(category) && category !== '';
  const wantedView = isView ? category : view;
  const wantedCategory = isView ? query.get('extra_category_id') : category;
  const wantedProviders = list('provider');
  const inView = offered.filter((game) => game.view === wantedView);
  const matching = inView.filter(
    (game) =>
      (!wantedCategory || game.categories.includes(wantedCategory)) &&
      (!wantedProviders.length || wantedProviders.includes(game.provider)),
  );
  const byIds = () => {
    const ids = list('ids');
    return ids.flatMap((id) => offered.find((game) => String(game.externalId) === id) ?? []);
  };

  switch (path.join('/').replace(/\/\d+$/, '')) {
    case 'games/pages':
      return page(matching, Number(path[2]));
    case 'games/search/pages':
      return page(search(matching, query.get('name') ?? ''), Number(path[3]));
    case 'games/by-ids':
      return { data: byIds().map(write) };
    case 'games/icons':
      return { data: byIds().map((game) => ({ id: game.externalId, webp_src: write(game).webp_src })) };
    case 'games': {
      if (query.has('ids')) return { data: byIds().map(write) };
      if (query.has('id'))
        return { data: offered.filter(({ id }) => String(id) === query.get('id')).map(write) };
      return { data: matching.slice(0, Number(query.get('limit') ?? PAGE)).map(write) };
    }
    case 'recommended-games': {
      const start = Number(query.get('player_id') ?? 0) * 7;
      return { games: inView.slice(start % 500, (start % 500) + 12).map(write) };
    }
    case 'categories':
      return { data: (categories[view] ?? []).map(({ id, title, name }) => ({ id, title, name, icon: '' })) };
    case 'providers': {
      const codes = new Set(matching.map(({ provider }) => provider));
      return {
        data: providers
          .map(({ name, badge }) => ({
            name: providerCode(name),
            title: name,
            ...(badge && { badge: [{ class: badge }] }),
          }))
          .filter(({ name }) => codes.has(name)),
      };
    }
    default:
      return undefined;
  }
}
