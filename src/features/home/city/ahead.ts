import { cityPictures } from '../../../core/boot/loading/PreLoadMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { clock, layoutResources, preparePictures } from '../../../engine';
import { ServerHelp } from '../../../login/ServerHelp';
import { prepareMessage } from '../../../proto';
import { MainViewUI } from '../main/MainView.ui';
import { MAP_FOLDER } from './FuncScene';
import { MainMapChangeMng } from './MainMapChangeMng';

const ICONS = ['res/atlas/res/icon/activity.atlas', 'res/atlas/res/common/funcicon.atlas'];

/** What the city shows first, and the record that the server sends before. */
export function prepareCity(): void {
  readRecordAhead();
  // Who has no role yet begins elsewhere.
  if (!ServerHelp.GetSelectServer()?.lv) return;
  const map = new MainMapChangeMng().choose(clock.wallTime, '');
  const pictures = cityPictures(map).map((name) => `${MAP_FOLDER}${map}/${name}`);
  preparePictures([...pictures, ...ICONS.filter(VexGlobal.CheckAtlasExits), ...layoutResources(MainViewUI.path)]);
}

/** A little in each frame: the login view stays smooth. */
function readRecordAhead(): void {
  if (prepareMessage('GC_1001')) clock.afterFrames(1, prepareCity, readRecordAhead);
}
