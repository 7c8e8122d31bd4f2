import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { UIHelp } from '../../../framework/UIHelp';
import { ActivityChildBase } from '../../../kits/activity/ActivityChildBase';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBsevenlogin } from './PBsevenlogin';
import { SevenLoginItemUI, SevenLoginUI } from './SevenLogin.ui';
import { SevenLoginHelp } from './SevenLoginHelp';

const PICTURES = 'res/activityfuli/sevenlogin/';
const CELL = { w: 104, h: 104, spaceX: 10, center: true };

class SevenLoginItem extends SevenLoginItemUI {
  constructor(private readonly day: number) {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.onBtnClick);
  }

  update(): void {
    const { day } = this;
    const canGet = SevenLoginHelp.canGet(day);
    const title = GameUtil.format(Lang.v('sevenlogin', 'djt'), Lang.v('common', `num${day}`));
    this.lb_day.html = HtmlText.font(title, '#ffffff', 32);
    this.img_done.visible = SevenLoginHelp.getOneDayReward(day);
    this.img_red.visible = canGet;
    this.img_bg.skin = `${PICTURES}${canGet ? 'qrqd_dl02' : 'qrqd_dl01'}.png`;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, TableMng.v_s('qiridl', day, 'jiangli'), CELL);
    // While the day can be claimed, a touch anywhere does that.
    this.btn_ok.visible = canGet;
  }

  onBtnClick(): void {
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
    const places = [day1, day2, day3, day4, day5, day6, day7].slice(0, TableMng.getTB('qiridl').aIds.length);
    this.itemArr = places.map((place, index) => place.addChild(new SevenLoginItem(index + 1)));
    this.shows(() => {
      for (const item of this.itemArr) item.update();
    });
  }

  override updateInfo(): void {
    PBsevenlogin.reqInfo();
  }
}
