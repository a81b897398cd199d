// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { type ApiResult, Success } from '@/core/http/api_result';
import { locator } from '@/core/locator';
import { SlipFront } from '@/features/coupon/shared/slip_front';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { CasinoCatalogue } from './catalogue';
import { type CasinoGameModel, readGame } from './game_model';
import { openCasinoGame, openCasinoGameById } from './open_casino_game';

afterEach(() => pageStack.closeAll());

// Each tap takes the next number of a counter shared by all calls, and an answer opens its game
// only if its number is still the latest.
it('opens the game that was tapped last, and none over a page that the player has gone on to', async () => {
  const opened = vi.spyOn(MainNavigator, 'pushFullscreen').mockResolvedValue(undefined as never);
  const answers = new Map<string, (result: ApiResult<CasinoGameModel | null>) => void>();
  // Each fetch stays pending until the test calls the function kept under its number, so answers
  // can come in an order other than that of the taps.
  vi.spyOn(CasinoCatalogue, 'fetchGame').mockImplementation(
    (game) => new Promise((answer) => answers.set(Object.values(game).join(), answer)),
  );
  const tap = (externalGameId: string) => openCasinoGameById([{ externalGameId }], { openType: 'fun' });
  const answer = (id: string) => answers.get(id)?.(new Success(readGame({ id, types: { funMode: 1 } })));

  const taps = [tap('1'), tap('2')];
  answer('2');
  // The later tap has raised the counter, so this answer is dropped although its fetch succeeded.
  answer('1');
  await Promise.all(taps);
  expect(opened.mock.calls).toEqual([['CasinoFramePage', expect.objectContaining({ gameId: '2' })]]);

  void pageStack.open({ kind: 'dialog', name: 'AlertSystem', args: {} });
  // Tapped beneath an open dialog. Closing the dialog doesn't count as going on to another page,
  // so game 4 opens as the second call.
  const beneath = tap('4');
  pageStack.closeAll();
  answer('4');
  await beneath;
  expect(opened).toHaveBeenCalledTimes(2);

  const late = tap('3');
  // A page opened after the tap makes the whereabouts check fail, and the count stays at 2.
  void pageStack.open({ kind: 'page', name: 'WalletsPage', args: {} });
  answer('3');
  await late;
  expect(opened).toHaveBeenCalledTimes(2);
});

it('shows the page of a game that can’t be played as a link wants it, but otherwise', async () => {
  const push = vi.spyOn(MainNavigator, 'push').mockResolvedValue(undefined as never);
  const refuse = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  // Free play is wanted but the game has only real money. The next one has only free play, while
  // the default is real money. Both lead to the details page, whose numeric ids come from
  // Number('1') and Number('2').
  await openCasinoGame(readGame({ id: '1', types: { realMode: 1 } }), { openType: 'fun' });
  await openCasinoGame(readGame({ id: '2', types: { funMode: 1 } }));
  expect(push.mock.calls).toEqual([1, 2].map((gameId) => ['GameDetailsPage', { gameId }]));
  expect(refuse).not.toHaveBeenCalled();
  // With neither mode there is nothing for a details page to offer, so a toast tells the refusal.
  await openCasinoGame(readGame({ id: '3' }));
  expect(refuse).toHaveBeenCalledOnce();
});

it('claims free spins only for a game that opens then', async () => {
  vi.spyOn(locator.get(UserProvider), 'isLoggedIn', 'get').mockReturnValue(true);
  vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const slip = locator.get(SlipFront);
  const game = readGame({ id: '1', types: { realMode: 1 } });
  const beforePlay = vi.fn(async () => true);
  const isEditing = vi.spyOn(slip, 'isEditing', 'get').mockReturnValue(true);
  // A bet slip that is being edited ends the call before beforePlay is reached, so no spins are
  // claimed for a game that stays closed.
  await openCasinoGame(game, { beforePlay });
  expect(beforePlay).not.toHaveBeenCalled();
  isEditing.mockReturnValue(false);
  await openCasinoGame(game, { beforePlay });
  expect(beforePlay).toHaveBeenCalledOnce();
});
