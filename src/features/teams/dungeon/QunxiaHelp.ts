import { ConstHelp } from '../../../core/data/ConstHelp';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { textsOf } from '../../../core/text/textsOf';
import { AttrId, ItemSpeStatus } from '../../../defs/GameEnum';
import { sell, type Tries } from '../../../kits/people/Tries';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import type { ShownItem } from '../../../ui/widgets/itemBadges';
import { OpenCondHelp } from '../../../ui/widgets/OpenCondHelp';
import { PBqunxiahuicui } from './PBqunxiahuicui';

/** Rows of table `fubencl`. */
const Row = { prices: 2, companion: 6 } as const;
export const RULES = 74;
const FIGURE_SIZE = 440;

export const text = textsOf('qunxiahuicui');

export const mapScale = (): number => ConstHelp.getConstNumber(FIGURE_SIZE) / 100;

/** "type_price" of each attempt that can be bought. */
const prices = () => TableMng.v_s('fubencl', Row.prices, 'args').split(',').filter(Boolean);
const nextPrice = () => Number(prices()[PBqunxiahuicui.hasBuyCnt ?? 0]?.split('_')[1] ?? 0);

export const dungeonTries: Tries = {
  left: () => PBqunxiahuicui.cnt,
  price: () => `${AttrId.YuanBao}_0_${nextPrice()}`,
  bought: () => PBqunxiahuicui.hasBuyCnt ?? 0,
  isKnown: () => PBqunxiahuicui.hasBuyCnt !== null,
  limit: () => prices().length,
};

export function buyTry(): void {
  sell(dungeonTries, PBqunxiahuicui.askBuyCnt, { ask: text('buyTip', nextPrice()), none: text('buyFull') });
}

/** What it costs to hire a companion. */
export const companionPrice = (): string => TableMng.v_s('fubencl', Row.companion, 'args');

export const chapters = (): number[] => TableMng.getTB('fubengk').aIds.map(Number);

const condition = (chapter: number) => TableMng.v_n('fubengk', chapter, 'jies');
export const isOpen = (chapter: number): boolean =>
  OpenCondHelp.condition1(`1_${condition(chapter)}`, condition(chapter));
export const lockText = (chapter: number): string => OpenCondHelp.getTipsWord(`1_${condition(chapter)}`);

/** The one to do next; when all are done, the last that was. */
export function currentChapter(): number {
  const { passIds } = PBqunxiahuicui;
  return chapters().find((id) => isOpen(id) && !passIds.includes(id)) ?? passIds.at(-1) ?? 0;
}

/** What a chapter brings. The first time there is more. A fourth part above 0 says that it isn't certain. */
export function rewardsOf(chapter: number, isFirst: boolean): ShownItem[] {
  const read = (column: 'shoutjl' | 'tonggjl', isShouT: boolean) =>
    TableMng.v_s('fubengk', chapter, column)
      .split(',')
      .filter(Boolean)
      .map((entry) => {
        const isRandom = Number(entry.split('_')[3] ?? 0) > 0;
        const item = ItemCreateHelp.createItemByString(entry);
        return { ...item, isShouT, ...(isRandom ? { expire: ItemSpeStatus.ShuiJi } : {}) };
      });
  return [...(isFirst ? read('shoutjl', true) : []), ...read('tonggjl', false)];
}

/** The events of the chapter that is ridden through, in their order. */
export const rideEvents = (): number[] =>
  TableMng.getTB('fubenshij')
    .aIds.map(Number)
    .filter((id) => TableMng.v_n('fubenshij', id, 'fubengs') === PBqunxiahuicui.fbId_fb);

export const nextEvent = (): number | undefined =>
  rideEvents().find((id) => !PBqunxiahuicui.finishEventIds_fb.includes(id));

/** Who stands there: a line-up of table `battleout`. */
export const enemyOf = (event: number): number => TableMng.v_n('fubenshij', event, 'changjzs');

export const sayNoCaptain = (): void => say(text('noCampHandler'));
