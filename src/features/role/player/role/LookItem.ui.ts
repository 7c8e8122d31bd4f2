import { image, layout, layoutClass, sprite } from '../../../../engine';
import { body, innerPanel, redDot } from '../../../../ui/widgets/look';

/** What the role wears bears a tick. */
/* @__NO_SIDE_EFFECTS__ */
function tick(x: number, y: number) {
  return image('res/common/element/vq_dui_01.png', { x, y, width: 40, height: 40, visible: false });
}

// Around each cell is room for its selection and its red dot, which the list would cut off.

const portrait = layout('uilayer/roleinfo/LookPortrait.scene', 166, 212, {
  spr_head: sprite({ x: 8, y: 10 }),
  img_worn: tick(16, 18),
  img_red: redDot(160, { y: 4 }),
  lb_name: body('', { x: 8, y: 166, width: 150, align: 'center', overflow: 'shrink' }),
});
export class LookPortraitUI extends layoutClass<typeof portrait>('uilayer/roleinfo/LookPortrait.scene') {}

const badge = layout('uilayer/roleinfo/LookBadge.scene', 276, 152, {
  _ground: innerPanel({ x: 7, y: 10, width: 262, height: 132 }),
  img_select: image('res/newbie/GG_2002.png', {
    y: 2,
    width: 276,
    height: 148,
    sliceGrid: '60,60,60,60',
    visible: false,
  }),
  img_badge: image('', { x: 38, y: 26, width: 200, height: 56 }),
  img_worn: tick(219, 92),
  img_red: redDot(268, { y: 4 }),
  lb_name: body('', { x: 19, y: 94, width: 238, align: 'center', overflow: 'shrink' }),
});
export class LookBadgeUI extends layoutClass<typeof badge>('uilayer/roleinfo/LookBadge.scene') {}
