// What both seasons offer in windows of known kinds: shop, rankings, pass, cards, milestones and missions.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { RedTipMng } from '../../../framework/RedTipMng';
import { whenFetched } from '../../../framework/whenFetched';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { hasWaitingGoods } from './goods';
import { hasReadyMilestone } from './milestones';
import { hasReadyMission } from './missions';
import { PBsaijitequan } from './PBsaijitequan';
import { PBsaijizhanling } from './PBsaijizhanling';
import { PBwulinz } from './PBwulinz';
import { hasPassNews } from './passPoints';

/** Dots that are known once the player has looked, or the server has told. */
const shopDot = { after: [2710, 2711], count: () => Number(hasWaitingGoods()) } as const;

/** Tasks, missions and limits begin anew with the day. */
function askAll(): void {
  if (!PBsaiji.seasonInfo) return;
  PBsaijizhanling.askEnter();
  PBwulinz.reqWuLinInfo();
  PBsaiji.reqLiCheng();
  PBsaiji.reqSjShop();
}

feature({
  stores: [PBsaijizhanling, PBsaijitequan, PBwulinz],
  entered: askAll,
  newDay: askAll,
  dots: {
    [SysId.SAIJI_SHOP]: shopDot,
    [SysId.SAIJI2_SHOP]: shopDot,
    [SysId.SAIJI_LI_CHENG]: { after: [2712, 2713], count: () => Number(hasReadyMilestone()) },
    [SysId.SAIJI_TOKEN]: { after: [4601, 4602, 4603, 4604], count: () => Number(hasPassNews()) },
    [SysId.SAIJI2_RANK]: {
      after: [4601, 4602, 4603, 4604, 5596, 1010],
      count: () => Number(hasPassNews() || RedTipMng.redStatusCnt(SysId.SAIJI_TEQUAN) > 0),
    },
    [SysId.WU_LIN_ZHI]: { after: [4131, 4132, 4133], count: () => Number(hasReadyMission()) },
  },
});

const openers = {
  SaiJiShopShow: () => whenFetched(import('./shop'), ({ showShop }) => showShop('SaiJiShop')),
  SaiJiShop2Show: () => whenFetched(import('./shop'), ({ showShop }) => showShop('SaiJiShop2')),
  /** Rankings, pass and cards, on the page of a system. */
  SaijiRankShow: (system?: number) => whenFetched(import('./rankWindow'), ({ showRanks }) => showRanks(system)),
  SaiJiLiChengShow: () => whenFetched(import('./goalWindows'), ({ showMilestones }) => showMilestones()),
  WuLinZShow: () => whenFetched(import('./goalWindows'), ({ showMissions }) => showMissions()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SeasonPageOpeners {}
}
type SeasonPageOpeners = typeof openers;
addOpeners(openers);
