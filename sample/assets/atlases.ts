import { drawPicture, naturalSize, stateCount } from '../art/src';
import { type Picture, paint } from '../art/src/canvas';
import type { Table } from './tables';

/** Pictures of these folders come in one file each: nearly every screen shows them. */
const FOLDERS: Readonly<Record<string, string>> = {
  'res/atlas/res/common/button.atlas': 'res/common/button/',
  'res/atlas/res/common/element.atlas': 'res/common/element/',
  'res/atlas/res/tips.atlas': 'res/tips/',
  'res/atlas/res/main.atlas': 'res/main/',
  'res/atlas/res/common/funcicon.atlas': 'res/common/funcicon/',
  'res/atlas/res/icon/activity.atlas': 'res/icon/activity/',
};
const WIDTH = 1024;
/** Larger pictures stay files of their own. */
const LARGEST = 512;
const GAP = 2;

type Place = readonly [x: number, y: number, width: number, height: number];

export interface Atlas {
  path: string;
  folder: string;
  /** Logical path of the one picture. */
  picture: string;
  height: number;
  frames: Map<string, Place>;
}

/** Sets the pictures side by side in rows, the highest first. */
function arrange(paths: readonly string[]): { frames: Map<string, Place>; height: number } {
  const sizes = paths.map((path) => {
    const { width, height } = naturalSize(path);
    return { path, width: Math.ceil(width), height: Math.ceil(height * stateCount(path)) };
  });
  const frames = new Map<string, Place>();
  let [x, y, row] = [0, 0, 0];
  for (const { path, width, height } of sizes.sort((a, b) => b.height - a.height)) {
    if (width > LARGEST || height > LARGEST) continue;
    if (x + width > WIDTH) [x, y, row] = [0, y + row + GAP, 0];
    frames.set(path, [x, y, width, height]);
    x += width + GAP;
    row = Math.max(row, height);
  }
  return { frames, height: y + row };
}

/** The icons that the main view shows for the systems of table `open`. */
export function menuIcons(tables: readonly Table[]): string[] {
  const { fields = [], rows = [] } = tables.find(({ name }) => name === 'open') ?? {};
  const names = rows.map((row) => row[fields.indexOf('zjmacticon')]).filter((name) => name);
  return names.map((name) => `res/icon/activity/${name}.png`);
}

/** The atlases of the pictures that the client is known to ask for. */
export function planAtlases(knownPictures: readonly string[]): Atlas[] {
  return Object.entries(FOLDERS).map(([path, folder]) => {
    const inside = knownPictures.filter((picture) => picture.startsWith(folder) && picture.endsWith('.png'));
    return { path, folder, picture: path.replace('.atlas', '.png'), ...arrange(inside) };
  });
}

export function drawAtlas({ frames, height }: Atlas): Picture {
  return paint(WIDTH, height, 1, (pen) => {
    for (const [path, [x, y]] of frames) pen.drawImage(drawPicture(path, { states: stateCount(path) }), x, y);
  });
}

/** What the client reads to find a packed picture. */
export function atlasIndex(atlases: readonly Atlas[]): string {
  const entries = atlases.map(({ path, folder, frames }) => {
    const names = [...frames.keys()].map((picture) => picture.slice(folder.length));
    return [path, [folder, names]];
  });
  return JSON.stringify(Object.fromEntries(entries));
}

export function atlasFile({ picture, frames }: Atlas): string {
  return JSON.stringify({ picture, frames: Object.fromEntries(frames) });
}
