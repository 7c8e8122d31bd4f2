/*
 * Runs two kinds of sword fights: a ladder of single opponents with a daily limit, and rooms in
 * which guests fight one another and then a master. Nothing stores a master's phase; it is worked
 * out from the server's seconds, while rooms are made when a player enters and belong to one
 * round. A fight takes copies of the sides, and what it costs goes back into the guest's life or
 * the room's boss. Losing leads out of the room and starts a pause. A timer lets travellers act in
 * rooms with players and reports changes of phase.
 */
import type { Fields } from '../../src/proto';
import type { MasterBaseInfo, SwordBattleResult, SwordPlayer } from '../../src/proto/gen/types';
import { give, merge, take } from './bag';
import { FIELDS } from './battlefields';
import { perDay } from './days';
import { developerCommand } from './developer';
import { again, DUEL_BLOWS, fight, fightOut, ownSide, type Side } from './fight';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';
import { everybody, type Person, personOfPlayer, tell } from './people';
import { inForm, sideOf } from './sideOf';
import { enemiesWith, usualPower } from './strength';

/**
 * Durations here are in seconds like the server's clock, except TICK, which is in milliseconds for
 * setInterval.
 */
const MINUTE = 60;
/** Each master rests, prepares, lets the others fight, and is there; then it begins anew. */
const PHASES = [6 * MINUTE, 2 * MINUTE, 2 * MINUTE, 5 * MINUTE] as const;
/**
 * 360 + 120 + 120 + 300 = 900 seconds for one round.
 */
const CYCLE = PHASES.reduce((sum, one) => sum + one, 0);
/**
 * An index into PHASES, as are the states that phaseOf returns; a change in the order of PHASES
 * has to be followed here and in announced.
 */
const APPEARED = 3;
const FIGHT = 100;
/**
 * How far the form of a side strays to either side of 1: factors run from 0.8 up to just under
 * 1.2.
 */
const FORM = 0.2;
const VISITORS = 8;
const RETURNS = 60 * MINUTE;
/** Who was beaten rests so long before he may come back. */
const RECOVERS = 3 * MINUTE;
const TICK = 4_000;
/** How likely a visitor does something each time. */
const CHALLENGES = 0.12;
const FIGHTS_MASTER = 0.3;
/** Who has won catches his breath, but not all of it. */
const LEAST_LIFE = 0.75;
/** The master is as strong as so many equals in a row. */
const TOUGH = 2.2;
/**
 * Full life of a master as clients are told it: 2,500 means that a quarter is left.
 */
const WHOLE = 10_000;
/** Rows of table `sword_const`. */
const Row = { alone: 1, alonePrices: 2, masters: 3, mastersPrices: 4 } as const;

/**
 * Somebody in a room, player or traveller. The side stays as it was on entering; only life
 * changes, with one share from 0 to 1 for each fighter, in the same order as side.fighters.
 */
interface Guest {
  readonly person: Person;
  readonly side: Side;
  /** How much of their life the heroes still have. */
  life: readonly number[];
}

const newGuest = (person: Person, side: Side): Guest => ({ person, side, life: side.fighters.map(() => 1) });

interface Room {
  readonly master: number;
  /** The number of its round; the next one is another room. */
  readonly round: number;
  /**
   * By rid, so that nobody stands in a room twice.
   */
  readonly guests: Map<string, Guest>;
  /** The master keeps his wounds. */
  boss?: Side;
  /**
   * The master's life when he was made, against which his wounds are measured; 0 as long as there
   * is no boss.
   */
  bossHp: number;
}

/**
 * Fallen fighters count as 0, so that a negative hp does not eat into the life of the others.
 */
const hpOf = ({ fighters }: Side) => fighters.reduce((sum, { hp }) => sum + Math.max(0, hp), 0);
/** With the wounds of earlier fights in this room. */
function wounded(side: Side, { life }: Guest, prefix: string): Side {
  const ready = again(side, prefix, true);
  // With hpMax 2,000 and a share of 0.75 a fighter starts at 1,500. Without a share he starts
  // whole.
  for (const [index, one] of ready.fighters.entries()) one.hp = Math.round(one.hpMax * (life[index] ?? 1));
  return ready;
}
const hpMaxOf = ({ fighters }: Side) => fighters.reduce((sum, { hpMax }) => sum + hpMax, 0);

const constantOf = (server: GameServer, row: number): string => server.row('sword_const', row)?.args ?? '';
/**
 * Left may exceed the limit through purchases. Returns is the second at which the next try comes
 * back, or 0 when none is on its way. Cooling holds for a master the second from which he may be
 * visited again.
 */
const triesOf = perPlayer(({ server }) => ({
  left: Number(constantOf(server, Row.masters)),
  returns: 0,
  cooling: new Map<number, number>(),
}));
const bought = perDay(() => ({ masters: 0, alone: 0, fought: 0 }));

/** What the list of challenges tells of it. */
export function swordTriesLeft(player: Player): { swordSingle: number; swordMaster: number } {
  const { alone, fought } = bought(player);
  return {
    swordSingle: Number(constantOf(player.server, Row.alone)) + alone - fought,
    swordMaster: triesOf(player).left,
  };
}

/** Masters with a room each, and opponents whom one meets alone. */
export function swordWar(server: GameServer): void {
  const constant = (row: number) => constantOf(server, row);
  const now = () => server.seconds();
  const rooms = new Map<number, Room>();
  /** Developers call a master before his time. */
  const shifts = new Map<number, number>();

  server.atReset(() => {
    rooms.clear();
    shifts.clear();
  });

  const ladder = perPlayer(() => ({ opponent: 1 }));

  const recover = (player: Player) => {
    const tries = triesOf(player);
    // Makes up for the whole time since the last look, as no timer adds tries. If one was due 150
    // minutes ago, three come back and the next is due in 30 minutes, unless the limit is reached
    // earlier, which sets returns to 0 and ends the loop.
    while (tries.returns > 0 && tries.returns <= now()) {
      tries.left++;
      tries.returns = tries.left < Number(constant(Row.masters)) ? tries.returns + RETURNS : 0;
    }
    return tries;
  };

  // ---- masters ----

  const masters = () => server.idsOf('sword_master');
  /** Shifted, so that one can always be entered. */
  const clockOf = (master: number) =>
    now() + (shifts.get(master) ?? 0) + Math.round((masters().indexOf(master) * CYCLE) / masters().length);

  // Finds the phase by taking whole phases off the time passed in the round. A clock of 1,300 is
  // round 1 with 400 passed; less the first 360 that is state 1 with 40 passed, so it ends in 80
  // seconds and the master appears in 200.
  const phaseOf = (master: number): { state: number; end: number; appears: number; round: number } => {
    const clock = clockOf(master);
    let passed = clock % CYCLE;
    let state = 0;
    while (passed >= PHASES[state]!) passed -= PHASES[state++]!;
    // Seconds until a later phase begins: what is left of this one and the whole ones between. For
    // the phase that is running it gives 0.
    const until = (phase: number) =>
      PHASES.slice(state, phase).reduce((sum, one) => sum + one, 0) - (phase > state ? passed : 0);
    const end = now() + PHASES[state]! - passed;
    return { state, end, appears: now() + until(APPEARED), round: Math.floor(clock / CYCLE) };
  };

  const infoOf = (player: Player, master: number): Fields<MasterBaseInfo> => {
    const { state, end } = phaseOf(master);
    const canEnterTime = triesOf(player).cooling.get(master) ?? 0;
    return { masterId: master, state, stateEndTime: end, canEnterTime, cross: master >= 60 };
  };

  const roomOf = (player: Player): Room | undefined => [...rooms.values()].find(({ guests }) => guests.has(player.rid));
  const announced = () => masters().filter((master) => [1, 2].includes(phaseOf(master).state));

  const iconsFor = (player: Player) => ({
    icons: announced()
      .filter((master) => master <= player.level)
      .map((master) => ({ masterId: master, closeTime: phaseOf(master).appears })),
    fightingId: roomOf(player)?.master ?? 0,
  });

  const sendState = (player: Player): void => {
    // Recovering comes first, so that the numbers sent include tries that have come back
    // meanwhile.
    const { left, returns } = recover(player);
    const { masters: masterBuyCount, alone: singleBuyCount, fought: singleCount } = bought(player);
    player.send(5601, {
      singleCount,
      singleBuyCount,
      masterCurrentCount: left,
      masterBuyCount,
      nextRecoverTime: returns,
      masterList: masters().map((master) => infoOf(player, master)),
      singleBossId: ladder(player).opponent,
    });
  };
  server.on(5601, sendState);
  server.on(5612, () => undefined);
  // Who was in a room is brought back.
  server.afterLogin((player) => player.send(1032, { swordIconData: iconsFor(player) }));

  server.on(5602, (player, { bossType, times }) => {
    const isMaster = bossType !== 0;
    const counts = bought(player);
    const done = isMaster ? counts.masters : counts.alone;
    // The price list has one entry for each purchase of the day, and buying goes on where the day
    // stopped: after 2 purchases, 2 more cost the third and fourth entries.
    const prices = constant(isMaster ? Row.mastersPrices : Row.alonePrices)
      .split(',')
      .slice(done, done + times);
    // A slice shorter than asked for means that the list has run out. Paying stands last, so a
    // refused purchase takes nothing.
    if (times < 1 || prices.length < times || !take(player, merge(prices.flatMap((price) => parseThings(price))))) {
      tell(player, '买不了这么多，剑也要歇歇。');
      return;
    }
    const tries = recover(player);
    if (isMaster) {
      counts.masters += times;
      tries.left += times;
      // With the limit reached or passed no further try needs to come back, so the waiting stops.
      if (tries.left >= Number(constant(Row.masters))) tries.returns = 0;
    } else counts.alone += times;
    const buyCount = isMaster ? counts.masters : counts.alone;
    player.send(5602, { bossType, buyCount, masterCurrentCount: tries.left, nextRecoverTime: tries.returns });
  });

  // ---- alone ----

  const form = () => 1 - FORM + 2 * FORM * server.random();
  const rules = { warType: FIGHT, stage: 0, rewards: [], force: DUEL_BLOWS };

  server.on(5603, (player) => {
    const counts = bought(player);
    if (counts.fought >= Number(constant(Row.alone)) + counts.alone) {
      tell(player, '今天打够了，明天他还在这儿。');
      return;
    }
    // Counted before the fight, so a defeat uses up a try as well.
    counts.fought++;
    const state = ladder(player);
    const own = ownSide(player);
    // Only line-ups with at least three places filled; zeros and empty entries do not count.
    const lineUps = server
      .idsOf('battleout')
      .filter((id) => (server.row('battleout', id)?.zdz ?? '').split(',').filter(Number).length > 2);
    // Opponent 1 has 0.57 of the player's own power, and 23 is the first above it with 1.01. The
    // form of the day then shifts this by up to a fifth.
    const power = Math.round(Number(personOfPlayer(player).power) * (0.55 + state.opponent * 0.02));
    // Line-ups repeat from the beginning when the ladder is longer than their list.
    const enemies = inForm(enemiesWith(server, lineUps[state.opponent % lineUps.length]!, own, power), form());
    const { record, won } = fight(player, own, enemies, {
      ...rules,
      map: FIELDS.bamboo,
      rewards: parseThings(server.row('sword_single', state.opponent)?.show ?? ''),
    });
    if (won) {
      give(player, parseThings(server.row('sword_single', state.opponent)?.show ?? ''), null);
      // A victory moves one step up. At the last row the ladder stops, and that opponent stays.
      state.opponent = Math.min(server.idsOf('sword_single').length, state.opponent + 1);
    }
    player.send(1801, record);
    player.send(5603, { singleCount: counts.fought, newBossId: state.opponent });
  });

  // ---- a master's room ----

  const playersIn = ({ guests }: Room): Player[] =>
    [...guests.values()].flatMap(({ person }) => (person.player ? [person.player] : []));

  const shown = ({ person, side, life }: Guest): Fields<SwordPlayer> => ({
    rid: person.rid,
    modeId: person.model,
    name: person.name,
    quality: person.quality,
    curHp: String(Math.round(side.fighters.reduce((sum, { hpMax }, index) => sum + hpMax * (life[index] ?? 1), 0))),
    maxHp: String(Math.round(hpMaxOf(side))),
  });

  // Gives the room of the current round, or makes it. A room from an earlier round is replaced
  // along with its guests and its wounded master. Whoever opens it lends his side as the measure
  // for the travellers.
  const open = (player: Player, master: number): Room => {
    const { round } = phaseOf(master);
    const known = rooms.get(master);
    if (known?.round === round) return known;
    const measure = ownSide(player);
    // Travellers who meet the level asked by this master, weakest first, so the eight chosen are
    // those closest to it.
    const near = everybody(server)
      .filter((person) => !person.player && person.level >= master)
      .sort((a, b) => a.level - b.level);
    const guests = near
      .slice(0, VISITORS)
      .map((person) => [person.rid, newGuest(person, sideOf(server, person, measure))] as const);
    const made: Room = { master, round, guests: new Map(guests), bossHp: 0 };
    rooms.set(master, made);
    return made;
  };

  const bossOf = (room: Room, measure: Side): Side => {
    const power = Math.round(usualPower(room.master) * TOUGH);
    const npc = Number(server.row('sword_master', room.master)?.npc);
    // Made at the first strike and then kept, so later strikers meet the same master whatever
    // their own side is like. His power depends on the room's master alone.
    if (!room.boss) {
      room.boss = enemiesWith(server, npc, measure, power);
      room.bossHp = hpOf(room.boss);
    }
    return room.boss;
  };

  server.on(5604, (player, { masterId }) => {
    const phase = phaseOf(masterId);
    // Whoever is still in the room of this round comes back without paying a try or being
    // announced again.
    const isInside = rooms.get(masterId)?.round === phase.round && rooms.get(masterId)?.guests.has(player.rid);
    const tries = recover(player);
    const cooling = (tries.cooling.get(masterId) ?? 0) > now();
    // The door is shut in the first phase, to roles below the master's level, and during the pause
    // after a visit.
    if (!masters().includes(masterId) || masterId > player.level || phase.state === 0 || cooling) {
      tell(player, '门关着，里面有人在磨剑。');
      return;
    }
    if (!isInside && tries.left <= 0) {
      tell(player, '今天进不去了，鞋都磨薄了。');
      return;
    }
    const room = open(player, masterId);
    if (!isInside) {
      // Looked at before the try is taken: the wait starts when the count leaves the limit, while
      // a wait already running keeps its time.
      if (tries.left >= Number(constant(Row.masters))) tries.returns = now() + RETURNS;
      tries.left--;
      const own = newGuest(personOfPlayer(player), again(ownSide(player), 'g', true));
      // Comes before the list of guests is sent, so the player finds himself in it.
      room.guests.set(player.rid, own);
      for (const other of playersIn(room)) {
        if (other !== player) other.send(5605, { masterId, addOrUpdate: shown(own), removeRid: '' });
      }
    }
    // Before the first strike there is no boss and bossHp is 0, so full life is sent instead of a
    // division.
    player.send(5604, {
      masterId,
      playerList: [...room.guests.values()].map(shown),
      bossAppearTime: phase.state === APPEARED ? now() : phase.appears,
      hpRate: room.boss ? Math.round((hpOf(room.boss) / room.bossHp) * WHOLE) : WHOLE,
      masterCurrentCount: tries.left,
      nextRecoverTime: tries.returns,
    });
    player.send(5614, iconsFor(player));
  });

  const rewardOf = (master: number) => server.row('sword_master', master)?.show ?? '';

  /** Out of the room, with a pause before the next visit. */
  const remove = (room: Room, rid: string): void => {
    const guest = room.guests.get(rid);
    if (!guest) return;
    // Sent before the guest is deleted, so that the one who leaves is told too.
    for (const player of playersIn(room)) player.send(5605, { masterId: room.master, removeRid: rid });
    room.guests.delete(rid);
    const { player } = guest.person;
    if (!player) return;
    // Travellers have stopped above and get no pause. It is set before infoOf reads it for the
    // message below.
    triesOf(player).cooling.set(room.master, now() + RECOVERS);
    player.send(5613, { update: infoOf(player, room.master) });
    player.send(5614, iconsFor(player));
  };

  const resultsOf = ({ fighters }: Side): Fields<SwordBattleResult>[] =>
    fighters.map(({ unit, hp, hpMax }) => ({
      xiakeId: unit.sid,
      lv: unit.lv,
      curHp: String(Math.max(0, Math.round(hp))),
      maxHp: String(Math.round(hpMax)),
    }));

  // Losers get the master's reward too. Without by it was the master who won, which the message
  // tells as type 1.
  const defeat = (room: Room, loser: Guest, by?: Person): void => {
    const { player } = loser.person;
    if (player) {
      const reward = rewardOf(room.master);
      give(player, parseThings(reward), null);
      const { head = 0, name = '', quality = 0 } = by ?? {};
      player.send(5616, { headId: head, name, quality, reward, type: by ? 0 : 1, masterId: room.master });
    }
    remove(room, loser.person.rid);
  };

  /** Everybody sees what the fight has cost the winner. */
  const breathe = (room: Room, winner: Guest, { fighters }: Side): void => {
    // A fighter left with 30 of 100 goes on with 0.75, one with 90 keeps 0.9, and even a fallen
    // one stands up again with 0.75.
    winner.life = fighters.map(({ hp, hpMax }) => Math.max(LEAST_LIFE, hp / hpMax));
    for (const player of playersIn(room)) {
      player.send(5605, { masterId: room.master, addOrUpdate: shown(winner), removeRid: '' });
    }
  };

  // Fights with both sides at what life they have left and a fresh form. Afterwards the hp in left
  // and right serve the report and the winner's remaining life, so both have to be the very
  // objects that fought.
  const duel = (room: Room, attacker: Guest, defender: Guest): void => {
    const left = wounded(inForm(attacker.side, form()), attacker, 'a');
    const right = wounded(inForm(defender.side, form()), defender, 'd');
    const viewer = attacker.person.player;
    let hasWon: boolean;
    // Only an attacking player gets the record to watch. A player whom a traveller attacks
    // receives just the report.
    if (viewer) {
      const { record, won } = fight(viewer, left, right, {
        ...rules,
        map: FIELDS.bamboo,
      });
      viewer.send(1801, record);
      hasWon = won;
    } else hasWon = fightOut(server, left, right, DUEL_BLOWS).won;
    const [atk, def] = [attacker.person, defender.person];
    const report = {
      ...{ atkWin: hasWon, atkRid: atk.rid, atkName: atk.name, atkQuality: atk.quality, atkResults: resultsOf(left) },
      ...{ defRid: def.rid, defName: def.name, defQuality: def.quality, defResults: resultsOf(right) },
    };
    for (const { player } of [atk, def]) player?.send(5608, report);
    // The loser goes before breathe, so the winner's new life is sent to those who remain.
    if (hasWon) defeat(room, defender, atk);
    else defeat(room, attacker, def);
    breathe(room, ...(hasWon ? ([attacker, left] as const) : ([defender, right] as const)));
  };

  server.on(5607, (player, { masterId, rid }) => {
    const room = rooms.get(masterId);
    const [own, other] = [room?.guests.get(player.rid), room?.guests.get(rid)];
    // Both must be guests of this same room, and nobody fights himself.
    if (room && own && other && own !== other) duel(room, own, other);
  });

  const close = (room: Room, winner?: Person): void => {
    // Done before the loop, because iconsFor looks through the rooms and would still name this one
    // as the place where the player fights.
    rooms.delete(room.master);
    const reward = rewardOf(room.master);
    for (const player of playersIn(room)) {
      give(player, parseThings(reward), null);
      const { rid = '', head = 0, name = '', quality = 0 } = winner ?? {};
      player.send(5610, { masterId: room.master, type: winner ? 0 : 1, rid, headId: head, name, quality, reward });
      triesOf(player).cooling.set(room.master, now() + RECOVERS);
      player.send(5614, iconsFor(player));
    }
  };

  const strike = (room: Room, guest: Guest): void => {
    const viewer = guest.person.player;
    const own = wounded(guest.side, guest, 'a');
    // The room's master goes in as he was left. Other guests get their sides restored and then
    // wounded, but he is passed on with false.
    const boss = again(bossOf(room, guest.side), '', false);
    let hasWon: boolean;
    if (viewer) {
      const rewards = parseThings(rewardOf(room.master));
      const { record, won } = fight(viewer, own, boss, { ...rules, rewards, map: FIELDS.bamboo });
      viewer.send(1801, record);
      hasWon = won;
    } else hasWon = fightOut(server, own, boss, DUEL_BLOWS).won;
    // Stored for the next striker, while bossHp keeps the first value: 10,000 left of 40,000 gives
    // a rate of 2,500.
    room.boss = boss;
    const hpRate = Math.round((hpOf(boss) / room.bossHp) * WHOLE);
    for (const player of playersIn(room)) player.send(5606, { masterId: room.master, hpRate });
    // One victory ends the room for everybody in it; a defeat sends out only this guest.
    if (hasWon) close(room, guest.person);
    else defeat(room, guest);
  };

  server.on(5609, (player, { masterId }) => {
    const room = rooms.get(masterId);
    const guest = room?.guests.get(player.rid);
    if (!room || !guest) return;
    // The room may be entered two phases earlier, but the master can be struck only while he is
    // there.
    if (phaseOf(masterId).state !== APPEARED) {
      tell(player, '他还没出来，在洗脸。');
      return;
    }
    player.send(5609, {});
    strike(room, guest);
  });

  server.on(5611, (player, { masterId }) => {
    const room = rooms.get(masterId);
    if (room) remove(room, player.rid);
  });

  // ---- what others do ----

  const pick = (from: readonly Guest[]) => from[Math.floor(server.random() * from.length)];
  const live = (room: Room): void => {
    const { state, round } = phaseOf(room.master);
    // The round is over or the master rests, so the room closes without a winner and its players
    // are still rewarded.
    if (round !== room.round || state === 0) {
      close(room);
      return;
    }
    const visitors = [...room.guests.values()].filter(({ person }) => !person.player);
    const one = pick(visitors);
    // At 0.12 for each tick of 4 seconds, something happens in a room about every 33 seconds on
    // average.
    if (!one || server.random() >= CHALLENGES) return;
    // Players are among the possible opponents, so a traveller may challenge them unasked.
    const other = pick([...room.guests.values()].filter((guest) => guest !== one));
    // The last visitors leave the master to the players.
    if (state === APPEARED && server.random() < FIGHTS_MASTER && visitors.length > 2) strike(room, one);
    else if (other) duel(room, one, other);
  };

  let lastAnnounced = '';
  const tick = (): void => {
    if (server.online.length === 0) return;
    // Walks a copy, since live may close rooms. A room without players stands still until open
    // replaces it.
    for (const room of [...rooms.values()]) if (playersIn(room).length > 0) live(room);
    const states = masters()
      .map((master) => phaseOf(master).state)
      .join('');
    // One digit for each master's state; while the string stays the same nobody is sent anything.
    if (states === lastAnnounced) return;
    lastAnnounced = states;
    for (const player of server.online) {
      for (const master of masters()) player.send(5613, { update: infoOf(player, master) });
      player.send(5614, iconsFor(player));
    }
  };
  // Unref keeps this timer from holding the process open by itself.
  setInterval(tick, TICK).unref();

  /** `master 60`: he comes out now; `master 60 prepare`: he begins to prepare. */
  developerCommand(server, 'master', (player, id = '60', phase = '') => {
    const master = Number(id);
    const wanted = phase === 'prepare' ? PHASES[0] : CYCLE - PHASES[APPEARED];
    // Moves the clock forward only. He appears at 600 of 900, so from 700 the shift grows by 800.
    shifts.set(master, (shifts.get(master) ?? 0) + ((wanted - (clockOf(master) % CYCLE) + CYCLE) % CYCLE));
    triesOf(player).cooling.delete(master);
    player.send(5613, { update: infoOf(player, master) });
    player.send(5614, iconsFor(player));
  });
}
