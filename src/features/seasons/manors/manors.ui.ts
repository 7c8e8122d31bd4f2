/*
 * Lays out the two windows about building in a city and the pieces that repeat in them. Each
 * layout gets a scene path and a size, and the class after it takes the layout's type and the same
 * path, so that code filling the piece works with typed children. The row layouts stand before the
 * windows because a window passes them as the cell of its list. Empty texts and images are
 * placeholders whose content is set at run time.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import {
  body,
  innerPanel,
  mainButton,
  name,
  plaque,
  progressBar,
  secondButton,
  title,
  windowFrame,
} from '../../../ui/widgets/look';

const INK = '#2b3538';
/**
 * Four tabs fill the window's row: 4 * 206 = 824 from x 38 ends at 862, which leaves 38 of the 900
 * on the right as on the left.
 */
const TAB = { width: 206, height: 250 } as const;

/** A building of the city. */
const tab = layout('uilayer/saiji/build/BuildManorAu.scene', TAB.width, TAB.height, {
  btn_ok: box(
    { ...TAB, mouseEnabled: true },
    {
      img_select: image('res/room/light.png', { x: 3, y: 104, width: 200, height: 90, visible: false }),
      img_icon: image('', { x: 13, width: 180, height: 170 }),
      _ground: plaque({ x: 18, y: 172, width: 170, height: 72 }),
      lb_name: name('', { on: 'night', x: 18, y: 174, width: 170, align: 'center', fontSize: 27 }),
      lb_lv: body('', { on: 'night', x: 18, y: 207, width: 170, align: 'center', fontSize: 26 }),
      sp_effect: sprite({ x: TAB.width / 2, y: 110 }),
    },
  ),
});
export class BuildManorAuUI extends layoutClass<typeof tab>('uilayer/saiji/build/BuildManorAu.scene') {}

/**
 * The panel behind these rows is 5 * 44 + 20 = 240 high, so five rows fit with 10 above and below.
 */
const EFFECT = { width: 780, height: 44 } as const;

/** What a level of a building gives the city. */
const effect = layout('uilayer/saiji/build/BuildManorItem.scene', EFFECT.width, EFFECT.height, {
  lb_lv: body('', { x: 10, y: 6, width: 80, fontSize: 26 }),
  lb_text: htmlLabel('', { x: 96, y: 6, width: 680, height: 38, fontSize: 26, color: INK, overflow: 'shrink' }),
});
export class BuildManorItemUI extends layoutClass<typeof effect>('uilayer/saiji/build/BuildManorItem.scene') {}

/**
 * Top of the paper in the city window. What lies below the tabs is placed from it, so it moves
 * together; the place above is PAPER_Y - 88 = 472 high.
 */
const PAPER_Y = 560;
/**
 * The two work panels reach from 970 to 1470, inside the paper that ends at 560 + 980 = 1540. At x
 * 50 and 460 they leave a gap of 20 between them.
 */
const WORK = { y: PAPER_Y + 410, width: 390, height: 500 } as const;

/**
 * In lst_effects the height has to follow ...EFFECT, or the 44 of one row would replace the 220 of
 * five. lb_tip at y 1180 lies across the band of the two work panels.
 */
const city = layout('uilayer/saiji/build/BuildManor.scene', 900, 1600, {
  root: windowFrame(
    '城中营造',
    {
      _city: plaque(
        { x: 280, y: 178, width: 340, height: 62 },
        {
          lb_city: title('', {
            on: 'night',
            width: 340,
            height: 62,
            align: 'center',
            valign: 'middle',
            fontSize: 34,
            overflow: 'shrink',
          }),
        },
      ),
      lst_tabs: list({ x: 38, y: 290, width: 4 * TAB.width, height: TAB.height, cell: tab, horizontal: true }),
      lb_name: title('', { x: 60, y: PAPER_Y + 34, width: 220, fontSize: 36 }),
      img_bar: progressBar({ x: 286, y: PAPER_Y + 44, width: 554, height: 30 }),
      _effects: innerPanel({ x: 50, y: PAPER_Y + 100, width: 800, height: 5 * EFFECT.height + 20 }),
      lst_effects: list({
        x: 60,
        y: PAPER_Y + 110,
        ...EFFECT,
        height: 5 * EFFECT.height,
        cell: effect,
      }),
      lb_words: body('', { y: PAPER_Y + 362, width: 900, align: 'center', fontSize: 26 }),
      sp_xh: innerPanel({ x: 50, ...WORK }, {}),
      sp_yb: innerPanel({ x: 460, ...WORK }, {}),
      lb_tip: name('', { y: PAPER_Y + 620, width: 900, align: 'center', fontSize: 32 }),
    },
    { place: 'town', placeHeight: PAPER_Y - 88, paperY: PAPER_Y, paperHeight: 980, short: true },
  ),
});
export class BuildManorUI extends layoutClass<typeof city>('uilayer/saiji/build/BuildManor.scene') {}

/** One of the two ways to build. */
const work = layout('uilayer/saiji/build/BuildWork.scene', WORK.width, WORK.height, {
  lb_gain: htmlLabel('', { y: 26, width: WORK.width, align: 'center', fontSize: 28, color: INK }),
  sp_items: sprite({ x: WORK.width / 2, y: 140 }),
  img_cost: image('', { x: 96, y: 312, width: 52, height: 52 }),
  lb_cost: htmlLabel('', { x: 158, y: 320, width: 220, fontSize: 28, color: INK }),
  btn_things: secondButton('', { x: 55, y: 392 }),
  btn_ingots: mainButton('元宝建设', { x: 55, y: 392 }),
});
/**
 * Both buttons stand at 55, 392, so there is room for one of them to show at a time.
 */
export class BuildWorkUI extends layoutClass<typeof work>('uilayer/saiji/build/BuildWork.scene') {}

/**
 * Four rules take 600 of the list's 620; with more, the list has to scroll.
 */
const RULE = { width: 780, height: 150 } as const;

const rule = layout('uilayer/saiji/build/BuildItem.scene', RULE.width, RULE.height, {
  img_mark: image('', { y: 14, width: 84, height: 84 }),
  lb_text: htmlLabel('', { x: 110, y: 8, width: 660, height: 130, valign: 'middle', fontSize: 27, color: INK }),
});
export class BuildItemUI extends layoutClass<typeof rule>('uilayer/saiji/build/BuildItem.scene') {}

/**
 * The place is again 88 less than the top of the paper, 680 - 88 = 592, so the two numbers change
 * together.
 */
const about = layout('uilayer/saiji/build/Build.scene', 900, 1600, {
  root: windowFrame(
    '城中营造',
    {
      sp_buildings: sprite({ x: 38, y: 400 }),
      lst_rules: list({ x: 60, y: 720, width: RULE.width, height: 620, cell: rule, elastic: true }),
      btn_ok: mainButton('去看看', { x: 310, y: 1390 }),
    },
    { help: true, place: 'town', placeHeight: 592, paperY: 680, paperHeight: 860, short: true },
  ),
});
export class BuildUI extends layoutClass<typeof about>('uilayer/saiji/build/Build.scene') {}
