/*
 * Reads costs written as text and colours labels by whether the player can pay. parse yields the
 * needed and the held count, which setHtmlColorAndShow turns into html; the other two methods look
 * up the held amount themselves and only recolour a label whose text is set elsewhere.
 */
import { PBrole } from '../../core/data/PBrole';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import type { HtmlLabel, Label } from '../../engine';
import { CommonHelp } from '../../state/CommonHelp';

const LACK = '#ce5344';
const PLAIN = '#575047';

export interface CostInfo {
  readonly needNum: number;
  readonly haveNum: number;
}

/** Colours of a yuanbao price by the ground that it stands on. */
const YUANBAO_STYLES = [
  { color: '#45516b', stroke: 1, strokeColor: undefined },
  { color: '#c7e3fd', stroke: 1, strokeColor: undefined },
  { color: '#c7e3fd', stroke: 2, strokeColor: '#000000' },
] as const;

type ColoredLabel = Pick<Label, 'color' | 'stroke' | 'strokeColor'>;

/** Shows what something costs, in red where the player has too little. */
export class CostHelp {
  /** Reads "type_id_count", or "type_count" for a role resource. */
  static parse(cost: string): CostInfo {
    // "111_5_3" gives type 111, id 5 and count 3. "105_50" has no third part, so 50 is the count.
    const [type = 0, second = 0, third] = cost.split('_').map(Number);
    return { needNum: third ?? second, haveNum: CommonHelp.getItemOrPropNum(type, second) };
  }

  static setHtmlColorAndShow({ needNum, haveNum }: CostInfo, label: HtmlLabel): void {
    const held = haveNum < needNum ? LACK : PLAIN;
    const part = (text: string, color: string) => HtmlText.font(text, color, 0, false, '', color, 1);
    // Only the held count turns red; the slash and the needed count keep the plain colour.
    label.html = part(GameUtil.numberShow(haveNum), held) + part(`/${GameUtil.numberShow(needNum)}`, PLAIN);
  }

  static resIsEnough(label: ColoredLabel | null, need: number, type: number, id = 0, color = '#ffffff'): void {
    if (!label) return;
    label.color = CommonHelp.getItemOrPropNum(type, id) < need ? LACK : color;
    // The outline follows the text, so it is set after the colour.
    label.strokeColor = label.color;
  }

  static ybIsEnough(label: ColoredLabel | null, need: number, style = 0): void {
    if (!label) return;
    // An unknown style falls back to the first one.
    const { color, stroke, strokeColor } = YUANBAO_STYLES[style] ?? YUANBAO_STYLES[0];
    label.color = need > PBrole.getYB() ? LACK : color;
    label.stroke = stroke;
    // Styles without an outline colour take the one just chosen, red included.
    label.strokeColor = strokeColor ?? label.color;
  }
}
