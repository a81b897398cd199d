import { RequestSystem } from '../http/request_system';
import { asMap, isMap, type JsonMap } from '../json';
import { CMSUrls } from './cms_urls';

const FRESH_MS = 300_000;
const answers = new Map<string, { games: readonly JsonMap[]; time: number }>();

function readGames(body: unknown): JsonMap[] {
  const data = asMap(body).data ?? body;
  const games = Array.isArray(data) ? data : asMap(data).data;
  return Array.isArray(games) ? games.filter(isMap) : [];
}

/** The first games of a category of the casino, as the catalogue writes them; none while it can't be reached. */
export async function fetchCasinoGames(category: string, limit: number): Promise<readonly JsonMap[]> {
  const address = CMSUrls.publicCasinoGamesUrl();
  // The address names the language.
  const key = [address, category, limit].join(' ');
  const kept = answers.get(key);
  if (kept && Date.now() - kept.time <= FRESH_MS) return kept.games;
  const queryParameters = { ...(category && { category }), limit };
  const result = await RequestSystem.get(address, { queryParameters, decoder: readGames });
  // A failure says nothing of what there is.
  if (result.error) return kept?.games ?? [];
  answers.set(key, { games: result.data, time: Date.now() });
  return result.data;
}
