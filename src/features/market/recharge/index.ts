// What is sold for money: the recharge window, the first charge, cards, privileges, the growth fund and the packs.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { PBprivilege } from '../../../state/recharge/PBprivilege';
import { MonthCardHelp } from './cards/MonthCardHelp';
import { PBmonthcard } from './cards/PBmonthcard';
import { PByongjiu } from './cards/PByongjiu';
import { PBcustomgift } from './custom/PBcustomgift';
import { MeiRiTeHuiHelp } from './daily/MeiRiTeHuiHelp';
import { PBmeiritehui } from './daily/PBmeiritehui';
import { LianXuPay } from './daysInRow/LianXuPay';
import { PBlianxupay } from './daysInRow/PBlianxupay';
import { PBzhigou } from './direct/PBzhigou';
import { PBshouchong } from './firstCharge/PBshouchong';
import { ShouChong } from './firstCharge/ShouChong';
import { ActivityFund } from './fund/ActivityFund';
import { ChaoZhiFanLiAct } from './fund/ChaoZhiFanLiAct';
import { PBchengzjj } from './fund/PBchengzjj';
import { QQiosRecharge } from './guide/QQiosRecharge';
import { WxErwei } from './guide/WxErwei';
import { PBxianshilibao } from './limited/PBxianshilibao';
import { XianShiLiBao } from './limited/XianShiLiBao';
import { XianShiLiBaoList } from './limited/XianShiLiBaoList';
import { PrivilegeAct } from './privilege/PrivilegeAct';
import '../../../state/recharge/PrivilegeHelp';
import { PrivilegeTip } from './privilege/PrivilegeTip';
import { Recharge } from './Recharge';

feature({
  stores: [
    PBshouchong,
    PBmonthcard,
    PByongjiu,
    PBchengzjj,
    PBmeiritehui,
    PBprivilege,
    PBzhigou,
    PBcustomgift,
    PBxianshilibao,
    PBlianxupay,
  ],
  snapshot: ({ jianghutequan }) => {
    if (jianghutequan) PBprivilege.NDGC_1630(jianghutequan);
  },
  dots: {
    [SysId.MONTH_CARD]: { after: [4311, 4312], count: MonthCardHelp.getallRed },
    [SysId.MEI_RI_TE_HUI]: { after: [5261, 5262], count: MeiRiTeHuiHelp.getallRed },
  },
});

const openers = {
  /** The recharge window, on the page of a system or the first one. */
  RechargeShow: Recharge.create,
  /** The same for the systems of the tables: without a child it is the plain list. */
  RechargeSysShow: (sysId: number = SysId.CHARGE) => Recharge.create(sysId),
  ShouChongShow: ShouChong.create,
  /** Cards and privileges, on the page of a system or the first one. */
  PrivilegeActShow: PrivilegeAct.create,
  /** What a privilege bag brings, on a side of a point: 1 right, 3 left. */
  PrivilegeTipShow: PrivilegeTip.create,
  ActivityFundShow: ActivityFund.create,
  ChaoZhiFanLiShow: ChaoZhiFanLiAct.create,
  /** A pack that is offered for a while, and the list of them below a point. */
  XianShiLiBaoShow: XianShiLiBao.create,
  XianShiLiBaoListShow: XianShiLiBaoList.create,
  /** Recharging on days in a row: asks for its data first, then shows it. */
  LianXuPayShow: () => PBlianxupay.reqData(),
  LianXuPayTipShow: () => PBlianxupay.reqData(),
  LianXuPayViewShow: LianXuPay.create,
  /** Ways to recharge outside the client, which the host opens by name. */
  WxErweiShow: WxErwei.create,
  QQiosRechargeShow: QQiosRecharge.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends RechargeOpeners {}
}
type RechargeOpeners = typeof openers;
addOpeners(openers);
