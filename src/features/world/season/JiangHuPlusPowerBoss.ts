/*
 * Shows the leader of the player's power from PBjianghuplus.powerBoss or, while there is none, the
 * city whose conquest decides it. Everything is worked out once in init, and the leader's name
 * together with bossCity chooses the message and whether the button appears.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { JiangHuPlusPowerBossUI } from './tips.ui';

const HEAD = 130;
const INK = { nobody: '#2f2f2f', rank: '#c47a1b' };

/** The city that makes its first conqueror the leader of the player's power; 0 for none. */
function bossCity(): number {
  // The answer may come when another season has begun, with another map.
  if (!JiangHuPlusHelp.isJiangHuPlus()) return 0;
  // Two columns of s2lingdi decide: mengzzduo must be 1 and quyu must equal the player's power.
  // The first match wins, and 0 stands for no match.
  const power = PBrole.getMyPowerId();
  const isSeat = (id: number) => TableMng.v_n('s2lingdi', id, 'mengzzduo') === 1;
  const isOwn = (id: number) => TableMng.v_n('s2lingdi', id, 'quyu') === power;
  return JiangHuPlusHelp.getCityIds().find((id) => isSeat(id) && isOwn(id)) ?? 0;
}

/** Who leads the player's power, or how to become it. */
export class JiangHuPlusPowerBoss extends view(JiangHuPlusPowerBossUI) {
  override init(): void {
    super.init();
    // Before any answer powerBoss is null, and the defaults then make the power look leaderless.
    const { leaderName = '', head = 0, quality = 0 } = PBjianghuplus.powerBoss ?? {};
    const { img_flag, img_head, img_seat, lb_boss, lb_msg, btn_ok } = this.ui;
    const text = JiangHuPlusHelp.getLangStr;
    const power = PBrole.getMyPowerId();
    const cityId = bossCity();
    const isFree = leaderName === '';
    img_flag.skin = JiangHuPlusHelp.getPowerModel(power)?.maxflag ?? '';
    lb_boss.text = leaderName || text('power_boss_no');
    lb_boss.color = isFree ? INK.nobody : GameColor.getColor(quality);
    img_seat.visible = isFree;
    // A head is created just for a real leader; a free seat shows img_seat instead.
    if (!isFree) HeadItemHelp.Create1(img_head, HEAD).updateIcon(head);
    // The city is named only if the seat is free and bossCity found one. With a leader, or with
    // city 0, the text falls back to msg_3.
    lb_msg.html =
      isFree && cityId > 0
        ? text('msg_2', JiangHuPlusHelp.getCityNameHtml(cityId, false), HtmlText.font(text('power_boss_num'), INK.rank))
        : text('msg_3', JiangHuPlusHelp.getPowerSysNameColorHtml(power));
    // Same condition as the message, so the visible button never leads to city 0.
    btn_ok.visible = isFree && cityId > 0;
    UIHelp.AddClick(btn_ok, this, () => UIOpen.JiangHuSysShow?.(cityId), [], true);
  }
}
