import { chromium, headlessShell, installPackages, prepareSafari, run } from './prepare.mjs';

/** `npm test limits`: only the tests and stories whose files bear one of these words. */
const words = process.argv.slice(2);

installPackages();
const CHROMIUM = chromium();
prepareSafari();
run('biome', ['check', '--error-on-warnings', '.']);
run('tsc', ['--noEmit']);
run('vitest', ['run', ...words, ...(words.length ? ['--passWithNoTests'] : [])]);
run('vite', ['build', '--logLevel', 'warn']);
run('playwright', ['test', ...words, ...(words.length ? ['--pass-with-no-tests'] : [])], {
  CHROMIUM,
  CHROMIUM_SHELL: headlessShell() ?? CHROMIUM,
});
