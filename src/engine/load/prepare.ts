import type { Texture } from '../display/pixi';
import { Atlas } from './Atlas';
import { loader } from './loader';

const LEAST_URGENT = 4;
/** None without a screen. */
let upload: ((picture: Texture) => void) | null = null;

export function uploadWith(method: typeof upload): void {
  upload = method;
}

/** Fetches pictures and hands them to the graphics card, so that the frame that first shows them needn't. */
export function preparePictures(paths: Iterable<string>): void {
  for (const path of paths) {
    loader.load(path, (arrived) => arrived && give(loader.get(path) as Texture | Atlas | undefined), LEAST_URGENT);
  }
}

function give(picture: Texture | Atlas | undefined): void {
  if (picture) upload?.(picture instanceof Atlas ? picture.whole : picture);
}
