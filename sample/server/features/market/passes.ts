/*
 * Keeps the passes, whose steps are each tied to a chapter or a floor and carry a free and a paid
 * present. Nothing about a step's status is stored except that it was taken; infoOf works out the
 * rest from the player's progress whenever a page, an offer dot or a claim needs it. A first
 * purchase only opens the paid side, and its presents are handed out with the next claim.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { KaoShangInfo } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { giveExtra, onPaid } from '../../kits/paid';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import { keepOfferDot } from '../../state/offerDots';
import { passedStage } from '../../state/story';
import { clearedFloor } from '../../state/tower';

/** Which passes a page shows; 0 is the page with all of them. */
const PASSES: Readonly<Record<number, readonly number[]>> = {
  0: [1, 2],
  [SysId.ACTIVITY_KAOSHANGLING_ZXFB]: [11],
  [SysId.ACTIVITY_KAOSHANGLING_QBT]: [12],
};
const [WAITS, READY, TAKEN] = [0, 1, 2];

/** A free and a paid present for each chapter of the story or some floors of the tower. */
export function passes(server: GameServer): void {
  /** Who has long been on the road has taken what costs nothing. */
  const takenBefore = (player: Player): number[] => {
    const isReached = (id: number) => {
      const { Token, name } = server.row('finishtoken', id) ?? {};
      return Number(name) <= reached(player, Number(Token));
    };
    return player.isVeteran ? server.idsOf('finishtoken').filter(isReached) : [];
  };
  // bought holds numbers of passes, free and paid hold numbers of steps. The paid set starts empty
  // for veterans too, so a later purchase also makes the paid presents of steps reached long ago
  // ready.
  const stateOf = perPlayer((player) => ({
    bought: new Set<number>(),
    free: new Set(takenBefore(player)),
    paid: new Set<number>(),
  }));

  /** The last chapter whose stages are all behind the player. */
  const chapters = (player: Player): number => {
    // The first stage not yet passed lies in the chapter being played, so the one before it is
    // complete: a next stage in chapter 4 gives 3. Without a next stage all chapters count. This
    // needs idsOf to list the stages in ascending order.
    const next = server.idsOf('trunk_event').find((stage) => stage > passedStage(player));
    const chapter = next === undefined ? undefined : Number(server.row('trunk_event', next)?.chapter);
    return chapter === undefined ? server.idsOf('trunk_chapter').length : chapter - 1;
  };
  const reached = (player: Player, pass: number): number =>
    Number(server.row('rewardtoken', pass)?.jump) === SysId.WANANSI ? clearedFloor(player) : chapters(player);

  const stepsOf = (pass: number) =>
    server.idsOf('finishtoken').filter((id) => Number(server.row('finishtoken', id)?.Token) === pass);

  const infoOf = (player: Player, id: number): KaoShangInfo => {
    const { bought, free, paid } = stateOf(player);
    const progress = reached(player, id);
    const stateIn = (taken: ReadonlySet<number>, step: number, isOpen: boolean) => {
      if (taken.has(step)) return TAKEN;
      return isOpen && Number(server.row('finishtoken', step)?.name) <= progress ? READY : WAITS;
    };
    const rewards = stepsOf(id).map((step) => ({
      id: step,
      freeStatus: stateIn(free, step, true),
      payStatus: stateIn(paid, step, bought.has(id)),
    }));
    return { id, buy: bought.has(id), rewards };
  };

  for (const [page, ids] of Object.entries(PASSES)) {
    // Page 0 has no system id of its own, so its dot falls under ACTIVITY_KAOSHANGLING.
    keepOfferDot(server, Number(page) || SysId.ACTIVITY_KAOSHANGLING, (player) => {
      const rewards = ids.flatMap((id) => infoOf(player, id).rewards);
      return rewards.filter(({ freeStatus, payStatus }) => freeStatus === READY || payStatus === READY).length;
    });
  }

  server.on(1640, (player, { openId }) => {
    player.send(1640, { infos: (PASSES[openId] ?? []).map((id) => infoOf(player, id)) });
  });

  server.on(1641, (player, { id }) => {
    const { free, paid } = stateOf(player);
    const { rewards } = infoOf(player, id);
    // The statuses were worked out before this loop, so marking a step as taken does not keep its
    // present out of the list below.
    const things = rewards.flatMap(({ id: step, freeStatus, payStatus }) => {
      const row = server.row('finishtoken', step);
      if (freeStatus === READY) free.add(step);
      if (payStatus === READY) paid.add(step);
      return [
        ...(freeStatus === READY ? parseThings(row?.free ?? '') : []),
        ...(payStatus === READY ? parseThings(row?.pay ?? '') : []),
      ];
    });
    if (things.length === 0) return;
    give(player, things);
    player.send(1641, { id });
  });

  onPaid(server, (player, product) => {
    const id = server.idsOf('rewardtoken').find((row) => Number(server.row('rewardtoken', row)?.payID) === product);
    if (id === undefined) return;
    const { bought } = stateOf(player);
    if (bought.has(id)) {
      // A second payment brings the paid presents of all steps, whether reached or not, and leaves
      // the sets untouched.
      giveExtra(
        player,
        stepsOf(id).flatMap((step) => parseThings(server.row('finishtoken', step)?.pay ?? '')),
      );
      return;
    }
    bought.add(id);
    player.send(1640, { infos: [infoOf(player, id)] });
  });
}
