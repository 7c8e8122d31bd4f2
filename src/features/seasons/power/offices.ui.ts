/*
 * Lays out four windows about the offices of a power, and the seat that shows one office: the hub
 * with the leader, the list of privileges, the search for somebody to appoint, and the vote on the
 * leader. Each layout is plain data with fixed coordinates, and the class exported after it gives
 * window code something typed to build on. Names, heads and office pictures start empty and are
 * filled from outside.
 */
import { box, htmlLabel, image, label, layout, layoutClass, sprite } from '../../../engine';
import { privilegeList } from '../../../kits/people/offices.ui';
import { personList } from '../../../kits/people/PersonList.ui';
import {
  body,
  inputField,
  mainButton,
  name,
  plaque,
  popupFrame,
  quietButton,
  secondButton,
  tabBar,
  title,
} from '../../../ui/widgets/look';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * The ground starts at y 56 and takes the remaining 180 of the height, so the head stands out
 * above it. Both marks are centred by hand: (270 - 64) / 2 = 103 and (270 - 56) / 2 = 107, so a
 * new width needs new values for them.
 */
const SEAT = { width: 270, height: 236 } as const;
const CENTRED = { align: 'center', valign: 'middle' } as const;
const WAITING = 'res/common/element/vq_add_01.png';
const LOCK = 'res/common/element/vq_lock.png';

/** An office with its holder's head. */
const seat = layout('uilayer/saiji2/guanzhi/SaijiGuanzhiItem2.scene', SEAT.width, SEAT.height, {
  btn_ok: box(
    { ...SEAT, mouseEnabled: true },
    {
      _ground: plaque({ y: 56, width: SEAT.width, height: SEAT.height - 56 }),
      sp_head: sprite({ x: 75 }),
      img_add: image(WAITING, { x: 103, y: 40, width: 64, height: 64, visible: false }),
      img_lock: image(LOCK, { x: 107, y: 44, width: 56, height: 56, visible: false }),
      img_office: image('', { x: 16, y: 130, width: 44, height: 44 }),
      lb_office: name('', { on: 'night', y: 132, width: SEAT.width, align: 'center', fontSize: 30 }),
      lb_name: body('', { on: 'night', x: 8, y: 184, width: SEAT.width - 16, align: 'center', overflow: 'shrink' }),
    },
  ),
});
export class SaijiGuanzhiItem2UI extends layoutClass<typeof seat>('uilayer/saiji2/guanzhi/SaijiGuanzhiItem2.scene') {}

/**
 * The leader has fixed fields here, while seats go into `box_seats`, which starts at 776, just
 * under the leader's plaque (612 + 150 = 762). That box reaches over the area of the two buttons
 * at 1506; `mouseThrough` keeps its empty parts from catching clicks.
 */
const hub = layout('uilayer/saiji2/guanzhi/SaijiGuanzhiSys2.scene', 900, 1600, {
  root: sceneFrame(
    '官职',
    'res/season/place_seats.jpg',
    {
      _leader: plaque({ x: 290, y: 612, width: 320, height: 150 }),
      sp_leader: sprite({ x: 375, y: 470 }),
      img_leader: image('', { x: 306, y: 630, width: 52, height: 52 }),
      lb_leader: title('', { on: 'night', x: 290, y: 630, width: 320, align: 'center', fontSize: 34 }),
      lb_leader_name: body('', { on: 'night', x: 300, y: 696, width: 300, align: 'center', fontSize: 28 }),
      box_seats: box({ width: 900, height: 900, y: 776, mouseThrough: true }),
      btn_tequan: secondButton('特权一览', { x: 150, y: 1506 }),
      btn_tanhe: quietButton('弹劾', { x: 470, y: 1506 }),
    },
    { help: false },
  ),
});
export class SaijiGuanzhiSys2UI extends layoutClass<typeof hub>('uilayer/saiji2/guanzhi/SaijiGuanzhiSys2.scene') {}

const privileges = layout('uilayer/saiji2/guanzhi/SaijiGuanzhiTequan2.scene', 720, 1210, {
  root: popupFrame(
    '特权一览',
    { height: 1210 },
    {
      tab_levels: tabBar('', { x: 40, y: 120, width: 640 }),
      img_own: image('res/common/funcicon/banghui.png', { y: 96, width: 48, height: 48 }),
      list_item: privilegeList(210),
    },
  ),
});
export class SaijiGuanzhiTequan2UI extends layoutClass<typeof privileges>(
  'uilayer/saiji2/guanzhi/SaijiGuanzhiTequan2.scene',
) {}

/**
 * The list of people starts at 200 and is 1060 high, which leaves 40 of the 1300 free at the foot;
 * a new height here needs a new list height too.
 */
const PEOPLE = { width: 829, height: 1300 } as const;

const people = layout('uilayer/saiji2/guanzhi/SaijiGuanzhiCefeng2.scene', PEOPLE.width, PEOPLE.height, {
  root: popupFrame('任命', PEOPLE, {
    _field: inputField('请输入玩家名字', { x: 34, y: 110, width: 560, height: 66 }),
    btn_find: secondButton('查找', { small: true, x: 627, y: 110 }),
    ...personList({ x: 34, y: 200, height: 1060 }, '人人都有差事了'),
  }),
});
export class SaijiGuanzhiCefeng2UI extends layoutClass<typeof people>(
  'uilayer/saiji2/guanzhi/SaijiGuanzhiCefeng2.scene',
) {}

const VOTE = { width: 800, height: 900 } as const;
/**
 * Two columns of 330 at x 45 and 425 leave 45 at either edge of the 800 and 50 between them.
 */
const SIDE = 330;

/** One of the two who stand for the vote; `x` is the left edge. */
/* @__NO_SIDE_EFFECTS__ */
function candidate(x: number, role: string) {
  const line = { width: SIDE, align: 'center' } as const;
  return {
    _role: body(role, { ...line, on: 'night', x, y: 128, fontSize: 28, stroke: 5, strokeColor: '#1f323b' }),
    _name: plaque({ x, y: 334, width: SIDE, height: 106 }),
  };
}

/**
 * `candidate` returns the same keys for both sides, so spreading it twice would let the second
 * replace the first. The right side therefore sits in a box of its own at the origin, where x 425
 * means the same as in the window. `img_share` starts with no width; inside the track, with 2 kept
 * free at each end, it has room for 676.
 */
const vote = layout('uilayer/saiji2/guanzhi/SaijiGuanzhiTanhe2.scene', VOTE.width, VOTE.height, {
  root: popupFrame('弹劾', VOTE, {
    _room: image('res/room/oath_760x390.jpg', { x: 20, y: 88, width: 760, height: 390 }),
    ...candidate(45, '挑战者'),
    _chief: box({ width: VOTE.width, height: 480 }, candidate(425, '当家')),
    sp_left: sprite({ x: 135, y: 176 }),
    sp_right: sprite({ x: 515, y: 176 }),
    lb_left_office: body('', { on: 'night', x: 45, y: 344, width: SIDE, align: 'center' }),
    lb_left: name('', { on: 'night', x: 45, y: 384, width: SIDE, align: 'center' }),
    lb_right_office: body('', { on: 'night', x: 425, y: 344, width: SIDE, align: 'center' }),
    lb_right: name('', { on: 'night', x: 425, y: 384, width: SIDE, align: 'center' }),
    lb_agree: title('', { x: 45, y: 510, width: SIDE, align: 'center', fontSize: 46 }),
    lb_disagree: title('', { x: 425, y: 510, width: SIDE, align: 'center', fontSize: 46 }),
    _track: image('res/common/element/vq_progressbg.png', {
      x: 60,
      y: 590,
      width: 680,
      height: 20,
      sliceGrid: '8,12,8,12',
    }),
    img_share: image('res/common/element/vq_progress_jade.png', {
      x: 62,
      y: 592,
      width: 0,
      height: 16,
      sliceGrid: '6,10,6,10',
    }),
    lb_time: htmlLabel('', { y: 630, width: VOTE.width, height: 44, ...CENTRED, fontSize: 28, color: '#2b3538' }),
    btn_yes: mainButton('赞成换人', { x: 70, y: 700 }),
    btn_no: secondButton('留住当家', { x: 450, y: 700 }),
    lb_voted: label('', { y: 810, width: VOTE.width, align: 'center', fontSize: 26, color: '#2b3538' }),
  }),
});
export class SaijiGuanzhiTanhe2UI extends layoutClass<typeof vote>('uilayer/saiji2/guanzhi/SaijiGuanzhiTanhe2.scene') {}
