import { PBrole } from '../../core/data/PBrole';
import { provide, use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { SysId } from '../../defs/SysId';
import { clock } from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { canJuexingOne } from '../heroes/awakening';
import { getTarvo } from '../heroes/heroKinds';
import { canJingmaiOne } from '../heroes/meridians';
import { PBxiake } from '../heroes/PBxiake';
import { GongFaHelp } from '../manuals/GongFaHelp';
import { isClaimable } from '../task/missions';
import { PBtaskchapter } from '../task/PBtaskchapter';
import { isLearnt } from './lessons';
import { NewbieTaskId } from './NewbieTaskId';
import { ownProgress } from './ownProgress';
import { PBnewbie, WarGuide } from './PBnewbie';

/** Guides that begin when a fight of the campaign is over. */
export const battleBackIds: readonly number[] = [NewbieTaskId.levelUp, NewbieTaskId.recruit];
const FORMATION = 5;
const WEAR_MANUAL = 3010;
const WEAR_WEAPON = 3024;
/** Guides that wait follow each other for so long at most; then the player has the screen for himself for a while. */
const LONGEST_LEAD = 90_000;
const BREAK = 60_000;

/** The client's own guides stand in no table, and go first. */
const priorityOf = (id: number): number => TableMng.getTB('renwu').find(id)?.v_n('paix') ?? 0;

/** Which guide runs next, and what other views ask about the running one. */
export class NewbieTask {
  /** Guides that wait until their system opens. */
  static clientTaskIds: number[] = [];
  /** The player has touched a button that leads to another scene. */
  static willChangeScene = false;
  /** The story row of the line that is being shown. */
  static newbieStoryId = 0;
  /** Whom guides have led without a break, since when, and when the last one was over. */
  private static led = { role: '', since: 0, until: 0 };

  /** A guide runs or could begin: other hints stay away. */
  static isHasTask(): boolean {
    return PBnewbie.must > 0 || PBnewbie.curId > 0 || (!NewbieTask.isBreak() && PBnewbie.many.some(canBegin));
  }

  static leadBegins(): void {
    const { now } = clock;
    const role = PBrole.getRid();
    const goesOn = role === NewbieTask.led.role && now - NewbieTask.led.until <= BREAK;
    if (!goesOn) NewbieTask.led = { role, since: now, until: now };
  }

  static leadEnds(): void {
    NewbieTask.led.until = clock.now;
  }

  private static isBreak(): boolean {
    const { role, since, until } = NewbieTask.led;
    return role === PBrole.getRid() && until - since > LONGEST_LEAD && clock.now - until < BREAK;
  }

  /** What the player has come to by himself isn't taught any more; the server hears of it. */
  static dropLearnt(): void {
    const { must, many, curId } = PBnewbie;
    for (const id of [must, ...many]) if (id !== curId && isLearnt(id, ownProgress)) PBnewbie.end(id);
  }

  static isYouliTask(): boolean {
    return PBnewbie.curId === NewbieTaskId.juqTaskId_youli;
  }

  static isCityWarGuide(): boolean {
    return PBnewbie.warState !== WarGuide.none && PBnewbie.warState !== WarGuide.over;
  }

  /** A war over a city on paper, for who wants to try it first. */
  static startMenpaiGuide(): void {
    UIOpen.JiangHuWarTestShow?.();
  }

  /** Roles that begin in the city have no guide who would lead on. */
  static isBattleToGuide(): boolean {
    NewbieTask.dropLearnt();
    return !VexGlobal.USE_NEW_CRTROLE && battleBackIds.includes(PBnewbie.must);
  }

  static fillClientTasks(): void {
    NewbieTask.clientTaskIds = TableMng.getTB('qiandzy')
      .aIds.map(Number)
      .filter((id) => systemOf(id) > 0 && !isOpen(id));
  }

  /** Takes in the guides of systems that have opened. */
  static checkClientGuide(): void {
    const opened = NewbieTask.clientTaskIds.filter(isOpen);
    NewbieTask.clientTaskIds = NewbieTask.clientTaskIds.filter((id) => !opened.includes(id));
    for (const id of opened) if (isNeeded(systemOf(id))) PBnewbie.addTask(id);
  }

  static checkPetGuide(pass: number): void {
    const [, stage] = TableMng.v_s('open', SysId.PET, 'testj').split('_').map(Number);
    if (pass !== stage || PBnewbie.many.includes(NewbieTaskId.juqTaskId_pet)) return;
    PBnewbie.addTask(NewbieTaskId.juqTaskId_pet);
    console.log('前端加入宠物新手指引任务');
  }

  /** The guide to run now; one that has waited is taken out of the queue. */
  static getCurrTaskId(): number {
    NewbieTask.dropLearnt();
    if (PBnewbie.must > 0) return PBnewbie.must;
    if (PBnewbie.curId > 0) return PBnewbie.curId;
    if (NewbieTask.isBreak()) return 0;
    const next = PBnewbie.many.filter(canBegin).sort((a, b) => priorityOf(a) - priorityOf(b))[0] ?? 0;
    PBnewbie.many = PBnewbie.many.filter((id) => id !== next);
    return next;
  }
}

const systemOf = (id: number): number => TableMng.v_n('qiandzy', id, 'gongnid');

const isOpen = (id: number): boolean => SysOpenMng.gInst().checkOpenSys(systemOf(id), false);

function isNeeded(sysId: number): boolean {
  if (sysId === SysId.EQUIP_INTENSIFY) return false;
  return sysId !== SysId.OPEN_ZHENWEI_5 || PBxiake.getZhenNum() < FORMATION;
}

/** Some guides need something in the player's hands; they wait for it. */
function canBegin(id: number): boolean {
  const protagonist = getTarvo();
  if (id === WEAR_MANUAL) return GongFaHelp.getNoDressList().length > 0;
  if (id === WEAR_WEAPON) return use('PBshenbing')?.shenbingList.some(({ gid }) => gid === '') ?? false;
  if (id === NewbieTaskId.claimTask) return PBtaskchapter.getMissions().some(isClaimable);
  if (id === NewbieTaskId.juqTaskId_tupo) return protagonist !== undefined && canJingmaiOne(protagonist);
  if (id === NewbieTaskId.nebieJuexTaskId) return protagonist !== undefined && canJuexingOne(protagonist);
  return true;
}

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    NewbieTask: typeof NewbieTask;
  }
}
provide('NewbieTask', NewbieTask);
