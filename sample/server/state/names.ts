import type { GameServer } from '../core/GameServer';
import { everybody } from './people';

const LONGEST = 7;

/** Why nobody can take this name, or nothing. */
export function whyNotNamed(server: GameServer, name: string): string | undefined {
  if (!name || [...name].length > LONGEST) return '名字一到七个字，太长驿吏记不住。';
  return everybody(server).some((other) => other.name === name) ? '这个名字已经有人在用了。' : undefined;
}
