/*
 * Checks how answers of the login server become a server list, a chosen server and a channel, and
 * how addresses become socket URLs. `ServerHelp` keeps its state in static fields that no hook
 * resets, so the list tests put in the list they need themselves.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { VexGlobal } from '../core/host/VexGlobal';
import { headlessPlatform, usePlatform } from '../engine';
import { ServerHelp } from './ServerHelp';

const answer = (...list: (object | null)[]) => JSON.stringify({ client_ip: '10.0.0.7', list });

// '5' is the player's own channel, to which a server without one falls back.
beforeEach(() => {
  usePlatform(headlessPlatform());
  Object.assign(VexGlobal, { PID: '5', PIDCURR: '5', USE_HTTPS: false });
});

describe('server list', () => {
  it('keeps usable servers and chooses the last used one', () => {
    // Server 2 has no address and the third entry is null, so only 1 and 3 remain; numeric ids
    // turn into strings and a missing level into 0.
    const list = answer({ id: 1, sid: 11, ip: 'a' }, { id: 2, sid: 12 }, null, { id: 3, sid: 13, ip: 'c', lv: 4 });
    expect(ServerHelp.setList(list)).toBe(true);
    expect(ServerHelp.list.map(({ sid, lv }) => [sid, lv])).toEqual([
      ['11', 0],
      ['13', 4],
    ]);
    expect([ServerHelp.GetSelectServer()?.sid, ServerHelp.getClientIp()]).toEqual(['11', '10.0.0.7']);
    // This remembers '13', so taking the same list again chooses id 3 and not the first entry.
    ServerHelp.selectServer(ServerHelp.list[1]!);
    ServerHelp.setList(list);
    expect(ServerHelp.GetSelectServer()?.id).toBe('3');
  });

  it.each(['', 'no json', 'null', '[]', '{"list":{}}', answer({ id: 1, ip: 'a' })])('refuses %s', (text) => {
    // A good list goes in first, to show that a refused answer leaves the earlier choice alone.
    ServerHelp.setList(answer({ sid: 'old', ip: 'a' }));
    expect(ServerHelp.setList(text)).toBe(false);
    expect(ServerHelp.GetSelectServer()?.sid).toBe('old');
  });

  it.each([
    ['77', '77'],
    ['0', '5'],
    ['', '5'],
  ])('a server with channel "%s" is entered under %s', (pid, used) => {
    ServerHelp.setList(answer({ sid: 1, ip: 'a', pid }));
    expect(VexGlobal.PID).toBe(used);
  });
});

it.each([
  ['game.example:81(test)', false, 'ws://game.example:81'],
  ['news.example', true, 'wss://news.example'],
  ['ws://game.example', true, 'ws://game.example'],
])('connects %s (https %s) to %s', (address, https, url) => {
  VexGlobal.USE_HTTPS = https;
  expect(ServerHelp.getUrl(address)).toBe(url);
});
