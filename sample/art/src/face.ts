/** Faces. Head space: the chin is at 0, the crown about 60 above it, the face about 40 wide. */

import { alpha, brush, circle, down, fill, mix, oval, type Pen, round, stroke } from './canvas';
import { INK, VERMILION, WHITE } from './palette';
import type { FaceShape, Person } from './person';
import { aroundBody, facing, type Surface, traceOn } from './surface';

/** What an action does to a face. */
export type Mood = 'calm' | 'asleep' | 'pain' | 'shout' | 'dazed';

/**
 * The eyes sit this far to both sides of the middle line. Heights above the chin are negative,
 * since y runs downward.
 */
const EYE_X = 8.8;
const EYE_Y = -21.5;
/**
 * Half the width of the head, against which faceSurface measures how much narrower the face is at
 * some height.
 */
const FACE_RADIUS = 20.5;
const LIP = '#B9493F';
const SKIN_LINE = '#7A4A36';

/** Hairlines from the viewer's right temple to the left one; the face below them shows. */
const HAIRLINES: Record<'woman' | 'man', readonly string[]> = {
  woman: [
    'C19 -31 13 -41 0 -47C-13 -41 -19 -31',
    'C19 -29 15 -36 7 -46C-3 -37 -17 -36',
    'C19 -25 18 -31 15 -34C5 -31 -5 -31 -15 -34C-18 -31 -19 -25',
    'C17 -36 3 -37 -7 -46C-15 -36 -19 -29',
    'C19 -30 16 -38 11 -39C8 -36 4 -34 2 -45C-4 -36 -17 -34',
  ],
  man: [
    'C20 -38 15 -47 6 -47L0 -43L-6 -47C-15 -47 -20 -38',
    'C20 -40 14 -50 0 -50C-14 -50 -20 -40',
    'C20 -37 16 -42 8 -49C-2 -42 -17 -41',
    'C20 -42 17 -47 13 -46C9 -53 -9 -53 -13 -46C-17 -47 -20 -42',
    'C20 -36 17 -41 10 -48C8 -42 4 -38 -2 -37C-4 -43 -16 -46',
  ],
};

export const sexOf = (person: Person) => (person.woman ? 'woman' : 'man');

/** Half the width of this face at a height, from the chin up to the forehead. */
function halfWidth(face: FaceShape, y: number): number {
  // Pairs of height and half width, from the chin upward. The heights must keep falling, so
  // jawHeight has to stay below 22, or the division below meets zero or a wrong sign.
  const steps = [
    [2, face.chin * 1.25],
    [-face.jawHeight, face.jaw + 0.6],
    [-22, face.cheek + 0.4],
    [-44, face.temple + 0.6],
  ] as const;
  for (let i = 1; i < steps.length; i++) {
    const [lowY, lowWidth] = steps[i - 1] as readonly [number, number];
    const [highY, highWidth] = steps[i] as readonly [number, number];
    // A straight line between two pairs: 14.6 at -10 and 18.4 at -22 give 16.5 at -16. Below the
    // chin, where a long beard hangs, Math.max holds the width of the chin.
    if (y >= highY) return lowWidth + (highWidth - lowWidth) * Math.max(0, (lowY - y) / (lowY - highY));
  }
  return face.temple + 0.6;
}

/** Chin and mouth stand out from the middle of the head as far as the brow does. */
export function faceSurface(person: Person, yaw: number): Surface {
  const ahead = Math.sin(yaw);
  return (x, y) => {
    const width = halfWidth(person.face, y);
    // Without the second term a narrow chin would turn on a smaller circle and lag behind the
    // brow. At a width of 12.5 and a quarter turn it moves 8 * 0.85, or 6.8, further.
    return { x: aroundBody(x, width, yaw) + (FACE_RADIUS - width) * ahead * 0.85, y };
  };
}

/**
 * The order is the layering: skin, then wrinkles and stubble, the eyes with cheeks and brows, nose
 * and mouth, marks, and the beard on top. They all find their place through the same surface, so a
 * turn of the head moves them together. The flag detailed changes just the weight of the jaw line.
 */
export function drawFace(pen: Pen, person: Person, yaw: number, mood: Mood, detailed: boolean): void {
  const on = faceSurface(person, yaw);
  drawSkin(pen, person, on, detailed);
  if (person.age === 'old') drawWrinkles(pen, on);
  if (person.beard === 'stubble') drawStubble(pen, person, on);
  for (const side of [-1, 1] as const) {
    const wide = facing(side * EYE_X, FACE_RADIUS, yaw);
    // An eye turned almost out of sight is left out, together with its cheek and brow.
    if (wide < 0.2) continue;
    const eye = on(side * EYE_X, EYE_Y);
    pen.save();
    pen.translate(eye.x, eye.y);
    // Narrows this side as it turns away: 0.5 gives 0.62, and from 0.88 on the full width is kept.
    pen.scale(Math.min(1, wide + 0.12), 1);
    drawCheek(pen, person, side);
    if (mood === 'calm' || mood === 'shout') drawEye(pen, person, side);
    else drawClosedEye(pen, side, mood);
    drawBrow(pen, person, side, mood);
    pen.restore();
  }
  drawNoseAndMouth(pen, person, on, yaw, mood);
  drawMark(pen, person, on);
  drawBeard(pen, person, on);
}

function drawSkin(pen: Pen, person: Person, on: Surface, detailed: boolean): void {
  const { skin, woman } = person;
  const { cheek } = person.face;
  // Height at which jaw and hairline meet, further up in men.
  const side = woman ? -19 : -24;
  const bald = person.headdress === 'shaven';
  const hairline = bald ? 'C21 -62 -21 -62' : (HAIRLINES[sexOf(person)][person.hairline] ?? '');
  const jawline = jawPath(person.face, side);
  // The hairlines break off before their last point, which is added here: the left temple, where
  // the jawline began. A new hairline must break off in the same way.
  traceOn(pen, on, `${jawline}${hairline} ${-cheek} ${side}Z`);
  fill(
    pen,
    down(pen, -50, 3, mix(skin, '#A86E4C', bald ? 0 : 0.34), mix(skin, WHITE, 0.22), skin, mix(skin, '#C98F6E', 0.28)),
  );
  // Traced again without the hairline, so that the stroke runs round the jaw alone.
  traceOn(pen, on, jawline);
  stroke(pen, alpha('#5A3A2C', 0.65), detailed ? 1 : 1.3);
}

/** From the left temple round the chin to the right one, without a corner at the jaw. */
function jawPath({ cheek, jaw, jawHeight, chin }: FaceShape, temple: number): string {
  const run = 2.5 - temple;
  // Slope from the temple toward the chin. Both handles at the jaw lie on one line with this
  // slope, one above and one below, so the two curves join smoothly. Cheek 18, chin 6 and temple
  // -19 give 15 / 21.5, about 0.7.
  const slope = (cheek - chin * 0.5) / run;
  const [above, below] = [5, 4.5];
  const half = (side: 1 | -1) => ({
    cheek: `${side * cheek} ${temple}`,
    high: `${side * cheek} ${(temple - jawHeight) / 2 - 1}`,
    upper: `${side * (jaw + slope * above)} ${-jawHeight - above}`,
    jaw: `${side * jaw} ${-jawHeight}`,
    lower: `${side * (jaw - slope * below)} ${-jawHeight + below}`,
    chin: `${side * (chin + 1.5)} 2.6`,
    tip: `${side * chin * 0.4} 2.9`,
  });
  const [left, right] = [half(-1), half(1)];
  // Down the left side, across the tip and up the right, where the handles therefore come in
  // reverse order. The path stays open: drawSkin adds the hairline and drawStubble closes it
  // straight across.
  return (
    `M${left.cheek}C${left.high} ${left.upper} ${left.jaw}C${left.lower} ${left.chin} ${left.tip}` +
    `L${right.tip}C${right.chin} ${right.lower} ${right.jaw}C${right.upper} ${right.high} ${right.cheek}`
  );
}

function drawCheek(pen: Pen, person: Person, side: number): void {
  if (!person.woman) return;
  // Counted from the eye, at which the pen stands, so the blush narrows with it.
  circle(pen, side * 2, 8.5, 5.5);
  fill(pen, round(pen, side * 2, 8.5, 5.5, 'rgba(222,104,84,.34)', 'rgba(222,104,84,0)'));
}

function drawEye(pen: Pen, person: Person, side: number): void {
  const { width, height, slant, lid } = person.eyes;
  const outer = side * width;
  // A lid of 0 leaves the eye fully open and 1 brings this to zero. Height 3 and lid 0.2 give
  // -5.04.
  const top = -height * (1 - lid) * 2.1;
  const bottom = height * 1.3;
  const corner = -slant * 0.45;
  // Leaves the path open. The lower lid is added to it for the white of the eye; later it is
  // traced again, reaching a little further out, as the line of the lashes.
  const traceLid = (reach: number, lift: number) => {
    pen.beginPath();
    pen.moveTo(-outer, 0.6);
    pen.bezierCurveTo(-outer * 0.5, top * 0.8, outer * 0.5, top * 0.8 + corner, outer + side * reach, corner + lift);
  };
  traceLid(0, 0);
  pen.quadraticCurveTo(outer * 0.2, bottom, -outer, 0.6);
  fill(pen, '#FFFDF6');
  // The iris touches both lids: a calm look. White above or below it would stare.
  const upper = 0.1 + top * 0.6 + corner / 2;
  // Upper and lower are the heights of the two lid curves at their middle. With height 3, lid 0.2
  // and no slant they are about -2.9 and 2.1, so tall is 2.5, and the factor 1.04 lets the iris
  // slip just under both lids.
  const lower = 0.15 + bottom / 2 + corner / 4;
  const tall = (lower - upper) / 2;
  oval(pen, side * 0.2, (upper + lower) / 2, Math.min(width * 0.56, Math.max(2.1, tall * 0.95)), tall * 1.04);
  fill(pen, INK.title);
  // The glint lies to the right in both eyes and isn't mirrored, as if from one light.
  circle(pen, side * 0.2 + 0.9, upper + tall * 0.6, 0.8);
  fill(pen, WHITE);
  pen.lineCap = 'round';
  traceLid(person.woman ? 1 : 0.2, person.woman ? -0.3 : 0.3);
  stroke(pen, INK.title, person.woman ? 1.5 : 1.4);
}

function drawClosedEye(pen: Pen, side: number, mood: Mood): void {
  pen.lineCap = 'round';
  pen.lineJoin = 'round';
  pen.beginPath();
  if (mood === 'asleep') {
    pen.moveTo(-4.6, -0.4);
    pen.quadraticCurveTo(0, 3.2, 4.6, -0.4);
  } else if (mood === 'pain') {
    // The point of the wedge is toward the nose on both sides.
    pen.moveTo(side * 4.4, -3);
    pen.lineTo(-side * 3.4, 0.4);
    pen.lineTo(side * 4.4, 3);
  } else {
    // Ten points, 1.2 radians apart and ever farther out, make a spiral of about 1.7 turns. On an
    // empty path the first lineTo just sets the start.
    for (let turn = 0; turn <= 9; turn++) {
      const reach = 0.6 + turn * 0.44;
      pen.lineTo(Math.cos(turn * 1.2) * reach, Math.sin(turn * 1.2) * reach);
    }
  }
  stroke(pen, INK.title, 1.6);
}

function drawBrow(pen: Pen, person: Person, side: number, mood: Mood): void {
  const { browSlant, browLift } = person.expression;
  // A positive slant lowers the inner end and raises the outer one, as in anger: 2.4 puts them
  // 2.16 below base and 1.8 above it. Pain, dazed and shout override the person's own slant.
  const slant =
    mood === 'pain' || mood === 'dazed' ? -2 : mood === 'shout' ? 2.4 : browSlant * (person.woman ? 0.45 : 1);
  const base = (person.woman ? -8.2 : -6.8) - browLift;
  const weight = person.woman ? 0.9 + person.browWeight * 0.5 : 1.9 + person.browWeight * 1.5;
  const colour = person.age === 'old' ? mix(person.hair, INK.second, 0.35) : INK.title;
  brush(
    pen,
    -side * 4.8,
    base + slant * 0.9,
    side * 1.5,
    base - 2.6 - slant * 0.2,
    side * 7.6,
    base + 0.6 - slant,
    weight,
    colour,
  );
}

function drawNoseAndMouth(pen: Pen, person: Person, on: Surface, yaw: number, mood: Mood): void {
  const bridge = on(person.woman ? 1 : 1.5, -18);
  const tip = on(person.woman ? 2 : 2.8, -12.6);
  const wing = on(-0.8, -11.2);
  // The tip stands out from the face, so it moves further than the surface when the head turns.
  const turn = Math.sin(yaw) * 1.6;
  brush(
    pen,
    bridge.x,
    bridge.y,
    tip.x + turn,
    tip.y - 1,
    wing.x + turn * 0.6,
    wing.y,
    person.woman ? 0.6 : 1.1,
    alpha('#8A5A42', 0.75),
  );
  const { mouthCurve, mouthWidth } = person.expression;
  const left = on(-mouthWidth, -6);
  const right = on(mouthWidth, -6);
  const middle = on(0, -6);
  if (mood === 'shout' || mood === 'pain') {
    oval(pen, middle.x, middle.y + 0.3, mouthWidth * 0.75, mood === 'shout' ? 2.9 : 2);
    fill(pen, '#6E2A24');
    // An open mouth has no lips and no crease below, so the rest is skipped.
    return;
  }
  // Asleep and dazed mouths droop. A curve of 2 smiles, with the corners at -7 and the middle at
  // -4; -1 puts them at -5.5 and -7.
  const curve = mood === 'calm' ? mouthCurve : -1;
  brush(
    pen,
    left.x,
    left.y - curve * 0.5,
    middle.x,
    middle.y + curve,
    right.x,
    right.y - curve * 0.5,
    person.woman ? 1.7 : 0.9,
    person.woman ? LIP : '#8E4B3C',
  );
  if (!person.woman)
    brush(
      pen,
      middle.x - 2,
      middle.y + 3,
      middle.x,
      middle.y + 3.6,
      middle.x + 2,
      middle.y + 3,
      0.5,
      alpha(SKIN_LINE, 0.5),
    );
}

function drawWrinkles(pen: Pen, on: Surface): void {
  const lines = [
    [-7, -14, -9, -10, -7.5, -6],
    [7, -14, 9, -10, 7.5, -6],
    [-6, -34, 0, -35.5, 6, -34],
    [-5, -37.5, 0, -39, 5, -37.5],
    [-15, -17.5, -13, -16, -10, -16],
    [15, -17.5, 13, -16, 10, -16],
  ];
  for (const [x0, y0, x1, y1, x2, y2] of lines as [number, number, number, number, number, number][]) {
    // The three points are set on the surface one by one, so the line bends with the turning head.
    const [a, b, c] = [on(x0, y0), on(x1, y1), on(x2, y2)];
    brush(pen, a.x, a.y, b.x, b.y, c.x, c.y, 0.5, alpha(SKIN_LINE, 0.55));
  }
}

function drawStubble(pen: Pen, person: Person, on: Surface): void {
  const middle = on(0, -1);
  traceOn(pen, on, `${jawPath(person.face, -18)}Z`);
  // The colour fades to nothing 15 from the chin, before the straight upper edge at -18 could
  // show.
  fill(
    pen,
    round(pen, middle.x, middle.y, 15, alpha(person.hair, 0.34), alpha(person.hair, 0.24), alpha(person.hair, 0)),
  );
}

const MOUSTACHE =
  'M-9.5 -6.4C-6 -10.4 -2 -10 0 -8.6C2 -10 6 -10.4 9.5 -6.4C6 -7.4 3 -7.4 0 -7.2C-3 -7.4 -6 -7.4 -9.5 -6.4Z';
const BEARD_SHAPES: Partial<Record<Person['beard'], string>> = {
  goatee: 'M-5 -3C-6 5 -3 12 0 17C3 12 6 5 5 -3C3 -1.6 -3 -1.6 -5 -3Z',
  full: 'M-19.5 -22C-20 -8 -15 9 0 13C15 9 20 -8 19.5 -22C17 -13 12 -9.5 8 -9.5C4 -3.4 -4 -3.4 -8 -9.5C-12 -9.5 -17 -13 -19.5 -22Z',
  long: 'M-12 -8C-13 8 -6 26 0 37C6 26 13 8 12 -8C8 -3 -8 -3 -12 -8Z',
};

function drawBeard(pen: Pen, person: Person, on: Surface): void {
  // Undefined for a kind without a shape, such as stubble or a moustache alone.
  const shape = BEARD_SHAPES[person.beard];
  const colour = down(pen, -12, 30, mix(person.hair, WHITE, 0.08), person.hair);
  if (shape) {
    traceOn(pen, on, shape);
    fill(pen, colour);
    stroke(pen, alpha(INK.title, 0.45), 0.8);
  }
  // A beard with a shape gets the moustache too, filled with the same gradient so that both look
  // like one growth.
  if (shape || person.beard === 'moustache') {
    traceOn(pen, on, MOUSTACHE);
    fill(pen, colour);
  }
}

function drawMark(pen: Pen, person: Person, on: Surface): void {
  if (person.mark === 'scar') {
    const [a, b, c] = [on(9, -32), on(11.5, -22), on(12, -11)];
    brush(pen, a.x, a.y, b.x, b.y, c.x, c.y, 0.7, alpha('#8A4434', 0.8));
  }
  if (person.mark === 'mole') {
    const spot = on(8, -9);
    oval(pen, spot.x, spot.y, 0.9, 0.9);
    fill(pen, '#6B3728');
  }
  if (person.mark === 'flower') {
    // Just the centre is set on the surface; the petals keep their width however far the head
    // turns.
    const brow = on(0, -33);
    for (const side of [-1, 0, 1])
      brush(pen, brow.x, brow.y + 2, brow.x + side * 2.4, brow.y, brow.x + side * 2.2, brow.y - 3, 1, VERMILION.base);
  }
}
