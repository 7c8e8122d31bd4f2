/*
 * Turns the path of a road effect into a one-frame motion: the chapter number in the path picks
 * two cities of the plan, a bent line between them is sampled into traces, and these are painted
 * on a picture cut to their bounds. The frame's offset puts that picture back in its place on the
 * map.
 */
import { writeEffectFile } from '../../../src/gfx/effect/writeEffectFile';
import { valueAt } from '../../../src/gfx/tween/curve';
import { circle, fill, paint } from '../../art/src/canvas';
import type { Motion } from '../motion';
import { bend, type MapPlan } from './plans';

/** The road behind a chapter is an effect with this number and the chapter's. */
const ROAD = /model\/magic\/atlas\/1000(\d\d)$/;
const STEP = 34;
/**
 * Must stay wider than the outer circle's radius of 9, or traces at the edge are cut.
 */
const MARGIN = 12;

/** The traces that lead from a chapter to the next one; the effect stands in the middle of the map. */
export function chapterRoad(path: string, { width, height, cities }: MapPlan): Motion | undefined {
  // A path that doesn't match gives NaN, which equals no city id, so the function returns
  // undefined below.
  const chapter = Number(ROAD.exec(path)?.[1]);
  const [from, to] = [chapter, chapter + 1].map((id) => cities.find((city) => city.id === id));
  if (!from || !to) return undefined;
  const points = bend(from, to);
  const count = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / STEP);
  // Two steps stay free at both cities: a distance of 340 gives count 10 and seven traces, at
  // parts 0.2 to 0.8.
  const traces = Array.from({ length: count - 3 }, (_, i) => {
    const part = (i + 2) / count;
    return [
      valueAt(
        points.map(([x]) => x),
        part,
      ),
      valueAt(
        points.map(([, y]) => y),
        part,
      ),
    ] as const;
  });
  const left = Math.min(...traces.map(([x]) => x)) - MARGIN;
  const top = Math.min(...traces.map(([, y]) => y)) - MARGIN;
  const size = {
    width: Math.ceil(Math.max(...traces.map(([x]) => x)) + MARGIN - left),
    height: Math.ceil(Math.max(...traces.map(([, y]) => y)) + MARGIN - top),
  };
  const picture = paint(size.width, size.height, 1, (pen) => {
    for (const [x, y] of traces) {
      circle(pen, x - left, y - top, 9);
      fill(pen, '#85632B');
      circle(pen, x - left, y - top, 6);
      fill(pen, '#F0DDAC');
    }
  });
  // Offsets count from the map's middle: left 300 on a map 1000 wide gives offX -200.
  const image = { x: 0, y: 0, ...size, offX: Math.round(left - width / 2), offY: Math.round(top - height / 2) };
  const actions = [{ way: 0, front: 0, images: [0] }];
  return { picture, frames: writeEffectFile({ framesPerSecond: 1, images: [image], actions }) };
}
