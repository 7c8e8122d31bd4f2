import { ConstHelp } from '../../core/data/ConstHelp';
import { PBrole } from '../../core/data/PBrole';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { AttrId, ZhenType } from '../../defs/GameEnum';
import { type PointerEvent, registerLayoutClass, tweens } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import type { ActionUnit } from '../../gfx/model/ActionUnit';
import type { XiaKeInfo } from '../../proto';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import { DragHelp } from './DragHelp';
import { ZhengDragMng } from './ZhengDragMng';
import { ZhengItemUI } from './ZhengItem.ui';

const SPEED_FROM_LEVEL = 805;
const OCCUPIED = 4000057;
const HOVER = 4000056;
const LIFT = 5;
const LIFT_TIME = 200;
/** By slot number modulo 3: the nearer a slot, the larger. */
const FIGURE_SCALES = [1.2, 1, 1.1];
const PLATFORM_SCALES = [1, 0.8, 0.9];

/** One slot of a formation. Its hero can be dragged to another slot. */
export class ZhengItem extends ZhengItemUI {
  zhenType = ZhenType.Sys;
  zhengIndex = 0;
  genVo: XiaKeInfo | null = null;
  role: ActionUnit | null = null;
  private model = 0;
  effHasGen: EffectSprite | null = null;
  effOver: EffectSprite | null = null;
  private readonly restY = this.imgpos.y;

  constructor() {
    super();
    this.imgBox.on('mousedown', this, this.pressHero);
    this.imgBox.on('mouseover', this, this.pointerEnters);
    this.imgBox.on('mouseout', this, this.pointerLeaves);
    this.imgBox.on('mouseup', this, this.dropHere);
  }

  /** Called once for each slot of a window. */
  setBindPintai(slot: number): void {
    this.zhengIndex = slot;
    this.imgZhengIndex.skin = `res/zheng/bz_zw${slot}.png`;
    const platform = PLATFORM_SCALES[slot % 3]!;
    const figure = FIGURE_SCALES[slot % 3]!;
    this.imgpos.scale(platform, platform);
    this.sprUnit.scale(figure, figure);
  }

  /** Shows a hero of the player, or an empty slot. */
  setData(heroId: string, kind = ZhenType.Sys, immediate = false): void {
    this.setHero(XiakeHelp.getGenByid(heroId) ?? null, kind, 0);
    // A slot stays taken while the hero in it isn't known.
    this.showAtRest(heroId !== '', immediate);
  }

  /** Shows any hero; one who isn't the player's own brings his figure. Here empty slots look like taken ones. */
  setDataAZ(hero: XiaKeInfo | null, kind = ZhenType.Sys, immediate = false, model = 0): void {
    this.setHero(hero, kind, model);
    this.showAtRest(true, immediate);
  }

  private setHero(hero: XiaKeInfo | null, kind: ZhenType, model: number): void {
    if (kind) this.zhenType = kind;
    this.genVo = hero;
    this.model = model;
    this.showFigure(hero);
  }

  /** The hero as he stands, for the slot and for the ghost of a drag. */
  showFigure(hero: XiaKeInfo | null): void {
    const model = hero ? this.model || XiakeHelp.getXiakePifuMox(hero.id) : 0;
    if (this.role && Number(this.role.getBody()) !== model) {
      this.role.dispose();
      this.role = null;
    }
    if (model) this.role ??= UIHelp.getActionUnitNoShadow(null, this.unit, 0, 0, model);
    this.sprUnit.visible = true;
    const showsSpeed = hero !== null && !this.model && PBrole.getLV() >= ConstHelp.getConstNumber(SPEED_FROM_LEVEL);
    this.imgSpeedBack.visible = showsSpeed;
    if (!showsSpeed) return;
    this.laSpeed.text = GameUtil.format(Lang.v('zhen', 'speed'), XiakeHelp.getGenAttr(hero, AttrId.speed));
  }

  /** The hero is back on his slot after a drag that changed nothing. */
  putBack(): void {
    this.sprUnit.visible = true;
    this.showAtRest(this.genVo !== null);
  }

  setImgIndexVis(visible: boolean): void {
    this.imgZhengIndex.visible = visible;
  }

  setGenVis(visible: boolean): void {
    this.sprUnit.visible = visible;
  }

  override destroy(): void {
    this.role = null;
    this.effHasGen = null;
    this.effOver = null;
    super.destroy();
  }

  private showAtRest(occupied: boolean, immediate = false): void {
    this.updatePintai(occupied, immediate);
    if (occupied) this.addEffHasGen();
    else this.removeEffHasGen();
  }

  /** The platform of an empty slot stands a little higher. */
  private updatePintai(atRest: boolean, immediate = false): void {
    const y = this.restY - (atRest ? 0 : LIFT);
    if (immediate) this.imgpos.y = y;
    else tweens.to(this.imgpos, { y }, LIFT_TIME, null, null, 0, true);
  }

  private addEffHasGen(): void {
    this.effHasGen ??= EffectMng.addEffect(OCCUPIED, this.sprSel, { loop: true });
  }

  private removeEffHasGen(): void {
    EffectMng.removeEffect(this.effHasGen);
    this.effHasGen = null;
  }

  private pressHero(event: PointerEvent): void {
    if (!this.genVo || ZhengDragMng.instance.dragTarget) return;
    DragHelp.startDrag(event, () => this.createDragObj(), true);
    ZhengDragMng.instance.selectedZhen(this);
    this.updatePintai(false);
    this.removeEffHasGen();
  }

  private createDragObj(): ZhengItem {
    const ghost = new ZhengItem();
    const scale = this.sprUnit.scaleX;
    ghost.model = this.model;
    ghost.showFigure(this.genVo);
    ghost.scale(scale, scale);
    ghost.imgpos.visible = false;
    return ghost;
  }

  /** An empty slot, or the one that the hero comes from, shows that it can take him. */
  private get isFree(): boolean {
    return this.genVo === null || this === ZhengDragMng.instance.dragTarget;
  }

  private pointerEnters(): void {
    if (!ZhengDragMng.instance.dragTarget) return;
    if (this.isFree) this.updatePintai(true);
    this.effOver ??= EffectMng.addEffect(HOVER, this.sprSel, { loop: true });
  }

  private pointerLeaves(): void {
    this.removeEffOver();
    if (ZhengDragMng.instance.dragTarget && this.isFree) this.updatePintai(false);
  }

  private removeEffOver(): void {
    EffectMng.removeEffect(this.effOver);
    this.effOver = null;
  }

  private dropHere(): void {
    if (!ZhengDragMng.instance.dragTarget) return;
    this.removeEffOver();
    if (this.isFree) this.updatePintai(true);
    DragHelp.dragSuccess = true;
    ZhengDragMng.instance.onZhenUp(this);
  }
}
registerLayoutClass(ZhengItemUI.path, ZhengItem);
