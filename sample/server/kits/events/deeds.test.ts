/*
 * Plays deeds through a client's requests and listens with `onDeed` to what the server reports.
 * `TRIES` holds what must be reported, and how often; `OTHERS` holds near misses that must stay
 * silent. Each row gets a server of its own, and the listener is added after the player has
 * entered, so that the login of entering isn't seen.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import type { GameServer } from '../../core/GameServer';
import { LocalClient } from '../../core/LocalClient';
import { changePlaces } from '../../features/contests/challenge/ring/holders';
import { give } from '../../state/bag';
import { companyOf } from '../../state/heroes';
import { parseThings } from '../../state/items';
import { testServer } from '../../testServer';
import { type Deed, onDeed } from './deeds';

/**
 * In milliseconds, as `turnClock` takes them.
 */
const HOUR = 3_600_000;

type Does = (client: LocalClient, server: GameServer) => void;
/**
 * `times` is the count within a single report, not the number of reports.
 */
type Try = readonly [deed: Deed, times: number, does: Does];

/** Sends the first cart that waits in the yard on its way. */
function sendCart(client: LocalClient): { readonly who: string; readonly id: number } {
  client.send(4401, {});
  const { who, id } = client.last(4401)!.cartList[0]!;
  client.send(4407, { who, id, num: 1 });
  return { who, id };
}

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
      // Ten shots together are expected to count as one play.
      for (let shot = 0; shot < 10; shot++) client.send(5722, { score: 8 });
    },
  ],
  [
    'train',
    1,
    (client, server) => {
      const player = server.players.get('achi')!;
      gm(client, 'item 150_0_999999999');
      for (const hero of companyOf(player).heroes) hero.lv = player.level;
      client.send(1153, { id: companyOf(player).heroes[1]!.id });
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
    'escort',
    1,
    (client, server) => {
      sendCart(client);
      server.turnClock(HOUR);
      client.send(4401, {});
    },
  ],
  [
    'campaign',
    1,
    (client) => {
      client.send(5001, { openId: 0 });
      const { warInfos } = client.last(5001)!;
      // Every event gets all these commands, whatever its kind, and yet the whole run must report
      // one campaign.
      for (const { id } of warInfos[0]!.evenInfos) {
        for (const command of [5002, 5006, 5007, 5008, 5012, 5016] as const)
          client.send(command as 5012, { id, openId: 0 });
        for (let fights = 0; fights < 5; fights++) client.send(5004, { id, openId: 0 });
        // The choice comes from the answer to the last fight; where none is offered, nothing is
        // chosen.
        const chose = client.last(5004)?.updateEvent?.toChose[0];
        if (chose) client.send(5005, { id, chose, openId: 0 });
      }
    },
  ],
];

/** What looks like a deed and isn't one. */
const OTHERS: readonly (readonly [deed: Deed, what: string, does: Does])[] = [
  [
    'escort',
    'a cart that is called back',
    (client, server) => {
      // The spread runs `sendCart` first, so the cart is already on its way when `num: 0` calls it
      // back.
      client.send(4407, { ...sendCart(client), num: 0 });
      server.turnClock(HOUR);
      client.send(4401, {});
    },
  ],
  [
    'guild',
    'a gift for which the warehouse has no room',
    (client, server) => {
      const [itemId = 0] = server.idsOf('legion_warehouse');
      give(server.players.get('achi')!, parseThings(`111_${itemId}_99999`), null);
      client.send(2596, { type: AttrId.Tool, itemId, num: 99_999 });
      // Without an answer to look for, the case would also pass if the request had done nothing at
      // all.
      expect(client.last(2595)).toBeDefined();
    },
  ],
  [
    'train',
    'a meridian that is opened',
    (client, server) => {
      const player = server.players.get('achi')!;
      gm(client, 'item 150_0_999999999');
      for (const { id } of companyOf(player).heroes) client.send(1153, { id });
      expect(client.last(1153)).toBeDefined();
    },
  ],
  [
    'arena',
    'a rank that somebody else holds by now',
    (client, server) => {
      client.send(3701, {});
      const { sort } = client.last(3701)!.fightList.findLast((one) => one.sort > 1)!;
      // The list was read before this swap, so the request below names a rank whose holder has
      // changed. `sort` is above 1, which leaves a rank `sort - 1` to swap with.
      changePlaces(server, sort, sort - 1);
      client.send(3704, { sort });
      expect(client.last(3705)).toBeDefined();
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
  onDeed(server, (_, one, count) => {
    // Turning the clock may bring a new day, and with it a login that has nothing to do with the
    // row.
    if (one !== 'login') seen.push([one, count]);
  });
  does(client, server);
  // Compares the whole list: ten draws must arrive as one `['draw', 10]`, not as ten reports of 1,
  // and no other deed may come along.
  expect(seen).toEqual([[deed, times]]);
});

test.each(OTHERS)('%s does not count %s', (deed, _, does) => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const seen: Deed[] = [];
  onDeed(server, (_, one) => seen.push(one));
  does(client, server);
  // Looks only for the deed in question, since others, such as a login, may well be reported.
  expect(seen).not.toContain(deed);
});
