/*
 * Draws one floor of the tower and plays its part in a climb. The floor is measured against
 * PBwanansi.topId, the next floor to fight: lower floors stand open, higher ones are locked.
 * setData puts every part into its resting state; lock, playEffectMen and playEffect then change
 * single parts, and the two effects report their end through a callback. The calling effect and
 * the door effect share spr_eff, and isCalling records whether the calling effect is on.
 */
import { say } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { ease, registerLayoutClass, tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import { WanansiCengItemUI } from './WanansiCengItem.ui';
import { text, WanansiHelp } from './WanansiHelp';

const CALLING = 30168;
const DOOR_OPENS = 4000318;
const UNLOCK_WAITS = 500;
const UNLOCK = 300;
const SHAKEN = 10;

/** One floor of the tower. */
export class WanansiCengItem extends WanansiCengItemUI {
  floor = 0;
  private isCalling = false;

  constructor() {
    super();
    UIHelp.AddClick(this.box_battle, this, this.fight);
  }

  /**
   * With topId 5, floors 1 to 4 get an open door, floor 5 gets the frame, the calling effect and
   * its power, and floors from 6 on get the lock.
   */
  setData(floor: number): void {
    const { topId } = PBwanansi;
    const isNext = floor === topId;
    const isCleared = floor < topId;
    this.floor = floor;
    this.lb_layer.text = text('layer', floor);
    this.img_lock.visible = floor > topId;
    this.img_select.visible = isNext;
    this.img_cleared.visible = false;
    this.showDoor(isCleared);
    this.call(isNext);
    this.img_power.visible = isNext;
    if (isNext) this.showPower(GameUtil.numberShowM(WanansiHelp.enemyPower(floor), true));
  }

  /** The first and the last floor have a piece of the tower to themselves. */
  setEndPiece(floor: number): void {
    // Has to run first, as it may write the shortened number, which the full one then replaces.
    this.setData(floor);
    this.showPower(String(WanansiHelp.enemyPower(floor)));
  }

  /** The floor above the one just cleared is locked until the climb is over. */
  lock(): void {
    this.img_lock.visible = true;
    this.img_select.visible = false;
    this.img_power.visible = false;
    this.call(false);
  }

  /** The door of a floor that was just cleared opens. */
  playEffectMen(opened: () => void): void {
    this.showDoor(false);
    // Goes before the door effect, because switching the calling effect off empties spr_eff.
    this.call(false);
    EffectMng.addEffect(DOOR_OPENS, this.spr_eff, {
      complete: () => {
        this.showDoor(true);
        opened();
      },
    });
  }

  /** The lock springs open. */
  playEffect(unlocked: () => void): void {
    const { img_lock } = this;
    // Read before the shift, so the tween brings the lock back to where it stood, for example from
    // 420, 220 to 410, 210.
    const { x, y } = img_lock;
    const open = () => {
      img_lock.visible = false;
      this.call(true);
      unlocked();
    };
    img_lock.pos(x + SHAKEN, y + SHAKEN);
    tweens.to(img_lock, { x, y }, UNLOCK, ease.elasticOut, open, UNLOCK_WAITS);
  }

  private showPower(power: string): void {
    this.lb_power.text = text('tuijian', power);
  }

  private showDoor(isOpen: boolean): void {
    this.img_doorOpen.visible = isOpen;
    this.img_doorClosed.visible = !isOpen;
  }

  private call(on: boolean): void {
    // Without this check a repeated call would restart the effect, and call(false) would wipe a
    // door effect that is still playing.
    if (this.isCalling === on) return;
    this.isCalling = on;
    this.spr_eff.destroyChildren();
    if (on) EffectMng.addEffect(CALLING, this.spr_eff, { loop: true });
  }

  private fight(): void {
    const { topId } = PBwanansi;
    // A tap on a cleared floor does nothing.
    if (this.floor === topId) PBwanansi.askBattle();
    else if (this.floor > topId) say(text('tip15', topId));
  }
}
registerLayoutClass(WanansiCengItemUI.path, WanansiCengItem);
