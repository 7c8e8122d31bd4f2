/*
 * Keeps the state of each city on the season's map and answers the client's questions about it.
 * The cities are built from their table at a reset; afterwards onCityChange brings in fights and
 * new holders, and planted flags change them too. Such changes are told to everybody online in
 * season 2. The power of a guild is stored nowhere: it follows from the guild's place in the list,
 * and city ownership, members and fights are all judged by it.
 */
import { AttrId } from '../../src/defs/GameEnum';
import type { CityInfo2, JiangHu2WarInfo, PowerMember } from '../../src/proto/gen/types';
import { take } from './bag';
import type { GameServer } from './GameServer';
import { type Guild, guildOf, guildsOf, leaderOf } from './guilds';
import { onCityChange, partsOfMap } from './jianghu';
import type { Player } from './Player';
import { personOf } from './people';
import { seasonOf } from './season';
import { warsOf } from './wars/listWars';
import type { PushFields } from './wire';

const SEASON = 2;
const POWERS = 3;
/**
 * Types of a city, kept as text because they are compared with the table's values directly.
 */
const HOME = '4';
const HALL = '1';
/**
 * In seconds, like the server time to which it is added.
 */
const FLAG_REST = 60 * 60;
/** Row of table `s2jianghuconst`. */
const FLAG_PRICE = 41;

/**
 * What changes about one city between two resets. A power or flag of 0 stands for none.
 */
interface Land {
  readonly id: number;
  power: number;
  inFight: boolean;
  /** Powers that have taken the city, in their order. */
  taken: number[];
  /** The power whose flag stands there, and when each can plant the next. */
  flag: number;
  rests: Map<number, number>;
}

/** The map of the season: three powers hold cities, and guilds fight for them. */
export function seasonMap(server: GameServer): void {
  // Empty until the first reset and replaced as a whole by each one, so handlers look a city up
  // anew instead of holding on to it.
  let lands = new Map<number, Land>();

  /** Halls belong to the power of their region, but for every third; all larger cities are free. */
  const landOf = (id: number): Land => {
    const { type, quyu = '0' } = server.row('s2lingdi', id) ?? {};
    // A hall with id 7 belongs to its region's power, since 7 % 3 is 1; the hall with id 9 starts
    // free.
    const isHeld = type === HOME || (type === HALL && id % 3 !== 0);
    return { id, power: isHeld ? Number(quyu) : 0, inFight: false, taken: [], flag: 0, rests: new Map() };
  };

  server.atReset(() => {
    // Flags, their rests and the list of conquerors start afresh here together with the owners.
    lands = new Map(server.idsOf('s2lingdi').map((id) => [id, landOf(id)]));
  });

  /** Guilds stand with the powers in turn, the player's with the first. */
  const powerOf = (guild: Guild | undefined): number => {
    const index = guild ? guildsOf(server).indexOf(guild) : -1;
    // The fifth guild has index 4 and stands with power 4 % 3 + 1 = 2. No guild, or one that is
    // not in the list, gives 0. A changed order of the list would move guilds to other powers.
    return index < 0 ? 0 : (index % POWERS) + 1;
  };
  // Who has no guild acts for power 1, so the handlers below never work with power 0.
  const ownPower = (player: Player) => powerOf(guildOf(server, player.rid)) || 1;

  // The figures for npcs are derived from the id and not stored: city 10 has 10 + 3 * 3 = 19 of
  // them, and the number stays between 10 and 28.
  const infoOf = ({ id, power, inFight, taken, flag, rests }: Land): CityInfo2 => ({
    cityId: id,
    inFight,
    powerId: String(power),
    name: '',
    npcNum: 10 + (id % 7) * 3,
    npcLv: 24 + id,
    breakCdList: [...rests].map(([key, value]) => ({ key, value })),
    breakPid: flag,
    occupyRew: taken,
    showNpc: 0,
    npcTime: 0,
  });

  const players = () => server.online.filter((player) => seasonOf(player) === SEASON);
  const tell = (land: Land) => {
    for (const player of players()) player.send(4805, { update: [infoOf(land)] });
  };

  onCityChange(server, (cityId, { holder, inFight }) => {
    const land = lands.get(cityId);
    if (!land) return;
    // A change that says nothing about fighting leaves the old value.
    land.inFight = inFight ?? land.inFight;
    const power = powerOf(holder);
    // A city that passes between guilds of the same power keeps its flag, and one reported without
    // a holder keeps its power. Only a new power removes the flag, and it enters the list once
    // however often it returns.
    if (holder && power !== land.power) {
      land.power = power;
      land.flag = 0;
      if (!land.taken.includes(power)) land.taken.push(power);
    }
    // Sent even when the power stayed the same, because the fight may have begun or ended.
    tell(land);
  });

  server.on(4801, (player) => {
    const { jhsjState, jhdzInfo, myFightCity = [] }: PushFields<1101> = partsOfMap(server, player);
    const message: PushFields<4801> = {
      cityList: [...lands.values()].map(infoOf),
      callNum: 0,
      together: [],
      myFightCity,
      zhanGongRew: [],
      zhanGongExtra: 0,
      coupCity: [],
      world: true,
    };
    // Parts that are missing are left out of the message instead of being sent as undefined.
    player.send(4801, { ...message, ...(jhsjState && { jhsjState }), ...(jhdzInfo && { jhdzInfo }) });
  });

  server.on(4803, (player) => {
    const power = ownPower(player);
    const guilds = guildsOf(server).filter((guild) => powerOf(guild) === power);
    // The leader of the power's first guild in the list stands for the whole power; without guilds
    // the name stays empty.
    const leader = guilds[0] && leaderOf(guilds[0]);
    player.send(4803, {
      powerId: power,
      name: server.row('s2shili', power)?.name ?? '',
      leaderName: (leader && personOf(server, leader.rid)?.name) ?? '',
      areaNum: [...lands.values()].filter((land) => land.power === power).length,
      exp: 2600,
      num: guilds.reduce((sum, { members }) => sum + members.length, 0),
    });
  });

  server.afterLogin((player) => {
    if (seasonOf(player) === SEASON) player.send(4815, { choosePower: [], leaderFight: true, mainPop: 0 });
  });

  /** Nobody leads a power before its first great victory. */
  server.on(4814, (player) => {
    const powerName = server.row('s2shili', ownPower(player))?.name ?? '';
    player.send(4814, { leaderName: '', powerName, head: 0, quality: 0 });
  });

  server.on(4823, (player) => {
    const power = ownPower(player);
    const members = guildsOf(server)
      .filter((guild) => powerOf(guild) === power)
      .flatMap((guild) => guild.members);
    // Members for whom no person is found drop out of the list.
    const memberList = members.flatMap(({ rid, activity }): PowerMember[] => {
      const person = personOf(server, rid);
      if (!person) return [];
      const { name, level: lv, power: score, head, frame: headBox, quality, awaySince: state } = person;
      return [{ rid, name, lv, score, head, headBox, quality, state, week: activity * 12, official: 0 }];
    });
    player.send(4823, { memberList });
  });

  server.on(4826, (player) => player.send(4826, { supreme: 1, baZhu: 0 }));

  server.on(4828, (player) => {
    const choosePower = server.idsOf('s2shili').map((powerId) => {
      const name = server.row('s2shili', powerId)?.name ?? '';
      return { powerId, name, eatId: 0, eadName: '', can: false, autoTime: 0 };
    });
    player.send(4828, { choosePower });
  });

  server.on(4804, (player, { cityId }) => {
    const land = lands.get(cityId);
    if (land) player.send(4804, { cityInfo: infoOf(land) });
  });

  server.on(4810, (player) => player.send(4810, { callList: [] }));

  server.on(4812, (player, { cityId }) => {
    const land = lands.get(cityId);
    const power = ownPower(player);
    const price = Number(server.row('s2jianghuconst', FLAG_PRICE)?.args);
    // The rest holds per city and power, not per player; a power that has not planted here has no
    // entry and need not wait.
    const isFree = land && land.power !== power && (land.rests.get(power) ?? 0) <= server.seconds();
    // Payment stands last in the condition, so nobody pays for a flag that is refused.
    if (!isFree || !take(player, [{ type: AttrId.YuanBao, id: 0, num: price }])) return;
    land.flag = power;
    // A flag planted at second 1000 lets the same power plant here again from second 4600.
    land.rests.set(power, server.seconds() + FLAG_REST);
    player.send(4812, { cityId, powerId: power });
    tell(land);
  });

  server.on(4820, () => {});

  server.on(4821, (player) => {
    const teamList = warsOf(server).flatMap(({ place: cityId, queue }) => {
      // Wars over places that are not on this map are passed over.
      if (!lands.has(cityId)) return [];
      const { atkList, defList } = queue.list();
      // The player may stand on either side, so both lists are searched; each entry of his becomes
      // a team of its own.
      const own = [...atkList, ...defList].filter(({ rid }) => rid === player.rid);
      return own.map(({ status, isShadow }) => ({ cityId, status, isShadow, number: 1 }));
    });
    player.send(4821, { teamList });
  });

  server.on(4822, (player) => {
    const fights = [...lands.values()].filter(({ inFight }) => inFight);
    const warList = fights.map(({ id, power }): JiangHu2WarInfo => {
      // 1 when the player's own power holds the city, 2 for a foreign one and also for a free one.
      const type = power === ownPower(player) ? 1 : 2;
      return { type, cityId: id, time: server.seconds(), powerName: '', joinCnt: 0 };
    });
    player.send(4822, { warList });
  });
}
