/*
 * Checks that of two requests stored while a view opens only the first is kept, and that it is
 * sent again at most once.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { NetResend } from './NetResend';

const first = { id: 1 };

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  NetResend.sendMsg = vi.fn();
  NetResend.uiAddStatus = 1;
  NetResend.StoreWantSendCmd(1301, first);
  NetResend.StoreWantSendCmd(1302, {});
});

it('sends the first request of an opening view again, once', () => {
  // An answer to the other command must leave the kept request alone.
  NetResend.ResetCheckCmd(1302);
  NetResend.ResAskMsg();
  NetResend.ResAskMsg();
  expect(vi.mocked(NetResend.sendMsg).mock.calls).toEqual([[1301, first]]);
});

it('forgets it when it was answered', () => {
  NetResend.ResetCheckCmd(1301);
  NetResend.ResAskMsg();
  expect(NetResend.sendMsg).not.toHaveBeenCalled();
});
