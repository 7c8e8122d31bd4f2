/*
 * Plays the cut-picture puzzle: pieces are dragged from a scrolling tray onto slots of the same
 * shape, or from one slot to another. deal() builds slots and tray from the tables and the layout
 * text, start() shows the tray, and end() lets go of a carried piece. In between, press, move and
 * release share `pressed` and `carried`; a drop that finds a slot swaps the two places, reports
 * the whole board through PBtravel and redraws both.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { UISound } from '../../../../core/host/UISound';
import { UIHelp } from '../../../../framework/UIHelp';
import { hold } from '../../../../kits/games/play/hold';
import { PBtravel } from '../../travel/PBtravel';
import { hurry, type RegionPuzzle } from '../RegionPuzzle';
import {
  boardText,
  CELL,
  cellOf,
  type Piece,
  type Place,
  readHoles,
  type Slot,
  slotFor,
  slotUnder,
  swap,
} from './pieces';
import { TravelPuzzleItemUI, TravelPuzzleUI } from './TravelPuzzle.ui';

const TABLE = 'travel_puzzle';
const FOLDER = 'res/travelgame/travelpuzzle/';

const sizeOf = (id: number): number[] => TableMng.v_s(TABLE, id, 'wh').split('_').map(Number);

const pictureOf = (piece: number, prefix: string): string => `${FOLDER}icons/${prefix}/${prefix}_${piece}.png`;

interface Shown extends Place {
  readonly prefix: string;
}

/** A piece in the middle of its cell; in the tray large ones are made smaller. */
class TravelPuzzleItem extends TravelPuzzleItemUI {
  refreshData({ piece, prefix }: Shown): void {
    this.show(piece, prefix);
    if (!piece) return;
    // A piece of 240 by 120 gets 180 / 240 = 0.75. One of 100 by 90 would get 1.8 and is held at
    // 1, so small pieces aren't blown up.
    const scale = Math.min(1, CELL / Math.max(...sizeOf(piece.id)));
    this.img_block.scale(scale, scale);
  }

  /**
   * Leaves the scale alone, so the board and the hand, which call this directly, show a piece at
   * full size.
   */
  show(piece: Piece | undefined, prefix: string): void {
    this.img_block.visible = piece !== undefined;
    if (piece) this.img_block.skin = pictureOf(piece.id, prefix);
  }
}

/** What the finger carries: whence it came, and how far its cell lies from the finger. */
interface Carried {
  /**
   * The place itself, not a copy: swap() writes to it on a drop, and until then it keeps its
   * piece, so letting go early loses nothing.
   */
  readonly source: Place;
  readonly byX: number;
  readonly byY: number;
}

/** A picture in pieces. */
export class TravelPuzzle extends TravelPuzzleUI implements RegionPuzzle {
  private prefix = '';
  private readonly cells: TravelPuzzleItem[] = [];
  private readonly hand = new TravelPuzzleItem();
  /**
   * In the order of the table's ids; boardText() reports by position, so this order must not
   * change during a game.
   */
  private slots: Slot[] = [];
  /**
   * Runs parallel to the rows of the list, as pressTray() finds a piece by its index.
   */
  private tray: Place[] = [];
  private carried: Carried | null = null;
  /**
   * The tray piece under the finger, not lifted yet: the gesture may still turn out to be a
   * scroll.
   */
  private pressed: Place | undefined;

  constructor() {
    super();
    this.box_drag.addChild(this.hand);
    this.hand.visible = false;
    const follow = {
      move: (x: number, y: number) => this.move(x, y),
      release: (x: number, y: number) => this.drop(x, y),
    };
    hold(this.list_selects, { ...follow, press: (x, y) => this.pressTray(x, y) });
    hold(this.box_blocks, { ...follow, press: (x, y) => this.pressBoard(x, y) });
  }

  deal(layout: string, game: number): void {
    const table = TableMng.getTB(TABLE);
    const group = TableMng.v_n('travel_game', game, 'xy');
    const ids = table.aIds.map(Number).filter((id) => table.v_n(id, 'belong_type') === group);
    this.prefix = TableMng.v_s('travel_game', game, 'bg');
    this.img_block_bg.skin = `${FOLDER}bgs/bg_${group}pt.jpg`;
    const shapeOf = (id: number) => table.v_n(id, 'type');
    // A slot takes shape, size and holes from the row of the piece that belongs there, but starts
    // empty.
    this.slots = ids.map((id) => {
      const [x = 0, y = 0] = table.v_s(id, 'xy').split('_').map(Number);
      const [width = 0, height = 0] = sizeOf(id);
      return { shape: shapeOf(id), x, y, width, height, holes: readHoles(table.v_s(id, 'emptys')), piece: undefined };
    });
    const dealt = layout.split('_').map(Number);
    hurry([this.img_block_bg.skin, ...dealt.map((id) => pictureOf(id, this.prefix))]);
    // `order` is the position in the layout text: in "7_9_8" piece 9 has order 1. The board is
    // reported by these numbers and not by ids, so "2__0" means order 2 in the first slot, nothing
    // in the second and order 0 in the third.
    this.tray = dealt.map((id, order) => ({ shape: shapeOf(id), piece: { id, order } }));
    this.list_selects.array = [];
    this.drawBoard();
  }

  start(): void {
    this.drawTray();
  }

  end(): void {
    this.letGo();
  }

  // ---- the finger ----

  private pressTray(x: number, y: number): void {
    const place = this.list_selects.globalToLocal({ x, y });
    // Each piece takes 180 + 14 = 194 points, the gap counting to the piece on its left. A touch
    // at 200 with the list scrolled by 200 gives 400 / 194, index 2. Past the last piece the
    // result is undefined and nothing can be lifted.
    this.pressed = this.tray[Math.floor((place.x + this.list_selects.scrollX) / (CELL + this.list_selects.spaceX))];
  }

  private pressBoard(x: number, y: number): void {
    const point = this.box_drag.globalToLocal({ x, y });
    const slot = slotUnder(this.slots, point.x, point.y);
    if (!slot) return;
    const cell = cellOf(slot);
    // Keeps the piece from jumping under the finger. A slot at 100, 100 of 240 by 120 has its cell
    // at 130, 70; touched at 150, 110 the offsets are -20 and -40, which puts the hand exactly
    // over the piece.
    this.carry({ source: slot, byX: cell.x - point.x, byY: cell.y - point.y });
    this.move(x, y);
  }

  private move(x: number, y: number): void {
    // A piece leaves the tray through its upper edge; to the sides the tray scrolls.
    if (!this.carried && this.pressed && this.list_selects.globalToLocal({ x, y }).y <= 0) {
      this.list_selects.stopScroll();
      // Otherwise the tray would go on scrolling under the carried piece; letGo() turns it on
      // again.
      this.list_selects.touchScroll = false;
      this.carry({ source: this.pressed, byX: -CELL / 2, byY: -CELL / 2 });
    }
    if (!this.carried) return;
    const point = this.box_drag.globalToLocal({ x, y });
    this.hand.pos(point.x + this.carried.byX, point.y + this.carried.byY);
  }

  private carry(carried: Carried): void {
    this.carried = carried;
    this.hand.show(carried.source.piece, this.prefix);
    this.hand.visible = true;
  }

  private drop(x: number, y: number): void {
    // Read before letGo(), which clears the field.
    const { carried } = this;
    this.letGo();
    if (!carried) return;
    const point = this.box_drag.globalToLocal({ x, y });
    const target = slotFor(this.slots, carried.source.shape, point.x + carried.byX, point.y + carried.byY);
    // Comparing objects is enough, since slotFor() returns an element of `slots` and a piece
    // lifted from the board has that same element as its source.
    if (!target || target === carried.source) return;
    swap(carried.source, target);
    // A tray place whose piece went to an empty slot is dropped here. If the slot was taken, its
    // former piece now lies in that tray place and stays; it fits, because both have the same
    // shape.
    this.tray = this.tray.filter(({ piece }) => piece !== undefined);
    UISound.playUISound(UISound.pictureTurned_49);
    PBtravel.action(boardText(this.slots));
    this.drawBoard();
    this.drawTray();
  }

  private letGo(): void {
    this.carried = null;
    this.pressed = undefined;
    this.hand.visible = false;
    this.list_selects.touchScroll = true;
  }

  // ---- drawing ----

  private drawBoard(): void {
    for (const [index, slot] of this.slots.entries()) {
      // Cells are made once for each index and used again by later draws and deals.
      const cell = this.cells[index] ?? this.box_blocks.addChild(new TravelPuzzleItem());
      const { x, y } = cellOf(slot);
      this.cells[index] = cell;
      cell.pos(x, y);
      cell.show(slot.piece, this.prefix);
    }
  }

  private drawTray(): void {
    const { prefix } = this;
    UIHelp.fillList(
      this.list_selects,
      TravelPuzzleItem,
      this.tray.map((place) => ({ ...place, prefix })),
    );
  }
}
