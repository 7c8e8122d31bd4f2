/*
 * Checks which sounds a player gets, when they start and where music picks up. Before each test a
 * listener is attached to a fresh player; the tests then log in as somebody else and judge the
 * collected records.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Heard, Listener } from './Listener';
import { Player } from './Player';

let player: Player;
let heard: Heard[];

beforeEach(async () => {
  player = await Player.enter('somebody');
  // Taken once, so later sounds show up only if the listener keeps adding to this same array.
  ({ heard } = new Listener(player));
});

afterEach(() => player.close());

const music = () => heard.filter(({ isMusic }) => isMusic);

it('a newcomer hears his chapter, each kind of blow and each sign by itself', async () => {
  await player.loginAgain('neu');
  await player.play({ until: () => player.role?.level === 7 });
  const names = new Set(heard.map(({ name }) => name));
  expect(music()[0]?.name).toBe('暗流');
  expect([...names]).toEqual(
    expect.arrayContaining(['刀光', '入城', 'swordCut', 'palmWave', 'struckBody', 'struckArmour', 'reward', 'levelUp']),
  );
  // A skill's second hit may fall into the sound of its first.
  const crowded = heard.filter(({ name, at }) => {
    // A sound counts itself, so two at once pass and a third fails.
    return heard.filter((other) => other.name === name && other.at <= at && other.until > at).length > 2;
  });
  expect(crowded).toEqual([]);
  for (const name of ['暗流', '刀光']) {
    const [first, second] = music().filter((piece) => piece.name === name);
    // Music resumes where it broke off: after 12000 ms the second piece starts from 12, within
    // half a second.
    expect(second!.from, name).toBeCloseTo((first!.until - first!.at) / 1000, 0);
  }
  expect(player.errors).toEqual([]);
});

it('the city is entered once, and has its own music from then on', async () => {
  await player.loginAgain('achi');
  await player.run(70_000);
  expect(music().map(({ name }) => name)).toEqual(['入城', '烟雨长街']);
  const [arrival, street] = music();
  expect(street!.at - arrival!.until).toBeLessThan(300);
});
