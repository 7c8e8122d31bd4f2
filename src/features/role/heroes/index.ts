// The role's heroes and the formation.

import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SceneMng } from '../../../framework/SceneMng';
import { create, type XiaKeInfo } from '../../../proto';
import { GenHelpHelp } from '../../../state/heroes/GenHelpHelp';
import { placeholder } from '../../../state/heroes/heroKinds';
import { type NewHero, tellRepeat } from '../../../state/heroes/newHero';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { GeneralJuexSucc } from './awakening/GeneralJuexSucc';
import { GeneralYuanfen } from './bonds/GeneralYuanfen';
import { GenHelpSys } from './bonds/GenHelpSys';
import { GeneralSys } from './GeneralSys';
import { GenStrongSys } from './GenStrongSys';
import { ZhenRongTJ } from './lineups/ZhenRongTJ';
import './inn';
import './RoleMeridianPage';
import './skins/GeneralSkinTip';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { PopAniQueueMng } from '../../../ui/prompts/PopAniQueueMng';
import { afterMissed } from './tip/afterMissed';
import { GeneralGetTip } from './tip/GeneralGetTip';
import { GeneralTip } from './tip/GeneralTip';
import { GenXiuweiTipOff } from './tip/GenXiuweiTipOff';
import { PBjuexingwudao } from './wudao/PBjuexingwudao';
import { ZhengChuanG } from './ZhengChuanG';
import { ZhengSys } from './ZhengSys';

/** A story that waits goes on, unless the player has left the game. */
function goOn(): void {
  if (SceneMng.gInst().activityScene) use('StoryMng')?.gInst().playNextGroupByExt();
}

const openers = {
  /** One hero, the first one unless told otherwise, at a page. */
  GenStrongSysShow: GenStrongSys.create,
  /** All heroes. */
  GeneralSysShow: GeneralSys.create,
  /** The formation. */
  zhengShow: ZhengSys.create,
  /** Whom a hero of the formation may teach; who teaches is chosen in the formation. */
  ZhengChuanGShow: (hero?: XiaKeInfo) => (hero ? ZhengChuanG.create(hero) : ZhengSys.create()),
  /** Bonds and assists. */
  GenHelpShow: GenHelpSys.create,
  /** Recommended line-ups. */
  ZhenRongTJShow: ZhenRongTJ.create,
  /** There is no equipment to tell of. */
  EquipInfoPopShow: (_unitId: string): void => {},
  /** What a hero is, by his kind. */
  GeneralTipShow: GeneralTip.create,
  /** What the heroes gained while the player was away. */
  GenXiuweiTipOffShow: afterMissed(() => GenXiuweiTipOff.create()),
  /** Presents a new hero; rewards that came with him wait until he was seen. */
  GeneralGetTipShow: (hero: NewHero): void =>
    PopAniQueueMng.getInstance().pushView('GeneralGetTipShow', hero, () =>
      GeneralGetTip.of(hero.kind, () => {
        if (!hero.isFirst) tellRepeat();
        EventMng.instance.event(EventMng.PopAniQueue);
      }),
    ),
  /** The story presents the protagonist and waits until he was seen. */
  newbiePopTarvo: (): void => GeneralGetTip.create(Number(XiakeHelp.tarvoId()), goOn),
  /** The same with the form that he has taken. */
  newbiePopTarvoJuex: (): void =>
    GeneralJuexSucc.create(XiakeHelp.getTarvo() ?? placeholder(Number(XiakeHelp.tarvoId())), goOn),
  /** The hero screen at the meridians, manuals, or clothes of the first hero. */
  GenJingmaiShow: () => GenStrongSys.create('', 1),
  GenGongfaShow: () => GenStrongSys.create('', 2),
  GenPifuShow: () => GenStrongSys.create('', 4),
  /** The lasting bonds of the protagonist. */
  GenYuanfenShow: () => GeneralYuanfen.create(XiakeHelp.getTarvo()?.id ?? ''),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends HeroOpeners {}
}
type HeroOpeners = typeof openers;
addOpeners(openers);

const CHANGE_HEROES = [
  1001, 1002, 1155, 1204, 1602, 1603, 3833, 3834, 3835, 3863, 3864, 4362, 4363, 4364, 4365, 4369, 4370,
] as const;

feature({
  stores: [PBxiake, PBjuexingwudao],
  snapshot: ({ xiakeList, inFightMatrix, xiayiLv, assistXiaKe }) => {
    PBxiake.updateGen(xiakeList ?? create('GC_1150'));
    PBxiake.initZhen(inFightMatrix?.data ?? []);
    PBxiake.xiayiLv = xiayiLv;
    if (assistXiaKe) PBxiake.NDGC_1181(assistXiaKe);
  },
  dots: { [SysId.XIAKE]: { after: CHANGE_HEROES, count: XiakeHelp.getXiakeRedNum } },
  under: {
    img_red_xiake: () => RedTipMng.getRedStatus1([SysId.XIAKE, SysId.ZHEN_RONG_TJ]) || GenHelpHelp.zhuzhengRed(),
  },
});
