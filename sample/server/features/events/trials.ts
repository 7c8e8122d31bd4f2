/*
 * Runs two events: seven days of tasks, and a ladder of hero fights. In the first, deeds and
 * payments change missions in a state kept per player, claims turn finished missions into score,
 * and score opens chests. Once the days are over, a single settlement mails what was not fetched
 * and closes the state to further deeds. The second remembers the last stage passed and lets a
 * player fight only the next one.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { SLDayMission } from '../../../../src/proto/gen/types';
import { DAY, dayFrom, midnight, perDay, periodsOf } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { FIELDS } from '../../kits/battle/battlefields';
import { fight, ownSide } from '../../kits/battle/fight';
import { enemiesWith } from '../../kits/battle/strength';
import { type Deed, onDeed } from '../../kits/events/deeds';
import { giveExtra, onPaid } from '../../kits/paid';
import { give } from '../../state/bag';
import { hasIconAtLogin } from '../../state/icons';
import { parseThings } from '../../state/items';
import { atDawn } from '../../state/newDay';
import { hasSystem, titleOf } from '../../state/offerDots';
import { postLeft } from '../../state/people/mail';

const DAYS = 7;
/** For who has played for long, some days lie behind him. */
const BEGAN = 2;
const PERIOD = 1;
/** Heroes come back to the trial after so many days. */
const HEROES = periodsOf(14);
const FIGHT = 100;

/**
 * Times here are in seconds. For a veteran the start lies two days before this midnight, which
 * leaves five days counted from it.
 */
const begins = perPlayer(({ server, isVeteran }) => ({ at: midnight(server) - (isVeteran ? BEGAN * DAY : 0) }));

/** When the seven days are over. */
const trialsEnd = (player: Player): number => begins(player).at + DAYS * DAY;

/** Seven days of tasks whose points fill chests. */
export function dayTrials(server: GameServer): void {
  hasIconAtLogin(server, SysId.SHILIAN, (player) => {
    const left = trialsEnd(player) - server.seconds();
    return left > 0 ? left : undefined;
  });
  const rowOf = (id: number) => server.row('jianghusl', id);
  // The first thing in `sxjf` carries the points a chest asks for; without one the threshold is 0.
  const isReached = (chest: number, score: number) =>
    score >= (parseThings(server.row('mubiaojl', chest)?.sxjf ?? '')[0]?.num ?? 0);
  // Stays at 7 after the last day, however late it is asked.
  const dayOf = (player: Player) => Math.min(DAYS, dayFrom(server, begins(player).at));
  const stateOf = perPlayer(() => ({
    isOver: false,
    score: 0,
    taken: [] as number[],
    missions: server.idsOf('jianghusl').map(
      (id): SLDayMission => ({
        id,
        type: 0,
        progress: '0',
        finish: false,
        receive: false,
        slType: 0,
        day: Number(rowOf(id)?.ts),
      }),
    ),
  }));

  // Earlier days can still be caught up on, but later days gather nothing in advance. The filter
  // also does the counting, so the client hears just of missions that moved. With `rwjd` 3 and
  // progress '2', a deed done twice gives '4' and finishes the mission.
  const advance = (player: Player, deed: Deed, times: number): void => {
    if (stateOf(player).isOver) return;
    const today = dayOf(player);
    const changed = stateOf(player).missions.filter((mission) => {
      const row = rowOf(mission.id);
      if (mission.finish || mission.day > today || row?.does !== deed) return false;
      const progress = Number(mission.progress) + times;
      mission.progress = String(progress);
      mission.finish = progress >= Number(row?.rwjd);
      return true;
    });
    if (changed.length > 0) player.send(5136, { missions: changed });
  };
  onDeed(server, advance);
  onPaid(server, (player, product) => {
    const mission = stateOf(player).missions.find(({ id }) => Number(rowOf(id)?.Recharge) === product);
    // An empty `Recharge` reads as 0 and would match product 0, hence the demand for a positive
    // product.
    if (!mission || product <= 0) return;
    // A mission can be finished by payment once. For a repeated purchase, or one after the
    // settlement, the reward is given here, as no claim or letter would bring it.
    if (mission.finish || stateOf(player).isOver) {
      giveExtra(player, parseThings(rowOf(mission.id)?.rwjl ?? ''));
      return;
    }
    Object.assign(mission, { finish: true, progress: '1' });
    player.send(5133, { missionId: mission.id });
  });

  /** What was done, paid or reached and not fetched comes by letter when the seven days are over. */
  const settle = (player: Player) => {
    const state = stateOf(player);
    // Login reaches whoever was away at the end, dawn whoever is online; `isOver` keeps the second
    // call from paying again.
    if (state.isOver || server.seconds() < trialsEnd(player)) return;
    state.isOver = true;
    // Nobody is owed anything by a window that has never opened to him.
    if (!hasSystem(player, SysId.SHILIAN)) return;
    const done = state.missions.filter(({ finish, receive }) => finish && !receive);
    // Points not yet fetched count before the chests are looked at. With a score of 40 and two
    // finished missions of 10 each, chests up to 60 go into the letter.
    const score = done.reduce((sum, { id }) => sum + Number(rowOf(id)?.score), state.score);
    const chests = server.idsOf('mubiaojl').filter((id) => !state.taken.includes(id) && isReached(id, score));
    const rewards = [...done.map(({ id }) => rowOf(id)?.rwjl), ...chests.map((id) => server.row('mubiaojl', id)?.jl)];
    // What goes by letter is marked as fetched, so a later claim for the same mission or chest
    // finds nothing.
    for (const mission of done) mission.receive = true;
    state.taken.push(...chests);
    postLeft(
      player,
      titleOf(server, SysId.SHILIAN),
      rewards.flatMap((text) => parseThings(text ?? '')),
    );
  };
  server.afterLogin(settle);
  atDawn(server, settle);

  const sendState = (player: Player) => {
    const { missions, score, taken } = stateOf(player);
    player.send(5131, {
      periods: [{ period: PERIOD, missions, score }],
      receivedReward: taken,
      curPeriod: PERIOD,
      curDay: dayOf(player),
      isEnd: false,
      endTs: trialsEnd(player),
    });
  };
  server.on(5131, sendState);
  // The red dot counts what is known.
  server.afterLogin(sendState);
  atDawn(server, sendState);
  server.on(5132, (player, { missionId }) => {
    const state = stateOf(player);
    const mission = state.missions.find(({ id }) => id === missionId);
    // Unknown, unfinished and already fetched missions end here without an answer.
    if (!mission?.finish || mission.receive) return;
    mission.receive = true;
    state.score += Number(rowOf(missionId)?.score);
    give(player, parseThings(rowOf(missionId)?.rwjl ?? ''));
    player.send(5132, { missionId });
    player.send(5135, { period: PERIOD, score: state.score });
  });
  server.on(5134, (player, { id }) => {
    const { score, taken } = stateOf(player);
    const row = server.row('mubiaojl', id);
    // Chests may be opened in any order; the score is compared, not spent.
    if (!row || taken.includes(id) || !isReached(id, score)) return;
    taken.push(id);
    give(player, parseThings(row.jl ?? ''));
    player.send(5134, { id });
  });
}

/** Heroes who wait behind each other; the last one has something to teach. */
export function heroTrial(server: GameServer): void {
  // Veterans start with three stages behind them, but a renewed period puts everybody back to 0.
  const stateOf = perDay((player) => ({ passed: player.isVeteran ? 3 : 0 }), {
    period: HEROES.now,
    renew: () => ({ passed: 0 }),
  });

  server.on(5331, (player) => {
    player.send(5331, { curPeriod: PERIOD, endTs: HEROES.end(server), curProgress: stateOf(player).passed });
  });
  server.on(5332, (player, { progress }) => {
    const state = stateOf(player);
    const stages = server.idsOf('xiaksl');
    const row = server.row('xiaksl', progress);
    // Only the first stage above the last one passed is open: after 3 that is 4, neither 3 again
    // nor 5. This relies on ascending ids. After the final stage nothing is found, and each
    // request ends here.
    if (!row || progress !== stages.find((id) => id > state.passed)) return;
    const own = ownSide(player);
    if (own.fighters.length === 0) {
      tell(player, '一个人也没带，先去排个阵。');
      return;
    }
    const lineUp = Number(row.npcmx);
    const isLast = progress === stages.at(-1);
    // The last stage adds its `tonggjl`. Empty texts are dropped before joining, so no stray comma
    // is left.
    const rewards = parseThings([row.tiaozjiangl, isLast ? row.tonggjl : ''].filter(Boolean).join(','));
    const enemies = enemiesWith(server, lineUp, own, Number(server.row('battleout', lineUp)?.tjzl));
    const { record, won } = fight(player, own, enemies, { warType: FIGHT, stage: 0, map: FIELDS.bamboo, rewards });
    player.send(1801, record);
    // The record is already sent, so a lost fight can be watched too; `passed` stays, and the
    // stage can be tried again.
    if (!won) return;
    state.passed = progress;
    give(player, rewards, null);
    player.send(5332, { curProgress: progress });
  });
}
