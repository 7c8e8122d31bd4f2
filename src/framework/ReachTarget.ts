import { PBrole } from '../core/data/PBrole';
import { EventMng } from '../core/data/registry/EventMng';
import { use } from '../core/data/registry/helpers';
import { findOpener, type Openers } from '../core/data/registry/openers';
import { TableMng } from '../core/data/TableMng';
import { StageLayers } from '../core/host/StageLayers';
import { Errand } from '../core/net/Errand';
import { TimerMgr } from '../core/time/TimerMgr';
import { storage } from '../engine';
import type { UILayer } from './UILayer';
import { UILayerMng } from './UILayerMng';

/** When a waiting pop-up may appear. */
export enum ReachCallTime {
  unlimit = 0,
  /** Only when no view is open. */
  just_ui_zero = 1,
  /** Also at the end of a campaign battle. */
  fb_battleend = 2,
  /** Also when a campaign stage was passed. */
  fb_pass = 4,
}

export interface ReachTargetInfo {
  readonly funcName: keyof Openers;
  readonly _args: unknown;
  readonly priority: number;
  readonly calltime: ReachCallTime;
}

const DEFAULT_PRIORITY = 100;
/** News that opens no window has been read by then. */
const READ_AFTER = 2500;

const AFTER_ALL = 101;
/** Invitations to events take along whoever doesn't answer, so they wait until he sees nothing else. */
const INVITATIONS: readonly (keyof Openers)[] = [
  'FishEnterShow',
  'FactionBossEnterShow',
  'JieYiEnterShow',
  'DaTiEnterShow',
  'BatLightEnterShow',
  'WulinfzAutoEnterShow',
  'WenDingAutoEnterShow',
  'FlyRaceEnterShow',
  'JiangHuPlusTaskTip',
  'Act2309DaTiAutoEnterShow',
];

const ORDER: Readonly<Record<string, readonly [priority: number, calltime: ReachCallTime]>> = {
  FindResourceShow: [78, ReachCallTime.just_ui_zero],
  GenXiuweiTipOffShow: [79, ReachCallTime.just_ui_zero],
  JiangHuPlusPowerTip: [80, ReachCallTime.just_ui_zero],
  JiangHuPlusPowerBossTip: [81, ReachCallTime.just_ui_zero],
  chongfengTipShow: [85, ReachCallTime.just_ui_zero],
  KeZhanNewXiaKeTipShow: [88, ReachCallTime.just_ui_zero],
  LianXuPayTipShow: [89, ReachCallTime.just_ui_zero],
  LvUpShow: [90, ReachCallTime.fb_battleend],
  SysOpenTipShow: [92, ReachCallTime.just_ui_zero],
  TalkRecruitShow: [99, ReachCallTime.fb_pass],
  FuBenSDOpenShow: [99, ReachCallTime.fb_pass],
  QiYuTipShow: [99, ReachCallTime.fb_pass],
  TaskChapterOpenShow: [99, ReachCallTime.just_ui_zero],
  PowerChangeShow: [DEFAULT_PRIORITY, ReachCallTime.just_ui_zero],
  ...Object.fromEntries(INVITATIONS.map((opener) => [opener, [AFTER_ALL, ReachCallTime.just_ui_zero]])),
};

/** They fly over whatever is open, and nobody has to make room for them. */
const FLYING: readonly (keyof Openers)[] = ['FlyWordImgeShow', 'PowerChangeShow'];
/** They tell of what the player has been given. Nobody misses them because he has loaded the page again. */
const GIFTS = ['LvUpShow', 'GeneralGetTipShow', 'FlyWordImgeShow'];
/** Roles of different servers may have the same number. */
const giftsKey = () => `unseen_${PBrole.getRid()}_${PBrole.rBInfo?.createRoleTime ?? 0}`;

/** Anything may stand in the device's storage. */
function keptGifts(): [keyof Openers, unknown][] {
  try {
    const kept: unknown = JSON.parse(storage.getItem(giftsKey()) ?? '[]');
    return Array.isArray(kept) ? kept.filter((gift) => Array.isArray(gift) && GIFTS.includes(gift[0])) : [];
  } catch {
    return [];
  }
}

/** A single new system may have a screen of its own in the campaign; its tip then shows there. */
function isCampaignUnlock(funcName: string, args: unknown): boolean {
  if (funcName !== 'SysOpenTipShow' || !Array.isArray(args) || args.length !== 1) return false;
  return TableMng.v_n('gnkqbx', args[0], 'jiemian') === 1;
}

/** Pop-ups that come unasked wait here, and show one at a time when nothing is in the way. */
export class ReachTarget {
  /** Whether a scene stands that pop-ups may cover: no fight, and none that still loads. The scenes know. */
  static hasGround: () => boolean = () => false;
  static listTars: ReachTargetInfo[] = [];
  /** A waiting pop-up is on screen, or being opened. */
  static isShowTarg = false;
  /** Something is to be seen first: the way to the next chapter. */
  static waits = false;
  /** The campaign view is open. */
  static onfuben = false;
  static nowShowType = ReachCallTime.unlimit;
  /** What was called last. */
  static shown: ReachTargetInfo | null = null;
  private static quietTimer = 0;

  static addTarget(funcName: keyof Openers, args?: unknown): void {
    if (funcName === 'LvUpShow') ReachTarget.deleteByFuncName(funcName);
    const info = ReachTarget.getTargetInfo(funcName, args);
    const next = ReachTarget.listTars.findIndex((other) => other.priority > info.priority);
    ReachTarget.listTars.splice(next < 0 ? ReachTarget.listTars.length : next, 0, info);
    ReachTarget.keepGifts(funcName);
  }

  /** What waited when the player left. After a mere break of the line it still waits. */
  static recallGifts(): void {
    if (GIFTS.some(ReachTarget.checkExist)) return;
    for (const [funcName, args] of keptGifts()) ReachTarget.addTarget(funcName, args);
  }

  private static keepGifts(changed: string): void {
    if (!GIFTS.includes(changed)) return;
    const gifts = ReachTarget.listTars.filter(({ funcName }) => GIFTS.includes(funcName));
    if (gifts.length === 0) storage.removeItem(giftsKey());
    else storage.setItem(giftsKey(), JSON.stringify(gifts.map(({ funcName, _args }) => [funcName, _args])));
  }

  static getTargetInfo(funcName: keyof Openers, args?: unknown): ReachTargetInfo {
    const [priority, calltime] = ORDER[funcName] ?? [DEFAULT_PRIORITY, ReachCallTime.unlimit];
    const isInCampaign = isCampaignUnlock(funcName, args);
    return { funcName, _args: args, priority, calltime: isInCampaign ? ReachCallTime.fb_battleend : calltime };
  }

  /** Shows one pop-up if that is allowed now; answers whether one came. */
  static show(moment = ReachCallTime.unlimit): boolean {
    if (ReachTarget.isShowTarg) {
      console.log('ReachTarget.isShowTarg==', ReachTarget.isShowTarg);
      return false;
    }
    if (ReachTarget.waits || UILayerMng.gInst().holdsNews) return false;
    if (!ReachTarget.hasGround()) return false;
    const info = ReachTarget.getCanCall(moment);
    if (!info) return false;
    if (info.funcName === 'KeZhanNewXiaKeTipShow' && use('NewbieTask')?.isHasTask()) {
      ReachTarget.listTars.unshift(info);
      return false;
    }
    ReachTarget.nowShowType = moment;
    return ReachTarget.call(info);
  }

  static showOutFb(): boolean {
    return !ReachTarget.onfuben && ReachTarget.show();
  }

  /**
   * What opened no window calls this, so that the next pop-up can come. After the last one the guide goes on, which had
   * made room.
   */
  static showNextOutFb(): void {
    ReachTarget.isShowTarg = false;
    if (!ReachTarget.showOutFb() && ReachTarget.hasGround()) EventMng.instance.event(EventMng.NewbieLayerCntChange);
  }

  static showOnFb(): boolean {
    const last = ReachTarget.nowShowType;
    if (last !== ReachCallTime.fb_battleend && last !== ReachCallTime.fb_pass) return false;
    return ReachTarget.show(ReachCallTime.fb_battleend) || ReachTarget.show(ReachCallTime.fb_pass);
  }

  /** What was called found the player busy after all, and waits again. */
  static putBack(info: ReachTargetInfo | null): void {
    if (info) ReachTarget.addTarget(info.funcName, info._args);
    ReachTarget.isShowTarg = false;
  }

  static showRecruitXK(): void {
    if (ReachTarget.isShowTarg) return;
    const info = ReachTarget.take((other) => other.funcName === 'GeneralGetTipShow');
    if (info) ReachTarget.call(info);
  }

  /** The entry to show now, taken out of the queue. */
  static getCanCall(moment: ReachCallTime): ReachTargetInfo | undefined {
    if (UILayerMng.gInst().getLayerCount() === 0) return ReachTarget.listTars.shift();
    return ReachTarget.take(
      ({ calltime }) =>
        calltime !== ReachCallTime.just_ui_zero && (moment === ReachCallTime.unlimit || calltime === moment),
    );
  }

  static checkExist(funcName: string): boolean {
    return ReachTarget.listTars.some((info) => info.funcName === funcName);
  }

  /** Whether the very same pop-up waits already. */
  static isWaiting(funcName: keyof Openers, args: unknown): boolean {
    const wanted = JSON.stringify(args);
    return ReachTarget.listTars.some((info) => info.funcName === funcName && JSON.stringify(info._args) === wanted);
  }

  static deleteByFuncName(funcName: string): void {
    ReachTarget.listTars = ReachTarget.listTars.filter((info) => info.funcName !== funcName);
  }

  static haveTarget(): boolean {
    return ReachTarget.isShowTarg;
  }

  /** Whether the pop-up on screen, or being opened, came from this queue under that name. */
  static isShowing(funcName: string): boolean {
    return ReachTarget.isShowTarg && ReachTarget.shown?.funcName === funcName;
  }

  /** What shows, or is being opened, takes the screen. */
  static needsRoom(): boolean {
    return ReachTarget.isShowTarg && !FLYING.some(ReachTarget.isShowing);
  }

  static getTargetNum(): number {
    return ReachTarget.listTars.length;
  }

  static clear(): void {
    ReachTarget.listTars = [];
    ReachTarget.isShowTarg = false;
    ReachTarget.onfuben = false;
    ReachTarget.nowShowType = ReachCallTime.unlimit;
  }

  private static take(matches: (info: ReachTargetInfo) => boolean): ReachTargetInfo | undefined {
    const index = ReachTarget.listTars.findIndex(matches);
    return index < 0 ? undefined : ReachTarget.listTars.splice(index, 1)[0];
  }

  /** A screen that isn't there must not hold up the queue. */
  private static call(info: ReachTargetInfo): boolean {
    ReachTarget.keepGifts(info.funcName);
    const opener = findOpener(info.funcName);
    if (!opener) {
      console.log('UIOpen还没函数: ', info.funcName);
      return ReachTarget.show(ReachTarget.nowShowType);
    }
    console.log('ReachTarget show info.funcName==>', info.funcName);
    ReachTarget.isShowTarg = true;
    ReachTarget.shown = info;
    ReachTarget.watch(UILayerMng.gInst().gCLayer());
    Errand.tell(
      () => opener(info._args),
      () => ReachTarget.addTarget(info.funcName, info._args),
    );
    // Some have nothing to show any more.
    return ReachTarget.isShowTarg;
  }

  private static watch(before: UILayer | null): void {
    TimerMgr.RemoveTimer(ReachTarget.quietTimer);
    ReachTarget.quietTimer = TimerMgr.AddTimer(READ_AFTER, 1, ReachTarget, ReachTarget.goOnWhenQuiet, [before]);
  }

  /** Not everything that waits here opens a window whose end would call the next one. */
  private static goOnWhenQuiet(before: UILayer | null): void {
    if (!ReachTarget.isShowTarg) return;
    const views = UILayerMng.gInst();
    // What the player has opened meanwhile, or went on to from the news, is none.
    const isRead = views.gCLayer() !== before && views.showsNews;
    const isAsked = StageLayers.comfireLayer.numChildren > 0;
    if (isRead || isAsked || use('PopAniQueueMng')?.getInstance().getIsPlaying()) ReachTarget.watch(before);
    else ReachTarget.showNextOutFb();
  }
}
