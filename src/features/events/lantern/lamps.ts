import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { setting } from '../../../ui/widgets/rows';

/** One touch lights no more than these. */
export const MOST = 50;

export const lamp = () => ItemCreateHelp.createItemByString(setting('lanterncont', 1));

/** How many lanterns one touch may light. */
export function lampsInHand(): number {
  const { type, id } = lamp();
  return Math.min(MOST, CommonHelp.getItemOrPropNum(type, id));
}
