import { clock, type Node } from '../../../engine';
import { HexMap } from '../../../gfx/map/HexMap';
import type { HexWalker } from '../../../gfx/map/HexWalker';
import type { MapVo } from '../../../gfx/map/MapVo';
import type { MapPath } from '../../../gfx/map/PolygonAstar';
import { PBqunxiahuicui } from './PBqunxiahuicui';
import { QunxiaEvent } from './QunxiaEvent';
import { QunxiaHorse } from './QunxiaHorse';

/** The others ride beside the captain, on the side from which they came, and far enough for the names. */
const BESIDE = { x: 110, y: 66 };
/** Who is on the wrong side lets the captain pass. */
const WAITS = 300;

/** A dungeon's chapter, and the three who ride through it. The captain's client tells where they go. */
export class QunxiaMap extends HexMap {
  private readonly events = new Map<number, QunxiaEvent>();
  private party: readonly QunxiaHorse[] = [];

  override setMapVo(record: MapVo): void {
    super.setMapVo(record);
    // Here any value means that one can walk there.
    for (const [row, values] of record.astarGridArr.entries()) {
      for (let column = 1; column < (values?.length ?? 0); column++) {
        const node = this.paths.getMapTile(column, row);
        if (node && values[column]! > 0) node.walkable = true;
      }
    }
    for (const { id, x, y } of record.astarItems ?? []) {
      this.events.set(id, this.citySprite.addChild(new QunxiaEvent(id, this.getPoint(x, y))));
    }
    const { teamates_fb } = PBqunxiahuicui;
    const [first, second] = teamates_fb.filter(({ isLeader }) => !isLeader);
    this.party = [
      new QunxiaHorse(
        this,
        teamates_fb.find(({ isLeader }) => isLeader),
      ),
      new QunxiaHorse(this, first, -BESIDE.x, -BESIDE.y),
      new QunxiaHorse(this, second, -BESIDE.x, BESIDE.y),
    ];
    this.showEvents();
    this.setHorsePos();
  }

  /** The server's cell wins over any walk. */
  setHorsePos(): void {
    const { posX_fb, posY_fb } = PBqunxiahuicui;
    const { x, y } = this.getPoint(posX_fb, posY_fb);
    clock.clearAll(this.party);
    for (const horse of this.party) {
      horse.StopMove();
      horse.SetHorsePos(x, y);
    }
    this.follow();
  }

  /** Who is beaten leaves his cell; nobody passes the others. */
  showEvents(): void {
    for (const event of this.events.values()) {
      event.visible = !event.isGone;
      if (event.isGone) this.paths.clearBuff([event.id]);
      else this.paths.setBuff([event.id]);
    }
    this.updateCityRect();
  }

  /** The party goes up to somebody. */
  goToEvent(id: number): void {
    const event = this.events.get(id);
    const [captain] = this.party;
    if (!event || !captain) return;
    const way = this.wayOf(captain, event.place);
    if (way?.length) this.startMove(way);
    else this.makeRoomFor(event.place.x);
  }

  /** Who comes back to a ride finds the others on the side away from whom they face. */
  private makeRoomFor(x: number): void {
    const [captain, ...others] = this.party;
    if (!captain) return;
    for (const horse of others) {
      horse.offsetPos.x = captain.getPosX() < x ? -BESIDE.x : BESIDE.x;
      horse.SetHorsePos(captain.getPosX(), captain.getPosY());
    }
  }

  /** The party goes where the captain's client has said. */
  goSync(column: number, row: number): void {
    const [captain] = this.party;
    if (!captain || PBqunxiahuicui.isLeader_fb) return;
    const way = this.wayOf(captain, this.getPoint(column, row));
    if (way?.length) this.startMove(way);
  }

  private startMove(way: MapPath): void {
    const [captain, ...others] = this.party;
    const goal = way.at(-1)?.at(-1);
    if (!captain || !goal) return;
    clock.clearAll(this.party);
    for (const horse of this.party) horse.StopMove();
    const ahead = goal.x - captain.getPosX();
    captain.StartMove(way);
    const cell = this.getIndex(goal.x, goal.y);
    if (PBqunxiahuicui.isLeader_fb) PBqunxiahuicui.askSyncMove(cell.x, cell.y);
    const side = ahead === 0 ? (others[0]?.offsetPos.x ?? 0) : -Math.sign(ahead) * BESIDE.x;
    const isBehind = others[0]?.offsetPos.x === side;
    for (const horse of others) {
      horse.offsetPos.x = side;
      if (isBehind) horse.StartMove(way);
      else clock.once(WAITS, this.party, () => horse.StartMove(way));
    }
  }

  override walks(walker: HexWalker): void {
    if (walker === this.party[0]) this.follow();
  }

  private follow(): void {
    const [captain, ...others] = this.party;
    if (!captain) return;
    this.watch(captain.getPosX(), captain.getPosY(), true);
    captain.setOrder(captain.getPosY());
    for (const [index, horse] of others.entries()) horse.setOrder(horse.getPosY() + (index === 0 ? -1 : 1));
  }

  override checkCanDrag(): boolean {
    return false;
  }

  override getCityItemMap(): Readonly<Record<string, Node>> {
    return Object.fromEntries([...this.events].filter(([, event]) => !event.isGone));
  }

  override destroy(): void {
    clock.clearAll(this.party);
    for (const horse of this.party) horse.Dispose();
    this.party = [];
    super.destroy();
  }
}
