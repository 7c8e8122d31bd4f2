import type { Side } from '../battle/fight';

/** What helps a line-up in a war over a place; its head shows it. Rows of table `buffjh`. */
enum Help {
  streak = 1,
  wall = 2,
  drum = 3,
}

/** Each fight won in a row makes blows so much harder, in percent, up to so many fights. */
const STREAK = { percent: 3, most: 5 } as const;
/** Percent of each blow. */
const WALL_TAKES = 5;
const DRUM_SPEEDS = 5;

const has = ({ info }: Side, help: Help) => info.headBuff.some(({ id }) => id === help);

function show({ info }: Side, id: Help, lv: number, value: number): Side['info'] {
  const others = info.headBuff.filter((other) => other.id !== id);
  return { ...info, headBuff: lv > 0 ? [...others, { id, lv, value }] : others };
}

/** Whoever has won goes into the next fight with more spirit. */
export function encouraged(side: Side): Side {
  const { percent, most } = STREAK;
  const before = side.info.headBuff.find(({ id }) => id === Help.streak)?.lv ?? 0;
  const lv = Math.min(most, before + 1);
  const harder = (100 + lv * percent) / (100 + before * percent);
  const fighters = side.fighters.map((one) => ({ ...one, attack: one.attack * harder }));
  return { ...side, fighters, info: show(side, Help.streak, lv, lv * percent) };
}

/** A wall takes a part of every blow. */
export function behindWall(side: Side): Side {
  const fighters = side.fighters.map((one) => ({ ...one, cover: WALL_TAKES / 100 }));
  return { ...side, fighters, info: show(side, Help.wall, 1, WALL_TAKES) };
}

/** People are quicker as long as they hear the drum. */
export function drummed(side: Side, isBeaten: boolean): Side {
  if (isBeaten === has(side, Help.drum)) return side;
  const quicker = 1 + DRUM_SPEEDS / 100;
  const fighters = side.fighters.map((one) => ({ ...one, speed: one.speed * (isBeaten ? quicker : 1 / quicker) }));
  return { ...side, fighters, info: show(side, Help.drum, Number(isBeaten), DRUM_SPEEDS) };
}
