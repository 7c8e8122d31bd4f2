/*
 * Shows the heroes of one seat with buttons to arrange one's own line-up, remove somebody else or
 * change places with the seat before. `show` receives all seats, picks its own by place and works
 * out which buttons apply. It also keeps the seat, because `press` decides from it what the shared
 * button does. The hero icons are rebuilt only when they differ from those last drawn.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { textsOf } from '../../../core/text/textsOf';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { showLineup } from '../../../kits/people/Lineup';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import type { RoomKind, Seat } from './RoomKind';
import { QunxiaReadyItemUI } from './room.ui';

const HEROES = { w: 78, h: 78, spaceX: 7, spaceY: 6, hideQuaEff: true } as const;
const ORDER = ['seat1', 'seat2', 'seat3'] as const;

const text = textsOf('qunxiahuicui');

/** Which seat it is, and how often its owner can still ride. */
function placeText(place: number, left: number | undefined): string {
  const seat = text(ORDER[place]!);
  // An undefined count gives the seat's name alone. A count of -1 is written as 0 on the second
  // line.
  return left === undefined ? seat : `${seat}\n${text('seat_left', Math.max(0, left))}`;
}

/** A seat's heroes, and what the captain or its owner can do about it. */
export class SeatCard extends QunxiaReadyItemUI {
  private seat: Seat | null = null;
  private shownHeroes = '';

  constructor(
    private readonly kind: RoomKind,
    private readonly place: number,
  ) {
    super();
    UIHelp.AddClick(this.btn_buzhen, this, this.press, [], true);
    // Exchanges this place with the one before it: the card at place 2 asks for `swap(1, 2)`.
    UIHelp.AddClick(this.btn_swap, this, () => kind.ask.swap?.(place - 1, place), [], true);
  }

  show(seats: readonly (Seat | null)[], isLed: boolean): void {
    const { place, kind } = this;
    const seat = seats[place] ?? null;
    this.seat = seat;
    // A kind without `isBusy` counts as free at any time.
    const isFree = !kind.isBusy?.();
    const isOwn = seat !== null && PBrole.isSelf(seat.rid);
    this.lb_empty.visible = seat === null;
    this.lb_left.text = seat ? placeText(place, seat.left) : '';
    // One's own button stays while the kind is busy; the captain's button for removing others does
    // not.
    this.btn_buzhen.visible = isOwn || (seat !== null && isLed && isFree);
    this.btn_buzhen.label = text(isOwn ? 'buzhen' : 'tichu');
    // Place 0 has no seat before it, and an empty one does not count, so a swap needs two people.
    const hasNeighbour = place > 0 && Boolean(seats[place - 1]);
    this.btn_swap.visible = kind.ask.swap !== undefined && isLed && isFree && seat !== null && hasNeighbour;
    this.drawHeroes(seat?.heroes ?? [], seat?.quality ?? 0);
  }

  /** The protagonist is as good as the player has made him; of all others the table knows it. */
  private drawHeroes(heroes: Seat['heroes'], quality: number): void {
    // The pairs are flattened into the key: heroes [[1, 5], [2, 7]] with quality 3 give '1,5,2,7
    // 3'. Quality belongs in it because it can change a cell's background while the heroes stay
    // the same.
    const key = `${heroes.join()} ${quality}`;
    if (key === this.shownHeroes) return;
    this.shownHeroes = key;
    const items = heroes.map(([id, level]) => ItemCreateHelp.createItem(AttrId.General, id, level));
    // Cells are matched to items by index, so `showLineup` has to return them in the order of
    // `items`.
    for (const [slot, cell] of showLineup(this.sp_heroes, items, HEROES).entries()) {
      if (XiakeHelp.isRole1(items[slot]!.id)) cell.setBgSkin(quality);
    }
  }

  private press(): void {
    const { seat } = this;
    if (!seat) return;
    // Makes the same test of ownership as the label in `show`, so what the button says and what it
    // does agree.
    if (PBrole.isSelf(seat.rid)) UIOpen.zhengShow?.();
    else this.kind.ask.kick(seat.rid);
  }
}
