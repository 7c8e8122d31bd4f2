/*
 * Builds the step lists for the guides on companions' growth: awakening, pet and collection.
 * Entries of roleScripts are functions keyed by task id, so a list is made when its guide is asked
 * for, and the order of the array is the order of the guide. The steps share view names, and a
 * step on a view relies on an earlier one having opened it. visitCollection closes with end(), so
 * it can only stand last, as it does in 3026.
 */
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { NewbieTaskId, newbieTarvo } from '../../../state/newbie/NewbieTaskId';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { answered, call, end, entered, finger, left, loaded, type NewbieStep, plot } from './guideSteps';
import {
  claimCollected,
  closeCurLayer,
  dirCloseAllUI,
  getCurLayerChild,
  getHomeUiButton,
  getPeiyangBtn,
  getTujianItem,
  gotoSysUi,
  newbieAskPeiyang,
  pointAtChapter,
  taskOverSend,
} from './NewbieHelp';
import { chooseHero, closeView, enterBuilding, goHome, HEROES, MAIN, openHeroes } from './scriptParts';

/**
 * Counted from zero, SEES_CHAPTERS = 5 falls on the finger at img_juexbg: loaded is 0, goHome
 * spreads into 1 and 2, enterBuilding is 3, loaded(CHAPTERS) is 4. A step added or removed before
 * that finger shifts the position, so the constant has to move along.
 */
const CHAPTERS = 'FuBenMap';
/**
 * Two guides come here by different ways: from the chapters only to look and close, from the
 * heroes to press btn_jx.
 */
const AWAKENING = 'GeneralJuexingNew';
const COLLECTION = 'TujianSys';
const CHIVALRY = 'GenXiayiUp';
const CULTIVATION = 'PeiyangView';
/** Where 2004 begins for a player who already sees the chapters. */
export const SEES_CHAPTERS = 5;
/** Where the pet's guide begins on the map of the chapters. */
export const FINDS_PET = 1;

/** From the inn: what new companions bring in the collection, and the level that it pays for. */
export const visitCollection = (): NewbieStep[] => [
  finger('KeZhanMain', getCurLayerChild('btn_tujian')),
  loaded(COLLECTION, NewbieLoadUIType.TujianItemList),
  finger(COLLECTION, getTujianItem, {
    act: claimCollected,
    talkId: '1077',
    // The lookup is wrapped so that it runs when the factor is evaluated, not while the list is
    // built. It uses the same locator as the finger's target, so condition and target agree.
    factor: () => getTujianItem() !== undefined,
    factorFailNum: 1,
    isGoon: true,
  }),
  answered(COLLECTION, 1222),
  finger(COLLECTION, getCurLayerChild('btn_xyUp'), { factor: XiakeHelp.isEngoughXiayi, factorFailNum: 2 }),
  finger(CHIVALRY, getCurLayerChild('btn_up'), { isGoon: true }),
  finger(CHIVALRY, getCurLayerChild('box_newbie'), { act: closeCurLayer, disX: 14, disY: -14, isGoon: true }),
  closeView(COLLECTION, dirCloseAllUI),
  end(),
];

/**
 * A function, so that the pet's guide gets a separate step object for each of its two calls.
 */
const developPet = () => finger(CULTIVATION, getPeiyangBtn, { act: newbieAskPeiyang, isGoon: true });

/** What companions grow by. */
export const roleScripts: Readonly<Record<number, () => NewbieStep[]>> = {
  /** A look at the form that the protagonist will take. */
  [NewbieTaskId.juexTaskId]: () => [
    loaded(MAIN),
    ...goHome(),
    enterBuilding(SysId.FUBEN),
    loaded(CHAPTERS, NewbieLoadUIType.FuBenComBtnList),
    finger(CHAPTERS, getCurLayerChild('img_juexbg'), { sendId: 38 }),
    entered(AWAKENING),
    call(taskOverSend(NewbieTaskId.juexTaskId)),
    answered(AWAKENING, 4243),
    finger(AWAKENING, getCurLayerChild('btn_close'), { sendId: 39, isGoon: true }),
    entered(CHAPTERS),
    end(pointAtChapter),
  ],
  /** The protagonist takes it. */
  [NewbieTaskId.nebieJuexTaskId]: () => [
    loaded(MAIN),
    ...openHeroes('', 221),
    chooseHero(newbieTarvo, 222),
    finger(HEROES, getCurLayerChild('img_juex'), { sendId: 223, isGoon: true }),
    finger(AWAKENING, getCurLayerChild('btn_jx'), { sendId: 224, isGoon: true }),
    loaded('any', NewbieLoadUIType.TarvoJuex),
    end(),
  ],
  /** The pet. */
  [NewbieTaskId.juqTaskId_pet]: () => [
    loaded(MAIN),
    call(gotoSysUi('PetUnlockShow')),
    left('PetUnlock'),
    finger('any', getHomeUiButton('btn_cultivate'), { act: gotoSysUi('PetShow'), talkId: '1076', isGoon: true }),
    developPet(),
    developPet(),
    plot(CULTIVATION, 48),
    end(),
  ],
  /** The collection. */
  3026: () => [loaded(MAIN), ...goHome(), enterBuilding(SysId.KEZHAN), ...visitCollection()],
};
