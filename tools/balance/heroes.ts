import { powerIn } from '../../sample/server/state/attributes';
import { AttrId } from '../../src/defs/GameEnum';
import { rewrite } from './table';

/** Columns of table `xiake`. */
export interface Numbers {
  readonly qixue: number;
  readonly gongji: number;
  readonly fangyu: number;
  readonly sudu: number;
}

/** How callings differ from what is usual: parts of attack and defence, points of speed. */
const CALLINGS: Readonly<Record<string, { attack: number; defence: number; speed: number }>> = {
  // They strike, stand in front, cure, strengthen and hinder.
  1: { attack: 1.06, defence: 0.92, speed: 2 },
  2: { attack: 0.94, defence: 1.1, speed: -3 },
  3: { attack: 0.96, defence: 0.94, speed: -1 },
  4: { attack: 1.04, defence: 1, speed: 0 },
  5: { attack: 1, defence: 0.9, speed: 2 },
};

/** What heroes of a quality have on average. */
export const usualNumbers = (quality: number): Numbers => ({
  qixue: 600 + 180 * quality,
  gongji: 80 + 26 * quality,
  fangyu: 40 + 14 * quality,
  sudu: 90 + 6 * quality,
});

const strengthOf = ({ gongji, fangyu }: Pick<Numbers, 'gongji' | 'fangyu'>): number =>
  powerIn([
    [AttrId.Atk, gongji],
    [AttrId.Def, fangyu],
  ]);

/** Health makes up for what attack and defence lack, so that all of a quality have the same power. */
function numbersOf(quality: number, calling: string): Numbers {
  const usual = usualNumbers(quality);
  const { attack, defence, speed } = CALLINGS[calling]!;
  const own = { gongji: Math.round(usual.gongji * attack), fangyu: Math.round(usual.fangyu * defence) };
  return { ...own, qixue: usual.qixue + strengthOf(usual) - strengthOf(own), sudu: usual.sudu + speed };
}

/** Gives all heroes the numbers of their quality and calling; the page of awakenings tells those of the next form. */
export function writeHeroes(): void {
  const first = new Map<unknown, string>();
  rewrite('xiake', ({ id, pinzhi, leixing }) => {
    const numbers = numbersOf(Number(pinzhi), String(leixing));
    const { qixue, gongji, fangyu, sudu } = numbers;
    const sanwei = `${AttrId.Hp}_${qixue},${AttrId.Atk}_${gongji},${AttrId.Def}_${fangyu}`;
    const jichusx = `${sanwei},${AttrId.speed}_${sudu}`;
    first.set(id, jichusx);
    return { ...numbers, sanwei, jichusx };
  });
  rewrite('xikejuex', ({ juexhid, juexsx }) => {
    const talent = String(juexsx).split(',').at(-1);
    return { juexsx: `${first.get(juexhid)},${talent}` };
  });
}
