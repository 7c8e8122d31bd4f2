/*
 * Lays out the treasure window, the cell of one slot and the popup that lists such cells. Texts
 * and pictures that depend on the box are left empty here for the windows to fill. The cell's
 * layout serves twice: as the base of its own class and as the cell of the popup's list, so a
 * change of its size also changes how many fit in a row.
 */
import { box, htmlLabel, image, label, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { hint, mainButton, name, paper, plaque, popupFrame, redDot } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * For lines inside the state plaque, which is 600 wide too; the two must stay equal for the text
 * to sit in its middle.
 */
const CENTRED = { width: 600, align: 'center' } as const;

/** The box that the guild fills now. */
const treasure = layout('uilayer/saiji/wulinwar/WuLinWarBox.scene', 900, 1600, {
  root: sceneFrame('帮会宝库', 'res/room/whole_counting.jpg', {
    sp_effect: sprite({ x: 450, y: 560 }),
    _stand: image('res/room/pedestal_gold.png', { x: 250, y: 690, width: 400, height: 166 }),
    img_box: image('', { x: 264, y: 408, width: 372, height: 372 }),
    img_red: redDot(604, { y: 464 }),
    _state: plaque(
      { x: 150, y: 872, width: 600, height: 158 },
      {
        lb_index: name('', { y: 14, ...CENTRED, on: 'night', fontSize: 32 }),
        lb_state: htmlLabel('', { y: 64, ...CENTRED, fontSize: 27, color: '#f0ddac' }),
        lb_time: label('', { y: 108, ...CENTRED, fontSize: 26, color: '#d5dddd' }),
      },
    ),
    _low: low({
      _paper: paper({ x: 30, y: 1060, width: 840, height: 430 }),
      pn_text: panel(
        { x: 80, y: 1104, width: 740, height: 120, vertical: true },
        { lb_act: htmlLabel('', { width: 740, wordWrap: true, fontSize: 27, leading: 12, color: '#2b3538' }) },
      ),
      lb_pay: hint('', { x: 80, y: 1242, width: 740, wordWrap: true, fontSize: 26 }),
      btn_ok: mainButton('挑一格', { x: 310, y: 1366, width: 280 }),
    }),
  }),
});
export class WuLinWarBoxUI extends layoutClass<typeof treasure>('uilayer/saiji/wulinwar/WuLinWarBox.scene') {}

/**
 * Everything is centred on a width of 226: the closed box takes 43 + 140 + 43. The goods icon,
 * which the cell's class makes 116 wide, takes 55 + 116 + 55.
 */
const slot = layout('uilayer/saiji/wulinwar/WuLinWarBoxAwardItem.scene', 226, 226, {
  _ground: box(
    { x: 3, y: 3 },
    {
      img_ground: image('res/common/element/vq_innerpanel.png', { width: 220, height: 216, sliceGrid: '16,16,16,16' }),
    },
  ),
  img_box: image('', { x: 43, y: 14, width: 140, height: 140 }),
  sp_good: sprite({ x: 55, y: 26 }),
  lb_name: hint('', { y: 168, width: 226, align: 'center', overflow: 'shrink' }),
});
export class WuLinWarBoxAwardItemUI extends layoutClass<typeof slot>(
  'uilayer/saiji/wulinwar/WuLinWarBoxAwardItem.scene',
) {}

/**
 * Used for the scene, the popup frame and the width of the hint, which keeps the three in step.
 * The list fits it with margins of 40: 40 + 700 + 40 = 780. Three cells and two gaps need 3 × 226
 * + 2 × 10 = 698 of those 700.
 */
const SIZE = { width: 780, height: 1160 };

/** The slots of a box: one for each member. */
const slots = layout('uilayer/saiji/wulinwar/WuLinWarBoxAward.scene', SIZE.width, SIZE.height, {
  root: popupFrame('挑一格', SIZE, {
    _hint: hint('每人一格，先到先挑', { y: 104, width: SIZE.width, align: 'center', fontSize: 26 }),
    lst_slots: list({
      x: 40,
      y: 156,
      width: 700,
      height: 960,
      cell: slot,
      elastic: true,
      repeatX: 3,
      spaceX: 10,
      spaceY: 10,
    }),
  }),
});
export class WuLinWarBoxAwardUI extends layoutClass<typeof slots>('uilayer/saiji/wulinwar/WuLinWarBoxAward.scene') {}
