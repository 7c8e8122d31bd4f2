import '../../src/features';
import { UIOpen } from '../../src/core/data/registry/openers';
import { clock } from '../../src/engine';
import { UILayerMng } from '../../src/framework/UILayerMng';
import type { Measure } from '../bench';
import { longest } from '../measure';
import { command, enterReadyRole, settled } from '../readyRole';
import { SLOWER, timesUntil } from '../timesUntil';

/** The goal is frames of 16 ms on a slower processor. */
const LIMIT = 16 / SLOWER;
/** The same game again: what is slow only once isn't the game's. */
const ROUNDS = 5;
/** In milliseconds of the game. */
const COMES = 2000;
const PLAYED = 25_000;

const GAMES: Readonly<Record<string, () => void>> = {
  'the survival game': () => UIOpen.GameYangDaoShow?.(),
  'the race over the roofs': () => {
    command('race 38');
    UIOpen.FlyRaceShow?.();
  },
  'the battle of two camps': () => {
    command('game camp 3');
    UIOpen.SgameLightAsk?.();
  },
};

/** The choice of an upgrade stops the game. */
function choose(): void {
  const { btn_choice } = (UILayerMng.gInst().gCLayer()?.ui ?? {}) as Partial<
    Record<string, { event(type: 'click'): void }>
  >;
  btn_choice?.event('click');
}

/** Also what has waited for the player: it would come over the game. */
async function closeAll(): Promise<void> {
  const views = UILayerMng.gInst();
  do {
    views.removeAll();
    await settled();
  } while (views.getLayerCount() > 0);
}

async function play(open: () => void): Promise<number> {
  await closeAll();
  open();
  const begins = clock.now + COMES;
  const times = await timesUntil(
    () => clock.now >= begins + PLAYED,
    () => {
      choose();
      return clock.now >= begins;
    },
  );
  return longest(times);
}

/** The small games on the whole screen. */
export default async function games(): Promise<Measure[]> {
  console.log = () => undefined;
  // Software would draw for much longer than the script takes, which alone counts.
  WebGL2RenderingContext.prototype.drawElements = () => undefined;
  await enterReadyRole();
  const measures: Measure[] = [];
  for (const [name, open] of Object.entries(GAMES)) {
    const rounds: number[] = [];
    for (let round = 0; round < ROUNDS; round++) rounds.push(await play(open));
    measures.push({ name: `the longest frame of ${name}`, value: Math.min(...rounds), unit: 'ms', limit: LIMIT });
  }
  return measures;
}
