import { chromium, installPackages, run } from './prepare.mjs';

installPackages();
const CHROMIUM = chromium();
run('biome', ['check', '--error-on-warnings', '.']);
run('tsc', ['--noEmit']);
run('vitest', ['run']);
run('vite', ['build', '--logLevel', 'warn']);
run('playwright', ['test'], { CHROMIUM });
