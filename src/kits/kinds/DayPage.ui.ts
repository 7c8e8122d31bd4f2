/*
 * Lays out a page of day cards, four to a row, with each card's texts and pictures left empty for
 * DayPage to fill. Button and note share the foot of the card, so DayPage shows at most one of
 * them.
 */
import { box, image, label, layout, layoutClass, list, panel, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { mainButton, name, redDot } from '../../ui/widgets/look';

/** One day with what it brings. */
const card = layout('uilayer/kinds/DayCard.scene', 200, 490, {
  img_ground: image('', { width: 200, height: 490, sliceGrid: '80,24,24,24' }),
  sp_card: box(
    { width: 200, height: 490, mouseThrough: true },
    {
      lb_day: name('', { y: 20, width: 200, align: 'center', on: 'night', fontSize: 28 }),
      // Behind the things, whose numbers must stay readable.
      sp_light: sprite(),
      pn_goods: panel({ x: 42, y: 88, width: 120, height: 290, vertical: true, elastic: true }, { sp_goods: sprite() }),
      btn_ok: mainButton('', { x: 20, y: 404, width: 160, height: 64, small: true }),
      img_red: redDot(182, { y: 400 }),
      img_stamp: image('', { x: 24, y: 386, width: 150, height: 92, visible: false }),
      lb_note: label('', {
        x: 12,
        y: 424,
        width: 176,
        align: 'center',
        fontSize: 26,
        color: '#74746a',
        overflow: 'shrink',
      }),
    },
  ),
});
export class DayCardUI extends layoutClass<typeof card>('uilayer/kinds/DayCard.scene') {}

/**
 * Four cards of 200 with gaps of 10 take 830 of the 832. DayPage repeats some of these numbers:
 * its TOP is the list's y, its usual width is the card's, and its wide card of 410 is two cards
 * and a gap.
 */
const ui = layout('uilayer/kinds/DayPage.scene', 900, 1600, {
  img_stage: image('', { x: 26, y: 412, width: 848, height: 1062, ...spare({ grows: 1 }) }),
  lst_days: list({
    x: 34,
    y: 424,
    width: 832,
    height: 1040,
    cell: card,
    elastic: true,
    repeatX: 4,
    spaceX: 10,
    spaceY: 20,
    ...spare({ grows: 1 }),
  }),
});
export default ui;
export class DayPageUI extends layoutClass<typeof ui>('uilayer/kinds/DayPage.scene') {}
