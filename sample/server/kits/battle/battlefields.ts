/** Where fights take place; a number's last two digits choose the picture. */
export const FIELDS = {
  inn: 2000000,
  arena: 2000001,
  hall: 2000002,
  harbour: 2000003,
  tomb: 2000004,
  market: 2000005,
  snow: 2000006,
  bamboo: 2000007,
  desert: 2000008,
  temple: 2000009,
  meadow: 2000010,
  ferry: 2000011,
  siege: 2000012,
} as const;

/** The ground of a story's scene, by the scene's map. */
export const fieldOfScene = (map: number | string): number => 2200000 + Number(map);
