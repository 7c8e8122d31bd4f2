/*
 * Lays out two scenes, the friend window and one row of its list, and makes the classes that
 * Friend and FriendItem build on. The row comes first because the window hands it to list_items as
 * the cell. Both scenes hold a view stack whose pages follow the order of the tab bar: friends,
 * requests, people to add, black list. One tab number therefore picks the matching page in each,
 * and a tab that moves has to move in all three places.
 */
import { box, htmlLabel, image, layout, layoutClass, list, textInput, viewStack } from '../../../engine';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  quietButton,
  redDot,
  secondButton,
  tabBar,
} from '../../../ui/widgets/look';
import type { FriendItem } from './FriendItem';

/**
 * The list is as wide as a row and leaves 8 between rows, so each takes 164 of its 852: five stand
 * there whole and 32 of a sixth show.
 */
const ROW = { width: 820, height: 156 } as const;
/**
 * The place of a page's single button. The request page has two, so it sets its own: 470 + 150
 * ends at 620, and the second runs from 642 to 792 within the 820.
 */
const RIGHT = { x: 624, y: 45 } as const;

/** One player. The last part differs from tab to tab. */
const item = layout('uilayer/friend/FriendItem.scene', ROW.width, ROW.height, {
  _row: listRow(ROW),
  btn_head: box({ x: 16, y: 14, width: 128, height: 128, mouseEnabled: true }),
  lb_name: name('', { x: 168, y: 24, width: 300, fontSize: 30, overflow: 'shrink' }),
  lb_power: body('', { x: 168, y: 76 }),
  lb_online: hint('', { x: 168, y: 110 }),
  vs_view: viewStack(
    { width: ROW.width, height: ROW.height, mouseThrough: true },
    {
      _friend: box(
        { width: ROW.width, height: ROW.height, mouseThrough: true },
        { btn_getset: secondButton('往来', { ...RIGHT, small: true }) },
      ),
      _request: box(
        { width: ROW.width, height: ROW.height, mouseThrough: true },
        {
          btn_refuse: quietButton('婉拒', { y: 45, x: 470, small: true, width: 150 }),
          btn_agree: secondButton('结交', { y: 45, x: 642, small: true, width: 150 }),
        },
      ),
      _stranger: box(
        { width: ROW.width, height: ROW.height, mouseThrough: true },
        {
          btn_apply: secondButton('递帖', { ...RIGHT, small: true }),
          img_apply: image(
            'res/common/element/vq_dui_01.png',
            { x: 640, y: 54, width: 48, height: 48 },
            { _sent: hint('已递帖', { x: 54, height: 48, valign: 'middle' }) },
          ),
        },
      ),
      _black: box(
        { width: ROW.width, height: ROW.height, mouseThrough: true },
        { btn_no_black: secondButton('释怀', { ...RIGHT, small: true }) },
      ),
    },
  ),
});
/**
 * Parts are fields of the class however deep they are nested: FriendItem reads btn_agree directly,
 * though it sits in a page of vs_view. The window has a btn_agree and a btn_refuse too, but those
 * belong to the other class.
 */
export class FriendItemUI extends layoutClass<typeof item>('uilayer/friend/FriendItem.scene') {}

/**
 * The pages of vs_view are as large as the window and come after the list and the tabs, so
 * mouseThrough has to leave the clicks on their empty parts to what lies below.
 */
const PAPER = { width: 900, height: 1600, mouseThrough: true } as const;
/**
 * The list ends at 614 + 852 = 1466, which leaves 20 above the buttons.
 */
const BUTTONS_Y = 1486;

/** Nobody is on the list. */
/* @__NO_SIDE_EFFECTS__ */
function nobody(text: string) {
  // All four pictures share this place over the list, so at most one may show. They start hidden,
  // and Friend shows the one of the current tab once its list has come and is empty.
  return image(
    'res/room/inn_640x420.jpg',
    { x: 130, y: 720, width: 640, height: 420, visible: false },
    { _nobody: hint(text, { y: 444, width: 640, align: 'center' }) },
  );
}

/** Stands on the paper of the common frame, which begins at y 420. */
const ui = layout('uilayer/friend/Friend.scene', PAPER.width, PAPER.height, {
  _night: image('res/common/element/vq_nightbg.png', { fitAs: 'night', width: 1140, height: 2027 }),
  root: box(PAPER, {
    tab_view: tabBar('故人,来帖,添故人,不见', { x: 40, y: 484, width: 820 }),
    img_red_friends: redDot(240, { y: 480 }),
    img_red_requests: redDot(446, { y: 480 }),
    img_red_add: redDot(652, { y: 480 }),
    lb_count: htmlLabel('', { x: 52, y: 570, width: 400, fontSize: 26, color: '#2b3538' }),
    lb_klq: htmlLabel('今日还能收干粮 {0} 份', {
      x: 448,
      y: 570,
      width: 400,
      height: 36,
      overflow: 'shrink',
      align: 'right',
      fontSize: 26,
      color: '#2b3538',
    }),
    list_items: list<FriendItem>({ x: 40, y: 614, width: ROW.width, height: 852, cell: item, spaceY: 8 }),
    img_empty_friend: nobody('还没有故人，路上总会遇见'),
    img_empty_apply: nobody('没有等你回的帖子'),
    img_empty_tuij: nobody('附近的人都赶路去了'),
    img_empty_black: nobody('没有不想见的人，很好'),
    vs_view: viewStack(PAPER, {
      _friends: box(PAPER, {
        lb_to_add: quietButton('结识新人', { x: 72, y: BUTTONS_Y }),
        btn_get_give: mainButton('一键往来', { x: 548, y: BUTTONS_Y }),
        img_red_get_give: redDot(826, { y: BUTTONS_Y - 6 }),
      }),
      _requests: box(PAPER, {
        btn_refuse: quietButton('全部婉拒', { x: 130, y: BUTTONS_Y }),
        btn_agree: mainButton('全部结交', { x: 490, y: BUTTONS_Y }),
      }),
      _add: box(PAPER, {
        _field: innerPanel({ x: 40, y: BUTTONS_Y + 6, width: 400, height: 72 }),
        inp_name: textInput({
          x: 56,
          y: BUTTONS_Y + 6,
          width: 368,
          height: 72,
          prompt: '请输入玩家名称',
          promptColor: '#74746a',
          color: '#2b3538',
          fontSize: 26,
        }),
        btn_search: secondButton('寻人', { x: 452, y: BUTTONS_Y, width: 190 }),
        btn_update: quietButton('刷新', { x: 658, y: BUTTONS_Y, width: 200 }),
      }),
      _blacks: box(PAPER),
    }),
  }),
});
export default ui;
export class FriendUI extends layoutClass<typeof ui>('uilayer/friend/Friend.scene') {}
