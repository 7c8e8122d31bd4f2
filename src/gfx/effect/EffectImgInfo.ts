/** One picture of an effect or model: its rectangle in the image, and its corner seen from the origin. */
export interface EffectImgInfo {
  x: number;
  y: number;
  width: number;
  height: number;
  offX: number;
  offY: number;
}
