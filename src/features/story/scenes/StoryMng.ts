import { EventMng } from '../../../core/data/registry/EventMng';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { DadianStep } from '../../../core/host/DadianStep';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { StoryConst } from '../../../defs/StoryConst';
import { SysId } from '../../../defs/SysId';
import { clock, type Node, type Point, type Rect } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { StoryLayerType } from '../../../framework/UIType';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { ActionName } from '../../../gfx/model/ActionName';
import { EventPlayer } from './EventPlayer';
import { PlotSaveMng } from './PlotSaveMng';
import { parsePoint } from './parsePoint';
import type { StoryEvent } from './StoryEvent';
import type { StoryGroup } from './StoryGroup';
import { StoryGroupHelp } from './StoryGroupHelp';
import type { StoryHost } from './StoryHost';
import type { StoryNpc } from './StoryNpc';
import { modelUrl, StoryNpcs } from './StoryNpcs';
import { StoryType } from './StoryType';
import { storyKinds } from './storyKinds';
import { getNPCTBName, getStoryTBName } from './storyTables';

const MAIN_CITY = -1;
const SEEN = 2;
/** Nobody else stands so near. */
const ROOM = 50;
/** People have whole numbers for their depths. */
const BETWEEN = 0.5;

/** The battlefield, when a story plays inside a fight. */
export interface StoryField {
  readonly battlescene: Node;
  readonly unitLayer: Node;
  readonly bubbleSp: Node;
}

/**
 * Plays stories: the rows of a slot one after another, those that belong together at once. The host view learns by
 * `StoryEventCall` what it has to do.
 *
 *     stories.saveStoryData(StoryGroupHelp.getStoryData('1001,1002', SysId.FUBEN));
 *     view.saveStoryLayer(new Map([[StoryLayerType.MapBg, map], [StoryLayerType.NpcCtr, people]]));
 *     const slot = stories.getWantPlaySlot();
 *     if (slot) stories.start(slot, view);
 */
export class StoryMng extends EventPlayer<StoryEvent> {
  private static inst: StoryMng | null = null;

  /** The player wants to skip what is left. */
  jumpTag = false;
  /** The story stands still while somebody lays it out. */
  editedMod = false;
  uiLayer: StoryHost | null = null;
  /** The system in which the slot plays, and the one whose tables hold it. */
  sysType = 0;
  funcIDForTb = 0;

  private wantPlay: StoryGroup[] = [];
  private wantPlayIndex = 0;
  private beforeBattle = true;
  /** Off while the player itself closes the views, among them its host. */
  private canClearData = true;
  private isHandingOver = false;
  private timerId = 0;
  private field: StoryField | null = null;
  private battleCB: (() => void) | null = null;
  private readonly people = new StoryNpcs();
  /** A fight's story has its own: the others wait below the fight, and are there again after a defeat. */
  private readonly peopleOfFight = new StoryNpcs();
  private readonly ctrolDelEff = new Map<string, EffectSprite>();

  static gInst(): StoryMng {
    StoryMng.inst ??= new StoryMng();
    return StoryMng.inst;
  }

  static getStoryTBName(): string {
    return getStoryTBName(StoryMng.gInst().funcIDForTb);
  }

  static getNPCTBName(): string {
    return getNPCTBName(StoryMng.gInst().funcIDForTb);
  }

  /** The host's node for a layer; events without one do nothing that can be seen. */
  static GetStoryLayer(key: StoryLayerType): Node | null {
    const host = StoryMng.gInst().uiLayer;
    if (!host) return null;
    const layer = key === StoryLayerType.UIScene ? host.scene : host.storyCtrLv.get(key);
    if (layer && !layer.destroyed) return layer;
    console.log('!uilayer||!spr_ret||spr_ret.destroyed', !layer, layer?.destroyed);
    return null;
  }

  // ---- the list of slots ----

  saveStoryData(groups: readonly StoryGroup[]): void {
    this.wantPlay = [...groups];
    this.wantPlayIndex = 0;
  }

  getWantPlaySlot(): StoryGroup | null {
    const slot = this.wantPlay[this.wantPlayIndex];
    if (!slot) this.wantPlay = [];
    return slot ?? null;
  }

  /** Where a story stands that goes on where it was left; nothing while it hasn't changed the ground. */
  get reachedGround(): string | undefined {
    return this.wantPlay.flatMap(({ seenGrounds }) => seenGrounds).at(-1);
  }

  /** The models of those who stand there then. */
  get reachedModels(): string[] {
    const seen = this.wantPlay.flatMap(({ seenPeople, funcIDForTb }) =>
      seenPeople.map((key) => modelUrl(key, funcIDForTb, ActionName.stand)),
    );
    const role = modelUrl(StoryConst.player, SysId.FUBEN, ActionName.stand);
    return seen.length > 0 ? [...new Set([role, ...seen])].filter(Boolean) : [];
  }

  noSlotData(): boolean {
    return this.getWantPlaySlot() === null;
  }

  /** Slots that the player has chosen play right after the present one. */
  addNewPlot(slots: string): void {
    const groups = StoryGroupHelp.getStoryData(slots, SysId.FUBEN, true, true);
    this.wantPlay.splice(this.wantPlayIndex + 1, 0, ...groups);
  }

  // ---- starting and ending ----

  start(group: StoryGroup, host: StoryHost): void {
    this.dispose();
    this.take(group, host);
    this._start(group);
  }

  /** Plays a story in the middle of a fight, with the fighters as its characters. */
  battleStory(plotId: number, field: StoryField, ended: () => void): void {
    this.endBattleStory();
    const groups = StoryGroupHelp.getStoryData(String(plotId), SysId.FUBEN, false, true);
    const host = SceneMng.gInst().activityScene?.uiLayer;
    const [first] = groups;
    if (!first || !host) {
      ended();
      return;
    }
    this.saveStoryData(groups);
    host.saveStoryLayer(
      new Map([
        [StoryLayerType.MapBg, field.battlescene],
        [StoryLayerType.NpcCtr, field.unitLayer],
      ]),
    );
    this.field = field;
    this.battleCB = ended;
    this.take(first, host);
    this._start(first);
  }

  dispose(): void {
    this.endBattleStory();
    this.people.clear();
  }

  private endBattleStory(): void {
    this.endTelling();
    this.peopleOfFight.clear();
  }

  /** Nothing is told any more; people stay where they stand until the next story begins or the host closes. */
  endTelling(): void {
    this.jumpTag = false;
    this.editedMod = false;
    this.beforeBattle = true;
    TimerMgr.RemoveTimer(this.timerId);
    this.clearEvents();
    this.npcs.sort(true);
    this.ctrolDelEff.clear();
    this.uiLayer = null;
    this.battleCB = null;
    this.field = null;
  }

  /** The host closes: the story is over, unless it goes on elsewhere. */
  clearAndDispose(): void {
    if (this.canClearData) this.wantPlay = [];
    this.dispose();
  }

  /** What was left of it isn't told outside the fight. */
  disposeEndBattlePlot(): void {
    if (!this.field) return;
    this.wantPlay = [];
    this.endBattleStory();
  }

  // ---- asking ----

  private get npcs(): StoryNpcs {
    return this.field ? this.peopleOfFight : this.people;
  }

  isBeforeBattle(): boolean {
    return this.beforeBattle;
  }

  /** Whether a picture on black is still to come; the host then begins without its title. */
  haveEvent22(): boolean {
    return [...this.eventBaseRun, ...this.eventAll].some(({ eventType }) => eventType === StoryType.noname22);
  }

  GetDictNpc(): ReadonlyMap<string, StoryNpc> {
    return this.npcs.byKey;
  }

  // ---- moving on from outside ----

  /** A view that held the story has closed. One that a fight has closed unseen comes again after it. */
  playNextGroupByExt(): void {
    if (this.isInterrupted) {
      for (const event of this.eventBaseRun) event.beginAgain();
      return;
    }
    this.finishEvents();
    this.playOnePart = true;
    this.loopTimer();
  }

  clickJumpPlot(): void {
    this.jumpTag = true;
    for (const event of this.eventBaseRun) {
      DadianStep.sendStepByPlot(Number(event.tbid));
      event.clickJump();
    }
  }

  // ---- for the events ----

  GetNpc(key: string): StoryNpc | null {
    return this.npcs.get(key);
  }

  GetOrCreateNewNpc(key: string, layer: Node, position: Point | null = null): StoryNpc | null {
    const isFighter = key === StoryConst.player || TableMng.v_n(StoryMng.getNPCTBName(), key, 'type') > 0;
    if (this.field && isFighter) return this.npcs.getFighter(key, this.field.bubbleSp);
    const isUnderMap = key !== StoryConst.player && TableMng.v_n(StoryMng.getNPCTBName(), key, 'cj') > 0;
    const under = isUnderMap ? this.uiLayer?.storyCtrLv.get(StoryLayerType.UnderMapBg) : null;
    return this.npcs.getOrCreate(key, this.funcIDForTb, under ?? layer, position);
  }

  DeleteNpc(key: string): void {
    this.npcs.delete(key);
  }

  DeleteAllNpcNotPlay(): void {
    for (const key of [...this.npcs.byKey.keys()]) if (key !== StoryConst.player) this.npcs.delete(key);
  }

  /** The people of the old map stay behind, but for those who stand in the same place of the next one. */
  leavePeople(): void {
    const others = this.eventAll.findIndex(({ eventType }) => eventType !== StoryType.juese_yddr);
    const next = others < 0 ? this.eventAll : this.eventAll.slice(0, others);
    const stay = next.map(({ arr_content: [key = '', point = ''] }) => this.standsAt(key, parsePoint(point)) && key);
    for (const key of [...this.npcs.byKey.keys()]) {
      if (key !== StoryConst.player && !stay.includes(key)) this.npcs.delete(key);
    }
  }

  /** The player's own hero has taken another form. */
  renewPlayer(): void {
    const before = this.people.get(StoryConst.player);
    const layer = before?.GetParent()?.parent;
    if (!before || !layer) return;
    const way = before.actionUnit?.way ?? 0;
    const place = before.getPos();
    this.people.delete(StoryConst.player);
    this.people.getOrCreate(StoryConst.player, this.funcIDForTb, layer, place).actionUnit?.setWay(way);
  }

  standsAt(key: string, { x, y }: Point): boolean {
    const place = this.npcs.get(key)?.getPos();
    return place?.x === x && place.y === y;
  }

  /** The enemy who has been fought leaves. */
  DeleteBattleNpc(): void {
    const fight = this.eventBaseRun.find(({ eventType }) => eventType === StoryType.tofight);
    if (fight) this.npcs.delete(fight.content);
  }

  /**
   * Somebody from outside the story stands there now, instead of whoever has played him or stood there; no name is
   * half hidden by the sign over him. Answers his depth among the others.
   */
  makeRoom(model: number, { x, y }: Point, sign: Rect): number {
    for (const [key, npc] of [...this.npcs.byKey]) {
      const place = npc.getPos();
      const isThere = Math.hypot(place.x - x, place.y - y) < ROOM;
      if (npc.moxingId === model || isThere) this.npcs.delete(key);
    }
    this.npcs.sort(true, [sign]);
    return [...this.npcs.byKey.values()].filter((npc) => npc.getPos().y <= y).length + BETWEEN;
  }

  /** Loads the model of a character for an action. */
  preloadNpcRes(key: string, action: string): void {
    if (!this.field) this.npcs.preload(key, this.funcIDForTb, action);
  }

  addCtrlEff(id: string, effect: EffectSprite): void {
    this.ctrolDelEff.set(id, effect);
  }

  deleteCtrlEff(id: string): void {
    this.ctrolDelEff.get(id)?.dispose();
    this.ctrolDelEff.delete(id);
  }

  // ---- playing ----

  private take({ funcId, funcIDForTb, beforeBtl }: StoryGroup, host: StoryHost): void {
    this.sysType = funcId;
    this.funcIDForTb = funcIDForTb;
    this.beforeBattle = beforeBtl;
    this.uiLayer = host;
  }

  private _start(group: StoryGroup): void {
    TimerMgr.RemoveTimer(this.timerId);
    this.eventAll = group.storyIds.flatMap((id) => this.createEvent(group, id) ?? []);
    console.log('剧情组=>', group.slotId, group.saveJuqingId, group.storyIds.join(','));
    if (group.quickPlay && this.quickPlay()) return;
    this.timerId = TimerMgr.AddTimer(1, -1, this, this.loopTimer);
    this.callNext();
  }

  private createEvent(group: StoryGroup, id: string): StoryEvent | null {
    const table = StoryMng.getStoryTBName();
    const Kind = storyKinds.get(TableMng.v_n(table, id, 'type'));
    if (!Kind) return null;
    const event = new Kind();
    if (group.quickPlay && Number(id) <= group.saveJuqingId) event.playPro = SEEN;
    event.init(id, table);
    return event;
  }

  private loopTimer(): void {
    if (!this.uiLayer || this.editedMod || this.isInterrupted) return;
    if (this.playOnePart) {
      const last = this.eventBaseRun.at(-1);
      if (last) PlotSaveMng.gInst().savePlyID(this.funcIDForTb, Number(last.lastId));
      this.callNext();
    }
    for (const event of [...this.eventBaseRun]) event.run(clock.now);
    this.npcs.sort();
  }

  protected override get isInterrupted(): boolean {
    return !this.field && super.isInterrupted;
  }

  private callNext(): void {
    this.endGroup();
    if (this.eventAll.length === 0) this.playEndOneSlot();
    else if (this.jumpTag) {
      this.jumpTag = false;
      this.culaJump();
    } else this.startGroup();
  }

  /** Rows with the same combination play together; rows that wait for something play alone. */
  protected override playTogether(first: StoryEvent, event: StoryEvent): boolean {
    const playsAlone = ({ stop, eventType }: StoryEvent) => stop || eventType === StoryType.lockcamera;
    return !playsAlone(first) && !playsAlone(event) && event.combination === first.combination;
  }

  // ---- replaying and skipping ----

  /** Brings about what seen events have left behind, up to the next fight. Answers whether that was the whole slot. */
  private quickPlay(): boolean {
    const fight = this.eventAll.findIndex(({ eventType }) => eventType === StoryType.tofight);
    const reach = fight < 0 ? this.eventAll : this.eventAll.slice(0, fight);
    const end = reach.findLastIndex(({ playPro }) => playPro === SEEN) + 1;
    for (const event of this.eventAll.splice(0, end)) if (event.playPro === SEEN) event.quickPlay();
    // A replayed event may have ended its group, which has never run.
    this.playOnePart = false;
    if (this.eventAll.length > 0) return false;
    this.npcs.sort(true);
    this.playEndOneSlot();
    return true;
  }

  /** Skips up to the first event that the player must not miss. */
  private culaJump(): void {
    for (const npc of this.npcs.byKey.values()) npc.callByJump();
    const reached = this.markSkipped();
    if (reached) PlotSaveMng.gInst().savePlyID(this.funcIDForTb, Number(reached.lastId));
    if (!this.quickPlay()) this.callNext();
  }

  private markSkipped(): StoryEvent | undefined {
    for (const [index, event] of this.eventAll.entries()) {
      if (event.eventType === StoryType.tofight) continue;
      DadianStep.sendStepByPlot(Number(event.tbid));
      if (!event.checkCanJump()) return event;
      event.playPro = SEEN;
      if (this.eventAll[index + 1]?.checkCanJump() === false) return event;
    }
    return this.eventAll.at(-1);
  }

  // ---- from slot to slot ----

  private playEndOneSlot(): void {
    const current = this.wantPlay[this.wantPlayIndex];
    this.wantPlayIndex++;
    const next = this.wantPlay[this.wantPlayIndex];
    if (!next) this.storyEnd();
    else if (next.funcId === current?.funcId) this._start(next);
    else {
      this.dispose();
      this.playByOtherFunc(next.funcId);
    }
  }

  private storyEnd(): void {
    console.log('next_slot==null===》', this.field !== null);
    if (!this.field) {
      console.log('剧情结束，抛事件==》', StoryConst.storyend);
      EventMng.instance.event(EventMng.StoryEventCall, [[StoryConst.storyend]]);
      return;
    }
    const ended = this.battleCB;
    this.endBattleStory();
    ended?.();
    console.log('战斗剧情播放结束，回调到战斗本身');
  }

  playByOtherFunc(funcId: number): void {
    if (funcId !== MAIN_CITY) {
      // The host that hears of the end looks for the next slot, and finds this one.
      if (this.isHandingOver) return;
      this.isHandingOver = true;
      EventMng.instance.event(EventMng.StoryEventCall, [[StoryConst.storyend]]);
      this.isHandingOver = false;
      UIOpen.OpenSys?.(funcId);
      return;
    }
    if (!SceneMng.gInst().activityScene) {
      SceneMng.OpenFuncScene();
      return;
    }
    this.canClearData = false;
    UILayerMng.gInst().removeAll();
    this.canClearData = true;
    EventMng.instance.event(EventMng.StoryEventMain);
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    StoryMng: typeof StoryMng;
  }
}
provide('StoryMng', StoryMng);
