/** The faces of the windows of both seasons. */

import { type EventTheme, LIGHT_TITLE, PALE_MOON } from './theme';

/**
 * Two event themes as plain data, with their words, colours and scene; drawing functions read them
 * and nothing runs here. A stand is a kind, an x, a y, a size and sometimes a detail, and their
 * order counts: eventView builds its village from the first house it meets, highTower for oil and
 * snowHall for stove. The stars of oil turn that view to dawn, while stove has none and gets dusk.
 * With satisfies the shape is checked and the keys stay known by name.
 */
export const SEASON_THEMES = {
  oil: {
    title: '谁来添油',
    line: '九盏灯，七盏油。城头的人，顺手添半勺。',
    seal: '油',
    palette: { silk: ['#8A4A24', '#5C3020', '#341C18'], accent: '#E8A23C', ...LIGHT_TITLE },
    emblem: 'lantern',
    ornament: { bough: 'persimmon' },
    scene: {
      sky: ['#2A2444', '#6A3E56', '#C8704C', '#F6C07A'],
      stars: true,
      hills: ['#6E4A56', '#523A4A'],
      mist: '#D08A64',
      ground: { kind: 'stone', far: '#B07A54', near: '#4A2E2C' },
      stands: [
        ['highTower', 474, 16, 84],
        ['lateGate', 640, 10, 240, '#7A5A58'],
        ['pennant', 548, 40, 96, '灯'],
        ['candle', 592, 80, 44],
        ['candle', 690, 80, 44],
        ['host', 812, 76, 210, 'm1000603'],
      ],
      hangs: [['cord', 560, 0, 320, '7']],
      air: 'sparks',
    },
  },
  stove: {
    title: '锅别动',
    line: '三十处灶台，一张字条：出门一趟，锅别动。',
    seal: '锅',
    palette: { silk: ['#3E6470', '#294650', '#182A32'], accent: '#4C9A94', ...LIGHT_TITLE },
    emblem: 'bowl',
    ornament: { bough: 'fir', snow: true },
    scene: {
      sky: ['#2C4458', '#5E8090', '#B4C4BE', '#F4DCC0'],
      light: { x: 560, y: 70, size: 38, ...PALE_MOON },
      hills: ['#86A2AC', '#6A8894'],
      mist: '#DCE4E0',
      ground: { kind: 'snow', far: '#F0F2EE', near: '#A4BAC0' },
      stands: [
        ['snowHall', 500, 14, 120],
        ['snowHouse', 690, 18, 150],
        ['pine', 430, 10, 60, '#7C9AA0'],
        ['pot', 620, 80, 130],
        ['bowls', 716, 82, 42],
        ['host', 816, 76, 210, 'm1000604'],
      ],
      hangs: [],
      air: 'snow',
    },
  },
} satisfies Record<string, EventTheme>;
