import { type Chance, chance } from '../../../../art/src/canvas';

/** So many run in one race. */
const LANES = 4;
/** What a bet pays back on the long run. */
const PAYS = 0.9;
/** How good the four are at that hour, in no order. */
const FORMS = [4, 3, 2, 1.3];
/** Seconds until the first arrives, and until each next one. */
const FIRST_ARRIVES = 24;
const NEXT_ARRIVES = 1.2;
const MOST_DELAY = 0.1;
/** How far somebody may be ahead of an even pace, or behind it. */
const MOODS = { least: 0.01, more: 0.04 };

export interface RaceRunner {
  readonly id: number;
  /** What one bet on him pays when he wins. */
  readonly rate: number;
  readonly rank: number;
  /** Seconds from start to end. */
  readonly time: number;
}

export interface Race {
  /** By lane. */
  readonly runners: readonly RaceRunner[];
  /** The state of each second: "lane_way_speed_state" of all lanes, seconds joined by ";". */
  readonly course: string;
}

const shuffled = <T>(list: readonly T[], next: Chance): T[] =>
  list
    .map((one) => [next(), one] as const)
    .sort(([a], [b]) => a - b)
    .map(([, one]) => one);

/** A whole race, the same for the same number. Who is twice as good wins twice as often. */
export function drawRace(number: number, ids: readonly number[], way: number, seconds: number): Race {
  const next = chance(number * 7919 + 17);
  const starters = shuffled(ids, next).slice(0, LANES);
  const forms = shuffled(FORMS, next).map((form) => form * (0.8 + next() * 0.4));
  const sum = forms.reduce((all, form) => all + form, 0);
  const luck = forms.map((form) => -Math.log(1 - next()) / form);
  const runners = starters.map((id, lane): RaceRunner => {
    const place = luck.filter((other) => other < luck[lane]!).length;
    const time = FIRST_ARRIVES + place * NEXT_ARRIVES + next() * MOST_DELAY;
    return { id, rank: place + 1, time, rate: Math.floor((100 * PAYS * sum) / forms[lane]!) / 100 };
  });
  const paces = runners.map(({ time }) => paceOf(time, next));
  const stateAt = (second: number) =>
    paces.map((pace, lane) => {
      const [before, now] = [second - 1, second].map((time) => Math.round(way * pace(Math.max(0, time))));
      return [lane + 1, now, now! - before!, 0].join('_');
    });
  const course = Array.from({ length: seconds }, (_, second) => stateAt(second).join(',')).join(';');
  return { runners, course };
}

/** Which part of the way lies behind him after so many seconds: now he hurries, now he looks at the view. */
function paceOf(time: number, next: Chance): (second: number) => number {
  const mood = MOODS.least + next() * MOODS.more;
  const turn = next() * Math.PI * 2;
  const turns = next() < 0.5 ? 1 : 2;
  return (second) => {
    const part = Math.min(1, second / time);
    return part + mood * Math.sin(part * Math.PI) * Math.sin(part * Math.PI * 2 * turns + turn);
  };
}
