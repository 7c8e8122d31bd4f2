/** Houses of the town. Each is known by what stands at it: fire, goods, boats, incense, flags. */

import {
  across,
  alpha,
  at,
  brush,
  chance,
  circle,
  darker,
  down,
  fill,
  hash,
  lighter,
  mix,
  outline,
  oval,
  type Pen,
  pick,
  polygon,
  round,
  rounded,
  stroke,
  write,
} from './canvas';
import { star } from './controls';
import { boat, pine, rock, softOval } from './nature';
import { GOLD, NIGHT, PAPER, VERMILION } from './palette';

/**
 * The roof colours used when a style names none; the arch roofs, the manor's wall caps and the
 * chief house of a town take them too, so a change here shows in all of these.
 */
export const TILES = { top: '#4D666B', low: '#2F454C' };
export const WOOD = '#8C4331';
export const WALL = '#EFE6D2';
/**
 * Light at the top, darker at the foot. The fixed pair is spread as the last two arguments of
 * `down`, so the order counts.
 */
export const STONE = ['#C9C6B6', '#8E9389'] as const;

interface RoofColours {
  top: string;
  low: string;
}

/** A tiled roof with its eaves on y 0 and lifted tips; `ridge` is half the length of the top edge. */
export function roof(pen: Pen, width: number, height: number, ridge: number, colours: RoofColours): void {
  // Canvas y grows downwards, so whatever lies above the eaves is negative. A roof 100 wide and 30
  // high has `half` 50, its tips at -6 and the lowest point of its eaves at 1.8.
  const half = width / 2;
  const tip = -height * 0.2;
  // The x of the control point for each side, three tenths of the way from ridge end to tip: with
  // `half` 50 and `ridge` 30 it is 36. Together with a control height close to the eaves it makes
  // the roof fall steeply first and then sweep outwards.
  const slope = (side: number) => side * (ridge + (half - ridge) * 0.3);
  // Only continues the current path, from the left tip to the right one, so the pen must already
  // stand at (-half, tip). It serves both the closed outline and the rim drawn later.
  const traceEaves = () => {
    pen.quadraticCurveTo(-half * 0.86, height * 0.07, -half * 0.62, height * 0.06);
    pen.lineTo(half * 0.62, height * 0.06);
    pen.quadraticCurveTo(half * 0.86, height * 0.07, half, tip);
  };
  // A canvas clip can only be lifted by restoring a saved state, so this save and the restore
  // after the tile lines belong together. Without them everything drawn later would be cut to this
  // roof.
  pen.save();
  pen.beginPath();
  pen.moveTo(-ridge, -height);
  pen.quadraticCurveTo(slope(-1), -height * 0.14, -half, tip);
  traceEaves();
  pen.quadraticCurveTo(slope(1), -height * 0.14, ridge, -height);
  pen.closePath();
  fill(pen, down(pen, -height, height * 0.06, colours.top, colours.low));
  // Must come before `tileLines`, which begins a path of its own and thereby drops the roof's
  // outline.
  pen.clip();
  // `| 1` makes the count odd, so that no line runs down the exact middle: width 100 gives 11,
  // width 110 gives 12 and then 13. Small roofs still get 9.
  tileLines(pen, half, ridge, height, Math.max(9, Math.round(width / 9) | 1));
  pen.restore();
  // Set after the restore, which would otherwise bring back the former cap.
  pen.lineCap = 'round';
  pen.beginPath();
  pen.moveTo(-half, tip);
  traceEaves();
  stroke(pen, lighter(colours.low, 0.28), Math.max(1, height * 0.07));
  const dark = mix(colours.top, NIGHT.deep, 0.45);
  // The two sloping edges follow the same curve as the outline but run one unit beyond the tip,
  // over the end of the rim drawn just before.
  for (const side of [-1, 1]) {
    pen.beginPath();
    pen.moveTo(side * ridge, -height);
    pen.quadraticCurveTo(slope(side), -height * 0.14, side * (half + 1), tip - 1);
    stroke(pen, dark, Math.max(1, height * 0.08));
  }
  // Comes last, as the ridge covers the upper ends of the tile lines and of both sloping edges.
  ridgeLine(pen, ridge, height, dark);
}

/**
 * Relies on the caller's clip: the lines end at 0.08 of the height, below the lowest eaves at
 * 0.06, and the sheen is a plain rectangle as wide as the eaves.
 */
function tileLines(pen: Pen, half: number, ridge: number, height: number, count: number): void {
  pen.beginPath();
  for (let i = 0; i <= count; i++) {
    // Runs from -1 at the left to 1 at the right. The same share is applied to the ridge and to
    // the eaves, so the lines fan out, and with a ridge of 0 they all spring from one point.
    const part = (i / count) * 2 - 1;
    const low = part * half * 0.98;
    const high = part * ridge;
    pen.moveTo(high, -height);
    pen.quadraticCurveTo(high + (low - high) * 0.3, -height * 0.16, low, height * 0.08);
  }
  stroke(pen, alpha(NIGHT.deep, 0.34), Math.max(0.6, half / 90));
  pen.fillStyle = down(pen, -height, 0, 'rgba(255,255,255,.14)', 'rgba(255,255,255,0)');
  pen.fillRect(-half, -height, half * 2, height / 2);
}

/** A long ridge ends in two horns, a pointed roof in a golden ball. */
function ridgeLine(pen: Pen, ridge: number, height: number, colour: string): void {
  // The limit is in drawing units, not a share of the width. Tower tops pass 0, but the top roof
  // of an ordinary house less than about 11 wide falls below 3 as well and gets the ball.
  if (ridge < 3) {
    // The centre lies at 1.08 of the height and the radius is 0.1, so the ball dips slightly into
    // the tip instead of floating above it.
    circle(pen, 0, -height * 1.08, height * 0.1);
    fill(pen, GOLD.base);
    return;
  }
  pen.beginPath();
  pen.moveTo(-ridge - 1, -height);
  pen.lineTo(ridge + 1, -height);
  stroke(pen, colour, Math.max(1.4, height * 0.13));
  for (const side of [-1, 1]) {
    pen.beginPath();
    pen.moveTo(side * ridge, -height);
    // The control point lies further out than the end point, which makes the horn swing outwards
    // and then curl back in as it rises.
    pen.quadraticCurveTo(
      side * (ridge + height * 0.14),
      -height * 1.06,
      side * (ridge + height * 0.08),
      -height * 1.24,
    );
    stroke(pen, colour, Math.max(1, height * 0.09));
  }
}

/**
 * All fields may be left out; a bare house has one storey, five bays, grey tiles, lit windows and
 * no lanterns.
 */
export interface HouseStyle {
  tiers?: number;
  /**
   * Counts for the ground floor only, as upper storeys have four. It should be odd if the house is
   * to have a door, because the door takes the exact middle bay.
   */
  bays?: number;
  /** A tower ends in a point and hardly narrows. */
  tower?: boolean;
  roof?: RoofColours;
  wood?: string;
  wall?: string;
  lanterns?: 'both' | 'left' | 'right' | 'none';
  /** Without light the windows are dark. */
  lit?: boolean;
  open?: boolean;
}

/** A timber house with its doorstep on (x, y). */
export function house(pen: Pen, x: number, y: number, width: number, style: HouseStyle = {}): void {
  const tiers = style.tiers ?? 1;
  const colours = style.roof ?? TILES;
  at(pen, x, y, () => {
    softOval(pen, 0, width * 0.03, width * 0.62, width * 0.08, NIGHT.deep, 0.34);
    plinth(pen, width);
    // The y on which the next storey stands. It starts on top of the plinth, so the factor must
    // stay equal to the height used in `plinth`.
    let floor = -width * 0.05;
    // The width that the current storey is measured by. It shrinks from storey to storey while
    // `width` stays that of the whole house.
    let span = width;
    // Works from the ground up. For width 100 and two tiers the first wall goes from -5 to -29,
    // its roof lifts `floor` to -42.2, the span falls to 72, and the second wall ends at -53 under
    // a roof 19.4 high.
    for (let tier = 0; tier < tiers; tier++) {
      const top = tier === tiers - 1;
      const wallHeight = span * (tier ? 0.15 : 0.24);
      const roofHeight = span * (top ? 0.27 : 0.15);
      // The wall takes 0.78 of the span and the roof 1.12, which leaves eaves of 0.17 of the span
      // on either side.
      storey(pen, floor, span * 0.78, wallHeight, tier ? 4 : (style.bays ?? 5), tier === 0, style);
      floor -= wallHeight;
      // `ridge` is half a length, so a lower roof has a top edge of 0.72 of the span, wider than
      // the wall that stands on it next. A tower's last roof gets 0 and so ends in a point.
      const ridge = top ? (style.tower ? 0 : span * 0.27) : span * 0.36;
      // Sunk a little below the top of the wall, so that no gap shows under the eaves.
      at(pen, 0, floor + span * 0.012, () => roof(pen, span * 1.12, roofHeight, ridge, colours));
      // The next storey starts at 0.88 of a lower roof's height and, being painted later, hides
      // its ridge.
      floor -= top ? roofHeight : roofHeight * 0.88;
      span *= style.tower ? 0.86 : 0.72;
    }
    // Lanterns come after all storeys to hang in front of them, and are placed by `width`, since
    // `span` has shrunk by now.
    const hung = style.lanterns ?? 'none';
    if (hung === 'both' || hung === 'left') lantern(pen, -width * 0.43, -width * 0.2, width * 0.05);
    if (hung === 'both' || hung === 'right') lantern(pen, width * 0.43, -width * 0.2, width * 0.05);
  });
}

function plinth(pen: Pen, width: number): void {
  const height = width * 0.05;
  pen.fillStyle = down(pen, -height, 0, ...STONE);
  pen.fillRect(-width * 0.45, -height, width * 0.9, height);
  pen.fillStyle = 'rgba(255,255,255,.4)';
  pen.fillRect(-width * 0.45, -height, width * 0.9, Math.min(2, height / 4));
  // The steps widen towards the viewer and reach half a plinth's height below y 0, so they stick
  // out in front of the doorstep line.
  polygon(pen, [
    [-width * 0.09, -height],
    [width * 0.09, -height],
    [width * 0.12, height / 2],
    [-width * 0.12, height / 2],
  ]);
  fill(pen, '#B5B4A6');
  pen.beginPath();
  // Shares of the plinth's height: the lines lie at its top, its middle and on y 0.
  for (const row of [0, 0.5, 1]) {
    pen.moveTo(-width * 0.11, -height + row * height);
    pen.lineTo(width * 0.11, -height + row * height);
  }
  stroke(pen, 'rgba(40,50,50,.35)', Math.min(1, width / 160));
}

function storey(
  pen: Pen,
  floor: number,
  width: number,
  height: number,
  bays: number,
  ground: boolean,
  style: HouseStyle,
): void {
  const wall = style.wall ?? WALL;
  const wood = style.wood ?? WOOD;
  // The order below matters: posts cover the borders between bays, the beam covers the heads of
  // the posts, and the shadow lies over them all.
  const bay = width / bays;
  pen.fillStyle = down(pen, floor - height, floor, mix(wall, NIGHT.base, 0.34), wall, wall);
  pen.fillRect(-width / 2, floor - height, width, height);
  for (let i = 0; i < bays; i++) {
    const left = -width / 2 + i * bay;
    // With 5 bays the middle is 2 and gets the door; with 4 it is 1.5, which no index equals, so
    // there are windows only. Windows count as lit unless `lit` is exactly false, so leaving it
    // out means light.
    if (ground && i === (bays - 1) / 2) doorway(pen, left, floor, bay, height);
    else latticeWindow(pen, left, floor, bay, height, wood, style.lit !== false);
  }
  const post = Math.max(1.2, width * 0.028);
  // Runs one further than the bays, because a wall with 3 bays needs 4 posts. Each is centred on a
  // border, so the outer two stand half outside the wall.
  for (let i = 0; i <= bays; i++) {
    const left = -width / 2 + i * bay - post / 2;
    pen.fillStyle = across(pen, left, left + post, lighter(wood, 0.18), wood, mix(wood, NIGHT.deep, 0.4));
    pen.fillRect(left, floor - height, post, height);
  }
  pen.fillStyle = mix(wood, NIGHT.deep, 0.25);
  pen.fillRect(-width / 2 - 3, floor - height, width + 6, height * 0.1);
  // The shadow of the eaves. It is translucent and takes the top fifth of the wall, so it also
  // darkens the upper edge of the doorway but ends above the windows.
  pen.fillStyle = 'rgba(15,28,34,.42)';
  pen.fillRect(-width / 2, floor - height, width, height * 0.2);
}

/**
 * The door fills the bay but for a twentieth on each side. It knows nothing of `lit`: its glow is
 * drawn in dark houses too.
 */
function doorway(pen: Pen, left: number, floor: number, bay: number, height: number): void {
  const width = bay * 0.9;
  pen.fillStyle = down(pen, floor - height, floor, '#3A2420', '#6B3527');
  pen.fillRect(left + bay * 0.05, floor - height * 0.86, width, height * 0.86);
  // The glow reaches further than the door is wide, but it is painted into the same rectangle as
  // the dark ground, which keeps it within the frame without a clip.
  pen.fillStyle = round(
    pen,
    left + bay / 2,
    floor - height * 0.4,
    bay * 0.7,
    'rgba(255,205,120,.75)',
    'rgba(255,180,90,0)',
  );
  pen.fillRect(left + bay * 0.05, floor - height * 0.86, width, height * 0.86);
}

export function latticeWindow(
  pen: Pen,
  left: number,
  floor: number,
  bay: number,
  height: number,
  wood: string,
  lit: boolean,
): void {
  // 0.18 on either side and 0.64 between them centre the window in its bay. It covers the height
  // from 0.76 down to 0.26 above the floor.
  const x = left + bay * 0.18;
  const y = floor - height * 0.76;
  const width = bay * 0.64;
  pen.fillStyle = lit ? down(pen, y, y + height * 0.5, '#F7D795', '#E5AE62') : '#6E7268';
  pen.fillRect(x, y, width, height * 0.5);
  // Frame, three uprights and one crossbar go into one path and are stroked once, giving eight
  // panes.
  pen.beginPath();
  pen.rect(x, y, width, height * 0.5);
  for (let bar = 1; bar < 4; bar++) {
    pen.moveTo(x + (width * bar) / 4, y);
    pen.lineTo(x + (width * bar) / 4, y + height * 0.5);
  }
  pen.moveTo(x, y + height * 0.25);
  pen.lineTo(x + width, y + height * 0.25);
  stroke(pen, mix(wood, NIGHT.deep, 0.3), Math.max(0.6, bay / 36));
}

/**
 * (x, y) is the middle of the body. The cord is drawn before the body, so only its ends show,
 * above as the hanger and below as the tassel.
 */
export function lantern(pen: Pen, x: number, y: number, radius: number): void {
  softOval(pen, x, y, radius * 3.4, radius * 3.4, '#FFAA5A', 0.45);
  pen.beginPath();
  pen.moveTo(x, y - radius * 2.2);
  pen.lineTo(x, y + radius * 2);
  stroke(pen, VERMILION.dark, Math.max(0.8, radius * 0.1));
  oval(pen, x, y, radius, radius * 0.86);
  fill(pen, round(pen, x, y, radius, '#FFCF8A', '#D95A3C', '#B03528'));
  pen.fillStyle = GOLD.base;
  // The caps cover -1.02 to -0.82 and 0.82 to 1.02 of the radius; the body ends at 0.86, so both
  // overlap it slightly.
  for (const edge of [-1.02, 0.82]) pen.fillRect(x - radius * 0.45, y + radius * edge, radius * 0.9, radius * 0.2);
}

// ---------------------------------------------------------------- things that name a trade

/** The flags of whoever camps opposite the red ones. */
const RIVALS = '#3A5F86';

function flagOnPole(
  pen: Pen,
  x: number,
  y: number,
  height: number,
  letter: string,
  colour: string = VERMILION.base,
): void {
  // (x, y) is the foot of the pole. The cloth hangs to the right of it only, so callers who want a
  // flag centred must shift the pole to the left.
  const width = height * 0.3;
  pen.fillStyle = across(pen, x - 2, x + 2, '#8A5636', '#4A3024');
  pen.fillRect(x - height * 0.012, y - height, height * 0.024, height);
  pen.beginPath();
  pen.moveTo(x, y - height * 0.96);
  pen.quadraticCurveTo(x + width * 0.5, y - height * 0.9, x + width, y - height * 0.94);
  pen.lineTo(x + width * 0.94, y - height * 0.5);
  pen.quadraticCurveTo(x + width * 0.5, y - height * 0.44, x, y - height * 0.5);
  fill(pen, across(pen, x, x + width, darker(colour, 0.12), lighter(colour, 0.14), darker(colour, 0.2)));
  // An empty letter leaves the cloth blank, which several buildings use for their smaller flags.
  if (letter)
    write(pen, letter, x + width * 0.49, y - height * 0.715, width * 0.66, GOLD.light, {
      align: 'center',
      weight: 900,
    });
}

function awning(pen: Pen, x: number, y: number, width: number, colour: string): void {
  // An odd number gives both outer stripes the same colour: four in `colour` with three pale ones
  // between them.
  const stripes = 7;
  const height = width * 0.24;
  for (let i = 0; i < stripes; i++) {
    const left = x - width / 2 + (i * width) / stripes;
    const right = left + width / stripes;
    // Moves a lower corner away from the middle by 0.14 of its distance, so the awning flares. For
    // x 0 and width 100 the outer corner goes from 50 to 57. `edge` is a position, not an offset,
    // hence the subtraction of x.
    const lean = (edge: number) => edge + (edge - x) * 0.14;
    polygon(pen, [
      [left, y - height],
      [right, y - height],
      [lean(right), y],
      [lean((left + right) / 2), y + height * 0.16],
      [lean(left), y],
    ]);
    fill(
      pen,
      down(pen, y - height, y, i % 2 ? PAPER.mid : lighter(colour, 0.15), i % 2 ? PAPER.low : darker(colour, 0.1)),
    );
  }
  pen.fillStyle = WOOD;
  for (const side of [-1, 1]) pen.fillRect(x + side * width * 0.47 - width * 0.012, y, width * 0.024, width * 0.34);
}

/**
 * (x, y) is the middle of the bottom edge. The outline is a path text of the square and one
 * diagonal brace from the lower left to the upper right.
 */
function crate(pen: Pen, x: number, y: number, size: number): void {
  pen.fillStyle = down(pen, y - size, y, '#C6955F', '#835432');
  pen.fillRect(x - size / 2, y - size, size, size);
  stroke(
    pen,
    '#5C3522',
    Math.max(0.8, size * 0.07),
    outline(
      `M${x - size / 2} ${y - size}L${x + size / 2} ${y - size}L${x + size / 2} ${y}L${x - size / 2} ${y}ZM${x - size / 2} ${y}L${x + size / 2} ${y - size}`,
    ),
  );
}

function jarAt(pen: Pen, x: number, y: number, size: number): void {
  oval(pen, x, y - size * 0.42, size * 0.42, size * 0.44);
  fill(pen, across(pen, x - size * 0.42, x + size * 0.42, '#B8805A', '#6A3E28'));
  oval(pen, x, y - size * 0.84, size * 0.26, size * 0.12);
  fill(pen, VERMILION.base);
}

function goods(pen: Pen, x: number, y: number, width: number): void {
  const colours = ['#C9573F', '#E2A23C', '#5F8F62', '#7E5AA0', '#D98A5A'];
  colours.forEach((colour, i) => {
    // The middle of each heap: for width 100 and five colours they lie at -40, -20, 0, 20 and 40
    // from x.
    const left = x - width / 2 + ((i + 0.5) * width) / colours.length;
    const size = width / colours.length / 2.3;
    // Two below and one above, in this order so that the upper one overlaps the others.
    for (const [dx, dy] of [
      [-0.5, 0],
      [0.5, 0],
      [0, -0.8],
    ] as const) {
      circle(pen, left + dx * size, y - size * 0.4 + dy * size, size * 0.52);
      fill(pen, round(pen, left + dx * size - 1, y - size, size, lighter(colour, 0.4), colour));
    }
  });
  // The board starts on y while the lower goods reach a little beneath it, so it has to be painted
  // after them to cover their edges.
  pen.fillStyle = down(pen, y, y + width * 0.2, '#A9744A', '#6A4129');
  pen.fillRect(x - width * 0.53, y, width * 1.06, width * 0.2);
}

/** On its block, which stands 18 points below (0, 0). */
export function anvil(pen: Pen): void {
  // Drawn in fixed units, about 84 wide, and left to the caller to scale. The block comes first
  // and the foot of the anvil rests on its top at -6.
  fill(pen, down(pen, -6, 18, '#8A6242', '#4E3424'), outline('M-16 -6L16 -6L20 18L-20 18Z'));
  fill(
    pen,
    down(pen, -36, -4, '#9FB0B4', '#3E4C52'),
    outline('M-46 -34L-14 -34L-14 -38L36 -38C34 -26 22 -22 10 -20L12 -6L-14 -6L-12 -20C-28 -20 -40 -26 -46 -34Z'),
  );
}

function anvilAndFire(pen: Pen, width: number): void {
  softOval(pen, width * 0.12, -width * 0.12, width * 0.24, width * 0.2, '#FF9A45', 0.75);
  // The flames are drawn in fixed units and scaled by the last argument, so they have their true
  // size at width 260. The basin follows them and hides their lower ends.
  at(
    pen,
    width * 0.12,
    -width * 0.03,
    () => {
      fill(
        pen,
        down(pen, -44, 0, '#F7B267', '#D8492C'),
        outline('M0 -48C8 -32 24 -20 20 -2L-20 -2C-26 -18 -8 -26 0 -48Z'),
      );
      fill(pen, '#FFF1B0', outline('M2 -22C6 -14 12 -8 9 -2L-9 -2C-11 -10 0 -14 2 -22Z'));
      fill(pen, down(pen, -2, 16, '#8E9389', '#565F5E'), outline('M-28 -4L28 -4L24 16L-24 16Z'));
    },
    width / 260,
  );
  // Painted after the fire and set lower, so it stands in front. At width 300 its origin lies on y
  // 12 and the block ends on 30.
  at(pen, -width * 0.12, width * 0.04, () => anvil(pen), width / 300);
}

function chimney(pen: Pen, x: number, y: number, width: number): void {
  pen.fillStyle = across(pen, x - width / 2, x + width / 2, '#9A9B90', '#5F6766');
  // Reaches a fifth of its width below y. `forge` draws the chimney before the house, so the roof
  // can hide that foot.
  pen.fillRect(x - width / 2, y - width * 2, width, width * 2.2);
  pen.fillStyle = '#4A5252';
  pen.fillRect(x - width * 0.62, y - width * 2.1, width * 1.24, width * 0.3);
  // Each puff drifts further right and higher than the one before, and is larger and fainter: the
  // opacity goes from 0.62 to 0.32.
  for (let i = 0; i < 4; i++)
    softOval(
      pen,
      x + width * (0.2 + i * 0.55),
      y - width * (2.7 + i * 0.95),
      width * (0.6 + i * 0.26),
      width * (0.42 + i * 0.16),
      '#DADFD8',
      0.62 - i * 0.1,
    );
}

function tent(pen: Pen, x: number, y: number, width: number, colour: string): void {
  const height = width * 0.62;
  softOval(pen, x, y, width * 0.58, width * 0.07, NIGHT.deep, 0.34);
  polygon(pen, [
    [x, y - height],
    [x + width / 2, y],
    [x - width / 2, y],
  ]);
  fill(pen, across(pen, x - width / 2, x + width / 2, lighter(colour, 0.45), colour, darker(colour, 0.3)));
  polygon(pen, [
    [x, y - height * 0.66],
    [x + width * 0.13, y],
    [x - width * 0.13, y],
  ]);
  fill(pen, '#3A2A24');
  // The turned-back flap lies over the right edge of the dark opening, so it must follow it.
  polygon(pen, [
    [x, y - height * 0.66],
    [x + width * 0.02, y - height * 0.5],
    [x + width * 0.2, y],
    [x + width * 0.12, y],
  ]);
  fill(pen, lighter(colour, 0.55));
  pen.beginPath();
  pen.moveTo(x - width / 2, y);
  pen.lineTo(x, y - height);
  pen.lineTo(x + width / 2, y);
  stroke(pen, darker(colour, 0.5), Math.max(1, width * 0.014));
}

function palisade(pen: Pen, x: number, y: number, width: number, height: number): void {
  // The number of posts follows from the height, so they keep their proportions: 96 wide and 13
  // high gives 25. A post fills 0.86 of its share and the rest is a gap. Unlike a tent, a palisade
  // has x at its left end.
  const count = Math.round(width / (height * 0.3));
  for (let i = 0; i < count; i++) {
    const left = x + (i * width) / count;
    const post = (width / count) * 0.86;
    polygon(pen, [
      [left, y],
      [left, y - height * 0.8],
      [left + post / 2, y - height],
      [left + post, y - height * 0.8],
      [left + post, y],
    ]);
    fill(pen, across(pen, left, left + post, '#B88A5C', '#6D4526'));
  }
}

/** A stretch of crenellated stone wall with its foot on `y`. */
export function cityWall(pen: Pen, x: number, y: number, width: number, height: number): void {
  // x is the left end here. `height` must be greater than 0, since the loop over the joints steps
  // by half of it.
  pen.fillStyle = down(pen, y - height, y, '#B9B8A8', '#7F8985');
  pen.fillRect(x, y - height, width, height);
  // A wall 100 wide and 30 high gets 8. Each takes the middle 0.6 of its share and reaches just
  // below the top of the wall, so no seam shows; they reuse the gradient set for the wall.
  const merlons = Math.max(4, Math.round(width / (height * 0.42)));
  for (let i = 0; i < merlons; i++)
    pen.fillRect(x + ((i + 0.2) * width) / merlons, y - height * 1.22, (width / merlons) * 0.6, height * 0.23);
  pen.beginPath();
  for (let row = 1; row < 5; row++) {
    const top = y - height + (row * height) / 5;
    pen.moveTo(x, top);
    pen.lineTo(x + width, top);
    // Joints are half a height apart, and odd rows start a quarter further in, which staggers the
    // stones. At height 40 they stand at 10, 30, 50 in row 1 and at 0, 20, 40 in row 2.
    for (let left = x + ((row % 2) * height) / 4; left < x + width; left += height / 2) {
      pen.moveTo(left, top);
      pen.lineTo(left, top - height / 5);
    }
  }
  stroke(pen, 'rgba(40,54,56,.24)', Math.max(0.6, height / 60));
}

function archway(pen: Pen, x: number, y: number, width: number, height: number): void {
  pen.beginPath();
  pen.moveTo(x - width / 2, y);
  // The sides end where the half circle begins, so `height` must be at least half of `width`. An
  // arch 17 wide and 24 high has straight sides of 15.5 under a radius of 8.5.
  pen.lineTo(x - width / 2, y - height + width / 2);
  pen.arc(x, y - height + width / 2, width / 2, Math.PI, 0);
  pen.lineTo(x + width / 2, y);
  pen.closePath();
  fill(pen, down(pen, y - height, y, '#2A1F1C', '#5A3527'));
  // Strokes the same closed path as the fill, so the stone frame runs along the threshold as well.
  stroke(pen, '#8E9389', width * 0.09);
}

function signboard(pen: Pen, x: number, y: number, width: number, text: string): void {
  // (x, y) is the centre of the board, not its foot, and the height always follows from the width.
  // The board is drawn even if the text is empty.
  const height = width * 0.3;
  rounded(pen, x - width / 2, y - height / 2, width, height, height * 0.1);
  fill(pen, down(pen, y - height / 2, y + height / 2, '#2D4650', '#192A32'));
  stroke(pen, GOLD.base, Math.max(1, height * 0.07));
  const size = height * 0.66;
  write(pen, text, x, y + height * 0.02, size, GOLD.light, {
    align: 'center',
    spacing: size * 0.1,
    room: width * 0.86,
  });
}

/** The open gate of a town or a school: four posts and three small roofs. */
export function memorialArch(pen: Pen, x: number, y: number, width: number, text = ''): void {
  at(pen, x, y, () => {
    const span = width * 0.8;
    const posts = [-span / 2, -span * 0.24, span * 0.24, span / 2] as const;
    const tall = width * 0.4;
    softOval(pen, 0, 0, width * 0.56, width * 0.07, NIGHT.deep, 0.3);
    posts.forEach((post, i) => {
      // `i % 3` is 0 for the first and last post only, which makes the outer pair the lower one:
      // 33.6 against 46.4 at width 100.
      const height = i % 3 ? tall * 1.16 : tall * 0.84;
      const thick = width * 0.045;
      pen.fillStyle = across(pen, post - thick / 2, post + thick / 2, '#A9533F', WOOD, '#5C2B21');
      pen.fillRect(post - thick / 2, -height, thick, height);
      pen.fillStyle = down(pen, -width * 0.06, 0, ...STONE);
      pen.fillRect(post - thick, -width * 0.06, thick * 2, width * 0.06);
    });
    // `up` is the height of the beam's upper edge above the ground; the beam hangs down from
    // there.
    const beam = (from: number, to: number, up: number) => {
      pen.fillStyle = down(pen, -up, -up + width * 0.05, '#3D6468', '#2B474E');
      pen.fillRect(from, -up, to - from, width * 0.05);
      pen.fillStyle = GOLD.base;
      pen.fillRect(from, -up, to - from, 1.5);
    };
    beam(posts[0], posts[1], tall * 0.8);
    beam(posts[2], posts[3], tall * 0.8);
    beam(posts[1], posts[2], tall * 1.12);
    beam(posts[1], posts[2], tall * 0.76);
    // Position, height as a share of `tall`, and width as a share of the whole arch. The high
    // middle roof comes last and so lies over the side roofs.
    for (const [left, up, size] of [
      [(posts[0] + posts[1]) / 2, 0.82, 0.4],
      [(posts[2] + posts[3]) / 2, 0.82, 0.4],
      [0, 1.13, 0.56],
    ] as const) {
      at(pen, left, -tall * up, () => roof(pen, width * size, width * size * 0.24, width * size * 0.3, TILES));
    }
    // At width 100 the board reaches from 30.1 to 40.7 above the ground and touches both middle
    // beams, so it has to be drawn after them.
    signboard(pen, 0, -tall * 0.885, span * 0.44, text);
    // Without a text the board carries a star instead; `shrine` gets it this way.
    if (!text) star(pen, 0, -tall * 0.885, width * 0.03, true);
  });
}

// ---------------------------------------------------------------- the buildings by name

type Building = (pen: Pen, width: number) => void;

const BROWN_ROOF: RoofColours = { top: '#7A5A44', low: '#4A3428' };
const GREEN_ROOF: RoofColours = { top: '#5A7A66', low: '#2F4F42' };
const GOLD_ROOF: RoofColours = { top: '#C99A4A', low: '#8A5E24' };

/**
 * Each entry draws around a doorstep on (0, 0) and measures by `width`, while `building` moves it
 * into place. `satisfies` checks the entries yet keeps their exact names, from which
 * `BuildingKind` is derived, so a new entry here is at once a new kind.
 */
const BUILDINGS = {
  hall(pen, width) {
    house(pen, 0, 0, width, { tiers: 2, bays: 7, lanterns: 'both' });
  },
  // The call inside reaches the function `house` of the module, not this entry, because a method's
  // name is not a variable in its own body.
  house(pen, width) {
    house(pen, 0, 0, width, { lanterns: 'right' });
  },
  forge(pen, width) {
    chimney(pen, width * 0.3, -width * 0.34, width * 0.09);
    house(pen, 0, 0, width, { bays: 3, roof: BROWN_ROOF, wall: '#D9CDB4', lit: true });
    // The open workshop is painted over the finished front and hides the doorway and the inner
    // part of both windows. Fire and anvil have to follow it.
    pen.fillStyle = down(pen, -width * 0.25, -width * 0.04, '#2A1B17', '#5A2E1E');
    pen.fillRect(-width * 0.26, -width * 0.24, width * 0.52, width * 0.2);
    anvilAndFire(pen, width);
    flagOnPole(pen, -width * 0.44, 0, width * 0.5, '铁');
  },
  market(pen, width) {
    house(pen, 0, -width * 0.04, width * 0.8, { tiers: 2, bays: 5 });
    // The goods are drawn after the awning of their stall, so they stand in front of its posts.
    for (const [side, colour] of [
      [-0.29, VERMILION.base],
      [0.29, '#4C8A77'],
    ] as const) {
      awning(pen, side * width, -width * 0.15, width * 0.4, colour);
      goods(pen, side * width, -width * 0.02, width * 0.32);
    }
    flagOnPole(pen, width * 0.47, 0, width * 0.46, '市', '#C4752B');
  },
  dock(pen, width) {
    house(pen, -width * 0.16, -width * 0.12, width * 0.6, { bays: 3, roof: BROWN_ROOF, lanterns: 'right' });
    pen.fillStyle = down(pen, -width * 0.06, width * 0.1, '#A9CBC8', '#6F9EA2');
    pen.beginPath();
    pen.ellipse(0, width * 0.04, width * 0.56, width * 0.1, 0, 0, Math.PI * 2);
    pen.fill();
    pen.fillStyle = down(pen, -width * 0.12, -width * 0.05, '#B98A5C', '#7A4F30');
    pen.fillRect(-width * 0.46, -width * 0.12, width * 0.68, width * 0.045);
    // Gives five piles, at -0.42, -0.27, -0.12, 0.03 and 0.18. They reuse the gradient of the deck
    // and reach down into the water painted before.
    for (let post = -0.42; post <= 0.2; post += 0.15)
      pen.fillRect(post * width, -width * 0.12, width * 0.022, width * 0.15);
    boat(pen, width * 0.24, width * 0.03, width * 0.48, -1);
    crate(pen, -width * 0.36, -width * 0.12, width * 0.07);
    crate(pen, -width * 0.28, -width * 0.12, width * 0.055);
    flagOnPole(pen, -width * 0.46, -width * 0.1, width * 0.46, '渡', '#4583B8');
  },
  temple(pen, width) {
    house(pen, 0, 0, width, { tiers: 2, bays: 5, roof: GOLD_ROOF, wood: '#A8443A', wall: '#D8B48C' });
    // The incense burner is drawn in fixed units, with its true size at width 420. The outer
    // sticks lean apart, from 12 at the foot to 14.4 at the tip.
    at(
      pen,
      0,
      width * 0.09,
      () => {
        fill(
          pen,
          down(pen, -30, 10, '#D9A94B', '#7A5018'),
          outline('M-34 -26L34 -26C34 -6 24 4 14 6L18 18L-18 18L-14 6C-24 4 -34 -6 -34 -26Z'),
        );
        stroke(pen, '#6B4717', 2.4, outline('M-40 -28L40 -28'));
        for (const stick of [-12, 0, 12]) stroke(pen, '#B33B2B', 2.4, outline(`M${stick} -28L${stick * 1.2} -50`));
      },
      width / 420,
    );
    for (let i = 0; i < 3; i++)
      softOval(
        pen,
        width * (i * 0.03 - 0.02),
        -width * (0.08 + i * 0.07),
        width * (0.03 + i * 0.012),
        width * 0.035,
        '#F3F1E6',
        0.55,
      );
  },
  tower(pen, width) {
    // `bays` shapes only the ground floor. At width 100 the five storeys with their roofs come to
    // about 92 in height, not counting the ball.
    house(pen, 0, 0, width * 0.72, { tiers: 5, bays: 3, tower: true });
  },
  gate(pen, width) {
    const wall = width * 0.3;
    softOval(pen, 0, 0, width * 0.56, width * 0.06, NIGHT.deep, 0.34);
    cityWall(pen, -width / 2, 0, width, wall);
    // Stands between the top of the wall and the tips of the merlons. Being painted after the
    // wall, it covers the merlons in the middle.
    house(pen, 0, -wall * 1.12, width * 0.66, { tiers: 2, bays: 5 });
    archway(pen, 0, 0, width * 0.17, wall * 0.8);
    // The cloth hangs to the right of its pole, so both poles are moved left by a little less than
    // half its width.
    for (const side of [-1, 1])
      flagOnPole(pen, side * width * 0.42 - width * 0.03, -wall, width * 0.24, '', VERMILION.base);
  },
  camp(pen, width) {
    // Camps are painted from back to front: the fence, two tents, then the large tent lowest on
    // the picture. The blank flag starts just below that tent's peak and so must follow it.
    palisade(pen, -width * 0.48, -width * 0.16, width * 0.96, width * 0.13);
    tent(pen, -width * 0.25, -width * 0.06, width * 0.4, '#8B6B4A');
    tent(pen, width * 0.27, -width * 0.06, width * 0.4, '#5F7A6A');
    tent(pen, 0, width * 0.02, width * 0.56, '#A8553F');
    flagOnPole(pen, -width * 0.02, -width * 0.3, width * 0.3, '');
    flagOnPole(pen, -width * 0.46, 0, width * 0.42, '帅');
  },
  /** Whoever lies opposite, in colours of his own. */
  rivalCamp(pen, width) {
    palisade(pen, -width * 0.48, -width * 0.16, width * 0.96, width * 0.13);
    tent(pen, width * 0.02, -width * 0.08, width * 0.34, '#8B6B4A');
    tent(pen, -width * 0.27, -width * 0.02, width * 0.42, '#6E6A80');
    tent(pen, width * 0.22, width * 0.02, width * 0.54, '#3F6A78');
    flagOnPole(pen, width * 0.2, -width * 0.29, width * 0.3, '', RIVALS);
    flagOnPole(pen, -width * 0.47, 0, width * 0.42, '将', RIVALS);
  },
  manor(pen, width) {
    // From far to near: main house, wings, pines, the wall in front and at last the gatehouse.
    house(pen, 0, -width * 0.16, width * 0.62, { tiers: 2, bays: 5 });
    for (const side of [-1, 1]) house(pen, side * width * 0.32, -width * 0.08, width * 0.34, { bays: 3 });
    for (const side of [-1, 1]) pine(pen, side * width * 0.47, -width * 0.02, width * 0.26, 5 + side);
    const wall = width * 0.09;
    for (const side of [-1, 1]) {
      // The wall runs from -0.5 to -0.1 and from 0.1 to 0.5 of the width. The gap of 0.2 is just
      // filled by the front of the gatehouse, whose own wall is 0.78 of 0.26.
      const left = side < 0 ? -width / 2 : width * 0.1;
      pen.fillStyle = down(pen, -wall, 0, '#F4ECDA', '#CDBF9F');
      pen.fillRect(left, -wall, width * 0.4, wall);
      pen.fillStyle = down(pen, -wall * 1.3, -wall * 0.9, TILES.top, TILES.low);
      pen.fillRect(left - 2, -wall * 1.25, width * 0.4 + 4, wall * 0.35);
    }
    house(pen, 0, width * 0.02, width * 0.26, { bays: 3, lanterns: 'both' });
  },
  inn(pen, width) {
    house(pen, 0, 0, width, { tiers: 2, bays: 5, lanterns: 'both' });
    flagOnPole(pen, width * 0.4, 0, width * 0.62, '酒', '#B8863B');
    for (const [left, size] of [
      [-0.42, 0.09],
      [-0.34, 0.075],
      [-0.38, 0.06],
    ] as const)
      jarAt(pen, left * width, width * 0.03, width * size);
  },
  arena(pen, width) {
    house(pen, 0, -width * 0.2, width * 0.5, { tiers: 1, bays: 3, roof: GREEN_ROOF });
    polygon(pen, [
      [-width * 0.38, -width * 0.2],
      [width * 0.38, -width * 0.2],
      [width * 0.5, -width * 0.02],
      [-width * 0.5, -width * 0.02],
    ]);
    fill(pen, down(pen, -width * 0.2, 0, '#E3D7BC', '#B9AE94'));
    oval(pen, 0, -width * 0.11, width * 0.2, width * 0.055);
    stroke(pen, VERMILION.base, width * 0.012);
    pen.fillStyle = down(pen, -width * 0.02, width * 0.06, '#A9553F', '#6B3024');
    pen.fillRect(-width / 2, -width * 0.02, width, width * 0.07);
    // Flags further out than 0.4 stand on the front edge of the platform and the inner two on its
    // back edge. The sign also picks the side: red left, blue right.
    for (const side of [-0.49, -0.35, 0.31, 0.45])
      flagOnPole(
        pen,
        side * width,
        -width * (Math.abs(side) > 0.4 ? 0.02 : 0.2),
        width * 0.34,
        '',
        side < 0 ? VERMILION.base : '#4583B8',
      );
  },
  library(pen, width) {
    house(pen, 0, 0, width * 0.86, { tiers: 3, bays: 5, roof: GREEN_ROOF, lanterns: 'both' });
  },
  /** The one library whose manuals everybody may draw. */
  manuals(pen, width) {
    // The same house as `library`, so both calls must change together if the two are to stay
    // alike. The board comes afterwards, over the lowest eaves.
    house(pen, 0, 0, width * 0.86, { tiers: 3, bays: 5, roof: GREEN_ROOF, lanterns: 'both' });
    signboard(pen, 0, -width * 0.235, width * 0.24, '藏经');
  },
  shrine(pen, width) {
    rock(pen, -width * 0.34, 0, width * 0.16);
    rock(pen, width * 0.34, 0, width * 0.13);
    memorialArch(pen, 0, 0, width);
  },
  tomb(pen, width) {
    rock(pen, -width * 0.2, 0, width * 0.34, '#A9B0A4', '#566460');
    rock(pen, width * 0.2, 0, width * 0.36, '#9CA59A', '#4D5B58');
    pen.fillStyle = down(pen, -width * 0.34, 0, '#B9B8A8', '#6F7A76');
    pen.fillRect(-width * 0.2, -width * 0.3, width * 0.4, width * 0.3);
    pen.fillRect(-width * 0.25, -width * 0.34, width * 0.5, width * 0.05);
    archway(pen, 0, 0, width * 0.2, width * 0.24);
    for (const side of [-1, 1]) lantern(pen, side * width * 0.3, -width * 0.13, width * 0.03);
  },
  farm(pen, width) {
    // Each strip is nearer and wider than the last: at width 100 the upper edges lie at -10, -6,
    // -2 and 2, and half the width grows from 40 to 49. The houses follow and cover the rear
    // strips.
    for (let row = 0; row < 4; row++) {
      polygon(pen, [
        [-width * (0.4 + row * 0.03), -width * (0.1 - row * 0.04)],
        [width * (0.4 + row * 0.03), -width * (0.1 - row * 0.04)],
        [width * (0.42 + row * 0.03), -width * (0.075 - row * 0.04)],
        [-width * (0.42 + row * 0.03), -width * (0.075 - row * 0.04)],
      ]);
      fill(pen, row % 2 ? '#A9C07A' : '#D9C27A');
    }
    house(pen, -width * 0.14, -width * 0.1, width * 0.5, { bays: 3, roof: { top: '#D9B878', low: '#9C7842' } });
    house(pen, width * 0.26, -width * 0.08, width * 0.3, { bays: 3, roof: { top: '#D9B878', low: '#9C7842' } });
  },
  /** Sacks of grain lie before a roof of straw. */
  granary(pen, width) {
    house(pen, 0, -width * 0.06, width * 0.84, { bays: 3, roof: { top: '#D9B878', low: '#9C7842' } });
    for (const [dx, dy] of [
      [-0.3, -0.01],
      [-0.2, -0.01],
      [-0.25, -0.07],
      [0.25, 0],
      [0.35, 0.01],
    ] as const) {
      oval(pen, width * dx, width * dy, width * 0.065, width * 0.045);
      fill(pen, down(pen, width * (dy - 0.045), width * (dy + 0.045), '#EBD6A6', '#B08E5E'));
      stroke(pen, '#7B5333', width * 0.008);
    }
  },
  mine(pen, width) {
    rock(pen, 0, 0, width * 0.46, '#AEB5AA', '#5F6D6A');
    rock(pen, -width * 0.3, 0, width * 0.22, '#BCC2B6', '#6F7D79');
    archway(pen, 0, 0, width * 0.24, width * 0.22);
    for (const [left, colour] of [
      [0.26, '#E2B24C'],
      [0.34, '#F0C864'],
      [0.3, '#C98A2A'],
    ] as const)
      rock(pen, width * left, width * 0.02, width * 0.05, lighter(colour, 0.5), colour);
    crate(pen, -width * 0.24, width * 0.02, width * 0.08);
  },
  /** Brine is drawn from a well under a wheel, and dries in white pans. */
  saltworks(pen, width) {
    house(pen, -width * 0.2, -width * 0.12, width * 0.44, { bays: 3, roof: BROWN_ROOF });
    for (const [dx, dy] of [
      [0.02, 0.0],
      [0.24, 0.02],
      [-0.24, 0.03],
    ] as const) {
      oval(pen, width * dx, width * dy, width * 0.13, width * 0.035);
      fill(pen, '#8F8A7A');
      // The white is smaller and raised by 0.008, so the grey pan shows as a thick rim in front
      // and a hairline behind.
      oval(pen, width * dx, width * (dy - 0.008), width * 0.11, width * 0.026);
      fill(pen, '#F7F6EF');
    }
    for (const side of [-1, 1])
      brush(
        pen,
        width * (0.25 + side * 0.1),
        -width * 0.06,
        width * 0.25,
        -width * 0.24,
        width * 0.25,
        -width * 0.42,
        9,
        WOOD,
      );
    circle(pen, width * 0.25, -width * 0.36, width * 0.1);
    stroke(pen, '#6E4A32', width * 0.022);
    // The well is drawn over the frame and wheel. Its corner radius is in drawing units and does
    // not grow with the building.
    rounded(pen, width * 0.18, -width * 0.12, width * 0.14, width * 0.08, 6);
    fill(pen, down(pen, -width * 0.12, -width * 0.04, ...STONE));
  },
  /** Felled trunks lie under those that still stand. */
  lumberyard(pen, width) {
    pine(pen, -width * 0.36, -width * 0.08, width * 0.5, 3);
    pine(pen, width * 0.38, -width * 0.1, width * 0.56, 7);
    house(pen, -width * 0.04, -width * 0.12, width * 0.42, { bays: 3, roof: GREEN_ROOF });
    for (const [dx, dy] of [
      [-0.12, 0.0],
      [0, 0.0],
      [0.12, 0.0],
      [-0.06, -0.055],
      [0.06, -0.055],
    ] as const) {
      // The pairs are laid out around the middle of the pile, and 0.1 moves the whole pile to the
      // right. The two upper trunks lie above the gaps of the lower three.
      circle(pen, width * (dx + 0.1), width * dy, width * 0.04);
      fill(pen, '#C99C66');
      stroke(pen, '#7B5333', width * 0.012);
      circle(pen, width * (dx + 0.1), width * dy, width * 0.018);
      stroke(pen, '#A97B4B', width * 0.006);
    }
  },
  /** Lengths of dyed cloth hang out to dry. */
  weavery(pen, width) {
    house(pen, 0, -width * 0.14, width * 0.6, { bays: 5, roof: TILES });
    const rail = -width * 0.2;
    for (const side of [-0.42, 0, 0.42])
      brush(pen, width * side, width * 0.03, width * side, -width * 0.1, width * side, rail, 8, WOOD);
    const dyes = ['#4583B8', '#C8563F', '#E9C36B', '#5E9A7C', '#B7A4CF', '#E4DCCB'];
    for (const [index, dye] of dyes.entries()) {
      // Six cloths of 0.11 at steps of 0.135 run from -0.4 to 0.385, which keeps them between the
      // outer poles at 0.42. Every second one hangs 0.03 longer.
      const left = width * (-0.4 + index * 0.135);
      pen.fillStyle = down(pen, rail, width * 0.02, lighter(dye, 0.25), dye);
      pen.fillRect(left, rail, width * 0.11, width * (0.17 + (index % 2) * 0.03));
    }
    // Drawn last to cover the upper edges of the cloths.
    brush(pen, -width * 0.45, rail, 0, rail + 3, width * 0.45, rail, 7, WOOD);
  },
} satisfies Record<string, Building>;

export type BuildingKind = keyof typeof BUILDINGS;

/**
 * `Object.keys` is typed as plain strings, hence the cast. The order is that of the entries above,
 * so moving one reorders this list.
 */
export const BUILDING_KINDS = Object.keys(BUILDINGS) as BuildingKind[];

/** Draws a building `width` wide with its doorstep on (x, y). */
export function building(pen: Pen, kind: BuildingKind, x: number, y: number, width: number): void {
  at(pen, x, y, () => BUILDINGS[kind](pen, width));
}

/**
 * The first pattern that matches wins, so the order of the rows matters: a name with both
 * `shaolin` and `cangjing` becomes a temple, not the house of manuals. Words match anywhere in the
 * name, those with `$` only at its end, and capitals do not match.
 */
const BUILDING_WORDS: readonly (readonly [RegExp, BuildingKind])[] = [
  [/duanzao|tiejiang|forge|bingqi/, 'forge'],
  [/shangdian|shop|market|jishi|paimai/, 'market'],
  [/dukou|matou|dock|chuan/, 'dock'],
  [/simiao|temple|shaolin|si$/, 'temple'],
  [/ta$|tower|wanglou|wanansi|was/, 'tower'],
  [/chengmen|gate|guan$/, 'gate'],
  [/yingdi|camp|junying|ying$/, 'camp'],
  [/zhuangyuan|manor|lingdi|fu$/, 'manor'],
  [/kezhan|yizhan|inn|jiulou/, 'inn'],
  [/leitai|arena|lunjian|yanwu/, 'arena'],
  [/cangjing/, 'manuals'],
  [/cangshu|library/, 'library'],
  [/mu$|gumu|tomb/, 'tomb'],
  [/nongtian|farm|tian$/, 'farm'],
  [/kuang|mine|jinkuang|gold/, 'mine'],
  [/liangcang/, 'granary'],
  [/yanjing/, 'saltworks'],
  [/muchang/, 'lumberyard'],
  [/buzhuang/, 'weavery'],
];

/** The building that a picture's name tells, if it does. */
export function buildingFor(name: string): BuildingKind | undefined {
  // No match gives undefined. The patterns must stay without the `g` flag, with which `test` would
  // remember a position from one call to the next.
  return BUILDING_WORDS.find(([pattern]) => pattern.test(name))?.[1];
}

/** Villages of one roof grow to walled capitals: levels 1 to 5. */
export function townThumbnail(pen: Pen, x: number, y: number, width: number, level: number, id: string | number): void {
  // Levels outside the range count as the nearest one, so 0 draws a village and 9 a capital.
  const size = Math.max(1, Math.min(5, level));
  // The roofs are drawn from a sequence that starts from the id. `next` is called once per lesser
  // house in drawing order, so another call in between would change the roofs of existing towns.
  const next = chance(hash(id));
  softOval(pen, x, y + width * 0.03, width * 0.6, width * 0.2, '#FAF7E8', 0.95);
  // Offset and width as shares of the whole picture. The first is the chief house, and a town of
  // level n takes the first n.
  const spots = [
    [0, 0, 0.62],
    [-0.32, 0.02, 0.4],
    [0.33, 0.03, 0.42],
    [-0.16, 0.09, 0.34],
    [0.18, 0.1, 0.34],
  ] as const;
  // Grey tiles are listed twice so that they come up more often.
  const roofs = [TILES, TILES, GREEN_ROOF, BROWN_ROOF];
  // Nearer houses have to cover those behind, so they are drawn by rising dy. The table already
  // has this order, and the sort keeps it right if a row is added elsewhere. `slice` makes a copy,
  // so the table itself is not changed.
  const houses = spots.slice(0, size).sort((a, b) => a[1] - b[1]);
  for (const [dx, dy, part] of houses) {
    // The chief house is known by its width alone, so no other spot may use 0.62.
    const chief = part === spots[0][2];
    // The chief house has 1, 2, 2, 3 and 3 storeys at levels 1 to 5.
    house(pen, x + dx * width, y + dy * width, width * part, {
      tiers: chief ? Math.min(3, 1 + (size >> 1)) : 1,
      bays: 3,
      roof: chief ? TILES : pick(roofs, next()),
    });
  }
  // Each return ends the smaller towns: level 4 adds the wall and its arch, level 5 the golden
  // roofs.
  if (size < 4) return;
  cityWall(pen, x - width / 2, y + width * 0.2, width, width * 0.1);
  archway(pen, x, y + width * 0.2, width * 0.09, width * 0.085);
  if (size < 5) return;
  // The wall's top lies at y + 0.1 of the width, so this house and the two at the ends stand upon
  // it.
  house(pen, x, y + width * 0.1, width * 0.24, { bays: 3, roof: GOLD_ROOF });
  for (const side of [-1, 1])
    house(pen, x + side * width * 0.45, y + width * 0.1, width * 0.16, { bays: 3, roof: GOLD_ROOF });
}

/** A curved stone bridge over a stream. */
export function bridge(pen: Pen, x: number, y: number, width: number): void {
  // Drawn in fixed units from -100 to 100, so that the last argument scales it to the wanted
  // width.
  at(
    pen,
    x,
    y,
    () => {
      // The path goes over the back of the bridge and returns along the underside of the arch,
      // which leaves the opening free for what was painted before.
      fill(
        pen,
        down(pen, -50, 0, '#D5D2C2', '#8E9389'),
        outline('M-100 0C-60 -46 60 -46 100 0L64 0C50 -22 -50 -22 -64 0Z'),
      );
      stroke(pen, '#E9E5D4', 5, outline('M-102 -6C-60 -56 60 -56 102 -6'));
      // Feet and tops rise by the same amount towards the middle, so each post is 16 tall: at 72
      // from 19.9 to 35.9 above the ground, at 15 from 33.6 to 49.6.
      for (const post of [-72, -44, -15, 15, 44, 72])
        brush(
          pen,
          post,
          -18 - (80 - Math.abs(post)) * 0.24,
          post,
          -30,
          post,
          -34 - (80 - Math.abs(post)) * 0.24,
          3,
          '#8E9389',
        );
    },
    width / 200,
  );
}
