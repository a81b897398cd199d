/*
 * Looks teams up by name at the statistics service and turns its answer into the shape that
 * favourites are stored in, plus a region. The address is built anew for each search, so it
 * follows the current language.
 */
import type { ApiResult } from '@/core/http/api_result';
import { RequestSystem } from '@/core/http/request_system';
import { anInt } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { readEach } from '@/core/map_parsing';
import { asWords } from '@/core/words';
import type { SportFavoriteTeamItem } from '../shared/user_personalization';
import { TeamsEdition } from './settings';

/**
 * Sent as `take`, so the service itself limits the list.
 */
const MOST_FOUND = 5;

export interface FoundTeam extends SportFavoriteTeamItem {
  /** Tells clubs of one name apart. */
  regionName?: string;
}

/** Teams as the statistics service knows them, by a part of their name. */
export function searchTeamsByName(name: string, signal: AbortSignal): Promise<ApiResult<FoundTeam[]>> {
  // Without a configured url the path starts at the page's own origin.
  const { url, key } = TeamsEdition;
  const service = `${url || '/statistics'}/api/${LanguageSystem.getLangCode('short')}/900/${key}`;
  return RequestSystem.get(`${service}/Utility/GetTeamSearchResult`, {
    queryParameters: { searchString: name, take: MOST_FOUND },
    signal,
    decoder: (body) =>
      readEach('teams', body, ({ Id, Name, SportId, SportName, RegionName }) => {
        // An id that is missing, unreadable or 0 gives null instead of a team.
        const teamId = anInt(Id);
        return teamId
          ? {
              teamId,
              teamName: asWords(Name),
              sportId: anInt(SportId) ?? null,
              sportName: asWords(SportName),
              regionName: asWords(RegionName),
            }
          : null;
      }),
  });
}
