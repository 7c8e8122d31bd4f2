/*
 * Drives the login view through its buttons and checks whether it connects, speaks or waits.
 * LoginMng.connect and the flying words are replaced by mocks, so the outcome of a touch can be
 * read from their calls. Settings and the server list are shared global state and are set anew
 * before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { addOpeners } from '../core/data/registry/openers';
import { fillLang } from '../core/data/testing';
import { VexGlobal } from '../core/host/VexGlobal';
import { clock, headlessPlatform, usePlatform } from '../engine';
import { UILayerMng } from '../framework/UILayerMng';
import { AccountHelp } from './AccountHelp';
import { Login } from './Login';
import { LoginMng } from './LoginMng';
import { ServerHelp } from './ServerHelp';

const FlyWordShow = vi.fn();
const connect = vi.spyOn(LoginMng, 'connect').mockImplementation(() => {});
const list = (status: number) => JSON.stringify({ list: [{ id: 1, sid: 's1', name: '檐雨驿', ip: 'game:1', status }] });

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  // Requests get no answer unless a test puts in its own http.
  usePlatform({ ...headlessPlatform(), http: () => {} });
  Object.assign(VexGlobal, { LOGIN_IP: 'http://login/', OPENID: 'achi', AAR_VER_OLD_CANPLAY: true });
  Object.assign(VexGlobal, { USERAGREE_NONEED: false, IS_DEBUG_LOGIN: false, TEST_LIMIT_NAME: '' });
  addOpeners({ FlyWordShow });
  const keys = ['banbenjiu', 'tongyixieyi', 'wuzhanghao', 'ljfwqsb', 'fuwuqigb'];
  // Each text equals its key, so the tests can compare what is said with the key itself.
  fillLang({ serverinfo: keys.map((key) => `${key}=${key}`) });
  ServerHelp.setList(list(1));
  vi.clearAllMocks();
});

function open(): Login {
  Login.create();
  return UILayerMng.gInst().gCLayer() as Login;
}

function click(node: { event(type: string): boolean }): void {
  clock.step(400);
  node.event('click');
}

// Each row passes the checks before the one it names, which fixes their order. The first row also
// lacks consent, yet the version is what is spoken of. Status 4 marks the server as closed.
it.each([
  ['banbenjiu', { AAR_VER_OLD_CANPLAY: false }, 1],
  ['tongyixieyi', {}, 1],
  ['wuzhanghao', { USERAGREE_NONEED: true, OPENID: '' }, 1],
  ['fuwuqigb', { USERAGREE_NONEED: true }, 4],
])('start stops with %s', (text, settings, status) => {
  Object.assign(VexGlobal, settings);
  ServerHelp.setList(list(status));
  click(open().ui.btn_login);
  expect([FlyWordShow.mock.calls, connect.mock.calls]).toEqual([[[text]], []]);
});

it('starts only while the player agrees', () => {
  const { ui } = open();
  ui.check_both.selected = true;
  // Setting the tick by code doesn't tell the view, so the event is sent by hand.
  ui.check_both.event('change');
  click(ui.btn_login);
  expect(connect.mock.calls).toEqual([[ServerHelp.GetSelectServer(), undefined]]);
  ui.check_both.selected = false;
  ui.check_both.event('change');
  click(ui.btn_login);
  // Taking the tick away withdraws the permission that it gave: there is still one connection, and
  // now the consent text.
  expect([connect.mock.calls.length, FlyWordShow.mock.calls]).toEqual([1, [['tongyixieyi']]]);
});

it.each([
  ['goes on when the list of servers has come', true, 1, 0],
  ['tells when it does not come', false, 0, 1],
])('a touch on the way in %s', (_, comes, connected, told) => {
  const server = ServerHelp.GetSelectServer();
  // Without a chosen server the view asks for the list when it opens, and a touch has to wait.
  const chosen = vi.spyOn(ServerHelp, 'GetSelectServer').mockReturnValue(null);
  let answer = () => {};
  usePlatform({
    http: ({ url }, done) => {
      if (url.endsWith('askLoginServer')) answer = () => done(comes, list(1));
    },
  });
  VexGlobal.USERAGREE_NONEED = true;
  click(open().ui.btn_login);
  // Taken before the answer, to show that the touch alone neither connects nor complains.
  const before = [connect.mock.calls.length, FlyWordShow.mock.calls.length];
  // The server has to be there before the answer, because the callback starts the login at once.
  if (comes) chosen.mockReturnValue(server);
  answer();
  chosen.mockRestore();
  expect([before, connect.mock.calls.length, FlyWordShow.mock.calls.length]).toEqual([[0, 0], connected, told]);
});

it('takes test logins with the wanted name only', () => {
  Object.assign(VexGlobal, { IS_DEBUG_LOGIN: true, TEST_LIMIT_NAME: 'lamp', USERAGREE_NONEED: true });
  const { ui } = open();
  // The first name lacks the wanted part and the second is blank after trimming, so both are
  // refused.
  for (const name of ['other', ' ']) {
    ui.txt_account.text = name;
    click(ui.btn_login);
  }
  ui.txt_account.text = ' lamp7 ';
  ui.txt_address.text = 'test:9';
  click(ui.btn_login);
  // The typed address goes before the chosen server, and the account is sent without its spaces.
  expect(connect.mock.calls).toEqual([['test:9', 'lamp7']]);
  expect([FlyWordShow.mock.calls.length, AccountHelp.getLcAccount()]).toEqual([2, 'lamp7']);
});

it('shows a notice by itself until it has been seen', () => {
  const comes = (notice: string) => {
    usePlatform({ http: ({ url }, done) => (url.endsWith('loginNotice') ? done(true, notice) : undefined) });
    UILayerMng.gInst().removeAll();
    Login.create();
    clock.step(16);
    return UILayerMng.gInst().gCLayer()?.uiName.includes('LoginNotice');
  };
  // The second run gets the text that the first one stored as read; the third text differs, so it
  // is shown.
  expect([comes('灯会开了'), comes('灯会开了'), comes('灯会散了')]).toEqual([true, false, true]);
});
