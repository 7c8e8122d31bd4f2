// The war of the guilds over the big city of the world map.

import { addOpeners } from '../../../core/data/registry/openers';
import { BigWarStatus } from '../../../defs/JiangHuConst';
import { feature } from '../../../framework/feature';
import { JiangHuBig } from './JiangHuBig';
import { JiangHuBigAward } from './JiangHuBigAward';
import { JiangHuBigOffice } from './JiangHuBigOffice';
import { JiangHuBigRank } from './JiangHuBigRank';
import { JiangHuBigTeam } from './JiangHuBigTeam';
import { JiangHuBigWarScene } from './JiangHuBigWarScene';
import { JiangHuBigWarTip } from './JiangHuBigWarTip';
import { PBjianghubigwar } from './PBjianghubigwar';
import { PBrunscene } from './PBrunscene';
import { tellBigWarEnd } from './tellBigWarEnd';

// Registers both stores, as the field's people and its war data come from separate messages.
feature({
  stores: [PBjianghubigwar, PBrunscene],
  // The login data may already contain the icon message; it takes the same way as one from the
  // network, so the status is known without waiting for a 5505.
  snapshot: ({ jadePeakInfo }) => {
    if (jadePeakInfo) PBjianghubigwar.NDGC_5505(jadePeakInfo);
  },
  scenes: { JiangHuBigWarScene: () => new JiangHuBigWarScene() },
});

const openers = {
  /** The way to the war, or what it is about while there is none. */
  JiangHuBigWarShow: () => {
    // The case without a war has to be caught here, because reqGoBigWar does nothing then.
    if (PBjianghubigwar.getBigWarStatus() === BigWarStatus.No) JiangHuBig.create();
    else PBjianghubigwar.reqGoBigWar();
  },
  JiangHuBigShow: JiangHuBig.create,
  JiangHuBigWarTipShow: JiangHuBigWarTip.create,
  JiangHuBigTeamShow: JiangHuBigTeam.create,
  JiangHuBigRankShow: JiangHuBigRank.create,
  JiangHuBigAwardShow: JiangHuBigAward.create,
  JiangHuBigOfficeShow: JiangHuBigOffice.create,
  JiangHuBigWarOverShow: tellBigWarEnd,
};

declare module '../../../core/data/registry/openers' {
  // The type follows the object above, so a new entry there is known to users of UIOpen without a
  // second declaration.
  interface Openers extends BigWarOpeners {}
}
type BigWarOpeners = typeof openers;
// Other code opens these windows by key, such as JiangHuBigWarOverShow, so the keys can't be
// renamed here alone.
addOpeners(openers);
