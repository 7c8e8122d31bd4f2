import { textsOf } from '../../../core/text/textsOf';
import { AttrId } from '../../../defs/GameEnum';
import { CommonHelp } from '../../../state/CommonHelp';
import { setting } from '../../../ui/widgets/rows';
import { PBshengdan as store } from './PBshengdan';

/** A card of the set: its number and the thing in the bag. */
export interface Card {
  readonly no: number;
  readonly item: number;
}

export const words = textsOf('shengdan');

const SET = 1;
const COSTS = 2;
const MOST_OFFERS = 5;

export const cards = (): Card[] =>
  setting('shendcl', SET)
    .split(',')
    .map((pair) => {
      const [no = 0, item = 0] = pair.split('_').map(Number);
      return { no, item };
    });

/** "3号", as it is printed on the card. */
export const numberText = (item: number): string =>
  words('card_no', cards().find((card) => card.item === item)?.no ?? 0);

export const held = (item: number): number => CommonHelp.getItemOrPropNum(AttrId.Tool, item);

export const drawCost = (count: number): string => setting('shendcl', COSTS).split(',')[count === 1 ? 0 : 1] ?? '';

export const mostOffers = (): number => Number(setting('shendcl', MOST_OFFERS));

/** The whole set is there and its great present still waits. */
export const isComplete = (): boolean =>
  store.info !== null && !store.info.receivedBigReward && cards().every(({ item }) => held(item) > 0);
