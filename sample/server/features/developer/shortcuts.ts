import { AttrId } from '../../../../src/defs/GameEnum';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import { placesAt } from '../../core/Player';
import { READY_ATTRIBUTES } from '../../login/account';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';

/** How developers come by everything that play would bring. */
export function shortcuts(server: GameServer): void {
  const highest = () => Math.max(...server.idsOf('rolelv'));

  /** `money 105 1000` gives a resource, `reduce 105 1000` takes it. */
  developerCommand(server, 'money', (player, attribute, num) => {
    give(player, [{ type: Number(attribute), id: 0, num: Number(num) || 0 }]);
  });
  developerCommand(server, 'reduce', (player, attribute, num) => {
    const key = Number(attribute);
    player.set([key, Math.max(0, player.get(key) - (Number(num) || 0))]);
  });

  developerCommand(server, 'lv', (player, wanted) => {
    const level = Math.min(Math.max(1, Math.floor(Number(wanted) || 1)), highest());
    player.set([AttrId.Exp, 0], [AttrId.Lv, level], [AttrId.ZhenMaxNum, placesAt(player, level)]);
  });

  /** `give 114 1000311 1`: kind, id and number; `additem 141_102_1` names them as rewards do. */
  developerCommand(server, 'give', (player, type, id, num) => {
    give(player, [{ type: Number(type), id: Number(id), num: Number(num) || 1 }]);
  });
  developerCommand(server, 'additem', (player, things = '') => give(player, parseThings(things)));

  /** Level and purse of the ready role. */
  developerCommand(server, 'god', (player) => player.set(...READY_ATTRIBUTES));
}
