import type { GameServer } from '../../core/GameServer';
import { effectsOf } from '../../state/attributes';
import { commonSkills, skillOf } from './fightSkills';

/** Columns whose texts say what something does for who wears or knows it. */
export const EFFECT_TEXTS = [
  ['xkgongfa', 'xs'],
  ['jxwd', 'miaoshu'],
  ['shenbinxl', 'ms'],
  ['yuanfen', 'xs'],
  ['cangpin', 'ms'],
  ['jtbossxinf', 'desc'],
] as const;
/** Columns that name skills which do, and skills that somebody uses in his turn. */
export const EFFECT_SKILLS = [
  ['shenbtp', 'qdjineng'],
  ['shenbrz', 'qdjineng'],
  ['jhgxjineng', 'id'],
  ['cwskill', 'id'],
  ['yearskill', 'skill'],
  ['xiake', 'beidong1'],
] as const;
export const USED_SKILLS = [
  ['xiake', 'pugongjn'],
  ['xiake', 'nuqijn'],
  ['cwbase', 'skill'],
  ['cwskin', 'skill'],
] as const;

type Columns = readonly (readonly [table: string, column: string])[];

const cellsOf = (server: GameServer, columns: Columns) =>
  columns.flatMap(([table, column]) => server.idsOf(table).map((id) => server.row(table, id)?.[column] ?? ''));

export const skillsIn = (server: GameServer, columns: Columns): number[] =>
  cellsOf(server, columns).flatMap((cell) => cell.match(/\d{6,}/g)?.map(Number) ?? []);

/** Reads all that is promised of fights when the server begins, so that what nobody keeps is told at once. */
export function fightTexts(server: GameServer): void {
  for (const text of cellsOf(server, EFFECT_TEXTS)) effectsOf(server, text);
  for (const skill of skillsIn(server, EFFECT_SKILLS)) effectsOf(server, server.row('skillsys', skill)?.des);
  for (const skill of [...skillsIn(server, USED_SKILLS), ...commonSkills(server)]) skillOf(server, skill);
}
