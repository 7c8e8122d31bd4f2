/*
 * Counts deeds towards two kinds of seasonal goals and pays their rewards. In both, onDeed only
 * raises counters; progress, status and end are worked out from these counters, the table rows and
 * the clock whenever a record is needed. Time adds progress of its own, so a goal can fill without
 * any deed. Claims are kept per player and season, and what is full but unclaimed goes out by
 * letter, for milestones when they end and for missions with the season.
 */
import { SysId } from '../../src/defs/SysId';
import type { SeasonTarget, WuLinVo } from '../../src/proto/gen/types';
import { give } from './bag';
import { DAY, tomorrow } from './days';
import { atEachEnd } from './ends';
import { onDeed } from './events/deeds';
import { titleOf } from './events/frame';
import type { GameServer } from './GameServer';
import { guildOf } from './guilds';
import { parseThings } from './items';
import { leavesWithSeason } from './left';
import { postLeft } from './mail';
import type { Player } from './Player';
import { perSeason, seasonDay, seasonOf, seasonStart, sharedInSeason } from './season';

/** People of the road bring a milestone to its goal in so many days, whatever the players do. */
const ROAD_DAYS = 6;
/**
 * A status of 0 means that the goal is not reached yet.
 */
const REACHED = 1;
const CLAIMED = 2;
/** A series of missions is open for so long. */
const SERIES_DAYS = 14;
/** What the others of a guild do in a day. */
const GUILD_PACE = 7;

/** What all people of a season do together; everybody claims his part. */
export function milestones(server: GameServer): void {
  const rowOf = (id: number) => server.row('saijlc', id) ?? {};
  const claimedBy = perSeason(() => new Set<number>());
  // One map for the whole season, while the claims above belong to each player alone.
  const doneWith = sharedInSeason(() => new Map<number, number>());

  onDeed(server, (player, deed, times) => {
    // Without a season the start is 0, so the day counted from it would not hold back milestones
    // that open later.
    if (seasonOf(player) === 0) return;
    const done = doneWith(player);
    for (const id of server.idsOf('saijlc')) {
      if (seasonDay(player) >= Number(rowOf(id).day) && rowOf(id).does === deed)
        done.set(id, (done.get(id) ?? 0) + times);
    }
  });

  const targetOf = (player: Player, id: number): SeasonTarget => {
    const { day, days, mbtj = '' } = rowOf(id);
    const startTime = seasonStart(player) + (Number(day) - 1) * DAY;
    // The goal is the last part of the text: "3_500" gives 500.
    const goal = Number(mbtj.split('_').at(-1));
    const share = Math.max(0, server.seconds() - startTime) / (ROAD_DAYS * DAY);
    // With a goal of 500, three of the six road days give 250; 40 deeds on top make 290.
    const all = Math.floor(share * goal) + (doneWith(player).get(id) ?? 0);
    // The road's share goes on growing after its six days, so the sum is cut at the goal.
    const progress = startTime > server.seconds() ? 0 : Math.min(goal, all);
    // The claim is looked at first, since a claimed milestone has reached its goal too.
    const status = claimedBy(player).has(id) ? CLAIMED : progress >= goal ? REACHED : 0;
    return { id, currProgress: String(progress), status, startTime, endTime: startTime + Number(days) * DAY };
  };

  // Who hasn't claimed his part when a milestone ends gets it by letter.
  atEachEnd(server, tomorrow, () => {
    for (const player of server.players.values()) {
      if (seasonOf(player) === 0) continue;
      // Compares with the coming change of day, so that a milestone ending exactly then is already
      // included.
      const isLeft = ({ status, endTime }: SeasonTarget) => status === REACHED && endTime <= tomorrow(server);
      const left = server.idsOf('saijlc').filter((id) => isLeft(targetOf(player, id)));
      // Marked before the letter goes out; otherwise the next day's round would find the same
      // milestones and send them again.
      for (const id of left) claimedBy(player).add(id);
      const things = left.flatMap((id) => parseThings(rowOf(id).rwjl ?? ''));
      postLeft(player, titleOf(server, SysId.SAIJI_LI_CHENG), things);
    }
  });

  server.on(2712, (player) => {
    if (seasonOf(player) > 0) player.send(2712, { targets: server.idsOf('saijlc').map((id) => targetOf(player, id)) });
  });

  server.on(2713, (player, { id }) => {
    if (!server.row('saijlc', id) || seasonOf(player) === 0) return;
    const { status, endTime } = targetOf(player, id);
    // Once the end has passed a claim gets no answer; the reward goes by letter.
    if (status !== REACHED || endTime < server.seconds()) return;
    claimedBy(player).add(id);
    give(player, parseThings(rowOf(id).rwjl ?? ''));
    player.send(2713, { id });
  });
}

/** Missions in series: a guild counts together, and each member has a number of his own. */
export function missionSeries(server: GameServer): void {
  // An unknown id gives an empty row. Its numbers become NaN, and comparisons with NaN are false,
  // so such a mission neither moves nor gets ready.
  const rowOf = (id: number) => server.row('wulztask', id) ?? {};
  const doneBy = perSeason(() => ({ progress: new Map<number, number>(), claimed: new Set<number>() }));

  onDeed(server, (player, deed, times) => {
    if (seasonOf(player) === 0) return;
    const { progress } = doneBy(player);
    // A mission takes deeds from its own day until its series closes, also beyond its degree,
    // because the surplus still helps the guild's sum.
    const moved = server
      .idsOf('wulztask')
      .filter((id) => seasonDay(player) >= Number(rowOf(id).day) && rowOf(id).does === deed)
      .filter((id) => recordOf(player, id).endTime > server.seconds());
    for (const id of moved) progress.set(id, (progress.get(id) ?? 0) + times);
    // With it the whole series has moved.
    if (moved.length > 0) show(player);
  });

  /** What the player's guild has done of a series; without one he counts alone. */
  const allOf = (player: Player, series: string): number => {
    const ids = server.idsOf('wulztask').filter((id) => rowOf(id).all === series);
    const own = guildOf(server, player.rid);
    // Without the check for undefined, all players who have no guild would count as one guild.
    const members = [...server.players.values()].filter(
      (other) => other === player || (own !== undefined && guildOf(server, other.rid) === own),
    );
    const first = Math.min(...ids.map((id) => Number(rowOf(id).day)));
    // The opening day itself adds nothing. A series from day 8 has three days behind it on day 11,
    // so the others bring 3 * 7 = 21; after 14 days it stays at 98.
    const days = Math.min(SERIES_DAYS, Math.max(0, seasonDay(player) - first));
    const byOthers = own ? days * GUILD_PACE : 0;
    const ofMember = (member: Player) => ids.reduce((sum, id) => sum + (doneBy(member).progress.get(id) ?? 0), 0);
    return members.reduce((sum, member) => sum + ofMember(member), byOthers);
  };

  const recordOf = (player: Player, id: number): WuLinVo => {
    const { all = '', day } = rowOf(id);
    const { progress, claimed } = doneBy(player);
    // The first row of the series in the table sets the opening day, so all its missions close
    // together: from day 8, that is 7 + 14 = 21 days after the season's start.
    const first = Number(
      server.row('wulztask', server.idsOf('wulztask').find((row) => rowOf(row).all === all) ?? 0)?.day ?? day,
    );
    return {
      id,
      allNum: allOf(player, all),
      progress: String(progress.get(id) ?? 0),
      receive: Number(claimed.has(id)),
      endTime: seasonStart(player) + (first - 1 + SERIES_DAYS) * DAY,
    };
  };

  /** Full, and not claimed. */
  const isReady = ({ id, progress, allNum, receive }: WuLinVo): boolean => {
    const { degree, all = '' } = rowOf(id);
    // Needs both the player's own number and the guild's. The end is not asked, so a full mission
    // can still be claimed after its series has closed.
    return !receive && Number(progress) >= Number(degree) && allNum >= Number(server.row('wulza', all)?.degree);
  };

  // Only lists what waits and marks nothing as claimed; the state behind it begins anew with the
  // next season.
  leavesWithSeason(server, SysId.WU_LIN_ZHI, (player) =>
    server
      .idsOf('wulztask')
      .filter((id) => isReady(recordOf(player, id)))
      .flatMap((id) => parseThings(rowOf(id).reward ?? '')),
  );

  // Serves the request and also follows each deed that counted. Outside a season it sends an empty
  // list.
  const show = (player: Player) => {
    const tasks = seasonOf(player) > 0 ? server.idsOf('wulztask').map((id) => recordOf(player, id)) : [];
    player.send(4131, { tasks, weekTasks: [], weekTaskEnd: 0 });
  };
  server.on(4131, show);

  server.on(4133, (player, { id }) => {
    const { degree, reward = '' } = rowOf(id);
    if (seasonOf(player) === 0 || !degree || !isReady(recordOf(player, id))) return;
    // Comes before the answer, whose record is built anew and has to show the mission as received.
    doneBy(player).claimed.add(id);
    give(player, parseThings(reward));
    player.send(4133, { updateOne: recordOf(player, id) });
  });
}
