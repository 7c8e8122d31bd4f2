import { image, sprite } from '../../../../engine';

/** Reaches as far as the longest and the widest screen. */
const WHOLE = { x: -120, y: -214, width: 1140, height: 2028 };

/** Darkens the scene, so that texts over it can be read. */
/* @__NO_SIDE_EFFECTS__ */
export const sceneShade = (visible = true) =>
  image('res/common/element/vq_mask_02.png', { ...WHOLE, sliceGrid: '2,2,2,2', alpha: 0.8, visible });

/** The grounds of a caption: black, or the scene itself; `showGround` chooses one. */
/* @__NO_SIDE_EFFECTS__ */
export const grounds = () => ({
  spr_black: sprite({ visible: false }),
  spr_cjms: sceneShade(false),
});
