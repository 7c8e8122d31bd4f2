import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import type { Button, Label, Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { type RoomHolder, RoomSlot } from './RoomSlot';
import { SLOT } from './RoomSlot.ui';

const ON_PAGE = 9;
const IN_ROW = 3;

/** The rooms of a place, as its store knows them. */
export interface Rooms {
  /** The first room of the page that came last; 0 before any has come. */
  first(): number;
  /** The highest room that is taken, and how many are. */
  taken(): { readonly highest: number; readonly count: number };
  holder(roomId: number): RoomHolder | null;
  /** What the player calls his own; empty while he has none. */
  own(): string;
  band(roomId: number): string;
  ask(page: number): void;
  /** Asks for the page with the player's own room, or with a free one. */
  find(): void;
  press(roomId: number): void;
}

export interface BoardNodes {
  readonly box_rooms: Node;
  readonly btn_up: Button;
  readonly btn_down: Button;
  readonly lb_page: Label;
  readonly btn_my: Button;
  readonly lb_my: Label;
}

/** Nine rooms to a page. There is always one page with a free room. */
export class RoomBoard {
  private page = 1;
  private pages = 1;
  private readonly slots = new Map<number, RoomSlot>();

  constructor(
    private readonly nodes: BoardNodes,
    private readonly rooms: Rooms,
  ) {
    UIHelp.AddClick(nodes.btn_up, this, () => this.turn(-1), [], true);
    UIHelp.AddClick(nodes.btn_down, this, () => this.turn(1), [], true);
    UIHelp.AddClick(nodes.btn_my, this, this.find, [], true);
  }

  /** The answer brought a page. */
  build(): void {
    const { box_rooms } = this.nodes;
    this.page = Math.max(1, Math.ceil(this.rooms.first() / ON_PAGE));
    box_rooms.destroyChildren();
    this.slots.clear();
    for (let place = 0; place < ON_PAGE; place++) {
      const id = (this.page - 1) * ON_PAGE + place + 1;
      const slot = box_rooms.addChild(new RoomSlot(this.rooms.band(id), () => this.rooms.press(id)));
      slot.pos((place % IN_ROW) * SLOT.width, Math.floor(place / IN_ROW) * SLOT.height);
      this.slots.set(id, slot);
    }
    this.update();
  }

  /** Rooms have changed hands. */
  update(): void {
    this.pages = pagesFor(this.rooms.taken());
    for (const [id, slot] of this.slots) slot.show(this.rooms.holder(id));
    this.showPage();
    this.showOwn();
  }

  /** Much may have changed since the page came. */
  renew(): void {
    this.rooms.ask(this.page);
  }

  /** What is on the screen already needs no other page. */
  private find(): void {
    const hasOwn = this.rooms.own() !== '';
    const isHere = [...this.slots.keys()].some((id) => {
      const holder = this.rooms.holder(id);
      return hasOwn ? holder !== null && PBrole.isSelf(holder.rid) : holder === null;
    });
    if (isHere) say(hasOwn ? '你就在这一页' : '空位就在这一页');
    else this.rooms.find();
  }

  private turn(by: number): void {
    this.page += by;
    this.showPage();
    this.renew();
  }

  private showPage(): void {
    const { btn_up, btn_down, lb_page } = this.nodes;
    this.pages = Math.max(this.pages, this.page);
    lb_page.text = `${this.page}/${this.pages}`;
    btn_up.visible = this.page > 1;
    btn_down.visible = this.page < this.pages;
  }

  private showOwn(): void {
    const { btn_my, lb_my } = this.nodes;
    const own = this.rooms.own();
    btn_my.skin = `res/common/funcicon/${own ? 'icon3_weizhi' : 'icon3_xzwz'}.png`;
    lb_my.text = own || '找个空位';
  }
}

/** One more when all rooms of the last page are taken. */
function pagesFor({ highest, count }: { readonly highest: number; readonly count: number }): number {
  const pages = Math.ceil(highest / ON_PAGE);
  const isFull = count === highest && highest === pages * ON_PAGE;
  return isFull ? pages + 1 : pages;
}
