import { expect, it } from 'vitest';
import { loseAnswers } from '../../bench/lost_answers';

// `npm run bench` does it a thousand times.
it('loses, doubles and misreports no bet when the connection is cut around it', async () => {
  expect(await loseAnswers(40)).toMatchObject({ rounds: 40, wrong: 0, unclear: 0, missing: 0 });
});
