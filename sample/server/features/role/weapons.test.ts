/*
 * Checks weapons through the messages that a client sends. The tests put weapons straight into the
 * bag, set their stars by hand, send a request, and then look at the reply or at the state on the
 * server. One goes through two tables row by row, the other follows a single weapon through fusion
 * and reset.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import { effectIn } from '../../state/attributes';
import { countOf, give } from '../../state/bag';
import { weaponsOf } from '../../state/gear';
import { companyOf } from '../../state/heroes';
import { parseThings } from '../../state/items';
import { testServer } from '../../testServer';

test('a weapon does what its page says at each star and after each fusion', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  const wearer = companyOf(player).heroes[0]!.id;
  const traits = (table: string) =>
    server.idsOf(table).map((id) => {
      const { shenbid, tupdj, level, qdjineng = '' } = server.row(table, id)!;
      // A row without tupdj is tried with 5 stars, one without level with castLv 0, so that both
      // tables yield the same shape.
      return { kind: Number(shenbid), breakLv: Number(tupdj ?? 5), castLv: Number(level ?? 0), skill: qdjineng };
    });
  const all = [...traits('shenbtp'), ...traits('shenbrz')];
  const broken = all.filter(({ kind, breakLv, castLv, skill }) => {
    give(player, [{ type: AttrId.ShenBing, id: kind, num: 1 }]);
    const weapon = Object.assign(weaponsOf(player).at(-1)!, { breakLv, castLv });
    // Takes off what earlier rounds put on; otherwise their effects would be summed into this
    // reply and could hide a missing one.
    for (const other of weaponsOf(player)) other.gid = '';
    client.send(4364, { id: weapon.id, gid: wearer });
    client.send(4366, { gid: wearer });
    const given = new Map(client.last(4366)!.attrs.map(({ key, value }) => [key, value]));
    return effectIn(server.row('skillsys', skill)?.des).some(([effect, amount]) => (given.get(effect) ?? 0) < amount);
  });
  // The count guards against tables that come up empty: with no rows nothing could be broken, and
  // the test would prove nothing.
  expect([all.length > 200, broken]).toEqual([true, []]);
});

test('only a weapon with all its stars is fused; a reset gives back what that has cost, and its trait goes', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  const price = parseThings(server.findRow('shenbrz', { shenbid: 620009, level: 1 })!.cost ?? '');
  give(player, [{ type: AttrId.ShenBing, id: 620009, num: 1 }, ...price]);
  const weapon = Object.assign(weaponsOf(player)[0]!, { breakLv: 4 });
  const held = () => price.map(({ type, id }) => countOf(player, type, id));
  const before = held();
  client.send(4370, { id: weapon.id });
  // With four stars the request is ignored, and nothing is paid.
  expect([weapon.castLv, held()]).toEqual([0, before]);
  weapon.breakLv = 5;
  client.send(4370, { id: weapon.id });
  expect([weapon.castLv, held()]).toEqual([1, before.map((count, index) => count - price[index]!.num)]);
  client.send(3823, { type: AttrId.ShenBing, strOnlyId: [], numOnlyId: [weapon.id] });
  expect([weapon.castLv, held()]).toEqual([0, before]);
});
