import { linesAllowed } from '../display/arrival';
import type { Node } from '../display/Node';
import type { PointerEvent } from '../display/PointerEvent';
import { clock } from '../time/Clock';
import { ease } from '../time/ease';
import { type DataCallback, Handler, runCallback } from '../time/Handler';
import type { TweenRun } from '../time/Tween';
import { tweens } from '../time/Tweens';
import { ListGrid } from './ListGrid';
import { Panel } from './Panel';

/** Cells lie relative to the last multiple of this: the graphics card doesn't know larger numbers exactly. */
const exactRange = 65_536;

/** A cell and the row it shows; -1 while it shows none. */
interface Slot<Cell> {
  readonly cell: Cell;
  row: number;
  /** The version of the data that it shows. */
  version: number;
}

/**
 * Rows of equal cells, of which only those in view exist. A row always has the same place in `slots`, counted around
 * the end, so that scrolling touches only the cells that change their row.
 */
export class List<Cell extends Node = Node, Row = unknown> extends Panel {
  /** Runs at each change of `selectedIndex`, and may set it back. */
  selectHandler: DataCallback<number> | null = null;

  private readonly grid = new ListGrid();
  private readonly shape = {
    count: 0,
    cellWidth: 0,
    cellHeight: 0,
    spaceX: 0,
    spaceY: 0,
    repeatX: 0,
    repeatY: 0,
    width: undefined as number | undefined,
    height: undefined as number | undefined,
    vertical: true,
    horizontal: false,
  };
  private cellType: (new () => Cell) | null = null;
  private rows: readonly Row[] = [];
  private filled = false;
  private renderCell: ((cell: Cell, index: number) => void) | Handler | null = null;
  private slots: (Slot<Cell> | undefined)[] = [];
  /** Cells without a row, not on the screen. */
  private readonly spare: Cell[] = [];
  private arranged = false;
  private version = 0;
  /** Some rows in view have no cell yet. */
  private lacksCells = false;
  private firstLine = 0;
  private endLine = 0;
  private selected = -1;
  private pressedIndex = -1;
  private canSelect = false;
  private slide: TweenRun | undefined = undefined;

  get cellClass(): (new () => Cell) | null {
    return this.cellType;
  }
  set cellClass(value: (new () => Cell) | null) {
    if (value === this.cellType) return;
    this.cellType = value;
    this.dropCells();
    this.rearrange();
  }

  /** Setting it keeps the scroll place and the selection, and draws all cells in view again. */
  get array(): readonly Row[] {
    return this.rows;
  }
  set array(value: readonly Row[] | null | undefined) {
    this.rows = value ?? [];
    this.filled = value != null;
    this.refresh();
  }

  /** False as long as nobody knows its rows; then it isn't empty. */
  get isFilled(): boolean {
    return this.filled;
  }

  /** Columns; 0 = as many as fit. */
  get repeatX(): number {
    return this.shape.repeatX;
  }
  set repeatX(value: number) {
    this.reshape('repeatX', value);
  }

  /** Rows; 0 = as many as fit. */
  get repeatY(): number {
    return this.shape.repeatY;
  }
  set repeatY(value: number) {
    this.reshape('repeatY', value);
  }

  get spaceX(): number {
    return this.shape.spaceX;
  }
  set spaceX(value: number) {
    this.reshape('spaceX', value);
  }

  get spaceY(): number {
    return this.shape.spaceY;
  }
  set spaceY(value: number) {
    this.reshape('spaceY', value);
  }

  get renderHandler(): ((cell: Cell, index: number) => void) | Handler | null {
    return this.renderCell;
  }
  set renderHandler(value: ((cell: Cell, index: number) => void) | Handler | null) {
    this.renderCell = value;
    this.refresh();
  }

  /** Whether a tap on a cell selects it. */
  get selectable(): boolean {
    return this.canSelect;
  }
  set selectable(value: boolean) {
    this.canSelect = value;
    if (value) this.on('mousedown', this, this.pressCell).on('click', this, this.tapCell);
    else this.off('mousedown', this, this.pressCell).off('click', this, this.tapCell);
  }

  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(value: number) {
    if (value === this.selected) return;
    this.selected = value;
    runCallback(this.selectHandler, value);
  }

  /** The cells in view, by row. */
  get cells(): readonly Cell[] {
    const cells: Cell[] = [];
    this.complete();
    const end = Math.min(this.grid.count, this.endLine * this.grid.perLine);
    for (let row = this.firstLine * this.grid.perLine; row < end; row++) {
      cells.push(this.slots[row % this.slots.length]!.cell);
    }
    return cells;
  }

  /** The cell of a row, none while it is out of view. */
  getCell(index: number): Cell | undefined {
    this.complete();
    const line = Math.floor(index / this.grid.perLine);
    if (line < this.firstLine || line >= this.endLine) return undefined;
    const slot = this.slots[index % this.slots.length];
    return slot?.row === index ? slot.cell : undefined;
  }

  /** Draws all cells in view again. */
  override refresh(): void {
    this.version++;
    this.rearrange();
  }

  /** Puts the row at the start of the view, as far as the list goes; with two numbers a place, as in any panel. */
  override scrollTo(index: number): void;
  override scrollTo(x: number, y: number): void;
  override scrollTo(first: number, y?: number): void {
    if (y === undefined) super.scrollTo(...this.placeOf(first));
    else super.scrollTo(first, y);
  }

  /** The same, sliding there. */
  tweenTo(index: number, ms: number): void {
    this.stopScroll();
    const [x, y] = this.placeOf(index);
    this.slide = tweens.to(this, this.grid.sideways ? { scrollX: x } : { scrollY: y }, ms, ease.expoOut);
  }

  override stopScroll(): void {
    this.slide?.stop();
    this.slide = undefined;
    super.stopScroll();
  }

  override grab(x: number, y: number): void {
    this.slide?.stop();
    super.grab(x, y);
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this.dropCells();
  }

  protected override measureContentWidth(): number {
    this.arrange();
    return this.grid.contentWidth;
  }

  protected override measureContentHeight(): number {
    this.arrange();
    return this.grid.contentHeight;
  }

  protected override measureWidth(): number {
    this.arrange();
    return this.grid.viewWidth;
  }

  protected override measureHeight(): number {
    this.arrange();
    return this.grid.viewHeight;
  }

  protected override sizeChanged(): void {
    this.arranged = false;
    super.sizeChanged();
    this.layoutLater();
  }

  /** Cells have one fixed size and their places; whatever changes in them doesn't concern the list. */
  protected override childChanged(): void {}
  protected override changedInside(): void {}

  protected override scrolled(): void {
    this.layoutLater();
  }

  protected override layoutNow(): void {
    this.arrange();
    super.layoutNow();
    // One whose rows all fit leaves touches to what lies behind it.
    this.takeTouches(this.scrollsX || this.scrollsY);
    this.showRows(linesAllowed(this) * this.grid.perLine);
  }

  /** Its rows can always be reached, unless somebody says that it doesn't scroll. */
  protected override scrollsUnasked(): boolean {
    return !this.horizontal;
  }

  protected override scrollingChanged(): void {
    this.rearrange();
  }

  /** Only cells in view exist. */
  protected override cullChildren(): void {}

  private reshape(key: 'repeatX' | 'repeatY' | 'spaceX' | 'spaceY', value: number): void {
    if (value === this.shape[key]) return;
    this.shape[key] = value;
    this.rearrange();
  }

  /** Asks for new places, and tells the parent when the natural size may be another. */
  private rearrange(): void {
    this.arranged = false;
    this.layoutLater();
    this.contentChanged();
    super.changedInside();
  }

  private arrange(): void {
    if (this.arranged || this.destroyed) return;
    this.arranged = true;
    const { shape, grid } = this;
    shape.count = this.cellType ? this.rows.length : 0;
    if (shape.count > 0) this.measureCell();
    shape.width = this.ownWidth;
    shape.height = this.ownHeight;
    shape.vertical = this.vertical;
    shape.horizontal = this.horizontal;
    if (grid.arrange(shape)) this.spreadCells();
    else this.dropSurplus();
  }

  private measureCell(): void {
    if (this.shape.cellWidth > 0) return;
    const cell = this.takeCell();
    this.spare.push(cell);
    this.shape.cellWidth = cell.width * Math.abs(cell.scaleX) || this.ownWidth || 1;
    this.shape.cellHeight = cell.height * Math.abs(cell.scaleY) || this.ownHeight || 1;
  }

  /** Rows that come back in the same order get their old cells, where the same texts are painted already. */
  private takeCell(): Cell {
    return this.spare.shift() ?? new this.cellType!();
  }

  /** Gives the cells their new places; those that still show their row need no drawing. */
  private spreadCells(): void {
    const { slots, grid } = this;
    this.slots = new Array(grid.linesInView * grid.perLine).fill(undefined);
    for (const slot of slots) {
      if (!slot) continue;
      const place = slot.row % this.slots.length;
      if (slot.row < grid.count && !this.slots[place]) {
        this.slots[place] = slot;
        this.placeCell(slot);
      } else {
        this.release(slot);
      }
    }
  }

  /** Takes the cells of rows that are gone off the screen. */
  private dropSurplus(): void {
    for (const [place, slot] of this.slots.entries()) {
      if (!slot || slot.row < this.grid.count) continue;
      this.release(slot);
      this.slots[place] = undefined;
    }
  }

  private release({ cell }: Slot<Cell>): void {
    cell.removeSelf();
    if (!cell.destroyed) this.spare.push(cell);
  }

  private dropCells(): void {
    for (const slot of this.slots) slot?.cell.destroy();
    for (const cell of this.spare) cell.destroy();
    this.slots = [];
    this.spare.length = 0;
    this.shape.cellWidth = 0;
    this.grid.forget();
  }

  /** Whoever asks for cells gets all of them. */
  private complete(): void {
    this.flushLayout();
    if (this.lacksCells) this.showRows(Number.POSITIVE_INFINITY);
  }

  /** Fills no more places than allowed; the others follow in the next frame. */
  private showRows(allowed: number): void {
    const { grid } = this;
    const scrolled = grid.sideways ? this.scrollX : this.scrollY;
    this.moveOrigin(scrolled);
    this.firstLine = grid.firstLine(scrolled);
    this.endLine = grid.endLine(scrolled, grid.sideways ? this.width : this.height);
    const end = Math.min(grid.count, this.endLine * grid.perLine);
    let left = allowed;
    this.lacksCells = false;
    for (let row = this.firstLine * grid.perLine; row < end; row++) {
      if (!this.hasCellFor(row) && left-- <= 0) this.lacksCells = true;
      else this.showRow(row);
    }
    if (this.lacksCells) clock.afterFrames(1, this, this.layoutLater, undefined, true);
  }

  private hasCellFor(row: number): boolean {
    return this.slots[row % this.slots.length]?.cell.destroyed === false;
  }

  private showRow(row: number): void {
    const place = row % this.slots.length;
    let slot = this.slots[place];
    if (!slot || slot.cell.destroyed) {
      slot = { cell: this.takeCell(), row: -1, version: -1 };
      this.slots[place] = slot;
    }
    if (slot.row === row && slot.version === this.version) return;
    if (slot.row !== row) {
      slot.row = row;
      this.placeCell(slot);
    }
    slot.version = this.version;
    if (slot.cell.parent !== this) this.addChild(slot.cell);
    this.render(slot.cell, row);
  }

  /** A faulty row must not keep the others from the screen. */
  private render(cell: Cell, row: number): void {
    try {
      if (this.renderCell instanceof Handler) this.renderCell.runWith([cell, row]);
      else this.renderCell?.(cell, row);
    } catch (error) {
      clock.onError(error);
    }
  }

  private placeCell({ cell, row }: Slot<Cell>): void {
    cell.pos(this.grid.xOf(row) - this.originX, this.grid.yOf(row) - this.originY);
  }

  private moveOrigin(scrolled: number): void {
    const origin = Math.max(0, Math.floor(scrolled / exactRange)) * exactRange;
    const x = this.grid.sideways ? origin : 0;
    const y = this.grid.sideways ? 0 : origin;
    if (x === this.originX && y === this.originY) return;
    this.originX = x;
    this.originY = y;
    for (const slot of this.slots) if (slot) this.placeCell(slot);
    this.placeContent();
  }

  private placeOf(index: number): [x: number, y: number] {
    this.arrange();
    const { grid } = this;
    return grid.sideways ? [grid.xOf(index), this.scrollY] : [this.scrollX, grid.yOf(index)];
  }

  private pressCell(event: PointerEvent): void {
    this.pressedIndex = this.indexUnder(event);
  }

  private tapCell(event: PointerEvent): void {
    const index = this.indexUnder(event);
    if (index >= 0 && index === this.pressedIndex) this.selectedIndex = index;
  }

  /** Cells without listeners take no input, then the list itself is hit and the place tells the row. */
  private indexUnder({ target, stageX, stageY }: PointerEvent): number {
    const slot = this.slots.find((slot) => slot?.cell.contains(target));
    if (slot) return slot.row;
    const { x, y } = this.globalToLocal({ x: stageX, y: stageY });
    const index = this.grid.indexAt(x + this.scrollX, y + this.scrollY);
    return this.slots[index % this.slots.length]?.row === index ? index : -1;
  }
}
