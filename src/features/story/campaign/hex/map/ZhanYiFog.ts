/*
 * Covers the map with square tiles and removes those whose centres come within a radius of the
 * player or of a place in a story. setMaskImgDict builds the tiles that aren't stored as opened,
 * and updateMaskImgShow removes tiles, reports their keys and then reveals the events beneath. The
 * tile list keeps opened tiles too, because the events are checked against them. Closed tiles pass
 * presses on to the owner.
 */
import { ConstHelp } from '../../../../../core/data/ConstHelp';
import { TableMng } from '../../../../../core/data/TableMng';
import { Image, type Point, type PointerEvent, Sprite } from '../../../../../engine';
import { GeomUtil } from '../../../../../gfx/GeomUtil';
import { PBzhanyi } from '../PBzhanyi';
import { MapMaskRadiusType } from '../ZhanYiConst';
import { ZhanYiHelp } from '../ZhanYiHelp';
import type { ZhanYiEventNode } from './eventNodes';

/** Tiles are larger than their places, so that no gaps show. */
const TILE = 242;
/**
 * Distance between tiles. Images of 242 overlap their neighbours by 47, half of it on either side.
 */
const STEP = 195;
const ALPHA = 0.65;
const HORSE_RADIUS = 895;
const PLOT_RADIUS = 897;

interface ZhanYiMaskTile {
  readonly id: string;
  readonly x: number;
  readonly y: number;
  /**
   * Corners of the 195 square and not of the larger image, so the overlap doesn't count when
   * events are revealed.
   */
  readonly posList: readonly Point[];
}

/** What takes the presses on closed tiles. */
interface FogOwner {
  tapBegins(event: PointerEvent): void;
  tapEnds(isFog: boolean, event: PointerEvent): void;
}

/**
 * Column 2, row 1 gives the key "2mm1" and the centre 487.5,292.5. The key is compared with the
 * stored ones and sent in reports, so another format would close explored tiles again.
 */
function tileAt(column: number, row: number): ZhanYiMaskTile {
  const [left, top] = [column * STEP, row * STEP];
  const [right, bottom] = [left + STEP, top + STEP];
  return {
    id: `${column}mm${row}`,
    x: left + STEP / 2,
    y: top + STEP / 2,
    posList: [
      { x: left, y: top },
      { x: right, y: top },
      { x: right, y: bottom },
      { x: left, y: bottom },
    ],
  };
}

function radiusOf(reason: MapMaskRadiusType): number {
  // The first radius belongs to the campaign, the others are constants for all campaigns. A radius
  // of 0 or less opens nothing.
  if (reason === MapMaskRadiusType.Init) return TableMng.v_n('fubenzhangjie', PBzhanyi.nowZyId, 'initmask');
  return ConstHelp.getConstNumber(reason === MapMaskRadiusType.Horse ? HORSE_RADIUS : PLOT_RADIUS);
}

/** The fog over a campaign that is not yet explored. It opens around the player and never closes again. */
export class ZhanYiFog extends Sprite {
  /** Closed tiles by key. */
  readonly _maskImgDict = new Map<string, Image>();
  /**
   * Decided when the fog is created. While it is false, no tiles are built and updates return at
   * once.
   */
  _isMaskStatus = !ZhanYiHelp.getWarExpMaxStatus();
  private tiles: readonly ZhanYiMaskTile[] = [];

  /**
   * Holds the map's own dictionary and not a copy, so events added after the fog are found as
   * well.
   */
  constructor(private readonly events: ReadonlyMap<number, ZhanYiEventNode>) {
    super();
  }

  setMaskImgDict(width: number, height: number, owner: FogOwner): void {
    if (!this._isMaskStatus) return;
    const [columns, rows] = [Math.ceil(width / STEP), Math.ceil(height / STEP)];
    // Runs down each column before the next: with 3 rows, index 7 is column 2, row 1. Rounding up
    // lets the last tiles reach past the edge instead of leaving a strip bare.
    this.tiles = Array.from({ length: columns * rows }, (_, i) => tileAt(Math.floor(i / rows), i % rows));
    // Tiles opened earlier get no image but stay in the list, so events under them show up at the
    // first update.
    const opened = new Set(PBzhanyi.maskKeyList);
    for (const tile of this.tiles) if (!opened.has(tile.id)) this._maskImgDict.set(tile.id, this.imageOf(tile, owner));
  }

  updateMaskImgShow({ x, y }: Point, reason: MapMaskRadiusType): void {
    const radius = radiusOf(reason);
    if (!this._isMaskStatus || radius <= 0) return;
    // Only tiles that are still closed are tested, so a key isn't reported again on later steps.
    // The centre decides: a tile touched only at its rim stays closed.
    const reached = this.tiles.filter(
      (tile) => this._maskImgDict.has(tile.id) && GeomUtil.pointInsideCircle(tile.x, tile.y, x, y, radius),
    );
    for (const { id } of reached) this.remove(id);
    PBzhanyi.reqChangeMask(reached.map(({ id }) => id));
    // Has to follow the removal, since a tile counts as open once its image is gone from the
    // dictionary.
    this.updateMaskImgToEventShow();
  }

  delMaskImgDict(): void {
    for (const id of [...this._maskImgDict.keys()]) this.remove(id);
    this._isMaskStatus = false;
  }

  /** Events show themselves once a tile over them has opened. */
  private updateMaskImgToEventShow(): void {
    const opened = this.tiles.filter(({ id }) => !this._maskImgDict.has(id));
    for (const node of this.events.values()) {
      const corners = node.maskShow ? [] : (node.eventVo?.posList ?? []);
      const isSeen = opened.some(({ posList }) => GeomUtil.isPointInPolygonBidirectional(corners, posList));
      if (isSeen) node.setParentMaskShow();
    }
  }

  private remove(id: string): void {
    this._maskImgDict.get(id)?.destroy();
    this._maskImgDict.delete(id);
  }

  private imageOf({ x, y }: ZhanYiMaskTile, owner: FogOwner): Image {
    const image = this.addChild(new Image('res/zhanyi/yingkuai_01.png'));
    image.size(TILE, TILE).pos(x, y);
    image.anchorX = image.anchorY = 0.5;
    image.alpha = ALPHA;
    image.on('mousedown', owner, owner.tapBegins);
    // The flag tells the owner that the press ended on fog, which earns a hint instead of a walk.
    image.on('mouseup', owner, (event: PointerEvent) => owner.tapEnds(true, event));
    return image;
  }
}
