/*
 * Sells a card that is paid for once and then has a reward to claim. What the window shows follows
 * from one value, the claim state worked out from tqstate in the store: it decides on the button,
 * its label, the red dot and the mark for a finished claim. init builds the fixed parts once and
 * leaves the rest to draw.
 */
import { VexGlobal } from '../../../core/host/VexGlobal';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { Image } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { taskState } from '../../../kits/kinds/tasks';
import { CommonHelp } from '../../../state/CommonHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { setting } from '../../../ui/widgets/rows';
import { PBact230912 as store } from './PBact230912';
import { AxeCardUI } from './tree.ui';

const SHINE = 4_001_280;
/** "At once", on the first thing. */
const TAG = 'res/act2309/act230912/text_ld.png';
/** Its ribbon hangs over the upper edge, above the picture. */
const RIBBON = { x: -12, y: -28, width: 154, height: 40 };
const CELL = { w: 130, h: 130, spaceX: 36, center: true };

/** The card of the axe smith: paid once, it brings axes and more. */
export class AxeCard extends view(AxeCardUI) {
  override init(): void {
    super.init();
    // Two settings are joined by a comma into one list of goods. Row 18 has to come first, since
    // the ribbon goes on the first item.
    const items = [18, 25].map((row) => setting('gq_const', row)).join();
    EffectMng.addEffect(SHINE, this.ui.sp_light, { loop: true });
    const [first] = GoodsItemMng.CreateAndUpdate(this.ui.sp_goods, items, CELL);
    first?.body.addChild(new Image(TAG)).size(RIBBON.width, RIBBON.height).pos(RIBBON.x, RIBBON.y);
    UIHelp.AddClick(this.ui.btn_ok, this, this.press, [], true);
    this.shows(() => this.draw());
  }

  /**
   * Worked out anew on each reading, so a press acts on the state of that moment and not on the
   * one last drawn.
   */
  private get claim(): Claim {
    return taskState(store.info?.tqstate);
  }

  private draw(): void {
    const { btn_ok, img_red, img_yet } = this.ui;
    const { claim } = this;
    // Hiding the button matters: press treats whatever isn't ready as a purchase, so a finished
    // card must not offer it.
    btn_ok.visible = claim !== Claim.done;
    img_yet.visible = claim === Claim.done;
    img_red.visible = claim === Claim.ready;
    btn_ok.label =
      claim === Claim.ready ? Lang.v('act2307', 'lingqu') : CommonHelp.PayMoneyWithSym(Number(setting('gq_const', 2)));
  }

  private press(): void {
    if (this.claim === Claim.ready) store.reqTqRew();
    else VexGlobal.Pay(Number(setting('gq_const', 2)));
  }
}
