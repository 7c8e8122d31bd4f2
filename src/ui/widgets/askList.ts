import { LOGIN } from '../../core/net/commands';
import type { LayoutView, List, Node, Panel } from '../../engine';
import { type RowCell, UIHelp } from '../../framework/UIHelp';
import type { LayoutClass } from '../../framework/UILayer';
import { view } from '../../framework/view';
import type { Responses } from '../../proto';
import { type Lead, leadOn } from './leadOn';

const SECOND = 1000;
/** From the upper edge of the list to words that lead on: the paper ends below them, and the room shows. */
const LEADING_WORDS = 64;

/** The nodes that `askListFrame` makes. */
interface AskListNodes {
  /** A list with any cells. */
  list_item: Panel;
  img_list_no: Node;
}

export interface AskedList<Row> {
  ask(): void;
  /** What the server tells the list with; before, nobody knows that there is nothing. */
  readonly answer: keyof Responses;
  /** The commands after which the rows are asked for again. */
  readonly asksAfter?: readonly (keyof Responses)[];
  /** The rows in their order, and what shows one. */
  rows(): readonly Row[];
  readonly cell: new () => Node & RowCell<Row>;
  /** Where one goes from here while there is nothing. */
  readonly lead?: Lead;
  /** The rows tell times that run. */
  readonly ticks?: boolean;
}

/**
 * Base of a window that asks the server for a list and shows it, or that there is nothing:
 *
 *     export class JiangHuWarHot extends askList(JiangHuWarHotUI, { ask: () => PBjianghu.reqHot(), … }) {}
 */
export function askList<UI extends LayoutView & AskListNodes, Row>(layout: LayoutClass<UI>, list: AskedList<Row>) {
  abstract class AskList extends view(layout) {
    private isTold = false;

    override init(): void {
      super.init();
      // A new login empties the stores.
      this.hear([LOGIN, ...(list.asksAfter ?? [])], () => list.ask());
      this.hear(list.answer, () => {
        this.isTold = true;
        this.showRows();
      });
      if (list.lead) leadOn(this.ui.img_list_no, list.lead);
      if (list.ticks) this.every(SECOND, () => this.showRows());
      this.shows(() => this.showRows());
      list.ask();
    }

    private showRows(): void {
      const rows = list.rows();
      const { list_item, img_list_no } = this.ui;
      const isEmpty = rows.length === 0;
      UIHelp.fillList(list_item as List, list.cell, isEmpty && !this.isTold ? null : rows);
      img_list_no.visible = this.isTold && isEmpty;
      if (list.lead) img_list_no.y = list_item.y + LEADING_WORDS;
    }
  }
  return AskList;
}
