import { provide } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { GenGongfaDress } from '../../../../kits/formation/GenGongfaDress';
import type { GongFaItem, XiaKeInfo } from '../../../../proto';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { PBgongfa } from '../../../../state/manuals/PBgongfa';
import { GenGongfaHec } from './GenGongfaHec';
import { GenGongfaLocalUI, GenGongfaTipUI } from './GenGongfaTip.ui';
import { heroWearer } from './heroWearer';
import { showManualHead } from './manualHead';

/** Middles of the buttons. */
const WORN_BUTTONS = [127, 362] as const;
const UNWORN_BUTTONS = [212, 512] as const;

/** What a window about somebody else's manual leaves out. */
interface Hidden {
  readonly title?: boolean;
  readonly sources?: boolean;
}

/** One way to obtain a manual. */
class GenGongfaLocal extends GenGongfaLocalUI {
  refreshData(row: number): void {
    this.lb_name.text = TableMng.v_s('hqtjtpye', row, 'name');
    const [system = 0, child = 0] = TableMng.v_s('hqtjtpye', row, 'lianjie').split('_').map(Number);
    const systems = SysOpenMng.gInst();
    const isOpen = systems.checkOpenSys(system, false);
    this.btn_go.visible = isOpen;
    this.lb_lock.text = isOpen ? '' : systems.getOpenDes(system);
    this.btn_go.offAll('click');
    UIHelp.AddClick(this.btn_go, systems, systems.OpenSys, [system, child]);
  }
}

/** What a manual is, and what can be done with it. */
export class GenGongfaTip extends UILayer<GenGongfaTipUI> {
  private constructor(
    private readonly manual: Pick<GongFaItem, 'id'>,
    private readonly hidden: Hidden = {},
    private readonly own: { readonly hero: XiaKeInfo; readonly manual: GongFaItem } | null = null,
  ) {
    super(GenGongfaTipUI);
  }

  /** From the page of a hero: the manual can be worn and raised. */
  static create(hero: XiaKeInfo, manual: GongFaItem): void {
    new GenGongfaTip(manual, {}, { hero, manual }).open();
  }

  static createByBag(manual: Pick<GongFaItem, 'id'>): void {
    new GenGongfaTip(manual).open();
  }

  static createByTip(id: number): void {
    new GenGongfaTip({ id }, { title: true }).open();
  }

  /** Where another player got his is no matter. */
  static createByOtherRole(id: number): void {
    new GenGongfaTip({ id }, { title: true, sources: true }).open();
  }

  override init(): void {
    super.init();
    this.hear([1421, 1422], () => this.close());
    const { btn_hc, btn_down, btn_change } = this.ui;
    const { own } = this;
    btn_hc.visible = btn_down.visible = btn_change.visible = own !== null;
    if (own) this.showActions(own.hero, own.manual);
    this.shows(() => this.showContent());
  }

  private showActions(hero: XiaKeInfo, manual: GongFaItem): void {
    const { btn_hc, btn_down, btn_change } = this.ui;
    const isWorn = manual.xiakeUid !== '';
    [btn_hc.x, btn_down.x] = isWorn ? WORN_BUTTONS : UNWORN_BUTTONS;
    btn_down.label = Lang.v('xiake', isWorn ? 'xiexia' : 'chuandai');
    btn_change.visible = isWorn;
    UIHelp.AddClick(btn_hc, this, () => GenGongfaHec.create(manual), [], true);
    UIHelp.AddClick(btn_down, this, this.wearOrTakeOff, [], true);
    UIHelp.AddClick(btn_change, this, () => GenGongfaDress.create(heroWearer(hero), manual.pos), [], true);
  }

  private showContent(): void {
    const { ui, hidden, own } = this;
    const { id } = this.manual;
    showManualHead(ui, id);
    ui.lb_des.html = GongFaHelp.getDesc1(id);
    ui.lb_tale.text = TableMng.v_s('xkgongfa', id, 'tihuanxs');
    ui.box_from.visible = !hidden.title;
    const ways = TableMng.v_s('xkgongfa', GongFaHelp.familyOf(id), 'hqtjtype').split('_').filter(Boolean).map(Number);
    UIHelp.fillList(ui.list_item, GenGongfaLocal, hidden.sources ? [] : ways);
    ui.img_red.visible = own !== null && GongFaHelp.isCanUpLevel(own.manual);
    ui.img_red.x = ui.btn_hc.x + 84;
  }

  private wearOrTakeOff(): void {
    if (!this.own) return;
    const { hero, manual } = this.own;
    if (manual.xiakeUid) PBgongfa.askDown(manual.unitId);
    else GongFaHelp.askDressGf(hero, manual);
  }
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    GenGongfaTip: typeof GenGongfaTip;
  }
}
provide('GenGongfaTip', GenGongfaTip);
