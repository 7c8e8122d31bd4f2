/*
 * Does deeds through client requests and checks what `onDeed` tells its listeners. Each try gets a
 * fresh server, readies what it needs with developer commands, and then sends the real requests.
 * Exactly one report with the whole count is expected, so ten draws told one by one would fail.
 */
import { expect, test } from 'vitest';
import { type Deed, onDeed } from './events/deeds';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

type Try = readonly [deed: Deed, times: number, does: (client: LocalClient) => void];

/** Each deed as a player does it. */
const TRIES: readonly Try[] = [
  [
    'draw',
    10,
    (client) => {
      gm(client, 'event Act230214 day 1', 'item 111_3008627_20');
      client.send(5462, { type: 1 });
    },
  ],
  [
    'draw',
    5,
    (client) => {
      gm(client, 'event ShenbingdzAct day 1', 'item 111_3008781_200');
      client.send(4452, { type: 5 });
    },
  ],
  [
    'play',
    1,
    (client) => {
      gm(client, 'event Act230622 day 1');
      client.send(4702, { point: 900 });
    },
  ],
  [
    'play',
    1,
    (client) => {
      gm(client, 'event Act230710 day 1');
      // Ten shots make up one game, so a single play is expected.
      for (let shot = 0; shot < 10; shot++) client.send(5722, { score: 8 });
    },
  ],
  ['recruit', 1, (client) => client.send(4351, { order: 2, type: 0, quality: 4, num: 1, many: 0 })],
  [
    'library',
    5,
    (client) => {
      gm(client, 'item 111_3001504_10');
      client.send(1166, { type: 3, cnt: 5 });
    },
  ],
  [
    'campaign',
    1,
    (client) => {
      client.send(5001, { openId: 0 });
      const { warInfos } = client.last(5001)!;
      for (const { id } of warInfos[0]!.evenInfos) {
        // The kind of an event isn't looked up: each gets all these requests, then fights and a
        // choice, and still one deed must come out.
        for (const command of [5002, 5006, 5007, 5008, 5012, 5016] as const)
          client.send(command as 5012, { id, openId: 0 });
        for (let fights = 0; fights < 5; fights++) client.send(5004, { id, openId: 0 });
        const chose = client.last(5004)?.updateEvent?.toChose[0];
        if (chose) client.send(5005, { id, chose, openId: 0 });
      }
    },
  ],
];

function gm(client: LocalClient, ...lines: string[]): void {
  for (const gmStr of lines) client.send(1, { gmStr });
}

test.each(TRIES)('%s counts %i', (deed, times, does) => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const seen: [Deed, number][] = [];
  // Listens only after the login, so nothing told while entering is counted.
  onDeed(server, (_, one, count) => seen.push([one, count]));
  does(client);
  expect(seen).toEqual([[deed, times]]);
});
