/*
 * Answers the tomb's messages from three stores of state: the counts of each player, the rooms in
 * `Rooms` and the runs in `TombRuns`. `tomb` creates the stores, then hands them to the groups of
 * handlers below. A player opens or joins a room, its captain arranges it and invites guests, and
 * message 4640 turns it into a run. Callbacks given to `Rooms` carry news of a room to its
 * players. `man` and `teamOf` shape people and rooms for the client.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { Fields } from '../../../../../src/proto';
import type { TombManInfo } from '../../../../../src/proto/gen/types';
import { nextWeek } from '../../../core/days';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { isWritten } from '../../../core/words';
import { countsAmongChallenges } from '../../../kits/challenges';
import { leavesWithEach } from '../../../kits/left';
import { give, take } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { titleOf } from '../../../state/offerDots';
import { callOut } from '../../../state/people/cries';
import { guildOf } from '../../../state/people/guilds';
import { type Person, personOf, personOfPlayer } from '../../../state/people/people';
import { lineUpOf } from '../company';
import { type Room, Rooms, SEATS, type Tab } from '../Rooms';
import { bestOf, countsOf, Row, setting, spoils, tombsLeft, weekOf } from './counts';
import { LEAST, TombRuns } from './TombRuns';

/**
 * The `type` of message 4626 is an index into this list, so the order is part of what the client
 * sends: 0 is 'road', 2 is 'guild'. A number outside it finds no tab, and the request is dropped.
 */
const TABS: readonly Tab[] = ['road', 'friends', 'guild', 'sworn'];
/** All rooms stand before the same door. */
const PLACE = 0;
/** Welcomes everybody who opens a room. */
const DOORMAN = { name: '泥门房', quality: 2 };

/** The tomb in which friends hold out against waves. Its war goes on while somebody is away. */
export function tomb(server: GameServer): void {
  // Passed as a function, so the number is worked out when it is asked for and not once at the
  // start.
  countsAmongChallenges(server, (player) => ({ tomb: tombsLeft(player) }));
  // The callbacks name `runs`, which is declared only further down. That works as long as none of
  // them is called before `runs` has its value.
  const rooms: Rooms = new Rooms(server, SysId.GUMU_TANSUO, {
    listed: (player) => sendState(player, rooms, runs),
    changed: (room) => {
      for (const player of rooms.playersIn(room)) player.send(4632, { myTeam: teamOf(server, rooms, room) });
      runs.setOutWithStrangers(room);
    },
    // Here `targetId` is the player's own rid: he is the one put out. In `insideRooms` the captain
    // gets the same message with the rid of the one he removed.
    leftOut: (player, why) => {
      if (why === 'dissolved') player.send(4635, {});
      else if (why === 'kicked') player.send(4634, { targetId: player.rid });
    },
    invited: (player) => player.send(4629, { beInviteList: invitationsOf(player, rooms) }),
  });
  const runs = new TombRuns(server, rooms);
  server.atReset(() => runs.clear());
  server.on(4621, (player) => rooms.show(player, PLACE));
  server.on(4638, (player) => rooms.lookAway(player));
  weeklyRewards(server);
  doors(server, rooms);
  insideRooms(server, rooms);
  guests(server, rooms);
  war(server, rooms, runs);

  /** `tomb 14`: the player has come so far this week. */
  developerCommand(server, 'tomb', (player, wave) => {
    // Both records are set outright, so a smaller number lowers them as well.
    weekOf(player).best = bestOf(player).max = Number(wave);
    sendState(player, rooms, runs);
  });
}

// ---- what players see ----

/** The powers that a room may ask for. */
const limitsOf = (server: GameServer) => setting(server, Row.limits).split(',').map(Number);

/**
 * Describes one person, beside a room if one is given. Without it he is no captain, not invited,
 * and has `scoreIndex` -1 and team '0'. People with no player behind them have no counts, so they
 * show a fixed 12 and 1.
 */
function man(server: GameServer, rooms: Rooms, person: Person, room?: Room): Fields<TombManInfo> {
  const { ids, levels } = lineUpOf(server, person);
  return {
    rid: person.rid,
    name: person.name,
    quality: person.quality,
    head: person.head,
    headBox: person.frame,
    score: person.power,
    lv: person.level,
    sid: 1,
    gidList: ids,
    gidLvList: levels,
    max: person.player ? bestOf(person.player).max : 12,
    use: person.player ? countsOf(person.player).used : 1,
    captain: room !== undefined && rooms.captainOf(room) === person.rid,
    scoreIndex: room ? limitsOf(server).indexOf(room.limit) : -1,
    isInvite: room ? rooms.isInvited(room, person.rid) : false,
    teamId: room?.id ?? '0',
    time: person.awaySince,
  };
}

/**
 * The client knows a limit by its position in the table row, so its value is searched there; -1
 * comes out if it isn't listed. A line keeps its words as `text`, while the client reads `msg`.
 */
const teamOf = (server: GameServer, rooms: Rooms, room: Room) => ({
  teamId: room.id,
  manList: rooms.peopleIn(room).map((person) => man(server, rooms, person, room)),
  teamPos: placesIn(room),
  chatList: room.lines.map(({ text, ...line }) => ({ ...line, msg: text })),
  scoreIndex: limitsOf(server).indexOf(room.limit),
});

/**
 * A position is just the place in `members`, counted from 1. Changing that array's order is all it
 * takes to move people.
 */
const placesIn = ({ members }: Room) => members.map(({ rid }, index) => ({ rid, pos: index + 1 }));

/**
 * An invitation is shown as the captain of the room that sent it. If he can't be found, the room
 * is left out.
 */
function invitationsOf(player: Player, rooms: Rooms): Fields<TombManInfo>[] {
  const { server } = player;
  return rooms.invitationsOf(player).flatMap((room) => {
    const captain = personOf(server, room.captain);
    return captain ? [man(server, rooms, captain, room)] : [];
  });
}

function sendState(player: Player, rooms: Rooms, runs: TombRuns): void {
  const { server } = player;
  const room = rooms.of(player.rid);
  const run = runs.of(player);
  const { best, claimed } = weekOf(player);
  // These rooms are seen by people outside them, so they learn from `isKey` that there is a key,
  // but not which.
  const actTeam = rooms.at(PLACE).map((one) => {
    const people = rooms.peopleIn(one);
    const captain = people.find(({ rid }) => rid === one.captain);
    return {
      teamId: one.id,
      name: captain?.name ?? '',
      quality: captain?.quality ?? 1,
      score: String(rooms.powerOf(one)),
      headList: people.map(({ head }) => head),
      headBoxList: people.map(({ frame }) => frame),
      lvList: people.map(({ level }) => level),
      scoreIndex: limitsOf(server).indexOf(one.limit),
      isKey: one.key !== '',
    };
  });
  player.send(4621, {
    use: countsOf(player).used,
    max: bestOf(player).max,
    weekMax: best,
    rew: claimed,
    myTeam: room && teamOf(server, rooms, room),
    actTeam,
    inFight: run !== undefined,
    skip: run?.skip,
  });
}

// ---- rewards of the week ----

function claimGoals(player: Player): Thing[] {
  const { server } = player;
  const { best, claimed } = weekOf(player);
  // The id of a goal is the wave it asks for. With ids 5, 10 and 15, a best of 14 and 5 already
  // claimed, only 10 is ready.
  const ready = server.idsOf('tomb_goal').filter((goal) => goal <= best && !claimed.includes(goal));
  // Marked before anything is handed over, so a second call returns nothing. Whoever calls this
  // must therefore deliver the things.
  claimed.push(...ready);
  return ready.flatMap((goal) => parseThings(server.row('tomb_goal', goal)?.jl ?? ''));
}

function weeklyRewards(server: GameServer): void {
  server.on(4623, (player) => {
    const things = claimGoals(player);
    if (things.length === 0) return;
    give(player, things);
    player.send(4623, { rew: weekOf(player).claimed });
  });
  // The same function serves here and for message 4623. Both go by one `claimed` list, so a goal
  // fetched by hand isn't paid again.
  leavesWithEach(server, nextWeek, titleOf(server, SysId.GUMU_TANSUO), claimGoals);

  server.on(4637, (player) => {
    const { best } = weekOf(player);
    // A sweep repeats this week's best wave without a fight. At 0 there is nothing to repeat, and
    // `spoils` would be empty.
    if (best === 0 || tombsLeft(player) <= 0) return;
    // Payment comes before the count, so a player who can't pay keeps his entry.
    if (!take(player, parseThings(setting(server, Row.sweep)))) {
      tell(player, '没有灯笼，墓里太黑。');
      return;
    }
    countsOf(player).used++;
    // For a best of 12 this gives 12 * 1500 = 18000 of the first thing, 12 / 5 rounded down = 2 of
    // the second, and one 3001605.
    give(player, parseThings(spoils(best)));
    player.send(4637, { use: countsOf(player).used });
  });
}

// ---- rooms ----

/** Ways into a room. Nothing happens without a reason that the player hears. */
function doors(server: GameServer, rooms: Rooms): void {
  // Serves opening and joining alike. Somebody already in a room hears that reason first, even if
  // he has no entries left.
  const mayEnter = (player: Player): boolean => {
    if (tombsLeft(player) > 0 && !rooms.of(player.rid)) return true;
    tell(player, rooms.of(player.rid) ? '你已经站在一队人里了。' : '今天进不去了，守墓的也要睡。');
    return false;
  };

  server.on(4624, (player, { scoreIndex, isKey, key }) => {
    // A key has exactly four digits, such as 0420. An empty one would be taken for an open room,
    // as '' means no key.
    if (!mayEnter(player) || (isKey && !/^\d{4}$/.test(key))) return;
    // An index outside the table row gives limit 0.
    const room = rooms.open(player.rid, PLACE, limitsOf(server)[scoreIndex] ?? 0, isKey ? key : '');
    // Said before the answer, because `teamOf` puts the room's lines into `chatList`.
    rooms.say(room, DOORMAN, '帖子呢？没帖子，磕个头也行。');
    player.send(4624, { myTeam: teamOf(server, rooms, room) });
  });

  // Both ways of joining end here and differ in the number of the answer. The room's own refusal
  // is asked first, then the key; an invitation stands in for the key only.
  const join = (player: Player, room: Room | undefined, key: string, answer: 4631 | 4632): void => {
    if (!mayEnter(player)) return;
    const isInvited = room !== undefined && rooms.isInvited(room, player.rid);
    const refusal = rooms.refusal(room, personOfPlayer(player));
    const reasons = { gone: '人已经走了。', full: '坐满了。', weak: '里头的人摇头：再练练。' };
    if (refusal) tell(player, reasons[refusal]);
    else if (room && room.key !== '' && room.key !== key && !isInvited) tell(player, '暗号不对，门没有开。');
    else if (room) {
      rooms.seat(room, player.rid);
      player.send(answer, { myTeam: teamOf(server, rooms, room) });
    }
  };
  server.on(4631, (player, { teamId, key }) => join(player, rooms.byId(teamId), key, 4631));
  server.on(4632, (player) => {
    const me = personOfPlayer(player);
    const open = rooms.at(PLACE).filter((room) => room.key === '' && !rooms.refusal(room, me));
    // The fullest room comes first: of rooms with 1, 3 and 2 members he gets the one with 3. If
    // none is open, `join` receives undefined.
    join(player, [...open].sort((a, b) => b.members.length - a.members.length)[0], '', 4632);
  });
}

/**
 * Gives the room only to its captain, and only while it isn't busy. Handlers that start with this
 * need no further check of rank, and do nothing once the room is busy.
 */
function ledBy(player: Player, rooms: Rooms): Room | undefined {
  const room = rooms.of(player.rid);
  return room && !room.isBusy && rooms.captainOf(room) === player.rid ? room : undefined;
}

function insideRooms(server: GameServer, rooms: Rooms): void {
  server.on(4634, (player, { targetId }) => {
    const room = ledBy(player, rooms);
    if (!room || targetId === player.rid) return;
    // Without this comparison a captain could put somebody out of another room. The answer below
    // is sent in either case.
    if (rooms.of(targetId) === room) rooms.leave(targetId, 'kicked');
    player.send(4634, { targetId });
  });
  server.on(4635, (player) => {
    const room = ledBy(player, rooms);
    if (room) rooms.dissolve(room);
  });
  server.on(4636, (player, { beforePos, targetPos }) => {
    const room = ledBy(player, rooms);
    // Positions count from 1. Zero or a number past the end finds nobody, and then nothing moves.
    // Swapping 1 and 3 turns a, b, c into c, b, a.
    const [one, other] = [room?.members[beforePos - 1], room?.members[targetPos - 1]];
    if (!room || !one || !other) return;
    room.members[beforePos - 1] = other;
    room.members[targetPos - 1] = one;
    // The swap writes into `members` directly and not through a method of `Rooms`, so the players
    // are told here.
    for (const member of rooms.playersIn(room)) member.send(4636, { teamPos: placesIn(room) });
  });
  server.on(4639, (player) => rooms.leave(player.rid, 'left'));

  server.on(4642, (player, { msg }) => {
    const room = rooms.of(player.rid);
    if (!room || !isWritten(player, msg)) return;
    const { name, quality } = personOfPlayer(player);
    rooms.say(room, { name, quality }, msg);
    // Those in the room get just the new line.
    for (const other of rooms.playersIn(room)) other.send(4642, { add: { name, quality, msg } });
  });
}

function guests(server: GameServer, rooms: Rooms): void {
  server.on(4625, (player, { type }) => {
    const room = ledBy(player, rooms);
    const guild = type === 2 ? guildOf(server, player.rid) : undefined;
    if (!room || (type === 2 && !guild)) return;
    // The link carries the room's id and whether it has a key: room 7 with a key becomes
    // `gumu_7|1`.
    const target = `gumu_${room.id}|${room.key ? 1 : 0}`;
    const link = `<font style='color:#118843;' href='event:${target}'>同去</font>`;
    // The text is markup, so the name is escaped; a `<` in it would otherwise be read as a tag.
    callOut(server, `${escapeHtml(player.name)}在墓口点灯，还差${SEATS - room.members.length}个人。${link}`, guild);
  });

  server.on(4626, (player, { type }) => {
    const room = ledBy(player, rooms);
    const tab = TABS[type];
    if (!room || !tab) return;
    // `man` gets no room here and would call everybody uninvited. The real `isInvite` has to
    // follow the spread to replace that.
    const peopleList = rooms
      .guests(player, tab)
      .map((person) => ({ ...man(server, rooms, person), isInvite: rooms.isInvited(room, person.rid) }));
    player.send(4626, { type, peopleList });
  });
  server.on(4628, (player, { targetId }) => {
    const room = ledBy(player, rooms);
    if (!room) return;
    if (room.members.length >= SEATS) {
      tell(player, '坐满了。');
      return;
    }
    rooms.invite(room, targetId);
    player.send(4628, { targetId });
  });
  server.on(4629, (player) => player.send(4629, { beInviteList: invitationsOf(player, rooms) }));
  server.on(4630, (player, { teamId }) => {
    // Team '0' is what `man` writes for no room, so it is passed on as undefined: no particular
    // room.
    rooms.decline(player, Number(teamId) === 0 ? undefined : teamId);
    player.send(4630, { teamId });
  });
}

// ---- the war ----

function war(server: GameServer, rooms: Rooms, runs: TombRuns): void {
  server.on(4640, (player) => {
    const run = runs.of(player);
    const room = ledBy(player, rooms);
    // Asked before the room, since `ledBy` gives nothing for a busy room or to a plain member, and
    // both may come back to watch.
    if (run) run.watch(player);
    else if (!room || room.members.length < LEAST) return;
    else if (rooms.playersIn(room).some((one) => tombsLeft(one) <= 0)) tell(player, '有人今天不能再进了。');
    else runs.setOut(room);
  });

  server.on(4644, (player) => {
    // He only stops looking. The run itself isn't touched.
    runs.of(player)?.watchers.delete(player);
    player.send(4644, { state: 1 });
  });

  server.afterLogin((player) => {
    // A run may have gone on while he was away. He is told how far it is, but counts as a watcher
    // again only after message 4640.
    const run = runs.of(player);
    run?.watchers.delete(player);
    if (run) player.send(4641, { bo: run.wavesOn, ready: 0 });
  });
}
