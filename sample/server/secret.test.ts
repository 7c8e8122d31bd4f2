/*
 * Raises one piece with many others, feeds it to a second one and checks what that gains.
 */
import { expect, test } from 'vitest';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

test('a raised piece that is fed to another gives whole points of experience', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(3832, {});
  const [raised, target, ...food] = client.last(3832)!.secrets.filter(({ gid }) => gid === '');
  client.send(3834, { sid: raised!.sid, materailSids: food.map(({ sid }) => sid) });
  expect(client.last(3834)?.secret?.lv).toBeGreaterThan(0);
  client.send(3834, { sid: target!.sid, materailSids: [raised!.sid] });
  const { secret } = client.last(3834)!;
  // The remainder by 1 is 0 only for whole numbers; the sid shows that the answer is about the
  // target.
  expect([secret!.sid, secret!.exp % 1]).toEqual([target!.sid, 0]);
});
