/*
 * Plays one company through a week of the climb by sending numbered messages, as a client would.
 * Ten fights a day from Wednesday to Saturday build up floors and relics. A second login must find
 * both unchanged, and the turn of the week must wipe them.
 */
import { expect, it } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

const DAY = 86_400_000;
/** A Wednesday. */
const server = testServer(Date.UTC(2024, 4, 1, 4));

it('the climb keeps floors, relics and rewards over logins, and begins anew each week', () => {
  const client = LocalClient.enter(server, 'achi');
  const climb = (who: LocalClient) => {
    who.send(5561, {});
    return who.last(5561)!;
  };
  for (let day = 0; day < 4; day++) {
    for (let fight = 0; fight < 10; fight++) {
      client.clear();
      client.send(5562, {});
      const offered = client.last(5562)?.unRecJewels ?? [];
      // A subPos of 0 means the first empty slot; once every open slot is filled, this request
      // changes nothing and the offer stays.
      if (offered[0]) client.send(5572, { jewel: offered[0], subPos: 0 });
    }
    expect(climb(client).restFightCnt).toBe(0);
    // Ten fights lead a ready company some eight floors up.
    if (day === 0) expect(climb(client).pass).toBeGreaterThanOrEqual(6);
    if (day < 3) server.turnClock(DAY);
  }
  // All open slots are filled by now, so the count of three below holds whether or not relic 11 is
  // on offer.
  client.send(5572, { jewel: 11, subPos: 1 });
  const { pass, jewelPosInfos } = climb(client);
  expect(pass).toBeGreaterThanOrEqual(5);
  expect(jewelPosInfos.filter(({ state }) => state === 3)).toHaveLength(3);
  client.send(5566, { type: 1 });
  expect(climb(client).hadRews.length).toBe(Math.floor(pass / 5));

  client.close();
  const back = LocalClient.enter(server, 'achi');
  expect(climb(back)).toMatchObject({ pass, jewelPosInfos });
  // From Saturday, two more days lead into Monday and so into a new run.
  server.turnClock(2 * DAY);
  expect(climb(back)).toMatchObject({ pass: 0, hadRews: [], restFightCnt: 10 });
  back.send(5567, {});
  expect(back.last(5567)?.myRankInfo).toBeUndefined();
});
