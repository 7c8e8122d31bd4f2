/*
 * Bids in an auction through a client to check what the spending ranking counts.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

test('ingots that a raised bid brings back from the auction were not spent', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(1, { gmStr: 'event ActXiaoFeiRank day 1' });
  client.send(3211, { tab: 1 });
  const { onlyId, price } = client.last(3211)!.auctionList[0]!;
  // The second bid brings back the first, so only the price plus 300 stays spent, not both bids
  // together.
  for (const more of [100, 300]) client.send(3212, { type: 1, onlyId, price: price + more });
  client.send(1728, {});
  expect(client.last(1728)?.myRank?.score).toBe(String(price + 300));
});
