/*
 * Plays the season of powers through local clients: numbered requests go to a test server, and
 * each test reads the last message of a given number that a client has received. The tests share a
 * setup with two players of one power, a leader and a member without office. Since an old answer
 * stays readable, a refusal is checked before the first success or after a clear. Time passes only
 * where a test turns the server's clock, and entering again shows what the server has kept.
 */
import { expect, it } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import { LocalClient } from '../../core/LocalClient';
import { give } from '../../state/bag';
import { testServer } from '../../testServer';
import { changeCity } from './jianghu';

/**
 * Also the key of this player in `server.players`; role ids are something else and come with
 * message 1001.
 */
const LEADER = '1-achi';
const SECOND = 'achi';
/**
 * In milliseconds, as `turnClock` takes them.
 */
const VOTE = 5 * 60 * 1000;
/** Row of table `mail`. */
const SHARE_LETTER = 181;
/** What the first building is built of. */
const RICE = 3002027;

/** The leader of the first power, and another strong player who has just come into his season. */
function enterBoth() {
  const server = testServer();
  const leader = LocalClient.enter(server, LEADER);
  // The season is changed on a first visit and the player enters again, because the login tells of
  // a power only to those who are already in season 2.
  LocalClient.enter(server, SECOND).send(1, { gmStr: 'season 2' });
  const second = LocalClient.enter(server, SECOND);
  const { rid = '' } = second.last(1001) ?? {};
  leader.send(5801, {});
  return { server, leader, second, rid };
}

it('lets the leader appoint a member, who has the office after his next login', () => {
  const { server, leader, second, rid } = enterBoth();
  const open = leader.last(5801)?.forcePost.map(({ postId }) => postId) ?? [];
  // The set of offices for the power's present level. Places count from 1 within it, so the fourth
  // place is office 14.
  expect(open).toEqual([11, 12, 13, 14, 15]);
  second.send(5802, { roleId: rid, post: 14 });
  // 16 belongs to no place in the open set, so even the leader can't give it.
  leader.send(5802, { roleId: rid, post: 16 });
  expect(leader.last(5802)).toBeUndefined();
  leader.send(5802, { roleId: rid, post: 14 });
  expect(second.last(5801)?.forcePost.find(({ postId }) => postId === 14)?.roleId).toBe(rid);
  expect(LocalClient.enter(server, SECOND).last(1001)?.powerInfo?.official).toBe(14);
  const again = LocalClient.enter(server, SECOND);
  // An empty role id takes the office away, and its last holder is told so.
  leader.send(5802, { roleId: '', post: 14 });
  expect(again.last(1005)?.content).toContain('探路的');
});

it('rewards members who have fought, each thing once a day and no more than their office allows', () => {
  const { leader, second, rid } = enterBoth();
  // Hides the imported `give` within this test: it sends a gift from the leader instead of filling
  // a bag.
  const give = (items: string) => leader.send(6003, { rid, items });
  give('105_0_10');
  expect(leader.last(6003)).toBeUndefined();
  second.send(1, { gmStr: 'merit 50' });
  leader.send(5802, { roleId: rid, post: 14 });
  // One more than the 600 in store, a negative number, the same thing twice, and three things at
  // once.
  for (const refused of ['105_0_601', '105_0_-1', '105_0_1,105_0_1', '105_0_1,106_0_1,111_3001602_1']) give(refused);
  expect(leader.last(6003)).toBeUndefined();
  give('105_0_10');
  expect(second.last(6005)?.rewards).toBe('105_0_10');
  expect(leader.last(6003)?.rewards).toContain('105_0_590');
  // Without this the answer to the first gift would still be there, and the refusal of the second
  // couldn't be seen.
  leader.clear();
  give('105_0_10');
  expect(leader.last(6003)).toBeUndefined();
});

it('hands out everything at once without giving more than there is', () => {
  const { leader } = enterBoth();
  leader.send(6004, {});
  const { players = [], rewards = '' } = leader.last(6004) ?? {};
  const sums = new Map<string, number>();
  for (const entry of [...players.flatMap(({ todayAward }) => todayAward.split(',')), ...rewards.split(',')]) {
    const [type, id, num] = entry.split('_');
    // An empty list splits into one empty entry, which has no number and is passed over.
    if (num) sums.set(`${type}_${id}`, (sums.get(`${type}_${id}`) ?? 0) + Number(num));
  }
  // What was given and what is left must add up to the full stores.
  expect([sums.get('105_0'), sums.get('111_3001602'), sums.get('111_3001409')]).toEqual([600, 24, 12]);
});

it('reminds of the stores whoever may hand them out, as long as he may', () => {
  const { leader, second, rid } = enterBoth();
  leader.send(5802, { roleId: rid, post: 13 });
  expect(second.last(1012)?.updateIcon?.id).toBe(SysId.SAIJI2_SHANG_CI);
  leader.send(5802, { roleId: '', post: 13 });
  expect(second.last(1012)?.delIconId).toBe(SysId.SAIJI2_SHANG_CI);
});

it('changes the leader when more members are for the challenger', () => {
  const { server, leader, second, rid } = enterBoth();
  second.send(5803, {});
  second.send(5805, { vote: 1 });
  // Voting again changes nothing: one vote is counted below.
  second.send(5805, { vote: 1 });
  second.send(5804, {});
  expect(second.last(5804)).toMatchObject({ vote: 1, agreeNum: 1, disagreeNum: 0, challenger: { roleId: rid } });
  // Ten seconds before the end; the next turn of 20 seconds goes ten beyond it.
  server.turnClock(VOTE - 10_000);
  second.send(5804, {});
  const soFar = second.last(5804)!;
  expect(soFar.agreeNum + soFar.disagreeNum).toBeGreaterThan(25);
  server.turnClock(20_000);
  leader.send(5801, {});
  // The last votes come without a question.
  const { agreeNum, disagreeNum } = second.last(5804)!;
  expect(agreeNum + disagreeNum).toBeGreaterThan(soFar.agreeNum + soFar.disagreeNum);
  const first = leader.last(5801)?.forcePost[0]?.roleId;
  // The votes of the others aren't fixed, so either outcome passes if it fits the count; a tie
  // keeps the old leader.
  expect(first === rid).toBe(agreeNum > disagreeNum);
  expect(leader.last(5801)).toMatchObject({ isImpeach: 0, protectTime: expect.any(Number) });
});

it('writes to a leader who was away whether he still leads', () => {
  const { server, leader, second } = enterBoth();
  leader.close();
  second.send(5803, {});
  server.turnClock(VOTE + 10_000);
  const again = LocalClient.enter(server, LEADER);
  again.send(1301, { page: 1 });
  // Any count and any winner will do here.
  expect(again.last(1301)?.mailList[0]?.params[1]).toMatch(/^\d+比\d+，.+当家。$/);
});

it('brings each member his share of the taxes, also of what is one thing a day for all of them', () => {
  const { server, leader } = enterBoth();
  leader.close();
  // Forty days go by while he is away, the number that the letter names.
  server.turnClock(40 * 24 * 3_600_000);
  const again = LocalClient.enter(server, LEADER);
  again.send(1301, { page: 1 });
  const share = again.last(1301)?.mailList.find(({ mailSysId }) => mailSysId === SHARE_LETTER);
  expect(share?.params).toEqual(['40']);
  expect(share?.fujian.map(({ type }) => type)).toEqual([AttrId.TongBi, AttrId.Tool]);
});

it('builds only in cities of the own side, and keeps what was built', () => {
  const { server, leader } = enterBoth();
  const build = (cityId: number, id: number, num = 1) => leader.send(4902, { cityId, id, type: 1, num });
  give(server.players.get(LEADER)!, [{ type: AttrId.Tool, id: RICE, num: 20 }], null);
  leader.send(4901, { cityId: 4 });
  expect(leader.last(4901)?.houseList).toMatchObject([{ id: 1, lv: 1, exp: 40 }]);
  build(9, 1);
  expect(leader.last(1005)?.content).toContain('这座城');
  build(4, 1, 11);
  // 11 and 100 are refused and 10 is taken, which adds 100 to the 40 from the start.
  build(4, 1, 100);
  expect(leader.last(4902)).toBeUndefined();
  build(4, 1, 10);
  expect(leader.last(4902)?.house).toMatchObject({ id: 1, lv: 1, exp: 140 });
  const again = LocalClient.enter(server, LEADER);
  again.send(4901, { cityId: 4 });
  expect(again.last(4901)?.houseList).toMatchObject([{ id: 1, lv: 1, exp: 140 }]);
});

it('lets officers who may call to arms tell the whole power of it, until the war is over', () => {
  const { server, leader, second } = enterBoth();
  second.send(4808, { cityId: 6 });
  expect(leader.last(4811)).toBeUndefined();
  leader.send(4808, { cityId: 6 });
  expect(leader.last(4809)).toMatchObject({ cityId: 6, callCd: 300 });
  expect(second.last(4811)?.ball).toMatchObject({ cityId: 6, cityName: '半碗县' });
  second.send(4810, {});
  expect(second.last(4810)?.callList).toHaveLength(1);
  // Ends the war directly; whatever was added with `onCityChange` hears of it and takes the call
  // back.
  changeCity(server, 6, { inFight: false });
  expect([second.last(4808)?.callNum, second.last(4811)?.ball?.callEndTime]).toEqual([0, 0]);
});

it('lets only some officers plant a flag before a city of others', () => {
  const { leader, second } = enterBoth();
  second.send(4812, { cityId: 9 });
  expect(second.last(4812)).toBeUndefined();
  leader.send(4812, { cityId: 9 });
  expect(leader.last(4812)).toMatchObject({ cityId: 9, powerId: 1 });
});

it('lets the two others stand together once a power holds more than both of them', () => {
  const { leader, second } = enterBoth();
  // These are 22 cities. `alliesOf` asks for more than half of all held ones, so the other two
  // together must hold at most 21.
  for (let city = 4; city <= 25; city++) leader.send(1, { gmStr: `city ${city}` });
  expect(leader.last(4829)?.together).toEqual([2, 3]);
  second.send(4801, {});
  expect(second.last(4801)?.together).toEqual([2, 3]);
});
