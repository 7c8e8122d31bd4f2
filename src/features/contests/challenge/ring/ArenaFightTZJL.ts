/*
 * Lists the rewards for the wins of a day and lets the player claim them. Both the sorting and the
 * rows ask ArenaFightHelp whether a step is finished or claimed, and it reads the day's state from
 * PBarenafight. A claim only sends a request; the row changes once the store has the answer and
 * the list is drawn again.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { HtmlText } from '../../../../core/text/HtmlText';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { ArenaFightHelp } from './ArenaFightHelp';
import { ArenaFightTZJLItemUI, ArenaFightTZJLUI } from './ArenaFightTZJL.ui';
import { text } from './ladder';
import { PBarenafight } from './PBarenafight';

const CELLS = { w: 104, h: 104, spaceX: 12 };
const LACK = '#ce5344';
/** Steps to claim come first, then the unfinished ones, then the claimed ones. */
const UNFINISHED = 100;
const CLAIMED = 1000;

/**
 * With step 1 claimed, 2 finished and 3 unfinished the keys are 1001, 2 and 103, so the list reads
 * 2, 3, 1. The groups stay apart as long as the ids are below 100.
 */
function order(id: number): number {
  if (ArenaFightHelp.getTiaoZhanJLReceive(id)) return id + CLAIMED;
  return ArenaFightHelp.getTiaoZhanFinish(id) ? id : id + UNFINISHED;
}

class ArenaFightTZJLItem extends ArenaFightTZJLItemUI {
  private step = 0;

  constructor() {
    super();
    // Reads step at the moment of the click, so a row that was given another id claims the right
    // reward.
    UIHelp.AddClick(this.btn_click, this, () => PBarenafight.reqTiaoZhanJL(this.step), [], true);
  }

  refreshData(id: number): void {
    this.step = id;
    const wins = TableMng.v_n('contest_meirirw', id, 'chenggcs');
    const isFinished = ArenaFightHelp.getTiaoZhanFinish(id);
    const isClaimed = ArenaFightHelp.getTiaoZhanJLReceive(id);
    this.lb_wins.text = text('winnum', wins);
    this.lb_progress.visible = !isFinished;
    this.lb_progress.html = `${HtmlText.font(PBarenafight.data?.dayWin ?? 0, LACK, 36, false, '', LACK, 1)}/${wins}`;
    this.btn_click.visible = isFinished && !isClaimed;
    this.img_receive.visible = isClaimed;
    GoodsItemMng.CreateAndUpdate(this.spr_items, TableMng.v_s('contest_meirirw', id, 'reward'), CELLS);
  }
}

/** Rewards for the fights won today. */
export class ArenaFightTZJL extends view(ArenaFightTZJLUI) {
  override init(): void {
    super.init();
    // With a new day the wins are counted anew.
    this.shows(() => this.show());
  }

  private show(): void {
    // winSteps builds a new array, so sorting it leaves the table's own order alone.
    const steps = ArenaFightHelp.winSteps().sort((a, b) => order(a) - order(b));
    UIHelp.fillList(this.ui.list_step, ArenaFightTZJLItem, steps);
  }
}
