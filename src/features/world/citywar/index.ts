// Wars over the cities of the world map.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import './cityWar';
import './JiangHuWarHelp';
import { JiangHuTables } from '../classic/JiangHuTables';
import { PBjianghuplus } from '../season/PBjianghuplus';
import { tellOfDeclaration } from './declaredByUs';
import { JiangHuWarHot } from './JiangHuWarHot';
import { JiangHuWarLaiXi } from './JiangHuWarLaiXi';
import { JiangHuWarOrder } from './JiangHuWarOrder';
import { JiangHuWarRank } from './JiangHuWarRank';
import { JiangHuWarScore } from './JiangHuWarScore';
import { JiangHuWarScoreTip } from './JiangHuWarScoreTip';
import { JiangHuWarTeam } from './JiangHuWarTeam';
import { PBjianghuwar } from './PBjianghuwar';
import { SaijiMachine2 } from './SaijiMachine2';

feature({
  stores: [PBjianghuwar],
  // The war has gone on while the connection was broken.
  entered: (isFresh) => {
    if (!isFresh && PBjianghuwar.warCityId > 0) PBjianghuwar.reqWar(PBjianghuwar.warCityId);
  },
});

const openers = {
  /** Who has driven off most enemies in a city. */
  JiangHuWarRankShow: JiangHuWarRank.create,
  /** Buys siege machines of a kind. */
  SaijiMachine2Show: SaijiMachine2.create,
  /** What the player has earned in wars today. */
  JiangHuWarScoreShow: JiangHuWarScore.create,
  JiangHuWarScoreTipShow: JiangHuWarScoreTip.create,
  /** Wars that concern the player, and his troops in them. */
  JiangHuWarHotShow: JiangHuWarHot.create,
  JiangHuWarTeamShow: JiangHuWarTeam.create,
  /** News: cities to be freed or calls to arms, raids, and a war that the own guild has declared. */
  JiangHuWarOrderShow: () => (JiangHuTables.isJiangHuPlus() ? PBjianghuplus.reqOrderList() : JiangHuWarOrder.create()),
  JiangHuWarLaiXiShow: JiangHuWarLaiXi.create,
  JiangHuWarHotMyTipSHow: tellOfDeclaration,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends CityWarOpeners {}
}
type CityWarOpeners = typeof openers;
addOpeners(openers);
