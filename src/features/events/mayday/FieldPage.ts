/*
 * Shows the fields of wheat, lets the player cut them by touch and shows what the harvest has
 * brought. Each Field places itself by its corners in FIELDS and takes its picture from the store,
 * while the page alone handles the touches. A touch only sends a request; the field changes when
 * the store knows it as cut and draw runs again.
 */
import { say } from '../../../core/data/registry/prompts';
import { Image } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { PageView } from '../../../kits/events/PageView';
import { goodsIcon } from '../../../ui/widgets/goodsTexts';
import { LoopLight } from '../../../ui/widgets/LoopLight';
import { StepBar } from '../../../ui/widgets/StepBar';
import { errands, FIELDS, granary, isCut, tool, toolsInHand } from './harvest';
import { FieldPageUI } from './mayday.ui';
import { PBact230501 as store } from './PBact230501';

const BAR = 625;
const GLOW = 4_001_101;
/** The picture of a field; its outline begins so far from the upper left corner. */
const PLOT = { width: 270, height: 230, left: 4, top: 64 };

/** One field of wheat. */
class Field extends Image {
  /**
   * The light sits in the middle of the outline, not of the picture, whose top 64 pixels lie above
   * the field: x is 270 / 2 = 135, y is 230 / 2 + 64 / 2 = 147.
   */
  private readonly glow = new LoopLight(GLOW, this, {
    x: PLOT.width / 2,
    y: PLOT.height / 2 + PLOT.top / 2,
  });

  constructor(
    private readonly no: number,
    private readonly art: (name: string) => string,
  ) {
    super();
    const corners = FIELDS[no - 1]!;
    // Even places in the list are x, odd ones y. Field 1 has the smallest x 0 and the smallest y
    // 206, so its picture goes to -4, 142.
    const edge = (axis: number) => Math.min(...corners.filter((_, index) => index % 2 === axis));
    this.pos(edge(0) - PLOT.left, edge(1) - PLOT.top);
  }

  update(canCut: boolean): void {
    const isRipe = !isCut(this.no);
    this.skin = this.art(`thing_plot_${isRipe ? 1 : 0}_${PLOT.width}x${PLOT.height}.png`);
    this.glow.show(isRipe && canCut);
  }
}

/** Twelve fields. One touch cuts one, as long as there are tools. */
export class FieldPage extends PageView<FieldPageUI> {
  private fields: readonly Field[] = [];
  private steps!: StepBar;

  constructor() {
    super(FieldPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    this.steps = ui.spr_items.addChild(new StepBar(BAR, granary));
    this.fields = byDepth().map((no) => ui.spr_tianx.addChild(new Field(no, (name) => window.art(name))));
    ui.spr_tianx.on('click', this, () => this.touch());
    UIHelp.AddClick(ui.btn_click, this, errands.open, [], true);
  }

  draw(): void {
    const { ui, window } = this;
    const tools = toolsInHand();
    this.steps.update();
    for (const field of this.fields) field.update(tools > 0);
    ui.lb_tools.html = `${goodsIcon(tool())} ${window.text('tools', tools)}`;
    ui.lb_sh.text = window.text('harvested', granary.value());
    ui.btn_click.label = window.text('errands');
    ui.img_red.visible = errands.red();
  }

  private touch(): void {
    // Taken from the box that holds the fields, so the point is in the same coordinates as the
    // corners.
    const { mouseX, mouseY } = this.ui.spr_tianx;
    // Pictures overlap, so the outline decides. A miss gives -1 and becomes 0; the first entry
    // becomes field 1.
    const field = FIELDS.findIndex((corners) => GeomHelp.inPolygon(mouseX, mouseY, corners)) + 1;
    if (field === 0) return;
    // A cut field is refused first, so it neither costs a request nor sends a player without tools
    // to the errands.
    if (isCut(field)) say(this.window.text('tiansg'));
    else if (toolsInHand() > 0) store.reqShouGe(field);
    else errands.open();
  }
}

/** Those behind come first, so that the wheat in front hides them. */
const byDepth = (): readonly number[] =>
  FIELDS.map((_, index) => index + 1).sort((a, b) => FIELDS[a - 1]![1]! - FIELDS[b - 1]![1]!);
