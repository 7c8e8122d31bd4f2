import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { TableMng } from '../../../core/data/TableMng';
import { request, requestEach, requestLast, requestOne } from '../../../core/net/request';
import { whenAnswered } from '../../../core/net/then';
import {
  create,
  type GC_5351,
  type GC_5352,
  type GC_5353,
  type GC_5354,
  type GC_5356,
  type GC_5357,
  type GC_5358,
  type JHSJRoom,
} from '../../../proto';

const BANDS_ROW = 44;
/** The answer doesn't speak for the player's own room. */
const REFRESH = 3;

/** Which page of rooms is wanted. */
export const RoomPage = { given: 0, mine: 1, free: 2 } as const;

/** Rooms that bring the same. */
export interface JiangHuEventRoomPz {
  readonly min: number;
  readonly max: number;
  readonly pz: number;
}

/** What happens in an event city: rooms that players hold for a time. */
export const PBjianghuevent = new (class PBjianghuevent extends Store {
  /** The event that runs, or none. */
  eventList: readonly GC_5351[] = [];
  eventId = 0;
  cityId = 0;
  roomList: JHSJRoom[] = [];
  endTime = 0;
  /** 0 for none. */
  myRoomId = 0;
  occupyRoomCnt = 0;
  maxOccupyRoomId = 0;
  eventRoomPzList: readonly JiangHuEventRoomPz[] = [];
  /** The room that was asked about. */
  roomInfo: JHSJRoom | null = null;
  /** The first room of the page that came last. */
  nowOccupyRoomId = 0;
  /** How often the player can still take somebody's room, and when the next time comes back. */
  occupyCnt = 0;
  recoverTime = 0;

  readonly reqEventRoomPage = requestEach(5352, 'page', 'reqType');
  readonly reqEventRoomGo = request(5353, 'roomId');
  readonly reqEventAward = request(5354, 'roomId');
  readonly reqEventClose = requestEach(5355);
  readonly reqEventRoomUp = requestOne(5356, 'roomId');
  readonly reqEventRoomInfo = requestLast(5357, 'roomId');

  /** Opens the event of a city. */
  reqEventData(cityId: number): void {
    this.cityId = cityId;
    whenAnswered(5352, () => UIOpen.JiangHuEventShow?.());
    this.reqEventRoomPage(1, RoomPage.given);
  }

  NDGC_5351(message: GC_5351): void {
    this.eventList = message.cityId > 0 ? [message] : [];
  }

  NDGC_5352(message: GC_5352): void {
    this.eventId = message.type;
    this.eventRoomPzList = readBands();
    this.endTime = message.endTs;
    this.roomList = message.roomInfos;
    this.nowOccupyRoomId = message.roomInfos[0]?.roomId ?? this.nowOccupyRoomId;
    if (message.reqType !== REFRESH) this.myRoomId = message.myRoomId;
    this.occupyRoomCnt = message.occupyRoomCnt;
    this.maxOccupyRoomId = message.maxOccupyRoomId;
    this.NDGC_5358(message);
  }

  NDGC_5353({ succ, roomInfo }: GC_5353): void {
    if (!succ || !roomInfo) return;
    const before = this.myRoomId === roomInfo.roomId ? null : this.getEventRoomInfo(this.myRoomId);
    if (before) this.updateRoom(create('JHSJRoom', { roomId: before.roomId }));
    this.updateRoom(roomInfo);
    this.myRoomId = roomInfo.roomId;
  }

  NDGC_5354({ roomInfo }: GC_5354): void {
    if (roomInfo) this.updateRoom(roomInfo);
  }

  NDGC_5356({ myRoomId }: GC_5356): void {
    this.myRoomId = myRoomId;
  }

  NDGC_5357({ roomInfo }: GC_5357): void {
    this.roomInfo = roomInfo ?? null;
  }

  NDGC_5358({ occupyCnt, recoverTime }: Pick<GC_5358, 'occupyCnt' | 'recoverTime'>): void {
    this.occupyCnt = occupyCnt;
    this.recoverTime = recoverTime;
  }

  getEventList(): readonly GC_5351[] {
    return this.eventList;
  }

  getEventInfo(cityId: number): GC_5351 | null {
    return this.eventList.find((event) => event.cityId === cityId) ?? null;
  }

  getEventRoomInfo(roomId: number): JHSJRoom | null {
    return this.roomList.find((room) => room.roomId === roomId) ?? null;
  }

  /** Beyond the bands the last one counts. */
  getEventRoomPz(roomId: number): JiangHuEventRoomPz | undefined {
    const bands = this.eventRoomPzList;
    return bands.find(({ min, max }) => min <= roomId && roomId <= max) ?? bands.at(-1);
  }

  private updateRoom(room: JHSJRoom): void {
    const index = this.roomList.findIndex(({ roomId }) => roomId === room.roomId);
    if (index < 0) this.roomList.push(room);
    else this.roomList[index] = room;
  }
})();

/** "first_last_bonus_quality", joined by ",". */
function readBands(): JiangHuEventRoomPz[] {
  const bands = TableMng.v_s('jianghuconst', BANDS_ROW, 'args').split(',').filter(Boolean);
  return bands.map((band) => {
    const [min = 0, max = 0, , pz = 0] = band.split('_').map(Number);
    return { min, max, pz };
  });
}
