import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { storage } from '../../../engine';
import { idsOf, numberOf, rows, setting } from '../../../ui/widgets/rows';
import { PBsgame } from '../hub/PBsgame';

/** What differs between the two survival games. */
export interface SurvivalGame {
  /** How the names of its tables begin. */
  readonly tables: 'yd' | 'psyd';
  readonly ground: string;
  figure(): number;
  /** Who stands on the victory. */
  victor(): number;
  /** What carries over from one level to the next. */
  readonly keepsHero: boolean;
  /** The level after this one, if there is one. */
  next(level: number): number | null;
  again(level: number): number;
  /** True: the server answers with rewards. */
  report(level: number): boolean;
}

/** Number 2 is a garden. */
const GROUND = 'res/sgame/ydgame/xyx_bg_0';
const MAN = 1000001;
/** Rows of the control table. */
const Row = { model: 1, man: 35, woman: 36 };

export const nightRoad: SurvivalGame = {
  tables: 'yd',
  ground: `${GROUND}1.png`,
  figure: () => Number(setting('yd_cout', PBrole.getXiaKe() === MAN ? Row.man : Row.woman)),
  victor: () => TableMng.v_n('toux', PBrole.getXiaKe(), 'touxid') || Number(setting('yd_cout', Row.model)),
  keepsHero: true,
  next: (level) => {
    const levels = rows('yd_level');
    return idsOf(levels).find((id) => id > level && numberOf(levels, id, 'prelevel') >= 1) ?? null;
  },
  again: (level) => level,
  report: (level) => {
    if (PBsgame.ydinfoDic.has(level)) return false;
    PBsgame.reqygGetRew(level);
    return true;
  },
};

const STORED = 'PC_YD_GAME_LEVEL';
const LEVELS = 5;

/** How often the second game was won, and one more. It is kept on the device. */
function storedCount(): number {
  const count = Number(storage.getItem(STORED) || 1);
  return Number.isInteger(count) && count > 0 ? count : 1;
}

export const storedLevel = (): number => storedCount() % LEVELS || LEVELS;

export const vegetableGarden: SurvivalGame = {
  tables: 'psyd',
  ground: `${GROUND}2.png`,
  figure: () => Number(setting('psyd_cout', Row.model)),
  victor: () => Number(setting('psyd_cout', Row.model)),
  keepsHero: false,
  next: storedLevel,
  again: storedLevel,
  report: () => {
    storage.setItem(STORED, String(storedCount() + 1));
    return false;
  },
};
