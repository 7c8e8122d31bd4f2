import { Store } from '../../../../core/data/Store';
import { request, requestLast, requestOne } from '../../../../core/net/request';
import type {
  GC_2601,
  GC_2602,
  GC_2603,
  GC_2604,
  GC_2605,
  GC_2606,
  GC_2607,
  GC_2608,
  NeiGongRoom,
} from '../../../../proto';

export enum UpType {
  breakthrough = 0,
  rest = 1,
}

/** "item_count", joined by ",". */
function parseCounts(text: string): Map<number, number> {
  const entries = text.split(',').filter(Boolean);
  return new Map(entries.map((entry) => entry.split('_').map(Number) as [number, number]));
}

/** The practice rooms that the player has, and the heroes in them. */
export const PBliangong = new (class PBliangong extends Store {
  roomList: readonly NeiGongRoom[] = [];
  /** How long the heroes practised while the player was away, in seconds; 0 when there is nothing to tell. */
  recoverTime = 0;
  /** Pills that the hero of the selected room has taken: within their limits, and in all. */
  danYaoList = new Map<number, number>();
  danYaoXiaKeList: ReadonlyMap<number, number> = new Map();
  /** What the last request for a breakthrough was about. */
  upType = UpType.breakthrough;
  /** The pill whose use the server has not answered yet. */
  private danYaoModel = 0;

  readonly reqData = request(2601);
  /** Without a hero the room becomes free. */
  readonly reqUpXiaKe = request(2602, 'id', 'xiakeId');
  readonly reqRoomLock = request(2603, 'id');

  reqRoomUp(id: number, itemId: number): void {
    this.upType = UpType.breakthrough;
    request(2604, { id, itemId });
  }

  reqRoomUpCD(id: number, itemId: number): void {
    this.upType = UpType.rest;
    request(2604, { id, itemId });
  }

  /** One pill after the other: the answer doesn't say which one it was. */
  reqDanYaoUp(id: number, itemId: number): void {
    if (requestOne(2605, { id, itemId })) this.danYaoModel = itemId;
  }

  readonly reqRoomLv = request(2606, 'id');
  readonly reqDanYao = requestLast(2607, 'xiakeId');
  readonly reqDanYaoXiaKe = requestLast(2608, 'xiakeId');

  NDGC_2601({ list, recoverTime }: GC_2601): void {
    this.roomList = list;
    this.recoverTime = recoverTime;
  }

  NDGC_2602({ room }: GC_2602): void {
    this.udpateInfo(room);
  }

  NDGC_2603({ room }: GC_2603): void {
    this.udpateInfo(room);
  }

  NDGC_2604({ room }: GC_2604): void {
    this.udpateInfo(room);
  }

  NDGC_2605({ room }: GC_2605): void {
    this.udpateInfo(room);
    if (this.danYaoModel > 0) this.danYaoList.set(this.danYaoModel, (this.danYaoList.get(this.danYaoModel) ?? 0) + 1);
  }

  NDGC_2606({ room }: GC_2606): void {
    this.udpateInfo(room);
  }

  NDGC_2607({ itemStr }: GC_2607): void {
    this.danYaoList = parseCounts(itemStr);
  }

  NDGC_2608({ itemStr }: GC_2608): void {
    this.danYaoXiaKeList = parseCounts(itemStr);
  }

  /** None while the room is locked. */
  getRoomInfo(id: number): NeiGongRoom | undefined {
    return this.roomList.find((room) => room.id === id);
  }

  getXiaKeRoomId(xiakeId: string): number {
    return this.roomList.find((room) => room.xiakeId === xiakeId)?.id ?? 0;
  }

  private udpateInfo(room: NeiGongRoom | undefined): void {
    if (!room) return;
    this.roomList = this.getRoomInfo(room.id)
      ? this.roomList.map((other) => (other.id === room.id ? room : other))
      : [...this.roomList, room];
  }
})();
