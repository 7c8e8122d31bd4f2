/*
 * Turns the server's clock to chosen times and asks the sale again, so that what it promises in a
 * pause can be held against what the following round really sells. Both tests start the event with
 * a `gm` line and read the client's last answer.
 */
import { expect, test } from 'vitest';
import { DAY, tomorrow } from '../../core/days';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';

test('between two rounds the granary shows what the next one sells, and at night it has no rounds', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(1, { gmStr: 'event Act231111 day 1' });
  const look = (time: string) => {
    const [hour = 0, minute = 0] = time.split(':').map(Number);
    const wanted = tomorrow(server) + hour * 3600 + minute * 60;
    // Goes forward to the next time the clock shows this hour, always by less than a day: from
    // 19:55 to 20:05 it is 600 seconds.
    server.turnClock(((wanted - server.seconds()) % DAY) * 1000);
    client.send(3992, {});
    const { skillEndTime, skillNextTime, killItems } = client.last(3992)!;
    return { isOn: skillEndTime > 0, next: skillNextTime, goods: killItems.map(({ id }) => id) };
  };
  const pause = look('19:55');
  expect(pause.isOn).toBe(false);
  const last = look('20:05');
  expect(last).toMatchObject({ isOn: true, goods: pause.goods });
  const night = look('21:15');
  expect(night).toMatchObject({ isOn: false, next: tomorrow(server) });
  expect(look('00:05')).toMatchObject({ isOn: true, goods: night.goods });
});

test('on its last evening a sale promises no further round', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(1, { gmStr: 'event Act230618 day 7' });
  // Five minutes before midnight no half hour fits in any more.
  server.turnClock((tomorrow(server) - 300 - server.seconds()) * 1000);
  client.send(5701, {});
  expect(client.last(5701)).toMatchObject({ endTime: 0, nextStartTime: 0 });
});
