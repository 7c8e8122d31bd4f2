import { use } from '../../../../core/data/registry/helpers';
import { HtmlColorHelp } from '../../../../core/text/HtmlColorHelp';
import type { List, Node } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import type { Item, SbVo } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import type { WeaponLevel } from '../weapons';
import { ShenBingTeXingUI } from './parts.ui';

const AHEAD = '#787878';
const REACHED = '#2b3538';
const COST = { w: 92, h: 92, spaceX: 46, center: true };
const COST_LABEL = { fontSize: 26, width: 138, posY: 4, enoughColor: '#0b8940', noEnoughColor: '#ff2020' };

/** A page of the divine-weapon window. */
export interface WeaponPage extends Node {
  /** Shows the chosen weapon, if there is one; `cmd` is the answer that made it necessary. */
  updateData(weapon: SbVo | undefined, cmd: number): void;
}

/** Stars are counted in one way, fusion levels in another. */
export type TraitUnit = '星' | '阶';

interface Trait {
  readonly level: WeaponLevel;
  readonly isReached: boolean;
  readonly unit: TraitUnit;
}

class ShenBingTeXing extends ShenBingTeXingUI {
  refreshData({ level, isReached, unit }: Trait): void {
    this.lb_star.text = `${level.lv}${unit}`;
    this.lb_star.gray = !isReached;
    this.lb_msg.color = isReached ? REACHED : AHEAD;
    this.lb_msg.html = isReached ? level.msg : HtmlColorHelp.replaceHtmlColor(level.msg, AHEAD);
  }
}

export const traitsOf = (levels: readonly WeaponLevel[], reached: number, unit: TraitUnit = '星'): Trait[] =>
  levels.map((level) => ({ level, isReached: level.lv <= reached, unit }));

/** Lists levels, with the last reached one on top. */
export function showTraits(panel: List<ShenBingTeXingUI>, rows: readonly Trait[]): void {
  UIHelp.fillList(panel, ShenBingTeXing, rows);
  panel.scrollTo(
    Math.max(
      0,
      rows.findLastIndex(({ isReached }) => isReached),
    ),
  );
}

export function showCost(parent: Node, cost: readonly Item[]): void {
  parent.destroyChildren();
  if (cost.length === 0) return;
  const text = cost.map(ItemCreateHelp.transItemToString).join(',');
  GoodsItemMng.createXiaohaoItems(parent, text, COST, COST_LABEL);
}

/** The nodes for a step that the weapon can take, as long as there is one. */
interface StepNodes {
  readonly sp_good: Node;
  readonly btn_ok: Node;
  readonly img_red: Node;
  readonly img_max: Node;
}

export function showStep(page: StepNodes, weapon: SbVo | undefined, next: WeaponLevel | undefined): void {
  showCost(page.sp_good, next?.res ?? []);
  page.btn_ok.visible = next !== undefined;
  page.img_red.visible = next?.resStatus ?? false;
  page.img_max.visible = weapon !== undefined && !next;
}

/** Shows where to get what the player lacks: the first missing thing, or the one that is harder to get. */
export function openSource(cost: readonly Item[], isLast = false): void {
  const missing = cost.filter((item) => !ConsumeHelp.getItemNow(item).status);
  const lacking = missing.at(isLast ? -1 : 0) ?? cost[0];
  if (lacking) use('ToolsHelp')?.GetLocal(lacking.type, lacking.id);
}
