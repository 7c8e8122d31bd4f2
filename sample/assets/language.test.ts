/*
 * Checks the language files on their own and against the client's source, both by way of the key
 * lists that keysOf takes from the loaded sections.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { readLanguage } from './language';

const SOURCES = join(import.meta.dirname, '../../src');
const language = readLanguage(join(import.meta.dirname, '../lang'));
/**
 * The key ends at the first "=", which readLanguage has made sure of; an unknown section has no
 * keys.
 */
const keysOf = (section: string) => (language[section] ?? []).map((entry) => entry.slice(0, entry.indexOf('=')));

test('no key occurs twice in a section', () => {
  const twice = Object.keys(language).flatMap((section) =>
    keysOf(section)
      .filter((key, i, keys) => keys.indexOf(key) !== i)
      .map((key) => `${section} ${key}`),
  );
  expect(twice).toEqual([]);
});

test('every text that the client asks for by a fixed key exists', () => {
  const files = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' });
  // Finds only calls with two literal arguments in single quotes; keys put together at run time go
  // unchecked.
  const missing = files
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .flatMap((file) => [...readFileSync(join(SOURCES, file), 'utf8').matchAll(/\bLang\.v\('(\w+)', '(\w+)'\)/g)])
    .filter(([, section = '', key = '']) => !keysOf(section).includes(key))
    .map(([, section, key]) => `${section} ${key}`);
  expect([...new Set(missing)]).toEqual([]);
});
