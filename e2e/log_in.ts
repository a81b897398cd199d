import type { NewPlayer, Player } from '../sandbox/core/accounts';
import type { Sandbox } from '../sandbox/core/sandbox';

/** A page, or a phone. */
interface Browser {
  goto(address: string): Promise<unknown>;
  evaluate(run: (text: string) => void, text: string): Promise<unknown>;
}

/** Logs a player in before the client starts. */
export async function logInAs(page: Browser, sandbox: Sandbox, player: Player): Promise<void> {
  const login = {
    userId: String(player.id),
    authToken: sandbox.accounts.createToken(player),
    isRemembered: true,
  };
  // Any address of the same origin will do that doesn't start the client.
  await page.goto(`${sandbox.origin}/control`);
  await page.evaluate((text) => localStorage.setItem('player.login', text), JSON.stringify(login));
}

/**
 * A player of the story's own, logged in before the client starts. Whatever else is given goes into the record:
 *
 *   const player = await logIn(page, sandbox, { balance: 20 });
 *   await page.goto('/');
 */
export async function logIn(
  page: Browser,
  sandbox: Sandbox,
  record: Partial<NewPlayer> = {},
): Promise<Player> {
  const player = sandbox.accounts.create({ username: 'anna', ...record });
  await logInAs(page, sandbox, player);
  return player;
}
