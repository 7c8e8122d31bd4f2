/*
 * Plays the seats through client messages while a fake clock skips the pause between challenges. A
 * 3782 shows a seat with its losses and holder, and the 3783 that challenges must repeat both as
 * they stand, or no fight takes place. So the helpers read the seat before each try.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { ChallengeState } from '../../../../../src/proto';
import { LocalClient } from '../../../core/LocalClient';
import { companyOf } from '../../../state/heroes';
import { testServer } from '../../../testServer';

/** Says that somebody else sits there now. */
const LETTER = 201;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('a seat gives its title, which makes stronger, as long as one sits there', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const challenge = (challenger: LocalClient, seatId: number) => {
    for (let tries = 0; tries < 20; tries++) {
      challenger.send(3782, { seatId });
      const { lostCnt = 0, playerId = '' } = challenger.last(3782) ?? {};
      challenger.send(3783, { seatId, lostCnt, playerId });
      // One second more than the pause of 300. Once the seat is his, the tries that remain do
      // nothing.
      vi.advanceTimersByTime(301_000);
    }
  };
  const sitDown = (seatId: number) => {
    challenge(client, seatId);
    return client
      .last(1028)
      ?.titleList.map(({ id }) => id)
      .filter((id) => id > 40);
  };
  const before = player.get(AttrId.Power);
  expect(sitDown(6)).toEqual([46]);
  expect(player.get(AttrId.Power)).toBeGreaterThan(before);
  // Taking seat 5 empties seat 6, so title 46 is gone and 45 stands alone.
  expect(sitDown(5)).toEqual([45]);
  expect(client.last(1035)).toMatchObject({ type: 1, id: 45 });

  const rival = LocalClient.enter(server, '1-achi');
  // Whoever still sees the one before him is shown who sits there now.
  rival.send(3783, { seatId: 5, lostCnt: 0, playerId: '0' });
  // The count of 0 was right, as a new holder starts there; the wrong `playerId` alone stops the
  // fight.
  expect(rival.last(3782)).toMatchObject({ seatId: 5, playerId: player.rid });
  client.close();
  challenge(rival, 5);
  expect(rival.last(3782)?.playerId).toBe(server.players.get('1-achi')!.rid);
  const again = LocalClient.enter(server, 'achi');
  // He watches how he lost it: nothing there calls the seat his.
  const { record = [] } = rival.last(3782) ?? {};
  // Records run from new to old, so the first win is the rival's and not the one that brought the
  // player the seat.
  again.send(3784, { seatId: 5, replayPath: record.find(({ isWin }) => isWin)!.replayPath });
  expect(again.last(1801)).toMatchObject({ defRid: player.rid, result: { win: 1, otherValue: '' } });
  again.send(1301, { page: 1 });
  expect(again.last(1301)?.mailList[0]?.mailSysId).toBe(LETTER);
});

it('those who defend an empty seat are a level higher after each five who lost, and fight as such', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // He comes nearly alone, and loses.
  for (const { id } of companyOf(server.players.get('achi')!).heroes) client.send(1172, { id });
  const levels = Array.from({ length: 3 }, () => {
    client.send(3782, { seatId: 6 });
    const { lostCnt = 0, playerId = '' } = client.last(3782) ?? {};
    client.send(3783, { seatId: 6, lostCnt, playerId });
    vi.advanceTimersByTime(301_000);
    return client.last(1801)?.initdata?.defInfo?.lv;
  });
  // An untouched seat starts with 3 losses, so the fights meet 3, 4 and 5 of them; only the last
  // makes a full five and adds a level.
  expect(levels).toEqual([16, 16, 17]);
});

it('a challenger reads how strong the holder is now, however many he has beaten since', () => {
  const server = testServer();
  const [holder, rival] = ['achi', '1-achi'].map((account) => LocalClient.enter(server, account)) as [
    LocalClient,
    LocalClient,
  ];
  const challenge = (client: LocalClient) => {
    client.send(3782, { seatId: 6 });
    const { lostCnt = 0, playerId = '' } = client.last(3782) ?? {};
    client.send(3783, { seatId: 6, lostCnt, playerId });
    vi.advanceTimersByTime(301_000);
  };
  challenge(holder);
  for (const { id } of companyOf(server.players.get('1-achi')!).heroes) rival.send(1172, { id });
  for (let tries = 0; tries < 22; tries++) challenge(rival);
  const { lostCnt, record } = rival.last(3782)!;
  // The last 3782 came before the 22nd fight, hence 21 losses. With the holder's win that makes 22
  // records, cut to 20; the win is the oldest but is kept.
  expect([lostCnt, record.length]).toEqual([21, 20]);
  const power = String(server.players.get('achi')!.get(AttrId.Power));
  expect(record.filter(({ isWin }) => isWin).map(({ zhanli }) => zhanli)).toEqual([power]);
});

it('who has fallen too low in the ring since he looked hears it', () => {
  const client = LocalClient.enter(testServer(), 'neu');
  // Both values fit an untouched seat, so only his rank turns him away: he is sent the seat again
  // and no fight.
  client.send(3783, { seatId: 6, lostCnt: 3, playerId: '0' });
  expect([client.last(3782)?.seatState, client.last(1801)]).toEqual([ChallengeState.LOW_RANK, undefined]);
});
