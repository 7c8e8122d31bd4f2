/*
 * Describes how the encounter views look: the figure on the road, the list with its rows, the
 * popups for tasks, news and the team, and a place in that team. Each `layout` names a tree of
 * nodes with positions and looks, and `layoutClass` makes it a class that the views extend or are
 * built on. The views reach nodes by these names, so renaming one here breaks the code that fills
 * it. Empty texts and pictures get their content from there, and the stamps start out invisible
 * until a view shows them.
 */
import { box, htmlLabel, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import {
  body,
  closeButton,
  innerPanel,
  listRow,
  mainButton,
  name,
  plaque,
  popupFrame,
  quietButton,
  redDot,
  tabBar,
  title,
  windowFrame,
} from '../../../ui/widgets/look';

/**
 * The size also fixes where the feet are: the model stands at (100, 230), the middle of the lower
 * edge, and QiYuMapNpcMng works out the same point from width and height.
 */
const NPC = { width: 200, height: 230 } as const;

/**
 * Everything is centred on x = 100: the sign (66 + 68 / 2), the name (-50 + 300 / 2) and the touch
 * area (50 + 100 / 2). The name may stick out 50 points on either side, so neighbours can overlap
 * there although their boxes don't; `signArea` therefore measures the text itself.
 */
const npc = layout('uilayer/qiyu/QiYuMapNpc.scene', NPC.width, NPC.height, {
  spr_model: sprite({ x: NPC.width / 2, y: NPC.height }),
  img_sign: image('', { x: 66, width: 68, height: 68 }),
  lb_name: label('', {
    x: -50,
    y: 66,
    width: 300,
    height: 32,
    align: 'center',
    fontSize: 26,
    color: '#ffffff',
    stroke: 5,
    strokeColor: '#1f323b',
  }),
  btn_talk: box({ x: 50, width: 100, height: 230, mouseEnabled: true }),
});
export class QiYuMapNpcUI extends layoutClass<typeof npc>('uilayer/qiyu/QiYuMapNpc.scene') {}

const STAMP = 'res/common/artword/vq_yz_ytg.png';
/**
 * The ground and the touch area are 240 high, which leaves 10 points of the 250 as a gap between
 * rows.
 */
const ITEM = { width: 800, height: 250 } as const;

/**
 * The whole visible row is one button, with text and rewards inside it. Title, text and rewards
 * share x = 246, just right of the icon, which ends at 18 + 204 = 222.
 */
const item = layout('uilayer/qiyu/QiYuItem.scene', ITEM.width, ITEM.height, {
  btn_ok: box(
    { ...ITEM, height: 240, mouseEnabled: true },
    {
      _ground: listRow({ ...ITEM, height: 240 }),
      img_icon: image('', { x: 18, y: 18, width: 204, height: 204 }),
      lb_title: title('', { x: 246, y: 20, width: 400 }),
      lb_tip: body('', { x: 246, y: 66, width: 536, height: 68, wordWrap: true, overflow: 'shrink' }),
      sp_goods: sprite({ x: 246, y: 136 }),
      img_status: image(STAMP, { x: 640, y: 120, width: 140, height: 98, visible: false }),
      img_red: redDot(ITEM.width - 8, { y: 6 }),
    },
  ),
});
export class QiYuItemUI extends layoutClass<typeof item>('uilayer/qiyu/QiYuItem.scene') {}

/** Three tabs with the dots of what runs there. */
const TABS = { x: 50, width: 800, pitch: 269 } as const;
/**
 * Tabs count from 1 here: the dots come to x = 311, 580 and 849, each near the right end of its
 * tab, as the bar ends at 850.
 */
const tabDot = (tab: number) => redDot(TABS.x + tab * TABS.pitch - 8, { y: 182 });

/**
 * The tab names written here are replaced in `init` by those of the table. The list takes `item`
 * as its cell and `ITEM.width` as its width, so a change to the row's size carries over to both.
 */
const ui = layout('uilayer/qiyu/QiYu.scene', 900, 1600, {
  root: windowFrame(
    '奇遇',
    {
      tab_pages: tabBar('灯下,路上,水边', { x: TABS.x, y: 186, width: TABS.width }),
      img_red_1: tabDot(1),
      img_red_2: tabDot(2),
      img_red_3: tabDot(3),
      list_item: list({ x: 50, y: 284, width: ITEM.width, height: 1056, cell: item, elastic: true }),
    },
    { help: true, place: 'terrace', placeHeight: 176, short: true },
  ),
});
export class QiYuUI extends layoutClass<typeof ui>('uilayer/qiyu/QiYu.scene') {}

/**
 * Shared by the three popups. Their `sp_goods` stands at WIDTH / 2 = 380, so rewards have to be
 * laid out around that point; the task and team windows pass `center` for this.
 */
const WIDTH = 760;
/**
 * As wide as the popup and without an x, so the text is centred on the window itself.
 */
const CENTRE = { width: WIDTH, align: 'center' } as const;

/**
 * The two paging buttons mirror each other: 24 points from the left, and 760 - 626 - 110 = 24 from
 * the right. The message is an HTML label because the running task gets a link that can be tapped.
 */
const task = layout('uilayer/qiyu/QiYuTask.scene', WIDTH, 1120, {
  root: popupFrame(
    '',
    { width: WIDTH, height: 1120 },
    {
      img_icon: image('', { x: 180, y: 120, width: 400, height: 400 }),
      img_status: image(STAMP, { x: 520, y: 420, width: 180, height: 126, visible: false }),
      btn_up: quietButton('上页', { small: true, x: 24, y: 290, width: 110 }),
      btn_next: quietButton('下页', { small: true, x: 626, y: 290, width: 110 }),
      _panel: innerPanel({ x: 40, y: 560, width: 680, height: 180 }),
      lb_msg: htmlLabel('', { x: 70, y: 580, width: 620, height: 140, fontSize: 28, leading: 10, color: '#2b3538' }),
      _gain: name('所得', { ...CENTRE, y: 766, fontSize: 26 }),
      sp_goods: sprite({ x: WIDTH / 2, y: 886 }),
      btn_go: mainButton('前往', { x: 240, y: 1000 }),
    },
  ),
});
export class QiYuTaskUI extends layoutClass<typeof task>('uilayer/qiyu/QiYuTask.scene') {}

/**
 * `img_mask` covers the whole popup and takes touches. It comes first so that the button, which is
 * added later, lies above it and gets its own taps.
 */
const tip = layout('uilayer/qiyu/QiYuTip.scene', WIDTH, 780, {
  root: popupFrame(
    '奇遇',
    { width: WIDTH, height: 780 },
    {
      img_mask: box({ width: WIDTH, height: 780, mouseEnabled: true }),
      lb_name: title('', { ...CENTRE, y: 112 }),
      img_icon: image('', { x: 240, y: 170, width: 280, height: 280 }),
      img_status: image(STAMP, { x: 470, y: 340, width: 180, height: 126, visible: false }),
      lb_text: body('', { x: 80, y: 466, width: 600, height: 70, align: 'center', wordWrap: true, fontSize: 26 }),
      sp_goods: sprite({ x: WIDTH / 2, y: 600 }),
      btn_ok: mainButton('去看看', { x: 240, y: 674 }),
    },
  ),
});
export class QiYuTipUI extends layoutClass<typeof tip>('uilayer/qiyu/QiYuTip.scene') {}

const PLACE = { width: 210, height: 300 } as const;

/**
 * `btn_add` and `sp_role` share the same ground, and QiYuTeamItem shows one or the other. The
 * closing button sticks out, 6 points to the right (156 + 60 against 210) and 10 above, so
 * whatever holds these places must not clip them tightly.
 */
const place = layout('uilayer/qiyu/QiYuTeamItem.scene', PLACE.width, PLACE.height, {
  _ground: innerPanel(PLACE),
  btn_add: image('res/common/element/vq_add_01.png', { x: 65, y: 100, width: 80, height: 80, mouseEnabled: true }),
  sp_role: box(PLACE, {
    btn_role: box(
      { x: 40, y: 20, width: 130, height: 130, mouseEnabled: true },
      { img_icon: image('', { width: 130, height: 130 }) },
    ),
    img_type: plaque(
      { x: 6, y: 6, width: 80, height: 44 },
      {
        _leader: name('队长', { on: 'night', width: 80, height: 44, align: 'center', valign: 'middle', fontSize: 26 }),
      },
    ),
    lb_name: name('', { y: 164, width: PLACE.width, align: 'center', fontSize: 26, overflow: 'shrink' }),
    lb_lv: body('', { y: 202, width: PLACE.width, align: 'center', fontSize: 26 }),
    lb_num: body('', { y: 230, width: PLACE.width, align: 'center', fontSize: 26 }),
    btn_del: closeButton({ x: 156, y: -10, width: 60, height: 60 }),
  }),
});
export class QiYuTeamItemUI extends layoutClass<typeof place>('uilayer/qiyu/QiYuTeamItem.scene') {}

/**
 * `sp_au_1` is an empty holder in the middle, into which QiYuTeam puts its places on both sides of
 * x = 0. They are 300 high and begin at 370, so they end at 670, 30 above the heading of the
 * rewards. The button has no label yet, as that depends on the player's standing.
 */
const team = layout('uilayer/qiyu/QiYuTeam.scene', WIDTH, 1040, {
  root: popupFrame(
    '同去',
    { width: WIDTH, height: 1040 },
    {
      img_icon: sprite({ x: 160, y: 330 }),
      lb_name: name('', { x: 300, y: 140, width: 420, fontSize: 38 }),
      lb_msg: body('', { x: 300, y: 204, width: 420, height: 130, wordWrap: true, fontSize: 26 }),
      sp_au_1: sprite({ x: WIDTH / 2, y: 370 }),
      _gain: name('所得', { ...CENTRE, y: 700, fontSize: 26 }),
      sp_goods: sprite({ x: WIDTH / 2, y: 816 }),
      btn_ok: mainButton('', { x: 240, y: 922 }),
    },
  ),
});
export class QiYuTeamUI extends layoutClass<typeof team>('uilayer/qiyu/QiYuTeam.scene') {}
