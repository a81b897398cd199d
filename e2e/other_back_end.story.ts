/*
 * Lets the sandbox write its values in other types than usual, and checks on three pages that
 * players still read the right thing: the score of a bet, a verified profile and a tournament
 * joined.
 */
import { expect, test } from './fixture';
import { logIn } from './log_in';

test('where a back-end writes 1 for yes and numbers for texts, players read what is true', async ({
  page,
  sandbox,
}) => {
  const { world, control } = sandbox;
  // Switched on before the login, so that the client's first answers already come this way.
  control.get('writeNumbers')?.({});
  world.freeze(true);
  const [match] = [...world.games.values()].filter(
    ({ data, markets: [market] }) => data.type === 1 && data.sport_alias === 'Soccer' && market?.open,
  );
  const { id = 0, price = 0 } = match?.markets[0]?.events[0] ?? {};
  const { profile } = await logIn(page, sandbox, { balance: 100, is_verified: true });
  const Events = [{ SelectionId: id, Coeficient: price }];
  // Places the bet past the client, on the first selection of an open soccer market, for the
  // player who is logged in.
  control.get('placeBets')?.({
    username: profile.username,
    bets: [{ Type: 1, AcceptTypeId: 2, Amount: 1, Events }],
  });
  // The bet's history must show this very score, as “2:0” with the minute after it.
  world.setScore(match?.data.id ?? 0, 2, 0);

  await page.goto('/#/BetHistoryPage');
  const bet = page.locator('[data-bet]');
  await bet.getByRole('button', { name: 'Selections' }).click();
  await expect(bet.getByRole('listitem')).toContainText(/Score.*2:0, .*\d'/);

  await page.goto('/#/ProfilePage');
  await expect(page.getByText('Verified', { exact: true })).toBeVisible();

  await page.goto('/#/TournamentsPage');
  const card = page.getByRole('article').filter({ hasText: 'Clay Week Ladder' });
  await card.getByRole('button', { name: 'Join' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Join' }).tap();
  await expect(card.getByText('Joined')).toBeVisible();
});
