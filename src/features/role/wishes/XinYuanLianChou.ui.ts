/*
 * Describes the layouts of a wish card, the wish window and the result window, and derives a typed
 * class from each. Texts left empty here, such as the tip and the label of `btn_draw`, are filled
 * in by the window's code. Both windows have a bare sprite `list_card`, which is the origin that
 * cards are placed around.
 */
import { box, image, layout, layoutClass, sprite } from '../../../engine';
import { body, mainButton, name, plaque, popupFrame, quietButton, secondButton } from '../../../ui/widgets/look';
import { low, middle } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';
import { heroCardNodes } from '../heroes/inn/heroCard.ui';

/** Somebody who would come, or the back of his card. */
const card = layout('uilayer/xinyuan/WishCard.scene', 250, 300, {
  spr_eff: sprite({ x: 125, y: 150 }),
  box_face: box({ width: 250, height: 300 }, heroCardNodes()),
  img_back: image(
    'res/common/element/vq_plaque.png',
    { width: 250, height: 300, sliceGrid: '16,16,16,16' },
    {
      _lamp: image('res/common/funcicon/denglong.png', { x: 75, y: 70, width: 100, height: 100 }),
      // In a hand of cards the next one covers the right of it.
      _wish: name('愿', { on: 'night', x: 92, y: 196, width: 60, align: 'center', fontSize: 56, color: '#f0ddac' }),
    },
  ),
});
/**
 * The type argument is gone at run time, so the path alone ties the class to its layout: both
 * strings have to stay equal.
 */
export class WishCardUI extends layoutClass<typeof card>('uilayer/xinyuan/WishCard.scene') {}

const ui = layout('uilayer/xinyuan/XinYuanLianChou.scene', 900, 1600, {
  root: sceneFrame(
    '心愿',
    'res/room/whole_oath.jpg',
    {
      _tip: plaque(
        { x: 100, y: 190, width: 700, height: 92 },
        { lb_tip: body('', { on: 'night', width: 700, height: 92, align: 'center', valign: 'middle', fontSize: 28 }) },
      ),
      _cards: middle({
        list_card: sprite({ x: 450, y: 636 }),
        img_lights: image('res/room/wishes.png', { y: 310, width: 900, height: 1200, visible: false }),
      }),
      _low: low({
        btn_draw: secondButton('', { x: 140, y: 1300, width: 290, height: 92 }),
        btn_take: mainButton('请来', { x: 470, y: 1300, width: 290, height: 92 }),
      }),
    },
    { help: false },
  ),
});
export default ui;
export class XinYuanLianChouUI extends layoutClass<typeof ui>('uilayer/xinyuan/XinYuanLianChou.scene') {}

/**
 * Three cards across reach 397 to each side of `list_card` (272 + 125), at scale 0.9 about 357,
 * which fits the 418 on either side of the middle. Two rows are 640 high, scaled 576, and end at
 * 746, above the buttons at 840.
 */
const result = layout('uilayer/xinyuan/XinYuanLianChouResult.scene', 836, 980, {
  root: popupFrame(
    '愿见之人',
    { width: 836, height: 980 },
    {
      // The fan is as wide as the whole paper.
      list_card: sprite({ x: 418, y: 170, scaleX: 0.9, scaleY: 0.9 }),
      btn_again: quietButton('重新许愿', { x: 108, y: 840 }),
      btn_ok: mainButton('就是他们', { x: 448, y: 840 }),
    },
  ),
});
export class XinYuanLianChouResultUI extends layoutClass<typeof result>(
  'uilayer/xinyuan/XinYuanLianChouResult.scene',
) {}
