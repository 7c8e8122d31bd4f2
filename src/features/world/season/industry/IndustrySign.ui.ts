/*
 * Lays out the sign of an industry in two separate parts: box_main with picture, flag, name and
 * status, and img_icon_bg as the bubble above. IndustrySign pulses the bubble alone, which is why
 * it lies beside box_main and not in it. Both take the mouse.
 */
import { box, image, layout, layoutClass } from '../../../../engine';
import { body, name, plaque, redDot } from '../../../../ui/widgets/look';

const WIDTH = 190;
const PILL = { width: WIDTH, height: 32 } as const;
/**
 * The centred anchor makes y 44 the middle, so the bubble covers y 6 to 82 and overlaps the top of
 * the works, which begin at 50.
 */
const BUBBLE = 76;

/** The works themselves, their name below and what waits there above. */
const ui = layout('uilayer/jianghuplus/map/JiangHuPlusMapChanYe.scene', WIDTH, 230, {
  box_main: box(
    { width: WIDTH, height: 230, mouseEnabled: true },
    {
      img_works: image('', { x: 19, y: 50, width: 152, height: 140 }),
      img_flag: image('', { x: 14, y: 92, width: 30, height: 43, visible: false }),
      _pill: plaque(
        { ...PILL, y: 166 },
        { lb_name: name('', { ...PILL, on: 'night', align: 'center', valign: 'middle', fontSize: 26 }) },
      ),
      lb_status: body('', { ...PILL, y: 200, align: 'center', fontSize: 26, stroke: 4, strokeColor: '#1b2326' }),
    },
  ),
  img_icon_bg: image(
    'res/common/element/vq_ritem_blue.png',
    { x: WIDTH / 2, y: 44, width: BUBBLE, height: BUBBLE, anchorX: 0.5, anchorY: 0.5, mouseEnabled: true },
    {
      img_icon: image('', { x: 8, y: 8, width: BUBBLE - 16, height: BUBBLE - 16 }),
      img_icon_red: redDot(BUBBLE),
      lb_first: name('首占', {
        x: -12,
        y: -36,
        width: 100,
        align: 'center',
        fontSize: 26,
        color: '#f0ddac',
        stroke: 4,
        strokeColor: '#1b2326',
      }),
    },
  ),
});
export class IndustrySignUI extends layoutClass<typeof ui>('uilayer/jianghuplus/map/JiangHuPlusMapChanYe.scene') {}
