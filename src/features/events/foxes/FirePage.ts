/*
 * Shows a row of night pictures, sells what lights the chosen one, and hands out a daily present
 * and a great prize. `createNode` builds the cards and lights once, `resize` fits the cards to the
 * height, `order` picks the night to begin with, and `draw` sets everything that depends on the
 * store. Clicks on a card go through `choose`, which changes the chosen night and draws again; the
 * other buttons send a payment or a request and leave the state to the store.
 */
import { say } from '../../../core/data/registry/prompts';
import { VexGlobal } from '../../../core/host/VexGlobal';
import type { Node } from '../../../engine';
import { placeHeight } from '../../../framework/places/placeHeight';
import { spareHeight } from '../../../framework/places/spareHeight';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { PageView } from '../../../kits/events/PageView';
import { CommonHelp } from '../../../state/CommonHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { LoopLight } from '../../../ui/widgets/LoopLight';
import { rows, setting, textOf } from '../../../ui/widgets/rows';
import { FireNightUI, FirePageUI, PICTURE } from './FirePage.ui';
import { areAllLit, canTakeBest, isLit, nights, nightToShow, productOf } from './fires';
import { PBact231007 as store } from './PBact231007';

/**
 * Step from card to card: 260 for the card and a gap of 16.
 */
const APART = 276;
/** What the pictures take of the height to spare. */
const TALLER = 0.6;
/** A night without fire is a pale sketch on its paper. */
const UNLIT = 0.4;
/** Effects: over the fires, round the present of the day and the great one. */
const SPARKS = 4_001_030;
const DAILY = 4_001_295;
const BEST = 4_001_296;
const CELL = { w: 130, h: 130, spaceX: 16, center: false };

/**
 * The light becomes a child of the node's parent, so the node must already have one. It sits on
 * the node's middle: for `btn_daily` at 650, 346 with a size of 140 by 120 that is 720, 406.
 */
const lightRound = ({ parent, x, y, width, height }: Node, effect: number) =>
  new LoopLight(effect, parent!, { x: x + width / 2, y: y + height / 2 });

/** Three nights, three pictures of the fire; each is lit with the incense money of its night. */
export class FirePage extends PageView<FirePageUI> {
  private nights: readonly FireNightUI[] = [];
  /**
   * Number of a night, counted from 1; `order` and `choose` set it.
   */
  private chosen = 1;
  /** The event's day when the night was chosen. */
  private day = 0;
  /**
   * Both lights are made in `createNode`, so `draw` must not run before it.
   */
  private dailyLight!: LoopLight;
  private bestLight!: LoopLight;

  constructor() {
    super(FirePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.nights = nights().map((night, index) => {
      const card = ui.sp_nights.addChild(new FireNightUI());
      card.x = index * APART;
      card.lb_name.text = window.text('night', night);
      UIHelp.AddClick(card.btn_choose, this, this.choose, [night]);
      return card;
    });
    // One effect serves the whole row: 1.5 steps of 276 put it at 414, over the second card.
    EffectMng.addEffect(SPARKS, ui.sp_nights, { x: APART * 1.5, y: 190, loop: true });
    this.dailyLight = lightRound(ui.btn_daily, DAILY);
    this.bestLight = lightRound(ui.box_best, BEST);
    GoodsItem.of(ui.box_best).UpdateByStr(setting('fqcont', 18));
    // The product is looked up at the click, not here, because both the chosen night and its price
    // can change while the page is open.
    UIHelp.AddClick(ui.btn_go, this, () => VexGlobal.Pay(productOf(this.chosen)), [], true);
    UIHelp.AddClick(ui.btn_daily, this, () => store.reqloginRew(), [], true);
    UIHelp.AddClick(ui.btn_best, this, () => store.reqBigRew(), [], true);
  }

  override resize(): void {
    super.resize();
    // With 100 to spare the cards grow by 60; the rest is left to the layout.
    const taller = Math.round(spareHeight(this.ui) * TALLER);
    const { width, height } = PICTURE;
    for (const [index, { img_night, img_paper, img_light, lb_name, btn_choose }] of this.nights.entries()) {
      img_night.height = img_paper.height = height + taller;
      // The name of the picture contains its height, so a new height can mean another file and the
      // skin has to be set again.
      img_night.skin = this.window.art(`thing_fire_${index + 1}_${width}x${placeHeight(height + taller)}.png`);
      // The offsets repeat those of the layout: 372 + 16 = 388 for the light, 372 + 20 = 392 for
      // the name, 372 + 58 = 430 for the button. With nothing to spare a card looks as it was laid
      // out.
      img_light.height = height + taller + 16;
      lb_name.y = height + taller + 20;
      btn_choose.height = height + taller + 58;
    }
  }

  /**
   * Day and choice are set together, so that `draw` can tell later whether the choice was made on
   * another day.
   */
  override order(): void {
    this.day = store.info?.actDay ?? 0;
    this.chosen = nightToShow();
  }

  draw(): void {
    // After midnight the night before would cost more.
    const day = store.info?.actDay;
    // A missing or zero day doesn't count as a new one, so the choice isn't lost while there is no
    // info.
    if (day && day !== this.day) this.order();
    const { ui, chosen, window } = this;
    for (const [index, card] of this.nights.entries()) {
      // The ids in the table must run 1, 2, 3 in order: `choose` gets the id, while here the place
      // in the row stands for it.
      const night = index + 1;
      card.img_night.alpha = isLit(night) ? 1 : UNLIT;
      card.img_light.visible = night === chosen;
    }
    const lit = isLit(chosen);
    ui.lb_night.text = window.text('night', chosen);
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, textOf(rows('fqcollect'), chosen, 'shard'), CELL);
    ui.btn_go.visible = !lit;
    ui.btn_go.label = window.text('money', CommonHelp.PayMoney(productOf(chosen)));
    ui.img_yet.visible = lit;
    const hasBest = store.info?.specRew ?? false;
    ui.btn_best.visible = !hasBest;
    // Until it is taken the great prize stays in view, but it can't be pressed before all nights
    // are lit.
    ui.btn_best.disabled = !areAllLit();
    ui.red_best.visible = canTakeBest();
    ui.img_got.visible = hasBest;
    // The comparison is strict: without info `loginRew` is undefined, and no present is offered.
    const waits = store.info?.loginRew === false;
    ui.btn_daily.visible = ui.red_daily.visible = waits;
    ui.img_greeted.visible = !waits;
    this.dailyLight.show(waits);
    this.bestLight.show(canTakeBest());
  }

  /**
   * A night still to come is refused with a message and the choice stays. Past nights may be
   * chosen, which is how a missed picture is lit later.
   */
  private choose(night: number): void {
    if (night > (store.info?.actDay ?? 1)) {
      say(this.window.text('lb_spTip'));
      return;
    }
    this.chosen = night;
    this.draw();
  }
}
