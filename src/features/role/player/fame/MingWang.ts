/*
 * Shows the player's fame, what the next level adds and costs, and asks the server to raise it.
 * init builds the scene and must come before anything is drawn; after that enterInit, onEnter and
 * the messages in COMMANDS lead to update, which redraws everything from the stores. rise changes
 * nothing on the page itself: it checks the conditions and sends the request, and the page follows
 * when a message arrives.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { Spare } from '../../../../framework/places/Spare';
import { spareHeight } from '../../../../framework/places/spareHeight';
import { UIHelp } from '../../../../framework/UIHelp';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { MingwangHelp } from '../../../../state/role/MingwangHelp';
import { PBmingwang } from '../../../../state/role/PBmingwang';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { AttrSum } from '../../../../ui/widgets/AttrSum';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { MingWangRowUI, MingWangUI, PAPER_Y } from './MingWang.ui';

/** Attributes, the bag or the fame changed. */
const COMMANDS = new Set([1002, 1204, 3772]);
const FIGURE_SCALE = 0.74;
const COST_CELL = { w: 110, spaceX: 60, center: true };
const COST_LABEL = { fontSize: 26, color: '#2b3538', enoughColor: '#27693c', noEnoughColor: '#a62e24', stroke: 0 };

interface AttributeStep {
  readonly name: string;
  readonly now: string;
  /** "" at the highest level. */
  readonly next: string;
}

/** An attribute now and after the next step. */
export class MingWangRow extends MingWangRowUI {
  refreshData({ name, now, next }: AttributeStep): void {
    this.lb_name.text = name;
    this.lb_now.text = now;
    this.lb_next.text = next;
    // At the highest level next is empty, and an arrow would point at nothing.
    this.img_arrow.visible = next !== '';
  }
}

function attributesOf(level: number): AttrSum {
  const sum = new AttrSum();
  // Level 0 gives an empty sum without a table lookup. attributeSteps uses this twice: for a
  // player without fame, and for the missing step after the highest level.
  if (level > 0) sum.parseOrAdd(TableMng.v_s('mingwang', level, 'sx'));
  return sum;
}

/** The fame page of the cultivation hub, which shows it, wakes it and passes messages on. */
export class MingWang {
  /**
   * Null before init and after dispose; update then returns without drawing.
   */
  scene: MingWangUI | null = null;

  get paperY(): number {
    // The hub reads this to put its tabs at the edge of the paper, which moves down by the spare
    // height.
    return PAPER_Y + spareHeight(this.scene);
  }

  init(): void {
    this.scene = new MingWangUI();
    this.scene.addScript(new Spare(), { sinks: '1' });
    SkeletonMng.addXiaKeZS(XiakeHelp.getRoleModelID(), this.scene.spr_role, 0, 0, FIGURE_SCALE);
    UIHelp.AddClick(this.scene.btn_act, this, this.rise, [], true);
  }

  enterInit(): void {
    this.update();
  }

  onEnter(): void {
    this.update();
  }

  onExit(): void {}

  netResponse(cmd: number): void {
    if (COMMANDS.has(cmd)) this.update();
  }

  dispose(): void {
    this.scene = null;
  }

  private get level(): number {
    // Until the store has a level, the player counts as having none.
    return PBmingwang.currLV ?? 0;
  }

  private get isHighest(): boolean {
    return this.level >= MingwangHelp.mimgWangMaxlv;
  }

  private get costs(): string {
    // The cost of a step stands in the row of the level it leads to: at level 1 this reads row 2.
    // Callers rule out the highest level first, as there is no step beyond it.
    return TableMng.v_s('mingwang', this.level + 1, 'jhxh');
  }

  private get neededLevel(): number {
    return TableMng.v_n('mingwang', this.level + 1, 'openLv');
  }

  private update(): void {
    const { scene, level, isHighest } = this;
    if (!scene) return;
    const nameOf = (row: number) => TableMng.v_s('mingwang', row, 'name');
    scene.lb_name.text = level > 0 ? nameOf(level) : '';
    scene.lb_nextName.text = isHighest
      ? Lang.v('playerinfo', 'mwmanji')
      : GameUtil.format(Lang.v('playerinfo', 'mwxia'), nameOf(level + 1));
    UIHelp.fillList(scene.list_attr, MingWangRow, this.attributeSteps());
    scene.btn_act.visible = !isHighest;
    // isHighest has to be asked first, so that neededLevel isn't read for a level past the last.
    const lacksLevel = !isHighest && PBrole.getLV() < this.neededLevel;
    scene.lb_need.text = lacksLevel ? GameUtil.format(Lang.v('playerinfo', 'mwdengji'), this.neededLevel) : '';
    GoodsItemMng.createXiaohaoItems(scene.spr_cost, isHighest ? '' : this.costs, COST_CELL, COST_LABEL);
  }

  private attributeSteps(): AttributeStep[] {
    const now = attributesOf(this.level).getDictData();
    const next = attributesOf(this.isHighest ? 0 : this.level + 1);
    // The rows follow the next level, so an attribute that it newly brings is listed too. If level
    // 1 has 202_10 and level 2 has 202_30,203_5, both 202 and 203 appear, the latter with "0" as
    // its present value. At the top the present attributes are listed, with an empty next.
    const shown = this.isHighest ? attributesOf(this.level) : next;
    return shown.getListData().map((attribute) => ({
      name: attribute.getName(),
      now: now.get(attribute.attrType)?.valueShow() ?? '0',
      next: next.getDictData().get(attribute.attrType)?.valueShow() ?? '',
    }));
  }

  private rise(): void {
    // update hides the button at the top, but the handler stays attached and so checks again.
    if (this.isHighest) return;
    if (PBrole.getLV() < this.neededLevel) {
      say(GameUtil.format(Lang.v('playerinfo', 'mwdengji'), this.neededLevel));
      return;
    }
    const costs = ItemCreateHelp.itemsIn(this.costs);
    // The first thing that is missing tells its name.
    if (costs.every((cost) => ConsumeHelp.getConsumeTip(cost, '').status)) PBmingwang.reqUpdrade();
  }
}
