import { ScreenInfo } from '../../src/core/host/ScreenInfo';
import { clock, loader, pointer, stage, startEngine } from '../../src/engine';
import { TiledMap } from '../../src/gfx/map/TiledMap';
import type { Measure } from '../bench';

const FRAMES = 3600;
const FRAME_TIME = 1000 / 60;
const SIDE = 12_000;
/** Frames of one stroke of the finger, and its points in each frame. */
const STROKE = 20;
const LOOK_EVERY = 10 * STROKE;
const SPEED = 40;
/** Of 3 x 5 tiles, one column and one row can be new at once. */
const NEW_AT_ONCE = 7;

const tiles = () => new Set(loader.loadedFiles().filter((path) => /\/\d+_\d+\.jpg$/.test(path)));

/** Goes to and fro across the map, and down. */
function stroke(map: TiledMap, index: number): [x: number, y: number] {
  const isOnWayBack = Math.floor((index * STROKE * SPEED) / (SIDE - ScreenInfo.width)) % 2 === 1;
  const isAtBottom = map._ty >= SIDE - ScreenInfo.height;
  return [isOnWayBack ? SPEED : -SPEED, isAtBottom ? SPEED : -SPEED / 4];
}

/** A minute of dragging over a large map. */
export default async function dragMap(): Promise<Measure[]> {
  await startEngine({ width: 900, height: 1600 });
  // The engine's own beat stands still, this one runs.
  stage.frameRate = 0.001;
  // In software it would take most of the time.
  clock.phases.drawing = () => {};
  ScreenInfo.init();
  const map = new TiledMap();
  map.open(100001, SIDE, SIDE, 1, stage);
  let [most, mostNew, longest, total] = [0, 0, 0, 0];
  let [dx, dy] = [0, 0];
  for (let frame = 0; frame < FRAMES; frame++) {
    // Now and then the player looks, and all tiles come.
    do await new Promise((resolve) => setTimeout(resolve, 4));
    while (frame % LOOK_EVERY === 0 && loader.pending > 0);
    const before = new Set(map.mapSprite.children);
    const start = performance.now();
    const step = frame % STROKE;
    if (step === 0) {
      [dx, dy] = stroke(map, Math.floor(frame / STROKE));
      pointer.down(450, 800);
    }
    pointer.move(450 + dx * step, 800 + dy * step);
    if (step === STROKE - 1) pointer.up(450 + dx * step, 800 + dy * step);
    const time = performance.now() - start;
    clock.step(FRAME_TIME);
    total += time;
    longest = Math.max(longest, time);
    most = Math.max(most, tiles().size);
    mostNew = Math.max(mostNew, map.mapSprite.children.filter((tile) => !before.has(tile)).length);
  }
  return [
    { name: 'tile textures held, at most', value: most, unit: '', limit: 15 },
    { name: 'new tiles in one frame, at most', value: mostNew, unit: '', limit: NEW_AT_ONCE },
    { name: 'moving the map in one frame, mean', value: total / FRAMES, unit: 'ms' },
    { name: 'moving the map in one frame, at most', value: longest, unit: 'ms' },
  ];
}
