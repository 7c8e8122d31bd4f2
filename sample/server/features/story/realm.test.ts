import { expect, test } from 'vitest';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';

/** The first task that asks for more than a newcomer has, after thirteen others. */
const STRONG = 42;

test('a task that asks for strength waits until the role has it', () => {
  const client = LocalClient.enter(testServer());
  const task = () => {
    client.send(5581, {});
    return client.last(5581)?.tiaoJian?.renWuId ?? 0;
  };
  const goOn = () => client.send(5582, { renWuId: task() });
  client.send(1, { gmStr: 'money 106 100000' });
  for (let done = 0; done < 15; done++) goOn();
  // On the way somebody has crossed swords with him.
  expect([task(), client.all(1801).length]).toEqual([STRONG, 1]);
  client.send(1, { gmStr: 'lv 20' });
  goOn();
  expect(task()).toBe(STRONG + 1);
});
