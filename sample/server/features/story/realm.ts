import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { FIELDS } from '../../kits/battle/battlefields';
import { enemySide, fight, ownSide } from '../../kits/battle/fight';
import { pairsOf, sumOf } from '../../state/attributes';
import { take } from '../../state/bag';
import { companyOf } from '../../state/heroes';
import { parseThings } from '../../state/items';

/** Kinds of tasks: somebody looks whether the role is strong enough, or fights him, and the step itself. */
const LOOKED_AT = 1;
const DUEL = 5;
const BREAKTHROUGH = 6;
const FIGHT = 100;
/** The old swordsman, who is kind to who comes to learn. */
const TEACHER = { lineUp: 20037, share: 0.4 };
const ACCEPTED = 1;
const FINISHED = 2;

/** Tasks are numbered by the realm that they lead to: 11, 12 … for the first. */
const firstTask = (realm: number) => (realm + 1) * 10 + 1;

function isStrong(player: Player, needs = ''): boolean {
  const role = companyOf(player).heroes.find(({ sysId }) => sysId === player.heroId);
  const own = sumOf(pairsOf(role?.attrs));
  return pairsOf(needs).every(([attribute, value]) => (own.get(attribute) ?? 0) >= value);
}

function winsDuel(player: Player): boolean {
  const own = ownSide(player);
  const teacher = enemySide(player.server, TEACHER.lineUp, own, TEACHER.share);
  const { record, won } = fight(player, own, teacher, { warType: FIGHT, stage: 0, map: FIELDS.meadow, rewards: [] });
  player.send(1801, record);
  return won;
}

/** The realms of a role, and the tasks that lead to the next one. */
export function realm(server: GameServer): void {
  const stateOf = perPlayer((player) => {
    const reached = player.isVeteran ? 2 : 0;
    return { realm: reached, task: firstTask(reached) };
  });

  const tiaoJian = ({ task }: { task: number }) => {
    const isOpen = server.row('jingjrenwu', task) !== undefined;
    return isOpen
      ? { renWuId: task, nowRenWuState: ACCEPTED, needProcess: 1, nowProcess: 0 }
      : { renWuId: 0, nowRenWuState: FINISHED, needProcess: 0, nowProcess: 0 };
  };

  server.atLogin((player) => ({ jingJie: stateOf(player).realm }));

  server.on(5581, (player) => player.send(5581, { tiaoJian: tiaoJian(stateOf(player)) }));

  server.on(5582, (player, { renWuId }) => {
    const state = stateOf(player);
    const row = server.row('jingjrenwu', state.task);
    const kind = Number(row?.type);
    const isUp = kind === BREAKTHROUGH;
    const isWeak = kind === LOOKED_AT && !isStrong(player, row?.limit1);
    if (isWeak) tell(player, '身子骨还差一点，练练再来。');
    const isNext = row && renWuId === state.task && !isWeak && (kind !== DUEL || winsDuel(player));
    if (isNext && isUp && !take(player, parseThings(row.limit1 ?? ''))) return;
    if (isNext) state.task++;
    if (!isNext || !isUp) {
      player.send(5582, { tiaoJian: tiaoJian(state) });
      return;
    }
    state.realm++;
    state.task = firstTask(state.realm);
    player.send(5584, { jingJie: state.realm, tiaoJian: tiaoJian(state) });
  });
}
