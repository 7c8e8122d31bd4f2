import type { GameServer } from './GameServer';

/** What features add to something on a server, in the order in which they start. */
export class Added<T> {
  private readonly all = new WeakMap<GameServer, T[]>();

  add(server: GameServer, one: T): void {
    this.all.set(server, [...this.of(server), one]);
  }

  of(server: GameServer): readonly T[] {
    return this.all.get(server) ?? [];
  }
}
