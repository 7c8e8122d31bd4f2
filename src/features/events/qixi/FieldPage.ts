/*
 * Draws the flower field and lets one button pick, plant or explain why neither works. createNode
 * builds the beds and binds the buttons; draw then reads the store through the helpers of the
 * field and repaints beds, label, dots and cost.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { heldText } from '../../../ui/widgets/goodsTexts';
import { setting } from '../../../ui/widgets/rows';
import { FieldPageUI, FlowerBedUI } from './FieldPage.ui';
import { BEDS, bedState, canWork, dew, errands, freeBed, hasDew, isRipe } from './field';
import { PBact230822 as store } from './PBact230822';

/** Where the beds lie, by their numbers, round the middle of the field. */
const PLACES = [
  [-128, -246],
  [-274, -106],
  [18, -106],
  [-128, 34],
  [164, 34],
  [18, 174],
] as const;
const LACK = '#f3b0a4';

/** Flowers planted today are picked tomorrow. */
export class FieldPage extends PageView<FieldPageUI> {
  private beds: readonly FlowerBedUI[] = [];

  constructor() {
    super(FieldPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    ui.lb_hint.text = window.text('lb_tx0');
    this.beds = PLACES.map(([x, y]) => {
      const bed = ui.sp_beds.addChild(new FlowerBedUI());
      bed.pos(x, y);
      return bed;
    });
    UIHelp.AddClick(ui.btn_plant, this, this.work, [], true);
    UIHelp.AddClick(ui.btn_tasks, this, errands.open, [], true);
  }

  draw(): void {
    const { ui, window } = this;
    for (const [index, bed] of this.beds.entries()) {
      // Places and beds are paired by index, so both lists need the same length: the first place
      // is bed 1. The state enters the file name as a number, so a ripe bed shows
      // thing_bed_2_260x220.png.
      bed.img_bed.skin = window.art(`thing_bed_${bedState(BEDS[index]!)}_260x220.png`);
    }
    ui.btn_plant.label = window.text(isRipe() ? 'lb_shoucheng' : 'lb_zhongzhi');
    ui.red_plant.visible = canWork();
    ui.red_tasks.visible = errands.red();
    ui.lb_cost.html = heldText(dew(), LACK);
  }

  /**
   * The order decides: ripe flowers go first, then missing dew leads to where it is found, and
   * only with dew in hand does a lack of free beds matter.
   */
  private work(): void {
    if (isRipe()) store.reqCaiHua();
    else if (!hasDew()) UIOpen.ToolsGetLocalShow?.(dew());
    else if (freeBed() > 0) store.reqZhongHua(freeBed());
    else say(this.window.text('lb_zlmax', setting('qx_const', 18)));
  }
}
