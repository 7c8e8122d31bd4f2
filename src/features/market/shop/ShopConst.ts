export const ShopConst = {
  /** The width of a tab in the strip of shops. */
  PAGE_W: 147,
} as const;
