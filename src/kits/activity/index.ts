/*
 * Ties the activity features into the game: it hooks the entry tips to entering and to a new day,
 * and registers openers that each create the unit list for one system.
 */
import { PBrole } from '../../core/data/PBrole';
import { addOpeners } from '../../core/data/registry/openers';
import { SysId } from '../../defs/SysId';
import { feature } from '../../framework/feature';
import { EnterTipHelp } from '../../state/EnterTipHelp';
import { ActivityUnitList } from './ActivityUnitList';
import './relayStores';

feature({ entered: () => EnterTipHelp.begin(PBrole.getRid()), newDay: EnterTipHelp.newDay });

const openers = {
  ActivityFengKuangShow: () => ActivityUnitList.create(SysId.ACTIVITY_FENG_KUANG),
  ActFanTiShow: () => ActivityUnitList.create(SysId.ACT_FANTI),
  ActivityXianShiShow: () => ActivityUnitList.create(SysId.ACTIVITY_XIANSHI),
  ActivityWeiXinShow: () => ActivityUnitList.create(SysId.ACTIVITY_WEI_XIN),
};

/**
 * Types the registry from `openers` itself, so a key added above needs no second declaration.
 */
declare module '../../core/data/registry/openers' {
  interface Openers extends ActivityOpeners {}
}
type ActivityOpeners = typeof openers;
addOpeners(openers);
