/*
 * Brings heroes, manuals and weapons into one common shape and describes the forge's pages as
 * data. FuseRecycle calls a page's candidates at every recount, and uses type together with
 * isReset to decide which request to send and whether a preview has to be asked for. Nothing is
 * cached here, so the lists are as fresh as the stores and helpers they are read from.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import type { Texts } from '../../../defs/Texts';
import type { GongFaItem, SbVo, XiaKeInfo } from '../../../proto';
import { GongFaHelp } from '../../../state/manuals/GongFaHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { PBshenbing } from '../weapons/PBshenbing';
import { FuseHelp } from './FuseHelp';

/** Somebody or something that can be chosen. */
export interface Candidate {
  /** A hero's id, or a unit of the bag. */
  readonly id: string;
  /**
   * The hero's or weapon's sysId, or the manual's id. Choices go by id instead; kind serves to
   * look up tables and to melt manuals.
   */
  readonly kind: number;
  readonly quality: number;
  readonly name: string;
  readonly icon: string;
  /**
   * Finished text for the cell, which hides the level's pill when this is empty.
   */
  readonly level: string;
  /** A weapon with refined attributes. */
  readonly isRefined: boolean;
}

/**
 * A new page needs a type and isReset that FuseRecycle can turn into a request, as the window has
 * no other knowledge of it.
 */
export interface FusePage {
  readonly sysId: SysId;
  readonly type: AttrId;
  readonly isReset: boolean;
  /** Where the device remembers the quality that was chosen last; heroes are chosen one by one. */
  readonly filterKey: string;
  /**
   * Shown below the list while nothing is chosen, and said when the button is pressed all the
   * same.
   */
  readonly nothing: Texts['fuse'];
  /**
   * A function and not a list, because what can be chosen changes while the window is open.
   */
  readonly candidates: () => Candidate[];
}

/**
 * Melting down an unrefined weapon of quality 6 asks first, one of quality 5 doesn't, and a reset
 * pays no heed to quality. Choosing in bulk is offered up to 5, so weapons from 6 on have to be
 * ticked by hand.
 */
const DEAR_QUALITY = 6;

const levelText = (level: number): string => (level > 0 ? GameUtil.format(Lang.v('fuse', 'level'), level) : '');

const ofHero = (hero: XiaKeInfo): Candidate => ({
  id: hero.id,
  kind: hero.sysId,
  quality: hero.quality,
  name: XiakeHelp.getGenNameText(hero.sysId),
  icon: XiakeHelp.getHeadSkin(hero, 1),
  level: levelText(hero.lv),
  isRefined: false,
});

/**
 * Quality, name and icon come from the goods' info, so manuals and weapons differ here just in
 * where their level and refinement are found.
 */
function ofThing(type: AttrId, kind: number, id: string, level: number, isRefined: boolean): Candidate {
  const { quality, name, iconskin } = GoodsInfoHelp.getNIQInfo(kind, type, false, false, false, id);
  return { id, kind, quality, name, icon: iconskin, level: levelText(level), isRefined };
}

/**
 * The level is looked up by the manual's kind, while the choice goes by its unit.
 */
const ofManual = ({ id, unitId }: GongFaItem): Candidate =>
  ofThing(AttrId.GongFa, id, unitId, GongFaHelp.getLevel(id), false);

/**
 * A weapon shows its quenching as its level, and a single entry in attrList makes it refined.
 */
const ofWeapon = ({ sysId, id, quenching, attrList }: SbVo): Candidate =>
  ofThing(AttrId.ShenBing, sysId, id, quenching, attrList.length > 0);

/** Whether a weapon needs a second thought. */
export const isDear = ({ isReset, type }: FusePage, { isRefined, quality }: Candidate): boolean =>
  type === AttrId.ShenBing && (isRefined || (!isReset && quality >= DEAR_QUALITY));

const equipment = { type: AttrId.Equip, candidates: () => [] };

/** Every page of the forge, in the order of its tabs. */
export const FUSE_PAGES: readonly FusePage[] = [
  {
    sysId: SysId.FUSE_RESET_XIAKE,
    type: AttrId.General,
    isReset: true,
    filterKey: '',
    nothing: 'pop_sec_reset_xiake',
    candidates: () => FuseHelp.getResetXiakeList().map(ofHero),
  },
  {
    sysId: SysId.FUSE_GONG_FA_RESET,
    type: AttrId.GongFa,
    isReset: true,
    filterKey: 'FUSE_RECYCLE_GONG_FA_RESET',
    nothing: 'pop_sec_reset_gong_fa',
    // A manual at level 1 is left out of the reset but can still be melted down on its own page.
    candidates: () =>
      GongFaHelp.getNoDressList()
        .filter(({ id }) => GongFaHelp.getLevel(id) > 1)
        .map(ofManual),
  },
  {
    sysId: SysId.FUSE_SHENB_RESET,
    type: AttrId.ShenBing,
    isReset: true,
    filterKey: 'FUSE_RECYCLE_SHENBING_RESET',
    nothing: 'pop_sec_reset_shenbing',
    candidates: () => PBshenbing.getShenBingHuanYuanList().map(ofWeapon),
  },
  {
    sysId: SysId.FUSE_RECYCLE_GONG_FA,
    type: AttrId.GongFa,
    isReset: false,
    filterKey: 'FUSE_RECYCLE_GONG_FA_QUALITY',
    nothing: 'pop_sec_recycle_gong_fa',
    candidates: () => GongFaHelp.getNoDressList().map(ofManual),
  },
  {
    sysId: SysId.FUSE_RECYCLE_SHEN_BING,
    type: AttrId.ShenBing,
    isReset: false,
    filterKey: 'FUSE_RECYCLE_SHEN_BING_QUALITY',
    nothing: 'pop_sec_recycle_shenbing',
    candidates: () => PBshenbing.getShenBingHuiShouList().map(ofWeapon),
  },
  {
    ...equipment,
    sysId: SysId.FUSE_RECYCLE_EQUIP,
    isReset: false,
    filterKey: 'FUSE_RECYCLE_EQUIP_QUALITY',
    nothing: 'pop_sec_recycle_equip',
  },
];
