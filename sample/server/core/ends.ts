import { DAY, midnight } from './days';
import type { GameServer } from './GameServer';

/** So long before its end something is settled, in seconds: it still is the same day, week or season then. */
const LAST_MOMENT = 0.001;

/**
 * Settles what ends at a moment: once, for everybody, whoever is there, and with the clock standing at the last moment
 * of it. Answers how to call it off, for what ends earlier.
 */
export const atEnd = (server: GameServer, end: number, settle: () => void): (() => void) =>
  server.at(end - LAST_MOMENT, settle);

/** The same for what follows upon itself for ever: `ends` says when the present day, week or season ends. */
export function atEachEnd(server: GameServer, ends: (server: GameServer) => number, settle: () => void): void {
  const begin = () => {
    atEnd(server, ends(server), settle);
    server.at(ends(server), begin);
  };
  server.atReset(begin);
}

/** Runs each day at an hour of the clock, given in seconds after midnight. */
export function atEachHour(server: GameServer, second: number, run: () => void): void {
  const wait = () => {
    const next = midnight(server) + second;
    server.at(next > server.seconds() ? next : next + DAY, () => {
      run();
      wait();
    });
  };
  server.atReset(wait);
}
