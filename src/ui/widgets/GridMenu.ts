import type { LayoutView, Node } from '../../engine';
import { type LayoutClass, UILayer } from '../../framework/UILayer';

/** A small menu of icons over the main screen, which stays visible; a tap beside it closes it. */
export abstract class GridMenu<UI extends LayoutView> extends UILayer<UI> {
  /** The system below whose icon it hangs, if it hangs below one: that icon stays in sight. */
  readonly hangsBelow: number = 0;

  constructor(layout: LayoutClass<UI>) {
    super(layout);
    this.uihideIgnore = true;
  }

  /** Puts cells in rows, left to right; gives how many columns and rows hold cells. */
  protected placeCells(cells: readonly Node[], columns: number, stepX: number, stepY: number) {
    for (const [index, cell] of cells.entries()) {
      cell.pos((index % columns) * stepX, Math.floor(index / columns) * stepY);
    }
    return { columns: Math.min(cells.length, columns), rows: Math.ceil(cells.length / columns) };
  }
}
