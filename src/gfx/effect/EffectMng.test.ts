/*
 * Plays effects against files held in memory and a clock that is stepped by hand, then checks
 * which frame is seen and when the callback runs. `settle` lets pending files arrive before frames
 * are looked at. Resources stay in the static map of EffectResMng from test to test, so fresh
 * numbers keep one test from finding the files of another. A seen frame of -1 means no picture.
 */
import { describe, expect, it, vi } from 'vitest';
import { clock, loader, Sprite, usePlatform } from '../../engine';
import { addFrames, seenFrame, serveFiles, settle } from '../testing';
import { EffectMng, type EffectOptions } from './EffectMng';
import { EffectResMng } from './EffectResMng';
import { EffectSprite } from './EffectSprite';

const files = serveFiles();
/** Each test has effects of its own, since their files are kept. */
let id = 100;

/**
 * Four frames last 400 ms in these files, so at the usual count each stands for 100 ms. `id` keeps
 * the number given out last.
 */
function newEffect(frameCount = 4): number {
  id++;
  addFrames(files, `resself/model/magic/atlas/${id}`, frameCount);
  return id;
}

function play(effect: number, options: EffectOptions = {}, parent = new Sprite()) {
  const complete = vi.fn();
  const sprite = EffectMng.addEffect(effect, parent, { ...options, complete });
  return { sprite, complete, parent };
}

describe('the end of a run', () => {
  it.each([
    { loop: false, stopOnLast: false, completesAt: 400, stays: false, later: -1 },
    { loop: false, stopOnLast: true, completesAt: 400, stays: true, later: 3 },
    { loop: true, stopOnLast: false, completesAt: 0, stays: true, later: 2 },
    { loop: true, stopOnLast: true, completesAt: 0, stays: true, later: 3 },
  ])('loop $loop, stop on last $stopOnLast', ({ loop, stopOnLast, completesAt, stays, later }) => {
    // One effect with files, one without, and 0, for which nothing is requested: the end must come
    // at the same time for all three.
    for (const effect of [newEffect(), ++id, 0]) {
      const { sprite, complete } = play(effect, { time: 400, loop, stopOnLast });
      expect(complete).not.toHaveBeenCalled();
      settle();
      // A loop has no end to wait for, so its callback runs in a move as soon as its files are
      // settled.
      expect(complete).toHaveBeenCalledTimes(completesAt === 0 ? 1 : 0);
      clock.step(399);
      expect(complete).toHaveBeenCalledTimes(completesAt === 0 ? 1 : 0);
      clock.step(1);
      // This makes 1000 ms since the start, or 10 steps of 100 ms. A repeating run shows 10 % 4 =
      // 2, while one that stops stays on frame 3.
      clock.step(600);
      expect(complete).toHaveBeenCalledTimes(1);
      expect(sprite.destroyed).toBe(!stays);
      const isThere = `resself/model/magic/atlas/${effect}.cfg` in files;
      expect(seenFrame(sprite)).toBe(isThere ? later : -1);
      sprite.dispose();
    }
  });

  // None of these counts as a time of its own: four frames then take 400 ms, and a missing file
  // leaves 6000, which is 399 + 1 + 5599 + 1.
  it.each([0, -5, 6000])('a time of %i is the length of the file, or 6000 without one', (time) => {
    const there = play(newEffect(), { time });
    const missing = play(++id, { time });
    settle();
    clock.step(399);
    expect(there.complete).not.toHaveBeenCalled();
    clock.step(1);
    expect(there.complete).toHaveBeenCalled();
    clock.step(5599);
    expect(missing.complete).not.toHaveBeenCalled();
    clock.step(1);
    expect(missing.complete).toHaveBeenCalled();
  });

  it('counts the time in which the files load', () => {
    const answers: (() => void)[] = [];
    usePlatform({ http: ({ url }, answer) => void answers.push(() => answer(true, files[url])) });
    const { sprite, complete } = play(newEffect(), { time: 400, stopOnLast: true });
    clock.step(250);
    for (const answer of answers) answer();
    settle();
    // 250 of 400 ms over four frames is 2.5, so the player joins at frame 2 instead of beginning
    // at 0.
    expect(seenFrame(sprite)).toBe(2);
    clock.step(150);
    expect(complete).toHaveBeenCalledTimes(1);
  });
});

it('what somebody waits for now comes before what was only shown earlier', () => {
  const asked: string[] = [];
  const answers: (() => void)[] = [];
  usePlatform({
    http: ({ url }, answer) => {
      asked.push(url);
      answers.push(() => answer(true, files[url]));
    },
  });
  const paths = Array.from({ length: 9 }, () => `resself/model/magic/atlas/${newEffect()}`);
  for (const path of paths) EffectResMng.request(path);
  // The file is already wanted at priority 2; asking again with a lower number has to move it
  // forward.
  EffectResMng.load(paths.at(-1)!, null, 1);
  answers.shift()?.();
  expect(asked.at(-1)).toBe(`${paths.at(-1)}.cfg`);
  // Answers can bring further requests, so this runs until none is left over for the next test.
  while (answers.length > 0) answers.shift()?.();
});

describe('broken files', () => {
  it.each([
    [
      'a description that cannot be read',
      (url: string) => Object.assign(files, { [`${url}.cfg`]: new ArrayBuffer(3) }),
    ],
    ['frames outside of the picture', (url: string) => addFrames(files, url, 11)],
    ['no picture', (url: string) => void delete files[`${url}.png`]],
  ])('%s: nothing is seen and the run ends', (_, spoil) => {
    const effect = newEffect();
    spoil(`resself/model/magic/atlas/${effect}`);
    const { sprite, complete } = play(effect, { time: 100, stopOnLast: true });
    settle();
    expect(seenFrame(sprite)).toBe(-1);
    clock.step(100);
    expect(complete).toHaveBeenCalledTimes(1);
    // The next play asks again.
    addFrames(files, `resself/model/magic/atlas/${effect}`, 4);
    // The number is the same, so this works only if the shared resource has not kept the broken
    // file.
    const second = play(effect).sprite;
    settle();
    expect(seenFrame(second)).toBe(0);
  });
});

it.each(['.cfg', '.png'])(
  'what shows an effect whose %s was lost on a bad line sees it when the line is back',
  (kind) => {
    const path = `resself/model/magic/atlas/${newEffect()}${kind}`;
    const { [path]: file } = files;
    delete files[path];
    const { sprite } = play(id, { time: 400, stopOnLast: true });
    settle();
    clock.step(1000);
    expect(seenFrame(sprite)).toBe(-1);
    files[path] = file!;
    // The run was over at 400 ms, but a player without its picture goes on drawing, so the last
    // frame shows up once a retry succeeds.
    clock.step(3000);
    settle();
    expect(seenFrame(sprite)).toBe(3);
  },
);

describe('disposing', () => {
  it('drops the callback, also when the parent is destroyed, and may come twice', () => {
    const own = play(newEffect(), { time: 100 });
    const byParent = play(newEffect(), { time: 100 });
    own.sprite.dispose();
    // The first call has cleared the player's resource, so the second does not count its users
    // down again.
    own.sprite.dispose();
    byParent.parent.destroy();
    expect(byParent.sprite.destroyed).toBe(true);
    own.sprite.startTimer();
    own.sprite.resumeTimer();
    clock.step(200);
    expect(own.complete).not.toHaveBeenCalled();
    expect(byParent.complete).not.toHaveBeenCalled();
  });

  it('a parent that is gone gives a disposed effect', () => {
    const gone = new Sprite();
    gone.destroy();
    expect(play(newEffect(), {}, gone).sprite.destroyed).toBe(true);
    expect(EffectMng.addEffect(1, null).destroyed).toBe(true);
  });

  it('a callback may dispose its effect or its parent, start a new one, or fail', () => {
    const onError = vi.spyOn(clock, 'onError').mockImplementation(() => {});
    const parent = new Sprite();
    const after = vi.fn();
    const add = (complete: () => void) => EffectMng.addEffect(newEffect(), parent, { time: 100, complete });
    const failing = add(() => {
      throw new Error('in a view');
    });
    const first = add(() => {
      first.dispose();
      add(after);
    });
    // `first` has just added an effect to the same parent; destroying the parent here takes that
    // one along before its 100 ms are over, so `after` stays uncalled.
    const second = add(() => second.parent?.destroy());
    clock.step(100);
    // The error reaches the clock's handler, and the failing effect is still disposed because
    // runEnded does that in a finally block.
    expect(onError).toHaveBeenCalledTimes(1);
    expect([failing, first, second].map(({ destroyed }) => destroyed)).toEqual([true, true, true]);
    clock.step(100);
    expect(after).not.toHaveBeenCalled();
    onError.mockRestore();
  });
});

describe('the frames', () => {
  it('are spread evenly, also over a list with blank ones and numbers past the end', () => {
    // Four entries get 100 ms each: 9 is cut to the last frame, 3, and at 400 ms the list begins
    // again with 2.
    const { sprite } = play(newEffect(), { time: 400, loop: true, frames: [2, -1, 0, 9] });
    settle();
    const seen = [0, 100, 100, 100, 100].map((ms) => {
      clock.step(ms);
      return seenFrame(sprite);
    });
    expect(seen).toEqual([2, -1, 0, 3, 2]);
  });

  it('run backwards, are held, and start from any', () => {
    const { sprite } = play(newEffect(), { time: 400, stopOnLast: true });
    settle();
    clock.step(100);
    // At 100 ms the step is 1, which backwards is 4 - 1 - 1 = 2; the setter redraws without
    // waiting for the clock.
    sprite.reverse = true;
    expect(seenFrame(sprite)).toBe(2);
    sprite.reverse = false;
    sprite.stopIndex = 3;
    clock.step(50);
    expect(seenFrame(sprite)).toBe(3);
    sprite.stopIndex = -1;
    sprite.startTimer(2);
    expect(seenFrame(sprite)).toBe(2);
    clock.step(100);
    expect(seenFrame(sprite)).toBe(3);
  });

  it('a stopped effect keeps its time and does not complete', () => {
    const { sprite, complete } = play(newEffect(), { time: 400 });
    settle();
    clock.step(250);
    sprite.stopTimer();
    clock.step(1000);
    expect(seenFrame(sprite)).toBe(2);
    // Resuming moves the start by the 1000 ms of standing still, so 250 ms have passed and 150 are
    // left.
    sprite.resumeTimer();
    clock.step(149);
    expect(complete).not.toHaveBeenCalled();
    clock.step(1);
    expect(complete).toHaveBeenCalledTimes(1);
  });

  it('nothing is written while the picture stays the same', () => {
    const { sprite } = play(newEffect(), { time: 4000, loop: true });
    settle();
    const write = vi.spyOn(sprite, 'frame', 'set');
    // Each frame lasts 1000 ms: 900 ms stay within the first, and the next 200 cross one border.
    for (let i = 0; i < 90; i++) clock.step(10);
    expect(write).not.toHaveBeenCalled();
    for (let i = 0; i < 20; i++) clock.step(10);
    expect(write).toHaveBeenCalledTimes(1);
  });
});

describe('the pictures', () => {
  // State 4 means that the picture is there, 2 that only the description is.
  const stateOf = (effect: number) => EffectResMng.map.get(`resself/model/magic/atlas/${effect}`)!.state;

  it('are freed a while after their last showing, unless a fight needs them', () => {
    const shown = newEffect();
    const old = newEffect();
    const { sprite } = play(shown, { loop: true });
    EffectSprite.preloadRes(old);
    settle();
    expect([stateOf(shown), stateOf(old)]).toEqual([4, 4]);
    clock.step(120_001);
    EffectResMng.notCheckRes = true;
    EffectResMng.checkRes();
    expect(stateOf(old)).toBe(4);
    EffectResMng.notCheckRes = false;
    EffectResMng.checkRes();
    expect([stateOf(shown), stateOf(old)]).toEqual([4, 2]);
    sprite.dispose();
    // Disposing has just set the last showing to now, so the picture is too young even for a
    // forced check.
    EffectResMng.forceCheckRes();
    expect(stateOf(shown)).toBe(4);
    play(old, { loop: true });
    settle();
    expect(stateOf(old)).toBe(4);
  });

  it('come back when the cache has let them go during a play', () => {
    const effect = newEffect();
    const { sprite } = play(effect, { time: 400, loop: true });
    settle();
    loader.release(`resself/model/magic/atlas/${effect}.png`);
    clock.step(100);
    // The frame due at 100 ms has lost its texture, so frame 0 stays and the picture is requested
    // again; the next change, at 200 ms, shows frame 2.
    expect(seenFrame(sprite)).toBe(0);
    settle();
    clock.step(100);
    expect(seenFrame(sprite)).toBe(2);
  });
});
