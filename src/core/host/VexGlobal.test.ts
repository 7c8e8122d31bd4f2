/*
 * Checks the look-ups that `VexGlobal` derives from its settings and from the server and account
 * helpers. Both helpers are replaced by small fakes that read `server` and `stored` at each call,
 * so a test can change these after the setup. The settings are one shared object, and only three
 * of them are reset before each test.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { provide } from '../data/registry/helpers';
import { VexGlobal } from './VexGlobal';

let server: { sid: string } | null;
let stored: string;

beforeEach(() => {
  server = null;
  stored = '';
  Object.assign(VexGlobal, { OPENID: '', ACCOUNT_PID: '', TEST_SERVER_ID: 0 });
  provide('ServerHelp', { GetSelectServer: () => server } as never);
  provide('AccountHelp', { getLcAccount: () => stored } as never);
});

describe('login id', () => {
  // With a server but no identity the id stays empty instead of becoming `s7-`. An account id of 0
  // still counts, since it is turned into the text `0` before the check for emptiness.
  it.each([
    ['nobody has no id', '', '', '', true, ''],
    ['a stored account', '', 'stored', '', false, 'stored'],
    ['an open id goes first', 'open', 'stored', '', true, 's7-open'],
    ['with an account id of 0', 'open', '', 0, true, 's7-0-open'],
  ])('%s', (_name, OPENID, account, ACCOUNT_PID, selected, id) => {
    Object.assign(VexGlobal, { OPENID, ACCOUNT_PID });
    stored = account;
    server = selected ? { sid: 's7' } : null;
    expect(VexGlobal.getLoginId()).toBe(id);
  });
});

it('reports the test server while none is selected', () => {
  // Negative ids are raised to 0 in the report.
  VexGlobal.TEST_SERVER_ID = -3;
  expect(VexGlobal.getBaseReportInfo().sid).toBe('0');
  VexGlobal.TEST_SERVER_ID = 9;
  expect(VexGlobal.getBaseReportInfo().sid).toBe('9');
  server = { sid: 's7' };
  expect(VexGlobal.getBaseReportInfo().sid).toBe('s7');
});

it('shows versions without a lone point', () => {
  // A resource version alone gives nothing, not `.12`. The steps build on each other: `VERSION_WX`
  // wins although `VERSION` is still set.
  VexGlobal.RES_VERSION = '12';
  expect(VexGlobal.GetVersionAndResV()).toBe('');
  VexGlobal.VERSION = '1.0';
  expect(VexGlobal.GetVersionAndResV()).toBe('1.0.12');
  VexGlobal.VERSION_WX = '2.0';
  expect(VexGlobal.GetVersionAndResV()).toBe('2.0.12');
});

it('maps files and paths both ways', () => {
  VexGlobal.StoreVersionRes('a_v7.png', 'a.png');
  expect([VexGlobal.GetRealVesionFile('a.png'), VexGlobal.GetVersionUseFile('a_v7.png')]).toEqual([
    'a_v7.png',
    'a.png',
  ]);
  // Without an entry both look-ups hand back what they were given.
  VexGlobal.ClearVersionMap();
  expect([VexGlobal.GetRealVesionFile('a.png'), VexGlobal.GetVersionUseFile('a_v7.png')]).toEqual([
    'a.png',
    'a_v7.png',
  ]);
});

it('keeps the test tools off', () => {
  expect([VexGlobal.SHOW_GM_BTN, VexGlobal.IS_DEBUG_LOGIN]).toEqual([false, false]);
});
