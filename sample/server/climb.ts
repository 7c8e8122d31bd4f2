/*
 * Registers the commands of a weekly solo tower: fights floor by floor, a formation, relics,
 * rewards, a ranking and a shop. Weekly state comes from climbOf and daily counts from dayOf;
 * handlers change these objects in place before they answer. A fight passes refusal, measures the
 * guards by the bare company, strengthens the company's side with its relics and, when won, raises
 * pass. From pass follow the next guard, the rewards that can be fetched and the goods that can be
 * bought.
 */
import { AttrId } from '../../src/defs/GameEnum';
import type { BraveJewelPosInfo, BraveRankInfo } from '../../src/proto/gen/types';
import { give, take } from './bag';
import { FIELDS } from './battlefields';
import { isWithin, nextWeek, perDay, thisWeek, weekday } from './days';
import { atEachEnd } from './ends';
import { fight, ownSide, type Side } from './fight';
import type { GameServer } from './GameServer';
import { companyOf, powerOf } from './heroes';
import { parseThings } from './items';
import type { Player } from './Player';
import { onPaid } from './paid';
import { tell } from './people';
import { type Place, payPlaces, placeOf, placesBy } from './places';
import { placeText, rankPrize } from './rankPrize';
import { inForm } from './sideOf';
import { enemiesWith } from './strength';

/** So often has the server been merged with others: nobody climbs before that, and the calendar gives more. */
export const MERGES = 1;
/** Kind of fight; the client lets those with the privilege skip it. */
const FIGHT = 46;
const PRIVILEGE = 69010;
const SLOTS = 6;
const TRIES = 10;
const OFFERED = 3;
/** Guards are so strong beside the company as it was when the week began. */
const GUARD = { base: 0.7, perFloor: 0.06 };
/**
 * The guard of floor n has id 155,000 + n: after 4 beaten floors comes 155,005.
 */
const FIRST_GUARD = 155_000;
/** Extra things lie about in so many of all cases. */
const FIND = 0.3;
/** From this floor on some of the relics are better. */
const BETTER = { from: 10, chance: 0.25 };
const RANKS = 100;
const WEEKLY_LETTER = 172;
/** Rows of table `const`. */
const Row = { moreTries: 1078, accounts: 1079 } as const;
const Slot = { locked: 0, free: 2, filled: 3 } as const;
const Rewards = { targets: 1, privileges: 2 } as const;
/** How long a limit of the shop holds. */
const DAILY = '1';

interface Climb {
  /**
   * Floors beaten this week; the next fight is for pass + 1.
   */
  pass: number;
  /** The company's strength when the week began. */
  strength: number;
  hasPrivilege: boolean;
  targets: number[];
  privileges: number[];
  /** Hero ids by slot. */
  formation: string[];
  /** Relics by slot, 0 for none; as many as slots are open. */
  relics: number[];
  offered: number[];
  rolls: number;
  bought: Map<number, number>;
}

/** The tower that everybody climbs alone, anew each week. */
export function climb(server: GameServer): void {
  const constant = (row: number) => server.row('const', row)?.args ?? '';
  const cycleOf = (week: number) => 1 + (week % 2);
  // Cycles are joined by underscores, as in 1_2; a row without any counts in both.
  const inCycle = (cycles: string | undefined, week: number) =>
    !cycles || cycles.split('_').includes(String(cycleOf(week)));
  // The last row's id, so the table has to run upwards.
  const top = () => server.idsOf('ycdorvel').at(-1) ?? 0;

  const relicRow = (relic: number) => server.row('cangpin', relic);
  const familyOf = (relic: number) => relicRow(relic)?.fuid;
  // The same family one level higher, or 0 when there is none.
  const better = (relic: number): number => {
    const row = relicRow(relic);
    return Number(server.findRow('cangpin', { fuid: row?.fuid ?? '', lv: Number(row?.lv) + 1 })?.id ?? 0);
  };

  // Copies the formation, so that changes here leave the company's own alone. Slots without a
  // price start open; from then on the length of relics is the number of open slots.
  const newClimb = (player: Player): Climb => ({
    pass: 0,
    strength: powerOf(player),
    hasPrivilege: false,
    targets: [],
    privileges: [],
    formation: [...companyOf(player).formation],
    relics: server.idsOf('cangpingz').flatMap((slot) => (server.row('cangpingz', slot)?.jiesuo ? [] : [0])),
    offered: [],
    rolls: 0,
    bought: new Map(),
  });

  // A new week measures strength afresh and drops privilege, fetched rewards, rolls and purchases.
  // The relics are set to 0 rather than removed, because a shorter list would lock paid slots
  // again.
  const climbOf = perDay(newClimb, {
    period: thisWeek,
    /** The formation and the slots that were paid for stay. */
    renew: (player, { formation, relics }) => ({ ...newClimb(player), formation, relics: relics.map(() => 0) }),
  });
  const dayOf = perDay(() => ({ fought: 0, bought: new Map<number, number>() }));

  /** The places of the week; people of the road climb a little each day, and few of them come far. */
  const places = () =>
    placesBy(server, ({ rid, player }) => {
      if (player) return climbOf(player).pass;
      // Follows from the rid alone: rid 1 gives 0.37 squared, about 0.137. With a top of 100,
      // weekday 7 makes that floor 13, and even a zeal of 1 ends one floor below the top.
      const zeal = (((Number(rid) * 37) % 101) / 100) ** 2;
      return Math.floor((zeal * (top() - 1) * (weekday(server) + 2)) / 9);
    });
  const recordOf = ({ person, rank, score: pass }: Place): BraveRankInfo => {
    const { name, head, quality, frame: headBox } = person;
    return { rank, pass, name, head, quality, headBox };
  };

  // Marks nothing; a handler that pays these ids has to add them to targets itself, and only after
  // asking here.
  const openTargets = (week: number, { pass, targets }: Climb) =>
    server.idsOf('mubiaojiangli').filter((id) => {
      const row = server.row('mubiaojiangli', id);
      return inCycle(row?.zhouqi, week) && Number(row?.cengshu) <= pass && !targets.includes(id);
    });
  const rewardsOf = (table: string, column: string, ids: readonly number[]) =>
    ids.flatMap((id) => parseThings(server.row(table, id)?.[column] ?? ''));

  // What was reached and not fetched comes with the prize of the place.
  atEachEnd(server, nextWeek, () => {
    payPlaces(places(), {
      letter: WEEKLY_LETTER,
      says: ({ rank, score }) => [String(score), placeText(rank)],
      prize: ({ rank, person }) => [
        ...rewardsOf('mubiaojiangli', 'jiangli', openTargets(thisWeek(server), climbOf(person.player!))),
        ...rankPrize(server, 'paihangjiangli', rank, { reward: 'pmjl' }),
      ],
    });
  });

  // ---- the state

  const triesLeft = (player: Player): number => {
    const more = climbOf(player).hasPrivilege ? Number(constant(Row.moreTries)) : 0;
    // Lost fights count too. If the privilege brings 5 more, 3 fights leave 10 + 5 - 3 = 12.
    return Math.max(0, TRIES + more - dayOf(player).fought);
  };

  // A hero who has left the company becomes an empty text, so that the others keep their slots.
  const placed = (player: Player): string[] => {
    const { heroes } = companyOf(player);
    return climbOf(player).formation.map((id) => (heroes.some((hero) => hero.id === id) ? id : ''));
  };
  const positions = (player: Player) => placed(player).flatMap((gId, index) => (gId ? [{ pos: index + 1, gId }] : []));

  // Rounded to hundreds. A strength of 100,000 meets 76,000 on the first floor and 100,000 on the
  // fifth; what the company gains during the week does not raise it.
  const guardPower = ({ strength, pass }: Climb) =>
    Math.round((strength * (GUARD.base + GUARD.perFloor * (pass + 1))) / 100) * 100;

  // Reads the state as it stands, so callers change pass and the day's count first.
  const nextGuard = (player: Player) => {
    const run = climbOf(player);
    return {
      pass: run.pass,
      restFightCnt: triesLeft(player),
      nextNpcId: run.pass < top() ? FIRST_GUARD + run.pass + 1 : 0,
      limit: SLOTS,
      sg: positions(player).length === 0,
      score: String(guardPower(run)),
    };
  };

  // Positions count from 1. With relics [0, 7], the first is free, the second filled and the third
  // locked.
  const slotOf = ({ relics }: Climb, pos: number): BraveJewelPosInfo => {
    const jewel = relics[pos - 1] ?? 0;
    return { pos, jewel, state: pos > relics.length ? Slot.locked : jewel ? Slot.filled : Slot.free };
  };

  server.atLogin(() => ({ mergeServerCnt: MERGES }));

  server.on(5561, (player) => {
    const run = climbOf(player);
    player.send(5561, {
      ...nextGuard(player),
      privilege: run.hasPrivilege,
      hadRews: run.targets,
      hadPriRews: run.privileges,
      posInfos: positions(player),
      jewelPosInfos: server.idsOf('cangpingz').map((pos) => slotOf(run, pos)),
      unRecJewels: run.offered,
      jewelRefreshCnt: run.rolls,
      which: cycleOf(thisWeek(server)),
    });
  });

  // ---- fights

  /** On the day of the accounts nobody climbs for a while. */
  const isClosed = (): boolean => {
    const [day, window = ''] = constant(Row.accounts).split(',');
    return weekday(server) === Number(day) && isWithin(server, window);
  };

  /** Relics strengthen everybody who climbs. */
  const withRelics = (side: Side, { relics }: Climb): Side => {
    // Takes the digits before the first percent sign of each relic's text, and 0 where there are
    // none. Shares are added, not multiplied: 5% and 10% make a force of 1.15.
    const share = relics.reduce((sum, relic) => sum + Number(/(\d+)%/.exec(relicRow(relic)?.ms ?? '')?.[1] ?? 0), 0);
    const force = 1 + share / 100;
    const fighters = side.fighters.map((one) => {
      const hpMax = Math.round(one.hpMax * force);
      const unit = { ...one.unit, maxhp: String(hpMax), hp: String(hpMax) };
      return { ...one, unit, hp: hpMax, hpMax, attack: one.attack * force, defence: one.defence * force };
    });
    return { ...side, fighters };
  };

  // Takes the drawn one out, so that it cannot come twice; the array is changed, so callers pass a
  // fresh one.
  const draw = <T>(from: T[]): T => from.splice(Math.floor(server.random() * from.length), 1)[0]!;

  /** Relics of different families. */
  const drawRelics = ({ pass }: Climb): number[] => {
    const ofLevel = (level: number) => server.idsOf('cangpin').filter((id) => Number(relicRow(id)?.lv) === level);
    const relics = ofLevel(1);
    return Array.from({ length: OFFERED }, () => {
      const relic = draw(relics);
      // The victory has already raised pass here, so beating floor 10 is enough for the better
      // chance.
      return pass >= BETTER.from && server.random() < BETTER.chance ? better(relic) : relic;
    });
  };

  const refusal = (player: Player): string => {
    const { pass } = climbOf(player);
    if (isClosed()) return '正在清点上周的楼层，稍后再来。';
    if (pass >= top()) return '已经在楼顶了，再上就是云。';
    if (triesLeft(player) <= 0) return '今天登不动了，明日再来。';
    return positions(player).length === 0 ? '一个人都没带，先去布阵。' : '';
  };

  server.on(5562, (player) => {
    const refused = refusal(player);
    if (refused) {
      tell(player, refused);
      return;
    }
    const run = climbOf(player);
    const floor = server.row('ycdorvel', run.pass + 1);
    // Sure things stand before the semicolon, chance finds after it. One roll decides about all
    // the finds together.
    const [sure = '', chance = ''] = (floor?.jiangli ?? '').split(';');
    const rewards = [...parseThings(sure), ...(server.random() < FIND ? parseThings(chance) : [])];
    const own = ownSide(player, placed(player));
    // Guards are measured by the company without its relics.
    const guards = enemiesWith(server, FIRST_GUARD + run.pass + 1, own, guardPower(run));
    // Few or many, with sleep or without: some make more of their power than others.
    const form = Number(floor?.lidao) / 100;
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.temple, rewards };
    const { record, won } = fight(player, withRelics(own, run), inForm(guards, form), rules);
    // Counts defeats too, and before nextGuard tells how many tries are left.
    dayOf(player).fought++;
    player.send(1801, record);
    if (won) {
      // Raised first, because the offer depends on the new floor. It replaces an offer that was
      // not used; at the top there is none.
      run.pass++;
      run.offered = run.pass < top() ? drawRelics(run) : [];
      give(player, rewards, null);
    }
    player.send(5562, { ...nextGuard(player), unRecJewels: won ? run.offered : [] });
  });

  // ---- formation

  server.on(5563, (player, { pos, gId }) => {
    const run = climbOf(player);
    run.formation = placed(player);
    const { formation } = run;
    const from = formation.indexOf(gId);
    const most = Math.min(SLOTS, player.get(AttrId.ZhenMaxNum));
    // Moving a placed hero or replacing one adds nobody; only a newcomer on an empty slot needs
    // room.
    const hasRoom = from >= 0 || formation[pos - 1] || formation.filter(Boolean).length < most;
    if (pos < 1 || pos > SLOTS || !hasRoom || !companyOf(player).heroes.some(({ id }) => id === gId)) return;
    // Putting a on position 2 of [a, b] gives [b, a]. A newcomer has no old slot, so the one he
    // replaces drops out.
    const other = formation[pos - 1] ?? '';
    if (from >= 0) formation[from] = other;
    formation[pos - 1] = gId;
    const changed = from >= 0 && from !== pos - 1 ? [from, pos - 1] : [pos - 1];
    player.send(5563, { posInfoUpd: changed.map((slot) => ({ pos: slot + 1, gId: formation[slot] ?? '' })) });
  });

  server.on(5564, (player, { gId }) => {
    const run = climbOf(player);
    if (!run.formation.includes(gId)) return;
    run.formation = run.formation.map((id) => (id === gId ? '' : id));
    player.send(5564, { gId });
  });

  server.on(5565, (player) => {
    const run = climbOf(player);
    // Sorts a copy, since sort would reorder the company's own list.
    const strongest = [...companyOf(player).heroes].sort((a, b) => Number(b.zhanli) - Number(a.zhanli));
    const most = Math.min(SLOTS, player.get(AttrId.ZhenMaxNum));
    run.formation = Array.from({ length: SLOTS }, (_, slot) => (slot < most ? (strongest[slot]?.id ?? '') : ''));
    player.send(5565, { posInfoUpd: positions(player) });
  });

  // ---- relics

  server.on(5568, (player) => {
    climbOf(player).offered = [];
    player.send(5568, {});
  });

  server.on(5570, (player) => {
    const run = climbOf(player);
    // Slots open in order and the request names none: with 2 open, row 3 gives the price.
    const pos = run.relics.length + 1;
    const row = server.row('cangpingz', pos);
    if (!row) return;
    if (!take(player, parseThings(row.jiesuo ?? ''))) {
      tell(player, '元宝不够，格子还锁着。');
      return;
    }
    run.relics.push(0);
    player.send(5569, { jewelPosUpd: slotOf(run, pos) });
  });

  server.on(5571, (player, { pos }) => {
    const run = climbOf(player);
    const held = run.relics[pos - 1];
    // The ranges include both ends and count the exchange now wanted: with no rolls yet, 1_3 fits.
    // Past the last range there is no price and the request is ignored.
    const price = server.idsOf('sxcangpin').find((id) => {
      const [first = 0, last = 0] = (server.row('sxcangpin', id)?.cishu ?? '').split('_').map(Number);
      return run.rolls + 1 >= first && run.rolls + 1 <= last;
    });
    if (!held || !price) return;
    if (!take(player, parseThings(server.row('sxcangpin', price)?.xiaohao ?? ''))) {
      tell(player, '元宝不够，旧物不肯换。');
      return;
    }
    const families = new Set(run.relics.map(familyOf));
    // The same level, and a family that lies in no slot; this rules out the exchanged relic itself
    // as well.
    const others = server
      .idsOf('cangpin')
      .filter((id) => relicRow(id)?.lv === relicRow(held)?.lv && !families.has(familyOf(id)));
    run.relics[pos - 1] = draw(others);
    run.rolls++;
    player.send(5571, { jewelPosUpd: slotOf(run, pos), jewelRefreshCnt: run.rolls });
  });

  server.on(5572, (player, { jewel, subPos }) => {
    const run = climbOf(player);
    // Without a position the first empty slot is meant. If all are full, indexOf gives -1, held is
    // undefined and the offer stays.
    const slot = subPos > 0 ? subPos - 1 : run.relics.indexOf(0);
    const held = run.relics[slot];
    if (!run.offered.includes(jewel) || held === undefined) return;
    const isSame = held > 0 && familyOf(held) === familyOf(jewel);
    // An offer of the same family lifts the held relic one level, whatever the offer's own level:
    // 2 becomes 3, and the highest stays. Another family takes the slot over.
    run.relics[slot] = isSame ? better(held) || held : jewel;
    run.offered = [];
    player.send(5572, { jewelPosUpd: slotOf(run, slot + 1) });
  });

  // ---- rewards, ranking, shop

  server.on(5566, (player, { type }) => {
    const run = climbOf(player);
    const week = thisWeek(server);
    if (type === Rewards.targets) {
      const ids = openTargets(week, run);
      run.targets.push(...ids);
      give(player, rewardsOf('mubiaojiangli', 'jiangli', ids));
    } else if (type === Rewards.privileges && run.hasPrivilege) {
      const ids = server.idsOf('tequan').filter((id) => {
        const row = server.row('tequan', id);
        return inCycle(row?.zhouqi2, week) && Number(row?.cengshu2) <= run.pass && !run.privileges.includes(id);
      });
      run.privileges.push(...ids);
      give(player, rewardsOf('tequan', 'jiangli2', ids));
    }
    player.send(5566, { type, hadRews: run.targets, hadPriRews: run.privileges });
  });

  onPaid(server, (player, product) => {
    if (product !== PRIVILEGE) return;
    // Set before triesLeft is asked, so that the answer includes the extra tries. It ends with the
    // week.
    climbOf(player).hasPrivilege = true;
    player.send(5573, { privilege: true, restFightCnt: triesLeft(player) });
  });

  server.on(5567, (player) => {
    const all = places();
    // Searched in the whole list, so a place beyond the first 100 is shown too.
    const own = placeOf(all, player.rid);
    player.send(5567, { rankInfos: all.slice(0, RANKS).map(recordOf), ...(own && { myRankInfo: recordOf(own) }) });
  });

  // The text reads kind_limit: 1_5 allows five a day, any other kind counts over the week.
  const boughtIn = (player: Player, good: number) =>
    server.row('shangdian', good)?.xiangou?.split('_')[0] === DAILY ? dayOf(player).bought : climbOf(player).bought;
  const soldTo = (player: Player, good: number) => ({ sId: good, buyCnt: boughtIn(player, good).get(good) ?? 0 });

  server.on(5574, (player) => {
    player.send(5574, { shopInfos: server.idsOf('shangdian').map((good) => soldTo(player, good)) });
  });

  server.on(5575, (player, { sId, cnt }) => {
    const row = server.row('shangdian', sId);
    const { buyCnt } = soldTo(player, sId);
    const limit = Number(row?.xiangou?.split('_')[1] ?? 0);
    // With a limit of 5 and 3 bought, 2 more pass and 3 are refused; a limit of 0 means none.
    if (!row || cnt < 1 || Number(row.jiesuo) > climbOf(player).pass || (limit > 0 && buyCnt + cnt > limit)) return;
    const times = (text = '') => parseThings(text).map((thing) => ({ ...thing, num: thing.num * cnt }));
    // The cycle is checked before take, so that a good of the other week costs nothing.
    if (!inCycle(row.zhouqi, thisWeek(server)) || !take(player, times(row.shoujia))) return;
    boughtIn(player, sId).set(sId, buyCnt + cnt);
    give(player, times(row.shangp));
    player.send(5575, { shopInfos: soldTo(player, sId) });
  });
}
