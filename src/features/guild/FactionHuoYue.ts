/*
 * Shows the guild's activities as a list, together with a bar of chests that fills with the
 * player's `weiWang` of today. Opening the window empties the stored activity list, asks the
 * server for a new one, and from then on `updateInfo` draws what PBfaction holds. Each row takes
 * its texts and rewards from table `jtwanfa` and its count and state from the server. The row's
 * button closes the window and opens the system in the row's `lianjie` column.
 */
import { TableMng } from '../../core/data/TableMng';
import { RENEWALS } from '../../core/net/commands';
import { request } from '../../core/net/request';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIHelp } from '../../framework/UIHelp';
import { UILayerMng } from '../../framework/UILayerMng';
import { closedFor } from '../../kits/kinds/tasks';
import type { WanFaState } from '../../proto';
import { PBfaction } from '../../state/guild/PBfaction';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { rows } from '../../ui/widgets/rows';
import { StepBar } from '../../ui/widgets/StepBar';
import { TipHelp } from '../../ui/widgets/TipHelp';
import { FactionHuoYueUI, FactionHuoYueUnitUI } from './daily.ui';
import { FactionWindow } from './FactionWindow';

const REFRESH_AFTER = 10;
const OPEN = 1;
/**
 * State 1 has no entry because it shows the button instead, so a row never has both the button and
 * a status picture. A state that is neither 1 nor listed here shows neither.
 */
const STATUS: Readonly<Record<number, string>> = { 2: 'vq_text_wkq', 3: 'vq_yz_wcy', 4: 'vq_text_yjs' };

const LENGTH = 640;

/** What goes on in the guild today, and chests for the player's part in it. */
export class FactionHuoYue extends FactionWindow<FactionHuoYueUI> {
  protected readonly title = 'title_huoyue';
  private chests!: StepBar;

  static create(): void {
    new FactionHuoYue(FactionHuoYueUI).open();
  }

  override init(): void {
    super.init();
    const askActivities = () => request(2580, {});
    this.hear(RENEWALS, askActivities);
    this.chests = this.ui.sp_chests.addChild(
      new StepBar(LENGTH, {
        ...rows('weiwang', { point: 'weiWang' }),
        // Until record 2552 is there the bar stands at 0 with no chest taken.
        value: () => PBfaction.msg_GC_2552?.todayWeiWang ?? 0,
        taken: () => PBfaction.msg_GC_2552?.todayReceivedWeiWang ?? [],
        claim: PBfaction.getTodayReward,
        early: TipHelp.condition,
      }),
    );
    this.shows(() => this.updateInfo());
    this.after(REFRESH_AFTER, () => PBfaction.askData2());
    // Emptied before the request goes out; `updateInfo` fills no rows while the length is 0.
    PBfaction.list_HuoYueState = [];
    askActivities();
  }

  private updateInfo(): void {
    this.chests.update();
    this.ui.fc_exploit.text = String(PBfaction.msg_GC_2552?.todayWeiWang ?? '');
    // Those of the last visit stay until the answer is there.
    const activities = PBfaction.list_HuoYueState;
    if (activities.length > 0) UIHelp.fillList(this.ui.lst_task, FactionHuoYueUnit, activities);
  }
}

class FactionHuoYueUnit extends FactionHuoYueUnitUI {
  private id = 0;
  /**
   * Kept from the fresh row, because `refreshData` may put another text on the button and must be
   * able to bring this one back when the row is filled again.
   */
  private readonly invitation = this.btn_go.label;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_go, this, this.go, [], true);
  }

  refreshData({ id, state, cnt }: WanFaState): void {
    this.id = id;
    this.lb_name.text = TableMng.v_s('jtwanfa', id, 'renwu');
    this.lb_timedes.text = TableMng.v_s('jtwanfa', id, 'hdsj');
    // A count of 2 with a `maxCnt` of 5 reads 2/5; without the record it reads 2/0.
    this.lb_num.text = `${cnt}/${PBfaction.msg_GC_2552?.maxCnt ?? 0}`;
    GoodsItemMng.CreateAndUpdate(this.item, TableMng.v_s('jtwanfa', id, 'chanchu'), { w: 106, h: 106, spaceX: 14 });
    const closed = closedFor(TableMng.v_n('jtwanfa', id, 'lianjie'));
    this.btn_go.visible = state === OPEN;
    this.btn_go.label = closed || this.invitation;
    this.btn_go.disabled = closed !== '';
    const status = STATUS[state];
    this.img_status.visible = Boolean(status);
    if (status) this.img_status.skin = `res/common/artword/${status}.png`;
  }

  private go(): void {
    const system = TableMng.v_n('jtwanfa', this.id, 'lianjie');
    // Checked before the window is removed, so a system that can't be opened leaves the player
    // where he is.
    if (!SysOpenMng.gInst().checkOpenSys(system)) return;
    UILayerMng.gInst().removeByName(FactionHuoYueUI.path);
    SysOpenMng.gInst().OpenSys(system);
  }
}
