/*
 * Shows the details of one divine weapon: quality, attributes, traits, refined slots and the ways
 * to get it. Three static methods build the weapon record for different callers, and init() then
 * draws any of them in the same way. The two row classes fill the lists for refined slots and
 * sources. Loading the module also enters the class in the helper registry, where other code can
 * find it by name.
 */
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create, type SbVo } from '../../../proto';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { PBshenbing } from './PBshenbing';
import { showTraits, traitsOf } from './pages/WeaponPage';
import { ShenBingTipUI, ShenBingTipXiLianUI, ShenBingTuJingUI } from './ShenBingTips.ui';
import {
  attributesText,
  FusionGate,
  getCuiLianLvMax,
  getCuiLianLvModel,
  getLangStr,
  getRongZhuList,
  getRongZhuMaxLv,
  getRongZhuOpenStatus,
  getRongZhuStatusObj,
  getShenBingPosName,
  getTuPoLVList,
  getTuPoMaxStar,
  getXiLianPosIdList,
  getXiLianSkillBelong,
  nameOf,
  slotText,
} from './weapons';

/**
 * Background by quality; init() falls back to the green one for a quality not listed, so 5 gives
 * gfpanel_orange and 2 gives gfpanel_green.
 */
const GROUNDS: Readonly<Record<number, string>> = {
  3: 'gfpanel_blue',
  4: 'gfpanel_purple',
  5: 'gfpanel_orange',
  6: 'gfpanel_red',
  7: 'gfpanel_silver',
};
const EMPTY = '#787878';

/** A slot for a refined attribute; a star marks those of one position alone. */
class ShenBingTipXiLian extends ShenBingTipXiLianUI {
  refreshData({ attribute, stars }: { attribute: number; stars: number }, index: number): void {
    // List rows count from 0 but slots from 1, so the first row asks for slot 1. The stars are
    // passed along because the text of a slot depends on them as well.
    const { text, quality } = slotText(attribute, index + 1, stars);
    this.img_one.visible = getXiLianSkillBelong(attribute) > 0;
    // A quality of 0 has no colour of its own here and is shown in grey.
    this.lb_name.color = quality > 0 ? GameColor.getColor(quality) : EMPTY;
    this.lb_name.html = text;
  }
}

/** A way to get a weapon. */
class ShenBingTuJing extends ShenBingTuJingUI {
  refreshData(source: string): void {
    // The link is "system_parameter": "12_3" opens system 12 with parameter 3. With "12" or "12_0"
    // the parameter becomes 0, which the click handler below turns into undefined.
    const [system = '', parameter = '0'] = TableMng.v_s('hqtjtpye', source, 'lianjie').split('_');
    this.lb_msg.text = TableMng.v_s('hqtjtpye', source, 'name');
    // A source without a system to open is still listed by name, but has no button.
    this.btn_ok.visible = system !== '';
    UIHelp.AddClick(this.btn_ok, this, () => {
      UILayerMng.gInst().removeTLy();
      UIOpen.OpenSys?.(Number(system), Number(parameter) || undefined);
    });
  }
}

/** All about a divine weapon: one of the player's, another player's, or the kind at its best. */
export class ShenBingTip extends UILayer<ShenBingTipUI> {
  private constructor(
    private readonly weapon: SbVo,
    private readonly hasSources: boolean,
  ) {
    super(ShenBingTipUI);
  }

  /**
   * Shows the player's own weapon if the id is found, otherwise a new record of that kind with
   * nothing raised.
   */
  static create(kind: number, id = ''): void {
    new ShenBingTip(PBshenbing.getShenBingById(id) ?? create('SbVo', { sysId: kind }), true).open();
  }

  /** The kind fully raised, for collections. */
  static createTj(kind: number): void {
    const quenching = getCuiLianLvMax(kind);
    // Only the three levels are set to their maximum. attrList is left out, so the record carries
    // no refined attributes.
    const best = { sysId: kind, quenching, breakLv: getTuPoMaxStar(kind), castLv: getRongZhuMaxLv(kind) };
    new ShenBingTip(create('SbVo', best), true).open();
  }

  /**
   * Nothing is looked up: the caller supplies the levels, and the ways to get the weapon are
   * hidden. The refined attributes are copied, so the record doesn't share the caller's read-only
   * array.
   */
  static createOther(kind: number, level: number, stars: number, refined: readonly number[], fusion: number): void {
    const weapon = { sysId: kind, quenching: level, breakLv: stars, attrList: [...refined], castLv: fusion };
    new ShenBingTip(create('SbVo', weapon), false).open();
  }

  override init(): void {
    super.init();
    const { ui, weapon } = this;
    const { id, sysId, quenching, breakLv, castLv, attrList } = weapon;
    // As on the cell: only the player's own weapons show that they are fused to the end.
    const quality = PBshenbing.getShenBingPz(sysId, id);
    ui.img_pz.skin = `res/common/element/${GROUNDS[quality] ?? 'gfpanel_green'}.png`;
    const cell = GoodsItem.of(ui.item, { opensTips: false });
    cell.UpdateByItem(create('Item', { type: AttrId.ShenBing, id: sysId, unitId: id, num: 1 }));
    cell.showNum(false);
    ui.lb_name.text = nameOf(weapon);
    ui.lb_name.color = GameColor.getColor(quality);
    ui.lb_type.text = getLangStr('level_full', getShenBingPosName(sysId), breakLv, quenching);
    // A level without a model gives an empty map, so the text is still built.
    ui.lb_attr.html = attributesText(getCuiLianLvModel(sysId, quenching)?.attr ?? new Map());
    // Fusion traits need both: a kind that can be fused, and fusion not hidden for the player.
    // Otherwise only the star traits are listed.
    const hasFusion = getRongZhuOpenStatus(sysId) && getRongZhuStatusObj().type !== FusionGate.hidden;
    const fusion = hasFusion ? traitsOf(getRongZhuList(sysId), castLv, '阶') : [];
    showTraits(ui.pl_texing, [...traitsOf(getTuPoLVList(sysId), breakLv), ...fusion]);
    const slots = getXiLianPosIdList(attrList).map((attribute) => ({ attribute, stars: breakLv }));
    UIHelp.fillList(ui.pl_xilian, ShenBingTipXiLian, slots);
    ui.box_from.visible = ui.list_item.visible = this.hasSources;
    // Splitting an empty text gives one empty part, which would become a blank row; the filter
    // drops it. "3_7" gives the rows 3 and 7.
    const sources = TableMng.v_s('shenb', sysId, 'hqtjtype').split('_').filter(Boolean);
    UIHelp.fillList(ui.list_item, ShenBingTuJing, sources);
  }
}

/**
 * Adds the name to the registry's type, so that a lookup is typed. The key has to equal the string
 * given to provide() below.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    ShenBingTip: typeof ShenBingTip;
  }
}
provide('ShenBingTip', ShenBingTip);
