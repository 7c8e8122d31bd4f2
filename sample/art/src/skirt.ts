/** Skirts of gowns, robes and coats: cloth that hangs from the waist outside both legs. */

import { legLength } from './build';
import { alpha, chance, circle, darker, down, fill, mix, type Pen, stroke } from './canvas';
import {
  alongEdge,
  away,
  type Cloth,
  type Edge,
  fillStrip,
  fold,
  hemBand,
  type Motion,
  mixPoint,
  through,
  traceCloth,
} from './cloth';
import { clothPaint, shownWidth } from './garments';
import { lineOf, SEAM } from './limbs';
import { INK } from './palette';
import type { Person } from './person';
import type { Joint, Point, Skeleton } from './skeleton';

interface Cut {
  /** Share of the way from waist to ankle. */
  length: number;
  /** Room beside knee and ankle. */
  knee: number;
  /**
   * Like the knee's room, this is multiplied by the build's girth and shrinks to 0.8 of itself in
   * side view.
   */
  hem: number;
}

/**
 * The gown flares most, from 24 at the knee to 42 at the hem; the coat stays nearly straight and
 * ends at 0.6 of the leg length.
 */
const CUTS = {
  gown: { length: 1, knee: 24, hem: 42 },
  robe: { length: 0.97, knee: 22, hem: 31 },
  coat: { length: 0.6, knee: 22, hem: 24 },
};

/**
 * Armour is asked first, so an armoured woman wears the coat and not the gown.
 */
const cutOf = (person: Person): Cut => (person.armoured ? CUTS.coat : person.woman ? CUTS.gown : CUTS.robe);

/** One side of the skirt: from the waist outside the outermost knee and ankle. */
function skirtEdge(body: Skeleton, cut: Cut, side: 1 | -1): Edge {
  // A seated figure ignores the cut altogether.
  if (isSeated(body)) return lapEdge(body, side);
  const { girth, skirt } = body.build;
  const [one, other] = body.legs;
  // The skirt's axis aims at the middle of the ankles, drawn 35% toward the middle of the knees,
  // so a kicking foot swings the whole skirt less.
  const feet = mixPoint(mixPoint(one.ankle, other.ankle, 0.5), mixPoint(one.knee, other.knee, 0.5), 0.35);
  const far = Math.hypot(feet.x - body.waist.x, feet.y - body.waist.y) || 1;
  const down = { x: (feet.x - body.waist.x) / far, y: (feet.y - body.waist.y) / far };
  // At right angles to the axis: for a skirt hanging straight down this is (side, 0), so side 1 is
  // the right of the picture.
  const beside = { x: down.y * side, y: -down.x * side };
  const outermost = (a: Joint, b: Joint, room: number): Point => {
    const reach = (joint: Point) => (joint.x - body.waist.x) * beside.x + (joint.y - body.waist.y) * beside.y;
    // Blends from one leg to the other instead of switching, so the edge doesn't jump when the
    // legs cross. With girth 1, equal reach gives 0.5, b lying 6 further out gives 0.75, and from
    // 12 on b counts alone.
    const share = Math.max(0, Math.min(1, 0.5 + (reach(b) - reach(a)) / (24 * girth)));
    const joint = mixPoint(a, b, share);
    return away(joint, beside.x * room * girth, beside.y * room * girth);
  };
  const start = away(
    body.waist,
    beside.x * 25 * girth * shownWidth(body.hipYaw),
    beside.y * 25 * girth * shownWidth(body.hipYaw),
  );
  const turned = 0.8 + 0.2 * Math.abs(Math.cos(body.hipYaw));
  const knee = outermost(one.knee, other.knee, cut.knee * turned);
  const ankle = outermost(one.ankle, other.ankle, cut.hem * turned);
  return cutToLength(start, knee, ankle, legLength(body.build) * cut.length * skirt);
}

/**
 * Up is negative here. The waist must be low and the neck well above it; the second test keeps a
 * figure lying flat from counting as seated.
 */
const isSeated = (body: Skeleton) =>
  body.waist.y > -body.build.thigh * 0.6 && body.waist.y - body.neck.y > body.build.trunk * 0.6;

/** Sitting with crossed legs, the cloth lies over both knees. */
function lapEdge(body: Skeleton, side: 1 | -1): Edge {
  const { girth } = body.build;
  const [one, other] = body.legs;
  const knee = (one.knee.x - other.knee.x) * side > 0 ? one.knee : other.knee;
  const start = away(body.waist, side * 22 * girth, -2);
  // The bend stays at least 24 above the ground line, however low the knee is, and the hem ends
  // just below that line.
  return [
    start,
    { x: knee.x + side * 24 * girth, y: Math.min(knee.y - 12 * girth, -24) },
    { x: knee.x + side * 15 * girth, y: 3 },
  ];
}

/** Cloth does not stretch: a wide step shows the foot. */
function cutToLength(start: Point, knee: Point, ankle: Point, length: number): Edge {
  // Measures along the leg, from waist to knee and then on to the ankle. A length of 100 with 60
  // above the knee and 50 below leaves 40 / 50, so the hem ends at 0.8 of the shin. It may pass
  // the ankle by 8% at most.
  const upper = Math.hypot(knee.x - start.x, knee.y - start.y);
  const lower = Math.hypot(ankle.x - knee.x, ankle.y - knee.y) || 1;
  // The cloth is used up at about the knee, so the edge is straight: length 60 on a thigh line of
  // 80 ends at 0.75 of it.
  if (upper >= length * 0.98) return through(start, mixPoint(start, knee, 0.5), mixPoint(start, knee, length / upper));
  const rest = Math.min(1.08, (length - upper) / lower);
  const end = mixPoint(knee, ankle, rest);
  return through(start, mixPoint(mixPoint(start, end, 0.5), knee, rest < 0.5 ? 0.5 : 0.78), end);
}

/** The waist moves now, the hem is still where it was. */
function lateEdge(motion: Motion, cut: Cut, side: 1 | -1): Edge {
  const now = skirtEdge(motion[0], cut, side);
  const then = skirtEdge(motion[2], cut, side);
  // Shorter cloth trails less. With a skirt factor of 1 the coat's limit is 18, so a hem that was
  // 50 away is pulled back by 18, where the gown allows the full half, 25.
  const limit = 30 * cut.length * motion[0].build.skirt;
  const pull = (value: number) => Math.max(-limit, Math.min(limit, value * 0.5));
  const hem = away(now[2], pull(then[2].x - now[2].x), pull(then[2].y - now[2].y));
  // Draping comes last because it has to work on the hem where it finally hangs.
  return drapedOver(motion[0], [now[0], now[1], { x: hem.x, y: Math.min(4, hem.y) }], side);
}

/** A heel raised above the hem pushes the cloth outward instead of showing through it. */
function drapedOver(body: Skeleton, edge: Edge, side: 1 | -1): Edge {
  const [start, bend, end] = edge;
  const far = Math.hypot(end.x - start.x, end.y - start.y) || 1;
  const way = { x: (end.x - start.x) / far, y: (end.y - start.y) / far };
  let push = 0;
  for (const { ankle } of body.legs) {
    // How far down the straight line from waist to hem the ankle lies, 0 to 1.
    const share = ((ankle.x - start.x) * way.x + (ankle.y - start.y) * way.y) / far;
    // Ankles near the waist or past the hem need no push; the bounds also keep the divisor below
    // from nearing zero.
    if (share < 0.25 || share > 0.9) continue;
    const cloth = alongEdge(edge, share);
    // Positive when the ankle, with a margin of 13 for the foot, lies outside the cloth on this
    // side.
    const outside = ((ankle.x - cloth.x) * way.y - (ankle.y - cloth.y) * way.x) * side + 13 * body.build.girth;
    // Moving the middle point of a quadratic curve shifts the curve by only 2 * share * (1 -
    // share) of that, hence the division: 10 outside at share 0.5 needs a push of 20. The last
    // factor fades the push from share 0.775 to nothing at 0.9, so the cloth doesn't snap as the
    // foot passes the hem.
    push = Math.max(push, Math.min(60, outside / (2 * share * (1 - share))) * Math.min(1, (0.9 - share) * 8));
  }
  return [start, away(bend, way.y * side * push, -way.x * side * push), end];
}

function skirtOf(person: Person, motion: Motion): Cloth {
  const cut = cutOf(person);
  return { left: lateEdge(motion, cut, -1), right: lateEdge(motion, cut, 1), sag: 5 };
}

/**
 * Paints from the back forward: cloth, front panel, folds, hem band, pattern. The outline is
 * traced again at the end because the steps between begin paths of their own.
 */
export function drawSkirt(pen: Pen, person: Person, motion: Motion, detailed: boolean): void {
  const body = motion[0];
  const { cloth, trim } = person.robe;
  const skirt = skirtOf(person, motion);
  const left = Math.min(skirt.left[1].x, skirt.left[2].x);
  const right = Math.max(skirt.right[1].x, skirt.right[2].x);
  traceCloth(pen, skirt);
  fill(pen, clothPaint(pen, cloth, left, right));
  // Where the robe's opening sits across the skirt: 0.5 seen from the front, 0.07 or 0.93 in full
  // side view. It is drawn only while the hips face the viewer.
  const front = 0.5 + 0.5 * Math.sin(body.hipYaw) * 0.86;
  const open = Math.cos(body.hipYaw) > 0;
  if (open && !person.armoured) drawFrontPanel(pen, person, skirt, front);
  const shade = alpha(INK.title, 0.2);
  // Each fold starts nearer the middle than it ends, 0.212 at the waist for 0.14 at the hem, so
  // the folds fan out.
  for (const at of [0.14, 0.28, 0.72, 0.87]) fold(pen, skirt, 0.5 + (at - 0.5) * 0.8, at, 3 * body.build.girth, shade);
  hemBand(pen, skirt, person.armoured ? 0.87 : 0.925, trim);
  if (open && person.armoured) {
    fillStrip(pen, skirt, [front - 0.05, front + 0.05], [front - 0.05, front + 0.05], trim);
  }
  if (detailed && !person.armoured) drawPattern(pen, person, skirt);
  traceCloth(pen, skirt);
  stroke(pen, SEAM, lineOf(body));
}

/** The under-robe that shows where the two halves of the robe part. */
function drawFrontPanel(pen: Pen, person: Person, skirt: Cloth, front: number): void {
  const { cloth, trim } = person.robe;
  // Near side view the panel would run past the skirt's edge: front 0.07 less 0.2 is -0.13 and
  // becomes 0.02.
  const keep = (value: number) => Math.max(0.02, Math.min(0.98, value));
  const top: [number, number] = [keep(front - 0.03), keep(front + 0.03)];
  const hem: [number, number] = [keep(front - 0.2), keep(front + 0.17)];
  fillStrip(pen, skirt, top, hem, down(pen, skirt.left[0].y, skirt.left[2].y, mix(trim, cloth, 0.35), trim));
  fold(pen, skirt, top[0], hem[0], 2.4, darker(cloth, 0.3), 0);
  fold(pen, skirt, top[1], hem[1], 2.4, darker(cloth, 0.3), 0);
  fold(pen, skirt, (top[0] + top[1]) / 2, (hem[0] + hem[1]) / 2, 1.4, alpha(INK.title, 0.14), 0.2);
}

/** Waves above the hem and scattered flowers, only where a portrait is large enough to show them. */
function drawPattern(pen: Pen, person: Person, skirt: Cloth): void {
  // Seeded from the person; adding or reordering next() calls below moves the flowers.
  const next = chance(person.seed + 9);
  // Across runs from the left edge at 0 to the right at 1, height from waist to hem.
  const spot = (across: number, height: number) =>
    mixPoint(alongEdge(skirt.left, height), alongEdge(skirt.right, height), across);
  for (let i = 0; i < 11; i++) {
    const { x, y } = spot(0.06 + i * 0.088, 0.9 - (i % 3) * 0.025);
    for (const radius of [3.6, 6.6, 9.6]) {
      pen.beginPath();
      pen.arc(x, y + 8, radius, Math.PI, 0);
      stroke(pen, alpha(person.robe.trim, 0.45), 1);
    }
  }
  for (let i = 0; i < 9; i++) {
    // Left and right of the front panel, one below the other.
    const aside = i % 2 ? 0.08 + next() * 0.24 : 0.72 + next() * 0.2;
    // The step of 0.055 exceeds the scatter of 0.03, so each flower stays lower than the one
    // before, and the last, at 0.73 at most, stays above the waves.
    const { x, y } = spot(aside, 0.26 + i * 0.055 + next() * 0.03);
    // 1.257 is a fifth of a full turn in radians, which spaces the five petals evenly.
    for (let petal = 0; petal < 5; petal++) {
      circle(pen, x + Math.cos(petal * 1.257) * 2.3, y + Math.sin(petal * 1.257) * 2.3, 1.5);
      fill(pen, alpha(person.robe.trim, 0.5));
    }
  }
}
