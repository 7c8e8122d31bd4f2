import type { Requests } from '../../src/proto/gen/types';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import type { Command } from './wire';

export interface GuildMember {
  readonly rid: string;
  /** 1 leader, 2 vice leader, 3 elder, 0 everybody else. */
  position: number;
  activity: number;
}

export interface Guild {
  readonly id: string;
  name: string;
  level: number;
  experience: number;
  flag: number;
  notice: string;
  members: GuildMember[];
}

const guilds = new WeakMap<GameServer, Guild[]>();

/** All guilds of the server; features that tell about players ask here. */
export function guildsOf(server: GameServer): Guild[] {
  let all = guilds.get(server);
  if (!all) {
    all = [];
    guilds.set(server, all);
  }
  return all;
}

/** The guild that a player or traveller belongs to. */
export function guildOf(server: GameServer, rid: string): Guild | undefined {
  return guildsOf(server).find(({ members }) => members.some((member) => member.rid === rid));
}

/** Handles a request of somebody who belongs to a guild. */
export function onMember<C extends Command>(
  server: GameServer,
  command: C,
  run: (player: Player, own: Guild, request: Requests[C]) => void,
): void {
  server.on(command, (player, request) => {
    const own = guildOf(server, player.rid);
    if (own) run(player, own, request);
  });
}
