import { UIOpen } from '../../../core/data/registry/openers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { CommonHelp } from '../../../state/CommonHelp';
import { PageView } from '../../../ui/events/PageView';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { setting, textOf } from '../../../ui/widgets/rows';
import { FireNightUI, FirePageUI } from './FirePage.ui';
import { areAllLit, canTakeBest, isLit, nights, nightToShow, productOf } from './fires';
import { PBact231007 as store } from './PBact231007';

const APART = 276;
const CELL = { w: 130, h: 130, spaceX: 16, center: false };

/** Three nights, three pictures of the fire; each is lit with the incense money of its night. */
export class FirePage extends PageView<FirePageUI> {
  private nights: readonly FireNightUI[] = [];
  private chosen = 1;

  constructor() {
    super(FirePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    const { spare } = window;
    ui.sp_nights.y += spare / 3;
    ui.sp_body.y += (spare * 2) / 3;
    this.nights = nights().map((night, index) => {
      const card = ui.sp_nights.addChild(new FireNightUI());
      card.x = index * APART;
      card.img_night.skin = window.art(`thing_fire_${night}_252x372.png`);
      card.lb_name.text = window.text('night', night);
      UIHelp.AddClick(card.btn_choose, this, this.choose, [night]);
      return card;
    });
    GoodsItem.of(ui.box_best).UpdateByStr(setting('fqcont', 18));
    UIHelp.AddClick(ui.btn_go, this, () => VexGlobal.Pay(productOf(this.chosen)), [], true);
    UIHelp.AddClick(ui.btn_daily, this, () => store.reqloginRew(), [], true);
    UIHelp.AddClick(ui.btn_best, this, () => store.reqBigRew(), [], true);
  }

  override order(): void {
    this.chosen = nightToShow();
  }

  draw(): void {
    const { ui, chosen, window } = this;
    for (const [index, card] of this.nights.entries()) {
      const night = index + 1;
      card.img_night.gray = !isLit(night);
      card.img_light.visible = night === chosen;
    }
    const lit = isLit(chosen);
    ui.lb_night.text = window.text('night', chosen);
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, textOf({ table: 'fqcollect' }, chosen, 'shard'), CELL);
    ui.btn_go.visible = !lit;
    ui.btn_go.label = window.text('money', CommonHelp.PayMoney(productOf(chosen)));
    ui.img_yet.visible = lit;
    const hasBest = store.info?.specRew ?? false;
    ui.btn_best.visible = !hasBest;
    ui.btn_best.disabled = !areAllLit();
    ui.red_best.visible = canTakeBest();
    ui.img_got.visible = hasBest;
    const hasDaily = store.info?.loginRew ?? true;
    ui.btn_daily.disabled = hasDaily;
    ui.btn_daily.skin = `res/toplight/baoxiang_0${hasDaily ? 2 : 1}.png`;
    ui.red_daily.visible = !hasDaily;
  }

  private choose(night: number): void {
    if (night > (store.info?.actDay ?? 1)) {
      UIOpen.FlyWordShow?.(this.window.text('lb_spTip'));
      return;
    }
    this.chosen = night;
    this.draw();
  }
}
