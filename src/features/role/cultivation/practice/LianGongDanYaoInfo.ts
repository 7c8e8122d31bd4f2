/*
 * Puts the total gain from one kind of pill into a small tip beside the touched node.
 */
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import type { Node } from '../../../../engine';
import { showTip } from '../../heroes/tip/GenSkillTip';
import { type LianGongDanYaoVo, practiceText, totalPower } from './LianGongHelp';
import { LianGongDanYaoInfoUI } from './LianGongWindows.ui';

const PLACE = { x: -60, y: -110 };
const GREEN = '#0b8940';

/** What all pills of a kind have brought the hero, until the next touch. */
export class LianGongDanYaoInfo extends LianGongDanYaoInfoUI {
  /**
   * An attribute is simply multiplied: 3 pills of 5 give 15. Inner power goes through
   * `totalPower`, as later pills may work at a lower percentage.
   */
  static create(pill: LianGongDanYaoVo, anchor: Node): void {
    const { attr, expNum } = pill;
    const info = new LianGongDanYaoInfo();
    info.lb_msg.html = attr
      ? attr.name + HtmlText.font(`+${attr.num * expNum}${attr.unit}`, GREEN)
      : practiceText('lb_nl_num', HtmlText.font(`+${GameUtil.numberShow(totalPower(pill))}`, GREEN));
    showTip(info, anchor, PLACE);
  }
}
