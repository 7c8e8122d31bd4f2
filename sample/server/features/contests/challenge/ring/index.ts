import { AttrId } from '../../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../../src/defs/SysId';
import { climbGold } from '../../../../../../src/features/contests/challenge/ring/climbGold';
import type { ContestRankEntityVo, ContestReportVo } from '../../../../../../src/proto/gen/types';
import { tomorrow } from '../../../../core/days';
import { developerCommand } from '../../../../core/developer';
import { newsDot } from '../../../../core/dots';
import { atEachEnd } from '../../../../core/ends';
import type { GameServer } from '../../../../core/GameServer';
import { type Player, tell } from '../../../../core/Player';
import type { PushFields } from '../../../../core/wire';
import { FIELDS } from '../../../../kits/battle/battlefields';
import { addNews, fight, News, ownSide, type Side } from '../../../../kits/battle/fight';
import { Replays } from '../../../../kits/battle/replays';
import { sideOf } from '../../../../kits/battle/sideOf';
import { enemiesWith } from '../../../../kits/battle/strength';
import { rankPrize } from '../../../../kits/rankPrize';
import { give } from '../../../../state/bag';
import { parseThings, type Thing } from '../../../../state/items';
import { hasSystem } from '../../../../state/offerDots';
import { post, WEEK } from '../../../../state/people/mail';
import { bringsPacket } from '../../../../state/people/occasions';
import { personOfPlayer } from '../../../../state/people/people';
import { looksOf } from '../../../../state/role';
import { changePlaces, climberOf, type Holder, holdersOf, isPlayer, recordAt, recordOf, ringRank } from './holders';
import { countsOf, dayOf, pay, prizeOf, showWaiting, waiting } from './tries';

const RULES = { warType: 100, stage: 0, map: FIELDS.arena, rewards: [] };
/** The best three are always in sight, and so many places above the player's own. */
const BEST = 3;
const ABOVE = 4;
const EIGHT = 8;
const REPORTS = 20;
/** A place that brings the guild of whoever reaches it a red packet, and the row of table `hongbao`. */
const PACKET_RANK = 50;
const PACKET = 5;
const REFRESH_PAUSE = 10;
/** Who climbs to one of these places is cried out. */
const CRIED_OUT = 10;
/** Somebody from below calls on the player so often, and takes his place if he can. */
const CALLS_EVERY = 600;
const CALLERS = 3;
/** What the place of the last day brings. */
const LETTER = 185;
/** Row of table `const`: the lines of the ranking. */
const LINES = 101;

/** The ring arena: one ladder for all players and for people of the road. */
export function ring(server: GameServer): void {
  bringsPacket(server, PACKET, (player) => ringRank(player) <= PACKET_RANK);
  server.atReset(() => void holdersOf(server));
  payPlaces(server);
  fights(server);
  ranking(server);
  wins(server);
}

/** The place at midnight pays, whether its holder is there or not. */
function payPlaces(server: GameServer): void {
  atEachEnd(server, tomorrow, () => {
    for (const [index, holder] of holdersOf(server).entries()) {
      if (!isPlayer(holder) || !hasSystem(holder, SysId.ARENA_FIGHT)) continue;
      const place = rankPrize(server, 'contest_paimjl', index + 1, { reward: 'reward_day' });
      // What his wins have brought and he hasn't fetched comes along.
      const won = waiting(holder).flatMap((id) => prizeOf(server, id));
      const prize = [...place, ...won];
      if (prize.length > 0) post(holder, LETTER, [String(index + 1)], prize, won.length > 0 ? undefined : WEEK);
    }
  });
}

// ---- who is in sight ----

/** The best places, and some above the player's own, the further away the lower he stands. */
function placesFor(player: Player): number[] {
  const rank = ringRank(player);
  const range = (from: number, count: number) => Array.from({ length: count }, (_, index) => from + index);
  if (rank <= EIGHT) return range(1, EIGHT);
  const step = Math.max(1, Math.floor(rank * (0.02 + player.server.random() * 0.04)));
  const above = range(1, ABOVE).map((count) => Math.max(BEST + ABOVE + 1 - count, rank - count * step));
  return [...range(1, BEST), ...above.reverse()];
}

function inSight(player: Player): ContestRankEntityVo[] {
  const { server } = player;
  const places = placesFor(player);
  climberOf(player).seen = new Map(places.map((place) => [place, holdersOf(server)[place - 1]!]));
  return places.map((place) => recordAt(server, place));
}

/** Where somebody stands, after a fight of his own or of somebody who has taken his place. */
function standing(player: Player) {
  return {
    mysort: ringRank(player),
    fightList: inSight(player),
    maxRank: climberOf(player).best,
    dayWin: dayOf(player).wins,
    ...countsOf(player),
  };
}

/** Somebody has taken his place. Who is away finds the report. */
function tellLoss(player: Player): void {
  tell(player, '你的名次换了人，战报里写着。');
  player.send(3704, standing(player));
}

// ---- fights ----

const frameOf = (holder: Holder | undefined): number => (isPlayer(holder) ? looksOf(holder).frame : 0);
const ridOf = (holder: Holder | undefined): string => (isPlayer(holder) ? holder.rid : '');

/** Ranks that the role has never held bring gold. */
function goldFor(server: GameServer, best: number, rank: number): Thing[] {
  if (rank >= best) return [];
  const bands = server.idsOf('contest_ranking').map((id) => {
    const row = server.row('contest_ranking', id);
    const [first = 0, last = 0] = (row?.rank ?? '').split('_').map(Number);
    const gold = parseThings(row?.reward ?? '')[0]?.num ?? 0;
    return { best: first, worst: last, step: Number(row?.rank_reward), gold };
  });
  return [{ type: AttrId.YuanBao, id: 0, num: climbGold(bands, best, rank) }];
}

/** Who holds a place, with his heroes. */
function sideAt(server: GameServer, holder: ContestRankEntityVo, own: Side): Side {
  const { sort, npcId, rolePower: power, head, roleName: name, lv: level, quality } = holder;
  if (npcId === 0) {
    const looks = { model: head, head, frame: 0, title: 0, badge: 0 };
    return sideOf(server, { rid: String(sort), name, level, power, quality, awaySince: 0, ...looks }, own);
  }
  // Who stands alone is harder to beat than his power tells; the table has measured how much harder.
  const { zhanl, tjzl } = server.row('battleout', npcId) ?? {};
  const side = enemiesWith(server, npcId, own, (Number(power) * Number(zhanl)) / Number(tjzl));
  return { ...side, info: { ...side.info, zl: power } };
}

function fights(server: GameServer): void {
  const replays = new Replays(server, 'ring');
  const markReports = newsDot(server, SysId.ARENA1_FIGHT);

  /** Whoever holds one of the two places reads the same of it. It is told before they change them. */
  const report = (from: number, to: number, hasAttackerWon: boolean, record: PushFields<1801>): void => {
    const [attacker, defender] = [recordAt(server, from), recordAt(server, to)];
    const [one, other] = [from, to].map((place) => holdersOf(server)[place - 1]);
    const entry: ContestReportVo = {
      attackHead: attacker.head,
      attackName: attacker.roleName,
      atkQuality: attacker.quality,
      atkLv: attacker.lv,
      attackHeadBox: frameOf(one),
      defenseHead: defender.head,
      defenseName: defender.roleName,
      defQuality: defender.quality,
      defLv: defender.lv,
      defenseHeadBox: frameOf(other),
      defNpcId: defender.npcId,
      isAtkWin: hasAttackerWon ? 1 : 0,
      battlePath: replays.keep({ ...record, atkRid: ridOf(one), defRid: ridOf(other) }),
    };
    for (const player of [one, other].filter(isPlayer)) {
      const { reports } = climberOf(player);
      reports.unshift(entry);
      reports.length = Math.min(reports.length, REPORTS);
    }
    if (isPlayer(other)) markReports(other, true);
  };

  /** Somebody from below wants the player's place. Only people have legs to come with. */
  const receive = (player: Player): void => {
    const rank = ringRank(player);
    const holders = holdersOf(server);
    const callers = Array.from({ length: CALLERS }, (_, index) => rank + 1 + index).filter((place) => {
      const holder = holders[place - 1];
      return holder && !isPlayer(holder) && holder.npcId === 0;
    });
    const place = server.oneOf(callers);
    climberOf(player).calledAt = server.seconds();
    if (!place) return;
    const caller = recordAt(server, place);
    const own = ownSide(player);
    const { record, won } = fight(player, sideAt(server, caller, own), own, RULES);
    report(place, rank, won, record);
    if (!won) return;
    changePlaces(server, rank, place);
    tellLoss(player);
  };

  /** `ring`: somebody calls on the player. */
  developerCommand(server, 'ring', receive);

  server.on(3701, (player) => {
    const { best, calledAt } = climberOf(player);
    const { wins, claimed } = dayOf(player);
    if (server.seconds() - calledAt >= CALLS_EVERY) receive(player);
    player.send(3701, {
      refreshCd: 0,
      maxRank: best,
      fightList: inSight(player),
      dayWin: wins,
      dayRew: claimed,
      mySort: ringRank(player),
      ...countsOf(player),
    });
  });

  server.on(3704, (player, { sort }) => {
    const climber = climberOf(player);
    const other = holdersOf(server)[sort - 1];
    if (other && other !== (climber.seen.get(sort) ?? other)) {
      tell(player, '这个名次刚换了人，再看一眼。');
      player.send(3705, { refreshCd: 0, fightList: inSight(player) });
      return;
    }
    if (!other || other === player || !pay(player)) return;
    const from = ringRank(player);
    const opponent = recordAt(server, sort);
    const own = ownSide(player);
    const enemies = isPlayer(other) ? sideOf(server, personOfPlayer(other), own) : sideAt(server, opponent, own);
    const rewards = goldFor(server, climber.best, sort);
    const { record, won } = fight(player, own, enemies, { ...RULES, rewards });
    addNews(record, News.rank, from, won ? Math.min(from, sort) : from);
    report(from, sort, won, record);
    player.send(1801, record);
    if (won) {
      dayOf(player).wins++;
      give(player, rewards, null);
    }
    const hasClimbed = won && sort < from;
    const isCriedOut = hasClimbed && sort <= CRIED_OUT && sort < climber.best;
    if (hasClimbed) {
      changePlaces(server, from, sort);
      climber.best = Math.min(climber.best, sort);
      if (isPlayer(other)) tellLoss(other);
    }
    player.send(3704, { ...standing(player), ...(isCriedOut && { name: player.name, num: sort }) });
    showWaiting(player);
  });

  server.on(3705, (player) => player.send(3705, { refreshCd: REFRESH_PAUSE, fightList: inSight(player) }));

  server.on(3707, (player) => {
    player.send(3707, { reports: climberOf(player).reports });
    markReports(player, false);
  });

  server.on(3708, (player, { battlePath }) => replays.show(player, battlePath));
}

function ranking(server: GameServer): void {
  server.on(3709, (player) => {
    const lines = Number(server.setting(LINES));
    const rankList = Array.from({ length: lines }, (_, index) => recordAt(server, index + 1));
    player.send(3709, { rankList, myRank: recordOf(player) });
  });
}

function wins(server: GameServer): void {
  server.afterLogin(showWaiting);

  server.on(3710, (player, { id }) => {
    if (!waiting(player).includes(id)) return;
    dayOf(player).claimed.push(id);
    give(player, prizeOf(server, id));
    player.send(3710, { id });
    showWaiting(player);
  });

  server.on(3711, (player) => {
    const { remainTime, recovery } = countsOf(player);
    player.send(3711, { remainTime, recovery });
  });
}
