/*
 * Draws one field with its herbs and reports a tap on it through the event CaiYaoReady, leaving it
 * to the map to decide between walking and gathering. Its corners give two larger shapes, one that
 * blocks walking and one from which the herbs can be reached. Server data replaces the whole state
 * of the field, while each finished gathering takes away a single herb.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { Image, type Point, platform } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { GeomHelp } from '../../../../gfx/GeomHelp';
import type { Item, YaoYuanArea } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { CaiYaoFieldItemUI } from './CaiYao.ui';
import { CaiYaoHelp, type FieldGround } from './CaiYaoHelp';

const ICON = 72;

/** A field of the garden with the herbs that are left on it. */
export class CaiYaoFieldItem extends CaiYaoFieldItemUI implements FieldGround {
  /**
   * In map coordinates, because the walk grid compares them with places on the map. The gathering
   * area below stays relative to the field, so isInReach subtracts the field's place first.
   */
  readonly noWalkPoints: readonly Point[];
  private readonly gatheringArea: readonly number[];
  private data: YaoYuanArea | null = null;

  constructor(
    /** From 1. */
    readonly index: number,
    { x, y }: Readonly<Point>,
    corners: readonly Readonly<Point>[],
    private readonly herbPoints: readonly Readonly<Point>[],
  ) {
    super();
    // The depth is the map height of the left corner, to be compared with the y of a player's
    // feet. With y 400 and a corner at 80 it is 480: feet at 470 are behind the field, at 490 in
    // front.
    this.pos(x, y);
    // People in front of a field hide it, and its herbs hide who is behind.
    this.zOrder = y + (corners[0]?.y ?? 0);
    this.hitArea = GeomHelp.possToPoints(corners);
    this.noWalkPoints = CaiYaoHelp.getFieldNoWalkPoints(corners, x, y);
    this.gatheringArea = GeomHelp.possToPoints(CaiYaoHelp.getFieldCaiYaoPoints(corners));
    UIHelp.AddClick(this, this, () => EventMng.instance.event(EventMng.CaiYaoReady, this));
  }

  /**
   * Also true before any data has come.
   */
  get isEmpty(): boolean {
    return !this.data?.leftNum;
  }

  /** What one gathering yields. */
  get item(): Item | null {
    return this.data && ItemCreateHelp.createItemByString(this.data.item);
  }

  /** Whether someone at this place of the map can gather here. */
  isInReach({ x, y }: Readonly<Point>): boolean {
    return GeomHelp.inPolygon(x - this.x, y - this.y, this.gatheringArea);
  }

  setData(data: YaoYuanArea): void {
    this.data = data;
    this.sp_herbs.destroyChildren();
    const { item } = this;
    if (!item) return;
    const { iconskin } = GoodsInfoHelp.getNIQInfo(item.id, item.type);
    const free = [...this.herbPoints];
    // Each place is taken out of the copy once used, so no two herbs share one. With 12 herbs left
    // and 9 places, 9 are drawn.
    for (let i = Math.min(data.leftNum, free.length); i > 0; i--) {
      const [place] = free.splice(Math.floor(platform.random() * free.length), 1);
      if (!place) return;
      const herb = this.sp_herbs.addChild(new Image(iconskin)).size(ICON, ICON).pos(place.x, place.y);
      Object.assign(herb, { anchorX: 0.5, anchorY: 1, zOrder: place.y });
    }
  }

  removeHerb(): void {
    // A copy is changed, since the object itself still belongs to the message kept in PBcaiyao.
    if (this.data) this.data = { ...this.data, leftNum: Math.max(0, this.data.leftNum - 1) };
    this.sp_herbs.children.at(-1)?.destroy();
  }
}
