/*
 * Shows the card page, where one button first sells the card and later claims the reward of the
 * day. createNode sets the picture and texts that stay the same; draw reads the store again and
 * sets the button, the mark for a taken reward and the red dot. The press goes by the store too,
 * not by the label last drawn.
 */
import { VexGlobal } from '../../../core/host/VexGlobal';
import { Image } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { CommonHelp } from '../../../state/CommonHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { rows, setting, textOf } from '../../../ui/widgets/rows';
import { GoldenCardUI } from './mayday.ui';
import { PBact230501 as store } from './PBact230501';

const CELLS = { w: 130, h: 130, spaceX: 24, center: true };

/** Where a cell's badge stands, from its corner. */
const BADGE = { x: -8, y: -14, width: 146, height: 38 };

const product = () => Number(setting('maycont', 13));

/** Bought once, it feeds its owner on every day of the harvest. */
export class CardPage extends PageView<GoldenCardUI> {
  /**
   * The day whose rewards are on show. It starts at 0, so a draw before the store has its info
   * leaves the goods alone.
   */
  private day = 0;

  constructor() {
    super(GoldenCardUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    ui.img_card.skin = window.art('thing_sickle_card_620x400.png');
    ui.lb_fl.text = `${setting('maycont', 19)}%`;
    ui.lb_value.text = window.text('cardvalue');
    ui.lb_today.text = window.text('carddays');
    UIHelp.AddClick(ui.btn_chongzhi, this, this.press, [], true);
  }

  draw(): void {
    const { ui, window } = this;
    const { card = false, cardTodayReward: isTaken = false, activityDay = 0 } = store.info ?? {};
    this.showRewards(activityDay);
    ui.btn_chongzhi.visible = !isTaken;
    ui.btn_chongzhi.label = card
      ? window.text('cardtake')
      : window.text('cardbuy', CommonHelp.PayMoneyWithSym(product()));
    ui.img_receive.visible = isTaken;
    ui.img_red.visible = card && !isTaken;
  }

  private showRewards(day: number): void {
    // Further draws on the same day stop here. Without this, each of them would put another badge
    // on the first item, since the badge below is a new image on each run.
    if (day === this.day) return;
    this.day = day;
    const rewards = textOf(rows('maygoldencard'), day, 'displayreward');
    if (!rewards) {
      this.ui.spr_items.destroyChildren();
      return;
    }
    const [first] = GoodsItemMng.CreateAndUpdate(this.ui.spr_items, rewards, CELLS);
    first?.body
      .addChild(new Image(this.window.art('text_ff.png')))
      .size(BADGE.width, BADGE.height)
      .pos(BADGE.x, BADGE.y);
  }

  private press(): void {
    // A product of 0 starts no payment.
    if (store.info?.card) store.reqCardReward();
    else if (product() > 0) VexGlobal.Pay(product());
  }
}
