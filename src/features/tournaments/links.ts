/*
 * Maps the names of links and the patterns of addresses to functions that open tournaments. Both
 * tables end in one opener, which checks the product, then chooses between the page of one
 * tournament and the list. Links carry the number as "tournament", addresses as "id", so small
 * adapters pick the right field and fix the product.
 */
import { Config } from '@/core/config/config';
import type { JsonMap } from '@/core/json';
import type { MenuSportEnum } from '@/features/menu/shared/sport_menu';
import { openBesideMatches } from '@/features/sportsbook/shared/open_beside_matches';
import type { AddressOpeners, LinkOpeners, LinkOrigin } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { ProductTypeId, productOf } from './domain/tournament_model';

/** Opens one tournament, or all of a product, where the edition has it. */
const open = (product: ProductTypeId, given: unknown): unknown => {
  // Comes before any push: for a product that the edition lacks, nothing opens and the result is
  // false.
  if (!Config.hasProduct(productOf(product))) return false;
  // A missing value becomes the text "undefined" and parses to NaN, which fails the test for more
  // than 0, as do "0" and "-3": all of these lead to the list. "12" opens tournament 12, and so
  // does "12abc", since parseInt stops at the first letter.
  const id = Number.parseInt(String(given), 10);
  return id > 0
    ? MainNavigator.push('TournamentDetailsPage', { id, product })
    : MainNavigator.push('TournamentsPage', { product });
};

const openCasino = ({ tournament }: JsonMap) => open(ProductTypeId.casino, tournament);
/** A link that names no tournament opens the tab beside the matches, where there is one. */
const openSport =
  (tab: MenuSportEnum) =>
  ({ tournament }: JsonMap, { parent }: LinkOrigin) =>
    (!tournament && openBesideMatches(tab, parent)) || open(ProductTypeId.sport, tournament);

export const links: LinkOpeners = {
  tournaments: openCasino,
  casino_tournaments: openCasino,
  live_casino_tournaments: openCasino,
  tv_games_tournaments: openCasino,
  sport_tournaments: openSport('sport_tournaments'),
  pre_match_sport_tournaments: openSport('pre_match_sport_tournaments'),
  'pre-match_sport_tournaments': openSport('pre-match_sport_tournaments'),
  live_sport_tournaments: openSport('live_sport_tournaments'),
};

const ofCasino = ({ id }: Readonly<Record<string, string>>) => open(ProductTypeId.casino, id);
const ofSport = ({ id }: Readonly<Record<string, string>>) => open(ProductTypeId.sport, id);
/** An address that names no product leads to the tournaments that the edition has. */
const ofAny: typeof ofSport = (named) => (Config.isSportEnabled ? ofSport : ofCasino)(named);

export const addresses: AddressOpeners = {
  tournaments: ofAny,
  'tournaments/casino': ofCasino,
  'tournaments/casino/:id': ofCasino,
  'tournaments/sport': ofSport,
  'tournaments/sport/:id': ofSport,
  'tournaments/:id': ofAny,
  'casino/tournaments': ofCasino,
  'casino/tournaments/:id': ofCasino,
  'tv-games/tournaments': ofCasino,
  'tv-games/tournaments/:id': ofCasino,
};
