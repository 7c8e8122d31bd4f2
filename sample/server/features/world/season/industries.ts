import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import type { NormalOccupy, ZhenShou } from '../../../../../src/proto/gen/types';
import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { fight, ownSide } from '../../../kits/battle/fight';
import { enemiesWith } from '../../../kits/battle/strength';
import { onCityChange } from '../../../kits/cities/jianghu';
import { holdsCity, onSeasonMap } from '../../../kits/cities/onSeasonMap';
import { leavesWithSeason } from '../../../kits/left';
import { give, take } from '../../../state/bag';
import { companyOf } from '../../../state/heroes';
import { parseThings, type Thing } from '../../../state/items';
import { atDawn } from '../../../state/newDay';
import { titleOf } from '../../../state/offerDots';
import { bring } from '../../../state/people/mail';
import { usualLevel } from '../../../state/people/travellers';
import { perSeason, seasonOf } from '../../../state/season';

const SEASON = 2;
const HOUR = 3600;
const FIGHT = 100;
const GUARDS = 491006;
/** Output that nobody collects stops after so many hours. */
const MOST_HOURS = 24;
const COLLECT = 1;
const BUY = 2;
/** Rows of table `s2jianghuconst`. */
const Row = { levies: 57, occupied: 58, secondsForYuanbao: 63 };
/** In the weeks before the server's start some fields of the lowest level have been taken. */
const FIRST_LEVELS = [1, 3];

interface Works {
  readonly occupied: Map<number, NormalOccupy>;
  /** The highest level of each type whose first capture has been rewarded. */
  readonly firsts: Map<number, number>;
  /** Some were lost while he was away, and he hasn't heard of it. */
  hasLost: boolean;
}

interface Levies {
  /** A levy that has been made and collected has no end and no hero any more. */
  all: Map<number, ZhenShou>;
  count: number;
}

const worksOf = perSeason(
  (): Works => ({ occupied: new Map(), firsts: new Map(FIRST_LEVELS.map((type) => [type, 1])), hasLost: false }),
  (): Works => ({ occupied: new Map(), firsts: new Map(), hasLost: false }),
);

/** A new day forgets those that are over; whoever is still out comes back later. */
const leviesOf = perDay((): Levies => ({ all: new Map(), count: 0 }), {
  renew: (_player, { all }) => ({ all: new Map([...all].filter(([, { endTime }]) => endTime > 0)), count: 0 }),
});

/** Industries beside the cities of the season's map: they are taken by a fight, yield by the hour, and send out heroes. */
export function industries(server: GameServer): void {
  const rowOf = (id: number) => server.row('s2chanye', id);
  const constOf = (row: number) => Number.parseInt(server.row('s2jianghuconst', row)?.args ?? '', 10);

  const isHeld = (player: Player, id: number): boolean => holdsCity(player, Number(rowOf(id)?.linkId));

  /** Full hours only; what is left of an hour counts on. */
  const collect = (work: NormalOccupy): Thing[] => {
    const hours = Math.floor((server.seconds() - work.cur) / HOUR);
    work.cur += hours * HOUR;
    const paid = Math.min(MOST_HOURS, hours);
    const yields = paid > 0 ? parseThings(rowOf(work.id)?.chanl ?? '') : [];
    return yields.map((thing) => ({ ...thing, num: thing.num * paid }));
  };

  /** Better heroes bring more of the first thing. */
  const broughtBy = (player: Player, { id, gid }: ZhenShou): Thing[] => {
    const row = rowOf(id);
    const things = parseThings(row?.zhenscl ?? '');
    const quality = companyOf(player).heroes.find((hero) => hero.id === gid)?.quality ?? 0;
    const bonus = (row?.xiakepinzjc ?? '').split(',').find((entry) => entry.startsWith(`${quality}_`));
    const [first] = things;
    return first && bonus ? [...things, { ...first, num: Number(bonus.split('_')[1]) }] : things;
  };

  /** Nobody gets at an industry whose city is lost: its harvest comes home, and so does a hero who is done there. */
  const leaveLost = (player: Player): void => {
    const [works, { all }] = [worksOf(player), leviesOf(player)];
    const { occupied } = works;
    const isDone = ({ endTime }: ZhenShou) => endTime > 0 && endTime <= server.seconds();
    const lost = [...occupied.values()].filter(({ id }) => !isHeld(player, id));
    const back = [...all.values()].filter((levy) => isDone(levy) && !isHeld(player, levy.id));
    for (const { id } of lost) occupied.delete(id);
    for (const { id } of back) all.set(id, { id, gid: '', endTime: 0 });
    const things = [...lost.flatMap(collect), ...back.flatMap((levy) => broughtBy(player, levy))];
    works.hasLost ||= lost.length > 0;
    if (works.hasLost && player.connection) {
      works.hasLost = false;
      tell(player, '城换了旗，农庄的人先撤回来了。');
    }
    if (things.length > 0) bring(player, titleOf(server, SysId.SAIJI2_INDUSTRIES), things);
  };

  const worksNow = (player: Player): Works => {
    leaveLost(player);
    return worksOf(player);
  };

  const stateOf = (player: Player) => {
    const { occupied, firsts } = worksNow(player);
    const { all, count } = leviesOf(player);
    return {
      shouZhanReward: [...firsts].map(([type, level]) => ({ type, level })),
      normalOccupy: [...occupied.values()],
      zhenShouCity: [...all.values()],
      zhenShouCnt: count,
    };
  };

  onSeasonMap(server, (player) => ({ chanye: stateOf(player) }));
  server.on(5831, (player) => player.send(5831, stateOf(player)));
  // Heroes can be sent out again.
  atDawn(server, (player) => {
    if (seasonOf(player) === SEASON) player.send(5831, stateOf(player));
  });
  onCityChange(server, (_, { holder }) => {
    if (!holder) return;
    const hasLost = (player: Player) => [...worksOf(player).occupied.keys()].some((id) => !isHeld(player, id));
    for (const player of server.players.values()) {
      if (seasonOf(player) === SEASON && hasLost(player)) player.send(5831, stateOf(player));
    }
  });

  /** Only the power that holds the city gets in. */
  const mayWork = (player: Player, id: number): boolean => {
    const row = rowOf(id);
    if (row && !isHeld(player, id))
      tell(player, `${server.row('s2lingdi', Number(row.linkId))?.name}不在本势力手里了。`);
    return row !== undefined && isHeld(player, id);
  };

  server.on(5833, (player, { id }) => {
    const { occupied, firsts } = worksNow(player);
    const row = rowOf(id);
    if (!row || occupied.has(id) || !mayWork(player, id)) return;
    if (occupied.size >= constOf(Row.occupied)) {
      tell(player, '手上的农庄照看不过来了，先放下一处。');
      return;
    }
    const [type, level] = [Number(row.leix), Number(row.dengj)];
    const isFirst = (firsts.get(type) ?? 0) + 1 === level;
    const rewards = isFirst ? parseThings(row.shouzjl ?? '') : [];
    const own = ownSide(player);
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.meadow, rewards };
    const power = Number(row.zhanlitj);
    const guards = enemiesWith(server, GUARDS, own, power);
    // The same people guard all of them, and are older where they are stronger.
    const info = { ...guards.info, lv: usualLevel(power) };
    const { record, won } = fight(player, own, { ...guards, info }, rules);
    player.send(1801, record);
    if (!won) return;
    const now = server.seconds();
    const update = { id, start: now, cur: now };
    occupied.set(id, update);
    if (isFirst) firsts.set(type, level);
    give(player, rewards, null);
    player.send(5833, { update, ...(isFirst && { shouzhan: { type, level } }) });
  });

  server.on(5837, (player, { chanyeId }) => {
    const all = [...worksNow(player).occupied.values()];
    const wanted = chanyeId === 0 ? all : all.filter(({ id }) => id === chanyeId);
    const things = wanted.flatMap(collect);
    if (things.length > 0) give(player, things);
    else tell(player, '还没到收成的时候，满半个时辰再来。');
    player.send(5837, { normalOccupy: wanted });
  });

  /** What has grown there goes home with him who gives it up. */
  server.on(5834, (player, { id }) => {
    const { occupied } = worksOf(player);
    const work = occupied.get(id);
    if (!work) return;
    const things = collect(work);
    occupied.delete(id);
    player.send(5834, { id });
    if (things.length > 0) give(player, things);
  });

  /** Says why nobody can be sent out. */
  const send = (player: Player, id: number, gid: string): ZhenShou | null => {
    const levies = leviesOf(player);
    const row = rowOf(id);
    const isFree = companyOf(player).heroes.some((hero) => hero.id === gid && hero.sysId !== player.heroId);
    const isAway = [...levies.all.values()].some((levy) => levy.gid === gid);
    if (!row || levies.all.has(id) || !isFree || isAway || !mayWork(player, id)) return null;
    if (levies.count >= constOf(Row.levies) || !take(player, parseThings(row.zhensxh ?? ''))) return null;
    const update = { id, gid, endTime: server.seconds() + Number(row.zhenssc) };
    levies.all.set(id, update);
    levies.count++;
    return update;
  };

  server.on(5835, (player, { id, gid }) => {
    const update = send(player, id, gid);
    if (update) player.send(5835, { update, zhenShouCnt: leviesOf(player).count });
  });

  // Nobody works on the next season's map yet: all come home, and their harvest with them.
  leavesWithSeason(server, SysId.SAIJI2_INDUSTRIES, (player) => {
    const { all } = leviesOf(player);
    const away = [...all.values()].filter(({ endTime }) => endTime > 0);
    all.clear();
    return [
      ...[...worksOf(player).occupied.values()].flatMap(collect),
      ...away.flatMap((levy) => broughtBy(player, levy)),
    ];
  });

  server.on(5836, (player, { chanyeId, gid, type }) => {
    const levies = leviesOf(player);
    const duration = Number(rowOf(chanyeId)?.zhenssc ?? 0);
    const running = levies.all.get(chanyeId);
    const left = running ? Math.max(0, running.endTime - server.seconds()) : duration;
    if (running && running.endTime <= 0) return;
    if (type === COLLECT && (!running || left > 0)) return;
    const price = type === BUY ? Math.ceil(left / constOf(Row.secondsForYuanbao)) : 0;
    if (player.get(AttrId.YuanBao) < price) return;
    const levy = running ?? send(player, chanyeId, gid);
    if (!levy) return;
    if (price > 0) take(player, [{ type: AttrId.YuanBao, id: 0, num: price }]);
    give(player, broughtBy(player, levy));
    const update = { id: chanyeId, gid: '', endTime: 0 };
    levies.all.set(chanyeId, update);
    player.send(5836, { update, zhenShouCnt: levies.count });
  });
}
