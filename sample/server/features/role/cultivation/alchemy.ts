/*
 * Runs one batch of pills at a time for each player. Starting takes the materials for all pills
 * and fixes the time at which the last is done; nothing ticks in between, as progress is worked
 * out from the clock when the batch ends. Collecting with 4493 and stopping early with 4494 both
 * go through endBatch, which hands over finished pills, returns unused materials and raises the
 * alchemist's grade. The grade in turn opens recipes and improves the chances of later batches.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import { pillChances } from '../../../../../src/features/role/cultivation/alchemy/pillChances';
import { keepDot } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { pairsOf } from '../../../state/attributes';
import { give, take, times } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { pillsTaken } from './heroPills';

/** Experience for each refined pill, by the stage of its recipe. */
const EXP_PER_STAGE = 5;
/**
 * An id of 0 stands for no batch. It is copied wherever it is used, so players don't share one
 * object.
 */
const NO_BATCH = { id: 0, num: 0, endTime: 0, index: 0 };

/** Alchemy: a batch takes its time, and brings pills of several kinds. */
export function alchemy(server: GameServer): void {
  // The experience counts from the present grade on, and unlock holds recipes whose opening the
  // player has not looked at yet.
  const stateOf = perPlayer((player) => ({
    lv: player.isVeteran ? 5 : 1,
    exp: 0,
    unlock: player.isVeteran ? [4] : [],
    batch: { ...NO_BATCH },
  }));
  const recipe = (id: number) => server.row('drug', id);

  /** How much the alchemist's grade within the recipe's stage adds to each quality. */
  const bonusesOf = (player: Player, stage: string): ReadonlyMap<number, number> => {
    const grades = server.idsOf('drugdoc').filter((grade) => grade <= stateOf(player).lv);
    // The highest grade reached within the stage of the recipe decides, even if the alchemist is
    // already in a later stage. Without such a grade there is no bonus.
    const reached = grades.map((grade) => server.row('drugdoc', grade)).findLast((grade) => grade?.lv === stage);
    return new Map(pairsOf(reached?.promote));
  };

  /** The pills that are ready, drawn by the chances that the player was shown. */
  const drawPills = (player: Player, { id, index }: { id: number; index: number }, count: number): Thing[] => {
    const row = recipe(id);
    // A recipe has several ways to be made, separated by semicolons; the same index picks the
    // materials and the pills that go with them.
    const outcomes = pairsOf(row?.ratio?.split(';')[index]);
    const chances = pillChances(
      outcomes.map(([, weight]) => weight),
      outcomes.map(([pill]) => Number(server.row('item', pill)?.quality)),
      bonusesOf(player, row?.lv ?? ''),
    );
    const counts = new Map<number, number>();
    for (let i = 0; i < count; i++) {
      // The draw walks along the chances until it falls below zero. With chances of 70, 25 and 5,
      // a draw of 80 leaves 10 after the first and -15 after the second, so the second pill is
      // taken. If rounding leaves a rest after the last, the first pill is used.
      let left = server.random() * 100;
      const drawn = outcomes.find((_, outcome) => {
        left -= chances[outcome] ?? 0;
        return left < 0;
      });
      const [pill] = drawn ?? outcomes[0] ?? [0];
      counts.set(pill, (counts.get(pill) ?? 0) + 1);
    }
    return [...counts].map(([pill, num]) => ({ type: AttrId.Tool, id: pill, num }));
  };

  /** Ends the batch: what is done is the player's, and he learns by it. */
  const endBatch = (player: Player): void => {
    const state = stateOf(player);
    const { batch } = state;
    const row = recipe(batch.id);
    const left = Math.max(0, batch.endTime - server.seconds());
    // A pill in the making counts as not done. Of 10 pills at 60 seconds each, with 150 seconds
    // left, ceil(2.5) = 3 are missing, so 7 are ready and the materials of 3 go back. A batch that
    // is overdue has 0 left and yields all 10.
    const count = batch.num - Math.ceil(left / Number(row?.time ?? 1));
    // The pills are drawn before the experience is added, so a grade gained by this batch doesn't
    // improve its own chances.
    if (count > 0) give(player, drawPills(player, batch, count));
    const unused = batch.num - count;
    if (unused > 0) {
      const materials = parseThings(row?.drug?.split(';')[batch.index] ?? '');
      give(player, times(materials, unused), null);
      tell(player, '没下锅的药材退回来了。');
    }
    // Seven pills of stage 2 bring 7 * 5 * 2 = 70. Materials that go back teach nothing.
    state.exp += count * EXP_PER_STAGE * Number(row?.lv ?? 0);
    // One batch can bring several grades. Each takes its price from the experience and keeps the
    // rest: 130 against a price of 100 leaves 30 for the next. At the last grade the experience
    // just gathers.
    for (;;) {
      const next = server.row('drugdoc', state.lv + 1);
      if (!next || state.exp < Number(next.exp)) break;
      state.exp -= Number(next.exp);
      state.lv++;
      const opened = server.idsOf('drug').filter((id) => Number(recipe(id)?.Unlock) === state.lv);
      state.unlock.push(...opened);
    }
    state.batch = { ...NO_BATCH };
  };

  /** The pills are ready. */
  keepDot(server, SysId.XIULIAN_DANYAO, (player) => {
    const { id, endTime } = stateOf(player).batch;
    return Number(id > 0 && server.seconds() >= endTime);
  });

  server.on(4491, (player) => {
    const { lv, exp, unlock, batch } = stateOf(player);
    player.send(4491, { lv, exp, unlock, id: batch.id, num: batch.num, endTime: batch.endTime });
  });

  server.on(4492, (player, { id, num, index }) => {
    const state = stateOf(player);
    const row = recipe(id);
    const materials = parseThings((row?.drug ?? '').split(';')[index] ?? '');
    // A running batch must be ended first, even when its pills are ready, or they would be
    // overwritten.
    if (!row || state.batch.id > 0 || num < 1 || num > 999 || !materials.length) return;
    if (state.lv < Number(row.Unlock)) {
      tell(player, '丹师的火候还不到，这张方子先看着。');
      return;
    }
    // The materials for the whole batch are paid at the start, after the other checks, so a
    // refusal costs nothing.
    if (!take(player, times(materials, num))) return;
    state.batch = { id, num, index, endTime: server.seconds() + num * Number(row.time) };
    player.send(4492, state.batch);
  });

  server.on(4493, (player) => {
    const state = stateOf(player);
    if (state.batch.id === 0 || server.seconds() < state.batch.endTime) return;
    endBatch(player);
    player.send(4493, { lv: state.lv, exp: state.exp });
  });

  server.on(4494, (player) => {
    const state = stateOf(player);
    // Unlike 4493 this doesn't wait for the end; on a finished batch both do the same.
    if (state.batch.id === 0) return;
    endBatch(player);
    player.send(4494, { lv: state.lv, exp: state.exp });
  });

  // Whoever looks at a recipe has seen that it is new.
  server.on(4495, (player, { id }) => {
    const state = stateOf(player);
    state.unlock = state.unlock.filter((recipeId) => recipeId !== id);
    player.send(4495, { unlock: state.unlock, eat: pillsTaken(player, id) });
  });
}
