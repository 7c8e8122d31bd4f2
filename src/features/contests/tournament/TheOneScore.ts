/*
 * Shows the points stages: a ranking list, the player's own row below it and a feed of fights.
 * updataView picks the bracket and shows the panel, and updateInfo fills the scene from TheOneHelp
 * and PBtheone. The field last remembers the newest report already shown, so that the feed moves
 * only when another one has come.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import type { Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import { PBroleSys } from '../../../login/PBroleSys';
import type { PointReport, RankEntry } from '../../../proto';
import { RankHelp } from '../../../state/rank/RankHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { PBtheone } from './PBtheone';
import { Stage } from './Stage';
import { TheOneHelp, text } from './TheOneHelp';
import { TheOneNews } from './TheOneNews';
import { PLACES, TheOneScoreItemUI, TheOneScoreUI } from './tournament.ui';

const HEAD = 90;
const ROW_TIME = 1000;

class TheOneScoreItem extends TheOneScoreItemUI {
  private readonly head = HeadItemHelp.Create2(this.sp_head, HEAD);
  private entry: RankEntry | null = null;

  constructor() {
    super();
    // One handler serves whatever entry the row shows, because it reads this.entry at the moment
    // of the click. Before the first refreshData it does nothing.
    UIHelp.AddClick(this.sp_head, this, () => {
      if (this.entry) PBroleSys.openPlayerInfo(this.entry.rid, 0, this.entry.sid);
    });
    this.sp_head.size(HEAD, HEAD);
  }

  refreshData(entry: RankEntry): void {
    const { rank, name, quality, head, lift, point, score } = entry;
    this.entry = entry;
    const badge = RankHelp.getRankRes(rank);
    this.img_rank.visible = badge !== '';
    if (badge) this.img_rank.skin = badge;
    this.lb_rank.text = String(rank);
    this.head.updateIcon(head);
    TheOneHelp.setNameQuait(this.lb_name, name, Number(quality));
    this.lb_lift.text = text('lifenum', Math.max(0, lift));
    this.lb_point.text = GameUtil.numberShowM(point);
    this.lb_score.text = GameUtil.numberShowM(Number(score));
  }
}

/** The points stages: who stands where, and what happens on the platform. */
export class TheOneScore extends SubPanel<TheOneScoreUI> {
  private bracket = 0;
  private last: PointReport | null = null;
  private own!: TheOneScoreItem;

  constructor(parent: Node, view: UILayer) {
    super(parent, view, TheOneScoreUI);
  }

  override initView({ sp_own }: TheOneScoreUI): void {
    this.own = sp_own.addChild(new TheOneScoreItem());
  }

  updataView(bracket: number): void {
    // Below Stage.across the given bracket is dropped and 0 is used instead.
    this.bracket = PBtheone.mineType >= Stage.across ? bracket : 0;
    this.show();
    this.setVisible(true);
  }

  override updateInfo(): void {
    const ui = this.scene;
    if (!ui) return;
    const { myRank } = PBtheone;
    // The own row appears only in the bracket of the player's own stage; the list is shortened to
    // make room for it.
    const isOwn = myRank !== null && this.bracket === TheOneHelp.getStage();
    ui.lst_rank.height = isOwn ? PLACES.short : PLACES.long;
    this.own.visible = isOwn;
    if (myRank) this.own.refreshData(myRank);
    UIHelp.fillList(ui.lst_rank, TheOneScoreItem, TheOneHelp.getrankLists(this.bracket));
    this.showNews(ui);
  }

  /** The feed follows whenever something newer has come. */
  private showNews({ lst_feed, lb_empty }: TheOneScoreUI): void {
    const reports = TheOneHelp.getRepeatList(this.bracket);
    const newest = reports.at(-1) ?? null;
    lb_empty.visible = newest === null;
    const isFirst = this.last === null;
    // Found by identity, and before this.last is overwritten below. -1 means that the report shown
    // last is not in this list, as after a change of bracket.
    const known = this.last ? reports.indexOf(this.last) : -1;
    if (newest === this.last) return;
    this.last = newest;
    UIHelp.fillList(lst_feed, TheOneNews, reports);
    // With 10 reports and the known one at index 6, 3 are new and the tween gets 3000. Without a
    // known report it gets the time of one row.
    const rows = known < 0 ? 1 : reports.length - 1 - known;
    if (isFirst) lst_feed.scrollTo(reports.length - 1);
    else lst_feed.tweenTo(reports.length - 1, rows * ROW_TIME);
  }
}
