/*
 * Holds what the server has told about the climb in one store and sends the requests that change
 * it. Sending leaves `msg_5561` as it is; it changes when an `NDGC_` method takes a message and
 * either replaces the record or merges a part into it. Until `msg_5561` is there, partial updates
 * of the climb are dropped and the getters answer with defaults. Offered relics live apart in
 * `wantSelCP`, so they can be cleared without touching the rest. At the end the store is tied to
 * the dragging of the formation and provided under its name.
 */
import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { request, requestEach } from '../../../core/net/request';
import { Unanswered } from '../../../core/net/Unanswered';
import { ZhenType } from '../../../defs/GameEnum';
import { OneAtATime } from '../../../framework/OneAtATime';
import { ZhengDragMng } from '../../../kits/formation/ZhengDragMng';
import type {
  BraveJewelPosInfo,
  GC_5561,
  GC_5562,
  GC_5563,
  GC_5564,
  GC_5565,
  GC_5566,
  GC_5567,
  GC_5569,
  GC_5571,
  GC_5572,
  GC_5573,
  GC_5574,
  GC_5575,
  GC_5576,
} from '../../../proto';

/**
 * The limit of heroes as long as the server has named none.
 */
const SLOTS = 6;
/** Two kinds of rewards; a claim takes all that wait. */
export const Rewards = { targets: 1, privileges: 2 } as const;

/** The week's climb: floors, formation, relics and what they have brought. */
export const PByongchuang = new (class PByongchuang extends Store {
  /** The climb; none until the server has told. */
  msg_5561: GC_5561 | null = null;
  /** The ranking. */
  msg_5567: GC_5567 | null = null;
  /** What was bought in the shop. */
  msg_5574: GC_5574 | null = null;
  /** Relics that wait to be offered to the player. */
  wantSelCP: number[] = [];

  /** Floors, slots and other relics cost something; each request waits for the answer to the one before. */
  readonly costly = new OneAtATime();

  private readonly askState = request(5561);

  /**
   * The position is noted as unanswered before the request leaves, so the note is already there
   * when the answer comes.
   */
  shangzheng(pos: number, gId: string): void {
    Unanswered.begin(5563, { pos });
    requestEach(5563, { pos, gId });
  }

  readonly xiazheng = requestEach(5564, 'gId');
  readonly yijiansz = request(5565);
  readonly getReward = request(5566, 'type');
  readonly askRank = request(5567);
  /** Takes none of the relics offered. */
  readonly refuseCP = request(5568);
  /** Slot 0 stands for a free one. */
  readonly tihuanCP = request(5572, 'jewel', 'subPos');
  readonly askShop = request(5574);
  readonly buyGoods = request(5575, 'sId', 'cnt');

  /**
   * Offers from an earlier visit go first; otherwise they would still wait while the new state is
   * on its way.
   */
  enterScene(): void {
    this.clearSelCP();
    this.askState();
  }

  /**
   * Shares `costly` with `unlockCP` and `freshCP`: when `begin` refuses, nothing is sent and the
   * call has no effect.
   */
  gotoBattle(): void {
    if (this.costly.begin()) request(5562, {});
  }

  /** Opens the next slot. */
  unlockCP(): void {
    if (this.costly.begin()) request(5570, {});
  }

  freshCP(pos: number): void {
    if (this.costly.begin()) request(5571, { pos });
  }

  clearSelCP(): void {
    this.wantSelCP = [];
  }

  isActPrivil(): boolean {
    return this.msg_5561?.privilege ?? false;
  }

  getBattleCount(): number {
    return this.msg_5561?.restFightCnt ?? 0;
  }

  getPass(): number {
    return this.msg_5561?.pass ?? 0;
  }

  getWhich(): number {
    return this.msg_5561?.which ?? 0;
  }

  /** The most heroes that may climb. */
  limitNum(): number {
    return this.msg_5561?.limit ?? SLOTS;
  }

  /** The formation has to be looked at before the next fight. */
  isBTBefore(): boolean {
    return this.msg_5561?.sg ?? false;
  }

  /**
   * A slot the server hasn't listed comes back as state 0 without a relic, so callers need no null
   * check. This substitute is not added to the list.
   */
  getMyCpInfoPos(pos: number): BraveJewelPosInfo {
    return this.msg_5561?.jewelPosInfos.find((slot) => slot.pos === pos) ?? { pos, state: 0, jewel: 0 };
  }

  // ---- messages

  NDGC_5561(message: GC_5561): void {
    // The offers move to `wantSelCP` and the stored copy keeps an empty list, so there is one
    // place to read and clear them.
    this.wantSelCP = message.unRecJewels;
    this.msg_5561 = { ...message, unRecJewels: [] };
  }

  /**
   * The remaining fields are laid over the stored climb. An empty offer list doesn't wipe relics
   * that still wait, and without a stored climb the whole message is dropped, its offers too.
   */
  NDGC_5562({ unRecJewels, ...next }: GC_5562): void {
    if (!this.msg_5561) return;
    Object.assign(this.msg_5561, next);
    if (unRecJewels.length > 0) this.wantSelCP = unRecJewels;
  }

  /**
   * Runs backwards over a copy, so the message keeps its order. If two entries name the same
   * position, the first in the message is written last and stays: of A at 2 and B at 2, A remains.
   */
  NDGC_5563({ posInfoUpd }: GC_5563): void {
    if (this.msg_5561) for (const place of [...posInfoUpd].reverse()) putByPos(this.msg_5561.posInfos, place);
  }

  NDGC_5564({ gId }: GC_5564): void {
    const places = this.msg_5561?.posInfos ?? [];
    // Takes out the last entry with this id if there are several. The check below matters because
    // `splice(-1, 1)` would remove the last hero of the list instead of nobody.
    const index = places.findLastIndex((place) => place.gId === gId);
    if (index >= 0) places.splice(index, 1);
  }

  /**
   * Replaces the whole formation, whereas 5563 changes single positions.
   */
  NDGC_5565({ posInfoUpd }: GC_5565): void {
    if (this.msg_5561) this.msg_5561.posInfos = posInfoUpd;
  }

  /**
   * Only the list of the claimed kind is overwritten; a type other than `targets` counts as the
   * privileges.
   */
  NDGC_5566({ type, hadRews, hadPriRews }: GC_5566): void {
    if (this.msg_5561) Object.assign(this.msg_5561, type === Rewards.targets ? { hadRews } : { hadPriRews });
  }

  NDGC_5567(message: GC_5567): void {
    this.msg_5567 = message;
  }

  NDGC_5568(): void {
    this.clearSelCP();
  }

  NDGC_5569({ jewelPosUpd }: GC_5569): void {
    this.updateCPInfo(jewelPosUpd);
  }

  NDGC_5571({ jewelPosUpd, jewelRefreshCnt }: GC_5571): void {
    this.updateCPInfo(jewelPosUpd);
    if (this.msg_5561) this.msg_5561.jewelRefreshCnt = jewelRefreshCnt;
  }

  NDGC_5572({ jewelPosUpd }: GC_5572): void {
    this.updateCPInfo(jewelPosUpd);
    this.clearSelCP();
  }

  NDGC_5573({ privilege, restFightCnt }: GC_5573): void {
    if (this.msg_5561) Object.assign(this.msg_5561, { privilege, restFightCnt });
  }

  NDGC_5574(message: GC_5574): void {
    this.msg_5574 = message;
  }

  /**
   * Replaces the record of the goods bought or appends it if they are new. Without a loaded shop
   * there is no list to update, and the message is dropped.
   */
  NDGC_5575({ shopInfos: sold }: GC_5575): void {
    const known = this.msg_5574?.shopInfos;
    if (!known || !sold) return;
    const index = known.findIndex(({ sId }) => sId === sold.sId);
    known.splice(index < 0 ? known.length : index, 1, sold);
  }

  NDGC_5576({ video }: GC_5576): void {
    if (this.msg_5561) this.msg_5561.video = video;
  }

  /**
   * A missing slot or a position of 0 stands for no change and is skipped.
   */
  private updateCPInfo(slot: BraveJewelPosInfo | undefined): void {
    if (this.msg_5561 && slot && slot.pos > 0) putByPos(this.msg_5561.jewelPosInfos, slot);
  }
})();

/**
 * Changes the list in place. An unknown position is appended, not sorted in: 2 put into 1, 3 gives
 * 1, 3, 2, so readers have to search by `pos`, not by index.
 */
function putByPos<Place extends { readonly pos: number }>(places: Place[], place: Place): void {
  const index = places.findIndex(({ pos }) => pos === place.pos);
  places.splice(index < 0 ? places.length : index, 1, place);
}

// The drag handling passes the hero first and the slot second; `shangzheng` wants them the other
// way round.
ZhengDragMng.stores.set(ZhenType.YONGCNG, {
  place: ({ id }, slot) => PByongchuang.shangzheng(slot, id),
  remove: ({ id }) => PByongchuang.xiazheng(id),
});

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PByongchuang: typeof PByongchuang;
  }
}
provide('PByongchuang', PByongchuang);
