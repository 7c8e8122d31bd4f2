/*
 * Plays the story campaign through a simulated client and checks what comes back. Each test builds
 * its own server, and those that play enter it as one role, send numbered messages and read the
 * latest answer to a number. Stages have to be taken in table order, since the server ignores a
 * fight for one that is not next. One test compares table rows only, and another jumps ahead with
 * the developer command instead of fighting.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { runCommand } from '../../core/developer';
import { LocalClient } from '../../core/LocalClient';
import type { Player } from '../../core/Player';
import { addHero, companyOf } from '../../state/heroes';
import { testServer } from '../../testServer';

/** Passes a stage as somebody does who sees to his heroes. */
function pass(client: LocalClient, player: Player, stage: number): void {
  const { heroes } = companyOf(player);
  // Trying again can change the outcome: the first defeat at a stage brings experience, and from
  // chapter 4 on the opponents keep only 0.8 of their strength from the third try.
  for (let tries = 0; tries < 20 && client.last(3742)?.pass !== stage; tries++) {
    for (const { id, sysId } of heroes) {
      client.send(1154, { id });
      // The role's own hero is left out here; the others get three of these messages before each
      // try.
      for (let level = 0; level < 3 && sysId !== player.heroId; level++) client.send(1151, { id });
    }
    client.send(3742, { id: stage });
  }
  expect(client.last(3742)?.pass).toBe(stage);
}

test('a new role wins the first chapters with who comes along, and is led from one guide to the next', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'wick');
  const player = server.players.get('wick')!;
  const stages = server.idsOf('trunk_event').filter((stage) => stage < 4000);
  const guides = stages.map((id) => {
    // Holds because winning a stage gives at least the experience that is missing for the level of
    // the next one.
    expect(player.level, `before ${id}`).toBeGreaterThanOrEqual(Number(server.row('trunk_event', id)?.level));
    pass(client, player, id);
    // What was recommended stands beside the opponents, too.
    const lineUp = server.row('trunk_event', id)?.npc ?? 0;
    expect(client.last(1801)?.initdata?.defInfo?.zl).toBe(server.row('battleout', lineUp)?.tjzl);
    // The guide has everybody claim the first task, which brings a companion.
    return client.last(4243)?.must;
  });
  expect(guides.slice(0, 4)).toEqual([2002, 2003, 2014, 0]);
  expect([player.get(AttrId.ZhenMaxNum), companyOf(player).formation.filter(Boolean).length]).toEqual([4, 3]);
});

test('a stage whose story ends in peace is passed without a fight, and brings what it promises', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'wick');
  const player = server.players.get('wick')!;
  // Stops short of 8002, so that this is the next stage when 4295 is sent.
  for (const id of server.idsOf('trunk_event').filter((stage) => stage < 8002)) {
    pass(client, player, id);
    if (id === 5005) addHero(player, 1000311);
    if (id === 7005) addHero(player, 1000401);
  }
  const before = player.get(AttrId.GeneralExp);
  client.send(4295, {});
  expect([client.last(4295)?.pass, player.get(AttrId.GeneralExp) > before]).toEqual([8002, true]);
  // The stage after 8002 is not a peaceful one, so no new answer comes and the last one still says
  // 8002.
  client.send(4295, {});
  expect(client.last(4295)?.pass).toBe(8002);
});

test('who raises nobody is stopped in the third chapter', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'wick');
  for (const id of server.idsOf('trunk_event')) {
    // Once a stage resists all five tries, the later ids are ignored, and the last answer keeps
    // naming the last stage won.
    for (let tries = 0; tries < 5 && client.last(3742)?.pass !== id; tries++) client.send(3742, { id });
  }
  expect(Math.floor(Number(client.last(3742)?.pass) / 1000)).toBeLessThan(4);
});

test('the introduction goes on at the next login where it was left', () => {
  const server = testServer();
  // Only digits, an underscore and digits are kept; other text would leave the old value.
  LocalClient.enter(server, 'wick').send(1043, { jianghuJuqing: '2_1' });
  expect(LocalClient.enter(server, 'wick').last(1001)?.jianghuJuqing).toBe('2_1');
});

test('nobody meets opponents above the power that is recommended, and they grow with the road', () => {
  const server = testServer();
  const stages = server.idsOf('trunk_event').map((id) => server.row('trunk_event', id)!);
  const opponents = stages.map(({ npc }) => server.row('battleout', npc ?? 0)!);
  expect(opponents.filter(({ tjzl, zhanl }) => Number(tjzl) < Number(zhanl))).toEqual([]);
  for (const column of ['dj', 'tjzl']) {
    const grows = opponents.map((row) => Number(row[column]));
    // The copy matters: sort works in place and would otherwise compare the list with itself.
    // Equal neighbours are allowed.
    expect(grows, column).toEqual([...grows].sort((a, b) => a - b));
  }
});

test('the first defeat at a stage lets the role and his heroes rise; the next ones teach nothing', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'wick');
  const player = server.players.get('wick')!;
  const [stage = 0] = server.idsOf('trunk_event');
  const opponents = server.row('battleout', server.number('trunk_event', stage, 'npc'))!;
  const { zhanl } = opponents;
  // This changes the row that the fight reads, so the stage cannot be won until the old value is
  // put back below.
  Object.assign(opponents, { zhanl: '1000000' });
  const lose = () => {
    client.send(3742, { id: stage });
    return [player.level, player.get(AttrId.GeneralExp)];
  };
  // The first defeat teaches 360 × level 1 = 360 and lifts the role to level 2. A second lesson
  // would add 360 × 2 and show 1080.
  expect([lose(), lose()]).toEqual([
    [2, 360],
    [2, 360],
  ]);
  Object.assign(opponents, { zhanl });
});

test('the guide to somebody who is needed waits until he has come', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'wick');
  const player = server.players.get('wick')!;
  const guideAfter = (stage: number) => {
    // The command moves the role on without a fight or a check of the order, so stages can be
    // skipped.
    runCommand(server, player, `stage ${stage}`);
    return client.last(4243)?.must;
  };
  // Both guides must be asked for before the hero is added, as the answer depends on whether he is
  // there.
  const before = [guideAfter(7005), guideAfter(8001)];
  addHero(player, 1000401);
  expect([...before, guideAfter(8002)]).toEqual([3006, 3006, 0]);
});
