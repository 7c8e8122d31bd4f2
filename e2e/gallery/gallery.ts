/*
 * Builds the gallery inside the page: it starts the engine, fills a sample window, lays a popup
 * and a half view over it, and prepares the widgets. A driver then picks what to see through
 * `showView`, which either toggles one of the overlays or runs an opener. The engine has to be
 * running before the views are built.
 */
import { StageLayers } from '../../src/core/host/StageLayers';
import { fonts, type Image, type Label, loader, stage, startEngine } from '../../src/engine';
import { EventWindow } from './EventWindow';
import { type CellUI, HalfUI, PopupUI, WindowUI } from './gallery.ui';
import { showEffects, showFigures, showHexMap, showWorldMap } from './scenes';
import { BackView, HeadsView, ItemsView, prepareWidgets } from './widgets';

const ITEMS = ['red2', 'orange', 'purple', 'blue', 'green'];

function fillWindow(view: WindowUI): void {
  for (const [index, quality] of ITEMS.entries()) {
    const item = view.named(`item${index + 1}`);
    const head = view.named(`head${index + 1}`);
    setSkin(item?.getChildByName('img_bg'), `res/common/element/vq_itembg_${quality}.png`);
    setSkin(item?.getChildByName('img_icon'), `res/icon/item/300${index + 1}.png`);
    const count = item?.getChildByName('lb_num') as Label;
    // Gives 3, 100, 197, 294 and 391, so counts of one and of three digits both appear.
    count.text = String(3 + index * 97);
    setSkin(head?.getChildByName('img_bg'), `res/common/element/vq_rolebg_0${index + 2}.png`);
    setSkin(head?.getChildByName('img_icon'), `res/icon/head/square/1000${index + 1}.png`);
  }
  for (let i = 1; i <= 3; i++) {
    const pill = view.named(`pill${i}`)?.getChildByName('lb_num') as Label;
    pill.text = ['86.2万', '12,480', '356'][i - 1]!;
  }
  view.list_rank.renderHandler = (cell: CellUI, index: number) => {
    cell.lb_name.text = `侠客${index + 1}`;
    cell.lb_power.text = String(326850 - index * 137);
  };
  // Only the length matters: the handler above works from the index and ignores the zeros. Row 0
  // shows 326850, row 1 shows 326713.
  view.list_rank.array = new Array(30).fill(0);
}

function setSkin(image: unknown, skin: string): void {
  (image as Image).skin = skin;
}

fonts.default = 'fzlb';
await startEngine({ width: 900, height: 1600 });
const views = { window: new WindowUI(), popup: new PopupUI(), half: new HalfUI() };
fillWindow(views.window);
// 720 wide at x 90, the popup leaves 90 free on either side of the stage.
views.popup.pos(90, 520);
stage.addChildren(views.window, views.popup, views.half);
StageLayers.Init();
await prepareWidgets();

/** Views on the view stack, and scenes. */
const openers: Readonly<Record<string, () => void>> = {
  event: () => EventWindow.create(2),
  items: () => new ItemsView().open(),
  back: () => new BackView().open(),
  heads: () => new HeadsView().open(),
  figures: showFigures,
  effects: showEffects,
  worldMap: showWorldMap,
  hexMap: showHexMap,
};

/** Called by the page's driver; answers when all pictures have arrived. */
async function showView(name: string): Promise<void> {
  // Any name but these two hides both overlays; `window` has no opener, so it leaves the plain
  // window to be seen.
  views.popup.visible = name === 'popup';
  views.half.visible = name === 'half';
  openers[name]?.();
  // Waits a full second before the first check, which gives a view time to ask for its pictures,
  // and another second for as long as some are pending.
  do await new Promise((resolve) => setTimeout(resolve, 1000));
  while (loader.pending > 0);
}
// A module's functions are not global, so the driver could not call it otherwise. It appears only
// after the awaits above, once the views are ready.
Object.assign(window, { showView });
