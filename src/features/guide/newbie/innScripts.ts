/*
 * Lays out the guides that lead into the inn, through a draw of cards and on to recruiting a hero.
 * The long guides 'recruit' and 3006 are built from the same parts as the short ones, 2010 and
 * 3007, which go straight to the recruiting. Steps that can't be done are passed over by count, so
 * the number of steps in a draw has to agree with DRAW_STEPS.
 */
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { NewbieTaskId, newbieLumohan, newbieSuweilan } from '../../../state/newbie/NewbieTaskId';
import { answered, end, entered, finger, loaded, type NewbieStep, plot } from './guideSteps';
import {
  closeCurLayer,
  dirCloseAllUI,
  duihuanXiake,
  eventNewbieMsg,
  getCurLayerChild,
  getCurrSpriteChild,
  getInnHero,
  hasToken,
  newbieChouka,
  newbieJingshouzhi,
  wouldCome,
} from './NewbieHelp';
import { visitCollection } from './roleScripts';
import { closeView, enterBuilding, goHome, MAIN } from './scriptParts';

const INN = 'KeZhanMain';
const DRAW = 'KeZhanLing';
/** The window with those who can be recruited; its name is a part of the others. */
const RECRUITS = 'KeZhan.scene';

/** The steps of a draw after its first one. */
const DRAW_STEPS = 5;

const enterInn = (sendId = 0, homeTalk = ''): NewbieStep[] => [
  loaded(MAIN),
  ...goHome(homeTalk),
  enterBuilding(SysId.KEZHAN, sendId),
];

/** To the draw, until the cards of the first token lie on the table. */
const dealCards = (drawLog: number, tokenLog: number): NewbieStep[] => [
  finger(INN, getCurLayerChild('btn_dui'), {
    talkId: '1051',
    sendId: drawLog,
    factor: hasToken,
    factorFailNum: DRAW_STEPS,
  }),
  finger(DRAW, getCurrSpriteChild('sp_item', 0), { talkId: '1052', sendId: tokenLog }),
  loaded(DRAW, NewbieLoadUIType.KeZhanLingTween),
];

/**
 * The two log numbers belong to two touches: openLog to the button that opens the window,
 * recruitLog to the hero in it.
 */
interface Recruiting {
  readonly heroKind: number;
  readonly openLog: number;
  readonly recruitLog: number;
  readonly talkId: string;
  readonly plotId: number;
}

/** A hero comes for orders, and says why. */
const recruit = ({ heroKind, openLog, recruitLog, talkId, plotId }: Recruiting): NewbieStep[] => [
  finger(INN, getCurLayerChild('btn_zhao'), { sendId: openLog }),
  finger(RECRUITS, getInnHero(heroKind), {
    act: duihuanXiake(heroKind),
    talkId,
    sendId: recruitLog,
    factor: wouldCome(heroKind),
    factorFailNum: 2,
  }),
  entered(RECRUITS),
  plot(RECRUITS, plotId),
];

const recruitFirst = (): NewbieStep[] => [
  ...recruit({ heroKind: newbieLumohan, openLog: 65, recruitLog: 66, talkId: '1053', plotId: 5 }),
  closeView(RECRUITS, dirCloseAllUI, 68),
  end(eventNewbieMsg),
];

/**
 * Closes the top layer alone and has no end() of its own; the steps of visitCollection have to
 * bring it.
 */
const recruitSecond = (): NewbieStep[] => [
  ...recruit({ heroKind: newbieSuweilan, openLog: 165, recruitLog: 166, talkId: '1060', plotId: 19 }),
  closeView(RECRUITS, closeCurLayer, 168),
  ...visitCollection(),
];

/** Who travels along, and how he is found in the inn. */
export const innScripts: Readonly<Record<number, () => NewbieStep[]>> = {
  // Without a token the finger at 'btn_dui' and five more steps drop out: the token, the wait for
  // the cards, the card, the answer and the closing. The run then goes on with recruitFirst. A
  // step added to the draw needs DRAW_STEPS raised, here and in 3006 alike.
  [NewbieTaskId.recruit]: () => [
    ...enterInn(59, '1042'),
    plot(INN, 9),
    ...dealCards(61, 62),
    finger(DRAW, getCurrSpriteChild('sp_card', 1), { act: newbieChouka, talkId: '1043', sendId: 63, isPaid: true }),
    answered(DRAW, 4351),
    closeView(DRAW, closeCurLayer, 64, '1044'),
    ...recruitFirst(),
  ],
  2010: () => [...enterInn(), ...recruitFirst()],
  3006: () => [
    ...enterInn(160),
    ...dealCards(161, 162),
    finger(DRAW, getCurLayerChild('btn_ok'), { act: newbieJingshouzhi, talkId: '1059', sendId: 163, isPaid: true }),
    answered(DRAW, 4351),
    closeView(DRAW, closeCurLayer, 164),
    ...recruitSecond(),
  ],
  3007: () => [...enterInn(), ...recruitSecond()],
};
