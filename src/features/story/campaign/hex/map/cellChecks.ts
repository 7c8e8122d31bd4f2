/*
 * Decides what happens when the player reaches a cell, by the war that is being played. In the
 * thorn wars the cell itself is looked at first, and the next one on the path only if there is no
 * fresh thorn here. One other war hands the cell to the map's boat, and another halts the walk for
 * events with a follow-up. An event counts only while its state is still Init, so one already
 * dealt with lets the player pass.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import type { Point } from '../../../../../engine';
import type { ZhanYiEvent } from '../events/ZhanYiEvent';
import { fly } from '../fly';
import { PBzhanyi } from '../PBzhanyi';
import { EventStatus, EventType, WarId } from '../ZhanYiConst';
import type { ZhanYiHexMap } from './ZhanYiHexMap';

const THORN_STRIKES = 4054;
const STEPS: readonly number[] = [EventType.Type1035, EventType.Type1036];

const isThorny = () => PBzhanyi.isNowWarId(WarId.War_3) || PBzhanyi.isNowWarId(WarId.War_12);
const isThorn = (event: ZhanYiEvent | undefined) =>
  event?.eventType === EventType.Type1025 && event.eventData?.state === EventStatus.Init;

/** Nobody is strong enough for the thorns on the next cell. */
export function checkNextEvent1025Type(map: ZhanYiHexMap, { x, y }: Point): boolean {
  // False means that the walk was not halted here, be it for another war, for heroes still fit to
  // go on, or for a free cell ahead.
  if (!isThorny() || PBzhanyi.getXkHpGoStatus()) return false;
  // A cell that is not on the path gives -1, and here + 1 would then point at the path's first
  // cell; the check of here below rules that out.
  const here = map._movePointList.findIndex((cell) => cell.x === x && cell.y === y);
  const next = map._movePointList[here + 1];
  if (here < 0 || !next || !isThorn(map.getEventByIndex(next))) return false;
  fly('event_tip_1019_no');
  map.setEventHorseStop();
  return true;
}

function checkEvent1025Type(map: ZhanYiHexMap, cell: Point): void {
  const event = map.getEventByIndex(cell);
  if (!event || !isThorn(event)) {
    checkNextEvent1025Type(map, cell);
    return;
  }
  fly('event_tip_1019_atk');
  // The first time the player stops and looks.
  if (PBzhanyi.newThornAtk === 0) map.setEventHorseStop();
  event.playAtkRunEffect(THORN_STRIKES);
  PBzhanyi.reqEventAtk(event.eventId);
  map._horse?.showShanShuo();
}

function checkEvent1035Status(map: ZhanYiHexMap, cell: Point): void {
  const event = map.getEventByIndex(cell);
  if (!event || !STEPS.includes(event.eventType) || event.eventData?.state !== EventStatus.Init) return;
  // Only an event whose table row has a value for houzhisj stops the player and sends the request.
  if (!TableMng.v_s('shijianlx', event.eventId, 'houzhisj')) return;
  map.setEventHorseStop();
  PBzhanyi.reqEvent1035(event.eventId);
}

/** What happens on each cell that the player reaches. */
export function checkEventStatus(map: ZhanYiHexMap, cell: Point): void {
  if (isThorny()) checkEvent1025Type(map, cell);
  else if (PBzhanyi.isNowWarId(WarId.War_8)) map.boat.checkChuanXiangLinEventStatus(cell);
  else if (PBzhanyi.isNowWarId(WarId.War_10)) checkEvent1035Status(map, cell);
}
