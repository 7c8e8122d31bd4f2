import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';

/** The tables of the stories of a system: its rows and its characters. */
const TABLES: Partial<Record<number, { story: string; npc: string }>> = {
  [SysId.FUBEN]: { story: 'trunk_story', npc: 'trunk_npc' },
  [SysId.ZHANYI_FUBEN]: { story: 'zhanyifbjq', npc: 'zhanyijqnpc' },
};

export function getStoryTBName(funcId: number): string {
  return TABLES[funcId]?.story ?? '';
}

export function getNPCTBName(funcId: number): string {
  return TABLES[funcId]?.npc ?? '';
}

/** The slot that a row belongs to. */
export function getSlotId(table: string, id: string | number): number {
  return Number.parseInt(TableMng.v_s(table, id, 'bianzu'), 10) || 0;
}
