/*
 * Takes names and units of attributes from the table attrdefine and joins them into a coloured
 * line for a change.
 */
import { TableMng } from '../../../core/data/TableMng';
import { HtmlText } from '../../../core/text/HtmlText';

const PERCENT = 100;
const GAIN = '#8fd29b';
const LOSS = '#ce5344';

export const unitOf = (attribute: number): string =>
  TableMng.v_n('attrdefine', attribute, 'sjlx') === PERCENT ? '%' : '';

export const attributeName = (attribute: number): string => TableMng.v_s('attrdefine', attribute, 'name');

/** "攻击  +120" in green, or in red for a loss. */
export function changeLine(attribute: number, difference: number): string {
  // A negative number brings its own minus sign, so only a gain needs one added: 120 becomes +120,
  // while -5 stays as it is.
  const sign = difference > 0 ? '+' : '';
  const text = `${attributeName(attribute)}&nbsp;&nbsp;${sign}${difference}${unitOf(attribute)}`;
  return HtmlText.font(text, difference > 0 ? GAIN : LOSS);
}
