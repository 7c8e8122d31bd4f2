// The story campaign: its progress, the stages, the map of its chapters and their rewards.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { create } from '../../../proto';
import './FuBenHelp';
import './FuBenPlotHelp';
import { FuBenMap } from './map/FuBenMap';
import { FuBenMapHelp } from './map/FuBenMapHelp';
import { FuBenExpIntro } from './missions/FuBenExpIntro';
import { FuBenMiss } from './missions/FuBenMiss';
import { PBfuben } from './PBfuben';
import { FuBenProList } from './rewards/FuBenProList';
import { FuBenReward } from './rewards/FuBenReward';
import { FuBen } from './stage/FuBen';
import { FuBenSD } from './stage/FuBenSD';

feature({
  stores: [PBfuben],
  snapshot: ({ trunkData }) => PBfuben.NDGC_3741(trunkData ?? create('GC_3741')),
  newDay: () => PBfuben.clearByZero(),
});

const openers = {
  /** Where the present chapter is played. */
  FuBenShow: () => FuBen.create(),
  /** The map of the chapters; with `autoEnter` straight into the present one. */
  FuBenMaShow: (autoEnter = false) => FuBenMap.create(autoEnter),
  FuBenSDShow: () => FuBenSD.create(),
  /** A story takes the place of the stage's fight. */
  passByClient: () => PBfuben.passByClient(),
  /** A long story waits here until the player goes on. */
  InterruptPlot: () => FuBen.offerRest(),
  /** A story has brought a clue to light. */
  playLYDPro: () => FuBenMapHelp.playLYDPro(),
  FuBenMissShow: () => FuBenMiss.create(),
  FuBenExpIntroShow: () => FuBenExpIntro.create(),
  /** The rewards of the first chapters, and those of all. */
  FuBenRewardShow: () => FuBenReward.create(),
  FuBenProListShow: () => FuBenProList.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends CampaignOpeners {}
}
type CampaignOpeners = typeof openers;
addOpeners(openers);
