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

// The ribbon itself bears the name; beside it stands what it is for.
const badge = layout('uilayer/roleinfo/LookBadge.scene', 830, 132, {
  _ground: innerPanel({ x: 7, y: 10, width: 816, height: 112 }),
  img_select: image('res/newbie/GG_2002.png', {
    y: 2,
    width: 830,
    height: 128,
    sliceGrid: '60,60,60,60',
    visible: false,
  }),
  img_badge: image('', { x: 38, y: 38, width: 200, height: 56 }),
  lb_about: body('', { x: 270, y: 10, width: 460, height: 112, valign: 'middle', wordWrap: true, overflow: 'shrink' }),
  img_worn: tick(762, 46),
  img_red: redDot(822, { y: 4 }),
});
export class LookBadgeUI extends layoutClass<typeof badge>('uilayer/roleinfo/LookBadge.scene') {}
