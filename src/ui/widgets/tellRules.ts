import { UIOpen } from '../../core/data/registry/openers';
import type { Node } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';

/** A touch on the button opens these rules, a row of table `shuoming`. */
export function tellRules(button: Node, rules: number): void {
  UIHelp.AddClick(button, button, () => UIOpen.WanFaShouMShow?.(rules), [], true);
}
