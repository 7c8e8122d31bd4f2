/*
 * Lays out the recharge page and the product cell that its list repeats. The page has a VIP plaque
 * with a progress bar on top and a list in two columns below. RechargeView fills the plaque, and
 * RechargeItem fills the cells.
 */
import { box, hbox, image, layout, layoutClass, list, panel } from '../../../../engine';
import { activityPage } from '../../../../kits/activity/activityFrame.ui';
import { body, hint, listRow, name, plaque, secondButton } from '../../../../ui/widgets/look';

const YUANBAO = 'res/common/resicon/105.png';
const GOLD = '#f0ddac';
/**
 * Kept as a constant type, since a plain object would widen the value to string when it is spread
 * into other options.
 */
const night = { on: 'night' } as const;

/**
 * The whole cell is one target: box_click spans the ground, and btn_price takes no mouse input, so
 * it only shows the price. The cell is 4 higher than its ground, which adds to the space between
 * rows.
 */
const product = layout('uilayer/recharge/chongzhi/RechargeItem.scene', 396, 216, {
  _ground: listRow({ width: 396, height: 212 }),
  img_icon: image('', { x: 22, y: 20, width: 112, height: 112 }),
  lb_yuanbao: name('', { x: 152, y: 22, width: 228, fontSize: 38 }),
  _unit: hint('元宝', { x: 154, y: 72 }),
  box_give: hbox(
    { x: 152, y: 102, width: 228, height: 34, space: 8 },
    { _give: body('加赠', { fontSize: 26 }), lb_give: name('', { y: -4, fontSize: 27, color: '#964a14' }) },
  ),
  btn_price: secondButton('', { x: 172, y: 140, small: true, width: 204, height: 62, mouseEnabled: false }),
  img_first: image(
    'res/common/element/vq_plaque.png',
    { x: 14, y: 150, width: 148, height: 42, sliceGrid: '16,16,16,16' },
    {
      _first: name('首次双份', {
        ...night,
        width: 148,
        height: 40,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        color: GOLD,
      }),
    },
  ),
  box_click: box({ width: 396, height: 212, mouseEnabled: true }),
});
export class RechargeItemUI extends layoutClass<typeof product>('uilayer/recharge/chongzhi/RechargeItem.scene') {}

/**
 * Track, panel, fill and label share this frame so that they lie exactly on each other. A new
 * width must also go into BAR_WIDTH of RechargeView.
 */
const BAR = { x: 230, y: 44, width: 386, height: 26 };

/**
 * The view narrows pn_bar, while the fill inside keeps its full width and starts at 0 because its
 * place is relative to the panel. box_next and box_max share one spot, so only one may be visible.
 * The list is as wide as its two columns with their gap, 2 * 396 + 12 = 804, and its height of 896
 * holds four rows of 216 + 8.
 */
const ui = layout('uilayer/recharge/chongzhi/RechargeView.scene', 900, 1600, {
  img_bg: activityPage({
    _vip: plaque(
      { x: 24, y: 24, width: 820, height: 144 },
      {
        lb_vip: name('', { ...night, x: 36, y: 40, width: 180, fontSize: 48, color: GOLD }),
        _track: image('res/common/element/vq_progressbg.png', { ...BAR, sliceGrid: '8,12,8,12' }),
        pn_bar: panel(BAR, {
          _fill: image('res/common/element/vq_progress_yellow.png', { ...BAR, x: 0, y: 0, sliceGrid: '6,10,6,10' }),
        }),
        lb_bar: name('', {
          ...night,
          ...BAR,
          align: 'center',
          valign: 'middle',
          fontSize: 26,
          stroke: 5,
          strokeColor: '#1b2326',
        }),
        box_next: hbox(
          { x: 230, y: 84, width: 560, height: 40, space: 8 },
          {
            _more: body('再充', night),
            lb_more: name('', { ...night, y: -4, color: GOLD }),
            _yuanbao: image(YUANBAO, { y: -4, width: 40, height: 40 }),
            _next: body('可升贵宾', night),
            lb_next: name('', { ...night, y: -4, color: GOLD }),
          },
        ),
        box_max: box(
          { x: 230, y: 84, width: 560, height: 40 },
          {
            lb_max: name('', { ...night, color: GOLD }),
            _max: body('已是最高贵宾，掌柜亲自端茶', { ...night, x: 50 }),
          },
        ),
      },
    ),
  }),
  lst_items: list({
    x: 48,
    y: 444,
    width: 804,
    height: 896,
    cell: product,
    repeatX: 2,
    spaceX: 12,
    spaceY: 8,
    elastic: true,
  }),
});
export default ui;
export class RechargeViewUI extends layoutClass<typeof ui>('uilayer/recharge/chongzhi/RechargeView.scene') {}
