/** How the name of a skeleton is turned into a path. */
export enum SkeletonPathType {
  xiake = 0,
  skeleton = 1,
  fullpath = 2,
}

/** The cells of a map: hexagons, oblique hexagons, diamonds. */
export enum MapGridType {
  bian6 = 1,
  bianXie6 = 2,
  bian4 = 3,
}
