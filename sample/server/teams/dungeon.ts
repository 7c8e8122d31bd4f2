/*
 * Runs the shared dungeon from the first request to the reward. Requests are checked against
 * attempts, progress and room rules, then change a room kept by `Rooms`, which reports back
 * through callbacks that push the new state to the players. A full and ready room becomes a
 * `Ride`, and the ride calls `finish` when it is decided. The list `rides` is the only record of
 * who is under way, so reconnecting, moving and challenging go through `rideOf`. Attempts and
 * passed chapters are kept per player, outside rooms and rides.
 */
import { AttrId } from '../../../src/defs/GameEnum';
import { SysId } from '../../../src/defs/SysId';
import { escapeHtml } from '../../../src/engine/text/escapeHtml';
import { give, take } from '../bag';
import { showIcon } from '../brotherhoods';
import { passedStage } from '../campaign';
import { callOut } from '../chat';
import { perDay } from '../days';
import { developerCommand } from '../developer';
import { did } from '../events/deeds';
import type { GameServer } from '../GameServer';
import { guildOf } from '../guilds';
import { parseThings } from '../items';
import { postLeft } from '../mail';
import { type Player, perPlayer } from '../Player';
import { personOfPlayer, tell, travellersOf } from '../people';
import { lineUpOf } from './company';
import { chapterWords } from './dungeonWords';
import { Ride } from './Ride';
import { type Room, Rooms, SEATS, type Tab } from './Rooms';

const MINUTE = 60;
const Where = { outside: 1, inRoom: 2, rides: 3 } as const;
/**
 * The keys have to match what `rooms.refusal` answers, because `join` looks its answer up here.
 * The numbers go to the client as `falseType`.
 */
const Fault = { noTries: 1, gone: 2, full: 3, weak: 4, elsewhere: 5, locked: 7 } as const;
const REASONS = { dissolved: 1, kicked: 2, left: 3 } as const;
/**
 * The order is part of the protocol: request 5432 sends an index into this list.
 */
const TABS: readonly Tab[] = ['road', 'friends', 'guild', 'hire'];
/** Rows of table `fubencl`. */
const Row = { tries: 1, prices: 2, companion: 6 } as const;
/** People of the road set out so soon after everybody is ready. */
const SETS_OUT_AFTER = 4_000;

/**
 * Chapters won at least once. They decide whether the first reward is still due and whether the
 * next chapter is open.
 */
const passedOf = perPlayer(() => ({ passIds: [] as number[] }));
/**
 * `ridden` goes up when a ride is won, not when it sets out. `bought` is also the index of the
 * next price.
 */
const countsOf = perDay(() => ({ ridden: 0, bought: 0 }));

/**
 * A missing row gives an empty text: as a number of tries that counts as 0, as a price list it has
 * nothing to sell.
 */
const setting = (server: GameServer, row: number) => server.row('fubencl', row)?.args ?? '';

/** How often a player can still ride today. */
export function ridesLeft(player: Player): number {
  const { ridden, bought } = countsOf(player);
  // With 2 tries in the table, 1 bought and 2 ridden, 1 is left.
  return Number(setting(player.server, Row.tries)) + bought - ridden;
}

/** The dungeon that three ride through. Rooms and rides go on while somebody is away. */
export function dungeon(server: GameServer): void {
  let rides: Ride[] = [];
  // Goes by the members of the room and not by connections, so a player who comes back after a
  // logout finds the same ride.
  const rideOf = ({ rid }: Player) => rides.find(({ room }) => room.members.some((member) => member.rid === rid));

  // The callbacks use functions declared further down. That works as long as `Rooms` calls them
  // only after `dungeon` has run to its end.
  const rooms = new Rooms(server, {
    listed: (player, chapter) => sendRooms(player, chapter),
    changed: (room) => {
      for (const player of rooms.playersIn(room)) sendRoom(player);
      // Any change may have filled the last seat or made the last member ready, so the departure
      // is checked after the players have seen the new state.
      setOutWithStrangers(room);
    },
    leftOut: (player, why) => player.send(5446, { type: REASONS[why] }),
    invited: (player) => showIcon(player, SysId.QUN_XIA_HUI_CUI, server.seconds() + 5 * MINUTE),
  });

  server.atReset(() => {
    for (const ride of rides) ride.end();
    rides = [];
  });

  const sendRoom = (player: Player): void => {
    const room = rooms.of(player.rid);
    if (!room) {
      player.send(5446, { type: REASONS.left });
      return;
    }
    // A member whose person cannot be found is left out of the message. `sort` remains his index
    // in `room.members`, so the others keep their places.
    const players = room.members.flatMap((member, sort) => {
      const person = rooms.peopleIn(room).find(({ rid }) => rid === member.rid);
      if (!person) return [];
      const { ids, levels } = lineUpOf(server, person);
      return {
        ...{ rid: person.rid, head: person.head, headBox: person.frame, quality: person.quality, name: person.name },
        ...{ zhanLi: person.power, lv: person.level, gIds: ids, gLvs: levels, sort },
        isLeader: rooms.captainOf(room) === person.rid,
        isReady: member.isReady,
        isJx: member.isHired,
        cnt: person.player ? ridesLeft(person.player) : 2,
      };
    });
    // The chapter's introduction is put before the chat lines as if somebody had said it.
    const intro = {
      name: server.row('fubengk', room.place)?.mingc ?? '',
      quality: 5,
      text: chapterWords[room.place]?.intro ?? '',
    };
    player.send(5425, {
      players,
      requiredZhanLi: String(room.limit),
      leftCnt: ridesLeft(player),
      expireTs: 0,
      fbId: room.place,
      hasBuyCnt: countsOf(player).bought,
      chatMsgs: [intro, ...room.lines].map(({ name, quality, text }) => ({ name, quality, content: text, ts: 0 })),
      hasPass: passedOf(player).passIds.includes(room.place),
    });
  };

  // ---- the ride ----

  const setOut = (room: Room): void => {
    // From here on `roomOf` hides the room, so nobody can reorder, kick, invite or change
    // readiness until `finish` frees it. A departure timer still pending also gives up on a busy
    // room.
    rooms.setBusy(room, true);
    const ride = new Ride(server, rooms, room, finish);
    rides.push(ride);
    // Who is offline still belongs to the ride and can enter later with request 5436.
    for (const player of ride.players.filter(({ connection }) => connection)) {
      ride.enter(player);
      tell(player, chapterWords[room.place]?.start ?? '');
    }
  };

  // Takes nothing but the members, so that request 5436 can ask about a changed copy of a room.
  const isFull = ({ members }: Room) => members.length === SEATS && members.every(({ isReady }) => isReady);

  /** A captain of the road waits until everybody is ready. */
  const setOutWithStrangers = (room: Room): void => {
    const players = rooms.playersIn(room);
    // A captain who is a player sends request 5436 himself. A room without players does not set
    // out at all.
    if (players.length === 0 || players.some(({ rid }) => rid === room.captain) || !isFull(room)) return;
    // Several changes in a full room start several timers. Each one looks again when it fires: the
    // room must still exist, be full and be idle. So whoever takes back his readiness within the
    // four seconds stops the departure, and the first timer that succeeds makes the others do
    // nothing.
    setTimeout(() => {
      if (rooms.byId(room.id) === room && isFull(room) && !room.isBusy) setOut(room);
    }, SETS_OUT_AFTER).unref();
  };

  const finish = (ride: Ride, isWon: boolean): void => {
    const { room } = ride;
    // The ride is ended and off the list before the room is freed, so that `rideOf` no longer
    // finds it when the members act again.
    ride.end();
    rides = rides.filter((other) => other !== ride);
    rooms.setBusy(room, false);
    for (const player of ride.players) {
      const member = room.members.find(({ rid }) => rid === player.rid);
      // Only players lose their readiness; other members keep theirs. Without this the room would
      // still count as full and could set out again unasked.
      if (member) member.isReady = false;
      // A lost ride ends here and costs no attempt, since the attempt is counted in `reward`.
      if (!isWon) continue;
      reward(player, room.place, ride.isWatching(player));
      did(player, 'dungeon');
    }
  };

  /** Only who arrives has used up an attempt. Who has left his friends gets his share by letter. */
  const reward = (player: Player, chapter: number, isThere: boolean): void => {
    const row = server.row('fubengk', chapter);
    const { passIds } = passedOf(player);
    // Has to be read before the chapter is added to `passIds` below, or the first reward would
    // never be paid.
    const isFirst = !passIds.includes(chapter);
    // An entry with a fourth part is a matter of luck and stays in about half of the cases.
    // `1_2_3` is certain, `1_2_3_1` is not. The first reward does not pass through this filter.
    const usual = (row?.tonggjl ?? '').split(',').filter((entry) => {
      return !entry.split('_')[3] || server.random() < 0.5;
    });
    // The fourth part is cut off again, so `1_2_3_1` becomes `1_2_3` before it is parsed, and the
    // client gets the same short form.
    const things = [...(isFirst ? (row?.shoutjl ?? '').split(',') : []), ...usual]
      .map((entry) => entry.split('_').slice(0, 3).join('_'))
      .join(',');
    if (isFirst) passIds.push(chapter);
    countsOf(player).ridden++;
    if (!isThere) {
      postLeft(player, row?.mingc ?? '', parseThings(things));
      return;
    }
    give(player, parseThings(things), null);
    tell(player, chapterWords[chapter]?.won ?? '');
    player.send(5443, { isSucc: true, reward: things });
  };

  // ---- outside ----

  const sendCounts = (player: Player): void => {
    const { passIds } = passedOf(player);
    player.send(5421, { cnt: ridesLeft(player), passIds, hasBuyCnt: countsOf(player).bought });
  };

  server.on(5421, sendCounts);

  server.on(5422, (player) => {
    const counts = countsOf(player);
    // The number of purchases so far picks the entry: with `1_50,2_100` and one purchase made, the
    // price is 100. Past the end the result is NaN, which ends the request, so the length of the
    // list is the limit for the day.
    const price = Number(setting(server, Row.prices).split(',')[counts.bought]?.split('_')[1]);
    if (!price || !take(player, [{ type: AttrId.YuanBao, id: 0, num: price }])) return;
    // Counted only after the payment has succeeded. `ridesLeft` reads the same object, so the
    // answer already includes the new try.
    counts.bought++;
    player.send(5422, { cnt: ridesLeft(player), hasBuyCnt: counts.bought });
  });

  const sendRooms = (player: Player, chapter: number): void => {
    const teams = rooms.at(chapter).map((room) => {
      const people = rooms.peopleIn(room);
      const captain = people.find(({ rid }) => rid === room.captain);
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
  };
  // `show` does not answer by itself; the list goes out through the `listed` callback, which calls
  // `sendRooms`.
  server.on(5423, (player, { fbId }) => rooms.show(player, fbId));

  // Gives the first obstacle, or undefined when the way is free. A seat elsewhere counts before
  // missing tries, and those before a locked chapter.
  const faultOf = (player: Player, chapter: number): number | undefined => {
    const row = server.row('fubengk', chapter);
    if (rooms.of(player.rid)) return Fault.elsewhere;
    if (ridesLeft(player) <= 0) return Fault.noTries;
    const isLocked = !row || passedStage(player) < Number(row.jies);
    // Chapter 3 needs chapter 2 among the passed ones, while chapter 1 depends on the campaign
    // stage alone.
    return isLocked || (chapter > 1 && !passedOf(player).passIds.includes(chapter - 1)) ? Fault.locked : undefined;
  };

  const join = (player: Player, room: Room | undefined): boolean => {
    const refusal = rooms.refusal(room, personOfPlayer(player));
    // The room's own refusal comes first, then the player's obstacles. A missing room always ends
    // in a fault, `gone` if nothing else was named, so the assertion on `room` below holds.
    const falseType = room && !refusal ? faultOf(player, room.place) : Fault[refusal ?? 'gone'];
    if (falseType === undefined) rooms.seat(room!, player.rid);
    else player.send(5428, { falseType });
    return falseType === undefined;
  };

  server.on(5424, (player, { fbId, requiredZhanLi }) => {
    // Text that is no number, and negative numbers, become 0.
    const limit = Math.max(0, Number(requiredZhanLi) || 0);
    const own = rooms.of(player.rid);
    // One request does two things: the captain of a room changes its limit, anybody else tries to
    // open a new one. A plain member is turned away by `faultOf`.
    if (own && rooms.captainOf(own) === player.rid) {
      own.limit = limit;
      sendRoom(player);
      return;
    }
    const falseType = faultOf(player, fbId);
    if (falseType === undefined) rooms.open(player.rid, fbId, limit, '');
    else player.send(5428, { falseType });
  });

  server.on(5428, (player, { teamId }) => void join(player, rooms.byId(teamId)));

  server.on(5429, (player, { fbId }) => {
    const me = personOfPlayer(player);
    const open = rooms.at(fbId).filter((room) => !rooms.refusal(room, me));
    // The fullest room that would take him comes first, so one with two members is preferred to
    // one with a single member. With no room left, `join` gets undefined and reports `gone`.
    join(player, [...open].sort((a, b) => b.members.length - a.members.length)[0]);
  });

  server.on(5431, (player) => {
    // The ride is asked first, because riders still have their room.
    const curState = rideOf(player) ? Where.rides : rooms.of(player.rid) ? Where.inRoom : Where.outside;
    player.send(5431, { curState });
  });

  // ---- in a room ----

  const roomOf = (player: Player) => {
    const room = rooms.of(player.rid);
    return room && !room.isBusy ? room : undefined;
  };
  const ledBy = (player: Player) => {
    const room = roomOf(player);
    return room && rooms.captainOf(room) === player.rid ? room : undefined;
  };

  server.on(5425, sendRoom);

  server.on(5426, (player, { rids }) => {
    const room = ledBy(player);
    if (!room) return;
    // Who is not named in `rids` has index -1 and moves to the front: members a, b, c with the
    // order c, a become b, c, a.
    room.members = [...room.members].sort((a, b) => rids.indexOf(a.rid) - rids.indexOf(b.rid));
    for (const other of rooms.playersIn(room)) sendRoom(other);
  });

  server.on(5427, (player, { content }) => {
    const room = roomOf(player);
    const me = personOfPlayer(player);
    if (!room || !content.trim()) return;
    rooms.say(room, me, content);
    const line = { name: me.name, quality: me.quality, content, ts: server.seconds() };
    for (const other of rooms.playersIn(room)) other.send(5427, { content: line });
  });

  const share = (player: Player, inGuild: boolean): void => {
    const room = ledBy(player);
    const guild = guildOf(server, player.rid);
    if (!room || (inGuild && !guild)) return;
    const name = server.row('fubengk', room.place)?.mingc ?? '';
    const link = `<font style='color:#118843;' href='event:zhuanqunx_${room.id}'>同去</font>`;
    const left = SEATS - room.members.length;
    // The text carries markup for the link, so the player's name is escaped before it is put in.
    callOut(server, `${escapeHtml(player.name)}要去「${name}」，还差${left}个人。${link}`, inGuild ? guild : undefined);
  };

  const operations: Readonly<Record<number, (player: Player, rid: string) => void>> = {
    1: (player) => {
      const room = ledBy(player);
      if (room) rooms.dissolve(room);
    },
    2: (player) => share(player, false),
    3: (player) => share(player, true),
    5: (player, rid) => {
      // The captain can send away only members of his own idle room, and not himself.
      if (ledBy(player)?.members.some((member) => member.rid === rid) && rid !== player.rid) rooms.leave(rid, 'kicked');
    },
    6: (player) => {
      const room = roomOf(player);
      const member = room?.members.find(({ rid }) => rid === player.rid);
      if (!room || !member) return;
      member.isReady = !member.isReady;
      for (const other of rooms.playersIn(room)) sendRoom(other);
      setOutWithStrangers(room);
    },
    7: (player) => rooms.leave(player.rid, 'left'),
    15: (player) => share(player, false),
  };
  server.on(5430, (player, { operation, operationContent }) => operations[operation]?.(player, operationContent));

  // ---- guests ----

  server.on(5432, (player, { type }) => {
    const room = ledBy(player);
    // An index outside the list gives undefined, and the request gets no answer.
    const tab = TABS[type];
    if (!room || !tab) return;
    const invitePlayers = rooms.guests(player, tab).map((person) => ({
      ...{ rid: person.rid, name: person.name, quality: person.quality, lv: person.level, zhanLi: person.power },
      ...{ head: person.head, headBox: person.frame, isOnline: person.awaySince === 0 },
      hasInvite: rooms.isInvited(room, person.rid),
      isJx: tab === 'hire',
    }));
    player.send(5432, { invitePlayers });
  });

  server.on(5433, (player, { rid, isJx }) => {
    const room = ledBy(player);
    if (!room || room.members.length >= SEATS || rooms.of(rid)) {
      tell(player, room && room.members.length < SEATS ? '他已经跟别人走了。' : '马都有人骑了。');
      player.send(5433, { rid, isSucc: false });
      return;
    }
    // A hired companion is paid for only after the checks above, so a full room costs nothing. An
    // invitation is free and skips `take`.
    const isSucc = !isJx || take(player, parseThings(setting(server, Row.companion)));
    player.send(5433, { rid, isSucc });
    if (!isSucc) tell(player, '元宝不够，他摇了摇头。');
    else if (isJx) rooms.seat(room, rid, true);
    else rooms.invite(room, rid);
  });

  server.on(5434, (player) => {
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
    // The invitation is gone whichever way he answers. The answer says accepted only if `join`
    // really found him a seat.
    rooms.decline(player, teamId);
    player.send(5435, { teamId, isAccept: isAccept && join(player, rooms.byId(teamId)) });
  });

  server.on(5449, (player) => {
    rooms.decline(player);
    player.send(5449, {});
  });

  // ---- on the way ----

  server.on(5436, (player) => {
    const ride = rideOf(player);
    const room = ledBy(player);
    // Comes before the room checks, because `ledBy` gives nothing during a ride and even its
    // captain could not return.
    if (ride) ride.enter(player);
    else if (!room) return;
    else if (
      !isFull({
        ...room,
        members: room.members.map((one) => (one.rid === player.rid ? { ...one, isReady: true } : one)),
      })
    )
      tell(player, '还有人在系鞋带，等一等。');
    else if (rooms.playersIn(room).some((one) => ridesLeft(one) <= 0)) tell(player, '有人今天走不动了。');
    else setOut(room);
  });
  server.on(5438, (player, { eventId }) => {
    const ride = rideOf(player);
    // Only the leader of the ride may choose the fight; the same request from the others is
    // dropped.
    if (ride?.leads(player)) ride.challenge(eventId);
  });
  server.on(5444, (player, { posX, posY }) => rideOf(player)?.move(player, posX, posY));
  server.on(5448, (player, { type }) => rideOf(player)?.closeResult(player, type));

  // The ride stays in `rides` after a logout, which is why the login below can offer the way back.
  server.afterLogout((player) => rideOf(player)?.leave(player));
  server.afterLogin((player) => {
    const ride = rideOf(player);
    if (ride) player.send(5447, { curState: Where.rides, fbId: ride.room.place });
  });

  /** `invite 2`: somebody of the road would like to have the player along. */
  developerCommand(server, 'invite', (player, chapter = '1') => {
    const stranger = travellersOf(server).find(({ rid }) => !rooms.of(rid));
    const room = stranger && rooms.open(stranger.rid, Number(chapter), 0, '');
    if (room) rooms.invite(room, player.rid);
  });
}
