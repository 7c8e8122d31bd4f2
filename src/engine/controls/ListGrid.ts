export interface GridShape {
  count: number;
  cellWidth: number;
  cellHeight: number;
  spaceX: number;
  spaceY: number;
  /** Columns and rows; 0 = as many as fit. */
  repeatX: number;
  repeatY: number;
  /** Size of the view; none = as large as the content. */
  width: number | undefined;
  height: number | undefined;
  vertical: boolean;
  horizontal: boolean;
}

/**
 * The places of a list's cells. Cells fill lines that lie across the scrolling direction: rows when the list scrolls
 * up and down (or not at all), columns when it scrolls only sideways.
 */
export class ListGrid {
  sideways = false;
  count = 0;
  perLine = 1;
  lines = 0;
  /** The most lines that are in view at once. */
  linesInView = 0;
  contentWidth = 0;
  contentHeight = 0;
  /** The size of the view: given, or as many cells as repeated, or the content. */
  viewWidth = 0;
  viewHeight = 0;
  private cellWidth = 0;
  private cellHeight = 0;
  private pitchX = 1;
  private pitchY = 1;
  /** What the cells' places depend on. */
  private places = '';

  /** True when cells have to move. */
  arrange(shape: GridShape): boolean {
    this.sideways = shape.horizontal && !shape.vertical;
    this.cellWidth = shape.cellWidth;
    this.cellHeight = shape.cellHeight;
    this.pitchX = Math.max(1, shape.cellWidth + shape.spaceX);
    this.pitchY = Math.max(1, shape.cellHeight + shape.spaceY);
    this.perLine = this.countPerLine(shape);
    this.count = shape.count;
    if (!shape.vertical && !shape.horizontal && shape.repeatY > 0) {
      this.count = Math.min(shape.count, this.perLine * shape.repeatY);
    }
    this.lines = Math.ceil(this.count / this.perLine);
    const across = Math.min(this.count, this.perLine);
    this.contentWidth = extent(this.sideways ? this.lines : across, this.pitchX, this.cellWidth);
    this.contentHeight = extent(this.sideways ? across : this.lines, this.pitchY, this.cellHeight);
    const columns = this.sideways ? shape.repeatX : 0;
    const rows = shape.vertical ? shape.repeatY : 0;
    this.viewWidth = shape.width ?? (columns ? extent(columns, this.pitchX, this.cellWidth) : this.contentWidth);
    this.viewHeight = shape.height ?? (rows ? extent(rows, this.pitchY, this.cellHeight) : this.contentHeight);
    const view = this.sideways ? this.viewWidth : this.viewHeight;
    // Without a row the size of a cell may not be known yet, and its place would be taken for a point.
    this.linesInView = this.count === 0 ? 0 : Math.ceil((view + this.cellLength) / this.pitch);
    const places = [this.sideways, this.perLine, this.pitchX, this.pitchY, this.linesInView].join();
    const moved = places !== this.places;
    this.places = places;
    return moved;
  }

  /** The cells are gone: the next ones need places in any case. */
  forget(): void {
    this.places = '';
  }

  xOf(index: number): number {
    return this.pitchX * (this.sideways ? Math.floor(index / this.perLine) : index % this.perLine);
  }

  yOf(index: number): number {
    return this.pitchY * (this.sideways ? index % this.perLine : Math.floor(index / this.perLine));
  }

  /** The first line of which something is in view. */
  firstLine(scrolled: number): number {
    return Math.max(0, Math.floor((scrolled - this.cellLength) / this.pitch) + 1);
  }

  /** The line behind the last one in view. */
  endLine(scrolled: number, view: number): number {
    return Math.max(0, Math.min(this.lines, Math.ceil((scrolled + view) / this.pitch)));
  }

  /** The cell at a point of the content, -1 between the cells and outside. */
  indexAt(x: number, y: number): number {
    const column = Math.floor(x / this.pitchX);
    const row = Math.floor(y / this.pitchY);
    const line = this.sideways ? column : row;
    const place = this.sideways ? row : column;
    if (column < 0 || row < 0 || place >= this.perLine) return -1;
    if (x - column * this.pitchX >= this.cellWidth || y - row * this.pitchY >= this.cellHeight) return -1;
    const index = line * this.perLine + place;
    return index < this.count ? index : -1;
  }

  private get pitch(): number {
    return this.sideways ? this.pitchX : this.pitchY;
  }

  private get cellLength(): number {
    return this.sideways ? this.cellWidth : this.cellHeight;
  }

  private countPerLine(shape: GridShape): number {
    if (this.sideways) return shape.repeatY || fitting(shape.height, this.pitchY, shape.spaceY);
    if (shape.repeatX) return shape.repeatX;
    if (!shape.vertical && shape.repeatY) return Math.max(1, Math.ceil(shape.count / shape.repeatY));
    return fitting(shape.width, this.pitchX, shape.spaceX);
  }
}

function fitting(size: number | undefined, pitch: number, space: number): number {
  return size === undefined ? 1 : Math.max(1, Math.floor((size + space) / pitch));
}

function extent(count: number, pitch: number, cell: number): number {
  return count === 0 ? 0 : (count - 1) * pitch + cell;
}
