/** The pictures of the road's puzzles: a morning with differences, a painting in pieces, floors with pins. */

import { house, latticeWindow } from '../buildings';
import {
  alpha,
  at,
  brush,
  chance,
  circle,
  darker,
  down,
  fill,
  lighter,
  outline,
  oval,
  type Pen,
  pick,
  round,
  stroke,
  write,
} from '../canvas';
import { birds, cloud, grass, leafTree, pine, ridge, rock, softOval, water, willow } from '../nature';
import { GOLD, NIGHT, OUTLINE, PAPER, VERMILION, WHITE } from '../palette';
import { fullPortrait } from '../portraits';
import { room } from '../rooms/room';
import { seasonPlace } from '../seasons/places';
import { road } from '../wars/land';
import { beast } from './beasts';

// ---- differences ----

const MORNING = { width: 840, height: 520 } as const;
/** One more flower grows here. */
const FLOWER = [752, 118] as const;

/** A ferry at the broken bridge, early in the morning; the sea has looked twice. */
export function ferryMorning(pen: Pen, width: number, height: number, isChanged: boolean): void {
  // Everything below is laid out in a space of 840 by 520, so a view of 420 by 260 is drawn at
  // scale 0.5. The scale stays on the pen afterwards; a caller who goes on drawing must save and
  // restore it.
  pen.scale(width / MORNING.width, height / MORNING.height);
  pen.fillStyle = down(pen, 0, 260, '#F6DDBE', '#F3E7CC', '#CFE0D6');
  pen.fillRect(0, 0, MORNING.width, 260);
  circle(pen, 560, 150, 40);
  fill(pen, '#F0A46E');
  cloud(pen, 300, 70, 150, WHITE, 0.7);
  ridge(pen, {
    x: -20,
    y: 232,
    width: 880,
    rise: 90,
    seed: 5,
    peaks: 4,
    top: '#8FB0A8',
    middle: '#BFD2C0',
    foot: '#D8E2CC',
    depth: 30,
  });
  birds(pen, 400, 66, 1.1, '#5E7F80');
  water(pen, 0, 226, MORNING.width, 300, '#A9D0CE', '#5E9AA4', 9);
  // From here on the flag changes five things: the bridge's reflection, one flower, the goose's
  // neck, the boat's pole and its teapot. Anything else must come out the same in both pictures,
  // or the puzzle gains a difference by accident.
  bridgeInMorning(pen, isChanged);
  shoreWithTree(pen, isChanged);
  goose(pen, 640, 450, isChanged);
  morningBoat(pen, isChanged);
}

function bridgeInMorning(pen: Pen, isChanged: boolean): void {
  const arch =
    'M-20 214L-20 150C40 112 110 108 176 150L196 156L186 168L200 180L188 214L164 214C160 168 100 164 92 214L66 214C62 178 20 178 10 214Z';
  // The reflection is the same arch turned upside down about y 224: its foot at 214 lands at 234,
  // a point at 150 lands at 298. It comes before the bridge so that the stone covers it, and it is
  // missing from the changed picture.
  if (!isChanged) at(pen, 0, 448, () => fill(pen, alpha('#3F6C74', 0.42), outline(arch)), 1, -1);
  fill(pen, down(pen, 110, 220, '#E6E2D2', '#A9AC9D'), outline(arch));
  stroke(pen, OUTLINE, 3, outline(arch));
  stroke(
    pen,
    alpha('#5E6A66', 0.5),
    2,
    outline('M-10 166C50 130 110 130 170 164M30 150L34 166M72 138L74 156M118 138L116 156'),
  );
}

function shoreWithTree(pen: Pen, isChanged: boolean): void {
  fill(
    pen,
    down(pen, 380, 520, '#C9D8A4', '#9DBB88'),
    outline('M470 520C520 450 580 424 680 430C760 434 800 420 860 410L860 520Z'),
  );
  // This repeats the upper curve of the shore without closing it, so the pale edge follows the
  // waterline and not the picture's border. Both paths must change together.
  stroke(pen, '#EADFBC', 8, outline('M470 520C520 450 580 424 680 430C760 434 800 420 860 410'));
  grass(pen, 580, 440, 250, 70, 22, 4, '#5F8870');
  brush(pen, 786, 440, 770, 320, 792, 190, 20, '#6D4A34');
  brush(pen, 780, 300, 740, 240, 704, 210, 10, '#6D4A34');
  brush(pen, 786, 240, 800, 180, 826, 140, 9, '#6D4A34');
  // The seed is fixed and the loop does not look at the flag, so the tree carries the same 46
  // blossoms in both pictures. Their centres lie between y 150 and 260, below the extra flower at
  // 118.
  const next = chance(12);
  for (let i = 0; i < 46; i++) peach(pen, 690 + next() * 150, 150 + next() * 110, 9 + next() * 7);
  // The twig to the extra flower grows in both pictures. If it depended on the flag as well, it
  // would give the place away as a second change.
  brush(pen, 770, 200, 758, 160, FLOWER[0], FLOWER[1] + 14, 5, '#6D4A34');
  if (isChanged) peach(pen, FLOWER[0], FLOWER[1], 19);
}

function peach(pen: Pen, x: number, y: number, size: number): void {
  // Five petals stand 1.257 radians apart, a fifth of a turn. Their centres lie at 0.6 of the size
  // and their radius is 0.5, so a blossom of size 19 reaches about 21 from its middle.
  for (let i = 0; i < 5; i++) {
    circle(pen, x + Math.cos(i * 1.257) * size * 0.6, y + Math.sin(i * 1.257) * size * 0.6, size * 0.5);
    fill(pen, i % 2 ? '#F3B3BC' : '#F7CBD0');
  }
  circle(pen, x, y, size * 0.24);
  fill(pen, '#C8505E');
}

function goose(pen: Pen, x: number, y: number, looksBack: boolean): void {
  at(pen, x, y, () => {
    softOval(pen, 0, 2, 56, 10, NIGHT.deep, 0.3);
    stroke(pen, '#E2903A', 5, outline('M-10 -18L-12 0M12 -18L14 0'));
    const body = 'M-50 -56C-56 -24 -22 -12 10 -14C44 -16 52 -40 38 -54C18 -66 -24 -44 -50 -56Z';
    fill(pen, down(pen, -64, -12, WHITE, '#D8DEDA'), outline(body));
    stroke(pen, OUTLINE, 3, outline(body));
    // Only the neck and head are mirrored, about their own root at x 26 on the body. The root is
    // nearly as wide on either side, from -10 to 12, so it still meets the body when the goose
    // looks back.
    at(
      pen,
      26,
      -50,
      () => {
        const neck = 'M-10 6C-14 -26 0 -44 -4 -62C0 -80 26 -80 26 -62C26 -52 14 -46 14 -34C14 -20 14 -6 12 6Z';
        fill(pen, WHITE, outline(neck));
        stroke(pen, OUTLINE, 3, outline(neck));
        fill(pen, '#E2903A', outline('M24 -68L48 -60L24 -54Z'));
        circle(pen, 14, -64, 3);
        fill(pen, OUTLINE);
      },
      looksBack ? -1 : 1,
      1,
    );
  });
}

/**
 * Hull and roof are painted after the pole and hide its lower part, so the change shows at the
 * top: the pole ends at y 196 and not at 108.
 */
function morningBoat(pen: Pen, isChanged: boolean): void {
  softOval(pen, 350, 420, 210, 22, '#2F5F66', 0.6);
  // The pole leans against the roof.
  brush(pen, 470, 380, 448, 260, isChanged ? 434 : 420, isChanged ? 196 : 108, 7, '#9C7040');
  const hull = 'M150 352C200 372 500 372 556 340C540 392 510 420 470 424L230 424C190 420 164 392 150 352Z';
  fill(pen, down(pen, 340, 426, '#B98450', '#7C5230', '#54361F'), outline(hull));
  stroke(pen, OUTLINE, 4, outline(hull));
  stroke(pen, alpha('#F0DDAC', 0.7), 3, outline('M164 366C230 384 490 384 544 354'));
  const roof = 'M330 362C330 280 356 262 410 262C470 262 496 286 500 362Z';
  fill(pen, down(pen, 262, 362, '#D9B878', '#A98448'), outline(roof));
  stroke(pen, OUTLINE, 3.4, outline(roof));
  for (const x of [362, 396, 430, 464]) stroke(pen, alpha('#6D4A24', 0.5), 3, outline(`M${x} 268L${x - 2} 360`));
  fill(pen, NIGHT.base, outline('M352 362C352 310 366 296 392 296C416 296 426 312 428 362Z'));
  teapot(pen, 240, 356, isChanged ? 1 : -1);
}

function teapot(pen: Pen, x: number, y: number, spout: number): void {
  // The spout is drawn to the right and the handle to the left; `spout` is the horizontal scale,
  // so 1 keeps that and -1 turns the pot round.
  at(
    pen,
    x,
    y,
    () => {
      stroke(pen, '#8A3C24', 8, outline('M-22 -30C-46 -30 -44 -4 -20 -8'));
      fill(pen, '#8A3C24', outline('M20 -14L44 -38L52 -34L26 0Z'));
      oval(pen, 0, -18, 27, 20);
      fill(pen, round(pen, -6, -26, 34, '#D88A5E', '#A85434', '#7C3420'));
      // No path is given, so this strokes the oval that was traced last; it must stay directly
      // after the filling of the belly.
      stroke(pen, OUTLINE, 2.6);
      oval(pen, 0, -38, 13, 5);
      fill(pen, '#C06C44');
      circle(pen, 0, -44, 4.5);
      fill(pen, '#7C3420');
    },
    spout,
    1,
  );
}

/** Drawn round what has been found. */
export function foundRing(pen: Pen, x: number, y: number, radius: number): void {
  // The wide white line goes first and the red one on top, which leaves 2 units of white on either
  // side, (11 - 7) / 2, so the ring stands out on dark and bright ground.
  for (const [width, colour] of [
    [11, alpha(WHITE, 0.9)],
    [7, VERMILION.base],
  ] as const) {
    pen.beginPath();
    pen.ellipse(x, y, radius, radius * 0.94, 0.2, 0.2, Math.PI * 2.08);
    stroke(pen, colour, width);
  }
}

// ---- the painting in pieces ----

const PAINTING = { width: 800, height: 600, side: 200, columns: 4 } as const;
/**
 * How far the control points of a tongue lie beyond the side of its piece; the curve itself
 * reaches about 33. The same measure is written out as 36 in `back` and as 236 in paintingGround,
 * so the three must change together.
 */
const TONGUE = 36;
/** The paintings by the first digit of their pieces. */
const PAINTINGS: Readonly<Record<number, (pen: Pen) => void>> = {
  5: (pen) => wayHome(pen),
  6: (pen) => room(pen, PAINTING.width, PAINTING.height, 'garden', 1),
  7: (pen) => room(pen, PAINTING.width, PAINTING.height, 'inn', 3),
  8: (pen) => seasonPlace(pen, PAINTING.width, PAINTING.height, 'stair'),
};
/**
 * A group without an entry gets the way home, so a piece numbered 903 is cut from that painting.
 */
const drawPainting = (pen: Pen, group: number): void => (PAINTINGS[group] ?? wayHome)(pen);

/** The way home in the evening; at its end somebody has a light in the window. */
export function wayHome(pen: Pen): void {
  const { width, height } = PAINTING;
  pen.fillStyle = down(pen, 0, height, '#2F4E68', '#7C7F98', '#E3A37C', '#F0C894', '#B9B884');
  pen.fillRect(0, 0, width, height);
  circle(pen, 130, 90, 40);
  fill(pen, '#FBF0CE');
  softOval(pen, 130, 90, 110, 110, '#FBF0CE', 0.5);
  cloud(pen, 480, 76, 180, '#F3D9C6', 0.6);
  birds(pen, 330, 130, 1.2, '#2F3F50');
  ridge(pen, {
    x: -20,
    y: 300,
    width: 840,
    rise: 150,
    seed: 21,
    peaks: 4,
    top: '#5C6E80',
    middle: '#9A9AA0',
    foot: '#D2B79A',
    depth: 40,
  });
  ridge(pen, {
    x: -20,
    y: 350,
    width: 840,
    rise: 90,
    seed: 33,
    peaks: 3,
    top: '#6E8070',
    middle: '#A3A684',
    foot: '#C9BE8C',
    depth: 30,
  });
  fill(
    pen,
    down(pen, 330, height, '#B9B47C', '#7F9460', '#4F6E50'),
    outline('M0 350C200 320 420 372 800 330L800 600L0 600Z'),
  );
  grass(pen, 0, 380, width, 220, 90, 8, '#48684A', 1.3);
  // The road begins at y 640, below the lower edge at 600, so that it enters the picture without a
  // visible end. The house is painted next and stands over the far end.
  road(
    pen,
    [
      [380, 640],
      [300, 540],
      [430, 470],
      [560, 430],
      [470, 390],
      [600, 352],
    ],
    34,
  );
  house(pen, 640, 356, 190, { lit: true, lanterns: 'right' });
  softOval(pen, 640, 320, 130, 60, '#FFD98A', 0.5);
  pine(pen, 100, 430, 190, 4, '#3E5E58');
  pine(pen, 190, 400, 130, 9, '#4E6E62');
  willow(pen, 760, 520, 210, 3, '#5E7F5E');
  leafTree(pen, 90, 580, 150, 6, '#B9704A');
  rock(pen, 230, 575, 50);
  rock(pen, 620, 560, 62);
}

/** The outline of a piece: a tongue to the right, and room for the one from the left. */
function tracePiece(pen: Pen, column: number): void {
  // A tongue runs from y 72 to 128 on the right side, except in the last column; the hollow on the
  // left is left out in the first. Rows meet in straight lines.
  const { side, columns } = PAINTING;
  const mouth = (x: number) =>
    `L${x} 72C${x + 8} 84 ${x + 14} 68 ${x + 24} 68C${x + TONGUE} 68 ${x + TONGUE} 132 ${x + 24} 132C${x + 14} 132 ${x + 8} 116 ${x} 128`;
  // The same curve as `mouth(0)`, walked from bottom to top because the outline comes up the left
  // side. If the two differ, neighbouring pieces show a gap or overlap.
  const back = 'L0 128C8 116 14 132 24 132C36 132 36 68 24 68C14 68 8 84 0 72';
  // The clip stays on the pen when this returns, and paintingPiece relies on that for the painting
  // and for its edge lines.
  pen.clip(
    outline(
      `M0 0L${side} 0${column < columns - 1 ? mouth(side) : ''}L${side} ${side}L0 ${side}${column > 0 ? back : ''}Z`,
    ),
  );
}

/**
 * An id is the group times 100 plus the number of the piece, counted from 1 row by row. Piece 507
 * has index 6, so it sits in row 1, column 2, and shows painting 5 moved by -400 and -200. The
 * tongue needs room to the right of the 200 units of the side.
 */
export function paintingPiece(pen: Pen, id: number): void {
  const index = (id % 100) - 1;
  const [row, column] = [Math.floor(index / PAINTING.columns), index % PAINTING.columns];
  tracePiece(pen, column);
  at(pen, -column * PAINTING.side, -row * PAINTING.side, () => drawPainting(pen, Math.floor(id / 100)));
  // Light falls on the left and upper edge, shade on the lower one. The lines run straight, and
  // the clip interrupts the left one where the neighbour's tongue enters.
  stroke(pen, alpha(WHITE, 0.35), 3, outline(`M1 200L1 1L${PAINTING.side} 1`));
  stroke(pen, alpha(NIGHT.deep, 0.4), 3, outline(`M1 199L${PAINTING.side - 1} 199`));
}

/** The empty places, with a breath of what belongs there. */
export function paintingGround(pen: Pen, group: number): void {
  const { width, height, side, columns } = PAINTING;
  pen.fillStyle = PAPER.low;
  pen.fillRect(0, 0, width, height);
  pen.globalAlpha = 0.16;
  drawPainting(pen, group);
  // Without this the joints below would be almost invisible too, and the pen would go back to the
  // caller still faint.
  pen.globalAlpha = 1;
  // Three rows of four. Each cell draws just its upper and right side, because the other two
  // belong to its neighbours; drawn twice, the half transparent lines would turn darker.
  for (let row = 0; row < height / side; row++)
    for (let column = 0; column < columns; column++)
      at(pen, column * side, row * side, () =>
        stroke(
          pen,
          alpha('#8C7A56', 0.6),
          2.4,
          outline(
            `M0 0L200 0${column < columns - 1 ? 'L200 72C208 84 214 68 224 68C236 68 236 132 224 132C214 132 208 116 200 128' : ''}L200 200`,
          ),
        ),
      );
}

// ---- rescues ----

const BUILT = {
  boat: { light: '#C99A66', base: '#9C6E40', dark: '#6D4826', line: '#4A2E18' },
  barn: { light: '#D9C08A', base: '#B0925A', dark: '#7C6436', line: '#4F3E20' },
  snow: { light: '#F2F8FA', base: '#C4DAE4', dark: '#8FB0C0', line: '#5F8496' },
} as const;
type Place = keyof typeof BUILT;
/**
 * An unknown name such as 'tent' is built like the boat, so the colours can be looked up without a
 * further check.
 */
const placeOf = (name: string): Place => (name in BUILT ? (name as Place) : 'boat');

/** One cell of floor or wall. */
export function rescueBlock(pen: Pen, name: string, size: number): void {
  // The cell is drawn on a grid of 120 with its upper left corner at the pen's origin; a size of
  // 32 gives a scale of about 0.27.
  const { light, base, dark, line } = BUILT[placeOf(name)];
  at(
    pen,
    0,
    0,
    () => {
      pen.fillStyle = down(pen, 0, 120, light, base, dark);
      pen.fillRect(0, 0, 120, 120);
      if (name === 'snow') {
        fill(pen, WHITE, outline('M0 0L120 0L120 20C100 34 84 18 62 28C40 38 22 20 0 30Z'));
        stroke(pen, alpha(WHITE, 0.8), 4, outline('M20 62L52 52M70 92L100 80'));
      } else {
        for (const y of [40, 80]) stroke(pen, alpha(line, 0.7), 3, outline(`M0 ${y}L120 ${y}`));
        stroke(pen, alpha(line, 0.5), 3, outline('M40 0L40 40M84 40L84 80M30 80L30 120'));
        stroke(pen, alpha(WHITE, 0.4), 3, outline('M0 3L120 3M0 43L120 43M0 83L120 83'));
      }
      stroke(pen, line, 3, outline('M0 0L120 0L120 120L0 120Z'));
    },
    size / 120,
  );
}

/** A bolt through the floor, with a ring to pull. */
export function rescuePin(pen: Pen, size: number): void {
  // The origin moves to the middle of the cell. Dividing by 124 leaves 2 units beyond each end of
  // the bolt, which is 120 long, so its outline of 3.4 still fits inside the cell.
  at(
    pen,
    size / 2,
    size / 2,
    () => {
      const bolt = outline('M-60 -26L60 -26L60 2L-60 2Z');
      softOval(pen, 0, 10, 60, 14, NIGHT.deep, 0.45);
      fill(pen, down(pen, -26, 2, '#FFF0BE', GOLD.base, GOLD.dark), bolt);
      stroke(pen, OUTLINE, 3.4, bolt);
      for (const x of [-40, 40]) {
        circle(pen, x, -12, 5);
        fill(pen, GOLD.dark);
      }
      // The ring is stroked in layers on one circle: 15 wide in dark, then 9 in red, which leaves
      // a rim of 3 on both sides.
      circle(pen, 0, 22, 24);
      stroke(pen, OUTLINE, 15);
      circle(pen, 0, 22, 24);
      stroke(pen, VERMILION.base, 9);
      circle(pen, 0, 22, 26);
      stroke(pen, alpha(WHITE, 0.5), 2);
    },
    size / 124,
  );
}

/** Sharpened stakes in a pit. */
export function rescueTrap(pen: Pen, size: number): void {
  at(
    pen,
    0,
    0,
    () => {
      // Stakes are 26 wide and start 26 apart, so they stand foot to foot from 8 to 112. Their
      // tips end at 62, about half way up the cell.
      for (const x of [8, 34, 60, 86]) {
        const stake = outline(`M${x} 120L${x + 13} 62L${x + 26} 120Z`);
        fill(pen, down(pen, 62, 120, '#F2F0E6', '#8C9088'), stake);
        stroke(pen, OUTLINE, 3, stake);
      }
    },
    size / 120,
  );
}

/** What is behind the floors: the belly of a boat, a barn, a hut in the snow. */
export function rescueGround(pen: Pen, width: number, height: number, game: number): void {
  // rescueCard makes the same choice from the number of the game; change both, or the floors of a
  // card no longer match what is behind them.
  const name = game === 6 ? 'snow' : game === 4 ? 'barn' : 'boat';
  const { base, dark, line } = BUILT[name];
  pen.fillStyle = down(pen, 0, height, darker(dark, 0.35), darker(dark, 0.55));
  pen.fillRect(0, 0, width, height);
  for (let x = 0; x < width; x += 66) stroke(pen, alpha(line, 0.55), 5, outline(`M${x} 0L${x} ${height}`));
  // The number of the game is the seed, so the grain of the wood stays in place when the ground is
  // drawn again.
  const next = chance(game);
  for (let i = 0; i < 40; i++) {
    const [x, y] = [next() * width, next() * height];
    brush(pen, x, y, x + 2, y + 30, x, y + 60 + next() * 60, 2, alpha(lighter(base, 0.2), 0.25));
  }
  latticeWindow(pen, width / 2 - 90, 220, 180, 240, line, true);
  softOval(pen, width / 2, 120, 320, 240, pick(['#F0C27A', '#F5D08A', '#BFE0F0'], game / 6), 0.28);
}

// ---- the hall ----

/** The small views are so high; larger ones of the same puzzle show more at their sides. */
const CARD = 160;

/** A view of each puzzle. */
export function puzzleCard(pen: Pen, width: number, height: number, game: number): void {
  // The picture is clipped to the rounded card, and the frame follows after the restore. Inside
  // the clip the outer half of its line would be cut off; the inset of 2 is half the line's width
  // of 4, so the frame just touches the edge.
  const radius = 12;
  pen.save();
  pen.beginPath();
  pen.roundRect(2, 2, width - 4, height - 4, radius);
  pen.clip();
  // Cards without a full painting are drawn 160 high and scaled up. A view of 600 by 320 has size
  // 2 and is laid out as 300 by 160.
  const size = height / CARD;
  if (game === 1) covering(pen, width, height, MORNING, () => ferryMorning(pen, MORNING.width, MORNING.height, false));
  else if (game === 5) covering(pen, width, height, PAINTING, () => wayHome(pen));
  else at(pen, 0, 0, () => (game === 3 ? sayings : rescueCard)(pen, width / size, CARD, game), size);
  pen.restore();
  pen.beginPath();
  pen.roundRect(2, 2, width - 4, height - 4, radius);
  stroke(pen, GOLD.base, 4);
}

/** A painting that fills the whole view, and is cut at the edges. */
function covering(
  pen: Pen,
  width: number,
  height: number,
  painting: { width: number; height: number },
  draw: () => void,
) {
  // The larger ratio wins, so no side stays empty. For MORNING in 300 by 160 that is 0.357 and not
  // 0.308: the painting becomes about 186 high and loses some 13 units above and below. The caller
  // must have set the clip.
  const size = Math.max(width / painting.width, height / painting.height);
  at(pen, (width - painting.width * size) / 2, (height - painting.height * size) / 2, draw, size);
}

const SAYINGS = ['路遥知马力', '雨后见新笋', '灯下好读书', '水到渠自成', '山高人为峰', '月明故人来', '饭后百步走'];

/** Slips of bamboo; some of their characters are gone. */
function sayings(pen: Pen, width: number, height: number): void {
  pen.fillStyle = down(pen, 0, height, '#B9CDA4', '#7FA587');
  pen.fillRect(0, 0, width, height);
  for (const [i, saying] of SAYINGS.entries()) {
    const x = width * (0.065 + i * 0.13);
    // The distance between slips grows with the view, but their width stays 22; in a view narrower
    // than about 170 they would overlap.
    const slip = outline(`M${x} 18L${x + 22} 18L${x + 22} ${height - 14}L${x} ${height - 14}Z`);
    fill(pen, down(pen, 18, height, '#F6E6B8', '#D2B272'), slip);
    stroke(pen, '#7C6436', 2, slip);
    const step = (height - 44) / saying.length;
    // One character is missing on each slip, since a saying has five and just one row makes the
    // sum divisible by 5: row 0 on the first slip, row 2 on the second, row 4 on the third.
    for (const [row, character] of [...saying].entries())
      if ((i * 3 + row) % 5)
        write(pen, character, x + 11, 28 + (row + 0.5) * step, 17, '#2B3538', { align: 'center', weight: 900 });
  }
}

/** Somebody waits below a floor with a bolt; above it is what he fears. */
function rescueCard(pen: Pen, width: number, height: number, game: number): void {
  const name = game === 6 ? 'snow' : game === 4 ? 'barn' : 'boat';
  const cell = 32;
  const floor = 68;
  // Window and planks have fixed sizes in rescueGround, so it is drawn for a view three times as
  // large and shrunk; the window, 180 wide, becomes 60.
  at(pen, 0, 0, () => rescueGround(pen, width * 3, height * 3, game), 1 / 3);
  FEARED[name](pen, width, floor);
  // Half the cells needed, rounded up. At width 300 this is 5, and the eleven cells reach from -26
  // to 326. Column 0 is centred and holds the bolt.
  const columns = Math.ceil(width / cell / 2);
  for (let column = -columns; column <= columns; column++)
    at(pen, width / 2 + (column - 0.5) * cell, floor, () =>
      column === 0 ? rescuePin(pen, cell) : rescueBlock(pen, name, cell),
    );
  for (let column = -columns; column <= columns; column++)
    at(pen, width / 2 + (column - 0.5) * cell, height - 14, () => rescueBlock(pen, name, cell));
  // The floor ends at 68 + 32 = 100 and the ground begins at 146 on a card of 160, which leaves
  // exactly the 46 units of this figure's height.
  at(pen, width / 2, height - 14, () => fullPortrait(pen, { id: WAITS[name], height: 46 }));
}

const WAITS: Readonly<Record<Place, string>> = { boat: '1000201', barn: '1000301', snow: '1000401' };

/** On the floor above: the river, the wolf, and the snow with its fire. */
const FEARED: Readonly<Record<Place, (pen: Pen, width: number, floor: number) => void>> = {
  boat: (pen, width, floor) => water(pen, 0, floor - 46, width, 46, '#8FC7D6', '#3F7F96', 4),
  barn: (pen, width, floor) => {
    beast(pen, width / 2 - 34, floor - 1, { kind: 'wolf', size: 0.62 });
    beast(pen, width / 2 + 44, floor - 1, { kind: 'wolf', size: 0.5, facing: -1, step: 0.4 });
  },
  snow: (pen, width, floor) => {
    for (const [x, reach] of [
      [0.1, 60],
      [0.34, 74],
      [0.64, 82],
      [0.92, 62],
    ] as const) {
      pen.beginPath();
      // From pi to 2 pi the ellipse gives its upper half, so each heap of snow lies flat on the
      // floor and rises 42 above it.
      pen.ellipse(width * x, floor, reach, 42, 0, Math.PI, 2 * Math.PI);
      fill(pen, down(pen, floor - 40, floor, WHITE, '#BFD6E2'));
    }
  },
};
