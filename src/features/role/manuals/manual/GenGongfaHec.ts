import { TableMng } from '../../../../core/data/TableMng';
import { HtmlColorHelp } from '../../../../core/text/HtmlColorHelp';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { GongFaItem } from '../../../../proto';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { PBgongfa } from '../../../../state/manuals/PBgongfa';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { GenGongfaHecUI } from './GenGongfaTip.ui';
import { levelText, showManualHead } from './manualHead';

const RAISED = 4000702;

/** Raises a manual by a level; other manuals are its price. */
export class GenGongfaHec extends UILayer<GenGongfaHecUI> {
  private constructor(private readonly manual: GongFaItem) {
    super(GenGongfaHecUI);
  }

  static create(manual: GongFaItem): void {
    new GenGongfaHec(manual).open();
  }

  override init(): void {
    super.init();
    this.hear(1423, () => EffectMng.addEffect(RAISED, this.ui.sp_eff));
    UIHelp.AddClick(this.ui.btn_hc, this, () => PBgongfa.askHecheng(this.manual.unitId), [], true);
    this.shows(() => this.showLevels());
  }

  private showLevels(): void {
    const { ui, manual } = this;
    const describe = (row: number) => HtmlColorHelp.addStrokeCol(GongFaHelp.getDesc1(row));
    const isFull = GongFaHelp.isFullLevel(manual.id);
    showManualHead(ui, manual.id);
    ui.lb_lv1.text = levelText(manual.id);
    ui.lb_des1.html = describe(manual.id);
    ui.img_next.visible = ui.btn_hc.visible = !isFull;
    ui.img_full.visible = isFull;
    ui.img_red.visible = GongFaHelp.isCanUpLevel(manual);
    if (isFull) return;
    const next = GongFaHelp.getNextId(manual.id);
    ui.lb_lv2.text = levelText(next);
    ui.lb_des2.html = describe(next);
    ui.sp_cost.destroyChildren();
    const colors = { color: '#575047', enoughColor: '#0b8940', noEnoughColor: '#ce5344', posY: 5 };
    GoodsItemMng.createXiaohaoItems(
      ui.sp_cost,
      TableMng.v_s('xkgongfa', next, 'hec'),
      { w: 132, center: true },
      colors,
      false,
      manual,
    );
  }
}
