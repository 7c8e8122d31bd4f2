// The testers' console and test views. They are fetched when they open, and exist only where the host shows them.

import { addOpeners } from '../../core/data/registry/openers';
import { VexGlobal } from '../../core/host/VexGlobal';
import { feature } from '../../framework/feature';
import { whenFetched } from '../../framework/whenFetched';
import { openWar } from './openWar';

feature({
  entered(isFresh) {
    if (isFresh) openWar();
  },
});

const forTesters =
  <A extends readonly unknown[]>(open: (...args: A) => void) =>
  (...args: A): void => {
    if (VexGlobal.SHOW_GM_BTN) open(...args);
  };

const openers = {
  GM: forTesters(() => whenFetched(import('./GmNew'), ({ GmNew }) => GmNew.create())),
  GmPlotShow: forTesters(() => whenFetched(import('./GmPlot'), ({ GmPlot }) => GmPlot.create())),
  GmTestEffShow: forTesters(() => whenFetched(import('./GmTestEff'), ({ GmTestEff }) => GmTestEff.create())),
  /** Ends the game: pictures that nobody shows any more are listed in the console. */
  TestRes2Show: forTesters(() => whenFetched(import('./TestRes2'), ({ TestRes2 }) => TestRes2.create())),
  /** Finds the place of a hero's portrait beside his figure. */
  RecruitXiakeShowTestShow: forTesters((heroId: number, back?: () => void) =>
    whenFetched(import('./RecruitXiakeShowTest'), ({ RecruitXiakeShowTest }) =>
      RecruitXiakeShowTest.create(heroId, back),
    ),
  ),
};

declare module '../../core/data/registry/openers' {
  interface Openers extends DeveloperOpeners {}
}
type DeveloperOpeners = typeof openers;
addOpeners(openers);
