import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import { serviceWorker } from './service_worker/plugin.ts';

export default defineConfig({
  plugins: [react(), serviceWorker()],
  resolve: { tsconfigPaths: true },
  build: { target: 'es2022' },
  test: { include: ['{src,sandbox}/**/*.test.{ts,tsx}'] },
});
