import type { Method } from '../../engine';
import { use } from '../data/registry/helpers';
import { ScreenScript } from '../host/plugins/ScreenScript';
import { ScreenInfo } from '../host/ScreenInfo';
import { StageLayers } from '../host/StageLayers';
import { VexGlobal } from '../host/VexGlobal';
import { LoadingBig } from './loading/LoadingBig';

interface ResizeEntry {
  readonly caller: object;
  readonly comp: Method;
}

/** The first initialisation, and the chain that follows a change of the window's size. */
export class GameInit {
  private static resizeArr: ResizeEntry[] = [];

  static InitAll(): void {
    ScreenInfo.init();
    StageLayers.Init();
    StageLayers.resizeCallback = GameInit.FrameChange;
    use('EffectResMng')?.start();
    VexGlobal.checkMobileWeb();
  }

  static FrameChange(): void {
    console.log('窗口变化回调===>FrameChange()');
    ScreenScript.fitAll();
    LoadingBig.resize();
    use('UILayerMng')?.gInst().resizeAll();
    use('SceneMng')?.gInst().resizeAll();
    for (const { caller, comp } of [...GameInit.resizeArr].reverse()) comp.call(caller);
  }

  static AddResize(caller: object, comp: Method): void {
    GameInit.resizeArr.push({ caller, comp });
  }

  static removeResize(caller: object, comp: Method): void {
    GameInit.resizeArr = GameInit.resizeArr.filter((entry) => entry.caller !== caller || entry.comp !== comp);
  }
}
