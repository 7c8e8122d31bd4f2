/*
 * Checks the boss state and its helpers without a server: who waits to enter, rewards by place,
 * the three top places, the triangle test, the search for a place, barrage texts and log texts.
 * Small tables and texts are filled in before each test, and messages are passed straight to the
 * handlers of PBfactionboss.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillLang, fillTables } from '../../../core/data/testing';
import { NetSocket } from '../../../core/net/NetSocket';
import { create } from '../../../proto';
import { PBfactionboss } from '../../../state/guild/PBfactionboss';
import { FactionBossHelp, isInside } from './FactionBossHelp';
import { FactionBossLogItem } from './FactionBossLogItem';

// The state may send requests while it handles messages; none of them may reach a socket here.
vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const player = (rid: string) => create('BossPlayerModel', { rid });

beforeEach(() => {
  fillTables({
    danmu: ['id wb1 wb2 wb3 wb4 wbpz', '1 {0}打{1}    2'],
    banghuibossjifen: ['id rank reward', '1 1_1 first', '2 2_10 rest'],
  });
  fillLang({ factionboss: ['lb_record_0=抢{0}{1}的{2}', 'lb_record_1={0}{1}抢你{2}', 'lb_record_faction=[{0}]'] });
  // PBfactionboss is shared by all tests, so what one leaves behind would change the next.
  PBfactionboss.clear();
});

it('lets everybody enter once, and forgets what waits when the boss leaves', () => {
  // No boss is there yet, so this player is not put among those who wait.
  PBfactionboss.NDGC_3913(create('GC_3913', { models: [player('a')] }));
  expect(PBfactionboss.getWaitEntrances()).toEqual([]);
  // Player a comes with the boss and is known already; of the two in the next message only b has
  // to enter.
  PBfactionboss.NDGC_3911(create('GC_3911', { bossId: 5, models: [player('a')] }));
  PBfactionboss.NDGC_3913(create('GC_3913', { models: [player('a'), player('b')] }));
  PBfactionboss.NDGC_3921(create('GC_3921', { attRid: 'b' }));
  expect(PBfactionboss.getWaitEntrances().map(({ rid }) => rid)).toEqual(['b']);
  // The departure empties the waiting entrances' fight list but keeps both players, and nextStart
  // becomes the start time.
  PBfactionboss.NDGC_3922(create('GC_3922', { nextStart: 90 }));
  expect(PBfactionboss.getDetailData()).toMatchObject({ bossId: 0, startTime: 90 });
  expect([PBfactionboss.getPlayers().length, PBfactionboss.getWaitFights().length]).toEqual([2, 0]);
});

// The range 1_1 covers place 1 and 2_10 covers 2 to 10, both ends included; 0 and 11 lie just
// outside and give an empty text.
it.each([
  [0, ''],
  [1, 'first'],
  [10, 'rest'],
  [11, ''],
])('rewards place %i with "%s"', (rank, reward) => {
  expect(FactionBossHelp.getRewardGR(rank)).toBe(reward);
});

it('shows three places, also without ranks', () => {
  expect(FactionBossHelp.getGRRank3().map(({ rank }) => rank)).toEqual([0, 0, 0]);
});

// The corners are (0,0), (0,10) and (10,10), so a point inside has x no greater than y. The point
// 9, 1 fits the square around the triangle but not the triangle.
it.each([
  [3, 5, true],
  [15, 5, false],
  [5, 15, false],
  [9, 1, false],
])('finds whether %i, %i lies in a triangle', (x, y, isIn) => {
  expect(isInside([0, 0, 0, 10, 10, 10], { x, y })).toBe(isIn);
});

it('gives up looking for a place after some draws', () => {
  const { x, y } = FactionBossHelp.getPlayerPos([], { x: 0, y: 0 }, { x: 9, y: 9 }, false);
  // The place can differ from run to run, so only its bounds are checked.
  expect([x >= 50 && x < 350, y >= 1200 && y < 1500]).toEqual([true, true]);
});

it('writes names of players into a barrage as texts', () => {
  const message = create('GC_3923', { confId: 1, name: '<i>', quality: 3, damage: '70' });
  expect(FactionBossHelp.getBarrageStr(message)).toMatch(/&lt;i&gt;<\/font>打<font [^>]*>70<\/font>\|#/);
});

it('names the guild of a robbed player only when there is one', () => {
  const [alone, member] = FactionBossLogItem.getInfoList([
    create('BossRobRecord', { isRob: true, name: '甲', scoreDiff: 9 }),
    create('BossRobRecord', { name: '乙', armyName: '听雨楼', scoreDiff: 9 }),
  ]);
  // Tags are stripped to compare the words alone. The second record leaves isRob out, which picks
  // the text for being robbed.
  expect([alone, member].map((entry) => entry?.content.replace(/<[^>]*>/g, ''))).toEqual([
    '抢甲的9',
    '[听雨楼]乙抢你9',
  ]);
});
