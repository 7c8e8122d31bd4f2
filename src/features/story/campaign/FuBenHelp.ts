import { ConstHelp } from '../../../core/data/ConstHelp';
import { provide, use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { Item } from '../../../proto';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { FuBenPlotHelp } from './FuBenPlotHelp';
import { FuBenMapHelp } from './map/FuBenMapHelp';
import { PBfuben } from './PBfuben';
import {
  ALL_PASSED,
  CHAPTER_PASSED,
  chapterOf,
  chooseWay,
  getAftBtlStoryData,
  getBattlePass,
  getSelSlotId,
  getStoryData,
  nextOf,
} from './progress';

/** The chapter that unlocks sweeping. */
const SWEEP_CHAPTER = 444;
/** The chapter mission that leads to the sweep button. */
const SWEEP_MISSION = 1030020;
const CHAPTERS_A_MAP = 100;
const GUIDED_CHAPTERS = { first: 5, last: 9 };
const HERO_REWARD = 'reward_xk';

export enum StageStatus {
  passed = 0,
  next = 1,
  locked = 2,
}

const stages = () => TableMng.getTB('trunk_event').aIds.map(Number);
const chapters = () => TableMng.getTB('trunk_chapter').aIds.map(Number);
const progress = () => PBfuben.msg_GC_3741;

/** What the player's progress in the campaign means. */
export class FuBenHelp {
  static readonly getBattlePass = getBattlePass;
  static readonly getStoryData = getStoryData;
  static readonly getAftBtlStoryData = getAftBtlStoryData;
  static readonly getSelSlotId = getSelSlotId;

  /** The size of the map that the stage view shows. */
  static mapWidth = 3600;
  static mapHeight = 2048;
  /** The chapter map has places for so many chapters, then it begins anew. */
  static readonly unitBatchNum = CHAPTERS_A_MAP;
  static unitPassByBat = 0;
  static canBattlePass = 0;
  static status_sd = false;
  static playAnimSD = false;
  static suzanruozy = false;
  static canSdRed = false;
  static canSdRedIsView = false;
  static preview_red = false;

  static resetData(): void {
    FuBenHelp.canSdRed = false;
    FuBenHelp.canSdRedIsView = false;
    FuBenHelp.suzanruozy = false;
    FuBenHelp.status_sd = false;
    FuBenHelp.playAnimSD = false;
    FuBenHelp.preview_red = false;
    FuBenHelp.unitPassByBat = 0;
  }

  // ---- progress ----

  /** The highest chapter whose every stage is passed. */
  static maxPassGkID(): number {
    const pass = progress()?.pass ?? 0;
    if (!pass) return 0;
    const next = nextOf(pass);
    return next && chapterOf(next) === chapterOf(pass) ? chapterOf(pass) - 1 : chapterOf(pass);
  }

  /** The highest chapter whose end the server knows. */
  static getMaxFinishPlot(): number {
    return progress()?.maxId ?? 0;
  }

  static getChapterId(stageId: number): number {
    return stageId ? chapterOf(stageId) : 0;
  }

  static isPassLevel(stageId: number): boolean {
    return (progress()?.pass ?? -1) >= stageId;
  }

  static getGKStatus(stageId: number): StageStatus {
    const pass = progress()?.pass ?? 0;
    const next = pass ? nextOf(pass) : stages()[0];
    if (stageId <= pass || next === 0) return StageStatus.passed;
    return stageId === next ? StageStatus.next : StageStatus.locked;
  }

  static getNowPass(): number {
    const now = progress();
    if (!now) return 0;
    return now.pass ? chapterOf(now.pass) : (chapters()[0] ?? 0);
  }

  static getDataByType(chapterId: number): number[] {
    return stages().filter((id) => chapterOf(id) === chapterId);
  }

  static getEventAndPossNum(chapterId: number): [passed: number, all: number] {
    const ids = FuBenHelp.getDataByType(chapterId);
    const pass = progress()?.pass ?? 0;
    return [ids.filter((id) => id <= pass).length, ids.length];
  }

  /** "2-3" for the third stage of the second chapter. */
  static getPassOrderStr(stageId: number): string {
    const chapterId = FuBenHelp.getChapterId(stageId);
    const chapter = chapters().indexOf(chapterId) + 1;
    const stage = FuBenHelp.getDataByType(chapterId).indexOf(stageId) + 1;
    return chapter && stage ? `${chapter}-${stage}` : '';
  }

  /** Where the finger stands that reminds of the campaign. */
  static getWeekGuideGKID(): number {
    const stage = getBattlePass();
    if (stage > 0) return chapterOf(stage);
    return FuBenHelp.maxPassGkID() + (FuBenPlotHelp.haveStoryPlay().length ? 0 : 1);
  }

  static weekGuideCond6(): boolean {
    if (NewbieTask.isHasTask() || use('NewbieMask')?.gInst().isCreate || !progress()) return false;
    const cleared = FuBenHelp.maxPassGkID();
    // After the last chapter there is nowhere to lead to.
    if (!chapters().includes(FuBenHelp.getWeekGuideGKID())) return false;
    return cleared >= GUIDED_CHAPTERS.first && cleared <= GUIDED_CHAPTERS.last;
  }

  // ---- rewards of chapters ----

  static getHaveRewardIds(): number[] {
    return chapters().filter((id) => TableMng.v_s('trunk_chapter', id, 'reward').length > 1);
  }

  static getRewardStatus(chapterId: number): boolean {
    return progress()?.rewards.includes(chapterId) ?? false;
  }

  static isgetViewReward(id: number): boolean {
    return progress()?.ygRew.includes(id) ?? false;
  }

  /** 0 when something can be claimed, else the next chapter with a reward, or -1. */
  static canGetRewardCount(): number {
    const cleared = FuBenHelp.maxPassGkID();
    const ids = FuBenHelp.getHaveRewardIds();
    if (ids.some((id) => id <= cleared && !FuBenHelp.getRewardStatus(id))) return 0;
    return ids.find((id) => id > cleared) ?? -1;
  }

  static getPassHaveRewardNum(chapterId: number): number {
    return FuBenHelp.getHaveRewardIds().filter((id) => id <= chapterId).length;
  }

  /** The first thing of the next reward. */
  static getRewardShow(): Item | undefined {
    const cleared = FuBenHelp.maxPassGkID();
    const next = FuBenHelp.getHaveRewardIds().find((id) => id > cleared || !FuBenHelp.getRewardStatus(id));
    const reward = next === undefined ? '' : TableMng.v_s('trunk_chapter', next, 'reward');
    return reward ? use('ItemHelp')?.randAndSurely(reward)[0] : undefined;
  }

  static openRewardUI(): void {
    const last = chapters().findLast((id) => TableMng.v_n('trunk_chapter', id, HERO_REWARD) > 0);
    if (last !== undefined && FuBenHelp.getRewardStatus(last)) UIOpen.FuBenProListShow?.();
    else UIOpen.FuBenRewardShow?.();
  }

  /** Story missions: all, finished, claimed. */
  static getMissInfo(): [all: number, finished: number, received: number] {
    const missions = progress()?.missions ?? [];
    const count = (done: 'finish' | 'receive') => missions.filter((mission) => mission[done]).length;
    return [TableMng.getTB('fubenjqsj').idCount, count('finish'), count('receive')];
  }

  // ---- stories and maps ----

  static getSelMapId(chapterId: number | string): number {
    const maps = TableMng.v_s('trunk_chapter', chapterId, 'mapid');
    return Number(chooseWay(maps, PBfuben.selResultMap === Number(chapterId)));
  }

  // ---- sweeping ----

  static checkSaodangBtn(silent: boolean): void {
    const wasOpen = FuBenHelp.status_sd;
    FuBenHelp.status_sd = FuBenHelp.maxPassGkID() >= ConstHelp.getConstNumber(SWEEP_CHAPTER);
    if (silent || wasOpen || !FuBenHelp.status_sd) return;
    FuBenHelp.playAnimSD = true;
    UIOpen.ReachTargetShow?.('FuBenSDOpenShow');
  }

  /** Asks before the counters of a sweep are bought back; false when they can't be any more. */
  static huafeiybCz(id: number, cost: number, left: number): boolean {
    if (left <= 0) {
      say(Lang.v('fuben', 'chongzcsyw'));
      return false;
    }
    ask(PBfuben, GameUtil.format(Lang.v('fuben', 'chongzfb'), cost, left), () => PBfuben.sdcz(id));
    return true;
  }

  /** Before the chapter mission leads here: the view points at the sweep button. */
  static checkSzRZY(missionId: number): void {
    FuBenHelp.suzanruozy = missionId === SWEEP_MISSION;
  }

  // ---- moving on ----

  static culaPassBat(): void {
    const before = Math.max(0, PBfuben.passChap - 1);
    FuBenHelp.unitPassByBat = before - (before % CHAPTERS_A_MAP);
  }

  /** Whether a new player goes straight into the campaign. */
  static checkAutoEnterFb(): boolean {
    const now = progress();
    const [first = 0] = chapters();
    if (!now || now.maxId >= first || PBfuben.passChap !== first) return false;
    const next = now.pass ? nextOf(now.pass) : 0;
    if (now.pass && !next) return false;
    const goesOn =
      !now.pass || chapterOf(next) === first || TableMng.v_s('trunk_event', now.pass, 'juqinghou').length > 0;
    return goesOn && FuBenPlotHelp.haveStoryPlay().length > 0;
  }

  /** Whether the player left in the middle of a scene, which then goes on. */
  static isInScene(): boolean {
    return FuBenPlotHelp.haveStoryPlay().some(({ isHalfSeen }) => isHalfSeen);
  }

  /** Moves on to the next chapter, or tells the server that this one is over. The map then waits for the answer. */
  static caluNewCanBattle(fromMap: boolean): void {
    const stage = getBattlePass();
    const now = progress();
    if (stage > 0 || !now) return;
    if (stage === CHAPTER_PASSED && now.maxId >= PBfuben.passChap) {
      PBfuben.passChap = chapterOf(now.pass) + 1;
      FuBenHelp.culaPassBat();
      return;
    }
    if (stage === ALL_PASSED) {
      PBfuben.passChap = chapterOf(now.pass);
      FuBenHelp.culaPassBat();
    }
    if (now.maxId >= PBfuben.passChap || FuBenPlotHelp.haveStoryPlay().length > 0) return;
    FuBenMapHelp.correctionPassEnd ||= fromMap;
    PBfuben.plotEnd(PBfuben.passChap);
    FuBenMapHelp.sendUnCorr4292 = true;
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    FuBenHelp: typeof FuBenHelp;
  }
}
provide('FuBenHelp', FuBenHelp);
