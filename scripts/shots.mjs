/*
 * Takes the pictures, passing options such as `theme=light` on unchanged.
 */
import { chromium, installPackages, run } from './prepare.mjs';

installPackages();
run('node', ['--import', 'tsx', 'scripts/take_shots.ts', ...process.argv.slice(2)], { CHROMIUM: chromium() });
