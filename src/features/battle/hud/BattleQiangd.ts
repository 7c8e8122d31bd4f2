/*
 * Runs a timed announcement over the battle and then hands control back through a callback. create
 * opens the layer, init hides the battle view's interface, fills in the enemy taken from the fight
 * record and starts the timeline in play. The steps of play are independent timers that move parts
 * from an offset to the places the layout gives them. A tap or the last timer closes the layer,
 * and dispose shows the interface again before it calls the callback.
 */
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { UISound } from '../../../core/host/UISound';
import { ease, type Node, type Sprite, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { ShakeVo } from '../../../state/battle/ShakeVo';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { BattleFlowMng } from '../BattleFlowMng';
import { BattleMng } from '../fight/BattleMng';
import { BattleQiangdUI } from './BattleQiangd.ui';
import { BattleShake } from './BattleShake';

const FIGURE_SCALE = 0.75;
const LIGHT = 4000336;
const FIRE = 4000337;
const LETTERS = [4000338, 4000339, 4000340, 4000341];
/**
 * The letters start at 900, 980, 1060 and 1140 ms. A stamp takes 100 ms, so the next letter sets
 * off just before the last one lands, and the final one lands at 1240, ahead of the first loose
 * ink at 1360.
 */
const LETTERS_FROM = 900;
const LETTER_EVERY = 80;
const INK = 4000342;
const INK_TIMES = [1360, 1420, 1500];
const SHAKE = '0_300_60_20,70_5,10';
const CLOSABLE_AFTER = 2000;
const CLOSES_AFTER = 3000;

/** Announces a strong enemy before the fight. */
export class BattleQiangd extends UILayer<BattleQiangdUI> {
  override uihideIgnore = true;

  constructor(private readonly ended: () => void) {
    super(BattleQiangdUI);
  }

  static create(ended: () => void): void {
    new BattleQiangd(ended).open();
  }

  override init(): void {
    super.init();
    BattleFlowMng.gInst().battleView?.setUIVis(false);
    UISound.playUISound(UISound.qdlx_14);
    this.showEnemy(BattleMng.gInst().record.qiangDLX);
    this.play();
  }

  override dispose(): void {
    super.dispose();
    BattleFlowMng.gInst().battleView?.setUIVis(true);
    // Comes after the interface is shown again, so a callback that hides it for the next scene has
    // the last word.
    this.ended();
  }

  private showEnemy(kind: number): void {
    const { ui } = this;
    const quality = TableMng.v_n('xiake', kind, 'pinzhi');
    const model = TableMng.v_n('xiake', kind, 'moxingid');
    XiakeHelp.setGenZhiyeSkin(ui.img_zhiye, kind);
    XiakeHelp.setGenZhiyeBgSkin(ui.img_zhiyeBg, kind, quality);
    XiakeHelp.setGenZhiyeEff(ui.spt_zzEff, quality);
    XiakeHelp.setGenZizhiSkin(ui.img_zizhi, quality);
    ui.imgName.skin = `res/icon/xiakename/${model}.png`;
    // The offset from the table is scaled like the figure, so that it still fits the smaller
    // drawing: 40 becomes 30. A model without a row there gets 0.
    const y = FIGURE_SCALE * (TableMng.getLine('modelheight', model)?.v_n('pic_offsety') ?? 0);
    SkeletonMng.addXiaKeZS(model, ui.sprUnit, 0, y, FIGURE_SCALE);
  }

  /**
   * The delays are set in one go and count from the opening, not from the step before, so moving
   * one step leaves the others where they are.
   */
  private play(): void {
    const { ui } = this;
    slideIn(ui.imgBack, -500, 80);
    this.bringFigure(ui.sprUnit);
    this.at(500, () => slideIn(ui.spt_zz, 100, 200));
    this.at(600, () => slideIn(ui.imgNameBack, -100, 200));
    this.at(800, () => this.light());
    // The shake moves sprCenter while the slides move its children, so neither overwrites the
    // other's positions.
    this.at(LETTERS_FROM, () => BattleShake.doShake([new ShakeVo(SHAKE)], 1, ui.sprCenter));
    for (const [index, holder] of [ui.sprQiang, ui.sprDi, ui.sprLai, ui.sprXi].entries()) {
      this.at(LETTERS_FROM + index * LETTER_EVERY, () => stamp(holder, LETTERS[index]!));
    }
    for (const [index, holder] of [ui.sprShuim1, ui.sprShuim2, ui.sprShuim3].entries()) {
      this.at(INK_TIMES[index]!, () => splash(holder));
    }
    // The click is attached late, so a tap left over from before cannot dismiss the warning in its
    // first two seconds.
    this.at(CLOSABLE_AFTER, () => UIHelp.AddClick(ui.root, this, this.close));
    this.at(CLOSES_AFTER, () => this.close());
  }

  /**
   * Reads the place from the layout before moving the figure, then chains three tweens. With x 590
   * it flies in from 600, reaches 590 after 200 ms, overshoots to 540 in 60 ms and settles back at
   * 590 in 80 ms.
   */
  private bringFigure(figure: Sprite): void {
    const { x, y } = figure;
    figure.pos(600, y + 300).scale(1.5, 1.5);
    figure.alpha = 0.7;
    const back = () => tweens.to(figure, { x }, 80);
    const beyond = () => tweens.to(figure, { x: x - 50 }, 60, null, back);
    tweens.to(figure, { x, y, scaleX: 1, scaleY: 1, alpha: 1 }, 200, null, beyond);
  }

  private light(): void {
    const { sprLeft, sprLightRight, sprFire } = this.ui;
    for (const side of [sprLeft, sprLightRight]) {
      // The layout is 1600 high; on a screen of 2000 the lights are stretched by 1.25.
      side.scaleY = ScreenInfo.height / 1600;
      EffectMng.addEffect(LIGHT, side, { loop: true });
    }
    EffectMng.addEffect(FIRE, sprFire, { loop: true });
  }

  private at(ms: number, step: () => void): void {
    this.after(ms, step);
  }
}

/**
 * Takes the present x as the goal, so the node must be at rest when this is called: a second call
 * during the slide would make a halfway point its final place.
 */
function slideIn(node: Node, distance: number, ms: number): void {
  const { x } = node;
  node.visible = true;
  node.x = x + distance;
  node.alpha = 0.3;
  tweens.to(node, { x, alpha: 1 }, ms);
}

function stamp(holder: Sprite, letter: number): void {
  EffectMng.addEffect(letter, holder, { loop: true });
  holder.scale(5, 5);
  holder.alpha = 0.7;
  tweens.to(holder, { scaleX: 1, scaleY: 1, alpha: 1 }, 100, ease.expoIn, () => splash(holder));
}

/** Ink beneath what a holder shows. */
function splash(holder: Sprite): void {
  holder.setChildIndex(EffectMng.addEffect(INK, holder), 0);
}
