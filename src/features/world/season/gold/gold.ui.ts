/*
 * Lays out three gold views: the mine with its board of sites, the popup of one site, and the tip
 * that tells of the day's mines. Each layout is followed by a class typed from it, so a node's
 * name here is the name by which the view's code reaches it. Renaming a node therefore breaks its
 * users at compile time.
 */
import { htmlLabel, layout, layoutClass, sprite } from '../../../../engine';
import { mainButton, name, plaque, popupFrame } from '../../../../ui/widgets/look';
import { sceneFrame } from '../../../../ui/widgets/sceneFrame.ui';
import { GAIN, gainPopup, roomBoard } from '../../rooms/RoomSlot.ui';

/**
 * Two rows fit the plaque of 136: the first covers y 18 to 62, the second, with y replaced by 74,
 * ends at 118. That leaves 18 above and below.
 */
const LINE = { y: 18, height: 44, valign: 'middle', fontSize: 26, color: '#e9e7dd' } as const;
/**
 * As wide as the tip itself, so centred text sits in its middle without an x.
 */
const CENTRE = { width: 720, align: 'center' } as const;
const INK = '#2b3538';

const pages = layout('uilayer/jianghuplus/gold/JiangHuPlusGold.scene', 900, 1600, {
  // The ornaments leave room for so much; the mine's own name takes its place.
  root: sceneFrame('金砂湾', 'res/season/place_mine.jpg', {
    _ground: plaque(
      { x: 24, y: 126, width: 852, height: 136 },
      {
        lb_city: htmlLabel('', { ...LINE, x: 26, width: 390 }),
        lb_lv: name('', { ...LINE, on: 'night', x: 430, width: 396, align: 'right' }),
        lb_num: htmlLabel('', { ...LINE, x: 26, y: 74, width: 390 }),
        lb_time: htmlLabel('', { ...LINE, x: 430, y: 74, width: 396, align: 'right' }),
      },
    ),
    ...roomBoard(290),
  }),
});
export class JiangHuPlusGoldUI extends layoutClass<typeof pages>('uilayer/jianghuplus/gold/JiangHuPlusGold.scene') {}

const award = layout('uilayer/jianghuplus/gold/JiangHuPlusGoldAward.scene', GAIN.width, GAIN.height, {
  root: gainPopup('我的坑位', '还没有挖到金子，再等等'),
});
export class JiangHuPlusGoldAwardUI extends layoutClass<typeof award>(
  'uilayer/jianghuplus/gold/JiangHuPlusGoldAward.scene',
) {}

const tip = layout('uilayer/jianghuplus/gold/JiangHuPlusGoldTip.scene', 720, 560, {
  root: popupFrame(
    '金矿',
    { height: 560 },
    {
      sp_good: sprite({ x: 360, y: 200 }),
      lb_tip: htmlLabel('', { x: 50, y: 296, width: 620, align: 'center', fontSize: 29, leading: 12, color: INK }),
      lb_time: htmlLabel('', { ...CENTRE, y: 376, fontSize: 26, color: INK }),
      btn_ok: mainButton('前往', { x: 220, y: 430 }),
    },
  ),
});
export class JiangHuPlusGoldTipUI extends layoutClass<typeof tip>(
  'uilayer/jianghuplus/gold/JiangHuPlusGoldTip.scene',
) {}
