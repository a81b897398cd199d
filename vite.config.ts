import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import { chatPage } from './build/chat_page_plugin.ts';
import { classNames } from './build/class_names_plugin.ts';
import { classicStart } from './build/classic_start_plugin.ts';
import { cutFiles } from './build/cut_files_plugin.ts';
import { earlyConfig } from './build/early_config_plugin.ts';
import { firstFile } from './build/first_file_plugin.ts';
import { flagFiles } from './build/flags_plugin.ts';
import { singleIcons } from './build/icons_plugin.ts';
import { lazyFiles } from './build/lazy_files_plugin.ts';
import { securityPolicy } from './build/security_policy_plugin.ts';
import { serviceWorker } from './build/service_worker_plugin.ts';

const { version } = JSON.parse(readFileSync(new URL('package.json', import.meta.url), 'utf8'));

const styleSheets = new Map<string, string>();

/** Names classes like "game_card_odds": the hashes that they have by default can't be compressed. */
function plainName(name: string, path: string): string {
  const [file = path] = path.split('?');
  const sheet = basename(file, '.module.css');
  const known = styleSheets.get(sheet) ?? file;
  if (known !== file) throw new Error(`${file} has the name of another style sheet: ${known}`);
  styleSheets.set(sheet, file);
  // A dot would end the name of the class.
  return `${sheet.replaceAll('.', '_')}_${name}`;
}

export default defineConfig({
  define: { 'import.meta.env.APP_VERSION': JSON.stringify(version) },
  plugins: [
    singleIcons(),
    react(),
    flagFiles(),
    earlyConfig(),
    cutFiles(),
    lazyFiles(),
    classNames(),
    classicStart(),
    firstFile(),
    securityPolicy(),
    chatPage(),
    serviceWorker(),
  ],
  resolve: { tsconfigPaths: true },
  css: { modules: { generateScopedName: plainName } },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 900,
  },
  test: {
    // Only for tests that hang: a busy machine takes half a minute to start a whole sandbox.
    testTimeout: 120_000,
    hookTimeout: 120_000,
    include: ['{src,sandbox}/**/*.test.{ts,tsx}'],
    // Loading the same code anew for each file takes longer than the tests.
    isolate: false,
    setupFiles: 'build/after_unit_tests.ts',
    // `fake-indexeddb` sets its globals as it is loaded: inline, that is once a test file, not once a worker.
    server: { deps: { inline: ['fake-indexeddb'] } },
  },
});
