/*
 * Checks that the power an opponent shows is the strength he really fights with. Each entry of
 * `KINDS` leads to a fight with one kind of opponent, by client messages or by building the side
 * directly, and returns how that fight begins. One parametrised test then compares shown power and
 * health for all of them. The remaining tests fight through a dungeon chapter, the city masters
 * and the leader of the road, and read the shown power from message 1801 or the points from 3919.
 */
import { expect, test } from 'vitest';
import type { GC_1801 } from '../../../../src/proto/gen/types';
import { runCommand } from '../../core/developer';
import { LocalClient } from '../../core/LocalClient';
import type { Player } from '../../core/Player';
import { companyOf } from '../../state/heroes';
import { everybody, type Person } from '../../state/people/people';
import { worldRow } from '../../state/worldLevel';
import { testServer } from '../../testServer';
import { byPower, guardTroop, personTroop, Share } from '../wars/troops';
import { fightOut, ownSide, sidePower } from './fight';

const MINUTE = 60_000;

/**
 * How a fight begins: the units of both sides, whose `maxhp` is measured below, and `defInfo`,
 * whose `zl` is the shown power.
 */
type Start = NonNullable<GC_1801['initdata']>;

/** Fights somebody of each kind; the answer is how the fight begins. */
const KINDS: Readonly<Record<string, (client: LocalClient, player: Player) => Start | undefined>> = {
  encounter: (client, player) => {
    runCommand(player.server, player, 'encounter 3');
    return client.last(1801)?.initdata;
  },
  'campaign on hexagons': (client) => {
    client.send(5004, { id: 101060, openId: 51 });
    return client.last(1801)?.initdata;
  },
  'guild boss': (client) => {
    client.send(3917, {});
    return client.last(1801)?.initdata;
  },
  bandit: (client) => {
    client.send(1101, {});
    // A bandit can be attacked only by the `uid` that the map's answer gives him, so 1101 has to
    // come first.
    const bandit = client.last(1101)?.jhdzInfo?.enemys.find(({ isPersonal }) => isPersonal);
    client.send(5367, { targetUid: bandit!.uid });
    return client.last(1801)?.initdata;
  },
  industry: (client) => {
    client.send(5833, { id: 102 });
    return client.last(1801)?.initdata;
  },
  'seat at a city event': (client) => {
    client.send(5352, { page: 1, reqType: 0 });
    // A seat with a `rid` has somebody on it; an empty one would give nobody to fight.
    const seat = client.last(5352)!.roomInfos.find(({ rid }) => rid)!;
    client.send(5356, { roomId: seat.roomId });
    const start = client.last(1801)?.initdata;
    // The list and the fight must name the same power, or a player would choose his opponent by a
    // wrong number.
    expect(start?.defInfo?.zl).toBe(seat.zhanl);
    return start;
  },
  'seat of honour': (client, player) => {
    const seatId = 4;
    client.send(3782, { seatId });
    const { lostCnt = 0, playerId = '' } = client.last(3782) ?? {};
    // What the seat has just told of its holder goes back with the challenge.
    client.send(3783, { seatId, lostCnt, playerId });
    const start = client.last(1801)?.initdata;
    const lineUp = player.server.row('supreme_seat', seatId)?.npc ?? '';
    // The seat shows `tjzl`, the power its table recommends for the line-up.
    expect(start?.defInfo?.zl).toBe(player.server.row('battleout', lineUp)?.tjzl);
    return start;
  },
  'guards of a war': (_, player) => {
    const own = ownSide(player);
    const { side, shown } = guardTroop(player.server, 495_001, own, Share.guard);
    expect(side.info.zl).toBe(shown.zhanli);
    return fightOut(player.server, own, side).initdata;
  },
  'people in a war': (_, player) => {
    const own = ownSide(player);
    // Players are left out, because `sideOf` gives them their own line-up instead of one scaled to
    // their power.
    const [person] = byPower(
      everybody(player.server).filter((one) => !one.player),
      own,
      Share.mate,
    ) as [Person];
    const { side, shown } = personTroop(player.server, person, own);
    expect([side.info.zl, shown.zhanli]).toEqual([person.power, person.power]);
    return fightOut(player.server, own, side).initdata;
  },
};

/**
 * Takes `maxhp`, not `hp`, so wounds would make no difference; the wire carries it as text.
 */
const health = (units: Start['attack']) => units.reduce((sum, { maxhp }) => sum + Number(maxhp), 0);

test.each(Object.entries(KINDS))('the power that an opponent shows is the one he fights with: %s', (_, meet) => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  const player = server.players.get('1-achi')!;
  const start = meet(client, player)!;
  // Everybody's values grow alike, so health tells how strong one side is beside the other. What heroes can do besides
  // isn't in their values.
  const shown = Number(start.defInfo!.zl) / sidePower(ownSide(player));
  const real = health(start.defense) / health(start.attack);
  // If he shows 1.2 times the player's power and has 1.18 times his health, the quotient is about
  // 1.017 and passes; with 1.15 times the health it is about 1.043 and fails.
  expect(Math.abs(shown / real - 1)).toBeLessThan(0.04);
});

test('a chapter of the dungeon is never harder than its recommended power', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  client.send(5424, { fbId: 1, requiredZhanLi: '0' });
  for (const _ of [1, 2]) {
    // Asked anew in each round, since the `rid` to invite is taken from the latest answer.
    client.send(5432, { type: 3 });
    client.send(5433, { rid: client.last(5432)!.invitePlayers[0]!.rid, isJx: true });
  }
  client.send(5436, {});
  const events = server.idsOf('fubenshij').filter((id) => server.row('fubenshij', id)?.fubengs === '1');
  const powers = events.map((eventId) => {
    client.send(5438, { eventId });
    // Read right after each event, before the next fight replaces the last 1801. A fight that
    // didn't start gives NaN, and the comparison below fails.
    return Number(client.last(1801)?.initdata?.defInfo?.zl);
  });
  expect(Math.max(...powers)).toBeLessThan(Number(server.row('fubengk', 1)?.guankaz));
});

test('masters at the cities are as strong as their table says, and grow with the world', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  client.send(4005, {});
  const advised = (lineUp = '') => Number(server.row('battleout', lineUp)?.tjzl);
  expect(Number(client.last(1801)?.initdata?.defInfo?.zl)).toBe(advised(worldRow(server)?.biwld));
  const all = server.idsOf('menpnpc').map((level) => advised(server.row('menpnpc', level)?.biwld));
  // Sorts a copy, since `sort` works in place and would otherwise compare the list with itself.
  // Neighbours of equal power are allowed.
  expect(all).toEqual([...all].sort((a, b) => a - b));
});

test('who brings more heroes to the leader of the road takes more from him', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  const player = server.players.get('1-achi')!;
  // `myScore` is a running total, so the points of one fight are the difference around it. Before
  // the first report there is none, and it counts from 0.
  const pointsOf = () => {
    const before = client.last(3919)?.myScore ?? 0;
    client.send(3917, {});
    server.turnClock(MINUTE);
    return client.last(3919)!.myScore - before;
  };
  client.send(3911, {});
  const all = pointsOf();
  // `slice` copies the three ids first, so the loop keeps its course even if the formation changes
  // under it.
  for (const id of companyOf(player).formation.slice(0, 3)) client.send(1172, { id });
  expect(pointsOf()).toBeLessThan(all);
});
