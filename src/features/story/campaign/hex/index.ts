// The hexagonal campaigns: their list, the map on which they are played, and what the player finds there.

import { addOpeners } from '../../../../core/data/registry/openers';
import { SysId } from '../../../../defs/SysId';
import { feature } from '../../../../framework/feature';
import { ZhanYiPlotSel } from './choice/ZhanYiPlotSel';
import { ZhanYiZheng } from './formation/ZhanYiZheng';
import { ZhanYiList } from './list/ZhanYiList';
import { ZhanYiPkTip } from './list/ZhanYiPkTip';
import { PBzhanyi } from './PBzhanyi';
import { ZhanYiCanJuanSel } from './scrolls/ZhanYiCanJuanSel';
import { ZhanYiFB } from './ZhanYiFB';
import { ZhanYiPlotHelp } from './ZhanYiPlotHelp';

feature({ stores: [PBzhanyi] });

const openers = {
  /** Asks for the campaigns of a system; their list opens with the answer. */
  ZhanYiShow: (sysId: number = SysId.ZHANYI_FUBEN) => PBzhanyi.reqZhanYiData(sysId),
  ZhanYiListShow: () => ZhanYiList.create(),
  /** The present campaign. */
  ZhanYiMap: () => ZhanYiFB.create(),
  ZhanYiPkTipShow: (callback: (answer: 0 | 1) => void) => ZhanYiPkTip.create(callback),
  ZhanYiZhengShow: () => ZhanYiZheng.create(),
  /** A line of a story that waits for a choice. */
  TalkOpenSysByZY: () => ZhanYiPlotHelp.showPlotSel(),
  ZhanYiPlotSelShow: (options: readonly number[], callback: (option: number) => void) =>
    ZhanYiPlotSel.create(options, callback),
  /** The scrolls that an event offers. */
  ZYCanJuanSelect: (eventId: number) => ZhanYiCanJuanSel.create(eventId),
};

declare module '../../../../core/data/registry/openers' {
  interface Openers extends HexCampaignOpeners {}
}
type HexCampaignOpeners = typeof openers;
addOpeners(openers);
