/** Round skill icons: a colour for the school, a motif for the move and one character for its name. */

import {
  alpha,
  at,
  brush,
  chance,
  circle,
  darker,
  fill,
  hash,
  lighter,
  noShadow,
  outline,
  type Pen,
  pick,
  round,
  shadow,
  stroke,
  write,
} from './canvas';
import { GOLD, WHITE } from './palette';
import { type Sign, sign } from './pictograms';

const SCHOOLS = ['#4E7F99', '#A6503F', '#4C8A77', '#6A568C', '#A87A35', '#5C6F7A', '#8A4A66', '#3F6A5B'] as const;

type Motif = (pen: Pen, next: () => number) => void;

const PALE = alpha(WHITE, 0.55);

/** Each motif fills a circle of radius 100. */
const MOTIFS: readonly Motif[] = [
  (pen) => {
    // sword light
    for (const [turn, width] of [
      [0, 20],
      [0.5, 11],
      [-0.5, 11],
    ] as const)
      at(pen, 0, 0, () => brush(pen, -90, 40, 0, -50, 92, -46, width, PALE), 1, 1, turn);
  },
  (pen) => {
    // palm wind
    for (const [i, radius] of [36, 58, 80].entries()) {
      circle(pen, 0, 0, radius);
      stroke(pen, alpha(WHITE, 0.55 - i * 0.13), 7);
    }
  },
  (pen) => {
    // rain
    for (let i = 0; i < 9; i++)
      brush(pen, -76 + i * 20, -84 + (i % 3) * 22, -66 + i * 18, 0, -92 + i * 20, 54, 4, alpha(WHITE, 0.7));
  },
  (pen) => {
    // tide
    for (let i = 0; i < 4; i++)
      stroke(
        pen,
        alpha(WHITE, 0.5),
        8,
        outline(`M-100 ${-30 + i * 32}Q-50 ${-62 + i * 32} 0 ${-30 + i * 32}T100 ${-30 + i * 32}`),
      );
  },
  (pen) => {
    // fire
    for (const [x, size] of [
      [-46, 0.7],
      [46, 0.7],
      [0, 1],
    ] as const)
      at(
        pen,
        x,
        84,
        () =>
          fill(
            pen,
            alpha('#FFE3A0', 0.5),
            outline('M0 0C-46 -10 -40 -60 -12 -86C-10 -110 0 -130 10 -150C12 -110 40 -90 38 -48C36 -18 22 -4 0 0Z'),
          ),
        size,
      );
  },
  (pen, next) => {
    // falling leaves
    for (let i = 0; i < 11; i++) {
      const [x, y] = [(next() - 0.5) * 170, (next() - 0.5) * 170];
      brush(pen, x - 16, y + 6, x, y - 10, x + 16, y - 4, 6, alpha(WHITE, 0.55));
    }
  },
  (pen) => {
    // rays
    for (let i = 0; i < 14; i++)
      at(pen, 0, 0, () => fill(pen, alpha('#FFF1C8', 0.3), outline('M0 0L-9 -110L9 -110Z')), 1, 1, (i * Math.PI) / 7);
  },
  (pen) => {
    // whirl
    for (let i = 0; i < 5; i++)
      at(pen, 0, 0, () => brush(pen, 12, -10, 84, -46, 30, -96, 13, PALE), 1, 1, (i * Math.PI * 2) / 5);
  },
];

const MARTIAL_SIGNS: readonly Sign[] = [
  'sword',
  'fist',
  'arena',
  'fire',
  'bolt',
  'leaf',
  'shield',
  'meditate',
  'fan',
  'snow',
  'moon',
  'sun',
  'lotus',
  'mountain',
  'bow',
  'heart',
];

/** What a whole guild practises. */
const PRACTICES: Readonly<Record<string, Sign>> = {
  211001: 'horse',
  211002: 'fist',
  211003: 'target',
  211004: 'feast',
  211005: 'mountain',
};

/** What a move is about, if its name holds any of them; the last one counts. */
const THINGS =
  '剑刀枪拳掌棍箭弦弓针伞扇灯烛火雪霜冰雨风云潮浪山石铁锅粥鱼鹿鹤狐鹞羽翅月夜星花叶草稻竹茧丝线纸墨笔书钟铃笛曲信印舟橹桨江水仓粮碗饭斗秤土泥犁牛门檐路脚心影尘';

/** The character that stands for a name: a thing rather than "one" or "not". */
function letterOf(name: string): string | undefined {
  const letters = [...(name.split('·')[0] ?? '')].filter((one) => /\p{Script=Han}/u.test(one));
  return letters.findLast((one) => THINGS.includes(one)) ?? letters.at(-1);
}

/** Draws a skill with its middle at (x, y). Without a known name a sign takes the place of the character. */
export function skillIcon(pen: Pen, id: string, x: number, y: number, size: number, name = ''): void {
  const colour = pick(SCHOOLS, hash(id) % SCHOOLS.length);
  const radius = size / 2;
  pen.save();
  shadow(pen, 'rgba(20,26,26,.4)', radius * 0.14, radius * 0.07);
  circle(pen, x, y, radius * 0.94);
  fill(pen, darker(colour, 0.55));
  noShadow(pen);
  circle(pen, x, y, radius * 0.87);
  fill(pen, GOLD.light);
  circle(pen, x, y, radius * 0.82);
  fill(
    pen,
    round(pen, x - radius * 0.2, y - radius * 0.3, radius * 1.3, lighter(colour, 0.45), colour, darker(colour, 0.5)),
  );
  pen.clip();
  at(pen, x, y, () => pick(MOTIFS, hash(`${id}motif`) % MOTIFS.length)(pen, chance(hash(id))), (radius * 0.82) / 100);
  pen.restore();
  const letter = letterOf(name);
  const edge = darker(colour, 0.7);
  if (letter)
    write(pen, letter, x, y + size * 0.01, size * 0.5, '#FFFBEE', {
      align: 'center',
      weight: 900,
      outline: size * 0.035,
      outlineColour: alpha(edge, 0.9),
    });
  else {
    const chosen = PRACTICES[id] ?? pick(MARTIAL_SIGNS, hash(`${id}sign`) % MARTIAL_SIGNS.length);
    pen.save();
    shadow(pen, alpha(edge, 0.9), size * 0.05);
    sign(pen, chosen, x, y, size * 0.5, '#FFFBEE', darker(colour, 0.25));
    pen.restore();
  }
}
