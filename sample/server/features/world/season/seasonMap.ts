/*
 * Keeps the holdings of the season's cities in step with conquests and shows them to the players.
 * City changes and troubles arrive through callbacks and go out as 4805 to everyone online in the
 * season, after a conquest has updated the shared Holding and paid the first powers to take the
 * city. The numbered requests read the same holdings, and planting a flag is the one request here
 * that changes them. A city has the same shape, made by infoOf, in the whole map, in a single
 * answer and in an update.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import type { CityInfo2, JiangHu2WarInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import type { PushFields } from '../../../core/wire';
import { garrisonOf } from '../../../kits/cities/garrison';
import { citiesOf, onCityChange, partsOfMap } from '../../../kits/cities/jianghu';
import { alliesOf, citiesOfPower, type Holding, holdingsOf } from '../../../kits/cities/lands';
import { partsOfSeasonMap } from '../../../kits/cities/onSeasonMap';
import {
  leaderOfPower,
  membersOf,
  officeOf,
  playersOf,
  powerOf,
  powerOfGuild,
  powersOf,
} from '../../../kits/cities/powers';
import { fillStores } from '../../../kits/cities/stores';
import { warsOf } from '../../../kits/wars/listWars';
import { take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { post } from '../../../state/people/mail';
import { personOf } from '../../../state/people/people';
import { seasonOf } from '../../../state/season';
import { calendarOf } from '../rooms/Calendar';
import { areRaiding, troubleAt, troubles } from './troubles';

const SEASON = 2;
/** Among the hot wars: an attack on the player's power, one on another, a mob before a city, and an event in one. */
const DEFENCE = 1;
const BETWEEN_OTHERS = 2;
const MOB = 3;
const EVENT = 5;
const HOME = '4';
/**
 * In seconds, the time before a power can plant again at the same city.
 */
const FLAG_REST = 60 * 60;
/** Row of table `s2jianghuconst`. */
const FLAG_PRICE = 41;
/** Row of table `mail`. */
const FIRST_LETTER = 191;
/** What letters call the first ones, and the columns with what comes into their stores. */
const FIRSTS = [
  ['首占', 'shangcjiangli1'],
  ['二占', 'shangcjiangli2'],
  ['三占', 'shangcjiangli3'],
] as const;

/** The map of the season: three powers hold cities, and guilds fight for them. */
export function seasonMap(server: GameServer): void {
  // Gives 0 for a player without a power.
  const ownPower = (player: Player) => powerOf(player)?.id ?? 0;

  // The name set after the spread replaces the one in trouble: a guild that has taken the camp
  // comes first, then, for a home, the name of the power that holds it. The rests are a Map and go
  // out as a list of pairs.
  const infoOf = ({ id, power, inFight, taken, flag, rests }: Holding): CityInfo2 => {
    const trouble = troubleAt(server, id);
    const isHome = server.row('s2lingdi', id)?.type === HOME;
    return {
      cityId: id,
      inFight,
      powerId: String(power),
      ...garrisonOf(server, 's2lingdi', id),
      breakCdList: [...rests].map(([key, value]) => ({ key, value })),
      breakPid: flag,
      occupyRew: taken,
      ...trouble,
      // A home is called after whoever sits there.
      name: trouble.name || (isHome && server.row('s2shili', power)?.name) || '',
    };
  };

  // Worked out at each call, so whoever has logged in meanwhile is told as well.
  const players = () => server.online.filter((player) => seasonOf(player) === SEASON);
  const tell = (land: Holding) => {
    for (const player of players()) player.send(4805, { update: [infoOf(land)] });
  };

  /** The first powers that take a city have something for each of their people, and for their stores. */
  const payFirst = ({ id, taken }: Holding, power: number) => {
    const row = server.row('s2lingdi', id);
    // The number of earlier takers is the index: with one in taken, the newcomer gets 二占, the
    // column shangcjiangli2 and the second part of zhanljiangl. From the fourth on there is no
    // entry.
    const [order, stores] = FIRSTS[taken.length] ?? [];
    const award = row?.zhanljiangl?.split(';')[taken.length];
    // Has to follow the lookups above, which need the old length. It happens even when nothing is
    // paid, so a power takes up just one place in a city's list.
    taken.push(power);
    const winner = powersOf(server).find((one) => one.id === power);
    if (!order || !winner) return;
    // Comes before the check of the award, so the stores are filled even at a city that has
    // nothing for the people.
    fillStores(server, winner, parseThings(row?.[stores] ?? ''));
    if (!award) return;
    for (const player of playersOf(server, winner))
      post(player, FIRST_LETTER, [row?.name ?? '', order], parseThings(award));
  };

  troubles(server, (cityId) => {
    const land = holdingsOf(server).get(cityId);
    if (land) tell(land);
  });

  onCityChange(server, (cityId, { holder, inFight }) => {
    const land = holdingsOf(server).get(cityId);
    if (!land) return;
    // A change that says nothing about fighting leaves the state as it was.
    land.inFight = inFight ?? land.inFight;
    const power = powerOfGuild(server, holder);
    // When a city passes between guilds of one power, its flag and prizes stay untouched and it is
    // only told.
    if (holder && power !== land.power) {
      // Kept as text from before land.power changes, because comparing two arrays directly would
      // call them different even with equal contents.
      const before = alliesOf(server).join();
      land.power = power;
      land.flag = 0;
      const together = alliesOf(server);
      if (together.join() !== before) for (const player of players()) player.send(4829, { together });
      if (!land.taken.includes(power)) payFirst(land, power);
    }
    // Comes last so that the message already carries the new power, the cleared flag and the
    // longer list of takers.
    tell(land);
  });

  // The parts from partsOfSeasonMap are spread last, so that one such as coupCity, which
  // troubles.ts registers, replaces the empty default.
  server.on(4801, (player) => {
    const { jhsjState, jhdzInfo, myFightCity = [] }: PushFields<1101> = partsOfMap(server, player);
    const message: PushFields<4801> = {
      cityList: [...holdingsOf(server).values()].map(infoOf),
      callNum: 0,
      together: alliesOf(server),
      myFightCity,
      zhanGongRew: [],
      zhanGongExtra: 0,
      coupCity: [],
      world: true,
      ...partsOfSeasonMap(player),
    };
    // Each of the two states is added only if there is one; otherwise its field is missing
    // altogether.
    player.send(4801, { ...message, ...(jhsjState && { jhsjState }), ...(jhdzInfo && { jhdzInfo }) });
  });

  server.on(4803, (player) => {
    const power = powerOf(player);
    if (!power) return;
    player.send(4803, {
      powerId: power.id,
      name: power.name,
      leaderName: personOf(server, leaderOfPower(server, power))?.name ?? '',
      areaNum: citiesOfPower(server, power).length,
      exp: power.experience,
      num: membersOf(server, power).length,
    });
  });

  server.on(4804, (player, { cityId }) => {
    const land = holdingsOf(server).get(cityId);
    if (land) player.send(4804, { cityInfo: infoOf(land) });
  });

  server.on(4812, (player, { cityId }) => {
    const land = holdingsOf(server).get(cityId);
    const own = powerOf(player);
    // The right comes with the player's office in his power, whose pozf has to be above 0.
    const mayPlant = own && server.number('s2_position', officeOf(server, own, player.rid), 'pozf') > 0;
    const power = ownPower(player);
    const price = Number(server.row('s2jianghuconst', FLAG_PRICE)?.args);
    // The wait belongs to the power at this city, not to the player: a flag planted at second
    // 10_000 keeps all of his power from planting there until 13_600.
    const isFree = land && land.power !== power && (land.rests.get(power) ?? 0) <= server.seconds();
    // The price is taken only after the other checks have passed, and a failed payment leaves flag
    // and wait unchanged.
    if (!mayPlant || !isFree || !take(player, [{ type: AttrId.YuanBao, id: 0, num: price }])) return;
    land.flag = power;
    land.rests.set(power, server.seconds() + FLAG_REST);
    player.send(4812, { cityId, powerId: power });
    tell(land);
  });

  server.on(4820, () => {});

  server.on(4821, (player) => {
    // Wars outside the season's cities are skipped. Both sides are searched, so a player who
    // stands in a queue more than once gets an entry for each place.
    const teamList = warsOf(server).flatMap(({ place: cityId, queue }) => {
      if (!holdingsOf(server).has(cityId)) return [];
      const { atkList, defList } = queue.list();
      const own = [...atkList, ...defList].filter(({ rid }) => rid === player.rid);
      return own.map(({ status, isShadow }) => ({ cityId, status, isShadow, number: 1 }));
    });
    player.send(4821, { teamList });
  });

  server.on(4822, (player) => {
    const warList = [...holdingsOf(server).values()].flatMap(({ id, power, inFight }): JiangHu2WarInfo[] => {
      const { declaredBy, comesAt = 0 } = citiesOf(server).get(id) ?? {};
      // There is no enemy when the declaring guild belongs to the power that holds the city.
      const enemy = powersOf(server).find((one) => one.id === powerOfGuild(server, declaredBy) && one.id !== power);
      const isOwn = power === ownPower(player);
      // Running fights are listed for everybody, announced ones only for the power whose city is
      // the target. The time is now for the former and comesAt for the latter.
      if (!inFight && !(isOwn && enemy)) return [];
      const type = isOwn ? DEFENCE : BETWEEN_OTHERS;
      return [
        { type, cityId: id, time: inFight ? server.seconds() : comesAt, powerName: enemy?.name ?? '', joinCnt: 0 },
      ];
    });
    // A mob still on its way isn't listed: by the times in troubles.ts it counts from minute 20 of
    // a round until minute 45.
    const mobs = [...holdingsOf(server).values()].filter(({ id }) => areRaiding(server, id));
    const threats = mobs.map(({ id }): JiangHu2WarInfo => {
      return { type: MOB, cityId: id, time: troubleAt(server, id).npcTime, powerName: '', joinCnt: 0 };
    });
    const { jhsjState }: PushFields<1101> = partsOfMap(server, player);
    const { cityId = 0, endTs: time = 0 } = jhsjState ?? {};
    const joinCnt = calendarOf(server).current.seats.size;
    // Without an event cityId falls back to 0, and the list then begins with the wars.
    const events = cityId > 0 ? [{ type: EVENT, cityId, time, powerName: '', joinCnt }] : [];
    player.send(4822, { warList: [...events, ...warList, ...threats] });
  });
}
