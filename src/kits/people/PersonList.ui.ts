/*
 * Lays out one row for a person and builds the list that repeats it, with a line of text for when
 * nobody is there. Names, figures and button labels start blank and are set by the code that fills
 * a row; only the caption 战力 is fixed here. The same row gives PersonRowUI its parts and serves as
 * the cell of the list.
 */
import { box, htmlLabel, layout, layoutClass, list } from '../../engine';
import { body, hint, listRow, quietButton, secondButton } from '../../ui/widgets/look';

/**
 * 8 points higher than the ground drawn in it, which leaves a gap below each row.
 */
const ROW = { width: 761, height: 163 } as const;
/** Where the figure begins, with and without its caption. */
export const FIGURE = { alone: 160, afterCaption: 214 } as const;
const LEFT = { x: 450, y: 44, width: 140, small: true } as const;
/**
 * lb_mark takes the same x and width, so only one of the two may show at a time.
 */
const RIGHT = { x: 602, y: 44, width: 140, small: true } as const;

const row = layout('uilayer/people/PersonRow.scene', ROW.width, ROW.height, {
  _row: listRow({ width: ROW.width, height: 155 }),
  img_head: box({ x: 16, y: 14, width: 126, height: 126 }),
  lb_name: htmlLabel('', { x: 160, y: 20, width: 280, font: 'serif', bold: true, fontSize: 28, color: '#2b3538' }),
  lb_level: hint('', { x: 160, y: 66 }),
  lb_lv: body('', { x: 214, y: 64 }),
  lb_status: body('', { x: 290, y: 64, width: 150, overflow: 'shrink' }),
  lb_power: hint('战力', { x: 160, y: 104 }),
  lb_figure: body('', { x: FIGURE.afterCaption, y: 102, width: 220, overflow: 'shrink' }),
  btn_left: quietButton('', LEFT),
  btn_right: secondButton('', RIGHT),
  lb_mark: hint('', { x: 602, width: 140, height: 155, align: 'center', valign: 'middle' }),
});
export class PersonRowUI extends layoutClass<typeof row>('uilayer/people/PersonRow.scene') {}

interface Place {
  readonly x: number;
  readonly y: number;
  readonly height: number;
}

/** People one below the other, and what is said when there are none. */
/* @__NO_SIDE_EFFECTS__ */
export function personList(place: Place, empty: string) {
  // The hint starts hidden, so that a list still waiting for its data doesn't claim to be empty.
  return {
    lst_people: list({ ...place, width: ROW.width, cell: row, elastic: true }),
    lb_nobody: hint(empty, {
      x: place.x,
      y: place.y + place.height / 2,
      width: ROW.width,
      align: 'center',
      fontSize: 26,
      visible: false,
    }),
  };
}
