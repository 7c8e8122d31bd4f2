/*
 * Describes the scene, a city, a ranking line, the controls over the map and two popups as node
 * trees, and makes a class from each for the views to extend. Views find nodes by their keys, so
 * names such as lst_rank or lbl_cd must match on both sides. Keys with a leading underscore hold
 * frames, groups and fixed texts. The controls hang in four groups, one for each corner, and are
 * placed from that corner.
 */
import { image, label, layout, layoutClass, list, sprite } from '../../../../engine';
import {
  backButton,
  body,
  helpButton,
  hint,
  name,
  namedSign,
  plaque,
  popupFrame,
  tabButton,
} from '../../../../ui/widgets/look';

/**
 * Builds the script entry that ties a group to a corner. Children of a right or bottom group need
 * negative positions to lie on the screen: _ranks at x -324 with a width of 312 ends 12 before the
 * right edge.
 */
const anchor = (anchorSide: string) => ({ 'script/plugins/PlugAnchor': { anchorSide, openAdaptTop: 'true' } });

const scene = layout('scene/WulinfzScene.scene', 900, 1600, { sp_map: sprite({ mouseEnabled: true }) });
export class WulinfzSceneUI extends layoutClass<typeof scene>('scene/WulinfzScene.scene') {}

/** The city itself stands at 125, 105. */
const city = layout('uilayer/wulinfenzheng/WulinfzCity.scene', 250, 190, {
  img_city: image('', { x: 25, y: -8, width: 200, height: 150 }),
  _name: plaque(
    { x: 50, y: 116, width: 150, height: 42 },
    {
      lb_name: name('', {
        width: 150,
        height: 42,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        overflow: 'shrink',
      }),
    },
  ),
  img_army: image('', { x: 2, y: 64, width: 60, height: 90 }),
  lbl_cd: label('', {
    y: 162,
    width: 250,
    align: 'center',
    fontSize: 26,
    color: '#fbf6ea',
    stroke: 5,
    strokeColor: '#1f323b',
  }),
});
/**
 * The plaque with the name ends at 116 + 42 = 158 and the countdown starts at 162, so a taller
 * plaque would run into it.
 */
export class WulinfzCityUI extends layoutClass<typeof city>('uilayer/wulinfenzheng/WulinfzCity.scene') {}

/** A line of the short ranking. */
const rank = layout('uilayer/wulinfenzheng/WulinfzJifenUnit.scene', 300, 38, {
  lb_rank: name('', { x: 10, y: 4, width: 30, fontSize: 26, color: '#f0ddac' }),
  lb_name: name('', { x: 44, y: 4, width: 160, on: 'night', fontSize: 26, overflow: 'shrink' }),
  lb_score: body('', { x: 204, y: 5, width: 86, align: 'right', on: 'night', fontSize: 26 }),
});
/**
 * Three lines of 38 with two gaps of 8 take 130, which fits the 144 of lst_rank. A fourth would
 * need 176, so showing more leaders means enlarging the list and its plaque.
 */
export class WulinfzJifenUnitUI extends layoutClass<typeof rank>('uilayer/wulinfenzheng/WulinfzJifenUnit.scene') {}

const SIGN = 84;
/**
 * Signs of the bottom bar share size and height and differ in x, which counts back from the right
 * edge. They stand 100 or 110 apart, so a fifth one needs a wider bar or closer steps.
 */
const sign = (picture: string, text: string, x: number) =>
  namedSign(`res/common/funcicon/${picture}.png`, text, SIGN, { x, y: -136 });

/**
 * The corner groups let the mouse through, so presses beside their controls still reach the map
 * below. btn_more is a text and img_thumb a picture, which is why these two have the mouse
 * switched on. The thumbnail lies 10 inside its plaque on all sides: 397 by 250 within 417 by 270.
 */
const ui = layout('uilayer/wulinfenzheng/WulinfzMapUI.scene', 900, 1600, {
  _topLeft: sprite(
    { mouseThrough: true, scripts: anchor('TopLeft') },
    {
      btn_back: backButton({ x: 16, y: 18 }),
      _own: plaque(
        { x: 112, y: 16, width: 330, height: 92 },
        {
          img_flag: image('', { x: 12, y: 10, width: 48, height: 72 }),
          lbl_myshili: name('', { x: 72, y: 10, width: 240, fontSize: 30 }),
          lb_time: body('', { x: 72, y: 52, width: 240, on: 'night', fontSize: 26 }),
        },
      ),
      btn_sm: helpButton({ x: 456, y: 30 }),
    },
  ),
  _topRight: sprite(
    { mouseThrough: true, scripts: anchor('TopRight') },
    {
      _ranks: plaque(
        { x: -324, y: 16, width: 312, height: 224 },
        {
          btn_player: tabButton('侠客', { x: 8, y: 8, width: 100, height: 50, labelSize: 26 }),
          btn_country: tabButton('门派', { x: 112, y: 8, width: 100, height: 50, labelSize: 26 }),
          btn_more: hint('全部 ›', { x: 222, y: 20, width: 80, align: 'center', on: 'night', mouseEnabled: true }),
          lst_rank: list({ x: 6, y: 70, width: 300, height: 144, cell: rank, spaceY: 8 }),
        },
      ),
    },
  ),
  _bottomLeft: sprite(
    { mouseThrough: true, scripts: anchor('BottomLeft') },
    {
      _thumb: plaque({ x: 8, y: -284, width: 417, height: 270 }),
      img_thumb: image('res/wulinfenzheng/minmap.png', { x: 18, y: -274, width: 397, height: 250, mouseEnabled: true }),
      btn_map: namedSign('res/common/funcicon/ditu.png', '', 70, { x: 362, y: -316 }),
    },
  ),
  _bottomRight: sprite(
    { mouseThrough: true, scripts: anchor('BottomRight') },
    {
      _bar: plaque({ x: -444, y: -192, width: 432, height: 178 }),
      lbl_status: body('', { x: -436, y: -182, width: 416, align: 'center', on: 'night', fontSize: 26 }),
      img_team: sign('xiake', '我的队伍', -424),
      img_mydef: sign('fangshou', '守城', -314),
      img_score: sign('paihang', '排行', -214),
      img_chat: sign('liaotian', '聊天', -114),
    },
  ),
});
export class WulinfzMapViewUI extends layoutClass<typeof ui>('uilayer/wulinfenzheng/WulinfzMapUI.scene') {}

/**
 * The same picture as in the corner of the map at about twice the size, 795 by 500 against 397 by
 * 250. Keep the proportions when resizing, or the picture is stretched.
 */
const minMap = layout('uilayer/wulinfenzheng/WulinfzMinMap.scene', 855, 652, {
  root: popupFrame(
    '武林',
    { width: 855, height: 652 },
    {
      img_thumb: image('res/wulinfenzheng/minmap.png', { x: 30, y: 100, width: 795, height: 500, mouseEnabled: true }),
    },
  ),
});
export class WulinfzMinMapUI extends layoutClass<typeof minMap>('uilayer/wulinfenzheng/WulinfzMinMap.scene') {}

const info = layout('uilayer/wulinfenzheng/WulinfzCityInfo.scene', 720, 700, {
  root: popupFrame(
    '城池',
    { height: 700 },
    {
      img_city: image('', { x: 220, y: 100, width: 280, height: 210 }),
      lb_sight: body('', { x: 60, y: 322, width: 600, align: 'center', wordWrap: true }),
      _army: hint('归属', { x: 90, y: 400, fontSize: 26 }),
      lb_army: name('', { x: 260, y: 396, width: 380 }),
      _lv: hint('守军', { x: 90, y: 456, fontSize: 26 }),
      lb_num: name('', { x: 260, y: 452, width: 380 }),
      _group: hint('门派进账', { x: 90, y: 512, fontSize: 26 }),
      lb_sljifen: name('', { x: 260, y: 508, width: 380 }),
      _player: hint('个人进账', { x: 90, y: 568, fontSize: 26 }),
      lbl_grjifen: name('', { x: 260, y: 564, width: 380 }),
    },
  ),
});
export class WulinfzCityInfoUI extends layoutClass<typeof info>('uilayer/wulinfenzheng/WulinfzCityInfo.scene') {}
