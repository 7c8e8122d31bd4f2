import { AttrId } from '../../../../src/defs/GameEnum';
import { perDay } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { type Deed, onDeed } from '../../kits/events/deeds';
import { weaponsOf } from '../../state/gear';
import { guildOf } from '../../state/people/guilds';
import { bringsPacket, reachedBy } from '../../state/people/occasions';
import { standingOf } from '../../state/standing';
import { passedStage } from '../../state/story';
import { clearedFloor } from '../../state/tower';
import { givePacket } from './redPackets';

/**
 * Rows of table `hongbao`, by what a member has reached; other features say the rest. The great donation gives its own
 * packet.
 */
const REACHED: Readonly<Record<number, (player: Player) => boolean>> = {
  1: (player) => passedStage(player) >= 3001,
  2: (player) => standingOf(player).fame >= 5,
  4: (player) => clearedFloor(player) >= 30,
  7: (player) => weaponsOf(player).some(({ breakLv }) => breakLv >= 5),
  9: (player) => player.get(AttrId.Power) >= 1_000_000,
};
/** The same by what he has done on one day. */
const DONE: readonly (readonly [kind: number, deed: Deed, times: number])[] = [
  [3, 'recruit', 10],
  [6, 'trade', 5],
  [10, 'fish', 20],
];

/** What a member reaches brings his guild a red packet once, and what he does on a day once each day. */
export function guildOccasions(server: GameServer): void {
  for (const [kind, isReached] of Object.entries(REACHED)) bringsPacket(server, Number(kind), isReached);

  const known = perPlayer((player) => new Set(reachedBy(player)));
  const today = perDay(() => ({ done: new Map<Deed, number>(), given: new Set<number>() }));

  // What he had reached before he came is nothing new.
  server.afterLogin((player) => void known(player));

  onDeed(server, (player, deed, times) => {
    const { done, given } = today(player);
    done.set(deed, (done.get(deed) ?? 0) + times);
    const doneNow = DONE.filter(([, wanted, goal]) => (done.get(wanted) ?? 0) >= goal).map(([kind]) => kind);
    const own = guildOf(server, player.rid);
    for (const [kinds, before] of [
      [reachedBy(player), known(player)],
      [doneNow, given],
    ] as const) {
      for (const kind of kinds.filter((one) => !before.has(one))) {
        before.add(kind);
        if (own) givePacket(player, own, kind);
      }
    }
  });
}
