/*
 * Lets the player strike the forge and plays what each blow brought. A click sends the number of
 * blows; the answer leaves its result in `store.forged`, and `play` takes it from there. It starts
 * words, flying iron, flare and, at the end of a stage, the weapon, all timed from the same
 * moment. `draw` is apart from that: it shows progress, prices and red dots as the store and the
 * bag have them now.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { HtmlText } from '../../../core/text/HtmlText';
import { Image, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { PageView } from '../../../kits/events/PageView';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { goodsIcon } from '../../../ui/widgets/goodsTexts';
import { ForgePageUI, ForgeWordUI } from './ForgePage.ui';
import { cost, goal, hasFree, isForged, prizeText } from './forging';
import { PBshenbingdz as store } from './PBshenbingdz';

/**
 * The most blows that one click may send.
 */
const MOST = 50;
const CELL = { w: 110, h: 110, center: true };
/**
 * Full width of the bar in pixels, reached when the goal is.
 */
const BAR = 496;
const LACK = '#f3b0a4';
/** At most so many strokes of luck are told, one after the other. */
const CRITICALS = 4;
const CRITICAL_EVERY = 300;
/** A stroke of luck grows, rises and is gone; the first one rises highest. */
const LUCK = { from: 0.2, grows: 120, high: 110, lower: 10, rises: 400, gone: 800 };
/** So do the points that it brings. */
const POINTS = { high: 240, rises: 300, rests: 700 };
/** Effects: the fire burns, also in the bar. */
const FIRE = { furnace: 4_000_970, bar: 4_000_971 };
/** Its flames stand in the furnace's mouth. */
const MOUTH = { y: 164, scaleX: 0.74, scaleY: 0.74 };
const FLIGHT = 300;
/** Milliseconds after the blow: the weapon rises from the fire, and belongs to the player. */
const REVEAL = { rises: 800, shown: 1600 };
/** Effects: the fire flares up, or gives the weapon away. */
const FLARE = { usual: 4_000_973, great: 4_000_974 };
const GLOW = { scale: 1.06, takes: 120 };

const held = (): number => CommonHelp.getItemOrPropNum(cost().type, cost().id);

/** Blow after blow the fire grows, until the weapon of the stage comes out of it. */
export class ForgePage extends PageView<ForgePageUI> {
  /** The effect that shows the weapon. */
  private weapon = 0;

  constructor() {
    super(ForgePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    ui.img_furnace.skin = window.art('thing_furnace_520x520.png');
    const forge = (times: number) => window.once(() => store.reqForge(times));
    UIHelp.AddClick(ui.btn_one, this, forge, [1], true);
    // The bag is counted at the click and not when the page is made: with 12 held it sends 12,
    // with 80 it sends 50.
    UIHelp.AddClick(ui.btn_five, this, () => forge(Math.min(held(), MOST)), [], true);
    // Behind the words, the iron and the weapon, which are children of the same sprite.
    EffectMng.addEffect(FIRE.furnace, ui.sp_words, { ...MOUTH, loop: true }).zOrder = -1;
    EffectMng.addEffect(FIRE.bar, ui.pn_bar, { x: BAR / 2, y: ui.pn_bar.height / 2, loop: true });
    this.hear(4452, () => this.play());
  }

  draw(): void {
    const { ui, window } = this;
    // Without a stage there is no prize and no goal to show.
    if (!store.info?.stage) return;
    const prize = ItemCreateHelp.createItemByString(prizeText());
    ui.lb_weapon.text = GoodsInfoHelp.getNIQInfo(prize.id, prize.type).name;
    for (const cell of GoodsItemMng.CreateAndUpdate(ui.sp_prize, prizeText(), CELL)) cell.showEff_Ylq(isForged());
    // A forged weapon has left the fire, so 0 takes the effect away.
    this.showWeapon(isForged() ? 0 : TableMng.v_n('shenb', prize.id, 'moxid'));
    const { progress } = store.info;
    // A goal of 0 gives an empty bar instead of a division by zero, and progress beyond the goal
    // stops at full. With 50 of 200 the share is 0.25 and the bar 124 wide; the text keeps the
    // true numbers.
    const share = goal() > 0 ? Math.min(1, progress / goal()) : 0;
    ui.pn_bar.width = share * BAR;
    ui.pn_bar.visible = share > 0;
    ui.lb_bar.text = `${progress}/${goal()}`;
    // Who has nothing sees what it would take.
    const many = Math.min(held(), MOST) || MOST;
    ui.btn_five.label = window.text('forge_many', many);
    ui.lbl_cost1.html = hasFree() ? window.text('forge_free') : priceText(cost().num);
    ui.lbl_cost5.html = priceText(many);
    // A free blow lights the dot even with an empty bag.
    ui.img_red1.visible = hasFree() || held() >= cost().num;
    // This dot waits for fifty full blows: at a cost of 2 each, 100 must be held.
    ui.img_red5.visible = held() >= cost().num * MOST;
  }

  /** It floats over the fire that will give it away. */
  private showWeapon(effect: number): void {
    // `draw` runs again and again; leaving the same effect alone keeps it from starting over.
    if (effect === this.weapon) return;
    this.weapon = effect;
    this.ui.box_mox.destroyChildren();
    if (effect > 0) EffectMng.addEffect(effect, this.ui.box_mox, { loop: true });
  }

  // ---- what the blows bring ----

  private play(): void {
    const { forged } = store;
    if (!forged) return;
    // Taken out before anything is shown, so that one result is not played twice.
    store.forged = null;
    const { window } = this;
    forged.critical
      .filter((times) => times > 0)
      .slice(0, CRITICALS)
      .forEach((times, index) => {
        // The words start 300 ms apart, so the third begins after 600.
        this.after(index * CRITICAL_EVERY, () => this.showLuck(window.text('critical', times), index));
      });
    if (forged.points > 0) this.showPoints(window.text('points', forged.points));
    if (forged.value > 0) say(window.text('dzValua', forged.value));
    this.feed(forged.type === 1, forged.big > 0 ? FLARE.great : FLARE.usual);
    if (!forged.big) return;
    // The window is held while the weapon is revealed; `release` goes along with the flying prize.
    const release = window.hold();
    this.after(REVEAL.rises, () => this.raiseWeapon());
    // Read at the blow and not after the wait, so what flies is the prize as it stood then.
    const prize = ItemCreateHelp.createItemByString(prizeText());
    this.after(
      REVEAL.shown,
      this.atEnd(() => UIOpen.GoodsFlyMoreShow?.([prize], release)),
    );
  }

  private addWord(text: string): ForgeWordUI {
    const word = this.ui.sp_words.addChild(new ForgeWordUI());
    word.lb_num.text = text;
    // The pivot in the middle lets a word grow from its centre.
    return word.pivot(word.width / 2, word.height / 2);
  }

  private showLuck(text: string, index: number): void {
    const word = this.addWord(text).scale(LUCK.from, LUCK.from);
    // Up is negative: the first word ends at -110, the second at -100, the fourth at -80, so they
    // do not cover each other.
    const y = index * LUCK.lower - LUCK.high;
    tweens.to(word, { scaleX: 1, scaleY: 1 }, LUCK.grows, null, () => tweens.to(word, { y }, LUCK.rises));
    // Growing and rising take 520 ms, so the word rests for 280 before it goes.
    this.after(LUCK.gone, () => word.destroy());
  }

  private showPoints(text: string): void {
    const word = this.addWord(text);
    tweens.to(word, { y: -POINTS.high }, POINTS.rises);
    // It rises for 300 ms and stays for 700, a second in all.
    this.after(POINTS.rises + POINTS.rests, () => word.destroy());
  }

  private raiseWeapon(): void {
    const { id, type } = ItemCreateHelp.createItemByString(prizeText());
    const weapon = this.ui.sp_words.addChild(new Image(GoodsInfoHelp.getNIQInfo(id, type).iconskin));
    Object.assign(weapon, { width: 220, height: 220, anchorX: 0.5, anchorY: 0.5, y: 110, alpha: 0 });
    weapon.scale(0.4, 0.4);
    // The rise fills the time between the two marks, 800 ms, so the weapon is gone just when the
    // prize flies.
    const takes = REVEAL.shown - REVEAL.rises;
    tweens.to(weapon, { y: -60, alpha: 1, scaleX: 1, scaleY: 1 }, takes, null, () => weapon.destroy());
  }

  /** A piece of iron flies from the button into the fire, which flares up. */
  private feed(isOne: boolean, flare: number): void {
    const { sp_words, img_furnace } = this.ui;
    UISound.playUISound(UISound.bellows_54);
    const iron = sp_words.addChild(new Image());
    iron.skin = GoodsInfoHelp.getNIQInfo(cost().id, cost().type).iconskin;
    // It starts on the left for a single blow and on the right for many.
    iron.size(80, 80).pos(isOne ? -230 : 150, 440);
    tweens.to(iron, { x: -40, y: 110, alpha: 0.4 }, FLIGHT, null, () => {
      iron.destroy();
      // The page may be gone by the time the iron lands, and then there is nothing left to light
      // up.
      if (img_furnace.destroyed) return;
      EffectMng.addEffect(flare, sp_words, { y: 110 });
      tweens.to(img_furnace, { alpha: 0.7 }, GLOW.takes, null, () => tweens.to(img_furnace, { alpha: 1 }, GLOW.takes));
    });
  }
}

function priceText(count: number): string {
  // The number turns pale red when the bag does not hold enough for one blow, whatever count is
  // shown.
  return `${goodsIcon(cost())} ${held() >= cost().num ? count : HtmlText.font(count, LACK)}`;
}
