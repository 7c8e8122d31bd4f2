/** Everything a screen is built of: panels, bars, buttons, cells and small marks. */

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
  noShadow,
  notched,
  outline,
  type Paint,
  type Pen,
  round,
  rounded,
  shadow,
  smoothNoise,
  stroke,
  write,
  writeDown,
} from './canvas';
import { GOLD, INK, JADE, NIGHT, PAPER, quality, VERMILION, WHITE } from './palette';
import { paperFibres, silkWeave } from './textures';
import { breadthOf } from './wording';

/** What a picture of a control may show; one below the other these are the states of a button skin. */
export type ButtonState = 'normal' | 'pressed' | 'disabled';
/**
 * The rank chooses the colours only while the button can be used; a disabled one looks the same in
 * every rank.
 */
export type ButtonRank = 'main' | 'second' | 'quiet';

// ---------------------------------------------------------------- small marks

export function diamond(pen: Pen, x: number, y: number, size: number, colour: Paint): void {
  // The size is the side of the square before it is set on its corner: 10 reaches 7.07 each way,
  // about 14 from tip to tip.
  const half = size * Math.SQRT1_2;
  pen.beginPath();
  pen.moveTo(x, y - half);
  pen.lineTo(x + half, y);
  pen.lineTo(x, y + half);
  pen.lineTo(x - half, y);
  pen.closePath();
  fill(pen, colour);
}

/** A line that thins out to both sides of a diamond. */
export function divider(pen: Pen, x: number, y: number, width: number, colour: string = GOLD.dark): void {
  for (const side of [-1, 1]) {
    // Each arm starts 14 from the middle, which leaves air beside the diamond's 6.4. The width
    // counts both arms together.
    brush(pen, x + side * 14, y, x + (side * width) / 4, y, x + (side * width) / 2, y, 1.6, colour);
  }
  diamond(pen, x, y, 9, colour);
}

/**
 * A paper disc with a red one of 0.76 of its radius on top, so the rim grows with the dot. Only
 * the paper casts a shadow. An empty count leaves a bare dot.
 */
export function redDot(pen: Pen, x: number, y: number, radius: number, count = ''): void {
  pen.save();
  shadow(pen, 'rgba(60,0,0,.4)', 4, 2);
  circle(pen, x, y, radius);
  fill(pen, PAPER.light);
  noShadow(pen);
  circle(pen, x, y, radius * 0.76);
  // The light spot sits up and to the left of the middle, which makes the flat disc look domed.
  fill(pen, round(pen, x - radius * 0.25, y - radius * 0.35, radius, '#F0705A', '#CF2F22'));
  if (count) write(pen, count, x, y + 1, radius * 1.12, WHITE, { align: 'center', sans: true, weight: 700 });
  pen.restore();
}

/**
 * Ten corners, turn about at the full radius and at 0.46 of it, give five points. An unlit star
 * keeps the shape but takes a faint dark fill and a pale edge, so a row of stars keeps its
 * spacing.
 */
export function star(pen: Pen, x: number, y: number, radius: number, lit: boolean, colour = '#E2A23C'): void {
  pen.beginPath();
  for (let i = 0; i < 10; i++) {
    // Starting at minus a quarter turn puts the first point straight up; each step is 36 degrees.
    // The first lineTo of an empty path only sets the start.
    const angle = -Math.PI / 2 + (i * Math.PI) / 5;
    const reach = i % 2 ? radius * 0.46 : radius;
    pen.lineTo(x + Math.cos(angle) * reach, y + Math.sin(angle) * reach);
  }
  pen.closePath();
  pen.lineJoin = 'round';
  fill(pen, lit ? down(pen, y - radius, y + radius, lighter(colour, 0.72), colour) : alpha(NIGHT.deep, 0.35));
  stroke(pen, lit ? darker(colour, 0.55) : alpha(PAPER.light, 0.5), Math.max(1, radius * 0.12));
}

/** A carved seal of one, two or four characters; without characters, a carved cloud. */
export function seal(
  pen: Pen,
  x: number,
  y: number,
  size: number,
  text: string,
  colour: string = VERMILION.base,
): void {
  rounded(pen, x, y, size, size, size * 0.1);
  fill(pen, colour);
  rounded(pen, x + size * 0.06, y + size * 0.06, size * 0.88, size * 0.88, size * 0.06);
  stroke(pen, alpha(PAPER.light, 0.8), size * 0.025);
  // Spreading the string counts whole characters even where one takes two code units. Whatever
  // follows the fourth is dropped.
  const letters = [...text].slice(0, 4);
  const style = { align: 'center', weight: 900 } as const;
  // Place and height are shares of the seal's side, so one set of numbers serves every size.
  const letter = (index: number, across_: number, down_: number, part: number) =>
    write(pen, letters[index] ?? '', x + size * across_, y + size * down_, size * part, PAPER.light, style);
  if (letters.length === 0) carvedCloud(pen, x + size / 2, y + size / 2, size / 100);
  else if (letters.length === 1) letter(0, 0.5, 0.52, 0.68);
  else if (letters.length === 2)
    [0.3, 0.72].forEach((row, i) => {
      // Two characters stand one above the other, smaller than a single one: 0.42 of the side
      // against 0.68.
      letter(i, 0.5, row, 0.42);
    });
  else
    letters.forEach((_, i) => {
      // Read in columns from the right, as on a carved seal: the first two go down the right side
      // at 0.71, the next down the left at 0.29. An odd index takes the lower row.
      letter(i, i < 2 ? 0.71 : 0.29, i % 2 ? 0.72 : 0.3, 0.4);
    });
}

/**
 * The cloud is drawn round its own middle for a seal of 100, and the line is scaled with it: a
 * seal of 50 gets a line of 3.5.
 */
function carvedCloud(pen: Pen, x: number, y: number, scale: number): void {
  at(
    pen,
    x,
    y,
    () => {
      pen.lineCap = 'round';
      stroke(
        pen,
        PAPER.light,
        7,
        outline('M-30 14C-36 -2 -18 -12 -8 -4C-10 -26 24 -28 22 -6C38 -8 38 16 24 16L-18 16C-4 18 -6 2 -16 4'),
      );
    },
    scale,
  );
}

function cornerDots(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  inset: number,
  radius: number,
): void {
  // The dots stand equally far from both edges at each corner; the caller chooses an inset that
  // clears the notch.
  for (const dotX of [x + inset, x + width - inset]) {
    for (const dotY of [y + inset, y + height - inset]) {
      circle(pen, dotX, dotY, radius);
      fill(pen, GOLD.base);
    }
  }
}

// ---------------------------------------------------------------- grounds

export interface GroundStyle {
  /**
   * A radius is a wish, since each ground limits it by its own measures. A paint replaces the
   * usual gradient, and with it the opacity, which only plaque() reads. The shadow is on unless it
   * is set to false, and innerPanel() has none.
   */
  radius?: number;
  paint?: Paint;
  shadow?: boolean;
  opacity?: number;
}

/** Rice paper in a night frame: the ground for reading. */
export function panel(pen: Pen, x: number, y: number, width: number, height: number, style: GroundStyle = {}): void {
  // At most a fifth of the shorter side, so that notches on a small panel don't eat its edges: a
  // panel 60 high gets 12 and not 20.
  const radius = Math.min(style.radius ?? 20, Math.min(width, height) / 5);
  pen.save();
  if (style.shadow !== false) shadow(pen, 'rgba(10,20,24,.45)', 24, 8);
  notched(pen, x, y, width, height, radius);
  fill(pen, style.paint ?? down(pen, y, y + height, PAPER.light, PAPER.mid, PAPER.low));
  // The shadow must go before the fibres and the lines, or each of them would cast one of its own.
  noShadow(pen);
  // This fills the path that is still standing from the ground, so the fibres end exactly at the
  // notched edge.
  fill(pen, paperFibres(pen));
  stroke(pen, NIGHT.raised, 4);
  notched(pen, x + 9, y + 9, width - 18, height - 18, radius - 2);
  stroke(pen, alpha(GOLD.dark, 0.55), 1.5);
  // Small panels go without dots. With the usual radius of 20 they appear once the shorter side is
  // 80 or more.
  if (radius >= 16) cornerDots(pen, x, y, width, height, radius * 0.62 + 4, 3.5);
  pen.restore();
}

/** A quiet field on paper that groups a few lines. */
export function innerPanel(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  style: GroundStyle = {},
): void {
  // Only the height limits the notch here, as these fields are mostly low and wide: 32 high gives
  // 8.
  notched(pen, x, y, width, height, Math.min(style.radius ?? 12, height / 4));
  fill(pen, style.paint ?? alpha('#B79F6C', 0.17));
  stroke(pen, alpha(GOLD.dark, 0.32), 1.5);
}

/** Night silk with a gold line: names, prices, titles over pictures. */
export function plaque(pen: Pen, x: number, y: number, width: number, height: number, style: GroundStyle = {}): void {
  const radius = Math.min(style.radius ?? 12, height / 4);
  const opacity = style.opacity ?? 0.94;
  pen.save();
  if (style.shadow !== false) shadow(pen, 'rgba(10,20,24,.35)', 12, 4);
  notched(pen, x, y, width, height, radius);
  // The opacity goes into both ends of the gradient and not into the pen, so the gold line drawn
  // later keeps its own strength.
  fill(pen, style.paint ?? down(pen, y, y + height, alpha(NIGHT.raised, opacity), alpha(NIGHT.deep, opacity)));
  noShadow(pen);
  // The inner line takes 4 from each side; a plaque of 24 or less would have too little left
  // between the two lines for its text.
  if (height > 24) {
    notched(pen, x + 4, y + 4, width - 8, height - 8, radius - 1);
    stroke(pen, alpha(GOLD.base, 0.6), 1.5);
  }
  pen.restore();
}

/** Lies over a picture on paper: its corners become the paper's notched ones. */
export function pictureFrame(pen: Pen, width: number, height: number): void {
  pen.save();
  pen.beginPath();
  pen.rect(0, 0, width, height);
  fill(pen, PAPER.mid);
  // From here on painting erases: the notched opening is cut out of the paper, and only the
  // corners and a thin rim remain. It also erases whatever already stands on the same canvas, so
  // the frame has to be made on a layer of its own. The fill colour doesn't show.
  pen.globalCompositeOperation = 'destination-out';
  notched(pen, 1, 1, width - 2, height - 2, 14);
  fill(pen, INK.title);
  pen.restore();
  // After the restore the pen paints normally again. The line is 4 wide and runs 2 from the edge,
  // so it hides the cut, which lies 1 from the edge.
  notched(pen, 2, 2, width - 4, height - 4, 14);
  stroke(pen, NIGHT.raised, 4);
  notched(pen, 7, 7, width - 14, height - 14, 13);
  stroke(pen, alpha(GOLD.base, 0.7), 1.5);
}

/** The plaque on the top edge of a pop-up, with a diamond at each side of the title. */
export function titlePlaque(pen: Pen, x: number, y: number, width: number, height: number): void {
  plaque(pen, x, y, width, height, { radius: 16, paint: down(pen, y, y + height, NIGHT.sheen, NIGHT.base) });
  // The diamonds stand 34 from each end: at a width of 300 they are at 34 and 266. A plaque of 250
  // or less leaves that room to the title.
  if (width > 250) for (const side of [0, 1]) diamond(pen, x + 34 + side * (width - 68), y + height / 2, 9, GOLD.base);
}

/** The bar over a full window. Two pale ridges stand behind the title. */
export function titleBar(pen: Pen, x: number, y: number, width: number, height: number): void {
  pen.save();
  pen.beginPath();
  pen.rect(x, y, width, height);
  fill(pen, down(pen, y, y + height, NIGHT.raised, NIGHT.base));
  // The bar's rectangle is still the current path and becomes the clip. The ridges reach below
  // their foot line and would otherwise run out under the bar.
  pen.clip();
  // The farther ridge comes first and stands higher; the nearer one, with its foot on the bar's
  // lower edge, covers part of it.
  paleRidge(pen, x, y + height * 0.82, width, height * 0.52, 31, 4, alpha('#7FA3A6', 0.28));
  paleRidge(pen, x, y + height, width, height * 0.38, 8, 5, alpha('#9CBDBB', 0.26));
  pen.restore();
  pen.fillStyle = GOLD.base;
  pen.fillRect(x, y + height - 5, width, 2);
  pen.fillStyle = alpha(GOLD.base, 0.4);
  pen.fillRect(x, y + height - 1, width, 1);
}

/** What stands left of a window's title: a line that grows towards a diamond. Right of it stands the same, mirrored. */
export function titleSide(pen: Pen, x: number, y: number, width: number): void {
  // The line ends 18 before the right end and the diamond's middle is 8 before it, which leaves a
  // gap of about 5 between them.
  pen.fillStyle = across(pen, x, x + width - 18, alpha(GOLD.base, 0), GOLD.base);
  pen.fillRect(x, y - 1, width - 18, 2);
  diamond(pen, x + width - 8, y, 7, GOLD.base);
}

/**
 * A mountain line made from noise: y is the level of the foot, rise scales the height, and the
 * number of peaks says how far along the noise the width reaches. The shape closes at y + rise,
 * below the foot, so the caller has to clip it.
 */
function paleRidge(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  rise: number,
  seed: number,
  peaks: number,
  colour: string,
): void {
  const noise = smoothNoise(seed);
  pen.beginPath();
  pen.moveTo(x, y + rise);
  for (let step = 0; step <= 90; step++) {
    const t = (step / 90) * peaks;
    // Slow noise gives the mountains and a faster, weaker share the crags. The power of 1.5
    // presses low values down, so valleys grow wide and tops stand out.
    pen.lineTo(x + (width * step) / 90, y - (noise(t) * 0.7 + noise(t * 2.3) * 0.3) ** 1.5 * rise * 1.5);
  }
  pen.lineTo(x + width, y + rise);
  fill(pen, colour);
}

/** Plain night silk behind a full window or below a bar. */
export function nightGround(pen: Pen, x: number, y: number, width: number, height: number): void {
  pen.fillStyle = down(pen, y, y + height, NIGHT.raised, NIGHT.base, NIGHT.deep);
  pen.fillRect(x, y, width, height);
  // The weave goes over the gradient in the same rectangle; in the other order the gradient would
  // hide it.
  pen.fillStyle = silkWeave(pen);
  pen.fillRect(x, y, width, height);
}

/** The bar of the main buttons: night silk with a softly arched, golden upper edge. */
export function bottomBar(pen: Pen, x: number, y: number, width: number, height: number): void {
  // Lays the arched edge as an open path, moved down by the drop, for the caller to close or to
  // stroke. The ends lie at y + 16, and the curve's middle at y + 2, since it goes only halfway to
  // the bend at y - 12.
  const edge = (drop: number) => {
    pen.beginPath();
    pen.moveTo(x, y + 16 + drop);
    pen.quadraticCurveTo(x + width / 2, y - 12 + drop, x + width, y + 16 + drop);
  };
  pen.save();
  edge(2);
  pen.lineTo(x + width, y + height);
  pen.lineTo(x, y + height);
  pen.closePath();
  pen.clip();
  nightGround(pen, x, y, width, height);
  // The clip has to be lifted before the edges are drawn, or it would shave the top off the golden
  // line.
  pen.restore();
  edge(3);
  stroke(pen, GOLD.base, 2.5);
  edge(8);
  stroke(pen, alpha(GOLD.base, 0.35), 1);
}

/** The dimmed layer under a pop-up. */
export function veil(pen: Pen, x: number, y: number, width: number, height: number): void {
  pen.fillStyle = 'rgba(12,20,25,.66)';
  pen.fillRect(x, y, width, height);
}

/** One row of a list; the player's own row is warmer. */
export function listRow(pen: Pen, x: number, y: number, width: number, height: number, own = false): void {
  pen.save();
  shadow(pen, 'rgba(60,45,20,.2)', 6, 3);
  notched(pen, x, y, width, height, Math.min(12, height / 4));
  // Own and other rows differ in ground and line colour only; size and notches are the same, so
  // rows stay aligned in a list.
  fill(pen, own ? down(pen, y, y + height, '#FFF9E8', '#F5E3B8') : down(pen, y, y + height, PAPER.light, PAPER.mid));
  noShadow(pen);
  stroke(pen, own ? GOLD.base : alpha(GOLD.dark, 0.45), 2);
  pen.restore();
}

/** A heading strip on paper that fades out to the right. */
export function headingStrip(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colour: string = NIGHT.raised,
): void {
  // The fade runs to the same colour at opacity 0. The strip is strongest at the left, where the
  // heading starts.
  pen.fillStyle = across(pen, x, x + width, alpha(colour, 0.9), alpha(colour, 0.72), alpha(colour, 0));
  pen.fillRect(x, y, width, height);
  pen.fillStyle = GOLD.base;
  // A tenth of the height, but at least 3, so the gold edge stays visible on low strips.
  pen.fillRect(x, y, Math.max(3, height * 0.1), height);
  diamond(pen, x + height * 0.5, y + height / 2, height * 0.24, GOLD.light);
}

/** A soft dark band behind light text, gone at both ends. */
export function textShade(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colour: string = NIGHT.deep,
): void {
  // The two equal colours in the middle hold the band at one strength behind the text; only the
  // outer parts fade.
  pen.fillStyle = across(
    pen,
    x,
    x + width,
    alpha(colour, 0),
    alpha(colour, 0.72),
    alpha(colour, 0.72),
    alpha(colour, 0),
  );
  pen.fillRect(x, y, width, height);
  // The lower line starts 1.5 above the end, its own thickness, so both lines lie within the band.
  for (const edge of [y, y + height - 1.5]) {
    pen.fillStyle = across(pen, x, x + width, alpha(GOLD.base, 0), alpha(GOLD.base, 0.7), alpha(GOLD.base, 0));
    pen.fillRect(x, edge, width, 1.5);
  }
}

/** A ribbon with swallow tails, for ranks and festive headings. */
export function ribbon(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colour: string = VERMILION.base,
): void {
  // The shorter of the two limits holds, so tails stay in proportion on long ribbons and leave
  // room on short ones: 300 by 50 gives 40, where the width alone would give 42.
  const tail = Math.min(height * 0.8, width * 0.14);
  const fold = height * 0.1;
  for (const side of [-1, 1]) {
    // The side is -1 or 1, and subtracting it times a length goes inward from either end, so one
    // set of points draws both tails.
    const edge = side < 0 ? x : x + width;
    pen.beginPath();
    pen.moveTo(edge, y + fold);
    pen.lineTo(edge - side * tail * 1.5, y + fold);
    pen.lineTo(edge - side * tail * 1.5, y + height);
    pen.lineTo(edge, y + height);
    pen.lineTo(edge - side * tail * 0.45, y + (height + fold) / 2);
    pen.closePath();
    fill(pen, darker(colour, 0.34));
  }
  // The body is drawn after the tails and covers their inner ends. With a tail of 40 it begins at
  // 32, while the tail reaches in to 60 and its notch only to 18, so no gap opens and the notch
  // stays in view.
  const bodyX = x + tail * 0.8;
  const bodyWidth = width - tail * 1.6;
  pen.fillStyle = down(pen, y, y + height - fold, lighter(colour, 0.2), colour, darker(colour, 0.12));
  pen.fillRect(bodyX, y, bodyWidth, height - fold);
  pen.fillStyle = alpha(GOLD.light, 0.8);
  // Near the edge: whoever writes on a low ribbon needs all of it.
  for (const edge of [y + 1.5, y + height - fold - 3]) pen.fillRect(bodyX, edge, bodyWidth, 1.5);
}

// ---------------------------------------------------------------- buttons

interface ButtonColours {
  /**
   * Top and bottom are the ends of the ground's gradient, edge is the outer outline, line the thin
   * inner one, and text the label's colour.
   */
  top: string;
  bottom: string;
  edge: string;
  line: string;
  text: string;
}

/**
 * Being disabled has one set for all ranks, so every lookup must test the state before the rank.
 */
const BUTTON_COLOURS: Record<ButtonRank | 'disabled', ButtonColours> = {
  main: { top: VERMILION.light, bottom: VERMILION.base, edge: VERMILION.dark, line: GOLD.light, text: '#FFF6E2' },
  second: { top: NIGHT.sheen, bottom: NIGHT.raised, edge: NIGHT.deep, line: GOLD.base, text: '#F6EEDB' },
  quiet: { top: PAPER.light, bottom: PAPER.low, edge: '#8B7A55', line: PAPER.line, text: INK.text },
  disabled: { top: '#CFC8B6', bottom: '#BDB5A1', edge: '#9C9481', line: '#DAD4C4', text: '#6A6455' },
};

/**
 * Uses the same choice as button(), so that a label always fits the ground it is written on.
 */
function buttonTextColour(rank: ButtonRank, state: ButtonState = 'normal'): string {
  return BUTTON_COLOURS[state === 'disabled' ? 'disabled' : rank].text;
}

/**
 * Draws the ground without its label; buttonLabel() has to be given the same rank and state. The
 * three states differ in place, colour, shadow and gloss, while width and height stay the same.
 */
export function button(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  rank: ButtonRank,
  state: ButtonState = 'normal',
): void {
  const colours = BUTTON_COLOURS[state === 'disabled' ? 'disabled' : rank];
  const radius = Math.min(14, height * 0.18);
  const pressed = state === 'pressed';
  // A pressed button sinks by 3 at full height, so its lower edge reaches y + height + 3 and needs
  // that much room below.
  const top = pressed ? y + 3 : y;
  // Pressed, the gradient is turned round: the darker shade lies on top, which makes the face look
  // pushed in.
  const fillColours = pressed
    ? [darker(colours.bottom, 0.12), darker(colours.bottom, 0.05)]
    : [colours.top, colours.bottom];
  pen.save();
  // Only a button that stands up casts a shadow; pressed and disabled ones lie flat. The gloss
  // further down follows the same rule.
  if (state === 'normal') shadow(pen, 'rgba(20,24,24,.38)', 8, 5);
  notched(pen, x, top, width, height, radius);
  fill(pen, down(pen, top, top + height, ...fillColours));
  noShadow(pen);
  stroke(pen, colours.edge, 2.5);
  notched(pen, x + 5, top + 5, width - 10, height - 10, radius - 1);
  stroke(pen, alpha(colours.line, 0.75), 1.5);
  if (state === 'normal') {
    // The gloss covers the upper part only and is clear by half the height, so it ends without a
    // hard line.
    notched(pen, x + 6, top + 6, width - 12, height * 0.42, radius - 2);
    fill(pen, down(pen, top, top + height / 2, 'rgba(255,255,255,.16)', 'rgba(255,255,255,0)'));
  }
  pen.restore();
}

/** The label of a button; two characters stand apart. */
export function buttonLabel(
  pen: Pen,
  text: string,
  x: number,
  y: number,
  size: number,
  rank: ButtonRank,
  state: ButtonState = 'normal',
): void {
  // A shadow under the letters suits light text on a coloured ground. Quiet and disabled buttons
  // have dark text on a pale one and go without.
  const raised = rank !== 'quiet' && state !== 'disabled';
  // The label sinks from y + 1 to y + 4, the same 3 as the button itself; change both together. Up
  // to two characters get 0.3 of the size between them, longer labels 0.06: at 30 that is 9
  // against 1.8.
  write(pen, text, x, state === 'pressed' ? y + 4 : y + 1, size, buttonTextColour(rank, state), {
    align: 'center',
    spacing: [...text].length <= 2 ? size * 0.3 : size * 0.06,
    ...(raised ? { shadow: 'rgba(0,0,0,.35)', shadowBlur: 2, shadowY: 2 } : {}),
  });
}

/**
 * The path stays open at the bottom: a fill closes it by itself, but a stroke draws no line there,
 * so the tab can run into its panel.
 */
function traceTab(pen: Pen, x: number, y: number, width: number, height: number): void {
  const r = Math.min(12, height / 4);
  pen.beginPath();
  pen.moveTo(x, y + height);
  pen.lineTo(x, y + r);
  // The arc's centre is the corner itself and it runs counterclockwise, so the corner is hollowed
  // out, not rounded.
  pen.arc(x, y, r, Math.PI / 2, 0, true);
  pen.lineTo(x + width - r, y);
  pen.arc(x + width, y, r, Math.PI, Math.PI / 2, true);
  pen.lineTo(x + width, y + height);
}

/** A tab on the top edge of a paper panel. The open one is paper itself. */
export function tab(pen: Pen, x: number, y: number, width: number, height: number, open: boolean): void {
  traceTab(pen, x, y, width, height);
  fill(pen, open ? PAPER.light : down(pen, y, y + height, '#4C6C75', '#2C454E'));
  stroke(pen, open ? NIGHT.raised : alpha(GOLD.base, 0.55), open ? 3 : 1.5);
  if (open) {
    // The red mark under an open tab takes 0.4 of its width up to 44 and is centred: a tab of 100
    // gets 40, starting at 30.
    const mark = Math.min(44, width * 0.4);
    pen.fillStyle = VERMILION.base;
    pen.fillRect(x + (width - mark) / 2, y + height - 10, mark, 4);
  }
}

/** Names keep so far from the ends of their tab. */
const TAB_EDGE = 14;

/**
 * The room is reckoned as if the tab began at 0 and x were its middle: x = 80 means a tab 160 wide
 * and 2 * (80 - 14) = 132 for the name. On a tab that starts elsewhere the sum doesn't hold.
 */
export function tabLabel(pen: Pen, text: string, x: number, y: number, size: number, open: boolean): void {
  const colour = open ? VERMILION.base : '#D5DDD4';
  write(pen, text, x, y, size, colour, { align: 'center', spacing: size * 0.1, room: 2 * (x - TAB_EDGE) });
}

/**
 * Each colour lists the top of the gradient, its bottom and the outer edge, in the order in which
 * disc() takes them apart.
 */
const ROUND_COLOURS = {
  red: [VERMILION.light, VERMILION.base, VERMILION.dark],
  night: ['#557C85', NIGHT.raised, NIGHT.deep],
  gold: ['#D9B267', '#A87A35', '#6B4717'],
  jade: ['#6FA892', JADE.base, JADE.dark],
} as const;

/**
 * Taken from the table, so a new entry there can be used at once and a misspelt name doesn't
 * compile.
 */
export type RoundColour = keyof typeof ROUND_COLOURS;

/** The lacquer disc behind a pictogram. Returns the colour for lines cut into the pictogram. */
export function disc(pen: Pen, x: number, y: number, radius: number, colour: RoundColour): string {
  const [top, bottom, edge] = ROUND_COLOURS[colour];
  pen.save();
  // Shadow, edge and ring are all shares of the radius; just the golden ring has a least width,
  // 1.5, to stay visible on small discs.
  shadow(pen, 'rgba(10,20,24,.4)', radius * 0.16, radius * 0.08);
  circle(pen, x, y, radius);
  fill(pen, down(pen, y - radius, y + radius, top, bottom));
  noShadow(pen);
  stroke(pen, edge, radius * 0.07);
  circle(pen, x, y, radius * 0.86);
  stroke(pen, alpha(GOLD.light, 0.8), Math.max(1.5, radius * 0.04));
  pen.restore();
  // A blend of the disc's own two colours, so that lines cut into a pictogram look like gaps
  // through which the lacquer shows.
  return mix(top, bottom, 0.6);
}

/** Round buttons carry one plain mark, drawn in a box from -1 to 1. */
const MARKS = {
  close: 'M-.3 -.3L.3 .3M.3 -.3L-.3 .3',
  add: 'M-.46 0L.46 0M0 -.46L0 .46',
  minus: 'M-.46 0L.46 0',
  back: 'M.14 -.4L-.24 0L.14 .4',
  next: 'M-.14 -.4L.24 0L-.14 .4',
  up: 'M-.4 .16L0 -.24L.4 .16',
  down: 'M-.4 -.16L0 .24L.4 -.16',
  tick: 'M-.44 .02L-.14 .34L.48 -.36',
  refresh: 'M.34 -.26A.42 .42 0 1 0 .42 .14M.4 -.5L.38 -.22L.1 -.22',
  search: 'M.1 .1L.46 .46M.16 -.12A.28 .28 0 1 1 .159 -.13',
  edit: 'M-.4 .4L-.34 .12L.24 -.46L.46 -.24L-.12 .34L-.4 .4M.1 -.32L.32 -.1',
  play: 'M-.2 -.36L.36 0L-.2 .36Z',
  pause: 'M-.18 -.34L-.18 .34M.18 -.34L.18 .34',
  more: 'M-.4 0L-.39 0M0 0L.01 0M.4 0L.41 0',
  lock: 'M-.34 -.02L.34 -.02L.34 .42L-.34 .42ZM-.2 -.02L-.2 -.22A.2 .2 0 0 1 .2 -.22L.2 -.02',
  unlock: 'M-.34 -.02L.34 -.02L.34 .42L-.34 .42ZM.2 -.02L.2 -.26A.2 .2 0 0 1 .56 -.34L.56 -.2',
} as const;

export type Mark = keyof typeof MARKS;

/**
 * The size stretches the box from -1 to 1 and the line along with it, so the thickness is a share
 * of the size: 0.15 at a size of 40 draws a line of 6.
 */
export function mark(pen: Pen, name: Mark, x: number, y: number, size: number, colour: Paint, thickness = 0.15): void {
  at(
    pen,
    x,
    y,
    () => {
      // The dots of 'more' are strokes only 0.01 long; it is the round ends that make them visible
      // as dots.
      pen.lineCap = pen.lineJoin = 'round';
      stroke(pen, colour, thickness, outline(MARKS[name]));
    },
    size,
  );
}

export function roundButton(
  pen: Pen,
  x: number,
  y: number,
  radius: number,
  name: Mark | '?' | '!',
  colour: RoundColour = 'night',
): void {
  disc(pen, x, y, radius, colour);
  const light = colour === 'red' ? '#FFF6E2' : GOLD.light;
  // These two have no entry in the table of marks and are written as text, so they must be sorted
  // out before mark() is called.
  if (name === '?' || name === '!') write(pen, name, x, y + 1, radius * 1.15, light, { align: 'center' });
  else mark(pen, name, x, y, radius, light);
}

/** The way out of a window, top left. */
export function backButton(pen: Pen, x: number, y: number, width: number, height: number): void {
  plaque(pen, x, y, width, height, { radius: 10, paint: down(pen, y, y + height, NIGHT.sheen, NIGHT.base) });
  // The mark follows the height alone; a wider button gets more ground but no larger arrow.
  mark(pen, 'back', x + width / 2, y + height / 2, height * 0.55, GOLD.light, 0.13);
}

/** A flat arrow head for paging and flow. */
export function arrow(
  pen: Pen,
  x: number,
  y: number,
  size: number,
  direction: 'left' | 'right' | 'up' | 'down',
  colour: string = GOLD.base,
): void {
  // The shape points right. The y axis runs downward, so a positive quarter turn points it down
  // and a negative one up.
  const turn = { right: 0, down: Math.PI / 2, left: Math.PI, up: -Math.PI / 2 }[direction];
  at(
    pen,
    x,
    y,
    () => {
      // Drawn round its middle for a size of 100 and then scaled, outline included: the line of 4
      // becomes 2 at a size of 50.
      const shape = outline('M-38 -14L4 -14L4 -34L42 0L4 34L4 14L-38 14L-28 0Z');
      pen.lineJoin = 'round';
      fill(pen, down(pen, -34, 34, lighter(colour, 0.5), colour), shape);
      stroke(pen, darker(colour, 0.6), 4, shape);
    },
    size / 100,
    size / 100,
    turn,
  );
}

/**
 * The box is placed by its upper left corner but the tick by its middle, hence the half size added
 * to both. An unticked box keeps the same frame.
 */
export function tickBox(pen: Pen, x: number, y: number, size: number, ticked: boolean): void {
  rounded(pen, x, y, size, size, size * 0.14);
  fill(pen, PAPER.light);
  stroke(pen, NIGHT.raised, size * 0.07);
  if (ticked) mark(pen, 'tick', x + size / 2, y + size / 2, size * 0.72, VERMILION.base, 0.21);
}

// ---------------------------------------------------------------- bars

export const BAR_COLOURS = {
  jade: ['#9ED3C0', JADE.base],
  health: ['#A6DDB4', '#3F9160'],
  foe: ['#F0917C', '#C2402F'],
  anger: ['#FBE3A0', '#E0A03A'],
  blue: ['#B6DCF0', '#4583B8'],
  purple: ['#D9BEEA', '#8A5FB0'],
} as const;

export type BarColour = keyof typeof BAR_COLOURS;

/**
 * The ground on which barFill() is laid. Half the height as the radius gives fully round ends; the
 * last value is the opacity of the dark, so a track over a picture can be made fainter.
 */
export function barTrack(pen: Pen, x: number, y: number, width: number, height: number, dark = 0.75): void {
  rounded(pen, x, y, width, height, height / 2);
  fill(pen, alpha(NIGHT.deep, dark));
  stroke(pen, alpha(GOLD.base, 0.6), 1.5);
}

/** A small golden plate with notched corners, for a level that was paid for. */
export function goldPlate(pen: Pen, x: number, y: number, width: number, height: number): void {
  notched(pen, x, y, width, height, 7);
  fill(pen, down(pen, y, y + height, GOLD.light, GOLD.base));
  stroke(pen, GOLD.dark, 1.5);
}

/**
 * The width is that of the filled part, already worked out by the caller: nothing here knows the
 * full length or the share. The round ends match those of the track.
 */
export function barFill(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colour: BarColour = 'jade',
): void {
  const [top, bottom] = BAR_COLOURS[colour];
  rounded(pen, x, y, width, height, height / 2);
  fill(pen, down(pen, y, y + height, top, bottom));
  // The gloss loses 0.3 of the height at each end, so a very short fill would leave no length for
  // it. A fill of 100 by 20 gets a gloss 88 long and 5.6 high.
  if (width > height) {
    rounded(pen, x + height * 0.3, y + height * 0.14, width - height * 0.6, height * 0.28, height * 0.14);
    fill(pen, 'rgba(255,255,255,.28)');
  }
}

/** The round end of a slider. */
export function sliderKnob(pen: Pen, x: number, y: number, radius: number): void {
  disc(pen, x, y, radius, 'gold');
  diamond(pen, x, y, radius * 0.7, PAPER.light);
}

// ---------------------------------------------------------------- item cells

/** The ground of an item cell is drawn in a square of this size and scaled. */
const CELL = 132;

/**
 * All numbers inside are for a square of 132; at a size of 66 every distance and line is halved.
 * The level chooses the frame colour and the tint of the paper.
 */
export function cellGround(pen: Pen, x: number, y: number, size: number, level: number): void {
  const { frame, tint } = quality(level);
  at(
    pen,
    x,
    y,
    () => {
      notched(pen, 0, 0, CELL, CELL, 12);
      fill(pen, frame);
      // The whole square was filled with the frame's colour first, so what this smaller field
      // leaves free becomes a rim 5 wide.
      notched(pen, 5, 5, CELL - 10, CELL - 10, 11);
      fill(pen, down(pen, 5, CELL - 5, PAPER.light, mix(PAPER.mid, tint, 0.55), mix(tint, frame, 0.34)));
      pen.save();
      // The clip is the inner field, still the current path. The rings have their centre on the
      // lower edge and would otherwise run over the rim; it is lifted again before the edges are
      // drawn.
      pen.clip();
      for (const radius of [46, 60, 74, 88]) {
        circle(pen, CELL / 2, CELL, radius);
        stroke(pen, alpha(frame, 0.2), 2);
      }
      pen.restore();
      cellEdges(pen, level);
    },
    size / CELL,
  );
}

/**
 * Shared by cellGround() and qualityFrame(), and meant to be called inside their scaling, as it
 * reckons in the square of 132. The frame colour can be given from outside, while the level still
 * decides about the diamonds.
 */
function cellEdges(pen: Pen, level: number, frame = quality(level).frame): void {
  const edge = darker(frame, 0.55);
  notched(pen, 5, 5, CELL - 10, CELL - 10, 11);
  stroke(pen, alpha(WHITE, 0.75), 1.5);
  notched(pen, 1, 1, CELL - 2, CELL - 2, 12);
  stroke(pen, edge, 2);
  // From level 4 upward a diamond sits in the middle of each side; lower levels end with the two
  // lines.
  if (level < 4) return;
  const middle = CELL / 2;
  for (const [x, y] of [
    [middle, 7],
    [middle, CELL - 7],
    [7, middle],
    [CELL - 7, middle],
  ] as const) {
    // The larger dark diamond goes first, so that the smaller light one on top keeps a dark
    // outline.
    diamond(pen, x, y, 12, edge);
    diamond(pen, x, y, 8.5, lighter(frame, 0.7));
  }
}

/** Only the frame of a quality, to lie over a head or an item. */
export function qualityFrame(
  pen: Pen,
  x: number,
  y: number,
  size: number,
  level: number,
  colour = quality(level).frame,
): void {
  at(
    pen,
    x,
    y,
    () => {
      notched(pen, 3.5, 3.5, CELL - 7, CELL - 7, 11);
      stroke(pen, colour, 6);
      cellEdges(pen, level, colour);
    },
    size / CELL,
  );
}

/**
 * Has the same notched outline and scaling as a filled cell, so both can stand in one grid. Its
 * faint fill lets the paper show through.
 */
export function emptyCell(pen: Pen, x: number, y: number, size: number): void {
  at(
    pen,
    x,
    y,
    () => {
      notched(pen, 1, 1, CELL - 2, CELL - 2, 12);
      fill(pen, alpha('#A58F60', 0.2));
      stroke(pen, alpha(GOLD.dark, 0.35), 2);
      notched(pen, 7, 7, CELL - 14, CELL - 14, 11);
      stroke(pen, alpha(GOLD.dark, 0.2), 1.2);
    },
    size / CELL,
  );
}

/** The vermilion frame round the chosen cell. It stands just inside the given square. */
export function selection(pen: Pen, x: number, y: number, width: number, height: number): void {
  // Everything is measured by the corner dot: 6 on a square of 100, and 7 at most on larger ones.
  const dot = Math.min(7, Math.min(width, height) * 0.06);
  pen.save();
  shadow(pen, alpha(VERMILION.light, 0.55), 8);
  notched(pen, x + dot, y + dot, width - dot * 2, height - dot * 2, dot * 2);
  stroke(pen, VERMILION.base, dot * 0.6);
  noShadow(pen);
  // A dot's middle lies 1.4 dots inward and its line adds 0.14, so it ends about a quarter of a
  // dot inside the square.
  for (const dotX of [x + dot * 1.4, x + width - dot * 1.4]) {
    for (const dotY of [y + dot * 1.4, y + height - dot * 1.4]) {
      circle(pen, dotX, dotY, dot);
      fill(pen, VERMILION.base);
      stroke(pen, GOLD.light, dot * 0.28);
    }
  }
  pen.restore();
}

/** The dark corner that marks a fragment. */
export function cornerTag(pen: Pen, size: number, text: string, colour: string = NIGHT.deep): void {
  // The tag hangs in the upper left corner of the current origin, so the caller has to move the
  // pen to the cell first.
  at(
    pen,
    0,
    0,
    () => {
      fill(pen, alpha(colour, 0.86), outline('M0 0L100 0L0 100Z'));
      stroke(pen, alpha(GOLD.base, 0.7), 3, outline('M93 3L3 93'));
      // The text stands near the triangle's centre, a third of the way in from both straight
      // sides. Without text the bare corner remains.
      if (text) write(pen, text, 33, 35, 40, GOLD.light, { align: 'center' });
    },
    size / 100,
  );
}

// ---------------------------------------------------------------- ranks and stamps

const METALS = [GOLD.base, '#9AA6A6', '#B07A4E'];

/** The notched medal of the first three places. */
export function medal(pen: Pen, x: number, y: number, radius: number, place: number): void {
  // The place is held between the first and the third metal, so 0 gives gold and 7 the last one.
  // The numeral isn't held: outside 1 to 3 the medal stays blank.
  const metal = METALS[Math.max(0, Math.min(2, place - 1))] as string;
  pen.beginPath();
  // Sixteen corners, alternating between the full radius and 0.85 of it, make eight points round
  // the rim.
  for (let i = 0; i < 16; i++) {
    const reach = i % 2 ? radius * 0.85 : radius;
    pen.lineTo(x + Math.cos((i * Math.PI) / 8) * reach, y + Math.sin((i * Math.PI) / 8) * reach);
  }
  pen.closePath();
  fill(pen, down(pen, y - radius, y + radius, lighter(metal, 0.45), metal));
  stroke(pen, darker(metal, 0.5), radius * 0.05);
  const ink = darker(metal, 0.72);
  write(pen, '一二三'[place - 1] ?? '', x, y + 1, radius * 0.95, ink, {
    align: 'center',
    weight: 900,
    outline: radius * 0.03,
    outlineColour: ink,
  });
}

/** A rubber stamp, a little turned and worn: done, claimed, sold out. */
export function stamp(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  text: string,
  colour: string = VERMILION.base,
): void {
  const letters = breadthOf(text);
  // The letters take what height or width allows, whichever is less. Counting at least two keeps a
  // single character from filling the stamp. For 200 by 100 and a breadth of 3 the size is 148 / 3
  // = 49.3, below the 52 of the height.
  const size = Math.min(height * 0.52, (width * 0.74) / Math.max(2, letters));
  // The box fits the text with 0.7 of a letter to spare but stops at 0.9 of the width: in the same
  // case 49.3 * 3.7 = 182.5 is cut to 180.
  const boxWidth = Math.min(width * 0.9, size * (letters + 0.7));
  at(
    pen,
    x + width / 2,
    y + height / 2,
    () => {
      const boxHeight = size * 1.42;
      rounded(pen, -boxWidth / 2, -boxHeight / 2, boxWidth, boxHeight, size * 0.16);
      fill(pen, alpha(PAPER.light, 0.55));
      stroke(pen, colour, size * 0.09);
      rounded(
        pen,
        -boxWidth / 2 + size * 0.13,
        -boxHeight / 2 + size * 0.13,
        boxWidth - size * 0.26,
        boxHeight - size * 0.26,
        size * 0.1,
      );
      stroke(pen, alpha(colour, 0.7), size * 0.03);
      write(pen, text, 0, size * 0.03, size, colour, { align: 'center', weight: 900 });
      // Comes last and within the turn, so the gaps go through frame, ground and letters alike and
      // lie at the stamp's own slant.
      wear(pen, boxWidth, boxHeight, text);
    },
    1,
    1,
    -0.14,
  );
}

/** Small gaps in the ink. */
function wear(pen: Pen, width: number, height: number, id: string): void {
  // The text seeds the chance, so the gaps depend on the wording and don't flicker when the same
  // stamp is drawn again.
  const next = chance(hash(id));
  pen.save();
  // The strokes take colour away, also from what lay on the canvas before the stamp. At an opacity
  // of 0.8 they leave a trace of ink. The restore brings back normal painting.
  pen.globalCompositeOperation = 'destination-out';
  for (let i = 0; i < 14; i++) {
    const x = (next() - 0.5) * width;
    const y = (next() - 0.5) * height;
    const length = height * (0.06 + next() * 0.16);
    brush(pen, x, y, x + length / 2, y - 1, x + length, y + 1, height * 0.012, 'rgba(0,0,0,.8)');
  }
  pen.restore();
}

/** A board that hangs on a tassel and carries a name from top to bottom. */
export function hangingPlaque(pen: Pen, x: number, y: number, text: string, size = 26): void {
  // y is the board's upper edge: the cord rises 12 above it and the tassel ends 32 below the
  // board, and the caller must leave room for both.
  const step = size + 5;
  const width = size + 20;
  // One step for each character and 12 to spare at either end: a breadth of 3 at size 26 gives 3 *
  // 31 + 24 = 117.
  const height = breadthOf(text) * step + 24;
  pen.save();
  pen.lineJoin = 'round';
  stroke(pen, NIGHT.deep, 2, outline(`M${x - 10} ${y}L${x} ${y - 12}L${x + 10} ${y}`));
  plaque(pen, x - width / 2, y, width, height, { radius: 7, paint: down(pen, y, y + height, '#2D4650', '#192A32') });
  writeDown(pen, text, x, y + height / 2, size, step, GOLD.light, { align: 'center' });
  pen.fillStyle = VERMILION.base;
  pen.fillRect(x - 1, y + height, 2, 8);
  // The tassel begins 2 above the end of its cord, so no gap shows between them.
  brush(pen, x, y + height + 6, x, y + height + 18, x, y + height + 32, 7, VERMILION.base);
  pen.restore();
}
