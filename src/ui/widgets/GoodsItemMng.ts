/*
 * Creates item cells under a parent node, places them in a grid and fills them from items or item
 * strings. Cells and items belong together by index, so both lists must have the same length.
 * Options are applied to a cell before it is filled, since filling reads them. A cost row goes
 * through the same grid, then compares what the player holds with each cost and adds a label below
 * each cell. Nothing is kept between calls: whoever needs the cells later holds on to the returned
 * array.
 */
import { use } from '../../core/data/registry/helpers';
import { GameColor } from '../../core/text/GameColor';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { AttrId, GoodsPrefab } from '../../defs/GameEnum';
import { HtmlLabel, Image, type Node } from '../../engine';
import type { Item } from '../../proto';
import { PBbag } from '../../state/bag/PBbag';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GongFaHelp } from '../../state/manuals/GongFaHelp';
import { GoodsItem } from './GoodsItem';
import { GoodsItem1UI, GoodsItem2UI } from './GoodsItem.ui';

/**
 * More columns than a row will have, so that nothing wraps. It also stands in for a line length of
 * zero or less.
 */
const ONE_LINE = 99999;
const LACK = '#ce5344';
/** Between the labels and the grounds of neighbours. */
const GAP = 20;

/**
 * A width that is zero or left out becomes 132, and a height likewise becomes the width.
 */
export interface GoodsLayoutOpts {
  offsetX?: number;
  offsetY?: number;
  w?: number;
  h?: number;
  spaceX?: number;
  spaceY?: number;
  /**
   * Puts the middle of the whole grid at the parent's origin instead of its upper left corner.
   */
  center?: boolean;
  ignoreCenterY?: boolean;
  nameScale?: number;
  nameFontSize?: number;
  /**
   * Counts up to this one stay blank. The default of 0 hides only counts that aren't positive.
   */
  hideValue?: number;
  colorType?: number;
  isShowNum?: boolean;
  zeroNumColor?: string;
  showShui?: boolean;
  hideQuaEff?: boolean;
}

/** The label under each cell of a cost row. */
export interface CostRowOpts {
  fontSize?: number;
  color?: string;
  enoughColor?: string;
  noEnoughColor?: string;
  /**
   * The most a label may take, not a fixed width. Close neighbours can leave it less.
   */
  width?: number;
  posY?: number;
  stroke?: number;
  strokeColor?: string;
  strokeAll?: boolean;
}

/**
 * What the labels of one row have in common, worked out once from the first two cells.
 */
interface CostRow {
  readonly options: CostRowOpts;
  readonly center: boolean;
  /** Room for a label. */
  readonly pitch: number;
}

/** A manual that is being raised: it can't pay for itself. */
export interface RaisedManual {
  readonly id: number;
  readonly xiakeUid: string;
}

/**
 * Must run before the cell is filled, because colours, the count limit and the glow are looked up
 * then. The first four options leave the cell as it is when they are missing; the others are set
 * in any case, with their defaults.
 */
function applyOptions(cell: GoodsItem, options: GoodsLayoutOpts): void {
  if (options.colorType) cell.SetColorType(options.colorType);
  if (options.nameScale) cell.SetNameScale(options.nameScale);
  if (options.nameFontSize) cell.SetNameFontSize(options.nameFontSize);
  if (options.zeroNumColor) cell.SetNumZeroColor(options.zeroNumColor);
  cell.SetHideMix(options.hideValue ?? 0);
  cell.showNum(options.isShowNum ?? true);
  cell.showShui = options.showShui ?? true;
  cell.hideQuaEff = options.hideQuaEff ?? false;
}

function heldOf({ type, id }: Item, raised: RaisedManual | null): number {
  if (type !== AttrId.GongFa) return PBbag.getResouceNum(type, id);
  const held = GongFaHelp.getCanCostNum(id);
  // The copy being raised counts as held only while it has no xiakeUid. With 3 held, 2 can then be
  // spent; with 0 held the result stays 0 rather than -1.
  return Math.max(0, held - (raised?.id === id && !raised.xiakeUid ? 1 : 0));
}

/** Makes item cells and lays them out. */
export class GoodsItemMng {
  static CreateGoods(parent: Node, prefab: GoodsPrefab, clickTips = true): GoodsItem {
    // Only name_bot gets the layout with a name below; other prefabs share the one without.
    const body = prefab === GoodsPrefab.name_bot ? new GoodsItem2UI() : new GoodsItem1UI();
    const cell = GoodsItem.of(body, { opensTips: false, preType: prefab });
    parent.addChild(body);
    if (clickTips) cell.openTipsOnClick();
    return cell;
  }

  static CreateGoodsNum(
    parent: Node,
    prefab: GoodsPrefab,
    count: number,
    options: GoodsLayoutOpts = {},
    perLine = ONE_LINE,
    clickTips = true,
  ): GoodsItem[] {
    const { offsetX = 0, offsetY = 0, spaceX = 20, spaceY = 40 } = options;
    const w = options.w || 132;
    const h = options.h || w;
    // At least one cell is made, even for a count of 0.
    const total = Math.max(1, count);
    const columns = perLine > 0 ? perLine : ONE_LINE;
    const stepX = w + spaceX;
    const stepY = h + spaceY;
    // Two cells of 132 with a space of 20 have a step of 152 and begin at -66 - 76 = -142. The
    // second ends at 142, so both sides are equal.
    const left = options.center ? -w / 2 - ((Math.min(total, columns) - 1) / 2) * stepX : 0;
    const isMiddle = options.center && !options.ignoreCenterY;
    // A last line that isn't full counts as a whole one: five cells in two columns make three
    // lines. With a step of 172 they begin at -66 - 172 = -238.
    const top = isMiddle ? -h / 2 - ((Math.ceil(total / columns) - 1) / 2) * stepY : 0;
    return Array.from({ length: total }, (_, index) => {
      const cell = GoodsItemMng.CreateGoods(parent, prefab, clickTips);
      cell.SetSize(w, h);
      cell.SetPos(offsetX + left + (index % columns) * stepX, offsetY + top + Math.floor(index / columns) * stepY);
      applyOptions(cell, options);
      return cell;
    });
  }

  static UpdateGoodsItems(cells: readonly GoodsItem[], items: readonly Item[]): void {
    if (cells.length !== items.length) {
      console.log('UpdateGoodsItems 长度不对===》', `${cells.length},${items.length}`);
      return;
    }
    cells.forEach((cell, index) => {
      const item = items[index]!;
      // updateOtherItem takes hero skills and enemies only. A cell given another type from
      // GenSkill upwards keeps what it showed.
      if (item.type < AttrId.GenSkill) cell.UpdateByItem(item);
      else cell.updateOtherItem(item);
    });
  }

  static CreateAndUpdate(
    parent: Node,
    items: string,
    options: GoodsLayoutOpts = {},
    prefab = GoodsPrefab.noname,
    clickTips = true,
  ): GoodsItem[] {
    // Cells from an earlier call under this parent are destroyed here and must not be used again.
    parent.destroyChildren();
    const list = ItemCreateHelp.createItemsByStrings(items.split(','));
    const cells = GoodsItemMng.CreateGoodsNum(parent, prefab, list.length, options, ONE_LINE, clickTips);
    GoodsItemMng.UpdateGoodsItems(cells, list);
    return cells;
  }

  static addClick<Argument>(
    cells: readonly GoodsItem[],
    caller: object,
    callback: (argument: Argument) => unknown,
    args: readonly Argument[],
  ): void {
    if (cells.length !== args.length) {
      console.log('GoodsItemMng.addClick长度不对===》', `${cells.length},${args.length}`);
      return;
    }
    // The argument is looked up at the click, not now, so a later change in the array reaches the
    // callback.
    for (const [index, cell] of cells.entries()) cell.addClick(caller, () => callback.call(caller, args[index]!));
  }

  /** A row of costs: below each cell what the player has and what is needed. */
  static createXiaohaoItems(
    parent: Node | null,
    costs: string,
    layout: GoodsLayoutOpts = {},
    label: CostRowOpts = {},
    withGround = false,
    raised: RaisedManual | null = null,
  ): GoodsItem[] {
    // Comes before the check for costs, so that an empty cost string removes the old row.
    parent?.destroyChildren();
    if (!costs || !parent) return [];
    const items = ItemCreateHelp.itemsIn(costs);
    // The line is as long as the list, which keeps the costs in one row. Tips are off because each
    // cell gets its own click below.
    const cells = GoodsItemMng.CreateGoodsNum(parent, GoodsPrefab.noname, items.length, layout, items.length, false);
    // With the default step of 152 a label has 132. A single cell has no neighbour, so only the
    // width option limits its label.
    const pitch = items.length > 1 ? cells[1]!.body.x - cells[0]!.body.x - GAP : Number.POSITIVE_INFINITY;
    const row: CostRow = { options: label, center: layout.center ?? false, pitch };
    cells.forEach((cell, index) => {
      const item = items[index]!;
      const held = heldOf(item, raised);
      const lacks = held < item.num;
      // GAP - 4 leaves 4 points between the grounds: at a step of 152 each is at most 148 wide.
      if (withGround) addGround(parent, cell, pitch + GAP - 4);
      cell.UpdateByItem(item);
      // Has to follow the creation of the cells, where the options made the count visible. The
      // label below tells the numbers instead.
      cell.showNum(false);
      cell.showEffAdd(lacks);
      // Whether something is lacking is settled when the row is made. After a change in the bag
      // the row must be made again, or the click and the label go by the old count.
      cell.addClick(cell, () => {
        const tools = use('ToolsHelp');
        if (lacks) tools?.GetLocal(item.type, item.id);
        else tools?.ShowTips(item.type, item.id);
      });
      addCostLabel(parent, cell, `label${index}`, [held, item.num], row);
    });
    return cells;
  }
}

function addGround(parent: Node, cell: GoodsItem, widest: number): void {
  const { body } = cell;
  const ground = new Image('res/common/element/vq_itembg.png');
  ground.sliceGrid = '40,40,40,40';
  ground.size(Math.min(160 * body.scaleX + 10, widest), 164 * body.scaleY + 10);
  ground.pos(body.x + (cell.GetW() - ground.width) / 2, body.y + (cell.GetH() - ground.height) / 2);
  // Takes the index of the cell and pushes it up by one, so the ground lies beneath it.
  parent.addChildAt(ground, parent.getChildIndex(body));
}

type Cost = readonly [held: number, needed: number];

/** In narrow places round numbers are told briefly, and what is held always: its colour says whether it is enough. */
function costText([held, needed]: Cost, options: CostRowOpts, isNarrow = false): string {
  const { color = GameColor.getColor(GameColor.WHITE), fontSize = 40, stroke = 1 } = options;
  const heldColor = held >= needed ? (options.enoughColor ?? color) : (options.noEnoughColor ?? LACK);
  const show = (num: number, isBrief: boolean) => (isBrief ? GameUtil.numberBrief(num) : GameUtil.numberShow(num));
  const part = (text: string, ink: string) => HtmlText.font(text, ink, fontSize, false, '', ink, stroke);
  // A needed amount that isn't round is told in full even in a narrow place, since a shortened one
  // would be inexact: 18000 may become 1.8万, but 18250 stays.
  const price = show(needed, isNarrow && GameUtil.isRound(needed));
  // Without strokeAll the price is plain text and takes the colour and stroke of the label itself.
  return `${part(show(held, isNarrow), heldColor)}/${options.strokeAll ? part(price, color) : price}`;
}

/** The label stands centred under its cell, in one line. Where it would reach into the next one, it is made smaller. */
function addCostLabel(parent: Node, cell: GoodsItem, name: string, cost: Cost, row: CostRow): void {
  const { options, center, pitch } = row;
  const { color = GameColor.getColor(GameColor.WHITE), fontSize = 40, width = 300, posY = 20, stroke = 1 } = options;
  const label = parent.addChild(new HtmlLabel());
  const strokeColor = options.strokeColor ?? color;
  // Wrapping is off so that the content width measured below is that of the whole line.
  Object.assign(label, { name, color, fontSize, wordWrap: false, stroke, strokeColor });
  const room = Math.min(pitch, width);
  label.html = costText(cost, options);
  // Shorter numbers are tried first; only what is still too wide gets scaled down. With room for
  // 132, a text of 165 is shown at 0.8.
  if (label.contentWidth > room) label.html = costText(cost, options, true);
  const scale = Math.min(1, room / label.contentWidth);
  label.scale(scale, scale);
  // Without an offset, a centred cell of 132 reaches from -66 to 66 and its lower edge is at half
  // its height; otherwise it begins at 0 and ends at 132.
  const below = center ? cell.GetH() / 2 : cell.GetH();
  const x = cell.body.x + (cell.GetW() - label.contentWidth * scale) / 2;
  // A smaller label moves down by half the height it lost, so that it shares its middle line with
  // full-sized neighbours: at 0.8 a height of 40 loses 8 and moves by 4.
  label.pos(x, below + posY + (label.contentHeight * (1 - scale)) / 2);
}
