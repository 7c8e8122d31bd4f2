/*
 * Replaces the platform's `http` with a mock and checks the request that reaches it. The mock
 * never answers by itself: a test takes the callback from its last call and plays the server. The
 * addresses are static, so they are set anew before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { usePlatform } from '../../engine';
import { VexGlobal } from '../host/VexGlobal';
import { VexHttp } from './VexHttp';

const http = vi.fn();
const log = vi.spyOn(console, 'log').mockImplementation(() => {});
/**
 * The space, `&` and `=` would split or change the form if they went out unescaped.
 */
const fields = { name: '燕 七', text: 'a&b=c' };
const encoded = 'name=%E7%87%95%20%E4%B8%83&text=a%26b%3Dc';

beforeEach(() => {
  http.mockClear();
  log.mockClear();
  usePlatform({ http });
  VexGlobal.LOGIN_IP = 'https://login/';
  VexGlobal.ERROR_REPORT_URL = '';
});

afterEach(() => vi.unstubAllGlobals());

it('sends a form and hands on the answer behind the given arguments', () => {
  const caller = { success: vi.fn(), failure: vi.fn() };
  VexHttp.Inst().sendPost('path', fields, caller, caller.success, caller.failure, [7]);
  const [request, done] = http.mock.lastCall!;
  expect(request).toMatchObject({ url: 'https://login/path', method: 'POST', body: encoded });
  expect(log.mock.calls).toEqual([['打印请求地址==》', 'https://login/path']]);
  done(true, '{"result":1}');
  expect(caller.success.mock.calls).toEqual([[7, '{"result":1}']]);
  VexHttp.Inst().sendPost('path', fields, caller, caller.success, caller.failure);
  http.mock.lastCall![1](false, null);
  expect([caller.success.mock.calls.length, caller.failure.mock.calls.length]).toEqual([1, 1]);
});

it('sends a text that was cut within a character', () => {
  expect(VexHttp.Inst().getParaString({ text: '好\ud83d', n: 1 })).toBe('text=%E5%A5%BD%EF%BF%BD&n=1');
});

it('puts the form into the address for hosts that lose it, and logs none of it', () => {
  vi.stubGlobal('webkitToNative', () => {});
  VexHttp.Inst().sendPost('path', fields);
  expect(http.mock.lastCall![0]).toMatchObject({ url: `https://login/path?${encoded}`, body: null });
  expect(log.mock.calls).toEqual([['打印请求地址==》', 'https://login/path']]);
  // This address has a `?` already, so the form has to follow with `&`.
  VexGlobal.LOGIN_IP = 'https://login/?to=';
  VexHttp.Inst().sendPost('path', fields);
  expect(http.mock.lastCall![0].url).toBe(`https://login/?to=path&${encoded}`);
});

it('reports failures quietly, to the address that is set', () => {
  VexHttp.Inst().errorReport(1, 'me', 'MainView', 'text');
  VexGlobal.ERROR_REPORT_URL = 'https://errors/';
  VexHttp.Inst().errorReport(1, 'me', 'MainView', 'text');
  // Without either address the last two calls send nothing, so four calls make two requests.
  VexGlobal.ERROR_REPORT_URL = VexGlobal.LOGIN_IP = '';
  VexHttp.Inst().errorReport(1, 'me', 'MainView', 'text');
  VexHttp.Inst().sendPoint(1);
  expect(http.mock.calls.map(([{ url }]) => url)).toEqual(['https://login/reportError', 'https://errors/reportError']);
  expect(http.mock.calls[0]![0].body).toBe('playerId=me&system=MainView&error=1&text=text');
  expect(log).not.toHaveBeenCalled();
});
