/*
 * Draws the ring for the war score and handles the touch on it. Each update takes the current
 * score, shows the next reward's icon and remembers whether it can be claimed; a touch then either
 * claims it or opens the window.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { JiangHuWarHelp } from '../../citywar/JiangHuWarHelp';
import { PBjianghu } from '../PBjianghu';
import type { MainViewJiangHuUI } from './MainViewJiangHu.ui';

const CLAIMABLE = 4000981;
const TOP = -90;
const ROUND = 360;
const GOLD = '#e7b45a';

/** How far the day's war score has come towards its next reward. */
export class ScoreRing {
  private effect: EffectSprite | null = null;
  private canClaim = false;

  constructor(private readonly ui: MainViewJiangHuUI) {
    ui.btn_score.visible = Boolean(UIOpen.JiangHuWarScoreShow);
    UIHelp.AddClick(ui.btn_score, this, this.open, [], true);
  }

  update(): void {
    const { status, expStr, award, expScore, nowMaxScore, nowScore } = JiangHuWarHelp.getWarScoreInfo();
    const { lb_score, img_score_icon, img_exp_mask, sp_score_eff } = this.ui;
    this.canClaim = status;
    lb_score.html = expStr;
    img_score_icon.skin = ConsumeHelp.getItemInfo(award).iconskin;
    // Acts only when the status and the effect disagree, so repeated updates neither restart a
    // running effect nor add a second one.
    if (status !== (this.effect !== null)) {
      EffectMng.removeEffect(this.effect);
      this.effect = status ? EffectMng.addEffect(CLAIMABLE, sp_score_eff, { loop: true }) : null;
    }
    // The part of the current step that is done. With a step of 50, a goal of 200 and a score of
    // 180, 20 are missing: (50 - 20) / 50 = 0.6, or 216 degrees. A step of 0 counts as nothing
    // done and avoids the division.
    const done = expScore > 0 ? (expScore - (nowMaxScore - nowScore)) / expScore : 0;
    // A claimable reward fills the ring; otherwise at least one degree is drawn, even at no
    // progress.
    const angle = status ? ROUND : Math.max(1, Math.ceil(done * ROUND));
    const radius = img_exp_mask.width / 2;
    img_exp_mask.graphics.clear();
    img_exp_mask.graphics.drawPie(radius, radius, radius, TOP, TOP + angle, GOLD);
  }

  /** The window, whether something can be claimed or not. */
  onScoreNewbie(): void {
    UIOpen.JiangHuWarScoreShow?.();
  }

  private open(): void {
    if (this.canClaim) PBjianghu.reqScore();
    else this.onScoreNewbie();
  }
}
