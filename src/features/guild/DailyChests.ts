import { GoodsPrefab } from '../../defs/GameEnum';
import type { Label, Node } from '../../engine';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import type { GoodsItem } from '../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { TipHelp } from '../../ui/widgets/TipHelp';

const SIZE = 106;
const ONE_LINE = 0;

/** What opens at a threshold of a daily counter. The ids count from 1. */
export interface ChestRules {
  readonly rewards: readonly string[];
  readonly thresholds: readonly number[];
  readonly space: number;
  readonly barWidth: number;
  /** The counter, none without a guild. */
  count(): number | undefined;
  isClaimed(id: number): boolean;
  claim(id: number): void;
}

interface ChestNodes {
  readonly root_todayexp: Node;
  readonly lb_pl_0: Label;
  readonly lb_pl_1: Label;
  readonly lb_pl_2: Label;
  readonly lb_pl_3: Label;
}

/** How much of the bar is full. Each chest owns an equal share of it, whatever lies between the thresholds. */
export function barFraction(thresholds: readonly number[], count: number): number {
  const next = thresholds.findIndex((threshold) => threshold > count);
  if (next < 0) return 1;
  const from = thresholds[next - 1] ?? 0;
  return (next + (count - from) / (thresholds[next]! - from)) / thresholds.length;
}

/** A row of chests over a bar. */
export class DailyChests {
  private readonly cells: readonly GoodsItem[];

  constructor(
    nodes: ChestNodes,
    private readonly bar: Node,
    private readonly rules: ChestRules,
  ) {
    const { rewards, thresholds, space } = rules;
    const place = { offsetX: -SIZE / 2, offsetY: -SIZE / 2, w: SIZE, h: SIZE, spaceX: space };
    this.cells = GoodsItemMng.CreateGoodsNum(
      nodes.root_todayexp,
      GoodsPrefab.noname,
      rewards.length,
      place,
      ONE_LINE,
      false,
    );
    GoodsItemMng.UpdateGoodsItems(this.cells, ItemCreateHelp.createItemsByStrings(rewards));
    for (const [index, cell] of this.cells.entries()) cell.addClick(this, this.tap, [index]);
    const { lb_pl_0, lb_pl_1, lb_pl_2, lb_pl_3 } = nodes;
    [lb_pl_0, lb_pl_1, lb_pl_2, lb_pl_3].forEach((label, index) => {
      label.text = String(thresholds[index] ?? '');
    });
  }

  /** With `onlyOnce` a claimed chest takes no taps any more. */
  show(onlyOnce: boolean): void {
    const { thresholds, barWidth } = this.rules;
    const count = this.rules.count();
    if (count === undefined) return;
    this.bar.visible = count > 0;
    this.bar.width = barFraction(thresholds, count) * barWidth;
    this.cells.forEach((cell, index) => {
      const isClaimed = this.rules.isClaimed(index + 1);
      cell.showEff_Ylq(isClaimed);
      cell.showEff_Klq(!isClaimed && count >= thresholds[index]!);
      if (onlyOnce) cell.setClickStatus(!isClaimed);
    });
  }

  private tap(index: number): void {
    const count = this.rules.count();
    if (count === undefined) return;
    if (count >= this.rules.thresholds[index]!) this.rules.claim(index + 1);
    else TipHelp.condition();
  }
}
