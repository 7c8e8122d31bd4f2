import { UIOpen } from '../../../../core/data/registry/openers';
import { clock, Sprite } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { JiangHuWarHelp } from '../../citywar/JiangHuWarHelp';
import { PBjianghu } from '../PBjianghu';
import type { MainViewJiangHuUI } from './MainViewJiangHu.ui';

const CLAIMABLE = 4000981;
const TOP = -90;
const ROUND = 360;
const WHITE = '#ffffff';
/** The ring shows when its first drawing has settled. */
const SHOWN_AFTER = 200;

/** How far the day's war score has come towards its next reward. */
export class ScoreRing {
  private readonly pie = new Sprite();
  private effect: EffectSprite | null = null;
  private canClaim = false;

  constructor(private readonly ui: MainViewJiangHuUI) {
    const { btn_score, img_exp_mask } = ui;
    btn_score.visible = Boolean(UIOpen.JiangHuWarScoreShow);
    img_exp_mask.visible = false;
    img_exp_mask.addChild(this.pie);
    img_exp_mask.mask = this.pie;
    UIHelp.AddClick(btn_score, this, this.open, [], true);
    clock.once(SHOWN_AFTER, img_exp_mask, () => {
      img_exp_mask.visible = true;
    });
  }

  update(): void {
    const { status, expStr, award, expScore, nowMaxScore, nowScore } = JiangHuWarHelp.getWarScoreInfo();
    const { lb_score, img_score_icon, img_exp_mask, sp_score_eff } = this.ui;
    this.canClaim = status;
    lb_score.html = expStr;
    img_score_icon.skin = ConsumeHelp.getItemInfo(award).iconskin;
    if (status !== (this.effect !== null)) {
      EffectMng.removeEffect(this.effect);
      this.effect = status ? EffectMng.addEffect(CLAIMABLE, sp_score_eff, 0, 0, 0, true) : null;
    }
    const done = expScore > 0 ? (expScore - (nowMaxScore - nowScore)) / expScore : 0;
    const angle = status ? ROUND : Math.max(1, Math.ceil(done * ROUND));
    const radius = img_exp_mask.width / 2;
    this.pie.graphics.clear();
    this.pie.graphics.drawPie(radius, radius, radius, TOP, TOP + angle, WHITE);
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
