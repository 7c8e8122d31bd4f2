/*
 * Walks through a power's goals in order, works out which are reached, and lets a player claim the
 * reward of each once. goalsOf is more than a reader: it marks newly reached goals in a set shared
 * in the season and grows the power at that moment, so showing the list at login, at dawn or after
 * a city change also moves the goals on. What a player has claimed is kept apart from that.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { GC_5766 } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { onCityChange } from '../../../kits/cities/jianghu';
import { citiesOfPower } from '../../../kits/cities/lands';
import { growPower, type Power, powerOf } from '../../../kits/cities/powers';
import { leavesWithSeason } from '../../../kits/left';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { atDawn } from '../../../state/newDay';
import { perSeason, seasonDay, sharedInSeason } from '../../../state/season';

const State = { locked: 0, open: 1, ready: 2, claimed: 3 } as const;

/** The aims of a power, one after another. */
export function goals(server: GameServer): void {
  /** Once reached, a goal stays so when the city is lost. */
  const reachedIn = sharedInSeason(() => new Set<number>());
  /** By their places in the row of goals: whoever goes over to another power has had what he has had. */
  const claimed = perSeason(() => new Set<number>());

  const rewardOf = (id: number) => parseThings(server.row('forcetask', id)?.reward ?? '');
  const idsFor = (power: Power) =>
    server.idsOf('forcetask').filter((id) => Number(server.row('forcetask', id)?.force) === power.id);

  const progressOf = (power: Power, id: number, isReached: boolean) => {
    const { lingdilx, num } = server.row('forcetask', id) ?? {};
    const held = citiesOfPower(server, power, Number(lingdilx)).length;
    // With 3 needed and only 2 still held, a goal reached earlier goes on showing 3.
    return isReached ? Math.max(held, Number(num)) : held;
  };

  const goalsOf = (player: Player, power: Power): GC_5766 => {
    const nowDay = seasonDay(player);
    const known = reachedIn(player);
    let isOpen = true;
    const targetInfos = idsFor(power).map((id, place) => {
      const row = server.row('forcetask', id);
      // Once false this stays false for the rest of the row, so a goal opens only when its day has
      // come and those before it are reached.
      isOpen &&= Number(row?.day) <= nowDay;
      const progress = progressOf(power, id, known.has(id));
      if (isOpen && progress >= Number(row?.num) && !known.has(id)) {
        // The set is shared, so the first call that sees the goal reached grows the power, and
        // later calls skip this block.
        known.add(id);
        growPower(
          server,
          power,
          parseThings(row?.forcereward ?? '').reduce((sum, { num }) => sum + num, 0),
        );
      }
      // Another power may still have to reach what has been claimed with the last one.
      const reached = claimed(player).has(place) ? State.claimed : State.ready;
      const state = known.has(id) ? reached : State.open;
      const info = { id, progress, state: isOpen ? state : State.locked };
      // Read after the add above, so a power that already holds enough for the next goal too can
      // reach both in one pass.
      isOpen &&= known.has(id);
      return info;
    });
    const current = targetInfos.find(({ state }) => state === State.open || state === State.ready);
    return { curTargetId: current?.id ?? 0, targetInfos, nowDay };
  };

  const show = (player: Player) => {
    const power = powerOf(player);
    if (power) player.send(5766, goalsOf(player, power));
  };
  server.afterLogin(show);
  atDawn(server, show);
  onCityChange(server, () => server.online.forEach(show));
  server.afterRequest((player, command) => {
    if (command === 4801 || command === 4802) show(player);
  });

  // Covers rewards that are ready but unclaimed; a player without a power has none.
  leavesWithSeason(server, SysId.SAIJI2_GOALS, (player) => {
    const power = powerOf(player);
    const all = power ? goalsOf(player, power).targetInfos : [];
    return all.filter(({ state }) => state === State.ready).flatMap(({ id }) => rewardOf(id));
  });

  server.on(5767, (player, { id }) => {
    const power = powerOf(player);
    const all = power ? goalsOf(player, power).targetInfos : [];
    const place = all.findIndex((goal) => goal.id === id);
    // An unknown id gives place -1, and all[-1] is undefined, so it stops here as well.
    if (all[place]?.state !== State.ready) return;
    claimed(player).add(place);
    give(player, rewardOf(id));
    show(player);
  });
}
