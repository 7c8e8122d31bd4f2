/*
 * Draws the stages of the present period as a list and, above it, the enemy of the chosen stage
 * with his words, power and rewards. The choice is kept in wanted, and what is passed or open is
 * worked out from PBsaijishilian.curPassId at each drawing. A tap on an open stage or a call of
 * aim() sets the choice and redraws everything through show(). Stage ids are compared by size, so
 * the rows of a period have to rise in the order in which they are played.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { powerText } from '../../../core/text/powerText';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { StageHero } from '../../../kits/people/StageHero';
import { nextStage, passedOf } from '../../../kits/people/stageProgress';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBsaijishilian } from './PBsaijishilian';
import { type SaijiShilianMainUI, SaijiShilianPassItemUI } from './trial.ui';
import { bySeason, rowsOfPeriod, sayTrial } from './trialRows';

const FIGURE = 0.86;
const CELLS = { center: true, w: 100, spaceX: 15 };
const INK = { plain: '#fbf6ea', chosen: '#f0ddac' };

/**
 * What one cell needs, worked out by show(). refreshData takes choose out of its object and hands
 * it on, so choose must not rely on this being the Stage; an arrow function serves.
 */
interface Stage {
  readonly id: number;
  readonly label: string;
  readonly isLocked: boolean;
  readonly isPassed: boolean;
  readonly isChosen: boolean;
  choose(): void;
}

class SaijiShilianPassItem extends SaijiShilianPassItemUI {
  refreshData({ label, isLocked, isPassed, isChosen, choose }: Stage): void {
    this.lb_stage.text = label;
    this.lb_stage.color = isChosen ? INK.chosen : INK.plain;
    this.btn_stage.alpha = isChosen ? 1 : 0.78;
    this.img_lock.visible = isLocked;
    this.img_done.visible = isPassed;
    // Set with each filling, because choose belongs to the stage that the cell now shows.
    UIHelp.AddClick(this.btn_stage, this, choose, [], true);
  }
}

/** The stages of the trial: somebody waits on each, and the next one opens when he is beaten. */
export class StageLadder {
  /** 0 for the stage that can be fought now. */
  private wanted = 0;
  private readonly hero: StageHero;

  constructor(private readonly ui: SaijiShilianMainUI) {
    this.hero = new StageHero(ui, FIGURE);
    UIHelp.AddClick(ui.btn_fight, this, () => PBsaijishilian.askBattle(), [], true);
  }

  /** The stage that can be fought now is chosen. */
  aim(): void {
    this.choose(0);
    // Scrolls to one stage before the chosen one, so its predecessor stays in sight: index 3
    // scrolls to 2. The first stage, or an id that isn't among the rows, would give a negative
    // index and is held at 0.
    this.ui.list_item.scrollTo(Math.max(0, rowsOfPeriod('saijsl').indexOf(this.chosen) - 1));
  }

  private get chosen(): number {
    // With wanted at 0 the choice follows the progress by itself; an id picked by hand stays until
    // aim() resets it.
    return this.wanted || this.current;
  }

  private get passed(): number {
    return passedOf(rowsOfPeriod('saijsl'), PBsaijishilian.curPassId);
  }

  private get current(): number {
    return nextStage(rowsOfPeriod('saijsl'), PBsaijishilian.curPassId);
  }

  show(): void {
    const { ui, passed, current, chosen } = this;
    const ids = rowsOfPeriod('saijsl');
    const stages = ids.map((id, index): Stage => {
      // If current is 7, stage 8 is locked while 7 and those before it can be chosen.
      const isLocked = id > current;
      return {
        id,
        label: sayTrial('lv', index + 1),
        isLocked,
        isPassed: id <= passed,
        isChosen: id === chosen,
        // A locked stage answers with a hint and leaves the choice as it was.
        choose: () => (isLocked ? say(sayTrial('shilianTip')) : this.choose(id)),
      };
    });
    UIHelp.fillList(ui.list_item, SaijiShilianPassItem, stages);
    // The fight is offered for the current stage alone. If passed has caught up with current there
    // is nothing left to fight, and the button hides even on that stage.
    ui.btn_fight.visible = chosen === current && passed < current;
    this.showEnemy();
    // Reads the button's visibility, so it has to come after the line that sets it.
    ui.img_red.visible = RedTipMng.getRedStatus(SysId.SAIJI_SHILIAN) && ui.btn_fight.visible;
  }

  private choose(id: number): void {
    this.wanted = id;
    this.show();
  }

  private showEnemy(): void {
    const { ui, chosen, passed } = this;
    const troop = Number(bySeason('saijsl', chosen, 'npcmx', 'S2npcmx'));
    // A beaten enemy speaks from another column than one who still waits.
    ui.lb_words.text = TableMng.v_s('saijsl', chosen, chosen <= passed ? 'baile' : 'duihua');
    this.hero.show(TableMng.v_n('saijsl', chosen, 'xiakemx'));
    ui.lb_power.text = powerText(TableMng.v_n('battleout', troop, 'tjzl'));
    GoodsItemMng.CreateAndUpdate(ui.sp_good, bySeason('saijsl', chosen, 'tiaozjiangl', 'S2tiaozjiangl'), CELLS);
  }
}
