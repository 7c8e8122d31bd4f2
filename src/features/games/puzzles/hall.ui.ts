/*
 * Holds the layouts of the puzzle hall, a game's page, its pop-ups, the play layer and the result.
 * Each layout gets a class of its own, which the layers and list items extend or open, and the
 * smaller layouts serve as cells of lists in the larger ones. Places are plain numbers within the
 * parent, so a change to a cell's size also touches the list around it. Names without an
 * underscore are the ones that code fills or shows; labels mostly start empty for that reason.
 */
import {
  box,
  hbox,
  htmlLabel,
  image,
  layout,
  layoutClass,
  list,
  panel,
  sprite,
  textInput,
  vbox,
} from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import { spare } from '../../../framework/places/spare.ui';
import {
  body,
  divider,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  paper,
  plaque,
  popupFrame,
  secondButton,
  windowFrame,
} from '../../../ui/widgets/look';

const STAR = 'res/common/element/bg_xing02.png';
/**
 * Put before the scene name both in a layout and in its class, so that the two paths agree.
 */
const FOLDER = 'uilayer/travelgame/';

/** Three stars side by side. */
const stars = (size: number) => ({
  _1: image(STAR, { width: size, height: size }),
  _2: image(STAR, { x: size + 4, width: size, height: size }),
  _3: image(STAR, { x: 2 * size + 8, width: size, height: size }),
});

/** Heads would be cut off in the air without it. */
/* @__NO_SIDE_EFFECTS__ */
const headGround = (x: number, y: number, size: number) =>
  image('res/common/element/vq_itembg.png', { x: x - 2, y: y - 2, width: size + 4, height: size + 4 });

const LIKE = 'res/travelgame/btn_xyxdz00.png';
/**
 * Shared by the replies under a message and those in the pop-up. The width is left out because it
 * differs, 630 and 590, and each user has to add its own for the words to wrap.
 */
const REPLIES = { color: '#2b3538', fontSize: 26, leading: 8, wordWrap: true } as const;

// ---- the list ----

const game = layout(`${FOLDER}TravelGameItem.scene`, 800, 190, {
  _row: listRow({ width: 800, height: 184 }),
  img_bg: image('', { x: 12, y: 12, width: 240, height: 160 }),
  lb_name: name('', { x: 272, y: 20, fontSize: 32 }),
  lb_region: hint('', { x: 272, y: 64, width: 330, overflow: 'shrink' }),
  img_score: box(
    { x: 272, y: 104 },
    { lb_score_my: body('', { width: 330, fontSize: 26 }), lb_score_best: hint('', { y: 34, width: 330 }) },
  ),
  box_stars: box({ x: 620, y: 26 }, stars(44)),
  img_lock: image('res/common/element/vq_lock.png', { x: 100, y: 60, width: 64, height: 64 }),
  lb_lock: hint('', { x: 272, y: 116, width: 500 }),
  btn_entrance: secondButton('去看看', { x: 612, y: 96, small: true }),
});
/**
 * lb_lock lies over the scores in img_score, so showing both at once would print one across the
 * other. The stars are 44 wide with 4 between them, standing at 0, 48 and 96.
 */
export class TravelGameItemUI extends layoutClass<typeof game>(`${FOLDER}TravelGameItem.scene`) {}

/**
 * A row takes 190 and a space of 10, so five whole games and a part of the sixth are seen in the
 * 1050 of the list.
 */
const hall = layout(`${FOLDER}TravelGame.scene`, 900, 1600, {
  root: windowFrame(
    '路上的难题',
    {
      list_items: list({
        x: 50,
        y: 510,
        width: 800,
        height: 1050,
        cell: game,
        elastic: true,
        spaceY: 10,
      }),
    },
    { place: 'garden', placeHeight: 400, paperY: 480 },
  ),
});
export class TravelGameUI extends layoutClass<typeof hall>(`${FOLDER}TravelGame.scene`) {}

// ---- the page of a game ----

const reward = layout(`${FOLDER}TravelGameRewardItem.scene`, 230, 176, {
  sp_effect: sprite({ x: 115, y: 62 }),
  img_box: image('', { x: 55, y: 4, width: 120, height: 120, mouseEnabled: true }),
  box_stars: box({ x: 47, y: 130 }, stars(42)),
});
/**
 * The effect's x of 115 is the middle of both the cell and the box picture: 55 + 120 / 2. Three
 * cells with their spaces take 730 of the 740 in list_rewards.
 */
export class TravelGameRewardItemUI extends layoutClass<typeof reward>(`${FOLDER}TravelGameRewardItem.scene`) {}

/**
 * The height of 192 is that of a message without replies. box_replies reaches down to 234 and
 * lb_look starts at 252, so whoever shows them must also make the item higher, or they run into
 * the next message.
 */
const message = layout(`${FOLDER}TravelGameMessageItem.scene`, 800, 192, {
  img_bg: innerPanel({ width: 800, height: 186, mouseEnabled: true }),
  _headGround: headGround(16, 16, 84),
  img_head: image('', { x: 16, y: 16, width: 84, height: 84, mouseEnabled: true }),
  lb_name: name('', { x: 116, y: 14, fontSize: 26 }),
  lb_message: body('', { x: 116, y: 54, width: 540, height: 72, wordWrap: true }),
  btn_endorse: image(LIKE, { x: 690, y: 18, width: 52, height: 52, mouseEnabled: true }),
  lb_endorse_num: name('', { x: 744, y: 28, fontSize: 26 }),
  box_replies: innerPanel(
    { x: 116, y: 134, width: 660, height: 100 },
    { lb_comment_desc: htmlLabel('', { ...REPLIES, x: 16, y: 12, width: 630 }) },
  ),
  lb_look: hint('', { x: 116, y: 252, mouseEnabled: true }),
  btn_comment: secondButton('回一句', { x: 646, y: 122, width: 130, height: 52, small: true, labelSize: 26 }),
});
export class TravelGameMessageItemUI extends layoutClass<typeof message>(`${FOLDER}TravelGameMessageItem.scene`) {}

/**
 * The messages stand in a vbox inside a scrolling panel and not in a list, as their heights
 * differ. At the bottom, btn_open_message lies across the input field, so only one of the two can
 * be shown at a time. The panel ends at 956 + 500 = 1456, just above them.
 */
const page = layout(`${FOLDER}TravelGameMain.scene`, 900, 1600, {
  root: windowFrame(
    // The ornaments leave room for so much; the region's own name takes its place.
    '南潮道',
    {
      img_bg: image('', { x: 50, y: 150, width: 800, height: 330 }),
      _story: plaque(
        { x: 50, y: 420, width: 800, height: 74 },
        {
          lb_story: body('', {
            on: 'night',
            x: 24,
            width: 752,
            height: 74,
            align: 'center',
            valign: 'middle',
            overflow: 'shrink',
          }),
        },
      ),
      lb_score_my: name('', { x: 70, y: 540, fontSize: 28 }),
      lb_score_best: name('', { x: 330, y: 540, fontSize: 28 }),
      btn_rank: secondButton('排行', { x: 660, y: 526, small: true }),
      list_rewards: list({ x: 80, y: 606, width: 740, height: 180, cell: reward, repeatX: 3, repeatY: 1, spaceX: 20 }),
      btn_start: mainButton('开始', { x: 310, y: 806 }),
      _board: name('路人留言', { x: 70, y: 908, fontSize: 28 }),
      pl_messages: panel(
        { x: 50, y: 956, width: 800, height: 500, vertical: true, elastic: true },
        { box_messages: vbox({ space: 8 }) },
      ),
      img_message: innerPanel({ x: 50, y: 1478, width: 620, height: 68 }),
      input_message: textInput({
        x: 68,
        y: 1478,
        width: 590,
        height: 68,
        prompt: '玩过的都在这儿留一句',
        promptColor: '#74746a',
        color: '#2b3538',
        fontSize: 26,
        maxChars: 60,
      }),
      btn_message: secondButton('留言', { x: 684, y: 1479, small: true }),
      btn_open_message: secondButton('看我的留言', { x: 310, y: 1470 }),
    },
    { place: 'garden', placeHeight: 560, paperY: 508, paperHeight: 1072 },
  ),
});
export class TravelGameMainUI extends layoutClass<typeof page>(`${FOLDER}TravelGameMain.scene`) {}

// ---- pop-ups ----

const rank = layout(`${FOLDER}TravelGameRankItem.scene`, 660, 118, {
  img_bg: listRow({ width: 660, height: 112 }),
  img_rank: image('', { width: 660, height: 112, sliceGrid: '16,16,16,16' }),
  lb_rank: name('', { x: 16, y: 36, width: 60, align: 'center' }),
  _headGround: headGround(92, 14, 84),
  img_head: image('', { x: 92, y: 14, width: 84, height: 84, mouseEnabled: true }),
  lb_name: name('', { x: 192, y: 20, fontSize: 28 }),
  lb_score: body('', { x: 192, y: 64 }),
  box_stars: box({ x: 500, y: 36 }, stars(40)),
});
/**
 * img_rank covers the same ground as img_bg, so a badge takes the place of the plain row. Six rows
 * just fit in the list: 6 * 118 + 5 * 4 = 728, of which the last 6 are empty.
 */
export class TravelGameRankItemUI extends layoutClass<typeof rank>(`${FOLDER}TravelGameRankItem.scene`) {}

/**
 * The own row stands at x 30 like the list, which keeps heads, names and stars in line with the
 * rows above. Its ground and place are hidden there, as _mine and lb_rank_my stand in for them.
 */
const ranks = layout(`${FOLDER}TravelGameRankPop.scene`, 720, 1080, {
  root: popupFrame(
    '解谜排行',
    { height: 1080 },
    {
      list_items: list({
        x: 30,
        y: 120,
        width: 660,
        height: 724,
        cell: rank,
        elastic: true,
        spaceY: 4,
      }),
      _mine: innerPanel({ x: 24, y: 862, width: 672, height: 178 }),
      _me: hint('我的名次', { x: 44, y: 880 }),
      lb_rank_my: name('', { x: 150, y: 874, fontSize: 28 }),
      sp_my_item: sprite({ x: 30, y: 916 }),
    },
  ),
});
export class TravelGameRankPopUI extends layoutClass<typeof ranks>(`${FOLDER}TravelGameRankPop.scene`) {}

/**
 * An input field with its button, for spreading into a pop-up's children. The text keeps 16 from
 * the field's edge on both sides, and the button follows 12 after the field: with the defaults, 40
 * + 460 + 12 = 512. Both users get the same member names, input_comment and btn_comment.
 */
const writing = (y: number, x = 40, width = 460) => ({
  _field: innerPanel({ x, y, width, height: 66 }),
  input_comment: textInput({
    x: x + 16,
    y,
    width: width - 32,
    height: 66,
    prompt: '想说什么？',
    promptColor: '#74746a',
    color: '#2b3538',
    fontSize: 26,
  }),
  btn_comment: secondButton('回复', { x: x + width + 12, y, small: true }),
});

/**
 * The message has the room from 172 down to 350, where the replies begin. The replies scroll in a
 * panel set a little inside their ground, so long talks don't reach the input field at 786.
 */
const read = layout(`${FOLDER}TravelGameMessagePop.scene`, 720, 900, {
  root: popupFrame(
    '留言',
    { height: 900 },
    {
      _headGround: headGround(40, 120, 96),
      img_head: image('', { x: 40, y: 120, width: 96, height: 96, mouseEnabled: true }),
      lb_name: name('', { x: 156, y: 122 }),
      btn_endorse: image(LIKE, { x: 580, y: 118, width: 56, height: 56, mouseEnabled: true }),
      lb_endorse_num: name('', { x: 642, y: 130, fontSize: 26 }),
      lb_message: body('', { x: 156, y: 172, width: 500, wordWrap: true, fontSize: 26, leading: 6 }),
      _replies: innerPanel({ x: 40, y: 350, width: 640, height: 410 }),
      pl_comment: panel(
        { x: 60, y: 366, width: 600, height: 380, vertical: true, elastic: true },
        { lb_comment_desc: htmlLabel('', { ...REPLIES, width: 590, fontSize: 26 }) },
      ),
      ...writing(786),
    },
  ),
});
export class TravelGameMessagePopUI extends layoutClass<typeof read>(`${FOLDER}TravelGameMessagePop.scene`) {}

/**
 * Has the input field alone, so its button must be found under the same names as in the larger
 * pop-up.
 */
const reply = layout(`${FOLDER}TravelGameCommentPop.scene`, 720, 320, {
  root: popupFrame('回一句', { height: 320 }, writing(160)),
});
export class TravelGameCommentPopUI extends layoutClass<typeof reply>(`${FOLDER}TravelGameCommentPop.scene`) {}

// ---- play ----

const star = layout(`${FOLDER}TravelGamePlayStarItem.scene`, 270, 74, {
  box_stars: hbox({ y: 0, space: 2 }, stars(36)),
  lb_condition: body('', { on: 'night', y: 40, width: 270 }),
});

/** What brings how many stars, side by side over the puzzle. */
/* @__NO_SIDE_EFFECTS__ */
export const conditions = (y: number) => ({
  img_stars: plaque({ x: 16, y, width: 868, height: 96 }),
  list_stars: list({ x: 40, y: y + 10, width: 840, height: 76, cell: star, repeatX: 3, repeatY: 1, spaceX: 14 }),
});

/**
 * Three conditions fill a row: 3 * 270 + 2 * 14 = 838 of 840. A fourth star condition would need
 * narrower cells.
 */
export class TravelGamePlayStarItemUI extends layoutClass<typeof star>(`${FOLDER}TravelGamePlayStarItem.scene`) {}

/**
 * The order of the children matters, since later ones lie on top. img_count_down comes after
 * box_play and takes the mouse, which covers the puzzle during the count; sp_close comes after it,
 * so leaving stays possible. The cover starts at y 112, below the bar with the clock. box_play is
 * 900 by 1340, the size of the puzzles' own layouts, and starts at 216, right below the conditions
 * that end at 118 + 96 = 214.
 */
const play = layout(`${FOLDER}TravelGamePlayMain.scene`, 900, 1600, {
  root: box(
    { width: 900, height: 1600, fitAs: 'window' },
    {
      _night: image('res/common/element/vq_nightbg.png', {
        fitAs: 'night',
        width: 1140,
        height: 2027,
        mouseEnabled: true,
      }),
      _place: room('garden'),
      _veil: image('res/common/element/vq_mask_02.png', {
        y: 108,
        width: 1140,
        height: 1920,
        alpha: 0.4,
        sliceGrid: '2,2,2,2',
      }),
      _bar: image('res/common/element/vq_titlebar.png', { width: 1140, height: 112 }),
      _above: image('res/common/element/vq_titlebar.png', { y: 1, width: 1140, height: 112, scaleY: -1 }),
      lb_cd: name('', { on: 'night', y: 30, width: 900, align: 'center', fontSize: 44 }),
      ...conditions(118),
      box_play: box({ y: 216, width: 900, height: 1340, ...spare({ sinks: 0.4 }) }),
      img_count_down: image(
        'res/common/element/vq_mask_02.png',
        { y: 112, width: 1140, height: 1920, alpha: 0.86, mouseEnabled: true },
        { img_count: image('', { x: 450, y: 560, width: 240, height: 240, anchorX: 0.5, anchorY: 0.5 }) },
      ),
      sp_close: sprite({ x: 16, y: 18 }),
    },
  ),
});
export class TravelGamePlayMainUI extends layoutClass<typeof play>(`${FOLDER}TravelGamePlayMain.scene`) {}

/**
 * The same picture that TravelGameResult gives to a star that wasn't won.
 */
const RESULT_STAR = 'res/travelgame/ylxing_bg_01.png';
/** The middle of the seal, which stands on the paper's upper edge. */
const SEAL = 130;
/**
 * Shared by sp_win and sp_fail, of which TravelGameResult shows one. With the anchor in the middle
 * the seal reaches from 8 to 252, which leaves the stars at 270 free.
 */
const SEAL_PLACE = { x: 360, y: SEAL, width: 460, height: 244, anchorX: 0.5, anchorY: 0.5 };
/**
 * The height is the seal's middle and the paper together: 130 + 650 = 780. The stars take 360 of
 * the 720 and so start at 180, with the middle one 14 higher than its neighbours.
 */
const result = layout(`${FOLDER}TravelGameResult.scene`, 720, 780, {
  root: box(
    { width: 720, height: 780 },
    {
      _paper: paper({ y: SEAL, width: 720, height: 650 }),
      sp_win: image('res/fightresult/bg_sl.png', SEAL_PLACE),
      sp_fail: image('res/fightresult/bg_sb.png', SEAL_PLACE),
      sp_stars: sprite(
        { x: 180, y: 270 },
        {
          _1: image(RESULT_STAR, { y: 14, width: 110, height: 110 }),
          _2: image(RESULT_STAR, { x: 125, width: 110, height: 110 }),
          _3: image(RESULT_STAR, { x: 250, y: 14, width: 110, height: 110 }),
        },
      ),
      lb_story: body('', { x: 60, y: 420, width: 600, height: 76, align: 'center', wordWrap: true, fontSize: 28 }),
      _line: divider({ x: 80, y: 502 }),
      _now: hint('这回', { x: 60, y: 540, width: 300, align: 'center' }),
      lb_cur: name('', { x: 60, y: 578, width: 300, align: 'center' }),
      _best: hint('最好', { x: 360, y: 540, width: 300, align: 'center' }),
      lb_max: name('', { x: 360, y: 578, width: 300, align: 'center' }),
      btn_close: secondButton('知道了', { x: 220, y: 656 }),
    },
  ),
});
export class TravelGameResultUI extends layoutClass<typeof result>(`${FOLDER}TravelGameResult.scene`) {}
