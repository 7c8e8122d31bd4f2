/*
 * Draws one opponent's cell in the yard and turns a click on it into a challenge. `setData` is the
 * entry: it compares the new opponent with the present one and either redraws at once or flips the
 * content. `draw` reads `info` only when it runs, so a flip shows whoever was set last by its
 * halfway point.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../gfx/skeleton/SkeletonPlayer';
import { spend } from '../../../kits/people/Tries';
import type { YDPlayerInfo } from '../../../proto';
import { YDContestPlayerItemUI } from './ladder.ui';
import { YDContestChallengePop } from './YDContestChallengePop';
import { buyWords, foughtTries, isSame, opponent, text } from './YDContestHelp';

const SCALE = 0.38;
const HALF_TURN = 200;

/** Somebody who can be challenged. Who comes in his place turns up like a card. */
export class YDContestPlayerItem extends YDContestPlayerItemUI {
  private info: YDPlayerInfo | null = null;
  private figure: SkeletonPlayer | null = null;
  private shownModel = 0;

  constructor() {
    super();
    this.mouseEnabled = true;
    UIHelp.AddClick(this, this, this.challenge);
  }

  setData(info: YDPlayerInfo | null): void {
    const isFirst = this.info === null;
    const isStill = info !== null && this.info !== null && isSame(info, this.info);
    this.info = info;
    // No flip when an empty cell is filled or the same opponent comes with fresh numbers; only a
    // change of person is animated.
    if (isFirst || isStill) {
      this.draw();
      return;
    }
    // The content is swapped at width 0, where the change can't be seen. If nobody follows, `draw`
    // hides the cell there, and the second half still restores the width for the next opponent.
    tweens.to(this.sp_content, { scaleX: 0 }, HALF_TURN, null, () => {
      this.draw();
      tweens.to(this.sp_content, { scaleX: 1 }, HALF_TURN);
    });
  }

  private draw(): void {
    const { info } = this;
    this.visible = info !== null;
    if (!info) return;
    const { name, power, quality, model } = opponent(info);
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColorScene(quality);
    this.lb_power.text = GameUtil.numberShowM(Number(power), true);
    this.lb_faction.text = info.armyName && text('lb_faction', info.armyName);
    this.img_extra.visible = info.extraScore !== 0;
    this.showFigure(model);
  }

  /** Whoever stands there already isn't made anew. */
  private showFigure(model: number): void {
    if (model === this.shownModel) return;
    this.shownModel = model;
    SkeletonMng.remove(this.figure);
    // Model 0 leaves the place without a figure, after the old one has been removed.
    this.figure = model ? SkeletonMng.addXiaKeZS(model, this.sp_model, 0, 0, SCALE) : null;
  }

  private challenge(): void {
    // Held in a constant, so the popup opens for the opponent who was touched, even if the cell
    // changes before `spend` calls back.
    const { info } = this;
    if (info) spend(foughtTries, (paid) => YDContestChallengePop.create(info, paid), buyWords());
  }
}
