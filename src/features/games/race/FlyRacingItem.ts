/*
 * Shows one runner: his model, his name, the sign of a bet on him and a speech bubble. The course
 * places him and passes his gait to `go`, while the main view lets him speak through `say`.
 */
import { ActionMode } from '../../../defs/GameEnum';
import { clock } from '../../../engine';
import { ActionName } from '../../../gfx/model/ActionName';
import { getActionUnitNoShadow } from '../../../gfx/model/actionUnits';
import { runnerBody, runnerText } from './FlyRaceHelp';
import { FlyRacingItemUI } from './FlyRacingMainView.ui';

const SCALE = 0.62;
const WORD_TIME = 3200;
const BESIDE = 230;
const Actions = { stand: ActionName.stand, up: ActionName.fly3, run: ActionName.fly4, down: ActionName.fly5 } as const;
export type Gait = keyof typeof Actions;

/** Somebody who runs over the roofs. */
export class FlyRacingItem extends FlyRacingItemUI {
  private readonly unit;
  private gait: Gait = 'stand';

  constructor(
    readonly npcId: number,
    hasBet: boolean,
  ) {
    super();
    this.unit = getActionUnitNoShadow(null, this.spt_model, 0, 0, runnerBody(npcId), SCALE);
    this.lbl_name.text = runnerText(npcId, 'name');
    this.updateSupport(hasBet);
  }

  updateSupport(hasBet: boolean): void {
    this.img_support.visible = hasBet;
    this.lb_lv.text = '押';
  }

  go(gait: Gait): void {
    // The course calls this whenever it shows him, in the race with every frame, so the same gait
    // must not set its action again.
    if (gait === this.gait) return;
    this.gait = gait;
    // A leap holds its last frame until the gait changes; standing and running repeat.
    const isLeap = gait === 'up' || gait === 'down';
    this.unit.setAction(Actions[gait], 0, isLeap ? ActionMode.StayLastFrame : ActionMode.Loop);
  }

  /** In a bubble before or behind him, where there is more room. */
  say(word: string, isBehind = false): void {
    this.sp_word.x = isBehind ? -BESIDE : BESIDE;
    this.lb_word.text = word;
    this.sp_word.visible = word !== '';
    clock.once(WORD_TIME, this, () => {
      this.sp_word.visible = false;
    });
  }

  override destroy(): void {
    // The timer of the bubble would otherwise reach for it after it is destroyed.
    clock.clearAll(this);
    super.destroy();
  }
}
