import { placeHeight } from '../../src/ui/places/placeHeight';

/** A picture whose name ends in its size; rooms also say the hour. */
const SIZED = /^(.+_\d+x)(\d+)(\.\w+)$/;
const ROOM = /^(res\/room\/[a-z_]+_)\d(_.+)$/;
const HOURS = [1, 2, 3];
/** Before the near end of a room stand those who are at home, others on each of three days. */
const NEAR = /^res\/room\/near_([a-z]+)_.+$/;
const HOSTS = [1, 2, 3];

/** Places on all screens between the lowest and the highest on which they were seen, at all hours. */
export function allPlaces(paths: Iterable<string>): string[] {
  const seen = new Map<string, number[]>();
  for (const path of paths) {
    const [, name, height, extension] = SIZED.exec(path) ?? [];
    if (name) seen.set(`${name}*${extension}`, [...(seen.get(`${name}*${extension}`) ?? []), Number(height)]);
  }
  const sized = [...seen].flatMap(([name, heights]) => {
    const [least, most] = [Math.min(...heights), Math.max(...heights)];
    const between = Array.from({ length: most - least }, (_, more) => placeHeight(least + more));
    return [...new Set([...heights, ...between])].map((height) => name.replace('*', String(height)));
  });
  const hosts = sized.flatMap((path) =>
    NEAR.test(path) ? HOSTS.map((cast) => path.replace(NEAR, `res/room/hosts_$1_${cast}.png`)) : [],
  );
  const rooms = sized.flatMap((path) =>
    ROOM.test(path) ? HOURS.map((hour) => path.replace(ROOM, `$1${hour}$2`)) : path,
  );
  return [...rooms, ...hosts];
}
