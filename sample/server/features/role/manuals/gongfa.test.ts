/*
 * Drives the manual handlers through a local client that enters as 'achi', and reads the results
 * from the last answer and from the bag. The tests cover wearing, raising and drawing; each calls
 * reader() for a server and client of its own. A refusal shows as a missing answer, so the log is
 * cleared before a new try.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import { give, itemsOf } from '../../../state/bag';
import { companyOf } from '../../../state/heroes';
import { testServer } from '../../../testServer';

const MANUAL = 610001;
const NEXT = 620001;

function reader() {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const unitIds = (id: number) =>
    itemsOf(player)
      .filter((unit) => unit.type === AttrId.GongFa && unit.id === id)
      .map(({ unitId }) => unitId);
  // The first hero is skipped, so hero is the company's heroes[1] and friend is heroes[2].
  const [, hero = '', friend = ''] = companyOf(player).heroes.map(({ id }) => id);
  return { client, player, unitIds, hero, friend };
}

test('a hero wears one manual of each kind, in the places that he has', () => {
  const { client, player, unitIds, hero } = reader();
  const wear = (unitId: string, pos: number): boolean => {
    client.clear();
    client.send(1421, { unitId, pos, xiakeUid: hero });
    return client.last(1421) !== undefined;
  };
  const [one = '', other = ''] = unitIds(MANUAL);
  // Place 7 is refused and place 1 taken. The other copy is of the same row and so of the same
  // kind: beside the first it is a double, but in place 1 it pushes the first one out.
  expect([wear(one, 7), wear(one, 1), wear(other, 2), wear(other, 1)]).toEqual([false, true, false, true]);
  // With a talent of 0 even the first place is closed.
  companyOf(player).heroes[1]!.tianfu = 0;
  expect(wear(one, 1)).toBe(false);
});

test('a manual rises for an unworn copy, never for a worn one', () => {
  const { client, player, unitIds, hero, friend } = reader();
  const [worn = '', other = ''] = unitIds(MANUAL);
  client.send(1421, { unitId: worn, pos: 1, xiakeUid: hero });
  client.send(1421, { unitId: other, pos: 1, xiakeUid: friend });
  client.send(1423, { id: worn });
  // The only other copy is worn by the friend, so it does not count as a spare and both keep their
  // row.
  expect([client.last(1423), unitIds(MANUAL)]).toEqual([undefined, [worn, other]]);

  // The third copy is the spare that pays: it is gone afterwards, while the friend's copy stays as
  // it was.
  give(player, [{ type: AttrId.GongFa, id: MANUAL, num: 1 }]);
  client.send(1424, { gid: hero });
  expect([client.last(1424)?.infoList, unitIds(MANUAL)]).toMatchObject([[{ uid: worn, sysId: NEXT }], [other]]);
});

test('a draw costs copper, the first one with yuanbao nothing, and thin manuals are recycled', () => {
  const { client, player } = reader();
  const copper = player.get(AttrId.TongBi);
  client.send(1167, { quality: 5 });
  const before = itemsOf(player).filter(({ type }) => type === AttrId.GongFa).length;
  client.send(1166, { type: 2, cnt: 5 });
  expect([client.last(1166)?.items.length, copper - player.get(AttrId.TongBi)]).toEqual([5, 100_000]);
  // Five manuals were drawn, yet the bag holds as many as it did just before the draw.
  expect(itemsOf(player).filter(({ type }) => type === AttrId.GongFa)).toHaveLength(before);

  const yuanbao = player.get(AttrId.YuanBao);
  client.send(1166, { type: 3, cnt: 1 });
  expect([client.last(1166)?.teQuanFreeCnt, player.get(AttrId.YuanBao)]).toEqual([0, yuanbao]);
});
