/*
 * Checks what reaches the host page, the native app and the server when operations on `VexGlobal`
 * are called. Importing `./HostBridge` puts those operations there, so the import is needed
 * although it binds no name. Stubs replace the openers and helpers once at load, and take their
 * answers from variables such as `vouchers` and `answers`, which a test sets before it acts.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { EventMng } from '../../core/data/registry/EventMng';
import { usePlatform } from '../../engine';
import { RoleReportHelp } from '../RoleReportHelp';
import { ServerHelp } from '../ServerHelp';
import { GameMain } from './GameMain';
import './HostBridge';
import { addOpeners } from '../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { Settings } from '../../core/host/Settings';
import { VexGlobal } from '../../core/host/VexGlobal';
import { NetSocket } from '../../core/net/NetSocket';
import { Unanswered } from '../../core/net/Unanswered';
import { PBbag } from '../../state/bag/PBbag';
import { CommonHelp } from '../../state/CommonHelp';

const sendMsg = vi.spyOn(NetSocket, 'sendMsg').mockImplementation(() => {});
const log = vi.spyOn(console, 'log').mockImplementation(() => {});
const FlyWordShow = vi.fn();
const questions: string[] = [];
const server = { id: 2, sid: '1002', name: '烟雨渡头', status: 1 };
let vouchers = 0;
let answers: number[] = [];
addOpeners({
  FlyWordShow,
  // Answers inside the call, so a test needs no waiting; once `answers` is empty the reply is 1.
  ConfirmShow: (text, caller, callback) => {
    questions.push(text);
    callback?.call(caller, answers.shift() ?? 1);
    return {} as never;
  },
});
stub(PBbag, { getItemById: () => ({ num: vouchers }) as never });
stub(CommonHelp, { PayMoneyDJJ: () => 2 });
stub(ServerHelp, { GetSelectServer: () => server });
stub(RoleReportHelp, { ReportInfo: () => ({ roleid: 'r1' }) });

const initial = { ...Settings };

beforeEach(() => {
  // Tests change flags on `VexGlobal`, so the copy taken at load is written back. SendRoleInfo
  // marks tags in `updatatag`, and a leftover mark would swallow a later report.
  Object.assign(VexGlobal, initial, { OPENID: 'me', updatatag: new Map() });
  fillLang({
    common: ['huafeidj=花{0}买{1}', 'djbzgoto=不足', 'zfwkt=未开通'],
    activityyunying: ['shareSuccess=成', 'shareFaild=败'],
  });
  fillTables({ chongzhi: ['id name', '30002 月卡'] });
  questions.length = 0;
  answers = [];
  // A purchase by command leaves question 5143 open, and an open question would block the same
  // purchase in the next test.
  Unanswered.end(5143);
  for (const mock of [sendMsg, log, FlyWordShow]) mock.mockClear();
});

afterEach(() => vi.unstubAllGlobals());

// The voucher price is 2, from the stubbed `PayMoneyDJJ`. With 1 held, agreeing leads to the word
// that it isn't enough, and agreeing again pays through the platform. With 2 held, agreeing sends
// command 1039, answer 0 leads to a second question about paying directly, and 101 ends the
// matter.
it.each([
  { held: 0, says: [], asked: [], paid: [[30002]], sent: [] },
  { held: 1, says: [1, 1], asked: ['花2买月卡', '不足'], paid: [[30002]], sent: [] },
  { held: 2, says: [1], asked: ['花2买月卡'], paid: [], sent: [[1039, { id: 30002 }]] },
  { held: 2, says: [0, 1], asked: ['花2买月卡', '留着充值券，直接付款吗？'], paid: [[30002]], sent: [] },
  { held: 2, says: [0, 0], asked: ['花2买月卡', '留着充值券，直接付款吗？'], paid: [], sent: [] },
  { held: 2, says: [101], asked: ['花2买月卡'], paid: [], sent: [] },
])('pays with $held vouchers held, when the answer is $says', ({ held, says, asked, paid, sent }) => {
  vouchers = held;
  answers = [...says];
  const callPfCharge = vi.fn();
  vi.stubGlobal('callPfCharge', callPfCharge);
  VexGlobal.Pay(30002);
  expect([questions, callPfCharge.mock.calls, sendMsg.mock.calls]).toEqual([asked, paid, sent]);
});

it('sends the recharge command of test servers only with the GM switch', () => {
  VexGlobal.CallPlatFPay(30002);
  expect([sendMsg.mock.calls, FlyWordShow.mock.calls]).toEqual([[], [['未开通']]]);
  VexGlobal.SHOW_GM_BTN = true;
  // Impatient fingers don't pay twice.
  for (let touch = 0; touch < 2; touch++) VexGlobal.CallPlatFPay(30002);
  expect(sendMsg.mock.calls).toEqual([[1, { gmStr: 'cz 30002' }]]);
});

it('runs openers for the host, and nothing else', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The value is JSON, so the quoted text arrives as `hi`. Plain objects inherit a member named
  // `constructor`, which must not be taken for an opener.
  VexGlobal.AppCommonCall('FlyWordShow', '"hi"');
  VexGlobal.AppCommonCall('FlyWordShow', '{bad');
  VexGlobal.AppCommonCall('constructor', '{}');
  VexGlobal.AppCommonCall('NoSuchShow', '{}');
  expect(FlyWordShow.mock.calls).toEqual([['hi']]);
});

it('reports the role, once a tag on the overseas builds', () => {
  const sendRoleInfoToPf = vi.fn();
  vi.stubGlobal('sendRoleInfoToPf', sendRoleInfoToPf);
  for (const tag of [1, 4, 4]) VexGlobal.SendRoleInfo(tag);
  VexGlobal.PLAT_YUENAN = true;
  for (const tag of [4, 4]) VexGlobal.SendRoleInfo(tag);
  const account = '1002-me';
  const loggedIn = { roleid: 'r1', account, tag: 4 };
  // Five calls give four records: 1, 4 and 4 go out unmarked, then under `PLAT_YUENAN` the first 4
  // goes out and the second is held back.
  expect(sendRoleInfoToPf.mock.calls.map(([record]) => record)).toEqual([
    { id: 2, serverid: '1002', servername: '烟雨渡头', account, tag: 1 },
    loggedIn,
    loggedIn,
    loggedIn,
  ]);
});

it('tells how a share ended', () => {
  const sdk_share = vi.fn();
  const ended = vi.fn();
  EventMng.instance.on(EventMng.SHARE_COMP, ended, ended);
  vi.stubGlobal('sdk_share', sdk_share);
  VexGlobal.isSetShareCompDynamic = true;
  const rid = vi.spyOn(PBrole, 'getRid').mockReturnValue('500001');
  VexGlobal.sdk_share('2', 'a.png');
  rid.mockRestore();
  expect(sdk_share.mock.calls).toEqual([['2', { imageUrl: 'a.png', query: 'inviter=500001' }]]);
  const host = globalThis as { sdk_share_comp?: (...args: unknown[]) => void };
  host.sdk_share_comp?.('2', '', true);
  expect([VexGlobal.IS_ShareTimeline, FlyWordShow.mock.calls, ended.mock.calls.length]).toEqual([true, [['成']], 1]);
  // The hook was installed for this one share and is gone once the share has ended.
  expect(host.sdk_share_comp).toBeUndefined();
});

it.each([
  { settings: { IS_APP: true, DEV: 'android' }, expected: 'forceRefIndex' },
  { settings: { IS_APP: true, DEV: 'ios' }, expected: 'loginOut' },
  { settings: { DEV: 'h5' }, expected: 'reload' },
  { settings: { DEV: 'wx' }, expected: 'clear,out' },
])('starts again after an update: $settings', ({ settings, expected }) => {
  const steps: string[] = [];
  vi.stubGlobal('native', { forceRefIndex: () => steps.push('forceRefIndex'), loginOut: () => steps.push('loginOut') });
  usePlatform({ reloadPage: () => void steps.push('reload') });
  vi.spyOn(GameMain.gInst(), 'LoginOutClearData').mockImplementation(() => void steps.push('clear'));
  vi.spyOn(GameMain.gInst(), 'loginOut').mockImplementation(() => void steps.push('out'));
  Object.assign(VexGlobal, settings);
  VexGlobal.forceRefIndex();
  // The order counts in the last case: the data is cleared before the log-out.
  expect(steps.join()).toBe(expected);
});
