/*
 * Describes the layout of the calendar page and of its day tab: a row of tabs above a large stage
 * picture, with the slip of the day on it. The page fills in the pictures and texts by the names
 * given here, and the two exported classes carry those names as types.
 */
import { box, button, image, label, layout, layoutClass, list } from '../../engine';
import { spare } from '../../framework/places/spare.ui';

/**
 * Seven tabs, 110 wide and 5 apart, fill the list exactly: 7 * 110 + 6 * 5 = 800.
 */
const tab = layout('uilayer/kinds/LuckTab.scene', 110, 96, {
  btn_day: button('res/common/button/vq_tabbtn_02.png', {
    width: 108,
    height: 84,
    states: 2,
    sliceGrid: '18,18,14,18',
    labelSize: 26,
    labelFont: 'serif',
    labelBold: true,
    labelColors: '#d5ddd4,#d5ddd4,#b33b2b',
  }),
});
/**
 * The type comes from the layout above, so a button renamed there shows up as a type error where
 * the tab uses it. The path is the same as the layout's.
 */
export class LuckTabUI extends layoutClass<typeof tab>('uilayer/kinds/LuckTab.scene') {}

/**
 * Shared by the big lines of the slip. At x 20 a width of 480 leaves 20 on either side of the 520
 * wide card, so the centred text stands in its middle. It is spread first, and each label adds its
 * own place, size and colour.
 */
const INK = { font: 'serif', bold: true, align: 'center', width: 480 } as const;

/** The slip of a day; today's has a seal. */
const ui = layout('uilayer/kinds/CalendarPage.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 536, width: 840, height: 930, ...spare({ grows: 1 }) }),
  lst_days: list({ x: 52, y: 436, width: 800, height: 96, cell: tab, repeatX: 7, spaceX: 5 }),
  sp_slip: box(
    { x: 190, y: 580, width: 520, height: 820, ...spare({ sinks: 0.5 }) },
    {
      img_card: image('', { width: 520, height: 820, sliceGrid: '40,40,40,40' }),
      _paper: image('res/common/element/vq_panel_08.png', {
        x: 20,
        y: 20,
        width: 480,
        height: 780,
        sliceGrid: '36,36,36,36',
      }),
      lb_luck: label('', { ...INK, x: 20, y: 70, fontSize: 120, color: '#1b2326' }),
      _line: image('res/common/element/vq_line_01.png', { x: 70, y: 250, width: 380, height: 20 }),
      lb_good: label('', { ...INK, x: 20, y: 310, fontSize: 46, color: '#27693c' }),
      lb_bad: label('', { ...INK, x: 20, y: 400, fontSize: 46, color: '#a62e24' }),
      lb_text: label('', {
        x: 80,
        y: 520,
        width: 360,
        align: 'center',
        wordWrap: true,
        leading: 14,
        fontSize: 28,
        color: '#2b3538',
      }),
      img_today: image(
        'res/common/element/vq_jz_bq.png',
        { x: 180, y: 690, width: 160, height: 52, sliceGrid: '12,36,12,36' },
        {
          _word: label('今日', {
            width: 160,
            height: 50,
            align: 'center',
            valign: 'middle',
            font: 'serif',
            bold: true,
            fontSize: 30,
            color: '#fff6e2',
          }),
        },
      ),
    },
  ),
});
export default ui;
export class CalendarPageUI extends layoutClass<typeof ui>('uilayer/kinds/CalendarPage.scene') {}
