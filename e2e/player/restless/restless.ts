import { chance } from '../../../sample/art/src/canvas';
import { type Act, EVENTS, GOES_ON, idea, restOf, WAITS } from './ideas';
import { ENDLESS, LOCKED, RestlessPlay, SECOND, type Who } from './RestlessPlay';

/** So often a newcomer goes on to find the place of his next act. */
const LONGEST_WAY = 400;

export interface Outcome {
  /** Nothing when all went well. */
  readonly fault: string;
  readonly acts: readonly Act[];
  /** Where the play ended. */
  readonly place: string;
  readonly defeats: number;
}

const begin = (who: Who, seed: number) => RestlessPlay.begin(who, seed, who === 'achi' ? EVENTS : []);

/** Plays for so many minutes of the game's time, or up to the first fault. */
export async function playRestlessly(who: Who, seed: number, minutes: number): Promise<Outcome> {
  const random = chance(seed * 1009);
  const play = await begin(who, seed);
  for (const end = play.now + minutes * 60 * SECOND; !play.fault && play.now < end; ) {
    await play.perform({ at: play.place, ...idea(play, who, random), rest: restOf(random) });
  }
  const { fault, acts, place, defeats } = play;
  await play.end();
  return { fault, acts, place, defeats };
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
