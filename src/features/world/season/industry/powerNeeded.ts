/*
 * Turns the power that the table asks for an industry into a text, coloured by whether the player
 * reaches it.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { sayIndustry } from './industries';

const INK = { enough: '#0b8940', lack: '#c8371f' };

/** How strong one should be to take an industry. */
export function powerNeeded(id: number): string {
  const power = TableMng.v_n('s2chanye', id, 'zhanlitj');
  // Equal power is enough: 5000 against 5000 is green, 4999 is red.
  const ink = PBrole.getPower() >= power ? INK.enough : INK.lack;
  return sayIndustry('chanye_tip13', HtmlText.font(GameUtil.numberPower(power, true), ink));
}
