/*
 * Plays through chapter tasks, tasks of the day and the journal as a client would, on a fresh
 * server for each test. Expected values are mostly read from the server's tables, so the tests
 * follow the data; a few also compare the tables with each other. Refused requests are seen by the
 * absence of an answer or by unchanged numbers. Time is moved with `turnClock`, and levels are
 * written straight into the attributes to reach a state without playing up to it.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { tomorrow } from '../../core/days';
import { LocalClient } from '../../core/LocalClient';
import { parseThings } from '../../state/items';
import { postLeft } from '../../state/people/mail';
import { testServer } from '../../testServer';

/** Claims every finished mission, then the box; answers the last answers. */
function claimAll(client: LocalClient) {
  // The ids come from the login answer, so this covers the chapter the client entered with and not
  // one that opened later.
  for (const { id } of client.last(1001)?.chapterData?.missions ?? []) client.send(3962, { id });
  client.send(3963, {});
  return { mission: client.last(3962), box: client.last(3963) };
}

test('what players do counts, and a chapter ends with its last claim', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // With a task of the chapter still unfinished, the box request gets no answer at all.
  expect(claimAll(client).box).toBeUndefined();
  client.send(1401, { channel: 2, msg: '灯亮着', msgType: 0 });
  // One chat message finishes the last open task, and the server reports it unasked.
  expect(client.last(3964)?.update).toMatchObject([{ id: 104, progress: '1', finish: 1 }]);
  client.send(3962, { id: 104 });
  expect(client.last(3962)).toMatchObject({ state: 1 });
  client.send(3963, {});
  expect(client.last(3963)).toMatchObject({ state: 2, chapterData: { mg: 2, box: 0 } });
});

test('a claimed task brings points once, and enough points a box', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  // Too early on purpose: no task has been claimed, so the score is short of the box's target.
  client.send(3973, { id: 1 });
  expect(client.last(3973)).toBeUndefined();
  // Task 2 is sent twice. The 30 points come from three claims, and the repeated one must add
  // nothing.
  for (const id of [1, 2, 2, 5]) client.send(3972, { id });
  expect(player.get(AttrId.TaskDailyScore)).toBe(30);
  client.send(3973, { id: 1 });
  expect(client.last(3973)?.rew).toEqual([1]);
});

test('the next chapter waits for a level, and opens with it', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  client.send(1401, { channel: 2, msg: '灯亮着', msgType: 0 });
  const level = Number(server.row('chapterreward', 2)?.lv);
  // Far from the next level, whatever the missions bring.
  player.attributes.set(AttrId.Lv, level - 1).set(AttrId.Exp, -9000);
  // One level short, the box is still paid, but the answer names chapter 2 as waiting instead of
  // handing over its tasks.
  expect(claimAll(client).box).toMatchObject({ state: 5, toUnLock: 2 });
  player.attributes.set(AttrId.Lv, level);
  // Setting the attribute alone tells the client nothing; a request has to pass before the new
  // chapter is announced.
  client.send(3971, {});
  expect(client.last(3804)?.chapterData).toMatchObject({ mg: 2, toUnLock: 0 });
});

test('tasks come with their chapter of the story, and ask for no level beyond it', () => {
  const server = testServer();
  const storyLevel = (chapter: number) => Number(server.row('trunk_chapter', chapter)?.level);
  const chapters = server.idsOf('chapterreward');
  expect(chapters.map((id) => Number(server.row('chapterreward', id)?.lv))).toEqual(chapters.map(storyLevel));
  const tasks = server.idsOf('chaptertask').map((id) => server.row('chaptertask', id)!);
  // Looks for tasks that ask for a higher level than the one at which the next chapter starts. If
  // that starts at 20, a task for level 21 would be caught and one for 20 not. The last chapter
  // has no successor and is passed over.
  const early = tasks.filter(({ counts, degree, chapter }) => {
    const next = server.row('trunk_chapter', Number(chapter) + 1);
    return counts === 'lv' && next && Number(degree) > Number(next.level);
  });
  expect(early).toEqual([]);
});

test('the tasks of the day ask for nothing that is still closed, fill all boxes, and grow with the role', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  // Each call asks again, and that request is what adds the tasks a higher level has opened.
  const count = () => {
    client.send(3971, {});
    return client.last(3971)!.missions.length;
  };
  server.players.get('guest')!.attributes.set(AttrId.Lv, 5);
  const early = count();
  // Taken from the answer at level 5, before the level is raised, so even the shorter list has to
  // bring enough points for the highest box.
  const points = client.last(3971)!.missions.flatMap(({ id }) => parseThings(server.row('taskdaily', id)?.point ?? ''));
  const highest = Math.max(
    ...server.idsOf('taskdailyactivity').map((id) => server.number('taskdailyactivity', id, 'target')),
  );
  expect(points.reduce((sum, { num }) => sum + num, 0)).toBeGreaterThanOrEqual(highest);
  server.players.get('guest')!.attributes.set(AttrId.Lv, 10);
  // The smaller number was stored earlier; both calls here run at level 10, where the whole table
  // has to be on offer.
  expect([early < count(), count()]).toEqual([true, server.idsOf('taskdaily').length]);
});

test('the tasks of the day and their boxes begin anew at midnight', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  for (const id of [1, 2, 5]) client.send(3972, { id });
  client.send(3973, { id: 1 });
  const boxesAfter = (seconds: number) => {
    // The shift is worked out from the present clock. The first call stops 60 seconds before the
    // new day, so the second moves on by 60 + 60 = 120 seconds and lands a minute after it.
    server.turnClock((tomorrow(server) - server.seconds() + seconds) * 1000);
    client.send(3971, {});
    return client.last(3971)?.rew;
  };
  expect(boxesAfter(-60)).toEqual([1]);
  expect(boxesAfter(60)).toEqual([]);
  // The score has to go together with the boxes, or box 1 could be opened again straight away.
  expect(server.players.get('achi')!.get(AttrId.TaskDailyScore)).toBe(0);
});

test('a box that was reached and not opened comes by letter', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // These three claims bring the points for box 1, which is then left unopened on purpose.
  for (const id of [1, 2, 5]) client.send(3972, { id });
  server.turnClock((tomorrow(server) - server.seconds() + 60) * 1000);
  // A request after the turn of the day comes before the mail is read, so that the letter can be
  // there.
  client.send(3971, {});
  client.send(1301, { page: 1 });
  const letter = client.last(1301)!.mailList.find(({ params }) => params[0] === '当天的差事');
  // One thing of type Tool stands for the box; the rest of its reward is not compared.
  const box = parseThings(server.row('taskdailyactivity', 1)?.reward ?? '').find(({ type }) => type === AttrId.Tool);
  expect(letter?.fujian).toContainEqual(expect.objectContaining({ type: box!.type, id: box!.id, num: box!.num }));
});

test('what one request does several times counts each time', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const progress = (type: number, task: number) => {
    client.send(3871, { type });
    const missions = client.last(3871)!.chapterData.flatMap((chapter) => chapter.missions);
    return Number(missions.find(({ id }) => id === task)?.progress);
  };
  for (let i = 0; i < 3; i++) postLeft(player, '一碗面', parseThings('111_3000020_1'));
  // A single request empties the three letters, and the journal has to see three deeds rather than
  // one.
  client.send(1303, { mailId: '0' });
  expect(progress(3, 30104)).toBeGreaterThanOrEqual(3);
  const [weapon] = client.last(1001)!.sbList!.sbList;
  client.send(4362, { id: weapon!.id, num: 3 });
  // `num: 3` in one request must count as three, not as one successful command.
  expect(progress(4, 40106)).toBe(3);
});
