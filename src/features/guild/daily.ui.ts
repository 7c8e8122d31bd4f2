/*
 * Lays out the guild's donation page and activity page, together with the single donation card and
 * the single activity row. The pages hold empty sprites and a list where such units and the chests
 * can go, and the texts that change start out empty.
 */
import { box, image, layout, layoutClass, list, sprite } from '../../engine';
import { body, hint, innerPanel, listRow, name, plaque, secondButton } from '../../ui/widgets/look';
import { night } from './parts.ui';

// ---- donations ----

/* @__NO_SIDE_EFFECTS__ */
function gain(y: number) {
  // An icon of 42 points, meant to share its y with a gainCount. The annotation above lets a
  // bundler drop unused calls, so the function must stay free of side effects.
  return image('', { x: 74, y, width: 42, height: 42 });
}

/* @__NO_SIDE_EFFECTS__ */
function gainCount(y: number) {
  // Starts 10 points right of the icon, 74 + 42 + 10 = 126, and has the icon's height, so centring
  // the text vertically lines the two up.
  return name('', { x: 126, y, height: 42, valign: 'middle', fontSize: 27 });
}

/**
 * The two gains stand 50 points apart, which leaves 8 between icons of 42. img_use and lb_yijx
 * share the line at y 420 and would overlap if both were visible.
 */
const donation = layout('uilayer/faction/FactionDonateUnit.scene', 280, 480, {
  _card: listRow({ x: 8, width: 264, height: 480 }),
  _title: plaque({ x: 24, y: 18, width: 232, height: 62 }),
  img_title: image('', { x: 34, y: 20, width: 212, height: 58 }),
  img_type: image('', { x: 75, y: 92, width: 130, height: 130 }),
  img_res0: gain(232),
  lb_res0: gainCount(232),
  img_res1: gain(282),
  lb_res1: gainCount(282),
  btn_don: secondButton('捐献', { x: 56, y: 346, small: true }),
  img_use: image('', { x: 80, y: 420, width: 38, height: 38 }, { lb_use: name('', { fontSize: 26 }) }),
  lb_yijx: name('今日已捐', { x: 0, y: 420, width: 280, align: 'center', fontSize: 26 }),
});
export class FactionDonateUnitUI extends layoutClass<typeof donation>('uilayer/faction/FactionDonateUnit.scene') {}

/**
 * The night backdrop comes before root, so it is drawn behind the page. A donation card of 280
 * placed at x 310 is centred, since 310 + 280 + 310 = 900.
 */
const donate = layout('uilayer/faction/FactionDonate.scene', 900, 1600, {
  _night: night,
  root: box(
    { width: 900, height: 1600 },
    {
      _lead: body('一日一份心意，多少都记在匾后头。', { y: 504, width: 900, align: 'center', fontSize: 26 }),
      item: sprite({ x: 310, y: 568 }),
      _panel: innerPanel({ x: 30, y: 1096, width: 840, height: 350 }),
      _count: name('今日全帮捐献', { x: 62, y: 1122 }),
      fc_num: name('', { x: 276, y: 1122, color: '#964a14' }),
      sp_chests: sprite({ x: 130, y: 1230 }),
    },
  ),
});
export class FactionDonateUI extends layoutClass<typeof donate>('uilayer/faction/FactionDonate.scene') {}

// ---- activity ----

const activity = layout('uilayer/faction/FactionHuoYueUnit.scene', 879, 220, {
  _row: listRow({ x: 14, width: 850, height: 210 }),
  lb_name: name('', { x: 32, y: 20 }),
  lb_timedes: body('', { x: 240, y: 24, width: 400, overflow: 'shrink' }),
  _num: hint('同去的人', { x: 640, y: 27 }),
  lb_num: name('', { x: 752, y: 20, width: 110, fontSize: 27, overflow: 'shrink' }),
  item: sprite({ x: 32, y: 80 }),
  btn_go: secondButton('前往', { x: 680, y: 100, small: true }),
  img_status: image('', { x: 684, y: 84, width: 160, height: 100 }),
});
/**
 * btn_go and img_status occupy the same corner of the row, so whoever fills it has to choose
 * between them.
 */
export class FactionHuoYueUnitUI extends layoutClass<typeof activity>('uilayer/faction/FactionHuoYueUnit.scene') {}

/**
 * The list is as wide as one activity row, 879, so the two have to change together. At 220 points
 * a row, its height of 776 shows about three and a half rows before scrolling.
 */
const active = layout('uilayer/faction/FactionHuoYue.scene', 900, 1600, {
  _night: night,
  root: box(
    { width: 900, height: 1600 },
    {
      _panel: innerPanel({ x: 20, y: 480, width: 860, height: 304 }),
      _count: name('今日声望', { x: 52, y: 500 }),
      fc_exploit: name('', { x: 200, y: 500, color: '#964a14' }),
      sp_chests: sprite({ x: 130, y: 600 }),
      lst_task: list({ x: 11, y: 804, width: 879, height: 776 }),
    },
  ),
});
export class FactionHuoYueUI extends layoutClass<typeof active>('uilayer/faction/FactionHuoYue.scene') {}
