/*
 * Plays the result of the player's latest robbery and then closes. It reads atkWar from
 * PBbanghuiyunbiao once, in init, and puts the player on the attacking side and either a guard or
 * a cart on the other. The sides run in first, the win effects follow after a second, and a
 * countdown of three seconds by the server's clock ends the window unless a press does so earlier.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { TweenRunner } from '../../../gfx/tween/TweenRunner';
import type { GC_4258 } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { BangHuiYunBiaoHelp } from './BangHuiYunBiaoHelp';
import { EscortPkUI, GOODS_LEFT } from './escort.ui';
import { PBbanghuiyunbiao } from './PBbanghuiyunbiao';

const SECOND = 1000;
const SHOWN_FOR = 3;
const AGAINST_GUARD = 1;
const [ATTACKER, DEFENDER] = [1, 2];
/** The two sides run towards each other, and meet with a blow. */
const MEET = { from: 420, ms: 500, blow: 200, size: 1.4 } as const;

/** How a robbery has ended; it closes by itself. */
export class EscortPk extends view(EscortPkUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const war = PBbanghuiyunbiao.atkWar;
    if (!war) return;
    HeadItemHelp.Create1(ui.sp_atk, 120).updateIcon(war.myHeadId);
    ui.lb_atk_name.text = PBrole.getName();
    ui.lb_atk_army.text = war.myArmyName;
    ui.lb_def_army.text = war.otherArmyName;
    // Decides what stands on the right: a guard's head and name, or the cart with its goods. The
    // two overlap in the layout and must not show together.
    const isGuard = war.type === AGAINST_GUARD;
    for (const node of [ui.img_def_car, ui.img_def_exp, ui.lb_def_exp, ui.lb_def_num]) node.visible = !isGuard;
    ui.lb_def_name.visible = isGuard;
    if (isGuard) HeadItemHelp.Create1(ui.sp_def, 120).updateIcon(war.otherHead);
    else this.showGoods(war);
    ui.lb_def_name.text = war.otherName;
    this.meet();
    // One second leaves room for the 500 ms run. Before that btn_mask has no handler here, so a
    // press doesn't close the window.
    this.after(SECOND, () => {
      BangHuiYunBiaoHelp.setPkWinEff(ui.sp_atk_win, war.win === ATTACKER);
      BangHuiYunBiaoHelp.setPkWinEff(ui.sp_def_win, war.win === DEFENDER);
      UIHelp.AddClick(ui.btn_mask, this, this.close);
    });
    const end = ServerTime.GetServerTimeSec() + SHOWN_FOR;
    const words = (seconds: number) => GameUtil.format(Lang.v('banghuiyunbiao', 'msg_16'), seconds);
    this.countDown(ui.lb_close, end, words, () => this.close());
  }

  private showGoods({ lv, otherStong, otherAll, reduce }: GC_4258): void {
    const { ui } = this;
    ui.img_def_car.skin = BangHuiYunBiaoHelp.getCarIcon(lv);
    // Full goods fill 276 of the 280, half fill 140, and an empty cart still shows 1. An otherAll
    // of 0 is counted as 1, so nothing is divided by zero.
    const width = Math.max(1, Math.min(GOODS_LEFT - 4, (GOODS_LEFT * otherStong) / Math.max(1, otherAll)));
    ui.img_def_exp.getChildByName('pn_bar')?.size(width, 28);
    ui.lb_def_exp.text = `${GameUtil.numberShow(otherStong)}/${GameUtil.numberShow(otherAll)}`;
    ui.lb_def_num.text = `-${reduce}`;
  }

  private meet(): void {
    const { box_atk, box_def, img_pk } = this.ui;
    // With the layout's x of 40 the attacker runs from -380, and the defender at 480 from 900, so
    // both start just outside the 900 wide window.
    TweenRunner.to(box_atk, MEET.ms, { x: [box_atk.x - MEET.from, box_atk.x] }, this);
    TweenRunner.to(box_def, MEET.ms, { x: [box_def.x + MEET.from, box_def.x] }, this);
    TweenRunner.to(img_pk, MEET.blow, { scaleX: [MEET.size, 1], scaleY: [MEET.size, 1] }, this);
  }
}
