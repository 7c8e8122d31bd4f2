/*
 * Lays out the ranking page: a scrolling list of places, a picture for the room a short list
 * leaves, and below them a box with one's own row, a note and a button that starts hidden.
 */
import { box, image, layout, layoutClass, list, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import rankRow from '../../ui/widgets/EventRankRow.ui';
import { hint, innerPanel, mainButton, name, redDot } from '../../ui/widgets/look';

/** All places of an event, and one's own below them. */
const ui = layout('uilayer/kinds/RankPage.scene', 900, 1600, {
  img_below: image('', { x: 70, width: 760, visible: false }),
  lst_places: list({
    x: 70,
    y: 428,
    width: 760,
    height: 816,
    cell: rankRow,
    elastic: true,
    spaceY: 6,
    ...spare({ grows: 1 }),
  }),
  sp_own: box(
    { y: 1290, width: 900, height: 180, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      _title: name('我的名次', { x: 72, y: 0, fontSize: 26 }),
      _mine: innerPanel({ x: 62, y: 34, width: 776, height: 140 }),
      sp_my: sprite({ x: 70, y: 42 }),
      lb_note: hint('', { x: 200, y: 3, width: 440, fontSize: 26, overflow: 'shrink' }),
      btn_func: mainButton('', { x: 662, y: -30, small: true, visible: false }),
      img_red: redDot(830, { y: -34 }),
    },
  ),
});
export default ui;
/**
 * sp_my begins 8 inside _mine on both axes, 70 - 62 and 42 - 34, which frames the row the page
 * puts there.
 */
export class RankPageUI extends layoutClass<typeof ui>('uilayer/kinds/RankPage.scene') {}
