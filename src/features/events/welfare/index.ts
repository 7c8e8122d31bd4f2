// Activities: which of them run, and the windows that show them.

import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { SysId } from '../../../defs/GameEnum';
import { ClientRedMng } from '../../../ui/framework/ClientRedMng';
import '../../../state/welfare/ActivityHelp';
import '../../../state/welfare/OnLineHelp';
import { ActivityFuLi } from './ActivityFuLi';
import { LvAwardHelp } from './LvAwardHelp';
import { OnLineReward } from './online/OnLineReward';
import { PBlvaward } from './PBlvaward';
import { PBsevenlogin } from './PBsevenlogin';
import { PBsignin } from './PBsignin';
import { PByunying } from './questionnaire/PByunying';
import { Youjiangwenda } from './questionnaire/Youjiangwenda';
import { SevenLoginHelp } from './SevenLoginHelp';

ProtoReg.reg(PBsignin, PBlvaward, PBsevenlogin, PByunying);
ClientRedMng.register(SysId.LV_REWARD, [5161, 5162], LvAwardHelp.getAllNoif);
ClientRedMng.register(SysId.QI_RI_DL, [4141, 4142], SevenLoginHelp.getAllNoif);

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
