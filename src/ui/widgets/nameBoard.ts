/** Boards hang for names of two to six characters. */
const SHORTEST = 2;
const LONGEST = 6;

/** The picture of an upright board with room for a name. */
export function nameBoard(name: string): string {
  return `res/main/mingpai_${Math.min(Math.max(name.length, SHORTEST), LONGEST)}.png`;
}
