/*
 * Answers the numbered messages with which players find, fill and lead a room, and then ride
 * through a chapter together. One Rooms and one Rides serve the whole server and are handed to
 * every group of handlers. When Rooms reports a change, the room is drawn anew for the players
 * inside and Rides looks whether its strangers can set out. Requests to open or enter a room are
 * checked by faultOf, and most deeds of a captain first pass ledBy, which finds nothing while the
 * room is busy.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { isWritten } from '../../../core/words';
import { countsAmongChallenges } from '../../../kits/challenges';
import { take } from '../../../state/bag';
import { showIcon } from '../../../state/icons';
import { parseThings } from '../../../state/items';
import { callOut } from '../../../state/people/cries';
import { guildOf } from '../../../state/people/guilds';
import { nameOf, type Person, personOfPlayer } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import { passedStage } from '../../../state/story';
import { lineUpOf } from '../company';
import { type Room, Rooms, SEATS, type Tab } from '../Rooms';
import { countsOf, passedOf, Row, ridesLeft, setting } from './counts';
import { Rides, STRANGERS_RIDE } from './Rides';
import { chapterWords } from './words';

const MINUTE = 60;
const Where = { outside: 1, inRoom: 2, rides: 3 } as const;
/**
 * The numbers go out as falseType in 5428. join looks them up by the word that Rooms.refusal
 * returns, so the keys must match those words.
 */
const Fault = { noTries: 1, gone: 2, full: 3, weak: 4, elsewhere: 5, locked: 7 } as const;
/**
 * The type of 5446. The keys are the reasons that Rooms hands to leftOut.
 */
const REASONS = { dissolved: 1, kicked: 2, left: 3 } as const;
/**
 * The order counts: 5432 sends a place in this list as its type, so 3 means 'hire'. A number
 * beyond the end finds no tab and the request is dropped.
 */
const TABS: readonly Tab[] = ['road', 'friends', 'guild', 'hire'];

/** The dungeon that three ride through. Rooms and rides go on while somebody is away. */
export function dungeon(server: GameServer): void {
  countsAmongChallenges(server, (player) => ({ qxhc: ridesLeft(player) }));
  // The type is written out because the callbacks mention `rooms` inside its own initializer, from
  // which TypeScript could not infer it.
  const rooms: Rooms = new Rooms(server, SysId.QUN_XIA_HUI_CUI, {
    listed: (player, chapter) => sendRooms(player, rooms, chapter),
    changed: (room) => {
      showRoom(rooms, room);
      rides.setOutWithStrangers(room);
    },
    leftOut: (player, why) => player.send(5446, { type: REASONS[why] }),
    invited: (player, { captain }) => {
      showIcon(player, SysId.QUN_XIA_HUI_CUI, server.seconds() + 5 * MINUTE);
      tell(player, `${escapeHtml(nameOf(server, captain))}请你同行，帖子在主城。`);
    },
  });
  // The `changed` callback above reads this constant, so Rooms must not call it before this line
  // has run, or it would throw.
  const rides = new Rides(server, rooms);
  server.atReset(() => rides.clear());
  tries(server);
  doors(server, rooms, rides);
  insideRooms(server, rooms, rides);
  guests(server, rooms);
  onTheWay(server, rooms, rides);

  /** `invite 2`: somebody of the road would like to have the player along. */
  developerCommand(server, 'invite', (player, chapter = '1') => {
    // The first traveller without a room becomes captain of a new one. If all of them have a room,
    // nothing happens.
    const stranger = travellersOf(server).find(({ rid }) => !rooms.of(rid));
    const room = stranger && rooms.open(stranger.rid, Number(chapter), 0, '');
    if (room) rooms.invite(room, player.rid);
  });
}

// ---- what players see ----

function sendRooms(player: Player, rooms: Rooms, chapter: number): void {
  const teams = rooms.at(chapter).map((room) => {
    const isCaptain = ({ rid }: Person) => rid === room.captain;
    // Puts the captain first: the comparison gives 1 when b is the captain and -1 when a is, and
    // leaves the others in their order.
    const people = rooms.peopleIn(room).sort((a, b) => Number(isCaptain(b)) - Number(isCaptain(a)));
    const captain = people.find(isCaptain);
    return {
      players: people.map(({ head, quality, frame, power }) => ({ head, quality, headBox: frame, zhanLi: power })),
      teamZhanLi: String(rooms.powerOf(room)),
      leaderName: captain?.name ?? '',
      leaderQuality: captain?.quality ?? 1,
      requiredZhanLi: String(room.limit),
      teamId: room.id,
      lv: captain?.level ?? 1,
    };
  });
  player.send(5423, { teams });
}

function showRoom(rooms: Rooms, room: Room): void {
  // Each player gets a message of his own, since the rides left, those bought and the passed
  // chapter differ from one to the next.
  for (const player of rooms.playersIn(room)) sendRoom(player, rooms);
}

function membersOf(server: GameServer, rooms: Rooms, room: Room) {
  // A member whose person isn't found is dropped, but `sort` stays his place in room.members. With
  // the second of three missing, the places sent are 0 and 2. For a player, cnt is what he has
  // left today; for anybody else it is STRANGERS_RIDE less the rides he has gone along on.
  return room.members.flatMap((member, sort) => {
    const person = rooms.peopleIn(room).find(({ rid }) => rid === member.rid);
    if (!person) return [];
    const { ids, levels } = lineUpOf(server, person);
    return {
      rid: person.rid,
      head: person.head,
      headBox: person.frame,
      quality: person.quality,
      name: person.name,
      zhanLi: person.power,
      lv: person.level,
      gIds: ids,
      gLvs: levels,
      sort,
      isLeader: rooms.captainOf(room) === person.rid,
      isReady: member.isReady,
      isJx: member.isHired,
      cnt: person.player ? ridesLeft(person.player) : STRANGERS_RIDE - member.ridden,
    };
  });
}

function sendRoom(player: Player, rooms: Rooms): void {
  const { server } = player;
  const room = rooms.of(player.rid);
  if (!room) {
    // A client that asks for a room it no longer has is told that it has left, instead of getting
    // no answer.
    player.send(5446, { type: REASONS.left });
    return;
  }
  const text = chapterWords[room.place]?.intro ?? '';
  const intro = { name: server.row('fubengk', room.place)?.mingc ?? '', quality: 5, text };
  // The chapter's intro is put before the room's own lines, so it is always the first thing in the
  // chat.
  player.send(5425, {
    players: membersOf(server, rooms, room),
    requiredZhanLi: String(room.limit),
    leftCnt: ridesLeft(player),
    expireTs: 0,
    fbId: room.place,
    hasBuyCnt: countsOf(player).bought,
    chatMsgs: [intro, ...room.lines].map(({ name, quality, text }) => ({ name, quality, content: text, ts: 0 })),
    hasPass: passedOf(player).passIds.includes(room.place),
  });
}

// ---- outside ----

function tries(server: GameServer): void {
  server.on(5421, (player) => {
    const { passIds } = passedOf(player);
    player.send(5421, { cnt: ridesLeft(player), passIds, hasBuyCnt: countsOf(player).bought });
  });

  server.on(5422, (player) => {
    const counts = countsOf(player);
    // The list of prices is split at commas, and the number already bought picks the entry; its
    // price stands after the underscore. From 'x_50,x_100' somebody who has bought one pays 100.
    // Past the last entry the result is NaN, which ends the request just as 0 would.
    const price = Number(setting(server, Row.prices).split(',')[counts.bought]?.split('_')[1]);
    if (!price || !take(player, [{ type: AttrId.YuanBao, id: 0, num: price }])) return;
    // Counted only after take has succeeded, so a player who can't pay keeps his place in the list
    // of prices.
    counts.bought++;
    player.send(5422, { cnt: ridesLeft(player), hasBuyCnt: counts.bought });
  });
}

/** Why a player can't ride through a chapter now; nothing when he can. */
function faultOf(player: Player, rooms: Rooms, chapter: number): number | undefined {
  // The first fault found is the one reported: being in a room already, then having no rides left,
  // then the lock. A chapter without a row counts as locked. Chapter 3 also needs chapter 2 among
  // passIds, while chapter 1 has nothing before it.
  const row = player.server.row('fubengk', chapter);
  if (rooms.of(player.rid)) return Fault.elsewhere;
  if (ridesLeft(player) <= 0) return Fault.noTries;
  const isLocked = !row || passedStage(player) < Number(row.jies);
  return isLocked || (chapter > 1 && !passedOf(player).passIds.includes(chapter - 1)) ? Fault.locked : undefined;
}

/**
 * Seats the player or answers 5428 with the reason, and returns whether he was seated. What the
 * room has against him comes before his own faults. A missing room without a refusal counts as
 * 'gone', so callers may pass undefined.
 */
function join(player: Player, rooms: Rooms, room: Room | undefined): boolean {
  const refusal = rooms.refusal(room, personOfPlayer(player));
  const falseType = room && !refusal ? faultOf(player, rooms, room.place) : Fault[refusal ?? 'gone'];
  if (room && falseType === undefined) rooms.seat(room, player.rid);
  else player.send(5428, { falseType });
  return falseType === undefined;
}

/** Ways into a room. */
function doors(server: GameServer, rooms: Rooms, rides: Rides): void {
  server.on(5423, (player, { fbId }) => rooms.show(player, fbId));

  server.on(5424, (player, { fbId, requiredZhanLi }) => {
    // The limit comes as text. Anything that isn't a number becomes 0, and so does a negative one:
    // '-5' gives 0.
    const limit = Math.max(0, Number(requiredZhanLi) || 0);
    const own = rooms.of(player.rid);
    // For a captain the same message changes the limit of the room he has. This has to come before
    // faultOf, which would turn him away for being in a room.
    if (own && rooms.captainOf(own) === player.rid) {
      rooms.setLimit(own, limit);
      return;
    }
    const falseType = faultOf(player, rooms, fbId);
    if (falseType === undefined) rooms.open(player.rid, fbId, limit, '');
    else player.send(5428, { falseType });
  });

  server.on(5428, (player, { teamId }) => void join(player, rooms, rooms.byId(teamId)));

  server.on(5429, (player, { fbId }) => {
    const me = personOfPlayer(player);
    const open = rooms.at(fbId).filter((room) => !rooms.refusal(room, me));
    // Picks the fullest of the rooms that would have him, so that rooms fill up sooner. With none
    // open, [0] is undefined and join answers with a fault.
    join(player, rooms, [...open].sort((a, b) => b.members.length - a.members.length)[0]);
  });

  server.on(5431, (player) => {
    // The ride is asked for first, because a rider still belongs to his room and would otherwise
    // be reported as waiting in it.
    const curState = rides.of(player) ? Where.rides : rooms.of(player.rid) ? Where.inRoom : Where.outside;
    player.send(5431, { curState });
  });
}

// ---- in a room ----

function roomOf(player: Player, rooms: Rooms): Room | undefined {
  // Gives no room while it is busy, so the handlers that start here leave a room alone during its
  // ride.
  const room = rooms.of(player.rid);
  return room && !room.isBusy ? room : undefined;
}

function ledBy(player: Player, rooms: Rooms): Room | undefined {
  const room = roomOf(player, rooms);
  return room && rooms.captainOf(room) === player.rid ? room : undefined;
}

/** Calls others to the room. */
function share(player: Player, rooms: Rooms, inGuild: boolean): void {
  const { server } = player;
  const room = ledBy(player, rooms);
  const guild = guildOf(server, player.rid);
  // A call to the guild needs a guild. A call to everybody goes on without one, and callOut then
  // gets undefined in its place.
  if (!room || (inGuild && !guild)) return;
  const name = server.row('fubengk', room.place)?.mingc ?? '';
  const link = `<font style='color:#118843;' href='event:zhuanqunx_${room.id}'>同去</font>`;
  const left = SEATS - room.members.length;
  // The line is markup because of its link, so the player's name has to be escaped before it goes
  // in. The link carries the room's id.
  callOut(server, `${escapeHtml(player.name)}要去「${name}」，还差${left}个人。${link}`, inGuild ? guild : undefined);
}

function insideRooms(server: GameServer, rooms: Rooms, rides: Rides): void {
  server.on(5425, (player) => sendRoom(player, rooms));

  server.on(5426, (player, { rids }) => {
    const room = ledBy(player, rooms);
    if (!room) return;
    // Sorts by the place of each rid in the list that was sent. A member who isn't in it gets -1
    // and comes first: with rids c, a the members a, b, c become b, c, a. Who leads doesn't depend
    // on this order.
    room.members = [...room.members].sort((a, b) => rids.indexOf(a.rid) - rids.indexOf(b.rid));
    showRoom(rooms, room);
  });

  server.on(5427, (player, { content }) => {
    const room = roomOf(player, rooms);
    const me = personOfPlayer(player);
    if (!room || !isWritten(player, content)) return;
    rooms.say(room, me, content);
    const line = { name: me.name, quality: me.quality, content, ts: server.seconds() };
    for (const other of rooms.playersIn(room)) other.send(5427, { content: line });
  });

  const changeReady = (player: Player): void => {
    const room = roomOf(player, rooms);
    const member = room?.members.find(({ rid }) => rid === player.rid);
    if (!room || !member) return;
    // The flag is changed directly and not through Rooms, so the two steps of the `changed`
    // callback are repeated here by hand.
    member.isReady = !member.isReady;
    showRoom(rooms, room);
    rides.setOutWithStrangers(room);
  };
  const dissolve = (player: Player): void => {
    const room = ledBy(player, rooms);
    if (room) rooms.dissolve(room);
  };
  const sendAway = (player: Player, rid: string): void => {
    // rooms.leave is given only a rid, so this check keeps a captain from removing somebody who
    // sits in another room. He can't send himself away either.
    const isInside = ledBy(player, rooms)?.members.some((member) => member.rid === rid);
    if (isInside && rid !== player.rid) rooms.leave(rid, 'kicked');
  };
  // The keys are the operation numbers of 5430. A number without an entry is ignored; 2 and 15 do
  // the same.
  const operations: Readonly<Record<number, (player: Player, rid: string) => void>> = {
    1: dissolve,
    2: (player) => share(player, rooms, false),
    3: (player) => share(player, rooms, true),
    5: sendAway,
    6: changeReady,
    7: (player) => rooms.leave(player.rid, 'left'),
    15: (player) => share(player, rooms, false),
  };
  server.on(5430, (player, { operation, operationContent }) => operations[operation]?.(player, operationContent));
}

// ---- guests ----

function guests(server: GameServer, rooms: Rooms): void {
  server.on(5432, (player, { type }) => {
    const room = ledBy(player, rooms);
    const tab = TABS[type];
    if (!room || !tab) return;
    // Somebody whose awaySince is 0 counts as online.
    const invitePlayers = rooms.guests(player, tab).map((person) => ({
      rid: person.rid,
      name: person.name,
      quality: person.quality,
      lv: person.level,
      zhanLi: person.power,
      head: person.head,
      headBox: person.frame,
      isOnline: person.awaySince === 0,
      hasInvite: rooms.isInvited(room, person.rid),
      isJx: tab === 'hire',
    }));
    player.send(5432, { invitePlayers });
  });

  server.on(5433, (player, { rid, isJx }) => {
    const room = ledBy(player, rooms);
    // A guest can be asked only by a captain with a free seat, and only while the guest has no
    // room. The words tell the two refusals apart, and the client hears isSucc false in either
    // case.
    if (!room || room.members.length >= SEATS || rooms.of(rid)) {
      tell(player, room && room.members.length < SEATS ? '他已经跟别人走了。' : '马都有人骑了。');
      player.send(5433, { rid, isSucc: false });
      return;
    }
    // An invitation costs nothing, since take is called only for a hired companion. He is seated
    // at once after the payment, while an invited guest must still accept.
    const isSucc = !isJx || take(player, parseThings(setting(server, Row.companion)));
    player.send(5433, { rid, isSucc });
    if (!isSucc) tell(player, '元宝不够，他摇了摇头。');
    else if (isJx) rooms.seat(room, rid, true);
    else rooms.invite(room, rid);
  });

  server.on(5434, (player) => {
    // An invitation is left out when the room's captain isn't among its people, because the entry
    // is made up of his details.
    const invites = rooms.invitationsOf(player).flatMap((room) => {
      const captain = rooms.peopleIn(room).find(({ rid }) => rid === room.captain);
      if (!captain) return [];
      const { name, level: lv, power: zhanLi, quality, head, frame: headBox } = captain;
      const place = { fbId: room.place, requiredZhanLi: String(room.limit), teamId: room.id };
      return { ...place, name, lv, zhanLi, quality, head, headBox };
    });
    player.send(5434, { invites });
  });

  server.on(5435, (player, { teamId, isAccept }) => {
    if (!isAccept) rooms.decline(player, teamId);
    // The answer carries what really came of it: if join refuses, the player gets 5428 with the
    // reason and then isAccept false.
    player.send(5435, { teamId, isAccept: isAccept && join(player, rooms, rooms.byId(teamId)) });
  });

  server.on(5449, (player) => {
    rooms.decline(player);
    player.send(5449, {});
  });
}

// ---- on the way ----

function onTheWay(server: GameServer, rooms: Rooms, rides: Rides): void {
  /** The captain needn't say that he is ready. */
  const areReady = ({ members }: Room, captain: Player) =>
    members.length === SEATS && members.every(({ rid, isReady }) => isReady || rid === captain.rid);

  server.on(5436, (player) => {
    // The ride comes before the room, so that somebody who already has one enters it again,
    // captain or not. Only without a ride does the message mean setting out, which takes a full
    // and ready room whose players all have a ride left.
    const ride = rides.of(player);
    const room = ledBy(player, rooms);
    if (ride) ride.enter(player);
    else if (!room) return;
    else if (!areReady(room, player)) tell(player, '还有人在系鞋带，等一等。');
    else if (rooms.playersIn(room).some((one) => ridesLeft(one) <= 0)) tell(player, '有人今天走不动了。');
    else rides.setOut(room);
  });
  server.on(5438, (player, { eventId }) => {
    const ride = rides.of(player);
    // Others on the ride may send this too, but only its leader starts a fight.
    if (ride?.leads(player)) ride.challenge(eventId);
  });
  server.on(5444, (player, { posX, posY }) => rides.of(player)?.move(player, posX, posY));
  server.on(5448, (player, { type }) => rides.of(player)?.closeResult(player, type));

  server.afterLogout((player) => rides.of(player)?.leave(player));
  // A ride goes on without the player, so at login he is told of it; 5436 then brings him back in.
  server.afterLogin((player) => {
    const ride = rides.of(player);
    if (ride) player.send(5447, { curState: Where.rides, fbId: ride.room.place });
  });
}
