import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { textsOf } from '../../../../core/text/textsOf';

export const text = textsOf('toplight');

/** One value that a buff changes. */
export interface TopLightBuffVo {
  /** The key of the attribute in table `summit_shux`. */
  readonly paraid: string;
  readonly num: number;
  /** Only under a condition, which is part of the key. */
  readonly isspe: boolean;
}

function parseBuff(buffId: number): TopLightBuffVo[] {
  const entries = TableMng.v_s('summit_ability', buffId, 'ability').split(',').filter(Boolean);
  return entries.map((entry) => {
    const parts = entry.split('_');
    return { paraid: parts.slice(0, -1).join('_'), num: Number(parts.at(-1)), isspe: parts.length > 2 };
  });
}

const attributeText = (key: string, value: string | number) =>
  GameUtil.format(TableMng.v_s('summit_shux', key, 'describe'), value);

export function buffText(buffId: number): string {
  const values = parseBuff(buffId);
  if (values.length === 0) return TableMng.v_s('summit_ability', buffId, 'describe');
  return values.map(({ paraid, num }) => attributeText(paraid, num)).join('、');
}

/** What buffs bring together: a line for each attribute, and the texts of those that change none. */
export function sumBuffs(buffIds: readonly number[]): { attributes: string[]; others: string[] } {
  const sums = new Map<number, number>();
  const others: string[] = [];
  for (const id of buffIds) {
    const values = parseBuff(id);
    if (values.length === 0) others.push(TableMng.v_s('summit_ability', id, 'describe'));
    for (const { paraid, num, isspe } of values) {
      if (!isspe) sums.set(Number(paraid), (sums.get(Number(paraid)) ?? 0) + num);
    }
  }
  const sorted = [...sums].sort(([a], [b]) => a - b);
  return { attributes: sorted.map(([key, sum]) => attributeText(String(key), roundedDown(sum))), others };
}

/** Sums such as 0.1 + 0.2 come out a little too small at times. */
const roundedDown = (value: number) => Math.floor((value + 0.0001) * 100) / 100;
