/*
 * Lays out the guild's log: a window with a scrolling panel, and the two kinds of line that fill
 * it. Their labels bear the names that placeLog asks for, and it stacks them by its own heights.
 */
import { htmlLabel, layout, layoutClass, panel } from '../../engine';
import { body, divider, hint, name, popupFrame } from '../../ui/widgets/look';
import { INK } from './parts.ui';

const WIDTH = 700;

/** The day above its entries. */
/* @__NO_SIDE_EFFECTS__ */
export function dateLine() {
  return { lb_date: name('', { x: 4, height: 43, valign: 'middle', fontSize: 27 }) };
}

/** One thing that happened. */
/* @__NO_SIDE_EFFECTS__ */
export function entryLine() {
  // The divider stands where a text of one line ends; placeLog moves it down by the extra height
  // of a longer one.
  return {
    lb_time: body('', { x: 4, y: 6, fontSize: 26 }),
    lb_cnt: htmlLabel('', { x: 86, y: 6, width: 610, fontSize: 26, color: INK, wordWrap: true }),
    img_line: divider({ x: 70, y: 40, height: 14 }),
  };
}

const date = layout('uilayer/faction/FactionLogDateUnit.scene', WIDTH, 43, dateLine());
export class FactionLogDateUnitUI extends layoutClass<typeof date>('uilayer/faction/FactionLogDateUnit.scene') {}

/**
 * The height of 60 equals ENTRY_HEIGHT in placeLog and has to change with it.
 */
const entry = layout('uilayer/faction/FactionLogUnit.scene', WIDTH, 60, entryLine());
export class FactionLogUnitUI extends layoutClass<typeof entry>('uilayer/faction/FactionLogUnit.scene') {}

const log = layout('uilayer/faction/FactionLog.scene', 800, 1150, {
  root: popupFrame(
    '帮会日志',
    { width: 800, height: 1150 },
    {
      pn_cnt: panel({ x: 50, y: 124, width: WIDTH, height: 984, vertical: true, elastic: true }),
      lb_zwrz: hint('还没有可记的事，日子很太平', { y: 560, width: 800, align: 'center', fontSize: 26 }),
    },
  ),
});
export class FactionLogUI extends layoutClass<typeof log>('uilayer/faction/FactionLog.scene') {}
