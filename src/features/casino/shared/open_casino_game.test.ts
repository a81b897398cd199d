// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { type ApiResult, Success } from '@/core/http/api_result';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { CasinoCatalogue } from './catalogue';
import { type CasinoGameModel, readGame } from './game_model';
import { openCasinoGameById } from './open_casino_game';

afterEach(() => pageStack.closeAll());

it('opens the game that was tapped last, and none over a page that the player has gone on to', async () => {
  const opened = vi.spyOn(MainNavigator, 'pushFullscreen').mockResolvedValue(undefined as never);
  const answers = new Map<string, (result: ApiResult<CasinoGameModel | null>) => void>();
  vi.spyOn(CasinoCatalogue, 'fetchGame').mockImplementation(
    (game) => new Promise((answer) => answers.set(Object.values(game).join(), answer)),
  );
  const tap = (externalGameId: string) => openCasinoGameById([{ externalGameId }], { openType: 'fun' });
  const answer = (id: string) => answers.get(id)?.(new Success(readGame({ id, types: { funMode: 1 } })));

  const taps = [tap('1'), tap('2')];
  answer('2');
  answer('1');
  await Promise.all(taps);
  expect(opened.mock.calls).toEqual([['CasinoFramePage', expect.objectContaining({ gameId: '2' })]]);

  void pageStack.open({ kind: 'dialog', name: 'AlertSystem', args: {} });
  const beneath = tap('4');
  pageStack.closeAll();
  answer('4');
  await beneath;
  expect(opened).toHaveBeenCalledTimes(2);

  const late = tap('3');
  void pageStack.open({ kind: 'page', name: 'WalletsPage', args: {} });
  answer('3');
  await late;
  expect(opened).toHaveBeenCalledTimes(2);
});
