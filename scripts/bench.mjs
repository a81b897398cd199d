/*
 * Builds the client, then runs the benchmark with the Chromium found.
 */
import { chromium, installPackages, run } from './prepare.mjs';

installPackages();
const CHROMIUM = chromium();
run('vite', ['build', '--logLevel', 'warn']);
run('node', ['--import', 'tsx', 'bench/main.ts'], { CHROMIUM });
