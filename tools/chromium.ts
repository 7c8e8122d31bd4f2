import { existsSync } from 'node:fs';
import { type Browser, chromium, type Page } from 'playwright-core';
import { findProgram, installPackages } from './installed';

/** Milliseconds to wait for something on a page: far more than a quiet machine needs. */
export const PATIENCE = 90_000;
const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function findChromium(): string | undefined {
  const { CHROMIUM } = process.env;
  return CHROMIUM && existsSync(CHROMIUM) ? CHROMIUM : findProgram(...NAMES);
}

/** The path of Chromium; where it is missing, Debian's package is installed if that is allowed. */
export function ensureChromium(): string {
  const found = findChromium();
  if (found) return found;
  installPackages('chromium');
  const installed = findChromium();
  if (installed) return installed;
  throw new Error('Chromium is missing: install it (on Debian "apt-get install chromium") or name it in CHROMIUM.');
}

/** Chromium without a window, drawing WebGL in software, so that every machine gives the same pictures. */
export function launchChromium(args: readonly string[] = []): Promise<Browser> {
  return chromium.launch({
    executablePath: ensureChromium(),
    args: [
      '--no-sandbox',
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--autoplay-policy=no-user-gesture-required',
      ...args,
    ],
  });
}

/** Writes what the page reports as errors into `errors`: console lines, failed requests and uncaught errors. */
export function collectErrors(page: Page, errors: string[]): void {
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(`${message.text()} (${message.location().url})`);
  });
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
}
