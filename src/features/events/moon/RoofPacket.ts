/*
 * Shows a red packet that the player opens by a touch or that opens when its countdown ends. Both
 * ways lead to unpack, which asks the server, plays two effects one after the other and then hands
 * over to showRewards. The window can be closed by its button only once the rewards are on show.
 * What is in the packet comes from the quiz in the store.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { PBact230912 as store } from './PBact230912';
import { RoofPacketUI } from './quiz.ui';

/**
 * In milliseconds, added to the server time to get the moment at which the countdown ends.
 */
const OPENS_AFTER = 10_000;
/** It comes with a burst of paper. */
const ARRIVAL = 4_001_286;
/**
 * The times of both effects add up: the glow starts 1000 after the touch, the rewards come at 1000
 * + 300 = 1300.
 */
const OPENING = { effect: 4_000_122, takes: 1000 };
const GLOW = { effect: 4_000_118, takes: 300 };
const HEAD = 150;
const CELL = { w: 130, h: 130, spaceX: 20, center: true };

/** The red packet for a right answer. It opens by itself when nobody touches it. */
export class RoofPacket extends view(RoofPacketUI) {
  private isOpened = false;

  override init(): void {
    super.init();
    // Holds until showRewards takes it back together with showing btn_close.
    this.clickBlankUnClose = true;
    const { ui } = this;
    const head = HeadItemHelp.Create2(ui.box_head, HEAD);
    head.updateIcon(PBrole.getHeadId());
    head.updateFrame(PBrole.getHeadFrame());
    ui.lb_name.text = GameUtil.format(Lang.v('act2309', 'dati_tip12'), PBrole.getName());
    ui.lb_name.color = GameColor.getColorScene(XiakeHelp.getRolePinz());
    UIHelp.AddClick(ui.btn_open, this, this.unpack, [], true);
    const words = (seconds: number) => GameUtil.format(Lang.v('act2309', 'dati_tip9'), seconds);
    this.countDown(ui.lb_time, ServerTime.GetServerTime() + OPENS_AFTER, words, () => this.unpack());
    EffectMng.addEffect(ARRIVAL, ui.sp_effect);
  }

  private unpack(): void {
    // The countdown keeps its callback after a touch, so a second call has to end here; otherwise
    // the request would go out twice.
    if (this.isOpened) return;
    this.isOpened = true;
    const { ui } = this;
    store.askDatiOpen();
    ui.btn_open.visible = ui.lb_time.visible = false;
    EffectMng.addEffect(OPENING.effect, ui.sp_effect);
    this.after(OPENING.takes, () => EffectMng.addEffect(GLOW.effect, ui.sp_effect, { x: -1, y: -100 }));
    this.after(OPENING.takes + GLOW.takes, () => this.showRewards());
  }

  private showRewards(): void {
    const { ui } = this;
    // The reward id is read this late, not in init, so it is the one the store holds when the
    // packet is open. Without one, row 1 of the table is shown.
    const rewards = TableMng.v_s('gq_quesreward', store.quiz?.rewardId ?? 1, 'reward');
    ui.img_packet.skin = 'res/factionrp/hongbao_open.png';
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, rewards, CELL);
    ui.btn_close.visible = true;
    ui.lb_name.visible = false;
    this.clickBlankUnClose = false;
  }
}
