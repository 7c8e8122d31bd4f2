import { ResRelease } from '../../core/data/ResRelease';
import { EventMng } from '../../core/data/registry/EventMng';
import { provide, use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { Store } from '../../core/data/Store';
import { TableMng } from '../../core/data/TableMng';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { SceneMng } from '../../framework/SceneMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { activeListWar } from '../../kits/wars/ListWar';
import type {
  GC_1801,
  GC_1803,
  GC_1804,
  GC_1805,
  GC_1806,
  GC_1807,
  GC_1820,
  GC_1821,
  GC_1822,
  GC_1826,
  GC_1827,
} from '../../proto';
import { BattleFlowMng } from './BattleFlowMng';
import { FightType } from './FightType';
import { BattleMng } from './fight/BattleMng';

/** Kinds of rewards in a list war: kept for the end of the fight, or shown at once. */
const WAR_REWARD = 1;
const SOLO_REWARD = 2;
const REWARD_NOW = 3;

/** Takes the fights that the server has computed, and leads each to where it is played. */
export const PBbattle = new (class PBbattle extends Store {
  /** The list war on the screen: its system and its city. */
  curFunId = 0;
  curCityId = 0;
  /** The player's line-up stands in the queue of the list war. */
  isInBattle = false;
  /** Server times from which on the player can challenge and call again. */
  soloCd = 0;
  callCd = 0;
  /** Who stands in the queues. */
  queues: GC_1803 | null = null;
  /** What was won, until the fight on the screen has ended. */
  warReward = '';
  soloReward = '';
  /** News of reinforcements that nobody has shown yet. */
  yuanContentList: string[] = [];

  /** One fight plays at a time; what fits nowhere is dropped. */
  NDGC_1801(record: GC_1801): void {
    const { warType } = record;
    const fight = BattleMng.gInst();
    const isListWar = FightType.isListWarRunning();
    if (FightType.isSolo(warType) && !isListWar) {
      console.log('不在江湖战中不单挑');
      return;
    }
    if (isListWar) {
      if (FightType.isListWarType(warType)) use('ListWarMng')?.gInst().setFightData(record);
      return;
    }
    if (FightType.isTower(fight.record.fightType)) {
      const isInScene = SceneMng.gInst().activityScene?.configureName === 'BattleScene';
      if (FightType.isTower(warType) && isInScene) BattleFlowMng.gInst().toNextWar(record);
      return;
    }
    if (fight.isFighting || FightType.isListWarType(warType)) return;
    ResRelease.releaseByFight();
    fight.initData(record);
    SceneMng.OpenBattleScene();
  }

  /** A result without a replay waits until the fight on the screen has ended. */
  NDGC_1806(record: GC_1806): void {
    if (BattleMng.gInst().isFighting) {
      EventMng.instance.once(EventMng.BattleEnd, this, () => this.NDGC_1806(record));
      return;
    }
    BattleMng.gInst().initDataJustResult(record);
    if (!record.result) return;
    if (record.result.win) UIOpen.BattleResultVictoryShow?.();
    else UIOpen.BattleResultFailShow?.();
  }

  /** A fight of several waves may follow another in the open scene. */
  NDGC_1807(record: GC_1807): void {
    if (FightType.isListWarRunning()) return;
    ResRelease.releaseByFight();
    const isInScene = SceneMng.gInst().isInBattle();
    const isUnderOther = !isInScene && BattleMng.gInst().isFighting;
    if (isInScene) UILayerMng.gInst().removeAll(true);
    BattleMng.gInst().initDataMult(record);
    if (isInScene) BattleFlowMng.gInst().replay();
    else if (!isUnderOther) SceneMng.OpenBattleScene();
  }

  // ---- list wars ----

  /** How long the queues are, and who stands there. */
  NDGC_1803(message: GC_1803): void {
    const war = activeListWar();
    if (!war) return;
    this.queues = message;
    war.queue.lengths = message.scene;
    EventMng.instance.event(EventMng.BattleListInfo);
  }

  NDGC_1804({ soloCd }: GC_1804): void {
    this.soloCd = ServerTime.after(soloCd);
    EventMng.instance.event(EventMng.ListwarSoloTime);
  }

  NDGC_1805({ type, itemStr }: GC_1805): void {
    if (type === WAR_REWARD) this.warReward = itemStr;
    else if (type === SOLO_REWARD) this.soloReward = itemStr;
    else if (type === REWARD_NOW) use('ListWarMng')?.flyReward(itemStr);
  }

  NDGC_1820(message: GC_1820): void {
    if (!this.isHere(message)) return;
    this.setInBattle(true);
    say(Lang.v('fight', 'inbattlesuc'));
  }

  /** A reinforcement was called. */
  NDGC_1821({ type, yuanjun }: GC_1821): void {
    if (!BattleFlowMng.gInst().battleView) return;
    const help = use('PBjianghuwar')?.yuanjunList.find((one) => one.type === type);
    if (type > 0 && yuanjun && help) {
      help.lastCnt = Math.max(0, yuanjun.lastCnt);
      help.lastFreeCnt = Math.max(0, yuanjun.lastFreeCnt);
    }
    EventMng.instance.event(EventMng.AidStatus);
    EventMng.instance.event(EventMng.AidSucFly);
  }

  NDGC_1822(message: GC_1822): void {
    if (this.isHere(message)) this.setInBattle(false);
  }

  /** The list war is over for this player. */
  NDGC_1825(): void {
    this.yuanContentList = [];
    this.clearFightInfo();
    BattleFlowMng.gInst().end();
  }

  /** A siege machine was used. */
  NDGC_1826({ type }: GC_1826): void {
    const machine = use('PBjianghuwar')?.qixieList.find((one) => one.type === type);
    if (machine) {
      machine.num = Math.max(0, machine.num - 1);
      machine.cd = Math.floor(ServerTime.GetServerTime() / 1000) + TableMng.v_n('s2_machine', type, 'cd');
    }
    EventMng.instance.event(EventMng.MachineStatus);
  }

  NDGC_1827({ content }: GC_1827): void {
    this.yuanContentList.push(content);
    EventMng.instance.event(EventMng.AidSucFly);
  }

  clearFightInfo(): void {
    use('ListWarMng')?.gInst().clear();
    this.soloCd = 0;
    this.callCd = 0;
    this.queues = null;
    this.isInBattle = false;
    this.warReward = '';
    this.soloReward = '';
    this.curFunId = 0;
    this.curCityId = 0;
  }

  /** What the place says when the player comes there. */
  setWarStatus(isInBattle: boolean, soloSeconds: number, callSeconds: number): void {
    this.soloCd = ServerTime.after(soloSeconds);
    this.callCd = ServerTime.after(callSeconds);
    this.setInBattle(isInBattle);
  }

  override clear(): void {
    this.yuanContentList = [];
    this.clearFightInfo();
  }

  private isHere({ openId, cityId }: { openId: number; cityId: number }): boolean {
    return openId === this.curFunId && cityId === this.curCityId;
  }

  setInBattle(isInBattle: boolean): void {
    this.isInBattle = isInBattle;
    EventMng.instance.event(EventMng.InBattleStatus);
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBbattle: typeof PBbattle;
  }
}
provide('PBbattle', PBbattle);
