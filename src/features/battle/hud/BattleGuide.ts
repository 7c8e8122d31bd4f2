import { ConstHelp } from '../../../core/data/ConstHelp';
import { type Button, ease, type Node, tweens } from '../../../engine';
import { pointAt } from '../../../state/newbie/pointAt';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';

/** Stages whose fight unlocks the second and the third speed, joined by ",". */
const SPEED_STAGES = 45;
/** Fights in which the jump is new: "fight type_stage", joined by ",". */
const JUMP_FIGHTS = 903;
const HOLE = 150;
const RISE = 200;

/** Whether the fight is won and played on the stage with that number in the list, from 0. */
export function isSpeedStage(index: number): boolean {
  const { fightType, result, sysguanQia } = BattleMng.gInst().record;
  const stage = ConstHelp.getConstString(SPEED_STAGES).split(',')[index];
  return FightType.isMainFuben(fightType) && Boolean(result?.win) && stage === String(sysguanQia);
}

export function isJumpGuide(): boolean {
  const { fightType, sysguanQia } = BattleMng.gInst().record;
  return ConstHelp.getConstString(JUMP_FIGHTS).split(',').includes(`${fightType}_${sysguanQia}`);
}

/** A new button appears large in the middle of the screen, flashes through `flash`, and goes to its place. */
export function introduce(button: Button, flash: Node, done: () => void): void {
  const { x, y } = button;
  button.visible = true;
  button.pos(0, y - RISE).scale(3, 3);
  const goHome = () => {
    flash.visible = false;
    tweens.to(button, { x, y }, 200, null, done);
  };
  const shine = () => {
    flash.visible = true;
    flash.alpha = 1;
    flash.pos(button.x, button.y).scale(1, 1);
    tweens.to(flash, { scaleX: 1.8, scaleY: 1.8, alpha: 0 }, 500, ease.expoOut, goHome);
  };
  tweens.to(button, { scaleX: 1, scaleY: 1 }, 300, ease.backIn, shine);
}

/** The guide's finger waits for a tap on the button. False where nobody has to wait. */
export const waitForTap = (button: Button, talk: string, tapped: () => void): boolean =>
  pointAt(button, tapped, { hole: HOLE, talk, isForced: true });
