import { AttrId } from '../../../../../src/defs/GameEnum';
import { CityEventType } from '../../../../../src/defs/JiangHuConst';
import type { Jh2Thing } from '../../../../../src/proto/gen/types';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { tellPower } from '../../../kits/cities/news';
import { onMapNow, onSeasonMap } from '../../../kits/cities/onSeasonMap';
import { leaderOfPower, overthrow, powerOf } from '../../../kits/cities/powers';
import { meetMasters } from '../../../kits/cityMasters';
import { give, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { activityOf, type Guild, guildOf, leaderOf } from '../../../state/people/guilds';
import { perPowersSeason, seasonOf } from '../../../state/season';

const SEASON = 2;
const MINUTE = 60;
/** Every so often something else happens on the map. */
const ROUND = 90 * MINUTE;
const HALL = '1';
const HOME = '4';
const CONTESTS = 3;
const MOBS = 2;
/** Mobs are seen coming, and stay at the gate for a time. */
const MOB_COMES = 20 * MINUTE;
const MOB_STAYS = 25 * MINUTE;
/** A power can be overthrown in every third round. */
const COUP_EVERY = 3;
const ARROWS = 'ysleijihuanshu';
/** Rows of table `s2jianghuconst`. */
const Coup = { price: 59, level: 60, active: 61 };

/** What goes on at a city besides its wars. */
export interface Trouble {
  readonly showNpc: number;
  readonly npcTime: number;
  /** The guild that has taken a home camp for itself. */
  readonly name: string;
}

interface Happenings {
  begun: number;
  round: number;
  contests: Map<number, number>;
  mobs: number[];
  coups: number[];
  founders: Map<number, Guild>;
}

const citiesOf = (server: GameServer, type: string) =>
  server.idsOf('s2lingdi').filter((id) => server.row('s2lingdi', id)?.type === type);

const pick = (all: readonly number[], count: number, seed: number) =>
  Array.from({ length: count }, (_, index) => all[(seed * 5 + index * 4) % all.length] ?? 0);

function begin(server: GameServer, all: Happenings): Happenings {
  all.round++;
  all.begun = server.seconds();
  const halls = citiesOf(server, HALL);
  const places = pick(halls, CONTESTS, all.round);
  all.contests = new Map(places.map((id, index) => [id, index % 2 === 0 ? CityEventType.BiWu : CityEventType.SheJian]));
  all.mobs = pick(
    halls.filter((id) => !places.includes(id)),
    MOBS,
    all.round,
  );
  all.coups = all.round % COUP_EVERY === 0 ? citiesOf(server, HOME) : [];
  return all;
}

const happenings = perPowersSeason((server) =>
  begin(server, { begun: 0, round: 0, contests: new Map(), mobs: [], coups: [], founders: new Map() }),
);

/** What the map shows at a city. */
export function troubleAt(server: GameServer, cityId: number): Trouble {
  const { mobs, begun, founders } = happenings(server);
  const isMob = mobs.includes(cityId) && server.seconds() < begun + MOB_COMES + MOB_STAYS;
  return {
    showNpc: isMob ? 1 : 0,
    npcTime: isMob ? begun + MOB_COMES : 0,
    name: founders.get(cityId)?.name ?? '',
  };
}

/** Mobs have come to the gate, and the city's guards have their hands full. */
export function areRaiding(server: GameServer, cityId: number): boolean {
  const { showNpc, npcTime } = troubleAt(server, cityId);
  return showNpc === 1 && server.seconds() >= npcTime;
}

/** Contests in cities, mobs before their gates, and guilds that overthrow a power. */
export function troubles(server: GameServer, changed: (cityId: number) => void): void {
  const constOf = (row: number) => Number(server.row('s2jianghuconst', row)?.args);
  const doneBy = perPlayer(() => ({ of: new Map<number, number>(), things: new Map<number, Jh2Thing>() }));
  const now = () => happenings(server);

  const thingsOf = (player: Player): Map<number, Jh2Thing> => {
    const { contests } = now();
    const own = doneBy(player);
    if (own.of === contests) return own.things;
    own.of = contests;
    // Nobody knows what is on before he has asked at the gate.
    own.things = new Map([...contests.keys()].map((cityId) => [cityId, { cityId, type: 0, finish: 0, shootRew: 0 }]));
    return own.things;
  };

  /** Those of the round before are over. */
  const tellContests = (player: Player, before: readonly number[] = []) => {
    const things = thingsOf(player);
    const over = before.filter((id) => !things.has(id)).map((cityId) => ({ cityId, type: 0, finish: 1, shootRew: 0 }));
    player.send(4816, { thingList: [...things.values(), ...over] });
  };

  const next = (): void => {
    const { contests, mobs } = now();
    const before = [...contests.keys()];
    begin(server, now());
    for (const id of new Set([...mobs, ...now().mobs])) changed(id);
    for (const player of onMapNow(server)) {
      tellContests(player, before);
      player.send(4827, { coupCity: coupsFor(player) });
    }
  };

  /** Only the home of the own power can be overthrown. */
  const coupsFor = (player: Player): number[] => {
    const home = Number(server.row('s2shili', powerOf(player)?.id ?? 0)?.zhuyid);
    return now().coups.filter((id) => id === home);
  };

  setInterval(() => {
    if (server.seconds() - now().begun >= ROUND) next();
  }, MINUTE * 1000).unref();

  onSeasonMap(server, (player) => ({ coupCity: coupsFor(player) }));
  server.afterLogin((player) => {
    if (seasonOf(player) === SEASON) tellContests(player);
  });

  // "troubles": the next round; "troubles coup": one in which powers can be overthrown.
  developerCommand(server, 'troubles', (_player, kind) => {
    if (kind === 'coup') while ((now().round + 1) % COUP_EVERY !== 0) now().round++;
    next();
  });

  server.on(4817, (player, { cityId }) => {
    const thing = thingsOf(player).get(cityId);
    const type = now().contests.get(cityId);
    if (!thing || type === undefined) return;
    thing.type = type;
    player.send(4817, { thing });
  });

  /** The contest in which the player is; its round may have ended meanwhile. */
  const openContest = (player: Player, cityId: number, type: CityEventType): Jh2Thing | undefined => {
    const thing = thingsOf(player).get(cityId);
    if (thing?.type === type && thing.finish !== 1) return thing;
    tell(player, '这一场已经散了，别处还有。');
    return undefined;
  };

  /** Steps that are reached can be claimed on the way; the report of all arrows ends the contest and brings the rest. */
  server.on(4818, (player, { cityId, point, finish }) => {
    const thing = openContest(player, cityId, CityEventType.SheJian);
    if (!thing) return;
    const claim = (): boolean => {
      const step = server.row(ARROWS, thing.shootRew + 1);
      if (!step || point < Number(step.ljhs)) return false;
      thing.shootRew++;
      give(player, parseThings(step.jl ?? ''));
      return true;
    };
    let isPaid = claim();
    while (finish && isPaid) isPaid = claim();
    if (finish) thing.finish = 1;
    player.send(4818, { thing });
  });

  server.on(4819, (player, { cityId }) => {
    const thing = openContest(player, cityId, CityEventType.BiWu);
    if (!thing) return;
    thing.finish = meetMasters(player) ? 1 : 0;
    player.send(4819, { thing });
  });

  server.on(4827, (player, { cityId }) => {
    const own = guildOf(server, player.rid);
    const active = own?.members.filter((member) => activityOf(server, member) > 0).length ?? 0;
    if (!coupsFor(player).includes(cityId)) tell(player, '这会儿营门看得紧，下回再说。');
    else if (!own || leaderOf(own)?.rid !== player.rid) tell(player, '只有帮主才能举旗。');
    else if (own.level < constOf(Coup.level)) tell(player, `帮会到了${constOf(Coup.level)}级，才有人跟。`);
    else if (active < constOf(Coup.active)) tell(player, '帮里今天冷清，喊不动人。');
    else if (take(player, [{ type: AttrId.YuanBao, id: 0, num: constOf(Coup.price) }])) {
      now().founders.set(cityId, own);
      now().coups = now().coups.filter((id) => id !== cityId);
      const power = powerOf(player);
      if (power) {
        const chief = leaderOfPower(server, power);
        overthrow(server, power, own);
        tellPower(server, power, chief, `营门换了旗号，从今天起叫${own.name}，${player.name}当家。`);
      }
      changed(cityId);
      for (const other of onMapNow(server)) other.send(4827, { coupCity: coupsFor(other) });
    }
  });
}
