import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { Fields } from '../../../../../src/proto';
import type { JIEYI_TEAM_DATA } from '../../../../../src/proto/gen/types';
import { DAY } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { type Brotherhood, brotherhoodOf, brotherhoodsOf } from '../../../state/people/brotherhoods';
import { personOf } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';

/** The most that sit at one table. */
export const MOST = 4;
const SWORN = 1;
const FORMING = 2;

/** When a player has left his brothers, in seconds; 0 for never. */
const brokenOff = perPlayer(() => ({ at: 0 }));

/** For a day after he has left his brothers a player finds no others. */
export function isResting(player: Player): boolean {
  const { at } = brokenOff(player);
  return at > 0 && player.server.seconds() - at <= DAY;
}

export function breakOff(player: Player): void {
  const { server, rid, name } = player;
  const others = playersAmong(server, brotherhoodOf(server, rid)?.members ?? []).filter((other) => other !== player);
  brokenOff(player).at = server.seconds();
  part(server, rid);
  tell(player, '义断了，往后各走各的路。');
  for (const other of others) tell(other, `${escapeHtml(name)}断了义，他的碗收起来了。`);
}

export function found(server: GameServer, title: string, members: string[]): Brotherhood {
  const group = { title, members, isSworn: false };
  brotherhoodsOf(server).push(group);
  return group;
}

/** People of the road bear the name over their heads; the city's crowd shows that of players. */
function nameTravellers(server: GameServer, rids: readonly string[], title: string): void {
  for (const add of travellersOf(server).filter(({ rid }) => rids.includes(rid))) {
    add.jieyiTitle = title;
    for (const player of server.online) player.send(1025, { add });
  }
}

/** The feast is over: they are brothers. */
export function swear(server: GameServer, group: Brotherhood): void {
  group.isSworn = true;
  nameTravellers(server, group.members, group.title);
}

export function join(server: GameServer, group: Brotherhood, rid: string): void {
  group.members.push(rid);
  for (const player of playersAmong(server, group.members)) sendBrotherhood(player);
}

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
    dyTime: brokenOff(player).at,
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
  if (isOver) {
    brotherhoodsOf(server).splice(brotherhoodsOf(server).indexOf(own), 1);
    nameTravellers(server, own.members, '');
  }
  for (const other of rest) sendBrotherhood(other);
}
