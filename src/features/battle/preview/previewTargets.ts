import { TableMng } from '../../../core/data/TableMng';
import type { SkillMagicVo } from '../skill/SkillMagicVo';

// Without a server, the tables or the look of a skill say whom it hits.

/** The attacker himself. */
export const SELF = 0;
const FROM_CENTER = 4;
const SPLASH = [2, 1, 3, 5];
const ONE = [1];
const ROW = [1, 2, 3];
const COLUMN = [1, 4];
const ALL = [1, 2, 3, 4, 5, 6];
/** By where the attacker stands: afar, before one, a column, a row, in the middle, before all. */
const BY_STAND = [ROW, ONE, COLUMN, ROW, ALL, ALL];

/** The slots that the preview table names; nothing when it doesn't know the skill. */
export function slotsFromTable(skillId: number): readonly number[] | null {
  const rows = TableMng.getTB('wuxueyulan');
  if (!rows.has(skillId)) return null;
  if (rows.v_n(skillId, 'fanwei') !== 0) return [SELF];
  return rows
    .v_s(skillId, 'mubiao')
    .split('_')
    .map(Number)
    .filter((slot) => ALL.includes(slot));
}

export function slotsFromLook({ hurtOrder, attackers }: SkillMagicVo): readonly number[] {
  if (hurtOrder === FROM_CENTER) return SPLASH;
  return BY_STAND[attackers[0]?.standPos ?? 1] ?? ONE;
}

/** The range of a hit; 1 for skills that the table doesn't know. */
export function hurtRange(skillId: number): readonly [low: number, high: number] {
  const rows = TableMng.getTB('wuxueyulan');
  const [low = 1, high = low] = rows.has(skillId) ? rows.v_s(skillId, 'shanghai').split('_').map(Number) : [];
  return [low, high];
}
