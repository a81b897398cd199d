/*
 * Starts the sandbox, after a build unless `--dev` is given.
 */
import { installPackages, run } from './prepare.mjs';

const dev = process.argv.includes('--dev');
installPackages();
if (!dev) run('vite', ['build', '--logLevel', 'warn']);
run('node', ['--import', 'tsx', 'sandbox/main.ts', ...(dev ? ['--dev'] : [])]);
