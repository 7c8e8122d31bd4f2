import type { PowerMember } from '../../../../src/proto/gen/types';
import { DAY, tomorrow } from '../../core/days';
import { atEachEnd } from '../../core/ends';
import type { GameServer } from '../../core/GameServer';
import { keptWith, type Player, perPlayer } from '../../core/Player';
import { activityOf, type Guild, guildOf, guildsOf, leaderOf, memberOf } from '../../state/people/guilds';
import { everybody, type Person, personOf } from '../../state/people/people';
import { travellersOf } from '../../state/people/travellers';
import { dayOfPowers, perPowersSeason, perSeason, seasonOf } from '../../state/season';
import { citiesOfPower, Land } from './lands';

const SEASON = 2;
const POWERS = 3;
/** So many people of the road stand with each power. */
const PEOPLE = 30;
/** What the people of the road do for their power in a day. */
const A_DAY = 800;
const LEADER = 1;
/** Whoever hasn't chosen a power after a day is given one. */
const CHOICE = DAY;
const MINUTE = 60_000;
const FOUND_GUILD = 2554;
/** Per cent by which the guards of all powers grow with each level of one beyond the usual one. */
const A_LEVEL = 2;
const USUAL_LEVEL = 3;
/** Offices that are held from the start, besides the leader's. */
const FIRST_OFFICERS = [2, 3];

export interface Power {
  readonly id: number;
  readonly name: string;
  /** The guild that has taken it over and lent it its name. */
  founder: Guild | undefined;
  level: number;
  experience: number;
  /** Role ids by the place of the office in its set; 1 is the leader. Ask `officersOf`. */
  readonly officers: Map<number, string>;
}

const choices = perSeason(({ server }) => ({ power: 0, until: server.seconds() + CHOICE }));
const UNTOLD = -1;
/** The power that a player's client knows of. */
const told = perPlayer(() => ({ power: UNTOLD }));

/** Guilds stand with the powers in turn. One that a player has founded goes with him, and waits until he has chosen. */
const standing = keptWith(
  (guild: Guild) => guild,
  ({ id }) => ({ power: (Number(id) % POWERS) + 1 }),
);

/** 0 for none. */
export function powerOfGuild(server: GameServer, guild: Guild | undefined): number {
  return guild && guildsOf(server).includes(guild) ? standing(guild).power : 0;
}

/** Each season has powers of its own, which begin with nothing. */
export const powersOf = perPowersSeason((server): readonly Power[] =>
  Array.from({ length: POWERS }, (_, index) => newPower(server, index + 1)),
);

function newPower(server: GameServer, id: number): Power {
  const guild = guildsOf(server).find((one) => powerOfGuild(server, one) === id);
  const leader = (guild && leaderOf(guild)?.rid) ?? '';
  const others = (guild?.members ?? []).filter(({ rid }) => !playerBy(server, rid) && rid !== leader);
  const officers = new Map([[LEADER, leader]]);
  for (const [index, place] of FIRST_OFFICERS.entries()) officers.set(place, others[index]?.rid ?? '');
  const power: Power = {
    id,
    founder: undefined,
    level: 1,
    experience: 0,
    officers,
    get name() {
      return this.founder?.name ?? server.row('s2shili', id)?.name ?? '';
    },
  };
  raise(server, power, (dayOfPowers(server) - 1) * A_DAY);
  return power;
}

/** Answers whether the power has reached another level. */
function raise(server: GameServer, power: Power, experience: number): boolean {
  const before = power.level;
  power.experience += experience;
  const needed = () => server.number('s2shilidj', power.level, 'jingy');
  while (server.row('s2shilidj', power.level + 1) && power.experience >= needed()) {
    power.experience -= needed();
    power.level++;
  }
  return power.level > before;
}

const playerBy = (server: GameServer, rid: string) => [...server.players.values()].find((one) => one.rid === rid);

/** The power of a player in the season of powers. Who has no guild has chosen it himself. */
export function powerOf(player: Player): Power | undefined {
  if (seasonOf(player) !== SEASON) return undefined;
  const id = powerOfGuild(player.server, guildOf(player.server, player.rid)) || choices(player).power;
  return powersOf(player.server).find((power) => power.id === id);
}

/** The power that anybody stands with; 0 for none. Travellers without a guild stand with the powers in turn. */
function powerIdOf(server: GameServer, rid: string): number {
  const player = playerBy(server, rid);
  if (player) return powerOf(player)?.id ?? 0;
  const place = travellersOf(server).findIndex((one) => one.rid === rid);
  return powerOfGuild(server, guildOf(server, rid)) || (place < 0 ? 0 : (place % POWERS) + 1);
}

export function playersOf(server: GameServer, power: Power): Player[] {
  return [...server.players.values()].filter((player) => powerOf(player) === power);
}

/** The members of a power: its players, its guilds' people, and others of the road. */
export function membersOf(server: GameServer, power: Power): Person[] {
  const ofGuilds = guildsOf(server)
    .filter((guild) => powerOfGuild(server, guild) === power.id)
    .flatMap(({ members }) => members.map(({ rid }) => rid));
  const others = travellersOf(server)
    .map(({ rid }) => rid)
    .filter((rid) => !guildOf(server, rid) && powerIdOf(server, rid) === power.id);
  const people = [...others, ...ofGuilds].flatMap((rid) => personOf(server, rid) ?? []);
  const ofRoad = people.filter(({ player }) => !player).slice(0, PEOPLE);
  const own = playersOf(server, power).map(({ rid }) => rid);
  return [...everybody(server).filter(({ rid }) => own.includes(rid)), ...ofRoad];
}

/** Each set of offices holds from a level on; its ids follow each other. */
export function officesOf(server: GameServer, power: Power): number[] {
  const levelOf = (id: number) => Number(server.row('s2_position', id)?.lv);
  const ids = server.idsOf('s2_position');
  const level = Math.max(...ids.map(levelOf).filter((lv) => lv <= power.level));
  return ids.filter((id) => levelOf(id) === level);
}

/** Who holds the offices now, by their places. Whoever has gone over to others loses his; somebody always leads. */
export function officersOf(server: GameServer, power: Power): Map<number, string> {
  const { officers } = power;
  for (const [place, rid] of officers) if (powerIdOf(server, rid) !== power.id) officers.delete(place);
  if (officers.has(LEADER)) return officers;
  const next = [...officers].sort(([a], [b]) => a - b)[0];
  if (next) officers.delete(next[0]);
  return officers.set(LEADER, next?.[1] ?? membersOf(server, power)[0]?.rid ?? '');
}

export const leaderOfPower = (server: GameServer, power: Power): string => officersOf(server, power).get(LEADER) ?? '';

/** The office that somebody holds; 0 for none. */
export function officeOf(server: GameServer, power: Power, rid: string): number {
  const place = [...officersOf(server, power)].find(([, holder]) => holder === rid)?.[0] ?? 0;
  return officesOf(server, power)[place - 1] ?? 0;
}

function tellLevel(server: GameServer, power: Power): void {
  for (const player of playersOf(server, power)) player.send(4824, { powerLv: power.level });
}

/** The power has done something together; it may rise by it. */
export function growPower(server: GameServer, power: Power, experience: number): void {
  if (!raise(server, power, experience)) return;
  tellLevel(server, power);
  for (const player of server.online) {
    if (powerOf(player)) player.send(4815, { choosePower: [], leaderFight: true, mainPop: guardGrowth(server) });
  }
}

/** A guild of the power has taken it over: it bears the guild's name, and the guild's leader leads it. */
export function overthrow(server: GameServer, power: Power, guild: Guild): void {
  const leader = leaderOf(guild)?.rid ?? '';
  const officers = officersOf(server, power);
  for (const [place, rid] of officers) if (rid === leader) officers.delete(place);
  officers.set(LEADER, leader);
  power.founder = guild;
  for (const player of playersOf(server, power)) player.send(4802, { myPowerId: power.id, powerName: power.name });
}

/** The strongest power has swallowed who holds nothing but his camp; nobody can choose him any more. */
function swallowerOf(server: GameServer, power: Power): Power | undefined {
  const landsOf = (one: Power) =>
    [Land.hall, Land.sect, Land.great].reduce((sum, kind) => sum + citiesOfPower(server, one, kind).length, 0);
  const [strongest] = [...powersOf(server)].sort((a, b) => landsOf(b) - landsOf(a));
  return strongest && landsOf(power) === 0 && landsOf(strongest) > 0 ? strongest : undefined;
}

/** By how many per cent guards are stronger than at the start, wherever they stand. */
export const guardGrowth = (server: GameServer): number =>
  powersOf(server).reduce((sum, { level }) => sum + Math.max(0, level - USUAL_LEVEL) * A_LEVEL, 0);

/** Who belongs to which power. */
export function powerMembers(server: GameServer): void {
  atEachEnd(server, tomorrow, () => {
    for (const power of powersOf(server)) if (raise(server, power, A_DAY)) tellLevel(server, power);
  });

  const isLate = (player: Player) =>
    seasonOf(player) === SEASON && !powerOf(player) && choices(player).until <= server.seconds();
  const given = ({ rid }: Player) => {
    const free = powersOf(server).filter((power) => !swallowerOf(server, power));
    return free[Number(rid) % free.length]?.id ?? 1;
  };

  const join = (player: Player, power: Power) => {
    told(player).power = power.id;
    player.send(4802, { myPowerId: power.id, powerName: power.name });
    player.send(4824, { powerLv: power.level });
  };

  const guildLedBy = (player: Player): Guild | undefined => {
    const guild = guildOf(server, player.rid);
    return guild && leaderOf(guild)?.rid === player.rid ? guild : undefined;
  };

  /** For himself, and for the guild that he has founded. */
  const choose = (player: Player, power: number) => {
    choices(player).power = power;
    const guild = guildLedBy(player);
    if (guild && powerOfGuild(server, guild) === 0) standing(guild).power = power;
  };

  setInterval(() => {
    for (const player of server.online.filter(isLate)) {
      choose(player, given(player));
      const power = powerOf(player);
      if (power) join(player, power);
    }
  }, MINUTE).unref();

  server.atLogin((player) => {
    told(player).power = UNTOLD;
    if (seasonOf(player) !== SEASON) return {};
    if (isLate(player)) choose(player, given(player));
    const power = powerOf(player);
    told(player).power = power?.id ?? 0;
    const powerInfo = {
      myPowerId: power?.id ?? 0,
      powerLv: power?.level ?? 0,
      official: power ? officeOf(server, power, player.rid) : 0,
      powerName: power?.name ?? '',
    };
    return { powerInfo };
  });

  const choosePower = (player: Player) =>
    powersOf(server).map((power) => {
      const autoTime = powerOf(player) ? 0 : choices(player).until;
      const { id: eatId = 0, name: eadName = '' } = swallowerOf(server, power) ?? {};
      return { powerId: power.id, name: power.name, eatId, eadName, can: !powerOf(player) && eatId === 0, autoTime };
    });

  server.afterLogin((player) => {
    if (seasonOf(player) !== SEASON) return;
    player.send(4815, { choosePower: powerOf(player) ? [] : choosePower(player), leaderFight: true, mainPop: 0 });
  });

  server.on(4828, (player) => player.send(4828, { choosePower: choosePower(player) }));

  server.on(4802, (player, { powerId }) => {
    const chosen = powersOf(server).find(({ id }) => id === powerId);
    const own = powerOf(player);
    if (!chosen || (own && own !== chosen) || seasonOf(player) !== SEASON || swallowerOf(server, chosen)) return;
    choose(player, powerId);
    join(player, chosen);
  });

  // A guild takes its people along to its power; whoever leaves it is on his own again.
  server.afterRequest((player, command) => {
    if (seasonOf(player) !== SEASON || told(player).power === UNTOLD) return;
    const founded = command === FOUND_GUILD ? guildLedBy(player) : undefined;
    if (founded) standing(founded).power = told(player).power;
    const power = powerOf(player);
    const guild = guildOf(server, player.rid);
    if ((power?.id ?? 0) === told(player).power) return;
    told(player).power = power?.id ?? 0;
    if (power && guild) {
      const follow = { powerId: power.id, armyId: guild.id };
      player.send(4815, { choosePower: [], follow, leaderFight: true, mainPop: 0 });
    } else if (power) join(player, power);
    else {
      player.send(4802, { myPowerId: 0, powerName: '' });
      player.send(4828, { choosePower: choosePower(player) });
    }
  });

  server.on(4814, (player) => {
    const power = powerOf(player);
    const leader = power && personOf(server, leaderOfPower(server, power));
    const { name: leaderName = '', head = 0, quality = 0 } = leader ?? {};
    player.send(4814, { leaderName, powerName: power?.name ?? '', head, quality });
  });

  server.on(4823, (player) => {
    const power = powerOf(player);
    const weekOf = (rid: string) => {
      const guild = guildOf(server, rid);
      const member = guild && memberOf(guild, rid);
      return 12 * (member ? activityOf(server, member) : Number(rid) % 60);
    };
    const memberList = (power ? membersOf(server, power) : []).map((person): PowerMember => {
      const { rid, name, level: lv, power: score, head, frame: headBox, quality, awaySince: state } = person;
      const official = power ? officeOf(server, power, rid) : 0;
      return { rid, name, lv, score, head, headBox, quality, state, week: weekOf(rid), official };
    });
    player.send(4823, { memberList });
  });
}

/** Until when somebody rests who has called his power to arms, in seconds. */
export const restOf = perPlayer(() => ({ until: 0 }));

/** Seconds until somebody may call again. */
export const callRest = (player: Player): number => Math.max(0, restOf(player).until - player.server.seconds());
