/**
 * A value on the way through all given ones, each piece taking an equal share of the time: even between two values, a
 * smooth curve through three and more.
 */
export function valueAt(values: readonly number[], time: number): number {
  const pieces = values.length - 1;
  const last = values[pieces]!;
  if (time >= 1 || pieces === 0) return last;
  const piece = Math.floor(time * pieces);
  const t = time * pieces - piece;
  const from = values[piece]!;
  const to = values[piece + 1]!;
  if (pieces === 1) return from + (to - from) * t;
  const before = piece > 0 ? values[piece - 1]! : beyond(from, to, values[2]!);
  const after = piece + 2 <= pieces ? values[piece + 2]! : beyond(to, from, values[piece - 1]!);
  return (
    from +
    (t * (to - before + t * (2 * before - 5 * from + 4 * to - after + t * (3 * (from - to) + after - before)))) / 2
  );
}

/** The value in front of the nearest three, so that they go on in the same bend. */
function beyond(nearest: number, second: number, third: number): number {
  return 3 * nearest - 3 * second + third;
}
