/*
 * Checks that the journal counts a deed only when it succeeded. One player on a test server uses
 * two things and then sends a request for a hero with his Xiuwei at 0; after each step his
 * progress is asked for anew through the client.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../src/defs/GameEnum';
import { give, itemsOf } from './bag';
import { companyOf } from './heroes';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

/** A thing that lies in the bag for something else than use, and one to eat. */
const [STAR, NOODLES] = [3001404, 3000020];
/** "用掉行囊里的8件东西" and "替他们打通4处经脉", with the pages on which they stand. */
const USED = { type: 3, task: 30105 };
const OPENED = { type: 2, task: 20103 };

test('what was refused, or lost, is no deed for the journal', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const progress = ({ type, task }: typeof USED) => {
    client.send(3871, { type });
    const missions = client.last(3871)!.chapterData.flatMap((chapter) => chapter.missions);
    // A task that isn't on the page gives NaN, which fails toBe(0) as well, so a wrong id can't
    // pass for no progress.
    return Number(missions.find(({ id }) => id === task)?.progress);
  };
  // The thing is put into the bag first, so a refusal can't come from its absence.
  const use = (id: number) => {
    give(player, [{ type: AttrId.Tool, id, num: 1 }], null);
    const unitId = itemsOf(player).find((unit) => unit.id === id)!.unitId;
    client.send(1203, { item: { id, unitId, num: 1 } });
  };
  use(STAR);
  expect(progress(USED)).toBe(0);
  use(NOODLES);
  expect(progress(USED)).toBe(1);
  player.set([AttrId.Xiuwei, 0]);
  const [hero] = companyOf(player).heroes;
  client.send(1153, { id: hero!.id });
  expect(progress(OPENED)).toBe(0);
});
