import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import type { ArmyRedbag, RedBagPlayerInfo } from '../../../../src/proto/gen/types';
import { perDay, today } from '../../core/days';
import { sendDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import { atDawn } from '../../state/newDay';
import { type Guild, guildOf, membersHere, onMember } from '../../state/people/guilds';
import { type Person, personOf, personOfPlayer } from '../../state/people/people';
import { GREAT_GIVER } from './guildWorld';

/** A sum that members share. */
interface Packet {
  readonly id: number;
  readonly giver: Person;
  readonly kind: number;
  readonly total: number;
  readonly shares: number;
  readonly infos: RedBagPlayerInfo[];
}

/** The packets of one day; the next one brings others. */
interface Packets {
  readonly day: number;
  readonly all: Packet[];
  experience: number;
}

/** Kind, total, shares, and how many are gone; of kinds that no list of people tells otherwise. */
const FIRST: readonly (readonly [kind: number, total: number, shares: number, gone: number])[] = [
  [3, 188, 8, 3],
  [10, 520, 10, 6],
  [1, 66, 5, 5],
  [8, 128, 6, 2],
  [6, 99, 6, 6],
];
/** Who gives most to the guild gives a red packet to all. */
export const GREAT_GIFT = 8;
const GIFT = { total: 300, shares: 10 };
/** A young guild has nobody yet who could have given any. */
const ENOUGH_MEMBERS = 12;
const EXPERIENCE = 10;
const EXTRA = '111_3001614_1';
/** The player has taken another one of this kind. */
const SAME_KIND = 2;

const packets = new WeakMap<Guild, Packets>();

/** A share between half and one and a half of the average; the last one takes what is left. */
function drawShare({ server }: Player, { total, shares, infos }: Packet): number {
  const rest = total - infos.reduce((sum, { cnt }) => sum + cnt, 0);
  const left = shares - infos.length;
  if (left <= 1) return rest;
  return Math.min(rest - left + 1, Math.max(1, Math.round((rest / left) * (0.5 + server.random()))));
}

/** Uneven shares that make up the sum. */
function sharesOf(total: number, shares: number): number[] {
  const average = Math.floor(total / shares);
  const first = Array.from({ length: shares - 1 }, (_, place) => average + (place % 2 === 0 ? -place : place - 1));
  return [...first, total - first.reduce((sum, share) => sum + share)];
}

function firstPackets(server: GameServer, own: Guild): Packet[] {
  const others = own.members.flatMap(({ rid }) => personOf(server, rid) ?? []).filter(({ player }) => !player);
  if (others.length < ENOUGH_MEMBERS) return [];
  return FIRST.map(([kind, total, shares, gone], index) => {
    const cnts = sharesOf(total, shares);
    const infos = others.slice(1, gone + 1).map(({ rid, name, head, frame }, place) => {
      const ts = server.seconds() - 600 + place * 40;
      return { rid, name, avatar: head, headBox: frame, ts, cnt: cnts[place]! };
    });
    const giver = others[kind === GREAT_GIFT ? GREAT_GIVER : index * 2]!;
    return { id: index + 1, giver, kind, total, shares, infos };
  });
}

function packetsOf(server: GameServer, own: Guild): Packets {
  const known = packets.get(own);
  const day = today(server);
  if (known?.day === day) return known;
  const state = { day, all: firstPackets(server, own), experience: known?.experience ?? 0 };
  packets.set(own, state);
  return state;
}

const hasShare = ({ infos }: Packet, player: Player): boolean => infos.some(({ rid }) => rid === player.rid);

/** The kinds that a player has had a share of today, in whichever guild he was. */
const kindsOf = perDay(() => new Set<number>());

/** A packet as a player sees it: one of each kind is his. */
function recordOf(player: Player, packet: Packet): ArmyRedbag {
  const { id, giver, kind, total, shares, infos } = packet;
  const isTaken = hasShare(packet, player);
  const isSameKind = !isTaken && kindsOf(player).has(kind);
  return {
    id,
    name: giver.name,
    avatar: giver.head,
    headBox: giver.frame,
    confId: kind,
    total,
    maxCnt: shares,
    leftCnt: shares - infos.length,
    unavailable: isTaken || isSameKind || infos.length >= shares,
    expireTime: 0,
    lv: 1,
    failType: isSameKind ? SAME_KIND : 0,
    infos,
  };
}

function showIcon(player: Player, state: Packets): void {
  const cnt = state.all.filter((packet) => !recordOf(player, packet).unavailable).length;
  if (cnt === 0) {
    hideIcon(player);
    return;
  }
  sendDot(player, SysId.FACTION_REDB, cnt);
  player.send(1012, { updateIcon: { id: SysId.FACT_REABAD, cnt, leftTime: 0 }, delIconId: 0 });
}

function hideIcon(player: Player): void {
  sendDot(player, SysId.FACTION_REDB, 0);
  player.send(1012, { delIconId: SysId.FACT_REABAD });
}

/** Puts a packet into the guild; every member sees it at once. */
export function givePacket(player: Player, own: Guild, kind: number): void {
  const { server } = player;
  const state = packetsOf(server, own);
  const id = 1 + Math.max(0, ...state.all.map((packet) => packet.id));
  const packet: Packet = { id, giver: personOfPlayer(player), kind, ...GIFT, infos: [] };
  state.all.push(packet);
  for (const member of membersHere(server, own)) {
    member.send(2585, { newRedbag: recordOf(member, packet) });
    showIcon(member, state);
  }
}

/** Red packets, which members share. */
export function redPackets(server: GameServer): void {
  const hasExtra = perDay(() => ({ isThere: true }));

  /** The guild whose packets each player has been told of. */
  const toldOf = perPlayer((): { own?: Guild | undefined } => ({}));
  const showOwn = (player: Player): void => {
    const told = toldOf(player);
    const own = guildOf(server, player.rid);
    if (own) showIcon(player, packetsOf(server, own));
    else if (told.own) hideIcon(player);
    told.own = own;
  };
  server.afterLogin(showOwn);
  atDawn(server, showOwn);
  server.afterSuccess((player) => {
    if (guildOf(server, player.rid) !== toldOf(player).own) showOwn(player);
  });

  const showAll = (player: Player, own: Guild): void => {
    const state = packetsOf(server, own);
    const redbags = state.all.map((packet) => recordOf(player, packet));
    player.send(2582, { redbags, lv: 1, exp: state.experience, hasExtraReward: hasExtra(player).isThere });
  };
  onMember(server, 2582, showAll);

  onMember(server, 2583, (player, own, { id }) => {
    const state = packetsOf(server, own);
    const packet = state.all.find((other) => other.id === id);
    if (!packet) return;
    const isOpen = !recordOf(player, packet).unavailable;
    if (isOpen) {
      const { rid, name, head, frame } = personOfPlayer(player);
      const cnt = drawShare(player, packet);
      packet.infos.push({ rid, name, avatar: head, headBox: frame, ts: server.seconds(), cnt });
      kindsOf(player).add(packet.kind);
      state.experience += EXPERIENCE;
      player.set([AttrId.YuanBao, player.get(AttrId.YuanBao) + cnt]);
    }
    player.send(2583, { id, redbag: recordOf(player, packet), lv: 1, exp: state.experience });
    // Others of the same kind are closed to him now.
    if (isOpen) showAll(player, own);
    showIcon(player, state);
  });

  onMember(server, 2584, (player) => {
    const extra = hasExtra(player);
    if (!extra.isThere) {
      tell(player, '今天的那份已经在你包袱里了。');
      return;
    }
    extra.isThere = false;
    give(player, parseThings(EXTRA));
    player.send(2584, { hasExtraReward: false });
  });

  onMember(server, 2585, (player, own) => {
    const state = packetsOf(server, own);
    const records = state.all.map((packet) => recordOf(player, packet));
    const newest = records.findLast(({ unavailable }) => !unavailable);
    if (newest) player.send(2585, { newRedbag: newest });
    else {
      tell(player, '红包都分完了，手快的人请客。');
      showIcon(player, state);
    }
  });

  onMember(server, 2590, (player, own) => {
    player.send(2590, { triggeredRedBagId: packetsOf(server, own).all.map(({ kind }) => kind) });
  });
}
