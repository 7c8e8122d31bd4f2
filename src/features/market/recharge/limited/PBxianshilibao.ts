/*
 * Keeps the packs that are on offer for a limited time and decides when one is offered unasked.
 * Message 5271 replaces the whole list, 5272 adds or replaces a single pack; both are ignored when
 * recharging is switched off. The icon, its dot and the list are worked out from the stored packs
 * and the server's time at each call, so a pack drops out without a message when its time ends.
 */
import { provide } from '../../../../core/data/registry/helpers';
import { Store } from '../../../../core/data/Store';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { request, requestLast } from '../../../../core/net/request';
import { ServerTime } from '../../../../core/time/ServerTime';
import { ReachTarget } from '../../../../framework/ReachTarget';
import { UILayerMng } from '../../../../framework/UILayerMng';
import type { FlashSaleInfo, GC_5271, GC_5272 } from '../../../../proto';
import { EnterTipHelp } from '../../../../state/EnterTipHelp';
import { XianShiLiBaoUI } from './XianShiLiBao.ui';

/**
 * The order counts: isRunning takes every state below finished as still open.
 */
export enum PackState {
  unseen = 0,
  seen = 1,
  /** Its rewards wait. */
  bought = 2,
  finished = 3,
}

const OFFER = 9;
const OPENER = 'XianShiLiBaoShow';

/** The packs that the server offers this player for a while. */
export const PBxianshilibao = new (class PBxianshilibao extends Store {
  list: readonly FlashSaleInfo[] = [];

  readonly reqSee = requestLast(5272, 'lbId');
  readonly reqAward = request(5273, 'lbId');

  reqChongZhi(productId: number): void {
    VexGlobal.Pay(productId);
  }

  /** The running packs; the one that ends first comes first. */
  getList(): FlashSaleInfo[] {
    // filter makes a new array, so the sort leaves the stored list as it came.
    return this.list.filter(isRunning).sort((a, b) => a.expire - b.expire);
  }

  /** For the icon of the main view. */
  getIcon(): FlashSaleInfo | null {
    return this.getList()[0] ?? null;
  }

  getIconRed(): boolean {
    return this.getList().some(needsLook);
  }

  getInfo(lbId: number): FlashSaleInfo | undefined {
    return this.list.find((pack) => pack.lbId === lbId);
  }

  NDGC_5271({ infos }: GC_5271): void {
    if (VexGlobal.noChongzhi()) return;
    this.list = infos;
    const first = this.getIcon();
    const isShown = UILayerMng.gInst().getLayerByName(XianShiLiBaoUI.path) !== null;
    // One offer for a whole list, for the pack that ends first, and none while the window is open
    // or its opener is already noted.
    if (first && !isShown && !ReachTarget.checkExist(OPENER)) EnterTipHelp.open(OFFER, first.lbId);
  }

  NDGC_5272({ lbId, info }: GC_5272): void {
    if (VexGlobal.noChongzhi()) return;
    // Has to be asked before the list changes, as afterwards the pack would be found in any case.
    const isNew = this.getInfo(lbId) === undefined;
    this.list = isNew ? [...this.list, info] : this.list.map((pack) => (pack.lbId === lbId ? info : pack));
    if (isNew && info.popup) EnterTipHelp.open(OFFER, lbId);
  }
})();

/** Still to be had: what is paid can be claimed when its time is over, too. */
export function isRunning({ state, expire }: FlashSaleInfo): boolean {
  // At the second of expire itself an unpaid pack is over.
  return state === PackState.bought || (state < PackState.finished && expire > ServerTime.GetServerTimeSec());
}

/**
 * Looks at the state alone; getIconRed asks it only about packs that are running.
 */
export function needsLook({ state }: FlashSaleInfo): boolean {
  return state === PackState.unseen || state === PackState.bought;
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    PBxianshilibao: typeof PBxianshilibao;
  }
}
// Registers the store under the name declared above, through which helpers can reach it without
// importing it.
provide('PBxianshilibao', PBxianshilibao);
