import type { ArmyLog, Requests } from '../../../../src/proto/gen/types';
import { Added } from '../../core/Added';
import { perDay } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import type { Command } from '../../core/wire';

export const Position = { leader: 1, viceLeader: 2, elder: 3, member: 0 } as const;
/** The row of table `guanzhi` for ordinary members. */
export const MEMBER_ROW = 4;

export interface GuildMember {
  readonly rid: string;
  position: number;
  /** What somebody of the road does each day. Ask `activityOf`. */
  readonly activity: number;
}

export interface Guild {
  readonly id: string;
  name: string;
  level: number;
  experience: number;
  flag: number;
  notice: string;
  members: GuildMember[];
  /** Role ids of those who would like to join. */
  applicants: string[];
  isAuto: boolean;
  logs: ArmyLog[];
  /** Gifts of today. */
  donations: number;
  /** What lies in the warehouse, by item. */
  readonly stock: Map<number, number>;
  mailEnd: number;
  invitationEnd: number;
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
  return guildsOf(server).find((guild) => memberOf(guild, rid));
}

export function memberOf(guild: Guild, rid: string): GuildMember | undefined {
  return guild.members.find((member) => member.rid === rid);
}

export function leaderOf(guild: Guild): GuildMember | undefined {
  return guild.members.find(({ position }) => position === Position.leader);
}

/** What the tables say about the position of a member. */
export function rankOf({ server, rid }: Pick<Player, 'server' | 'rid'>, own: Guild): Readonly<Record<string, string>> {
  return server.row('guanzhi', memberOf(own, rid)?.position || MEMBER_ROW) ?? {};
}

/** What a position may do; table `guanzhi` lists the rights of each. */
export const Right = { rename: 1, notice: 2, promote: 3, expel: 4, mail: 5, invite: 6, answer: 7, impeach: 8 } as const;

/** Whether a member, player or not, has a right. */
export const hasRight = (member: Pick<Player, 'server' | 'rid'>, own: Guild, right: number): boolean =>
  (rankOf(member, own).quanxian ?? '').split('_').includes(String(right));

export function mayUse(player: Player, own: Guild, right: number): boolean {
  const may = hasRight(player, own, right);
  if (!may) player.excuse = '你在帮里的位子，还管不了这件事。';
  return may;
}

/** How much of a thing the warehouse holds. */
export function capacityOf(server: GameServer, { level }: Guild, itemId: number): number {
  const limits = (server.row('legion_warehouse', itemId)?.limit ?? '').split(',').map((pair) => pair.split('_'));
  return Number(limits.findLast(([from]) => Number(from) <= level)?.[1] ?? 0);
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

/** What a player has done in his guild today. */
const newGuildDay = () => ({
  hasSalary: false,
  donation: 0,
  prestige: 0,
  /** Rows of table `jtwanfa` in which he has taken part, with the guild for which he did. */
  activities: new Map<number, string>(),
  prestigeChests: [] as number[],
  donationChests: [] as number[],
  mails: 0,
  invitations: 0,
  invited: new Set<string>(),
  recommended: 0,
  /** Role ids of the last batch that could be invited. */
  offered: [] as string[],
  hasSeenNotes: new Set<number>(),
});
export const guildDayOf = perDay(newGuildDay, {
  renew: (_, { hasSeenNotes }) => ({ ...newGuildDay(), hasSeenNotes }),
});

/** What a member has done for his guild today. */
export function activityOf(server: GameServer, { rid, activity }: GuildMember): number {
  const player = [...server.players.values()].find((one) => one.rid === rid);
  return player ? guildDayOf(player).prestige : activity;
}

const KEPT_LOGS = 100;

/** Rows of table `jtrizhi`. */
export const Log = {
  founded: 1,
  joined: 2,
  left: 3,
  expelled: 4,
  promoted: 5,
  dismissed: 6,
  donated: 7,
  level: 8,
  renamed: 9,
  goods: 10,
} as const;

export function addLog(server: GameServer, guild: Guild, confId: number, ...params: string[]): void {
  guild.logs = [...guild.logs, { confId, params, ts: server.seconds() }].slice(-KEPT_LOGS);
}

/** The experience that the guild's next level needs; 0 for none. */
export function nextExperience(server: GameServer, { level }: Guild): number {
  return server.number('jtshengji', level, 'exp');
}

/** The players of a guild who are here. */
export const membersHere = (server: GameServer, own: Guild): Player[] =>
  server.online.filter(({ rid }) => memberOf(own, rid));

/** What somebody is told of his own guild. */
export function summaryOf(player: Player) {
  const own = guildOf(player.server, player.rid);
  return {
    armyId: own?.id ?? '0',
    armyName: own?.name ?? '',
    armyLv: own?.level ?? 0,
    position: own ? (memberOf(own, player.rid)?.position ?? Position.member) : Position.member,
  };
}

const followers = new Added<(player: Player) => void>();

/** Runs whenever somebody hears which guild he has now, or that he has none: for what depends on it. */
export function withGuild(server: GameServer, follow: (player: Player) => void): void {
  followers.add(server, follow);
}

export function sendSummary(player: Player | undefined): void {
  if (!player) return;
  player.send(2586, summaryOf(player));
  for (const follow of followers.of(player.server)) follow(player);
}
