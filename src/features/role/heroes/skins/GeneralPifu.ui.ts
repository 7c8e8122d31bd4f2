/*
 * Lays out a hero's skins page and the popup for a single skin. The page has the figure in a panel
 * on the left and, on the right, a horizontal list built from the cell layout, with name, texts
 * and a button below it. The popup stacks figure, name, owner, text and button in one frame. Texts
 * and pictures that depend on the skin start empty, and the code that opens the view fills them by
 * node name.
 */
import { image, layout, layoutClass, list, panel, sprite } from '../../../../engine';
import { body, hint, mainButton, name, popupFrame, redDot, secondButton } from '../../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';

/**
 * The icon sits centred in its 132 point background, 14 + 104 + 14. The selection frame and the
 * name reach 8 points past both sides, 148 in all, so two neighbours need 16 points between them;
 * the list below gives spaceX 18.
 */
const cell = layout('uilayer/general/PifuCell.scene', 132, 176, {
  img_bg: image(`${ELEMENT}vq_itembg.png`, { width: 132, height: 132 }),
  img_icon: image('', { x: 14, y: 14, width: 104, height: 104 }),
  img_select: image('res/newbie/GG_2002.png', {
    x: -8,
    y: -8,
    width: 148,
    height: 148,
    sliceGrid: '60,60,60,60',
    visible: false,
  }),
  img_worn: image(`${ELEMENT}vq_dui_01.png`, { x: 92, y: 92, width: 36, height: 36 }),
  img_red: redDot(132),
  lb_name: hint('', { x: -8, y: 138, width: 148, align: 'center' }),
});
export class PifuCellUI extends layoutClass<typeof cell>('uilayer/general/PifuCell.scene') {}

/** What a hero can wear, and how he looks in it. */
const ui = layout('uilayer/general/GeneralPifu.scene', 868, 454, {
  _scene: panel(
    { x: 28, y: 28, width: 240, height: 396 },
    {
      _room: image('res/room/terrace_240x396.jpg', { width: 240, height: 396 }),
      spr_xiake: sprite({ x: 120, y: 376 }),
    },
  ),
  list_skin: list({ x: 300, y: 36, width: 540, height: 190, cell, horizontal: true, spaceX: 18, elastic: true }),
  lb_name: name('', { x: 300, y: 218, fontSize: 32 }),
  lb_des: body('', { x: 300, y: 262, width: 540, wordWrap: true }),
  lb_attr: body('', { x: 300, y: 298, width: 540, color: '#27693c' }),
  btn_ok: mainButton('', { x: 560, y: 350 }),
  img_red: redDot(840, { y: 344 }),
});
export default ui;
export class GeneralPifuUI extends layoutClass<typeof ui>('uilayer/general/GeneralPifu.scene') {}

/** A skin before the player has it. */
const tip = layout('uilayer/general/GeneralSkinTip.scene', 640, 900, {
  root: popupFrame(
    '衣装',
    { width: 640, height: 900 },
    {
      _scene: panel(
        { x: 44, y: 124, width: 552, height: 480 },
        {
          _room: image('res/room/terrace_552x480.jpg', { width: 552, height: 480 }),
          spr_xiake: sprite({ x: 276, y: 452 }),
        },
      ),
      lb_name: name('', { y: 622, width: 640, align: 'center', fontSize: 38 }),
      lb_owner: hint('', { y: 678, width: 640, align: 'center' }),
      lb_des: body('', { x: 50, y: 718, width: 540, align: 'center', wordWrap: true }),
      btn_get: secondButton('哪儿有', { x: 180, y: 780 }),
    },
  ),
});
export class GeneralSkinTipUI extends layoutClass<typeof tip>('uilayer/general/GeneralSkinTip.scene') {}
