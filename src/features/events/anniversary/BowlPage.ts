import { UIOpen } from '../../../core/data/registry/openers';
import { tweens } from '../../../engine';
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
const PITCH = 262;
const CELL = { w: 132, h: 132, spaceX: 12, center: true };
const FADED = 0.5;
const LIFT = { high: 170, takes: 400, shows: 500 };

class Bowl extends BowlUI {
  readonly home: number;

  constructor(place: number, thing: string, ground: string) {
    super();
    this.img_bowl.skin = thing;
    this.img_ground.skin = ground;
    this.home = this.pn_bowl.y;
    UIHelp.AddClick(this.btn_turn, this, () => {
      if (canTurn()) store.reqFanPai(place);
    });
  }

  update(rewards: string, isOwn: boolean): void {
    const { pn_bowl, sp_goods, lb_name, btn_turn } = this;
    btn_turn.visible = pn_bowl.visible = rewards === '';
    pn_bowl.y = this.home;
    pn_bowl.alpha = 1;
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
    this.bowls = PLACES.map((place) => {
      const bowl = new Bowl(place, window.art('thing_bowl_400x400.png'), window.art('day.png'));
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
    const bowl = this.bowls[turned()]?.pn_bowl;
    const release = this.window.hold();
    if (bowl) tweens.to(bowl, { y: bowl.y - LIFT.high, alpha: 0 }, LIFT.takes);
    this.after(LIFT.shows, () => {
      release();
      if (rewards) UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.createItemsByStrings(rewards.split(',')));
    });
  }
}
