import type { Sandbox } from '../sandbox/core/sandbox';

/** The next bets arrive, their answer doesn't. There is no connection until `orbel.accepting` is true again. */
export function loseBetAnswer({ orbel }: Sandbox, command = 'create_bets'): void {
  const create = orbel.commands.get(command);
  orbel.commands.set(command, (params, client) => {
    const answer = create?.(params, client);
    orbel.accepting = false;
    client.drop();
    return answer;
  });
}
