/** Effects as strips of frames: each kind draws itself at any moment between 0 and 1 in a box from -100 to 100. */

import { CAMPAIGN_EFFECTS } from './campaignMarks';
import {
  across,
  alpha,
  at,
  brush,
  type Chance,
  chance,
  circle,
  darker,
  down,
  fill,
  hash,
  lighter,
  notched,
  outline,
  oval,
  type Pen,
  type Picture,
  paint,
  pick,
  round,
  stroke,
} from './canvas';
import { moneyTree } from './moneyTree';
import { blossom, softOval } from './nature';
import { WHITE } from './palette';
import { starShape } from './shapes';
import { TALE_EFFECTS } from './tales';

/**
 * With the frame count this sets how long an effect lasts: six frames of `spark` take half a
 * second, twelve of `aura` a full one.
 */
export const FRAMES_PER_SECOND = 12;

/**
 * `effectFrame` builds a fresh one for each frame and starts `next` again from the same seed. An
 * effect must therefore ask for its numbers in the same order and amount in each frame; a call
 * that is skipped in some frames shifts the numbers of what follows, and those parts jump.
 */
interface Moment {
  pen: Pen;
  /** 0 at the first frame, nearly 1 at the last. */
  time: number;
  colour: string;
  light: string;
  /** The same numbers in every frame, so that sparks fly on instead of jumping. */
  next: Chance;
}

/**
 * `draw` works around the origin in a box 200 wide; `effectFrame` does the moving and scaling. It
 * gets no memory of earlier frames, so the whole picture must follow from the moment.
 */
export interface Effect {
  frames: number;
  /** Repeats without an end, like an aura; the others play once. */
  loop?: boolean;
  colour: string;
  draw(moment: Moment): void;
}

// ---------------------------------------------------------------- the course of time

/** Rises quickly to 1 and fades at the end. */
const flash = (time: number, peak = 0.25) => (time < peak ? time / peak : Math.max(0, 1 - (time - peak) / (1 - peak)));
/**
 * Starts fast and settles: 0.5 already gives 0.75. Beyond 1 the curve turns back down, so most
 * callers clamp an accelerated time with `Math.min(1, ...)` first.
 */
const easeOut = (time: number) => 1 - (1 - time) * (1 - time);
/**
 * Turns a share of a full circle into radians. As y points down on a canvas, growing shares run
 * clockwise.
 */
const turnOf = (part: number) => part * Math.PI * 2;
/** The part of a second movement that starts later, between 0 and 1. */
const later = (time: number, start: number, length = 1 - start) => Math.max(0, Math.min(1, (time - start) / length));

// ---------------------------------------------------------------- parts

function glow(pen: Pen, x: number, y: number, radius: number, colour: string, strength: number): void {
  // Effects pass values that start or end at zero, and a canvas refuses a negative radius with an
  // exception, so such a glow is skipped.
  if (radius <= 0 || strength <= 0) return;
  circle(pen, x, y, radius);
  fill(pen, round(pen, x, y, radius, alpha(WHITE, strength), alpha(colour, strength * 0.62), alpha(colour, 0)));
}

/** A burst of pointed rays. */
function rays(moment: Moment, count: number, inner: number, outer: number, width: number, strength: number): void {
  const { pen, light, next } = moment;
  for (let i = 0; i < count; i++) {
    // Each ray owns an equal slice of the circle and is shifted by at most 0.7 of it, so the burst
    // looks uneven without rays changing places. A ray takes two numbers from `next`, one for the
    // angle and one for the length.
    const turn = turnOf((i + next() * 0.7) / count);
    const reach = outer * (0.6 + next() * 0.5);
    const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
    brush(
      pen,
      cos * inner,
      sin * inner,
      (cos * (inner + reach)) / 2,
      (sin * (inner + reach)) / 2,
      cos * reach,
      sin * reach,
      width,
      alpha(light, strength),
    );
  }
}

/** A sickle of three layers, white at its edge. */
function crescent(
  pen: Pen,
  radius: number,
  start: number,
  end: number,
  width: number,
  colour: string,
  strength: number,
): void {
  const middle = (start + end) / 2;
  // `half` times the radius is how far the two tips lie from the centre, measured along the middle
  // direction.
  const half = Math.cos((end - start) / 2);
  const layers = [
    [1, 0.3, colour],
    [0.6, 0.55, lighter(colour, 0.4)],
    [0.24, 0.95, WHITE],
  ] as const;
  for (const [part, opacity, tone] of layers) {
    const inner = radius - width * part;
    // A quadratic curve passes halfway between the middle of its ends and its control point. This
    // control distance therefore puts the inner edge exactly at `inner` in the middle: with radius
    // 84, width 46 and a span of 2 radians the tips measure 45.4, `reach` is 30.6, and half their
    // sum is 38, which is 84 - 46.
    const reach = 2 * inner - half * radius;
    pen.beginPath();
    // The three layers share this outer arc and differ in how deep they reach inwards, so the
    // narrow white one, painted last, ends up along the cutting edge.
    pen.arc(0, 0, radius, start, end);
    pen.quadraticCurveTo(
      Math.cos(middle) * reach,
      Math.sin(middle) * reach,
      Math.cos(start) * radius,
      Math.sin(start) * radius,
    );
    pen.closePath();
    fill(pen, alpha(tone, opacity * strength));
  }
}

/** Particles that rise or fall through the box again and again. */
function drift(
  moment: Moment,
  count: number,
  speed: number,
  draw: (x: number, y: number, size: number, strength: number) => void,
): void {
  const { time, next } = moment;
  // Three numbers are taken per particle before `draw` is called. A callback that used `next`
  // itself would shift the particles after it.
  for (let i = 0; i < count; i++) {
    const x = (next() - 0.5) * 150;
    const start = next();
    const size = 0.6 + next() * 0.8;
    // The position wraps at 1: a start of 0.7 at time 0.5 and speed 1 gives 0.2. In a looping
    // effect the speed must be a whole number, since otherwise the particles are not back at their
    // start when the strip begins again.
    const part = (start + time * Math.abs(speed)) % 1;
    draw(
      x + Math.sin(turnOf(part + start)) * 9,
      (speed < 0 ? 0.5 - part : part - 0.5) * 180,
      size,
      Math.sin(part * Math.PI),
    );
  }
}

/**
 * (x, y) is the foot of the flame. At size 100 it is 130 tall, and `lean` moves its tip sideways
 * by up to 40 while the foot stays.
 */
function flame(pen: Pen, x: number, y: number, size: number, lean: number, strength: number): void {
  if (size <= 1) return;
  at(
    pen,
    x,
    y,
    () => {
      const shape = `M0 0C-46 -8 -40 -58 -14 -74C-16 -92 ${-4 + lean * 20} -112 ${lean * 40} -130C${8 + lean * 20} -100 34 -84 34 -46C34 -18 22 -2 0 0Z`;
      fill(
        pen,
        down(
          pen,
          -130,
          0,
          alpha('#F2B04A', 0.2 * strength),
          alpha('#F0703A', 0.9 * strength),
          alpha('#C92F22', 0.9 * strength),
        ),
        outline(shape),
      );
      // The bright core is the same outline at about half the size, from the same foot, so it
      // bends along with the outer flame.
      at(
        pen,
        0,
        0,
        () =>
          fill(
            pen,
            down(pen, -130, 0, alpha('#FFF3B8', 0.1), alpha('#FFE08A', strength), alpha(WHITE, strength)),
            outline(shape),
          ),
        0.52,
        0.56,
      );
    },
    size / 100,
  );
}

function bolt(moment: Moment, x: number, width: number, strength: number): void {
  const { pen, next, colour } = moment;
  // The bolt starts at 0.4 of its landing x, passes six points 27 apart that stray up to 23 to
  // either side, and ends at y 78. The strays come from `next`, so the zigzag keeps its shape
  // while it flickers.
  const points: [number, number][] = [[x * 0.4, -98]];
  for (let i = 1; i < 7; i++) points.push([x + (next() - 0.5) * 46, -98 + i * 27]);
  points.push([x, 78]);
  pen.lineJoin = 'miter';
  // The same line is stroked from the widest and faintest to a thin white core; in the other order
  // the halo would cover the core.
  for (const [part, tone] of [
    [3.2, alpha(colour, 0.35 * strength)],
    [1.6, alpha(lighter(colour, 0.5), 0.85 * strength)],
    [0.7, alpha(WHITE, strength)],
  ] as const) {
    pen.beginPath();
    // On an empty path the first `lineTo` acts as a `moveTo`, so no separate start is needed.
    for (const [left, top] of points) pen.lineTo(left, top);
    stroke(pen, tone, width * part);
  }
}

function puff(pen: Pen, x: number, y: number, radius: number, colour: string, strength: number): void {
  softOval(pen, x, y, radius, radius * 0.86, colour, strength);
}

function groundRing(pen: Pen, radius: number, colour: string, strength: number, y = 62): void {
  // Rings often grow from nothing, and below this size they would be a blot.
  if (radius <= 1) return;
  oval(pen, 0, y, radius, radius * 0.3);
  stroke(pen, alpha(lighter(colour, 0.45), strength), 5);
  // The inner ring is 0.82 of the outer one, and 0.246 is 0.82 times 0.3, so both lie equally flat
  // on the ground.
  oval(pen, 0, y, radius * 0.82, radius * 0.246);
  stroke(pen, alpha(colour, strength * 0.8), 2.4);
}

/**
 * `size` is a scale here, not a number of points: the arrow is 80 tall at 1. A `flip` of -1
 * mirrors it to point down.
 */
function arrowUp(pen: Pen, x: number, y: number, size: number, colour: string, strength: number, flip = 1): void {
  at(
    pen,
    x,
    y,
    () => {
      const shape = outline('M0 -40L34 0L14 0L14 40L-14 40L-14 0L-34 0Z');
      fill(pen, alpha(colour, strength), shape);
      stroke(pen, alpha(WHITE, strength * 0.9), 5, shape);
    },
    size,
    size * flip,
  );
}

// ---------------------------------------------------------------- the effects

const EFFECTS = {
  spark: {
    frames: 6,
    colour: '#FFC85A',
    draw(m) {
      const power = flash(m.time, 0.2);
      // The glow grows from 30 towards 76 while the rays start further and further out, so the
      // burst opens as it fades.
      glow(m.pen, 0, 0, 30 + easeOut(m.time) * 46, m.colour, power);
      rays(m, 12, 14 + m.time * 50, 48 + easeOut(m.time) * 50, 4, power);
    },
  },
  swordArc: {
    frames: 6,
    colour: '#6FC3DE',
    draw(m) {
      // The cut is complete at a time of about 0.59, and the blade fades from 0.45 on, so the end
      // of the sweep is already dimming.
      const sweep = easeOut(Math.min(1, m.time * 1.7));
      const strength = m.time < 0.45 ? 1 : 1 - (m.time - 0.45) / 0.55;
      // This turn also holds for the rays below. In a sheet it ends with the `restore` that
      // `effectSheet` calls after the frame.
      m.pen.rotate(-0.35);
      // The arc starts at -2 radians and spans from 0.5 up to 3.5. Starting above zero keeps the
      // first frame from being an empty sliver.
      crescent(m.pen, 84, -2, -2 + 0.5 + sweep * 3, 46 * (1 - m.time * 0.4), m.colour, strength);
      if (m.time > 0.2) rays(m, 7, 30, 70 * sweep, 2.4, strength * 0.6);
    },
  },
  crossCut: {
    frames: 7,
    colour: '#F08A5A',
    draw(m) {
      for (const [i, turn] of [0.8, -0.8].entries()) {
        // The first cut runs from 0 to 0.35 and the second from 0.22 to 0.57, so the second begins
        // before the first has landed.
        const part = later(m.time, i * 0.22, 0.35);
        const strength = 1 - later(m.time, 0.5);
        if (part > 0)
          at(
            m.pen,
            0,
            0,
            () => {
              for (const [width, colour] of [
                [15, alpha(m.colour, 0.55 * strength)],
                [6, alpha(WHITE, strength)],
              ] as const)
                brush(m.pen, -92, 0, -20, -6, -92 + 184 * part, 0, width, colour);
            },
            1,
            1,
            turn,
          );
      }
      // Until 0.35 `later` gives 0 and the glow is skipped. It peaks at about 0.55, just as the
      // second cut ends.
      glow(m.pen, 0, 0, 46, m.colour, flash(later(m.time, 0.35), 0.3));
    },
  },
  palm: {
    frames: 7,
    colour: '#F0B050',
    draw(m) {
      const strength = flash(m.time, 0.3);
      const size = 0.5 + easeOut(m.time) * 0.55;
      // Three rings leave 0.18 apart and live for 0.6 each. A ring is drawn strictly between its
      // start and its end, so that neither waiting nor spent ones show; meanwhile it widens from
      // 34 to 94 and thins from 8 to 1.
      for (const ring of [0, 0.18, 0.36]) {
        const part = later(m.time, ring, 0.6);
        if (part > 0 && part < 1) {
          oval(m.pen, 0, 0, 34 + part * 60, 34 + part * 60);
          stroke(m.pen, alpha(m.light, (1 - part) * 0.9), 7 * (1 - part) + 1);
        }
      }
      glow(m.pen, 0, 0, 80, m.colour, strength * 0.55);
      at(
        m.pen,
        0,
        4,
        () => {
          const hand = outline(
            'M-24 44C-36 26 -42 12 -50 0C-44 -12 -34 -4 -28 6L-28 -34C-26 -44 -14 -44 -14 -34L-12 -4L-9 -46C-7 -56 5 -56 6 -46L6 -4L12 -42C14 -51 25 -49 25 -40L22 0L30 -24C34 -32 43 -28 41 -18L32 26C28 40 20 48 12 52L-14 52Z',
          );
          fill(m.pen, alpha(m.light, strength * 0.9), hand);
          stroke(m.pen, alpha(darker(m.colour, 0.2), strength), 4, hand);
        },
        size,
      );
    },
  },
  fire: {
    frames: 9,
    colour: '#F0703A',
    draw(m) {
      // Full strength until 0.7, then an even fall to nothing at 1.
      const strength = m.time < 0.7 ? 1 : 1 - (m.time - 0.7) / 0.3;
      glow(m.pen, 0, 30, 90, '#F59A3C', strength * 0.5);
      for (let i = 0; i < 6; i++) {
        const x = (i - 2.5) * 25;
        // The time is doubled, so a flame sways twice during the effect, and its random offset
        // keeps the six from moving together.
        const wave = Math.sin(turnOf(m.time * 2 + m.next()));
        // The last factor lets the flames leap up: about 0.52 of their height in the first frame
        // and full height from the third.
        flame(m.pen, x, 74, (62 + m.next() * 46 + wave * 16) * Math.min(1, m.time * 4 + 0.3), wave * 0.6, strength);
      }
    },
  },
  ice: {
    frames: 8,
    colour: '#8FD0EE',
    draw(m) {
      // The crystals have grown fully at a time of about 0.42 and begin to fade at 0.66, which
      // leaves a short rest between the two.
      const grow = easeOut(Math.min(1, m.time * 2.4));
      const strength = 1 - later(m.time, 0.66);
      puff(m.pen, 0, 64, 92, '#DDF2FA', 0.7 * strength);
      // The leaning outer crystals come first and the tall upright one last, so that it stands in
      // front.
      for (const [x, lean, tall] of [
        [-46, -0.42, 74],
        [44, 0.42, 80],
        [-22, -0.18, 112],
        [24, 0.2, 106],
        [0, 0, 140],
      ] as const) {
        at(
          m.pen,
          x,
          70,
          () => {
            const height = tall * grow;
            const shape = outline(
              `M-13 0L-15 ${(-height * 0.7).toFixed(0)}L0 ${(-height).toFixed(0)}L15 ${(-height * 0.7).toFixed(0)}L13 0Z`,
            );
            fill(
              m.pen,
              down(
                m.pen,
                -height,
                0,
                alpha(WHITE, strength),
                alpha(m.colour, 0.85 * strength),
                alpha('#4F9FD0', 0.7 * strength),
              ),
              shape,
            );
            stroke(m.pen, alpha(WHITE, 0.9 * strength), 2.4, shape);
          },
          1,
          1,
          lean,
        );
      }
      if (m.time > 0.6) rays(m, 9, 30, 60 + m.time * 40, 3, strength);
    },
  },
  thunder: {
    frames: 6,
    colour: '#8FA8F5',
    draw(m) {
      // One strength per frame makes the flicker. A frame is shown at its middle, so with six
      // frames the time times 6 rounds down to the frame's own index; a change of `frames` needs a
      // change of this table.
      const strength = [1, 0.55, 1, 0.8, 0.4, 0.15][Math.floor(m.time * 6)] ?? 0;
      glow(m.pen, 0, 76, 74, m.colour, strength * 0.9);
      bolt(m, 0, 6, strength);
      // The second bolt strikes left in the first two frames and right afterwards. It goes on with
      // the numbers after the first bolt's, so its zigzag differs.
      bolt(m, m.time < 0.4 ? -34 : 38, 3, strength * 0.8);
    },
  },
  poison: {
    frames: 10,
    loop: true,
    colour: '#8FBF4A',
    draw(m) {
      puff(m.pen, 0, 52, 84, '#6F9A3A', 0.55);
      drift(m, 12, -1, (x, y, size, strength) => {
        // `circle` leaves its path on the pen, and the fill and the stroke without a shape both
        // use it. The small circle afterwards replaces that path with the bubble's light.
        circle(m.pen, x * 0.75, y * 0.8 + 10, 9 * size);
        fill(m.pen, alpha(m.colour, 0.62 * strength));
        stroke(m.pen, alpha('#E2F5B0', strength), 2.2);
        circle(m.pen, x * 0.75 - 3 * size, y * 0.8 + 7, 2 * size);
        fill(m.pen, alpha(WHITE, 0.8 * strength));
      });
    },
  },
  heal: {
    frames: 10,
    colour: '#6FCF8A',
    draw(m) {
      const strength = flash(m.time, 0.3);
      groundRing(m.pen, 40 + easeOut(m.time) * 46, m.colour, strength);
      // The column of light is clear at its top, so the rectangle shows no upper edge.
      m.pen.fillStyle = down(m.pen, -90, 66, alpha(m.colour, 0), alpha(m.light, 0.42 * strength));
      m.pen.fillRect(-54, -90, 108, 156);
      // `part` is the particle's own strength. Multiplying it by the flash lets the crosses come
      // and go with the whole effect, although their paths wrap.
      drift(m, 9, -1, (x, y, size, part) => {
        at(
          m.pen,
          x * 0.6,
          y * 0.8,
          () =>
            fill(
              m.pen,
              alpha(WHITE, part * strength),
              outline('M-4 -14L4 -14L4 -4L14 -4L14 4L4 4L4 14L-4 14L-4 4L-14 4L-14 -4L-4 -4Z'),
            ),
          size,
        );
      });
    },
  },
  shield: {
    frames: 10,
    loop: true,
    colour: '#F0C05A',
    draw(m) {
      // One full sine per round, between 0.55 and 0.95, so the last frame leads smoothly into the
      // first.
      const pulse = 0.75 + Math.sin(turnOf(m.time)) * 0.2;
      oval(m.pen, 0, 0, 76, 88);
      fill(m.pen, round(m.pen, 0, 0, 90, alpha(m.colour, 0), alpha(m.colour, 0.1), alpha(m.colour, 0.6 * pulse)));
      stroke(m.pen, alpha(m.light, pulse), 4);
      at(
        m.pen,
        0,
        0,
        () => {
          for (let i = 0; i < 8; i++)
            at(
              m.pen,
              0,
              0,
              () => fill(m.pen, alpha(WHITE, 0.75 * pulse), outline('M0 -88L5 -78L0 -68L-5 -78Z')),
              1,
              1,
              turnOf(i / 8 + m.time / 8),
            );
        },
        0.86,
        1,
      );
    },
  },
  mist: {
    frames: 12,
    loop: true,
    colour: '#E9EFEC',
    draw(m) {
      const { pen, colour, next } = m;
      for (let i = 0; i < 9; i++) {
        // The order inside the brackets is the order in which the numbers are drawn: angle,
        // distance, size. Swapping two changes the whole cloud.
        const [turn, reach, size] = [turnOf(next()), next() * 38, 30 + next() * 26];
        // Place and size stay fixed and only this sway depends on the time, with a different phase
        // for each cloud.
        const sway = Math.sin(turnOf(m.time) + i * 2) * 5;
        softOval(pen, Math.cos(turn) * reach + sway, Math.sin(turn) * reach * 0.6, size, size * 0.6, colour, 0.85);
      }
    },
  },
  aura: {
    frames: 12,
    loop: true,
    colour: '#8FD0E6',
    draw(m) {
      softOval(m.pen, 0, 58, 96, 30, m.colour, 0.7);
      for (const [i, radius] of [60, 84].entries()) {
        oval(m.pen, 0, 58, radius, radius * 0.3);
        // The inner ring is 4 thick and the outer one 2.4.
        stroke(m.pen, alpha(m.light, 0.95), 4 - i * 1.6);
      }
      drift(m, 14, -1, (x, y, size, strength) =>
        brush(m.pen, x, y + 26, x, y + 8, x, y - 14, 2.2 * size, alpha(m.light, strength * 0.85)),
      );
    },
  },
  petals: {
    frames: 12,
    loop: true,
    colour: '#E58D7C',
    draw(m) {
      drift(m, 13, 1, (x, y, size, strength) => {
        at(
          m.pen,
          x,
          y,
          () =>
            fill(
              m.pen,
              alpha(size > 1 ? m.colour : '#F7CFC4', Math.min(1, strength * 2)),
              outline('M0 -12C12 -7 8 7 0 12C-8 7 -12 -7 0 -12Z'),
            ),
          size,
          size * (0.5 + Math.abs(Math.sin(turnOf(m.time + size))) * 0.5),
          turnOf(m.time + size),
        );
      });
    },
  },
  smoke: {
    frames: 9,
    colour: '#CBD2CB',
    draw(m) {
      for (let i = 0; i < 8; i++) {
        const turn = turnOf(i / 8 + m.next() * 0.1);
        // The eight puffs spread from 14 to nearly 58 from the middle, rise by up to 24, grow and
        // thin out together.
        const reach = 14 + easeOut(m.time) * 44;
        puff(
          m.pen,
          Math.cos(turn) * reach,
          16 + Math.sin(turn) * reach * 0.7 - m.time * 24,
          30 + m.time * 26,
          i % 2 ? m.colour : WHITE,
          0.95 * (1 - m.time),
        );
      }
    },
  },
  dust: {
    frames: 7,
    colour: '#D9C49A',
    draw(m) {
      for (let i = 0; i < 10; i++) {
        const side = i % 2 ? 1 : -1;
        // The head start of 0.15 puts the dust beside the feet in the first frame already. In the
        // last frame the sum passes 1 slightly, where the curve has dropped by less than 0.01.
        const reach = (16 + m.next() * 70) * easeOut(m.time + 0.15);
        puff(m.pen, side * reach, 70 - m.next() * 18 - m.time * 14, 14 + m.time * 24, m.colour, 0.95 * (1 - m.time));
      }
    },
  },
  shakenTree: {
    frames: 14,
    colour: '#F5C04A',
    draw: (m) => moneyTree(m.pen, 0, 94, 190, m.time),
  },
  levelUp: {
    frames: 12,
    colour: '#F5C04A',
    draw(m) {
      const strength = m.time < 0.75 ? 1 : 1 - (m.time - 0.75) / 0.25;
      groundRing(m.pen, 44 + easeOut(m.time) * 46, m.colour, strength);
      m.pen.fillStyle = down(
        m.pen,
        -98,
        66,
        alpha(m.colour, 0),
        alpha(m.light, 0.72 * strength),
        alpha(WHITE, 0.8 * strength),
      );
      // The pillar opens from about 24 wide in the first frame to its full 66 at a time of 0.2.
      const width = 66 * Math.min(1, m.time * 4 + 0.2);
      m.pen.fillRect(-width / 2, -98, width, 160);
      for (const [x, start] of [
        [0, 0.05],
        [-44, 0.2],
        [44, 0.32],
      ] as const) {
        const part = later(m.time, start, 0.6);
        // `later` keeps `part` between 0 and 1, so the sine is not negative and its square root
        // stays a number. The root makes the arrows appear sooner and linger: a sine of 0.5 gives
        // 0.71.
        if (part > 0)
          arrowUp(m.pen, x, 50 - easeOut(part) * 96, 0.62, m.colour, strength * Math.sin(part * Math.PI) ** 0.5);
      }
    },
  },
  arrows: {
    frames: 8,
    colour: '#E8C27A',
    draw(m) {
      for (let i = 0; i < 7; i++) {
        const part = later(m.time, i * 0.07, 0.45);
        // Both random numbers must be taken before the `continue` below. Otherwise arrows still
        // waiting would take none, and the places of the others would change as more of them
        // start.
        const x = (i - 3) * 24 + (m.next() - 0.5) * 12;
        const land = 60 - m.next() * 34;
        if (part <= 0) continue;
        const strength = 1 - later(m.time, 0.75);
        const y = -130 + (land + 130) * part;
        at(
          m.pen,
          x - (1 - part) * 46,
          y,
          () => {
            stroke(m.pen, alpha('#7A5030', strength), 4, outline('M0 0L0 -52'));
            fill(m.pen, alpha('#EFF6F4', strength), outline('M0 12L8 -6L-8 -6Z'));
            fill(m.pen, alpha('#C9432F', strength), outline('M0 -40L9 -50L9 -62L0 -54L-9 -62L-9 -50Z'));
            // The streak behind the arrow belongs to the flight and ends on landing, when the puff
            // of dust takes over.
            if (part < 1) brush(m.pen, 0, -50, 0, -80, 0, -120, 4, alpha(m.light, 0.6));
          },
          1,
          1,
          -0.34,
        );
        if (part >= 1) puff(m.pen, x, land + 8, 15, '#E8D9B4', 0.6 * strength);
      }
    },
  },
  swordRain: {
    frames: 9,
    colour: '#9ED8F0',
    draw(m) {
      for (let i = 0; i < 6; i++) {
        const part = later(m.time, i * 0.08, 0.4);
        if (part <= 0) continue;
        // The places are fixed and not random, with the first sword in the middle. `next` is not
        // used here, so skipping swords that wait does no harm.
        const x = [0, -52, 48, -26, 26, 70][i] ?? 0;
        const strength = 1 - later(m.time, 0.72);
        // Swords land at 58, 67 or 76, which spreads them over some depth; the ring below gets the
        // same height, so it lies at the point.
        const ground = 58 + (i % 3) * 9;
        at(m.pen, x, -120 + (ground + 120) * part, () => {
          glow(m.pen, 0, -40, 34, m.colour, 0.5 * strength);
          fill(
            m.pen,
            down(m.pen, -76, 6, alpha(m.colour, strength), alpha(WHITE, strength)),
            outline('M0 8L8 -8L6 -60L-6 -60L-8 -8Z'),
          );
          fill(
            m.pen,
            alpha('#E2B24C', strength),
            outline('M-16 -60L16 -60L12 -67L-12 -67ZM-3 -67L3 -67L3 -86L-3 -86Z'),
          );
        });
        if (part >= 1) groundRing(m.pen, 10 + m.time * 20, m.colour, strength * 0.4, ground);
      }
    },
  },
  wind: {
    frames: 8,
    colour: '#A9DCCB',
    draw(m) {
      const strength = flash(m.time, 0.35);
      for (let i = 0; i < 6; i++) {
        // Six rings from y 56 up to -69, widening from 24 to 79, make a funnel standing on its
        // tip.
        const radius = 24 + i * 11;
        const start = turnOf(m.time * 1.4 + i * 0.21);
        m.pen.lineCap = 'round';
        m.pen.beginPath();
        // A ring is open: 4.2 radians are about two thirds of it. Without the gap its turning
        // would not be seen.
        m.pen.ellipse(0, 56 - i * 25, radius, radius * 0.34, 0, start, start + 4.2);
        stroke(m.pen, alpha(i % 2 ? m.light : m.colour, strength), 8 - i * 0.6);
      }
    },
  },
  wave: {
    frames: 8,
    colour: '#6FB8CF',
    draw(m) {
      const strength = 1 - later(m.time, 0.55);
      // The crest moves from -60 towards 30, fast at first and slowing down.
      const move = -60 + easeOut(m.time) * 90;
      // The smaller crest, 26 further back, is painted first, so that the lighter one rolls in
      // front of it.
      for (const [shift, size, tone] of [
        [-26, 0.8, m.colour],
        [0, 1, lighter(m.colour, 0.25)],
      ] as const) {
        at(
          m.pen,
          move + shift,
          70,
          () => {
            const curl = outline(
              'M-80 0C-60 -50 -30 -110 24 -112C54 -112 66 -84 48 -72C40 -88 16 -80 14 -56C12 -30 40 -10 70 0Z',
            );
            fill(
              m.pen,
              down(
                m.pen,
                -112,
                0,
                alpha(WHITE, strength),
                alpha(tone, 0.95 * strength),
                alpha(darker(m.colour, 0.2), 0.85 * strength),
              ),
              curl,
            );
            stroke(m.pen, alpha(WHITE, strength), 4, curl);
          },
          size,
        );
      }
      drift(m, 10, 1, (x, y, size, part) => {
        circle(m.pen, x, y * 0.6 - 20, 4 * size);
        fill(m.pen, alpha(WHITE, part * strength));
      });
    },
  },
  ink: {
    frames: 7,
    colour: '#2B3A40',
    draw(m) {
      const grow = easeOut(Math.min(1, m.time * 2.4));
      const strength = 1 - later(m.time, 0.55);
      for (let i = 0; i < 13; i++) {
        // Three numbers go to each streak: its angle, its length and the size of the drop beyond
        // its end.
        const turn = turnOf(i / 13 + m.next() * 0.05);
        const reach = (46 + m.next() * 46) * grow;
        brush(
          m.pen,
          0,
          0,
          Math.cos(turn + 0.2) * reach * 0.5,
          Math.sin(turn + 0.2) * reach * 0.5,
          Math.cos(turn) * reach,
          Math.sin(turn) * reach,
          11,
          alpha(m.colour, 0.85 * strength),
        );
        circle(m.pen, Math.cos(turn) * reach * 1.08, Math.sin(turn) * reach * 1.08, 2 + m.next() * 5);
        fill(m.pen, alpha(m.colour, 0.85 * strength));
      }
      // The blot comes last and covers the place where the thirteen streaks meet.
      circle(m.pen, 0, 0, 36 * grow);
      fill(m.pen, alpha(m.colour, 0.9 * strength));
    },
  },
  twinkle: {
    frames: 10,
    loop: true,
    colour: '#FFE08A',
    draw(m) {
      for (let i = 0; i < 8; i++) {
        // The stars keep their places through all frames, because `next` starts afresh each time;
        // just their power changes.
        const x = (m.next() - 0.5) * 160;
        const y = (m.next() - 0.5) * 160;
        // Cutting off the negative half of the sine leaves a star dark for half of the round. The
        // shifts of one eighth let them light up in turn.
        const power = Math.max(0, Math.sin(turnOf(m.time + i / 8)));
        glow(m.pen, x, y, 22 * power, m.colour, power * 0.8);
        fill(
          m.pen,
          alpha(WHITE, power),
          outline(starShape(Math.round(x), Math.round(y), 4, Math.round(4 + 18 * power), 3)),
        );
      }
    },
  },
  glowRing: {
    frames: 12,
    loop: true,
    colour: '#F5C04A',
    draw(m) {
      circle(m.pen, 0, 0, 78);
      // Both strokes use the path of the one circle above: a wide faint band and a thin bright
      // line in it.
      stroke(m.pen, alpha(m.colour, 0.4), 13);
      stroke(m.pen, alpha(m.light, 0.9), 3.4);
      for (let i = 0; i < 3; i++) {
        // The three lights move a third of the ring per round, so each ends where the next one
        // began and the strip closes.
        const turn = turnOf(m.time / 3 + i / 3);
        m.pen.lineCap = 'round';
        m.pen.beginPath();
        // The arc trails 0.7 radians behind the light, which sits at its front end.
        m.pen.arc(0, 0, 78, turn - 0.7, turn);
        stroke(m.pen, alpha(WHITE, 0.9), 7);
        glow(m.pen, Math.cos(turn) * 78, Math.sin(turn) * 78, 22, m.colour, 1);
      }
    },
  },
  /** Light that runs round the frame of a cell. */
  cellGlow: {
    frames: 12,
    loop: true,
    colour: '#F08A5A',
    draw(m) {
      const pulse = 0.7 + 0.3 * Math.sin(turnOf(m.time));
      // Wide faint strokes under a thin bright one build the soft rim.
      for (const [width, strength] of [
        [22, 0.16],
        [12, 0.3],
        [4, 0.85],
      ] as const) {
        notched(m.pen, -80, -80, 160, 160, 16);
        stroke(m.pen, alpha(width > 4 ? m.colour : m.light, strength * pulse), width);
      }
      for (let i = 0; i < 2; i++) {
        // `way` counts sides: its whole part is the side and its fraction the place on it. At time
        // 0.25 the first light has 0.5, the middle of the top, and the second 2.5, the middle of
        // the bottom. In a round they cover half the frame and change places, which closes the
        // loop.
        const way = ((m.time / 2 + i / 2) % 1) * 4;
        const along = (way % 1) * 160 - 80;
        // The sides are listed clockwise from the top, and each begins where the one before it
        // ends.
        const [x, y] = [
          [along, -80],
          [80, along],
          [-along, 80],
          [-80, -along],
        ][Math.floor(way)] as [number, number];
        glow(m.pen, x, y, 20, m.light, 1);
        glow(m.pen, x, y, 8, WHITE, 1);
      }
    },
  },
  /** The soft ground under the feet. */
  shadow: {
    frames: 1,
    loop: true,
    colour: '#14212A',
    // With a single frame marked as a loop, it is drawn at time 0 and its edges are not softened.
    draw: (m) => softOval(m.pen, 0, 0, 92, 30, m.colour, 0.55),
  },
  stun: {
    frames: 10,
    loop: true,
    colour: '#FFD76A',
    draw(m) {
      oval(m.pen, 0, -46, 58, 17);
      stroke(m.pen, alpha(m.colour, 0.4), 3);
      // A larger sine lies lower on the oval and so nearer to the viewer. Sorting by it paints the
      // far stars first and lets the near ones pass in front.
      const order = [0, 1, 2, 3].map((i) => turnOf(m.time / 4 + i / 4)).sort((a, b) => Math.sin(a) - Math.sin(b));
      for (const turn of order) {
        // Stars shrink to half size at the back and have full size in front.
        const near = 0.75 + Math.sin(turn) * 0.25;
        at(
          m.pen,
          Math.cos(turn) * 58,
          -46 + Math.sin(turn) * 17,
          () => {
            const shape = outline(starShape(0, 0, 5, 20, 9));
            fill(m.pen, '#FFE48F', shape);
            stroke(m.pen, '#A8641E', 3.4, shape);
          },
          near,
        );
      }
    },
  },
  stronger: {
    frames: 9,
    colour: '#F08A4A',
    draw(m) {
      for (const [i, x] of [-42, 0, 42].entries()) {
        // The arrows start 0.12 apart and live for 0.72, so the last one is gone at 0.96. The
        // fractional power keeps them clearly visible for most of the way.
        const part = later(m.time, i * 0.12, 0.72);
        if (part > 0 && part < 1) arrowUp(m.pen, x, 56 - part * 90, 0.72, m.colour, Math.sin(part * Math.PI) ** 0.6);
      }
    },
  },
  weaker: {
    frames: 9,
    colour: '#6F7FC0',
    draw(m) {
      for (const [i, x] of [-42, 0, 42].entries()) {
        const part = later(m.time, i * 0.12, 0.72);
        if (part > 0 && part < 1)
          arrowUp(m.pen, x, -56 + part * 90, 0.72, m.colour, Math.sin(part * Math.PI) ** 0.6, -1);
      }
    },
  },
  firework: {
    frames: 11,
    colour: '#F0705A',
    draw(m) {
      // With eleven frames the rocket fills the first two. It climbs from 90 to -10, close to the
      // middle of the burst at -14.
      if (m.time < 0.2) {
        brush(m.pen, 0, 96, 0, 60, 0, 90 - m.time * 500, 4, alpha('#FFE9AE', 0.95));
        glow(m.pen, 0, 90 - m.time * 500, 12, m.colour, 1);
        return;
      }
      const part = later(m.time, 0.2);
      for (let i = 0; i < 26; i++) {
        const turn = turnOf(i / 26);
        // Sparks alternate between 92 and 60, giving an outer and an inner ring that are fully
        // open at two thirds of the burst.
        const reach = (i % 2 ? 92 : 60) * easeOut(Math.min(1, part * 1.5));
        // The square of the time pulls the sparks down slowly at first and then faster, 16 at the
        // end.
        const [x, y] = [Math.cos(turn) * reach, -14 + Math.sin(turn) * reach + part * part * 16];
        brush(
          m.pen,
          x * 0.72,
          y * 0.72 - 4,
          x * 0.86,
          y * 0.86 - 3,
          x,
          y,
          4,
          alpha(i % 2 ? m.colour : '#FFE08A', 1 - part),
        );
        circle(m.pen, x, y, 5.6 * (1 - part * 0.6));
        fill(m.pen, alpha(i % 2 ? m.light : WHITE, 1 - part * part));
      }
    },
  },
  /** At rest, drawn in the next nine frames, and let go in the last three. */
  bow: {
    frames: 13,
    colour: '#8A5236',
    draw({ pen, time, colour }) {
      // The frame is found again from the time, so 13 must equal `frames`. The time has to stay
      // below 1: at 1 the index would run past the table of three in the next line.
      const frame = Math.floor(time * 13);
      // Frame 0 has a pull of 0 and frame 9 a pull of 1. After the release the string shoots past
      // its rest by 0.14, swings back by 0.08 and stands still.
      const pull = frame < 10 ? easeOut(frame / 9) : [-0.14, 0.08, 0][frame - 10]!;
      // When fully drawn the tips sink from 10 to 26 and come in from 84 to 74, while the middle
      // of the string goes to 92. At rest the string is a straight line at 10.
      const tip = 10 + pull * 16;
      const ends = 84 - pull * 10;
      pen.lineCap = 'round';
      pen.beginPath();
      pen.moveTo(-ends, tip);
      pen.quadraticCurveTo(-54, -34, 0, -44);
      pen.quadraticCurveTo(54, -34, ends, tip);
      stroke(pen, darker(colour, 0.35), 13);
      stroke(pen, colour, 8);
      pen.beginPath();
      pen.moveTo(-ends, tip);
      pen.lineTo(0, tip + pull * 66);
      pen.lineTo(ends, tip);
      stroke(pen, '#F6ECD5', 2.6);
    },
  },
  flowers: {
    frames: 10,
    colour: '#E58D7C',
    draw(m) {
      for (let i = 0; i < 16; i++) {
        const turn = turnOf(i / 16 + m.time * 0.25);
        const reach = (24 + m.next() * 66) * easeOut(m.time);
        // The flowers fly outwards while the wreath makes a quarter turn, and `flash` lets them
        // open quickly and shrink to nothing.
        blossom(
          m.pen,
          Math.cos(turn) * reach,
          Math.sin(turn) * reach,
          (5 + m.next() * 7) * flash(m.time, 0.3),
          pick(['#F7CFC4', '#E58D7C', '#D7604F'], m.next()),
        );
      }
      glow(m.pen, 0, 0, 50, '#FBE3D6', flash(m.time, 0.25) * 0.6);
    },
  },
  ...TALE_EFFECTS,
  ...CAMPAIGN_EFFECTS,
} satisfies Record<string, Effect>;

/**
 * Takes in the names of the two spread tables as well, so an effect added there can be used here
 * at once.
 */
export type EffectKind = keyof typeof EFFECTS;

export const EFFECT_KINDS = Object.keys(EFFECTS) as EffectKind[];

const HUES = ['', '', '', '#F5C04A', '#8FD0EE', '#B98FE0', '#F08A5A'];

/** Effects of one kind differ a little in colour, as weapons of one kind do. */
function effectColour(kind: EffectKind, id: string): string {
  // The colour depends on the id alone and not on the time, so the frames of one sheet agree.
  // Kinds outside the list below keep their natural colour, because in them the colour carries the
  // meaning, as in `poison` or `ice`.
  const natural = EFFECTS[kind].colour;
  const tinted = [
    'spark',
    'swordArc',
    'crossCut',
    'palm',
    'shield',
    'aura',
    'glowRing',
    'swordRain',
    'twinkle',
  ].includes(kind);
  return (tinted && pick(HUES, hash(`${id}hue`) % HUES.length)) || natural;
}

/** Draws one moment of an effect, `size` points wide, with its middle at (x, y). */
export function effectFrame(
  pen: Pen,
  kind: EffectKind,
  x: number,
  y: number,
  size: number,
  time: number,
  id: string = kind,
  colour = effectColour(kind, id),
): void {
  // The scale follows from the box of 200: a size of 100 draws everything at one half. Left out,
  // `id` is the kind and `colour` is worked out from both, which needs this order of the
  // parameters.
  at(
    pen,
    x,
    y,
    () => EFFECTS[kind].draw({ pen, time, colour, light: lighter(colour, 0.55), next: chance(hash(id)) }),
    size / 200,
  );
}

export interface EffectSheet {
  picture: Picture;
  frames: number;
  columns: number;
  /** Width and height of one frame in points. */
  frameSize: number;
  framesPerSecond: number;
  loop: boolean;
}

const COLUMNS = 4;

export function effectLayout(kind: EffectKind): { frames: number; columns: number; rows: number; loop: boolean } {
  // The wider type is needed because `loop` is missing from some entries of the table.
  const effect: Effect = EFFECTS[kind];
  return {
    frames: effect.frames,
    columns: COLUMNS,
    rows: Math.ceil(effect.frames / COLUMNS),
    loop: effect.loop ?? false,
  };
}

/** The moment a frame shows. An effect that plays once starts half a frame in, when there is something to see. */
export function frameTime(kind: EffectKind, frame: number): number {
  const { frames, loop } = effectLayout(kind);
  // The first of six frames of `spark` is shown at 0.083 and the last at 0.917. A loop of twelve
  // runs from 0 to 11/12; a frame at 1 would repeat the first and make the motion stop for a
  // moment.
  return (frame + (loop ? 0 : 0.5)) / frames;
}

/** What flies beyond the frame fades there instead of ending in a straight line. */
function softenEdges(pen: Pen, left: number, top: number, size: number): void {
  const edge = size * 0.12;
  const gone = 'rgba(0,0,0,1)';
  const kept = 'rgba(0,0,0,0)';
  // In this mode painting removes what is there in proportion to its own opacity, so just the
  // alpha of the two tones counts and not the black. The mode is left on, and the caller must save
  // and restore the pen or the next frame would erase instead of draw.
  pen.globalCompositeOperation = 'destination-out';
  // The first pair handles the top and left borders, the second the bottom and right ones, where
  // the gradient runs backwards from the border. `Math.min` finds the start of the strip in both
  // cases; at 256 points it is about 31 wide.
  for (const [from, to] of [
    [0, edge],
    [size, size - edge],
  ] as const) {
    pen.fillStyle = down(pen, top + from, top + to, gone, kept);
    pen.fillRect(left, top + Math.min(from, to), size, edge);
    pen.fillStyle = across(pen, left + from, left + to, gone, kept);
    pen.fillRect(left + Math.min(from, to), top, edge, size);
  }
}

/** All frames of an effect, four in a row. */
export function effectSheet(kind: EffectKind, frameSize = 256, id: string = kind, colour?: string): EffectSheet {
  const { frames, columns, rows, loop } = effectLayout(kind);
  const picture = paint(columns * frameSize, rows * frameSize, 1, (pen) => {
    for (let i = 0; i < frames; i++) {
      // Frames fill the rows from left to right: number 6 at 256 points stands at (512, 256).
      const left = (i % columns) * frameSize;
      const top = Math.floor(i / columns) * frameSize;
      pen.save();
      pen.beginPath();
      pen.rect(left, top, frameSize, frameSize);
      // Without the clip, streaks that leave their box would show up in the neighbouring frames.
      pen.clip();
      // The same id goes to all frames, which gives them the same random numbers. A missing colour
      // is passed on as undefined and so falls back to the default of `effectFrame`.
      effectFrame(pen, kind, left + frameSize / 2, top + frameSize / 2, frameSize, frameTime(kind, i), id, colour);
      // Loops keep their edges as drawn. The softening must come after the drawing, since it can
      // only take away what is already there, and before `restore`, which ends its erasing mode.
      if (!loop) softenEdges(pen, left, top, frameSize);
      pen.restore();
    }
  });
  return { picture, frames, columns, frameSize, framesPerSecond: FRAMES_PER_SECOND, loop };
}

/** What an effect shows, its size in points and, where it tells something, its colour. */
export interface KnownEffect {
  kind: EffectKind;
  size: number;
  colour?: string;
}

/**
 * Without a colour the key is left out altogether instead of being set to undefined.
 */
const known = (kind: EffectKind, size: number, colour?: string): KnownEffect => ({
  kind,
  size,
  ...(colour && { colour }),
});

/** Effects that the client plays for a fixed purpose. */
const KNOWN_EFFECTS: Readonly<Record<string, KnownEffect>> = {
  1: known('shadow', 130),
  10000: known('shadow', 110),
  4000901: known('glowRing', 620, '#F5C04A'),
  4000902: known('twinkle', 620),
  4000903: known('spark', 620),
  4000904: known('firework', 560),
  4000905: known('twinkle', 520),
  4000906: known('levelUp', 620),
  4000907: known('glowRing', 500, '#F0DDAC'),
  4000980: known('cellRim', 212),
  4001109: known('boulder', 130),
  4001110: known('boulder', 130),
  4011004: known('smallChest', 150),
  4011005: known('largeChest', 170),
  4011006: known('resting', 150),
  4011025: known('thorns', 170),
  4011028: known('crossroads', 150),
  4011030: known('driftwood', 150),
  4011031: known('landing', 150),
  4011034: known('doorway', 150),
  4011035: known('slab', 200),
  4011037: known('woodBlock', 160),
  4011038: known('boulder', 110),
  4011904: known('emptyChest', 150),
  4011935: known('slab', 200),
  30168: known('aura', 260, '#F5C04A'),
  4000004: known('spark', 160),
  4000005: known('twinkle', 160),
  4000056: known('aura', 230, '#6FBF85'),
  4000057: known('aura', 210, '#F5C04A'),
  4000058: known('cellGlow', 165, '#F5C04A'),
  4000080: known('shakenTree', 420),
  4000118: known('twinkle', 420),
  4000122: known('firework', 420),
  4000174: known('twinkle', 820),
  4000175: known('spark', 620),
  4000090: known('glowRing', 150),
  4000238: known('rankZongshi', 220),
  4000239: known('rankChuanqi', 220),
  4000240: known('aura', 620, '#C4752B'),
  4000241: known('aura', 620, '#CE5344'),
  4000243: known('twinkle', 130),
  4000268: known('cellGlow', 320, '#CE5344'),
  4000269: known('cellGlow', 320, '#C4752B'),
  4000270: known('cellGlow', 320, '#9368BA'),
  4000272: known('glowRing', 110),
  4000275: known('glowRing', 130, '#F5C04A'),
  4000318: known('twinkle', 320),
  4000304: known('burningFurnace', 380),
  4000311: known('levelUp', 620),
  4000312: known('twinkle', 620),
  4000313: known('twinkle', 420),
  4000314: known('firework', 520),
  4000315: known('spark', 520),
  4000316: known('twinkle', 520),
  400005201: known('aura', 560, '#F5C04A'),
  400005202: known('twinkle', 460),
  4000336: known('aura', 620, '#CE5344'),
  4000337: known('twinkle', 760),
  4000338: known('wordQiang', 190),
  4000355: known('glowRing', 240, '#BFE6F0'),
  4000356: known('wave', 420, '#BFE6F0'),
  4000339: known('wordDi', 190),
  4000340: known('wordLai', 190),
  4000341: known('wordXi', 190),
  4000342: known('ink', 320),
  4000502: known('glowRing', 130, '#F08A3C'),
  4000506: known('glowRing', 130, '#F0604A'),
  4000509: known('glowRing', 130, '#6FBF85'),
  4000511: known('glowRing', 130, '#7DB9E8'),
  4000513: known('glowRing', 130, '#C39AE6'),
  4000523: known('aura', 620, '#4583B8'),
  4000552: known('aura', 620, '#9368BA'),
  4000610: known('twinkle', 260, '#F5C04A'),
  4000618: known('glowRing', 84),
  4000619: known('twinkle', 110),
  4000626: known('talkMark', 132),
  4000627: known('sitMark', 132),
  4000628: known('fightMark', 132),
  4000648: known('cellGlow', 330, '#F5C04A'),
  4000689: known('glowRing', 690, '#F0DDAC'),
  4000690: known('petals', 620),
  4000691: known('cellGlow', 330, '#7DB9E8'),
  4000692: known('cellGlow', 330, '#C39AE6'),
  4000693: known('cellGlow', 330, '#F08A3C'),
  4000694: known('cellGlow', 330, '#F0604A'),
  4000616: known('aura', 760, '#F5C04A'),
  4000617: known('twinkle', 760),
  4000620: known('petals', 900),
  4000621: known('glowRing', 690, '#F0DDAC'),
  4000695: known('offeredLetter', 220),
  4000696: known('offeredGem', 220),
  4000702: known('levelUp', 420),
  4000703: known('glowRing', 132, '#7DB9E8'),
  4000704: known('glowRing', 132, '#C39AE6'),
  4000705: known('glowRing', 132, '#F08A3C'),
  4000706: known('glowRing', 132, '#F0604A'),
  4000780: known('flowers', 620),
  4000781: known('twinkle', 620),
  4000783: known('spark', 220, '#6FBF85'),
  4000784: known('spark', 220, '#7DB9E8'),
  4000785: known('spark', 260, '#C39AE6'),
  4000786: known('spark', 300, '#F08A3C'),
  4000787: known('spark', 340, '#F0604A'),
  4000810: known('levelUp', 620),
  4000812: known('spark', 260, '#F5C04A'),
  4000813: known('glowRing', 420, '#F0DDAC'),
  4000815: known('twinkle', 620),
  4000827: known('pet', 420),
  4000828: known('petAwake', 460),
  4001070: known('aura', 420, '#F5C04A'),
  4001071: known('levelUp', 420),
  4001072: known('ink', 320),
  4001073: known('spark', 180, '#F5C04A'),
  4001139: known('petAwake', 420),
  4001140: known('fire', 200),
  4001141: known('spark', 120, '#F5C04A'),
  4001142: known('levelUp', 420),
  4001143: known('spark', 420, '#F5C04A'),
  4001144: known('twinkle', 420),
  4001145: known('glowRing', 560, '#F0DDAC'),
  4001278: known('levelUp', 320),
  4001279: known('glowRing', 116, '#F5C04A'),
  4000684: known('cellGlow', 165, '#F08A3C'),
  4000685: known('cellGlow', 165, '#F0604A'),
  4000686: known('glowRing', 95),
  4000687: known('glowRing', 95, '#F0604A'),
  4000753: known('jiangQi', 900),
  4000750: known('jiangQiName', 460),
  4000751: known('petals', 900),
  4000754: known('firework', 900),
  4000772: known('cenXiaoman', 900),
  4000770: known('cenXiaomanName', 460),
  4000771: known('petals', 900),
  4000773: known('firework', 900),
  4000913: known('hanJi', 900),
  4000912: known('hanJiName', 460),
  4000910: known('petals', 900),
  4000911: known('firework', 900),
  4000752: known('nameGround', 620),
  4000950: known('twinkle', 620),
  4001021: known('cellGlow', 165, '#F6D27A'),
  4001091: known('glowRing', 130, '#F0604A'),
  4001030: known('twinkle', 320),
  4001098: known('aura', 620, '#F5C04A'),
  4001122: known('axe', 420),
  4001123: known('axeStroke', 420),
  4001134: known('log', 420),
  4001135: known('splitLog', 420),
  4001022: known('cellGlow', 165, '#F6D27A'),
  4001218: known('spark', 160),
  4001299: known('bow', 260),
  4001314: known('fire', 44),
  500053: known('cellGlow', 165, '#F6D27A'),
  4000054: known('swordRain', 620),
  4000055: known('smoke', 90),
  4000601: known('glowRing', 116),
  4002001: known('spark', 200),
  4002002: known('swordArc', 300),
  4002003: known('palm', 120),
  4002004: known('crossCut', 320),
  4002005: known('heal', 240),
  4002006: known('levelUp', 260),
  4002007: known('wind', 420),
  4002008: known('stun', 130),
  4002009: known('shield', 200),
  4002010: known('poison', 170),
  4001401: known('mist', 680),
  4100001: known('cellGlow', 165, '#6FBF85'),
  4100002: known('cellGlow', 165, '#7DB9E8'),
  4100003: known('cellGlow', 165, '#C39AE6'),
  4100004: known('cellGlow', 165, '#F08A3C'),
  4100005: known('cellGlow', 165, '#F0604A'),
};
/**
 * Given to ids that are missing from the table above, as their names tell nothing about the size.
 */
const USUAL_SIZE = 220;

/**
 * The table goes first, so an entry there overrules what the id's wording would suggest.
 */
export function effectOf(id: string): KnownEffect {
  return KNOWN_EFFECTS[id] ?? known(effectFor(id), USUAL_SIZE);
}

/** Blows and spells; quiet loops are never chosen for an unknown number. */
const STRIKES: readonly EffectKind[] = [
  'swordArc',
  'spark',
  'fire',
  'palm',
  'ice',
  'crossCut',
  'thunder',
  'wind',
  'swordRain',
  'wave',
  'arrows',
  'ink',
  'flowers',
  'heal',
  'smoke',
];

/**
 * The first pattern that fits decides, so a narrow one must stand before a wider one that it
 * contains: `jianyu` would otherwise be caught by `jian` and become a `swordArc` instead of a
 * `swordRain`. The patterns match anywhere in the id and heed upper and lower case.
 */
const EFFECT_WORDS: readonly (readonly [RegExp, EffectKind])[] = [
  [/huo|fire|yan/, 'fire'],
  [/bing|ice|shuang/, 'ice'],
  [/lei|dian|thunder/, 'thunder'],
  [/du|poison/, 'poison'],
  [/huifu|heal|zhiliao/, 'heal'],
  [/dun|shield|hudun/, 'shield'],
  [/shengji|levelup|lvup/, 'levelUp'],
  [/hua|petal|flower/, 'petals'],
  [/yanhua|firework/, 'firework'],
  [/jianyu/, 'swordRain'],
  [/jian|sword|dao/, 'swordArc'],
  [/gong|arrow/, 'arrows'],
  [/yan_?wu|smoke/, 'smoke'],
  [/feng|wind/, 'wind'],
  [/shui|wave/, 'wave'],
  [/guang|light|ui_/, 'twinkle'],
  [/quan|ring|select/, 'glowRing'],
  [/yun|stun/, 'stun'],
];

export function effectFor(id: string): EffectKind {
  for (const [pattern, kind] of EFFECT_WORDS) if (pattern.test(id)) return kind;
  // An id without a known word gets a strike by its hash, so it keeps the same one from run to
  // run. A change to the length or order of `STRIKES` deals them out anew.
  return pick(STRIKES, hash(id) % STRIKES.length);
}
