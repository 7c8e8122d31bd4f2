import type { GameServer } from '../../core/GameServer';
import { tell } from '../../core/Player';
import { onReport } from '../../core/reports';
import type { Command, Push } from '../../core/wire';
import { give } from '../../state/bag';
import type { Thing } from '../../state/items';
import { mostPoints } from '../runnerScore';
import type { Part, State } from './frame';
import { idIn, send } from './kinds';

interface GamesOptions {
  readonly report: Command & Push;
  /** The score in the report. */
  readonly scoreField: string;
  /** The fields that count the games and hold the score, which the answer tells. */
  readonly times: string;
  readonly score: string;
  /** Scores are added up; otherwise the highest one stays. */
  readonly adds?: boolean;
  /** Setting with the number of games. */
  readonly limit: readonly [table: string, row: number];
  most(server: GameServer): number;
}

/** Games that the client plays and whose scores it reports. */
export function games({ report, scoreField, times, score, adds = false, limit, most }: GamesOptions): Part {
  return ({ server, stateOf, eachDay, did }) => {
    eachDay((state) => Object.assign(state, { [times]: 0 }));
    onReport(server, report, (player, request) => {
      const state: State = stateOf(player);
      const [played, known, reached] = [Number(state[times]), Number(state[score]), idIn(request, scoreField)];
      if (played >= Number(server.row(limit[0], limit[1])?.args)) return;
      if (!(reached >= 0 && reached <= most(server))) {
        tell(player, '这个分数，裁判数了三遍也没数出来');
        return;
      }
      state[times] = played + 1;
      state[score] = adds ? known + reached : Math.max(known, reached);
      send(player, report, { [times]: state[times], [score]: state[score] });
      did(player, 'play');
    });
  };
}

interface PlaysOptions {
  readonly report: Command & Push;
  /** The field with the games that are left, and how many there are each day. */
  readonly left: string;
  readonly daily: number;
  most(server: GameServer): number;
  /** What a score is exchanged for. */
  worth(server: GameServer, score: number): Thing;
}

/** Games whose scores turn into things at once. */
export function plays({ report, left, daily, most, worth }: PlaysOptions): Part {
  return ({ server, stateOf, eachDay, did }) => {
    eachDay((state) => Object.assign(state, { [left]: daily }));
    onReport(server, report, (player, request) => {
      const state = stateOf(player);
      const score = idIn(request, 'score');
      if (Number(state[left]) <= 0) return;
      if (!(score >= 0 && score <= most(server))) {
        tell(player, '这个分数，裁判数了三遍也没数出来');
        return;
      }
      state[left] = Number(state[left]) - 1;
      const thing = worth(server, score);
      // The client has told the player what it is worth.
      if (thing.num > 0) give(player, [thing], null);
      send(player, report, { [left]: state[left] });
      did(player, 'play');
    });
  };
}

/** A runner's games; `prefix` begins the names of its tables, of which `<prefix>cont` row 16 holds their number. */
export const runs = (prefix: string, options: Omit<GamesOptions, 'limit' | 'most'> & Partial<GamesOptions>): Part =>
  games({ limit: [`${prefix}cont`, 16], most: (server) => mostPoints(server, prefix), ...options });

interface TurnsOptions {
  readonly shot: Command;
  readonly restart: Command;
  /** Setting with the arrows of a turn, and with the restarts of a day. */
  readonly arrows: readonly [table: string, row: number];
  readonly restarts: readonly [table: string, row: number];
}

const BEST_RING = 10;

/** Archery in turns; the best turn of the day brings the rewards. */
export function turns({ shot, restart, arrows, restarts }: TurnsOptions): Part {
  return ({ server, stateOf, eachDay, did }) => {
    eachDay((state) =>
      Object.assign(state, {
        turnShotTimes: 0,
        turnShotScore: 0,
        resetTimes: 0,
        todayHighScore: 0,
        claimedShotIds: [],
      }),
    );
    const most = ([table, row]: readonly [string, number]) => Number(server.row(table, row)?.args);
    server.on(shot, (player, request) => {
      const state = stateOf(player);
      const ring = idIn(request, 'score');
      const isShot =
        Number(state.turnShotTimes) < most(arrows) && Number.isInteger(ring) && ring >= 0 && ring <= BEST_RING;
      if (isShot) {
        state.turnShotTimes = Number(state.turnShotTimes) + 1;
        state.turnShotScore = Number(state.turnShotScore) + ring;
        state.todayHighScore = Math.max(Number(state.todayHighScore), Number(state.turnShotScore));
      }
      const { turnShotTimes, turnShotScore, todayHighScore } = state;
      send(player, shot as Push, { turnShotTimes, turnShotScore, todayHighScore });
      if (isShot && turnShotTimes === most(arrows)) did(player, 'play');
    });
    server.on(restart, (player) => {
      const state = stateOf(player);
      const isOver = Number(state.turnShotTimes) >= most(arrows);
      if (isOver && Number(state.resetTimes) < most(restarts)) {
        Object.assign(state, { resetTimes: Number(state.resetTimes) + 1, turnShotTimes: 0, turnShotScore: 0 });
      }
      const { resetTimes, turnShotTimes, turnShotScore } = state;
      send(player, restart as Push, { resetTimes, turnShotTimes, turnShotScore });
    });
  };
}
