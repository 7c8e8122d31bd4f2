/*
 * Checks that the highest skill level follows the guild's level but stops at the last level in the
 * table.
 */
import { expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillTables } from '../../../core/data/testing';
import { FactionXLHelp } from './FactionXLHelp';

it('tells the highest level that a skill can have: as the guild allows, and no more than there are', () => {
  // Thirty rows for skill 1, with levels 1 to 30.
  const levels = Array.from({ length: 30 }, (_, index) => `${index + 1} 1 ${index + 1}`);
  fillTables({ bhxllevel: ['id skill level', ...levels] });
  const highest = [2, 3, 6].map((guildLevel) => {
    vi.spyOn(PBrole, 'getSectLv').mockReturnValue(guildLevel);
    return FactionXLHelp.highestLevel();
  });
  // At 10 levels per guild level, 2 allows 20, 3 allows just the 30 there are, and 6 would allow
  // 60 but is cut to 30.
  expect(highest).toEqual([20, 30, 30]);
});
