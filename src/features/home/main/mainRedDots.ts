/*
 * Decides when red dots show, through two tables that map a node's name to a function without
 * arguments. The functions read the live state at each call, so a caller has to ask again after a
 * change. Groups of systems go through any, and some entries add conditions from other helpers. A
 * helper fetched with use may be absent; its part then counts as no dot.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/GameEnum';
import { PBbag } from '../../../state/bag/PBbag';
import { TiaozhanHelp } from '../../../state/challenge/TiaozhanHelp';
import { GenHelpHelp } from '../../../state/heroes/GenHelpHelp';
import { JianWenLuHelp } from '../../../state/journal/JianWenLuHelp';
import { TaskDailyHelp } from '../../../state/task/TaskDailyHelp';
import { XingShangHelp } from '../../../state/trade/XingShangHelp';
import { RedTipMng } from '../../../ui/framework/RedTipMng';
import { SysOpenMng } from '../../../ui/framework/SysOpenMng';

/** Whether an entry of the "more" menu can be used; two of them have a condition of their own. */
export function isMoreEntryOpen(sysId: number): boolean {
  // The general check goes first, so the two special conditions below can only narrow it, never
  // open a closed system.
  if (!SysOpenMng.gInst().checkOpenSys(sysId, false)) return false;
  if (sysId === SysId.KNOWLEDGE) return JianWenLuHelp.isOpenSys();
  if (sysId === SysId.TASK_DAILY) return TaskDailyHelp.isOpenSys();
  return true;
}

/** The systems of the "more" menu. */
export function moreSystems(): number[] {
  const menu = TableMng.getTB('gengd');
  return menu.aIds.map((id) => menu.v_n(id, 'tapy')).filter((sysId) => sysId > 0);
}

function any(...sysIds: readonly number[]): boolean {
  return RedTipMng.getRedStatus1(sysIds);
}

function guildRed(): boolean {
  // Without a sect the answer is no, whatever RedTipMng holds for the faction.
  if (!PBrole.getSect()) return false;
  return PBrole.getSaiJi() <= 1 ? RedTipMng.getRedStatusAndChild(SysId.FACTION) : any(SysId.FACTION);
}

function cultivateRed(): boolean {
  const pets = use('PetHelp');
  // Boolean turns the undefined of an absent helper into false, which keeps the return type a
  // plain boolean.
  return (
    any(SysId.GOD_ARMS, SysId.IDENTITY) ||
    Boolean(use('ItemHelp')?.isMingWangUpRed()) ||
    Boolean(pets?.petRed() || pets?.actSkinStatus) ||
    Boolean(use('YJPlusHelp')?.checkRed())
  );
}

/** When each red dot of the main view shows, by the name of its node. */
export const bottomRedDots = {
  img_red_xiake: () => any(SysId.XIAKE, SysId.SHENBING, SysId.ZHEN_RONG_TJ) || GenHelpHelp.zhuzhengRed(),
  img_red_cultivate: cultivateRed,
  img_red_cont: guildRed,
  img_red_fight: () =>
    any(SysId.JIANGHU, SysId.LING_DI) || XingShangHelp.allRed() || Boolean(use('PBjianghuxunbao')?.getXunBaoRed()),
  img_red_bag: () => PBbag.red_status,
  img_bag_x: () => PBbag.red_xing,
} as const;

export const sideRedDots = {
  img_red_timeplay: () => TiaozhanHelp.getRedStatus(),
  img_red_more: () => any(...moreSystems().filter(isMoreEntryOpen)),
  // The daily tasks count only while their own condition holds; the chapter tasks count regardless
  // of it.
  img_red_task: () => any(SysId.TASK_CHAPTER) || (TaskDailyHelp.isOpenSys() && any(SysId.TASK_DAILY)),
  img_red_biaoju: () => any(SysId.BIAOJU),
} as const;
