/*
 * Keeps two counts of the pills each hero takes, one lasting and one for the day, and turns the
 * lasting one into attributes. Message 2605 feeds a pill to whoever sits in the given practice
 * room: first the obstacles are checked, then the pill is paid, both counts go up, and inner power
 * is credited through `gain`. 2607 and 2608 report the counts as text.
 */
import type { DrugEat } from '../../../../../src/proto';
import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { type Pairs, pairsOf } from '../../../state/attributes';
import { companyOf, gives, grown } from '../../../state/heroes';
import { describeRoom, gain, heroIn, practiceOf, takePill, yearRow } from './practice';

/** Row of table `const`: how many pills of a kind a hero may have in a day. */
const A_DAY = 1040;

/** How many pills of each sort, by hero. */
type Pills = Map<string, Map<number, number>>;

/**
 * Stores the empty map at the first request, so callers can write straight into what they get;
 * 2605 relies on that.
 */
function countsOf(pills: Pills, hero: string): Map<number, number> {
  const known = pills.get(hero) ?? new Map<number, number>();
  pills.set(hero, known);
  return known;
}

const allPills = perPlayer((): Pills => new Map());
const pillsToday = perDay((): Pills => new Map());
const takenBy = (player: Player, hero: string) => countsOf(allPills(player), hero);
const todayOf = (player: Player, hero: string) => countsOf(pillsToday(player), hero);

/** How many pills of a recipe each hero has taken. */
export function pillsTaken(player: Player, recipe: number): DrugEat[] {
  const isOf = (pill: number) => Number(player.server.row('drugbranch', pill)?.number) === recipe;
  return companyOf(player).heroes.map(({ id, sysId }) => {
    const counts = [...takenBy(player, id)].filter(([pill]) => isOf(pill));
    return { sysId, value: counts.reduce((sum, [, count]) => sum + count, 0) };
  });
}

/** Pills make heroes stronger for good, or help them in their practice. */
export function heroPills(server: GameServer): void {
  /** The more a hero has had of a pill, the less the next one does. */
  const pillAttributes = (pill: number, count: number): Pairs => {
    const row = server.row('drugbranch', pill);
    // Each tier reads last_percent. With "3_100,5_50" and a count of 4, pills 1 to 3 add 1 each
    // and the fourth 0.5, so a basic value of 10 becomes 35. Tiers must ascend, as the first match
    // wins; past the last tier a pill adds nothing.
    const tiers = (row?.ratio ?? '').split(',').map((tier) => tier.split('_').map(Number));
    let whole = 0;
    for (let i = 1; i <= count; i++) whole += (tiers.find(([last = 0]) => i <= last)?.[1] ?? 0) / 100;
    return pairsOf(row?.Basics).map(([id, value]) => [id, value * whole]);
  };

  gives(server, (player, { id }) => [...takenBy(player, id)].flatMap(([pill, count]) => pillAttributes(pill, count)));

  /** Nobody takes a pill that does nothing for him. */
  const whyNot = (player: Player, heroId: string, itemId: number): string | undefined => {
    const { years, power } = practiceOf(player, heroId);
    const row = server.row('drugbranch', itemId);
    // With "10_20", 10 and 20 years are both allowed; a missing stage leaves `last` at 0 and so
    // sets no bounds.
    const [first = 0, last = 0] = (row?.stage ?? '').split('_').map(Number);
    const next = yearRow(server, years + 1);
    const limit = Number(row?.limit);
    if (last > 0 && (years < first || years > last)) return `内力${first}到${last}年才能服用`;
    // Power stands at the next year's need just before a breakthrough, since `gain` would
    // otherwise have turned it into a year.
    if (Number(row?.getPower) > 0 && (!next || power >= Number(next.power))) return '内力已满，再吃也是白吃';
    if (limit > 0 && (takenBy(player, heroId).get(itemId) ?? 0) >= limit) return '这种丹药，他这辈子吃够了';
    if (!Number(row?.dailyLimit)) return undefined;
    // Different pills with the same `number` share one daily allowance.
    const sameKind = [...todayOf(player, heroId)].filter(
      ([other]) => server.row('drugbranch', other)?.number === row?.number,
    );
    const count = sameKind.reduce((sum, [, num]) => sum + num, 0);
    return count >= Number(server.setting(A_DAY)) ? '今天吃得够多了，明日再来' : undefined;
  };

  server.on(2605, (player, { id, itemId }) => {
    const hero = heroIn(player, id);
    const row = server.row('drugbranch', itemId);
    if (!hero || row?.show !== '0') return;
    const obstacle = whyNot(player, hero, itemId);
    if (obstacle) tell(player, obstacle);
    // Payment comes after the checks, so a refused pill stays in the bag.
    if (obstacle || !takePill(player, itemId)) return;
    for (const counts of [takenBy(player, hero), todayOf(player, hero)]) {
      counts.set(itemId, (counts.get(itemId) ?? 0) + 1);
    }
    gain(server, practiceOf(player, hero), Number(row.getPower));
    // The lasting count feeds `gives`, so the hero's attributes have to follow.
    grown(player, hero);
    player.send(2605, { room: describeRoom(player, id) });
  });

  // Two of pill 101 and one of 102 become "101_2,102_1".
  const listed = (counts: Iterable<readonly [number, number]>) => [...counts].map((entry) => entry.join('_')).join(',');
  // For those with a daily limit only today's count.
  server.on(2607, (player, { xiakeId }) => {
    const isDaily = (pill: number) => Number(server.row('drugbranch', pill)?.dailyLimit) > 0;
    const forGood = [...takenBy(player, xiakeId)].filter(([pill]) => !isDaily(pill));
    const today = [...todayOf(player, xiakeId)].filter(([pill]) => isDaily(pill));
    player.send(2607, { itemStr: listed([...forGood, ...today]) });
  });
  server.on(2608, (player, { xiakeId }) => player.send(2608, { itemStr: listed(takenBy(player, xiakeId)) }));
}
