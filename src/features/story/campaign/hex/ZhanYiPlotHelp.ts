import { provide, use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { StoryConst } from '../../../../defs/StoryConst';
import { SysId } from '../../../../defs/SysId';
import type { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import type { EventInfo, Responses } from '../../../../proto';
import type { ZhanYiHexMap } from './map/ZhanYiHexMap';
import { PBzhanyi } from './PBzhanyi';
import { EventStatus, EventType, PlotType, WarId } from './ZhanYiConst';
import type { ZhanYiFB } from './ZhanYiFB';
import { ZhanYiHelp } from './ZhanYiHelp';

/** Why a story of a campaign plays; its text begins with this number. */
export enum ZhanYiPlotCallType {
  /** The campaign begins. */
  init = -1,
  none = 0,
  eventfinish = 1,
  /** Before an event answers a tap. */
  clickunit = 2,
  /** Once what the event waited for is done. */
  finishnfront = 3,
  pknum = 4,
  plotend = 5,
  /** Before a fight. */
  pkPlot = 6,
  /** With a choice in it. */
  selPlot = 7,
}

const { eventfinish, finishnfront, pknum, plotend, pkPlot, selPlot } = ZhanYiPlotCallType;
const AFTER_MESSAGES: readonly number[] = [eventfinish, finishnfront, pknum, plotend, pkPlot, selPlot];
const CHOICE_LINE = 'TalkOpenSysByZY';
const BOAT_STORY = '101';
const GATE_STORY = '134';
/** What a choice counts as before anything has been chosen. */
const NO_CHOICE = '3w0';

/** The open dialogue, which waits for the choice. */
interface Dialogue extends UILayer {
  showNext(): void;
}

const stateOf = (id: number) => ZhanYiHelp.getBattleZjEvent(id)?.state;
const isFinished = (id: number) => stateOf(id) === EventStatus.Finish;
const before = (id: number) => Number(TableMng.v_s('shijianlx', id, 'qianzhisj').split('_')[0]);

/** An event's story before and after it is done; there may be two endings. */
function beforeOrAfter(id: number, data: string): string {
  const [first = '', after = ''] = data.split(',');
  if (!isFinished(id)) return first;
  const [good = '', other] = after.split(';');
  if (other === undefined) return good;
  const isGood =
    ZhanYiHelp.getEventType(id) === EventType.Type1021
      ? ZhanYiHelp.getBattleZjEvent(id)?.finishType === 0
      : isFinished(before(id));
  return isGood ? good : other;
}

/** The story that fits the choices made: "story:options_errors_option_drop". */
function byChoice(event: EventInfo | undefined, data: string): string {
  if (!event) return '';
  const [count, option] = (event.custom || NO_CHOICE).split('w').map(Number);
  const entries = data.split(',').map((entry) => entry.split(':'));
  const found = entries.find(([, numbers = '']) => {
    const [wantedCount, error, wantedOption, drop = 0] = numbers.split('_').map(Number);
    const isChoice = wantedCount === count && error === event.plotError && wantedOption === option;
    return isChoice && (drop === 0 || drop === event.drop + 1);
  });
  return found?.[0] ?? '';
}

const PLOTS: Readonly<Record<number, (id: number, data: string) => string>> = {
  [PlotType.Type_1]: beforeOrAfter,
  [PlotType.Type_2]: (id, data) => ZhanYiHelp.getEventPkNumPlotStr(id, data),
  [PlotType.Type_3]: (id, data) => ZhanYiHelp.getZyPlotEventPlotStr(id, data),
  [PlotType.Type_4]: (id, data) => (isFinished(id) ? '' : (data.split(',')[0] ?? '')),
  [PlotType.Type_5]: (id, data) => {
    const [first = '', after = ''] = data.split(',');
    const state = stateOf(id);
    if (state === undefined) return '';
    return state === EventStatus.Init ? first : after;
  },
  [PlotType.Type_6]: (id, data) => byChoice(ZhanYiHelp.getBattleZjEvent(id), data),
  [PlotType.Type_7]: (_id, data) => data,
};

/** The event whose story may follow a message; 0 for none. */
const EVENT_OF: { readonly [C in keyof Responses]?: (message: Responses[C]) => number } = {
  5004: ({ updateEvent, otherUpdate }) => {
    if (updateEvent.state === EventStatus.Finish) return updateEvent.id;
    if (PBzhanyi.isNowWarId(WarId.War_10)) {
      return otherUpdate.find(({ id }) => ZhanYiPlotHelp.checkDiXingPlotStatus(id))?.id ?? 0;
    }
    if (PBzhanyi.isPkPlotTypeStatus(PBzhanyi.pkEndPlotType)) return updateEvent.id;
    return ZhanYiHelp.getEventPkNumList(otherUpdate);
  },
  5005: ({ updateEvent: { id } }) => {
    const isOver = PBzhanyi.isNowWarId(WarId.War_10) || PBzhanyi.isPkPlotTypeStatus(PBzhanyi.getEventPlotType(id));
    return isOver ? 0 : id;
  },
  5006: ({ updateEvent }) => updateEvent.id,
  5007: ({ updateEvent }) => updateEvent.id,
  5008: ({ updateEvent }) => (PBzhanyi.isNowWarId(WarId.War_10) ? 0 : updateEvent.id),
  5011: ({ id }) => id,
  5012: ({ updateEvent }) => updateEvent.id,
  5014: (message) => ZhanYiHelp.getZyPlotEventId(message),
  // Only the first thorn is worth a word.
  5016: ({ updateEvent }) => (PBzhanyi.newThornAtk === 1 ? updateEvent.id : 0),
  5017: ({ updateEvent }) => (PBzhanyi.plotSelUpEventId ? 0 : updateEvent.id),
  5022: () => PBzhanyi.cmd5022EventId,
  5023: () => PBzhanyi.cmd5023EventId,
};

const HAS_REVEAL: readonly number[] = [WarId.War_8, WarId.War_9, WarId.War_10, WarId.War_11, WarId.War_12];

/** Which story of a campaign plays when, and what happens at its end. */
export class ZhanYiPlotHelp {
  static plotCallType = ZhanYiPlotCallType.none;
  static store_eventID = 0;
  /** What begins when the present story is over: the server answers while it is still told. */
  private static waiting: (() => void)[] = [];

  /** Campaigns in which the map shows itself after the opening story. */
  static hasReveal(): boolean {
    return HAS_REVEAL.includes(PBzhanyi.nowZyId);
  }

  /** An event's story as "kind_group", or "". With `isBefore` one that leads up to something. */
  static getPlot(eventId: number, isBefore = false): string {
    const text = TableMng.v_s('shijianlx', eventId, 'juqing');
    const [kind = '', data] = text.split('|');
    if (data === undefined) return text;
    if (isBefore && Number(kind) === PlotType.Type_1 && isFinished(before(eventId))) return '';
    return PLOTS[Number(kind)]?.(eventId, data) ?? '';
  }

  static checkDiXingPlotStatus(eventId: number): boolean {
    return PBzhanyi.getEventPlotType(eventId) === PlotType.Type_7;
  }

  // ---- when stories begin ----

  static plotPassCheck<C extends keyof Responses>(cmd: C, message: Responses[C]): void {
    const eventId = EVENT_OF[cmd]?.(message) ?? 0;
    if (!eventId) return;
    const [kind = 0, group = 0] = ZhanYiPlotHelp.getPlot(eventId).split('_').map(Number);
    const waits = kind === finishnfront && before(eventId) > 0 && !isFinished(before(eventId));
    // After a lost fight the story that led to it does not play once more.
    const isLost = cmd === 5004 && kind === pkPlot && stateOf(eventId) === EventStatus.Init;
    if (AFTER_MESSAGES.includes(kind) && !waits && !isLost) ZhanYiPlotHelp.runPlot(eventId, kind, String(group));
  }

  static clickCheckPlot(eventId: number): boolean {
    // Whoever has been beaten is silent; only his scrolls still wait.
    if (stateOf(eventId) === EventStatus.Select) return false;
    return ZhanYiPlotHelp.checkPlot(eventId, ZhanYiPlotCallType.clickunit, true);
  }

  static checkPkPlot(eventId: number): boolean {
    return ZhanYiPlotHelp.checkPlot(eventId, pkPlot, true);
  }

  static checkEventSelPlot(eventId: number): boolean {
    return ZhanYiPlotHelp.checkPlot(eventId, selPlot, false);
  }

  private static checkPlot(eventId: number, wanted: ZhanYiPlotCallType, isBefore: boolean): boolean {
    ZhanYiPlotHelp.plotCallType = ZhanYiPlotCallType.none;
    ZhanYiPlotHelp.store_eventID = eventId;
    const [kind, group = ''] = ZhanYiPlotHelp.getPlot(eventId, isBefore).split('_');
    return Number(kind) === wanted && ZhanYiPlotHelp.runPlot(eventId, wanted, group);
  }

  /** The boat runs out of wood for the first time. */
  static checkChuanResPlot(): void {
    PBzhanyi.reqChuanResPlot();
    ZhanYiPlotHelp.runPlot(0, ZhanYiPlotCallType.none, BOAT_STORY);
  }

  static check1034By1001009Plot(): void {
    ZhanYiPlotHelp.runPlot(0, ZhanYiPlotCallType.none, GATE_STORY);
  }

  static enterFuben(campaignId: number): void {
    ZhanYiPlotHelp.waiting = [];
    PBzhanyi.isPlot = false;
    if (!ZhanYiHelp.checkUnDo(campaignId)) return;
    const opening = TableMng.v_s('fubenzhangjie', campaignId, 'juqing');
    if (!opening || !ZhanYiPlotHelp.runPlot(0, ZhanYiPlotCallType.init, opening)) ZhanYiPlotHelp.openingOver();
  }

  /** Where the player waits for it, the map now shows itself. */
  private static openingOver(): void {
    if (ZhanYiPlotHelp.hasReveal()) PBzhanyi.reqPlotSel(PBzhanyi.nowZyId, -1);
  }

  static afterStory(step: () => void): void {
    if (use('StoryMng')?.gInst().playing) ZhanYiPlotHelp.waiting.push(step);
    else step();
  }

  /** Answers whether there is anything to play; nobody may wait for the end of a story that never begins. */
  static runPlot(eventId: number, callType: ZhanYiPlotCallType, slots: string): boolean {
    const groups = use('StoryGroupHelp')?.getStoryData(slots, SysId.ZHANYI_FUBEN, true, true) ?? [];
    const stories = use('StoryMng')?.gInst();
    const view = UILayerMng.gInst().getLayerByName('zhanyi/ZhanYiFB');
    if (groups.length === 0 || !stories || !view) return false;
    PBzhanyi.isPlot = true;
    if (stories.playing) {
      ZhanYiPlotHelp.waiting.push(() => ZhanYiPlotHelp.runPlot(eventId, callType, slots));
      return true;
    }
    ZhanYiPlotHelp.setPlotSelList(eventId, callType, slots);
    ZhanYiPlotHelp.plotCallType = callType;
    stories.saveStoryData(groups);
    const slot = stories.getWantPlaySlot();
    if (slot) stories.start(slot, view);
    return slot !== null;
  }

  // ---- what stories ask for ----

  static StoryEventCall(view: ZhanYiFB, args: readonly unknown[]): void {
    const { zhanyiMap } = view;
    if (!zhanyiMap) return;
    const [kind, value] = args;
    if (kind === StoryConst.movecamera) zhanyiMap.morePlotWatch(args);
    else if (kind === StoryConst.zhanyifbeff) zhanyiMap.plotHouZhiEvent(Number(value));
    if (kind !== StoryConst.storyend) return;
    PBzhanyi.isPlot = false;
    ZhanYiPlotHelp.storyOver(view, zhanyiMap);
    ZhanYiPlotHelp.waiting.shift()?.();
  }

  private static storyOver(view: ZhanYiFB, zhanyiMap: ZhanYiHexMap): void {
    const { plotStatus, selStatus } = ZhanYiHelp.getZyPlotSelInfo();
    switch (ZhanYiPlotHelp.plotCallType) {
      case ZhanYiPlotCallType.clickunit:
        zhanyiMap.getEventById(ZhanYiPlotHelp.store_eventID)?.onGridClick();
        return;
      case ZhanYiPlotCallType.init:
        ZhanYiPlotHelp.openingOver();
        return;
      case pkPlot:
        PBzhanyi.reqPkPlotEnd();
        return;
      case plotend:
        if (plotStatus && selStatus) view.showMaskTween();
        else zhanyiMap.plotHouZhiEventAll();
        return;
      default:
        zhanyiMap.plotHouZhiEventAll();
    }
  }

  // ---- choices ----

  /** The choices that a story will ask for, in order. */
  private static setPlotSelList(eventId: number, callType: ZhanYiPlotCallType, slots: string): void {
    const [group = ''] = slots.split('_');
    const table = TableMng.getTB('zhanyifbjq');
    const rows = table.aIds.filter(
      (id) => table.v_s(id, 'bianzu') === group && table.v_s(id, 'maopaodit') === CHOICE_LINE,
    );
    PBzhanyi.plotSelList = rows.map((id) => ({
      callType,
      eventId,
      plotId: Number(group),
      seltList: table.v_s(id, 'duihuaxx').split('_').map(Number),
    }));
  }

  static showPlotSel(): void {
    const choice = PBzhanyi.plotSelList.shift();
    if (!choice || choice.seltList.length === 0) return;
    UIOpen.ZhanYiPlotSelShow?.(choice.seltList, (option) => {
      const { callType, eventId, seltList } = choice;
      if (callType === ZhanYiPlotCallType.init) PBzhanyi.reqPlotSel(PBzhanyi.nowZyId, option);
      else if (callType === selPlot) PBzhanyi.reqEvent1028(eventId, 1, option, `${seltList.length}w${option}`);
      (UILayerMng.gInst().getLayerByName('talk/Talk') as Dialogue | null)?.showNext();
    });
  }
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    ZhanYiPlotHelp: typeof ZhanYiPlotHelp;
  }
}
provide('ZhanYiPlotHelp', ZhanYiPlotHelp);
