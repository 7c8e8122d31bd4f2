/*
 * Fills the nodes of a cell with one office and decides what a press on it does. Name and picture
 * are set once; holder and lock are read anew by `update`, which the owner of the cell must call
 * after a change, since nothing here listens for one. A press asks the offices again instead of
 * relying on what was drawn.
 */
import { say } from '../../core/data/registry/prompts';
import type { Image, Label, Node } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { HeadItemHelp } from '../../ui/widgets/HeadItemHelp';
import { chooseHolder } from './OfficePeople';
import type { Offices } from './Offices';
import { OfficeTip } from './OfficeTip';

/** The nodes that show an office, however the cell places them. */
interface SeatNodes {
  readonly btn_ok: Node;
  readonly img_office: Image;
  readonly lb_office: Label;
  /** The holder, or how the office opens. */
  readonly lb_name: Label;
  readonly sp_head: Node;
  readonly img_add: Node;
  readonly img_lock: Node;
}

/** An office in a cell: who holds it, and what a touch does. */
export class OfficeSeat {
  private readonly head;

  constructor(
    private readonly nodes: SeatNodes,
    private readonly offices: Offices,
    private readonly id: number,
    headSize: number,
  ) {
    this.head = HeadItemHelp.Create1(nodes.sp_head, headSize);
    const { name, picture } = offices.office(id);
    nodes.lb_office.text = name;
    nodes.img_office.skin = picture;
    UIHelp.AddClick(nodes.btn_ok, this, this.press);
    this.update();
  }

  update(): void {
    const { offices, id, head, nodes } = this;
    const { isOpen, condition } = offices.state(id);
    const holder = isOpen ? offices.holder(id) : null;
    nodes.img_lock.visible = !isOpen;
    nodes.img_add.visible = isOpen && !holder;
    // Closed and vacant offices both come here without a holder, so both show the condition.
    nodes.lb_name.text = holder?.name ?? condition;
    head.setBody(holder !== null);
    if (!holder) return;
    head.updateIcon(holder.avatar);
    head.updateFrame(holder.headBox);
    head.updateLv(holder.lv);
  }

  private press(): void {
    const { offices, id } = this;
    const { isOpen, condition } = offices.state(id);
    // The order matters: a closed office only explains itself, and where only leaders see more,
    // others are stopped before the holder's window opens. A vacant office goes straight to the
    // choice.
    if (!isOpen) say(offices.howToOpen?.(id) ?? condition);
    else if (offices.isLeadersOnly && !offices.mayAppoint(true)) return;
    else if (offices.holder(id)) OfficeTip.create(offices, id);
    else if (offices.mayAppoint(true)) chooseHolder(offices, id);
  }
}
