/*
 * Maps event types to what sets them apart: the status they show, what a tap opens, and the word
 * that flies up after a change. ZhanYiEvent looks up its kind here and passes itself to these
 * functions, so the kinds hold no state of their own. Many views are built from plain, which acts
 * without asking, or tells, which asks first in a popup. Both leave the walk to goMoveGrid and run
 * their action, often a server request through PBzhanyi, once the horse is there.
 */
import { UIOpen } from '../../../../../core/data/registry/openers';
import { TableMng } from '../../../../../core/data/TableMng';
import { fly } from '../fly';
import { PBzhanyi } from '../PBzhanyi';
import { EventStatus, EventTipType, EventType, GridStatus } from '../ZhanYiConst';
import { TWO_WAY_GATE, ZhanYiHelp } from '../ZhanYiHelp';
import { ZhanYiPlotHelp } from '../ZhanYiPlotHelp';
import type { ZhanYiEvent } from './ZhanYiEvent';
import { ZhanYiEventNpcTip } from './ZhanYiEventNpcTip';
import { ZhanYiEventOtherTip } from './ZhanYiEventOtherTip';

type Action = (unit: ZhanYiEvent) => void;
type Opening = (unit: ZhanYiEvent, tip: EventTipType) => void;

/** What sets one kind of events apart. */
export interface EventKind {
  /** How it shows; without one it shows until it is done. */
  readonly status?: (unit: ZhanYiEvent) => GridStatus;
  readonly eventView?: Opening;
  /** A word about what follows from it. */
  readonly flyWordShow?: Action;
}

/**
 * As ZhanYiEvent gives them, No means there is no way, Go that there is one, Yes that the horse
 * already stands there, and End that it has just arrived. The popups answer in the same terms.
 */
const { No, Yes, Go, End, Close } = EventTipType;
const nothing = () => {};

// ---- how events show ----

const isFinished = ({ eventData }: ZhanYiEvent) => eventData?.state === EventStatus.Finish;
/**
 * plainStatus turns a finished event into bare ground and so hides it; EventOk keeps it in sight
 * and its cell free.
 */
const staysWhenDone = (unit: ZhanYiEvent) => (isFinished(unit) ? GridStatus.EventOk : unit.plainStatus());
const isReady = (unit: ZhanYiEvent) => !isFinished(unit) && ZhanYiHelp.checkQianZhiStatus(unit.eventId);
/**
 * With QzEventOk an event in Init shows its standing effect, though its cell stays blocked.
 */
const calls = (unit: ZhanYiEvent) => (isReady(unit) ? GridStatus.QzEventOk : unit.plainStatus());
const always = (status: GridStatus) => () => status;

function choiceStatus(unit: ZhanYiEvent): GridStatus {
  const isOpen = unit.eventData?.state === EventStatus.Init && ZhanYiHelp.getEventSelPlotStatus(unit.eventId);
  return isOpen ? GridStatus.PlotSelOk : unit.plainStatus();
}

// ---- how events open ----

/** A fight; afterwards perhaps the choice of a scroll. */
const fights: Opening = (unit, tip) => {
  const { eventId } = unit;
  // In Select the fight is not offered again: on the spot the scroll choice opens, a way is walked
  // first, and No does nothing.
  if (unit.eventData?.state === EventStatus.Select) {
    if (tip === Go) unit.goMoveGrid();
    else if (tip === Yes || tip === End) UIOpen.ZYCanJuanSelect?.(eventId);
    return;
  }
  // The player agreed to the fight before walking, so it starts on arrival without a second popup.
  if (tip === End) {
    PBzhanyi.reqPk(eventId);
    return;
  }
  ZhanYiEventNpcTip.create(eventId, tip, (answer) => {
    if (answer === Go) unit.goMoveGrid();
    else if (answer === Yes) PBzhanyi.reqPk(eventId);
  });
};

/** Tells first what it is. Whoever has walked there knows already, unless `atEnd` says otherwise. */
function tells(action: Action, atEnd = End): Opening {
  return (unit, given) => {
    // By default an arrival stays End and acts at once. With atEnd as Yes, as for Type1006, the
    // popup opens again and the action waits for the answer; with Close, as for Type1009, the
    // popup opens and there is nothing to do after it.
    const tip = given === End ? atEnd : given;
    if (tip === End) {
      action(unit);
      return;
    }
    ZhanYiEventOtherTip.create(unit.eventId, tip, (answer) => {
      if (answer === Go) unit.goMoveGrid();
      else if (answer === Yes) action(unit);
    });
  };
}

function plain(action: Action = nothing): Opening {
  return (unit, tip) => {
    // Walks without asking; the action follows when arrived calls this view again with End.
    if (tip === Go) unit.goMoveGrid();
    else if (tip === No) fly('tip_0');
    else if (tip === Yes || tip === End) action(unit);
  };
}

const closed: Opening = () => fly('tip_0');

const thorns: Opening = (unit, tip) => {
  // Only the start of a walk is held back; on the spot, or without a way, it acts as plain does.
  if (tip === Go && !PBzhanyi.getXkHpGoStatus()) fly('event_tip_1019_no');
  else plain()(unit, tip);
};

/** A story with choices, and then its reward. */
const choice: Opening = (unit, given) => {
  const { eventId, eventData } = unit;
  if (given === No || given === Go) {
    plain()(unit, given);
    return;
  }
  const isHere = given === Yes || given === End;
  // While the event is in Init with drop 0 and its plot status holds, the request goes out at
  // once. Otherwise the popup opens, and its Yes leads into the story.
  const isReadyToTake = eventData?.state === EventStatus.Init && eventData.drop === 0;
  if (isHere && isReadyToTake && ZhanYiHelp.getEventSelPlotStatus(eventId)) {
    PBzhanyi.reqEvent1028(eventId, 0);
    return;
  }
  // End is passed on as Yes, so having just arrived and already standing there give the same
  // popup.
  ZhanYiEventOtherTip.create(eventId, isHere ? Yes : given, (answer) => {
    if (answer === Yes) ZhanYiPlotHelp.checkEventSelPlot(eventId);
  });
};

/** Raised, it only tells what it is; lowered, one walks over it. */
const bridge: Opening = (unit, tip) => {
  // EventStatusUp blocks the cell, so the popup gets a callback that does nothing, whatever the
  // answer.
  if (unit.unitShowType === GridStatus.EventStatusUp) ZhanYiEventOtherTip.create(unit.eventId, tip, nothing);
  else plain()(unit, tip);
};

function changeVehicle({ eventId }: ZhanYiEvent): void {
  // A target of 0 or less means there is nothing to change to, and no request is sent.
  const target = ZhanYiHelp.getEvent1031GotoId(eventId);
  if (target > 0) PBzhanyi.reqEvent1031(target, ZhanYiHelp.getEvent1031HorseType(eventId));
}

function enterGate(unit: ZhanYiEvent): void {
  if (isShutGate(unit)) {
    // A shut gate leads nowhere: its cell becomes bare, passable ground and a word flies up.
    unit.setEventUnitShowType(GridStatus.DiXing);
    fly('tip_9');
  } else unit.zyMap.gates.runEvent1034GotoId(unit.eventId);
}

/**
 * Of the gates only TWO_WAY_GATE can be shut. goalPoint in ZhanYiEvent makes the same test, so
 * change both together.
 */
const isShutGate = ({ eventId }: ZhanYiEvent) =>
  eventId === TWO_WAY_GATE && ZhanYiHelp.getEvent1034StatusIndexBy1001009() === -1;

const flyOwnTip: Action = ({ eventType }) => fly(`event_tip_${eventType}`);

function gateTip(unit: ZhanYiEvent): void {
  // A value of one character, such as '0', stays silent; a longer one, such as '1005', flies the
  // tip.
  if (TableMng.v_s('shijianlx', unit.eventId, 'houzhisj').length > 1) flyOwnTip(unit);
}

function stepTip(unit: ZhanYiEvent): void {
  // The reverse of gateTip: here '0' is the value that speaks, and anything else ends the
  // function.
  if (TableMng.v_s('shijianlx', unit.eventId, 'houzhisj') !== '0') return;
  flyOwnTip(unit);
  unit.zyMap.gates.showEvent1034StatusBy1001009(unit.eventId);
}

// ---- the kinds ----

const fight: EventKind = { eventView: fights };
/**
 * A chest is taken without a popup, whereas thing and task ask first.
 */
const chest: EventKind = { eventView: plain(({ eventId }) => PBzhanyi.reqEventAward(eventId)) };
const thing: EventKind = { eventView: tells(({ eventId }) => PBzhanyi.reqGetGood(eventId)) };
const task: EventKind = { eventView: tells(({ eventId }) => PBzhanyi.reqEventOk(eventId)) };
/**
 * The status is the same in every state, so the cell stays blocked even when the task is finished.
 */
const obstacle: EventKind = { ...task, status: always(GridStatus.EventNoWalk) };
const ground: EventKind = { eventView: plain(), status: always(GridStatus.EventWalk) };

/**
 * A type may be left out, since ZhanYiEvent falls back to an empty kind. Objects such as fight
 * serve several types, so a change to one reaches all of these.
 */
export const eventKinds: Readonly<Record<number, EventKind>> = {
  [EventType.Type1001]: fight,
  [EventType.Type1002]: fight,
  [EventType.Type1003]: fight,
  [EventType.Type1017]: fight,
  [EventType.Type1021]: fight,
  [EventType.Type1022]: fight,
  [EventType.Type1004]: chest,
  [EventType.Type1005]: chest,
  [EventType.Type1006]: { eventView: tells(({ eventId }) => PBzhanyi.reqEventHuiFu(eventId), Yes) },
  [EventType.Type1007]: { eventView: tells(({ eventId }) => PBzhanyi.reqEventFuHuo(eventId), Yes) },
  [EventType.Type1008]: { eventView: closed, status: staysWhenDone },
  [EventType.Type1009]: { eventView: tells(nothing, Close), status: staysWhenDone },
  [EventType.Type1010]: thing,
  [EventType.Type1011]: thing,
  [EventType.Type1012]: thing,
  [EventType.Type1013]: { ...thing, status: calls },
  [EventType.Type1014]: task,
  [EventType.Type1015]: { eventView: plain() },
  [EventType.Type1016]: { status: (unit) => (isFinished(unit) ? GridStatus.EventOk : calls(unit)) },
  [EventType.Type1018]: { eventView: closed },
  [EventType.Type1019]: ground,
  [EventType.Type1020]: { eventView: closed, status: staysWhenDone },
  [EventType.Type1023]: { eventView: plain(), status: staysWhenDone },
  [EventType.Type1025]: { eventView: thorns, status: always(GridStatus.EventWalk) },
  [EventType.Type1026]: task,
  [EventType.Type1027]: obstacle,
  [EventType.Type1028]: { eventView: choice, status: choiceStatus },
  [EventType.Type1029]: obstacle,
  [EventType.Type1030]: { eventView: tells(({ eventId }) => PBzhanyi.reqEvent1030(eventId)) },
  [EventType.Type1031]: { eventView: tells(changeVehicle) },
  [EventType.Type1032]: {
    eventView: bridge,
    // Missing data counts as lowered, and a lowered bridge is passable.
    status: ({ eventData }) =>
      eventData?.state === EventStatus.Init ? GridStatus.EventStatusUp : GridStatus.EventStatusDown,
  },
  [EventType.Type1033]: {
    eventView: plain(({ eventId }) => {
      fly('event_tip_1033');
      PBzhanyi.reqEvent1033(eventId);
    }),
  },
  [EventType.Type1034]: {
    eventView: plain(enterGate),
    // EventOk leaves the cell of the shut gate free, where plainStatus would block it as long as
    // the event is open.
    status: (unit) => (isShutGate(unit) ? GridStatus.EventOk : unit.plainStatus()),
    flyWordShow: gateTip,
  },
  [EventType.Type1035]: { ...ground, flyWordShow: stepTip },
  [EventType.Type1036]: { ...ground, flyWordShow: stepTip },
  [EventType.Type1037]: { eventView: plain((unit) => unit.zyMap.blocks.checkDiKuaiWay(unit.cell)) },
  [EventType.Type1038]: ground,
  [EventType.Type1039]: ground,
};
