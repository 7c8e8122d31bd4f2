/*
 * Paints places under the open sky, each as a plan with its floor, its hour and a draw method.
 * Town and capital build their picture in steps, from sky and ground to buildings and what stands
 * before them, and each step covers the earlier ones. The other three hand the whole picture to
 * scene.
 */
import { house } from '../buildings';
import { at } from '../canvas';
import { birds, cloud, leafTree, mistBand, pine } from '../nature';
import { WHITE } from '../palette';
import { scene } from '../scenery';
import { POWERS, warBanner } from '../things/banners';
import { lampPost } from '../things/lamps';
import { city } from '../wars/cities';
import { ground, lit, openSky, put, type RoomPlan } from './stage';

/** Places between houses and before walls. */
export const TOWNS = {
  /** A square in a small town, with room for what is built there. */
  town: {
    // What is built stands before the houses, also where there is more sky.
    floor: [0.6, 0.7],
    hour: 'day',
    open: true,
    draw(stage) {
      const { pen, width, floor, unit } = stage;
      openSky(stage, { x: 0.76, y: 0.34, size: 56 });
      cloud(pen, width * 0.3, floor * 0.3, 240 * unit, WHITE, 0.6);
      // The stage can be dark although the plan says 'day'; then no birds fly.
      if (!stage.dark) birds(pen, width * 0.46, floor * 0.22, unit * 1.1, '#4B6D76');
      ground(stage, 'stones', '#DED4B8', '#9E957E');
      const roof = { top: lit(stage, '#7F9A9A'), low: lit(stage, '#56737A') };
      for (const [x, size, tiers] of [
        [0.05, 150, 1],
        [0.18, 120, 1],
        [0.3, 130, 2],
        [0.44, 120, 1],
        [0.57, 150, 1],
        [0.7, 110, 3],
        [0.82, 130, 1],
        [0.95, 150, 2],
      ] as const)
        house(pen, width * x, floor + 4 * unit, size * unit, { bays: 3, tiers, roof, lanterns: 'none' });
      // The mist lies over the feet of the houses, so it comes after them, and before the trees,
      // which stay clear of it.
      mistBand(pen, 0, floor - 26 * unit, width, 90 * unit, stage.hour.mist, 0.8, 6);
      // Mixing `x` into the number for leafTree keeps the two trees of size 110 apart: they get
      // 112 and 116.
      for (const [x, size] of [
        [0.015, 190],
        [0.27, 110],
        [0.5, 130],
        [0.73, 110],
        [0.985, 200],
      ] as const)
        leafTree(pen, width * x, floor + 14 * unit, size * unit, Math.floor(size + x * 9), lit(stage, '#8FB08A'));
    },
  },

  /** Three sides before one city. */
  fronts: {
    floor: [0.66, 0.44],
    hour: 'dusk',
    open: true,
    // scene receives the hour of the stage but neither its floor nor its unit, so a change of
    // `floor` above doesn't reach it through this call.
    draw: ({ pen, width, height, hour }) => scene(pen, 'fronts', width, height, 'fronts', hour),
  },
  highway: {
    floor: [0.66, 0.44],
    hour: 'day',
    open: true,
    draw: ({ pen, width, height, hour }) => scene(pen, 'highway', width, height, 'highway', hour),
  },
  camp: {
    floor: [0.66, 0.44],
    hour: 'dusk',
    open: true,
    draw: ({ pen, width, height, hour }) => scene(pen, 'camp', width, height, 'camp', hour),
  },

  /** The capital in the evening, and the flags of all who would like to live in it. */
  capital: {
    floor: [0.7, 0.46],
    hour: 'dusk',
    open: true,
    draw(stage) {
      const { pen, width, floor, unit } = stage;
      openSky(stage, { x: 0.5, y: 0.4, size: 104 });
      cloud(pen, width * 0.16, floor * 0.4, 250 * unit, '#FBE3C8', 0.5);
      cloud(pen, width * 0.85, floor * 0.3, 210 * unit, '#FBE3C8', 0.45);
      ground(stage, 'stones', '#CDBD9E', '#7F7668');
      for (const [x, size] of [
        [0.03, 170],
        [0.12, 120],
        [0.9, 130],
        [0.98, 180],
      ] as const)
        pine(pen, width * x, floor + 8 * unit, size * unit, Math.floor(size), lit(stage, '#4A6E68'));
      // The 640 is in units: the city is drawn around its own origin and scaled as a whole.
      at(pen, width / 2, floor + 46 * unit, () => city(pen, 'capital', 0, 0, 640, { level: 3 }), unit);
      for (const [x, below, size, power] of [
        [0.1, 64, 170, POWERS.north],
        [0.2, 84, 190, POWERS.river],
        [0.8, 84, 190, POWERS.post],
        [0.9, 64, 170, POWERS.night],
      ] as const)
        put(stage, x, below, size, () => warBanner(pen, 0, 0, 100, power, { flip: x < 0.5 ? 1 : -1 }));
      // The lamp posts stand 300 units below the floor line and want at least 420 units of ground;
      // with 400 they are left out. Whatever every picture needs has to come before this return.
      if (stage.height - floor < 420 * unit) return;
      for (const x of [0.12, 0.88]) lampPost(pen, width * x, floor + 300 * unit, 250 * unit);
    },
  },
} satisfies Record<string, RoomPlan>;
