/** Sizes of the strip of shops. */
export const ShopConst = {
  PAGE_W: 147,
  /** Shops that show without scrolling. */
  PAGE_SHOW_MAX: 4,
} as const;
