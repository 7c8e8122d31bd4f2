/*
 * Runs `prepareCity` against a captured `http` and checks which pictures it asks for. `asksFor`
 * puts a single server with the given role level into `ServerHelp`, prepares the city and lets the
 * clock take one step before it hands back the addresses.
 */
import { expect, it, vi } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { clock, usePlatform } from '../../../engine';
import { ServerHelp } from '../../../login/ServerHelp';
import { prepareCity } from './ahead';

function asksFor(level: number): string[] {
  const urls: string[] = [];
  usePlatform({ http: ({ url }) => urls.push(url) });
  ServerHelp.setList(JSON.stringify({ list: [{ id: 1, sid: 1, name: '一区', status: 1, ip: 'a', lv: level }] }));
  prepareCity();
  clock.step(16);
  return urls;
}

it("fetches the city's map for who has a role there, and nothing for a newcomer", () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  fillTables({
    mainscene_control: ['id priority open_time end_time', '21 1 1_0_0 1_23_59'],
    mainscene_assembly: ['id main type ziyuan', '1 21 1 far.jpg', '2 21 2 4000', '3 22 1 other.jpg'],
  });
  // Level 0 is falsy, so `prepareCity` returns before it chooses a map.
  expect(asksFor(0)).toEqual([]);
  const urls = asksFor(30);
  expect(urls[0]).toBe('resself/model/skeleton/mainscene/21/far.jpg');
  // `other.jpg` belongs to map 22, while the control table offers only 21.
  expect(urls.some((url) => url.includes('other.jpg'))).toBe(false);
});
