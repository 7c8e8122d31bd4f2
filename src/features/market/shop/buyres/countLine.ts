/*
 * Builds the coloured texts of the refill views, so that captions, values and full amounts look
 * alike everywhere. The callers put the results into labels that take HTML.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { HtmlText } from '../../../../core/text/HtmlText';
import { CommonHelp } from '../../../../state/CommonHelp';

const CAPTION = '#575047';
const INK = '#45516b';
const FULL = '#0b8940';

export function nameOf(kind: number): string {
  return TableMng.v_s('attrdefine', kind, 'name');
}

/** 体力:80/120 */
export function countLine(kind: number, most: number): string {
  const held = CommonHelp.getItemOrPropNum(kind, 0);
  // Turns green from the limit upwards: 120 of 120 is green, 60 of 120 is not.
  return `${caption(`${nameOf(kind)}:`)}${HtmlText.font(held, held >= most ? FULL : INK)}/${most}`;
}

export function caption(text: string): string {
  return HtmlText.font(text, CAPTION);
}

export function value(text: string | number): string {
  return HtmlText.font(text, INK);
}

export function fullValue(text: string): string {
  return HtmlText.font(text, FULL);
}
