/** A run of pictures; models that turn have one for each way they are drawn in. */
export interface EffectAction {
  way: number;
  /** Blank frames before the first picture. */
  front: number;
  images: readonly number[];
}
