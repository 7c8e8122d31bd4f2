/*
 * Draws one ranking row for a player or a guild. `refreshData` may be called again with another
 * record, so it sets every node that depends on the kind of row and rebuilds the reward icons only
 * when the rewards differ.
 */
import { GameColor } from '../core/GameColor';
import { GameUtil } from '../core/GameUtil';
import { Lang } from '../core/Lang';
import type { AnswerRank } from '../proto';
import { GoodsItemMng } from '../ui/widgets/GoodsItemMng';
import { HeadItem, HeadType } from '../ui/widgets/HeadItem';
import { DaTiHelp } from './DaTiHelp';
import { DaTiRankItemUI } from './DaTiRank.ui';

const CELL = { w: 88, h: 88, spaceX: 10, center: true };
const HEAD_SIZE = 0.72;
const PLAIN = '#575047';

export interface RankRow {
  readonly record: AnswerRank;
  readonly isGuild: boolean;
}

/** A player or a guild with its place and what that brings. */
export class DaTiRankItem extends DaTiRankItemUI {
  private readonly head = new HeadItem(HeadType.round);
  /**
   * The reward string that the icons in `sp_good` currently stand for; empty when there are none.
   */
  private shownRewards = '';

  constructor() {
    super();
    this.sp_head.addChild(this.head.body);
    this.head.body.scale(HEAD_SIZE, HEAD_SIZE);
  }

  refreshData({ record, isGuild }: RankRow): void {
    const { rank, name, point, headId, headBox, quality } = record;
    // Only a guild row can be empty, which an empty name marks.
    const isFilled = !isGuild || name !== '';
    this.lb_rank.text = rank > 0 ? String(rank) : Lang.v('common', 'weisb');
    this.sp_yes.visible = isFilled;
    this.lb_no_amry.visible = !isFilled;
    this.lb_name.text = name;
    this.lb_name.color = isGuild ? PLAIN : GameColor.getColor(quality);
    this.lb_point.html = `积分&nbsp;${GameUtil.numberShow(point)}`;
    this.head.body.visible = !isGuild;
    if (!isGuild) {
      this.head.updateIcon(headId);
      this.head.updateFrame(headBox);
    }
    this.showRewards(isGuild ? DaTiHelp.getRankArmyAward(rank) : DaTiHelp.getRankRoleAward(rank));
  }

  private showRewards(rewards: string): void {
    // Set before the early return: a new row already holds '' in `shownRewards`, so a first record
    // without rewards would otherwise never set this label.
    this.lb_no_award.visible = rewards === '';
    if (rewards === this.shownRewards) return;
    this.shownRewards = rewards;
    this.sp_good.destroyChildren();
    if (rewards) GoodsItemMng.CreateAndUpdate(this.sp_good, rewards, CELL);
  }
}
