/*
 * Draws one system of the activity bar and answers taps on it. Name, picture and glow strength are
 * read from the tables once, while Update redraws the time text and switches the glow, and reports
 * when the entry has run out. The red dot is apart from that: whoever creates an icon calls
 * refreshRedTip. A tap first asks whether an announced system is still waiting and only then opens
 * something.
 */
import { use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { SysId } from '../../defs/SysId';
import type { Node } from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIHelp } from '../../framework/UIHelp';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import { PBroleSys } from '../../login/PBroleSys';
import { PBpaimai } from '../../state/trade/PBpaimai';
import type { RowIcon } from '../../ui/widgets/IconRow';
import { AUCTION_RUNS, belowIcon, updateTimeShow } from './activityTime';
import { inviteTo } from './invitations';
import { LOW_TIME, MainTopActivityUI, NAME_HEIGHT } from './MainTopActivity.ui';
import { MainTopActivityHelp } from './MainTopActivityHelp';
import type { MainTopActivityInfo } from './MainTopActivityInfo';

const GLOW = 4000686;
const STRONG_GLOW = 4000687;

/** One icon of the activity bar. */
export class MainTopActivityIcon implements RowIcon<MainTopActivityInfo> {
  readonly prefabObj = new MainTopActivityUI();
  readonly funcId: number;
  private readonly eff_type: number;
  /** Its name takes two lines. */
  private readonly isLong: boolean;
  private eff_jxz: EffectSprite | null = null;

  constructor(
    parent: Node,
    x: number,
    y: number,
    public netData: MainTopActivityInfo,
  ) {
    const { funcId } = netData;
    const { img_bg, img_icon, lb_name, lb_time, btn_click } = parent.addChild(this.prefabObj);
    this.prefabObj.pos(x, y);
    this.funcId = funcId;
    const systems = SysOpenMng.gInst();
    const icon = MainTopActivityHelp.iconOf(funcId);
    if (icon) img_icon.skin = `res/icon/activity/${icon}.png`;
    img_bg.visible = !icon;
    lb_name.text = systems.readTbValue(funcId, 'name');
    // Measured once, after the text is set; Update relies on it for the height of the name.
    this.isLong = lb_name.textLayout.lines.length > 1;
    if (this.isLong) Object.assign(lb_time, LOW_TIME);
    // Anything that isn't a number becomes NaN, which fails the test for above 0 and so means no
    // glow.
    this.eff_type = Number(systems.readTbValue(funcId, 'effect'));
    UIHelp.AddClick(btn_click, this, this.open, [], true);
    this.Update();
  }

  /** Redraws what changes with time; true when the entry has run out. */
  Update(): boolean {
    if (this.netData.speActivity?.isPreview) inviteTo(this.funcId);
    const isOver = updateTimeShow(this.netData, this.prefabObj);
    const { lb_name, lb_time } = this.prefabObj;
    // Follows updateTimeShow, which writes the full text, and precedes the name's height, which
    // depends on whether any text is left.
    lb_time.text = belowIcon(lb_time.text);
    if (this.isLong) lb_name.height = lb_time.text ? NAME_HEIGHT.withTime : NAME_HEIGHT.alone;
    this.btnEff(this.glowLevel());
    return isOver;
  }

  refreshRedTip(): void {
    // The bar groups the icons behind its fold by this flag and marks the fold with it, so it
    // calls markFold after refreshing its icons.
    this.prefabObj.img_red.visible = MainTopActivityHelp.getRedStatus(this.funcId);
  }

  dispose(): void {
    // The effect is removed while the node that carries it still exists.
    this.btnEff(0);
    this.prefabObj.destroy();
  }

  private glowLevel(): number {
    // Comes before the cases below: an announced system glows only once it runs, whatever its
    // table says.
    if (this.netData.speActivity?.isPreview && PBroleSys.sysPreview?.status !== 1) return 0;
    switch (this.funcId) {
      case SysId.JIANGHU_LaiXi:
        return use('PBjianghu')?.laiXiIcon?.cityIds.length ? 1 : 0;
      case SysId.JIANGHU_BIG_WAR:
        return use('PBjianghubigwar')?.getIcon()?.type === 3 ? 1 : 0;
      case SysId.JIANGHU_PLUS_TASK:
        return use('PBjianghuplustask')?.getIcon()?.type === 1 ? 1 : 0;
      case SysId.PAI_MAI:
        return PBpaimai.paimaiStatus === AUCTION_RUNS ? this.eff_type : 0;
      default:
        return this.eff_type;
    }
  }

  private btnEff(level: number): void {
    // Compares only on and off. That is enough because an icon's level is either 0 or one fixed
    // value, and it keeps the effect from restarting at each Update.
    if (level > 0 === (this.eff_jxz !== null)) return;
    EffectMng.removeEffect(this.eff_jxz);
    this.eff_jxz = level > 0 ? this.addGlow(level) : null;
  }

  private addGlow(level: number): EffectSprite {
    const { spr_eff1, spr_eff2 } = this.prefabObj;
    const [effect, parent] = level === 2 ? [STRONG_GLOW, spr_eff2] : [GLOW, spr_eff1];
    return EffectMng.addEffect(effect, parent, { loop: true });
  }

  private open(): void {
    if (MainTopActivityHelp.clickPreView(this.netData)) return;
    const systems = SysOpenMng.gInst();
    // This system and CHARGE are let into the bar without an opener of their own, so each needs
    // its branch here.
    if (this.funcId === SysId.JIE_YI) UIOpen.JieYiProgShow?.();
    else if (this.funcId === SysId.CHARGE) systems.OpenSys(SysId.MEI_RI_TE_HUI);
    else if (this.funcId === SysId.XIANSHI_LIBAO) systems.OpenSys(this.funcId, this.pointBelow());
    else systems.OpenSys(this.funcId);
  }

  /** Where the pop-up of the gift packs opens. */
  private pointBelow() {
    const { width, height } = this.prefabObj;
    return this.prefabObj.localToGlobal({ x: width / 2, y: height });
  }
}
