// The player's role: its page, looks, strength and fame, VIP, and the cards of other players.

import { use } from '../../../core/data/registry/helpers';
import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { RedTipMng } from '../../../framework/RedTipMng';
import '../../../state/role/BuyResHelp';
import { PlayerInfoPop } from './card/PlayerInfoPop';
import '../../../login';
import { PeiyangView } from './fame/PeiyangView';
import '../../../state/role/MingwangHelp';
import { PBmingwang } from '../../../state/role/PBmingwang';
import { PBvip } from '../../../state/role/PBvip';
import './wuxue/PBwuxue';
import { EditorHead } from './role/EditorHead';
import { RoleInfo } from './role/RoleInfo';
import { RoleStrongSys } from './strong/RoleStrongSys';
import '../../../state/role/VipHelp';
import './wuxue/WuxueHelp';
import { Vip } from './vip/Vip';

feature({
  stores: [PBmingwang, PBvip],
  snapshot: ({ mingWangLv }) => {
    PBmingwang.currLV = mingWangLv;
  },
  under: {
    img_red_cultivate: () =>
      RedTipMng.getRedStatus1([SysId.GOD_ARMS, SysId.IDENTITY]) || Boolean(use('ItemHelp')?.isMingWangUpRed()),
  },
});

const openers = {
  RoleInfoShow: RoleInfo.create,
  /** Heads, frames, titles and honour badges; the tab is named by its system. */
  EditorHeadShow: EditorHead.create,
  VipShow: Vip.create,
  /** The role's own hero, at a page: 0 attributes, 1 meridian, 2 realm. */
  RoleStrongSysShow: RoleStrongSys.create,
  /** The cultivation hub at the page of a system. */
  PeiyangPageShow: PeiyangView.create,
  MingWangShow: () => PeiyangView.create(SysId.MINGWANG),
  /** The card of the player whom `PBroleSys` has asked for. */
  PlayerInfoPopShow: PlayerInfoPop.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends PlayerOpeners {}
}
type PlayerOpeners = typeof openers;
addOpeners(openers);
