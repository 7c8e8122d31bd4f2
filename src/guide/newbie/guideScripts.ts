/*
 * Builds the newcomer guides as ordered lists of steps, looked up by id in guideScripts. An entry
 * is a function, so a run that calls it gets an array of its own, which starts with a loaded step
 * for the main view and closes with an end step. The small helpers above the table make steps that
 * several guides share. Steps are handed locators, not nodes: nothing is searched while a list is
 * built, so a target may belong to a window that an earlier step has yet to open. Order matters,
 * since locators for lists and window buttons search the layer in front at that moment.
 */
import { SysId } from '../../defs/GameEnum';
import { NewbieLoadUIType } from '../../defs/NewbieLoadUIType';
import { answered, call, end, finger, hold, loaded, type NewbieStep, plot } from './guideSteps';
import {
  checkNotInHome,
  closeCurLayer,
  dirCloseAllUI,
  eventNewbieMsg,
  getCurLayerChild,
  getCurrListItem,
  getHomeDynUiButton,
  getHomeUiButton,
  gotoSysUi,
  taskOverSend,
} from './NewbieHelp';
import { NewbieTaskId, newbieLumohan, newbieTarvo } from './NewbieTaskId';

const MAIN = 'MainView';
const HEROES = 'GenStrongSys';

/** Home first, if the player is elsewhere. */
const goHome = (): NewbieStep[] => [
  finger(MAIN, getHomeUiButton('btn_main'), { factor: checkNotInHome, factorFailNum: 1 }),
  loaded(MAIN),
];

/**
 * Guide 2012 calls it with neither a talk nor a number to send. The loaded step names the list as
 * well as the window, because the step that follows looks for a cell or button there.
 */
const openHeroes = (talkId = '', sendId = 0): NewbieStep[] => [
  finger('any', getHomeUiButton('btn_gen'), { talkId, sendId }),
  loaded(HEROES, NewbieLoadUIType.GenStrongSysList),
];

/**
 * The index counts cells from 0, so chooseHero(1, 73) points at the second cell of list_gen.
 */
const chooseHero = (index: number, sendId: number): NewbieStep =>
  finger(HEROES, getCurrListItem('list_gen', index), { sendId, isGoon: true });

/**
 * The act is passed on uncalled, so that layers go when the step runs it and not while the list is
 * built.
 */
const closeHeroes = (sendId: number, act: () => void): NewbieStep =>
  finger(HEROES, getCurLayerChild('btn_close'), { sendId, act, isGoon: true });

/**
 * The id travels inside an array as one single argument. The call answers true even if no opener
 * of that name is registered.
 */
const unlock = (sysId: SysId): NewbieStep => call(gotoSysUi('SysOpenTipShowNewbie', [sysId]));

/** Every guide by its id; each run gets its own steps. */
export const guideScripts: Readonly<Record<number, () => NewbieStep[]>> = {
  /** The first companion's levels. */
  [NewbieTaskId.levelUp]: () => [
    loaded(MAIN),
    ...openHeroes('1061', 43),
    chooseHero(0, 44),
    hold(HEROES, getCurLayerChild('btn_up'), newbieTarvo, 8),
    closeHeroes(46, dirCloseAllUI),
    end(eventNewbieMsg),
  ],
  /** The formation, then the second companion's levels. */
  2011: () => [
    loaded(MAIN),
    finger(MAIN, getHomeUiButton('btn_gen'), { talkId: '1045', sendId: 69 }),
    finger(HEROES, getCurLayerChild('img_buzhen'), { sendId: 70 }),
    finger('ZhengSys', getCurLayerChild('btnOneKey'), { talkId: '1046', sendId: 71 }),
    answered('ZhengSys', 1171),
    finger('ZhengSys', getCurLayerChild('btn_close'), { sendId: 72, act: closeCurLayer, isGoon: true }),
    chooseHero(1, 73),
    hold(HEROES, getCurLayerChild('btn_up'), newbieLumohan, 10),
    closeHeroes(75, closeCurLayer),
    end(eventNewbieMsg),
  ],
  // The second half of 2011 without the formation: the same cell, the same hold and the same
  // numbers 73 and 75.
  2012: () => [
    loaded(MAIN),
    ...openHeroes(),
    chooseHero(1, 73),
    hold(HEROES, getCurLayerChild('btn_up'), newbieLumohan, 10),
    closeHeroes(75, closeCurLayer),
    end(eventNewbieMsg),
  ],
  /** The missions of the chapter. */
  [NewbieTaskId.end_task]: () => [
    loaded(MAIN),
    finger(MAIN, getHomeDynUiButton('btn_maintask'), { talkId: '1057', sendId: 77, isGoon: true }),
    loaded('Task', NewbieLoadUIType.TaskChapterList),
    call(taskOverSend(NewbieTaskId.end_task)),
    finger('Task', getCurrListItem('list_items', 0, 'btn_func'), { isForce: false, isGoon: true }),
    end(),
  ],
  /** The first point of the meridians. */
  [NewbieTaskId.juqTaskId_tupo]: () => [
    loaded(MAIN),
    plot(MAIN, 7),
    ...openHeroes('', 92),
    chooseHero(0, 93),
    finger(HEROES, getCurLayerChild('btn_func1'), { sendId: 94, isGoon: true }),
    finger(HEROES, getCurLayerChild('btn_go'), { sendId: 95, isGoon: true }),
    answered(HEROES, 1153),
    plot(HEROES, 2),
    end(),
  ],
  /** A free place in the formation. */
  3016: () => [
    loaded(MAIN),
    finger(MAIN, getHomeUiButton('btn_gen'), { sendId: 169 }),
    finger(HEROES, getCurLayerChild('img_buzhen'), { sendId: 170, isGoon: true }),
    finger('ZhengSys', getCurLayerChild('btnOneKey'), { talkId: '1065', sendId: 171 }),
    answered('ZhengSys', 1171),
    end(),
  ],
  /** The tasks of each day. */
  3017: () => [
    loaded(MAIN),
    ...goHome(),
    unlock(SysId.TASK_DAILY),
    finger(MAIN, getHomeDynUiButton('btn_task'), {
      talkId: '1068',
      sendId: 208,
      act: gotoSysUi('TaskShow', SysId.TASK_DAILY),
      isGoon: true,
    }),
    call(taskOverSend(3017)),
    loaded('any', NewbieLoadUIType.TaskDailyList),
    finger('any', getCurrListItem('list_items', 0, 'btn_func'), { isForce: false, isGoon: true }),
    end(),
  ],
  // Points at nothing: it has plot 22 on the main view and, unlike the level guides, hands no
  // event to its end step.
  5002: () => [loaded(MAIN), plot(MAIN, 22), end()],
};
