/*
 * Turns the idle hunt's state in PBjianghu into one line of text with two flags. Reading it isn't
 * free of effects: a report of missing tokens is cleared as it is handed out, so a second call
 * gets an empty line.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { JiangHuTables } from '../classic/JiangHuTables';
import { PBjianghu } from '../classic/PBjianghu';

export interface GuajiNews {
  readonly isRunning: boolean;
  readonly str: string;
  /** It has stopped for want of tokens; that is told once. */
  readonly isLack: boolean;
}

/** What the hunt without the player does at the moment. */
export function guajiNews(): GuajiNews {
  const { guaJiIcon } = PBjianghu;
  if (!guaJiIcon) return { isRunning: false, str: '', isLack: false };
  const { status, atkCityId, defCityId, tokenNotEnought } = guaJiIcon;
  // A city under defence goes before one under attack, for the name as well as for the wording.
  // With neither id the hunt still counts as running, but its text is empty.
  const cityId = defCityId || atkCityId;
  if (status) {
    const key = defCityId ? 'guaji_2' : 'guaji_1';
    const str = cityId ? GameUtil.format(Lang.v('jianghuwar', key), JiangHuTables.getCityNameHtml(cityId)) : '';
    return { isRunning: true, str, isLack: false };
  }
  if (!tokenNotEnought) return { isRunning: false, str: '', isLack: false };
  guaJiIcon.tokenNotEnought = false;
  const token = HtmlText.font(GoodsInfoHelp.getNIQInfo(0, AttrId.JiangHuLing).name);
  return { isRunning: false, str: GameUtil.format(Lang.v('jianghuwar', 'guaji_0'), token), isLack: true };
}
