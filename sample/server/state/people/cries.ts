import type { GameServer } from '../../core/GameServer';
import type { Guild } from './guilds';

/** Who calls out what others say: the chat. */
export const criers = new WeakMap<GameServer, (markup: string, guild?: Guild) => void>();

/** Calls out a line in the world's channel, or in a guild's. It is markup, so that it can carry a link. */
export function callOut(server: GameServer, markup: string, guild?: Guild): void {
  criers.get(server)?.(markup, guild);
}
