/** Before the walls of a city, at dusk. */

import { down } from '../canvas';
import { hangingBanner, POWERS } from '../things/banners';
import { flame } from '../things/lamps';
import { siegeMachine } from '../wars/machines';
import { rampart, warGate } from '../wars/walls';
import { backdrop } from './backdrop';
import { FAR, type Field, frontEdge, HEIGHT, MIDDLE, NEAR, stones, WIDTH } from './ground';

/**
 * Paints a city wall under siege from back to front: backdrop, ground, rampart and gate, then
 * stones and machines, and last a darker strip of near ground with two more machines on it. The
 * wall's height also places the banners and flames, so they move with it.
 */
const WALL = 168;

export const SIEGE_PLACE = {
  siege(pen, next, top) {
    backdrop(
      pen,
      {
        colours: ['#24434F', '#8C9A90', '#F2C48C'],
        mist: '#EFCB98',
        ridges: ['#7F9692', '#56787A'],
        light: { x: 640, y: 400, size: 56, colour: '#F0A070', glow: '#FBD9A0' },
      },
      top,
      next,
    );
    pen.fillStyle = down(pen, FAR - 8, HEIGHT, '#B9A98A', '#56645F');
    pen.fillRect(0, FAR - 4, WIDTH, HEIGHT);
    rampart(pen, -30, FAR, WIDTH + 30, FAR, WALL);
    warGate(pen, MIDDLE, FAR + 6, 380, POWERS.north);
    // `letter` comes after the spread and so replaces the one from POWERS.north, which itself
    // stays unchanged.
    for (const x of [176, 724]) hangingBanner(pen, x, FAR - WALL + 34, 46, 104, { ...POWERS.north, letter: '守' });
    for (const [x, height] of [
      [92, 74],
      [818, 88],
    ] as const)
      flame(pen, x, FAR - WALL + 4, height);
    stones(pen, { far: '#CBBD9C', near: '#8E8B7A', columns: 7 }, 6);
    siegeMachine(pen, 'ladder', 110, FAR + 30, 190);
    siegeMachine(pen, 'ram', 262, FAR + 44, 150);
    frontEdge(pen, 70, '#6E6A5C', 9);
    // This second ground hides the lower part of the first, so it must come after the stones and
    // before the catapult.
    pen.fillStyle = down(pen, NEAR + 70, HEIGHT, '#4B544E', '#2B3A3C');
    pen.fillRect(0, NEAR + 70, WIDTH, HEIGHT);
    siegeMachine(pen, 'catapult', 120, 1380, 170);
    siegeMachine(pen, 'barrel', 800, 1396, 104);
  },
} satisfies Record<string, Field>;
