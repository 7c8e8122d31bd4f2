/*
 * Lets players pay to raise the buildings of a city, on one map in the cities of their guild and
 * on the season map in those of their power. The requests for either map run through the same list
 * and build, told apart by isSeasonMap. build makes its checks, takes the price, and only then
 * changes the kept building; a null from it is answered with one and the same message. After a
 * success the other online holders of the city get a fresh list.
 */
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { type Building, buildingsOf } from '../../../kits/cities/buildings';
import { citiesHeldBy } from '../../../kits/cities/jianghu';
import { citiesOfPower } from '../../../kits/cities/lands';
import { growPower, powerOf } from '../../../kits/cities/powers';
import { give, merge, take } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { seasonOf, seasonPhase } from '../../../state/season';

const MOST_AT_ONCE = 10;
/** The city has been lost, or others have built on meanwhile. */
const CHANGED = '这座城变了样，退出去再看一眼。';
const Kind = { ingots: 0, things: 1 } as const;
/** Experience for the player's power. */
const POWER_EXPERIENCE = 186;
/** Rows of table `const` with the season's points, for things and for ingots, by season. */
const POINTS: readonly (readonly [number, number])[] = [
  [0, 0],
  [1072, 1073],
  [1118, 1119],
];
/** What players build in the cities of their guild, or of their power. */
export function buildings(server: GameServer): void {
  // Without a power the answer on the season map is false, whatever citiesOfPower finds for
  // undefined.
  const holds = (player: Player, isSeasonMap: boolean, cityId: number) =>
    isSeasonMap
      ? citiesOfPower(server, powerOf(player)).includes(cityId) && powerOf(player) !== undefined
      : citiesHeldBy(server, player.rid).some(({ id }) => id === cityId);

  const rowOf = (jianshelx: number, jianshedj: number) => server.findRow('jiansheshengji', { jianshelx, jianshedj });

  // A condition reads kind_least: "0_20" asks for player level 20, "3_5" for level 5 of building
  // 3. A building that is not there yet counts as level 0, and an empty condition is met.
  const isUnlocked = (player: Player, all: readonly Building[], condition = '') => {
    if (!condition) return true;
    const [kind = 0, least = 0] = condition.split('_').map(Number);
    return (kind === 0 ? player.level : (all.find(({ id }) => id === kind)?.lv ?? 0)) >= least;
  };

  const build = (
    player: Player,
    isSeasonMap: boolean,
    { cityId, id, type, num }: { cityId: number; id: number; type: number; num: number },
  ): Building | null => {
    const season = seasonOf(player);
    const all = buildingsOf(server, isSeasonMap ? 2 : 1, cityId);
    // A first building starts as a loose object and joins the list only once it has been paid for.
    const building = all.find((one) => one.id === id) ?? { id, lv: 0, exp: 0 };
    const row = rowOf(id, building.lv);
    const next = rowOf(id, building.lv + 1);
    const times = type === Kind.ingots ? 1 : num;
    if (!row || !next || times < 1 || times > MOST_AT_ONCE || !holds(player, isSeasonMap, cityId)) return null;
    if (!isUnlocked(player, all, next.qztj)) return null;
    const column = (name: string) => row[season === 2 ? `S2${name}` : name] ?? '';
    const often = (text: string): Thing[] => parseThings(text).map((thing) => ({ ...thing, num: thing.num * times }));
    const price = type === Kind.ingots ? (row.jiansheyb ?? '') : column('jianshexh');
    // This is the last step that can refuse: nothing has been changed before it, and nothing after
    // it returns null.
    if (!take(player, often(price))) return null;
    building.exp += Number(type === Kind.ingots ? row.ybjszjl1 : row.jszjl) * times;
    if (!all.includes(building)) all.push(building);
    const neededAt = (at: typeof row) => Number(at[season === 2 ? 'S2jianshez' : 'jianshez']);
    // Each level uses up what it needs and the rest carries over: 270 points against needs of 100
    // and 150 give two levels and leave 20. At the last level there is no next row, so the loop
    // stops and the remaining exp is kept.
    for (let at = row; rowOf(id, building.lv + 1) && building.exp >= neededAt(at); at = rowOf(id, building.lv)!) {
      building.exp -= neededAt(at);
      building.lv++;
    }
    // In the main phase of season 1 this is row 1073 for ingots and 1072 for things; in other
    // phases it is 0.
    const pointsRow = seasonPhase(player) === 'main' ? POINTS[season]?.[type === Kind.ingots ? 1 : 0] : 0;
    const points = server.setting(pointsRow ?? 0);
    const won = merge([...often(column(type === Kind.ingots ? 'ybjianshejl1' : 'jianshejl')), ...often(points)]);
    give(player, won);
    const power = powerOf(player);
    // find reads a single entry, so this counts on merge having joined the experience from both
    // rewards.
    if (power) growPower(server, power, won.find((thing) => thing.type === POWER_EXPERIENCE)?.num ?? 0);
    return building;
  };

  const list = (player: Player, isSeasonMap: boolean, cityId: number) =>
    holds(player, isSeasonMap, cityId) ? { cityId, houseList: buildingsOf(server, isSeasonMap ? 2 : 1, cityId) } : null;

  server.on(4531, (player, { cityId }) => {
    const answer = list(player, false, cityId);
    if (answer) player.send(4531, answer);
  });
  server.on(4901, (player, { cityId }) => {
    const answer = list(player, true, cityId);
    if (answer) player.send(4901, answer);
  });
  /** Others who hold the city may stand before the same buildings. */
  const others = (player: Player, isSeasonMap: boolean, cityId: number) =>
    server.online.filter((other) => other !== player && holds(other, isSeasonMap, cityId));

  server.on(4532, (player, request) => {
    const house = build(player, false, request);
    if (!house) {
      tell(player, CHANGED);
      return;
    }
    player.send(4532, { house });
    // others has already checked holds for the same city, so list cannot be null here.
    for (const other of others(player, false, request.cityId)) other.send(4531, list(other, false, request.cityId)!);
  });
  server.on(4902, (player, request) => {
    const house = build(player, true, request);
    if (!house) {
      tell(player, CHANGED);
      return;
    }
    player.send(4902, { house });
    for (const other of others(player, true, request.cityId)) other.send(4901, list(other, true, request.cityId)!);
  });
}
