/*
 * Shows the training systems that are open at this moment as a grid of entries. `create` checks
 * the menu's own system first; `init` then filters and sorts the entries, builds an item for each
 * and sizes the paper around them. The items handle their touches themselves, so the menu only
 * passes on red dot updates and finds buttons for the guide.
 */
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import type { Node } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { PBpet } from '../../../state/cultivation/PBpet';
import { MainFuncTrainGuide } from '../../../state/newbie/MainFuncTrainGuide';
import { GridMenu } from '../../../ui/widgets/GridMenu';
import { byOpenLevel } from './byOpenLevel';
import { MainFuncTrainUI } from './MainFuncTrain.ui';
import { MainFuncTrainItem } from './MainFuncTrainItem';

/**
 * `name` becomes the name of the button node, `icon` is a file in `res/main`, and `sysId` decides
 * whether the entry appears and what it opens.
 */
const ENTRIES = [
  { name: 'btn_godarm', icon: 'icon_shenbin', sysId: SysId.GOD_ARMS },
  { name: 'btn_mingw', icon: 'icon_mingwang', sysId: SysId.MINGWANG },
  { name: 'btn_pet', icon: 'icon_chongwu', sysId: SysId.PET },
  { name: 'btn_identity', icon: 'icon_jianghuzhiye', sysId: SysId.IDENTITY },
] as const;

const COLUMNS = 3;
const CELL = 128;
const GAP = 10;
const LINE = 143;
const MARGIN = 30;

/**
 * The pet needs its own unlock besides the usual check, so it can be missing although its system
 * is open.
 */
function isOpen(sysId: number): boolean {
  if (sysId === SysId.PET && !PBpet.pet_unlock) return false;
  // A world may lack some of them.
  return SysOpenMng.gInst().hasOpener(sysId) && SysOpenMng.gInst().checkOpenSys(sysId, false);
}

/** The systems that make heroes stronger, in a small menu over the main view. */
export class MainFuncTrain extends GridMenu<MainFuncTrainUI> {
  private items: readonly MainFuncTrainItem[] = [];

  static create(): void {
    if (SysOpenMng.gInst().checkOpenSys(SysId.PEIYANG)) new MainFuncTrain(MainFuncTrainUI).open();
  }

  override init(): void {
    super.init();
    // `filter` returns a new array, so sorting leaves `ENTRIES` in its order.
    const open = ENTRIES.filter(({ sysId }) => isOpen(sysId)).sort(byOpenLevel);
    // With nothing to show, the player gets a message and the menu closes at once; `items` stays
    // empty, which the other methods can handle.
    if (open.length === 0) {
      console.log('没有培养功能开启！检查id 34 20 54 67');
      say(Lang.v('playerinfo', 'peiyangwu'));
      this.close();
      return;
    }
    this.items = open.map(({ name, icon, sysId }) => new MainFuncTrainItem(name, `res/main/${icon}.png`, sysId));
    this.ui.root_addchild.addChildren(...this.items);
    const { columns, rows } = this.placeCells(this.items, COLUMNS, CELL + GAP, LINE);
    // There is one gap more than there are columns. Three columns and two rows give 10 * 4 + 128 *
    // 3 = 424 by 30 + 2 * 143 = 316.
    this.ui.root_more.size(GAP * (columns + 1) + CELL * columns, MARGIN + rows * LINE);
    const guide = MainFuncTrainGuide.gInst();
    this.after(1, () => guide.checkGuide());
  }

  override refreshRedTip(): void {
    for (const item of this.items) item.refreshRedTip();
  }

  /** The entry of a system, for the guide. */
  btnImg(sysId: number): Node | undefined {
    // Undefined for a system that wasn't open when the menu was built.
    return this.items.find((item) => item.sysId === sysId)?.btn_func;
  }
}
