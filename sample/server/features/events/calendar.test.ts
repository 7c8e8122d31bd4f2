/*
 * Plays 365 days of the festival calendar from five different starting dates and looks at what a
 * player is told each day. It collects the starting times of the runs, the feasts that were missed
 * and how many festivals ran together, and checks these at the end. The list is read before the
 * clock is turned, so the first day counts as well.
 */
import { expect, test } from 'vitest';
import { readTables } from '../../../assets/tables';
import { DAY, namesOfDay, today } from '../../core/days';
import { GameServer } from '../../core/GameServer';
import { LocalClient } from '../../core/LocalClient';
import { account } from '../../login/account';
import { newDay } from '../../state/newDay';
import { events, USUAL, YEAR } from '.';

const tables = new Map(readTables(`${import.meta.dirname}/../../../tables`).map((table) => [table.name, table]));

/** New Year, the dragon boats and the full moon of autumn. */
const FEASTS = { YuanDan: '1-1', Act230622: 'moon 5-5', Act230912: 'moon 8-15' };
const HALF_A_YEAR = 182 * DAY;

test.each(['2024-05-01', '2025-01-01', '2025-01-02', '2024-02-29', '2025-12-30'])(
  'festivals run over their own days once a year, four at a time, when the world begins on %s',
  (start) => {
    const server = new GameServer(tables, [account, newDay, events], { date: Date.parse(`${start}T04:00Z`) });
    const client = LocalClient.enter(server);
    const runs: Record<string, Set<number>> = {};
    const missed: string[] = [];
    const atOnce = new Map<number, number>();
    for (let day = 0; day < 365; day++) {
      // The list knows activities by id; their `jumpSys` leads to the event. Usual events and
      // unknown ones are left out, since they take no festival's place.
      const now = client.last(1321)!.actList.flatMap(({ id, startTime }) => {
        const event = YEAR.find(({ system }) => system === Number(server.row('activity', id)?.jumpSys));
        return event && !USUAL.includes(event) ? [{ name: event.name, startTime }] : [];
      });
      for (const { name, startTime } of now) {
        runs[name] ??= new Set();
        // A run is known by its starting time: seen on seven days, it still counts once in the
        // set.
        runs[name].add(startTime);
      }
      atOnce.set(now.length, (atOnce.get(now.length) ?? 0) + 1);
      for (const [name, date] of Object.entries(FEASTS)) {
        const isFeast = namesOfDay(today(server)).includes(date);
        if (isFeast && !now.some((event) => event.name === name)) missed.push(`${name} on day ${day}`);
      }
      // `DAY` is in seconds, the clock is turned in thousandths.
      server.turnClock(DAY * 1000);
    }
    expect(missed).toEqual([]);
    for (const name of Object.keys(FEASTS)) {
      // A feast near the starting date may come round again before the 365 days are over. With a
      // single run `second` is infinite and passes; a third run fails.
      const [first = 0, second = Number.POSITIVE_INFINITY, third] = runs[name]!;
      expect([name, second - first > HALF_A_YEAR, third]).toEqual([name, true, undefined]);
    }
    // A place may stay free for a day or two before a festival that needs it.
    expect([Math.max(...atOnce.keys()), atOnce.get(4)! > 360]).toEqual([4, true]);
  },
);
