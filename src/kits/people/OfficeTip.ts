/*
 * Shows one office with its holder, and lets those who may appoint replace or remove him. The
 * content is filled once on opening; an answer about a changed office closes the window rather
 * than refreshing it, and that is also how it ends after a dismissal from here.
 */
import { GameColor } from '../../core/text/GameColor';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { chooseHolder } from './OfficePeople';
import type { Offices } from './Offices';
import { OfficeTipUI } from './offices.ui';

const NOBODY = '';

/** An office, its holder and what it is good for. */
export class OfficeTip extends UILayer<OfficeTipUI> {
  constructor(
    private readonly offices: Offices,
    private readonly id: number,
  ) {
    super(OfficeTipUI);
  }

  static create(offices: Offices, id: number): void {
    new OfficeTip(offices, id).open();
  }

  override init(): void {
    super.init();
    const { offices, id } = this;
    const { img_office, lb_office, lb_name, lb_text, btn_up, btn_down } = this.ui;
    const { name, picture, privilege, isHead } = offices.office(id);
    const holder = offices.holder(id);
    img_office.skin = picture;
    lb_office.text = name;
    lb_text.html = privilege;
    lb_name.text = holder?.name ?? '';
    lb_name.color = GameColor.getColor(holder?.quality ?? 0);
    for (const button of [btn_up, btn_down]) {
      button.visible = !isHead;
      // This check is silent and only greys the button; the click handlers ask again with `true`,
      // so that the player is told when he may not appoint.
      button.gray = !offices.mayAppoint();
    }
    UIHelp.AddClick(btn_up, this, () => offices.mayAppoint(true) && chooseHolder(offices, id), [], true);
    UIHelp.AddClick(btn_down, this, () => offices.mayAppoint(true) && offices.appoint(NOBODY, id), [], true);
    this.hear(offices.commands.changed, () => this.close());
  }
}
