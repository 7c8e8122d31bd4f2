import { use } from '../core/data/registry/helpers';
import { SysId } from '../defs/SysId';
import { MainSceneHelp } from './MainSceneHelp';
import { SceneMng } from './SceneMng';
import { UILayerMng } from './UILayerMng';

/** Leads into the big war when the server opens it; the main city and the world map ask for it. */
export class RunSceneHelp {
  static enterRunScene(): void {
    const store = use('PBrunscene');
    if (!store?.allowEnter) return;
    store.allowEnter = false;
    const isFree = UILayerMng.gInst().getLayerCount() === 0 && !UILayerMng.sceneLoading && MainSceneHelp.isMainScene();
    if (isFree && store.msg_1260?.openId === SysId.JIANGHU_BIG_WAR) SceneMng.OpenJiangHuBigWarScene();
  }
}
