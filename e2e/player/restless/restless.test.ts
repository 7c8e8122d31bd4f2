/**
 * A player who touches before he reads: he follows the game and touches at random in between, answers come late, the line
 * breaks, days end. More of it by hand, which also looks for the shortest play that shows a fault:
 *
 *     SEEDS=20-60 MINUTES=45 WHO=achi npx vitest run --project=player e2e/player/restless
 *
 * `npm run story` plays a newcomer to the end of the story, which takes one or two minutes for each seed.
 */
import { expect, test } from 'vitest';
import type { Who } from './RestlessPlay';
import { playRestlessly, playStory, shortest, tell } from './restless';

const { SEEDS = '', MINUTES, WHO = 'neu', STORY } = process.env;
const isByHand = SEEDS !== '';
const plays = (who: Who, from: number, to = from): [Who, number][] =>
  Array.from({ length: to - from + 1 }, (_, index) => [who, from + index]);
const [first = 1, last] = SEEDS.split('-').map(Number);
const USUAL_MINUTES = 8;
const LAST_ACTS = 20;

test.each(isByHand ? plays(WHO as Who, first, last) : [...plays('neu', 1, 7), ...plays('achi', 1, 3)])(
  'nothing that "%s" touches locks the game or costs twice: seed %i',
  async (who, seed) => {
    const outcome = await (STORY ? playStory(seed) : playRestlessly(who, seed, Number(MINUTES ?? USUAL_MINUTES)));
    const { acts, fault, place, defeats, minutes } = outcome;
    if (isByHand) {
      const lost = defeats.length > 0 ? `lost ${defeats.length} fights, at ${defeats.join(', ')}` : 'lost no fight';
      console.log(`seed ${seed}: ${acts.length} acts in ${minutes} minutes to ${place}, ${lost}. ${fault}`);
    }
    if (!fault) return;
    const play = isByHand && !STORY ? await shortest(who, seed, outcome) : acts.slice(-LAST_ACTS);
    expect.fail([fault, ...play.map(tell)].join('\n'));
  },
  isByHand ? 3_600_000 : undefined,
);
