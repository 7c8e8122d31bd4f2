/*
 * Fits the tomb to the room views, which are opened with this one object. Its functions read the
 * store at each call and reshape the messages into what `RoomKind` wants, so nothing is cached
 * here. `ask` goes the other way and turns the player's choices into the store's requests, with
 * places, limits and channels translated into numbers.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import type { TombManInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import type { RoomKind } from '../room/RoomKind';
import { GumuAbout } from './GumuAbout';
import { GumuEnterRoomView } from './GumuEnterRoomView';
import { limitAt, limits, text, triesOf } from './GumuHelp';
import { showTombNews } from './GumuOverView';
import { PBgumu as store } from './PBgumu';

/** Field by field: a copy of a message has only what was sent, and nobody needs to have a name. */
const person = ({ rid, name, quality, head, headBox: frame, lv: level, score: power }: TombManInfo) => ({
  rid,
  name,
  quality,
  head,
  frame,
  level,
  power,
});

/** The rooms before the tomb. */
export const tombRoom: RoomKind = {
  scenes: 'gumu/Gumu',
  least: 2,
  about: GumuAbout,
  tries: { left: () => triesOf(store.use), price: () => '', isKnown: () => store.actTeam !== null },
  figure: () => Number(XiakeHelp.getRoleModelID()),
  rooms: () =>
    store.actTeam?.map(({ teamId: id, name, quality, score: power, isKey: isLocked, ...room }) => {
      // The three lists run in parallel; one that is too short yields 0 instead of a gap.
      const heads = room.headList.map((head, i) => ({
        head,
        frame: room.headBoxList[i] ?? 0,
        level: room.lvList[i] ?? 0,
      }));
      const limit = limitAt(room.scoreIndex);
      return { id, name, quality, power, isLocked, heads, limit, limitText: GameUtil.numberShowM(limit, true) };
    }) ?? null,
  // Null without a room; within a room there are three entries, with null for an empty place.
  seats: () =>
    store.myTeam &&
    [1, 2, 3].map((place) => {
      const rid = store.myTeam?.teamPos.find(({ pos }) => pos === place)?.rid;
      const man = store.myTeam?.manList.find((one) => one.rid === rid);
      if (!man) return null;
      // Levels are paired before empty slots are dropped, so each stays with its hero: ids 7, 0, 9
      // with levels 30, 0, 28 become 7 at 30 and 9 at 28.
      const heroes = man.gidList.map((id, slot) => [id, man.gidLvList[slot] ?? 0] as const).filter(([id]) => id > 0);
      return { ...person(man), heroes, isCaptain: man.captain, left: triesOf(man.use) };
    }),
  lines: () => store.myTeam?.chatList.map(({ msg, ...line }) => ({ ...line, text: msg })) ?? [],
  guests: () =>
    store.peopleList?.map((man) => {
      const ask = () => store.askYaoqingRen(man.rid, man.sid);
      return { ...person(man), isOnline: man.time === 0, isAsked: man.isInvite, ask };
    }) ?? null,
  invitations: () =>
    store.beInviteList.map((man) => {
      return { ...person(man), room: man.teamId, place: text('title'), limit: limitAt(man.scoreIndex) };
    }),
  // The leading 0 offers a room without a limit, which is no entry of the table's own list.
  limits: () => [0, ...limits()],
  limit: () => limitAt(store.myTeam?.scoreIndex ?? -1),
  isBusy: () => store.inFight,
  news: showTombNews,
  ask: {
    status: store.askEnter,
    rooms: store.askEnter,
    quick: store.askQuickJion,
    exit: store.askExit,
    leave: store.askOutTeam,
    dissolve: store.askJiesan,
    kick: store.askTichu,
    start: store.askBattle,
    say: store.askChat,
    guests: store.askYaoqingList,
    // The limit travels as its place: of 100 and 200, the choice 200 is sent as 1. The added 0 is
    // not found and goes as -1, which `limitAt` reads back as 0.
    create: (limit, key) => store.askCreateTeam(limits().indexOf(limit), key !== '', key),
    join: ({ id, isLocked }) => (isLocked ? GumuEnterRoomView.create(id) : store.askJoinTeam(id, '')),
    // Seats count from 0 in the list above, places from 1 in the messages.
    swap: (from, to) => store.askAdjust(from + 1, to + 1),
    // The order of the names is the number sent: 0, 1 or 2.
    share: (to) => store.askFenxiang(['all', 'world', 'guild'].indexOf(to)),
    accept: (room) => store.askJoinTeam(room, ''),
    // Without a room, `0` is sent, which the store's answer handler takes as refusing all
    // invitations.
    refuse: (room = '0') => store.askOnekeyNo(room),
  },
};
