/*
 * Plays the turning of one card in a view of its own, then fades in the item and shows its name.
 * The quality in the card's text picks the effect and its times, which are all counted from init.
 * A tap closes the view once lasts has passed, and dispose then calls done, so that the caller can
 * go on.
 */
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { itemIn, qualityOf } from './cards';
import { GoldFPEffUI } from './GoldFanPai.ui';

interface Reveal {
  readonly effect: number;
  /** Milliseconds: when the thing appears, how long it takes, and from when on the player may go on. */
  readonly appears: number;
  readonly takes: number;
  readonly lasts: number;
}

/**
 * Serves every quality without an entry in REVEALS, such as the usual 3.
 */
const USUAL: Reveal = { effect: 4000639, appears: 720, takes: 50, lasts: 1300 };
/**
 * For quality 7 the item starts to appear at 1250, is fully there at 2250, and a tap closes the
 * view from 2500 on.
 */
const REVEALS: Readonly<Record<number, Reveal>> = {
  4: { ...USUAL, effect: 4000640 },
  5: { effect: 4000641, appears: 1250, takes: 1000, lasts: 1600 },
  7: { effect: 4000642, appears: 1250, takes: 1000, lasts: 2500 },
};

/** A card turns in the middle of the screen and shows what it hid. */
export class GoldFPEff extends UILayer<GoldFPEffUI> {
  private isOver = false;

  private constructor(
    private readonly card: string,
    private readonly done: () => void,
  ) {
    super(GoldFPEffUI);
    this.uihideIgnore = true;
  }

  static create(card: string, done: () => void): void {
    new GoldFPEff(card, done).open();
  }

  override init(): void {
    super.init();
    const { ui, card } = this;
    const { effect, appears, takes, lasts } = REVEALS[qualityOf(card)] ?? USUAL;
    const { id, type, num } = ItemCreateHelp.createItemByString(itemIn(card));
    const { iconskin, name } = GoodsInfoHelp.getNIQInfo(id, type);
    // Nothing of the item may show before its time, while the card still turns.
    ui.img_icon.alpha = 0;
    ui.lb_name.text = '';
    ui.img_face.visible = false;
    EffectMng.addEffect(effect, ui.sp_eff, {
      complete: () => {
        ui.img_face.skin = `res/goldfp/card${qualityOf(card)}_2.png`;
        ui.img_face.visible = true;
      },
    });
    this.after(appears, () => {
      ui.img_icon.skin = iconskin;
      tweens.to(ui.img_icon, { alpha: 1 }, takes);
      ui.lb_name.text = `${name} ×${num}`;
    });
    this.after(lasts, () => {
      this.isOver = true;
    });
    UIHelp.AddClick(ui.btn_mask, this, () => {
      if (this.isOver) this.close();
    });
  }

  override dispose(): void {
    // done releases the caller's hold, so a view that is already deleted must not call it again.
    if (this.isdelete) return;
    super.dispose();
    this.done();
  }
}
