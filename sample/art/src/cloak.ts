/** What hangs loose over the robe: a cloak from the shoulders, or a long scarf over both arms. */

import { legLength } from './build';
import { across, alpha, darker, fill, lighter, mix, type Pen, stroke } from './canvas';
import { alongEdge, away, type Cloth, fold, hanging, hemBand, type Motion, mixPoint, traceCloth } from './cloth';
import { lineOf, SEAM } from './limbs';
import { GOLD, INK, WHITE } from './palette';
import type { Person } from './person';
import type { Skeleton } from './skeleton';

/**
 * The two edges are built first and carry everything else: fill, folds, hem band and outline all
 * read the same sheet. Fill comes before folds and the outline last, so that the seam lies over
 * the ends of the folds.
 */
export function drawCloak(pen: Pen, person: Person, motion: Motion): void {
  const body = motion[0];
  const { girth, trunk } = body.build;
  const length = (legLength(body.build) + trunk) * 0.86;
  // It is 0 with the chest to the front and 1 or -1 when it is turned fully sideways. The right
  // edge then spreads by 34 - 30 = 4 or 34 + 30 = 64 times the girth.
  const back = Math.sin(body.chestYaw);
  // A function and not a point, because hanging() asks for the same place on earlier skeletons to
  // make the cloth trail.
  const anchor = (aside: number) => (then: Skeleton) =>
    mixPoint(away(then.neck, (aside * 22 - Math.sin(then.chestYaw) * 12) * girth, 8), then.middle, 0.06);
  const cloak: Cloth = {
    left: hanging(motion, anchor(-1), length, -46 * girth - back * 10),
    right: hanging(motion, anchor(1), length, (34 - back * 30) * girth),
    sag: 7,
  };
  const { sash } = person.robe;
  traceCloth(pen, cloak);
  fill(pen, across(pen, cloak.left[2].x, cloak.right[2].x, lighter(sash, 0.16), sash, darker(sash, 0.4)));
  for (const at of [0.12, 0.3, 0.5, 0.7, 0.88]) {
    // Across the top the folds stand closer than at the hem: 0.12 at the hem starts at 0.5 - 0.38
    // * 0.7 = 0.234 above.
    fold(pen, cloak, 0.5 + (at - 0.5) * 0.7, at, 4.4 * girth, alpha(INK.title, 0.2));
    fold(pen, cloak, 0.5 + (at - 0.55) * 0.7, at - 0.05, 2 * girth, alpha(WHITE, 0.13));
  }
  hemBand(pen, cloak, 0.965, alpha(GOLD.light, 0.6));
  // Each fold and the hem band began a path of its own, so the sheet must be traced again before
  // its outline is drawn.
  traceCloth(pen, cloak);
  stroke(pen, SEAM, lineOf(body));
}

/** Two long ends of silk that hang over the arms and swing outward. */
export function drawScarf(pen: Pen, person: Person, motion: Motion): void {
  const { build } = motion[0];
  const { girth } = build;
  const colour = alpha(mix(person.robe.sash, WHITE, 0.45), 0.85);
  for (const [i, aside] of [
    [0, -1],
    [1, 1],
  ] as const) {
    // Seen from behind, the cosine is negative and the sides change places; without the flip both
    // ends would swing inward across the body.
    const side = (body: Skeleton) => aside * (Math.cos(body.chestYaw) < 0 ? -1 : 1);
    const out = side(motion[0]);
    const silk = hanging(
      motion,
      (then) => away(mixPoint(then.arms[i].elbow, then.middle, 0.35), 0, -6),
      legLength(build) * 1.02,
      out * 30 * girth,
    );
    const [start, , end] = silk;
    // The bend of an edge lies off the curve, so the widest part is placed by a point on the curve
    // itself.
    const middle = alongEdge(silk, 0.5);
    const wide = 7 * girth;
    const sweep = out * 15 * girth;
    // One closed shape: down the outer side, round a slanted tip and back up to the start, where
    // both sides meet in a point.
    pen.beginPath();
    pen.moveTo(start.x, start.y);
    pen.bezierCurveTo(
      start.x + sweep * 1.5,
      start.y + 10,
      middle.x + sweep * 1.6 - wide,
      middle.y,
      end.x - wide,
      end.y - 12,
    );
    pen.quadraticCurveTo(end.x - wide * 1.2, end.y, end.x + sweep * 0.9, end.y + 4);
    pen.quadraticCurveTo(end.x + wide * 0.4, end.y - 8, end.x + wide * 0.6, end.y - 18);
    pen.bezierCurveTo(
      middle.x + sweep * 1.6 + wide * 1.6,
      middle.y,
      start.x + sweep * 1.5 + wide,
      start.y + 4,
      start.x,
      start.y,
    );
    fill(pen, colour);
  }
}
