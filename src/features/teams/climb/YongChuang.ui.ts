/*
 * Lays out the tower's scene and the smaller window about a guard. Nested nodes are reached by the
 * view directly, as ui.lb_pass is, so a name should occur once in a layout. Nesting decides what
 * disappears together: hiding spt_hidebyani takes away the floor's sign, the guard and his plaque,
 * while hiding spr_allnpc leaves the floor's sign.
 */
import { box, htmlLabel, layout, layoutClass, panel, sprite } from '../../../engine';
import {
  body,
  hint,
  innerPanel,
  mainButton,
  name,
  namedSign,
  plaque,
  popupFrame,
  redDot,
  signButton,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

const SIGN = 92;
/**
 * A step of 142 leaves 50 between signs that are 92 wide. Index 2 starts at 49 + 2 * 142 = 333,
 * and index 5 ends at 759 + 92 = 851, still within the width of 900.
 */
const SIGNS = { first: 49, step: 142, y: 1290 };
const sign = (index: number, icon: string, caption: string) =>
  namedSign(`res/common/funcicon/${icon}.png`, caption, SIGN, { x: SIGNS.first + index * SIGNS.step, y: SIGNS.y });
/**
 * Takes the same index as the sign it belongs to. For index 5 it stands at x 759 + 92 - 22 = 829
 * and y 1284, over the sign's upper right corner.
 */
const dotAt = (index: number) => redDot(SIGN, { x: SIGNS.first + index * SIGNS.step + SIGN - 22, y: SIGNS.y - 6 });
const CENTRED = { on: 'night', align: 'center', overflow: 'shrink' } as const;

/**
 * The sprite spt_sp lies outside spt_hidebyani, so the flying role stays visible while the floor
 * is hidden. It shares its point, 450 and 973, with spr_npc and spr_eff; moving one alone would
 * part the flight from the guard's place.
 */
const ui = layout('uilayer/yongchuang/YongChuang.scene', 900, 1600, {
  root: sceneFrame('登塔寻灯', 'res/season/place_stair.jpg', {
    _time: plaque(
      { x: 250, y: 126, width: 400, height: 50 },
      { lb_time: body('', { ...CENTRED, width: 400, height: 50, valign: 'middle' }) },
    ),
    spt_sp: sprite({ x: 450, y: 973 }),
    spt_hidebyani: sprite(
      {},
      {
        _floor: plaque(
          { x: 40, y: 150, width: 64, height: 230 },
          { lb_pass: name('', { ...CENTRED, x: 14, width: 36, height: 230, valign: 'middle', upright: true }) },
        ),
        spr_allnpc: sprite(
          {},
          {
            spr_npc: sprite({ x: 450, y: 973 }),
            spr_eff: sprite({ x: 450, y: 973 }),
            box_click: box({ x: 290, y: 530, width: 320, height: 450, mouseEnabled: true }),
            _guard: plaque(
              { x: 270, y: 1000, width: 360, height: 92 },
              {
                lb_name: name('', { ...CENTRED, y: 8, width: 360 }),
                lb_power: body('', { ...CENTRED, y: 50, width: 360, color: '#f0ddac' }),
              },
            ),
            btn_info: signButton('res/common/element/vq_questionicon_02.png', {
              x: 644,
              y: 1016,
              width: 60,
              height: 60,
            }),
          },
        ),
      },
    ),
    spr_maxpa: plaque(
      { x: 200, y: 640, width: 500, height: 150 },
      {
        _top: name('楼顶到了', { ...CENTRED, y: 26, width: 500, fontSize: 38 }),
        _rest: body('再往上只有云。歇一歇，下周楼梯重新扫过。', { ...CENTRED, y: 90, x: 20, width: 460 }),
      },
    ),
    _low: low({
      spr_targ: plaque(
        { x: 40, y: 1126, width: 820, height: 128 },
        {
          lb_mubiao: htmlLabel('', {
            x: 30,
            width: 340,
            height: 128,
            valign: 'middle',
            fontSize: 27,
            color: '#e9e7dd',
          }),
          spr_mubiao: sprite({ x: 610, y: 64 }),
          btn_rwtarget: box({ width: 820, height: 128, mouseEnabled: true }),
          red_target: redDot(820),
        },
      ),
      btn_cp: sign(0, 'denglong', '旧物'),
      btn_bz: sign(1, 'buzhen', '布阵'),
      btn_mb: sign(2, 'jiangli', '目标'),
      btn_ph: sign(3, 'paihang', '排行'),
      btn_sd: sign(4, 'shop', '换物'),
      btn_privilege: sign(5, 'tequan', '特权'),
      red_priv: dotAt(5),
      btn_fight: mainButton('登楼', { x: 310, y: 1454 }),
      lb_count: htmlLabel('', {
        x: 20,
        y: 1546,
        width: 860,
        align: 'center',
        fontSize: 26,
        color: '#1b2326',
        strokeColor: '#f4f1e6',
        stroke: 4,
      }),
    }),
  }),
});
export default ui;
export class YongChuangUI extends layoutClass<typeof ui>('uilayer/yongchuang/YongChuang.scene') {}

/**
 * Common to both strips, which sit centred on their panels: 136 of 172 leaves 18 above and below,
 * hence y 224 + 18 = 242 and 458 + 18 = 476. A panel that is moved needs its strip moved along.
 */
const STRIP = { x: 52, width: 616, height: 136, horizontal: true, elastic: true } as const;
/**
 * A long name shrinks to 330, so it ends at 386, before the caption at 400.
 */
const guard = layout('uilayer/yongchuang/YongChgTZ.scene', 720, 700, {
  root: popupFrame(
    '守层人',
    { height: 700 },
    {
      lb_name: name('', { x: 56, y: 122, width: 330, fontSize: 34, overflow: 'shrink' }),
      _power: hint('推荐战力', { x: 400, y: 134 }),
      font_zl: name('', { x: 500, y: 126, width: 164, align: 'right', color: '#964a14' }),
      _units: hint('对手阵容', { x: 56, y: 190 }),
      _unitPanel: innerPanel({ x: 36, y: 224, width: 648, height: 172 }),
      pn_unit: panel({ ...STRIP, y: 242 }, { spr_npc: sprite() }),
      _rewards: hint('得胜可得', { x: 56, y: 424 }),
      _rewardPanel: innerPanel({ x: 36, y: 458, width: 648, height: 172 }),
      pn_items: panel({ ...STRIP, y: 476 }, { spr_items: sprite() }),
    },
  ),
});
export class YongChgTZUI extends layoutClass<typeof guard>('uilayer/yongchuang/YongChgTZ.scene') {}
