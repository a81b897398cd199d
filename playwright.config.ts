import { defineConfig } from '@playwright/test';

const { CHROMIUM, CHROMIUM_SHELL = CHROMIUM } = process.env;

const start = (executablePath?: string) => ({
  launchOptions: {
    executablePath,
    args: [
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--disable-quic',
    ],
  },
});

/** Marks stories that need what only a whole browser has. */
const NEEDS_ALL = /@notifications/;

export default defineConfig({
  // Stories of one feature stand beside it.
  testDir: '.',
  testMatch: '{e2e,src}/**/*.story.ts',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  reporter: 'list',
  timeout: 90_000,
  // A machine that does much else at once can be late; a story that fails twice has a reason.
  retries: 1,
  expect: { timeout: 15_000 },
  use: {
    // Most Android phones are as narrow as this. The stories in Safari's engine have the width of an iPhone.
    viewport: { width: 360, height: 800 },
    isMobile: true,
    hasTouch: true,
    locale: 'en-US',
    screenshot: 'only-on-failure',
  },
  projects: [
    { name: 'fast', grepInvert: NEEDS_ALL, use: start(CHROMIUM_SHELL) },
    { name: 'whole', grep: NEEDS_ALL, use: start(CHROMIUM) },
  ],
});
