import { Image, type Node, type Point } from '../../engine';
import { MapTile } from './MapTile';

const TILE_SIZE = 512;

/** The ground of a map behind a window: a thumbnail over the whole map, and on it the tiles that the window needs. */
export class MapGround {
  private readonly folder: string;
  private readonly tiles = new Map<string, MapTile>();
  private windowWidth = 0;
  private windowHeight = 0;
  /** Column and row of the tile at the upper left corner of the window. */
  private column = -1;
  private row = -1;

  constructor(
    private readonly parent: Node,
    mapId: number,
    private readonly mapWidth: number,
    private readonly mapHeight: number,
  ) {
    this.folder = `resself/worldMap/${mapId}`;
    parent.addChildAt(new Image(`${this.folder}/thumb.jpg`).size(mapWidth, mapHeight), 0);
  }

  setWindow(width: number, height: number): void {
    if (width === this.windowWidth && height === this.windowHeight) return;
    this.windowWidth = width;
    this.windowHeight = height;
    this.column = -1;
  }

  /**
   * The nearest place for the window's upper left corner at which it shows nothing but map. A bar covers the window's
   * upper edge as far as `covered`.
   */
  clamp(x: number, y: number, covered = 0): Point {
    return {
      x: Math.max(0, Math.min(x, this.mapWidth - this.windowWidth)),
      y: Math.max(0 - covered, Math.min(y, this.mapHeight - this.windowHeight)),
    };
  }

  /** Draws the tiles for a window whose upper left corner lies here. */
  show(x: number, y: number): void {
    const column = Math.floor(x / TILE_SIZE);
    const row = Math.max(0, Math.floor(y / TILE_SIZE));
    if (column === this.column && row === this.row) return;
    this.column = column;
    this.row = row;
    const lastColumn = this.lastTile(column, this.windowWidth, this.mapWidth);
    const lastRow = this.lastTile(row, this.windowHeight, this.mapHeight);
    const wanted = new Set<string>();
    for (let r = row; r <= lastRow; r++) for (let c = column; c <= lastColumn; c++) wanted.add(`${c}_${r}`);
    for (const [key, tile] of this.tiles) if (!wanted.has(key)) this.drop(key, tile);
    for (const key of wanted) if (!this.tiles.has(key)) this.build(key);
  }

  dispose(): void {
    for (const [key, tile] of this.tiles) this.drop(key, tile);
  }

  /** One tile more than fits, since the window mostly begins inside a tile. */
  private lastTile(first: number, windowSize: number, mapSize: number): number {
    return Math.min(first + Math.ceil(windowSize / TILE_SIZE), Math.ceil(mapSize / TILE_SIZE) - 1);
  }

  private build(key: string): void {
    const [column = 0, row = 0] = key.split('_').map(Number);
    const tile = new MapTile();
    tile.build(this.parent, row, column, TILE_SIZE, TILE_SIZE, `${this.folder}/${key}.jpg`);
    this.tiles.set(key, tile);
  }

  private drop(key: string, tile: MapTile): void {
    tile.dispose();
    this.tiles.delete(key);
  }
}
