// The role's heroes and the formation.

import { use } from '../../../core/data/registry/helpers';
import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { SysId } from '../../../defs/GameEnum';
import { type NewHero, tellRepeat } from '../../../state/heroes/newHero';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { ClientRedMng } from '../../../ui/framework/ClientRedMng';
import { GenHelpSys } from './bonds/GenHelpSys';
import { GeneralSys } from './GeneralSys';
import { GenStrongSys } from './GenStrongSys';
import { ZhenRongTJ } from './lineups/ZhenRongTJ';
import './inn';
import './RoleMeridianPage';
import { XiakeHelp } from '../../../state/heroes/XiakeHelp';
import { GeneralGetTip } from './tip/GeneralGetTip';
import { GeneralTip } from './tip/GeneralTip';
import { GenXiuweiTipOff } from './tip/GenXiuweiTipOff';
import { PBjuexingwudao } from './wudao/PBjuexingwudao';
import { ZhengSys } from './ZhengSys';

const openers = {
  /** One hero, the first one unless told otherwise, at a page. */
  GenStrongSysShow: GenStrongSys.create,
  /** All heroes. */
  GeneralSysShow: GeneralSys.create,
  /** The formation. */
  zhengShow: ZhengSys.create,
  /** Bonds and assists. */
  GenHelpShow: GenHelpSys.create,
  /** Recommended line-ups. */
  ZhenRongTJShow: ZhenRongTJ.create,
  /** What a hero is, by his kind. */
  GeneralTipShow: GeneralTip.create,
  /** What the heroes gained while the player was away. */
  GenXiuweiTipOffShow: GenXiuweiTipOff.create,
  /** Presents a new hero. */
  GeneralGetTipShow: ({ kind, isFirst }: NewHero): void =>
    GeneralGetTip.create(kind, () => {
      if (!isFirst) tellRepeat();
    }),
  /** The story presents the protagonist and waits until he was seen. */
  newbiePopTarvo: (): void =>
    GeneralGetTip.create(Number(XiakeHelp.tarvoId()), () => use('StoryMng')?.gInst().playNextGroupByExt()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends HeroOpeners {}
}
type HeroOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(PBxiake);
ProtoReg.reg(PBjuexingwudao);

const CHANGE_HEROES = [1001, 1002, 1155, 1204, 1602, 1603, 3833, 3834, 3835, 3863, 3864];
ClientRedMng.register(SysId.XIAKE, CHANGE_HEROES, XiakeHelp.getXiakeRedNum);
