/** Moles that look out of their burrows, in a box from -100 to 100 with the earth's edge at 60. */

import { across, at, brush, circle, down, fill, lighter, outline, oval, type Pen, polygon, stroke } from '../canvas';
import { VERMILION } from '../palette';

/**
 * Builds a table of short animations for a game with moles: five phases for each of three guests,
 * and a hammer. An entry names its number of frames and a colour, and its `draw` paints one frame
 * from nothing but a pen and a time. All the phases go through one drawing function that clips at
 * the earth's edge and varies height, mood and squeeze. No frame depends on an earlier one, so
 * they can be painted in any order.
 */
type Guest = 'plain' | 'hat' | 'doll';
type Mood = 'awake' | 'dazed';

interface Moment {
  pen: Pen;
  /** 0 at the first frame, nearly 1 at the last. */
  time: number;
}

const FUR = '#8A6450';
const EDGE = 60;
/**
 * Deep enough to hide everything: at `up` 0 the shift is 150 + 14 = 164, which puts even the hat's
 * tip, at -92, down to 72 and below the edge at 60.
 */
const DEPTH = 150;

/**
 * A dazed mole gets crosses for eyes and ignores `blinks`.
 */
function face(pen: Pen, mood: Mood, blinks: boolean): void {
  for (const side of [-1, 1]) {
    if (mood === 'dazed') {
      stroke(
        pen,
        '#2A1C16',
        4,
        outline(`M${side * 20 - 7} -27L${side * 20 + 7} -13M${side * 20 + 7} -27L${side * 20 - 7} -13`),
      );
      continue;
    }
    oval(pen, side * 20, -20, 6, blinks ? 1 : 7.6);
    fill(pen, '#2A1C16');
    circle(pen, side * 20 + 2, -23, 2.4);
    fill(pen, '#FFFFFF');
  }
  oval(pen, 0, 2, 25, 17);
  fill(pen, '#F0D4B8');
  stroke(pen, '#4A3024', 2.4);
  oval(pen, 0, -7, 10, 7.4);
  fill(pen, '#E0707A');
  stroke(pen, '#4A3024', 2.4);
  pen.fillStyle = '#FFFDF2';
  pen.fillRect(-6, 9, 12, 9);
  stroke(pen, '#4A3024', 2, outline('M-12 8Q0 14 12 8M0 9L0 18'));
}

function strawHat(pen: Pen): void {
  polygon(pen, [
    [0, -92],
    [66, -44],
    [-66, -44],
  ]);
  fill(pen, across(pen, -66, 66, '#F8DE9A', '#DDAE52', '#A8742E'));
  stroke(pen, '#5E3E18', 3);
  // Both bands end on the hat's slanting sides, because width and height grow by the same part:
  // 0.35 gives 23.1 to each side at y -75.2.
  for (const part of [0.35, 0.7])
    stroke(pen, '#A8742E', 2, outline(`M${-66 * part} ${-92 + 48 * part}L${66 * part} ${-92 + 48 * part}`));
  stroke(pen, VERMILION.base, 4, outline('M-30 -46Q0 -38 30 -46'));
}

/** A small one in its swaddling clothes. */
function child(pen: Pen): void {
  pen.save();
  pen.translate(0, -18);
  const cloth = outline('M-26 34C-30 62 -20 88 0 92C20 88 30 62 26 34Z');
  fill(pen, across(pen, -28, 28, '#FBE3E6', '#E68A9A', '#B8566C'), cloth);
  stroke(pen, '#4A2430', 2.6, cloth);
  circle(pen, 0, 28, 20);
  fill(pen, lighter(FUR, 0.3));
  stroke(pen, '#3A2620', 2.6);
  for (const side of [-1, 1]) {
    circle(pen, side * 7, 25, 2.6);
    fill(pen, '#2A1C16');
  }
  circle(pen, 0, 33, 4);
  fill(pen, '#E0707A');
  stroke(pen, '#FFF6E4', 3, outline('M-22 60Q0 70 22 58'));
  pen.restore();
}

/** `up` is how far it has come out, from 0 to 1. */
function mole(pen: Pen, guest: Guest, up: number, mood: Mood, squeeze = 0, blinks = false): void {
  pen.save();
  pen.beginPath();
  // Clips before the mole is moved, so the earth's edge stays still while the body slides behind
  // it.
  pen.rect(-100, -100, 200, 100 + EDGE);
  pen.clip();
  // `up` 0.9 moves the mole down by 15 + 14 = 29. A full squeeze makes it 1.16 times as wide and
  // 0.76 times as high.
  at(
    pen,
    0,
    (1 - up) * DEPTH + 14,
    () => {
      const body = outline(
        'M0 -64C42 -64 56 -30 58 10C60 46 62 70 62 90L-62 90C-62 70 -60 46 -58 10C-56 -30 -42 -64 0 -64Z',
      );
      fill(pen, across(pen, -62, 62, lighter(FUR, 0.26), FUR, '#5C3F32'), body);
      stroke(pen, '#3A2620', 3.4, body);
      oval(pen, 0, 52, 34, 38);
      fill(pen, down(pen, 14, 90, '#E9CDAE', '#C9A384'));
      face(pen, mood, blinks);
      if (guest === 'hat') strawHat(pen);
      if (guest === 'doll') child(pen);
      // The paws come last, in front of whatever the mole wears or carries.
      for (const side of [-1, 1]) {
        oval(pen, side * 44, 40, 14, 11, side * 0.4);
        fill(pen, '#F0B8A0');
        stroke(pen, '#4A3024', 2.6);
      }
    },
    1 + squeeze * 0.16,
    1 - squeeze * 0.24,
  );
  pen.restore();
}

const easeOut = (time: number) => 1 - (1 - time) * (1 - time);

const lifeOf = (guest: Guest) => ({
  rise: {
    frames: 6,
    colour: FUR,
    // The added 1 makes the first frame show some movement, about 0.31, and the last reach exactly
    // 1. Both sixes must match `frames`.
    draw: ({ pen, time }: Moment) => mole(pen, guest, easeOut((time * 6 + 1) / 6), 'awake'),
  },
  wait: {
    frames: 12,
    loop: true,
    colour: FUR,
    // Dips by 0.05 twice in each round and returns to full height, so the loop closes smoothly. Of
    // the 12 frames, 10 and 11 blink.
    draw: ({ pen, time }: Moment) =>
      mole(pen, guest, 1 - 0.05 * Math.abs(Math.sin(time * Math.PI * 2)), 'awake', 0, time > 0.8),
  },
  hit: {
    frames: 6,
    colour: FUR,
    draw({ pen, time }: Moment) {
      // Flattest at the first frame, then springing back.
      mole(pen, guest, 0.9, 'dazed', 1 - time);
      for (let i = 0; i < 3; i++) {
        // The stars stand 2.1 apart, about a third of a circle, and go almost once around a flat
        // ellipse over the head. They are drawn outside the mole's clip.
        const turn = time * 6 + i * 2.1;
        at(pen, Math.cos(turn) * 62, -66 + Math.sin(turn) * 14, () =>
          fill(pen, '#F8D25A', outline('M0 -11L3 -3L11 0L3 3L0 11L-3 3L-11 0L-3 -3Z')),
        );
      }
    },
  },
  sink: { frames: 5, colour: FUR, draw: ({ pen, time }: Moment) => mole(pen, guest, 1 - time, 'awake') },
  faint: { frames: 5, colour: FUR, draw: ({ pen, time }: Moment) => mole(pen, guest, 1 - time, 'dazed') },
});

const [plain, hat, doll] = [lifeOf('plain'), lifeOf('hat'), lifeOf('doll')];

export const MOLE_EFFECTS = {
  moleRise: plain.rise,
  moleWait: plain.wait,
  moleHit: plain.hit,
  moleSink: plain.sink,
  moleFaint: plain.faint,
  hatMoleRise: hat.rise,
  hatMoleWait: hat.wait,
  hatMoleHit: hat.hit,
  hatMoleSink: hat.sink,
  hatMoleFaint: hat.faint,
  dollMoleRise: doll.rise,
  dollMoleWait: doll.wait,
  dollMoleHit: doll.hit,
  dollMoleSink: doll.sink,
  dollMoleFaint: doll.faint,
  /** The hammer comes down from the right. */
  mallet: {
    frames: 5,
    colour: '#D9A94B',
    draw({ pen, time }: Moment) {
      // Swings about the handle's lower end from 0.7 to -0.6. The turn is complete at a time of
      // about 0.42, so the last two of the five frames hold the blow.
      at(
        pen,
        72,
        34,
        () => {
          brush(pen, 0, 0, -8, -40, -14, -84, 13, '#8A4F30');
          brush(pen, 0, 0, -8, -40, -14, -84, 6, '#C08A5C');
          pen.fillStyle = across(pen, -74, 30, '#F7A58C', VERMILION.base, '#8E241C');
          pen.fillRect(-66, -108, 92, 46);
          pen.strokeStyle = '#4A1A14';
          pen.lineWidth = 3.4;
          pen.strokeRect(-66, -108, 92, 46);
          pen.fillStyle = '#F5D27A';
          pen.fillRect(-66, -108, 12, 46);
          pen.fillRect(14, -108, 12, 46);
        },
        1,
        1,
        0.7 - Math.min(1, time * 2.4) * 1.3,
      );
    },
  },
} as const;
