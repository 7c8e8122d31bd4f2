/*
 * Measures the script time of a frame with 60 walking people, and then of one with 60 markers on a
 * map. The people are built, their pictures awaited, and a first run is thrown away before the one
 * that counts. Their field then leaves the stage, so that the markers are measured alone. Both
 * parts go through the same timer, which does the work of the frame and then steps the engine's
 * clock.
 */
import { clock, loader, Sprite, stage, startEngine } from '../../src/engine';
import { EscortMarkerUI } from '../../src/features/guild/escort/escort.ui';
import { MarkerSet } from '../../src/kits/map/MarkerSet';
import { Walker } from '../../src/kits/walk/Walker';
import type { WalkingPerson } from '../../src/kits/walk/WalkField';
import type { Measure } from '../bench';
import { scriptTime } from '../measure';

const FRAMES = 1000;
const FRAME_TIME = 1000 / 60;
const PEOPLE = 60;
const MARKERS = 60;
const LIMIT = 3;
const NUMBERS = { speed: 240, scale: 0.6, tap: { width: 60, height: 120 }, above: 128 };
/**
 * Stands in for the map's ground: it finds no city and offers a bare sprite for paths.
 */
const GROUND = { getCityVoById: () => undefined, pathSprite: new Sprite() };

/** There and back, so that nobody arrives while it is measured. */
const wayFrom = (x: number, y: number): string =>
  Array.from({ length: 40 }, (_, turn) => `${turn % 2 ? x + 400 : x}_${y}`).join();

function personAt(index: number): WalkingPerson {
  // Rows of ten: index 23 stands at x = 40 + 3 * 80 = 280 and y = 300 + 2 * 150 = 600.
  const [posX, posY] = [40 + (index % 10) * 80, 300 + Math.floor(index / 10) * 150];
  const moveRoute = { route: wayFrom(posX, posY), speed: 1 };
  // Twenty models take turns, so 60 people share them by threes.
  return { rid: String(index), name: '阮半瓢', armyId: '1', modelId: 1000101 + (index % 20), posX, posY, moveRoute };
}

/** Milliseconds of script in a frame, drawing included. */
function frameTime(step: () => void): number {
  let total = 0;
  for (let i = 0; i < FRAMES; i++) {
    total += scriptTime(() => {
      step();
      clock.step(FRAME_TIME);
    });
  }
  return total / FRAMES;
}

/** A battlefield and a map at their fullest. */
export default async function walkers(): Promise<Measure[]> {
  await startEngine({ width: 900, height: 1600 });
  // The engine's own beat stands still, this one runs.
  stage.frameRate = 0.001;
  // Small, since drawing in software takes its time by the pixel and would be measured along.
  const field = stage.addChild(new Sprite()).scale(0.1, 0.1);
  const people = Array.from({ length: PEOPLE }, (_, index) => {
    const person = personAt(index);
    const walker = new Walker(field, person, NUMBERS, { point: () => {}, end: () => {} });
    walker.update(person);
    walker.show({ name: person.name, colour: '#ffffff', side: 'side_post', isFriend: true, hp: [80, 100], icons: [] });
    return walker;
  });
  const walk = () => {
    for (const walker of people) {
      walker.step(clock.now);
      // Who stands lower on the screen is drawn in front, and this changes as people walk, so it
      // belongs to the measured work.
      walker.sprRoot.zOrder = walker.sprRoot.y;
    }
  };
  // Pictures that arrive during the timing would add their own work to it.
  while (loader.pending > 0) {
    await new Promise((resolve) => setTimeout(resolve, 10));
    clock.step(FRAME_TIME);
  }
  // The first run also waits for the compiler.
  frameTime(walk);
  const walking = frameTime(walk);
  field.removeSelf();

  const map = stage.addChild(new Sprite()).scale(0.1, 0.1);
  const places = Array.from({ length: MARKERS }, (_, index) => index);
  const markers = new MarkerSet<number>(
    {
      list: () => places,
      key: (index) => index,
      at: (index) => ({ x: 40 + (index % 10) * 80, y: 300 + Math.floor(index / 10) * 150 }),
      place: 'on',
      // An own empty `update` hides the one of the class, so no data of a real escort is needed.
      make: () => Object.assign(new EscortMarkerUI(), { update() {} }),
      commands: [],
    },
    map,
    GROUND,
  );
  markers.compare();
  // The view holds all places, which reach from 40 to 760 across and from 300 to 1050 down, so no
  // marker is spared by lying outside.
  const look = () => markers.cull({ x: 0, y: 0, width: 900, height: 1600 }, 0);
  frameTime(look);
  return [
    { name: `${PEOPLE} people who walk`, value: walking, unit: 'ms', limit: LIMIT },
    { name: `${MARKERS} markers of a map`, value: frameTime(look), unit: 'ms', limit: LIMIT },
  ];
}
