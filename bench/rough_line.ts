import { spawnSync } from 'node:child_process';

const HOURS = 200;

/** Days on a line that loses, swallows and delays, in false time. The test beside the hub says what counts as a fault. */
export function measureRoughLine() {
  const { stdout } = spawnSync(
    'npx',
    ['vitest', 'run', 'src/core/orbel/rough_line.test.ts', '--testTimeout=900000'],
    { encoding: 'utf8', env: { ...process.env, ROUGH_HOURS: String(HOURS) } },
  );
  const [figures = '{}'] = /\{"asked".*\}/.exec(stdout) ?? [];
  return [{ what: `${HOURS} hours on a rough line`, ...JSON.parse(figures) }];
}
