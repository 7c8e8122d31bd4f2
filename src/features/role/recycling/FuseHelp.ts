import { ConstHelp } from '../../../core/data/ConstHelp';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Item, XiaKeInfo } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';

/** Until which day of the server a hero's reset is free, and what it costs later. */
const RESET_PRICE = 143;

/** What the forge knows about heroes who can be set back. */
export const FuseHelp = {
  getResetXiakeList(): XiaKeInfo[] {
    return XiakeHelp.getGenListSorted(0, true).filter(
      (hero) => XiakeHelp.isPeiyang(hero) && !PBxiake.isInZhenByInfo(hero),
    );
  },

  /** None while it is free. */
  getResetXiakeCost(count: number): Item | null {
    const [day = '0', price = ''] = ConstHelp.getConstString(RESET_PRICE).split(',');
    if (ServerTime.getKaifuDay() <= Number(day) || !price) return null;
    const cost = ItemCreateHelp.createItemByString(price);
    return { ...cost, num: cost.num * count };
  },

  getResetXiakeRedNum(): number {
    return FuseHelp.getResetXiakeCost(1) === null && FuseHelp.getResetXiakeList().length > 0 ? 1 : 0;
  },

  getFuseRedNum(): number {
    return FuseHelp.getResetXiakeRedNum();
  },
};
