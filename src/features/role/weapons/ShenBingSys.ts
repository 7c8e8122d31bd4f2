/*
 * Runs the window where a hero's divine weapons are viewed and raised, one wearing place and one
 * tab at a time. The chosen hero, place and tab are the shared state; update() looks up the weapon
 * worn there and hands it to the slots, the picture, the tabs and the four pages. Heard messages
 * and changes of hero or place go through update(), while a change of tab redraws the tabs alone.
 * A temper needs extra care: the hero's power from before it is kept until rollPower() has shown
 * the difference.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { powerText } from '../../../core/text/powerText';
import { SysId } from '../../../defs/SysId';
import type { Button } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { SbVo, XiaKeInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { NumScroll } from '../../../ui/widgets/NumScroll';
import { PBshenbing } from './PBshenbing';
import { ShenBingCuiLian } from './pages/ShenBingCuiLian';
import { ShenBingRongZhu } from './pages/ShenBingRongZhu';
import { ShenBingTuPo } from './pages/ShenBingTuPo';
import { ShenBingXiLian } from './pages/ShenBingXiLian';
import type { WeaponPage } from './pages/WeaponPage';
import {
  canFuse,
  canRefine,
  getCuiLianRedByInfo,
  getPosShenBingByXkId,
  getRongZhuRedByInfo,
  getTuPoRedByInfo,
  getXiLianRedByInfo,
} from './redDots';
import { ShenBingAttrTip } from './ShenBingAttrTip';
import { BtnTab, POSITIONS, PosType } from './ShenBingConst';
import { ShenBingItem } from './ShenBingItem';
import { ShenBingSysUI } from './ShenBingSys.ui';
import { ShenBingUpTip } from './ShenBingUpTip';
import { ShenBingWear } from './ShenBingWear';
import { showFlames } from './showFlames';
import { showStars } from './showStars';
import {
  FusionGate,
  getLangStr,
  getRongZhuOpenStar,
  getRongZhuOpenStatus,
  getRongZhuStatusObj,
  getShenBingPz,
  getXiLianOpenStar,
  nameOf,
} from './weapons';

const FIRE = 4000821;
const TEMPERED = 4000012;
const POWER_SHOWN = 1000;
const TEMPER = 4362;
/**
 * Each of these numbers leads to update() in init(); 4362, 4363 and 4370 get a celebration on top
 * of that.
 */
const ANSWERS = [1001, 4361, 4362, 4363, 4364, 4365, 4367, 4368, 4369, 4370] as const;
/** What the player owns may have changed. */
const CHANGES = [1002, 1204] as const;

/** The divine weapons of a hero: what he wears, and the four ways to raise it. */
export class ShenBingSys extends UILayer<ShenBingSysUI> {
  private _selPos = PosType.LiQi;
  /**
   * The value doubles as an index into tabs() and pages, so the enum and both arrays must keep the
   * same order.
   */
  private _selTab = BtnTab.CuiLian;
  /**
   * The weapon the hero wears at _selPos, or undefined for an empty place. update() renews it, and
   * the tab checks and showTip() rely on it between redraws.
   */
  private _info: SbVo | undefined;
  /**
   * Id of the effect now in sp_icon, 0 for none; showWeapon() compares with it before rebuilding
   * the picture.
   */
  private iconEffectId = 0;
  /** The hero's power before the next temper. */
  private power = 0;
  private slots: readonly ShenBingItem[] = [];
  private pages: readonly WeaponPage[] = [];

  /**
   * The arrows change _xkId, while the list they walk through stays fixed for the life of the
   * window.
   */
  private constructor(
    private _xkId: string,
    private readonly _xkList: readonly XiaKeInfo[],
  ) {
    super(ShenBingSysUI);
  }

  /** Without a hero the role's own is shown. */
  static create(heroId = '', heroes: readonly XiaKeInfo[] = []): void {
    // A list from the caller wins over the role. With neither, the list is empty, and both arrows
    // stay hidden.
    const role = XiakeHelp.getRole();
    const list = heroes.length > 0 ? heroes : role ? [role] : [];
    new ShenBingSys(heroId || (list[0]?.id ?? ''), list).open();
  }

  override init(): void {
    super.init();
    // One listener per number, so that update() learns which message came; showHero() and the
    // pages depend on it.
    for (const cmd of [...ANSWERS, ...CHANGES]) this.hear(cmd, () => this.update(cmd));
    this.hear(TEMPER, () => this.celebrateTemper());
    this.hear(4363, ({ id }) => this.celebrateStep(id, false));
    this.hear(4370, ({ id }) => this.celebrateStep(id, true));
    this.hear([...ANSWERS, ...CHANGES], () => PBshenbing.setSysRedStatus());
    const { ui } = this;
    // Opens at the first place in the order of POSITIONS where the hero wears something, and at
    // LiQi if he wears nothing.
    this._selPos = POSITIONS.find((pos) => getPosShenBingByXkId(this._xkId, pos)) ?? PosType.LiQi;
    // The fires are added once here; showWeapon() only switches their visibility.
    for (const fire of [ui.sp_hot_left, ui.sp_hot_right]) EffectMng.addEffect(FIRE, fire, { loop: true });
    for (const [tab, button] of this.tabs().entries()) UIHelp.AddClick(button, this, this.selectTab, [tab]);
    UIHelp.AddClick(ui.btn_attr, this, () => ShenBingAttrTip.create(this._xkId), [], true);
    UIHelp.AddClick(ui.btn_sm2, this, this.showTip, [], true);
    // The arrow functions read _selPos and _xkId when tapped, so after a change of hero or place
    // they open the list for the current one.
    UIHelp.AddClick(ui.btn_wear, this, () => ShenBingWear.create(this._selPos, this._xkId), [], true);
    UIHelp.AddClick(ui.btn_up, this, this.showNeighbour, [-1], true);
    UIHelp.AddClick(ui.btn_next, this, this.showNeighbour, [1], true);
    const places = [ui.sp_pos_1, ui.sp_pos_2, ui.sp_pos_3, ui.sp_pos_4];
    this.slots = POSITIONS.map((pos, index) => {
      const slot = new ShenBingItem(pos);
      places[index]?.addChild(slot);
      UIHelp.AddClick(slot.btn_ok, this, this.selectPosition, [slot]);
      UIHelp.AddClick(slot.btn_up, this, () => ShenBingWear.create(pos, this._xkId));
      return slot;
    });
    this.pages = [new ShenBingCuiLian(), new ShenBingTuPo(), new ShenBingXiLian(), new ShenBingRongZhu()];
    for (const page of this.pages) ui.sp_main.addChild(page);
    ui.sp_zl.visible = false;
    // Comes last because it fills slots and pages; with those arrays still empty there would be
    // nothing to fill.
    this.update();
  }

  private tabs(): Button[] {
    const { btn_cuilian, btn_tupo, btn_xilian, btn_rongzhu } = this.ui;
    return [btn_cuilian, btn_tupo, btn_xilian, btn_rongzhu];
  }

  /**
   * Redraws the window for the current hero and place; cmd is the message behind it, or 0 for a
   * tap and the first drawing. The slots are refreshed first, since showHero() reads their isYes
   * to decide on btn_attr.
   */
  private update(cmd = 0): void {
    this._info = getPosShenBingByXkId(this._xkId, this._selPos);
    for (const slot of this.slots) slot.updateData(this._xkId, this._selPos);
    // Changes of the role come before the answer to a temper, which then shows the difference.
    if (!CHANGES.some((change) => change === cmd)) this.showHero(cmd);
    this.showWeapon(this._info);
    this.showTabs(this._info);
    for (const page of this.pages) page.updateData(this._info, cmd);
  }

  private showHero(cmd: number): void {
    const { ui } = this;
    const hero = XiakeHelp.getGenByid(this._xkId);
    const index = this._xkList.findIndex(({ id }) => id === this._xkId);
    if (hero) XiakeHelp.setGenName(ui.lb_xk, hero, true);
    // The answer to a temper must not overwrite the old power, which rollPower() still needs.
    // Other redraws that get here take the present power as the new base, so moving from a hero
    // with 5000 to one with 9000 rolls nothing.
    if (cmd !== TEMPER) this.power = Number(hero?.zhanli ?? 0);
    ui.lb_zl.html = powerText(hero?.zhanli ?? 0);
    // In a list of three, index 0 shows only btn_next, index 1 both arrows and index 2 only
    // btn_up. A hero outside the list has index -1 and gets neither.
    ui.btn_up.visible = index > 0;
    ui.btn_next.visible = index >= 0 && index < this._xkList.length - 1;
    ui.btn_attr.visible = this.slots.some(({ isYes }) => isYes);
  }

  private showWeapon(info: SbVo | undefined): void {
    const { ui } = this;
    ui.img_no.visible = ui.sp_bare.visible = !info;
    ui.sp_hot_left.visible = ui.sp_hot_right.visible = !!info;
    ui.img_name.visible = ui.btn_sm2.visible = Boolean(info);
    // Stars show at fusion level 0 only. Without a weapon the comparison is undefined === 0, so
    // the row is hidden then too.
    ui.sp_star.visible = info?.castLv === 0;
    showFlames(ui.sp_rongzhu, info?.castLv ?? 0);
    const effect = info ? TableMng.v_n('shenb', info.sysId, 'moxid') : 0;
    // Rebuilt only for a different effect, because update() runs on many messages and would
    // otherwise restart the animation each time. Without a weapon the id is 0: the old picture
    // goes and none follows.
    if (effect !== this.iconEffectId) {
      this.iconEffectId = effect;
      ui.sp_icon.destroyChildren();
      if (effect) EffectMng.addEffect(effect, ui.sp_icon, { loop: true });
    }
    if (!info) return;
    ui.lb_name.text = nameOf(info);
    ui.lb_name.color = GameColor.getColorScene(getShenBingPz(info.sysId, info.castLv));
    showStars(ui.sp_star, info.breakLv);
  }

  private showTabs(info: SbVo | undefined): void {
    const { ui } = this;
    const mayRefine = info !== undefined && canRefine(info);
    const mayFuse = info !== undefined && canFuse(info);
    const hasFusion = getRongZhuStatusObj().type !== FusionGate.hidden;
    // Another weapon, or an empty place, may not allow the tab that was open. The switch to TuPo
    // has to happen before the buttons and pages below are set from _selTab.
    if ((this._selTab === BtnTab.XiLian && !mayRefine) || (this._selTab === BtnTab.RongZhu && !mayFuse))
      this._selTab = BtnTab.TuPo;
    ui.btn_rongzhu.visible = hasFusion;
    ui.img_lock_xilian.visible = !mayRefine;
    // A hidden fusion tab must not leave its lock behind, as the lock is a separate image and not
    // a child of the button.
    ui.img_lock_rongzhu.visible = hasFusion && !mayFuse;
    ui.img_red_cuilian.visible = info !== undefined && getCuiLianRedByInfo(info);
    ui.img_red_tupo.visible = info !== undefined && getTuPoRedByInfo(info);
    ui.img_red_xilian.visible = info !== undefined && getXiLianRedByInfo(info);
    ui.img_red_rongzhu.visible = info !== undefined && getRongZhuRedByInfo(info);
    for (const [tab, button] of this.tabs().entries()) button.selected = tab === this._selTab;
    // Without a weapon no page shows, and sp_bare takes their place.
    for (const [tab, page] of this.pages.entries()) page.visible = info !== undefined && tab === this._selTab;
  }

  // ---- touches ----

  private selectTab(tab: BtnTab): void {
    // A refused tap ends here, before the sound, and leaves the selection as it was. The mayOpen
    // methods tell the player the reason; showTabs() checks again without a word.
    if ((tab === BtnTab.XiLian && !this.mayOpenRefine()) || (tab === BtnTab.RongZhu && !this.mayOpenFusion())) return;
    UISound.playUISound(UISound.qhan_7);
    this._selTab = tab;
    this.showTabs(this._info);
  }

  private mayOpenRefine(): boolean {
    if (!SysOpenMng.gInst().checkOpenSys(SysId.SHENBING_XILIAN)) return false;
    return this.hasStars(getXiLianOpenStar(), 'tip_9');
  }

  /**
   * Checks in turn that fusion is open, that its system is open, that this kind of weapon can be
   * fused and that it has enough stars. The first failure ends the check, so later ones add no
   * message. Without a weapon the third check is skipped and the stars count as 0.
   */
  private mayOpenFusion(): boolean {
    const { type, str } = getRongZhuStatusObj();
    if (type !== FusionGate.open) say(str);
    if (type !== FusionGate.open || !SysOpenMng.gInst().checkOpenSys(SysId.SHENBING_RONGZHU)) return false;
    if (this._info && !getRongZhuOpenStatus(this._info.sysId)) {
      say(getLangStr('tip_15'));
      return false;
    }
    return this.hasStars(getRongZhuOpenStar(), 'tip_14');
  }

  /**
   * The limit is inclusive: if 3 stars are required, a weapon with 3 passes, and one with 2 is
   * refused with the 3 filled into the message.
   */
  private hasStars(stars: number, refusal: string): boolean {
    const has = (this._info?.breakLv ?? 0) >= stars;
    if (!has) say(GameUtil.format(getLangStr(refusal), stars));
    return has;
  }

  private selectPosition(slot: ShenBingItem): void {
    this._selPos = slot.posCode;
    this.update();
    // Asked after update(), which has just refreshed the slot. An empty place leads straight to
    // the weapons that fit it.
    if (!slot.isYes) ShenBingWear.create(slot.posCode, this._xkId);
  }

  private showNeighbour(step: number): void {
    const index = this._xkList.findIndex(({ id }) => id === this._xkId);
    // A step past either end finds undefined, and the hero stays.
    const next = this._xkList[index + step];
    if (!next) return;
    this._xkId = next.id;
    this.update();
  }

  private showTip(): void {
    if (this._info) UIOpen.ShenBingTipShow?.(this._info.sysId, this._info.id);
  }

  /** On a slow line the player may look at another weapon by now. */
  private celebrateStep(id: string, isFusion: boolean): void {
    const weapon = PBshenbing.getShenBingById(id);
    if (!weapon) return;
    UISound.playUISound(UISound.sbtp_19);
    ShenBingUpTip.create(weapon, isFusion);
  }

  private celebrateTemper(): void {
    UISound.playUISound(UISound.sbqh_18);
    // Removes what an earlier temper left here, so that quick tempers don't pile up their effects.
    this.ui.sp_eff.destroyChildren();
    EffectMng.addEffect(TEMPERED, this.ui.sp_eff);
    this.rollPower();
  }

  /** What a temper has done for the hero stands there for a moment. */
  private rollPower(): void {
    const { sp_zl, fc_zl } = this.ui;
    const power = Number(XiakeHelp.getGenByid(this._xkId)?.zhanli ?? 0);
    const before = this.power;
    // Kept as the base for the next temper. If the power was 5000 and is now 5200, the panel rolls
    // from 5000 to 5200 and the next roll starts at 5200; an unchanged power shows no panel.
    this.power = power;
    if (power === before) return;
    sp_zl.visible = true;
    fc_zl.value = GameUtil.numberShowM(power);
    NumScroll.ShowAnim(fc_zl, before, power);
    this.after(POWER_SHOWN, () => {
      sp_zl.visible = false;
    });
  }
}
