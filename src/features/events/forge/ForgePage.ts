import { UIOpen } from '../../../core/data/registry/openers';
import { HtmlText } from '../../../core/text/HtmlText';
import { Image, tweens } from '../../../engine';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PageView } from '../../../ui/events/PageView';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { ForgePageUI, ForgeWordUI } from './ForgePage.ui';
import { cost, goal, hasFree, prizeText } from './forging';
import { PBshenbingdz as store } from './PBshenbingdz';

const MOST = 50;
const CELL = { w: 110, h: 110, center: true };
const BAR = 496;
const ICON = 44;
const LACK = '#f3b0a4';
/** At most so many strokes of luck are told, one after the other. */
const CRITICALS = 4;
const CRITICAL_EVERY = 300;
const RISE = { high: 170, takes: 400, rests: 700 };
const FLIGHT = 300;
const REVEAL = 1300;
const GLOW = { scale: 1.06, takes: 120 };

const held = (): number => CommonHelp.getItemOrPropNum(cost().type, cost().id);

/** Blow after blow the fire grows, until the weapon of the stage comes out of it. */
export class ForgePage extends PageView<ForgePageUI> {
  constructor() {
    super(ForgePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    ui.img_stage.skin = window.art('stage.png');
    ui.img_furnace.skin = window.art('thing_furnace_520x520.png');
    this.grow(ui.img_stage);
    ui.sp_body.y += window.spare / 2;
    ui.sp_foot.y += window.spare;
    UIHelp.AddClick(ui.btn_one, this, () => store.reqForge(1), [], true);
    UIHelp.AddClick(ui.btn_five, this, () => store.reqForge(Math.min(held(), MOST)), [], true);
    this.hear(4452, () => this.play());
  }

  draw(): void {
    const { ui, window } = this;
    if (!store.info?.stage) return;
    const prize = ItemCreateHelp.createItemByString(prizeText());
    ui.lb_weapon.text = GoodsInfoHelp.getNIQInfo(prize.id, prize.type).name;
    GoodsItemMng.CreateAndUpdate(ui.sp_prize, prizeText(), CELL);
    const { progress } = store.info;
    const share = goal() > 0 ? Math.min(1, progress / goal()) : 0;
    ui.pn_bar.width = share * BAR;
    ui.pn_bar.visible = share > 0;
    ui.lb_bar.text = `${progress}/${goal()}`;
    const many = Math.min(held(), MOST);
    ui.btn_five.label = window.text('forge_many', many);
    ui.lbl_cost1.html = hasFree() ? window.text('forge_free') : priceText(cost().num);
    ui.lbl_cost5.html = priceText(many);
    ui.img_red1.visible = hasFree() || held() >= cost().num;
    ui.img_red5.visible = held() >= cost().num * MOST;
  }

  // ---- what the blows bring ----

  private play(): void {
    const { forged } = store;
    if (!forged) return;
    store.forged = null;
    const { window } = this;
    forged.critical
      .filter((times) => times > 0)
      .slice(0, CRITICALS)
      .forEach((times, index) => {
        this.after(index * CRITICAL_EVERY, () => this.rise(window.text('critical', times)));
      });
    if (forged.points > 0) this.rise(window.text('points', forged.points));
    if (forged.value > 0) UIOpen.FlyWordShow?.(window.text('dzValua', forged.value));
    this.feed(forged.type === 1);
    if (!forged.big) return;
    const release = window.hold();
    this.after(REVEAL, () => UIOpen.GoodsFlyMoreShow?.([ItemCreateHelp.createItemByString(prizeText())], release));
  }

  private rise(text: string): void {
    const word = this.ui.sp_words.addChild(new ForgeWordUI());
    word.lb_num.text = text;
    word.pos(-word.width / 2, 0);
    tweens.to(word, { y: -RISE.high }, RISE.takes);
    this.after(RISE.takes + RISE.rests, () => word.destroy());
  }

  /** A piece of iron flies from the button into the fire, which flares up. */
  private feed(isOne: boolean): void {
    const { sp_words, img_furnace } = this.ui;
    const iron = sp_words.addChild(new Image());
    iron.skin = GoodsInfoHelp.getNIQInfo(cost().id, cost().type).iconskin;
    iron.size(80, 80).pos(isOne ? -230 : 150, 440);
    tweens.to(iron, { x: -40, y: 110, alpha: 0.4 }, FLIGHT, null, () => {
      iron.destroy();
      if (img_furnace.destroyed) return;
      tweens.to(img_furnace, { alpha: 0.7 }, GLOW.takes, null, () => tweens.to(img_furnace, { alpha: 1 }, GLOW.takes));
    });
  }
}

function priceText(count: number): string {
  const icon = HtmlText.img(GoodsInfoHelp.getNIQInfo(cost().id, cost().type).iconskin, ICON, ICON);
  return `${icon} ${held() >= cost().num ? count : HtmlText.font(count, LACK)}`;
}
