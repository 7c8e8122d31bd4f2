/*
 * Sets `visible` anew on all children when the index or a child changes, so an index may be set
 * before its child exists; an index without a child hides them all.
 */
import { Box } from '../display/Box';
import type { Node } from '../display/Node';

/** Shows one of its children at a time. */
export class ViewStack extends Box {
  private selected = 0;

  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(value: number) {
    this.selected = value;
    this.showSelected();
  }

  protected override childChanged(child: Node): void {
    this.showSelected();
    super.childChanged(child);
  }

  private showSelected(): void {
    for (const [index, child] of this.children.entries()) child.visible = index === this.selected;
  }
}
