/*
 * Plays two clients against one test server to check what remains between two players when a
 * friendship or a ban ends.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

function enterTwo() {
  const server = testServer();
  const [one, other] = ['甲', '乙'].map((name) => LocalClient.enter(server, name, name)) as [LocalClient, LocalClient];
  const role = (name: string) => server.players.get(name)!;
  return { one, other, own: role('甲'), his: role('乙') };
}

test('who is a friend no longer leaves what he has given; nothing waits where nobody finds it', () => {
  const { one, other, own, his } = enterTwo();
  // A request and its acceptance make them friends; the asker then reads the other's name in a
  // tip.
  one.send(2102, { rid: his.rid });
  other.send(2105, { rid: own.rid });
  expect(one.last(1005)?.content).toContain('乙');
  one.send(2113, { rid: his.rid });
  const before = his.get(AttrId.Travel);
  one.send(2108, { rid: his.rid });
  // The gift was never collected: ending the friendship pays it out, and the dot goes back to
  // zero.
  expect(his.get(AttrId.Travel)).toBe(before + 2);
  const dots = other.last(1010)?.updateIcon ?? [];
  expect(dots.find(({ id }) => id === SysId.FRIEND_GIVE)?.cnt).toBe(0);
});

test('who was barred and is forgiven can ask again', () => {
  const { one, other, own, his } = enterTwo();
  one.send(2102, { rid: his.rid });
  other.send(2109, { rid: own.rid });
  other.send(2111, { rid: own.rid });
  // Being barred alone would leave the old request marked as asked.
  one.send(2101, { type: 0 });
  expect(one.last(2101)?.friend.find(({ rid }) => rid === his.rid)?.applyStatus).toBe(0);
});
