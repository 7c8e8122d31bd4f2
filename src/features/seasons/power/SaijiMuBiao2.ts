/*
 * Shows the common goals of the player's power as a row of tabs, with text, rewards and one button
 * for the chosen goal. `chosen` holds the current goal's id, or 0 when there is none, and
 * everything in `show` follows from it and from the state of that goal. A tab calls back into
 * `choose`, which turns down locked goals and otherwise redraws. The button claims a ready reward,
 * leads to the map for an open goal, or sends a player without goals to pick a power.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { Image, Label } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { GoalState, PBsaiji2mubiao } from '../../../state/season/PBsaiji2mubiao';
import { Saiji2Help } from '../../../state/season/SaijiHelp';
import type { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { SaijiMuBiao2UI, SaijiMuBiaoTab2UI } from './goals.ui';

const CELL = { w: 130, spaceX: 22, center: true, ignoreCenterY: true };
const HERO = 1.05;
const BUTTON = 'res/common/button/vq_mainbtn_';

interface GoalTab {
  readonly id: number;
  readonly isSelected: boolean;
  choose(): void;
}

const column = (id: number, name: 'title' | 'forcereward' | 'reward') => TableMng.v_s('forcetask', id, name);

/**
 * One tab of the row. The click is bound once in the constructor and looks up `goal` at the time
 * of the press, so a refilled cell acts for its new goal without another handler.
 */
class SaijiMuBiaoTab2 extends SaijiMuBiaoTab2UI {
  private goal: GoalTab | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => this.goal?.choose(), [], true);
  }

  refreshData(goal: GoalTab): void {
    this.goal = goal;
    const state = PBsaiji2mubiao.stateOf(goal.id);
    this.lb_name.text = column(goal.id, 'title');
    // Selection is independent of the goal's state, while the lock, the tick and the red dot
    // exclude each other; an open goal shows none of the three.
    this.img_select.visible = goal.isSelected;
    this.img_lock.visible = state === GoalState.locked;
    this.img_done.visible = state === GoalState.claimed;
    this.img_red.visible = state === GoalState.ready;
  }
}

/** What the player's power works for, step by step. */
export class SaijiMuBiao2 extends view(SaijiMuBiao2UI) {
  /**
   * Has to stand before `chosen`, because field initialisers run in order and the first choice is
   * made from these ids.
   */
  private readonly ids = PBsaiji2mubiao.getForceTaskIds();
  private chosen = firstOf(this.ids);

  override init(): void {
    super.init();
    TopResShow.create(this, [AttrId.TiLi, AttrId.TongBi, AttrId.YuanBao]);
    // Only the second part of the underscore-separated text is used. If it is missing or not a
    // number, the value is falsy and no figure is added.
    const [, hero] = Saiji2Help.ld_moxzs().split('_').map(Number);
    if (hero) SkeletonMng.addXiaKeZS(hero, this.ui.sp_hero, 0, 0, HERO);
    UIHelp.AddClick(this.ui.btn_ok, this, this.act, [], true);
    this.shows(() => this.show());
    // Stops one tab short of the chosen one so that the goal before it stays in sight. Index 5
    // scrolls to 4; index 0, or no goal at all, stays at 0.
    this.ui.lst_goals.scrollTo(Math.max(0, this.ids.indexOf(this.chosen) - 1));
  }

  private show(): void {
    const { ui, chosen } = this;
    const tabs = this.ids.map((id) => ({ id, isSelected: id === chosen, choose: () => this.choose(id) }));
    UIHelp.fillList(ui.lst_goals, SaijiMuBiaoTab2, tabs);
    const state = PBsaiji2mubiao.stateOf(chosen);
    ui.btn_ok.visible = state !== GoalState.claimed;
    ui.btn_ok.label = Lang.v('saiji', state === GoalState.ready ? 'btn_1' : 'btn_0');
    ui.btn_ok.skin = `${BUTTON}${state === GoalState.ready ? '04' : '02'}.png`;
    ui.img_red.visible = state === GoalState.ready;
    ui.img_claimed.visible = state === GoalState.claimed;
    // No goals at all: the label set above is replaced, and the rest, which needs a table row, is
    // skipped.
    if (chosen === 0) {
      ui.lb_text.html = '先入一家势力，才有共同的目标';
      ui.btn_ok.label = '去择势力';
      return;
    }
    ui.lb_name.text = column(chosen, 'title');
    ui.lb_text.html = `${TableMng.v_s('forcetask', chosen, 'desc')}${PBsaiji2mubiao.countOf(chosen, 'paper')}`;
    this.showRewards();
  }

  private showRewards(): void {
    const shared = column(this.chosen, 'forcereward');
    const own = column(this.chosen, 'reward');
    // Empty columns are dropped before joining, so a goal with only one kind of reward leaves no
    // stray comma.
    const cells = GoodsItemMng.CreateAndUpdate(this.ui.sp_items, [shared, own].filter(Boolean).join(','), CELL);
    // Shared rewards were put first, so the leading cells are theirs: with two shared and one own,
    // the first two get a ribbon. The inner `filter` is needed because splitting an empty text
    // still gives one empty part.
    for (const cell of cells.slice(0, shared.split(',').filter(Boolean).length)) addRibbon(cell);
  }

  private choose(id: number): void {
    if (id === this.chosen) return;
    // A locked goal only explains itself; the choice and the picture stay as they are.
    if (PBsaiji2mubiao.stateOf(id) === GoalState.locked) {
      say(this.lockOf(id));
      return;
    }
    this.chosen = id;
    this.show();
  }

  /** The goal before has to be reached, or the day hasn't come. */
  private lockOf(id: number): string {
    // The first goal has none before it: index -1 gives `undefined`, and only the day can hold it
    // back.
    const before = this.ids[this.ids.indexOf(id) - 1];
    // Relies on the numeric order of `GoalState`: whatever lies above `open` counts as reached,
    // whether or not its reward has been claimed.
    const isNext = before === undefined || PBsaiji2mubiao.stateOf(before) > GoalState.open;
    return isNext
      ? GameUtil.format(Lang.v('saiji', 'lb_hjs'), PBsaiji2mubiao.daysTo(id))
      : Lang.v('saiji', 'lb_xwc') + column(before, 'title');
  }

  private act(): void {
    if (this.chosen === 0) {
      this.close();
      UIOpen.JiangHuPlusPowerSelShow?.();
      return;
    }
    const state = PBsaiji2mubiao.stateOf(this.chosen);
    // Tabs can't select a locked goal, but `firstOf` falls back to the first id even when that one
    // is locked.
    if (state === GoalState.locked) say(Lang.v('saiji', 'lb_onopen'));
    else if (state === GoalState.ready) PBsaiji2mubiao.reqTargetAward(this.chosen);
    else this.goToMap(TableMng.v_n('forcetask', this.chosen, 'jumpto'));
  }

  /**
   * A goal without a city has 0 in `jumpto` and opens the map without a target.
   */
  private goToMap(cityId: number): void {
    if (cityId > 0) UIOpen.JiangHuSysShow?.(cityId, true);
    else UIOpen.JiangHuSysShow?.();
  }
}

/** What can be claimed, else the last that has begun, else the first. */
function firstOf(ids: readonly number[]): number {
  // With claimed, ready, open the second is taken, although a later one has begun. With claimed,
  // open, locked there is nothing to claim, and `findLast` gives the open one. No ids at all give
  // 0.
  const ready = ids.find((id) => PBsaiji2mubiao.stateOf(id) === GoalState.ready);
  return ready ?? ids.findLast((id) => PBsaiji2mubiao.stateOf(id) !== GoalState.locked) ?? ids[0] ?? 0;
}

/** Goes to the whole power. */
function addRibbon({ body }: GoodsItem): void {
  // The label is a child of the ribbon, which is a child of the item's body, so both move and
  // vanish with the cell.
  const ribbon = body.addChild(new Image('res/common/element/vq_jz_bq.png'));
  ribbon.size(80, 80);
  const label = ribbon.addChild(new Label(Lang.v('saiji', 'lb_shili')));
  Object.assign(label, { fontSize: 26, color: '#ffffff', stroke: 2, strokeColor: '#8a2600', rotation: -45 });
  label.pos(4, 42);
}
