import { UIOpen } from '../../../core/data/registry/openers';
import { tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PageView } from '../../../ui/events/PageView';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { PrizeGroups } from '../../../ui/kinds/kit/PrizeGroups';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { BowlPageUI, BowlUI } from './BowlPage.ui';
import { below, bowlPrizes, canTurn, turned } from './bowls';
import { PBact231123 as store } from './PBact231123';

const PLACES = [0, 1, 2];
const PITCH = 245;
const CELL = { w: 132, h: 132, spaceX: 12, center: true };
const FADED = 0.5;
/** Who has laid the table. */
const HOST = { model: 1000101, scale: 0.8 };
/** Effect: what lay below comes to light. */
const FOUND = 4_001_326;
const LIFT = { high: 170, takes: 400, shows: 500 };

class Bowl extends BowlUI {
  constructor(place: number, thing: string) {
    super();
    this.img_bowl.skin = thing;
    UIHelp.AddClick(this.btn_turn, this, () => {
      if (canTurn()) store.reqFanPai(place);
    });
  }

  update(rewards: string, isOwn: boolean): void {
    const { img_bowl, box_found, sp_goods, lb_name, btn_turn } = this;
    btn_turn.visible = img_bowl.visible = rewards === '';
    box_found.visible = rewards !== '';
    img_bowl.y = 0;
    img_bowl.alpha = 1;
    sp_goods.alpha = lb_name.alpha = isOwn ? 1 : FADED;
    this.img_own.visible = isOwn;
    if (rewards === '') {
      sp_goods.destroyChildren();
      lb_name.text = '';
      return;
    }
    GoodsItemMng.CreateAndUpdate(sp_goods, rewards, CELL);
    const { id, type } = ItemCreateHelp.createItemByString(rewards.split(',')[0]!);
    lb_name.text = GoodsInfoHelp.getNIQInfo(id, type).name;
  }
}

/** Three bowls of noodles, upside down. */
export class BowlPage extends PageView<BowlPageUI> {
  private bowls: readonly Bowl[] = [];

  constructor() {
    super(BowlPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage, ui.sp_body);
    ui.img_table.skin = window.art('thing_counter_800x420.png');
    SkeletonMng.addXiaKeZS(HOST.model, ui.sp_host, 0, 0, HOST.scale);
    this.bowls = PLACES.map((place) => {
      const bowl = new Bowl(place, window.art('thing_turned_bowl_230x230.png'));
      return ui.sp_bowls.addChild(bowl).pos(place * PITCH, 0);
    });
    UIHelp.AddClick(ui.btn_preview, this, () => PrizeGroups.create(bowlPrizes()), [], true);
    this.hear(5982, () => this.play());
  }

  draw(): void {
    this.ui.lb_text.text = this.window.text(canTurn() ? 'bowl_turn' : 'bowl_done');
    this.bowls.forEach((bowl, place) => {
      bowl.update(below(place), place === turned());
    });
  }

  /** The bowl is lifted; then all three show what they hid. */
  private play(): void {
    const rewards = below(turned());
    const bowl = this.bowls[turned()];
    const release = this.window.hold();
    if (bowl) {
      tweens.to(bowl.img_bowl, { y: -LIFT.high, alpha: 0 }, LIFT.takes);
      EffectMng.addEffect(FOUND, bowl, { x: bowl.width / 2, y: bowl.width / 2 });
    }
    this.after(LIFT.shows, () => {
      release();
      if (rewards) UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.createItemsByStrings(rewards.split(',')));
    });
  }
}
