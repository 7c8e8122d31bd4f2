/** Kind of a view; `HalfUI` is preset by the view, the others follow from the height of its layout. */
export enum UIType {
  FullUI = 0,
  HalfUI = 1,
  PopUI = 2,
}

/** What of the main view's top bar stays visible under a half-screen view. */
export enum TopShowType {
  Hide = 0,
  ShowLeft = 1,
  ShowRight = 2,
  ShowAll = 3,
}

export enum BottomShowType {
  Hide = 0,
  Show = 1,
}

/** Layers that a view hands to the story player. */
export enum StoryLayerType {
  UIScene = -1,
  UnderMapBg = 0,
  MapBg = 1,
  Camera = 2,
  NpcCtr = 3,
}

/** What last happened to the view stack. */
export enum UICountChange {
  none = 0,
  delete = 1,
  addfinish = 2,
}
