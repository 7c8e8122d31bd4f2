/*
 * Plays the entrance of a hero and calls back when the view goes. create() and of() read the
 * entrance from table xiake, while show() takes one ready made. init() fills the texts, then
 * play() hides the later parts and schedules their appearance on one timeline. Touches count only
 * after the last step, and dispose() runs the callback the caller gave.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { UISound } from '../../../../core/host/UISound';
import { ease, type Node, tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { addAura } from './aura';
import { GeneralGetTipUI } from './GeneralGetTip.ui';

const FLASH = 4000004;
const SPARKLE = 4000312;

const FIGURE_SCALE = 1.12;
/**
 * One full turn of the light takes a minute.
 */
const TURN = 60_000;

/** The steps of the entrance, in milliseconds after the opening. */
const FIGURE = 260;
const PAPER = 560;
const QUALITY = 860;
const TOUCH = 1200;

/** How somebody steps out of the light. */
export interface Entrance {
  readonly kind: number;
  readonly model: number;
  readonly quality: number;
  readonly title: string;
  readonly words: string;
}

/** A hero joins the player, or takes a higher form: light, figure, name, and what there is to say. */
export class GeneralGetTip extends UILayer<GeneralGetTipUI> {
  override uihideIgnore = true;
  /**
   * Set by the last step of play(); until then touch() drops the touch and doesn't keep it for
   * later.
   */
  private canClose = false;

  private constructor(
    private readonly entrance: Entrance,
    private readonly closed: () => void,
  ) {
    super(GeneralGetTipUI);
  }

  /** `closed` runs when the player has seen enough. */
  static create(kind: number, closed: () => void): void {
    GeneralGetTip.of(kind, closed).open();
  }

  /** The same, for somebody else to open. */
  static of(kind: number, closed: () => void): GeneralGetTip {
    const row = TableMng.getTB('xiake');
    return new GeneralGetTip(
      {
        kind,
        model: row.v_n(kind, 'moxingid'),
        quality: row.v_n(kind, 'pinzhi'),
        title: row.v_s(kind, 'chenghao'),
        words: `“${row.v_s(kind, 'taici')}”`,
      },
      closed,
    );
  }

  static show(entrance: Entrance, closed: () => void): void {
    new GeneralGetTip(entrance, closed).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const { kind, quality, title, words } = this.entrance;
    ui.lb_name.text = XiakeHelp.getGenNameText(kind);
    ui.lb_name.color = XiakeHelp.getShowPinzColor(quality);
    XiakeHelp.setGenZhiyeSkin(ui.img_zhiye, kind);
    XiakeHelp.setPinZhiLingXingFlag(ui.img_quality, quality);
    ui.lb_title.text = title;
    ui.lb_saying.text = words;
    UIHelp.AddClick(ui.btn_black, this, this.touch);
    this.play(quality);
  }

  /** However the view goes, whoever waits for it must go on. */
  override dispose(): void {
    // Read before super.dispose(), since the view may count as deleted afterwards. A later
    // dispose() of a deleted view then doesn't run closed a second time.
    const isFirst = !this.isdelete;
    super.dispose();
    if (isFirst) this.closed();
  }

  private play(quality: number): void {
    const { ui } = this;
    // Loading starts here so that the effects have some time to arrive before showFigure() and the
    // quality step use them.
    for (const id of [FLASH, SPARKLE]) EffectSprite.preloadRes(id);
    // at() makes these four visible again one by one; a node hidden here without such a step would
    // stay hidden.
    for (const node of [ui.spr_xiake, ui.box_paper, ui.img_quality, ui.lb_continue]) node.visible = false;
    UISound.playUISound(UISound.hyrs_24);
    tweens.from(ui.box_veil, { alpha: 0 }, 220);
    tweens.from(ui.img_light, { scaleX: 0.1, scaleY: 0.1, alpha: 0 }, 500, ease.expoOut);
    tweens.to(ui.img_light, { rotation: 360 }, TURN);
    // Nobody steps out of the light before he can be seen.
    const { model } = this.entrance;
    // The figure waits for its skeleton as well as for the 260 ms. The later steps don't wait for
    // it, so on a slow load the paper with the name can come before the figure.
    this.at(FIGURE, ui.spr_xiake, () => {
      SkeletonMng.preloadSke(model, this, () => this.showFigure(model, quality));
    });
    this.at(PAPER, ui.box_paper, () => tweens.from(ui.box_paper, { x: -1000, alpha: 0 }, 360, ease.expoOut));
    this.at(QUALITY, ui.img_quality, () => {
      tweens.from(ui.img_quality, { scaleX: 2.4, scaleY: 2.4, alpha: 0 }, 200);
      EffectMng.addEffect(SPARKLE, ui.spr_front, { loop: true });
    });
    this.at(TOUCH, ui.lb_continue, () => {
      this.canClose = true;
    });
  }

  private showFigure(model: number, quality: number): void {
    const { spr_xiake, spr_front, spr_back } = this.ui;
    SkeletonMng.addXiaKeZS(model, spr_xiake, 0, 0, FIGURE_SCALE);
    EffectMng.addEffect(FLASH, spr_front).scale(3, 3);
    addAura(spr_back, quality);
    tweens.from(spr_xiake, { alpha: 0, scaleX: 0.8, scaleY: 0.8 }, 420, ease.expoOut);
  }

  /**
   * The node is shown before its step runs, so a step that fades it in works on a visible node.
   */
  private at(time: number, node: Node, step: () => void): void {
    this.after(time, () => {
      node.visible = true;
      step();
    });
  }

  /** A touch too early would take the moment away. */
  private touch(): void {
    if (this.canClose) this.close();
  }
}
