/*
 * Describes the dungeon's rooms to the shared room views: what they show is read from the store
 * and translated into their words, and what the player does is passed on as requests. The entries
 * that read are functions, so each call sees the store as it is at that moment. No entry keeps
 * state of its own. Null from rooms, guests or seats means that there is nothing to show yet,
 * which is different from an empty list.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import type { Person } from '../../../kits/people/Person';
import type { QxhcPlayerInfo } from '../../../proto';
import type { RoomKind, Seat } from '../room/RoomKind';
import { PBqunxiahuicui as store, Where } from './PBqunxiahuicui';
import { QunxiaAbout } from './QunxiaAbout';
import { buyTry, companionPrice, dungeonTries, RULES, text } from './QunxiaHelp';

/** The server closes the window with it. */
const SENT_AWAY = 5;

/**
 * The fields that room members, guests and invitations have in common; the id may be missing and
 * then becomes an empty text.
 */
type Sent = Pick<QxhcPlayerInfo, 'name' | 'quality' | 'lv' | 'zhanLi' | 'head' | 'headBox'> & { rid?: string };
const person = ({ rid = '', name, quality, lv, zhanLi, head, headBox }: Sent): Person => {
  return { rid, name, quality, level: lv, power: zhanLi, head, frame: headBox };
};

/** The player may have bought some since the room was told. */
const ridesOf = ({ rid, cnt }: QxhcPlayerInfo) => (PBrole.isSelf(rid) ? dungeonTries.left() : cnt);

/**
 * A hero's level is found by his slot, and empty slots are dropped after that, so the pairs stay
 * right: ids 11, 0, 13 with levels 5, 0, 7 give 11 at 5 and 13 at 7. A missing level counts as 0.
 */
const seatOf = (member: QxhcPlayerInfo): Seat => ({
  ...person(member),
  heroes: member.gIds.flatMap((id, slot) => (id ? [[id, member.gLvs[slot] ?? 0] as const] : [])),
  isCaptain: member.isLeader,
  isReady: member.isReady,
  left: member.isJx ? undefined : ridesOf(member),
});

/** The rooms before a chapter that three friends ride through. */
export const dungeonRoom: RoomKind = {
  scenes: 'uilayer/qunxiahuicui/Qunxia',
  least: 3,
  rules: RULES,
  about: QunxiaAbout,
  holds: true,
  tries: dungeonTries,
  buy: buyTry,
  figure: () => TableMng.v_n('fubengk', store.chosenId, 'moxzs'),
  rooms: () =>
    store.teams?.map(({ teamId, leaderName, leaderQuality, teamZhanLi, requiredZhanLi, players, lv }) => ({
      id: teamId,
      name: leaderName,
      quality: leaderQuality,
      power: teamZhanLi,
      limit: Number(requiredZhanLi),
      // Of those in a room the server tells only the captain's level, and the captain first.
      heads: players.map(({ head, headBox }, place) => ({ head, frame: headBox, level: place === 0 ? lv : 0 })),
    })) ?? null,
  // Outside a room there are no seats at all; inside there are three, with null for a free one.
  seats: () => {
    if (store.curState !== Where.inRoom) return null;
    return [0, 1, 2].map((place) => (store.players[place] ? seatOf(store.players[place]) : null));
  },
  lines: () => store.contentList.map(({ name, quality, content }) => ({ name, quality, text: content })),
  // A companion for hire has a price and no online state; with a friend it is the other way round.
  guests: () =>
    store.invitePlayers?.map((guest) => ({
      ...person(guest),
      isOnline: guest.isJx ? undefined : guest.isOnline,
      isAsked: guest.hasInvite,
      price: guest.isJx ? companionPrice() : undefined,
      ask: () => store.askInvite(guest.rid, guest.isJx),
    })) ?? null,
  invitations: () =>
    store.applyList.map((invite) => {
      const { teamId, fbId, requiredZhanLi } = invite;
      return { ...person(invite), room: teamId, place: text('pass', fbId), limit: Number(requiredZhanLi) };
    }),
  // Zero, for no limit, comes first: "80000,100000" gives 0, 80000, 100000. An empty entry is
  // dropped, since Number would turn it into a second 0.
  limits: () => [0, ...TableMng.v_s('fubengk', store.chosenId, 'jianfzl').split(',').filter(Boolean).map(Number)],
  limit: () => store.requiredZhanLi,
  // Both conditions are needed: the exit type stays in the store until a chapter is chosen, and a
  // player who is in a room again must not be thrown out by it.
  isOver: () => store.exitType === SENT_AWAY && store.curState === Where.outside,
  ask: {
    status: () => store.renew(),
    rooms: () => store.askRooms(),
    create: (limit) => store.askCreateRoom(store.chosenId, String(limit)),
    // The same request as for a new room, but for the entered chapter instead of the chosen one.
    changeLimit: (limit) => store.askCreateRoom(store.enterPassId, String(limit)),
    join: ({ id }) => store.askJoinTeam(id),
    quick: () => store.askQuickJoin(store.chosenId),
    leave: store.askTuichuTeam,
    dissolve: store.askJiesanTeam,
    kick: store.askTiren,
    // Moves the first player to the end and the others up: a, b, c becomes b, c, a.
    turn: () => {
      const [first = '', ...others] = store.players.map(({ rid }) => rid);
      store.askChangeQue([...others, first]);
    },
    ready: store.askReadyTeam,
    start: store.askEnterMap,
    say: store.askChat,
    share: (to) => ({ all: store.askShareKuafu, world: store.askShareWorld, guild: store.askShareBang })[to](),
    guests: store.askInviteList,
    accept: (room) => store.askHandlerInvite(room, true),
    // Without a room, as from the button for the whole list, every invitation is refused in one
    // request.
    refuse: (room) => (room ? store.askHandlerInvite(room, false) : store.askOnekeyJujue()),
  },
};
