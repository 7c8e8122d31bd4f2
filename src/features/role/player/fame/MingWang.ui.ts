/*
 * Holds two layouts: the row that compares an attribute now and after the next step, and the fame
 * page itself. The page has the figure and the name plaque above, and a paper with the next name,
 * the attribute list, the costs and the button below. The things on the paper are placed relative
 * to PAPER, so they move with it.
 */
import { image, layout, layoutClass, list, sprite } from '../../../../engine';
import { room } from '../../../../framework/places/room.ui';
import { body, hint, innerPanel, mainButton, name, paper, plaque, title } from '../../../../ui/widgets/look';
import type { MingWangRow } from './MingWang';

/**
 * The present value is aligned right and ends at 370, the next one starts at 520, and the arrow
 * stands between them from 430 to 470.
 */
const row = layout('uilayer/peiyang/MingWangRow.scene', 780, 72, {
  _ground: innerPanel({ width: 780, height: 72 }),
  lb_name: body('', { x: 36, height: 72, valign: 'middle', fontSize: 26 }),
  lb_now: body('', { x: 190, width: 180, height: 72, align: 'right', valign: 'middle', bold: true, fontSize: 28 }),
  img_arrow: image('res/common/element/jiantou_right.png', { x: 430, y: 16, width: 40, height: 40 }),
  lb_next: body('', {
    x: 520,
    width: 200,
    height: 72,
    valign: 'middle',
    bold: true,
    fontSize: 28,
    color: '#27693c',
  }),
});
export class MingWangRowUI extends layoutClass<typeof row>('uilayer/peiyang/MingWangRow.scene') {}

/** The page stands at (16, 204) of the window. */
export const PAPER_Y = 966;
/**
 * The same edge in the page's own coordinates: 966 - 204 = 762.
 */
const PAPER = PAPER_Y - 204;

/**
 * The attribute list holds three rows without scrolling: 3 * 72 + 2 * 12 = 240 of its 252. The
 * plaque starts at y -72, above the page's own origin, so it reaches into the window around it.
 */
const ui = layout('uilayer/peiyang/MingWang.scene', 868, 1110, {
  _place: room('fame', { x: -16, y: -96, height: 880 }, { rises: 'true' }),
  _paper: paper({ y: PAPER, width: 868, height: 618, fitAs: 'paper' }),
  _light: image('res/room/light.png', { x: 194, y: 612, width: 480, height: 100 }),
  spr_role: sprite({ x: 434, y: 664 }),
  _plaque: plaque(
    { x: 184, y: -72, width: 500, height: 124 },
    { _caption: hint('江湖上，他们叫你', { y: 10, width: 500, align: 'center', on: 'night' }) },
  ),
  lb_name: title('', {
    x: 184,
    y: -34,
    width: 500,
    height: 78,
    align: 'center',
    valign: 'middle',
    fontSize: 48,
    letterSpacing: 8,
    on: 'night',
    color: '#f0ddac',
  }),
  lb_nextName: name('', { y: PAPER + 30, width: 868, align: 'center', color: '#964a14' }),
  list_attr: list<MingWangRow>({ x: 44, y: PAPER + 84, width: 780, height: 252, spaceY: 12 }),
  spr_cost: sprite({ x: 240, y: PAPER + 396 }),
  lb_need: body('', { x: 460, y: PAPER + 540, width: 380, align: 'center' }),
  btn_act: mainButton('扬名', { x: 484, y: PAPER + 424, width: 340, height: 104, labelSize: 44 }),
});
export default ui;
export class MingWangUI extends layoutClass<typeof ui>('uilayer/peiyang/MingWang.scene') {}
