/*
 * Leads the player through encounters: talks, a team, fights, the way to somebody in the city, and
 * the presents promised. The encounters' own list is the measure throughout, since the npcId of an
 * entry changes as its story goes on. For that reason the tests read the list again after each
 * step instead of keeping an entry. Touches and runs of time alternate, because the talks and the
 * people who join take a moment.
 */
import { afterEach, expect, test } from 'vitest';
import { endGuides } from '../../sample/server/features/guide/guide';
import type { List, Node } from '../../src/engine';
import { growUp } from './grownRole';
import { loseAnswer } from './loseAnswer';
import { Player } from './Player';
import { World } from './World';

const SECOND = 1000;
/** An encounter that nobody can end alone: its people before and after the fight. */
const STORY = 7;
const AFTER = [705, 706];
/** Somebody of the road comes a moment after the call. */
const COMING = 4 * SECOND;
const PLACES = 3;
/** Tells who is in the team. */
const TEAM = 5206;

let player: Player;
afterEach(() => player.close());

test('a team comes together for an encounter, wins its fight, and the story has gone on after a new login', async () => {
  player = await Player.enter('achi');
  player.client.VexGlobal.sendMsg(1, { gmStr: `encounter ${STORY}` });
  const encounters = player.use('PBqiyu')!;
  // Whoever has left the team can ask for it again, and again.
  for (let time = 0; time < 2; time++) {
    await player.touch('btn_close');
    // Looked up anew in each round, as the talk has to be opened with the person who stands for
    // the encounter now.
    const { npcId } = encounters.getQiYuNpcList().find(({ adventureId }) => adventureId === STORY)!;
    player.client.UIOpen.QiYuTalkShow?.(STORY, npcId);
    await player.run(2 * SECOND);
    await player.touch('img_btn0');
  }
  for (let members = 1; members < PLACES; members++) {
    // With three places the loop runs for 1 and 2, and the answer about the team is lost on the
    // second call. The list must still grow to three, so the client has to get over the loss.
    if (members === PLACES - 1) loseAnswer(player, TEAM);
    await player.touch('btn_add');
    await player.run(COMING);
    expect(encounters.team?.playerInfos).toHaveLength(members + 1);
  }
  await player.touch('btn_ok');
  await player.see('btnJump');
  await player.loginAgain();
  await player.run(SECOND);
  const waits = encounters.getQiYuNpcList().find(({ adventureId }) => adventureId === STORY);
  // Either person from after the fight will do. If the encounter had vanished from the list, npcId
  // would be undefined and the check would fail.
  expect(AFTER).toContain(waits?.npcId);
  expect(player.errors).toEqual([]);
});

test('who answers somebody with a fight hears what he says to that, and the fight begins', async () => {
  player = await Player.enter('achi');
  const encounters = player.use('PBqiyu')!;
  // Reads the first entry on each call, so the second ask goes to the person to whom the first
  // talk has led.
  const talkOf = () => encounters.getQiYuNpcList()[0]!;
  const ask = () => player.client.UIOpen.QiYuTalkShow?.(talkOf().adventureId, talkOf().npcId);
  const answerAll = async () => {
    // A talk may have several pages, so the first answer is touched until another view is in
    // front.
    while (player.view === 'Talk') {
      await player.run(2 * SECOND);
      await player.touch('img_btn0');
      await player.run(SECOND);
    }
  };
  // The first one sends him to the second.
  ask();
  await answerAll();
  ask();
  await answerAll();
  await player.see('btnJump');
  expect(player.errors).toEqual([]);
});

test('a quick finger leads through a talk, but chooses nothing', async () => {
  player = await Player.enter('achi');
  await player.run(SECOND);
  // The second person of each encounter leaves a choice.
  const person = () => player.use('PBqiyu')!.getQiYuNpcList()[0]!;
  const touchOften = async () => {
    player.client.UIOpen.QiYuTalkShow?.(person().adventureId, person().npcId);
    // The point is worked out once, and the touches then follow each other there without a pause.
    const { x, y } = (await player.see('img_btn0')).localToGlobal({ x: 100, y: 30 });
    // The limit of 40 matters for the second person: his talk stays open at the choice, so the
    // view alone would never end the loop.
    for (let touch = 0; touch < 40 && player.view === 'Talk'; touch++) await player.touchAt(x, y);
  };
  const first = person().npcId;
  await touchOften();
  const second = person().npcId;
  expect(second).not.toBe(first);
  await touchOften();
  expect([player.view, person().npcId]).toEqual(['Talk', second]);
  // A deliberate touch on an answer does choose, which shows that the talk was waiting and not
  // stuck.
  await player.touch('img_btn1');
  await player.run(SECOND);
  expect(person().npcId).not.toBe(second);
});

test('who goes to somebody of an encounter sees him in the city', async () => {
  player = await Player.enter('achi');
  const { adventureId, npcId } = player.use('PBqiyu')!.getQiYuNpcList().at(-1)!;
  const { position } = player.server.row('qynpc', npcId)!;
  // The place is a text of numbers parted by commas, and only the first is used: "1200,300" would
  // give an x of 1200.
  const [x = 0] = player.server.row('qiyu_entrance', Number(position))!.zbxy!.split(',').map(Number);
  const city = await player.see('viewRoot');
  // Converts through the city's root on each call, so the same x gives another result once the
  // city has moved. It lies beyond the right edge at first and has to be inside it after the walk.
  const onScreen = () => city.localToGlobal({ x, y: 0 }).x;
  expect(onScreen()).toBeGreaterThan(player.client.stage.width);
  player.client.UIOpen.QiYuShow?.(adventureId);
  await player.see('list_item');
  const items = player.first((node) => node.name === 'list_item') as List;
  // The array holds bare encounter ids, so the index of the id is also the row to touch.
  const row = items.array.indexOf(adventureId);
  await player.touchNode('the encounter', () => (items.getCell(row) as unknown as { btn_ok: Node }).btn_ok);
  await player.touch('btn_go');
  expect(onScreen()).toBeLessThan(player.client.stage.width);
  expect(player.errors).toEqual([]);
});

// Its two presents lie there once, and twice for those to whom the days of double presents are open.
test.each([
  [14, '1'],
  [15, '2'],
])('at level %i an encounter promises what it brings', async (level, number) => {
  const world = new World();
  // The role is raised and its guides are ended before the client joins, so the client starts with
  // the finished state and no guide lies over the window.
  endGuides(growUp(world.sample.game, 'zeng', level).role);
  player = await Player.join(world, 'zeng');
  player.client.UIOpen.QiYuTipShow?.([1, true]);
  await player.run(2 * SECOND);
  // Only texts of a single digit count, one for each of the two presents: level 14 gives 1 and 1,
  // level 15 gives 2 and 2.
  expect(player.texts().filter((text) => /^\d$/.test(text))).toEqual([number, number]);
});
