/*
 * Opens the popup for one site of the open gold mine: it asks for the site, claims the gold, and
 * reads the site from the store.
 */
import { RoomGain } from '../../rooms/RoomGain';
import { PBchanye } from '../industry/PBchanye';
import { JiangHuPlusGoldAwardUI } from './gold.ui';

/** What the player's own site has brought so far. */
export const JiangHuPlusGoldAward = {
  create(site: number): void {
    new RoomGain(JiangHuPlusGoldAwardUI, {
      told: 5843,
      taken: [5841, 5838],
      ask: () => PBchanye.reqGoldSiteInfo(site),
      claim: () => PBchanye.reqGoldAward(PBchanye.goldCityId),
      // A function, because the answer 5843 replaces goldSiteInfo in the store.
      room: () => PBchanye.goldSiteInfo,
    }).open();
  },
};
