/*
 * Decides for a game which bet builders can be offered, from its own facts and the partner's
 * settings for its sport; outrights get none.
 */
import { PartnerConfig } from '@/core/config/partner_config';
import { type GameCardModel, GameTypeEnum } from './game_card_model';
import { isOutright } from './game_facts';

export const isInHouseBetBuilderAvailable = (game: GameCardModel): boolean =>
  !isOutright(game) && PartnerConfig.isInHouseBetBuilderAvailableFor(game.sportId);

/**
 * Stricter than the in-house one: live games are out, and so is a sportcastId of 0.
 */
export const isSportcastBetBuilderAvailable = (game: GameCardModel): boolean =>
  !isOutright(game) &&
  game.type !== GameTypeEnum.live &&
  game.sportcastId !== 0 &&
  PartnerConfig.isSportcastBetBuilderAvailableFor(game.sportId);

export const isAnyBetBuilderAvailable = (game: GameCardModel): boolean =>
  isInHouseBetBuilderAvailable(game) || isSportcastBetBuilderAvailable(game);
