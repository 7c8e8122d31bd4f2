/*
 * Lays out the tower screen, 900 by 1600, and the rows of its notice. The title, the award box,
 * the bag and the buttons form the main part, while the tower, the tap cover and the notice stand
 * in the part named under. WanansiSys switches box_tower, box_click and box_notice as it goes from
 * waiting to resting or climbing. The two end pieces use the layout of a floor and are typed as
 * WanansiCengItem, so its methods can be called on them.
 */
import { box, image, inner, layout, layoutClass, sprite } from '../../../../engine';
import { spare } from '../../../../framework/places/spare.ui';
import { body, hint, name, namedSign, plaque, redDot } from '../../../../ui/widgets/look';
import { sceneFrame } from '../../../../ui/widgets/sceneFrame.ui';
import type { WanansiCengItem } from './WanansiCengItem';
import floor from './WanansiCengItem.ui';

/**
 * Fits the plates of 180 that use it. A key written after the spread wins, as with the width of 84
 * on the sign for a full bag.
 */
const centred = { width: 180, align: 'center', on: 'night' } as const;

/**
 * One risen award, read from left to right: icon, old amount, arrow, new amount. The icon is
 * centred in the height, 9 + 48 + 9 = 66.
 */
const rise = layout('uilayer/wanansi/WanansiRise.scene', 560, 66, {
  _ground: plaque({ width: 560, height: 66 }),
  img_icon: image('', { x: 24, y: 9, width: 48, height: 48 }),
  lb_old: body('', { on: 'night', x: 88, width: 180, height: 66, valign: 'middle' }),
  _to: image('res/common/element/vq_jiantou.png', { x: 276, y: 18, width: 30, height: 30 }),
  lb_new: name('', { on: 'night', x: 326, width: 214, height: 66, valign: 'middle', color: '#8fd29b' }),
});
/**
 * spr_ground starts at 1600, so places in the tower above it have a negative y. box_notice is
 * moved up by 260, so a row that comes to rest at 690 inside it stands at 430.
 */
const ui = layout('uilayer/wanansi/WanansiSys.scene', 900, 1600, {
  // The title is a picture; the blanks keep its room between the ornaments.
  root: sceneFrame(
    '　　　',
    'res/map/tiaozhan_ta.jpg',
    {
      img_title: image('res/wanansi/title_qbt.png', { x: 450, y: 54, height: 64, anchorX: 0.5, anchorY: 0.5 }),
      box_award: plaque(
        { x: 696, y: 136, width: 180, height: 196, mouseEnabled: true },
        {
          spr_award: sprite({ x: 35, y: 20 }),
          lb_award: hint('', { ...centred, y: 142, height: 40, valign: 'middle', color: '#f0ddac' }),
          img_redAward: redDot(180),
        },
      ),
      // Keeps to the lower edge.
      spr_lower: sprite(spare({ sinks: 1 }), {
        img_guajiBg: plaque(
          { x: 24, y: 1384, width: 180, height: 190, mouseEnabled: true },
          {
            img_bag: image('', { x: 25, y: 12, width: 130, height: 130 }),
            _caption: hint('登塔所得', { ...centred, y: 148 }),
            img_full: plaque(
              { x: 104, y: -18, width: 84, height: 42 },
              { _full: name('已满', { ...centred, width: 84, height: 42, valign: 'middle', fontSize: 26 }) },
            ),
          },
        ),
        btn_rank: namedSign('res/common/funcicon/paihang.png', '登塔榜', 100, { x: 624, y: 1424 }),
        btn_speed: namedSign('res/common/funcicon/shijian.png', '加速', 100, { x: 764, y: 1424 }),
      }),
    },
    {
      help: false,
      under: {
        // The tower stands above the lower edge.
        spr_ground: sprite(
          { y: 1600, ...spare({ sinks: 1 }) },
          {
            box_tower: box(
              { width: 900 },
              {
                topPiece: inner<WanansiCengItem>(floor, { zOrder: 10010 }),
                basePiece: inner<WanansiCengItem>(floor),
              },
            ),
          },
        ),
        box_click: box({ width: 900, height: 1600, mouseEnabled: true }),
        // Words that fly up in the middle of the screen come with it.
        box_notice: box(
          { x: 170, y: -260, width: 560, height: 1600, visible: false, mouseThrough: true },
          { row0: inner(rise), row1: inner(rise) },
        ),
      },
    },
  ),
});
export default ui;
export class WanansiSysUI extends layoutClass<typeof ui>('uilayer/wanansi/WanansiSys.scene') {}
