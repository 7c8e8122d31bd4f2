/*
 * Fills one row of the queue list from a line-up: face, name, power, mark, status and banner. A
 * line-up led by a character of the game's own takes its face from table `battleout`, a player's
 * from his hero's model. The war in progress draws the banner, as the row knows just whether there
 * is one.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { activeListWar } from '../../../kits/wars/ListWar';
import { troopStatus } from '../../../kits/wars/troopStatus';
import type { BattleQueueUnit } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { JiangHuWarBattleTeamItemUI } from './JiangHuWarBattleTeam.ui';

/** One line-up of a queue: a player's own, or reinforcements. */
export class JiangHuWarBattleTeamItem extends JiangHuWarBattleTeamItemUI {
  refreshData(unit: BattleQueueUnit): void {
    const { name, quality, zhanli, status, sectName, flag } = unit;
    this.img_head.skin = HeadItemHelp.getHeadIcon(queueFace(unit), false, true);
    this.lb_name.text = name;
    this.lb_name.color = XiakeHelp.getShowPinzColor(quality);
    this.lb_num.text = GameUtil.format(Lang.v('fight', 'zhanli'), GameUtil.numberShow(Number(zhanli)));
    this.lb_flag.text = markOf(unit);
    const { text, color } = troopStatus(status);
    this.lb_status.text = text;
    this.lb_status.color = color;
    const hasBanner = sectName !== '' || flag > 0;
    // Set in both cases, so a row filled anew doesn't keep the banner of the line-up before.
    this.lb_army.visible = this.img_army.visible = hasBanner;
    if (hasBanner) activeListWar()?.flag?.(this.img_army, this.lb_army, unit);
  }
}

/** The model whose head stands for a line-up. */
export function queueFace({ npcId, xiakeId }: BattleQueueUnit): number {
  // An `npcId` above 0 goes first; `xiakeId` is then not looked at.
  return npcId > 0 ? TableMng.v_n('battleout', npcId, 'tx') : TableMng.v_n('xiake', xiakeId, 'moxingid');
}

function markOf({ isShadow, rid, npcId }: BattleQueueUnit): string {
  // Another player's own line-up gets no mark.
  if (!isShadow) return rid === PBrole.getRid() ? Lang.v('fight', 'mine') : '';
  const kind = npcId > 0 ? TableMng.v_n('battleout', npcId, 'yjlx') : 0;
  // Reinforcements without a kind, such as those with `npcId` 0, get the general word for aid,
  // even when they are the player's.
  return kind > 0 ? TableMng.v_s('yuanjunsz', kind, 'mingcheng') : Lang.v('fight', 'aid');
}
