/*
 * Turns a unit of the fight record into the state that the battle objects read and change.
 * Identity, model and place are fixed in the constructor, with gaps filled from tables by unit
 * type; health, anger and cooldown change during the fight. BattleUnit enters itself in battleUnit
 * when it is built and clears it on disposal.
 */
import { TableMng } from '../../../core/data/TableMng';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import type { WAR_UNIT } from '../../../proto';
import { type SideType, UnitType } from '../../../state/battle/battleTypes';

const MOST_COOLDOWN = 3;
const LARGE = 1.1;

interface Source {
  readonly body: (sid: number) => number;
  /**
   * Without this the head uses the same id as the body.
   */
  readonly head?: (sid: number) => number;
  readonly name?: (sid: number) => string;
}

const hero: Source = {
  body: (sid) => TableMng.v_n('xiake', sid, 'moxingid'),
  name: (sid) => TableMng.v_s('xiake', sid, 'name'),
};

/** Where model and name come from when the record has none. */
const SOURCES: Partial<Record<UnitType, Source>> = {
  [UnitType.zhujue]: hero,
  [UnitType.general]: hero,
  [UnitType.npc]: {
    body: (sid) => TableMng.v_n('battleinside', sid, 'npctx'),
    name: (sid) => TableMng.v_s('battleinside', sid, 'name'),
  },
  [UnitType.shensou]: { body: (sid) => TableMng.v_n('cwbase', sid, 'adultModel'), head: () => 0 },
};

/** The state of one unit of a fight. */
export class FightObjVo {
  readonly id: string;
  readonly sid: number;
  readonly type: UnitType;
  readonly pinzi: number;
  readonly name: string;
  readonly body: number;
  readonly head: number;
  readonly tupoLv: number;
  readonly lv: number;
  /**
   * Counted from 1 in rows of three: BattleUnit turns 5 into row 2, column 2.
   */
  readonly pos: number;
  readonly speed: number;
  readonly initScale: number;
  hp: number;
  hpMax: number;
  angry: number;
  /** Rounds until a divine weapon strikes. */
  readonly maxCdRound = MOST_COOLDOWN;
  /**
   * Counts upwards, from 0 to maxCdRound.
   */
  curCdRound = 0;
  battleUnit: ActionUnit | null = null;

  constructor(
    unit: WAR_UNIT,
    readonly direct: SideType,
  ) {
    // Undefined for a type without an entry; the name then falls back to an empty string and the
    // body to 0.
    const source = SOURCES[unit.type as UnitType];
    this.id = unit.unitid;
    this.sid = unit.sid;
    this.type = unit.type;
    this.pinzi = unit.pinzi;
    this.name = unit.name || source?.name?.(unit.sid) || '';
    this.body = unit.model > 0 ? unit.model : (source?.body(unit.sid) ?? 0);
    // A model in the record serves for the head as well, so the head source counts only when the
    // record has none.
    this.head = unit.model > 0 || !source?.head ? this.body : source.head(unit.sid);
    this.tupoLv = unit.tupoLv;
    this.lv = unit.lv;
    this.pos = unit.pos;
    this.speed = unit.atkspeed;
    this.hp = Number(unit.hp);
    this.hpMax = Number(unit.maxhp);
    this.angry = unit.anger;
    // The type is tested first because sid is a row of this table only for an npc.
    const isLarge = this.type === UnitType.npc && TableMng.v_n('battleinside', this.sid, 'mxsize') === 1;
    this.initScale = isLarge ? LARGE : 1;
  }

  /** The name with the breakthrough level. */
  get title(): string {
    return this.tupoLv > 0 ? `${this.name}+${this.tupoLv}` : this.name;
  }

  /** At 0 the unit falls when that has been seen. */
  setHp(hp: number): void {
    // Only the lower end is limited; hpMax is not consulted, so the two may be set in either
    // order.
    this.hp = Math.max(0, hp);
  }

  addRound(): void {
    // Stays at 3 however many rounds follow.
    this.curCdRound = Math.min(this.maxCdRound, this.curCdRound + 1);
  }
}
