/*
 * Lists the carts of other guilds in the chosen city and sends the player's robbery of one of
 * them. The carts lie in atkList of PBbanghuiyunbiao, which also remembers the city and the pause
 * between robberies. A draw each second keeps the clocks and the pause current, while a new list
 * is requested only after a robbery or when a cart's time has run out.
 */
import { say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { EscortRobVo } from '../../../proto';
import { BangHuiYunBiaoHelp } from './BangHuiYunBiaoHelp';
import { RobRowUI, RobsUI } from './escort.ui';
import { PBbanghuiyunbiao, YbCarCityStatus } from './PBbanghuiyunbiao';

const SECOND = 1000;
const [HERE, AWAY] = ['#0b8940', '#ce5344'];
const GOODS_BAR = 286;

/**
 * Both times are in seconds of the server's clock, so the device's own clock has no part in it.
 */
const leftOf = ({ time }: EscortRobVo) => time - ServerTime.GetServerTimeSec();

class RobRow extends RobRowUI {
  private cart: EscortRobVo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.press);
  }

  refreshData(cart: EscortRobVo): void {
    this.cart = cart;
    const { armyName, joiner, strong, allStrong, lv, state } = cart;
    const isHere = state === YbCarCityStatus.Stop;
    const left = leftOf(cart);
    this.img_car.skin = BangHuiYunBiaoHelp.getCarIcon(lv);
    this.lb_name.text = armyName;
    this.lb_num.text = `${Lang.v('banghuiyunbiao', 'msg_6')}${joiner}/${BangHuiYunBiaoHelp.posts()}`;
    // With 143 wide for half the goods and 286 as the limit, the bar never leaves its frame; a
    // cart with nothing left still shows 1.
    const width = Math.max(1, Math.min(GOODS_BAR, (GOODS_BAR * strong) / Math.max(1, allStrong)));
    this.sp_exp.getChildByName('pn_bar')?.size(width, 26);
    const ahead = Lang.v('banghuiyunbiao', isHere ? 'status_time_1' : 'status_time_2');
    const over = Lang.v('banghuiyunbiao', isHere ? 'status_time_3' : 'status_time_4');
    this.lb_exp.text = `${GameUtil.numberShow(strong)}/${GameUtil.numberShow(allStrong)}`;
    this.lb_time.text = left > 0 ? ServerTime.toClockDH(left) + ahead : over;
    this.lb_time.color = isHere ? HERE : AWAY;
    const pause = PBbanghuiyunbiao.getAtkCdSec();
    // The pause blocks every row, as it belongs to the player and not to a cart. A cart that
    // stands here is also blocked once its time is up.
    this.btn_ok.disabled = pause > 0 || (isHere && left <= 0);
    this.btn_ok.label =
      pause > 0 ? GameUtil.format(Lang.v('banghuiyunbiao', 'sec'), pause) : Lang.v('banghuiyunbiao', 'btn_jb');
  }

  private press(): void {
    if (!this.cart) return;
    // Only a cart still on its way gets the tip instead of a request.
    const isComing = this.cart.state === YbCarCityStatus.Goto && leftOf(this.cart) > 0;
    if (isComing) say(Lang.v('banghuiyunbiao', 'tip_2'));
    else PBbanghuiyunbiao.reqAtk(this.cart.armyId);
  }
}

/** Carts of other guilds that can be robbed in a city. */
export class EscortRobs extends view(RobsUI) {
  override init(): void {
    super.init();
    this.hear(4258, () => this.ask());
    this.every(SECOND, () => {
      this.draw();
      // Asked again each second for as long as the list holds a cart that is past its time.
      if (PBbanghuiyunbiao.atkList.some((cart) => leftOf(cart) <= 0)) this.ask();
    });
    this.shows(() => this.draw());
  }

  private ask(): void {
    // The window is already open, so the answer should only replace the list.
    PBbanghuiyunbiao.reqAtkInfo(PBbanghuiyunbiao.atkCityId, false);
  }

  private draw(): void {
    const { atkList } = PBbanghuiyunbiao;
    UIHelp.fillList(this.ui.list_item, RobRow, atkList);
    this.ui.lb_none.text = atkList.length > 0 ? '' : Lang.v('banghuiyunbiao', 'none');
  }
}
