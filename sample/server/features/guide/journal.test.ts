/*
 * Checks which deeds reach the journal, through a client's requests and the pages it gets back.
 * Swept stages have to count, while refused requests and things lost without being used must not.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import { give, itemsOf } from '../../state/bag';
import { companyOf } from '../../state/heroes';
import { testServer } from '../../testServer';

/** A thing that lies in the bag for something else than use, and one to eat. */
const [STAR, NOODLES] = [3001404, 3000020];
/** "用掉行囊里的8件东西", "替他们打通4处经脉" and "在长灯道闯过40关", with the pages on which they stand. */
const USED = { type: 3, task: 30105 };
const OPENED = { type: 2, task: 20103 };
const PASSED = { type: 1, task: 10402 };

function reader() {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const progress = ({ type, task }: typeof USED) => {
    // Asks for the page anew, since `last` would otherwise give an older answer. A task missing
    // from the page becomes NaN, which fails the comparison.
    client.send(3871, { type });
    const missions = client.last(3871)!.chapterData.flatMap((chapter) => chapter.missions);
    return Number(missions.find(({ id }) => id === task)?.progress);
  };
  return { client, player: server.players.get('achi')!, progress };
}

test('stages that are swept count, for there are too few to win', () => {
  const { client, player, progress } = reader();
  // Plenty of TiLi, so that ten sweeps don't fail for want of it.
  player.set([AttrId.TiLi, 9999]);
  client.send(3743, { id: 1, type: 10 });
  expect(progress(PASSED)).toBe(10);
});

test('what was refused, or lost, is no deed for the journal', () => {
  const { client, player, progress } = reader();
  const use = (id: number) => {
    give(player, [{ type: AttrId.Tool, id, num: 1 }], null);
    const unitId = itemsOf(player).find((unit) => unit.id === id)!.unitId;
    client.send(1203, { item: { id, unitId, num: 1 } });
  };
  // The same request is sent for both things, and the count may move for the second one alone.
  use(STAR);
  expect(progress(USED)).toBe(0);
  use(NOODLES);
  expect(progress(USED)).toBe(1);
  // Without Xiuwei the request for the hero is to be refused, so its task has to stay at 0.
  player.set([AttrId.Xiuwei, 0]);
  const [hero] = companyOf(player).heroes;
  client.send(1153, { id: hero!.id });
  expect(progress(OPENED)).toBe(0);
});
