import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { clock } from '../../../engine';
import { ClientRedMng } from '../../../framework/ClientRedMng';
import { feature } from '../../../framework/feature';
import { whenFetched } from '../../../framework/whenFetched';
import type { PowerFollow } from '../../../proto';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { PBchanye } from './industry/PBchanye';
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
import { PBjianghuplustask } from './task/PBjianghuplustask';

const SECOND_SEASON = 2;

const recount = (): void => ClientRedMng.updateSysReds([SysId.SAIJI2_INDUSTRIES]);

/** No message tells that an hour is full: it is counted again then. */
function countReady(): number {
  const seconds = PBchanye.nextReady;
  if (seconds > 0) clock.once(seconds * 1000, PBchanye, recount, [], true);
  return PBchanye.readyCount;
}

feature({
  stores: [PBjianghuplus, PBchanye, PBjianghuplustask],
  snapshot: () => PBjianghuplus.forgetEvents(),
  entered: () => {
    if (PBsaiji.season.id === SECOND_SEASON) PBchanye.askEnter();
  },
  dots: {
    [SysId.SAIJI2_INDUSTRIES]: { after: [4801, 5831, 5833, 5834, 5835, 5836, 5837], count: countReady },
  },
});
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
  JiangHuPlusBuffTip: (percent = 0) => JiangHuPlusBuff.create(percent),
  /** The hall of the player's power. */
  JiangHuPlusPowerShow: JiangHuPlusPower.create,
  JiangHuPlusPowerSelShow: JiangHuPlusPowerSel.create,
  /** 0: a power can be chosen; 1: the player has one now. */
  JiangHuPlusPowerTip: (hasPower: number) => (hasPower ? JiangHuPlusPowerGo.create() : JiangHuPlusPowerSel.create()),
  JiangHuPlusPowerAddTip: (follow: PowerFollow) => JiangHuPlusPowerAdd.create(follow),
  JiangHuPlusHotShow: JiangHuPlusHot.create,
  JiangHuPlusTeamShow: JiangHuPlusTeam.create,
  /** The industries of the player's power; one of them, and the levy there. */
  SaijiChanyeShow: () => whenFetched(import('./industry/SaijiChanyeSys2'), (code) => code.SaijiChanyeSys2.create()),
  SaijiChanyeInfoShow: (id: number) =>
    whenFetched(import('./industry/SaijiChanyeCollInfo2'), (code) => code.SaijiChanyeCollInfo2.create(id)),
  SaijiChanyeLevyShow: (id: number) =>
    whenFetched(import('./industry/SaijiChanyeGoColl2'), (code) => code.SaijiChanyeGoColl2.create(id)),
  /** Where gold has been found, and the sites of a mine that have just arrived. */
  JiangHuPlusGoldTipShow: () =>
    whenFetched(import('./gold/JiangHuPlusGoldTip'), (code) => code.JiangHuPlusGoldTip.create()),
  JiangHuPlusGoldShow: (mine: number) =>
    whenFetched(import('./gold/JiangHuPlusGold'), (code) => code.JiangHuPlusGold.create(mine)),
  /** The missions of the powers, and the invitation to them. */
  JiangHuPlusTaskShow: () => whenFetched(import('./task/JiangHuPlusTask'), (code) => code.JiangHuPlusTask.show()),
  JiangHuPlusTaskTip: inviteToTask,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends SeasonMapOpeners {}
}
type SeasonMapOpeners = typeof openers;
addOpeners(openers);
