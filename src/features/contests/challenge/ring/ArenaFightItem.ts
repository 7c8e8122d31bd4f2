/*
 * Draws one place of the ladder and starts the challenge against whoever stands there. ArenaFight
 * makes the cells once and hands them new opponents through setData, so each draw must set or hide
 * what the last one left. A touch goes through spend, which works with the free and paid tries
 * described by challenges, and ends in PBarenafight.reqBattle.
 */
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { AttrId } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../../gfx/skeleton/SkeletonPlayer';
import { spend, type Tries } from '../../../../kits/people/Tries';
import { CommonHelp } from '../../../../state/CommonHelp';
import { ArenaFightHelp, type Opponent } from './ArenaFightHelp';
import { ArenaFightItemUI } from './ArenaFightItem.ui';
import { holderOf, text } from './ladder';
import { PBarenafight } from './PBarenafight';

const FIRST_SCALE = 0.36;
const SCALE = 0.33;

/** Somebody on the ladder. */
export class ArenaFightItem extends ArenaFightItemUI {
  private rank = 0;
  private figure: SkeletonPlayer | null = null;
  private shownModel = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.img_click, this, this.challenge);
    UIHelp.AddClick(this.btn_battle, this, this.challenge, [], true);
  }

  /** Nobody stands here without an opponent. */
  setData(opponent: Opponent | undefined): void {
    // A cell without an opponent keeps its old rank and figure, but is hidden and so can't be
    // touched.
    this.visible = opponent !== undefined;
    if (!opponent) return;
    const { record, position, canFight } = opponent;
    const { name, power, quality, model } = holderOf(record);
    this.rank = record.sort;
    this.lb_rank.text = text('mingci', record.sort);
    this.lb_power.text = text('zhan') + GameUtil.numberShowM(Number(power), true);
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColorScene(quality);
    this.img_click.visible = this.btn_battle.visible = canFight;
    this.showGold();
    // The larger scale goes by the place in the server's list, not by rank 1.
    this.showFigure(model, position === 0 ? FIRST_SCALE : SCALE);
  }

  /** Whoever stands there already isn't made anew. */
  private showFigure(model: number, scale: number): void {
    if (model !== this.shownModel) {
      // The old figure is removed before its field is overwritten, or nothing would hold it any
      // more. Model 0 leaves the cell without a figure.
      SkeletonMng.remove(this.figure);
      this.figure = model ? SkeletonMng.addXiaKeZS(model, this.spr_model, 0, 0, scale) : null;
    }
    this.shownModel = model;
    this.figure?.scale(scale, scale);
  }

  /** Only ranks that the player has never held bring gold. */
  private showGold(): void {
    const best = ArenaFightHelp.getmaxRan();
    // Smaller ranks are better: with a best of 50, rank 40 shows gold and rank 50 doesn't. Before
    // any data has come the best is 0, and the box stays hidden.
    this.box_gold.visible = this.rank < best;
    if (!this.box_gold.visible) return;
    const { type } = ArenaFightHelp.goldOf(ArenaFightHelp.getsortId(this.rank));
    this.img_icon.skin = CommonHelp.getAttrDefineSmallIcon(type);
    this.lb_goldNum.text = `+${ArenaFightHelp.ruleGoldNum(best, this.rank)}`;
  }

  private challenge(): void {
    // Kept in a constant because an answer may give this cell another opponent while the question
    // is open.
    const { rank } = this;
    const ask = UIHelp.resContent(text('expendbattle', ArenaFightHelp.buyBattleGold()));
    const words = { ask, none: text('gmsx'), poor: text('goldbuzu') };
    spend(challenges, () => PBarenafight.reqBattle(rank), words);
  }
}

const challenges: Tries = {
  left: () => PBarenafight.remainTime,
  price: () => `${AttrId.YuanBao}_0_${ArenaFightHelp.buyBattleGold()}`,
  // Together with the limit of 0 this expresses what is left: with remainBuy 2, 0 - (-2) = 2 may
  // still be bought, and at 0 the limit is reached.
  bought: () => -PBarenafight.remainBuy,
  limit: () => 0,
};
