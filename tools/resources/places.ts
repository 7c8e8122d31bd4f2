import { placeHeight } from '../../src/framework/places/placeHeight';

/** A picture whose name ends in its size; rooms also say the hour. */
const SIZED = /^(.+_\d+x)(\d+)(\.\w+)$/;
const ROOM = /^(res\/room\/[a-z_]+_)\d(_.+)$/;
const HOURS = [1, 2, 3];
/** Before the near end of a room stand those who are at home, others on each of three days. */
const NEAR = /^res\/room\/(?:near|edge)_([a-z]+)_.+$/;
const HOSTS = [1, 2, 3];
/** It is as high as the rows above leave room for, on any screen. */
const NEAR_HEIGHTS = { least: 713, most: 1895 };

/** The tour sees a window on several screens. Heights that lie farther apart belong to different windows. */
const FARTHEST = 1.5;

/** What fills the shortest screen fills all others, too: rows may have come before the tour saw it there. */
const WHOLE = { name: /_900x/, least: 1433, most: 2180 };

/** What hangs below rows is as low as this before it goes. */
const PAINTING = { name: /\/view_\d+x/, least: 360 };

const stepsBetween = (least: number, most: number): number[] =>
  Array.from({ length: most - least }, (_, more) => placeHeight(least + more));

/** Places on all screens between those on which they were seen, at all hours. */
export function allPlaces(paths: Iterable<string>): string[] {
  const seen = new Map<string, number[]>();
  for (const path of paths) {
    const [, name, height, extension] = SIZED.exec(path) ?? [];
    if (name) seen.set(`${name}*${extension}`, [...(seen.get(`${name}*${extension}`) ?? []), Number(height)]);
  }
  const sized = [...seen].flatMap(([name, heights]) => {
    const near = NEAR.test(name) ? stepsBetween(NEAR_HEIGHTS.least, NEAR_HEIGHTS.most) : [];
    const lowest = PAINTING.name.test(name) ? [placeHeight(PAINTING.least)] : [];
    const isWhole = WHOLE.name.test(name) && heights.some((height) => height >= WHOLE.least && height <= WHOLE.most);
    const whole = isWhole ? stepsBetween(WHOLE.least, WHOLE.most) : [];
    const sorted = [...near, ...lowest, ...whole, ...heights].sort((a, b) => a - b);
    const between = sorted.flatMap((height, index) => {
      const next = sorted[index + 1] ?? height;
      return next > height * FARTHEST ? [] : stepsBetween(height, next);
    });
    return [...new Set([...sorted, ...between])].map((height) => name.replace('*', String(height)));
  });
  const hosts = sized.flatMap((path) =>
    NEAR.test(path) ? HOSTS.map((cast) => path.replace(NEAR, `res/room/hosts_$1_${cast}.png`)) : [],
  );
  const rooms = sized.flatMap((path) =>
    ROOM.test(path) ? HOURS.map((hour) => path.replace(ROOM, `$1${hour}$2`)) : path,
  );
  return [...rooms, ...hosts];
}
