/*
 * Holds the deeds of a simulated player and picks one of them by chance. `idea` draws from the
 * random source it is given and returns a `Deed`, which does nothing until its `does` is called
 * with a play; `restOf` draws the pause that follows. The same numbers and the same targets
 * therefore give the same deeds, which lets a seed be played again. The tables are read once, when
 * the module loads, by paths relative to the working directory.
 */
import { readFileSync } from 'node:fs';
import type { Chance } from '../../../sample/art/src/canvas';
import { runCommand } from '../../../sample/server/core/developer';
import type { RestlessPlay } from './RestlessPlay';
import type { Target } from './targets';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** The server's days begin at midnight there. */
const ZONE = 8 * HOUR;
const DOUBLE_TOUCH = 350;

/** Something that a player does. */
export interface Deed {
  readonly told: string;
  readonly does: (play: RestlessPlay) => unknown;
}

export interface Act extends Deed {
  /** The player's level and the view in front. */
  readonly at: string;
  /** Milliseconds until he does something else. */
  readonly rest: number;
}

const tableOf = (name: string): string => readFileSync(`sample/tables/${name}.tsv`, 'utf8');
/** All dated events run. */
export const EVENTS = (tableOf('gmcmd').match(/event \w+/g) ?? []).map((event) => `${event} day 1`);
const OPENER = 2;
/**
 * The heading row is dropped, then each row whose third column is empty. What stays are arrays of
 * cells, with the system's id in the first one.
 */
const SYSTEMS = tableOf('open')
  .split('\n')
  .slice(1)
  .map((row) => row.split('\t'))
  .filter((row) => row[OPENER]);
/** What the testers' console can set off: hours, seasons, wars, contests and games. */
const NEWS = [
  ...['season 0', 'season 1 day 7', 'season 2 day 30', 'hour 9', 'hour 20', 'war city', 'war wulin', 'war big'],
  ...['war guild', 'raid', 'troubles', 'tournament 14', 'duel 3 1', 'master 60 now', 'cart home', 'exam', 'race 37'],
  ...['game camp 25', 'tomb 14', 'invite 1', 'journey 4'],
];

export const GOES_ON: Deed = { told: 'goes on', does: (play) => play.goOn() };
export const WAITS: Deed = { told: 'waits', does: () => {} };

const touches = (wanted: Target): Deed => ({
  told: `touches ${wanted.what} ${wanted.x} ${wanted.y}`,
  // Only the kind and the place are kept; the target itself is looked up when the deed is done.
  does: async (play) => play.touch(await play.find(wanted)),
});

const touchesTwice = (wanted: Target): Deed => ({
  told: `touches twice ${wanted.what} ${wanted.x} ${wanted.y}`,
  // The target is looked up once, so the second touch goes to the same one even if the first has
  // changed the window.
  does: async (play) => {
    const target = await play.find(wanted);
    play.touch(target);
    await play.player.run(DOUBLE_TOUCH);
    play.touch(target);
  },
});

const getsAnswersLate = (ms: number): Deed => ({
  told: `gets answers ${ms} ms late`,
  // The delay stays until another deed of this kind sets it anew; 0 ends it.
  does: (play) => {
    play.delay = ms;
  },
});

export const LOGS_IN_AGAIN: Deed = { told: 'logs in again', does: ({ player }) => player.loginAgain() };
export const PLAYS_PAST_MIDNIGHT: Deed = {
  told: 'plays past midnight',
  // Stops one second short of midnight, so the day ends while the play goes on. At 10:00 in the
  // zone the clock moves by 24 h - 10 h - 1 s, to 23:59:59.
  does: ({ player: { server } }) => server.turnClock(DAY - ((server.now() + ZONE) % DAY) - 1000),
};
const RARE: readonly Deed[] = [
  { told: 'loses the line', does: ({ player }) => player.line.cut() },
  LOGS_IN_AGAIN,
  PLAYS_PAST_MIDNIGHT,
];

const GOES_HOME: Deed = { told: 'goes home', does: (play) => play.goHome() };
const opensSystem = (id: number): Deed => ({
  told: `opens system ${id}`,
  does: ({ player }) => player.use('SysOpenMng')!.gInst().OpenSys(id),
});
const tellsServer = (line: string): Deed => ({
  told: `tells the server "${line}"`,
  does: ({ player }) => runCommand(player.server, player.role!, line),
});

const oneOf = <T>(random: Chance, of: readonly T[]): T => of[Math.floor(random() * of.length)]!;

/** What comes into the player's mind. Who is new mostly does what the game says. */
export function idea(play: RestlessPlay, random: Chance): Deed {
  const { who } = play;
  // One draw is held against rising limits, so a share is the gap between two of them: 2 % late
  // answers, 0.3 % rare deeds, then 67.7 % going on for 'neu', or 2.7 %, 3 % and 2 % for the three
  // deeds of 'achi'.
  const mood = random();
  if (mood < 0.02) return getsAnswersLate(oneOf(random, [0, 0, 300, 1500, 3000]));
  if (mood < 0.023) return oneOf(random, RARE);
  if (who === 'neu' && mood < 0.7) return GOES_ON;
  if (who === 'achi' && mood < 0.05) return GOES_HOME;
  if (who === 'achi' && mood < 0.08) return opensSystem(Number(oneOf(random, SYSTEMS)[0]));
  if (who === 'achi' && mood < 0.1) return tellsServer(oneOf(random, NEWS));
  const anywhere = { what: 'anywhere', x: Math.floor(random() * 900), y: Math.floor(random() * 1600) };
  // The point anywhere keeps the list from being empty, so the draws below find something.
  const targets = [...play.targets(), anywhere];
  // A list of thirty rows is no more tempting than one button.
  const kind = oneOf(random, [...new Set(targets.map(({ what }) => what))]);
  const target = oneOf(
    random,
    targets.filter(({ what }) => what === kind),
  );
  return random() < 0.75 ? touches(target) : touchesTwice(target);
}

export const restOf = (random: Chance): number => oneOf(random, [16, 100, 400, 400, 1000, 2500]);
