import { HtmlText } from '../../../core/text/HtmlText';
import type { Node, Panel, Sprite } from '../../../engine';
import type { GuanXiAttrVo } from './JiangHuGuanXiHelp';
import { JiangHuGuanXiAttrItemUI, JiangHuGuanXiAttrUI } from './parts.ui';

/** The colours of the names, of values that have risen, and of all others. */
export interface AttrInks {
  readonly name: string;
  readonly raised: string;
  readonly plain: string;
}

const PAPER_INKS: AttrInks = { name: '#575047', raised: '#0b8940', plain: '#45516b' };
export const NIGHT_INKS: AttrInks = { name: '#d5c4ad', raised: '#8fd29b', plain: '#c7e3fd' };

/** Between the middles of neighbours: a column, and 140 points of room. */
const PITCH = 260 + 140;
const ROW = 38;

const inked = (text: string, ink: string) => HtmlText.font(text, ink, 0, false, '', ink, 1);

function addRows(parent: Sprite, attributes: readonly GuanXiAttrVo[], inks: AttrInks): void {
  for (const [index, { nameHtml, numStr, upNum }] of attributes.entries()) {
    const row = parent.addChild(new JiangHuGuanXiAttrItemUI());
    row.y = index * ROW;
    row.lb_name.html = inked(`${nameHtml}:${HtmlText.nbsp(1)}`, inks.name);
    row.lb_num.html = inked(numStr, upNum > 0 ? inks.raised : inks.plain);
    row.img_up.visible = upNum > 0;
  }
}

/** Puts lists of attributes side by side, centred on x. */
export function showColumns<Column extends Node & { readonly sp_attr: Sprite }>(
  parent: Node,
  x: number,
  lists: readonly (readonly GuanXiAttrVo[])[],
  inks: AttrInks,
  makeColumn: (index: number) => Column,
): void {
  parent.destroyChildren();
  for (const [index, attributes] of lists.entries()) {
    const column = parent.addChild(makeColumn(index));
    column.x = x + (index - (lists.length - 1) / 2) * PITCH;
    addRows(column.sp_attr, attributes, inks);
  }
}

/** The same in a panel, which scrolls when they are too many. */
export function showPanelColumns(panel: Panel, lists: readonly (readonly GuanXiAttrVo[])[]): void {
  showColumns(panel, panel.width / 2, lists, PAPER_INKS, () => new JiangHuGuanXiAttrUI());
  panel.contentHeight = ROW * Math.max(0, ...lists.map(({ length }) => length));
  panel.scrollTo(0, 0);
}
