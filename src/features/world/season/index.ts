// The map of the seasons, on which powers fight for cities.
import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../ui/framework/feature';
import { JiangHuPlusBuff } from './JiangHuPlusBuff';
import { JiangHuPlusHot } from './JiangHuPlusHot';
import { JiangHuPlusMapInfo } from './JiangHuPlusMapInfo';
import { JiangHuPlusOrder } from './JiangHuPlusOrder';
import './JiangHuPlusOrderIcon';
import { JiangHuPlusPowerBoss } from './JiangHuPlusPowerBoss';
import { JiangHuPlusPowerInfo } from './JiangHuPlusPowerInfo';
import { JiangHuPlusPowerMax } from './JiangHuPlusPowerMax';
import { JiangHuPlusTeam } from './JiangHuPlusTeam';
import { PBjianghuplus } from './PBjianghuplus';
import { addSeasonSigns } from './signs';

feature({ stores: [PBjianghuplus] });
addSeasonSigns();

const openers = {
  /** The answer about the player's power, about a city, and the calls for help. */
  JiangHuPlusPowerInfoShow: JiangHuPlusPowerInfo.create,
  JiangHuPlusMapInfoShow: JiangHuPlusMapInfo.create,
  JiangHuPlusOrderShow: JiangHuPlusOrder.create,
  /** Asks who leads the player's power; the answer tells it. */
  JiangHuPlusPowerBossShow: () => PBjianghuplus.reqPowerBoss(),
  JiangHuPlusPowerBossTip: JiangHuPlusPowerBoss.create,
  JiangHuPlusPowerMaxShow: JiangHuPlusPowerMax.create,
  JiangHuPlusBuffTip: (percent: number) => JiangHuPlusBuff.create(percent),
  JiangHuPlusHotShow: JiangHuPlusHot.create,
  JiangHuPlusTeamShow: JiangHuPlusTeam.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SeasonMapOpeners {}
}
type SeasonMapOpeners = typeof openers;
addOpeners(openers);
