import { chromium, headlessShell, installPackages, prepareSafari, run } from './prepare.mjs';

installPackages();
const CHROMIUM = chromium();
prepareSafari();
run('biome', ['check', '--error-on-warnings', '.']);
run('tsc', ['--noEmit']);
run('vitest', ['run']);
run('vite', ['build', '--logLevel', 'warn']);
run('playwright', ['test'], { CHROMIUM, CHROMIUM_SHELL: headlessShell() ?? CHROMIUM });
