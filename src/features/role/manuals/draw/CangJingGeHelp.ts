import { provide } from '../../../../core/data/registry/helpers';
import { SysId } from '../../../../defs/SysId';
import { RedTipMng } from '../../../../framework/RedTipMng';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import * as costs from './drawCosts';
import * as recycling from './recycling';

/** Effects of revealed cards by quality. */
const CARD_EFFECTS: Readonly<Record<number, number>> = {
  2: 4000783,
  3: 4000784,
  4: 4000785,
  5: 4000786,
  6: 4000787,
  7: 4000787,
};

/** There is a free draw. */
function getGoodRed(): boolean {
  return PBxiake.chouVipNum > 0;
}

function delRedStatus(): void {
  if (!getGoodRed()) RedTipMng.deleteRedStatus(SysId.CANGJINGGE);
}

/** The rules of the manual draw under one name. */
export const CangJingGeHelp = {
  ...costs,
  ...recycling,
  getGoodRed,
  delRedStatus,
  getPzGoEffId2: (quality: number): number => CARD_EFFECTS[quality] ?? 0,
  /** Also takes an old red dot away. */
  getRedStatus: (): boolean => {
    delRedStatus();
    return getGoodRed();
  },
};

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    CangJingGeHelp: typeof CangJingGeHelp;
  }
}
provide('CangJingGeHelp', CangJingGeHelp);
