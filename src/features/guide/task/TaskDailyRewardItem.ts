/*
 * Shows one activity box and lets the player claim it or look into it. A box that is not reached
 * shows its contents on a touch; a ready one has a red dot and a looping effect, and a touch
 * claims it; a received one has another picture and takes no touch. The effect field doubles as
 * the memory of whether the box was ready at the last refresh.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { HaiwaiDadian } from '../../../core/host/HaiwaiDadian';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { PBtaskdaily } from '../../../state/task/PBtaskdaily';
import { type ActivityBox, TaskDailyHelp } from '../../../state/task/TaskDailyHelp';
import { TaskDailyRewardItemUI } from './TaskDaily.ui';

const READY_EFFECT = 4000121;
/** The box that the overseas builds report. */
const REPORTED_TARGET = 1000;

/** One activity box over the progress bar. */
export class TaskDailyRewardItem extends TaskDailyRewardItemUI {
  private reward: ActivityBox | null = null;
  private effect: EffectSprite | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.img_box, this, this.touch, [], true);
  }

  refreshData(reward: ActivityBox): void {
    this.reward = reward;
    const isReady = reward.finish && !reward.receive;
    this.lb_target.text = String(reward.target);
    this.img_box.skin = `res/common/element/${reward.receive ? 'icn_bx02' : 'icn_bx01'}.png`;
    this.img_box.mouseEnabled = !reward.receive;
    this.img_red.visible = isReady;
    // Goes on just when readiness changed, so repeated refreshes neither restart the effect nor
    // pile up a second one. Once the box is received, isReady is false while the effect is still
    // there, and it is removed.
    if (isReady === (this.effect !== null)) return;
    EffectMng.removeEffect(this.effect);
    this.effect = isReady ? EffectMng.addEffect(READY_EFFECT, this.sp_effect, { loop: true }) : null;
  }

  private touch(): void {
    const { reward } = this;
    if (!reward) return;
    if (reward.receive) say(Lang.v('task', 'pop_box_already'));
    else if (reward.finish) claim(reward);
    else UIOpen.ToolsBoxByStrings?.(TaskDailyHelp.getBoxRewardStr(reward.id));
  }
}

function claim({ id, target }: ActivityBox): void {
  // The answer is not waited for: the reports below follow at once.
  PBtaskdaily.receiveBox(id);
  if (target !== REPORTED_TARGET) return;
  HaiwaiDadian.ft_evt27();
  HaiwaiDadian.yn_evt29();
}
