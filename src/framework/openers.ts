import { addOpeners } from '../core/data/registry/openers';
import { StageLayers } from '../core/host/StageLayers';
import { ReachTarget } from './ReachTarget';
import { SceneMng } from './SceneMng';
import { SysOpenMng } from './SysOpenMng';
import { UIHelp } from './UIHelp';
import { UILayerMng } from './UILayerMng';

/** Who holds the screen now. */
const holders = new Set<object>();

const openers = {
  /** Opens a system, if it is open for the player. */
  OpenSys: (sysId: number, argument?: unknown) => SysOpenMng.gInst().OpenSys(sysId, argument),
  /** Holds back the touches on all views until each one who has asked for it lets go: the guide, or who says so. */
  UnClickLayer: (shown: boolean, holder: object = SceneMng) => {
    if (shown) holders.add(holder);
    else holders.delete(holder);
    StageLayers.uiLayerUnClick.visible = holders.size > 0;
  },
  ShowNewGuideUnClickLog: () => console.log('ShowNewGuideUnClickLog'),
  AddClick: UIHelp.AddClick,
  CloseCurrUI: () => UILayerMng.gInst().removeTLy(),
  MainShow: () => SceneMng.OpenFuncScene(),
};

declare module '../core/data/registry/openers' {
  interface Openers extends FrameworkOpeners {
    /** Queues a pop-up; unless `wait` is set, it shows as soon as nothing is in the way. */
    ReachTargetShow(opener: keyof Openers, argument?: unknown, wait?: boolean): void;
  }
}
type FrameworkOpeners = typeof openers;
addOpeners({
  ...openers,
  ReachTargetShow(opener, argument, wait = false) {
    ReachTarget.addTarget(opener, argument);
    if (!wait) ReachTarget.showOutFb();
  },
});
