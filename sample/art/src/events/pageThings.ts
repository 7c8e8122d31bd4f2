/** What stands in the middle of single pages of events. */

import {
  across,
  alpha,
  at,
  brush,
  chance,
  darker,
  down,
  fill,
  outline,
  oval,
  type Pen,
  pick,
  polygon,
  stroke,
  TURN,
} from '../canvas';
import { hung } from '../hung';
import { drawItem, isItemKind } from '../items';
import { softOval } from '../nature';
import { NIGHT } from '../palette';
import { bough, leafAt } from '../things/plants';
import { furnace as clayFurnace } from './eveningThings';
import { eventScene } from './scene';
import { SPRING_THINGS } from './springThings';
import type { EventTheme } from './theme';

/**
 * Fills the box from (0, 0) to (width, height). Only a few drawings need the theme; the others
 * leave the parameter out.
 */
type Draw = (pen: Pen, width: number, height: number, theme: EventTheme) => void;

/**
 * From light to dark; `limb` lays them on in the opposite order.
 */
const BARK = ['#8A6346', '#5E4230', '#3C2A22'];

type Spot = readonly [x: number, y: number];

/** A limb that grows thinner, from one point to another, with light on its upper side. */
function limb(pen: Pen, [x, y]: Spot, [bendX, bendY]: Spot, [endX, endY]: Spot, thick: number): void {
  // One layer of the limb: `share` is its part of the full thickness, and `shift` moves it to the
  // left by a part of that thickness.
  const part = (share: number, shift: number, colour: string) => {
    const half = (thick * share) / 2;
    // When the bend lies on the starting point the length is 0; the 1 then avoids a division by
    // zero, and the layer simply has no width.
    const length = Math.hypot(bendX - x, bendY - y) || 1;
    // This is the direction from start to bend turned by a right angle, half the width long. For a
    // limb that rises straight up it is (-half, 0), so the thickness lies level.
    const sideX = ((bendY - y) / length) * half;
    const sideY = (-(bendX - x) / length) * half;
    const off = -thick * shift;
    pen.beginPath();
    pen.moveTo(x + sideX + off, y + sideY);
    // Out along one side and back along the other. The sides are narrowed to 0.7 at the bend and
    // meet in the end point, which is not shifted, so the layers share one tip.
    pen.quadraticCurveTo(bendX + sideX * 0.7 + off, bendY + sideY * 0.7, endX, endY);
    pen.quadraticCurveTo(bendX - sideX * 0.7 + off, bendY - sideY * 0.7, x - sideX + off, y - sideY);
    pen.fillStyle = colour;
    pen.fill();
  };
  // The dark layer is a little thicker than asked for and stays visible as a rim. For a limb of 92
  // the layers start about 101, 77 and 20 wide, the light one 20 to the left.
  part(1.1, 0, BARK[2]!);
  part(0.84, 0.06, BARK[1]!);
  part(0.22, 0.22, alpha(BARK[0]!, 0.9));
}

/**
 * The seed fixes the whole crown. Leaves and blossoms draw from the same row of numbers, so one
 * more call of `next` changes everything after it.
 */
function crown(pen: Pen, x: number, y: number, radius: number, seed: number): void {
  const next = chance(seed);
  softOval(pen, x, y + radius * 0.4, radius * 1.1, radius * 0.8, NIGHT.deep, 0.3);
  for (let i = 0; i < 420; i++) {
    const turn = next() * TURN;
    // The root spreads the leaves evenly over the area; without it they would crowd in the middle.
    // A draw of 0.25 gives half the radius, and the inner half does hold a quarter of the area.
    const reach = Math.sqrt(next()) * radius;
    // Kept apart because it also sets the shade: the amount handed to `darker` runs from -0.04 at
    // the top of the crown to 0.24 at its foot.
    const high = Math.sin(turn) * reach;
    const colour = pick(['#3E6A44', '#57884E', '#2F5540', '#79A45A'], next());
    leafAt(
      pen,
      x + Math.cos(turn) * reach * 1.1,
      y + high * 0.8,
      26 + next() * 16,
      6,
      next() * TURN,
      darker(colour, 0.1 + (high / radius) * 0.14),
    );
  }
  // Blossoms follow the leaves so that none is buried, and keep slightly closer to the middle.
  for (let i = 0; i < 260; i++) {
    const turn = next() * TURN;
    const reach = Math.sqrt(next()) * radius;
    oval(pen, x + Math.cos(turn) * reach * 1.05, y + Math.sin(turn) * reach * 0.78, 3.6 + next() * 2, 3 + next());
    fill(pen, pick(['#F6C64A', '#FBE08A', '#E99A34'], next()));
  }
}

/** The old tree behind the inn: one half in flower, the other withered, with room for what guests have hung there. */
const osmanthus: Draw = (pen, width, height) => {
  pen.save();
  // The tree is laid out on 800 by 800 points; a box that is not square stretches it.
  pen.scale(width / 800, height / 800);
  softOval(pen, 330, 772, 300, 26, NIGHT.deep, 0.5);
  // The trunk ends in a point at (318, 470), as limbs do. The four branches start thick around
  // that place and hide the point.
  limb(pen, [300, 790], [330, 600], [318, 470], 92);
  limb(pen, [318, 520], [250, 400], [150, 300], 46);
  limb(pen, [322, 500], [470, 400], [760, 408], 44);
  limb(pen, [318, 480], [390, 280], [690, 196], 42);
  limb(pen, [312, 480], [330, 260], [470, 60], 34);
  // Twigs leave their branch level and then turn up or down, since the bend has the height of the
  // start: from (560, 404) to (640, 330) it is (600, 404).
  for (const [x, y, tx, ty] of [
    [560, 404, 640, 330],
    [640, 402, 720, 480],
    [520, 262, 560, 150],
    [600, 224, 700, 110],
    [420, 140, 540, 90],
    [690, 196, 780, 168],
    [470, 412, 520, 500],
  ] as const)
    limb(pen, [x, y], [(x + tx) / 2, y], [tx, ty], 13);
  // The crowns sit on the left half only, which leaves the branches on the right bare. Different
  // seeds keep them from showing the same pattern.
  crown(pen, 166, 262, 122, 7);
  crown(pen, 262, 140, 108, 9);
  crown(pen, 122, 396, 84, 12);
  bough(pen, 'osmanthus', 190, 380, 150, 4);
  // A cloth round the trunk tells the two halves apart.
  polygon(pen, [
    [268, 600],
    [360, 588],
    [364, 626],
    [266, 640],
  ]);
  fill(pen, across(pen, 262, 364, '#D8533A', '#B33B2B', '#7E2420'));
  // A leaf shape in the colour of the cloth serves as its loose end.
  leafAt(pen, 352, 616, 74, 12, 1.1, '#B33B2B');
  pen.restore();
};

/** A plot of earth; with `plants` it has been sown, or is in flower. */
const bed =
  (plants: 'none' | 'sprout' | 'flower'): Draw =>
  (pen, width, height) => {
    // The seed does not depend on `plants`, so the stones stay where they are when the bed goes
    // from bare to sown to flowering.
    const next = chance(31);
    const x = width / 2;
    const y = height * 0.74;
    const size = width * 0.46;
    softOval(pen, x, y + 12, size * 1.08, size * 0.44, NIGHT.deep, 0.45);
    oval(pen, x, y, size, size * 0.38);
    fill(pen, down(pen, y - size * 0.4, y + size * 0.4, '#8A6042', '#5A3B2A'));
    stroke(pen, '#3C271E', 3);
    // The stones use the same flattening of 0.38 as the earth, which keeps them on its rim.
    for (let i = 0; i < 26; i++) {
      const turn = (i / 26) * TURN;
      oval(pen, x + Math.cos(turn) * size, y + Math.sin(turn) * size * 0.38, 9 + next() * 5, 6 + next() * 3);
      fill(pen, pick(['#B9B4A4', '#99A39C', '#D6D0BE'], next()));
      stroke(pen, alpha('#3C3A36', 0.4), 1);
    }
    // Five furrows, 11 points apart at their ends and 13 in the middle; with the extra 5 they sag
    // towards the viewer.
    for (let i = -2; i <= 2; i++)
      brush(pen, x - size * 0.7, y + i * 11, x, y + i * 13 + 5, x + size * 0.7, y + i * 11, 2, alpha('#3C271E', 0.4));
    // A stem with its foot at (px, py) and two leaves whose angles mirror each other about the
    // upright.
    const grow = (px: number, py: number, tall: number) => {
      brush(pen, px, py, px + 4, py - tall / 2, px, py - tall, 3.4, '#3F7A52');
      leafAt(pen, px, py - tall * 0.4, tall * 0.5, tall * 0.13, -0.5, '#5C9A62');
      leafAt(pen, px, py - tall * 0.5, tall * 0.5, tall * 0.13, Math.PI + 0.5, '#4B8A58');
    };
    // Places are shares of the bed's half width, measured from its middle. The front one comes
    // last and may overlap the two behind.
    const places = [
      [-0.5, -0.02],
      [0.5, -0.02],
      [0, 0.14],
    ] as const;
    for (const [dx, dy] of places) {
      const px = x + dx * size;
      const py = y + dy * size;
      if (plants === 'sprout') grow(px, py, 40);
      // Sprouts are finished by now and a bare bed has nothing to grow; only flowers go on.
      if (plants !== 'flower') continue;
      grow(px, py, height * 0.34);
      // The blossom is centred 0.42 of the height above the foot and is 0.36 high, so it starts at
      // 0.24 and covers the stem's end at 0.34. The middle one is yellow.
      drawItem(pen, 'flower', px, py - height * 0.42, height * 0.36, { colour: dx === 0 ? '#F2D36A' : '#E86A8A' });
    }
  };

/** Foxes round a fire: the more nights, the more of them come. */
const fire =
  (night: 1 | 2 | 3): Draw =>
  (pen, width, height, theme) => {
    // Rows of x, y and size, with x on a scene 900 points wide. The third night brings four foxes,
    // not three.
    const foxes = {
      1: [[640, 150, 330]],
      2: [
        [270, 150, 290],
        [650, 160, 320],
      ],
      3: [
        [170, 130, 230],
        [330, 190, 250],
        [560, 196, 250],
        [730, 130, 230],
      ],
    }[night];
    // The height of the box in scene points, of which 0.36 less 40 is taken. A square box gives
    // 324 - 40 = 284, so the fire stands at 142.
    const foot = (height / width) * 900 * 0.36 - 40;
    const stands: EventTheme['scene']['stands'] = [
      ['fire', 450, foot * 0.5, 150 + night * 36, '#59B5D8'],
      ...foxes.map(([x = 0, y = 0, size = 0]) => ['pet', x, foot * 0.36 + y * 0.6, size, '9'] as const),
    ];
    // The event keeps its sky and ground, but the fire and the foxes replace whatever stands
    // there, and nothing hangs. The theme is copied, not changed.
    hung(pen, width, height, () =>
      eventScene(pen, width, height, { ...theme, scene: { ...theme.scene, stands, hangs: [] } }),
    );
  };

/** A plain bowl, full to the brim. */
function wineBowl(pen: Pen, x: number, y: number, size: number): void {
  // `size` is half the width. The rim lies 0.3 of it above y and the foot 0.7 below.
  pen.beginPath();
  pen.moveTo(x - size, y - size * 0.3);
  pen.bezierCurveTo(x - size * 0.9, y + size * 0.5, x - size * 0.4, y + size * 0.7, x, y + size * 0.7);
  pen.bezierCurveTo(x + size * 0.4, y + size * 0.7, x + size * 0.9, y + size * 0.5, x + size, y - size * 0.3);
  fill(pen, across(pen, x - size, x + size, '#F4F0E2', '#CFC6B0', '#93886F'));
  stroke(pen, '#3A2A22', 2.4);
  oval(pen, x, y - size * 0.3, size, size * 0.32);
  fill(pen, '#EDE6D2');
  stroke(pen, '#3A2A22', 2);
  // The wine is smaller than the opening and set a little lower. With size 100 this leaves 12
  // points of rim at the back and 6 in front.
  oval(pen, x, y - size * 0.27, size * 0.84, size * 0.23);
  fill(pen, across(pen, x - size, x + size, '#E9B860', '#B9742E'));
}

/** A table in the wine shop with what stands on it. */
const counter: Draw = (pen, width, height) => {
  const top = height * 0.5;
  // Narrower at the back than in front, which makes the top look as if it ran away from the
  // viewer.
  polygon(pen, [
    [width * 0.06, top],
    [width * 0.94, top],
    [width, height * 0.92],
    [0, height * 0.92],
  ]);
  fill(pen, down(pen, top, height, '#B9784A', '#8A4F30', '#5E321E'));
  stroke(pen, '#3A1E14', 4);
  // The last 0.08 of the height is the front edge of the table, darker than its top.
  pen.fillStyle = down(pen, height * 0.92, height, '#5E321E', '#36190F');
  pen.fillRect(0, height * 0.92, width, height * 0.08);
  for (let i = 1; i < 5; i++)
    brush(
      pen,
      width * 0.05,
      top + i * height * 0.08,
      width / 2,
      top + i * height * 0.082,
      width * 0.96,
      top + i * height * 0.08,
      2,
      alpha('#3A1E14', 0.35),
    );
  // Jar and gourd are centred near the back edge, so their lower halves stand in front of it on
  // the table.
  drawItem(pen, 'jar', width * 0.12, top - 14, height * 0.4);
  drawItem(pen, 'gourd', width * 0.88, top - 4, height * 0.34);
};

const bowl: Draw = (pen, width, height) => {
  softOval(pen, width / 2, height * 0.78, width * 0.46, height * 0.1, NIGHT.deep, 0.5);
  // The size follows the width alone. The foot lies at 0.56 of the height plus 0.308 of the width,
  // so it stays inside a box up to about 1.4 times as wide as high.
  wineBowl(pen, width / 2, height * 0.56, width * 0.44);
};

/** The same upside down, with a lantern painted on it: nobody sees what lies below. */
const turnedBowl: Draw = (pen, width, height) => {
  // Upside down, `foot` is the upper end and `rim` the lower one.
  const [x, foot, rim] = [width / 2, height * 0.24, height * 0.82];
  const [narrow, wide] = [width * 0.17, width * 0.44];
  softOval(pen, x, rim + height * 0.02, wide * 1.12, height * 0.1, NIGHT.deep, 0.55);
  // Only traces the bowl and paints nothing, because the same outline serves for the filling and
  // later for the clip.
  const side = (inset: number) => {
    pen.beginPath();
    pen.moveTo(x - wide + inset, rim);
    pen.bezierCurveTo(x - wide * 0.98 + inset, height * 0.5, x - wide * 0.62, foot + height * 0.06, x - narrow, foot);
    pen.lineTo(x + narrow, foot);
    pen.bezierCurveTo(
      x + wide * 0.62,
      foot + height * 0.06,
      x + wide * 0.98 - inset,
      height * 0.5,
      x + wide - inset,
      rim,
    );
    pen.bezierCurveTo(x + wide * 0.5, rim + height * 0.09, x - wide * 0.5, rim + height * 0.09, x - wide + inset, rim);
  };
  side(0);
  fill(pen, across(pen, x - wide, x + wide, '#D9E6E2', '#FBFAF2', '#A9BDBD'));
  stroke(pen, '#2B3D45', 4);
  // A blue band along the rim.
  pen.save();
  side(0);
  // The lines of the band run the full width at the rim, while the bowl narrows above it; the clip
  // cuts off what would stick out.
  pen.clip();
  for (const [up, line] of [
    [0.02, 12],
    [-0.04, 4],
  ] as const) {
    pen.beginPath();
    pen.moveTo(x - wide, rim + height * (up - 0.02));
    pen.bezierCurveTo(
      x - wide / 2,
      rim + height * (up + 0.07),
      x + wide / 2,
      rim + height * (up + 0.07),
      x + wide,
      rim + height * (up - 0.02),
    );
    stroke(pen, '#3F6F9E', line);
  }
  // The clip has to go before the ring is drawn, as the ring rises above the outline of the bowl.
  pen.restore();
  // The ring on which it stands otherwise.
  polygon(pen, [
    [x - narrow, foot + 4],
    [x - narrow * 0.9, foot - height * 0.07],
    [x + narrow * 0.9, foot - height * 0.07],
    [x + narrow, foot + 4],
  ]);
  fill(pen, across(pen, x - narrow, x + narrow, '#C8D6D3', '#F4F3EA', '#9DB0B0'));
  stroke(pen, '#2B3D45', 3);
  oval(pen, x, foot - height * 0.07, narrow * 0.9, height * 0.022);
  fill(pen, '#E9EEE8');
  stroke(pen, '#2B3D45', 3);
  // Last of all, so that the lantern lies on the glaze.
  drawItem(pen, 'lantern', x, height * 0.56, height * 0.34);
};

/** The furnace of the event's banner, with room above its fire for the weapon. */
const furnace: Draw = (pen, width, height) => {
  softOval(pen, width / 2, height * 0.92, width * 0.42, height * 0.06, NIGHT.deep, 0.6);
  // Imported under another name, since this constant has taken `furnace`. It shares its foot line,
  // 0.92 of the height, with the shadow.
  clayFurnace(pen, width / 2, height * 0.92, height * 0.56, 0);
};

/** What brings a thing: a boat where the event lies on the water, elsewhere an open crate. Most of it stands behind the thing. */
const carrier: Draw = (pen, width, height, { scene }) => {
  const isBoat = scene.ground.kind === 'water';
  pen.save();
  // Laid out on 180 by 172 points. Boat and crate begin at y 96 or lower, so more than half of the
  // box stays free above them for the thing they carry.
  pen.scale(width / 180, height / 172);
  softOval(pen, 90, 162, 92, 12, NIGHT.deep, 0.4);
  const hull = outline(
    isBoat
      ? 'M1 96C24 112 34 116 50 118L130 118C146 116 156 112 179 96C174 134 158 164 130 166L50 166C22 164 6 134 1 96Z'
      : 'M8 104L172 104L164 166L16 166Z',
  );
  // Both hulls end at y 166, so one gradient and one shadow fit either of them.
  fill(pen, down(pen, 96, 166, '#B9804E', '#8A5636', '#4E3022'), hull);
  stroke(pen, '#2E1E18', 3, hull);
  const planks = isBoat
    ? 'M14 134C60 146 120 146 166 134M26 150C70 158 110 158 154 150'
    : 'M11 124L169 124M13 145L167 145';
  stroke(pen, alpha('#2E1E18', 0.5), 2, outline(planks));
  pen.restore();
};

/** Straw in which an egg lies. */
const nest: Draw = (pen, width, height) => {
  const next = chance(17);
  softOval(pen, width / 2, height * 0.8, width * 0.46, height * 0.16, NIGHT.deep, 0.4);
  oval(pen, width / 2, height * 0.55, width * 0.42, height * 0.34);
  fill(pen, down(pen, height * 0.2, height * 0.9, '#D9A94B', '#8A5F28'));
  for (let i = 0; i < 90; i++) {
    const turn = next() * TURN;
    // The straws are centred on a ring inside the edge of the nest, which leaves its middle
    // calmer.
    const [x, y] = [width * (0.5 + Math.cos(turn) * 0.36), height * (0.55 + Math.sin(turn) * 0.28)];
    const reach = width * (0.05 + next() * 0.08);
    // One end is raised by this much and the other lowered, at most 0.12 of the height either way.
    const tilt = (next() - 0.5) * height * 0.24;
    brush(
      pen,
      x - reach,
      y - tilt,
      x,
      y - 3,
      x + reach,
      y + tilt,
      2.4,
      pick(['#F3D98F', '#C9913A', '#9A6A2C'], next()),
    );
  }
};

/**
 * The keys are the names by which pages ask; a number at the end is the stage or the night. The
 * spread comes last, so a spring thing would win over an entry of the same name.
 */
const THINGS = {
  nest,
  lucky_bag: (pen, width, height) =>
    drawItem(pen, 'pouch', width / 2, height / 2, Math.min(width, height) * 0.94, { letter: '福', colour: '#B8382C' }),
  carrier,
  furnace,
  osmanthus,
  bed_0: bed('none'),
  bed_1: bed('sprout'),
  bed_2: bed('flower'),
  fire_1: fire(1),
  fire_2: fire(2),
  fire_3: fire(3),
  counter,
  bowl,
  turned_bowl: turnedBowl,
  open_chest: (pen, width, height) => drawItem(pen, 'openChest', width / 2, height / 2, Math.min(width, height) * 0.94),
  ...SPRING_THINGS,
} satisfies Record<string, Draw>;

/** Draws one of them, or an item, over the whole box. */
export function pageThing(pen: Pen, name: string, width: number, height: number, theme: EventTheme): void {
  // The cast allows any string and makes a miss show as undefined. A drawing from THINGS goes
  // before an item of the same name, and a name known to neither draws nothing.
  const draw = (THINGS as Record<string, Draw | undefined>)[name];
  if (draw) at(pen, 0, 0, () => draw(pen, width, height, theme));
  else if (isItemKind(name)) drawItem(pen, name, width / 2, height / 2, Math.min(width, height) * 0.94);
}
