import { GameUtil } from '../../core/GameUtil';
import { Lang } from '../../core/Lang';
import { TableMng } from '../../core/TableMng';

/** What a victory tells besides its rewards. */
export interface ResultInfo {
  /** Markup; the server may send a text of its own. */
  readonly text: string;
  /** Level and experience, for a bar that fills. */
  readonly growth?: Growth;
}

interface Growth {
  readonly level: number;
  readonly from: number;
  readonly to: number;
}

/** A rank or a score, before and after. */
function change(key: string, before: string, after: string): string {
  const same = before === after;
  return GameUtil.format(Lang.v('fight', same ? `${key}nochange` : `${key}change`), before, after);
}

/** By the key of the result; the values are joined by "_". */
const KINDS: Readonly<Record<string, (values: readonly string[], all: string) => ResultInfo>> = {
  1: ([level = '', exp = '', , gained = '']) => {
    const needed = TableMng.v_n('rolelv', Number(level) + 1, 'maxExp') || 1;
    const to = Math.min(1, Number(exp) / needed);
    const from = Math.max(0, (Number(exp) - Number(gained)) / needed);
    return { text: GameUtil.format(Lang.v('fight', 'exp'), gained), growth: { level: Number(level), from, to } };
  },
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
