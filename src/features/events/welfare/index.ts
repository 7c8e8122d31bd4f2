// Activities: which of them run, and the windows that show them.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { OnLineHelp } from '../../../state/welfare/OnLineHelp';
import '../../../state/welfare/ActivityHelp';
import { ActivityFuLi } from './ActivityFuLi';
import { LvAwardHelp } from './LvAwardHelp';
import { OnLineReward } from './online/OnLineReward';
import { PBlvaward } from './PBlvaward';
import { PBsevenlogin } from './PBsevenlogin';
import { PBsignin } from './PBsignin';
import { PByunying } from './questionnaire/PByunying';
import { Youjiangwenda } from './questionnaire/Youjiangwenda';
import { SevenLoginHelp } from './SevenLoginHelp';

feature({
  stores: [PBsignin, PBlvaward, PBsevenlogin, PByunying],
  newDay: () => {
    OnLineHelp.OnLineZero();
    OnLineHelp.restTime();
  },
  dots: {
    [SysId.LV_REWARD]: { after: [5161, 5162], count: LvAwardHelp.getAllNoif },
    [SysId.QI_RI_DL]: { after: [4141, 4142], count: SevenLoginHelp.getAllNoif },
  },
});

const openers = {
  /** The welfare window, on the page of a system. */
  ActivityFuLiShow: (sysId?: number) => ActivityFuLi.create(sysId),
  /** Presents for staying online. */
  OnLineRewardShow: () => OnLineReward.create(),
  /** A questionnaire outside the game. */
  WenjuanShow: () => PByunying.openKyWenjuan(),
  /** Questions to the player, with a reward. */
  YoujiangwendaShow: () => Youjiangwenda.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends EventOpeners {}
}
type EventOpeners = typeof openers;
addOpeners(openers);
