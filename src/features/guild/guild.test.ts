/*
 * Checks the guild's store, rights, warehouse, member order, red packets and log without a server.
 * Messages are built with create and handed straight to the store's handlers; the tests then read
 * what the store kept or ask the helpers that work from it. The store, the red dots and the
 * openers are shared objects, so beforeEach resets them and fills small tables, from whose numbers
 * the expected values can be worked out. A test about the player's position or the guild's level
 * has to hand in a record before it asks a helper.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { UIOpen } from '../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { NetSocket } from '../../core/net/NetSocket';
import { forgetSequels, runSequel } from '../../core/net/then';
import { ServerTime } from '../../core/time/ServerTime';
import { AttrId } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { create, type MemberShortInfo } from '../../proto';
import { PBchat } from '../../state/chat/PBchat';
import { PBfaction } from '../../state/guild/PBfaction';
import { mostPieces } from './FactionBagDon';
import { FactionDelete } from './FactionDelete';
import { FactionHelp } from './FactionHelp';
import { FactionLogItem } from './FactionLogItem';
import { luckiest, PacketState, packetState } from './FactionRPRec';
import { MemberColumn, sortMembers } from './sortMembers';

/**
 * The player's own id, which rBInfo carries: a member or a share with this rid is the player's.
 */
const OWN = '7';
const IRON = 11;
/**
 * No message leaves the test; askData is judged by the number and body that it hands to this mock.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const isOpen = vi.spyOn(SysOpenMng.prototype, 'checkOpenSys');

/**
 * The name equals the rid, so that leaderName and viceName can be compared with ids.
 */
const member = (rid: string, fields: Partial<MemberShortInfo> = {}) =>
  create('MemberShortInfo', { rid, name: rid, ...fields });
/**
 * The store takes the message in first, then the sequel waiting for 2552 runs, which is what opens
 * a window.
 */
const record = (fields: Parameters<typeof create<'GC_2552'>>[1]) => {
  const message = create('GC_2552', fields);
  PBfaction.NDGC_2552(message);
  runSequel(2552, message);
};
const members = (...memInfos: MemberShortInfo[]) => PBfaction.NDGC_2567(create('GC_2567', { memInfos }));

beforeEach(() => {
  // The first string of a table names its columns, the others are rows split at spaces. Position 1
  // thus has the rights 1, 3 and 4.
  fillTables({
    guanzhi: ['id quanxian count', '1 1_3_4 1', '2 3_4 2', '3 11_2 4', '4 8 60'],
    juanxian: ['id renshu', '1 5', '2 10'],
    weiwang: ['id weiWang', '1 20', '2 50'],
    legion_warehouse: ['id limit get', `${IRON} 1_0,5_20 131_0_3`],
    jtshengji: ['id num', '5 40', '6 100'],
    jtrizhi: ['id wecd', "1 <font_color='#28619a'>{0}</font>到{1}"],
    open: ['id parentId'],
    openchild: ['id parent', `${SysId.FACTION_REDB} ${SysId.FACTION}`],
    shopbiaoq: ['id systemRed'],
  });
  fillLang({ faction: ['tcbhcg=退'] });
  // New mocks for each test, so counted calls start at zero and a replaced FlyWordShow does not
  // last.
  UIOpen.FlyWordShow = vi.fn();
  UIOpen.FactionMainShow = vi.fn();
  UIOpen.FactionAddShow = vi.fn();
  // The player starts inside a guild; the test that empties the guild's name needs one to lose.
  PBrole.rBInfo = create('GC_1001', { rid: OWN, armyInfo: create('GC_2586', { armyName: '旧名', armyId: '9' }) });
  // The clock is set in milliseconds, while the red packets below count in seconds.
  ServerTime.SetServerTime(1_700_000_000_000);
  // Undoes the false that the first test of the store sets, which mockClear on another mock would
  // not touch.
  isOpen.mockReturnValue(true);
  sent.mockClear();
  PBfaction.clear();
  // The first test leaves a question unanswered. Its sequel would otherwise run at the next test's
  // first record and open the yard there.
  forgetSequels();
  FactionHelp.resetRedStatus();
});

describe('the store', () => {
  it('forgets the last answer only when the guild is open to the player', () => {
    record({ armyName: '听雨楼' });
    // A closed guild must stop askData before it drops the old answer, or the player would have
    // neither the old one nor a new one on its way.
    isOpen.mockReturnValue(false);
    PBfaction.askData();
    expect(sent).not.toHaveBeenCalled();
    expect(PBfaction.msg_GC_2552?.armyName).toBe('听雨楼');
    isOpen.mockReturnValue(true);
    PBfaction.askData();
    expect(sent).toHaveBeenCalledWith(2551, {});
    expect(PBfaction.msg_GC_2552).toBeNull();
  });

  it('opens the yard to who has knocked, and calls nobody who is taken in while he is elsewhere', () => {
    record({});
    expect(UIOpen.FactionMainShow).not.toHaveBeenCalled();
    // One question is good for one opening: the record before it opens nothing, the first after it
    // opens the yard, and the second finds no sequel left.
    PBfaction.askData();
    record({});
    record({});
    expect(UIOpen.FactionMainShow).toHaveBeenCalledOnce();
  });

  it('has one leader after the leadership was handed over', () => {
    record({ position: 1 });
    members(member(OWN, { position: 1 }), member('b', { position: 2 }), member('c'));
    // Only b is named in the message, so the store itself has to take the position from the old
    // leader. The record must follow: b held the only position 2, which leaves viceName empty, and
    // curCnt 3 comes from the list.
    PBfaction.NDGC_2578(create('GC_2578', { targetRid: 'b', position: 1 }));
    expect(PBfaction.msg_GC_2567?.memInfos.map(({ position }) => position)).toEqual([0, 1, 0]);
    expect(PBfaction.msg_GC_2552).toMatchObject({ leaderName: 'b', viceName: [], position: 0, curCnt: 3 });
  });

  it('keeps the leader when somebody is dismissed or expelled', () => {
    record({});
    members(member('a', { position: 1 }), member('b', { position: 2 }), member('c', { position: 2 }));
    // Position 0 takes the office from b, who stays a member. Expelling c afterwards removes a
    // member, so the count falls from 3 to 2.
    PBfaction.NDGC_2579(create('GC_2579', { targetRid: 'b', position: 0 }));
    expect(PBfaction.msg_GC_2552).toMatchObject({ leaderName: 'a', viceName: ['c'] });
    PBfaction.NDGC_2564(create('GC_2564', { targetRid: 'c' }));
    expect(PBfaction.msg_GC_2552?.curCnt).toBe(2);
  });

  it.each([
    [1, true],
    [2, false],
    [3, true],
  ])('after operation %i the player has applied: %s', (operation, isApply) => {
    // The guild starts with the opposite of the expected value, so a handler that does nothing
    // fails in every row.
    const guild = create('ApplyableArmy', { armyId: '5', isApply: !isApply });
    PBfaction.NDGC_2551(create('GC_2551', { armys: [guild] }));
    PBfaction.NDGC_2553(create('GC_2553', { armyIds: ['5'], operation }));
    expect(PBfaction.msg_GC_2551?.armys[0]?.isApply).toBe(isApply);
  });

  it('marks everybody as invited when all were', () => {
    const players = ['a', 'b'].map((rid) => create('RecommendPlayer', { rid }));
    const invited = () => PBfaction.msg_GC_2568?.players.map(({ hasInvite }) => hasInvite);
    PBfaction.NDGC_2568(create('GC_2568', { players }));
    PBfaction.NDGC_2569(create('GC_2569', { targetRid: 'b' }));
    expect(invited()).toEqual([false, true]);
    // An empty targetRid stands for everybody, while a filled one marks that player alone.
    PBfaction.NDGC_2569(create('GC_2569', { targetRid: '' }));
    expect(invited()).toEqual([true, true]);
  });

  it('keeps a red packet that arrives before any list, then replaces it', () => {
    const packet = (leftCnt: number) => create('ArmyRedbag', { id: 3, leftCnt });
    // No list has come yet, so the store has to start one. The second message has the same id 3
    // and must take the first one's place instead of making two entries.
    PBfaction.NDGC_2583(create('GC_2583', { id: 3, redbag: packet(2) }));
    PBfaction.NDGC_2583(create('GC_2583', { id: 3, redbag: packet(1) }));
    expect(PBfaction.msg_GC_2582?.redbags.map(({ leftCnt }) => leftCnt)).toEqual([1]);
  });

  it('finds the last packet that is still open', () => {
    const now = ServerTime.GetServerTimeSec();
    const packets = [
      { id: 1 },
      { id: 2, expireTime: now + 9 },
      { id: 3, expireTime: now - 9 },
      { id: 4, unavailable: true },
    ];
    expect(PBfaction.getCanAcceptRB()).toBeNull();
    // Packets 3 and 4 come later but are passed over, one for having run out nine seconds ago and
    // one for being unavailable, which leaves 2.
    PBfaction.NDGC_2582(create('GC_2582', { redbags: packets.map((fields) => create('ArmyRedbag', fields)) }));
    expect(PBfaction.getCanAcceptRB()?.id).toBe(2);
  });

  it('forgets everything of a guild that the player no longer belongs to', () => {
    const clearSectData = vi.fn();
    stub(PBchat, { clearSectData });
    RedTipMng.setRedStatu(SysId.FACTION_REDB, 1);
    FactionHelp.unDonat = true;
    // An empty name means that the player has no guild. The red dot and unDonat are set beforehand
    // so that their reset can be seen.
    PBfaction.NDGC_2586(create('GC_2586', { armyName: '' }));
    expect(PBrole.getSect()).toBe('');
    expect(clearSectData).toHaveBeenCalled();
    expect(RedTipMng.redStatusCnt(SysId.FACTION_REDB)).toBe(0);
    expect(FactionHelp.unDonat).toBe(false);
  });

  it('remembers the wish to leave only until it is refused', () => {
    PBfaction.exitFaction();
    expect(PBfaction.exiteMyself).toBe(true);
    PBfaction.NDGC_2559(create('GC_2559', { isSucc: false }));
    expect(PBfaction.exiteMyself).toBe(false);
  });
});

describe('positions and rights', () => {
  // Here 1 is the answer for a target without an office and 2 for a holder of a lower one. Equals
  // get 0, as 2 against 2 shows, and so does a player whose own position is 3 or 0.
  it.each([
    { own: 1, target: 0, may: 1 },
    { own: 1, target: 2, may: 2 },
    { own: 2, target: 2, may: 0 },
    { own: 2, target: 3, may: 2 },
    { own: 3, target: 0, may: 0 },
    { own: 0, target: -1, may: 0 },
  ])('position $own may do $may to position $target', ({ own, target, may }) => {
    record({ position: own });
    expect(FactionHelp.opTargetGZ(target)).toBe(may);
  });

  it('reads whole codes, and asks the summary for the world map', () => {
    // Position 3 has the rights 11 and 2. A search for the character 1 in that text would wrongly
    // find it in 11.
    expect(FactionHelp.qxArr(3, 1)).toBe(false);
    // Positions 0 and -1 both read the row with id 4, whose right is 8.
    expect([FactionHelp.qxArr(0, 8), FactionHelp.qxArr(-1, 8)]).toEqual([true, true]);
    expect(FactionHelp.getMyPower('8')).toBe(false);
  });

  it.each([
    { position: 1, curCnt: 2, way: '请先转交帮主职位' },
    { position: 1, curCnt: 1, way: 'disband' },
    { position: 2, curCnt: 9, way: '是否狠心退出帮会，从此与兄弟们形同陌路' },
  ])('position $position of $curCnt members leaves by "$way"', ({ position, curCnt, way }) => {
    // Three outlets write into one list, so comparing the whole list also proves that no second
    // way was taken.
    const ways: string[] = [];
    UIOpen.FlyWordShow = (text) => ways.push(text);
    UIOpen.ConfirmShow = vi.fn((text: string) => ways.push(text)) as never;
    vi.spyOn(FactionDelete, 'create').mockImplementation(() => ways.push('disband'));
    record({ position, curCnt });
    FactionHelp.askExite();
    expect(ways).toEqual([way]);
  });
});

it('has red dots for a missing donation and for chests that wait', () => {
  // Nine donations reach the first step of 5 but not the second of 10, and chest 1 is already
  // taken, so none waits. The 60 weiWang reach both 20 and 50, and with only chest 1 taken the
  // second still waits.
  record({ todayDonateType: 7, todayDonate: 9, todayReceivedDonat: [1], todayWeiWang: 60, todayReceivedWeiWang: [1] });
  FactionHelp.checkRedStatus();
  const { unDonat, haveDonatReward, huoyueReward } = FactionHelp;
  expect([unDonat, haveDonatReward, huoyueReward]).toEqual([false, false, true]);
});

describe('the warehouse', () => {
  // The limit 1_0,5_20 gives 0 from level 1 and 20 from level 5. Level 3 may take iron and yet has
  // a capacity of 0, so the two answers are checked apart.
  it.each([
    { level: 1, takes: false, capacity: 0 },
    { level: 3, takes: true, capacity: 0 },
    { level: 6, takes: true, capacity: 20 },
  ])('at level $level holds $capacity', ({ level, takes, capacity }) => {
    record({ armyLv: level });
    expect(FactionHelp.limitHaveNum(IRON, level)).toBe(takes);
    expect(FactionHelp.getMaxNumCK(IRON)).toBe(capacity);
  });

  // The smaller bound wins. At level 6 the shelf has 20 - 15 = 5 places. At level 5 the day pays
  // 40, of which 30 are earned; the other 10 at 3 a piece allow 3 whole pieces. Overfull shelves
  // and overpaid days give 0, not a negative number.
  it.each([
    { name: 'the room', level: 6, earned: 0, stored: 15, most: 5, isCapped: false },
    { name: 'what the day still pays', level: 5, earned: 30, stored: 15, most: 3, isCapped: true },
    { name: 'a full shelf', level: 6, earned: 0, stored: 25, most: 0, isCapped: false },
    { name: 'a day that pays no more', level: 5, earned: 50, stored: 0, most: 0, isCapped: true },
  ])('takes as much as $name allows', ({ level, earned, stored, most, isCapped }) => {
    record({ armyLv: level });
    PBfaction.totalGongXian = earned;
    const item = create('Item', { type: AttrId.Tool, id: IRON, num: 10 });
    expect(mostPieces(item, stored, 20)).toEqual({ most, isCapped });
  });
});

// Reversing turns only the chosen column. Ties still go by position and then by higher power, so
// strong stays before weak. A larger offlineTime counts as more recent, and members without one
// come first as online.
it.each([
  [MemberColumn.position, false, 'leader elder strong here weak'],
  [MemberColumn.position, true, 'strong here weak elder leader'],
  [MemberColumn.activity, true, 'leader elder strong weak here'],
  [MemberColumn.online, false, 'leader here strong weak elder'],
  [MemberColumn.online, true, 'elder weak strong leader here'],
] as const)('sorts by column %i, reverse %s', (column, isReverse, order) => {
  const list = [
    member('weak', { zl: '10', huoyue: 5, offlineTime: 200 }),
    member('here', { zl: '20', huoyue: 9 }),
    member('elder', { zl: '5', position: 3, huoyue: 5, offlineTime: 100 }),
    member('strong', { zl: '900', huoyue: 5, offlineTime: 300 }),
    member('leader', { zl: '1', position: 1, huoyue: 5 }),
  ];
  // The list is sorted in place; the order is read from the same array.
  sortMembers(list, column, isReverse);
  expect(list.map(({ rid }) => rid).join(' ')).toBe(order);
});

describe('a red packet', () => {
  const share = (rid: string, cnt: number) => create('RedBagPlayerInfo', { rid, cnt });

  // The last row has the player's own share as well, so failType 2 must be looked at before the
  // shares.
  it.each([
    [{ leftCnt: 2 }, PacketState.open],
    [{ unavailable: true, infos: [share(OWN, 3)] }, PacketState.taken],
    [{ unavailable: true, infos: [share('a', 3)] }, PacketState.empty],
    [{ unavailable: true, infos: [share(OWN, 3)], failType: 2 }, PacketState.sameKind],
  ])('%o is in state %i', (fields, state) => {
    expect(packetState(create('ArmyRedbag', fields))).toBe(state);
  });

  it('names the first of the luckiest, once it is empty', () => {
    const infos = [share('a', 3), share('b', 8), share('c', 8)];
    // With one share left the luckiest is not settled, hence -1. Once empty, b and c tie at 8 and
    // the earlier index 1 wins.
    expect(luckiest(create('ArmyRedbag', { infos, leftCnt: 1 }))).toBe(-1);
    expect(luckiest(create('ArmyRedbag', { infos }))).toBe(1);
  });
});

it('reads an entry of the log in local time, with names as texts', () => {
  // Months count from 0 here, so 2 is March. Building the date from local parts keeps the test
  // true in any time zone; the log wants seconds.
  const ts = new Date(2023, 2, 4, 9, 5).getTime() / 1000;
  const [entry] = FactionLogItem.getInfoList([create('ArmyLog', { confId: 1, ts, params: ['<b>', '雪岭关'] })]);
  expect(entry).toMatchObject({ date: '2023-3-4', timesec: '09:05' });
  // A name is escaped so that its brackets show as text, while the markup of the table's own
  // sentence stays.
  expect(entry?.content).toContain('&lt;b&gt;</font>到雪岭关');
});
