/*
 * Describes the layouts of the room windows and their rows, and derives the types through which
 * the view classes reach the named parts. Both dungeons share one builder function for each
 * window, called with the few texts, sizes or flags that differ, and each result is given its own
 * scene path. Views find their scene by joining the kind's prefix to the view's name, so these
 * paths are a contract with `RoomView`. Member names are one too, since several are looked up by
 * number. Names with a leading underscore are not used by the views shown here.
 */
import { box, button, image, type LayoutOf, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { personList } from '../../../kits/people/PersonList.ui';
import {
  body,
  hint,
  innerPanel,
  inputField,
  listRow,
  mainButton,
  name,
  namedSign,
  paper,
  plaque,
  popupFrame,
  quietButton,
  secondButton,
  tabButton,
  tickBox,
} from '../../../ui/widgets/look';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * Spread into texts that stand on the dark plaques.
 */
const NIGHT = { on: 'night' } as const;
const CENTRED = { align: 'center', valign: 'middle' } as const;
/** Where feet stand: the captain in the middle, the others a little behind him. */
const PLACES = [
  { x: 450, y: 889 },
  { x: 162, y: 875 },
  { x: 738, y: 875 },
] as const;
/**
 * A step of 280 leaves 12 between cards of 268. Three of them reach 2 * 280 + 268 = 828, within
 * the 832 of the box that holds them.
 */
export const CARD = { width: 268, height: 232, step: 280 } as const;
/** What grows on tall screens, because the paper does. */
export const PAPER_HEIGHT = 634;
/**
 * `TeamView` starts from these numbers when it stretches the chat, so they must stay the size at
 * the base paper height.
 */
export const CHAT = { width: 800, height: 160 } as const;
/**
 * The command buttons share one row, and some share an x as well: '解散' with '离队', and the ready
 * button with '出发'. That works because `drawCommands` shows at most one of each pair.
 */
const BUTTON = { y: 1484, width: 252 } as const;

/** Somebody on his place, his feet on the origin. */
const figure = layout('uilayer/qunxiahuicui/QunxiaFigure.scene', 0, 0, {
  img_nobody: image('res/room/nobody_140x250.png', { x: -70, y: -240, width: 140, height: 250 }),
  btn_ask: button('res/common/element/vq_add_01.png', { x: -36, y: -160, width: 72, height: 72 }),
  sp_model: sprite(),
  box_plate: plaque(
    { x: -128, y: 1, width: 256, height: 76 },
    {
      lb_name: name('', { ...NIGHT, x: 10, y: 5, width: 236, align: 'center', fontSize: 26, overflow: 'shrink' }),
      lb_power: body('', { ...NIGHT, x: 14, y: 36, fontSize: 26 }),
      lb_state: body('', { ...NIGHT, x: 122, y: 36, width: 120, align: 'right', fontSize: 26 }),
    },
  ),
});
/**
 * The type comes from the constant and the scene from the string, so this path has to repeat the
 * one given to `layout`.
 */
export class QunxiaFigureUI extends layoutClass<typeof figure>('uilayer/qunxiahuicui/QunxiaFigure.scene') {}

/** Who fights for him, and what can be done about him. */
const card = layout('uilayer/qunxiahuicui/QunxiaReadyItem.scene', CARD.width, CARD.height, {
  _ground: innerPanel(CARD),
  sp_heroes: sprite({ x: 10, y: 8 }),
  lb_left: body('', { x: 12, y: 174, width: 90, height: 56, valign: 'middle', fontSize: 23, overflow: 'shrink' }),
  lb_empty: hint('虚位以待', { ...CARD, ...CENTRED, fontSize: 26 }),
  btn_swap: quietButton('⇄', { x: 104, y: 178, width: 44, height: 48, small: true, labelSize: 26 }),
  btn_buzhen: secondButton('', { x: 152, y: 178, width: 108, height: 48, small: true, labelSize: 26 }),
});
export class QunxiaReadyItemUI extends layoutClass<typeof card>('uilayer/qunxiahuicui/QunxiaReadyItem.scene') {}

/**
 * Has to match the size with which `RoomCardRow` creates its heads. With a gap of 6 they start at
 * 318, 420 and 522, and the last ends at 618, before the button at 636.
 */
const HEAD = 96;
/**
 * The row is 152 high but its ground only 146, which leaves a gap of 6 between rooms.
 */
const roomRow = layout('uilayer/qunxiahuicui/QunxiaTeamItem.scene', 800, 152, {
  _row: listRow({ width: 800, height: 146 }),
  lb_name: name('', { x: 22, y: 18, width: 250, fontSize: 27, overflow: 'shrink' }),
  img_lock: image('res/common/element/vq_lock.png', { x: 276, y: 14, width: 40, height: 40 }),
  _power: hint('总战力', { x: 22, y: 64 }),
  lb_power: body('', { x: 104, y: 62 }),
  _limit: hint('门槛', { x: 22, y: 102 }),
  lb_limit: body('', { x: 104, y: 100 }),
  sp_head_0: sprite({ x: 318, y: 25 }),
  sp_head_1: sprite({ x: 318 + HEAD + 6, y: 25 }),
  sp_head_2: sprite({ x: 318 + 2 * (HEAD + 6), y: 25 }),
  btn_go: secondButton('', { x: 636, y: 40, width: 148, small: true, labelSize: 26 }),
});
export class QunxiaTeamItemUI extends layoutClass<typeof roomRow>('uilayer/qunxiahuicui/QunxiaTeamItem.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function teamView(title: string, place: string, help: boolean) {
  // One tree for both dungeons, so a part added here appears in both windows and in `TeamUI`. It
  // holds the parts for outside and inside a room together, some in the same spot, such as the
  // room list and the seats; `TeamView.draw` switches between them.
  return sceneFrame(
    title,
    `res/season/place_${place}.jpg`,
    {
      _about: plaque({ x: 30, y: 126, width: 840, height: 182 }),
      sp_about: sprite({ x: 30, y: 126 }),
      _tries: plaque({ x: 30, y: 318, width: 272, height: 58 }),
      _triesName: body('今日余次', { ...NIGHT, x: 48, y: 318, height: 58, valign: 'middle' }),
      lb_res: name('', { ...NIGHT, x: 154, y: 318, width: 76, height: 58, ...CENTRED }),
      btn_res: button('res/common/element/vq_add_01.png', { x: 246, y: 325, width: 44, height: 44 }),
      img_limit: quietButton('改门槛', { x: 556, y: 318, width: 152, height: 58, small: true, labelSize: 26 }),
      img_queue: quietButton('轮换座次', { x: 718, y: 318, width: 152, height: 58, small: true, labelSize: 26 }),
      sp_figure_1: sprite(PLACES[1]),
      sp_figure_2: sprite(PLACES[2]),
      sp_figure_0: sprite(PLACES[0]),
      img_paper: paper({ y: 966, width: 900, height: PAPER_HEIGHT, fitAs: 'ground' }),
      lst_rooms: list({ x: 50, y: 988, width: 800, height: 484, cell: roomRow, elastic: true }),
      lb_nobody: hint('还没有人开房间，开一间等人来', { y: 1200, width: 900, align: 'center', fontSize: 26 }),
      box_seats: box(
        { x: 34, y: 986, width: 832, height: 480 },
        {
          // Below the figures: the first stands in the middle.
          sp_card_0: sprite({ x: CARD.step }),
          sp_card_1: sprite(),
          sp_card_2: sprite({ x: 2 * CARD.step }),
          pn_chat: panel({ x: 16, y: 244, ...CHAT, vertical: true, elastic: true }, { sp_chat: sprite() }),
          box_say: box(
            { x: 16, y: 414, width: 800, height: 60 },
            {
              _field: inputField('说句话', { width: 660, height: 60 }),
              img_sendChat: secondButton('说', { x: 676, y: -2, width: 124, height: 62, small: true }),
            },
          ),
        },
      ),
      btn_create: secondButton('开房间', { x: 160, ...BUTTON }),
      btn_join: mainButton('快速加入', { x: 488, ...BUTTON }),
      btn_jiesan: quietButton('解散', { x: 40, ...BUTTON }),
      btn_tuichu: quietButton('离队', { x: 40, ...BUTTON }),
      btn_share: secondButton('招人', { x: 324, ...BUTTON }),
      btn_ready: mainButton('', { x: 608, ...BUTTON }),
      btn_enterMap: mainButton('出发', { x: 608, ...BUTTON }),
    },
    { help },
  );
}
const team = layout('uilayer/qunxiahuicui/QunxiaTeamView.scene', 900, 1600, {
  root: teamView('群侠之路', 'stable', true),
});
/**
 * The path follows from the kind: 'gumu/Gumu' + 'TeamView' + '.scene'. Renaming either side alone
 * would part the view from its layout.
 */
const tombTeam = layout('gumu/GumuTeamView.scene', 900, 1600, { root: teamView('古墓奇遇', 'tomb', false) });

/**
 * The whole row is the button. The tick lies over it and takes no mouse input, so a press there is
 * left to the row.
 */
const limitRow = layout('uilayer/qunxiahuicui/QunxiaLimitItem.scene', 560, 76, {
  btn_limit: box({ width: 560, height: 70, mouseEnabled: true }, { _row: listRow({ width: 560, height: 70 }) }),
  img_tick: tickBox({ x: 20, y: 15, mouseEnabled: false }),
  lb_limit: body('', { x: 84, height: 70, valign: 'middle', fontSize: 28 }),
});
export class QunxiaLimitItemUI extends layoutClass<typeof limitRow>('uilayer/qunxiahuicui/QunxiaLimitItem.scene') {}

/**
 * Width of the smaller pop-ups, also used to centre their hints across the full frame.
 */
const POPUP = 720;
/* @__NO_SIDE_EFFECTS__ */
function createView(height: number, hasKey: boolean) {
  // The key box is built in both variants and merely hidden without `hasKey`, so the view can
  // address it either way. The button keeps 130 from the bottom edge: 570 at height 700, 670 at
  // height 800.
  return popupFrame(
    '房间门槛',
    { height },
    {
      _tip: hint('战力不到的人进不来', { y: 96, width: POPUP, align: 'center' }),
      lst_limits: list({ x: 80, y: 144, width: 560, height: 380, cell: limitRow, elastic: true }),
      box_key: box(
        { x: 80, y: 548, width: 560, height: 76, visible: hasKey },
        {
          btn_yes: tickBox({ x: 20, y: 16 }),
          box_input: box(
            { x: 84, width: 476, height: 72 },
            { _field: inputField('四位数字暗号', { width: 476, height: 72 }) },
          ),
        },
      ),
      btn_create: mainButton('', { x: 220, y: height - 130 }),
    },
  );
}
const create = layout('uilayer/qunxiahuicui/QunxiaCreateRoomView.scene', POPUP, 700, { root: createView(700, false) });
/**
 * The extra 100 makes room for the key box, which ends at 548 + 76 = 624, above the button at 670.
 * At height 700 the two would overlap.
 */
const tombCreate = layout('gumu/GumuCreateRoomView.scene', POPUP, 800, { root: createView(800, true) });

/* @__NO_SIDE_EFFECTS__ */
function shareView() {
  // The three signs stand at 72, 294 and 516, an even step of 222.
  const door = (icon: string, text: string, x: number) =>
    namedSign(`res/common/funcicon/${icon}.png`, text, 132, { x, y: 130 });
  return popupFrame(
    '喊人同去',
    { height: 380 },
    {
      img_world: door('liaotian', '世界', 72),
      img_bang: door('menpai', '帮会', 294),
      img_kuafu: door('haoyou', '跨服', 516),
      _tip: hint('点一处，消息就贴到那边', { y: 324, width: POPUP, align: 'center' }),
    },
  );
}
const share = layout('uilayer/qunxiahuicui/QunxiaShareView.scene', POPUP, 380, { root: shareView() });
const tombShare = layout('gumu/GumuShareView.scene', POPUP, 380, { root: shareView() });

const WIDE = 830;
/* @__NO_SIDE_EFFECTS__ */
function inviteView(last: string) {
  // Tabs start at 34, 196, 358 and 520. A fifth would start at 682, where the refresh button
  // already stands at 684.
  const tab = (text: string, index: number) => tabButton(text, { x: 34 + index * 162, y: 96 });
  // The numbers in the `btn_type_` names are the tab values that `InviteView` looks up and sends,
  // so a new tab needs an entry in its `TABS` too.
  return popupFrame(
    '邀人同去',
    { width: WIDE, height: 1180 },
    {
      btn_type_0: tab('路人', 0),
      btn_type_1: tab('好友', 1),
      btn_type_2: tab('同帮', 2),
      btn_type_3: tab(last, 3),
      btn_fresh: quietButton('换一批', { x: 684, y: 98, width: 112, height: 60, small: true, labelSize: 26 }),
      ...personList({ x: 34, y: 180, height: 960 }, '这边没有人'),
    },
  );
}
const invite = layout('uilayer/qunxiahuicui/QunxiaInviteView.scene', WIDE, 1180, { root: inviteView('可雇') });
/**
 * Only the last tab's label differs between the dungeons; its number stays 3, and what it lists is
 * up to the kind.
 */
const tombInvite = layout('gumu/GumuInviteView.scene', WIDE, 1180, { root: inviteView('结义') });

/* @__NO_SIDE_EFFECTS__ */
function applyView() {
  // The list ends at 110 + 730 = 840, which leaves the button at 862 clear of it. `personList`
  // brings the same member names as in the invite window, so code that fills one can fill the
  // other.
  return popupFrame(
    '有人相邀',
    { width: WIDE, height: 980 },
    {
      ...personList({ x: 34, y: 110, height: 730 }, '没有人在等你'),
      btn_all: quietButton('都不去', { x: 275, y: 862 }),
    },
  );
}
const apply = layout('uilayer/qunxiahuicui/QunxiaApplyView.scene', WIDE, 980, { root: applyView() });
const tombApply = layout('gumu/GumuApplyView.scene', WIDE, 980, { root: applyView() });

// Both dungeons have the same windows, each in its own place.
export type TeamUI = LayoutOf<typeof team | typeof tombTeam>;
/**
 * A union of both layouts: a view can rely only on members that both have, which the shared
 * builders ensure.
 */
export type CreateRoomUI = LayoutOf<typeof create | typeof tombCreate>;
export type ShareUI = LayoutOf<typeof share | typeof tombShare>;
export type InviteUI = LayoutOf<typeof invite | typeof tombInvite>;
export type ApplyUI = LayoutOf<typeof apply | typeof tombApply>;
