/** A thing or resource as tables and messages write it: type, id and count. */
export interface Thing {
  type: number;
  id: number;
  num: number;
}

export const textOf = ({ type, id, num }: Thing): string => `${type}_${id}_${num}`;

/** Reads "111_3000020_2,106_0_500"; a fourth part is left to its reader. */
export function parseThings(text: string): Thing[] {
  return text
    .split(',')
    .filter(Boolean)
    .map((part) => {
      const [type = 0, id = 0, num = 0] = part.split('_').map(Number);
      return { type, id, num };
    });
}
