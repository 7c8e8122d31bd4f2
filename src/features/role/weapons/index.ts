// Divine weapons: what heroes wear, and how it is raised.

import { provide } from '../../../core/data/registry/helpers';
import { addOpeners } from '../../../core/data/registry/openers';
import { AttrId, ShowBagType } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { RedTipMng } from '../../../framework/RedTipMng';
import { keeps } from '../../../state/bag/keepers';
import { PBshenbing } from './PBshenbing';
import { getRedByXkId } from './redDots';
import { ShenBingSys } from './ShenBingSys';
import { ShenBingTip } from './ShenBingTip';

feature({
  stores: [PBshenbing],
  snapshot: ({ sbList }) => {
    if (sbList) PBshenbing.shenbingList = [...sbList.sbList];
  },
  entered: () => PBshenbing.setSysRedStatus(),
  under: { img_red_xiake: () => RedTipMng.getRedStatus(SysId.SHENBING) },
});

keeps({
  counts: { [AttrId.ShenBing]: (id) => PBshenbing.getShenBingInitNumById(id) },
  tabs: { [ShowBagType.ShenBing]: () => PBshenbing.getShenBingBag() },
  changed: (message) => PBshenbing.updateShenBingList(message),
});

const openers = {
  /** The divine weapons of a hero, with the heroes to choose from. */
  ShenBingSysShow: ShenBingSys.create,
  /** What a divine weapon is; `unitId` names one of the role's own. */
  ShenBingTipShow: (kind: number, unitId?: string) => ShenBingTip.create(kind, unitId),
};

/** What the hero screens ask. */
const ShenBingHelp = { getRedByXkId };
provide('ShenBingHelp', ShenBingHelp);

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    ShenBingHelp: typeof ShenBingHelp;
  }
}

declare module '../../../core/data/registry/openers' {
  interface Openers extends WeaponOpeners {}
}
type WeaponOpeners = typeof openers;
addOpeners(openers);
