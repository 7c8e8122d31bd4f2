/*
 * Checks that an exception inside a host function ends in `reportError` and an undefined result,
 * both for a hook on the window and for a member of `native`.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { usePlatform } from '../../engine';
import { callHost, callNative } from './Host';

afterEach(() => vi.unstubAllGlobals());

it('goes on when a function of the host throws, and tells it', () => {
  const error = new Error('the host');
  const fail = () => {
    throw error;
  };
  const reportError = vi.fn();
  usePlatform({ reportError });
  vi.stubGlobal('sdkSetLoadPro', fail);
  vi.stubGlobal('native', { log: fail });
  expect([callHost('sdkSetLoadPro', 52), callNative('log')]).toEqual([undefined, undefined]);
  expect(reportError.mock.calls).toEqual([[error], [error]]);
});
