import { PBrole } from '../../../core/data/PBrole';
import type { Drawing } from '../../../kits/kinds/kit/DrawBar';
import { multiplied } from '../../../kits/kinds/kit/Draws';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBnewyear as store } from './PBnewyear';

const WISHES = rows('xxyuancheng');
const COST = 5;
const FULL = 100;

/** One of the things on a wish's list. */
export interface WishItem {
  readonly index: number;
  readonly rewards: string;
  /** How many are left, and how many the player has marked. */
  readonly left: number;
  readonly chosen: number;
}

const wishCost = (): string => setting('newyear_cont', COST);
export const wishDraws: Drawing = {
  store,
  many: [10],
  hasNoShow: true,
  cost: (count) => multiplied(wishCost(), count),
  draw: (count) => store.reqLuck(count),
  short: 'leads',
};
export const wishIds = (): readonly number[] => idsOf(WISHES).slice(0, 4);
export const wishName = (id: number): string => textOf(WISHES, id, 'mingc');
export const wishQuality = (id: number): number => numberOf(WISHES, id, 'pinz');
export const progressOf = (id: number): number => store.find('wishList', id)?.progress ?? 0;
/** Every full hundred allows one choice. */
export const picksOf = (id: number): number => Math.floor(progressOf(id) / FULL);

/** An entry with two variants has one for heroes and one for heroines. */
export function wishItems(id: number): WishItem[] {
  const counts = textOf(WISHES, id, 'shuliang').split('_').map(Number);
  const taken = store.find('wishList', id)?.rewList ?? [];
  const isMan = PBrole.getXiaKe() === RoleHelp.manId;
  return textOf(WISHES, id, 'neirong')
    .split(';')
    .map((entry, index) => {
      const [first = '', second = first] = entry.split('|');
      const num = taken.find((one) => one.index === index)?.num ?? 0;
      return { index, rewards: isMan ? first : second, left: (counts[index] ?? 0) - num, chosen: 0 };
    });
}

/** Marks more or fewer of an item, as far as there are some and the wish allows it. */
export function choose(items: readonly WishItem[], index: number, by: number, picks: number): readonly WishItem[] {
  const total = items.reduce((sum, { chosen }) => sum + chosen, by);
  return items.map((item) => {
    const chosen = item.chosen + by;
    const isFit = item.index === index && chosen >= 0 && chosen <= item.left && total <= picks;
    return isFit ? { ...item, chosen } : item;
  });
}

/** As the server reads it: "0_1;2_2;". */
export const choiceText = (items: readonly WishItem[]): string =>
  items
    .filter(({ chosen }) => chosen > 0)
    .map(({ index, chosen }) => `${index}_${chosen};`)
    .join('');
