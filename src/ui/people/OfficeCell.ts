/*
 * Shows one office with its picture, holder or lock, and reacts to a touch on it. Both update and
 * press ask the shared Offices object anew and keep no copy of its state, so whoever changes an
 * office has to call update for the cell to show it.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { UIHelp } from '../framework/UIHelp';
import type { HeadItem } from '../widgets/HeadItem';
import { HeadItemHelp } from '../widgets/HeadItemHelp';
import { OfficePeople } from './OfficePeople';
import type { Offices } from './Offices';
import { OfficeTip } from './OfficeTip';
import { OfficeCellUI } from './offices.ui';

const HEAD = 106;

/** One office of the board. A touch appoints somebody, or tells about the office. */
export class OfficeCell extends OfficeCellUI {
  /**
   * Field initialisers run after super() has returned, so sp_head already exists here.
   */
  private readonly head: HeadItem = HeadItemHelp.Create1(this.sp_head, HEAD);

  constructor(
    private readonly offices: Offices,
    private readonly id: number,
  ) {
    super();
    const { name, picture } = offices.office(id);
    this.lb_office.text = name;
    this.img_office.skin = picture;
    UIHelp.AddClick(this.btn_ok, this, this.press);
    this.update();
  }

  update(): void {
    const { offices, id, head } = this;
    const { isOpen, condition } = offices.state(id);
    // A closed office counts as vacant here, which hides the head and the plus sign alike.
    const holder = isOpen ? offices.holder(id) : null;
    this.img_lock.visible = !isOpen;
    this.img_add.visible = isOpen && !holder;
    // Without a holder the line shows the condition, for a closed office and for an open vacant
    // one.
    this.lb_name.text = holder?.name ?? condition;
    head.setBody(holder !== null);
    if (!holder) return;
    head.updateIcon(holder.avatar);
    head.updateFrame(holder.headBox);
    head.updateLv(holder.lv);
  }

  private press(): void {
    const { offices, id } = this;
    const { isOpen, condition } = offices.state(id);
    if (!isOpen) UIOpen.FlyWordShow?.(condition);
    else if (offices.holder(id)) OfficeTip.create(offices, id);
    else if (offices.mayAppoint(true)) OfficePeople.create(offices, id);
  }
}
