import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { NewbieTaskId, newbieTarvo } from '../../../state/newbie/NewbieTaskId';
import { ownProgress } from '../../../state/newbie/ownProgress';
import { answered, awardClosed, call, end, entered, finger, loaded, type NewbieStep, plot } from './guideSteps';
import {
  checkDressGf,
  checkWanansiLv,
  dirCloseAllUI,
  eventNewbieMsg,
  getCurLayerChild,
  getCurrListItem,
  getCurrSpriteChild,
  getFirstRegion,
  getGenGongfaItem,
  getHomeActUnit,
  getHomeSceneButton,
  getHomeUiButton,
  getLeitaiItem,
  getMinagwangBtn,
  getMoreFuncChild,
  getStarBox,
  getTowerFloor,
  gotoSysUi,
  hasNoGuild,
  isStarBoxReady,
  newbieAskMw,
  newbieSend,
  openManualSlot,
  openStarBox,
  taskOverSend,
} from './NewbieHelp';
import {
  chooseHero,
  closeView,
  enterBuilding,
  goHome,
  HEROES,
  MAIN,
  openChallenge,
  openHeroes,
  unlock,
} from './scriptParts';

const TOWER = 'WanansiSys';
const SUMMIT = 'TopLight.scene';
/** The summit, or the choice between buffs that lies over it until it is made. */
const SUMMIT_OR_CHOICE = 'TopLight';
const SHOP_BUY = 'ShopBuyPop';
const WEAPONS = 'ShenBingSys';
/** The map of the journeys; its name is a part of those of their boards and meetings. */
const REGIONS = 'Travel.scene';

const fightFloor = (floor: number, sendId: number, talkId = ''): NewbieStep[] => [
  finger(TOWER, getTowerFloor, {
    factor: checkWanansiLv(floor),
    factorFailNum: 1,
    talkId,
    sendId,
    clickWidth: 200,
    isGoon: true,
  }),
  entered(TOWER),
];

/** What the cleared floors have brought. */
const claimTowerAward = (sendId = 0): NewbieStep[] => [
  finger(TOWER, getCurLayerChild('box_award'), {
    // The dot shows while there is something to claim.
    factor: () => getCurLayerChild('img_redAward')() !== undefined,
    factorFailNum: 1,
    talkId: '1058',
    sendId,
    isGoon: true,
  }),
  awardClosed(TOWER),
  closeView(TOWER, dirCloseAllUI, 0, '1050'),
  end(eventNewbieMsg),
];

/** The first thing of the shop with divine weapons, and the protagonist takes it. */
const buyWeapon = (): NewbieStep[] => [
  loaded('Shop', NewbieLoadUIType.ShopList),
  finger('Shop', getCurrListItem('list_items', 0), { isGoon: true }),
  finger(SHOP_BUY, getCurLayerChild('btn_buy'), { isGoon: true }),
  closeView('Shop', dirCloseAllUI),
  ...(ownProgress.wearsWeapon ? [end()] : wearWeapon()),
];

const openSummit = (talkId = ''): NewbieStep[] => [
  ...openChallenge(SysId.TOP_LIGHT, { talkId }),
  loaded(SUMMIT_OR_CHOICE, NewbieLoadUIType.TopLightList),
];

/** The opponent who brings most stars, and the buff that comes after the fight. */
const fightForStars = (): NewbieStep[] => [
  finger(SUMMIT, getCurrSpriteChild('unit2', 'box_fight'), { clickWidth: 125, clickHeight: 230 }),
  // Who leaves the shop afterwards isn't led through the fights again.
  finger('TopLightTZ', getCurLayerChild('btn_hqtj'), { isPaid: true, isGoon: true }),
  loaded(SUMMIT_OR_CHOICE, NewbieLoadUIType.TopLightSelectDis),
  entered(SUMMIT),
];

/** The first box of the summit, and the shop that takes what was in it. */
const spendStars = (): NewbieStep[] => [
  finger(SUMMIT, getStarBox, {
    act: openStarBox,
    factor: isStarBoxReady,
    factorFailNum: 1,
    isGoon: true,
  }),
  awardClosed(SUMMIT),
  plot(SUMMIT, 45),
  finger(SUMMIT, getCurLayerChild('btn_tgsc'), { talkId: '1074', isGoon: true }),
  ...buyWeapon(),
];

/** The first weapon of the protagonist. */
const wearWeapon = (): NewbieStep[] => [
  plot(MAIN, 46),
  unlock(SysId.SHENBING),
  ...openHeroes('1075', 0, MAIN),
  chooseHero(newbieTarvo, 0),
  finger(HEROES, getCurLayerChild('btn_shenbing'), { isGoon: true }),
  finger(WEAPONS, getCurrSpriteChild('sp_pos_1', 'btn_ok'), { isGoon: true }),
  loaded('ShenBingWear', NewbieLoadUIType.ShenBingWearList),
  finger('ShenBingWear', getCurrListItem('list_item', 0, 'btn_ok')),
  plot(WEAPONS, 47),
  end(),
];

/** The guides of systems that open on the way. */
export const systemScripts: Readonly<Record<number, () => NewbieStep[]>> = {
  /** The tower. */
  3001: () => [
    loaded(MAIN),
    plot(MAIN, 6),
    unlock(SysId.WANANSI),
    ...goHome(),
    ...openChallenge(SysId.WANANSI, { sendId: 85 }, { sendId: 86 }),
    loaded(TOWER, NewbieLoadUIType.WanansiSysList),
    ...fightFloor(1, 87, '1018'),
    ...fightFloor(2, 88),
    ...fightFloor(3, 89),
    ...claimTowerAward(90),
  ],
  3002: () => [
    loaded(MAIN),
    ...goHome(),
    ...openChallenge(SysId.WANANSI),
    loaded(TOWER, NewbieLoadUIType.WanansiSysList),
    ...claimTowerAward(),
  ],
  /** Fame. */
  3005: () => [
    loaded(MAIN),
    plot(MAIN, 28),
    unlock(SysId.MINGWANG),
    finger(MAIN, getHomeUiButton('btn_cultivate'), { talkId: '1013', sendId: 157 }),
    finger('MainFuncTrain', getMoreFuncChild(SysId.MINGWANG)),
    finger('PeiyangView', getMinagwangBtn, { act: newbieAskMw, sendId: 158, isGoon: true }),
    closeView('PeiyangView', dirCloseAllUI),
    plot(MAIN, 10),
    end(eventNewbieMsg),
  ],
  /** The first journey: its board guides by itself until the region is crossed. */
  [NewbieTaskId.juqTaskId_youli]: () => [
    loaded(MAIN),
    plot(MAIN, 20),
    unlock(SysId.TRAVEL),
    ...goHome(),
    ...openChallenge(SysId.TRAVEL, { sendId: 186 }, { talkId: '1011', sendId: 187 }),
    loaded('Travel', NewbieLoadUIType.TravelList),
    finger(REGIONS, getFirstRegion, { sendId: 188, clickWidth: 220, clickHeight: 90 }),
    awardClosed('Travel'),
    closeView('Travel', dirCloseAllUI),
    plot(MAIN, 11),
    end(),
  ],
  /** The first manual of the protagonist. */
  3010: () => [
    loaded(MAIN),
    ...openHeroes('1062', 197),
    chooseHero(newbieTarvo, 198),
    finger(HEROES, getCurLayerChild('btn_func2'), { sendId: 199, isGoon: true }),
    finger(HEROES, getGenGongfaItem, { act: openManualSlot, factor: checkDressGf, factorFailNum: 3, isGoon: true }),
    loaded('GenGongfaDress', NewbieLoadUIType.GenGongfaDressList),
    finger('GenGongfaDress', getCurrListItem('list_item', 0, 'btn_dress'), { sendId: 200, isGoon: true }),
    answered('any', 1421),
    end(),
  ],
  /** The library of manuals. */
  [NewbieTaskId.juqTaskId_cangjg]: () => [
    loaded(MAIN),
    plot(MAIN, 27),
    ...goHome(),
    call(taskOverSend(NewbieTaskId.juqTaskId_cangjg)),
    enterBuilding(SysId.CANGJINGGE, 238, '1054'),
    finger('CangJingGe', getCurLayerChild('btn_yi'), { isForce: false, isGoon: true }),
    end(),
  ],
  /** The ring arena. */
  3012: () => [
    loaded(MAIN),
    ...goHome(),
    plot(MAIN, 13),
    unlock(SysId.ARENA_FIGHT),
    ...openChallenge(SysId.ARENA_FIGHT, { talkId: '1063', sendId: 245 }, { sendId: 246 }),
    loaded('ArenaFight', NewbieLoadUIType.ArenaFightChallgeList),
    finger('ArenaFight', getLeitaiItem, { act: newbieSend, sendId: 247 }),
    entered('ArenaFight'),
    plot('ArenaFight', 14),
    end(),
  ],
  /** The hexagonal campaigns. */
  3013: () => [
    loaded(MAIN),
    ...goHome(),
    plot(MAIN, 15),
    ...openChallenge(SysId.ZHANYI_FUBEN, { sendId: 297 }, { sendId: 298 }),
    loaded('ZhanYiList', NewbieLoadUIType.ZhanYiListList),
    finger('ZhanYiList', getCurrListItem('list_item', 0, 'btn_ok'), { talkId: '1015', sendId: 299, isGoon: true }),
    end(),
  ],
  /** The guild. */
  3014: () => [
    loaded(MAIN),
    plot(MAIN, 21),
    unlock(SysId.FACTION),
    finger(MAIN, getHomeUiButton('btn_cont'), { talkId: '1014', sendId: 253, isGoon: true }),
    call(taskOverSend(3014)),
    finger('FactionAdd', getCurLayerChild('btn_addauto'), { factor: hasNoGuild, isForce: false, isGoon: true }),
    end(),
  ],
  /** The welfare of the first seven days. */
  3018: () => [
    loaded(MAIN),
    ...goHome(),
    unlock(SysId.ACTIVITY_FULI),
    finger(MAIN, getHomeActUnit(SysId.ACTIVITY_FULI), {
      act: gotoSysUi('ActivityFuLiShow', SysId.QI_RI_DL),
      talkId: '1069',
      sendId: 103,
    }),
    finger('ActivityFuLi', getCurrSpriteChild('day1', 'btn_ok'), { sendId: 104, isGoon: true }),
    end(),
  ],
  /** The summit: two fights for stars, and what they buy. */
  3021: () => [
    loaded(MAIN),
    ...goHome(),
    plot(MAIN, 44),
    unlock(SysId.TOP_LIGHT),
    ...openSummit('1073'),
    ...fightForStars(),
    ...fightForStars(),
    ...spendStars(),
  ],
  3022: () => [loaded(MAIN), ...goHome(), ...openSummit(), ...spendStars()],
  /** The shop with divine weapons, and the first one. */
  3023: () => [
    loaded(MAIN),
    ...goHome(),
    finger(MAIN, getHomeSceneButton(SysId.SHOP), { act: gotoSysUi('ShopShow', SysId.SHOP_SHENG_BING), talkId: '1074' }),
    ...buyWeapon(),
  ],
  3024: () => [loaded(MAIN), ...goHome(), ...wearWeapon()],
  /** Back to the tower; whoever has something else in mind does that. */
  10002: () => [
    loaded(MAIN),
    ...goHome(),
    ...openChallenge(SysId.WANANSI).map((step) => ({ ...step, isForce: false, isGoon: step.uiName !== MAIN })),
    end(),
  ],
};
