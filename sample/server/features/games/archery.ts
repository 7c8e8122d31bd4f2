/*
 * Runs a daily round of archery and the contests shown at two cities. The client reports the rings
 * of each arrow, the server adds them up and changes the weather, and the sum opens chests in
 * order. A win over the masters takes their contest off the list for that day.
 */
import { CityEventType } from '../../../../src/defs/JiangHuConst';
import { perDay, tomorrow } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import { meetMasters } from '../../kits/cityMasters';
import { leavesWithEach } from '../../kits/left';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { atDawn } from '../../state/newDay';
import { POWERS_SEASON, seasonOf } from '../../state/season';

const ARROWS = 10;
const BEST_RING = 10;
/** Row of table `open`. */
const SYSTEM = 172;
const REWARDS = 'ysleijihuanshu';
/** Where something goes on each day; the season of powers has contests of its own. */
const CONTESTS = [
  { cityId: 3, evtId: CityEventType.BiWu },
  { cityId: 7, evtId: CityEventType.SheJian },
];

/** The archery and the contest at the cities of the world map. Wind and target change with each arrow. */
export function archery(server: GameServer): void {
  // Entries are separated by commas, and the speed is the part before the first underscore.
  const speeds = () =>
    server
      .setting(323)
      .split(',')
      .map((entry) => Number(entry.split('_')[0]));
  const weather = () => ({ wind: server.oneOf(server.idsOf('ysfengsu'))!, speed: server.oneOf(speeds())! });
  const turnOf = perDay(() => ({ curArrow: ARROWS, point: 0, maxGetId: 0, ...weather() }));

  // Copied for each player, since a win removes an entry and the shared list must stay whole.
  const contestsOf = perDay(() => [...CONTESTS]);
  const showContests = (player: Player) => {
    if (seasonOf(player) !== POWERS_SEASON) player.send(1114, { lundao: contestsOf(player) });
  };
  server.afterLogin(showContests);
  atDawn(server, showContests);
  server.on(1113, (player, { cityId }) => {
    const lundao = contestsOf(player).find((contest) => contest.cityId === cityId);
    if (lundao) player.send(1113, { lundao });
  });

  server.on(4001, (player) => player.send(4001, turnOf(player)));
  server.on(4002, (player, { result = 0 }) => {
    const turn = turnOf(player);
    // Only whole rings from 0 to 10 count, and only while arrows are left. Anything else changes
    // nothing, but is answered with the current state.
    const isShot = turn.curArrow > 0 && Number.isInteger(result) && result >= 0 && result <= BEST_RING;
    // The weather drawn here is for the next arrow.
    if (isShot) Object.assign(turn, { curArrow: turn.curArrow - 1, point: turn.point + result, ...weather() });
    const { curArrow, point, wind, speed } = turn;
    player.send(4002, { curArrow, point, wind, speed });
  });

  /** Opens the next chest, when there are rings enough for it. */
  const openNext = (player: Player): Thing[] => {
    const turn = turnOf(player);
    // Chests are numbered without gaps from 1. With `maxGetId` 2 the next is row 3; if that asks
    // for 60 rings and 55 are shot, nothing opens.
    const next = server.row(REWARDS, turn.maxGetId + 1);
    if (!next || turn.point < Number(next.ljhs)) return [];
    turn.maxGetId += 1;
    return parseThings(next.jl ?? '');
  };
  server.on(4003, (player) => {
    const things = openNext(player);
    if (things.length > 0) give(player, things);
    player.send(4003, { maxGetId: turnOf(player).maxGetId });
  });
  // One call for each row is enough to open whatever is left; calls beyond the last chest reached
  // add nothing.
  leavesWithEach(server, tomorrow, server.row('open', SYSTEM)?.name ?? '', (player) =>
    server.idsOf(REWARDS).flatMap(() => openNext(player)),
  );

  // The masters are beaten once a day.
  server.on(4005, (player) => {
    const contests = contestsOf(player);
    const here = contests.findIndex(({ evtId }) => evtId === CityEventType.BiWu);
    if (here < 0) {
      tell(player, '今天已经比过了，明天再来。');
      return;
    }
    const win = meetMasters(player);
    // After a defeat the contest stays on the list and can be tried again.
    if (win) {
      contests.splice(here, 1);
      showContests(player);
    }
    player.send(4005, { win });
  });
}
