/*
 * Tests a wanted name for length first, then against players and road travellers alike.
 */
import type { GameServer } from '../../core/GameServer';
import { everybodyOnRoad } from './travellers';

const LONGEST = 7;

/** Why nobody can take this name, or nothing. */
export function whyNotNamed(server: GameServer, name: string): string | undefined {
  // Spreading counts code points, so a surrogate pair counts once.
  if (!name || [...name].length > LONGEST) return '名字一到七个字，太长驿吏记不住。';
  const all = [...server.players.values(), ...everybodyOnRoad(server).values()];
  return all.some((other) => other.name === name) ? '这个名字已经有人在用了。' : undefined;
}
