/*
 * Answers the messages of the contest map from one contest that the whole server shares. A 1670
 * creates it when none is running; the other handlers read or change the running one and, without
 * it, answer with empty values, refuse or stay silent. `end` is handed to the contest as its way
 * back here and also serves the reset and the developers' command, after which the next 1670
 * starts afresh.
 */
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { PlaceWar, waitsOf } from '../../../kits/wars/listWars';
import { personOfPlayer } from '../../../state/people/people';
import { GROUPS, groupOf, rankOf, stateOf, WulinContest } from './WulinContest';

const LISTED = 10;

/** The contest of the three groups begins when somebody comes. */
export function wulin(server: GameServer): void {
  let contest: WulinContest | undefined;
  // The variable is emptied first, so a call of `end` from within `ended.end()` finds nothing and
  // cannot run it twice.
  const end = () => {
    const ended = contest;
    contest = undefined;
    ended?.end();
  };
  server.atReset(end);

  /** `war wulin`: the next one who comes begins a new contest; `war wulin end`: it is decided. */
  developerCommand(server, 'war wulin', (_player, what) => {
    if (what === 'end') contest?.finish();
    else end();
  });

  server.on(1670, (player) => {
    contest ??= new WulinContest(server, end);
    const isFirst = !contest.hasSeen(player);
    const { tokens: tokenNum } = contest.visitor(player);
    const { playerRanks, groupRanks } = contest.ranks;
    // `contest` is reassigned elsewhere, so TypeScript forgets inside the callback that it is set;
    // this constant keeps the narrowed type.
    const now = contest;
    player.send(1670, {
      cityList: server.idsOf('disputecity').map((id) => now.cityInfo(id)),
      playerRanks: playerRanks.slice(0, 3),
      groupRanks,
      groupId: groupOf(player.rid),
      tokenNum,
      team: contest.teamOf(player),
      endTime: contest.ends,
      isFirst,
    });
    stateOf(player).isOnMap = true;
  });

  const leaveMap = (player: Player) => {
    stateOf(player).isOnMap = false;
  };
  server.on(1675, leaveMap);
  server.afterLogout(leaveMap);

  server.on(1673, (player) => {
    const { playerRanks = [], groupRanks = [] } = contest?.ranks ?? {};
    // Searched in the full list before it is cut to ten, so whoever stands 30th still gets his own
    // row; an unranked player gets one built from zeros.
    const myRank = playerRanks.find(({ rid }) => rid === player.rid) ?? rankOf(personOfPlayer(player), 0, 0);
    player.send(1673, { playerRanks: playerRanks.slice(0, LISTED), groupRanks, myRank });
  });

  server.on(1677, (player, { cityId }) => {
    const isOpen = contest?.holders.has(cityId) && !GROUPS.includes(cityId);
    if (contest && isOpen) PlaceWar.over(player, contest.kind, cityId).watch(player);
  });

  server.on(1680, (player) => {
    const own = groupOf(player.rid);
    const cities = [...(contest?.holders ?? [])].filter(([cityId, group]) => group === own && cityId !== own);
    const list = cities.map(([cityId]) => {
      const queue = contest?.wars.find(({ place }) => place === cityId)?.queue;
      // Without a war the city's own count stands in: `npcNum` 5 gives 0 attackers, 5 defenders
      // and `manzu` true.
      const defNum = queue?.defenders.length ?? contest?.cityInfo(cityId).npcNum ?? 0;
      return { cityId, atkNum: queue?.attackers.length ?? 0, defNum, manzu: !queue };
    });
    player.send(1680, { list });
  });

  server.on(1681, (player, { cityId, up }) => {
    if (up && contest?.holders.get(cityId) !== groupOf(player.rid)) {
      tell(player, '这座城已经不是自家的了。');
      return;
    }
    const { join } = waitsOf(player);
    if (up && join > 0) {
      tell(player, `队伍刚打完，歇${join}秒再去守城。`);
      return;
    }
    // A team stands in one city at a time.
    const fights = contest?.wars.find((war) => war.has(player));
    // This changes the queue, so it comes after the checks above: a refused order to guard leaves
    // the team where it was.
    if (fights && !fights.queue.leave(player.rid)) {
      tell(player, '队伍正在交手，打完再走。');
      return;
    }
    if (up) contest?.guard(player, cityId);
    else if (contest) contest.visitor(player).guards = 0;
    player.send(1681, { cityId, up });
    player.send(1672, contest?.teamOf(player) ?? { teamCityId: 0, teamStatus: 0, cdStr: '' });
  });
}
