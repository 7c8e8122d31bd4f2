/*
 * Builds a part of an event from a table prefix, a ticket row and five command numbers, so that
 * two events can run the same rules over different tables. One record for each player, made
 * through `own`, holds everything that changes. Deeds advance missions, claiming a finished
 * mission adds its points, and points open chests. Day presents and the wheel stand beside that
 * chain and share only the record. Handlers note a claim in the record before they give the things
 * and answer.
 */
import type { MissionVo } from '../../../../../src/proto/gen/types';
import type { Player } from '../../../core/Player';
import type { Deed } from '../../../kits/events/deeds';
import type { Part } from '../../../kits/events/frame';
import { column, pay, send } from '../../../kits/events/kinds';
import { waitForDays } from '../../../kits/events/kindsDays';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';

interface Night {
  /** What the tables begin with, and the row of `const` with the ticket. */
  readonly prefix: string;
  readonly ticket: number;
  readonly commands: {
    readonly ask: 5341 | 5941;
    readonly day: 5342 | 5942;
    readonly chest: 5343 | 5943;
    readonly turn: 5344 | 5944;
    readonly task: 5345 | 5945;
  };
}

export const night =
  ({ prefix, ticket, commands }: Night): Part =>
  (event) => {
    const { server, day, end, own, leaves, onDeed } = event;
    const stateOf = own(() => ({
      points: 0,
      days: [] as number[],
      chests: [] as number[],
      won: [] as number[],
      missions: server
        .idsOf(`${prefix}huoyuerenwu`)
        .map((id): MissionVo => ({ id, type: 0, progress: '0', finish: 0, receive: 0 })),
    }));
    const wish = (id: number, name: string) => column(server, `${prefix}huoyuerenwu`, id, name);
    const table = `${prefix}huoyuejiangli`;
    const chestOf = (id: number) => parseThings(column(server, table, id, 'huoyuejiangli'));
    const presentOf = (present: number) => parseThings(column(server, `${prefix}denglu`, present, 'jiangli'));
    // The same `days` list that the day command fills is handed over here, so both sides agree on
    // what has been taken.
    waitForDays(event, { table: `${prefix}denglu`, rewards: 'jiangli', taken: (player) => stateOf(player).days });
    const isReached = (id: number, points: number) => points >= Number(column(server, table, id, 'huoyuezhi'));
    // Chests that were earned but not opened. Points of finished missions that nobody claimed are
    // added first, since `points` grows only on a claim: with 40 points and an unclaimed mission
    // worth 20, a chest at 60 is among them.
    leaves((player) => {
      const { points, chests, missions } = stateOf(player);
      const notCounted = missions.filter(({ finish, receive }) => finish && !receive);
      const all = notCounted.reduce((sum, { id }) => sum + Number(wish(id, 'huoyuezhi')), points);
      return server
        .idsOf(table)
        .filter((id) => !chests.includes(id) && isReached(id, all))
        .flatMap(chestOf);
    });
    const tellAll = (player: Player) => {
      const { points, days, chests, won, missions } = stateOf(player);
      send(player, commands.ask, {
        endTs: end(),
        receivedDays: days,
        receivedMissionRewardIds: chests,
        missions,
        receivedRewardIds: won,
        huoYue: points,
        curDay: day(),
      });
    };
    // Progress is text in the record, so it is turned into a number, raised and turned back. With
    // progress '2', three more deeds and a goal of 5 it becomes '5' and `finish` becomes 1. A
    // finished mission is skipped from then on, so its progress stands still.
    const advance = (player: Player, deed: Deed, times: number): void => {
      for (const mission of stateOf(player).missions) {
        if (mission.finish || wish(mission.id, 'does') !== deed) continue;
        mission.progress = String(Number(mission.progress) + times);
        mission.finish = Number(Number(mission.progress) >= Number(wish(mission.id, 'tiaojianzhi')));
        send(player, commands.task, { mission, huoYue: stateOf(player).points });
      }
    };
    onDeed(advance);

    server.on(commands.ask, tellAll);
    // A day without presents, a day still to come and a day already taken are passed over in
    // silence. Earlier days that were missed can still be claimed.
    server.on(commands.day, (player: Player, { day: wanted }: { day: number }) => {
      const { days } = stateOf(player);
      const present = presentOf(wanted);
      if (present.length === 0 || wanted > day() || days.includes(wanted)) return;
      days.push(wanted);
      give(player, present);
      send(player, commands.day, { receivedDays: days });
    });
    // Only claimed points count here, unlike in `leaves`: a player has to claim his missions
    // before the chest opens.
    server.on(commands.chest, (player: Player, { missionRewardId: id }: { missionRewardId: number }) => {
      const { chests, points } = stateOf(player);
      if (!server.row(table, id) || chests.includes(id) || !isReached(id, points)) return;
      chests.push(id);
      give(player, chestOf(id));
      send(player, commands.chest, { receivedMissionRewardIds: chests });
    });
    // The ticket is paid before anything in the record moves, so a player who can't pay keeps his
    // round as it was.
    server.on(commands.turn, (player: Player) => {
      if (!pay(player, parseThings(column(server, 'const', ticket, 'args')))) return;
      const { won } = stateOf(player);
      const sectors = server.idsOf(`${prefix}mxchoujiang`);
      // Each sector once, then all of them again.
      if (won.length >= sectors.length) won.length = 0;
      // A full `won` was emptied just before, so something is left to hit as long as the table has
      // rows. With eight sectors the ninth turn starts a new round.
      const left = sectors.filter((id) => !won.includes(id));
      const hit = server.oneOf(left)!;
      won.push(hit);
      give(player, parseThings(column(server, `${prefix}mxchoujiang`, hit, 'zhuanpanwp')), null);
      // Only the new sector goes out here, while the answer to `ask` carries all sectors of the
      // round.
      send(player, commands.turn, { receivedRewardIds: [hit] });
    });
    // `receive` is set before the points are added, so a second claim of the same mission adds
    // nothing. This is the one place where `points` grows.
    server.on(commands.task, (player: Player, { missionId }: { missionId: number }) => {
      const state = stateOf(player);
      const mission = state.missions.find(({ id }) => id === missionId);
      if (!mission?.finish || mission.receive) return;
      mission.receive = 1;
      state.points += Number(wish(missionId, 'huoyuezhi'));
      send(player, commands.task, { mission, huoYue: state.points });
    });
  };
