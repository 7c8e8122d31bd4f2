// Presents for what players do on the platform that runs the game.

import { addOpeners } from '../../../core/data/registry/openers';
import { whenFetched } from '../../../framework/whenFetched';
import type { PraiseAnswer } from './ActHaoPingSys';
import './help';
import type { HostTask } from './HostTaskPopup';
import type { HostNotice } from './ShangsGongg';

/**
 * A type only, so naming the tasks here doesn't load their module; that happens in the `import()`
 * calls.
 */
type Tasks = typeof import('./hostTasks');

/** Opens what one of the records tells. */
const hostTask = (choose: (tasks: Tasks) => HostTask) => () =>
  whenFetched(Promise.all([import('./HostTaskPopup'), import('./hostTasks')]), ([{ HostTaskPopup }, tasks]) =>
    HostTaskPopup.create(choose(tasks)),
  );

/**
 * Each opener fetches its modules when it is called, which keeps the windows out of the first
 * load. The abroad tasks and `desktop` are called inside the chooser, so their state begins anew
 * with each opening.
 */
const openers = {
  CollectShow: hostTask(({ collect }) => collect),
  GuanZhuShow: hostTask(({ follow }) => follow),
  NewHeadgiftShow: hostTask(({ newHead }) => newHead),
  FkShareShow: hostTask(({ share }) => share),
  MeiTuanIconZMShow: hostTask(({ desktop }) => desktop()),
  ShareFTShow: hostTask(({ shareAbroad }) => shareAbroad()),
  PingFengFTShow: hostTask(({ rateAbroad }) => rateAbroad()),
  SheQuFTShow: hostTask(({ joinAbroad }) => joinAbroad()),
  DingYueShow: () => whenFetched(import('./DingYue'), ({ DingYue }) => DingYue.create()),
  YaoQingShow: () => whenFetched(import('./YaoQing'), ({ YaoQing }) => YaoQing.create()),
  YouxiquanShow: () => whenFetched(import('./YouxiquanView'), ({ YouxiquanView }) => YouxiquanView.create()),
  // Goes through a function instead of a view's `create`, because the popup needs a record built
  // around its own `isBound`.
  BindPhoneShow: () => whenFetched(import('./BindPhone'), ({ showBindPhone }) => showBindPhone()),
  ActHaoPingShow: () => whenFetched(import('./ActHaoPingSys'), ({ ActHaoPingSys }) => ActHaoPingSys.create()),
  /** The host answers the view that rates the app. */
  appCallBack: (answer: PraiseAnswer | null) =>
    whenFetched(import('./ActHaoPingSys'), ({ praiseAnswered }) => praiseAnswered(answer)),
  /** The host opens its notice by this name. */
  ShangsGonggShow: (notice: HostNotice | null) =>
    whenFetched(import('./ShangsGongg'), ({ ShangsGongg }) => ShangsGongg.create(notice)),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends PlatformOpeners {}
}
/**
 * Taken from the object itself, so an opener added above is known to the registry's type without a
 * second list.
 */
type PlatformOpeners = typeof openers;
// Runs when this module is loaded; until then none of these names can be opened.
addOpeners(openers);
