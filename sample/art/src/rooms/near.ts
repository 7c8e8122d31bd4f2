/*
 * Paints the near end of a room: a floor that fills the picture, the things standing on it and a
 * shadow along the top. nearRoom builds one stage, lays the ground of the plan that NEAR holds for
 * the kind, and gives the plan a `near` function that turns heights above the lower edge into
 * places. Nothing is sorted by depth, so what is drawn later covers what came before. Some plans
 * swap their furniture for two lights under a paper, and tall pictures get rows of lights after
 * the plan. All steps share one `next`, so the order of its calls shapes the picture.
 */
import { anvil } from '../buildings';
import { alpha, chance, darker, down, fill, lighter, type Pen } from '../canvas';
import { crane } from '../crane';
import { standingTarget } from '../games/archery';
import type { ItemKind } from '../items';
import { grass, rock, softOval } from '../nature';
import { drift } from '../things/air';
import { POWERS, warBanner } from '../things/banners';
import { brazier, stoneLamp } from '../things/lamps';
import { censer, crates, drum, jar, sack } from '../things/yard';
import { stool, table } from './cupboards';
import { abacus, candleStand, dummy, feast, goods, herbBasket, openBooks, roadLamp, weaponRack } from './furniture';
import { foreground } from './outside';
import type { RoomKind } from './room';
import { carpet, ground, HOUR_NAMES, HOURS, lit, put, rug, SHADE, type Stage } from './stage';

/**
 * Here `floor` lies above the picture, at -260 for a width of 900. Whatever stands by the lower
 * edge has to go through Place or bring a floor of its own, as carpetBelow does.
 */
interface Floor extends Stage {
  /** A paper lies over all but the lower edge. */
  readonly isCovered: boolean;
}

/** What stands closest to the viewer: `near` counts upwards from the lower edge. */
interface NearPlan {
  /**
   * The kind has a second use besides the ground: nearRoom puts stone lamps along an 'earth'
   * floor.
   */
  readonly ground: readonly [kind: 'boards' | 'stones' | 'earth', far: string, near: string];
  readonly draw: (stage: Floor, near: Place) => void;
}

/**
 * `x` is a part of the width; `above` and `size` are in units, 900 of which make the width. The
 * callback draws around its own origin, with the foot at 0 and upwards negative. Under a paper
 * both numbers are reduced, so a plan writes them as for an open room.
 */
type Place = (x: number, above: number, size: number, draw: () => void) => void;
/**
 * Here `x` runs from the middle of the table, negative to the left, in the table's own measure;
 * tableWith works out the height.
 */
type Laid = readonly [kind: ItemKind, x: number, size: number, letter?: string];

/** The floor goes on beyond the upper edge. */
const WALL = -260;
/** Rooms higher than this show ground behind whoever is at home. */
const TALL = 1400;
/** Below a long paper things are small and stand so close to the lower edge that it covers none of them. */
const AT_EDGE = { above: 0.25, size: 0.62 };
/**
 * Shared by tableWith, the library and the oath. The library takes only the height and gives its
 * books a size of 330.
 */
const TABLE = { above: 250, size: 300 };

/**
 * Compares the shape and not the pixels: at a width of 900 a picture is tall above 1400, at 1800
 * above 2800. A covered one never counts as tall, so lightsAlong doesn't meet the reduced heights
 * of AT_EDGE.
 */
const isTall = ({ height, unit, isCovered }: Floor) => !isCovered && height > TALL * unit;

/** A round carpet under what stands in the middle; in a tall picture a runner leads to it. */
function carpetBelow(stage: Floor, colour: string): void {
  if (isTall(stage)) carpet(stage, 46, colour);
  // The rug gets a copy of the stage whose floor is 640 units above the lower edge; the stage
  // itself stays unchanged for later steps. Coming after the runner, the rug lies on top of it.
  rug({ ...stage, floor: stage.height - 640 * stage.unit }, colour);
}

/** Pairs of lights along a long floor, larger toward the viewer: x from the middle, above the lower edge, height. */
const LIGHTS = [
  [0.27, 1440, 120],
  [0.3, 1250, 138],
  [0.335, 1030, 160],
  [0.375, 770, 190],
] as const;

function lightsAlong({ pen, height, unit }: Floor, near: Place, lamp: () => void): void {
  // Far pairs come first, so nearer lamps cover them. A pair is left out unless more than 90 units
  // remain above its foot: in a picture 1500 units high the first would need 1440 < 1410 and is
  // skipped, while the second, at 1250, stands at 0.2 and 0.8 of the width.
  for (const [out, above, size] of LIGHTS)
    for (const x of above * unit < height - 90 * unit ? [0.5 - out, 0.5 + out] : [])
      near(x, above, size, () => {
        // One glow lies flat around the foot, the other is round and sits 88 higher. Both come
        // before the lamp, or they would veil it.
        softOval(pen, 0, 2, 90, 30, '#FFC87A', 0.36);
        softOval(pen, 0, -88, 46, 46, '#FFC87A', 0.4);
        lamp();
      });
}

/**
 * Below a long paper the room itself is still in sight: what stands in it isn't there a second time, and buttons have the
 * middle for themselves.
 */
function lightsAtEdge({ pen }: Floor, near: Place, lamp: () => void): void {
  // Place reduces these numbers: 90 above the edge becomes 22.5 units, and the size of 230 becomes
  // 142.6.
  for (const x of [0.055, 0.945])
    near(x, 90, 230, () => {
      softOval(pen, 0, -80, 60, 60, '#FFC87A', 0.4);
      lamp();
    });
}

/** A table on the middle of the carpet, with seats on both sides. */
function tableWith({ pen }: Stage, near: Place, wood: string, things: readonly Laid[], more?: () => void): void {
  // The stools stand 16 units lower than the table but are painted first, so the table covers them
  // wherever they meet.
  for (const x of [0.21, 0.79]) near(x, TABLE.above - 16, 150, () => stool(pen, wood));
  near(0.5, TABLE.above, TABLE.size, () => {
    table(pen, wood);
    // Larger things are placed higher, by four tenths of their size above -46: a size of 20 gives
    // -54, and 24 gives -55.6.
    for (const [kind, x, size, letter] of things) goods(pen, kind, x, -46 - size * 0.4, size, letter);
    // Last, so that it lies over the goods, and inside the callback, so that it shares the table's
    // origin and scale.
    more?.();
  });
}

/** Patches of light, grass and stones: bare earth would look empty. */
function wayside(stage: Floor, green: string): void {
  const { pen, width, height, unit, next } = stage;
  for (let i = 0; i < 22; i++) {
    // One number settles both how far down a patch lies and how large it is, so patches grow
    // toward the viewer: 0.5 gives radii of 185 by 23 units. Another call of `next` in between
    // would shift all patches after it.
    const depth = next();
    const colour = lit(stage, i % 2 ? lighter(green, 0.5) : darker(green, 0.2));
    softOval(pen, next() * width, depth * height, (90 + depth * 190) * unit, (10 + depth * 26) * unit, colour, 0.34);
  }
  grass(pen, 0, 0, width, height, 150, 12, lit(stage, green), 2 * unit);
  // These heights are parts of the picture counted from its top, unlike those of Place, so a paper
  // neither moves nor shrinks the stones.
  for (const [x, part, size] of [
    [0.07, 0.3, 44],
    [0.13, 0.34, 26],
    [0.93, 0.52, 52],
    [0.86, 0.56, 30],
  ] as const)
    rock(pen, width * x, height * part, size * unit, lit(stage, '#D5D2BE'), lit(stage, '#8E8C78'));
}

/** They lead away from the viewer, smaller and closer together with the distance. */
function steppingStones(stage: Floor): void {
  const { pen, width, height, unit } = stage;
  // `i` has already gone up when `above` changes, so the steps are 81, 78, 75 and so on, and the
  // stones lie at 40, 121 and 199. The sixteenth would lie at 940 with a size of 23; a lower
  // picture ends the row earlier.
  for (let i = 0, above = 40; i < 16 && above * unit < height; i++, above += 84 - i * 3) {
    const size = (74 - i * 3.4) * unit;
    const [x, y] = [width * (i % 2 ? 0.535 : 0.465), height - above * unit];
    softOval(pen, x, y + size * 0.1, size * 1.1, size * 0.36, SHADE, 0.24);
    pen.beginPath();
    pen.ellipse(x, y, size, size * 0.3, 0, 0, Math.PI * 2);
    // Every third stone, beginning with the nearest, takes the second colour.
    fill(pen, lit(stage, i % 3 ? '#D9D6BE' : '#CBCBB6'));
  }
}

/** Flags that somebody has planted before a camp, above the buttons of a window. */
function banners(stage: Floor, near: Place): void {
  const { pen } = stage;
  wayside(stage, '#5F6E42');
  // The plans that use this don't ask about a paper; Place alone brings the flags down, from 210
  // to 52.5 units.
  near(0.06, 210, 230, () => warBanner(pen, 0, 0, 100, POWERS.north));
  near(0.94, 210, 230, () => warBanner(pen, 0, 0, 100, POWERS.river, { flip: -1 }));
}

/**
 * The Record type demands an entry for each kind, so a new kind of room doesn't compile until it
 * has a plan here.
 */
const NEAR: Record<RoomKind, NearPlan> = {
  seats: {
    ground: ['boards', '#9A5E40', '#5A3028'],
    draw(stage, near) {
      const { pen } = stage;
      carpet(stage, 96, '#8A2A22');
      // The early return gives up the furniture but not the carpet, which therefore has to be laid
      // before it. Plans without this check, such as fame, keep their things under a paper, only
      // smaller and lower.
      if (stage.isCovered) return lightsAtEdge(stage, near, () => candleStand(pen));
      near(0.17, 150, 210, () => weaponRack(pen, '#8C4A34'));
      near(0.83, 150, 200, () => drum(pen, 0, 0, 104, '剑'));
    },
  },
  fame: {
    ground: ['boards', '#A8643C', '#56291F'],
    draw(stage, near) {
      carpet(stage, 110);
      for (const x of [0.12, 0.88]) near(x, 130, 170, () => brazier(stage.pen, 0, 0, 100, undefined, true));
    },
  },
  guild: {
    ground: ['boards', '#9A6242', '#43261E'],
    draw(stage, near) {
      const { pen } = stage;
      carpet(stage, 110, '#2F5E62');
      if (stage.isCovered) return lightsAtEdge(stage, near, () => candleStand(pen));
      for (const x of [0.28, 0.72]) near(x, 470, 150, () => brazier(pen, 0, 0, 100, undefined, true));
      near(0.15, 130, 210, () => weaponRack(pen, '#8C4A34'));
      near(0.85, 130, 200, () => drum(pen, 0, 0, 104, '帮'));
    },
  },
  counting: {
    ground: ['boards', '#A9744A', '#5E3A26'],
    draw(stage, near) {
      const { pen } = stage;
      carpetBelow(stage, '#9A3A2C');
      if (stage.isCovered) return lightsAtEdge(stage, near, () => candleStand(pen));
      tableWith(
        stage,
        near,
        '#8A4A30',
        [
          ['ingot', -34, 20],
          ['ingot', -20, 20],
          ['coinString', 36, 18],
          ['book', 20, 16, '账'],
        ],
        () => abacus(pen, 0, -46, 20),
      );
      near(0.05, 40, 110, () => crates(pen, 0, 0, 84, 3));
      near(0.9, 60, 170, () => goods(pen, 'chest', 0, -36, 84));
    },
  },
  kitchen: {
    ground: ['stones', '#B9B094', '#6E6A56'],
    draw(stage, near) {
      const { pen, next } = stage;
      carpetBelow(stage, '#5F7F5A');
      if (stage.isCovered) return lightsAtEdge(stage, near, () => candleStand(pen));
      tableWith(stage, near, '#8A5C3A', [
        ['herb', -34, 20],
        ['mushroom', -14, 18],
        ['bowl', 10, 20],
        ['ginseng', 34, 20],
      ]);
      near(0.12, 70, 170, () => herbBasket(pen, next));
      near(0.8, 96, 150, () => jar(pen, '#7A4A34', '药'));
      near(0.93, 50, 160, () => jar(pen, '#5E7F7C', '露'));
    },
  },
  smithy: {
    ground: ['stones', '#94806C', '#4A3E38'],
    draw({ pen }, near) {
      near(0.5, 250, 330, () => anvil(pen));
      near(0.14, 150, 210, () => weaponRack(pen, '#6E4632'));
      near(0.86, 130, 190, () => crates(pen, 0, 0, 84, 5));
      near(0.3, 60, 150, () => jar(pen, '#4F6E78', '水'));
    },
  },
  post: {
    ground: ['boards', '#A07650', '#54382A'],
    draw(stage, near) {
      const { pen } = stage;
      carpetBelow(stage, '#3F5F6A');
      if (stage.isCovered) return lightsAtEdge(stage, near, () => candleStand(pen));
      tableWith(
        stage,
        near,
        '#6E4C38',
        [
          ['letter', -34, 18],
          ['envelope', -16, 18],
          ['map', 32, 22],
        ],
        () => roadLamp(pen, 8, -45, 26),
      );
      near(0.09, 60, 190, () => sack(pen, '驿'));
      near(0.23, 34, 150, () => sack(pen, '西'));
      near(0.88, 50, 180, () => sack(pen, '东'));
    },
  },
  inn: {
    ground: ['boards', '#9A6238', '#4A2A1C'],
    draw(stage, near) {
      const { pen } = stage;
      carpetBelow(stage, '#8A3A2A');
      if (stage.isCovered) return lightsAtEdge(stage, near, () => candleStand(pen));
      for (const x of [0.17, 0.83]) near(x, 230, 150, () => stool(pen, '#8C4F32'));
      near(0.5, 230, 340, () => feast(pen));
      near(0.08, 56, 170, () => jar(pen, '#8A4A34', '酒'));
      near(0.22, 30, 130, () => jar(pen, '#5E7F7C', '茶'));
      near(0.92, 60, 160, () => jar(pen, '#A87A45', '醋'));
    },
  },
  library: {
    ground: ['boards', '#A07048', '#56382A'],
    draw(stage, near) {
      const { pen } = stage;
      carpetBelow(stage, '#2F5E62');
      if (stage.isCovered) return lightsAtEdge(stage, near, () => candleStand(pen));
      near(0.5, TABLE.above, 330, () => openBooks(pen));
      for (const [x, above, letter] of [
        [0.08, 60, '史'],
        [0.2, 40, '剑'],
        [0.9, 60, '经'],
      ] as const)
        near(x, above, 150, () => goods(pen, 'book', 0, -34, 70, letter));
    },
  },
  garden: {
    ground: ['earth', '#A6C29A', '#7C9F7C'],
    draw(stage, near) {
      const { pen, width, height, unit } = stage;
      grass(pen, 0, 60 * unit, width, height, 90, 8, lit(stage, '#5F8A64'), unit);
      // The pond is in sight already.
      steppingStones(stage);
      near(0.17, 330, 210, () => stoneLamp(pen, 0, 0, 100));
      near(0.8, 250, 180, () => crane(pen, 0, 0, 100));
      near(0.68, 130, 110, () => rock(pen, 0, 0, 46, lit(stage, '#D5D8CA'), lit(stage, '#93A097')));
      // Called last in the plan, so what it paints lies over the stones, the lamp and the crane.
      foreground(stage, '#6E9A76');
    },
  },
  oath: {
    ground: ['stones', '#C9B8A0', '#7A7478'],
    draw(stage, near) {
      const { pen, width, height, next } = stage;
      // One callback holds the table and all that is on it, so everything moves and shrinks
      // together when Place changes the numbers.
      near(0.5, TABLE.above, TABLE.size, () => {
        table(pen, '#7A3428', '#B33B2B');
        censer(pen, 0, -47, 26);
        for (const [x, kind] of [
          [-38, 'jar'],
          [-20, 'bowl'],
          [20, 'bowl'],
          [38, 'bowl'],
        ] as const)
          goods(pen, kind, x, -54, kind === 'jar' ? 20 : 15, '酒');
      });
      for (const x of [0.1, 0.9]) near(x, 90, 210, () => stoneLamp(pen, 0, 0, 100));
      drift(pen, next, width, 0, height, ['#F3C3C6', '#E89AA6', '#FBE3DE'], 60);
    },
  },
  yard: {
    ground: ['earth', '#DCC696', '#B08E5E'],
    draw(stage, near) {
      const { pen, width, height, unit } = stage;
      // The ring below doesn't go through Place and would keep its full size under a paper, so
      // this case leaves before it.
      if (stage.isCovered) {
        wayside(stage, '#8F8450');
        return lightsAtEdge(stage, near, () => stoneLamp(pen, 0, 0, 100));
      }
      // Each ellipse covers all but a rim of the one before, so the widest comes first: at unit 1
      // the half widths are 316, 306 and 292. Their middle is 270 units above the edge, as is the
      // foot of the dummy in the ring; move them together.
      for (const [grow, colour] of [
        [16, '#A3977E'],
        [6, '#EFE6CE'],
        [-8, '#D8C49A'],
      ] as const) {
        pen.beginPath();
        pen.ellipse(width / 2, height - 270 * unit, 300 * unit + grow, 116 * unit + grow * 0.45, 0, 0, Math.PI * 2);
        fill(pen, lit(stage, colour));
      }
      // More than 1400 units of height are certain here, so even the foot at 1230 is inside the
      // picture.
      if (isTall(stage)) {
        near(0.33, 1230, 130, () => dummy(pen));
        near(0.36, 1000, 150, () => standingTarget(pen, 0, 0, 96));
        near(0.66, 1190, 150, () => weaponRack(pen, '#8C4A34'));
        near(0.64, 900, 150, () => dummy(pen));
      }
      near(0.16, 190, 200, () => weaponRack(pen, '#8C4A34'));
      near(0.5, 270, 200, () => dummy(pen));
      near(0.87, 150, 200, () => drum(pen, 0, 0, 104, '武'));
    },
  },
  fronts: { ground: ['earth', '#8A8460', '#66624A'], draw: banners },
  highway: {
    // The grass on this side of the road.
    ground: ['earth', '#BFBE88', '#8C9C68'],
    draw(stage, near) {
      const { pen } = stage;
      wayside(stage, '#7F9560');
      near(0.09, 60, 190, () => sack(pen, '镖'));
      near(0.9, 110, 240, () => warBanner(pen, 0, 0, 100, { letter: '镖', cloth: '#B33B2B' }, { flip: -1 }));
      near(0.22, 34, 150, () => sack(pen, '粮'));
    },
  },
  camp: { ground: ['earth', '#8A7752', '#63553C'], draw: banners },
  town: {
    ground: ['stones', '#C6BCA2', '#847C6A'],
    draw({ pen }, near) {
      near(0.1, 90, 210, () => stoneLamp(pen, 0, 0, 100));
      near(0.9, 80, 190, () => crates(pen, 0, 0, 84, 3));
      near(0.76, 50, 150, () => jar(pen, '#5E7F7C', '水'));
    },
  },
  capital: {
    ground: ['stones', '#B5A68C', '#6E6658'],
    draw({ pen }, near) {
      for (const x of [0.1, 0.9]) near(x, 100, 190, () => brazier(pen, 0, 0, 100, undefined, true));
    },
  },
  terrace: {
    ground: ['boards', '#B98A62', '#6A4632'],
    draw(stage, near) {
      const { pen } = stage;
      carpetBelow(stage, '#2F5E62');
      if (stage.isCovered) return lightsAtEdge(stage, near, () => candleStand(pen));
      tableWith(stage, near, '#7A4630', [
        ['tea', -24, 24],
        ['bowl', 6, 17],
        ['bowl', 28, 17],
      ]);
    },
  },
};

/** The near end of a room: floor from edge to edge, and what stands on it at the lower edge. Hours are those of the room. */
export function nearRoom(pen: Pen, width: number, height: number, kind: RoomKind, seed = 0, isCovered = false): void {
  // A negative or fractional seed can miss the list, and then it is day. The same seed also starts
  // the random series of the stage.
  const hour = HOUR_NAMES[seed % HOUR_NAMES.length] ?? 'day';
  const unit = width / 900;
  const floor = WALL * unit;
  const stage: Floor = {
    pen,
    width,
    height,
    floor,
    eye: floor - 500 * unit,
    unit,
    next: chance(seed * 977 + 57),
    hour: HOURS[hour],
    dark: hour === 'night',
    isCovered,
  };
  const plan = NEAR[kind];
  pen.save();
  pen.beginPath();
  pen.rect(0, 0, width, height);
  // The floor begins above the picture, and grass or glows may run over its sides; the clip holds
  // all of it back until restore.
  pen.clip();
  ground(stage, ...plan.ground);
  // The copy has its floor at the lower edge, so negative distances lead upwards from there. Only
  // the floor differs; `next` is the same function in both.
  const atEdge = { ...stage, floor: height };
  const part = isCovered ? AT_EDGE : { above: 1, size: 1 };
  const near: Place = (x, above, size, draw) => put(atEdge, x, -above * part.above, size * part.size, draw);
  plan.draw(stage, near);
  // The oath has a floor of 'stones' and must be named to get stone lamps.
  const isOutside = plan.ground[0] === 'earth' || kind === 'oath';
  if (isTall(stage)) lightsAlong(stage, near, () => (isOutside ? stoneLamp(pen, 0, 0, 100) : candleStand(pen)));
  // Fades from 0.3 to nothing over the top 200 units. Painted last, it also darkens the lamps and
  // furniture up there.
  pen.fillStyle = down(pen, 0, 200 * unit, alpha(SHADE, 0.3), alpha(SHADE, 0));
  pen.fillRect(0, 0, width, 200 * unit);
  pen.restore();
}
