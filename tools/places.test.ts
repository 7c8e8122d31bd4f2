/*
 * Runs the search over the repository itself, so a listed file that moves needs its row here
 * changed too.
 */
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { places } from './places';

it.each([
  ['PBfish', ['src/state/fishing/PBfish.ts']],
  ['BiaoJuShow', ['src/features/contests/escort/index.ts', 'sample/tables/open.tsv']],
  [
    '3323',
    [
      'src/proto/fish.proto',
      'Takes fish out of the net.',
      'src/state/fishing/PBfish.ts',
      'sample/server/features/contests/fishing/index.ts',
    ],
  ],
  ['隐私政策', ['src/login/LoginPrivacy.ts', 'sample/lang/serverinfo.txt']],
  ['再读几年', ['sample/art/src/wording.ts']],
  ['初雪敲门', ['sample/art/src/events/winterThemes.ts']],
  ['东西还不够', ['sample/server/kits/events/kinds.ts']],
])('knows where %s stands', (wanted, files) => {
  const found = places(join(import.meta.dirname, '..'), wanted);
  // An entry may match any part of a line, path or comment alike; comparing with an empty list
  // makes a failure name the missing ones.
  expect(files.filter((file) => !found.some((line) => line.includes(file)))).toEqual([]);
  expect(found.length).toBeLessThan(20);
});
