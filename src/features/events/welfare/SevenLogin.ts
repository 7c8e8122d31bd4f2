/*
 * Shows the login presents as cards, one for each day in the table. Showing the page asks
 * PBsevenlogin for the state; when there is news, each card updates itself with what
 * SevenLoginHelp says about its day. A touch on a card that is ready sends the claim, and the card
 * changes only with the next update.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { GoodsPrefab } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { UIHelp } from '../../../framework/UIHelp';
import { ActivityChildBase } from '../../../kits/activity/ActivityChildBase';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBsevenlogin } from './PBsevenlogin';
import { SevenLoginItemUI, SevenLoginUI } from './SevenLogin.ui';
import { SevenLoginHelp } from './SevenLoginHelp';

const PICTURES = 'res/activityfuli/sevenlogin/';
/** Things one below the other, on the last day side by side. */
const CELL = { w: 112, h: 112, spaceY: 14, center: true };
const WIDE_CELL = { w: 150, h: 150, spaceX: 24, center: true };
/**
 * Two cards of 200 and the gap of 8 between them.
 */
const WIDE = 408;
const FADED = 0.5;

class SevenLoginItem extends SevenLoginItemUI {
  constructor(
    private readonly day: number,
    private readonly isLast: boolean,
  ) {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.onBtnClick);
    if (isLast) this.widen();
  }

  /**
   * With a card of 200, more is 208: the content moves right by 104 and so stays in the middle,
   * the red dot moves by the whole 208 to keep its distance from the right edge, and background
   * and touch area grow to 408.
   */
  private widen(): void {
    const more = WIDE - this.width;
    this.sp_card.x = more / 2;
    this.img_red.x += more;
    this.img_bg.width = this.btn_ok.width = WIDE;
  }

  update(): void {
    const { day } = this;
    const canGet = SevenLoginHelp.canGet(day);
    const isDone = SevenLoginHelp.getOneDayReward(day);
    const title = GameUtil.format(Lang.v('sevenlogin', 'djt'), Lang.v('common', `num${day}`));
    this.lb_day.html = HtmlText.font(title, '#ffffff', 32);
    this.img_done.visible = isDone;
    this.sp_goods.alpha = isDone ? FADED : 1;
    // The button is just a picture of one; the touch goes to btn_ok, which covers the card.
    this.img_red.visible = this.btn_get.visible = canGet;
    // The note about a later day shows only when the present is neither ready nor taken.
    this.lb_later.visible = !canGet && !isDone;
    this.lb_later.text = GameUtil.format(Lang.v('act2307', 'lb_ylTips'), day);
    this.img_bg.skin = `${PICTURES}${canGet ? 'qrqd_dl02' : 'qrqd_dl01'}.png`;
    this.showGoods();
    // While the day can be claimed, a touch anywhere does that.
    this.btn_ok.visible = canGet;
  }

  private showGoods(): void {
    // Each update builds the cells anew, so the old ones have to go first or they would pile up.
    this.sp_goods.destroyChildren();
    const items = ItemCreateHelp.itemsIn(TableMng.v_s('qiridl', this.day, 'jiangli'));
    // The last day gets as many columns as it has things, hence a single row; the others get one
    // column.
    const columns = this.isLast ? items.length : 1;
    const options = this.isLast ? WIDE_CELL : CELL;
    const cells = GoodsItemMng.CreateGoodsNum(this.sp_goods, GoodsPrefab.noname, items.length, options, columns);
    GoodsItemMng.UpdateGoodsItems(cells, items);
  }

  onBtnClick(): void {
    // Asked again at the touch, as the state may have changed since the card was last drawn.
    if (SevenLoginHelp.canGet(this.day)) PBsevenlogin.reqData2(this.day);
  }
}

/** A present for each of the first seven days. */
export class SevenLogin extends ActivityChildBase<SevenLoginUI> {
  override funId = SysId.QI_RI_DL;
  override titleSkin = `${PICTURES}qrdl_word_03.png`;
  override tabSkin = 'res/activityfuli/tab_qrdl.png';
  itemArr: readonly SevenLoginItem[] = [];

  constructor() {
    super(SevenLoginUI);
  }

  override createNode(): void {
    super.createNode();
    const { day1, day2, day3, day4, day5, day6, day7 } = this.ui;
    // The table decides how many days there are, up to the seven places. With six rows day7 stays
    // empty, and the sixth card becomes the wide one.
    const places = [day1, day2, day3, day4, day5, day6, day7].slice(0, TableMng.getTB('qiridl').aIds.length);
    // Days count from 1 and places from 0; the day is also the row's id in the table.
    this.itemArr = places.map((place, index) =>
      place.addChild(new SevenLoginItem(index + 1, index === places.length - 1)),
    );
    this.shows(() => {
      for (const item of this.itemArr) item.update();
    });
  }

  override updateInfo(): void {
    PBsevenlogin.reqInfo();
  }
}
