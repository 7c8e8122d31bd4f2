import type { SysId } from '../../src/defs/SysId';
import type { Fields } from '../../src/proto';
import type { JIEYI_TEAM_DATA } from '../../src/proto/gen/types';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import { personOf } from './people';

/** People who have sworn brotherhood, or are about to. */
export interface Brotherhood {
  readonly title: string;
  /** Role ids, the leader first. */
  members: string[];
  isSworn: boolean;
}

const SWORN = 1;
const FORMING = 2;

const brotherhoods = new WeakMap<GameServer, Brotherhood[]>();
const brokenOff = new WeakMap<Player, number>();

export function brotherhoodsOf(server: GameServer): Brotherhood[] {
  const all = brotherhoods.get(server) ?? [];
  brotherhoods.set(server, all);
  return all;
}

export const brotherhoodOf = (server: GameServer, rid: string): Brotherhood | undefined =>
  brotherhoodsOf(server).find(({ members }) => members.includes(rid));

/** When a player has left his brothers, in seconds; 0 for never. */
export const brokenOffAt = (player: Player): number => brokenOff.get(player) ?? 0;

export const breakOff = (player: Player): void => {
  brokenOff.set(player, player.server.seconds());
};

export function memberRecord(server: GameServer, rid: string): Fields<JIEYI_TEAM_DATA> {
  const { name, frame, power, head, quality, level, model } = personOf(server, rid) ?? {};
  const isCaptain = brotherhoodOf(server, rid)?.members[0] === rid;
  const looks = { headBox: frame, avatar: head, quality, xiaKeId: model };
  return { rid, roleName: name, zhanli: power, lv: level, isCaptain, ...looks };
}

/** Tells a player where he belongs. */
export function sendBrotherhood(player: Player): void {
  const { server, rid } = player;
  const own = brotherhoodOf(server, rid);
  player.send(5395, {
    data: own?.members.map((other) => memberRecord(server, other)) ?? [],
    state: own?.isSworn ? SWORN : FORMING,
    titleName: own?.title ?? '',
    dyTime: brokenOffAt(player),
  });
}

/** The players among these role ids. */
export const playersAmong = (server: GameServer, rids: readonly string[]): Player[] =>
  rids.flatMap((rid) => personOf(server, rid)?.player ?? []);

/** Takes somebody out. One alone is no brotherhood any more, unless he is still looking for others. */
export function part(server: GameServer, rid: string): void {
  const own = brotherhoodOf(server, rid);
  if (!own) return;
  own.members = own.members.filter((other) => other !== rid);
  const isOver = own.members.length < (own.isSworn ? 2 : 1);
  const rest = playersAmong(server, own.members);
  if (isOver) brotherhoodsOf(server).splice(brotherhoodsOf(server).indexOf(own), 1);
  for (const other of rest) sendBrotherhood(other);
}

export function showIcon(player: Player, id: SysId, leftTime = 0): void {
  player.send(1012, { updateIcon: { id, cnt: 1, leftTime }, delIconId: 0 });
}
