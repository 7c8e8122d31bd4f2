/*
 * Lays out the event screen and its two popups, for one's own seat and for somebody else's. The
 * views read the nodes by name straight from this.ui, however deep they are nested, so a renamed
 * node must be renamed there too. The seats, the paging and the whole award popup come from
 * RoomSlot.ui.
 */
import { box, htmlLabel, image, label, layout, layoutClass } from '../../../engine';
import { body, hint, mainButton, name, plaque, popupFrame } from '../../../ui/widgets/look';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';
import { GAIN, gainPopup, roomBoard } from './RoomSlot.ui';

/**
 * Spread first, so that later properties win: lb_city narrows 800 to 380 and ends at 406, before
 * the second column at 430. Both columns keep to the right edge of 826, as 430 + 396 and 430 + 62
 * + 334 show.
 */
const LINE = { x: 26, width: 800, fontSize: 26, color: '#e9e7dd' } as const;
/** The second column, and the room of a word before its number. */
const [RIGHT, WORD] = [430, 62];

/**
 * The plaque ends at 122 + 166 = 288, which leaves 12 above the board at 300. The nodes from
 * roomBoard are the ones RoomBoard expects when it is handed this.ui.
 */
const ui = layout('uilayer/jianghu/event/JiangHuEvent.scene', 900, 1600, {
  // The ornaments leave room for so much; the event's own name takes its place.
  root: sceneFrame('江湖论道', 'res/room/whole_terrace.jpg', {
    _ground: plaque(
      { x: 24, y: 122, width: 852, height: 166 },
      {
        lb_num: htmlLabel('', { ...LINE, y: 14 }),
        lb_city: htmlLabel('', { ...LINE, y: 52, width: 380 }),
        lb_buff: htmlLabel('', { ...LINE, x: RIGHT, y: 52, width: 396 }),
        _left: hint('还剩', { on: 'night', x: LINE.x, y: 108, fontSize: 26 }),
        lb_time: htmlLabel('', { ...LINE, x: LINE.x + WORD, y: 108, width: 318, color: '#f0ddac' }),
        _tries: hint('抢位', { on: 'night', x: RIGHT, y: 108, fontSize: 26 }),
        lb_pk: htmlLabel('', { ...LINE, x: RIGHT + WORD, y: 108, width: 334 }),
      },
    ),
    ...roomBoard(300),
  }),
});
export class JiangHuEventUI extends layoutClass<typeof ui>('uilayer/jianghu/event/JiangHuEvent.scene') {}

const WIDTH = 720;

const award = layout('uilayer/jianghu/event/JiangHuEventAward.scene', GAIN.width, GAIN.height, {
  root: gainPopup('我的位子', '暂时还没有所得'),
});
export class JiangHuEventAwardUI extends layoutClass<typeof award>('uilayer/jianghu/event/JiangHuEventAward.scene') {}

/**
 * The figure is added at the origin of img_icon, whose x of 160 is the middle of the pedestal (60
 * + 200 / 2). The texts share a right edge at 690, and a long guild name shrinks to stay within
 * it.
 */
const up = layout('uilayer/jianghu/event/JiangHuEventUp.scene', WIDTH, 620, {
  root: popupFrame(
    '抢占位子',
    { height: 620 },
    {
      img_seat: image('res/room/pedestal_stone.png', { x: 60, y: 356, width: 200, height: 74 }),
      img_icon: box({ x: 160, y: 380 }),
      lb_name: name('', { x: 310, y: 140, width: 380, fontSize: 36 }),
      _army: body('帮会', { x: 310, y: 214, width: 90, fontSize: 26 }),
      lb_amry: label('', { x: 400, y: 214, width: 290, fontSize: 26, overflow: 'shrink' }),
      _power: body('战力', { x: 310, y: 264, width: 90, fontSize: 26 }),
      lb_zl: name('', { x: 400, y: 260, width: 290 }),
      lb_time: htmlLabel('', { x: 310, y: 320, width: 380, fontSize: 26, color: '#2b3538' }),
      btn_ok: mainButton('抢占', { x: 220, y: 480 }),
    },
  ),
});
export class JiangHuEventUpUI extends layoutClass<typeof up>('uilayer/jianghu/event/JiangHuEventUp.scene') {}
