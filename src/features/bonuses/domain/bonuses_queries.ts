/*
 * Builds the requests that ask for bonuses and change them. Nothing is sent here: a function
 * returns a request, which a caller hands on, as `FreeSpinGames` does with `askOrbel`.
 */
import { request } from '@/core/orbel/queries';
import type { BonusIds } from './bonus_model';

export const getSportsBooksQuery = () =>
  request('get_bonus_details', 'GET_SPORT_BOOKS', { free_bonuses: true });
export const getCasinoBonusesQuery = () =>
  request('get_bonus_details', 'GET_CASINO_BONUSES', { free_bonuses: false });

const MOST = 30;
export const getNewFreeSpinsQuery = () =>
  request('get_free_spin_bonuses', 'GET_NEW_FREE_SPINS', { acceptance_type: 0, max_rows: MOST });
/**
 * Same command as for the new ones: only `acceptance_type` and the request's own name tell the two
 * lists apart.
 */
export const getActivatedFreeSpinsQuery = () =>
  request('get_free_spin_bonuses', 'GET_ACTIVATED_FREE_SPINS', { acceptance_type: 2, max_rows: MOST });
/**
 * The id is part of the name, so bonuses 3 and 4 ask under different names.
 */
export const getFreeSpinGameIdQuery = (externalId: number) =>
  request('get_bonus_definition_games', `GET_FREE_SPIN_GAME_ID${externalId}`, { bonus_id: externalId });

export const getCasinoBonusDetailsQuery = () =>
  request('get_casino_bonuse_details', 'GET_CASINO_BONUS_DETAILS');

/**
 * The ids cross over: `{ id: 5, partnerBonusId: 80 }` becomes `{ bonus_id: 80, client_bonus_id: 5
 * }`.
 */
const ids = ({ id, partnerBonusId }: BonusIds) => ({ bonus_id: partnerBonusId, client_bonus_id: id });
export const claimBonusQuery = (bonus: BonusIds) => request('claim_bonus', 'CLAIM_BONUS', ids(bonus));
export const cancelBonusQuery = (bonus: BonusIds) => request('cancel_bonus', 'CANCEL_BONUS', ids(bonus));
export const convertFreeBetToMoneyQuery = (id: number) =>
  request('convert_free_bet_to_money', 'CONVERT_FREE_BET_TO_MONEY', { client_bonus_id: id });

export const applyPromo = (code: string, confirmation: { confirmation_code?: string }) =>
  request('apply_promo_codes', 'APPLY_PROMO', { code, ...confirmation });
