/*
 * Shows a card that is bought once, with its instant items, its weekly pack and its list of
 * rights. The fixed texts come from table `yjfl` and are written once in createNode. What changes
 * is read from PByongjiu: updateInfo asks for the message, and showState turns its `buy` and
 * `claimed` into button, stamps and red dot. The one button either pays or claims, depending on
 * `buy`.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { Image } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { ActivityChildBase } from '../../../../kits/activity/ActivityChildBase';
import { CommonHelp } from '../../../../state/CommonHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { PByongjiu } from './PByongjiu';
import { PrivilegeYongJiuUI } from './PrivilegeYongJiu.ui';

/** Rows of table `yjfl`. The second right names how many purchases of copper are free. */
const PRODUCT = 1;
const AWARDS_NOW = 2;
const AWARDS_WEEKLY = 3;
const REBATE = 4;
const RIGHTS = [5, 7];
const FREE_COPPER = 6;
const VALUE_NOW = 9;
const VALUE_WEEKLY = 10;

const CELL = { w: 132, h: 132, spaceX: 62, center: true };
const LINE = 48;
const BULLET = 'res/activity/yongjiuka/point.png';
const VALUE_COLOR = '#0b8940';

/**
 * Each row of the table keeps its value as text in `args`, so numbers such as the product need
 * Number() around the call.
 */
const text = (row: number) => TableMng.v_s('yjfl', row, 'args');

/** The card that is bought once and brings a pack each week. */
export class PrivilegeYongJiu extends ActivityChildBase<PrivilegeYongJiuUI> {
  override funId = SysId.ACTIVITY_YONGJIUFULU;
  override isActSys = false;
  override resList = [AttrId.YuanBao];
  override titleSkin = 'res/activity/yongjiuka/title_yjfl.png';
  override tabSkin = 'res/activity/tab_yjfl.png';

  constructor() {
    super(PrivilegeYongJiuUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    GoodsItemMng.CreateAndUpdate(ui.sp_now, text(AWARDS_NOW), CELL);
    GoodsItemMng.CreateAndUpdate(ui.sp_weekly, text(AWARDS_WEEKLY), CELL);
    ui.lb_rebate.text = `${text(REBATE)}%`;
    // The layout gives lb_value1 a text with a {0} and leaves lb_value2 empty. The template must
    // be read before the next line overwrites it, as both labels are filled from it.
    const value = ui.lb_value1.html;
    ui.lb_value1.html = GameUtil.format(value, HtmlText.font(text(VALUE_NOW), VALUE_COLOR));
    ui.lb_value2.html = GameUtil.format(value, HtmlText.font(text(VALUE_WEEKLY), VALUE_COLOR));
    // The weekly pack comes first and the rights of the table follow, at y 0, 48 and 96.
    for (const [index, right] of [
      Lang.v('activity', 'meizhouklq'),
      ...RIGHTS.map((row) => GameUtil.format(text(row), text(FREE_COPPER))),
    ].entries()) {
      this.addRight(right, index * LINE);
    }
    UIHelp.AddClick(ui.btn_ok, this, this.onClick, [], true);
    this.shows(() => this.showState());
  }

  override updateInfo(): void {
    PByongjiu.askMsg();
  }

  private addRight(html: string, y: number): void {
    const { box_rights } = this.ui;
    const bullet = box_rights.addChild(new Image());
    bullet.skin = BULLET;
    bullet.pos(0, y + 6).size(20, 20);
    const line = box_rights.addChild(UIHelp.createNewHDE({ color: '#2b3538', fontSize: 26, width: 690 }));
    line.html = html;
    line.pos(36, y);
  }

  /**
   * Without a message the button stays hidden. Not bought: the price. Bought but not claimed: the
   * claim label and the red dot. Claimed: no button, just the stamps.
   */
  private showState(): void {
    const { btn_ok, img_red, img_bought, img_claimed } = this.ui;
    const card = PByongjiu.msg_GC_5971;
    const { buy = false, claimed = false } = card ?? {};
    const canClaim = buy && !claimed;
    // Nobody pays for a card that he may have already.
    btn_ok.visible = card !== null && !claimed;
    btn_ok.label = canClaim ? Lang.v('activity', 'btn_lq') : CommonHelp.PayMoneyWithSym(Number(text(PRODUCT)));
    img_red.visible = canClaim;
    img_bought.visible = buy;
    img_claimed.visible = claimed;
  }

  /**
   * A claimed pack hides the button, so a tap with `buy` set means that this week's pack is still
   * to be had.
   */
  private onClick(): void {
    if (PByongjiu.msg_GC_5971?.buy) PByongjiu.getReward();
    else VexGlobal.Pay(Number(text(PRODUCT)));
  }
}
