/*
 * Keeps one ladder for each server as a list of holders, where index 0 is place 1 and an entry is
 * either a player or an invented stranger. A player joins the list when his climber state is first
 * asked for. Lists of opponents remember who was shown, and a challenge is checked against that
 * memory before it is paid for, fought and reported; places change hands only after the reports.
 * Players can also be called on from below, and the end of each day pays every player on the
 * ladder by post.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { climbGold } from '../../src/features/contests/challenge/ring/climbGold';
import type { ContestRankEntityVo, ContestReportVo } from '../../src/proto/gen/types';
import { give, take } from './bag';
import { FIELDS } from './battlefields';
import { perDay, tomorrow } from './days';
import { developerCommand } from './developer';
import { newsDot, sendDot } from './dots';
import { atEachEnd } from './ends';
import { addNews, fight, News, ownSide, type Side } from './fight';
import type { GameServer } from './GameServer';
import { parseThings, type Thing } from './items';
import { post, WEEK } from './mail';
import { type Player, perPlayer, perServer } from './Player';
import { personOfPlayer, tell } from './people';
import { rankPrize } from './rankPrize';
import { Replays } from './replays';
import { looksOf } from './role';
import { sideOf } from './sideOf';
import { enemiesWith, usualLevel } from './strength';
import type { PushFields } from './wire';

const RING_FIGHT = 100;
const PLACES = 400;
const START = 386;
const VETERAN_START = 46;
/** The power of the first, and how much of it each next one has. */
const STRONGEST = 450_000;
/**
 * Power shrinks by one per cent a place: 450000, 445500, 441045 and so on.
 */
const NEXT = 0.99;
const ABOUT = 0.12;
/** The best three are always in sight, and so many places above the player's own. */
const BEST = 3;
const ABOVE = 4;
const EIGHT = 8;
const REPORTS = 20;
const REFRESH_PAUSE = 10;
/**
 * Seconds until a used free challenge comes back, half an hour.
 */
const CHALLENGE_RETURNS = 1800;
/** Who climbs to one of these places is cried out. */
const CRIED_OUT = 10;
/** Somebody from below calls on the player so often, and takes his place if he can. */
const CALLS_EVERY = 600;
/**
 * Callers come from so many places directly below the player.
 */
const CALLERS = 3;
/** What the place of the last day brings. */
const LETTER = 185;
/** Rows of table `const`: free challenges a day, the prices of more, and the lines of the ranking. */
const FREE_CHALLENGES = 3;
const PRICES = 5;
const LINES = 101;

/** Somebody of the road, who only lives here. */
type Stranger = Omit<ContestRankEntityVo, 'sort'>;

/**
 * The best place is the lowest number reached, and it stays when the player is pushed down; gold
 * and cries depend on it.
 */
interface Climber {
  best: number;
  calledAt: number;
  reports: ContestReportVo[];
  /** Whom he has seen last, by their places. */
  seen: ReadonlyMap<number, Player | Stranger>;
}

/**
 * A recovery of -1 means that no free challenge is on its way back; otherwise it is the second at
 * which one is due.
 */
const newDay = ({ server }: Player) => ({
  left: Number(server.row('const', FREE_CHALLENGES)?.args ?? 0),
  bought: 0,
  recovery: -1,
  wins: 0,
  claimed: [] as number[],
});
const dayOf = perDay(newDay);

/** Who holds the places, the same for everybody. */
const holdersOf = perServer((server): (Player | Stranger)[] => strangers(server));
/**
 * Strangers are told from players by having no rid, so that field must not be added to them.
 */
const isPlayer = (holder: Player | Stranger | undefined): holder is Player => holder !== undefined && 'rid' in holder;

/** Whoever comes for the first time gets the first place from his start on that nobody of the server holds. */
const climberOf = perPlayer((player): Climber => {
  const holders = holdersOf(player.server);
  const start = player.isVeteran ? VETERAN_START : START;
  // For a start of 386 the search begins at index 385. A stranger found there is dropped from the
  // ladder, while players keep their places.
  const free = holders.findIndex((holder, index) => index >= start - 1 && !isPlayer(holder));
  // If players hold everything from the start down, the newcomer is added at the end and the
  // ladder grows by one.
  const place = free < 0 ? holders.length : free;
  holders[place] = player;
  return { best: place + 1, calledAt: player.server.seconds(), reports: [], seen: new Map() };
});

/** The place that a role holds on the ladder. */
export function ringRank(player: Player): number {
  // Asking for the state puts a newcomer on the ladder; without it the search below could find
  // nothing and answer 0.
  climberOf(player);
  return holdersOf(player.server).indexOf(player) + 1;
}

/** How many free challenges a role has left. */
export const challengesLeft = (player: Player): number => dayOf(player).left;

function strangers(server: GameServer): Stranger[] {
  const heads = server.idsOf('toux');
  const zhanl = (id: number) => Number(server.row('battleout', id)?.zhanl ?? 0);
  const others = server.idsOf('battleout').filter((id) => String(id).startsWith('200'));
  return Array.from({ length: PLACES }, (_, index) => {
    const power = Math.round(STRONGEST * NEXT ** index);
    // Some places are held by line-ups of the game's own that are about as strong as their neighbours.
    const fitting = others.filter((id) => Math.abs(zhanl(id) / power - 1) < ABOUT);
    // Every third place takes a fitting line-up, if there is one; an npcId of 0 marks a person.
    // Quality drops by one every twelve places, from 6 for the first twelve to 2 from the 49th on.
    return {
      roleName: server.randomName(),
      rolePower: String(power),
      head: heads[(index * 7) % heads.length] ?? 0,
      npcId: index % 3 === 0 ? (fitting[index % fitting.length] ?? 0) : 0,
      quality: Math.max(2, 6 - Math.floor(index / 12)),
      lv: usualLevel(power),
    };
  });
}

/** The ring arena: one ladder for all players and for people of the road. */
export function ring(server: GameServer): void {
  const numberOf = (table: string, id: number, column: string) => Number(server.row(table, id)?.[column] ?? 0);
  const numberIn = (id: number) => Number(server.row('const', id)?.args ?? 0);
  // Entries are "count_price", with counts rising: for "2_10,5_20" the first two extra challenges
  // cost 10 each, the next three 20 each, and then no more are sold.
  const prices = () =>
    (server.row('const', PRICES)?.args ?? '').split(',').map((entry) => entry.split('_').map(Number));

  server.atReset(() => void holdersOf(server));
  const replays = new Replays(server, 'ring');

  // The place at midnight pays, whether its holder is there or not.
  atEachEnd(server, tomorrow, () => {
    for (const [index, holder] of holdersOf(server).entries()) {
      if (!isPlayer(holder)) continue;
      const place = rankPrize(server, 'contest_paimjl', index + 1, { reward: 'reward_day' });
      // What his wins have brought and he hasn't fetched comes along.
      const prize = [...place, ...waiting(holder).flatMap(prizeOf)];
      if (prize.length > 0) post(holder, LETTER, [String(index + 1)], prize, WEEK);
    }
  });

  const ownRecord = (player: Player): ContestRankEntityVo => ({
    sort: ringRank(player),
    roleName: player.name,
    rolePower: String(player.get(AttrId.Power)),
    head: looksOf(player).head,
    npcId: 0,
    quality: 2,
    lv: player.level,
  });

  // A stranger doesn't know his own place, so it is added from where he stands. The rank counts
  // from 1 and must exist on the ladder.
  const recordAt = (rank: number): ContestRankEntityVo => {
    const holder = holdersOf(server)[rank - 1]!;
    return isPlayer(holder) ? ownRecord(holder) : { sort: rank, ...holder };
  };

  /** Ranks that the role has never held bring gold. */
  const goldFor = (best: number, rank: number): Thing[] => {
    const bands = server.idsOf('contest_ranking').map((id) => {
      const row = server.row('contest_ranking', id);
      const [first = 0, last = 0] = (row?.rank ?? '').split('_').map(Number);
      return {
        best: first,
        worst: last,
        step: Number(row?.rank_reward),
        gold: parseThings(row?.reward ?? '')[0]?.num ?? 0,
      };
    });
    // Winning back a place brings nothing: with a best of 380, beating 380 again gives an empty
    // list.
    return rank < best ? [{ type: AttrId.YuanBao, id: 0, num: climbGold(bands, best, rank) }] : [];
  };

  /** The best places, and some above the player's own, the further away the lower he stands. */
  const placesFor = (player: Player): number[] => {
    const rank = ringRank(player);
    const range = (from: number, count: number) => Array.from({ length: count }, (_, index) => from + index);
    if (rank <= EIGHT) return range(1, EIGHT);
    // The gap is two to six per cent of the rank, at least 1. At rank 100 with a random value of
    // 0.5 it is 4, which shows 84, 88, 92 and 96 after the best three.
    const step = Math.max(1, Math.floor(rank * (0.02 + server.random() * 0.04)));
    // The lower limits 7, 6, 5 and 4 keep these places apart from each other and from the best
    // three.
    const above = range(1, ABOVE).map((count) => Math.max(BEST + ABOVE + 1 - count, rank - count * step));
    return [...range(1, BEST), ...above.reverse()];
  };
  const inSight = (player: Player): ContestRankEntityVo[] => {
    const places = placesFor(player);
    // The holders themselves are remembered, not copies, so a challenge can compare by identity.
    // Each new list replaces the old memory.
    climberOf(player).seen = new Map(places.map((place) => [place, holdersOf(server)[place - 1]!]));
    return places.map(recordAt);
  };

  const counts = (player: Player) => {
    const { left, bought, recovery } = dayOf(player);
    return { remainTime: left, remainBuy: (prices().at(-1)?.[0] ?? 0) - bought, recovery };
  };

  const pay = (player: Player): boolean => {
    const tries = dayOf(player);
    if (tries.left > 0) {
      tries.left--;
      // A timer that already runs is left alone, so using another free challenge doesn't put off
      // the one that is due.
      if (tries.recovery < 0) tries.recovery = server.seconds() + CHALLENGE_RETURNS;
      return true;
    }
    // Takes the first band whose count exceeds what was bought today; past the last band there is
    // no price and the challenge is refused.
    const price = prices().find(([count = 0]) => count > tries.bought)?.[1];
    if (price === undefined || !take(player, [{ type: AttrId.YuanBao, id: 0, num: price }])) return false;
    tries.bought++;
    return true;
  };

  const report = (
    player: Player,
    [attacker, defender]: readonly [ContestRankEntityVo, ContestRankEntityVo],
    hasAttackerWon: boolean,
    record: PushFields<1801>,
  ): void => {
    const ring = climberOf(player);
    const battlePath = replays.keep(record);
    const { frame } = looksOf(player);
    // Compares places as they were during the fight, so reports have to be written before the
    // places change.
    const isOwn = attacker.sort === ringRank(player);
    ring.reports.unshift({
      attackHead: attacker.head,
      attackName: attacker.roleName,
      atkQuality: attacker.quality,
      atkLv: attacker.lv,
      attackHeadBox: isOwn ? frame : 0,
      defenseHead: defender.head,
      defenseName: defender.roleName,
      defQuality: defender.quality,
      defLv: defender.lv,
      defenseHeadBox: isOwn ? 0 : frame,
      defNpcId: defender.npcId,
      isAtkWin: hasAttackerWon ? 1 : 0,
      battlePath,
    });
    // The newest report is in front, so the oldest fall off. The minimum keeps a short list from
    // being stretched with holes.
    ring.reports.length = Math.min(ring.reports.length, REPORTS);
  };

  /** Who holds a place, with his heroes. */
  const sideAt = ({ sort, npcId, rolePower, head, roleName, lv }: ContestRankEntityVo, own: Side): Side => {
    const lineUps = server.idsOf('battleout');
    // A person has no line-up of his own and borrows one by his place, so the same place brings
    // the same heroes: with 7 line-ups, place 10 uses index 2.
    const lineUp = npcId || (lineUps[(sort * 3) % lineUps.length] ?? 0);
    const side = enemiesWith(server, lineUp, own, npcId ? numberOf('battleout', lineUp, 'zhanl') : Number(rolePower));
    // A person keeps the borrowed heroes but appears under his own name, head and level.
    return npcId ? side : { ...side, info: { ...side.info, type: 0, id: head, headId: head, name: roleName, lv } };
  };

  const changePlaces = (one: number, other: number): void => {
    const holders = holdersOf(server);
    [holders[one - 1], holders[other - 1]] = [holders[other - 1]!, holders[one - 1]!];
  };

  /** Rewards for today's wins that wait. */
  const waiting = (player: Player): number[] => {
    const { wins, claimed } = dayOf(player);
    // A reward is reached when today's wins are at least the number in its row.
    const isReached = (id: number) => numberOf('contest_meirirw', id, 'chenggcs') <= wins;
    return server.idsOf('contest_meirirw').filter((id) => isReached(id) && !claimed.includes(id));
  };
  const prizeOf = (id: number) => parseThings(server.row('contest_meirirw', id)?.reward ?? '');
  const showWaiting = (player: Player) => sendDot(player, SysId.ARENA_FIGHT, waiting(player).length);
  const markReports = newsDot(server, SysId.ARENA1_FIGHT);

  /** Somebody from below wants the player's place. Only people have legs to come with. */
  const receive = (player: Player): void => {
    const ring = climberOf(player);
    const rank = ringRank(player);
    const holders = holdersOf(server);
    const below = Array.from({ length: CALLERS }, (_, index) => rank + 1 + index);
    const callers = below.filter((place) => {
      const holder = holders[place - 1];
      return holder && !isPlayer(holder) && holder.npcId === 0;
    });
    const place = callers[Math.floor(server.random() * callers.length)];
    // Noted even if nobody fits, so the next look for a caller also waits its full time.
    ring.calledAt = server.seconds();
    // With no callers the index is 0 and the place undefined, which ends the visit here.
    if (!place) return;
    const caller = recordAt(place);
    const own = ownSide(player);
    const rules = { warType: RING_FIGHT, stage: 0, map: FIELDS.arena, rewards: [] };
    const { record, won } = fight(player, sideAt(caller, own), own, rules);
    report(player, [caller, ownRecord(player)], won, { ...record, atkRid: '', defRid: player.rid });
    // The player falls by one to three places, but his best stays, so climbing back brings no
    // gold.
    if (won) changePlaces(rank, place);
    markReports(player, true);
  };

  server.afterLogin(showWaiting);

  server.on(3701, (player) => {
    const { best, calledAt } = climberOf(player);
    const { wins, claimed } = dayOf(player);
    // No timer sends callers: one comes at most per request, however long the player was away. It
    // happens before the answer is built, so the list and the rank already show a lost place.
    if (server.seconds() - calledAt >= CALLS_EVERY) receive(player);
    player.send(3701, {
      refreshCd: 0,
      maxRank: best,
      fightList: inSight(player),
      dayWin: wins,
      dayRew: claimed,
      mySort: ringRank(player),
      ...counts(player),
    });
  });

  server.on(3704, (player, { sort }) => {
    const climber = climberOf(player);
    const other = holdersOf(server)[sort - 1];
    // Stops a challenge to a holder who has been replaced since the list was sent, before anything
    // is paid. A place that wasn't in the list passes, as it is compared with itself.
    if (other && other !== (climber.seen.get(sort) ?? other)) {
      tell(player, '这个名次刚换了人，再看一眼。');
      player.send(3705, { refreshCd: 0, fightList: inSight(player) });
      return;
    }
    // Paying comes last because it uses up a challenge; a missing place or the player's own ends
    // here free of charge.
    if (!other || other === player || !pay(player)) return;
    const from = ringRank(player);
    const opponent = recordAt(sort);
    const own = ownSide(player);
    const enemies = isPlayer(other) ? sideOf(server, personOfPlayer(other), own) : sideAt(opponent, own);
    // Needs the old best, so it is worked out before the climb is recorded.
    const rewards = goldFor(climber.best, sort);
    const { record, won } = fight(player, own, enemies, { warType: RING_FIGHT, stage: 0, map: FIELDS.arena, rewards });
    // Beating somebody lower changes nothing: from 50, a win over 60 still shows 50.
    addNews(record, News.rank, from, won ? Math.min(from, sort) : from);
    report(player, [ownRecord(player), opponent], won, record);
    player.send(1801, record);
    if (won) {
      dayOf(player).wins++;
      give(player, rewards, null);
    }
    const hasClimbed = won && sort < from;
    // Only a new best within the first ten is cried out: going from a best of 12 to 9 is, taking 9
    // again later isn't.
    const isCriedOut = hasClimbed && sort <= CRIED_OUT && sort < climber.best;
    if (isPlayer(other)) {
      report(other, [ownRecord(player), opponent], won, { ...record, atkRid: player.rid, defRid: other.rid });
      markReports(other, true);
    }
    if (hasClimbed) {
      // Comes after both reports, which tell the sides apart by the old places, and before the
      // answer, which shows the new ones.
      changePlaces(from, sort);
      climber.best = Math.min(climber.best, sort);
    }
    player.send(3704, {
      mysort: ringRank(player),
      fightList: inSight(player),
      maxRank: climber.best,
      dayWin: dayOf(player).wins,
      ...counts(player),
      ...(isCriedOut && { name: player.name, num: sort }),
    });
    showWaiting(player);
  });

  server.on(3705, (player) => player.send(3705, { refreshCd: REFRESH_PAUSE, fightList: inSight(player) }));

  server.on(3707, (player) => {
    player.send(3707, { reports: climberOf(player).reports });
    markReports(player, false);
  });

  server.on(3708, (player, { battlePath }) => {
    // Only a limited number of fights is kept, so an old report can have a path that finds
    // nothing; such a request gets no answer.
    const record = replays.find(battlePath);
    if (record) player.send(1801, record);
  });

  server.on(3709, (player) => {
    const rankList = Array.from({ length: numberIn(LINES) }, (_, index) => recordAt(index + 1));
    player.send(3709, { rankList, myRank: ownRecord(player) });
  });

  server.on(3710, (player, { id }) => {
    // Refuses rewards that aren't reached yet or were already claimed, so repeating the request
    // brings nothing.
    if (!waiting(player).includes(id)) return;
    dayOf(player).claimed.push(id);
    give(player, prizeOf(id));
    player.send(3710, { id });
    showWaiting(player);
  });

  server.on(3711, (player) => {
    const tries = dayOf(player);
    const most = numberIn(FREE_CHALLENGES);
    // One challenge returns per request, and the next half hour counts from now, not from when
    // this one was due. With 1 of 3 left it becomes 2 and the timer starts again; at 3 it stops.
    if (tries.recovery >= 0 && tries.recovery <= server.seconds()) {
      tries.left = Math.min(most, tries.left + 1);
      tries.recovery = tries.left < most ? server.seconds() + CHALLENGE_RETURNS : -1;
    }
    const { remainTime, recovery } = counts(player);
    player.send(3711, { remainTime, recovery });
  });

  /** `ring`: somebody calls on the player. */
  developerCommand(server, 'ring', receive);
}
