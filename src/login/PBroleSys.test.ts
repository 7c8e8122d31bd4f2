/*
 * Plays server messages into PBroleSys and checks what the role store, the screen openers and the
 * registered features make of them. A login by NDGC_1001 usually comes first, and the messages
 * after it change the role it left. Raising NetResend.autoConn before a login makes it count as a
 * reconnection, and the handler lowers the flag again. The stores, the clock and the spies are
 * shared by the tests, so beforeEach puts them back to a known state at a fixed time.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { provide } from '../core/data/registry/helpers';
import { addOpeners } from '../core/data/registry/openers';
import { fillTables } from '../core/data/testing';
import { NetResend } from '../core/net/NetResend';
import { CnnStatus, NetSocket } from '../core/net/NetSocket';
import { ProtoReg } from '../core/net/ProtoReg';
import { ServerTime } from '../core/time/ServerTime';
import { AttrId } from '../defs/GameEnum';
import { SysId } from '../defs/SysId';
import { clock } from '../engine';
import { feature } from '../framework/feature';
import { ReachTarget } from '../framework/ReachTarget';
import { RedTipMng } from '../framework/RedTipMng';
import { SceneMng } from '../framework/SceneMng';
import { create, type Fields, type GC_1001, TipEnum } from '../proto';
import '../features/role/player/index';
import { PBrole } from '../core/data/PBrole';
import { AccountHelp } from './AccountHelp';
import { PBroleSys } from './PBroleSys';
import './session/HostBridge';

const NOW = 1_700_000_000;
/**
 * Its call count tells whether a login went on into the game: enterGame opens the scene, a resumed
 * session does not.
 */
const city = vi.spyOn(SceneMng, 'OpenFuncScene').mockImplementation(() => {});
const drop = vi.spyOn(NetSocket.gInst(), 'cleanSocket').mockImplementation(() => {});
const openers = {
  CreateRoleShow: vi.fn(),
  FuBenShow: vi.fn(),
  FlyWordShow: vi.fn(),
  PowerChangeShow: vi.fn(),
  GoodsFlyMoreShow: vi.fn(),
};

/** What two features heard, the first of which cannot take its part of the login. */
const heard: string[] = [];
// Registered once on loading, before the second feature, and the order of the expected log follows
// from that. It notes its turn before it throws, so a damaged part still leaves a trace.
feature({
  snapshot: ({ petData }) => {
    heard.push('first takes');
    if (petData.length > 0) throw new Error('damaged');
  },
  entered: () => heard.push('first enters'),
});
// Writes the values it was given into the log, so a test can tell a fresh login from a resumed
// one.
feature({
  snapshot: ({ mingWangLv }, isFresh) => heard.push(`second takes ${mingWangLv} ${isFresh}`),
  entered: (isFresh) => heard.push(`second enters ${isFresh}`),
  newDay: () => heard.push('new day'),
});

/**
 * Provides a store in which a member that is absent or null reads as a function returning
 * undefined. With msg_GC_3741 null, checkRight therefore finds a function without a pass, falls
 * back to 0 and accepts the reconnection.
 */
function storeNamed(name: string, fields: object = {}): void {
  const store = new Proxy(fields, { get: (own, member) => Reflect.get(own, member) ?? (() => undefined) });
  provide(name as 'PetHelp', store as never);
}

/**
 * Object.entries gives the keys as strings, so they are turned back into numbers, while the values
 * travel as strings.
 */
const attrs = (values: Partial<Record<AttrId, number>>) =>
  create('GC_1002', {
    attrs: Object.entries(values).map(([key, value]) => ({ key: Number(key), value: String(value) })),
  });

/**
 * A role of level 20 and power 500, made an hour ago on a server opened a day ago. The given
 * fields come last and so replace these defaults.
 */
const snapshot = (fields: Fields<GC_1001> = {}) =>
  create('GC_1001', {
    roleName: '檐下阿迟',
    rid: '100001',
    svrIndex: 1,
    xiakeId: 1000001,
    createRoleTime: NOW - 3600,
    openserverTime: NOW - 86_400,
    roleAttr: attrs({ [AttrId.Lv]: 20, [AttrId.Power]: 500 }),
    ...fields,
  });

beforeEach(() => {
  // The first string of a table names its columns. Constant 305 lets two passers-by stay, and 750
  // ends the online reward after day five. Child system 10002 asks for level 90, far above the
  // level 20 of the test role.
  fillTables({
    open: [
      'id name func lv openServerDay testj time zjmdynicon zjmacticon parentId kaifxshd jinriscxs',
      '3 福利 - 0 0',
    ],
    openchild: [
      'id name func lv openServerDay testj time zjmdynicon zjmacticon parent kaifxshd jinriscxs',
      `10001 a - 0 0    fuli 3`,
      `10002 b - 90 0    fuli 3`,
      `10003 c - 0 0   warn  3`,
    ],
    const: ['id args', '305 2', '750 5', '1107 1_10_20,11_20_50'],
    res_buy: ['id price', '106 0,0,20', '107 0,30', '117 10'],
    gnkqbx: ['id paixuID'],
    kqxgn: ['id GNKFID SFXS paixu'],
    rolelv: ['id shengjtc', '20 0', '21 0'],
    shopbiaoq: ['id systemRed gnkf'],
  });
  // The clock takes milliseconds, while the messages carry seconds.
  ServerTime.SetServerTime(NOW * 1000);
  addOpeners(openers);
  PBroleSys.clear();
  // Left raised, the flag would turn the first login of the next test into a reconnection.
  NetResend.autoConn = false;
  // Provided anew each time, because one test replaces it with a store that has passed stage 7.
  storeNamed('PBfuben', { msg_GC_3741: null });
  heard.length = 0;
  // Comes last, so that calls made by the preparation itself do not count.
  vi.clearAllMocks();
});

describe('login', () => {
  it('empties every store, takes the role and hands its parts on before any feature looks at others', () => {
    // The spy still runs the real method, so the stores are truly emptied.
    const clearAll = vi.spyOn(ProtoReg, 'clearAll');
    PBroleSys.dictShowRole.set('old', create('ShowRole'));
    PBroleSys.NDGC_1001(snapshot({ setup: '1_1,3_2', mingWangLv: 4, redDot: { iconList: [{ id: 3, cnt: 2 }] } }));
    expect(clearAll).toHaveBeenCalledTimes(1);
    expect([PBroleSys.dictShowRole.size, PBrole.getName(), PBrole.getLV(), PBrole.getAreaFT()]).toEqual([
      0,
      '檐下阿迟',
      20,
      2,
    ]);
    // Both features take their parts before either of them enters, so entering code may rely on
    // what another feature has stored.
    expect(heard).toEqual(['first takes', 'second takes 4 true', 'first enters', 'second enters true']);
    expect(RedTipMng.redStatusCnt(3)).toBe(2);
    // The power of 500 is no news at login, because takeRole sets oldPower to it before anything
    // compares the two.
    expect([openers.PowerChangeShow.mock.calls.length, city.mock.calls.length]).toEqual([0, 1]);
  });

  it('goes on when one feature cannot take its part', () => {
    const onError = vi.spyOn(clock, 'onError').mockImplementation(() => {});
    // One byte is enough, since the first feature throws on a list that is not empty. The second
    // still gets its turn, with the default 0 for mingWangLv.
    PBroleSys.NDGC_1001(snapshot({ petData: new Uint8Array([255]) }));
    expect([onError.mock.calls.length, heard.includes('second takes 0 true')]).toEqual([1, true]);
  });

  it('keeps the stores after a reconnection, and shows no pop-ups', () => {
    PBroleSys.NDGC_1001(snapshot());
    // Added after the first login, so it survives only if the second one leaves the stores alone.
    PBroleSys.dictShowRole.set('100', create('ShowRole', { rid: '100' }));
    city.mockClear();
    NetResend.autoConn = true;
    PBroleSys.NDGC_1001(snapshot({ popupWindows: { xiuWei: { add: 5 } }, showQuestion: true }));
    expect([PBroleSys.dictShowRole.size, PBroleSys.showQuestion, PBrole.msg_GC_1030]).toEqual([1, true, null]);
    expect([NetResend.autoConn, city.mock.calls.length]).toEqual([false, 0]);
  });

  // Season 1 turning into 2 makes the login a fresh one, which opens the city. From 0 to 1 does
  // not, because a known season of 0 means there was none to outlive.
  it.each([
    ['begins anew', 1, 2, 1],
    ['goes on', 2, 2, 0],
    ['goes on', 0, 1, 0],
  ])('%s when the line comes back and season %i has become %i', (_rule, before, after, opened) => {
    const inSeason = (seasonId: number) => snapshot({ seasonInfo: create('SeasonInfo', { seasonId }) });
    PBroleSys.NDGC_1001(inSeason(before));
    city.mockClear();
    NetResend.autoConn = true;
    PBroleSys.NDGC_1001(inSeason(after));
    expect(city).toHaveBeenCalledTimes(opened);
  });

  it('begins the new day that came while the line was broken, once', () => {
    PBroleSys.NDGC_1001(snapshot());
    // An announcement from the old day, which the first reconnection on the new day has to forget.
    PBroleSys.NDGC_1017(create('GC_1017', { id: 1, status: 1 }));
    // One hour later is still the same day, 24 hours later is the next, and 25 hours later is that
    // same next day. Each accepted login stores its day, so the third finds nothing new.
    for (const hours of [1, 24, 25]) {
      ServerTime.SetServerTime((NOW + hours * 3600) * 1000);
      NetResend.autoConn = true;
      PBroleSys.NDGC_1001(snapshot());
    }
    expect(heard.filter((event) => event === 'new day')).toHaveLength(1);
    expect(PBroleSys.sysPreview).toBeNull();
  });

  it('drops a reconnection that tells another story', () => {
    PBroleSys.NDGC_1001(snapshot());
    // The client knows pass 7 and the server will report 8. A known pass of 0 would skip the
    // comparison.
    storeNamed('PBfuben', { msg_GC_3741: { pass: 7 } });
    drop.mockClear();
    NetResend.autoConn = true;
    PBroleSys.NDGC_1001(snapshot({ trunkData: { pass: 8 }, roleName: 'other' }));
    // The old name proves that the login stopped before takeRole replaced the role.
    expect([PBroleSys.errorMsg, PBrole.getName(), drop.mock.calls.length]).toEqual([true, '檐下阿迟', 1]);
    expect(NetSocket.gInst().cnnStatus).toBe(CnnStatus.closed);
  });

  it('opens role creation once, also after a break before there was a role', () => {
    const noRole = create('GC_1003', { randomName: '岑半灯', sex: 2 });
    // At the first message isFirst is still false, so the break does not matter and role creation
    // opens. The second finds it true and returns early.
    NetResend.autoConn = true;
    PBroleSys.NDGC_1003(noRole);
    NetResend.autoConn = true;
    PBroleSys.NDGC_1003(noRole);
    expect([openers.CreateRoleShow.mock.calls.length, AccountHelp.crtName, PBrole.isCreateRole]).toEqual([
      1,
      '岑半灯',
      false,
    ]);
  });

  // Kind 29 is the story row that hasOpeningStory looks for, and kind 1 is not. The pairs count
  // the openings of role creation and of the story.
  it.each([
    ['opens role creation at once while no story leads there', 1, [1, 0]],
    ['begins with the story that leads there', 29, [0, 1]],
  ])('%s', (_rule, storyKind, opened) => {
    // Without this store hasOpeningStory answers false, whatever the table holds.
    storeNamed('StoryMng');
    fillTables({ trunk_story: ['id type', `1 ${storyKind}`] });
    PBroleSys.NDGC_1003(create('GC_1003'));
    expect([openers.CreateRoleShow, openers.FuBenShow].map(({ mock }) => mock.calls.length)).toEqual(opened);
  });
});

it('shows a new power unless the message or a screen hides it', () => {
  PBroleSys.NDGC_1001(snapshot());
  PBroleSys.NDGC_1002(attrs({ [AttrId.Power]: 500 }));
  PBroleSys.NDGC_1002(attrs({ [AttrId.Power]: 620 }));
  // A hidden change shows nothing but still moves oldPower, from 620 to 700.
  PBroleSys.NDGC_1002(create('GC_1002', { attrs: [{ key: AttrId.Power, value: '700', hide: true }] }));
  expect(openers.PowerChangeShow.mock.calls).toEqual([[500]]);
  PBrole.handPowerChange = true;
  PBroleSys.NDGC_1002(attrs({ [AttrId.Power]: 800 }));
  // The queued notice starts from 700, the hidden value, not from the 620 last shown.
  expect(ReachTarget.listTars.map(({ funcName, _args }) => [funcName, _args])).toEqual([['PowerChangeShow', 700]]);
  ReachTarget.clear();
});

describe('time-limited icons', () => {
  const icons = (...list: [id: number, leftTime: number][]) =>
    create('GC_1011', { rightIconList: list.map(([id, leftTime]) => ({ id, cnt: 1, leftTime })) });

  it('turns times from now into server times and drops what has ended', () => {
    // Up to 9,999,999 a time counts as seconds from now. 10,000,000 is read as a server time long
    // past, so icon 2 goes, while 0 has no end and stays.
    PBroleSys.NDGC_1011(icons([1, 9_999_999], [2, 10_000_000], [3, 0], [4, NOW + 5]));
    expect(PBroleSys.mainDynIconList.map(({ id, leftTime }) => [id, leftTime])).toEqual([
      [1, NOW + 9_999_999],
      [3, 0],
      [4, NOW + 5],
    ]);
    PBroleSys.NDGC_1012(create('GC_1012', { updateIcon: { id: 3, leftTime: 60 } }));
    // An update that has already ended leaves icon 1 with its old time, and the same message still
    // removes icon 4.
    PBroleSys.NDGC_1012(create('GC_1012', { updateIcon: { id: 1, leftTime: NOW - 1 }, delIconId: 4 }));
    expect(PBroleSys.mainDynIconList.map(({ id, leftTime }) => [id, leftTime])).toEqual([
      [1, NOW + 9_999_999],
      [3, NOW + 60],
    ]);
  });

  it('sorts the icons of open systems into their two rows', () => {
    // 10002 falls out by its level, and the last id has no row in the child table.
    PBroleSys.NDGC_1011(icons([10001, 0], [10002, 0], [10003, 0], [SysId.SAIJI2_SHANG_CI, 0]));
    const idsOf = (warning: boolean) => PBroleSys.copyDynIconData(warning).map(({ id }) => id);
    expect([idsOf(true), idsOf(false)]).toEqual([[10001, 10003], [10001]]);
    expect(PBroleSys.getDynIconChildIds(3)).toEqual([10001, 10003]);
  });
});

it('shows tips by their kind', () => {
  const tip = (type: TipEnum, fields: object = {}) =>
    PBroleSys.NDGC_1005(create('GC_1005', { type, content: 'text', ...fields }));
  tip(TipEnum.FLOWORD);
  tip(TipEnum.OTHER_LOGIN);
  // A reward tip without rewards shows nothing, and neither does the unknown kind 99 below.
  tip(TipEnum.REWARD);
  tip(TipEnum.REWARD, { rewards: [{ type: 111, id: 5, num: 2 }] });
  tip(99 as TipEnum);
  expect(openers.FlyWordShow.mock.calls).toEqual([['text']]);
  expect(PBroleSys.loginOtherTips).toBe('text');
  expect(openers.GoodsFlyMoreShow.mock.calls).toMatchObject([[[{ type: 111, id: 5, num: 2 }]]]);
});

it('keeps as many passers-by as the city holds', () => {
  // The id 7 is too short to be accepted. Of the other three the first two stay, so 300 is cut.
  const walkers = ['100', '7', '200', '300'].map((rid) => ({ rid }));
  PBroleSys.NDGC_1024(create('GC_1024', { showList: walkers }));
  // 100 leaves before the surplus is cut. In the other order the newcomer 400 would be third and
  // lose its place.
  PBroleSys.NDGC_1025(create('GC_1025', { add: { rid: '400' }, removeRid: '100' }));
  expect([...PBroleSys.dictShowRole.keys()]).toEqual(['200', '400']);
});

it('counts purchases until the next day, and marks the free ones', () => {
  // TongBi has two free purchases, so one is left after the first. TiLi has one and Travel none.
  PBroleSys.NDGC_1001(snapshot({ resources: [{ id: AttrId.TongBi, buyCnt: 1 }] }));
  const free = () => [AttrId.TongBi, AttrId.TiLi, AttrId.Travel].map((kind) => PBrole.resRed.get(kind));
  expect(free()).toEqual([true, true, false]);
  PBroleSys.NDGC_1018(create('GC_1018', { attrId: AttrId.TongBi, buyCnt: 2 }));
  PBroleSys.NDGC_1018(create('GC_1018', { attrId: AttrId.TiLi, buyCnt: 1 }));
  expect(free()).toEqual([false, false, false]);
  // The new day sets the counts back to 0, which brings the free marks back.
  PBroleSys.NDGC_1021(create('GC_1021', { worldLv: 33 }));
  expect([...free(), PBrole.getWorldLv(), PBrole.getBuyResNum(AttrId.TiLi)]).toEqual([true, true, false, 33, 0]);
});

it('keeps owned titles when an empty list comes, and wears or marks one', () => {
  PBroleSys.NDGC_1001(snapshot());
  PBroleSys.NDGC_1028(create('GC_1028', { titleList: [{ id: 2, redDot: true }] }));
  PBroleSys.NDGC_1028(create('GC_1028'));
  PBroleSys.NDGC_1029(create('GC_1029', { titleId: 2, change: true }));
  expect([PBrole.getTitle(), PBroleSys.dicTitleRole.get(2)?.redDot]).toEqual([2, true]);
  // Unwearing is not what false means here: title 2 stays worn and loses its red dot.
  PBroleSys.NDGC_1029(create('GC_1029', { titleId: 2, change: false }));
  expect([PBrole.getTitle(), PBroleSys.dicTitleRole.get(2)?.redDot]).toEqual([2, false]);
});

it('gives the online reward on the first days of a server only', () => {
  const reward = create('GC_1036', { endTime: -1 });
  PBroleSys.NDGC_1001(snapshot({ onlineRewardData: reward }));
  expect(PBroleSys.onlineReward).not.toBeNull();
  // Six days after the opening lies beyond the limit of five, so the reward that the same message
  // brings is dropped.
  PBroleSys.NDGC_1001(snapshot({ openserverTime: NOW - 6 * 86_400, onlineRewardData: reward }));
  expect(PBroleSys.onlineReward).toBeNull();
});
