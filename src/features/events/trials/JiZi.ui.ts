/*
 * Lays out the exchange page and one of its rows. The page is little more than a list whose cell
 * is the row; a row has two panels that scroll sideways, one for costs and one for awards, each
 * with an inner sprite that JiZi.ts fills with items.
 */
import { label, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { body, innerPanel, listRow, mainButton, redDot } from '../../../ui/widgets/look';

/** What is given above, what it brings below. */
const row = layout('uilayer/activity/jizi/JiZiItem.scene', 820, 292, {
  img_paper: listRow({ width: 820, height: 286 }),
  pn_costs: panel({ x: 30, y: 18, width: 760, height: 132, horizontal: true, elastic: true }, { sp_costs: sprite() }),
  _awards: innerPanel({ x: 20, y: 156, width: 540, height: 116 }),
  _arrow: label('换', {
    x: 30,
    y: 156,
    width: 48,
    height: 116,
    align: 'center',
    valign: 'middle',
    font: 'serif',
    bold: true,
    fontSize: 34,
    color: '#a62e24',
  }),
  pn_awards: panel(
    { x: 84, y: 164, width: 466, height: 100, horizontal: true, elastic: true },
    { sp_awards: sprite() },
  ),
  lb_limit: body('', { x: 580, y: 160, width: 210, align: 'center', fontSize: 26 }),
  btn_ok: mainButton('兑换', { x: 600, y: 200, small: true }),
  img_red: redDot(768, { y: 194 }),
});
/**
 * JiZiItem extends this class and reaches the nodes by the names given above, so renaming one
 * there means changing JiZi.ts too.
 */
export class JiZiItemUI extends layoutClass<typeof row>('uilayer/activity/jizi/JiZiItem.scene') {}

/**
 * The list is as wide as a row, 820, and a row with its gap takes 292 + 4 = 296 of the height.
 */
const ui = layout('uilayer/activity/jizi/JiZi.scene', 900, 1600, {
  lst_rows: list({
    x: 40,
    y: 424,
    width: 820,
    height: 1040,
    cell: row,
    elastic: true,
    spaceY: 4,
    ...spare({ grows: 1 }),
  }),
});
export default ui;
export class JiZiUI extends layoutClass<typeof ui>('uilayer/activity/jizi/JiZi.scene') {}
