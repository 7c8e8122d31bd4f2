import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { closedFor } from '../../../kits/kinds/tasks';
import { isClaimable, isClaimed } from '../../../state/task/missions';
import { openTaskSystem } from '../../../state/task/openTaskSystem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBxiakezl } from './PBxiakezl';
import { TASK_BAR, XiakezlTaskItemUI } from './Xiakezl.ui';
import type { RoadCard } from './XiakezlHelp';

const CELL = { w: 92, h: 92, spaceX: 12, center: true };
const BUTTON = 'res/common/button/vq_smallbtn_';
/** On the dark track of the bar. */
const LACK = '#ff8a78';

/** The task that a slot of the page has come to. */
export class XiakezlTaskItem extends XiakezlTaskItemUI {
  private card: RoadCard | undefined;
  private readonly progress = UIHelp.HDEInit(this.lb_bar);

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.act, [], true);
  }

  refreshData(card: RoadCard): void {
    const { confId, mission } = card;
    if (confId !== this.card?.confId) this.showTask(confId);
    this.card = card;
    const target = TableMng.v_n('xiakezhilu', confId, 'shuliangtj');
    const done = Math.min(Number(mission?.progress ?? 0), target);
    const isRed = mission !== undefined && isClaimable(mission);
    const isDone = mission !== undefined && isClaimed(mission);
    this.pn_bar.width = Math.max(1, (done / target) * TASK_BAR);
    this.progress.html = `${done < target ? HtmlText.font(done, LACK) : done}/${target}`;
    this.img_red.visible = isRed;
    this.img_isget.visible = isDone;
    this.btn_ok.visible = !isDone;
    this.btn_ok.skin = `${BUTTON}${isRed ? '04' : '02'}.png`;
    const closed = isRed ? '' : closedFor(TableMng.v_n('xiakezhilu', confId, 'jumpid'));
    this.btn_ok.label = closed || Lang.v('xiakezl', isRed ? 'lingqu' : 'qianwang');
    this.btn_ok.disabled = closed !== '';
  }

  private showTask(id: number): void {
    const text = (column: 'renwums' | 'shuliangtj' | 'tiaojianz') => TableMng.v_s('xiakezhilu', id, column);
    this.lb_task.html = GameUtil.format(text('renwums'), text('shuliangtj'), ...text('tiaojianz').split('_'));
    GoodsItemMng.CreateAndUpdate(this.spr_goods, TableMng.v_s('xiakezhilu', id, 'renwujl'), CELL);
  }

  private act(): void {
    if (!this.card) return;
    const { confId, mission } = this.card;
    if (mission && isClaimable(mission)) PBxiakezl.reqGetTask(confId);
    else openTaskSystem(TableMng.v_n('xiakezhilu', confId, 'jumpid'));
  }
}
