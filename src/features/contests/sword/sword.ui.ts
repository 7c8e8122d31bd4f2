/*
 * Describes the sword war's screens as trees of nodes with their places and sizes. Each layout is
 * followed by a class typed from it, so a view reaches the nodes by the names given here, as in
 * ui.btn_ok. Labels with empty text and bare sprites are places that the views fill while running.
 * The exported measures let other code count with the same numbers as the layouts.
 */
import { box, htmlLabel, image, layout, layoutClass, panel, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { countRow } from '../../../ui/widgets/countRow.ui';
import { body, mainButton, name, namedSign, plaque, popupFrame, secondButton } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * Spread into labels that run across the whole 900 of the screen, so they are centred without an
 * x. The const assertion keeps 'center' a literal type instead of a plain string.
 */
const WIDE = { width: 900, align: 'center' } as const;
const SIGN = 'res/common/funcicon/';
/** Seven ledges, one above the other. */
export const CLIFF = { height: 2640, first: 230, climb: 330, left: 228, right: 672 } as const;
/**
 * One picture stretched to several sizes. Where it is 1140 wide it starts at -120 and ends at
 * 1020, so it reaches 120 beyond the 900 of the layout on both sides.
 */
const NIGHT = 'res/common/element/vq_nightbg.png';
/** Behind the chosen one of two. */
const LIT = 'res/room/light.png';

/**
 * The height of 330 equals CLIFF.climb, so items placed one climb apart meet without gap or
 * overlap. The figure is anchored at its bottom centre, which makes its position the point where
 * it stands. btn_pk and lb_lock occupy the same spot in sp_info and would cover each other if both
 * were visible.
 */
const master = layout('uilayer/daojianwar/DaoJianWarBossItem.scene', 900, 330, {
  img_lihui: image('', { width: 170, height: 300, anchorX: 0.5, anchorY: 1 }),
  img_name: image('', { width: 78, height: 208 }),
  sp_info: box(
    { width: 340, height: 240 },
    {
      _plate: plaque({ width: 340, height: 236 }),
      lb_time: name('', { on: 'night', y: 14, width: 340, align: 'center', fontSize: 26 }),
      sp_good: sprite({ x: 170, y: 96 }),
      btn_pk: secondButton('进去', { x: 90, y: 158, width: 160, small: true }),
      lb_lock: body('', { on: 'night', y: 172, width: 340, align: 'center', fontSize: 26 }),
      img_sever: plaque(
        { x: 256, y: -26, width: 84, height: 40 },
        {
          _cross: body('跨服', { on: 'night', width: 84, height: 40, align: 'center', valign: 'middle', fontSize: 26 }),
        },
      ),
    },
  ),
});
/**
 * The scene path repeats the one given to the layout above; keep the two the same.
 */
export class DaoJianWarBossItemUI extends layoutClass<typeof master>('uilayer/daojianwar/DaoJianWarBossItem.scene') {}

/**
 * The ladder's box starts hidden, so the cliff is what shows until a view switches over. In that
 * box btn_ok and img_max overlap and are meant to take turns. The cliff's content is 2640 + 190 =
 * 2830 high in a panel of 1600. Scrolled to its end, the picture stops at 1600 - 190 = 1410, just
 * above the dark foot that begins at 1430, so the lowest ledge isn't covered. A change to the
 * foot's height therefore concerns _ground too.
 */
const main = layout('uilayer/daojianwar/DaoJianWar.scene', 900, 1600, {
  root: sceneFrame(
    '刀剑争锋',
    'res/contest/place_yard_1140x2300.jpg',
    {
      sp_alone: box(
        { width: 900, height: 1600, visible: false },
        {
          sp_xiake: sprite({ x: 450, y: 1080 }),
          _plate: plaque({ x: 250, y: 1100, width: 400, height: 70 }),
          fc_lv: name('', { ...WIDE, on: 'night', y: 1114, fontSize: 32 }),
          sp_good: sprite({ x: 450, y: 1236 }),
          btn_ok: mainButton('讨教', { x: 310, y: 1310, width: 280 }),
          img_max: name('今天的都打完了', { ...WIDE, on: 'night', y: 1330 }),
        },
      ),
      // What climbs up the cliff goes under it.
      _strip: image(NIGHT, { x: -120, y: 110, width: 1140, height: 90, mouseEnabled: true }),
      lb_num: htmlLabel('', {
        x: 250,
        y: 142,
        width: 330,
        align: 'center',
        fontSize: 28,
        color: '#f4efe0',
        bold: true,
      }),
      btn_add: secondButton('加', { x: 594, y: 130, width: 66, height: 54, small: true, labelSize: 26 }),
      _foot: low({
        _night: image(NIGHT, { x: -120, y: 1430, width: 1140, height: 170 }),
        img_boss: image(LIT, { x: 220, y: 1428, width: 160, height: 144 }),
        img_role: image(LIT, { x: 520, y: 1428, width: 160, height: 144 }),
        btn_boss: namedSign(`${SIGN}arena.png`, '宗师', 100, { x: 250, y: 1450 }),
        btn_role: namedSign(`${SIGN}mingdan.png`, '独战', 100, { x: 550, y: 1450 }),
      }),
    },
    {
      help: false,
      under: {
        pn_cliff: panel(
          { width: 900, height: 1600, vertical: true, elastic: true, ...spare({ grows: 1 }) },
          {
            img_cliff: image(`res/contest/place_cliff_900x${CLIFF.height}.jpg`, { width: 900, height: CLIFF.height }),
            sp_masters: sprite(),
            _ground: image(NIGHT, { y: CLIFF.height, width: 900, height: 190 }),
          },
        ),
      },
    },
  ),
});
export class DaoJianWarUI extends layoutClass<typeof main>('uilayer/daojianwar/DaoJianWar.scene') {}

/**
 * lb_time stays empty unless the popup is opened for the masters, the one kind with a recovery
 * clock. sp_yb is an html label because the price arrives as markup from costText.
 */
const purchase = layout('uilayer/daojianwar/DaoJianWarNumTip.scene', 720, 620, {
  root: popupFrame(
    '添几次',
    { height: 620 },
    {
      lb_now: body('', { y: 120, width: 720, align: 'center', fontSize: 28 }),
      lb_pay: body('', { y: 170, width: 720, align: 'center', fontSize: 28 }),
      lb_time: body('', { y: 220, width: 720, align: 'center', fontSize: 26 }),
      spr_more: countRow(290),
      sp_yb: htmlLabel('', { x: 60, y: 410, width: 600, align: 'center', fontSize: 32, color: '#2b3538' }),
      btn_ok: mainButton('买下', { x: 220, y: 486 }),
    },
  ),
});
export class DaoJianWarNumTipUI extends layoutClass<typeof purchase>('uilayer/daojianwar/DaoJianWarNumTip.scene') {}

// ---- the room ----

export const FIELD = { x: 50, y: 820, width: 800, height: 400 } as const;

/**
 * box_player covers the whole FIELD, from 50 to 850 across and 820 to 1220 down. sp_player sits at
 * the same corner, so what is put into either counts from the same origin. The master stands at
 * 800, just above the field's upper edge.
 */
const room = layout('uilayer/daojianwar/DaoJianWarBossScene.scene', 900, 1600, {
  root: sceneFrame(
    '刀剑争锋',
    'res/contest/place_bamboo_1140x2300.jpg',
    {
      sp_boss: sprite({ x: 450, y: 800 }),
      sp_info: box(
        { x: 250, y: 130, width: 400, height: 120 },
        {
          _plate: plaque({ width: 400, height: 112 }),
          lb_boss: name('', { on: 'night', y: 12, width: 400, align: 'center', fontSize: 30 }),
          lb_time: body('', { on: 'night', y: 62, width: 400, align: 'center' }),
        },
      ),
      box_player: box(FIELD),
      sp_player: sprite({ x: FIELD.x, y: FIELD.y }),
      btn_ok: mainButton('挑战宗师', { x: 300, y: 1400, width: 300 }),
    },
    { help: false },
  ),
});
export class DaoJianWarBossSceneUI extends layoutClass<typeof room>('uilayer/daojianwar/DaoJianWarBossScene.scene') {}

/** The whole bar over somebody's head. */
export const BLOOD = 110;

/**
 * The layout has no size of its own: its origin is the point where the figure stands, and what is
 * above it has a negative y. The two bars lie on each other, the pale one keeping the full length
 * behind the other. Their x of -55 is half of BLOOD, so a new length needs a new x to stay
 * centred.
 */
const figure = layout('uilayer/daojianwar/DaoJianWarPlayer.scene', 0, 0, {
  spr_model: sprite(),
  spr_arrow: sprite({ y: -226 }),
  lb_name: name('', {
    on: 'night',
    x: -100,
    y: -206,
    width: 200,
    align: 'center',
    fontSize: 26,
    stroke: 4,
    strokeColor: '#1f323b',
  }),
  img_bg: image('res/common/element/vq_progress_red.png', { x: -55, y: -174, width: BLOOD, height: 10, alpha: 0.3 }),
  pn_pro: image('res/common/element/vq_progress_red.png', { x: -55, y: -174, width: BLOOD, height: 10 }),
  btn_ok: box({ x: -50, y: -170, width: 100, height: 180 }),
});
export class DaoJianWarPlayerUI extends layoutClass<typeof figure>('uilayer/daojianwar/DaoJianWarPlayer.scene') {}

/**
 * Both sprites are placed for the middle of 720. The head is 120 wide in SwordEnd, so it starts at
 * 360 - 60 = 300, while the goods are centred by their own cell settings and start from 360
 * itself.
 */
const end = layout('uilayer/daojianwar/SwordEnd.scene', 720, 680, {
  root: popupFrame(
    '离场',
    { height: 680 },
    {
      sp_head: sprite({ x: 300, y: 116 }),
      lb_msg: htmlLabel('', { x: 60, y: 256, width: 600, align: 'center', fontSize: 27, color: '#2b3538', leading: 8 }),
      sp_goods: sprite({ x: 360, y: 420 }),
      lb_close: body('', { y: 506, width: 720, align: 'center', fontSize: 26 }),
      btn_ok: mainButton('好', { x: 240, y: 564, width: 240, height: 70 }),
    },
  ),
});
export class SwordEndUI extends layoutClass<typeof end>('uilayer/daojianwar/SwordEnd.scene') {}

/**
 * btn_pk is a bare touch area over the plate and ends at 250, where btn_close begins at 248. The
 * close button comes later in the tree and so lies on top in that narrow overlap. img_pk is a text
 * in spite of its prefix.
 */
const icon = layout('uilayer/daojianwar/DaoJianWarIcon.scene', 300, 110, {
  _plate: plaque({ width: 300, height: 104 }),
  img_icon: sprite({ x: 10, y: 8 }),
  lb_name: name('', { on: 'night', x: 106, y: 14, width: 180, fontSize: 26, overflow: 'shrink' }),
  img_pk: body('你在里面', { on: 'night', x: 106, y: 58, fontSize: 26 }),
  btn_pk: box({ width: 250, height: 104 }),
  btn_close: secondButton('×', { x: 248, y: 50, width: 44, height: 44, small: true, labelSize: 26 }),
});
export class DaoJianWarIconUI extends layoutClass<typeof icon>('uilayer/daojianwar/DaoJianWarIcon.scene') {}
