/*
 * Shows the cards of the season, one row for each id in the table, with what is left of it and a
 * button that claims or buys. The end times and the taken flags live in PBsaijitequan, and stateOf
 * turns them into a state against the server's clock. Each updateTime draws the whole list again,
 * so a card that runs out changes its row without a message from the server. Drawing and pressing
 * both go through stateOf.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { CommonHelp } from '../../../state/CommonHelp';
import { SaijiHelp } from '../../../state/season/SaijiHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { SaijiTequanItemUI, SaijiTequanUI } from './cards.ui';
import { PBsaijitequan } from './PBsaijitequan';

const TABLE = 'sjteqka';
/**
 * Id of the week card in the table; any other id is treated as the month card.
 */
const WEEK = 1;
const BUTTON = 'res/common/button/vq_mainbtn_0';
const CELL = { w: 120, h: 120, spaceX: 14 };

interface Card {
  readonly id: number;
  readonly ground: string;
}

/** What a card is now. Only a valid one brings its present; an expired one can be bought again. */
function stateOf(id: number): { readonly left: number; readonly isTaken: boolean; readonly isNew: boolean } {
  // With the clock at 1000, an end of 1090 gives left 90; an end of 990 gives left 0 but isNew
  // false, so expired; an end of 0 gives left 0 and isNew true.
  const { weekCardTime, weekCardRew, monthCardTime, monthCardRew } = PBsaijitequan;
  const [end, isTaken] = id === WEEK ? [weekCardTime, weekCardRew] : [monthCardTime, monthCardRew];
  return { left: Math.max(0, end - ServerTime.GetServerTimeSec()), isTaken, isNew: end <= 0 };
}

/**
 * Tests isNew first, because a card never bought also has nothing left and would otherwise read as
 * expired.
 */
function dayText(id: number): string {
  const { left, isNew } = stateOf(id);
  if (isNew) return GameUtil.format(Lang.v('saiji', 'chixu'), TableMng.v_n(TABLE, id, 'tians'));
  return left > 0 ? GameUtil.format(Lang.v('saiji', 'shengyu'), ServerTime.toClockDH(left)) : Lang.v('saiji', 'daoqi');
}

class SaijiTequanItem extends SaijiTequanItemUI {
  /**
   * Id of the card whose rewards are shown; 0 until the first fill.
   */
  private id = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_buy, this, this.press, [], true);
  }

  refreshData({ id, ground }: Card): void {
    const { left, isTaken } = stateOf(id);
    const isValid = left > 0;
    // The list is refilled at every tick, so the reward icons are made again only when the row
    // gets another card. The comparison has to come before this.id is set below.
    if (id !== this.id) {
      const rewards = TableMng.v_s(TABLE, id, SaijiHelp.getSaijiId() === 1 ? 'jiangl' : 'S2jiangl');
      GoodsItemMng.CreateAndUpdate(this.sp_goods, rewards, CELL);
    }
    this.id = id;
    this.img_ground.skin = ground;
    this.img_sign.skin = `res/saiji/tequan/icon_${id === WEEK ? 'fuli' : 'tequan'}.png`;
    this.lb_name.text = id === WEEK ? '赛季周卡' : '赛季月卡';
    this.lb_day.html = dayText(id);
    this.btn_buy.visible = PBsaijitequan.isKnown && !(isValid && isTaken);
    this.btn_buy.label = isValid
      ? Lang.v('saiji', 'btn_1')
      : CommonHelp.PayMoneyWithSym(TableMng.v_n(TABLE, id, 'payID'));
    // Red is for what can be claimed. In the season's last days no card is sold; a touch on the button says so.
    this.btn_buy.skin = `${BUTTON}${isValid ? 4 : SaijiHelp.isTuozhan() ? 8 : 2}.png`;
    // Dot and stamp exclude each other: a valid card has one or the other, and a card that is not
    // valid has neither.
    this.img_red.visible = isValid && !isTaken;
    this.img_stamp.visible = isValid && isTaken;
  }

  private press(): void {
    // Works out the state at the moment of the touch, so a card that ended since the last draw is
    // no longer claimed.
    if (stateOf(this.id).left > 0) PBsaijitequan.reqAward(this.id);
    else if (SaijiHelp.isTuozhan()) say(Lang.v('saiji', 'saijiBuyOver'));
    else VexGlobal.Pay(TableMng.v_n(TABLE, this.id, 'payID'));
  }
}

/** The cards of the season. */
export class CardsPage extends PageView<SaijiTequanUI> {
  constructor() {
    super(SaijiTequanUI);
  }

  override updateTime(): void {
    this.draw();
  }

  draw(): void {
    // Ids become numbers because stateOf and the row compare them with WEEK by ===.
    const ids = TableMng.getTB(TABLE).aIds.map(Number);
    const cards = ids.map((id, index): Card => ({ id, ground: this.window.art(`row${index + 1}.png`) }));
    UIHelp.fillList(this.ui.lst_cards, SaijiTequanItem, cards);
  }
}
