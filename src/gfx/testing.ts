import { afterEach, beforeEach, vi } from 'vitest';
import { clock, type FrameImage, loader, usePlatform } from '../engine';
import type { EffectFile } from './effect/EffectFile';
import { writeEffectFile } from './effect/writeEffectFile';

const SIZE = 10;

/** Files by their paths; a picture is one as soon as it is named. */
export type Files = Record<string, ArrayBuffer>;

/** For tests: the files that the loader finds. Pictures are 100 points wide and high. */
export function serveFiles(): Files {
  const files: Files = {};
  beforeEach(() => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    usePlatform({
      http: ({ url }, answer) => answer(url in files, files[url]),
      decodePicture: (_, done) => done({ width: 100, height: 100, source: null, close() {} }),
    });
  });
  afterEach(() => {
    for (const path of loader.loadedFiles()) loader.release(path);
    for (const path of Object.keys(files)) delete files[path];
  });
  return files;
}

/** An effect or an action of ten frames in a second. */
export function addFrames(files: Files, url: string, count: number, more: Partial<EffectFile> = {}): void {
  const images = Array.from({ length: count }, (_, i) => ({
    x: i * SIZE,
    y: 0,
    width: SIZE,
    height: SIZE,
    offX: -5,
    offY: -10,
  }));
  const actions = [{ way: 0, front: 0, images: images.map((_, i) => i) }];
  files[`${url}.cfg`] = writeEffectFile({ framesPerSecond: 10, images, actions, ...more }).buffer;
  files[`${url}.png`] = new ArrayBuffer(1);
}

/** The number of the frame that is seen; -1 for none. */
export function seenFrame(image: FrameImage): number {
  return image.frame?.texture ? (image.frame.rect?.x ?? 0) / SIZE : -1;
}

/** Lets files arrive that were asked for. */
export function settle(): void {
  for (let i = 0; i < 5; i++) clock.step(0);
}
