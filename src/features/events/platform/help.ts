/*
 * Decides for the icons of the platform whether each is shown and whether it has a red dot. A map
 * holds the rules of the systems that depend on flags of the host; other systems fall back to the
 * list of dynamic icons. `isRed` builds on `isShown`, so a hidden icon has no dot. The results go
 * out as three helper objects, registered by name when the module loads, and the rest of the game
 * reaches the rules through them.
 */
import { provide } from '../../../core/data/registry/helpers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { PBroleSys } from '../../../login/PBroleSys';
import { PByunying as store } from '../welfare/questionnaire/PByunying';

// Which icons of the platform show, and which have a red dot.

interface PlatformIcon {
  /** The host offers it. */
  isShown(): boolean;
  /** Done outside the game, and its present not yet taken. */
  isReady?(): boolean;
  /**
   * Left out where the game keeps no such mark; the dot then follows the other checks alone.
   */
  isTaken?(): boolean;
}

const isListed = (system: SysId): boolean => Boolean(PBroleSys.getDynIcon(system));
/**
 * Functions rather than values, because the flags can change after this module has loaded and must
 * be read at each call.
 */
const canShare = (): boolean => VexGlobal.is_open_share;
const hasShared = (): boolean => VexGlobal.IS_ShareTimeline;

/**
 * `NEW_HEAD_GIFT` and `FK_SHARE` look at the same share flag, so one share makes both ready, while
 * each has its own mark for a taken present.
 */
const ICONS: ReadonlyMap<number, PlatformIcon> = new Map<number, PlatformIcon>([
  [
    SysId.FK_GUAN_ZHU,
    {
      isShown: () => isListed(SysId.FK_GUAN_ZHU) && VexGlobal.isShowSubscribe,
      isReady: () => VexGlobal.isSubscribe,
      isTaken: () => store.IS_RECEIVED_GUAN_ZHU,
    },
  ],
  [SysId.FK_SVIP, { isShown: () => isListed(SysId.FK_SVIP) && VexGlobal.IS_SHOW_SVIP }],
  [SysId.FK_SVIP1, { isShown: () => isListed(SysId.FK_SVIP1) && VexGlobal.IS_SHOW_SVIP }],
  [SysId.NEW_HEAD_GIFT, { isShown: canShare, isReady: hasShared, isTaken: () => store.IS_RECEIVED_NEW_HEAD }],
  [SysId.FK_SHARE, { isShown: canShare, isReady: hasShared, isTaken: () => store.IS_RECEIVED_FK_SHARE }],
  [SysId.YAO_QING_YOU_LI, { isShown: canShare }],
  [
    SysId.COLLECT_YOU_LI,
    {
      isShown: () => VexGlobal.is_open_add_desktop,
      isReady: () => VexGlobal.IS_ACCESS_AGAIN,
      isTaken: () => store.IS_RECEIVED_AGAIN,
    },
  ],
  [SysId.YOU_XI_QUAN, { isShown: () => VexGlobal.is_open_game_club }],
  [SysId.WEIXIN_DINGYUE, { isShown: () => VexGlobal.is_open_subscribe_msg }],
]);

/**
 * Only a system absent from the map falls through to the list. A rule that answers false stays
 * false.
 */
const isShown = (system: number): boolean => ICONS.get(system)?.isShown() ?? isListed(system);

function isRed(system: number): boolean {
  if (!isShown(system)) return false;
  const { isReady, isTaken } = ICONS.get(system) ?? {};
  // Comes before the other checks, so a taken present has no dot even if the host's flag or
  // `RedTipMng` still reports one.
  if (isTaken?.()) return false;
  return (isReady?.() ?? false) || RedTipMng.getRedStatus(system);
}

const YunyingIconHelp = {
  showScribeIcon: () => isShown(SysId.FK_GUAN_ZHU),
  showSvipIcon: () => isShown(SysId.FK_SVIP),
  showSvipIcon1: () => isShown(SysId.FK_SVIP1),
};
const YunyingInviteHelp = {
  ShowNewHeadIcon: () => isShown(SysId.NEW_HEAD_GIFT),
  ShowfkShareIcon: () => isShown(SysId.FK_SHARE),
  ShowYaoQingIcon: () => isShown(SysId.YAO_QING_YOU_LI),
  ShowCollectIcon: () => isShown(SysId.COLLECT_YOU_LI),
};
const YunyingRedHelp = {
  filterSysIsOpen: isShown,
  getRedStatu: isRed,
  /** Any of the icons behind a common one. */
  getALLRedStatus: (parent: number) => PBroleSys.getDynIconChildIds(parent).some(isRed),
};

/**
 * Adds the three names to the type of the registry; `provide` below adds the objects themselves,
 * so both need changing together.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    YunyingIconHelp: typeof YunyingIconHelp;
    YunyingInviteHelp: typeof YunyingInviteHelp;
    YunyingRedHelp: typeof YunyingRedHelp;
  }
}
provide('YunyingIconHelp', YunyingIconHelp);
provide('YunyingInviteHelp', YunyingInviteHelp);
provide('YunyingRedHelp', YunyingRedHelp);
