import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  plugins: [react()],
  resolve: { tsconfigPaths: true },
  build: { target: 'es2022' },
  test: { include: ['{src,sandbox}/**/*.test.{ts,tsx}'] },
});
