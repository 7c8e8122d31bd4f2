import { type Chance, chance } from '../../../sample/art/src/canvas';
import { type Act, EVENTS, GOES_ON, idea, LOGS_IN_AGAIN, PLAYS_PAST_MIDNIGHT, restOf, WAITS } from './ideas';
import { ENDLESS, LOCKED, RestlessPlay, SECOND, type Who } from './RestlessPlay';

/** So often a newcomer goes on to find the place of his next act. */
const LONGEST_WAY = 400;
const MINUTE = 60 * SECOND;
/** Somebody who hasn't come to the end of the story by then has nothing that leads on. */
const LONGEST_STORY = 240 * MINUTE;
/** So long he looks around, after the end and on the next day. */
const LOOKS_AROUND = 5 * MINUTE;

export interface Outcome {
  /** Nothing when all went well. */
  readonly fault: string;
  readonly acts: readonly Act[];
  /** Where the play ended. */
  readonly place: string;
  /** Which stage of the story came next at each lost fight. */
  readonly defeats: readonly string[];
  readonly minutes: number;
}

const begin = (who: Who, seed: number) => RestlessPlay.begin(who, seed, who === 'achi' ? EVENTS : []);

const mindOf = (seed: number): Chance => chance(seed * 1009);

/** Does what comes into his mind for so long, up to the first fault. */
async function live(play: RestlessPlay, mind: Chance, time: number, isOver = () => false): Promise<void> {
  for (const end = play.now + time; !play.fault && play.now < end && !isOver(); ) {
    await play.perform({ at: play.place, ...idea(play, mind), rest: restOf(mind) });
  }
}

async function outcomeOf(play: RestlessPlay): Promise<Outcome> {
  const { fault, acts, place, defeats, minutes } = play;
  await play.end();
  return { fault, acts, place, defeats, minutes };
}

/** Plays for so many minutes of the game's time. */
export async function playRestlessly(who: Who, seed: number, minutes: number): Promise<Outcome> {
  const play = await begin(who, seed);
  await live(play, mindOf(seed), minutes * MINUTE);
  return outcomeOf(play);
}

/** A newcomer plays the story to its end, and comes back the next day. */
export async function playStory(seed: number): Promise<Outcome> {
  const play = await begin('neu', seed);
  const mind = mindOf(seed);
  await live(play, mind, LONGEST_STORY, () => play.isStoryOver);
  if (!play.isStoryOver) play.fault ||= 'the story stands still';
  await live(play, mind, LOOKS_AROUND);
  for (const deed of [PLAYS_PAST_MIDNIGHT, LOGS_IN_AGAIN]) {
    if (!play.fault) await play.perform({ at: play.place, ...deed, rest: SECOND });
  }
  await live(play, mind, LOOKS_AROUND);
  return outcomeOf(play);
}

/** Plays these acts only. A newcomer goes on in between until the place of the next one has come. */
async function faultOf(who: Who, seed: number, acts: readonly Act[], patience: number): Promise<string> {
  const play = await begin(who, seed);
  const passes: Act = who === 'neu' ? { at: '', ...GOES_ON, rest: 0 } : { at: '', ...WAITS, rest: SECOND };
  for (const act of acts) {
    const isThere = () => who === 'achi' || play.place === act.at;
    for (let i = 0; i < LONGEST_WAY && !isThere() && !play.fault; i++) await play.perform(passes);
    if (!play.fault) await play.perform(act);
  }
  for (const end = play.now + patience; !play.fault && play.now < end; ) await play.perform(passes);
  await play.end();
  return play.fault;
}

/** The shortest play that shows a fault. The last acts are the likeliest; of these, all that can be left out are. */
export async function shortest(who: Who, seed: number, { acts, fault }: Outcome): Promise<readonly Act[]> {
  const own = acts.filter(({ told }) => told !== GOES_ON.told);
  const patience = fault.startsWith('a fight') ? ENDLESS + LOCKED : 3 * LOCKED;
  const shows = async (some: readonly Act[]) => (await faultOf(who, seed, some, patience)) === fault;
  let count = 1;
  while (count < own.length && !(await shows(own.slice(-count)))) count *= 2;
  let kept = own.slice(-count);
  for (let size = count >> 1; size > 0; size >>= 1) {
    for (let at = 0; at < kept.length; ) {
      const fewer = [...kept.slice(0, at), ...kept.slice(at + size)];
      if (await shows(fewer)) kept = fewer;
      else at += size;
    }
  }
  return kept;
}

export const tell = ({ at, told, rest }: Act): string => `  ${at}: ${told}; ${rest} ms`;
