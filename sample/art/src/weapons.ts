/** Weapons, drawn upward from the grip at 0. */

import { across, alpha, brush, circle, down, fill, outline, oval, type Pen, round, rounded, stroke } from './canvas';
import { GOLD, INK, VERMILION } from './palette';
import type { Weapon } from './person';

const LINE = alpha(INK.title, 0.85);
const STEEL = ['#FBFFFB', '#A4BBBF'] as const;

/** Distance from the grip to the point. */
export const REACH: Record<Weapon, number> = { sword: 138, sabre: 124, spear: 150, fan: 52, flute: 74, none: 0 };

/**
 * The fill comes before the line on the same path, so that the inner half of the line is not
 * painted over.
 */
function edged(pen: Pen, path: string, colour: string | CanvasGradient): void {
  fill(pen, colour, outline(path));
  stroke(pen, LINE, 1.2, outline(path));
}

/**
 * The point is up, at negative y, and each drawing ends where REACH says: the sword's blade at
 * -138, the sabre's at -124, the spear's at -150, the fan's arc at 52 and the flute at -74.
 * Whoever changes a length here must change REACH too.
 */
const DRAW: Record<Weapon, (pen: Pen) => void> = {
  sword(pen) {
    edged(pen, 'M-3.4 -10L-2.8 -127L0 -138L2.8 -127L3.4 -10Z', across(pen, -3, 3, ...STEEL));
    edged(pen, 'M-11 -13Q0 -7 11 -13L9 -7Q0 -4 -9 -7Z', GOLD.base);
    pen.fillStyle = '#5E2B22';
    // The grip runs from -7 to 13, and the knob around 15 covers its lower end.
    pen.fillRect(-2.6, -7, 5.2, 20);
    circle(pen, 0, 15, 3.6);
    fill(pen, GOLD.base);
    brush(pen, 0, 17, -5, 30, -2, 44, 2.6, VERMILION.base);
  },
  sabre(pen) {
    edged(pen, 'M-3.4 -10L-4.6 -80C-5.6 -104 0 -118 10 -124C13 -96 9 -50 6 -10Z', across(pen, -5, 7, ...STEEL));
    oval(pen, 0.5, -9, 9.5, 3.6);
    fill(pen, GOLD.base);
    stroke(pen, LINE, 1.1);
    pen.fillStyle = '#2C3A40';
    pen.fillRect(-2.8, -6, 5.6, 22);
    brush(pen, 0, 14, 8, 26, 4, 40, 3.2, VERMILION.base);
  },
  spear(pen) {
    pen.fillStyle = across(pen, -2.6, 2.6, '#B9784C', '#6A3C25');
    pen.fillRect(-2.6, -106, 5.2, 210);
    edged(pen, 'M0 -150L7.5 -122L2.6 -106L-2.6 -106L-7.5 -122Z', across(pen, -6, 6, ...STEEL));
    // The tassel spans -108 to -79 and comes last, so that it hides the joint of head and shaft at
    // -106.
    fill(pen, VERMILION.base, outline('M-5 -108L5 -108L11 -84L4 -90L0 -79L-4 -90L-11 -84Z'));
  },
  fan(pen) {
    // Radians, where straight up is about -1.57: the fan opens some 0.88 to either side of that.
    const [from, to] = [-2.45, -0.7];
    pen.beginPath();
    pen.moveTo(0, 0);
    pen.arc(0, 0, 52, from, to);
    pen.closePath();
    fill(pen, round(pen, 0, 0, 52, '#DCCFA9', '#FBF5E4'));
    stroke(pen, LINE, 1.3);
    for (let i = 0; i <= 8; i++) {
      const angle = from + ((to - from) * i) / 8;
      pen.beginPath();
      // On an empty path lineTo only sets the starting point, as moveTo would.
      pen.lineTo(0, 0);
      pen.lineTo(Math.cos(angle) * 52, Math.sin(angle) * 52);
      stroke(pen, alpha('#6A4A2B', 0.6), 1);
    }
    brush(pen, -22, -34, 0, -46, 22, -33, 2.6, alpha('#4B6D76', 0.75));
  },
  flute(pen) {
    rounded(pen, -3.2, -74, 6.4, 112, 3);
    fill(pen, down(pen, -74, 38, '#A9CBA8', '#567C5C'));
    stroke(pen, LINE, 1.1);
    for (let i = 0; i < 5; i++) {
      circle(pen, 0, -54 + i * 12, 1.4);
      fill(pen, INK.title);
    }
    brush(pen, 0, 38, -8, 50, -2, 64, 2.4, VERMILION.base);
  },
  none() {},
};

export function drawWeapon(pen: Pen, weapon: Weapon): void {
  DRAW[weapon](pen);
}
