/*
 * Plays the trial hall and the orders through LocalClient, as messages to a test server, and
 * checks the last answer of a kind. Fights can be lost, so the tests repeat such a request through
 * until. A refused request shows as an answer that is still undefined, which makes the order of
 * the steps matter.
 */
import { expect, it } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';

const TRIES = 400;

/** Tries until the answer has come, as players do. */
function until(isDone: () => boolean, send: () => void): void {
  // The check comes before each send, so nothing more is sent once the answer is there. After 400
  // tries the loop gives up instead of hanging the test.
  for (let i = 0; i < TRIES && !isDone(); i++) send();
}

it('the stages lead to the hall, stars open boxes, and a seat that is won is kept', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // This is too early, as no star is won yet; the check further down that 4674 is undefined covers
  // this request too.
  client.send(4674, { pos: 3, rid: '0' });
  until(
    () => client.last(4672)?.pass === -1,
    () => client.send(4672, {}),
  );
  expect(client.last(4672)?.pass).toBe(-1);
  client.send(4671, {});
  const { rid } = client.last(4671)!.top3.find(({ pos }) => pos === 3)!;
  client.send(4674, { pos: 3, rid });
  expect(client.last(4674)).toBeUndefined();
  until(
    () => client.last(4673)?.star === 5,
    () => client.send(4673, { pos: 3, star: 5 }),
  );
  const before = client.last(4671);
  // All stars come from one seat, 5 in sum: too few for a box of 6, enough for one of 3.
  client.send(4675, { star: 6 });
  expect(client.last(4675)).toBeUndefined();
  client.send(4675, { star: 3 });
  expect(client.last(4675)).toEqual(expect.objectContaining({ star: 3 }));
  until(
    () => client.last(4674) !== undefined,
    () => client.send(4674, { pos: 3, rid }),
  );
  // toBe compares the objects themselves: winning the seat must have brought a new 4671 unasked.
  expect(client.last(4671)).not.toBe(before);
  const again = LocalClient.enter(server, 'achi');
  again.send(4671, {});
  const own = again.last(4671)!;
  expect(own).toMatchObject({ pass: -1, posStar: [{ pos: 3, star: 5 }], starRew: [3], tip: false });
  expect(own.top3.find(({ pos }) => pos === 3)?.rid).toBe(server.players.get('achi')!.rid);
});

it('orders open by day, and their points are paid once', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  const player = server.players.get('1-achi')!;
  client.send(5851, {});
  const before = player.get(AttrId.Miling);
  const ready = client.last(5851)!.tasks.filter(({ status }) => status === 1);
  expect(ready.length).toBeGreaterThan(0);
  // Each order is asked for twice, but only one of the requests may add its 10 points.
  for (const { taskId } of [...ready, ...ready]) client.send(5852, { taskId });
  expect(player.get(AttrId.Miling) - before).toBe(10 * ready.length);
  player.set([AttrId.Miling, 95]);
  client.send(5854, {});
  expect(client.last(5854)?.claimedIds).toEqual([1, 2]);
});

it('who has lost his seat while he was away is called to the hall, and hears there who has it', () => {
  const server = testServer();
  const [winner, loser] = ['1-achi', 'achi'];
  const sit = (account: string): LocalClient => {
    const client = LocalClient.enter(server, account);
    client.send(1, { gmStr: 'trial' });
    until(
      () => client.last(4673)?.star === 5,
      () => client.send(4673, { pos: 3, star: 5 }),
    );
    const { rid } = client.last(4671)!.top3.find(({ pos }) => pos === 3)!;
    until(
      () => client.last(4674) !== undefined,
      () => client.send(4674, { pos: 3, rid }),
    );
    return client;
  };
  // He must be gone before the winner sits down; a connected player would hear of his loss at once
  // and find no dot later.
  sit(loser).close();
  sit(winner);
  const again = LocalClient.enter(server, loser);
  const dots = () =>
    again.all(1010).flatMap(({ updateIcon }) => updateIcon.filter(({ id }) => id === SysId.SAIJI_SHILIAN));
  expect(dots().at(-1)?.cnt).toBe(1);
  again.send(4671, {});
  expect(again.last(1005)?.content).toContain(`${server.players.get(winner)!.name}坐了你的座位`);
  expect(dots().at(-1)?.cnt).toBe(0);
});
