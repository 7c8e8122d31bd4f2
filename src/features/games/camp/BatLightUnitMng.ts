/*
 * Keeps the fighters by their uid and turns the server's messages into their moves. Message 1450
 * builds them all, 1454 adds and fells them, 1455 moves them and lets them strike. BattleLight
 * calls updateInfo in every frame, which also clears away those who are ready to go. The map and
 * the order list hold the same units and must change together.
 */
import type { Node } from '../../../engine';
import { byDepth } from '../../../kits/games/play/byDepth';
import type { GC_1454, GC_1455, QlfNpc } from '../../../proto';
import { QlfgameUnit } from './QlfgameUnit';

/** Everybody on the field. */
export class BatLightUnitMng {
  private readonly units = new Map<number, QlfgameUnit>();
  /** Who has fallen never comes back, even when a message about him is late. */
  private readonly fallen = new Set<number>();
  private readonly order: QlfgameUnit[] = [];

  constructor(
    private readonly root: Node,
    private readonly showBoss: (camp: number, hp: number) => void,
  ) {}

  /** Builds the field anew. */
  init(npcs: readonly QlfNpc[]): void {
    this.dispose();
    for (const npc of npcs) this.buildOne(npc);
  }

  parseGC_1454({ addNpcs, delNpcUids }: GC_1454): void {
    for (const npc of addNpcs) {
      // A leader who is already there isn't built again: he only flashes and his health is passed
      // on. One who isn't on the field is left out.
      if (!npc.isBoss) this.buildOne(npc);
      else if (this.units.has(npc.uid)) {
        this.units.get(npc.uid)?.flash();
        this.showBoss(npc.campId, npc.bossHp);
      }
    }
    for (const uid of delNpcUids) {
      this.fallen.add(uid);
      // Only marks the death; the unit stays in both collections until it says canDelete, so that
      // updateInfo can still drive it.
      this.units.get(uid)?.dead();
    }
  }

  parseGC_1455({ attackList, npcs }: GC_1455): void {
    for (const { atkNpcUid, skill } of attackList) this.units.get(atkNpcUid)?.attack(skill);
    // Uids that aren't on the field are passed over, here as with the attacks.
    for (const { uid, toX, toY } of npcs) this.units.get(uid)?.move(toX, toY);
  }

  updateInfo(): void {
    for (const unit of this.order) unit.updatePos();
    // The filter makes a new list, so removing from the order doesn't disturb this loop.
    for (const unit of this.order.filter(({ canDelete }) => canDelete)) this.remove(unit);
  }

  /** Who stands lower covers the others. */
  setMasterZOrder(): void {
    for (const [index, unit] of byDepth(this.order).entries()) unit.setZOrder(1 + index);
  }

  dispose(): void {
    for (const unit of [...this.order]) this.remove(unit);
    // A new battle may use the uids of the last one again, and buildOne would refuse them.
    this.fallen.clear();
  }

  private buildOne(npc: QlfNpc): void {
    if (this.fallen.has(npc.uid)) return;
    const before = this.units.get(npc.uid);
    // A second message about the same uid replaces the unit; otherwise the old one would stay in
    // the order without an entry in the map.
    if (before) this.remove(before);
    const unit = new QlfgameUnit(this.root, npc);
    this.units.set(npc.uid, unit);
    this.order.push(unit);
    if (npc.isBoss) this.showBoss(npc.campId, npc.bossHp);
  }

  private remove(unit: QlfgameUnit): void {
    unit.dispose();
    this.units.delete(unit.uid);
    this.order.splice(this.order.indexOf(unit), 1);
  }
}
