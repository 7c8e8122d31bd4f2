/*
 * Plays the escort through client requests: a guild's cart is guarded, sent off and robbed, and
 * the messages to both sides are compared. Both tests rob in the first city, right after the cart
 * has left.
 */
import { expect, test } from 'vitest';
import { runCommand } from '../../../core/developer';
import { LocalClient } from '../../../core/LocalClient';
import { Player } from '../../../core/Player';
import { guildOf, memberOf, Position } from '../../../state/people/guilds';
import { testServer } from '../../../testServer';

const MINUTE = 60_000;

/** A guild whose cart stands in its first city, with a member beside it, and somebody who comes to rob it. */
function onTheRoad() {
  const server = testServer();
  const owner = LocalClient.enter(server, 'achi');
  const leader = server.players.get('achi')!;
  const guild = guildOf(server, leader.rid)!;
  // Request 4255 is refused to members below vice leader.
  memberOf(guild, leader.rid)!.position = Position.leader;
  runCommand(server, leader, 'escort guards');
  owner.send(4254, { pos: 1 });
  // The guards' part lasts 180 seconds, so the part in which carts may leave has just begun.
  server.turnClock(3 * MINUTE);
  owner.send(4255, {});
  owner.send(4251, {});
  const rob = (robber: LocalClient) => {
    robber.send(4258, { cityId: owner.last(4251)!.route[0]!, armyId: guild.id });
    return robber.last(4258);
  };
  return { server, owner, leader, rob };
}

test('what robbers take from a cart is what its guild loses, and no more than that', () => {
  const { server, owner, leader, rob } = onTheRoad();
  const loaded = owner.last(4251)!.strong;
  const robbers = Array.from({ length: 15 }, (_, index) => {
    const role = new Player(server, `robber ${index}`, `${200_000 + index}`, 1_000_002, `贼${index}`, 0, true);
    for (const [attribute, value] of leader.attributes) role.attributes.set(attribute, value);
    server.players.set(role.account, role);
    return LocalClient.enter(server, role.account);
  });
  // At 8% of the room for each load, 15 robbers would need about 120%. The last ones are refused,
  // get no 4258 and count as 0 here.
  const taken = robbers.reduce((sum, robber) => sum + (rob(robber)?.reduce ?? 0), 0);
  expect(taken).toBeGreaterThan(loaded / 2);
  expect(owner.last(4262)?.strong).toBe(loaded - taken);
  expect(robbers.at(-1)!.last(1005)?.content).toBeTruthy();
});

test('the guild hears which guard has beaten a robber', () => {
  const { server, owner, rob } = onTheRoad();
  const { win, otherName } = rob(LocalClient.enter(server, 'guest'))!;
  // 2 means that the guard has won.
  expect(win).toBe(2);
  expect(owner.last(1005)?.content).toContain(otherName);
});
