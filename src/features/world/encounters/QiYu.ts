/*
 * Lists the encounters of one tab at a time and leads from a row to its tasks, or to whatever has
 * to happen before it can begin. On opening, the window turns the tab table into labels and picks
 * a tab from the encounter that PBqiyu holds as wanted; `fill` then sets the dots and hands the
 * sorted numbers to the rows. A row keeps just its number and asks PBqiyu for the status again
 * when it is tapped, so the tap follows the present state and not the one last drawn.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { UIType } from '../../../framework/UIType';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { tellRules } from '../../../ui/widgets/tellRules';
import { PBqiyu, QiYuStatus } from './PBqiyu';
import { QiYuItemUI, QiYuUI } from './QiYu.ui';
import { QiYuHelp } from './QiYuHelp';
import { QiYuTask } from './QiYuTask';

const RULES = 12;

/** An encounter: how it comes about, or what it has come to. */
class QiYuItem extends QiYuItemUI {
  private id = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.open);
  }

  refreshData(id: number): void {
    this.id = id;
    const status = PBqiyu.getQiYuStatus(id);
    const isHidden = status === QiYuStatus.hidden;
    this.lb_title.text = TableMng.v_s('qy', id, 'name');
    this.lb_tip.text = TableMng.v_s('qy', id, isHidden ? 'cfms' : 'miaos');
    this.img_icon.skin = QiYuHelp.icon(id);
    this.img_icon.gray = isHidden;
    this.img_status.visible = status === QiYuStatus.done;
    this.img_red.visible = status === QiYuStatus.runs;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, QiYuHelp.presents(id), { w: 90, spaceX: 13 });
  }

  /** One that hasn't come yet may say where it begins. */
  private open(): void {
    // Relies on `hidden` being the lowest status: running and finished encounters both open the
    // task window.
    if (PBqiyu.getQiYuStatus(this.id) > QiYuStatus.hidden) {
      QiYuTask.create(this.id);
      return;
    }
    const system = TableMng.v_n('qy', this.id, 'jump');
    if (system === 0) {
      say(whenItComes(this.id));
      return;
    }
    // The windows go first, since clearing them after the system has opened would take that one
    // away too.
    UILayerMng.gInst().removeAll();
    UIOpen.OpenSys?.(system);
  }
}

function whenItComes(id: number): string {
  const level = TableMng.v_n('qy', id, 'dengj');
  // With 30 in the table, a role of level 29 is told the level; from 30 on the level is no
  // obstacle, and the other sentence is given.
  if (level > PBrole.getLV()) return GameUtil.format(Lang.v('common', 'openlv'), level);
  return '先走完手上的奇遇，它自会找来';
}

/** All encounters, in tabs. */
export class QiYu extends view(QiYuUI) {
  override uiType = UIType.FullUI;
  private tabs: readonly number[] = [];

  override init(): void {
    super.init();
    const { btn_sm, tab_pages } = this.ui;
    // Row numbers become real numbers here because `indexOf` below compares them strictly with the
    // `Tab` value.
    this.tabs = TableMng.getTB('qyfy').aIds.map(Number);
    tab_pages.labels = this.tabs.map((id) => TableMng.v_s('qyfy', id, 'name')).join(',');
    tellRules(btn_sm, RULES);
    this.hear(LOGIN, () => PBqiyu.refresh());
    // 0 stands for no encounter in both places, so `||` passes on to the first unfinished one.
    const wanted = PBqiyu.qiyuId || PBqiyu.getQiYuNowId();
    const tab = wanted > 0 ? this.tabs.indexOf(QiYuHelp.getQiYuTab(wanted)) : 0;
    // `indexOf` gives -1 for a tab that isn't in the table; the first tab is taken then.
    tab_pages.selectedIndex = Math.max(0, tab);
    // Set after the first choice of a tab, so that choice doesn't run it.
    tab_pages.selectHandler = () => {
      this.fill();
      this.ui.list_item.scrollTo(0);
    };
    this.shows(() => this.fill());
  }

  private fill(): void {
    const { list_item, tab_pages, img_red_1, img_red_2, img_red_3 } = this.ui;
    // Dots and tabs are matched by position, and there are three dots: a fourth row in `qyfy`
    // would get a tab without one.
    for (const [i, dot] of [img_red_1, img_red_2, img_red_3].entries()) {
      dot.visible = PBqiyu.getQiYuTabRed(this.tabs[i] ?? 0);
    }
    UIHelp.fillList(list_item, QiYuItem, QiYuHelp.getTabList(this.tabs[tab_pages.selectedIndex] ?? 0));
  }
}
