import { loader } from './loader';

const LEAST_URGENT = 4;

/** Fetches pictures before somebody shows them. */
export function preparePictures(paths: Iterable<string>): void {
  for (const path of paths) loader.load(path, null, LEAST_URGENT);
}
