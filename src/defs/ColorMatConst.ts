/** 4 x 5 colour matrices for `ColorFilter`. */
export const ColorMatConst = {
  /** Adds 100 to red, green and blue: the flash of a model that is hit. */
  whiteMat: [1, 0, 0, 0, 100, 0, 1, 0, 0, 100, 0, 0, 1, 0, 100, 0, 0, 0, 1, 0],
  /** Luminance, alpha kept. */
  grayMat: [0.3086, 0.6094, 0.082, 0, 0, 0.3086, 0.6094, 0.082, 0, 0, 0.3086, 0.6094, 0.082, 0, 0, 0, 0, 0, 1, 0],
} as const;
