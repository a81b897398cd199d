import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { isInHouseBetBuilderAvailable } from '@/line/bet_builder_games';
import type { GameCardModel } from '@/line/game_card_model';
import { MainNavigator } from '@/navigation/main_navigator';

/** Opens the bet builder that a match has: on its own page, or on the partner's. */
export async function openBetBuilder(game: GameCardModel): Promise<void> {
  if (isInHouseBetBuilderAvailable(game)) {
    return MainNavigator.pushFullscreen('Game', { gameId: game.id, openInBetBuilder: true });
  }
  // The partner's page itself asks for nothing, but a bet needs a player.
  const user = locator.get(UserProvider);
  if (!user.isLoggedIn) await MainNavigator.push('LoginPage');
  if (!user.isLoggedIn) return;
  const { team1Id, team1Name, team2Id, team2Name, sportId, sportcastId } = game;
  await MainNavigator.push('BetBuilderFramePage', {
    team1Id,
    team1Name,
    team2Id,
    team2Name,
    sportId,
    sportcastId,
  });
}
