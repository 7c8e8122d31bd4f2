/** What stories show: letters, illustrations, and the effects of their touch marks and hero cards. */

import { brushBand, inkTitle } from './calligraphy';
import {
  across,
  alpha,
  at,
  chance,
  circle,
  down,
  fill,
  fineInk,
  hash,
  notched,
  outline,
  oval,
  type Pen,
  round,
  shadow,
  stroke,
  write,
} from './canvas';
import { disc, innerPanel, panel, seal } from './controls';
import { creature } from './creatures';
import type { Effect } from './effects';
import { placeOrHung } from './hung';
import { drawItem, type ItemKind } from './items';
import { softOval } from './nature';
import { GOLD, INK, NIGHT, PAPER, VERMILION } from './palette';
import { sceneFor } from './placeOf';
import { fullPortrait } from './portraits';
import { herbBasket } from './rooms/furniture';
import { placeLight } from './rooms/pedestals';
import { scene } from './scenery';
import { scenePicture } from './stages/openings';
import { readScene } from './stages/scene';
import { jar } from './things/yard';

/** The closed letter with its seal: a lamp flower. */
export function envelope(pen: Pen, width: number, height: number, address: string): void {
  // The shadow is set between save and restore so that it falls from the paper alone and not from
  // the lines drawn later. A canvas does not restore its path, so the stroke after the restore
  // still follows the notched outline.
  pen.save();
  shadow(pen, 'rgba(10,20,24,.45)', 22, 8);
  notched(pen, 10, 8, width - 20, height - 24, 16);
  fill(pen, down(pen, 0, height, '#E6D5AE', '#CDB684'));
  pen.restore();
  stroke(pen, alpha(GOLD.dark, 0.7), 3);
  pen.beginPath();
  pen.moveTo(14, 14);
  pen.lineTo(width / 2, height * 0.56);
  pen.lineTo(width - 14, 14);
  stroke(pen, alpha(GOLD.dark, 0.55), 3);
  seal(pen, width / 2 - 52, height * 0.56 - 52, 104, '灯花');
  if (address) write(pen, address, width / 2, height * 0.86, height * 0.09, INK.title, { align: 'center', spacing: 8 });
}

/** Who has sealed what a story shows, by the picture's name; letters of the road have its own mark. */
const SEALS: Readonly<Record<string, string>> = { xin_fengguan: '军令', xin_mingce: '平准' };

/** An open letter; its lines are separated by "/", and the upper edge is left free for a name. */
export function letterSheet(pen: Pen, width: number, height: number, text: string, name: string): void {
  panel(pen, 0, 0, width, height);
  const lines = text.split('/');
  // A short letter is written larger.
  const longest = Math.max(...lines.map((line) => line.length));
  // Up to nine characters a line is written at 0.082 of the width; from ten on the size shrinks so
  // that the longest line takes 0.754 of it, as 13 characters give 0.058. Started at 0.12, such a
  // line ends at 0.874, just inside the rule that ends at 0.89. An empty text gives one empty
  // line, and the division by zero yields Infinity, which the minimum drops.
  const size = width * Math.min(0.082, 0.754 / longest);
  // Lines stand two sizes apart until there are too many of them; then they share 0.66 of the
  // height. Twenty lines on a sheet 1000 high come at most 33 apart.
  const pitch = Math.min(size * 2, (height * 0.66) / lines.length);
  for (const [index, line] of lines.entries()) {
    const y = height * 0.25 + index * pitch;
    write(pen, line, width * 0.12, y, size, INK.text);
    pen.beginPath();
    pen.moveTo(width * 0.11, y + size * 0.9);
    pen.lineTo(width * 0.89, y + size * 0.9);
    stroke(pen, alpha(VERMILION.base, 0.28), 1.5);
  }
  seal(pen, width * 0.72, height * 0.8, width * 0.14, SEALS[name] ?? '灯花');
}

/** Of a story's scene an illustration shows so much, from the people's feet up; and none is wider. */
const TOLD = { height: 600, width: 1280 };
/**
 * The second value is the height at which the cut would be 1280 wide in the picture's own
 * proportions. For 1600 by 900 that is 720, so 600 holds; for 1600 by 600 it is 480, and the cut
 * gets lower instead of wider.
 */
const highOf = (width: number, height: number) => Math.min(TOLD.height, (TOLD.width * height) / width);

/** A scene of the story, or a place with the people whose ids stand in the picture's name. */
export function illustration(pen: Pen, width: number, height: number, name: string): void {
  // A name without this prefix gives no match, so `told` falls back to an empty string and the
  // picture is made by peopleSomewhere.
  const [, told = ''] = /^hua_scene_(.+)$/.exec(name) ?? [];
  if (told && width > height * 2) {
    // So wide it hangs in a window.
    placeOrHung(pen, width, height, () => scenePicture(pen, width, height, readScene(told), highOf(width, height)));
    return;
  }
  if (told) scenePicture(pen, width, height, readScene(told), highOf(width, height));
  else peopleSomewhere(pen, width, height, name);
  // The transparent paint keeps this panel from covering the picture, which has to be drawn before
  // it. The wide window above returns earlier and gets no such panel.
  innerPanel(pen, 3, 3, width - 6, height - 6, { paint: 'rgba(0,0,0,0)' });
}

/** Those with whom one travels, round a pot. A plaque will lie on the lower part of the picture. */
export function fellows(pen: Pen, width: number, height: number): void {
  // The same proportion that hangs an illustration in a window chooses another row of people here.
  // The wide picture shows 300 of the scene's height instead of 430 and passes 1310 + 70 = 1380 as
  // its last number, the other one 1310 + 150 = 1460.
  const isWide = width > height * 2;
  const people = isWide
    ? 'm96y842-c166y866-w236y846-e664y846-g734y842-m800y850'
    : 'm318y846-c366y872-w530y850-e596y842';
  const [high, below] = isWide ? [300, 70] : [430, 150];
  const scene = readScene(`slope_dusk_clear_pot450y856_${people}`);
  scenePicture(pen, width, height, scene, high, PEOPLE_STAND + below);
  innerPanel(pen, 3, 3, width - 6, height - 6, { paint: 'rgba(0,0,0,0)' });
}

/** The height of their feet in a scene's whole picture. */
const PEOPLE_STAND = 1310;

function peopleSomewhere(pen: Pen, width: number, height: number, name: string): void {
  // The whole name feeds the hash, so the same name asks for the same scene each time, and two
  // names for one place can still differ.
  scene(pen, sceneFor(name.replace(/^hua_/, '')), width, height, hash(name));
  // Each run of five or more digits counts as an id; shorter numbers in a name are passed over.
  // Without any id the scene stays empty of people.
  const people = name.match(/\d{5,}/g) ?? [];
  for (const [index, id] of people.entries()) {
    // Dividing by one more than the count leaves a gap at both sides: two people stand at 1/3 and
    // 2/3 of the width. Every second one is mirrored.
    const x = (width * (index + 1)) / (people.length + 1);
    at(pen, x, height * 0.95, () => fullPortrait(pen, { id, height: height * 0.6, mirrored: index % 2 === 1 }));
  }
}

/** Marks the way on the ground of a story. */
export function wayMark(pen: Pen, width: number, height: number): void {
  disc(pen, width / 2, height / 2, width * 0.4, 'red');
  write(pen, '往', width / 2, height / 2 + 3, width * 0.42, '#FFF6E2', { align: 'center' });
}

/** A round mark with one character, which asks for a touch. */
const touchMark = (word: string): Effect => ({
  frames: 12,
  loop: true,
  colour: VERMILION.base,
  draw({ pen, time }) {
    // The wave runs between 0 and 1 and has the same value at time 0 and 1, so the loop closes
    // without a jump. The ring widens from 70 to 88 while its paint fades from 0.7 to nothing, and
    // even at its narrowest it stays outside the disc of 62.
    const wave = 0.5 + 0.5 * Math.sin(time * Math.PI * 2);
    circle(pen, 0, 0, 70 + 18 * wave);
    stroke(pen, alpha(GOLD.light, 0.7 * (1 - wave)), 6);
    disc(pen, 0, 0, 62, 'red');
    write(pen, word, 0, 3, 62, '#FFF6E2', { align: 'center' });
  },
});

const standing = (id: string): Effect => ({
  frames: 1,
  loop: true,
  colour: PAPER.light,
  draw: ({ pen }) => at(pen, 0, 92, () => fullPortrait(pen, { id, height: 184 })),
});

/** The courier crane; awake it shines. */
const pet = (isAwake: boolean): Effect => ({
  frames: 12,
  loop: true,
  colour: GOLD.light,
  draw({ pen, time }) {
    const wave = Math.sin(time * Math.PI * 2);
    // The light has to come before the creature, or it would lie over it.
    if (isAwake) placeLight(pen, 0, 68, 116 + 8 * wave);
    creature(pen, '1', 0, wave, isAwake ? 164 : 136);
  },
});

/** A bronze tripod for pills. */
export function pillFurnace(pen: Pen, burns: boolean): void {
  const bronze = across(pen, -68, 68, '#8A6A34', '#E6C47C', '#C39A50', '#8A6230', '#4A3420');
  const dark = across(pen, -68, 68, '#5E4722', '#A8823F', '#3A2A18');
  const ink = fineInk(pen);
  // Shapes are filled first and stroked second, so the fill does not eat the inner half of the
  // line. Later parts cover earlier ones: the order runs from the foot in the middle over the feet
  // and rings to the body, the mouth, the rim and the lid.
  const part = (shape: string, paint: CanvasGradient | string = bronze) => {
    fill(pen, paint, outline(shape));
    stroke(pen, INK.title, 2.6 * ink, outline(shape));
  };
  pen.lineJoin = pen.lineCap = 'round';
  softOval(pen, 0, 88, 96, 14, NIGHT.deep, 0.4);
  part('M-10 50L10 50L8 84L14 92L-14 92L-8 84Z', dark);
  // The foot is written for the right side and mirrored by a scale of -1. Canvas paint follows the
  // transform, so the gradient is mirrored with it. The ring is written with `side` in its numbers
  // instead, and drawn twice: a dark stroke, then a narrower one of 7 on top, which leaves 2.5
  // times `ink` of dark at each edge. The body comes afterwards and hides where they join.
  for (const side of [-1, 1]) {
    // A foot with a paw, and an ear that carries a ring.
    at(pen, 0, 0, () => part('M26 42C44 44 56 56 52 72C50 80 56 84 64 92L34 92C36 78 34 66 18 56Z'), side, 1);
    stroke(pen, INK.title, 7 + 5 * ink, outline(`M${side * 58} -6C${side * 92} -10 ${side * 90} -50 ${side * 52} -42`));
    stroke(pen, '#B98F4A', 7, outline(`M${side * 58} -6C${side * 92} -10 ${side * 90} -50 ${side * 52} -42`));
  }
  part('M-56 -34C-78 -8 -72 42 -30 58L30 58C72 42 78 -8 56 -34Z');
  // The gold lines do not follow `ink` below 0.6, so these two bands keep a width of at least
  // 1.56.
  for (const [y, reach] of [
    [-18, 66],
    [40, 54],
  ] as const)
    stroke(pen, GOLD.light, 2.6 * Math.max(0.6, ink), outline(`M${-reach} ${y}Q0 ${y + 15} ${reach} ${y}`));
  for (const x of [-48, 48])
    stroke(
      pen,
      alpha(GOLD.light, 0.8),
      2.6 * Math.max(0.6, ink),
      outline(`M${x - 9} 12C${x - 9} 0 ${x + 9} 0 ${x + 7} 12C${x + 4} 20 ${x - 4} 17 ${x} 11`),
    );
  const mouth = 'M-24 34C-26 8 -12 -2 0 -2C12 -2 26 8 24 34C10 39 -10 39 -24 34Z';
  part(
    mouth,
    burns ? round(pen, 0, 26, 34, '#FFF3B8', '#F6A24A', '#B5391F') : round(pen, 0, 30, 40, '#8A3A22', NIGHT.deep),
  );
  stroke(pen, GOLD.light, 2.4 * Math.max(0.6, ink), outline(mouth));
  part('M-62 -46L62 -46L58 -32L-58 -32Z', dark);
  part('M-52 -46C-46 -76 -18 -82 0 -82C18 -82 46 -76 52 -46Z');
  // The outer holes lie 2.6 lower than the middle one, so the row follows the curve of the lid.
  for (const x of [-26, 0, 26]) {
    oval(pen, x, -59 + Math.abs(x) * 0.1, 6, 5);
    fill(pen, burns ? '#F6A24A' : '#3A2A18');
  }
  stroke(pen, alpha('#FFF6D8', 0.6), 4, outline('M-57 -10C-59 -4 -60 0 -59 6M-38 -62C-32 -70 -24 -74 -16 -76'));
  circle(pen, 0, -87, 8.6);
  fill(pen, round(pen, -2, -90, 9, '#EE8468', VERMILION.base, VERMILION.dark));
  stroke(pen, INK.title, 2.6 * ink);
}

/** Where pills are made: the furnace between its herbs. */
export function alchemy(pen: Pen, width: number, height: number): void {
  const next = chance(5);
  const foot = height * 0.93;
  // Things from the rooms and the yard are written 100 high, so `size / 100` turns a wanted height
  // into a scale, and all of them share the line `foot`.
  const stand = (x: number, size: number, draw: () => void) => at(pen, x, foot, draw, size / 100);
  softOval(pen, width / 2, foot - height * 0.3, width * 0.4, height * 0.5, '#F6C98A', 0.5);
  softOval(pen, width / 2, foot, width * 0.5, height * 0.07, '#B79F6C', 0.5);
  stand(width * 0.14, height * 0.36, () => herbBasket(pen, next));
  stand(width * 0.275, height * 0.24, () => herbBasket(pen, next));
  stand(width * 0.73, height * 0.26, () => jar(pen, '#7A4A34', '药'));
  stand(width * 0.86, height * 0.38, () => jar(pen, '#5E7F7C', '露'));
  // The furnace reaches from about -96 at its knob to 102 at the lower edge of its shadow. Scaled
  // by height / 210 and set at 0.515, it fills the picture from about 0.06 of the height to its
  // lower edge.
  at(pen, width / 2, height * 0.515, () => pillFurnace(pen, false), height / 210);
}

/** The furnace at work: it glows, and three threads of smoke rise. */
const burningFurnace: Effect = {
  frames: 12,
  loop: true,
  colour: '#F08A3C',
  draw({ pen, time }) {
    const wave = Math.sin(time * Math.PI * 2);
    // The glow is laid down before the furnace and so shines from behind it; the smoke comes after
    // and passes in front of the lid.
    circle(pen, 0, 14, 84 + 4 * wave);
    fill(pen, alpha('#F08A3C', 0.22 + 0.06 * wave));
    pillFurnace(pen, true);
    for (const [index, x] of [-16, 2, 18].entries()) {
      // The three puffs are a third of the way apart: at time 0 they stand at 0, 1/3 and 2/3. Each
      // has faded to nothing when it reaches 1, so its return to the bottom is not seen.
      const rise = (time + index / 3) % 1;
      circle(pen, x + 5 * Math.sin(rise * 6), -70 - rise * 24, 3 + rise * 6);
      fill(pen, alpha(PAPER.light, 0.7 * (1 - rise)));
    }
  },
};

const writtenName = (name: string): Effect => ({
  frames: 1,
  loop: true,
  colour: GOLD.light,
  draw: ({ pen }) => inkTitle(pen, name, -90, -28, 180, 56, { colours: [PAPER.light, GOLD.light] }),
});

/** One large character of a warning. */
const writtenWord = (word: string): Effect => ({
  frames: 1,
  loop: true,
  colour: VERMILION.base,
  draw: ({ pen }) => inkTitle(pen, word, -96, -96, 192, 192, { colours: [GOLD.light, VERMILION.base] }),
});

/** A thing that is praised before it is sold. */
const offered = (kind: ItemKind, letter: string, colour: string): Effect => ({
  frames: 1,
  loop: true,
  colour,
  draw: ({ pen }) => drawItem(pen, kind, 0, 0, 170, { letter, colour }),
});

const BARK = ['#8A5A33', '#5E3A20'] as const;
const WOOD = '#E3BE86';

/** One half of a log that stands on the block; `side` is -1 or 1. */
function halfLog(pen: Pen, side: number, away: number): void {
  // While `away` is 0 both halves stand upright and meet at x = 0 as one log. At 1.1 each lies 68
  // to its side, about 29 lower, and is turned by 1.21 radians outwards.
  const turn = side * away * 1.1;
  const draw = () => {
    pen.beginPath();
    pen.rect(side < 0 ? -26 : 0, -66, 26, 66);
    fill(pen, down(pen, -66, 0, ...BARK));
    stroke(pen, alpha(INK.title, 0.5), 2);
    pen.beginPath();
    // Arcs run clockwise here, so from PI / 2 to -PI / 2 the left half of the top is traced, and
    // with the ends exchanged the right half.
    pen.ellipse(0, -66, 26, 9, 0, side < 0 ? Math.PI / 2 : -Math.PI / 2, side < 0 ? -Math.PI / 2 : Math.PI / 2);
    fill(pen, WOOD);
  };
  at(pen, side * away * 62, 34 + away * 26, draw, 1, 1, turn);
}

function choppingBlock(pen: Pen): void {
  pen.beginPath();
  pen.ellipse(0, 44, 60, 18, 0, 0, Math.PI * 2);
  pen.rect(-60, 44, 120, 34);
  fill(pen, down(pen, 30, 78, '#6E4A2C', '#3F2817'));
  pen.beginPath();
  pen.ellipse(0, 42, 58, 16, 0, 0, Math.PI * 2);
  fill(pen, '#B98D59');
}

/** The axe with its edge at the origin. */
function axe(pen: Pen, x: number, y: number, turn: number): void {
  // The handle runs from 6 to 102 beside the origin, so a turn swings it round the edge of the
  // blade, and (x, y) is where the axe strikes.
  const draw = () => {
    pen.beginPath();
    pen.rect(6, -9, 96, 11);
    fill(pen, '#9B6A3C');
    notched(pen, -12, -22, 30, 40, 6);
    fill(pen, down(pen, -22, 18, '#C9D3D6', '#6E8087'));
    stroke(pen, alpha(INK.title, 0.6), 2);
  };
  at(pen, x, y, draw, 0.8, 0.8, turn);
}

const log = (frames: number, loop: boolean): Effect => ({
  frames,
  loop,
  colour: WOOD,
  draw({ pen, time }) {
    choppingBlock(pen);
    // A looping log stays whole. Otherwise the halves wait until time 0.3 / 1.4, about 0.21, and
    // are 1.1 apart at time 1; without the maximum they would begin by moving through each other.
    const away = loop ? 0 : Math.max(0, time * 1.4 - 0.3);
    for (const side of [-1, 1]) halfLog(pen, side, away);
  },
});

const axeStroke = (frames: number, loop: boolean): Effect => ({
  frames,
  loop,
  colour: WOOD,
  draw({ pen, time }) {
    // With `loop` the axe rests beside the block. Otherwise it falls from -96 to 0 in the first
    // third of the time, turning from -1.1 to -0.2, and then stays there.
    if (loop) axe(pen, 62, 30, -1.2);
    else axe(pen, 0, -96 + Math.min(1, time * 3) * 96, -1.1 + Math.min(1, time * 3) * 0.9);
  },
});

/**
 * `satisfies` checks each entry as an Effect and still keeps the exact keys in the type, which an
 * annotation as a Record would widen to any string.
 */
export const TALE_EFFECTS = {
  log: log(1, true),
  splitLog: log(8, false),
  axe: axeStroke(1, true),
  axeStroke: axeStroke(8, false),
  talkMark: touchMark('谈'),
  sitMark: touchMark('坐'),
  fightMark: touchMark('战'),
  burningFurnace,
  pet: pet(false),
  petAwake: pet(true),
  jiangQi: standing('1000101'),
  cenXiaoman: standing('1000311'),
  hanJi: standing('1000401'),
  jiangQiName: writtenName('江七'),
  cenXiaomanName: writtenName('岑小满'),
  hanJiName: writtenName('韩霁'),
  offeredLetter: offered('letter', '朱', VERMILION.base),
  offeredGem: offered('gem', '魂', '#7A5590'),
  rankZongshi: writtenName('宗师'),
  rankChuanqi: writtenName('传奇'),
  wordQiang: writtenWord('强'),
  wordDi: writtenWord('敌'),
  wordLai: writtenWord('来'),
  wordXi: writtenWord('袭'),
  nameGround: {
    frames: 1,
    loop: true,
    colour: NIGHT.base,
    draw: ({ pen }) => brushBand(pen, -98, -26, 206, 52, NIGHT.deep, 7),
  },
} satisfies Record<string, Effect>;
