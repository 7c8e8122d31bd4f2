/*
 * Describes the scenes of the guild escort: where each picture, text, list and button stands, and
 * how large it is. Each layout constant is paired with a class made by layoutClass from its type
 * and the same scene path; the windows and rows extend or open these classes and reach the parts
 * by their keys. Row layouts are defined before the lists that use them as cells. Positions are
 * relative to the parent, and sizes are shared through constants where a row, its list and its
 * window must agree. Renaming a key therefore also changes the code that fills it.
 */
import { box, button, htmlLabel, image, label, layout, layoutClass, list, panel, sprite } from '../../../engine';
import {
  body,
  helpButton,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  paper,
  plaque,
  popupFrame,
  progressBar,
  secondButton,
  windowFrame,
} from '../../../ui/widgets/look';

/**
 * Two cards fit side by side in sp_cars: 2 × 376 leaves 24 of its 776 for the gap.
 */
const CARD = { width: 376, height: 420 } as const;
/**
 * The left arrow ends here, at 22 + 40, and the cards end at 62 + 776 = 838, where the right arrow
 * begins.
 */
export const CARDS_LEFT = 62;

/** A cart of a level: what it holds and what it brings. */
const car = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoCarLv.scene', CARD.width, CARD.height, {
  _ground: innerPanel(CARD),
  lb_name: name('', { y: 18, width: CARD.width, align: 'center', fontSize: 31 }),
  sp_car: sprite({ x: CARD.width / 2, y: 160 }),
  img_car: image('', { x: 80, y: 58, width: 216, height: 187 }),
  lb_num: body('', { y: 244, width: CARD.width, align: 'center', fontSize: 26 }),
  sp_goods: sprite({ x: CARD.width / 2, y: 344 }),
});
/**
 * The path must stay the same as in the layout above, here and in the pairs below.
 */
export class CarCardUI extends layoutClass<typeof car>('uilayer/banghuiyunbiao/BangHuiYunBiaoCarLv.scene') {}

/**
 * The time text is wider than the city and starts at -40, so that its middle, -40 + 125 = 85, is
 * also the middle of the 170 wide scene.
 */
const city = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoCity.scene', 170, 170, {
  btn_go: button('res/jianghu/city/town_1.png', { x: 19, y: 31, width: 132, height: 99 }),
  lb_name: name('', { y: 128, width: 170, align: 'center', fontSize: 26 }),
  img_go: image('res/wendingjh/icon_flag.png', { x: 118, y: 2, width: 44, height: 78 }),
  lb_time: label('', { x: -40, y: 160, width: 250, align: 'center', fontSize: 26, color: '#964a14' }),
});
export class RouteCityUI extends layoutClass<typeof city>('uilayer/banghuiyunbiao/BangHuiYunBiaoCity.scene') {}

const LAND = 'res/scene/highway_900x388.jpg';
/**
 * As wide as sp_road, so one picture fills the view and the second waits beside it.
 */
const GROUND = { width: 900, height: 388 } as const;

/** The country under the route, pale as on an old map. */
const MAP = 'res/worldmap/escort_thumb.jpg';
/**
 * The square picture is taller than its panel of 484. Moved up by 160, it shows the strip from 160
 * to 644.
 */
const MAP_PLACE = { y: -160, width: 804, height: 804, alpha: 0.6 } as const;

/**
 * sp_lv and sp_yb lie over the same part of the paper, and btn_def and btn_award on the same spot,
 * so the window has to show one of each pair at a time. In sp_road two pictures of 900 stand end
 * to end. The second is mirrored by scaleX -1, which makes it grow to the left, and its x of 900
 * brings it back into place.
 */
const ui = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoInfo.scene', 900, 1600, {
  root: windowFrame(
    '帮会运镖',
    {
      btn_sm: helpButton({ x: 820, y: 24 }),
      lb_time: name('', { y: 548, width: 900, align: 'center', fontSize: 30, color: '#964a14' }),
      sp_lv: sprite(
        {},
        {
          sp_cars: sprite({ x: CARDS_LEFT, y: 630, width: 776, height: CARD.height, mouseEnabled: true }),
          btn_lv_left: name('‹', { x: 22, y: 780, width: 40, align: 'center', fontSize: 64, mouseEnabled: true }),
          btn_lv_right: name('›', { x: 838, y: 780, width: 40, align: 'center', fontSize: 64, mouseEnabled: true }),
          lb_lv_up: hint('', { y: 1074, width: 900, align: 'center', fontSize: 26 }),
          sp_exp: progressBar({ x: 180, y: 1150, width: 540, height: 34 }, 'yellow'),
          lb_lv_max: name('已是最大的车', { y: 1240, width: 900, align: 'center', fontSize: 32 }),
          lb_xh: htmlLabel('', { y: 1220, width: 900, align: 'center', fontSize: 28 }),
        },
      ),
      sp_yb: sprite(
        {},
        {
          _route: innerPanel({ x: 40, y: 610, width: 820, height: 500 }),
          _map: panel({ x: 48, y: 618, width: 804, height: 484 }, { _land: image(MAP, MAP_PLACE) }),
          img_city: sprite({ x: 40, y: 610 }),
          lb_state: body('', { y: 1136, width: 900, align: 'center', fontSize: 26 }),
          sp_goods: progressBar({ x: 180, y: 1186, width: 540, height: 34 }, 'jade'),
          btn_def: secondButton('护镖', { x: 310, y: 1260 }),
          btn_award: secondButton('奖励', { x: 310, y: 1260 }),
        },
      ),
      sp_road: panel(
        { x: 0, y: 112, width: 900, height: 388 },
        {
          img_map_0: sprite({}, { _land: image(LAND, GROUND) }),
          // Turned round, so that its edges go on where those of the other end.
          img_map_1: sprite({ x: 900 }, { _land: image(LAND, { x: 900, ...GROUND, scaleX: -1 }) }),
          sp_yb_car: sprite({ x: 450, y: 340 }),
        },
      ),
      btn_ok: mainButton('', { x: 310, y: 1420 }),
    },
    { paperY: 500, paperHeight: 880, place: 'highway', placeHeight: 412 },
  ),
});
export class EscortUI extends layoutClass<typeof ui>('uilayer/banghuiyunbiao/BangHuiYunBiaoInfo.scene') {}

/**
 * Shared by the reward and robbery rows and by the width of their lists. Their grounds are 162
 * high, which leaves a gap of 8 between rows.
 */
const ROW = { width: 760, height: 170 } as const;

/**
 * Goods start at 270. Three cells of 104 with gaps of 14 end at 610, before the mark at 630; a
 * fourth would run under it.
 */
const award = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoAwardItem.scene', ROW.width, ROW.height, {
  _ground: listRow({ ...ROW, height: 162 }),
  lb_exp: body('', { x: 26, width: 250, height: 162, valign: 'middle', fontSize: 26 }),
  sp_goods: sprite({ x: 270, y: 24 }),
  img_status: name('就是它', { x: 630, width: 110, height: 162, valign: 'middle', fontSize: 26, color: '#b33b2b' }),
});
/**
 * Base class of the reward rows, which fill these parts in refreshData.
 */
export class EscortAwardRowUI extends layoutClass<typeof award>(
  'uilayer/banghuiyunbiao/BangHuiYunBiaoAwardItem.scene',
) {}

/**
 * The size of both list windows, for rewards and for robberies. At 840 it leaves 40 on each side
 * of a row of 760.
 */
const LIST = { width: 840, height: 740 } as const;
/**
 * The list ends at 170 + 520 = 690, inside the 740 of the window. Three rows of 170 take 510 of
 * its height, and more have to be scrolled to.
 */
const awards = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoAward.scene', LIST.width, LIST.height, {
  root: popupFrame('到站的奖励', LIST, {
    lb_num: name('', { y: 110, width: LIST.width, align: 'center', fontSize: 28 }),
    list_item: list({ x: 40, y: 170, width: ROW.width, height: 520, cell: award }),
  }),
});
export class EscortAwardUI extends layoutClass<typeof awards>('uilayer/banghuiyunbiao/BangHuiYunBiaoAward.scene') {}

/**
 * The head and the figure of an empty place share one spot, so Post shows img_no only while no
 * guard is there. The ground is 8 smaller than the cell each way, which separates neighbours.
 */
const post = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoDefItem.scene', 250, 290, {
  _ground: innerPanel({ width: 242, height: 282 }),
  sp_head: sprite({ x: 66, y: 22 }),
  // Whoever will stand there.
  img_no: sprite(
    { x: 66, y: 14 },
    {
      _dark: plaque({ width: 110, height: 172 }),
      img_nobody: image('', { x: 19, y: 4, width: 72, height: 164 }),
    },
  ),
  img_status: name('已败', { x: 66, y: 62, width: 112, align: 'center', fontSize: 34, color: '#b33b2b' }),
  sp_stars: sprite({ x: 56, y: 126 }),
  lb_name: name('', { x: 6, y: 150, width: 230, align: 'center', fontSize: 26, overflow: 'shrink' }),
  btn_ok: secondButton('', { x: 37, y: 196, small: true }),
});
export class PostUI extends layoutClass<typeof post>('uilayer/banghuiyunbiao/BangHuiYunBiaoDefItem.scene') {}

/**
 * Three cells of 250 take 750 of the list's 752, so a wider cell would no longer fit three to a
 * line. Four lines of 290 take 1160 of its 1180.
 */
const posts = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoDef.scene', 840, 1340, {
  root: popupFrame(
    '护镖的位置',
    { width: 840, height: 1340 },
    {
      list_item: list({ x: 45, y: 116, width: 752, height: 1180, cell: post, repeatX: 3 }),
    },
  ),
});
export class PostsUI extends layoutClass<typeof posts>('uilayer/banghuiyunbiao/BangHuiYunBiaoDef.scene') {}

/**
 * The text of the goods has the same place and size as the bar and comes after it, so it lies on
 * top. The bar is 290 wide, while the row code fills at most 286; the two numbers have to change
 * together.
 */
const rob = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoAtkItem.scene', ROW.width, ROW.height, {
  _ground: listRow({ ...ROW, height: 162 }),
  img_car: image('', { x: 16, y: 22, width: 150, height: 112 }),
  lb_name: name('', { x: 184, y: 18, width: 250, fontSize: 28, overflow: 'shrink' }),
  lb_num: body('', { x: 184, y: 62, fontSize: 26 }),
  sp_exp: progressBar({ x: 184, y: 104, width: 290, height: 30 }, 'jade'),
  lb_exp: name('', { x: 184, y: 104, width: 290, height: 30, align: 'center', valign: 'middle', fontSize: 26 }),
  lb_time: label('', { x: 500, y: 22, width: 240, align: 'center', fontSize: 26 }),
  btn_ok: secondButton('', { x: 540, y: 66, small: true }),
});
export class RobRowUI extends layoutClass<typeof rob>('uilayer/banghuiyunbiao/BangHuiYunBiaoAtkItem.scene') {}

/**
 * The hint lies over the middle of the list. EscortRobs empties its text whenever there are carts.
 */
const robs = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoAtk.scene', LIST.width, LIST.height, {
  root: popupFrame('路过的镖车', LIST, {
    list_item: list({ x: 40, y: 116, width: ROW.width, height: 574, cell: rob }),
    lb_none: hint('', { y: 350, width: LIST.width, align: 'center', fontSize: 27 }),
  }),
});
export class RobsUI extends layoutClass<typeof robs>('uilayer/banghuiyunbiao/BangHuiYunBiaoAtk.scene') {}

/**
 * The frame of one side. Placed at 40 and 480, the two cover 40 to 420 and 480 to 860, and the
 * sign between them is centred at 450.
 */
const side = (x: number) => ({ x, y: 0, width: 380, height: 400 });
/**
 * A centred line over the full width of a side. The const assertion keeps align as the literal
 * 'center' instead of any string.
 */
const caption = (y: number, fontSize = 28) => ({ y, width: 380, align: 'center', fontSize }) as const;

/** The width of the bar that shows what a robbed cart still holds. */
export const GOODS_LEFT = 280;

/**
 * The defender's side holds parts for a guard and for a cart, and the bar at 250 and the name at
 * 262 would cover each other if both were visible. btn_mask comes last and spans the whole window,
 * so a press anywhere on it reaches the mask.
 */
const pk = layout('uilayer/banghuiyunbiao/BangHuiYunBiaoPk.scene', 900, 620, {
  root: box(
    { width: 900, height: 620 },
    {
      _paper: paper({ y: 60, width: 900, height: 470, fitAs: 'ground' }),
      box_atk: box(side(40), {
        sp_atk: sprite({ x: 130, y: 120 }),
        lb_atk_name: name('', caption(262)),
        lb_atk_army: hint('', caption(306, 24)),
        sp_atk_win: sprite({ x: 190, y: 386 }),
      }),
      box_def: box(side(480), {
        sp_def: sprite({ x: 130, y: 120 }),
        img_def_car: image('', { x: 90, y: 84, width: 200, height: 150 }),
        img_def_exp: progressBar({ x: 50, y: 250, width: GOODS_LEFT, height: 32 }, 'jade'),
        lb_def_exp: name('', { ...caption(250, 21), height: 32, valign: 'middle' }),
        lb_def_name: name('', caption(262)),
        lb_def_num: name('', { x: 294, y: 130, fontSize: 32, color: '#b33b2b' }),
        lb_def_army: hint('', caption(306, 24)),
        sp_def_win: sprite({ x: 190, y: 386 }),
      }),
      img_pk: name('拦', { x: 410, y: 220, width: 80, align: 'center', fontSize: 62, color: '#b33b2b' }),
      lb_close: name('', { y: 548, width: 900, align: 'center', on: 'night', fontSize: 27 }),
      btn_mask: box({ width: 900, height: 620, mouseEnabled: true }),
    },
  ),
});
/**
 * EscortPk moves box_atk, box_def and img_pk by their x and scale, and takes the x given here as
 * the end of the run.
 */
export class EscortPkUI extends layoutClass<typeof pk>('uilayer/banghuiyunbiao/BangHuiYunBiaoPk.scene') {}

/** A cart on the map, with whose it is. */
const marker = layout('uilayer/banghuiyunbiao/EscortMarker.scene', 150, 146, {
  img_car: image('', { x: 10, width: 130, height: 98, mouseEnabled: true }),
  _plate: plaque({ y: 100, width: 150, height: 36 }),
  lb_name: name('', {
    y: 100,
    width: 150,
    height: 36,
    align: 'center',
    valign: 'middle',
    on: 'night',
    fontSize: 26,
    overflow: 'shrink',
  }),
  img_own: image('res/wendingjh/icon_flag.png', { x: 112, y: -14, width: 40, height: 71 }),
});
/**
 * Of these parts only the cart picture has mouseEnabled set. The name shrinks to stay on its plate
 * of 150, and the flag stands 14 above the top edge.
 */
export class EscortMarkerUI extends layoutClass<typeof marker>('uilayer/banghuiyunbiao/EscortMarker.scene') {}
