/*
 * Shows one industry with its output, its levy and the buttons to take it, give it up or send a
 * hero. init() fills in what the tables say, which doesn't change while the view is open; show()
 * sets what depends on PBchanye. The buttons only send requests or open the levy view, and the
 * store changes when the answers arrive.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { ask, say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { yieldText } from '../yields';
import { industryOf, mostIndustries, sayIndustry } from './industries';
import { SaijiChanyeCollInfo2UI } from './industry.ui';
import { levyCount, wasLevied } from './levyCount';
import { PBchanye } from './PBchanye';
import { powerNeeded } from './powerNeeded';

const RULES = 134;
const CELLS = { center: true, w: 120, spaceX: 13 };

/** One industry: whoever holds its city can take it, work there or send a hero on a levy. */
export class SaijiChanyeCollInfo2 extends UILayer<SaijiChanyeCollInfo2UI> {
  private constructor(private readonly id: number) {
    super(SaijiChanyeCollInfo2UI);
  }

  static create(id: number): void {
    new SaijiChanyeCollInfo2(id).open();
  }

  override init(): void {
    super.init();
    const { ui, id } = this;
    const { name, picture, cityId, output, levy } = industryOf(id);
    ui.lb_title.text = name;
    ui.img_icon.skin = picture;
    ui.lb_city.html = JiangHuPlusHelp.getCityNameHtml(cityId, false);
    // '{0}' is put in for itself, so the text keeps a placeholder for yieldText.
    ui.lb_output.html = yieldText(output, sayIndustry('chanye_tip11', '{0}'));
    ui.lb_text.text = TableMng.v_s('s2chanye', id, 'miaos');
    ui.lb_cost.html = sayIndustry('chanye_travel', yieldText(TableMng.v_s('s2chanye', id, 'zhensxh'), '{0}'));
    GoodsItemMng.CreateAndUpdate(ui.sp_good, levy, CELLS);
    UIHelp.AddClick(ui.btn_pk, this, this.take, [], true);
    UIHelp.AddClick(ui.btn_drop, this, this.giveUp);
    UIHelp.AddClick(ui.btn_go, this, this.openLevy, [], true);
    tellRules(ui.img_tip, RULES);
    // Giving up closes the view on the server's answer, not on the tap, so a cancelled question
    // leaves it open.
    this.hear(5834, () => this.close());
    this.shows(() => this.show());
  }

  private get isFull(): boolean {
    return PBchanye.normalOccupy.length >= mostIndustries();
  }

  private show(): void {
    const { id, ui } = this;
    const isOwn = PBchanye.getZhanLing(id) !== null;
    // The daily limit matters only where no levy has been made yet.
    const isLimited = !wasLevied(id) && PBchanye.isZsFullLimit();
    ui.box_yet.visible = isOwn;
    ui.box_no.visible = !isOwn;
    // Gray but still open to taps, so that take() can say why it refuses.
    ui.btn_pk.gray = this.isFull;
    ui.lb_power.html = powerNeeded(id);
    ui.lb_count.html = sayIndustry('chanye_held', PBchanye.normalOccupy.length, mostIndustries());
    ui.lbl_collNum.text = levyCount(id);
    // Both cases look gray, but only the limit also turns the mouse off. After a levy the tap must
    // get through, because openLevy() answers it with a message.
    ui.btn_go.gray = wasLevied(id) || isLimited;
    ui.btn_go.mouseEnabled = !isLimited;
  }

  private take(): void {
    // Counted again at the tap, since the store may have changed since show().
    if (this.isFull) say(sayIndustry('chanye_tip1'));
    else PBchanye.askPk(this.id);
  }

  private giveUp(): void {
    // The request goes out only from the callback of the question.
    ask(this, sayIndustry('chanye_tip14', industryOf(this.id).level), () => PBchanye.askDrop(this.id));
  }

  private openLevy(): void {
    if (wasLevied(this.id)) say(sayIndustry('chanye_tip2'));
    else UIOpen.SaijiChanyeLevyShow?.(this.id);
  }
}
