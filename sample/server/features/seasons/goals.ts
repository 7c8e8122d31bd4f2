import { SysId } from '../../../../src/defs/SysId';
import type { SeasonTarget, WuLinVo } from '../../../../src/proto/gen/types';
import { DAY, tomorrow } from '../../core/days';
import { atEachEnd } from '../../core/ends';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { onDeed } from '../../kits/events/deeds';
import { leavesWithSeason } from '../../kits/left';
import { give } from '../../state/bag';
import { hasIconAtLogin } from '../../state/icons';
import { parseThings } from '../../state/items';
import { titleOf } from '../../state/offerDots';
import { guildOf } from '../../state/people/guilds';
import { postLeft } from '../../state/people/mail';
import { perSeason, seasonDay, seasonOf, seasonStart, sharedInSeason } from '../../state/season';

/** People of the road bring a milestone to its goal in so many days, whatever the players do. */
const ROAD_DAYS = 6;
const REACHED = 1;
const CLAIMED = 2;
/** A series of missions is open for so long. */
const SERIES_DAYS = 14;
/** What people of the road do for their guild in a day, at most; each does one thing. */
const GUILD_PACE = 7;

/** What all people of a season do together; everybody claims his part. */
export function milestones(server: GameServer): void {
  const rowOf = (id: number) => server.row('saijlc', id) ?? {};
  const claimedBy = perSeason(() => new Set<number>());
  const doneWith = sharedInSeason(() => new Map<number, number>());

  onDeed(server, (player, deed, times) => {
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
    const goal = Number(mbtj.split('_').at(-1));
    const share = Math.max(0, server.seconds() - startTime) / (ROAD_DAYS * DAY);
    const all = Math.floor(share * goal) + (doneWith(player).get(id) ?? 0);
    const progress = startTime > server.seconds() ? 0 : Math.min(goal, all);
    const status = claimedBy(player).has(id) ? CLAIMED : progress >= goal ? REACHED : 0;
    return { id, currProgress: String(progress), status, startTime, endTime: startTime + Number(days) * DAY };
  };

  // Who hasn't claimed his part when a milestone ends gets it by letter.
  atEachEnd(server, tomorrow, () => {
    for (const player of server.players.values()) {
      if (seasonOf(player) === 0) continue;
      const isLeft = ({ status, endTime }: SeasonTarget) => status === REACHED && endTime <= tomorrow(server);
      const left = server.idsOf('saijlc').filter((id) => isLeft(targetOf(player, id)));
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
    if (status !== REACHED || endTime < server.seconds()) return;
    claimedBy(player).add(id);
    give(player, parseThings(rowOf(id).rwjl ?? ''));
    player.send(2713, { id });
  });
}

/** What each has done of the missions in this season, and which have brought him their reward. */
const missionsOf = perSeason(() => ({ progress: new Map<number, number>(), claimed: new Set<number>() }));
const missionRow = (server: GameServer, id: number) => server.row('wulztask', id) ?? {};

/** What the player's guild has done of a series; without one he counts alone. */
function doneOfSeries(player: Player, series: string): number {
  const { server } = player;
  const ids = server.idsOf('wulztask').filter((id) => missionRow(server, id).all === series);
  const own = guildOf(server, player.rid);
  const members = [...server.players.values()].filter(
    (other) => other === player || (own !== undefined && guildOf(server, other.rid) === own),
  );
  const first = Math.min(...ids.map((id) => Number(missionRow(server, id).day)));
  const days = Math.min(SERIES_DAYS, Math.max(0, seasonDay(player) - first));
  const others = own ? own.members.length - members.length : 0;
  const byOthers = days * Math.min(GUILD_PACE, others);
  const ofMember = (member: Player) => ids.reduce((sum, id) => sum + (missionsOf(member).progress.get(id) ?? 0), 0);
  return members.reduce((sum, member) => sum + ofMember(member), byOthers);
}

function missionOf(player: Player, id: number): WuLinVo {
  const { all = '' } = missionRow(player.server, id);
  const { progress, claimed } = missionsOf(player);
  const first = Number(player.server.findRow('wulztask', { all })?.day);
  return {
    id,
    allNum: doneOfSeries(player, all),
    progress: String(progress.get(id) ?? 0),
    receive: Number(claimed.has(id)),
    endTime: seasonStart(player) + (first - 1 + SERIES_DAYS) * DAY,
  };
}

const allMissions = (player: Player): WuLinVo[] =>
  seasonOf(player) > 0 ? player.server.idsOf('wulztask').map((id) => missionOf(player, id)) : [];

/** Full, and not claimed. */
function isReady({ server }: Player, { id, progress, allNum, receive }: WuLinVo): boolean {
  const { degree, all = '' } = missionRow(server, id);
  return !receive && Number(progress) >= Number(degree) && allNum >= Number(server.row('wulza', all)?.degree);
}

/** Whether there is something to do or to claim. */
const hasMissions = (player: Player): boolean =>
  allMissions(player).some((one) => one.endTime > player.server.seconds() || isReady(player, one));

/** Missions in series: a guild counts together, and each member has a number of his own. */
export function missionSeries(server: GameServer): void {
  hasIconAtLogin(server, SysId.WU_LIN_ZHI, (player) => (hasMissions(player) ? 0 : undefined));
  const rowOf = (id: number) => missionRow(server, id);

  onDeed(server, (player, deed, times) => {
    if (seasonOf(player) === 0) return;
    const { progress } = missionsOf(player);
    const moved = server
      .idsOf('wulztask')
      .filter((id) => seasonDay(player) >= Number(rowOf(id).day) && rowOf(id).does === deed)
      .filter((id) => missionOf(player, id).endTime > server.seconds());
    for (const id of moved) progress.set(id, (progress.get(id) ?? 0) + times);
    // With it the whole series has moved.
    if (moved.length > 0) show(player);
  });

  leavesWithSeason(server, SysId.WU_LIN_ZHI, (player) =>
    allMissions(player)
      .filter((one) => isReady(player, one))
      .flatMap(({ id }) => parseThings(rowOf(id).reward ?? '')),
  );

  const show = (player: Player) => player.send(4131, { tasks: allMissions(player), weekTasks: [], weekTaskEnd: 0 });
  server.on(4131, show);

  server.on(4133, (player, { id }) => {
    const { degree, reward = '' } = rowOf(id);
    if (seasonOf(player) === 0 || !degree || !isReady(player, missionOf(player, id))) return;
    missionsOf(player).claimed.add(id);
    give(player, parseThings(reward));
    player.send(4133, { updateOne: missionOf(player, id) });
  });
}
