/*
 * Runs one long list of tasks whose rewards bring points, and a table of awards that open at
 * certain points. `stateOf` keeps the missions and the ids of claimed awards, while the points are
 * the player's XiaKezl attribute. Successful requests advance the missions, 4153 claims one, and
 * 4154 claims an award once the points reach its `jifen`.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import type { MissionVo } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { advanceMission, isClaimable, newMission } from '../../kits/missions';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';

/** The hero's road: tasks in chains, and awards for their points. */
export function road(server: GameServer): void {
  const row = (id: number) => server.row('xiakezhilu', id) ?? {};
  const advance = (player: Player, mission: MissionVo, command: number): boolean => {
    const { counts, shuliangtj } = row(mission.id);
    return advanceMission(player, mission, { counts, target: Number(shuliangtj) }, command);
  };
  // Picks the road's points out of a task's reward; a reward without them counts as 0.
  const pointsOf = (id: number): number =>
    parseThings(row(id).renwujl ?? '').find(({ type }) => type === AttrId.XiaKezl)?.num ?? 0;
  const stateOf = perPlayer((player) => {
    const missions = server.idsOf('xiakezhilu').map(newMission);
    for (const mission of missions) advance(player, mission, 0);
    if (!player.isVeteran) return { missions, awards: [] as number[] };
    // Who has long been on the road has claimed what his level brought.
    for (const mission of missions) mission.receive = mission.finish;
    // `receive` serves as a factor: a finished task of 20 points adds 20, one with `receive` at 0
    // adds nothing.
    const points = missions.reduce((sum, { id, receive }) => sum + receive * pointsOf(id), 0);
    player.set([AttrId.XiaKezl, points]);
    // Awards within these points are entered as claimed without being given, so a veteran can't
    // collect them a second time.
    const awards = server.idsOf('xiakezhilujl').filter((id) => server.number('xiakezhilujl', id, 'jifen') <= points);
    return { missions, awards };
  });

  const sendState = (player: Player) => {
    const { missions, awards } = stateOf(player);
    player.send(4151, { missions, ponitRew: awards });
  };
  server.on(4151, sendState);
  // The red dot counts what is known, and anew with this message.
  server.afterLogin(sendState);

  server.on(4153, (player, { id }) => {
    const mission = stateOf(player).missions.find((other) => other.id === id);
    if (!mission || !isClaimable(mission)) return;
    mission.receive = 1;
    give(player, parseThings(row(id).renwujl ?? ''));
    player.send(4153, { mission });
  });

  server.on(4154, (player, { id }) => {
    const { awards } = stateOf(player);
    const award = server.row('xiakezhilujl', id);
    // Points are a threshold and not a price: they stay after a claim, so the list of claimed ids
    // is what stops a second one.
    if (!award || awards.includes(id) || player.get(AttrId.XiaKezl) < Number(award.jifen)) return;
    awards.push(id);
    give(player, parseThings(award.jiangli ?? ''));
    player.send(4154, { id });
  });

  server.afterSuccess((player, command) => {
    // Each mission has to be advanced, and the filter keeps those that changed.
    const missions = stateOf(player).missions.filter((mission) => advance(player, mission, command));
    // Something to claim calls for the whole state, which the red dot is counted from; mere
    // progress sends just the changed missions.
    if (missions.some(isClaimable)) sendState(player);
    else if (missions.length > 0) player.send(4155, { missions });
  });
}
