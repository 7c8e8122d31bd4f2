// The map of the seasons, on which powers fight for cities.
import { provide } from '../../../core/data/registry/helpers';
import { addOpeners } from '../../../core/data/registry/openers';
import type { PowerFollow } from '../../../proto';
import { feature } from '../../../ui/framework/feature';
import { JiangHuPlusGold } from './gold/JiangHuPlusGold';
import { JiangHuPlusGoldTip } from './gold/JiangHuPlusGoldTip';
import { PBchanye } from './industry/PBchanye';
import { SaijiChanyeCollInfo2 } from './industry/SaijiChanyeCollInfo2';
import { SaijiChanyeGoColl2 } from './industry/SaijiChanyeGoColl2';
import { SaijiChanyeSys2 } from './industry/SaijiChanyeSys2';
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
import { JiangHuPlusPower } from './power/JiangHuPlusPower';
import { JiangHuPlusPowerAdd } from './power/JiangHuPlusPowerAdd';
import { JiangHuPlusPowerGo } from './power/JiangHuPlusPowerGo';
import { JiangHuPlusPowerSel } from './power/JiangHuPlusPowerSel';
import { addSeasonSigns } from './signs';
import { inviteToTask } from './task/inviteToTask';
import { JiangHuPlusTask } from './task/JiangHuPlusTask';
import { PBjianghuplustask } from './task/PBjianghuplustask';

feature({ stores: [PBjianghuplus, PBchanye, PBjianghuplustask] });
addSeasonSigns();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBjianghuplus: typeof PBjianghuplus;
  }
}
provide('PBjianghuplus', PBjianghuplus);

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
  /** The hall of the player's power. */
  JiangHuPlusPowerShow: JiangHuPlusPower.create,
  JiangHuPlusPowerSelShow: JiangHuPlusPowerSel.create,
  /** 0: a power can be chosen; 1: the player has one now. */
  JiangHuPlusPowerTip: (hasPower: number) => (hasPower ? JiangHuPlusPowerGo.create() : JiangHuPlusPowerSel.create()),
  JiangHuPlusPowerAddTip: (follow: PowerFollow) => JiangHuPlusPowerAdd.create(follow),
  JiangHuPlusHotShow: JiangHuPlusHot.create,
  JiangHuPlusTeamShow: JiangHuPlusTeam.create,
  /** The industries of the player's power; one of them, and the levy there. */
  SaijiChanyeShow: SaijiChanyeSys2.create,
  SaijiChanyeInfoShow: SaijiChanyeCollInfo2.create,
  SaijiChanyeLevyShow: SaijiChanyeGoColl2.create,
  /** Where gold has been found, and the sites of a mine that have just arrived. */
  JiangHuPlusGoldTipShow: JiangHuPlusGoldTip.create,
  JiangHuPlusGoldShow: JiangHuPlusGold.create,
  /** The missions of the powers, and the invitation to them. */
  JiangHuPlusTaskShow: JiangHuPlusTask.show,
  JiangHuPlusTaskTip: inviteToTask,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SeasonMapOpeners {}
}
type SeasonMapOpeners = typeof openers;
addOpeners(openers);
