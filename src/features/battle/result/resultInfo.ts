import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { BattleMng } from '../fight/BattleMng';

/** What a victory tells besides its rewards. */
export interface ResultInfo {
  /** Markup; the server may send a text of its own. */
  readonly text: string;
  /** For a bar that fills once for each level, from the lowest. */
  readonly growth?: readonly GrowthStep[];
}

/** The share of a level's experience before and after. */
export interface GrowthStep {
  readonly level: number;
  readonly from: number;
  readonly to: number;
}

/** `exp` is what the role has in its new level. */
function growthTo(level: number, exp: number, gained: number): GrowthStep[] {
  const steps: GrowthStep[] = [];
  let left = gained;
  for (let at = level; at >= Math.min(level, BattleMng.gInst().record.roleLevel || level); at--) {
    // There is none after the highest.
    const next = TableMng.getTB('rolelv').find(at + 1);
    const needed = next?.v_n('maxExp') || 1;
    const end = at === level ? Math.min(exp, needed) : needed;
    const gain = Math.min(end, left);
    left -= gain;
    steps.unshift({ level: at, from: (end - gain) / needed, to: end / needed });
  }
  return steps;
}

/** A rank or a score, before and after. Some language packs have a place for both, others only for the first. */
function change(key: string, before: string, after: string): string {
  if (before === after) return GameUtil.format(Lang.v('fight', `${key}nochange`), before);
  const text = Lang.v('fight', `${key}change`);
  const hasBoth = text.includes('{1}');
  return GameUtil.format(hasBoth ? text : `${text} → {1}`, before, after);
}

/** By the key of the result; the values are joined by "_". */
const KINDS: Readonly<Record<string, (values: readonly string[], all: string) => ResultInfo>> = {
  1: ([level = '', exp = '', , gained = '']) => ({
    text: GameUtil.format(Lang.v('fight', 'exp'), gained),
    growth: growthTo(Number(level), Number(exp), Number(gained)),
  }),
  2: ([before = '', after = '']) => ({ text: change('paim', before, after) }),
  3: (_, all) => ({ text: all }),
  4: ([rank = '', newRank = '', score = '', newScore = '']) => ({
    text: `${change('jifen', score, newScore)}<br/>${change('paim', rank, newRank)}`,
  }),
  6: ([before = '', after = '']) => ({ text: change('jifen', before, after) }),
};

export function resultInfo(key: string, value: string): ResultInfo {
  return KINDS[key]?.(value.split('_'), value) ?? { text: '' };
}
