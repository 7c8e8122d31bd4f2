/*
 * Keeps the map's state: the cells seen, the events and where the player stands. Answers add to
 * the lists that 5321 brought.
 */
import { request, requestLast } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5321, GC_5322, GC_5323, JHQYPos } from '../../../proto';

/**
 * Compares by value, since each answer brings new objects; two missing positions count as the
 * same.
 */
const isSame = (a: JHQYPos | null | undefined, b: JHQYPos | null | undefined): boolean =>
  a?.posX === b?.posX && a?.posY === b?.posY;

/** A map that is uncovered cell by cell. */
export const PBjhqy = new (class PBjhqy extends EventStore<GC_5321> {
  isFinishedAll = false;

  readonly ask = request(5321);
  readonly reqTask = request(5323, 'targetPos', 'operation');
  private readonly move = requestLast(5322, 'updatePos', 'newVisiblePositions');

  readonly reqMove = (cell: JHQYPos, seen: JHQYPos[]): void => {
    // The step shows at once, before the server answers; 5322 only adds cells.
    this.patch({ curStand: cell });
    this.move(cell, seen);
  };

  NDGC_5321(info: GC_5321): void {
    this.opened(info);
  }

  NDGC_5322({ visiblePositions }: GC_5322): void {
    const known = this.info?.visiblePositions;
    // Checked against the growing list, so a cell told twice is added once.
    for (const cell of visiblePositions) if (!known?.some((other) => isSame(other, cell))) known?.push(cell);
  }

  NDGC_5323({ delEvent, isFinishedAll }: GC_5323): void {
    this.isFinishedAll = isFinishedAll;
    if (!this.info || !delEvent) return;
    // The event takes the place of the one on its cell and moves to the end.
    const others = this.info.events.filter(({ pos }) => !isSame(pos, delEvent.pos));
    this.info.events = [...others, delEvent];
  }
})();
