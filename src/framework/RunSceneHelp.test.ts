/*
 * Checks when enterRunScene opens the big war: only for its own id, and only with no view open.
 */
import { expect, it, vi } from 'vitest';
import { provide } from '../core/data/registry/helpers';
import { SysId } from '../defs/SysId';
import { create } from '../proto';
import { MainSceneHelp } from './MainSceneHelp';
import { RunSceneHelp } from './RunSceneHelp';
import { SceneMng } from './SceneMng';
import { UILayerMng } from './UILayerMng';

it.each([
  ['opens the big war once', SysId.JIANGHU_BIG_WAR, 0, 1],
  ['stays for another walking scene', SysId.BAG, 0, 0],
  ['stays while a view is open', SysId.JIANGHU_BIG_WAR, 1, 0],
])('%s', (_what, openId, views, times) => {
  // Reset, so that calls from the case before don't count.
  const open = vi.spyOn(SceneMng, 'OpenJiangHuBigWarScene').mockReset();
  vi.spyOn(MainSceneHelp, 'isMainScene').mockReturnValue(true);
  vi.spyOn(UILayerMng.gInst(), 'getLayerCount').mockReturnValue(views);
  provide('PBrunscene', { allowEnter: true, msg_1260: create('GC_1260', { openId }) });
  // The first call clears allowEnter, so the second returns at once; that is why the first case
  // expects 1 and not 2.
  RunSceneHelp.enterRunScene();
  RunSceneHelp.enterRunScene();
  expect(open).toHaveBeenCalledTimes(times);
});
