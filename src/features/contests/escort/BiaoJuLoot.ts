/*
 * Lists agencies whose carts can be robbed, near ones before enemies, each with its carts and
 * their rewards. The list is asked for on opening, and again after a second for as long as the
 * server says so and repeats remain. Drawing takes the stored 4404 answer through BiaoJuHelp,
 * while a tick each second keeps the wait on the refresh button up to date.
 */
import { TableMng } from '../../../core/data/TableMng';
import { ServerTime } from '../../../core/time/ServerTime';
import { Label } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { RobBiao } from '../../../proto';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { BiaoJuHelp, text } from './BiaoJuHelp';
import { BiaoJuLootUI, BiaoJuLootUnitUI } from './escort.ui';
import { PBbiaoju } from './PBbiaoju';

const SECOND = 1000;
const HEAD = 96;
const REPEATS = 4;
const CELL = { w: 96, h: 96, spaceX: 12, center: false };
const ROBBED = { fontSize: 24, bold: true, color: '#c8321f', stroke: 4, strokeColor: '#fbf6ea' };

interface ListedHouse {
  readonly kind: 1 | 2;
  readonly house: RobBiao;
}

class BiaoJuLootUnit extends BiaoJuLootUnitUI {
  private readonly head = HeadItemHelp.Create1(this.sp_head, HEAD);
  private who = '';

  constructor() {
    super();
    UIHelp.AddClick(
      this.btn_go,
      this,
      () => {
        PBbiaoju.visit(this.who);
      },
      [],
      true,
    );
  }

  refreshData({ kind, house }: ListedHouse): void {
    this.who = house.who;
    this.img_group.skin = `res/biaoju/label_0${kind}.png`;
    this.head.updateIcon(house.head);
    this.lb_title.text = text('who_bj', house.name);
    // Cells and labels of the former agency must go first, also when the new one has no carts and
    // the method ends early.
    this.sp_carts.destroyChildren();
    // Places with number 0 hold no cart.
    const kinds = house.sysIds.filter((id) => id > 0);
    const rewards = kinds.map((id) => TableMng.v_s('biaoche', id, 'biaochejl')).join(',');
    if (!rewards) return;
    const cells = GoodsItemMng.CreateAndUpdate(this.sp_carts, rewards, CELL);
    // State belongs to the place in sysIds, so it is paired before empty places are dropped. With
    // sysIds 0, 5, 7 and states 0, 1, 0, cart 5 is the robbed one and gets cell 0, and cart 7 gets
    // cell 1.
    const carts = house.sysIds.map((id, index) => ({ id, isRobbed: (house.state[index] ?? 0) > 0 }));
    for (const [index, { id, isRobbed }] of carts.filter((cart) => cart.id > 0).entries()) {
      const cell = cells[index]!;
      cell.SetNumByStr(BiaoJuHelp.getCarLvStr(id));
      // A cart that somebody robs already is of no use.
      if (isRobbed) this.markRobbed(index);
      cell.body.alpha = isRobbed ? 0.4 : 1;
    }
  }

  private markRobbed(index: number): void {
    const label = this.sp_carts.addChild(Object.assign(new Label(), ROBBED, { align: 'center', valign: 'middle' }));
    label.size(CELL.w, CELL.h);
    // Lies exactly over its cell: index 2 starts at 2 * (96 + 12) = 216.
    label.x = index * (CELL.w + CELL.spaceX);
    label.text = '抢镖中';
  }
}

/** Agencies whose carts can be robbed: near ones, and those who have robbed the player. */
export class BiaoJuLoot extends view(BiaoJuLootUI) {
  /**
   * Repeats left for this window; they are not refilled, so a server that keeps saying "again" is
   * asked at most four more times this way.
   */
  private repeats = REPEATS;

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_ref, this, () => PBbiaoju.askMsg4405(), [], true);
    this.hear(4404, ({ again }) => {
      if (!again || this.repeats <= 0) return;
      this.repeats--;
      this.after(SECOND, () => PBbiaoju.askMsg4404(false));
    });
    // Other agencies may have come while the answer was lost.
    this.hear(1001, () => PBbiaoju.askMsg4404(false));
    this.hear(4402, () => PBbiaoju.hasArrived && this.close());
    this.every(SECOND, () => this.showTime());
    this.shows(() => this.draw());
    PBbiaoju.askMsg4404();
  }

  private draw(): void {
    const rows = BiaoJuHelp.getLootListData().flatMap(({ kind, houses }) => houses.map((house) => ({ kind, house })));
    const isTold = PBbiaoju.msg_GC_4404 !== null;
    // Null stands for a list that has not been told yet, unlike an empty one, for which the
    // picture below appears.
    UIHelp.fillList(this.ui.pl_item, BiaoJuLootUnit, isTold ? rows : null);
    this.ui.img_empty.visible = isTold && rows.length === 0;
    this.showTime();
  }

  private showTime(): void {
    const near = BiaoJuHelp.getLootListData().find(({ kind }) => kind === 1);
    // The end of the wait is compared in seconds, not in the milliseconds of GetServerTime.
    const isWaiting = near !== undefined && near.cd > ServerTime.GetServerTimeSec();
    this.ui.btn_ref.visible = near !== undefined;
    this.ui.btn_ref.disabled = isWaiting;
    this.ui.lb_time.text = isWaiting ? text('time_up', ServerTime.distServerTimeStr(near.cd)) : '';
  }
}
