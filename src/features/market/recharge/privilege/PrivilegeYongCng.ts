/*
 * Shows the page where a privilege for the tower is bought and its floor rewards are claimed.
 * `updateInfo` calls the store's `enterScene`, and `draw`, handed to `shows`, reads the stores
 * anew and fills the button and the list. Each row works out its own claim state, and a tap on
 * waiting goods claims through the store. The stores are looked up by name at each use, and a
 * missing one counts as not bought, no floors and no tower.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { use } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { OpenTimeSlot } from '../../../../core/time/OpenTimeSlot';
import { Claim } from '../../../../defs/Claim';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { ActivityChildBase } from '../../../../kits/activity/ActivityChildBase';
import { CommonHelp } from '../../../../state/CommonHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { PrivilegeYongCngItemUI, PrivilegeYongCngUI } from './PrivilegeYongCng.ui';

const PRODUCT = 69010;
/** Row of table `const`: how many more times a day one may climb. */
const MORE_TRIES = 1078;
/** Claims all that wait. */
const PRIVILEGE_REWARDS = 2;
/**
 * The start of a picture path; `draw` adds 7 or 8 and the ending, which gives `vq_mainbtn_07.png`
 * while the privilege can be bought and `vq_mainbtn_08.png` afterwards.
 */
const BUTTON = 'res/common/button/vq_mainbtn_0';
const CELLS = { w: 120, h: 120, spaceX: 20, center: true };

const text = (key: string, value: string | number) => GameUtil.format(Lang.v('yongchg', key), value);
/**
 * Asks the store each time and keeps no copy, so `draw` shows a purchase as soon as it runs again.
 */
const isBought = () => use('PByongchuang')?.isActPrivil() ?? false;

/** A floor of the tower and what it brings to those with the privilege. */
class PrivilegeYongCngItem extends PrivilegeYongCngItemUI {
  refreshData(id: number): void {
    const row = TableMng.getTB('tequan');
    // Without the store the floor counts as locked, so its goods wear neither effect and get no
    // tap handler here.
    const claim = use('YongChuangHelp')?.getTargetSttSpe(id) ?? Claim.locked;
    this.lb_floor.text = text('dijigjs', row.v_n(id, 'cengshu2'));
    for (const cell of GoodsItemMng.CreateAndUpdate(this.sp_goods, row.v_s(id, 'jiangli2'), CELLS)) {
      cell.showEff_Klq(claim === Claim.ready);
      cell.showEff_Ylq(claim === Claim.done);
      // The request carries no floor id: a tap on any waiting cell claims for all floors that
      // wait.
      if (claim === Claim.ready) cell.addClick(this, () => use('PByongchuang')?.getReward(PRIVILEGE_REWARDS));
    }
  }
}

/** The privilege of the weekly climb. */
export class PrivilegeYongCng extends ActivityChildBase<PrivilegeYongCngUI> {
  override funId = SysId.YONGCNG_TQ;
  override isActSys = false;
  override resList = [AttrId.YuanBao];
  override titleSkin = 'res/yongchuangtq/title_wastq.png';
  override tabSkin = 'res/yongchuangtq/tab_wastq.png';

  constructor() {
    super(PrivilegeYongCngUI);
  }

  /** Only merged servers have the tower. */
  override checkValid(): boolean {
    const isThere = use('YongChuangHelp')?.canShowWAS() ?? false;
    // The tower itself must be open too, not just this page's own system id.
    return isThere && SysOpenMng.gInst().checkOpenSys(SysId.YONGCNG, false);
  }

  override createNode(): void {
    super.createNode();
    this.ui.lb_count.html = text('tequan1', ConstHelp.getConstString(MORE_TRIES));
    UIHelp.AddClick(this.ui.btn_buy, this, () => VexGlobal.Pay(PRODUCT), [], true);
    this.shows(() => this.draw());
  }

  override updateInfo(): void {
    use('PByongchuang')?.enterScene();
  }

  override updateTime(): void {
    // Phase 0 picks the text `huodongkq`, any other phase `huodongjs`; both count down to the same
    // `end`.
    const [phase, end] = OpenTimeSlot.yongChg();
    this.countDown(this.ui.lb_time, end, Lang.v('common', phase === 0 ? 'huodongkq' : 'huodongjs'));
  }

  private draw(): void {
    const { btn_buy, list_items } = this.ui;
    // The button stays hidden until the store holds message 5561, so nobody is offered a purchase
    // before the state is known.
    btn_buy.visible = Boolean(use('PByongchuang')?.msg_5561);
    btn_buy.disabled = isBought();
    btn_buy.skin = `${BUTTON}${isBought() ? 8 : 7}.png`;
    // Before the purchase the label is the price of PRODUCT, afterwards a fixed text on the
    // disabled button.
    btn_buy.label = isBought() ? Lang.v('yongchg', 'tequan2') : CommonHelp.PayMoneyWithSym(PRODUCT);
    UIHelp.fillList(list_items, PrivilegeYongCngItem, use('YongChuangHelp')?.getTeQuanSortId() ?? []);
  }
}
