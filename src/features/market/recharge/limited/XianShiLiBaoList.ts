/*
 * Lists the running packs as a grid of tabs, each with icon, name, red dot and remaining time, and
 * opens a pack when its tab is tapped. Once a second the list has its tabs update their times; as
 * soon as one reports that its pack has ended, all tabs are built anew from PBxianshilibao. If
 * that store has no icon to show, the list closes.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { ServerTime } from '../../../../core/time/ServerTime';
import { SysId } from '../../../../defs/SysId';
import type { Point } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import type { FlashSaleInfo } from '../../../../proto';
import { GridMenu } from '../../../../ui/widgets/GridMenu';
import { isRunning, needsLook, PackState, PBxianshilibao } from './PBxianshilibao';
import { XianShiLiBaoListUI, XianShiLiBaoTabUI } from './XianShiLiBaoList.ui';

const SECOND = 1000;
const COLUMNS = 5;
/** The ground around a single tab. */
const SMALLEST = { width: 182, height: 166 };

/** A running pack with its time. */
class XianShiLiBaoTab extends XianShiLiBaoTabUI {
  constructor(private readonly pack: FlashSaleInfo) {
    super();
    this.img_icon.skin = `res/icon/activity/${TableMng.v_s('xianshilb', pack.lbId, 'libaotp')}.png`;
    this.lb_name.text = TableMng.v_s('chongzhi', TableMng.v_n('xianshilb', pack.lbId, 'czId'), 'name');
    // Set once, so the dot changes only when showTabs builds a new tab.
    this.img_red.visible = needsLook(pack);
    UIHelp.AddClick(this.btn_ok, this, this.onClick, [], true);
    this.updateTime();
  }

  /** False when the pack has ended. */
  updateTime(): boolean {
    const isOn = isRunning(this.pack);
    // A bought pack still runs but shows no time, as it only waits to be claimed.
    const hasEnd = isOn && this.pack.state !== PackState.bought;
    this.lb_time.text = hasEnd ? ServerTime.distServerTimeStr(this.pack.expire) : '';
    return isOn;
  }

  private onClick(): void {
    const { lbId, state } = this.pack;
    // Reported for an unseen pack only, before its layer opens.
    if (state === PackState.unseen) PBxianshilibao.reqSee(lbId);
    UIOpen.XianShiLiBaoShow?.(lbId);
  }
}

/** The running packs below their icon of the main view. */
export class XianShiLiBaoList extends GridMenu<XianShiLiBaoListUI> {
  override readonly hangsBelow = SysId.XIANSHI_LIBAO;
  private tabs: readonly XianShiLiBaoTab[] = [];

  private constructor(private readonly place: Partial<Point>) {
    super(XianShiLiBaoListUI);
  }

  static create(place: Partial<Point> = {}): void {
    new XianShiLiBaoList(place).open();
  }

  override init(): void {
    super.init();
    this.every(SECOND, () => this.updateTime());
    this.shows(() => this.refresh());
  }

  private updateTime(): void {
    // The check stops at the first ended pack and leaves later tabs without an update, which does
    // no harm because refresh replaces them all.
    if (!this.tabs.every((tab) => tab.updateTime())) this.refresh();
  }

  private refresh(): void {
    if (PBxianshilibao.getIcon()) this.showTabs();
    else this.close();
  }

  private showTabs(): void {
    const { box_content, box_tabs, img_bg } = this.ui;
    box_tabs.destroyChildren();
    this.tabs = PBxianshilibao.getList().map((pack) => box_tabs.addChild(new XianShiLiBaoTab(pack)));
    // The first tab gives the cell size for the whole grid; without tabs it is 0 by 0.
    const { width = 0, height = 0 } = this.tabs[0] ?? {};
    const { columns, rows } = this.placeCells(this.tabs, COLUMNS, width, height);
    // The smallest ground holds one tab, and each further column or row adds one cell: 5 columns
    // and 2 rows of 160 by 144 give 822 by 310.
    img_bg.size(SMALLEST.width + (columns - 1) * width, SMALLEST.height + (rows - 1) * height);
    // Centred below the icon, as far as the edges of the screen allow.
    const { x = 0, y = 0 } = this.place;
    // Never below 0, so a ground wider than the screen starts at the left edge.
    const most = Math.max(0, ScreenInfo.width - img_bg.width);
    // An x of 100 and a ground of 822 would give -311, which is raised to 0.
    box_content.pos(Math.min(Math.max(0, x - img_bg.width / 2), most), y);
  }
}
