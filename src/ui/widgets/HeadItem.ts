/*
 * Shows one head in a round or square layout and changes its nodes on demand. Picture, frame and
 * marks are updated independently of each other, while the marks and a frame's effect are made
 * only when they are needed. The scale should be set through SetSize or SetScale, because the
 * level mark is fitted to it.
 */
import { UIHelp } from '../../framework/UIHelp';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import { HeadItem1UI, HeadItem2UI, HeadMarksUI } from './HeadItem.ui';
import { frameEffect, frameSkin, headIcon } from './headPictures';

export enum HeadType {
  round = 1,
  square = 2,
}

const SIZE = 150;
const LEVEL_CORNER = 146;
const LARGEST_LEVEL = 1.3;
/** The larger the level is beside the head, the farther it hangs over the edge: the face stays free. */
const LEVEL_OVER = 30;
const NOBODY = 'res/common/actelement/kfcb_wen.png';

/** The portrait of a player or hero, with frame, level and marks. */
export class HeadItem {
  readonly body: HeadItem1UI;
  private eff: EffectSprite | null = null;
  private effId = 0;
  private marks: HeadMarksUI | undefined;

  constructor(readonly itemType: HeadType) {
    this.body = itemType === HeadType.round ? new HeadItem1UI() : new HeadItem2UI();
  }

  updateIcon(headId: number, raw = false): void {
    const isRound = this.itemType === HeadType.round;
    this.body.img_icon.skin = headId === 0 ? NOBODY : headIcon(headId, isRound, raw);
  }

  updateIconByToux(picture: number | string): void {
    this.body.img_icon.skin = `res/icon/head/${this.itemType === HeadType.round ? 'round' : 'square'}/${picture}.png`;
  }

  updateFrame(frameId: number): void {
    const skin = frameSkin(frameId);
    this.body.img_frame.skin = skin;
    this.body.img_frame.visible = skin !== '';
    const effect = frameEffect(frameId);
    // Heads are updated often; the same frame goes on.
    if (effect === this.effId) return;
    // This also hides spr_eff and sets effId to 0, so it has to come before the lines that start
    // the new effect.
    this.delectEff();
    if (effect === 0) return;
    this.effId = effect;
    this.body.spr_eff.visible = true;
    this.eff = EffectMng.addEffect(effect, this.body.spr_eff, { loop: true });
  }

  delectEff(): void {
    EffectMng.removeEffect(this.eff);
    this.eff = null;
    this.effId = 0;
    this.body.spr_eff.visible = false;
  }

  /**
   * A level of 0 or less hides the mark and builds nothing for it. A later call with a higher
   * level shows it again, even after setLvShow(false).
   */
  updateLv(level: number): void {
    this.mark('img_lv', level > 0);
    if (this.marks) this.marks.lb_lv.text = String(level);
  }

  setLvShow(visible: boolean): void {
    this.mark('img_lv', visible);
  }

  setSelect(on: boolean): void {
    this.mark('img_select', on);
  }

  setLock(on: boolean): void {
    this.mark('img_lock', on);
  }

  private mark(name: 'img_lv' | 'img_lock' | 'img_select', on: boolean): void {
    if (on && !this.marks) {
      this.marks = this.body.addChild(new HeadMarksUI());
      // A head scaled before its first mark gets its level fitted here; later changes of scale do
      // it in SetScale.
      this.fitLevel();
    }
    if (this.marks) this.marks[name].visible = on;
  }

  /** The level can be read on small heads, too. It keeps to its corner. */
  private fitLevel(): void {
    if (!this.marks) return;
    const { img_lv } = this.marks;
    // On a head 75 wide the scale is 0.5, and 1 / 0.5 = 2 is cut to 1.3, so the corner moves out
    // to 146 + 0.3 * 30 = 155. At full size the factor is 1 and the corner stays at 146.
    const scale = Math.min(LARGEST_LEVEL, Math.max(1, 1 / this.body.scaleX));
    const corner = LEVEL_CORNER + (scale - 1) * LEVEL_OVER;
    img_lv.scale(scale, scale).pos(corner - img_lv.width * scale, corner - img_lv.height * scale);
  }

  setGray(on: boolean): void {
    this.body.img_icon.gray = on;
    this.body.img_bg.gray = on;
  }

  setIconUnknow(): void {
    this.body.img_icon.skin = 'res/common/element/vq_mask_02.png';
  }

  setBody(visible: boolean): void {
    this.body.visible = visible;
  }

  SetPos(x: number, y: number): void {
    this.body.pos(x, y);
  }

  SetSize(width: number, height = 0): void {
    // A width of 0 keeps the present scale. Without a height the head becomes as high as it is
    // wide: 75 gives 0.5 both ways.
    if (width > 0) this.SetScale(width / SIZE, (height || width) / SIZE);
  }

  SetScale(scaleX: number, scaleY: number): void {
    this.body.scale(scaleX, scaleY);
    this.fitLevel();
  }

  addClick(caller: object, callback: () => unknown): void {
    UIHelp.AddClick(this.body.img_bg, caller, callback);
  }
}
