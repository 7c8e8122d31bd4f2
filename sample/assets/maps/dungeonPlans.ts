import type { AstarItem } from '../../../src/gfx/map/AstarItem';
import type { Terrain } from '../../art/src/maps';
import { type HexEvent, type HexGround, readGround } from './hexPlans';

/** What the cells of a map show, and the light that lies over all of it. */
export interface HexLook {
  readonly open: readonly Terrain[];
  readonly closed: readonly Terrain[];
  readonly light: string;
}

interface Dungeon extends HexLook {
  readonly lines: readonly string[];
}

/**
 * The ways through the dungeons, from below to above: "." is land, "~" water, "#" can't be crossed, and letters stand
 * for the events in the order of their table. Each wall has one gap, and somebody stands in it.
 */
const DUNGEONS: Readonly<Record<string, Dungeon>> = {
  // Meadows in the morning mist.
  1: {
    open: ['grass', 'grass', 'grass', 'road'],
    closed: ['forest', 'hill'],
    light: 'rgba(226, 236, 232, 0.24)',
    lines: [
      '###.....##',
      '##..d..~##',
      '#......~~#',
      '####c#####',
      '......~~..',
      '.....~~~.#',
      '.........#',
      '######b###',
      '#.......~~',
      '........~~',
      '...#......',
      '##a#######',
      '#.......##',
      '##.....###',
    ],
  },
  // A valley of bamboo at dusk, and a brook that one meets twice.
  2: {
    open: ['road', 'sand', 'grass'],
    closed: ['forest'],
    light: 'rgba(198, 110, 52, 0.2)',
    lines: [
      '####..####',
      '##..e..###',
      '#.......##',
      '####d#####',
      '..#.....~~',
      '~~......~~',
      '######c###',
      '~~~....~~~',
      '~~......~~',
      '###b######',
      '#........#',
      '######a###',
      '#......###',
      '##.....###',
    ],
  },
  // Snow in the depth of the night.
  3: {
    open: ['snow'],
    closed: ['hill', 'hill', 'forest'],
    light: 'rgba(26, 44, 84, 0.46)',
    lines: [
      '####f#####',
      '##......##',
      '######e###',
      '#........#',
      '###d######',
      '..........',
      '######c###',
      '..........',
      '...~~~~...',
      '#b########',
      '#........#',
      '#####a####',
      '##......##',
      '###....###',
    ],
  },
};

/** The ground of a dungeon's chapter with its events, or nothing for one without a ground of its own. */
export function dungeonPlan(
  chapter: string,
  events: readonly HexEvent[],
): { items: AstarItem[]; ground: HexGround; look: HexLook } | undefined {
  const dungeon = DUNGEONS[chapter];
  return dungeon && { ...readGround(dungeon.lines, events, '#~'), look: dungeon };
}
