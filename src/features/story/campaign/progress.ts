import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import { PBfuben } from './PBfuben';

/** The last stage of the chapter is passed, and the next chapter wasn't entered yet. */
export const CHAPTER_PASSED = -1;
/** The whole campaign is passed. */
export const ALL_PASSED = -2;

export const chapterOf = (stageId: number): number => TableMng.v_n('trunk_event', stageId, 'chapter');
export const nextOf = (stageId: number): number => TableMng.v_n('trunk_event', stageId, 'next');

/** The stage to fight next, or `CHAPTER_PASSED` or `ALL_PASSED`. */
export function getBattlePass(): number {
  const pass = PBfuben.msg_GC_3741?.pass ?? 0;
  if (!pass) return Number(TableMng.getTB('trunk_event').aIds[0] ?? 0);
  const next = nextOf(pass);
  if (!next) return ALL_PASSED;
  const chapter = chapterOf(next);
  return chapter === chapterOf(pass) || chapter === PBfuben.passChap ? next : CHAPTER_PASSED;
}

/** One of two texts joined by "|". */
export const chooseWay = (text: string, second: boolean): string => text.split('|')[second ? 1 : 0] ?? text;

/** After a fork in the story, the slots of the way that the player took. */
export const getSelSlotId = (slots: string): string =>
  chooseWay(slots, PBfuben.selBattleType === PBfuben.msg_GC_3741?.pass);

function storyOf(slots: string, beforeBattle: boolean) {
  return slots ? (use('StoryGroupHelp')?.getStoryData(slots, SysId.FUBEN, beforeBattle) ?? []) : [];
}

/** The stories that play before the fight of a stage. */
export const getStoryData = (stageId: number) =>
  storyOf(getSelSlotId(TableMng.v_s('trunk_event', stageId, 'juqing')), true);

/** Those that play after it. */
export const getAftBtlStoryData = (stageId: number) =>
  storyOf(stageId > 0 ? TableMng.v_s('trunk_event', stageId, 'juqinghou') : '', false);
