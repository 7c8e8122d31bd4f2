/*
 * Checks how picture nodes follow the loader: when they take their size, when they ask again, and
 * when a texture is freed. A fake platform holds back every request until a test answers it
 * through arrive, which also steps the clock, so the order of arrivals is in the test's hand.
 * Stage, loader and clock are shared by the tests, so each one has to leave them empty.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { loader } from '../load/loader';
import { textureCount } from '../load/textures';
import { usePlatform } from '../platform/current';
import type { HttpRequest } from '../platform/Platform';
import { clock } from '../time/Clock';
import { Frame } from './Frame';
import { FrameImage } from './FrameImage';
import { Image } from './Image';
import type { Texture } from './pixi';
import { stage } from './Stage';

/**
 * Answers by url. An entry stays after it was used, so has() tells whether a url was ever asked
 * for in this test.
 */
let waiting: Map<string, () => void>;

/** Lets a file arrive; its handlers run at the end of the frame. */
function arrive(path: string): void {
  waiting.get(path)!();
  clock.step(16);
}

beforeEach(() => {
  waiting = new Map();
  usePlatform({
    http: ({ url }: HttpRequest, done) => void waiting.set(url, () => done(true, new ArrayBuffer(1))),
    // Each picture decodes to 40 by 20, the size that the tests expect; no pixels are needed.
    decodePicture: (_bytes, done) => done({ width: 40, height: 20, source: null, close: () => undefined }),
  });
});

// Nodes go first because they hold textures too. Once the loader has let go as well, a count above
// 0 means that somebody kept a texture.
afterEach(() => {
  stage.destroyChildren();
  for (const path of loader.loadedFiles()) loader.release(path);
  expect(textureCount()).toBe(0);
});

describe('Image', () => {
  it('has the size of its picture until a side is set, and stretches that side alone', () => {
    const image = stage.addChild(new Image('a.png'));
    image.anchorX = 1;
    let loaded = 0;
    image.on('loaded', image, () => loaded++);
    expect([image.width, image.height, image.skin]).toEqual([0, 0, 'a.png']);
    arrive('a.png');
    expect([image.width, image.height, image.ownWidth, loaded]).toEqual([40, 20, undefined, 1]);
    // Only the width is set, so the height stays measured at 20. With anchorX 1 the pivot moves to
    // 100, which puts the left edge at -100.
    image.width = 100;
    expect([image.width, image.height, image.localToGlobal({ x: 0, y: 0 }).x]).toEqual([100, 20, -100]);
  });

  it('tells that a cached picture is there after the setter has returned', () => {
    // The picture is in the cache before the image is made. The constructor therefore has it at
    // once, before a listener can be added, and the event has to wait for the end of the frame.
    loader.load('a.png');
    arrive('a.png');
    const image = stage.addChild(new Image('a.png'));
    let loaded = 0;
    image.on('loaded', image, () => loaded++);
    expect([image.width, loaded]).toEqual([40, 0]);
    clock.step(16);
    expect(loaded).toBe(1);
  });

  it('asks again for a picture that the line has lost, however long it is down, while it is wanted', () => {
    let isDown = true;
    const asked: string[] = [];
    usePlatform({
      http({ url }, done) {
        asked.push(url);
        done(!isDown, new ArrayBuffer(1));
      },
    });
    const [image, gone] = [stage.addChild(new Image('a.png')), stage.addChild(new Image('b.png'))];
    clock.step(16);
    // Its first request has failed by now; a destroyed image must not ask a second time.
    gone.destroy();
    const passMinute = () => {
      for (let second = 0; second < 60; second++) clock.step(1000);
    };
    for (let minute = 0; minute < 10; minute++) passMinute();
    // In ten minutes a.png may be asked for at most 28 times, so the retries have to be spaced
    // out.
    expect([asked.filter((url) => url === 'b.png').length, asked.length < 30]).toEqual([1, true]);
    isDown = false;
    passMinute();
    expect(image.width).toBe(40);
  });

  it('asks once for a picture that the server lacks, and again when it is wanted anew', () => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const asked = vi.fn();
    usePlatform({
      http(_request, done) {
        asked();
        // A status in place of bytes: the server did answer, so waiting does not lead to another
        // request.
        done(false, 404);
      },
    });
    const image = stage.addChild(new Image('a.png'));
    for (let second = 0; second < 120; second++) clock.step(1000);
    expect(asked).toHaveBeenCalledTimes(1);
    // Emptying the skin in between makes the same path a new wish.
    image.skin = '';
    image.skin = 'a.png';
    expect(asked).toHaveBeenCalledTimes(2);
  });

  it('never shows a late picture in place of a newer one', () => {
    const image = stage.addChild(new Image('a.png'));
    image.skin = 'b.png';
    arrive('a.png');
    expect(image.width).toBe(0);
    arrive('b.png');
    // This one is cached by now, yet the empty skin set right after it has to win.
    image.skin = 'a.png';
    image.skin = '';
    expect([image.width, image.skin]).toEqual([0, '']);
  });

  it('keeps its picture when the cache lets go, and lets go when destroyed', () => {
    const image = stage.addChild(new Image('a.png'));
    arrive('a.png');
    // Fetched before the release, to watch the texture source afterwards.
    const { source } = loader.get('a.png') as Texture;
    loader.release('a.png');
    clock.step(16);
    expect([image.width, source.destroyed]).toEqual([40, false]);
    image.destroy();
    expect(source.destroyed).toBe(true);
    // Setters on a destroyed image must not start a request.
    image.skin = 'b.png';
    image.sliceGrid = '1,1,1,1';
    expect([image.width, waiting.has('b.png')]).toEqual([0, false]);
  });

  it('takes the new picture after a reload', () => {
    const image = stage.addChild(new Image('a.png'));
    arrive('a.png');
    const { source } = loader.get('a.png') as Texture;
    loader.release('a.png');
    loader.load('a.png');
    arrive('a.png');
    stage.reloadSkins(new Set(['a.png']));
    // Both pictures are 40 wide, so only the destroyed old source proves that the image has
    // changed over.
    expect([image.width, source.destroyed]).toEqual([40, true]);
  });
});

describe('FrameImage', () => {
  it('shows parts of a picture once it is loaded', () => {
    const frame = new Frame('a.png', { x: 10, y: 0, width: 5, height: 6 });
    const image = stage.addChild(new FrameImage());
    image.frame = frame;
    expect(image.width).toBe(0);
    loader.load('a.png');
    arrive('a.png');
    // The same frame again: the setter goes on only because it holds no texture yet.
    image.frame = frame;
    expect([image.width, image.height, frame.texture?.frame.x]).toEqual([5, 6, 10]);
    const { source } = frame.texture!;
    loader.release('a.png');
    // The loader has dropped the picture, so this frame finds none and the width falls to 0. The
    // image gives up the last hold on the old source, and the first frame, asked again, finds
    // nothing to cut from.
    image.frame = new Frame('a.png');
    expect([image.width, source.destroyed, frame.texture]).toEqual([0, true, null]);
  });
});
