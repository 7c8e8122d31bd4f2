import { addOpeners } from '../../core/data/registry/openers';
import { StageLayers } from '../../core/host/StageLayers';
import type { Method, Node } from '../../engine';
import { ReachTarget } from './ReachTarget';
import { SceneMng } from './SceneMng';
import { SysOpenMng } from './SysOpenMng';
import { UIHelp } from './UIHelp';
import { UILayerMng } from './UILayerMng';

const openers = {
  /** Opens a system, if it is open for the player. */
  OpenSys: (sysId: number, argument?: unknown) => SysOpenMng.gInst().OpenSys(sysId, argument),
  /** Queues a pop-up; unless `wait` is set, it shows as soon as nothing is in the way. */
  ReachTargetShow: (opener: string, argument?: unknown, wait = false) => {
    ReachTarget.addTarget(opener, argument);
    if (!wait) ReachTarget.showOutFb();
  },
  UnClickLayer: (shown: boolean) => {
    StageLayers.uiLayerUnClick.visible = shown;
  },
  ShowNewGuideUnClickLog: () => console.log('ShowNewGuideUnClickLog'),
  AddClick: (node: Node, caller: object, method: Method, args?: readonly unknown[], pressScale?: boolean) =>
    UIHelp.AddClick(node, caller, method, args, pressScale),
  CloseCurrUI: () => UILayerMng.gInst().removeTLy(),
  MainShow: () => SceneMng.OpenFuncScene(),
};

declare module '../../core/data/registry/openers' {
  interface Openers extends FrameworkOpeners {}
}
type FrameworkOpeners = typeof openers;
addOpeners(openers);
