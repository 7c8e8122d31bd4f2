/*
 * Lays out the season's popups: a city's details, a power's facts, two lists of places, the
 * founding of a power and the rewards for a first conquest. Small helpers fix the columns, so a
 * line of facts needs only its y. The two lists share one builder and one row layout, which is
 * declared before them because they use it as their cell. The NO_SIDE_EFFECTS marks let a bundler
 * drop helper calls whose result is unused.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import {
  body,
  divider,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  popupFrame,
  secondButton,
  title,
} from '../../../ui/widgets/look';

const WIDTH = 720;
/**
 * Keys written after this spread win: lb_sight takes x 60 and width 600 and is still centred,
 * since 60 + 600 + 60 = 720.
 */
const CENTRE = { width: WIDTH, align: 'center' } as const;

/* @__NO_SIDE_EFFECTS__ */
const caption = (text: string, y: number) => body(text, { x: 320, y, width: 120, height: 44, valign: 'middle' });
/* @__NO_SIDE_EFFECTS__ */
const value = (y: number) => name('', { x: 450, y, width: 230, height: 44, valign: 'middle', overflow: 'shrink' });

/** Two lines of neighbours end there. */
export const NEIGHBOURS_END = 530;

/**
 * Captions run from x 320 to 440 and values from 450 to 680. Both are 44 high and centred
 * vertically, so different font sizes still stand on one line; the lines follow each other by 52.
 * The parts of box_yield count their y from its top, so moving the box moves them all. Its ground
 * ends at 80 + 180 = 260, the height of the box, and sp_good sits at the ground's centre.
 */
const city = layout('uilayer/jianghuplus/map/JiangHuPlusMapInfo.scene', WIDTH, 860, {
  root: popupFrame(
    '',
    { height: 860 },
    {
      img_city: image('', { x: 50, y: 140, width: 240, height: 180 }),
      lb_name: name('', { x: 320, y: 112, width: 360, height: 60, valign: 'middle', fontSize: 40 }),
      _power: caption('归属', 186),
      lb_power: value(186),
      _lv: caption('守军等级', 238),
      lb_lv: value(238),
      _num: caption('守军人数', 290),
      lb_num: value(290),
      lb_sight: body('', { ...CENTRE, x: 60, width: 600, y: 356, height: 70, valign: 'middle', wordWrap: true }),
      _near: name('相邻', { x: 60, y: 442, width: 90, fontSize: 26 }),
      lb_near: htmlLabel('', { x: 150, y: 444, width: 510, fontSize: 26, leading: 8, color: '#2b3538' }),
      box_yield: box(
        { y: NEIGHBOURS_END, width: WIDTH, height: 260 },
        {
          _line: divider({ x: 80 }),
          _yield: name('每日产出', { ...CENTRE, y: 30 }),
          _ground: innerPanel({ x: 40, y: 80, width: 640, height: 180 }),
          sp_good: sprite({ x: WIDTH / 2, y: 170 }),
        },
      ),
    },
  ),
});
export class JiangHuPlusMapInfoUI extends layoutClass<typeof city>(
  'uilayer/jianghuplus/map/JiangHuPlusMapInfo.scene',
) {}

/* @__NO_SIDE_EFFECTS__ */
const line = (text: string, y: number) => body(text, { x: 330, y, width: 140, fontSize: 27 });
/* @__NO_SIDE_EFFECTS__ */
const fact = (y: number) => name('', { x: 470, y: y - 4, width: 220, overflow: 'shrink' });

/**
 * Each fact gets the same y as its line; the helper raises it by 4 itself, so 230 puts the value
 * at 226. The lines follow each other by 60, and a value begins at 470, where the 140 of its line
 * end.
 */
const power = layout('uilayer/jianghuplus/info/JiangHuPlusPowerInfo.scene', WIDTH, 700, {
  root: popupFrame(
    '势力',
    { height: 700 },
    {
      img_flag: image('', { x: 70, y: 150, width: 200, height: 370 }),
      lb_power_name: title('', { x: 330, y: 140, width: 350, fontSize: 44 }),
      _boss: line('盟主', 230),
      lb_power_boss: fact(230),
      _lv: line('等级', 290),
      lb_power_lv: fact(290),
      _exp: line('声望', 350),
      lb_power_exp: fact(350),
      _cities: line('城池', 410),
      lb_city_num: fact(410),
      _players: line('人数', 470),
      lb_player_num: fact(470),
    },
  ),
});
export class JiangHuPlusPowerInfoUI extends layoutClass<typeof power>(
  'uilayer/jianghuplus/info/JiangHuPlusPowerInfo.scene',
) {}

/**
 * The ground is 122 high, which leaves 8 bare below it in each row.
 */
const ROW = { width: 640, height: 130 } as const;

/**
 * The texts end at x 410, short of the button at 446, so a long name has 380 to fill.
 */
const place = layout('uilayer/jianghuplus/order/JiangHuPlusOrderItem.scene', ROW.width, ROW.height, {
  _ground: listRow({ ...ROW, height: 122 }),
  lb_name: htmlLabel('', { x: 30, y: 24, width: 380, fontSize: 32 }),
  lb_power: htmlLabel('', { x: 30, y: 72, width: 380, fontSize: 26, color: '#2b3538' }),
  btn_ok: secondButton('前往', { small: true, x: 446, y: 28 }),
});
export class CityPlaceUI extends layoutClass<typeof place>('uilayer/jianghuplus/order/JiangHuPlusOrderItem.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function places(text: string, nothing: string) {
  // Each call builds a fresh tree, so the two windows share no parts, only the row layout. The
  // list shows 4.5 rows, 4.5 * 130 = 585, and ends at y 705 inside the popup's 760. The hint for
  // an empty list starts hidden and lies over the list's area.
  return {
    root: popupFrame(
      text,
      { height: 760 },
      {
        list_item: list({
          x: 40,
          y: 120,
          ...ROW,
          height: 4.5 * ROW.height,
          cell: place,
          elastic: true,
        }),
        img_list_no: hint(nothing, { ...CENTRE, y: 360, fontSize: 28, visible: false }),
      },
    ),
  };
}

/**
 * The 760 here and in the passage layout repeats the popup height inside places; a change of one
 * needs the others.
 */
const order = layout('uilayer/jianghuplus/order/JiangHuPlusOrder.scene', WIDTH, 760, places('号令', '没有人在召集'));
export class JiangHuPlusOrderUI extends layoutClass<typeof order>('uilayer/jianghuplus/order/JiangHuPlusOrder.scene') {}

const passage = layout('uilayer/jianghuplus/midao/JiangHuPlusMiDao.scene', WIDTH, 760, places('密道', '密道还没挖通'));
export class JiangHuPlusMiDaoUI extends layoutClass<typeof passage>(
  'uilayer/jianghuplus/midao/JiangHuPlusMiDao.scene',
) {}

/**
 * The flag ends at x 240 and y 484; the texts run beside it from 290 to 680, and the button lies
 * below both.
 */
const coup = layout('uilayer/jianghuplus/power/JiangHuPlusPowerUp.scene', WIDTH, 720, {
  root: popupFrame(
    '另立势力',
    { height: 720 },
    {
      img_flag: image('', { x: 60, y: 150, width: 180, height: 334 }),
      lb_power_name: title('', { x: 290, y: 150, width: 390, fontSize: 42 }),
      lb_msg: htmlLabel('', { x: 290, y: 240, width: 390, fontSize: 28, leading: 18, color: '#2b3538' }),
      btn_ok: mainButton('起事', { x: 220, y: 580 }),
    },
  ),
});
export class JiangHuPlusPowerUpUI extends layoutClass<typeof coup>(
  'uilayer/jianghuplus/power/JiangHuPlusPowerUp.scene',
) {}

/**
 * The divider at 400 parts what the conquest gives from what merit gives. In both halves the goods
 * stand 120 below their heading: 180 and 300, 440 and 560.
 */
const first = layout('uilayer/jianghuplus/first/JiangHuPlusFirstAward.scene', WIDTH, 720, {
  root: popupFrame(
    '',
    { height: 720 },
    {
      lb_name: title('', { ...CENTRE, y: 112 }),
      _gain: name('攻下便得', { ...CENTRE, y: 180, fontSize: 26 }),
      sp_good: sprite({ x: WIDTH / 2, y: 300 }),
      _line: divider({ x: 80, y: 400 }),
      _give: name('论功行赏', { ...CENTRE, y: 440, fontSize: 26 }),
      sp_shangci: sprite({ x: WIDTH / 2, y: 560 }),
    },
  ),
});
export class JiangHuPlusFirstAwardUI extends layoutClass<typeof first>(
  'uilayer/jianghuplus/first/JiangHuPlusFirstAward.scene',
) {}
