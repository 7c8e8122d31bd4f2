import { Lang } from '../../core/text/Lang';
import { rankBadge } from '../../state/rankBadge';
import { EventRankRowUI } from './EventRankRow.ui';
import { GoodsItemMng } from './GoodsItemMng';
import { HeadItem, HeadType } from './HeadItem';
import { showSeasonBonus } from './seasonBonus';

const CELL = { w: 88, h: 88, spaceX: 10, center: true };
const HEAD_SIZE = 0.72;
/** Guilds have no head; their names begin where the heads would stand. */
const WITHOUT_HEAD = -100;
/** Room for the score beside a head. */
const POINTS = 200;

/** A place of an event's ranking. */
export interface EventPlace {
  /** 0 without a place. */
  readonly rank: number;
  /** What it says in place of the number then. */
  readonly unranked?: string | undefined;
  /** Empty for a place that nobody holds; `empty` says so. */
  readonly name: string;
  readonly empty: string;
  readonly color: string;
  readonly score: string;
  readonly head?: { readonly id: number; readonly frame: number; readonly level?: number };
  /** In place of a head: the banner of a power. */
  readonly flag?: string;
  readonly rewards: string;
}

/** A player or a guild with its place in an event, and what that brings. */
export class EventRankRow extends EventRankRowUI {
  private head: HeadItem | undefined;
  private shownRewards = '';

  refreshData({ rank, unranked, name, empty, color, score, head, flag = '', rewards }: EventPlace): void {
    const badge = rankBadge(rank);
    this.img_rank.visible = badge !== '';
    if (badge) this.img_rank.skin = badge;
    this.lb_rank.text = rank > 0 ? String(rank) : (unranked ?? Lang.v('common', 'weisb'));
    this.sp_yes.visible = name !== '';
    this.sp_nobody.visible = name === '';
    this.lb_empty.text = name === '' ? empty : '';
    this.sp_yes.x = head || flag ? 0 : WITHOUT_HEAD;
    this.lb_point.width = head || flag ? POINTS : POINTS - WITHOUT_HEAD;
    this.img_flag.skin = flag;
    this.lb_name.text = name;
    this.lb_name.color = color;
    this.lb_point.html = score;
    this.sp_head.visible = head !== undefined;
    if (head) this.showHead(head);
    this.showRewards(rewards);
  }

  private showHead({ id, frame, level = 0 }: NonNullable<EventPlace['head']>): void {
    if (!this.head) {
      this.head = new HeadItem(HeadType.round);
      this.sp_head.addChild(this.head.body).scale(HEAD_SIZE, HEAD_SIZE);
    }
    this.head.updateIcon(id);
    this.head.updateFrame(frame);
    this.head.updateLv(level);
  }

  private showRewards(rewards: string): void {
    this.lb_no_award.visible = rewards === '';
    if (rewards === this.shownRewards) return;
    this.shownRewards = rewards;
    this.sp_good.destroyChildren();
    if (rewards) showSeasonBonus(GoodsItemMng.CreateAndUpdate(this.sp_good, rewards, CELL));
  }
}
