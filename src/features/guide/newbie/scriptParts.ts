import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import type { SysId } from '../../../defs/SysId';
import { call, type FingerOptions, finger, loaded, type NewbieStep } from './guideSteps';
import {
  checkNotInHome,
  enterHomeScene,
  getCurLayerChild,
  getCurrListItemTeshna,
  getHomeDynUiButton,
  getHomeSceneButton,
  getHomeUiButton,
  getTiaozhanItem,
  gotoSysUi,
} from './NewbieHelp';

// What many guides have in common.

export const MAIN = 'MainView';
export const HEROES = 'GenStrongSys';

/** Home first, if the player is elsewhere. */
export const goHome = (talkId = ''): NewbieStep[] => [
  finger(MAIN, getHomeUiButton('btn_main'), { factor: checkNotInHome, factorFailNum: 1, talkId }),
  loaded(MAIN),
];

/** Through a building of the main city. */
export const enterBuilding = (sysId: SysId, sendId = 0, talkId = ''): NewbieStep =>
  finger(MAIN, getHomeSceneButton(sysId), { act: enterHomeScene(sysId), sendId, talkId });

export const openHeroes = (talkId = '', sendId = 0, view = 'any'): NewbieStep[] => [
  finger(view, getHomeUiButton('btn_gen'), { talkId, sendId }),
  loaded(HEROES, NewbieLoadUIType.GenStrongSysList),
];

export const chooseHero = (heroKind: number, sendId: number): NewbieStep =>
  finger(HEROES, getCurrListItemTeshna(heroKind), { sendId, isGoon: true });

/** By the button that every window has. */
export const closeView = (view: string, act: () => void, sendId = 0, talkId = ''): NewbieStep =>
  finger(view, getCurLayerChild('btn_close'), { act, sendId, talkId, isGoon: true });

export const unlock = (sysId: SysId): NewbieStep => call(gotoSysUi('SysOpenTipShowNewbie', [sysId]));

type Said = Pick<FingerOptions, 'talkId' | 'sendId'>;

/** From the main view to a challenge of the hub, with what is said at the hub's button and at the challenge. */
export const openChallenge = (sysId: SysId, atHub: Said = {}, atEntry: Said = {}): NewbieStep[] => [
  finger(MAIN, getHomeDynUiButton('btn_timeplay'), { act: gotoSysUi('TiaozhanSysShow', sysId), ...atHub }),
  loaded('TiaozhanSys', NewbieLoadUIType.TiaozhanSysList),
  finger('TiaozhanSys', getTiaozhanItem(sysId), { clickWidth: 800, clickHeight: 380, ...atEntry }),
];
