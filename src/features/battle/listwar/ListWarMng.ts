import { EventMng } from '../../../core/data/registry/EventMng';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { request, requestEach } from '../../../core/net/request';
import { ListWarStep } from '../../../defs/GameEnum';
import { clock } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { activeListWar, type ListWar, type WarStep } from '../../../kits/wars/ListWar';
import { create, type GC_1801, type WAR_INIT } from '../../../proto';
import { EntranceType } from '../../../state/battle/battleTypes';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { BattleFlowMng } from '../BattleFlowMng';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';
import { PBbattle } from '../PBbattle';
import { BattleEntranceMng } from '../unit/BattleEntranceMng';
import { ListWarBar } from './ListWarBar';
import { ListWarHead } from './ListWarHead';
import { WarBanner } from './WarBanner';

/** People need so long to run off the field. */
const RUN_OUT = 1200;
/** News come one in a frame, often two in a row, and take a good part of it: so many frames later the rest follows. */
const AFTER_NEWS = 3;
/** Heads and buttons follow a new step in the frames before. */
const AFTER_HEADS = 4;

// Each of these may cost something.
const join = request(1820, 'openId', 'cityId', 'isAtk');
const callAid = request(1821, 'openId', 'cityId', 'type');
const challenge = request(1804, 'openId', 'cityId');
const useMachine = request(1826, 'openId', 'cityId', 'type');
const leaveQueue = requestEach(1822, 'openId', 'cityId');
const watchQueues = requestEach(1823, 'openId', 'cityId', 'isAtk');
const endWatch = requestEach(1824, 'openId', 'cityId');
const leaveWar = requestEach(1825, 'openId', 'cityId');

/** Shows the war over a place as its store has it, and sends what the player does there. */
export class ListWarMng {
  private static inst: ListWarMng | null = null;
  private lastStepStatus: ListWarStep | null = null;
  private head: ListWarHead | null = null;
  private bar: ListWarBar | null = null;
  private queueWatchers = 0;

  static gInst(): ListWarMng {
    ListWarMng.inst ??= new ListWarMng();
    return ListWarMng.inst;
  }

  // ---- the scene ----

  /** The battle scene has come. */
  begin(): void {
    const war = activeListWar();
    const view = BattleFlowMng.gInst().battleView;
    if (!war || !view) return;
    view.setUIVis(true);
    view.buildListWar(false);
    this.emptyField(war);
    this.initView();
    this.dealBeginData();
  }

  /** Heads and buttons are those of the war. */
  initView(): void {
    const war = activeListWar();
    const view = BattleFlowMng.gInst().battleView;
    if (!war || !view) return;
    this.removeView();
    PBbattle.curFunId = war.system();
    PBbattle.curCityId = war.place() ?? 0;
    this.head = new ListWarHead(war, view.ui.sprTop, view);
    this.bar = new ListWarBar(war, this, view.ui.sprWar, view);
    this.head.show();
    this.bar.show();
    this.reqFightListData();
  }

  /** Somebody has come to a place, or it tells anew how things stand there. */
  showPlace(isNew: boolean): void {
    if (SceneMng.gInst().activityScene?.configureName !== 'BattleScene') SceneMng.OpenBattleScene();
    else if (isNew) BattleFlowMng.gInst().replay();
    else {
      EventMng.instance.event(EventMng.BattleListInfo);
      if (activeListWar()?.queue.waiting) this.dealSoon();
    }
  }

  dealBeginData(): void {
    this.lastStepStatus = null;
    this.dealData();
  }

  removeView(): void {
    this.head?.dispose();
    this.bar?.dispose();
    this.head = this.bar = null;
  }

  clear(): void {
    this.removeView();
    this.lastStepStatus = null;
    this.queueWatchers = 0;
    activeListWar()?.clear();
  }

  // ---- what the place shows ----

  /** Shows the first step that applies. A challenge is seen to its end first. */
  dealData(): void {
    // Dealt with again soon, the same step would begin anew.
    clock.clear(this, this.dealData);
    const war = activeListWar();
    if (!war || !BattleFlowMng.gInst().battleScene || this.isSolo()) return;
    const step = war.steps.find((one) => applies(war, one));
    if (step) this.showStep(war, step);
  }

  private dealSoon(): void {
    clock.afterFrames(AFTER_NEWS, this, this.dealData, undefined, true);
  }

  setFightData(record: GC_1801): void {
    const war = activeListWar();
    if (!war) return;
    if (!FightType.isSolo(record.warType)) {
      war.queue.show({ fight: record });
      this.dealSoon();
      return;
    }
    this.play(record, EntranceType.RUN);
    EventMng.instance.event(EventMng.FIGHT_TYPE_CHANGE);
  }

  /** The result of a challenge has closed. */
  backToFight(): void {
    const war = activeListWar();
    if (war) this.emptyField(war);
    ListWarMng.flySoloReward();
    // Whoever fights meanwhile stands there already.
    this.lastStepStatus = ListWarStep.WAIT;
    this.dealData();
    EventMng.instance.event(EventMng.FIGHT_TYPE_CHANGE);
  }

  /** The last step of a queued fight was seen: the losers fall, and the scene waits for what comes. */
  fightEnded(): void {
    const { fight } = BattleMng.gInst();
    fight.playWin();
    // Building and painting each of them takes a good part of two frames.
    clock.afterFrames(1, this, fight.run.guard(this.playWinStatus));
    clock.afterFrames(AFTER_HEADS, this, fight.run.guard(ListWarMng.flyWarReward));
  }

  playWinStatus(): void {
    WarBanner.show();
  }

  private isSolo(): boolean {
    const fight = BattleMng.gInst();
    return fight.isFighting && FightType.isSolo(fight.record.fightType);
  }

  private emptyField(war: ListWar<unknown>): void {
    BattleMng.gInst().reset(war.map?.());
    BattleFlowMng.gInst().enter();
  }

  private showStep(war: ListWar<unknown>, step: WarStep): void {
    const { waiting, result } = war.queue;
    if (step === 'peace') {
      WarBanner.show();
      this.tell(ListWarStep.PEACE);
      if (war.invites?.()) EventMng.instance.event(EventMng.GuideInbattle);
    } else if (step === 'waiting' && waiting) {
      this.lineUp(war, waiting);
    } else if (step === 'fight') {
      this.nextFight(war);
    } else {
      BattleMng.gInst().fight.buExit(true, true);
      this.tell(ListWarStep.RESULT);
      clock.afterFrames(AFTER_HEADS, this, () => activeListWar() === war && war.settle?.(result));
    }
  }

  /** Two line-ups stand before each other until it begins. */
  private lineUp(war: ListWar<unknown>, initdata: WAR_INIT): void {
    BattleMng.gInst().initData(create('GC_1801', { initdata, mapid: war.map?.() }));
    BattleFlowMng.gInst().enter();
    const { RUN } = EntranceType;
    const entered = () => console.log('城战初始入场完成');
    const { attack, defense } = initdata;
    const { fight } = BattleMng.gInst();
    BattleEntranceMng.deal(fight, attack, defense, entered, RUN, RUN, false);
    clock.afterFrames(AFTER_HEADS, this, fight.run.guard(WarBanner.show));
    this.tell(ListWarStep.WAIT);
  }

  private nextFight(war: ListWar<unknown>): void {
    clock.afterFrames(AFTER_HEADS, this, ListWarMng.flyWarReward);
    const { fight } = BattleMng.gInst();
    const play = () => {
      const record = war.queue.fight;
      if (record) this.play(record, war.change === 'cut' ? null : this.entrance());
    };
    if (this.lastStepStatus !== ListWarStep.FIGHT || war.change === 'cut') {
      play();
      return;
    }
    fight.buExit(true, true);
    fight.run.once(RUN_OUT, play);
  }

  private entrance(): EntranceType {
    return this.lastStepStatus === ListWarStep.WAIT ? EntranceType.NO_EFF : EntranceType.RUN;
  }

  /** Without an entrance people come as the kind of fight says. */
  private play(data: GC_1801, entrance: EntranceType | null): void {
    const flow = BattleFlowMng.gInst();
    BattleMng.gInst().initData(data, entrance === EntranceType.NO_EFF);
    flow.enter();
    const { record } = BattleMng.gInst();
    const way = record.pastStep >= 0 ? EntranceType.NO_EFF : (entrance ?? record.entrance);
    flow.initBu(way, way);
    this.tell(ListWarStep.FIGHT);
  }

  private tell(step: ListWarStep): void {
    this.lastStepStatus = step;
    EventMng.instance.event(EventMng.ListWarStep, step);
  }

  get isFought(): boolean {
    return this.lastStepStatus === ListWarStep.FIGHT || this.lastStepStatus === ListWarStep.RESULT;
  }

  // ---- rewards ----

  static flyWarReward(): void {
    const { warReward } = PBbattle;
    PBbattle.warReward = '';
    ListWarMng.flyReward(warReward);
  }

  static flySoloReward(): void {
    const { soloReward } = PBbattle;
    PBbattle.soloReward = '';
    ListWarMng.flyReward(soloReward);
  }

  /** "type_id_count", joined by ",". */
  static flyReward(items: string): void {
    if (items) UIOpen.GoodsFlyOneShowAll?.(ItemCreateHelp.itemsIn(items));
  }

  // ---- requests ----

  inBattle(isAtk: boolean): void {
    join(PBbattle.curFunId, PBbattle.curCityId, isAtk);
  }

  /** Without a type the common help comes. */
  onAid(type = 0): void {
    callAid(PBbattle.curFunId, PBbattle.curCityId, type);
  }

  onOutBattle(): void {
    leaveQueue(PBbattle.curFunId, PBbattle.curCityId);
  }

  /** The player is back after a break, and still looks at a war. */
  resume(): void {
    activeListWar()?.ask?.();
    if (this.queueWatchers > 0) watchQueues(PBbattle.curFunId, PBbattle.curCityId, false);
  }

  /** From now on the server tells who stands in the queues, until nobody wants to know any more. */
  reqFightListData(): void {
    this.queueWatchers++;
    watchQueues(PBbattle.curFunId, PBbattle.curCityId, false);
  }

  reqCloseList(): void {
    this.queueWatchers = Math.max(0, this.queueWatchers - 1);
    if (this.queueWatchers === 0) endWatch(PBbattle.curFunId, PBbattle.curCityId);
  }

  onClose(): void {
    leaveWar(PBbattle.curFunId, PBbattle.curCityId);
  }

  onSolo(): void {
    challenge(PBbattle.curFunId, PBbattle.curCityId);
  }

  useMachine(type: number): void {
    useMachine(PBbattle.curFunId, PBbattle.curCityId, type);
  }
}

function applies({ queue }: ListWar<unknown>, step: WarStep): boolean {
  // Nobody attacks.
  if (step === 'peace') return queue.lengths?.atkNum === 0 && queue.result === null;
  return queue[step] !== null;
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    ListWarMng: typeof ListWarMng;
  }
}
provide('ListWarMng', ListWarMng);
