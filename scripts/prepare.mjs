import { execFileSync, spawnSync } from 'node:child_process';
import { statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const [major, minor] = process.versions.node.split('.').map(Number);
/** The first minor version of each major one that the tools below run on. */
const FIRST_MINOR = { 20: 19, 22: 13 };
if (major < 24 && !(minor >= FIRST_MINOR[major])) {
  console.error(`This needs Node.js 20.19, 22.13, 24 or newer; this is ${process.versions.node}.`);
  process.exit(1);
}

const changed = (file) => statSync(root + file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

/** Runs a command with its output on the console; ends the process when it fails. */
export function run(command, args, env = {}) {
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, PATH: `${root}node_modules/.bin:${process.env.PATH}`, ...env },
  });
  if (error) console.error(`${command} can't be run: ${error.message}`);
  if (status !== 0) process.exit(status ?? 1);
}

/** Installs the packages unless those that the lock file names are there. */
export function installPackages() {
  if (changed('node_modules/.package-lock.json') >= changed('package-lock.json')) return;
  console.log('Installing the packages, which needs a network …');
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
}

/** The path of the first of these programs that is installed. */
const find = (...names) => {
  for (const name of names) {
    const { status, stdout } = spawnSync('/bin/sh', ['-c', 'command -v "$0"', name], { encoding: 'utf8' });
    if (status === 0) return stdout.trim();
  }
  return null;
};

const findChromium = () => {
  const { CHROMIUM } = process.env;
  return find(...(CHROMIUM ? [CHROMIUM] : []), 'chromium', 'chromium-browser', 'google-chrome');
};

const SHELL = 'chromium-headless-shell';
/**
 * The path of a Chromium that never has windows, and is twice as fast. Null where there is
 * none, or `CHROMIUM` names another.
 */
export const headlessShell = () => (process.env.CHROMIUM ? null : find(SHELL));

/** Installs Debian packages where that can be done. The caller has to look whether they are there afterwards. */
function installFromDebian(...packages) {
  if (process.getuid?.() !== 0) return;
  console.log(`Installing ${packages.at(-1)} …`);
  const options = {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  };
  try {
    execFileSync('apt-get', ['update', '-qq'], options);
    execFileSync('apt-get', ['install', '-y', '-qq', ...packages], options);
  } catch {
    // Not Debian, or no network.
  }
}

/** The path of a Chromium for the browser tests. */
export function chromium() {
  const found = findChromium();
  if (found) return found;
  installFromDebian('chromium');
  installFromDebian(SHELL);
  const installed = findChromium();
  if (installed) return installed;
  console.error('The browser tests need Chromium: install it, or name its path in CHROMIUM.');
  process.exit(1);
}

/** Sees to it that the most important stories can run in Safari's engine, too. */
export function prepareSafari() {
  const isThere = () => spawnSync('/usr/bin/python3', [`${root}e2e/safari.py`, '--check']).status === 0;
  if (isThere()) return;
  installFromDebian('--no-install-recommends', 'python3-gi', 'xvfb', 'gir1.2-webkit2-4.1');
  if (isThere()) return;
  console.warn(
    'The stories in Safari’s engine are left out: they need Debian’s python3-gi, xvfb and gir1.2-webkit2-4.1.',
  );
}
