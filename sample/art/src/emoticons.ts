/*
 * Draws the chat's faces by putting together one head, one pair of eyes, one mouth and one extra.
 * The mood number picks a row of names, the names pick line data or a drawing function, and the
 * set number picks the head. Everything is laid out round (0, 0) for a face 100 points wide, and
 * `emoticon` scales that to the size asked for. It paints from back to front, so a later part may
 * cover an earlier one.
 */
import { at, circle, fill, outline, oval, type Pen, round, stroke } from './canvas';

const INK = '#4a3214';
const LINE = 5;
const BLUSH = 'rgba(222,92,70,.45)';
const TEAR = '#8cc4e2';

/** Eyes and mouths as lines of a face 100 points wide, and what else belongs to a mood. */
const EYES = {
  open: '',
  happy: 'M-27 -6C-23 -15 -15 -15 -11 -6M11 -6C15 -15 23 -15 27 -6',
  shut: 'M-27 -9C-23 -3 -15 -3 -11 -9M11 -9C15 -3 23 -3 27 -9',
  wink: 'M-27 -8L-11 -8M11 -6C15 -15 23 -15 27 -6',
  squeezed: 'M-27 -15L-13 -8L-27 -1M27 -15L13 -8L27 -1',
  flat: 'M-27 -8L-11 -8M11 -8L27 -8',
  cross: 'M-26 -15L-12 -2M-12 -15L-26 -2M12 -15L26 -2M26 -15L12 -2',
} as const;
/**
 * `laugh` and `round` are filled shapes that `emoticon` draws itself before it would look here;
 * their keys exist so that MOODS can name them.
 */
const MOUTHS = {
  smile: 'M-16 12C-8 24 8 24 16 12',
  flat: 'M-11 17L11 17',
  frown: 'M-14 22C-7 12 7 12 14 22',
  wavy: 'M-17 17C-12 10 -7 10 -3 17C1 24 7 24 11 17',
  kiss: 'M-3 9C8 9 8 16 0 17C8 18 8 25 -3 25',
  side: 'M-6 20C2 20 10 17 15 11',
  laugh: '',
  round: '',
} as const;
/**
 * `frown` here is a pair of slanted brows, not the mouth of the same name.
 */
type Extra = 'tears' | 'sweat' | 'frown' | 'blush' | 'tongue' | 'sleep' | 'flower' | 'none';

/**
 * The order is the numbering: mood 1 is the first row and mood 16 the last. A row put in between
 * shifts the moods after it.
 */
const MOODS: readonly (readonly [eyes: keyof typeof EYES, mouth: keyof typeof MOUTHS, extra: Extra])[] = [
  ['open', 'smile', 'blush'],
  ['happy', 'laugh', 'none'],
  ['happy', 'smile', 'flower'],
  ['wink', 'side', 'blush'],
  ['squeezed', 'laugh', 'tears'],
  ['open', 'round', 'none'],
  ['flat', 'flat', 'sweat'],
  ['open', 'frown', 'tears'],
  ['open', 'flat', 'frown'],
  ['shut', 'round', 'sleep'],
  ['wink', 'laugh', 'tongue'],
  ['happy', 'kiss', 'blush'],
  ['squeezed', 'wavy', 'sweat'],
  ['cross', 'wavy', 'none'],
  ['shut', 'smile', 'blush'],
  ['flat', 'side', 'frown'],
];

/** The three sets: a round face, a steamed bun, and a lantern. */
const HEADS: readonly ((pen: Pen) => void)[] = [
  (pen) => {
    circle(pen, 0, 0, 44);
    fill(pen, round(pen, -12, -16, 74, '#fff1b8', '#f5c04a', '#c98a2a'));
    stroke(pen, '#8f5f1b', 2.6);
  },
  (pen) => {
    const bun = outline('M0 -46C14 -44 44 -22 46 8C47 32 28 42 0 42C-28 42 -47 32 -46 8C-44 -22 -14 -44 0 -46Z');
    fill(pen, round(pen, -10, -12, 76, '#ffffff', '#f3ead6', '#cdbb98'), bun);
    stroke(pen, '#8b7a55', 2.6, bun);
    stroke(pen, '#cbb98f', 2.4, outline('M0 -44C-4 -36 -12 -32 -18 -30M0 -44C4 -36 12 -32 18 -30M0 -44L0 -33'));
  },
  (pen) => {
    stroke(pen, '#c7a05a', 4, outline('M0 -50L0 -40M0 40L0 50'));
    oval(pen, 0, 0, 46, 38);
    fill(pen, round(pen, -8, -10, 70, '#ffc9a0', '#ef8a5c', '#b8442f'));
    stroke(pen, '#7c2319', 2.6);
    // Drawn last, because the bars lie on the lantern's outline at its top and bottom, y -38 and
    // 38.
    stroke(pen, '#e9c77c', 6, outline('M-18 -38L18 -38M-18 38L18 38'));
  },
];

const EXTRAS: Readonly<Record<Extra, (pen: Pen) => void>> = {
  none() {},
  blush(pen) {
    for (const x of [-28, 28]) {
      oval(pen, x, 7, 7, 4.6);
      fill(pen, BLUSH);
    }
  },
  tears(pen) {
    // The second drop is the first moved 48 to the right, not mirrored.
    const drops = outline('M-24 0C-30 10 -31 17 -25 18C-19 17 -20 10 -24 0ZM24 0C18 10 17 17 23 18C29 17 28 10 24 0Z');
    fill(pen, TEAR, drops);
  },
  sweat(pen) {
    fill(pen, TEAR, outline('M32 -34C25 -23 25 -16 32 -15C39 -16 39 -23 32 -34Z'));
  },
  frown(pen) {
    stroke(pen, INK, LINE, outline('M-29 -24L-12 -17M29 -24L12 -17'));
  },
  tongue(pen) {
    // It starts at y 21, inside the laughing mouth, which reaches down to about 25, and so seems
    // to hang out of it.
    fill(pen, '#e2705c', outline('M-8 21L8 21C10 35 -10 35 -8 21Z'));
  },
  sleep(pen) {
    stroke(pen, '#44656e', 4.4, outline('M20 -40L32 -40L20 -28L32 -28M36 -48L44 -48L36 -40L44 -40'));
  },
  flower(pen) {
    for (let i = 0; i < 5; i++) {
      // Five petals stand 72 degrees apart on a ring of radius 7; the middle comes after them and
      // covers where they meet.
      const turn = (i / 5) * Math.PI * 2;
      circle(pen, 27 + Math.cos(turn) * 7, -30 + Math.sin(turn) * 7, 5.4);
      fill(pen, '#d4614a');
    }
    circle(pen, 27, -30, 4);
    fill(pen, '#f0ddac');
  },
};

/** A face of the chat: `mood` from 1, drawn the way of its set. */
export function emoticon(pen: Pen, set: number, mood: number, x: number, y: number, size: number): void {
  // Moods past the end start again: 17 gives (17 - 1) % 16 = 0, the first row. Mood 0 gives index
  // -1, finds nothing and falls back to the first row too.
  const [eyes, mouth, extra] = MOODS[(mood - 1) % MOODS.length] ?? MOODS[0]!;
  at(
    pen,
    x,
    y,
    () => {
      // Sets count from 0, unlike moods, and repeat after three.
      HEADS[set % HEADS.length]?.(pen);
      pen.lineCap = 'round';
      if (eyes === 'open') {
        for (const side of [-18, 18]) {
          oval(pen, side, -8, 5.4, 7.4);
          fill(pen, INK);
        }
      } else stroke(pen, INK, LINE, outline(EYES[eyes]));
      if (mouth === 'laugh') fill(pen, '#7c2319', outline('M-18 9L18 9C16 30 -16 30 -18 9Z'));
      else if (mouth === 'round') {
        oval(pen, 0, 18, 6.4, 8);
        fill(pen, '#7c2319');
      } else stroke(pen, INK, LINE, outline(MOUTHS[mouth]));
      // Comes after the mouth, since the tongue has to lie on it.
      EXTRAS[extra](pen);
    },
    size / 100,
  );
}
