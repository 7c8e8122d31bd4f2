/*
 * Maps the id of a guide to a function that lays out its steps. The tables of the neighbouring
 * modules are spread in first, so an id written again further down would replace theirs. The
 * guides written here begin by waiting for the main scene and finish with one end step; in
 * between, fingers lead through the views, while answered and loaded steps hold the run until the
 * server has replied or a list is built. Since a run calls the function anew, a script such as
 * unlessHired may cut steps from its own list without spoiling the next run.
 */
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { NewbieTaskId, newbieLumohan, newbieTarvo } from '../../../state/newbie/NewbieTaskId';
import { contestScripts } from './contestScripts';
import { answered, call, end, finger, hold, loaded, type NewbieStep, plot } from './guideSteps';
import { innScripts } from './innScripts';
import {
  checkJmLv1,
  closeCurLayer,
  dirEnterFuben,
  eventNewbieMsg,
  getCurLayerChild,
  getCurrListItem,
  getHomeDynUiButton,
  getMissionButton,
  getRaiseButton,
  getUsableThing,
  gotoSysUi,
  hasToUseThing,
  openChapterTasks,
  taskOverSend,
} from './NewbieHelp';
import { roleScripts } from './roleScripts';
import { chooseHero, closeView, goHome, HEROES, MAIN, openHeroes, unlock } from './scriptParts';
import { systemScripts } from './systemScripts';
import { warScripts } from './warScripts';

/** Both end with the second companion's levels. */
const raiseCompanion = (): NewbieStep[] => [
  chooseHero(newbieLumohan, 73),
  hold(HEROES, getRaiseButton(newbieLumohan), newbieLumohan, 10),
  closeView(HEROES, closeCurLayer, 75),
  end(eventNewbieMsg),
];

/** Every guide by its id; each run gets its own steps. */
export const guideScripts: Readonly<Record<number, () => NewbieStep[]>> = {
  ...innScripts,
  ...systemScripts,
  ...contestScripts,
  ...roleScripts,
  ...warScripts,
  /** The protagonist's levels; then the campaign goes on. */
  [NewbieTaskId.levelUp]: () => [
    loaded(MAIN),
    ...openHeroes('1061', 43),
    chooseHero(newbieTarvo, 44),
    hold(HEROES, getRaiseButton(newbieTarvo), newbieTarvo, 8),
    closeView(HEROES, dirEnterFuben, 46),
    end(eventNewbieMsg),
  ],
  /** The formation, then the second companion's levels. */
  2011: () => [
    loaded(MAIN),
    ...openHeroes('1045', 69),
    finger(HEROES, getCurLayerChild('img_buzhen'), { sendId: 70 }),
    finger('ZhengSys', getCurLayerChild('btnOneKey'), { talkId: '1046', sendId: 71 }),
    answered('ZhengSys', 1171),
    closeView('ZhengSys', closeCurLayer, 72),
    ...raiseCompanion(),
  ],
  // This is 2011 without its formation steps, entered again from the main view. Both share
  // raiseCompanion, so both hold the button until newbieLumohan has level 10, report 73 and 75 and
  // finish through eventNewbieMsg; a change to that part alters both guides. openHeroes gets no
  // arguments here, whereas 2011 passes '1045' and 69, so the way to the heroes is not reported
  // under that number a second time.
  2012: () => [loaded(MAIN), ...openHeroes(), ...raiseCompanion()],
  /** What the first charge brings. */
  [NewbieTaskId.shouchongTaskId]: () => [
    loaded(MAIN),
    call(gotoSysUi('ShouChongShow')),
    call(taskOverSend(NewbieTaskId.shouchongTaskId)),
    answered('ShouChong', 4243),
    end(eventNewbieMsg),
  ],
  /** The missions of the chapter. */
  [NewbieTaskId.end_task]: () => [
    loaded(MAIN),
    ...goHome(),
    finger(MAIN, getMissionButton, {
      act: openChapterTasks,
      talkId: '1057',
      sendId: 77,
      isGoon: true,
    }),
    loaded('Task', NewbieLoadUIType.TaskChapterList),
    call(taskOverSend(NewbieTaskId.end_task)),
    finger('Task', getCurrListItem('list_items', 0, 'btn_func'), { isForce: false, isGoon: true }),
    finger('Bag', getUsableThing, { factor: hasToUseThing, factorFailNum: 1, isForce: false, talkId: '1078' }),
    finger('ToolsUse1', getCurLayerChild('btn_use'), { isForce: false, isGoon: true }),
    end(),
  ],
  /** A finished mission of the chapter waits for its claim. */
  [NewbieTaskId.claimTask]: () => [
    loaded(MAIN),
    ...goHome(),
    finger(MAIN, getMissionButton, { act: openChapterTasks, talkId: '1072' }),
    loaded('Task', NewbieLoadUIType.TaskChapterList),
    call(taskOverSend(NewbieTaskId.claimTask)),
    finger('Task', getCurrListItem('list_items', 0, 'btn_func'), { isForce: false, isGoon: true }),
    end(),
  ],
  /** The first point of the meridians. */
  [NewbieTaskId.juqTaskId_tupo]: () => [
    loaded(MAIN),
    plot(MAIN, 7),
    ...openHeroes('', 92),
    chooseHero(newbieTarvo, 93),
    finger(HEROES, getCurLayerChild('btn_func1'), { sendId: 94, isGoon: true }),
    finger(HEROES, getCurLayerChild('btn_go'), { sendId: 95, isGoon: true, factor: checkJmLv1, factorFailNum: 1 }),
    answered(HEROES, 1153),
    plot(HEROES, 2),
    end(),
  ],
  /** A free place in the formation. */
  3016: () => [
    loaded(MAIN),
    ...openHeroes('', 169),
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
  // No finger takes part, so this guide has no sendId to report. loaded(MAIN) leaves its flag at
  // 0, which stands for a scene; once that has loaded, dialogue 22 plays over the main view, and
  // its end leads straight to end(), which has no callback.
  5002: () => [loaded(MAIN), plot(MAIN, 22), end()],
};
