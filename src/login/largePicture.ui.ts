import { image } from '../engine';

/** A ground in the middle of the screen, which the longest and the widest one still lie within. */
/* @__NO_SIDE_EFFECTS__ */
export function largePicture(skin: string) {
  const scripts = { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } };
  return image(skin, { width: 1140, height: 2028, anchorX: 0.5, anchorY: 0.5, scripts });
}
