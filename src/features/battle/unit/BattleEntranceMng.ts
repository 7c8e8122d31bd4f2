import { clock } from '../../../engine';
import { ActionName } from '../../../gfx/model/ActionName';
import type { WAR_UNIT } from '../../../proto';
import { EntranceType, SideType, UnitType } from '../../../state/battle/battleTypes';
import { FightType } from '../FightType';
import { BattleSpeed } from '../fight/BattleSpeed';
import type { Fight } from '../fight/Fight';
import { glide } from '../fight/glide';
import { BattleUnit } from './BattleUnit';
import { FightObjVo } from './FightObjVo';

const HIDDEN = 0.01;
const RUN_UP = 200;
/** In the frames before, heads and buttons follow the new fight. */
const FIRST_COMES = 5;
/** The frame between has the newcomer's name to paint. */
const NEXT_COMES = 2;

/** Brings the units of both sides onto the field. */
export class BattleEntranceMng {
  /** `entered` runs when every unit stands. */
  static deal(
    fight: Fight,
    attack: readonly WAR_UNIT[],
    defense: readonly WAR_UNIT[],
    entered: () => void,
    attackEntrance: number,
    defenseEntrance: number,
    showSpeed: boolean,
  ): void {
    let waiting = attack.length + defense.length;
    if (waiting === 0) {
      entered();
      return;
    }
    const oneEntered = () => {
      waiting--;
      if (waiting === 0) entered();
    };
    const come = (records: readonly WAR_UNIT[], side: SideType) => {
      const entrance = side === SideType.ATK ? attackEntrance : defenseEntrance;
      BattleEntranceMng.addBus(fight, records, side, entrance, showSpeed, oneEntered);
    };
    const { RUN } = EntranceType;
    const runUp = attackEntrance === RUN && defenseEntrance === RUN;
    if (!runUp && !fight.units.hasLineUp && !FightType.isListWarRunning()) {
      come(attack, SideType.ATK);
      come(defense, SideType.DEF);
      return;
    }
    const one = (record: WAR_UNIT | undefined, side: SideType) => (record ? [() => come([record], side)] : []);
    const pairs = Array.from({ length: Math.max(attack.length, defense.length) }, (_, index) => [
      ...one(attack[index], SideType.ATK),
      ...one(defense[index], SideType.DEF),
    ]);
    comeInTurn(fight, pairs.flat());
  }

  static addBus(
    fight: Fight,
    records: readonly WAR_UNIT[],
    side: SideType,
    entrance: number,
    showSpeed = false,
    entered: () => void = () => {},
  ): void {
    for (const record of records) {
      const unit = new BattleUnit(fight, new FightObjVo(record, side));
      if (showSpeed) unit.showObjSpeed();
      fight.units.addUnit(unit);
      fight.heads.unitCame(unit.buId);
      enter(unit, record.type === UnitType.shenb ? EntranceType.ALPHA_IN : entrance, entered);
    }
  }
}

/**
 * Of those who run up, take the place of somebody who has lined up, or fight in a war, one comes in every
 * second frame: all at once would take long. A skip calls the rest.
 */
function comeInTurn({ run, units }: Fight, newcomers: readonly (() => void)[]): void {
  const waiting = [...newcomers];
  const callRest = run.hold(() => {
    for (const come of waiting.splice(0)) come();
    units.dismissLineUp();
  });
  const callNext = run.guard(() => {
    waiting.shift()?.();
    if (waiting.length > 0) clock.afterFrames(NEXT_COMES, run, callNext);
    else callRest();
  });
  clock.afterFrames(FIRST_COMES, run, callNext);
}

function enter(unit: BattleUnit, entrance: number, entered: () => void): void {
  if (entrance === EntranceType.ALPHA_IN) {
    glide(unit, BattleSpeed.getTime(700), { alpha: [HIDDEN, 1] }, entered);
    return;
  }
  if (entrance === EntranceType.RUN) {
    const { initX, initY } = unit;
    const from = initX - RUN_UP * unit.faceWay;
    unit.setXY(from, initY);
    unit.setAction(ActionName.run);
    glide(unit, BattleSpeed.getTime(500), { global_x: [from, initX] }, () => {
      unit.setAction(ActionName.stand);
      entered();
    });
    return;
  }
  if (entrance === EntranceType.HIDE) unit.alpha = HIDDEN;
  entered();
}
