/*
 * Shows a ladder of stages, the hero who waits on the chosen one, the rewards, and the button to
 * fight. order picks the stage that is next by the store's progress, and draw works out from the
 * same progress which rows are locked, passed or chosen. A click on an open row changes the choice
 * and draws again; a fight is asked of the server, and its answer 5332 leads back to order.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { PageView } from '../../../kits/events/PageView';
import { StageHero } from '../../../kits/people/StageHero';
import { nextStage, passedOf } from '../../../kits/people/stageProgress';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GongFaHelp } from '../../../state/manuals/GongFaHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBxiakeshilian as store } from './PBxiakeshilian';
import { ShilianPassItemUI, XiakeShilianUI } from './XiakeShilian.ui';

const TABLE = 'xiaksl';
const FIGURE = 0.74;
const CELLS = { center: true, w: 100, spaceX: 15 };
const BUTTON = 'res/common/button/vq_smallbtn_0';

/**
 * The table holds the stages of several periods; those of the store's current one are kept, in
 * table order. The result is empty if the period has no rows.
 */
const stageIds = (): number[] =>
  TableMng.getTB(TABLE)
    .aIds.map(Number)
    .filter((id) => TableMng.v_n(TABLE, id, 'qis') === store.curPeriod);

interface Stage {
  readonly label: string;
  readonly isLocked: boolean;
  readonly isPassed: boolean;
  readonly isChosen: boolean;
  choose(): void;
}

class ShilianPassItem extends ShilianPassItemUI {
  private row: Stage | null = null;

  constructor() {
    super();
    // The click is bound once and looks up the row when pressed, so a cell that is filled anew
    // acts for its latest stage.
    UIHelp.AddClick(this.btn_stage, this, () => this.row?.choose(), [], true);
  }

  refreshData(stage: Stage): void {
    this.row = stage;
    const { label, isLocked, isPassed, isChosen } = stage;
    this.btn_stage.label = label;
    this.btn_stage.skin = `${BUTTON}${isChosen ? 4 : 2}.png`;
    this.btn_stage.alpha = isLocked ? 0.6 : 1;
    this.img_lock.visible = isLocked;
    this.img_done.visible = isPassed;
  }
}

/** Whoever beats a hero meets the next one; the last of them has something to teach. */
export class XiakeShilian extends PageView<XiakeShilianUI> {
  /**
   * An id from the table, not a position in the list.
   */
  private chosen = 0;
  /** The chosen stage comes into sight with the next drawing. */
  private isNew = false;
  /**
   * The prize drawn last, so that showPrize can leave the picture and its effect alone while
   * nothing changes.
   */
  private shownPrize = '';
  /**
   * Set in createNode, which therefore has to run before the first draw.
   */
  private hero!: StageHero;

  constructor() {
    super(XiakeShilianUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    this.setStage(ui.img_stage);
    this.hero = new StageHero(ui, FIGURE);
    // Reads the choice at the moment of the click, not the one from when the button was set up.
    UIHelp.AddClick(ui.btn_fight, this, () => store.askBattle(this.chosen), [], true);
    UIHelp.AddClick(ui.btn_prize, this, () => {
      const prize = this.prize();
      if (prize) UIOpen.ToolsGetLocalShow?.(ItemCreateHelp.createItemByString(prize));
    });
    this.hear(5332, () => this.order());
  }

  /** The stage that can be fought now is chosen. */
  override order(): void {
    // Sets the choice without drawing; the list moves there when draw runs next.
    this.chosen = nextStage(stageIds(), store.curProgress);
    this.isNew = true;
  }

  draw(): void {
    const { ui, chosen } = this;
    const ids = stageIds();
    // With no stages for the period there is nobody to show, and the lookups below would have no
    // valid id.
    if (ids.length === 0) return;
    const next = nextStage(ids, store.curProgress);
    const passed = passedOf(ids, store.curProgress);
    const stages = ids.map((id, index): Stage => {
      // Locking compares ids, so within a period they have to rise with the order of the stages.
      // If next is 13, then 14 and 15 are locked and 12 stays open to look at.
      const isLocked = id > next;
      return {
        label: GameUtil.format(Lang.v('activity', 'dijimu'), index + 1),
        isLocked,
        isPassed: id <= passed,
        isChosen: id === chosen,
        choose: () => (isLocked ? say(Lang.v('activity', 'shilianTip')) : this.choose(id)),
      };
    });
    UIHelp.fillList(ui.lst_stages, ShilianPassItem, stages);
    // Two earlier stages stay in sight above the chosen one: index 5 scrolls to 3, and the indexes
    // 0 to 2 scroll to the top. A plain click leaves the list where it is.
    if (this.isNew) ui.lst_stages.scrollTo(Math.max(0, ids.indexOf(chosen) - 2));
    this.isNew = false;
    const isOver = passed === ids.at(-1);
    // Passed stages can be looked at but not fought again, and after the last one the button is
    // gone for good in this period.
    ui.btn_fight.visible = !isOver && chosen === next;
    ui.img_over.visible = chosen <= passed;
    // Comes after the button's line because it reads the visibility set there; a dot without a
    // button would hang in the air.
    ui.img_red.visible = ui.btn_fight.visible && store.mayFight();
    this.showEnemy();
    this.showPrize();
  }

  private choose(id: number): void {
    this.chosen = id;
    this.draw();
  }

  private showEnemy(): void {
    const { ui, chosen } = this;
    // Two steps: the stage names a row of battleout, and that row holds the power to show.
    const power = TableMng.v_n('battleout', TableMng.v_n(TABLE, chosen, 'npcmx'), 'tjzl');
    this.hero.show(TableMng.v_n(TABLE, chosen, 'xiakemx'));
    ui.lb_power.text = `${Lang.v('shilian', 'power')} ${GameUtil.numberShowM(power, true)}`;
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, TableMng.v_s(TABLE, chosen, 'tiaozjiangl'), CELLS);
  }

  /** What waits behind the last stage. */
  private prize(): string {
    // Takes the first entry of the period that is not empty, whichever stage it stands on.
    return (
      stageIds()
        .map((id) => TableMng.v_s(TABLE, id, 'tonggjl'))
        .find(Boolean) ?? ''
    );
  }

  private showPrize(): void {
    const { img_prize, lb_prize, sp_prize } = this.ui;
    const prize = this.prize();
    // draw runs at every click on a stage, and without this check the looping effect would be
    // destroyed and started again each time.
    if (prize === this.shownPrize) return;
    this.shownPrize = prize;
    const { id, type } = ItemCreateHelp.createItemByString(prize);
    img_prize.skin = prize ? GoodsInfoHelp.getNIQInfo(id, type).iconskin : '';
    lb_prize.text = prize ? Lang.v('shilian', 'prize') : '';
    // The old effect has to go first, or two would play on top of each other.
    sp_prize.destroyChildren();
    if (prize) EffectMng.addEffect(GongFaHelp.getPinzEffect(id), sp_prize, { loop: true });
  }
}
