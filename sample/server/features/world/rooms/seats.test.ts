/*
 * Plays two accounts against each other on one test server and reads the last message of each kind
 * that a client got. Each test enters anew, seats the clients through the same messages a player
 * sends, and turns the clock where earnings matter.
 */
import { expect, it } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { changeCity } from '../../../kits/cities/jianghu';
import { guildOf } from '../../../state/people/guilds';
import { testServer } from '../../../testServer';

/**
 * Milliseconds, unlike the seconds of the feature itself.
 */
const MINUTE = 60_000;

function enter() {
  const server = testServer();
  const [strong, weak] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, 'guest')];
  const sit = (client: LocalClient) => {
    // Asks for the page with the first free room; an empty `rid` marks it there.
    client.send(5352, { page: 0, reqType: 2 });
    const { roomId = 0 } = client.last(5352)!.roomInfos.find(({ rid }) => !rid) ?? {};
    client.send(5353, { roomId });
    return roomId;
  };
  return { server, strong, weak, sit };
}

it('who is challenged hears by whom, whether he keeps his seat or not, and his window shows who has it', () => {
  const { server, strong, weak, sit } = enter();
  const [own, other] = [sit(strong), sit(weak)];
  const names = ['achi', 'guest'].map((account) => server.players.get(account)!.name);
  // He hasn't looked at the room before, so the check for a changed holder doesn't stop him.
  weak.send(5356, { roomId: own });
  expect(strong.last(1005)?.content).toBe(`${names[1]}想占你的座位，没占成。`);
  strong.send(5356, { roomId: other });
  expect(weak.last(1005)?.content).toContain(`${names[0]}占了你的座位`);
  // The 0 replaces the seat number he got after his own failed challenge.
  expect([weak.last(5356)?.myRoomId, weak.last(5354)?.roomInfo]).toMatchObject([
    0,
    { roomId: other, playerName: names[0], isMe: false },
  ]);
});

it('who comes for somebody who has gone elsewhere, or for a seat that was free, reads it and keeps his try', () => {
  const { strong, weak, sit } = enter();
  const roomId = sit(weak);
  strong.send(5357, { roomId });
  // He moves on, so the room strong has just looked at is free again.
  sit(weak);
  // Without this the page read below might be an older one.
  strong.clear();
  strong.send(5356, { roomId });
  expect(strong.last(1005)?.content).toContain('换了样');
  expect([strong.last(1801), strong.last(5352)?.occupyCnt]).toEqual([undefined, 5]);
  strong.send(5353, { roomId });
  weak.send(5353, { roomId });
  expect([weak.last(5353)?.succ, weak.last(1005)?.content]).toEqual([false, '这个位子刚有人坐下。']);
});

it('who was away finds what his seat has brought, and who sits there', () => {
  const { server, strong, weak, sit } = enter();
  const roomId = sit(weak);
  weak.close();
  server.turnClock(10 * MINUTE);
  strong.send(5356, { roomId });
  const again = LocalClient.enter(server, 'guest');
  again.send(1301, { page: 1 });
  const [letter] = again.last(1301)!.mailList;
  expect(letter?.params).toEqual([`${server.players.get('achi')!.name}占去的座位上`]);
  expect(letter?.fujian[0]?.num).toBeGreaterThanOrEqual(3800);
});

it('the city beside an event helps until the guild loses it', () => {
  const { server, strong, sit } = enter();
  const guild = guildOf(server, server.players.get('achi')!.rid);
  strong.send(1101, {});
  // Takes the second number of the first entry: "1,12;2,30" would give 12.
  const links = server.row('lingdi', strong.last(1101)!.jhsjState!.cityId)!.linkId!;
  const beside = Number(links.split(';')[0]!.split(',')[1]);
  changeCity(server, beside, { holder: guild });
  const roomId = sit(strong);
  // Reads the amount of the first thing: "1_0_600,2_0_5" gives 600.
  const copper = () => {
    strong.send(5357, { roomId });
    return Number(strong.last(5357)!.roomInfo!.myReward.split(',')[0]?.split('_')[2]);
  };
  server.turnClock(10 * MINUTE);
  const before = copper();
  changeCity(server, beside, { holder: undefined });
  // Losing the city leaves what is already earned untouched.
  expect(copper()).toBe(before);
  server.turnClock(10 * MINUTE);
  // The first ten minutes ran at 1.2 times the plain rate: 1200 then means 1000 now.
  expect(copper() - before).toBe(Math.round(before / 1.2));
});
