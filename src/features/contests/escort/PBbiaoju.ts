import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { report, request, requestLast } from '../../../core/net/request';
import { ServerTime } from '../../../core/time/ServerTime';
import type {
  BiaoCheVo,
  GC_4401,
  GC_4402,
  GC_4403,
  GC_4404,
  GC_4405,
  GC_4407,
  GC_4408,
  GC_4409,
  GC_4411,
  GC_4412,
  GC_4414,
  GC_4415,
  GC_4416,
} from '../../../proto';

const SECOND = 1000;
/** A lost answer doesn't keep a road from being asked for again. */
const PATIENCE = 10_000;

/** The escort: the player's agency, the one he visits, and what has happened to his carts. */
export const PBbiaoju = new (class PBbiaoju extends Store {
  msg_GC_4401: GC_4401 | null = null;
  msg_GC_4402: GC_4402 | null = null;
  msg_GC_4404: GC_4404 | null = null;
  msg_GC_4415: GC_4415 | null = null;
  /** What the guided escort brings, and its cart. */
  newGuideReward = '';
  deleteIdByNewGuide = 0;
  /** So many went along with the last cart. */
  sentGuards = 0;
  showtips = false;
  /** The road shows the player's own agency. */
  inmyroot = true;
  /** The last answer has brought the player to another agency: windows over the road close. */
  hasArrived = false;
  private isOnWay = false;
  private visited = '';
  private visitAsked = 0;

  readonly askMsg4405 = request(4405);
  readonly askMsg4406 = requestLast(4406, 'who', 'id', 'num');
  readonly askMsg4408 = request(4408, 'who', 'id');
  /** A cart has arrived. */
  readonly askMsg4409 = report(4409, 'who', 'id');
  readonly askMsg4410 = request(4410);
  readonly askMsg4412 = request(4412);
  readonly askMsg4413 = request(4413);
  readonly askMsg4414 = request(4414);
  readonly freshBJ = request(4416);

  protected override keep(): readonly (keyof this)[] {
    return ['deleteIdByNewGuide'];
  }

  get inotherautoask(): boolean {
    return this.visitAsked > 0 && ServerTime.GetServerTime() - this.visitAsked < PATIENCE;
  }

  askMsg4401(): void {
    this.newGuideReward = '';
    request(4401, {});
  }

  /** Carts about to arrive stay near the end of the road until the answer comes. */
  askMsg4402(otherId: string): void {
    const now = ServerTime.GetServerTime();
    for (const cart of this.msg_GC_4402?.otherCartList ?? []) {
      if (Number(cart.time) > 1 && Number(cart.time) < now + SECOND) cart.time = String(now + SECOND);
    }
    this.visitAsked = now;
    requestLast(4402, { otherId });
  }

  askMsg4404(clear = true): void {
    if (clear) this.msg_GC_4404 = null;
    request(4404, {});
  }

  askMsg4407(who: string, id: number, num: number): void {
    this.sentGuards = num;
    request(4407, { who, id, num });
  }

  /** The one way to another agency. */
  visit(rid: string): void {
    this.inmyroot = false;
    this.isOnWay = true;
    this.visited = rid;
    this.askMsg4402(rid);
  }

  goHome(): void {
    this.inmyroot = true;
    this.askMsg4401();
  }

  /** Carts have moved on while the player was away, and a new day changes goods for nothing again. */
  lookAgain(): void {
    this.askMsg4401();
    if (!this.inmyroot) this.askMsg4402(this.visited);
  }

  get isNewGuide(): boolean {
    return this.newGuideReward !== '';
  }

  get isPassNew(): boolean {
    return this.msg_GC_4401?.passNew === 1;
  }

  getCarData(lane: number): BiaoCheVo | undefined {
    const { inmyroot, msg_GC_4401, msg_GC_4402 } = this;
    if (!inmyroot) return msg_GC_4402?.otherCartList.find(({ sg }) => sg === lane);
    return msg_GC_4401?.cartList.find(({ sg, who }) => sg === lane && PBrole.isSelf(who));
  }

  deleteBiaoChe(who: string, id: number): void {
    const carts = this.msg_GC_4401?.cartList;
    if (!carts || id <= 0 || !who) return;
    const index = carts.findIndex((cart) => cart.id === id && cart.who === who);
    if (index < 0) return;
    carts.splice(index, 1);
    this.changed();
  }

  NDGC_4401(message: GC_4401): void {
    this.msg_GC_4401 = message;
  }

  NDGC_4402(message: GC_4402): void {
    this.visitAsked = 0;
    this.hasArrived = this.isOnWay;
    this.isOnWay = false;
    this.msg_GC_4402 = message;
  }

  NDGC_4403({ update, outNpc }: GC_4403): void {
    const own = this.msg_GC_4401;
    if (!own) return;
    if (outNpc > -1) own.outNpc = outNpc;
    for (const cart of update) {
      // Carts of two agencies may have the same number.
      const index = own.cartList.findIndex(({ id, who }) => id === cart.id && who === cart.who);
      if (index < 0) own.cartList.push(cart);
      else own.cartList[index] = cart;
    }
    const visited = this.inmyroot ? null : this.msg_GC_4402;
    if (!visited) return;
    const newer = (old: BiaoCheVo) => update.find(({ id, who }) => id === old.id && who === old.who) ?? old;
    visited.otherCartList = visited.otherCartList.map(newer);
  }

  NDGC_4404(message: GC_4404): void {
    this.msg_GC_4404 = message;
  }

  NDGC_4405({ cd, nearHouse }: GC_4405): void {
    if (this.msg_GC_4404) Object.assign(this.msg_GC_4404, { cd, nearHouse });
  }

  NDGC_4407({ passNew, reward, delete: id }: GC_4407): void {
    if (this.msg_GC_4401 && passNew === 1) this.msg_GC_4401.passNew = 1;
    this.newGuideReward = reward;
    this.deleteIdByNewGuide = id;
  }

  NDGC_4408({ outNpc, who, id }: GC_4408): void {
    if (this.msg_GC_4401) this.msg_GC_4401.outNpc = outNpc;
    this.deleteBiaoChe(who, id);
  }

  NDGC_4409({ outNpc, tired, who, id }: GC_4409): void {
    if (this.msg_GC_4401) Object.assign(this.msg_GC_4401, { outNpc, tired });
    this.deleteBiaoChe(who, id);
  }

  NDGC_4411({ giftList: gift }: GC_4411): void {
    const gifts = this.msg_GC_4401?.giftList;
    const index = gifts?.findIndex(({ id }) => id === gift.id) ?? -1;
    if (gifts && index >= 0) gifts[index] = gift;
    else gifts?.push(gift);
  }

  NDGC_4412({ autoTime, add, rid, id }: GC_4412): void {
    if (!this.msg_GC_4401) return;
    this.msg_GC_4401.autoTime = autoTime;
    this.deleteBiaoChe(rid, id);
    if (add) this.msg_GC_4401.cartList.push(add);
  }

  NDGC_4414({ buyNpc }: GC_4414): void {
    if (this.msg_GC_4401) this.msg_GC_4401.buyNpc = buyNpc;
  }

  /** A later notice takes the place of one of its kind that wasn't shown yet. */
  NDGC_4415(message: GC_4415): void {
    const known = this.msg_GC_4415;
    if (!known) {
      this.msg_GC_4415 = message;
      return;
    }
    if (message.free >= 0) known.free = message.free;
    if (message.finishId.length > 0) known.finishId = message.finishId;
    if (message.beRob > 0) known.beRob = message.beRob;
    if (message.add.length > 0) known.add = message.add;
  }

  NDGC_4416({ myCard, noCost, pay }: GC_4416): void {
    if (this.msg_GC_4401) Object.assign(this.msg_GC_4401, { cartList: myCard, noCost, pay });
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBbiaoju: typeof PBbiaoju;
  }
}
provide('PBbiaoju', PBbiaoju);
