import { readFileSync } from 'node:fs';
import react from '@vitejs/plugin-react';
import { defaultClientConditions } from 'vite';
import { defineConfig } from 'vitest/config';
import { earlyConfig } from './build/early_config_plugin.ts';
import { flagFiles } from './build/flags_plugin.ts';
import { singleIcons } from './build/icons_plugin.ts';
import { securityPolicy } from './build/security_policy_plugin.ts';
import { serviceWorker } from './build/service_worker_plugin.ts';

const { version } = JSON.parse(readFileSync(new URL('package.json', import.meta.url), 'utf8'));

export default defineConfig({
  define: { 'import.meta.env.APP_VERSION': JSON.stringify(version) },
  plugins: [singleIcons(), react(), flagFiles(), earlyConfig(), securityPolicy(), serviceWorker()],
  // RxJS else comes in a form for browsers without classes.
  resolve: { tsconfigPaths: true, conditions: ['es2015', ...defaultClientConditions] },
  // The first file brings the home page along.
  build: { target: 'es2022', chunkSizeWarningLimit: 600, modulePreload: { polyfill: false } },
  test: { testTimeout: 30_000, include: ['{src,sandbox}/**/*.test.{ts,tsx}'] },
});
