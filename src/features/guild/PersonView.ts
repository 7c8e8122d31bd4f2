/*
 * Fills the nodes of a row with the data of one person. The row hands in its nodes once, and show
 * can then be called again for each new person.
 */
import { GameUtil } from '../../core/text/GameUtil';
import { nameHtml } from '../../core/text/nameHtml';
import type { Box, HtmlLabel, Label } from '../../engine';
import { HeadItemHelp } from '../../ui/widgets/HeadItemHelp';

/** The nodes that every row of a person has. */
interface PersonNodes {
  readonly img_head: Box;
  readonly lb_name: HtmlLabel;
  readonly lb_lv: Label;
  readonly lb_power: Label;
}

interface Person {
  readonly avatar: number;
  readonly name: string;
  readonly lv: number;
  readonly zl: string;
}

/** Shows somebody's head, name, level and power. */
export class PersonView {
  readonly head;

  constructor(private readonly nodes: PersonNodes) {
    // The head takes its size from the box, so the box needs its width before this object is made.
    this.head = HeadItemHelp.Create1(nodes.img_head, nodes.img_head.width);
    this.head.setLvShow(false);
  }

  show({ avatar, name, lv, zl }: Person): void {
    this.head.updateIcon(avatar);
    this.nodes.lb_name.html = nameHtml(name);
    this.nodes.lb_lv.text = String(lv);
    this.nodes.lb_power.text = GameUtil.numberShowM_LB(zl, true);
  }
}
