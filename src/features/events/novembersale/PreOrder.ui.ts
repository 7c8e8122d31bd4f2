/*
 * Lays out the pre-order popup and the smaller window that tells the price after a cut. PreOrder
 * and CutResult fill in the empty texts through the keys used here. lb_done lies over the place of
 * btn_go, which works because PreOrder.draw gives it words just when the button is hidden.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../../engine';
import { body, helpButton, mainButton, name, plaque, popupFrame, redDot, title } from '../../../ui/widgets/look';

/**
 * Both scenes are 720 wide. A label that also sets anchorX to 0.5 needs x 360, or its middle would
 * lie on the left edge.
 */
const MIDDLE = { width: 720, align: 'center' } as const;

/** A sack of rice whose price is cut day by day. */
const ui = layout('uilayer/act2311/act231111/Act231111YuGou.scene', 720, 1060, {
  root: popupFrame(
    '先占一袋',
    { height: 1060 },
    {
      btn_sm: helpButton({ x: 44, y: 120 }),
      img_sack: image('', { x: 230, y: 120, width: 260, height: 260 }),
      lb_price: label('', {
        ...MIDDLE,
        x: 360,
        y: 430,
        height: 76,
        anchorX: 0.5,
        anchorY: 0.5,
        font: 'serif',
        bold: true,
        fontSize: 64,
        color: '#a62e24',
      }),
      lb_first: body('', { ...MIDDLE, y: 478, fontSize: 27 }),
      _band: plaque({ x: 45, y: 530, width: 630, height: 180 }),
      sp_goods: sprite({ x: 360, y: 620 }),
      lb_today: name('', { ...MIDDLE, y: 736, fontSize: 29 }),
      lb_time: body('', { ...MIDDLE, y: 784, fontSize: 26 }),
      btn_go: mainButton('', { x: 220, y: 860 }),
      img_red: redDot(500, { y: 854 }),
      lb_done: name('', { ...MIDDLE, y: 884, fontSize: 30 }),
    },
  ),
});
export default ui;
export class PreOrderUI extends layoutClass<typeof ui>('uilayer/act2311/act231111/Act231111YuGou.scene') {}

/** What a cut has left of the price. */
const cut = layout('uilayer/act2311/act231111/Act231111YuGouKJ.scene', 720, 460, {
  root: box(
    { width: 720, height: 460 },
    {
      _band: plaque({ y: 60, width: 720, height: 320 }),
      lb_text: name('', { ...MIDDLE, y: 92, on: 'night', fontSize: 32 }),
      lb_price: title('', {
        ...MIDDLE,
        x: 360,
        y: 234,
        height: 120,
        anchorX: 0.5,
        anchorY: 0.5,
        on: 'night',
        fontSize: 104,
      }),
      lb_saved: name('', { ...MIDDLE, y: 316, on: 'night', fontSize: 28 }),
      sp_effect: sprite({ x: 360, y: 230 }),
    },
  ),
});
/**
 * The effects start at y 230 and the price is centred at y 234, so they play over it. CutResult
 * hides lb_price and lb_saved until the knife has flashed.
 */
export class CutResultUI extends layoutClass<typeof cut>('uilayer/act2311/act231111/Act231111YuGouKJ.scene') {}
