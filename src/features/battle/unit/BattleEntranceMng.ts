import { clock } from '../../../engine';
import { ActionName } from '../../../gfx/model/ActionName';
import type { WAR_UNIT } from '../../../proto';
import { EntranceType, SideType, UnitType } from '../../../state/battle/battleTypes';
import { BattleSpeed } from '../fight/BattleSpeed';
import type { Fight } from '../fight/Fight';
import { glide } from '../fight/glide';
import { BattleUnit } from './BattleUnit';
import { FightObjVo } from './FightObjVo';

const HIDDEN = 0.01;
const RUN_UP = 200;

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
    const come = (from: number, to: number) => {
      BattleEntranceMng.addBus(fight, attack.slice(from, to), SideType.ATK, attackEntrance, showSpeed, oneEntered);
      BattleEntranceMng.addBus(fight, defense.slice(from, to), SideType.DEF, defenseEntrance, showSpeed, oneEntered);
    };
    const pairs = Math.max(attack.length, defense.length);
    if (attackEntrance === EntranceType.RUN && defenseEntrance === EntranceType.RUN) comeInPairs(fight, pairs, come);
    else come(0, pairs);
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
      enter(unit, record.type === UnitType.shenb ? EntranceType.ALPHA_IN : entrance, entered);
    }
  }
}

/** Of those who run up, one of each side comes in a frame: all at once would take long. A skip calls the rest at once. */
function comeInPairs({ run }: Fight, pairs: number, come: (from: number, to: number) => void): void {
  let here = 0;
  const comeUpTo = (end: number) => {
    come(here, end);
    here = end;
  };
  const callRest = run.hold(() => comeUpTo(pairs));
  const nextPair = run.guard(() => {
    comeUpTo(here + 1);
    if (here < pairs) clock.afterFrames(1, run, nextPair);
    else callRest();
  });
  nextPair();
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
