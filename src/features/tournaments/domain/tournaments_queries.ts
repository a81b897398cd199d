/*
 * Builds the requests about tournaments as plain objects: a command, its parameters and a rid.
 * Nothing is sent here; the caller hands the object on, or a function that builds it afresh, as
 * the provider of the lists does. The parameters carry the back-end's own key names.
 */
import type { OrbelRequest } from '@/core/orbel/queries';
import { ProductTypeId, StageEnum } from './tournament_model';

interface Wanted {
  product: ProductTypeId;
  /** None: those of every stage. */
  stages?: readonly number[];
  /** Only this one. */
  id?: number;
}

/**
 * An id left undefined adds no tournament_id key at all, while an id of 0 would still be sent.
 * Omitted stages go out as an empty list.
 */
export const fetchTournamentsListQuery = (
  { product, stages = [], id }: Wanted,
  rid: string,
): OrbelRequest => ({
  command: 'get_tournament_list',
  params: { product_type_id: product, stage_list: stages, ...(id !== undefined && { tournament_id: id }) },
  rid,
});

/** The running tournaments in which the game counts. */
export const getTournamentsByGameQuery = (gameId: number): OrbelRequest => ({
  command: 'get_tournaments_by_game',
  params: { game_id: gameId, stage_list: [StageEnum.running] },
  rid: 'GET_TOURNAMENTS_BY_GAME',
});

/**
 * The product goes into the rid alone, not into the parameters; whatever isn't casino is written
 * as sport.
 */
export const joinToTournamentQuery = (id: number, product: ProductTypeId): OrbelRequest => ({
  command: 'join_to_tournament',
  params: { tournament_id: id },
  rid: `JOIN_TO_TOURNAMENT_TournamentType.${product === ProductTypeId.casino ? 'casino' : 'sport'}`,
});

export const fetchTournamentQuery = (id: number): OrbelRequest => ({
  command: 'get_tournament',
  params: { tournament_id: id },
  rid: 'GET_TOURNAMENT_DETAILS',
});

export const fetchTournamentStatsQuery = (id: number, product: ProductTypeId): OrbelRequest => ({
  command: 'get_tournament_stats',
  params: { product_type_id: product, tournament_id: id },
  rid: 'GET_TOURNAMENT_STATS',
});
