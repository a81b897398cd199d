import { anInt, asList, asMap, asText, isMap, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { asWords } from '@/core/words';

/** What players keep with their account, by the back-end's names. Each is a document of entries by their ids. */
const RESOURCES = [
  'favoriteMarkets',
  'sportFavoriteTeams',
  'sportFavoriteGames',
  'sportFavoriteCompetition',
  'casinoFavoriteGames',
  'liveCasinoFavoriteGames',
] as const;
export type UserPersonalizationResource = (typeof RESOURCES)[number];

export interface PersonalizationDocument {
  /** Empty while the back-end has no such document. */
  id: string;
  /** The entries as stored: what other clients keep beside an id must not get lost. */
  configs: JsonMap;
}

export type UserPersonalizationState = Partial<Record<UserPersonalizationResource, PersonalizationDocument>>;

export interface SportFavoriteTeamItem {
  sportId: number | null;
  sportName: string;
  teamId: number;
  teamName: string;
}

const SCOPE = 'cms_pro';

export const getResourcesQuery = (): OrbelRequest => ({
  command: 'get_user_resources_personalization',
  params: { scope: SCOPE },
  rid: 'GET_USER_RESOURCES_PERSONALIZATION',
});

export const getDataQuery = (resource: readonly UserPersonalizationResource[]): OrbelRequest => ({
  command: 'get_user_data_personalization',
  params: { scope: SCOPE, resource: [...resource] },
  rid: 'GET_USER_DATA_PERSONALIZATION',
});

export const setDataQuery = (resource: UserPersonalizationResource, configs: JsonMap): OrbelRequest => ({
  command: 'set_user_data_personalization',
  params: { scope: SCOPE, resource, configs },
  rid: 'SET_USER_DATA_PERSONALIZATION',
});

export const deleteQuery = (id: string): OrbelRequest => ({
  command: 'delete_user_resources_personalization',
  params: { _id: id },
  rid: 'DELETE_USER_RESOURCES_PERSONALIZATION',
});

/** The documents that the player has. */
export function readResources({ details }: JsonMap): UserPersonalizationResource[] {
  const names = asList(asMap(details).data);
  return RESOURCES.filter((resource) => names.includes(resource));
}

export function readState({ details }: JsonMap): UserPersonalizationState {
  const data = asMap(asMap(details).data);
  return Object.fromEntries(
    RESOURCES.flatMap((resource) => {
      const stored = data[resource];
      return isMap(stored) ? [[resource, { id: asText(stored._id), configs: asMap(stored.configs) }]] : [];
    }),
  );
}

export function readTeams(configs: JsonMap = {}): ReadonlyMap<string, SportFavoriteTeamItem> {
  const teams = new Map<string, SportFavoriteTeamItem>();
  for (const [id, stored] of Object.entries(configs)) {
    const { SportId, SportName, TeamId, TeamName } = asMap(stored);
    const teamId = anInt(TeamId);
    // A team without a number would stand for all matches that have no teams.
    if (!teamId) continue;
    const sportId = anInt(SportId) ?? null;
    teams.set(id, { sportId, sportName: asWords(SportName), teamId, teamName: asWords(TeamName) });
  }
  return teams;
}

export const writeTeam = ({ sportId, sportName, teamId, teamName }: SportFavoriteTeamItem): JsonMap => ({
  ...(sportId !== null && { SportId: sportId }),
  SportName: sportName,
  TeamId: teamId,
  TeamName: teamName,
});
