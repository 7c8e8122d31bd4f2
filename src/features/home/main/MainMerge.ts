/*
 * Opens a small menu at a given point with the smithy's systems that are open. The systems come
 * from a table row; `init` filters and sorts them, lays their items out in a grid and fits the
 * background to it.
 */
import { TableMng } from '../../../core/data/TableMng';
import type { Point } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { GridMenu } from '../../../ui/widgets/GridMenu';
import { byOpenLevel } from './byOpenLevel';
import { MainMergeUI } from './MainMerge.ui';
import { MainMergeItem } from './MainMergeItem';

/** The row of the smithy in table `main_entrance`. */
const SMITHY_ROW = 4;
const COLUMNS = 2;
const CELL = { width: 140, height: 128 };
/**
 * Left plus right, and above plus below. Two columns and two rows give 2 * 140 + 53 = 333 by 2 *
 * 128 + 17 = 273.
 */
const MARGIN = { width: 26 + 27, height: 8 + 9 };

/** What can be forged, melted down and restored, in a small menu beside the smithy. */
export class MainMerge extends GridMenu<MainMergeUI> {
  private items: readonly MainMergeItem[] = [];

  private constructor(private readonly place: Point) {
    super(MainMergeUI);
  }

  static create(x: number, y: number): void {
    console.log('xxxxxx===>', x, y);
    new MainMerge({ x, y }).open();
  }

  override init(): void {
    super.init();
    const { sp_content, box_content, img_bg } = this.ui;
    // The cell is a list separated by commas. An empty part becomes 0 and a part that isn't a
    // number becomes NaN; neither passes `sysId > 0`.
    const systems = TableMng.v_s('main_entrance', SMITHY_ROW, 'zigongnen')
      .split(',')
      .map((text) => ({ sysId: Number(text) }))
      .filter(({ sysId }) => sysId > 0 && SysOpenMng.gInst().checkOpenSys(sysId, false))
      .sort(byOpenLevel);
    this.items = systems.map(({ sysId }) => new MainMergeItem(sysId));
    box_content.addChildren(...this.items);
    const { columns, rows } = this.placeCells(this.items, COLUMNS, CELL.width, CELL.height);
    img_bg.size(columns * CELL.width + MARGIN.width, rows * CELL.height + MARGIN.height);
    // The place is given in global coordinates, while `sp_content` is positioned within `root`.
    const { x, y } = this.ui.root.globalToLocal(this.place);
    sp_content.pos(x, y);
  }

  override refreshRedTip(): void {
    for (const item of this.items) item.refreshRedTip();
  }
}
